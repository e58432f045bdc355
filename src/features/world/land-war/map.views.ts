import { TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { Area, Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, prepareFight, tellItem } from '#play'
import { set } from '#set'
import { DB, getItemNew, PC, tip } from '#state'
import { UnrulePathMgr } from './arrow-paths'
import { LandWarCity } from './city'
import { LandWarCityUI, LandWarMainViewUI, LandWarMapUI, LandWarMyLocateUI } from './land-war.layout'
import { type CityRow, getLandWarCity, getLandWarCityPathLink, landWarCityRows } from './land-war.tables'
import { LandWarLogPanel } from './log-panel'
import { canBuy } from './merits'
import { isEditable, PathEditor } from './path-editor'
import { centreOf, MarchArrow, WarMap } from './war-map'

const db = DB.ins.landWarDB
const module = ModuleMgr.landWarModule
const HELP = 231_001
const SHOP = 3186
/** The way over the map to a city, the log's way in and out, and the time between two arrows. */
const PAN = 400
const SLIDE = 200
const INTERVAL = 160
const MINUTE = 60_000
const NEVER = -1
/** More cities than these have fallen while nobody looked. */
const MOST_FALLS = 3
/** Where the player's head points at a city's roof. */
const PIN = { x: -35, y: -164 }
/** Above the map, so that its northern cities can be pulled out from beneath the bars. */
const ABOVE = 130

/** With what hangs on a city's roofs. */
const REACH = 230
const isIn = ({ x, y, width, height }: Area, at: { x: number; y: number }) =>
  at.x < x + width + REACH && at.x + REACH > x && at.y < y + height + REACH && at.y + REACH > y

/** The land with its cities, and where the player can march from here. */
export class LandWarMainView extends panel(LandWarMainViewUI) {
  static NAME = 'LandWarMainView'
  static ID = PC.LAND_WAR
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  private map!: WarMap
  private readonly cities = new Map<number, LandWarCity>()
  private readonly names = new Map<LandWarCity, Display>()
  private readonly owners = new Map<number, number>()
  private readonly paths = new UnrulePathMgr()
  private log!: LandWarLogPanel
  private editor?: PathEditor
  private pin!: InstanceType<typeof LandWarMyLocateUI>
  /** Where the player stood at the last look, less than 0 before the first, and what the server had told by then. */
  private station = NEVER
  private drawn?: object
  /** What the player sees there stays there when he turns his tablet. */
  private middle = { x: 0, y: 0 }

  constructor() {
    super()
    for (const { files = [] } of [LandWarMapUI, LandWarCityUI]) for (const file of files) this.setUIRes(file)
  }
  override init() {
    super.init()
    const { ui } = this
    const cities = landWarCityRows().map((row) => ({ id: row.id, ...centreOf(row) }))
    this.map = ui.bgPanel.addChild(set(new WarMap(cities), { y: ABOVE }))
    this.pin = this.map.ui.headBox.ac(set(new LandWarMyLocateUI(), { visible: false }))
    for (const bar of [ui.bgPanel.hScrollBar, ui.bgPanel.vScrollBar]) bar.changeHandler = () => this.look()
    this.log = ui.logBox.ac(new LandWarLogPanel())
    this.slid(false)
    this.addButtons()
    if (isEditable())
      this.editor = new PathEditor({
        ui,
        map: this.map,
        paths: this.paths,
        locateCity: this.locateCity,
        redraw: () => this.drawPaths(true),
        bgDrag: (on) => this.bgDrag(on),
        numberCities: (on) => {
          LandWarCity.openEditor = on
          for (const city of this.cities.values()) city.showCityNum(on)
        },
      })
  }
  private addButtons() {
    const { ui } = this
    /** While no season runs, these say so and do nothing else. */
    const guarded = (run: () => void) => () => void (db.isOffDuty(true) || run())
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnIntrduce.setClickHandler(() => mvc.open('LandWarIntroduceView'))
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.btnArray.setClickHandler(() => prepareFight(BattleType.LAND_WAR_DEF))
    ui.btnRandomShop.setClickHandler(guarded(() => mvc.open('LandWarShopLimitView')))
    ui.btnPass.setClickHandler(guarded(() => mvc.open('LandWarBPMainView')))
    ui.btnRank.setClickHandler(guarded(() => mvc.open('LandWarRankMainView')))
    ui.btnMinimap.setClickHandler(guarded(() => mvc.open('LandWarMinimapView')))
    ui.btnTask.setClickHandler(guarded(() => mvc.open('LandWarFightTaskView')))
    ui.btnLocate.setClickHandler(guarded(() => this.locateCity(db.myGarrisonCellId)))
    ui.btnGetbuff.setClickHandler(guarded(() => (db.income.length ? module.sendDrawReward() : tip('暂无可领取的收益'))))
    ui.btnAtkOrder.setClickHandler(() => tellItem({ id: db.atkItemId, num: db.attackReward }))
    ui.btnOutOrder.setClickHandler(() => tellItem({ id: db.movItemid, num: db.movementReward }))
    ui.btnLogOpen.setClickHandler(() => this.showLogView(true))
    ui.btnLogClose.setClickHandler(() => this.showLogView(false))
  }
  override onOpen() {
    this.station = NEVER
    super.onOpen()
    module.sendMainInfo()
    mvc.on('LANDWAR_CLICK_MINIMAP_CITY', this.locateCity, this)
    mvc.on('STAGE_RESIZE', this.turned, this)
    this.every(MINUTE, () => this.tick())
  }
  override onClose() {
    super.onClose()
    Tween.removeTweens(this.ui.logBox)
    this.log.close()
    this.editor?.destroy()
    this.paths.destroy()
  }

  // ---- The map

  private bgDrag(on: boolean) {
    const { bgPanel } = this.ui
    for (const bar of [bgPanel.hScrollBar, bgPanel.vScrollBar]) bar.target = on ? bgPanel : undefined
  }
  private look() {
    const { width, height, hScrollBar, vScrollBar } = this.ui.bgPanel
    const area = { x: hScrollBar.value, y: vScrollBar.value - ABOVE, width, height }
    this.middle = { x: hScrollBar.value + width / 2, y: vScrollBar.value + height / 2 }
    for (const row of landWarCityRows()) if (!this.cities.has(row.id) && isIn(area, row.location)) this.build(row)
    this.map.look(area)
    for (const [{ x, y, visible }, name] of this.names) set(name, { x, y, visible })
  }
  private turned() {
    const { bgPanel } = this.ui
    const { middle } = this
    bgPanel.scrollTo(middle.x - bgPanel.width / 2, middle.y - bgPanel.height / 2)
    this.look() // a wider window shows more, also where nothing has moved
    this.middle = middle // at the map's edge it may have moved; turned back, it comes back
  }
  /** When it first comes into sight: all of them at once would hold the game up. Later rows lie over earlier ones. */
  private build(row: CityRow) {
    const { cityBox, nameBox } = this.map.ui
    const city = new LandWarCity()
    const at = [...this.cities.values()].filter(({ conf }) => conf.id < row.id).length
    cityBox.addChildAt(city, at)
    city.setConf(row)
    city.showCityNum(LandWarCity.openEditor)
    this.cities.set(row.id, city)
    this.names.set(city, city.nameOver(nameBox, at))
    this.drawCity(city)
  }
  private tick() {
    for (const city of this.cities.values()) if (city.visible) city.tick()
  }
  /** Brings a city into the middle. */
  locateCity = (id: number, isSmooth = true) => {
    const row = getLandWarCity(id)
    if (!row) return
    const { bgPanel } = this.ui
    const { x, y } = centreOf(row)
    const left = x - bgPanel.width / 2
    const top = y + ABOVE - bgPanel.height / 2
    if (!isSmooth) return bgPanel.scrollTo(left, top)
    Tween.get(bgPanel.hScrollBar).to({ value: left }, PAN, Ease.sine.inOut)
    Tween.get(bgPanel.vScrollBar).to({ value: top }, PAN, Ease.sine.inOut)
  }

  /** What happens meanwhile shows once the player looks at the map again. */
  private get isCovered() {
    return DB.ins.isInBattleScene || !!mvc.getView('LandWarCityView')?.isOpen
  }
  override draw() {
    const { ui } = this
    if (this.editor?.isOpen || (this.station > 0 && this.isCovered)) return
    ui.mBox.visible = !db.isOffDuty()
    if (this.drawn !== db.formationDatas) this.drawMap()
    this.drawPin()
    this.drawOrders()
    const { endTime, nextTime } = db
    const left = (words: string) => (seconds: number) => `${words}：${TimeUtils.format5(seconds)}`
    countdown(ui.actTime, endTime || nextTime, endTime ? left('活动剩余时间') : left('距离下赛季开启'), '活动剩余时间：已结束')
    ui.btnTask.showPoint = db.showTaskRp()
    ui.btnPass.showPoint = db.showBPRp() || db.showBPTaskRp()
    ui.btnGetbuff.showPoint = db.income.length > 0
    ui.imgCanBuy.visible = canBuy()
  }
  /** Once for each answer of the server: other notices change nothing of it. */
  private drawMap() {
    this.drawn = db.formationDatas
    this.drawCities()
    if (!db.myCampId) return
    const before = this.station
    this.station = db.myGarrisonCellId
    this.drawPaths(before !== this.station)
    if (before > 0) this.tellDefeat()
    db.lostCity = 0
    if (before === this.station) return
    const home = landWarCityRows().find(({ identify, alliance }) => identify && alliance === db.myCampId)
    this.locateCity(this.station || (home?.id ?? 0), before > 0) // between two seasons the player stands nowhere
  }
  private tellDefeat() {
    const lost = getLandWarCity(db.lostCity)
    if (!lost) return
    const isOurs = !!db.getCampRelateWithMine(db.getCitysVo(lost.id)?.alliance ?? 0)
    tip(`${lost.name}${isOurs ? '守城失利' : '已非我方所有'}，主公退回了大本营`)
  }
  /** A city that has fallen while the player looked changes its colour before his eyes. */
  private drawCities() {
    const fallen: [city: number, camp: number][] = []
    for (const { id, alliance } of landWarCityRows()) {
      const camp = db.getCitysVo(id)?.alliance ?? alliance
      if (this.owners.get(id) !== camp) fallen.push([id, camp])
      this.owners.set(id, camp)
    }
    this.look()
    for (const city of this.cities.values()) this.drawCity(city)
    const { lands } = this.map
    if (fallen.length > MOST_FALLS) lands.hold(fallen)
    else for (const one of fallen) lands.fall(...one)
  }
  private drawCity(city: LandWarCity) {
    const { id } = city.conf
    const vo = db.getCitysVo(id)
    if (!vo) return
    city.setVo(vo)
    city.showAmong(db.isSurround(id))
    city.canAttack(db.canAtkCity(id))
  }
  /** Arrows run from the player's city to all that he can attack. */
  private drawPaths(isNew: boolean) {
    if (isNew) this.paths.removeAllPath()
    const row = getLandWarCity(db.myGarrisonCellId)
    if (!row) return
    for (const to of row.link) {
      const name = `${row.id}_${to}`
      if (db.canAtkCity(to))
        this.paths.addPath(name, getLandWarCityPathLink(row.id, to)?.linkPath, this.map.ui.pathBox, MarchArrow, INTERVAL)
      else this.paths.removePath(name)
    }
  }

  private drawPin() {
    const row = getLandWarCity(db.myGarrisonCellId)
    this.pin.visible = !!row
    if (!row) return
    const { x, y } = centreOf(row)
    this.pin.position.set(x + PIN.x, y + PIN.y)
    const { head, playerId } = DB.ins.playerInfo
    headOf(this.pin.head).setDateByHead(head, playerId)
    headOf(this.pin.head).setCanTouch(false)
  }
  private drawOrders() {
    const { ui } = this
    const { atkItemId, movItemid, attackReward, movementReward, recoverAt } = db
    for (const [i, { btn, img, time, id, num }] of [
      { btn: ui.btnAtkOrder, img: ui.imgAtkOrder, time: ui.atkOrderTime, id: atkItemId, num: attackReward },
      { btn: ui.btnOutOrder, img: ui.imgOutOrder, time: ui.outOrderTime, id: movItemid, num: movementReward },
    ].entries()) {
      const { name = '', icon = '' } = getItemNew(id) ?? {}
      btn.label = `${name}：${num}`
      img.skin = ImgUrlUtil.getItemIcon(icon)
      time.parent!.visible = Number.isFinite(recoverAt[i])
      countdown(time, recoverAt[i]!, (left) => `恢复时间：${TimeUtils.format5(left)}`)
    }
  }

  // ---- What has happened slides in from the left

  private isSliding = false
  showLogView(isOpen: boolean) {
    if (this.isSliding) return
    const { logBox, btnLogOpen, btnLogClose, logWord } = this.ui
    const [shown, hidden] = [
      { x: 0, alpha: 1 },
      { x: -logBox.width, alpha: 0 },
    ]
    this.isSliding = true
    for (const one of [btnLogOpen, btnLogClose, logWord]) one.visible = false
    set(logBox, { visible: true, ...(isOpen ? hidden : shown) })
    Tween.get(logBox)
      .to(isOpen ? shown : hidden, SLIDE)
      .call(() => this.slid(isOpen))
  }
  private slid(isOpen: boolean) {
    const { logBox, btnLogOpen, btnLogClose, logWord } = this.ui
    this.isSliding = false
    logBox.visible = btnLogClose.visible = isOpen
    btnLogOpen.visible = logWord.visible = !isOpen
    if (isOpen) this.log.open()
    else this.log.close()
  }
}
