/*
 * Draws the windows of the masters, their skins, the attributes to activate and the places for
 * heroes. Each `draw` builds its lists anew from `BlacksmithDB`; the views themselves keep little
 * more than what was tapped and where a list was last moved to. A tap either changes that choice,
 * opens another window or sends a request through the module. Results are read back from the
 * store, not from the answer, so a view never changes the masters' data itself.
 */
import { CostItem2 } from '#cells/costs'
import { drawRate } from '#cells/goals'
import { drawRaise } from '#cells/raise'
import { campBar } from '#features/heroes/hub/hero-page'
import { page, panel } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, tellItem } from '#play'
import { AttributeUtils, ColorQuality, DB, type Item, PC, rowsOf, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import {
  BlacksmithHolesSelectWinUI,
  BlacksmithHolesViewUI,
  BlacksmithMainViewUI,
  BlacksmithSkinViewUI,
  BlacksmithTab1UI,
  BlacksmithTab2UI,
} from './divine-smith.layout'
import { EMPTY, PUT } from './divine-smith.module'
import { BlacksmithDB } from './divine-smith.store'
import { getBlacksmith } from './divine-smith.tables'
import { mastery, taught } from './mastery'

const POINTS_HELP = 301003
const PLACES_HELP = 301004
const GRADES: Record<number, string> = { 10: '灰', 20: '绿', 30: '蓝', 40: '紫', 50: '橙', 60: '红', 70: '金', 80: '白金' }
/**
 * Looked up at each use, so loading these classes doesn't fix a value that may not be registered
 * yet.
 */
const module = () => ModuleMgr.blacksmithModule
/** A tap on a price tells what it is. */
const tellPrice = (ui: Component, [first]: readonly Item[] = []) => ui.setClickHandler(() => first && tellItem(first))

export class BlacksmithMainView extends tabWin(BlacksmithMainViewUI, 'smith', [0, 1]) {
  static NAME = 'BlacksmithMainView'
  static ID = PC.BLACKSMITH
  override lv = MvcConst.VIEW_LV_1
  override onOpen(param?: unknown) {
    super.onOpen(param)
    // Asked for at each opening. Until the first answer the pages draw the store's defaults:
    // masters at level 0, without dots.
    module().reqMainInfo()
  }
}

/** The masters: each level makes all heroes stronger. */
export class BlacksmithTab1 extends page(BlacksmithTab1UI) {
  /**
   * A position in `masters`, not a master's id; it holds because that list follows the table's
   * order.
   */
  private chosen = 0
  /** Whose level the list was last moved to. */
  private reached = ''
  override init() {
    super.init()
    this.ui.btnSkin.setClickHandler(() => mvc.open('BlacksmithSkinView', this.master.blacksmithId))
  }
  override onTabOpen() {
    // Forgotten on opening, so that the first draw moves the list to the master's level again.
    this.reached = ''
    super.onTabOpen()
  }
  private get master() {
    const { masters } = DB.ins.blacksmithDB
    return masters[this.chosen]!
  }
  override draw() {
    const { ui, master } = this
    const db = DB.ins.blacksmithDB
    const { blacksmithId: id, lv, exp } = master
    const row = getBlacksmith(id)!
    const next = db.nextOf(master)
    const then = taught(row, master) // one step on: a level takes several
    // Level 0 has no row, so its points count from 0.
    const base = row.lv[lv]?.exp ?? 0
    ui.masters.dataSource = db.masters.map((one, i) => ({
      look: db.getWearSkin(one.blacksmithId) || one.blacksmithId,
      name: getBlacksmith(one.blacksmithId)!.name,
      isChosen: i === this.chosen,
      mark: `${one.lv}级`,
      red: db.canRise(one) || db.getSkinList(one.blacksmithId).some(({ red }) => red),
      tap: () => {
        this.chosen = i
      },
    }))
    // Looks are numbered by skin, and a master without a worn skin uses his own id as the number.
    ui.figure.skin = `blacksmith/look_${db.getWearSkin(id) || id}.png`
    ui.nameLb.text = `${row.name}　${lv}级`
    ui.fightLb.text = `战力：${db.getBlacksmithFight(id)}`
    // Points are totals from the beginning, so the bar takes off those of the levels done: 140
    // points between 100 and 300 show as 40 of 200. At the top 1 of 1 fills it.
    drawRate(ui, next ? exp - base : 1, next ? next.exp - base : 1)
    ui.btnSkin.showPoint = db.getSkinList(id).some(({ red }) => red)
    ui.levels.dataSource = rowsOf(row.lv).map((one) => ({
      level: one.id,
      attrs: one.att,
      specials: one.attS ?? [],
      isReached: lv >= one.id,
    }))
    const reached = `${id}/${lv}`
    // The list counts from 0 and levels from 1, so index `lv` is the next level: at level 3, index
    // 3 shows level 4. At the top that index would be past the end, hence `lv - 1`. It moves only
    // when the master or his level changes, or each redraw would undo the player's scrolling.
    if (this.reached !== reached) ui.levels.vMoveToIndex(next ? lv : lv - 1)
    this.reached = reached
    // Both sides go through `mastery` with its usual rounding, so they differ by exactly one step.
    // That step may stay within a level: from 100 to 140 points only the part given in advance
    // grows.
    drawRaise(ui.raise, {
      of: row,
      now: BlacksmithDB.getBlacksmithAttr(id, lv),
      next: then && mastery(row, then.lv, then.exp),
      cost: next?.cost,
      label: '锻 造',
      send: (done) => module().reqExpUp(id, done),
      again: (later) => db.costOf(id, later),
    })
    tellPrice(ui.raise.cost, next?.cost)
  }
}

export class BlacksmithSkinView extends panel(BlacksmithSkinViewUI)<number> {
  static NAME = 'BlacksmithSkinView'
  private chosen = 0
  override onOpen(master: number) {
    this.chosen = 0 // another master may have fewer
    super.onOpen(master)
  }
  override draw() {
    const { ui } = this
    const skins = DB.ins.blacksmithDB.getSkinList(this.param)
    const skin = skins[this.chosen]
    // A master without skins in the table has nothing to show, and the lines below need a skin.
    if (!skin) return this.close()
    ui.list.dataSource = skins.map((one, i) => ({
      look: one.id,
      name: one.name,
      quality: one.quality,
      isChosen: i === this.chosen,
      isLocked: !one.isOwned,
      mark: one.isWorn ? '使用中' : '',
      red: one.red,
      tap: () => {
        this.chosen = i
      },
    }))
    const { id, isOwned, isWorn, left, cost = [] } = skin
    ui.figure.skin = `blacksmith/look_${id}.png`
    ui.nameLb.text = skin.name
    ui.attrLb.text = `穿戴后：${AttributeUtils.attributeToString(skin.att, '  ')}`
    // `left` is empty for a skin that isn't owned; then the table's hours tell what activating it
    // would bring, and a negative time means for good.
    ui.leftLb.text = left || (skin.time < 0 ? '永久皮肤' : `激活后可用${skin.time}小时`)
    new CostItem2(ui.cost).setData(isOwned ? [] : cost)
    tellPrice(ui.cost, isOwned ? [] : cost)
    ui.btnGo.label = isWorn ? '卸 下' : isOwned ? '穿 戴' : '激 活'
    ui.btnGo.showPoint = skin.red
    // One button does three things: it sends skin 0 to take off the worn one, the id to put on an
    // owned one, and for any other it hands the request to `pay` together with the price.
    ui.btnGo.setClickHandler(() => {
      if (isOwned) module().reqCheckSkin(this.param, isWorn ? 0 : id)
      else pay(cost, () => module().reqUnLockSkin(this.param, id))
    })
  }
}

/** Attributes that the masters' levels allow, one after the other. */
export class BlacksmithTab2 extends page(BlacksmithTab2UI) {
  /** Left out: the next one. */
  private chosen?: number
  /** The next one, as the list was last moved to it. */
  private next = 0
  override init() {
    super.init()
    this.ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', POINTS_HELP))
    this.ui.proBtn.setClickHandler(() => mvc.open('BlacksmithHolesView'))
  }
  override onTabOpen() {
    this.chosen = undefined
    this.next = 0
    super.onTabOpen()
  }
  private get point() {
    const points = DB.ins.blacksmithDB.getBlacksmithBlessGsList()
    // A tapped point wins, then the first inactive one, then the last one when all are active.
    return points.find(({ index }) => index === this.chosen) ?? points.find(({ isActive }) => !isActive) ?? points.at(-1)!
  }
  override draw() {
    const { ui, point } = this
    const db = DB.ins.blacksmithDB
    const points = db.getBlacksmithBlessGsList()
    ui.sumLb.text = `所有大师等级总和：${db.getBlacksmithAllLv()}`
    ui.proBtn.showPoint = db.checkBlessFighterRed()
    ui.list.dataSource = points.map((one) => ({
      ...one,
      isChosen: one.index === point.index,
      isLast: one.index === points.length,
      tap: () => {
        this.chosen = one.index
        if (one.isActive) tip('已激活')
        else if (!one.red) tip(`${one.level}级激活`)
      },
    }))
    // `index` counts from 1, so 2 less puts the point before it on top: for point 5 the list moves
    // to position 3, which is point 4. A tapped choice leaves the list where it is.
    if (!this.chosen && this.next !== point.index) ui.list.vMoveToIndex(Math.max(0, point.index - 2)) // and the way that led there
    this.next = point.index
    ui.levelLab.text = `所有大师等级总和达到${point.level}级可激活庇佑`
    // True when all points before this one are active; later ones don't matter.
    const isNext = points.every(({ index, isActive }) => isActive || index >= point.index)
    ui.okBtn.showPoint = point.red && isNext
    ui.okBtn.setClickHandler(() => {
      if (point.isActive) return tip('已激活')
      // `red` is false for active points too, so the check for those has to come first to give the
      // right message.
      if (!point.red) return tip('请升级神匠等级')
      if (!isNext) return tip('请依次激活庇佑')
      // Cleared before sending, so that once the point is active the page offers the one after it.
      this.chosen = undefined
      module().reqActiveBless(point.index)
    })
  }
}

/** Heroes whose equipment gives more. */
export class BlacksmithHolesView extends panel(BlacksmithHolesViewUI) {
  static NAME = 'BlacksmithHolesView'
  override init() {
    super.init()
    this.ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', PLACES_HELP))
  }
  override draw() {
    const { ui } = this
    const db = DB.ins.blacksmithDB
    const { currAct, nextAct } = db.getBlacksmithBlessLeveL()
    ui.list.dataSource = db.getBlacksmithBlessHolesList().map((slot) => ({
      ...slot,
      hero: DB.ins.roleDB.getFighterInfo(slot.pid) ?? undefined,
      tap: () => (slot.isOpen ? mvc.open('BlacksmithHolesSelectWin', slot.holeIndex) : tip(`${slot.level}级解锁`)),
    }))
    const write = (label: typeof ui.currLab, entries: typeof currAct) => {
      // Hidden when no row applies, as before the first level or after the last.
      label.visible = entries.length > 0
      label.text = entries
        .map(({ value: { quality, num } }) => {
          const color = ColorQuality.getColorStringByQuality(quality)
          // Ten-thousandths divided by 100 are per cent: 1500 reads as 15%. A grade without a name
          // takes that of the lowest.
          return `<font color='#${color}'>${GRADES[quality] ?? GRADES[10]}品装备属性加成${num / 100}%</font>`
        })
        .join('<br/>')
    }
    write(ui.currLab, currAct)
    write(ui.nextLab, nextAct)
    ui.nextLvLab.text = nextAct[0] ? `所有大师等级总和达到${nextAct[0].level}级${currAct.length ? '提升' : '解锁'}加成` : '加成已达最高'
  }
}

export class BlacksmithHolesSelectWin extends panel(BlacksmithHolesSelectWinUI)<number> {
  static NAME = 'BlacksmithHolesSelectWin'
  private camp = 0
  private pid = 0
  override init() {
    super.init()
    campBar(this.ui.campBox, 12, (camp) => {
      this.camp = camp
      // The chosen hero may not be in the new camp's list, and the button would still act on him
      // unseen.
      this.pid = 0
    })
    this.ui.sureBtn.setClickHandler(() => {
      if (!this.pid) return tip('请选择武将!')
      // Who is there is looked up at the tap, not when the window opened: the same hero again
      // empties the place, another one takes it.
      if (this.here() === this.pid) module().reqBlessFighter(EMPTY, 0, this.param)
      else module().reqBlessFighter(PUT, this.pid, this.param)
    })
  }
  /** Who is blessed there. */
  override here() {
    return DB.ins.blacksmithDB.getBlessHoleInfo(this.param)?.value ?? 0
  }
  override onOpen(slot: number) {
    // `here` reads the place from `param`, so it is set before the rest of the opening runs.
    this.param = slot
    this.pid = 0
    super.onOpen(slot)
  }
  override draw() {
    const { ui, camp } = this
    const heroes = DB.ins.newRoleDB.getSortCards().filter((hero) => !camp || hero.camp === camp || hero.tab.camp === camp)
    ui.list.dataSource = heroes.map((hero) => ({
      hero,
      isOnly: hero.vo.pid === this.pid,
      selected: hero.vo.pid === this.pid || DB.ins.blacksmithDB.getBlessHoleInfo2(hero.vo.pid),
      kept: false,
      tap: () => {
        this.pid = hero.vo.pid
      },
    }))
    // An empty place and no choice are both 0, so without the first check the label would offer a
    // removal where there is nobody.
    ui.sureBtn.label = this.pid && this.here() === this.pid ? '移 除' : '确 定'
    ui.sureBtn.gray = !this.pid
  }
}
