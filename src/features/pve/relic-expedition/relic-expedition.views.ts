import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { heroQuality } from '#cells/cards'
import { drift } from '#cells/drift'
import { film } from '#cells/films'
import { bob } from '#cells/lively'
import { Tween } from '#engine/tween'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { type Road, Roads } from '#features/pve/land/roads'
import { Walker } from '#features/pve/land/walker'
import { panel } from '#framework/live'
import { Box } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown, getFighter, pay } from '#play'
import { set } from '#set'
import { ask, DB, GD, tip } from '#state'
import { poolWin } from '#windows/pool-win'
import {
  HALT,
  RelicChallangeViewUI,
  RelicMainViewUI,
  RelicSelectViewUI,
  relicEventViewUI,
  relicStageUI,
  relicSupportViewUI,
  type Supporter,
  type Way,
} from './relic-expedition.layout'
import { getVestigeTier, vestigeRows } from './relic-expedition.store'
import { haltOf, lengthOf, TRAIL } from './route'
import { passOf, RELICS } from './rules'

const db = DB.ins.relicDB
const module = ModuleMgr.relicModule
const HELP = 904_220
/** What opens from the road, and is about this journey alone. */
const OVER_IT = ['RelicChallangeView', 'RelicEventView', 'RelicSupportView', 'RelicGainView'] as const
/** So much of the way ahead of the walker shows, and so fast the road follows him. */
const AHEAD = 620
const PACE = 600
const short = StringUtils.numberToShortString
const sand = (host: Box) => drift(host, { skin: 'weather_json.sand', count: 16, pace: [16, 1], size: [0.8, 2.2], alpha: 0.7 })

/** Gates, of which the player takes one for the whole run. */
export class RelicSelectView extends panel(RelicSelectViewUI) {
  static NAME = 'RelicSelectView'
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    sand(this.ui.airBox)
  }
  override draw() {
    this.ui.list.dataSource = vestigeRows().map(({ id: level }): Way => {
      const need = db.getNeed(level)
      return {
        level,
        items: getVestigeTier(level, 1)?.rewards ?? [],
        need: DB.ins.playerInfo.fightValue >= need ? undefined : short(need),
        tap: () => ask('选择难度后只能通关该难度的关卡，是否继续？', { yes: () => module.selectLevel(level) }),
      }
    })
  }
}

export class RelicMainView extends panel(RelicMainViewUI) {
  static NAME = 'RelicMainView'
  override currencyDisplayId = RELICS
  override lv = MvcConst.VIEW_LV_1
  private readonly road = new Box()
  private readonly roads = new Roads(TRAIL)
  private readonly stops: InstanceType<typeof relicStageUI>[] = []
  private readonly walker = new Walker('zhaoyun', 0.95)
  /** Where the walker stands; 0: not on the road yet. */
  private at = 0
  override init() {
    super.init()
    const { ui } = this
    sand(ui.airBox)
    ui.roadPanel.ac(this.road)
    this.road.ac(this.roads)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnSupport.setClickHandler(() => mvc.open('RelicSupportView'))
    ui.btnPass.setClickHandler(() => mvc.open('RelicBattlePassView'))
    ui.btnGain.setClickHandler(() => (db.relicInfo?.rewards.length ? mvc.open('RelicGainView') : tip('征途方始，尚无收获')))
    ui.btnGo.setClickHandler(() => (db.isOver() ? tip('征途已尽，静候重开') : this.enter(db.nextStage)))
  }
  override onOpen() {
    this.at = 0
    super.onOpen()
  }
  private enter(tier: number) {
    const { nextStage, relicInfo } = db
    if (tier > nextStage) return tip('请先通过前面的关卡')
    if (tier < nextStage) return db.hasTrader(tier) ? module.getBoxInfo(tier) : tip('已通关')
    if (db.isBox(tier)) module.challangeStage(relicInfo?.difficulty ?? 0, tier)
    else module.getMonsterHp(tier)
  }
  /** The road is laid from its far end, so that what is near covers what is behind it. */
  private build(count: number) {
    if (this.stops.length === count) return
    for (const old of this.stops.splice(0)) old.destroy()
    set(this.road, { width: 720, height: lengthOf(count) })
    for (let tier = count; tier; tier--) {
      const [x, y] = haltOf(tier, count)
      const stop = this.road.ac(set(new relicStageUI(), { x: x - HALT.x, y: y - HALT.y }))
      stop.imgStage.setClickHandler(() => this.enter(tier))
      stop.imgBox.setClickHandler(() => this.enter(tier))
      this.stops.unshift(stop)
    }
    bob(this.stops.map(({ arrow }) => arrow))
    this.road.ac(this.walker)
  }
  private drawStop(stop: InstanceType<typeof relicStageUI>, tier: number) {
    const { nextStage } = db
    const isBox = db.isBox(tier)
    const isGone = tier < nextStage
    stop.imgBox.visible = isBox
    stop.imgStage.visible = !isBox
    stop.imgBox.skin = isGone ? 'relic_json.relic_box2' : 'relic_json.relic_box1'
    stop.imgStage.gray = tier > nextStage
    stop.arrow.visible = tier === nextStage
    film(stop.effmc, 'next', tier === nextStage ? 'UI2013_1' : '', { scale: 2.3 })
    const pass = isGone ? '已通关' : `第${StringUtils.numToChn(passOf(tier))}关`
    const chest = isGone && db.hasTrader(tier) ? '行商' : '神秘宝箱'
    stop.nameLb.text = isBox ? chest : pass
  }
  override draw() {
    const { ui, stops } = this
    const { relicInfo, tiers, nextStage } = db
    if (!relicInfo) return // it is on its way: the gate was chosen before it had come
    if (!relicInfo.difficulty) {
      tip('征途已重置') // the week is over: the gates are open again
      for (const name of OVER_IT) mvc.closeView(name)
      return this.close()
    }
    const count = tiers.length
    this.build(count)
    const halts = tiers.map(({ id }) => haltOf(id, count))
    this.roads.show(
      halts
        .slice(1)
        .map((to, i): Road => ({ from: halts[i]!, to, state: i + 2 < nextStage ? 'gone' : i + 2 === nextStage ? 'open' : 'far' })),
    )
    for (const [i, stop] of stops.entries()) this.drawStop(stop, i + 1)
    this.walk(Math.max(1, nextStage - 1), halts)
    countdown(ui.timeLb, relicInfo.resetTime, (left) => `重置倒计时：${TimeUtils.format4(left)}`)
    ui.wayLb.text = db.way?.name ?? ''
    ui.passedLb.text = `已过${nextStage - 1}/${count}关`
    ui.btnGo.gray = db.isOver()
    ui.btnPass.parent!.visible = !!DB.ins.battlePassDB?.infoMap.has(PASS.relic)
    ui.btnPass.showPoint = db.checkPassRed()
  }
  private walk(to: number, halts: (readonly [number, number])[]) {
    const beside = (tier: number) => {
      const [x, y] = halts[tier - 1]!
      return [x + 96, y + 16] as const
    }
    const { roadPanel } = this.ui
    const top = Math.max(0, beside(to)[1] - AHEAD)
    if (!this.at) {
      this.walker.stand(beside(to))
      roadPanel.scrollTo(0, top)
    } else if (to !== this.at) {
      this.walker.go([beside(to)])
      Tween.get(roadPanel.vScrollBar).to({ value: top }, PACE)
    }
    this.at = to
  }
}

/** Whoever holds a pass, and what is left of him. */
export class RelicChallangeView extends panel(RelicChallangeViewUI)<number> {
  static NAME = 'RelicChallangeView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { ui } = this
    ui.checkbtn.setClickHandler(() => {
      db.isJump = ui.checkbtn.selected
    })
    ui.btnOK.setClickHandler(() => {
      const { param } = this
      this.close()
      module.toFight(param)
    })
  }
  override draw() {
    const { ui, param: tier } = this
    const { hero = '', power = 0, rewards = [] } = db.tierAt(tier) ?? {}
    ui.titleLabel.text = `第${StringUtils.numToChn(passOf(tier))}关`
    ui.checkbtn.selected = db.isJump
    showFigure(ui.roleBox, hero, { dir: GD.SW, size: 1.5 })
    const guards = db.hpList.map(({ key, value, valueStr }) => {
      const { modelId = '', camp = 1 } = getFighter(key) ?? {}
      const [level = 1, stars = 0] = valueStr.split('_').map(Number)
      return { model: modelId, camp, quality: heroQuality(stars) / 10 - 1, level, stars, hp: value }
    })
    ui.powerLb.text = `战力：${short(power)}`
    ui.list.dataSource = guards
    ui.rewardList.dataSource = rewards
    const [leader] = db.hpList
    db.enemy = getFighter(leader?.key ?? 0)?.name ?? ''
  }
}

const SOLD = '1'
/** A trader climbs out of the chest. */
export class RelicEventView extends panel(relicEventViewUI)<string[]> {
  static NAME = 'RelicEventView'
  override layer = MvcConst.TIP_LAYER
  private readonly sold = new Set<number>()
  override init() {
    super.init()
    showFigure(this.ui.roleBox, 'zuoci', { dir: GD.ES, size: 1.2 })
  }
  override onOpen(goods: string[]) {
    this.sold.clear()
    super.onOpen(goods)
    mvc.on('UPDATE_RELIC_SELL', (goods) => void this.sold.add(goods), this)
  }
  override draw() {
    const tier = db.selStage
    this.ui.list.dataSource = this.param.flatMap((text) => {
      const [id = 0, state] = [Number.parseInt(text, 10), text.split('_')[1]]
      const { sell: [item] = [], cost: [cost] = [] } = db.getBoxTabById(id) ?? {}
      if (!item || !cost) return []
      return { item, cost, sold: state === SOLD || this.sold.has(id), tap: () => pay([cost], () => module.itemBuy(tier, id)) }
    })
  }
}

/** All that halts and chests have brought since the gates opened. */
export class RelicGainView extends poolWin('征途收获', () => (db.relicInfo?.rewards ?? []).map((item) => ({ item }))) {
  static NAME = 'RelicGainView'
}

/** Why a friend's hero can't come along. */
const FULL = 1
const TOO_STRONG = 2
/** Heroes of friends who come along, and the one whom the player lends to them. */
export class RelicSupportView extends panel(relicSupportViewUI) {
  static NAME = 'RelicSupportView'
  override layer = MvcConst.TIP_LAYER
  private tab = 0
  override init() {
    super.init()
    this.ui.tabBtn.selectHandler = (index) => {
      this.tab = index
      this.ui.list.dataSource = []
      this.load()
    }
  }
  override onOpen() {
    super.onOpen()
    mvc.on('UPDATE_RELIC_HIRE_INFO', this.load, this)
    mvc.on('UPDATE_RELIC_SUPPORT_INFO', this.load, this)
    this.tab = 0
    this.ui.tabBtn.selectedIndex = 0
    this.load()
  }
  private load() {
    mvc.askBy(this.ui.tabBtn, () => this.ask())
  }
  private ask() {
    const { ui, tab } = this
    ui.tips.visible = !tab
    const isHere = () => this.isOpen && tab === this.tab
    if (tab)
      MsgFun.vestige_VestigeSupportPartnerPidInfo(({ supportPartnerPid }) => {
        db.supportPids = supportPartnerPid
        if (isHere()) this.show(this.mine(), `最大支援数量：${supportPartnerPid.length}/1`)
      })
    else
      MsgFun.vestige_VestigeHirePartnerInfo(({ hirePartnerInfo }) => {
        db.hireNum = hirePartnerInfo.filter(({ hire }) => hire).length
        if (isHere()) this.show(this.lent(hirePartnerInfo), `最大雇佣数量：${db.hireNum}/${db.assistTimes}`)
      })
  }
  private show(list: Supporter[], counted: string) {
    const { ui } = this
    ui.list.dataSource = list
    ui.noneTips.visible = !list.length
    ui.showLb.text = counted
  }
  private lent(all: Reply<'VESTIGE_HIRE_PARTNER_INFO'>['hirePartnerInfo']) {
    const isFull = db.hireNum >= db.assistTimes
    const rank = ({ type }: (typeof all)[number]) => (type ? 4 - type : 0)
    return [...all]
      .sort((a, b) => rank(a) - rank(b) || b.fightValue - a.fightValue)
      .map(({ playerId, pid, tableId: tid, star: stars, level, fightValue, playerName, type, hire }): Supporter => {
        const isHired = !!hire
        const refusal = type === TOO_STRONG ? '战力不符和无法雇佣' : isFull || type === FULL ? '超出雇佣上限' : ''
        return {
          name: getFighter(tid)?.name ?? '',
          hero: { tid, stars, level },
          power: short(fightValue),
          from: `来自好友：${playerName}`,
          items: [],
          state: isHired ? 'done' : refusal ? 'shut' : 'open',
          label: isHired ? '已雇佣' : isFull ? '无法雇佣' : '选 择',
          tap: () => (isHired ? undefined : refusal ? tip(refusal) : module.hireFighter(playerId, pid)),
        }
      })
  }
  private mine() {
    const isLent = ({ vo }: { vo: { pid: number } }) => db.supportPids.includes(vo.pid)
    return [...DB.ins.newRoleDB.getSortCards(true)]
      .filter(({ vo }) => vo.pid > 0)
      .sort((a, b) => Number(isLent(b)) - Number(isLent(a)))
      .map((hero): Supporter => {
        const { tid, stars, level, wearSkin: skin, pid } = hero.vo
        const isFree = !db.supportPids.length
        return {
          name: getFighter(tid)?.name ?? '',
          hero: { tid, stars, level, skin },
          power: short(hero.getPower()),
          from: '',
          items: [],
          state: isLent(hero) ? 'done' : isFree ? 'open' : 'shut',
          label: isLent(hero) ? '已派遣' : isFree ? '派 遣' : '无法派遣',
          tap: () => isFree && module.supportFighter(pid),
        }
      })
  }
}
