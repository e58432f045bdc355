/*
 * Shows the mountain and turns taps into requests to the mine module. What is drawn comes from the
 * shared `mineDB`: when news of a line or an area arrives, `turn` redraws from the store, sets the
 * scroll bar and moves the background along. `db.selId` decides which of the two pages is up: 0
 * means the areas of a line, another number the mines of that area. Both pages are made once in
 * `init` and refilled from then on, so every draw must also hide what no longer applies.
 */
import { App, StringUtils } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { showFigure } from '#battle/scene/panel-figure'
import { cover } from '#cells/cover'
import { frameOf } from '#cells/draw-item'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { glitter } from '#cells/shine'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown } from '#play'
import { set } from '#set'
import { DB, GD, gradeOf, tip, valueAt } from '#state'
import { behind, cart } from './cart'
import { MineAreaUI, type MineCellUI, type MineItemUI, MineLineUI, MineMainViewUI, type MineRobberUI } from './gem-mines.layout'
import { type AreaRecord, getMineData, getMineRobber, type MineRecord } from './gem-mines.store'
import { RAILS } from './rails'
import { AREAS, areaOf, BANDS, LINES, MINES, robberAt, SHOP, VEINS } from './rules'

/**
 * Both are read as soon as this module loads, so the store and the mine module must be in place
 * before it is imported.
 */
const db = DB.ins.mineDB
const module = ModuleMgr.mineModule
const HELP = 960_001
/**
 * These four numbers are the kinds that `MineTipWin` is opened with, and it has to understand the
 * same ones.
 */
const LEGION = 1
const TIMED = 2
const ROBBERS = 3
const DEFENCE = 4
const OWN = '#6DC9A4'
const MATES = '#81B2D6'
const OTHERS = '#E9D6D1'
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i + 1)
const tellTip = (kind: number) => () => mvc.open('MineTipWin', kind)

/** An area of the line on show. */
const drawArea = (ui: InstanceType<typeof MineItemUI>, { id, line, playerNum, groupName, ...area }: AreaRecord) => {
  const row = getMineData(id)
  const isOpen = db.isOpen(id)
  // A closed area hides its holder, its robbers and its gains even if the record names them.
  const isHeld = isOpen && !!groupName
  const enter = () => (isOpen ? module.getMineLotInfo(line, id) : tip('成功占领过上一级矿区才能解锁'))
  ui.iconImg.skin = `mine/area/${row?.areaIcon}.png`
  ui.lvLb.text = row?.areaName ?? ''
  ui.maskImg.visible = !isOpen
  for (const part of [ui.nameBg, ui.nameLb, ui.headIem]) part.visible = isHeld
  // Without a holder these parts are hidden, so they may keep what an earlier record left in them.
  if (isHeld) {
    headOf(ui.headIem).setDateByHead(area.groupLeaderHead, 0)
    ui.headIem.setClickHandler(enter)
    ui.nameLb.text = `军团：${groupName}`
    ui.nameLb.color = DB.ins.armyDB?.armyData?.data?.groupName === groupName ? '#75FFC6' : '#FFEBD0'
  }
  ui.occupyTxt.text = `挖矿人数：${isOpen ? playerNum : 0}/${row?.mineNume ?? 0}`
  ui.robFlag.visible = isOpen && !!area.haveRobber
  ui.addFlag1.visible = isOpen && !!area.haveGroupAdd
  ui.addFlag2.visible = isOpen && !!area.haveLimitAdd
  ui.meImg.visible = !!area.haveSelf
  for (const part of [ui.iconImg, ui.plate]) part.setClickHandler(enter)
}

/** A mine of the area on show. */
const drawMine = (ui: InstanceType<typeof MineCellUI>, mine: MineRecord) => {
  const row = getMineData(areaOf(mine.id))
  const isHeld = !!mine.playerName
  const look = () => mvc.open(mine.self ? 'MineMeDetailWin' : 'MineDetailWin', mine.id)
  ui.iconImg.skin = `mine/vein/${row?.mineIcon}.png`
  ui.lvLb.text = row?.mineName ?? ''
  ui.addFlag.visible = !!mine.haveLimitAdd
  // The lock depends on the time as well as on the record, which is why `awaitUnlocking` draws
  // again when a protection ends.
  ui.lockBox.visible = isHeld && mine.protectEndTime > DB.ins.serverTimeDB.nowServerSecond
  countdown(ui.lockLb, mine.protectEndTime)
  const first = row?.occupyRawer[0]?.id ?? 0
  // Only the first thing that the area yields is shown. A free mine counts as 0, which hides the
  // box whatever `earnings` holds.
  const output = isHeld ? valueAt(mine.earnings, first) : 0
  ui.itemBox.visible = !!output
  if (output) {
    ui.itemImg.skin = ImgUrlUtil.getMiddleItemById(first)
    ui.quaImg.skin = frameOf(gradeOf(first))
    ui.numTxt.text = StringUtils.numberToShortString(output)
  }
  ui.infoBox.visible = ui.headItem.visible = isHeld
  ui.imgNull.visible = !isHeld && !mine.haveNpcGuard
  ui.npcBox.visible = !isHeld && !!mine.haveNpcGuard
  for (const part of [ui.iconImg, ui.plate]) part.setClickHandler(look)
  // All that follows concerns the holder and lies in parts that were hidden above if there is
  // none.
  if (!isHeld) return
  ui.rateTxt.text = `${mine.currentDefense}/${row?.defense ?? 0}`
  // Server S and player P give `[S]P`; an empty server name leaves out the brackets too.
  ui.nameTxt.text = `${mine.serverName && `[${mine.serverName}]`}${mine.playerName}`
  ui.nameTxt.color = mine.self ? OWN : OTHERS
  ui.flagImg.visible = !!mine.sameGroup
  ui.teamTxt.text = mine.groupName ? `军团：${mine.groupName}` : '暂无军团'
  ui.teamTxt.color = mine.sameGroup ? MATES : OTHERS
  headOf(ui.headItem).setDateByHead(mine.playerHead, 0)
  ui.headItem.setClickHandler(look)
}

/**
 * `tid` picks the robber's row in the table, while `pid` tells where he stands; the window with
 * his details needs both.
 */
const drawRobber = (ui: InstanceType<typeof MineRobberUI>, tid: number, pid: string) => {
  const robber = getMineRobber(tid)
  ui.robName.text = robber?.name ?? ''
  showFigure(ui.robBox, picturesOf(robber?.icon ?? 0).figure, { dir: GD.ES, size: 1.3 })
  ui.setClickHandler(() => mvc.open('MineRobDetailWin', { tid, pid }))
}

/** The mountain with its three lines: the areas along one of them, or the mines of an area. */
export class MineMainView extends panel(MineMainViewUI) {
  static NAME = 'MineMainView'
  static ID = MINES
  override lv = MvcConst.VIEW_LV_1
  lines!: InstanceType<typeof MineLineUI>
  mines!: InstanceType<typeof MineAreaUI>
  /**
   * One function for each page, index 0 for `p1` and 1 for `p2`, which brings the background in
   * line with its scrolling.
   */
  private follows: (() => void)[] = []
  private page = ''
  /** The area that the player has seen last, and its line: the arrow leads back there. */
  private seen = { line: 0, area: 0 }
  /** Rings when the next mine loses its protection. */
  private timer = -1
  constructor() {
    super()
    for (const path of MineLineUI.files) this.setUIRes(path) // else its rails would come later
  }

  /**
   * The pages must exist before `liven`, which reads their boxes and cells. Only handlers that
   * need no record are set here; those for entering an area or looking at a mine are set anew with
   * each drawing.
   */
  override init() {
    super.init()
    const { ui } = this
    cover(ui.bgImg)
    this.lines = ui.p1.ac(new MineLineUI())
    this.mines = ui.p2.ac(new MineAreaUI())
    this.liven()
    for (const n of numbers(AREAS)) {
      const one = this.lines[`item${n}` as 'item1']
      one.addFlag1.setClickHandler(tellTip(LEGION))
      one.addFlag2.setClickHandler(tellTip(TIMED))
      one.robFlag.setClickHandler(tellTip(ROBBERS))
    }
    set(this.lines.item1.plate, { guide: '第一矿区', guideArea: this.lines.item1.iconImg }) // it lies over the foot of the picture
    for (const n of numbers(VEINS)) {
      const one = this.mines[`cell${n}` as 'cell1']
      one.addFlag.setClickHandler(tellTip(TIMED))
      one.defBtn.setClickHandler(tellTip(DEFENCE))
    }
    for (const n of numbers(LINES)) ui[`line${n}` as 'line1'].setClickHandler(() => module.getMineLineInfo(n))
    // Out of an area it leads to its line, and from the line into the area seen last. `draw` hides
    // it on other lines, so `db.line` and `seen.area` belong together here.
    ui.arrowImg.setClickHandler(() => (db.selId ? module.getMineLineInfo(db.line) : module.getMineLotInfo(db.line, this.seen.area)))
    ui.helpBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.shopBtn.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.logBtn.setClickHandler(() => mvc.open('MineLogWin'))
    ui.rankBtn1.setClickHandler(() => mvc.open('MineRankWin', undefined))
    ui.rankBtn2.setClickHandler(() => mvc.open('MineTeamRankWin', undefined))
    ui.myBtn.setClickHandler(() => mvc.open('MineMeWin'))
    ui.addBtn1.setClickHandler(() => module.getRobTimes())
    ui.addBtn2.setClickHandler(() => module.getMineMaxNum())
  }
  private liven() {
    const { ui, lines, mines } = this
    cart(lines.cartBox)
    const chambers = RAILS.map(([x, y]) => ({ x: x - 80, y: y - 70, width: 160, height: 110 }))
    const veins = numbers(VEINS).map((n) => mines[`cell${n}` as 'cell1'])
    glitter(lines.glintBox, 'mine_json.glint', 12, chambers)
    glitter(
      mines.glintBox,
      'mine_json.glint',
      12,
      veins.map(({ x, y }) => ({ x: x + 70, y: y + 50, width: 160, height: 100 })),
    )
    this.follows = [ui.p1, ui.p2].map((page) => behind(ui.bgImg, page))
  }

  override onOpen() {
    mvc.on('MINE_LINE_INFO', this.turn, this)
    mvc.on('MINE_LOT_INFO', this.turn, this)
    mvc.on('STAGE_RESIZE', this.follow, this)
    db.selId = 0 // not for a moment the area that he has left
    super.onOpen()
    this.page = ''
    // Asked for last, when the listeners are in place and `page` is cleared, so that the answer is
    // heard and taken for a new page.
    module.getMineLineInfo(db.line)
  }
  override onClose() {
    super.onClose()
    // Otherwise the timer could still draw a view that is closed.
    App.timer.clearTimer(this.timer)
  }
  /** Another page begins at its left; the same one, as after a fight, stays where it was. */
  private turn() {
    // `page` keeps the old key, say `1/0`, while `this.page` becomes `1/3` below; the two are
    // compared to tell whether the page has changed.
    const { ui, page } = this
    this.draw()
    this.page = `${db.line}/${db.selId}`
    // Not touched on the way out to a line, or the arrow would have nowhere to lead back to.
    if (db.selId) this.seen = { line: db.line, area: db.selId }
    const shown = db.selId ? ui.p2 : ui.p1
    if (page !== this.page && !db.isMineBattle) shown.hScrollBar.value = 0
    // The flag holds for one page only; left standing, it would keep the next one from beginning
    // at its left.
    db.isMineBattle = false
    // Comes after the bar is set, as the background has to match the final position.
    this.follow()
  }
  private follow() {
    const page = db.selId ? this.ui.p2 : this.ui.p1
    page.commitMeasure() // its bar must know how long it is now
    this.follows[db.selId ? 1 : 0]!()
  }

  /**
   * Works from the store and sends no request, so the timer may call it at any time.
   */
  override draw() {
    const { ui } = this
    const { mineInfo, line, selId } = db
    ui.bgImg.skin = selId ? `mine/bg/area${getMineData(selId)?.areaIcon}.jpg` : `mine/bg/line${line}.jpg`
    ui.p1.visible = !selId
    ui.p2.visible = !!selId
    for (const n of numbers(LINES)) {
      ui[`line${n}` as 'line1'].skin = n === line ? 'mine_json.tabOn' : 'mine_json.tab'
      ui[`lineTxt${n}` as 'lineTxt1'].color = n === line ? '#FFE25C' : '#C1B4B0'
    }
    // `seen.line` begins at 0 and lines count from 1, so on a line the arrow stays hidden until an
    // area has been opened there.
    ui.arrowImg.visible = !!selId || line === this.seen.line
    ui.arrowImg.skin = selId ? 'mine_json.out' : 'mine_json.in'
    ui.robTxt.text = `抢夺次数：${mineInfo?.remainRobTimes ?? 0}`
    ui.numTxt.text = `可占矿数：${mineInfo?.mineHaveNum ?? 0}/${mineInfo?.mineMaxNum ?? 0}`
    ui.myBtn.showPoint = db.isFull
    if (selId) this.drawMines()
    else this.drawAreas()
  }
  private drawAreas() {
    for (const n of numbers(AREAS)) {
      const one = this.lines[`item${n}` as 'item1']
      // Cells are filled by position in the list, not by id; those beyond its end are hidden.
      const area = db.mineLines[n - 1]
      one.visible = !!area
      if (area) drawArea(one, area)
    }
  }
  private drawMines() {
    const { mineLots, mineRobs, line, selId, mineSameGroupNum: mates } = db
    for (const n of numbers(VEINS)) {
      const one = this.mines[`cell${n}` as 'cell1']
      const mine = mineLots[n - 1]
      one.visible = !!mine
      if (mine) drawMine(one, mine)
    }
    for (const n of numbers(BANDS)) {
      const one = this.mines[`rob${n}` as 'rob1']
      // 0 marks a place without a robber and hides it just as a missing entry does.
      const tid = mineRobs[n - 1]
      one.visible = !!tid
      if (tid) drawRobber(one, tid, robberAt(line, selId, n))
    }
    const tiers = db.actCfg?.blocGain ?? []
    // Relies on tiers that rise by `num`, since the last one fulfilled is lit. Too few mates for
    // the first give -1, which matches no index, so nothing is lit.
    const reached = tiers.findLastIndex(({ num }) => num <= mates)
    for (const [i, { num, gain }] of tiers.entries()) {
      const lit = (text: string | number) => (i === reached ? `<font color='#6dc9a4'>${text}</font>` : text)
      // A gain of 600 reads `+6%`. Each tier in the table needs a label of its own on the page.
      this.mines[`addLb${i + 1}` as 'addLb1'].text = `收益：${lit(`+${gain / 100}%`)} (人数：${lit(mates)}/${num})`
    }
    this.awaitUnlocking()
  }
  /**
   * Sets one timer for the next protection to run out. It calls `draw`, which comes back here
   * while an area is on show, so the locks open one after another.
   */
  private awaitUnlocking() {
    const now = DB.ins.serverTimeDB.nowServerSecond
    // Ends that have passed count as infinite. At 1000, ends of 900, 1060 and 1300 give 1060, so
    // the timer rings after 60000 milliseconds. With no mines or none protected the result is
    // infinite and no timer is set.
    const next = Math.min(...db.mineLots.map(({ protectEndTime: end }) => (end > now ? end : Number.POSITIVE_INFINITY)))
    // Each drawing replaces the timer of the one before, so they do not pile up.
    App.timer.clearTimer(this.timer)
    if (next < Number.POSITIVE_INFINITY) this.timer = App.timer.doOnce(1000 * (next - now), this.draw, this)
  }
}
