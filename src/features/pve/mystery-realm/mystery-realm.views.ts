import { StringUtils, TimeUtils } from '#base'
import { getMonsterNew, getNpcNew, picturesOf } from '#battle/battle.tables'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { film } from '#cells/films'
import { bob } from '#cells/lively'
import { Tween } from '#engine/tween'
import { holdersOf } from '#features/pve/holders'
import { type Road, Roads } from '#features/pve/land/roads'
import { type Point, Walker } from '#features/pve/land/walker'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown, getFighter } from '#play'
import { set } from '#set'
import { DB, GD, PC, tip } from '#state'
import { BRIDGE, type Land, START } from './islets'
import { type Foe, GRASS, MysteryFightViewUI, MysteryMainViewUI, MysteryMapUI, MysteryStageItemUI } from './mystery-realm.layout'
import { getMysteryLibSubId, type Node } from './mystery-realm.store'
import { EVENT, prizeAt, SHOP, TAKE, THIRD } from './rules'

const db = DB.ins.mysteryDB
const module = ModuleMgr.mysteryModule
const HELP = 908_500
const BAR = 372
/** So much of the way ahead of the walker shows, and so fast the map follows him. */
const AHEAD = 760
const PACE = 600
/** What a model of the lord's is asked by. */
const MODEL = 2
const EVENTS = {
  [EVENT.shop]: ['mystery_json.mystery_shop', '行脚商人'],
  [EVENT.hire]: ['mystery_json.hire', '豪杰酒肆'],
  [EVENT.doll]: ['mystery_json.doll', '替身玩偶'],
  [EVENT.camp]: ['mystery_json.camp', '歇脚营地'],
  [EVENT.advice]: ['mystery_json.buff', '锦囊妙计'],
} as const
type Islet = InstanceType<typeof MysteryStageItemUI>

/** From islet to islet up to the gate. What lies two layers ahead can be seen already. */
export class MysteryMainView extends panel(MysteryMainViewUI) {
  static NAME = 'MysteryMainView'
  static ID = PC.MYSTERY
  override lv = MvcConst.VIEW_LV_1
  private readonly map = new MysteryMapUI()
  private readonly bridges = new Roads(BRIDGE)
  private walker!: Walker
  private land?: Land
  private islets = new Map<number, Islet>()
  /** Where the walker stands, and on which map; -1: not there yet. */
  private at = -1
  private mapId = 0
  override init() {
    super.init()
    const { ui, map } = this
    drift(
      ui.airBox,
      { skin: 'weather_json.cloud', count: 8, pace: [1.8, 0], size: [0.8, 2], alpha: 0.6 },
      { skin: 'weather_json.spark', count: 14, pace: [0.6, -1.4], sway: 20, size: [0.7, 1.4], area: [-120, 200, 960, 1200] },
    )
    ui.stagePanel.ac(map)
    map.ropeBox.ac(this.bridges)
    this.walker = map.headIconBox.ac(new Walker(DB.ins.leadDB?.getModel(MODEL) || 'liubei', 0.95))
    map.stageMaxItem.clickBox.setClickHandler(() => this.enter(db.land.last))
    bob([map.stageMaxItem.imgArrow])
    map.boxEff1.setClickHandler(() => this.leave(0))
    map.boxEff2.setClickHandler(() => this.leave(1))
    ui.btnMed.setClickHandler(() => mvc.open('MysteryUseMedView'))
    ui.btnGain.setClickHandler(() => mvc.open('MysteryGainView'))
    ui.btnFighter.setClickHandler(() => mvc.open('MysteryFighterView'))
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.iconBox.setClickHandler(() => mvc.open('MysteryRewardView', db.info?.id ?? 1))
    for (const [i, mark] of this.marks.entries()) mark.imgBg.setClickHandler(() => mvc.open('MysteryRewardView', db.mapOf(i + 1)))
  }
  private get marks() {
    const { barItem1, barItem2, barItem3 } = this.ui
    return [barItem1, barItem2, barItem3]
  }
  override onOpen() {
    this.at = -1
    super.onOpen()
    mvc.on('MYSTERY_INFO', this.advise, this)
    this.advise()
    module.requestInfo() // its people grow with the player's heroes
  }
  /** Good advice waits until some of it is taken. */
  private advise() {
    if (db.info?.WaitCheckBuff.length && !mvc.getView('MysteryBuffView')?.isOpen) mvc.open('MysteryBuffView')
  }

  // ---- What the player does

  private enter(node: number) {
    const { info } = db
    const record = db.getMysteryDataByLocation(node)
    if (!info || !record || db.land.layerOf(node) <= db.land.layerOf(info.location)) return
    if (info.WaitCheckBuff.length) return mvc.open('MysteryBuffView')
    db.chosen = record
    const kind = db.kindOf(node)
    if (kind === EVENT.fight || kind === EVENT.lord) mvc.open('MysteryFightView', record)
    else if (kind === EVENT.shop) mvc.open('MysteryBuyView', record)
    else if (kind === EVENT.hire) mvc.open('MysteryHelpView', record)
    else if (kind !== EVENT.advice) mvc.open('MysteryRecoverView', record)
    else if (db.isNext(node)) module.requestEventhandle(node, 0, 0, TAKE)
    else tip('前方藏有锦囊妙计')
  }
  private leave(way: number) {
    const next = db.getCanCheckNextId()[way]
    if (next) module.requestNextId(next)
  }

  // ---- What shows

  /** Each map has islets of its own; those in front lie over those behind. */
  private lay() {
    if (this.land === db.land) return
    this.land = db.land
    const { isletBox, stageMaxItem } = this.map
    for (const old of isletBox.removeChildren()) old.destroy()
    const islets = [...db.land.islets].reverse().map(([node, [x, y]]) => {
      const islet = isletBox.ac(set(new MysteryStageItemUI(), { x: x - GRASS.x, y: y - GRASS.y }))
      islet.clickBox.setClickHandler(() => this.enter(node))
      return [node, islet] as const
    })
    bob(islets.map(([, { imgArrow }]) => imgArrow))
    this.islets = new Map([...islets, [db.land.last, stageMaxItem]])
  }
  private stateOf(node: number) {
    const { location = 0 } = db.info ?? {}
    const { getRelevance, layerOf } = db.land
    const ahead = layerOf(node) - layerOf(location)
    if (ahead <= 0) return db.checkCell(node) ? 'gone' : 'far'
    if (ahead === 1) return getRelevance(location).includes(node) ? 'next' : 'far'
    return ahead === 2 ? 'seen' : 'far'
  }
  private drawIslet(islet: Islet, node: number) {
    const state = this.stateOf(node)
    const kind = db.kindOf(node)
    const isMet = state === 'next' || state === 'seen'
    const isFoe = isMet && (kind === EVENT.fight || kind === EVENT.lord)
    const isGate = node === db.land.last
    islet.visible = !isGate || isMet
    islet.boxCotent.visible = state !== 'far'
    islet.imgStage0.visible = state === 'far'
    islet.iconStage.skin = state === 'next' ? 'mystery_json.mystery_stage2' : 'mystery_json.mystery_stage1'
    islet.iconStage.visible = !isGate
    islet.imgArrow.visible = state === 'next'
    islet.boxPower.visible = isFoe && db.powerAt(node) > 0
    islet.imgBorder.visible = islet.txtName.visible = isMet
    islet.boxEntity.visible = isFoe
    islet.icon.visible = isMet && !isFoe
    if (!isMet) return
    if (isFoe) {
      const row = db.rowOf(node)
      islet.txtName.text = row?.name ?? ''
      islet.txtPower.text = StringUtils.numberToShortString(db.powerAt(node))
      showFigure(islet.boxEntity, picturesOf(holdersOf(row?.battleId ?? 0)[0]?.key ?? 0).figure, { dir: GD.SW, size: 0.95 })
    } else {
      const [skin, words] = EVENTS[kind]!
      islet.icon.skin = skin
      islet.txtName.text = words
    }
  }
  private drawBridges() {
    const { location = 0 } = db.info ?? {}
    const { getRelevance, islets, last, layerOf } = db.land
    const roads: Road[] = []
    for (const [node, from] of islets)
      for (const to of getRelevance(node)) {
        if (to === last) continue
        const isGone = db.checkCell(node) && db.checkCell(to)
        const isNear = layerOf(node) >= layerOf(location) && layerOf(node) <= layerOf(location) + 1
        if (isGone || isNear) roads.push({ from, to: islets.get(to)!, state: isGone ? 'gone' : node === location ? 'open' : 'far' })
      }
    this.bridges.show(roads)
  }
  private drawGate() {
    const { map, ui } = this
    const next = db.getCanCheckNextId()
    map.boxEff1.visible = next.length > 0
    map.boxEff2.visible = next.length > 1
    map.imgT1.text = next[0] === THIRD ? '前往普通秘境' : '前往下一重'
    film(map.boxEff1, 'gate', next.length ? 'UI2026_1' : '', { x: 95, y: 50, scale: 0.8 })
    film(map.boxEff2, 'gate', next.length > 1 ? 'UI2026_2' : '', { x: 95, y: 50, scale: 0.8 })
    ui.iconBox.visible = db.isCanReceiveBoxReward(db.info?.id ?? 0)
  }
  override draw() {
    const { ui } = this
    const { info } = db
    if (!info) return
    this.lay()
    for (const [node, islet] of this.islets) this.drawIslet(islet, node)
    this.drawBridges()
    this.drawGate()
    this.walk(info.id, info.location)
    ui.imgBar.width = Math.max(1, (BAR * db.passed) / db.getTotalLayerNum())
    countdown(ui.txtTime, info.nextResetTime, (left) => `重置倒计时：${TimeUtils.format4(left)}`)
    for (const [i, mark] of this.marks.entries()) {
      const isOpened = info.boxReward.some((map) => Math.min(map, THIRD) === i + 1)
      mark.imgBg.skin = isOpened ? 'mystery_json.mystery_yuan1' : 'mystery_json.mystery_yuan2'
      mark.txtLayer.text = `${db.layersTo(i + 1)}层`
    }
  }
  private placeOf(node: number): Point {
    const { islets, last } = db.land
    if (node === last) return [360, 520]
    const [x, y] = islets.get(node) ?? START
    return [x, y + 6]
  }
  private walk(mapId: number, to: number) {
    const isNew = this.at < 0 || this.mapId !== mapId
    const { stagePanel } = this.ui
    const top = Math.max(0, this.placeOf(to)[1] - AHEAD)
    if (isNew) {
      this.walker.stand(this.placeOf(to))
      stagePanel.scrollTo(0, top)
    } else if (to !== this.at) {
      this.walker.go([this.placeOf(to)])
      Tween.get(stagePanel.vScrollBar).to({ value: top }, PACE)
    }
    this.at = to
    this.mapId = mapId
  }
}

/** Who bars the way, and what he leaves. */
export class MysteryFightView extends panel(MysteryFightViewUI)<Node> {
  static NAME = 'MysteryFightView'
  override layer = MvcConst.TIP_LAYER
  override here() {
    return db.standing
  }
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      const { cellId } = this.param
      db.enemy = db.rowOf(cellId)?.name ?? ''
      this.close()
      module.toFight(cellId)
    })
  }
  override onOpen(node: Node) {
    super.onOpen(node)
    this.ui.listFighter.dataSource = this.ui.listReward.dataSource = []
    mvc.on('MYSTERY_GET_MON_VALUE', this.show, this)
    module.requestGetMonValue(node.layerId, node.cellId)
  }
  override draw() {
    this.ui.btnOK.visible = db.isCanOper()
  }
  private show({ libId, subId }: Reply<'MYSTERY_GET_MONSTER_VALUE'>) {
    const [foe] = this.param.keyValue
    const { battleId = 0 } = (foe && getMysteryLibSubId(foe.key, foe.value)) ?? {}
    const { reward = [] } = getMysteryLibSubId(libId, subId) ?? {}
    this.ui.listFighter.dataSource = DB.ins.battleDB.getMonsterTabById(battleId).map((monster): Foe => {
      const { npcId = 0 } = getMonsterNew(monster) ?? {}
      if (!npcId) return {}
      const name = getFighter(npcId)?.name ?? getNpcNew(npcId)?.name
      return { picture: picturesOf(npcId).figure, name, level: db.monLevel, stars: db.monStar }
    })
    this.ui.listReward.dataSource = reward.map((one) => prizeAt(one, DB.ins.playerInfo.level))
  }
}
