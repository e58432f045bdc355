import { StringUtils, TimeUtils } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { showFigure } from '#battle/scene/panel-figure'
import { headOf } from '#cells/head-cell'
import { tellNone } from '#cells/places'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown } from '#play'
import { attrText, DB, GD, getAttrName } from '#state'
import { getMineData, getMineRobber, yieldOf } from './gem-mines.store'
import { areaOf, lineOf } from './rules'
import { MineDetailWinUI, MineMeWinUI, MineRobDetailWinUI } from './windows.layout'

const db = DB.ins.mineDB
const module = ModuleMgr.mineModule
const { format4 } = TimeUtils
const good = (text: string) => `<font color='#3a7960'>${text}</font>`

/** The player's own mines. */
export class MineMeWin extends panel(MineMeWinUI) {
  static NAME = 'MineMeWin'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => module.getMineCollect())
    this.ui.addBtn.setClickHandler(() => module.getMineMaxNum())
  }
  override onOpen() {
    mvc.on('MINE_BATTLE', this.close, this)
    super.onOpen()
    module.getMyMineList()
  }
  override draw() {
    const { ui } = this
    const { mineHaveNum = 0, mineMaxNum = 0 } = db.mineInfo ?? {}
    ui.numTxt.text = `数量：${mineHaveNum}/${mineMaxNum}`
    ui.getBtn.disabled = !db.myMineList?.length
    tellNone(ui.nullBox, db.myMineList?.length === 0 ? '暂无占领的矿山' : '')
    ui.list.dataSource = (db.myMineList ?? []).map(({ id, rewards, startTime }) => {
      const area = getMineData(areaOf(id))
      const time = area?.time ?? 0
      return {
        gem: area?.mineIcon ?? 1,
        name: area?.mineName ?? '',
        line: `(矿线${lineOf(id)})`,
        items: yieldOf(area, rewards),
        time,
        full: startTime + time,
        look: () => mvc.open('MineMeDetailWin', id),
        leave: () => module.mineGiveUpTip(id),
      }
    })
  }
}

/** A mine with its guards: what its owner sees of it, and everybody else. */
const detailWin = (isOwn: boolean) =>
  class extends panel(MineDetailWinUI)<number> {
    override layer = MvcConst.TIP_LAYER
    override isClickBlank = true
    private mine?: Reply<'MINE_GET_MINE_INFO'>
    override init() {
      super.init()
      const { ui } = this
      ui.fightBtn.visible = !isOwn
      ui.abanBtn.visible = ui.getBtn.visible = isOwn
      ui.fightBtn.setClickHandler(() => void (this.mine && module.attack(this.param, this.mine)))
      ui.abanBtn.setClickHandler(() => module.mineGiveUpTip(this.param))
      ui.getBtn.setClickHandler(() => module.getMineCollect(this.param))
    }
    override onOpen(id: number) {
      this.mine = undefined
      mvc.on('MINE_BATTLE', this.close, this)
      mvc.on('MINE_MYMINE', this.ask, this)
      mvc.on('MINE_LOT_INFO', this.ask, this) // somebody else may have taken it
      super.onOpen(id)
      this.ask()
    }
    private ask() {
      const { param: id } = this
      MsgFun.mine_MineGetMineInfo(id, (mine) => {
        if (!this.isOpen || this.param !== id) return
        if (isOwn && !mine.self) return this.close() // given up, or lost meanwhile
        this.mine = mine
        this.draw()
      })
    }
    override draw() {
      const { ui, mine, param: id } = this
      const area = getMineData(areaOf(id))
      ui.caveImg.skin = `mine/bg/look${area?.mineIcon}.png`
      ui.iconImg.skin = `mine/vein/${area?.mineIcon}.png`
      ui.lvLb.text = `${area?.mineName ?? ''}(矿线${lineOf(id)})`
      ui.headItem.visible = !!mine?.occupy
      const head = isOwn ? DB.ins.playerInfo.head : db.mineLots.find((one) => one.id === id)?.playerHead
      if (mine?.occupy) headOf(ui.headItem).setDateByHead(head, 0)
      ui.nameTxt.text = mine?.occupy ? mine.playerName : mine ? '无主之矿' : ''
      ui.teamTxt.text = mine?.occupy ? mine.groupName || '暂无军团' : mine ? (mine.haveNpcGuard ? '有守军把守' : '守军已散') : ''
      this.drawTimes()
      ui.list.dataSource = yieldOf(area, mine?.rewards ?? [])
      const teams = [mine?.teamOne ?? [], mine?.teamTwo ?? []].filter((team) => team.length)
      ui.teamList.dataSource = teams.map((heroes, i) => ({ team: i + 1, heroes }))
      ui.fightBtn.label = mine?.occupy ? '抢 夺' : '占 领'
    }
    private drawTimes() {
      const { ui, mine, param: id } = this
      const { protectEndTime = 0, limitEndTime = 0, limitAdd = 0, occupy } = mine ?? {}
      const { time = 0, battleId = [], fighterStar = 0 } = getMineData(areaOf(id)) ?? {}
      const needed = `需派队伍：${battleId.length}支`
      const stars = `武将星级：${fighterStar}星以上`
      const unprotected = () => {
        ui.fightBtn.gray = !mine || !!mine.sameGroup
        return occupy ? '保护时间：无' : needed
      }
      ui.fightBtn.gray = true
      countdown(ui.guardTxt, protectEndTime, (left) => `保护时间：${good(format4(left))}`, unprotected)
      countdown(
        ui.addTxt,
        limitEndTime,
        (left) => `限时加成：${good(`+${limitAdd / 100}%(${format4(left)})`)}`,
        occupy ? '限时加成：无' : stars,
      )
      ui.timeLb.text = `满产耗时：${good(format4(time))}`
    }
  }
export class MineDetailWin extends detailWin(false) {
  static NAME = 'MineDetailWin'
}
export class MineMeDetailWin extends detailWin(true) {
  static NAME = 'MineMeDetailWin'
}

/** A robber with his band, and what it brings to beat him. */
export class MineRobDetailWin extends panel(MineRobDetailWinUI)<{ tid: number; pid: string }> {
  static NAME = 'MineRobDetailWin'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => module.raid(() => db.mineBattle(this.param.pid, 1, true)))
  }
  override onOpen(robber: { tid: number; pid: string }) {
    mvc.on('MINE_BATTLE', this.close, this)
    super.onOpen(robber)
    this.ui.powerLb.text = ''
    MsgFun.common_FightValueByBattleId(getMineRobber(robber.tid)?.battleId ?? 0, ({ fightValue }) => {
      if (this.isOpen && this.param === robber) this.ui.powerLb.text = `战斗力：${StringUtils.numberToShortString(fightValue)}`
    })
  }
  override draw() {
    const { ui } = this
    const robber = getMineRobber(this.param.tid)
    if (!robber) return
    const [gain = 0, time = 0] = robber.gain
    showFigure(ui.figureBox, picturesOf(robber.icon).figure, { dir: GD.ES, size: 1.5 })
    ui.nameLb.text = robber.name
    ui.roleList.dataSource = holdersOf(robber.battleId).map(({ key: id, value: level, valueStr }) => ({
      id,
      level,
      star: Number(valueStr),
    }))
    ui.attrList.dataSource = robber.add.map(({ id, num }) => ({ name: getAttrName(id)?.name ?? '', value: `+${attrText(id, num)}` }))
    ui.rewardList.dataSource = [...robber.reward, { id: -1, num: robber.scores }]
    ui.timeLb.text = `挖掘加成：${good(`+${gain / 100}%(${format4(time)})`)}`
  }
}
