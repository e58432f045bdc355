import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { bob } from '#cells/lively'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc, getFighter, inOrder } from '#play'
import { DB, GD, PC, tip } from '#state'
import { prizeWin, TaskLine } from '#windows/prize-win'
import { CommonRankWin } from '#windows/rank'
import { MAIN, SURE } from './rules'
import { type Floor, towerDetailViewUI, towerQuickTipsViewUI, towerSelectViewUI, towerSingleViewUI } from './tower.layout'
import { skipLevel } from './tower.module'
import { TOWERS } from './tower.pictures'
import { CAMPS } from './tower.store'
import { getTowerNum } from './tower.tables'

const db = DB.ins.ntowerDB
const module = ModuleMgr.nTowerModule
/** Controls of a camp's tower are numbered by its camp. */
const campOf = (type: number) => (type - 1) as 1 | 2 | 3 | 5 | 6

export class TowerSelectView extends panel(towerSelectViewUI) {
  static NAME = 'TowerSelectView'
  static ID = PC.TOWER_ID
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { ui } = this
    drift(ui.skyBox, { skin: 'weather_json.cloud', count: 7, pace: [1.2, 0], size: [0.7, 1.5], alpha: 0.85 })
    bob(CAMPS.map((type) => ui[`imgFight${campOf(type)}`]))
    ui.box0.setClickHandler(() => mvc.open('TowerView2'))
    ui.btnQuick.setClickHandler(() => {
      if (db.quickPasses().length) mvc.open('TowerQuickTipsView')
      else tip(`阵容战力达到下一层推荐战力的${SURE}倍后，方可一键通关`)
    })
  }
  override draw() {
    const { ui } = this
    const passed = (type: number) => `已通关<font color='#75d9ab'>${db.cleared(type)}层</font>`
    ui.infoLabel.text = passed(MAIN)
    ui.red0.visible = db.checkTowerRed(MAIN)
    for (const type of CAMPS) {
      const n = campOf(type)
      const isOpen = db.isOpenToday(type)
      ui[`infoLabel${n}`].text = passed(type)
      ui[`tipsLabel${n}`].text = db.daysOf(type)
      ui[`tipsLabel${n}`].visible = ui[`box${n}`].gray = !isOpen
      ui[`imgFight${n}`].visible = isOpen
      ui[`red${n}`].visible = db.checkTowerRed(type)
      ui[`box${n}`].setClickHandler(() => (isOpen ? mvc.open('TowerSingleView', n) : tip(db.daysOf(type))))
    }
  }
}

/** What one tap passes, before the player agrees. */
export class TowerQuickTipsView extends panel(towerQuickTipsViewUI) {
  static NAME = 'TowerQuickTipsView'
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.btnOk.setClickHandler(() => {
      this.close()
      module.quickTowerChallenge()
    })
  }
  override draw() {
    const passes = db.quickPasses()
    if (!passes.length) return this.close() // it was another day
    const floors = passes.map(({ type, from, to }) => {
      const which = from === to ? `${to}` : `${from}~${to}`
      return `${TOWERS[type - 1]![0]}　<font color='#49815b'>第${which}层</font>`
    })
    const words = `阵容战力已达推荐战力的${SURE}倍，无需战斗即可通关，并获得各层奖励：`
    this.ui.descLb.text = [words, ...floors].join('<br/>')
  }
}

const FLOOR = 220
/** So many floors can be seen ahead. */
const AHEAD = 12
/** A tower from within: floors that have been cleared sink below its lower edge. */
const towerWin = <Param>(typeOf: (param: Param) => number) =>
  class extends panel(towerSingleViewUI)<Param> {
    /** What the list shows. */
    private shown = ''
    override initialize(param: Param) {
      super.initialize()
      for (const state of [2, 3]) this.setUIRes(`tower2/bg/tower2_body${state}.png`) // else the stairs would stand in nothing
      this.swapUIRes('tower2/bg/sky1.jpg', `tower2/bg/sky${typeOf(param)}.jpg`)
    }
    private get type() {
      return typeOf(this.param)
    }
    override init() {
      super.init()
      const { ui } = this
      drift(ui.skyBox, { skin: 'weather_json.cloud', count: 9, pace: [1.6, 0], size: [0.8, 1.7], alpha: 0.8 })
      ui.btnReward.setClickHandler(() => mvc.open('TowerRewardView2', this.type))
      ui.toRank.setClickHandler(() => mvc.open('TowerRankView2', this.type))
      ui.btnShop.setClickHandler(() => mvc.open('ShopLimitView', 2))
      ui.btnPass.setClickHandler(() => mvc.open('BattlePassView', PASS.trial))
      ui.btnSweep.setClickHandler(() => this.sweep())
      ui.btnAdd.setClickHandler(() => db.sale(() => module.buyTimes(MAIN)).tap())
      mvc.on('BATTLE_END', () => this.askBest(), this) // the player may be among them now
    }
    override onOpen(param: Param) {
      this.shown = ''
      db.curSelType = db.isTowerOpen = typeOf(param)
      super.onOpen(param)
      module.getTowerInfo(this.type)
      this.askBest()
    }
    private askBest() {
      module.getRank(this.type, (list) => this.drawBest(list))
    }
    override draw() {
      const { ui, type } = this
      if (!db.isOpenToday(type)) {
        tip(db.daysOf(type)) // it was open until midnight
        return this.close()
      }
      const cleared = db.cleared(type)
      const isMain = type === MAIN
      ui.bgImg.skin = `tower2/bg/sky${type}.jpg`
      ui.titleLb.text = TOWERS[type - 1]![0]
      ui.btnReward.showPoint = db.hasPrize(type)
      ui.toRank.showPoint = db.hasRankPrize(type)
      ui.btnSweep.visible = ui.sweepLb.visible = ui.buyBox.visible = isMain
      ui.shopBox.visible = isMain
      ui.btnShop.showPoint = db.hasGoods()
      ui.passBox.visible = isMain && db.hasPass()
      ui.btnPass.showPoint = db.checkPassRed()
      ui.btnSweep.gray = !cleared
      ui.btnSweep.showPoint = cleared > 0 && db.sweepsLeft > 0
      ui.sweepLb.text = `剩余扫荡次数：${db.sweepsLeft}`
      ui.buyLb.text = `可购买次数：${db.salesLeft}`
      const limit = db.passesOf(type)
      const { remainPassTimes = limit } = db.towerInfoMap.get(type) ?? {}
      ui.recordLb.text = limit ? `已通关：${limit - remainPassTimes}/${limit}次` : `已通关：${cleared}层`
      this.drawFloors(cleared)
    }
    private drawFloors(cleared: number) {
      const { list } = this.ui
      const { type } = this
      const top = db.maxFloor(type)
      const prize = db.nextPrize(type, cleared + 1)
      // The highest floors fill the screen once nothing lies above them.
      const lowest = Math.max(1, Math.min(cleared, top + 1 - Math.ceil(list.height / FLOOR)))
      const highest = Math.min(top, Math.max(lowest + AHEAD - 1, cleared))
      const shown = [type, cleared, lowest, highest, db.towerInfoMap.has(type)].join()
      if (shown === this.shown) return
      this.shown = shown
      list.dataSource = Array.from({ length: highest - lowest + 1 }, (_, i): Floor => {
        const floor = highest - i
        const model = getFighter(getTowerNum(type, floor)?.model ?? 0)?.modelId
        return { floor, type, state: floor <= cleared ? 3 : floor > cleared + 1 ? 1 : 2, model, prize, tap: () => this.enter(floor) }
      })
      list.vMoveToIndex(lowest < cleared ? 0 : list.length - 1) // else the last floor would hide behind the bar above
    }
    private enter(floor: number) {
      const next = db.cleared(this.type) + 1
      if (floor !== next) tip(floor > next ? `请先通关${next}层` : '该层已通关')
      else if (db.nextFloor(this.type)) module.getTowerFloorInfo(this.type, floor)
      else tip('今日可通关层数已达上限')
    }
    private sweep() {
      const floor = db.cleared(MAIN)
      if (floor) module.getTowerFloorInfo(MAIN, floor)
      else tip('请先通关1层')
    }
    private drawBest(list: Reply<'RANK_GET_SPECIFIC_LIST'>['list']) {
      for (const [i, n] of ([1, 2, 3] as const).entries()) {
        this.ui[`rank${n}`].text = list[i]?.playerName ?? '虚位以待'
        this.ui[`ceng${n}`].text = list[i] ? `${list[i].score}层` : ''
      }
    }
    override onClose() {
      super.onClose()
      db.isTowerOpen = 0
    }
  }
/** That of a camp. */
export class TowerSingleView extends towerWin((camp: number) => camp + 1) {
  static NAME = 'TowerSingleView'
}
/** The main one. */
export class TowerView2 extends towerWin<undefined>(() => MAIN) {
  static NAME = 'TowerView2'
}
/** The one in which the player has just fought. */
export class TowerMainView extends towerWin((type: number) => type) {
  static NAME = 'TowerMainView'
  /** In place of the window from which he set out: else the way back would lead through the same tower twice. */
  override onOpen(type: number) {
    for (const view of ['TowerSingleView', 'TowerView2'] as const) mvc.closeView(view)
    super.onOpen(type)
  }
}

/** Who guards a floor, and what it brings. */
class FloorView extends panel(towerDetailViewUI)<Reply<'TOWER_LAYER_INFO'>> {
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const { type, specLayer, firstClearancePlayerName: first, lowFightPlayerName: low } = this.param
    const { model = 0, value = 0, sReward = [] } = getTowerNum(type, specLayer) ?? {}
    ui.titleLabel.text = `第${specLayer}层`
    showFigure(ui.rolemc, getFighter(model)?.modelId, { dir: GD.SW, size: 1.7 })
    ui.fightlb.text = `推荐战力：<font color='#6dc9a4'>${StringUtils.numberToShortString(value)}</font>`
    ui.recordLb2.text = `最快通关：${first || '无'}`
    ui.recordLb1.text = `最低战力：${low || '无'}`
    ui.list.dataSource = GlobalFuc.showReward(sReward, false)
  }
}
/** Before a fight. */
export class TowerChallengeView extends FloorView {
  static NAME = 'TowerChallengeView'
  override init() {
    super.init()
    this.ui.tips.visible = false
    const { btnAuto, btnSkin, btnGo } = this.ui
    btnAuto.setClickHandler(() => this.turn(db.towerAutoFlag))
    btnSkin.setClickHandler(() =>
      DB.ins.playerInfo.level < skipLevel() ? tip(`等级达到${skipLevel()}级后可跳过`) : this.turn(db.towerSkinFlag),
    )
    btnGo.setClickHandler(() => {
      const { type, specLayer } = this.param
      this.close()
      module.toFight(type, specLayer)
    })
  }
  private turn(flags: number[]) {
    const { type } = this.param
    flags[type] = Number(!flags[type])
  }
  override draw() {
    super.draw()
    const { ui, param } = this
    ui.btnAuto.selected = !!db.towerAutoFlag[param.type]
    ui.btnSkin.selected = !!db.towerSkinFlag[param.type]
  }
}
/** Of a floor that has been cleared. */
export class TowerSweepView extends FloorView {
  static NAME = 'TowerSweepView'
  override init() {
    super.init()
    this.ui.rewardTitle.text = '扫荡奖励'
    this.ui.flags.visible = false
    this.ui.btnGo.label = '扫 荡'
    this.ui.btnGo.setClickHandler(() => {
      const sweep = () => module.towerSweep(MAIN)
      if (db.sweepsLeft) sweep()
      else db.sale(() => module.buyTimes(MAIN, sweep)).tap()
    })
  }
  override draw() {
    super.draw()
    this.ui.tips.text = db.sweepsLeft ? `剩余扫荡次数：${db.sweepsLeft}` : `可购买次数：${db.salesLeft}`
    this.ui.btnGo.gray = !db.sweepsLeft && !db.salesLeft
  }
}

/** What the floors of a tower bring, each once. */
export class TowerRewardView2 extends prizeWin<InstanceType<typeof TaskLine>, number>(TaskLine, {
  title: '通关奖励',
  note: (type) => `已通关${db.cleared(type)}层`,
  lines: (type) =>
    inOrder(
      db.prizes(
        type,
        (floor) => module.getFloorRewrad(type, floor),
        () => mvc.closeView('TowerRewardView2'),
      ),
    ),
}) {
  static NAME = 'TowerRewardView2'
  override isClickBlank = true
}

/** When somebody came so far: that stands alone or before his looks. */
const sinceOf = ({ extend }: { extend: string }) => {
  const [since = 0, ...looks] = extend.split('-').map(Number)
  return looks.length !== 1 && since > 0 ? TimeUtils.dateFormat('MM.dd hh:mm', since) : ''
}
export class TowerRankView2 extends CommonRankWin<number> {
  static override NAME = 'TowerRankView2'
  override init() {
    super.init()
    this.ui.titleLabel.text = '试炼塔排行'
    this.ui.btnAward.visible = true
    this.ui.btnAward.setClickHandler(() => mvc.open('RankAwardWin', db.rankTarget(this.param)))
  }
  override onOpen(type: number) {
    super.onOpen(type)
    const told = (list: Reply<'RANK_GET_SPECIFIC_LIST'>['list']) =>
      list.map((one) => ({ ...one, words: [`通关层数:${one.score}`, sinceOf(one)].filter(Boolean).join('\n') }))
    module.getRank(type, (list) => {
      const mine = list.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
      this.show({ list: told(list), myStr: `通关层数:${db.cleared(type)}` })
      if (mine) this.ui.rank.powerTxt.text = `${mine.score}层　${sinceOf(mine)}` // in a single line
    })
  }
  override draw() {
    this.ui.btnAward.showPoint = db.hasRankPrize(this.param)
  }
}
