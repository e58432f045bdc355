/*
 * Shows the town with its rows of entrances, which fold away and come out again. The folds are
 * flags in otherDB; a tap flips one and marks the next draw as a folding one, and only that draw
 * moves the icons and buttons instead of setting them down at once. Opening and closing also tell
 * the rest of the game that the city lies on top. A timer meanwhile counts idle seconds for the
 * hint.
 */
import { App } from '#base'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots } from '#play'
import { set } from '#set'
import { DB } from '#state'
import { MainCityUI } from './city.layout'
import { isRed } from './dots'
import { cityIcons, Icons, isAnyRed } from './icons'
import { PIECES } from './screen.pictures'
import { Town } from './town'

/** So many seconds without a tap, on the server's first days, and a hint points to the next fight. */
const REST = 5
const FIRST_DAYS = 7
const QUICK = 80
const COLUMNS = 6
const ACROSS = 86
const DOWN = 97
/** What the drawer leaves free: the row above it, and the tabs. */
const LOWEST = 420

/** The town, and around it the entrances that have no building. */
export class MainCityView extends panel(MainCityUI) {
  static NAME = 'MainCityView'
  override lv = -1
  override isKept = true
  override isCloseDestroy = false
  override isScreen = true
  override isNeedSoundEffect = false
  private town!: Town
  private readonly top = new Icons()
  private readonly more = new Icons()
  private readonly people = new Icons()
  private readonly daily = new Icons()
  private rest = 0
  private timer = -1
  /** A fold has been tapped: its entrances move out of it, or into it. */
  private isFolding = false

  override initialize() {
    super.initialize()
    // Else the houses stand in nothing.
    this.setUIRes('copy/bg/sky.png')
    // The same four pieces that CityGround falls back to when the scene has brought no pack.
    if (!ModuleMgr.sceneModule?.mainCityMapResCache) for (const i of PIECES.keys()) this.setUIRes(`copy/bg/bg_${i + 1}.jpg`)
  }
  override init() {
    super.init()
    const { ui } = this
    const { otherDB } = DB.ins
    this.town = ui.townBox.ac(new Town())
    ui.drawerPanel.ac(this.more)
    ui.activeArea.ac(this.top)
    ui.rightArea.ac(this.people)
    ui.bottomActiveArea2.ac(this.daily)
    // These two stand alone, outside the rows that cityIcons fills, so their name, icon and tap
    // are set by hand.
    const own = (button: typeof ui.btnMajordomo, place: string, name: string, icon: 'clock-people' | 'star-war') => {
      button.nameLb.text = name
      button.iconImg.skin = `functionIcon_json.${icon}`
      button.setClickHandler(() => spots.open(place))
    }
    own(ui.btnMajordomo, 'city/steward', '管家', 'clock-people')
    own(ui.taskBox, 'city/road', '将星', 'star-war')
    ui.taskBox.guide = '点击将星路'
    ui.btnShow.guide = '诸事'
    // The flags don't all mean the same: cityTopIconFold is true while the drawer is open, the
    // other two while their rows are folded.
    const turn = (button: Component, flag: 'cityTopIconFold' | 'cityRightIconFold' | 'cityBottomIconFold') =>
      button.setClickHandler(() => {
        otherDB[flag] = !otherDB[flag]
        this.isFolding = true
      })
    turn(ui.btnShow, 'cityTopIconFold')
    turn(ui.drawerVeil, 'cityTopIconFold')
    turn(ui.btnArrow, 'cityRightIconFold')
    turn(ui.btnHide, 'cityBottomIconFold')
    for (const button of [ui.btnArrow, ui.btnHide, ui.btnShow]) {
      // Puts the pivot in the middle so that the button turns on the spot, and moves it by the
      // same half so that it doesn't jump. From here on its x and y mean its middle.
      button.pivot.set(button.width / 2, button.height / 2)
      button.position.set(button.x + button.width / 2, button.y + button.height / 2)
    }
  }
  override onOpen() {
    // The drawer starts closed, however it was left. The flags come before the notice, so whoever
    // hears it reads the new state.
    set(DB.ins.otherDB, { cityOpen: true, cityOpen2: true, cityTopIconFold: false })
    mvc.send('CHANGE_MAINCITY_STATE')
    this.town.fit()
    mvc.on('STAGE_RESIZE', this.town.fit, this.town)
    super.onOpen()
    this.rest = 0
    if (DB.ins.serverTimeDB.getNowDayTime() <= FIRST_DAYS) this.timer = App.timer.doLoop(1000, this.doGuideTipsTime, this, null, this.timer)
    ModuleMgr.sceneModule?.playBgSound(true, 2)
    // Lets the clouds of the change of view open; without it they would stay until their own
    // longest wait ends.
    mvc.send('CLOSE_YUN_EFF')
    DB.ins.otherDB.isEnterCity = false
    mvc.send('CHATBTN_POS_CHANGE')
    ModuleMgr.guideModule?.goNextStep('GOTO_MAIN_CITY')
  }
  override onClose() {
    super.onClose()
    // Needs the same function and owner as `mvc.on` in onOpen.
    mvc.off('STAGE_RESIZE', this.town.fit, this.town)
    App.timer.clearTimer(this.timer)
    set(DB.ins.otherDB, { cityOpen: false, cityOpen2: false })
    mvc.send('CHANGE_MAINCITY_STATE')
  }
  /** Another screen may cover it, before its pictures are in too. */
  show(isSeen: boolean) {
    if (this.container) this.container.visible = isSeen
  }
  private doGuideTipsTime() {
    const { isGuiding, otherDB } = DB.ins
    const isBusy = isGuiding || otherDB.viewNum > 1 || mvc.hasViewByLayer(MvcConst.TIP_LAYER)
    // Anything that keeps the player busy starts the count anew. Left alone, it sends the hint at
    // 5, falls from 16 back to 0, and so repeats the hint every 16 seconds.
    this.rest = isBusy ? 0 : this.rest + 1
    if (this.rest === REST) mvc.send('MAIN_CITY_WAIT_GUIDE', true)
    if (this.rest > REST + 10) this.rest = 0
  }

  override draw() {
    const { ui } = this
    this.town.draw()
    ui.veilImg.visible = !!this.town.isNight
    const steward = spots.get('city/steward')
    // A steward without a `shown` of its own counts as shown.
    ui.btnMajordomo.visible = !!steward && (steward.shown?.() ?? true)
    ui.taskBox.visible = !!spots.get('city/road')
    ui.btnMajordomo.redDot.visible = isRed('city/steward')
    ui.taskBox.redDot.visible = isRed('city/road')
    const rate = spots.get('city/road')?.rate?.() ?? [0, 0]
    ui.taskBox.rateLb.text = rate.join('/')
    ui.taskBox.timeBox.visible = rate[1] > 0
    this.arrange()
    // Cleared only after `arrange` has read it, else the next draw would slide everything again.
    this.isFolding = false
  }
  /** Puts all entrances in their places. */
  private arrange() {
    const { ui, isFolding } = this
    const { cityTopIconFold, cityRightIconFold, cityBottomIconFold } = DB.ins.otherDB
    const { top, people, daily, more } = cityIcons()
    // Filled from the right: the seventh entrance, i = 6, begins the second row at x -181, y 97.
    const place = (i: number) => ({ x: -181 - ACROSS * (i % COLUMNS), y: DOWN * Math.floor(i / COLUMNS) })

    const isDrawn = cityTopIconFold && more.length > 0
    // With nothing for the drawer btnShow is hidden, and the row moves 83 to the right into its
    // place: the first icon stands at -98 instead of -181.
    this.top.show(top, (i) => ({ ...place(i), x: place(i).x + (more.length ? 0 : 83) }))
    // Two rows for the title, and no more than the screen has.
    const all = Math.ceil(more.length / COLUMNS)
    // For 60 entrances `all` is 10, but a box 1280 high has room for 8; the other rows are reached
    // by scrolling.
    const rows = Math.max(2, Math.min(all, Math.floor((ui.drawerBox.height - LOWEST) / DOWN)))
    const cell = (i: number) => ({ x: ui.drawerPanel.width - 94 - ACROSS * (i % COLUMNS), y: 9 + DOWN * Math.floor(i / COLUMNS) })
    // While folding, the icons are given one place a row above the first cell to come out of or go
    // into.
    this.more.show(isDrawn ? more : [], cell, isFolding ? { x: cell(0).x, y: 9 - DOWN } : undefined)
    this.more.height = DOWN * all + 6 // measured while they come out of the fold, it would leave nothing to scroll
    ui.drawerBox.visible = isDrawn
    ui.drawerImg.height = DOWN * (1 + rows) + 40
    ui.drawerPanel.height = DOWN * rows + 6
    ui.btnShow.visible = more.length > 0
    // The dot speaks for what is hidden; in an open drawer the icons show their own.
    ui.btnShow.showPoint = !isDrawn && isAnyRed(more)
    this.turn(ui.btnShow, isDrawn ? 45 : 0)

    const row = (i: number) => ({ x: -94, y: 87 * i })
    // Folded, the first one stays in sight, which is why the dot below looks at the others only.
    const shown = cityRightIconFold ? people.slice(0, 1) : people
    this.people.show(shown, row, isFolding ? row(0) : undefined)
    ui.rightIconBg.visible = people.length > 0
    ui.btnArrow.visible = people.length > 1
    // Three entrances make 87 * 2 + 144 = 318, folded 144. A single one has no arrow and needs
    // just 108.
    const height = 87 * Math.max(0, shown.length - 1) + (people.length > 1 ? 144 : 108)
    ui.rightIconBg.height = height
    ui.btnArrow.y = ui.rightIconBg.y + height - 26
    ui.btnArrow.showPoint = cityRightIconFold && isAnyRed(people.slice(1))
    this.turn(ui.btnArrow, cityRightIconFold ? 90 : -90)

    const line = (i: number) => ({ x: -92 - 89 * i, y: 0 })
    const left = cityBottomIconFold ? [] : daily
    this.daily.show(left, line, isFolding ? { x: -92, y: 0 } : undefined)
    ui.btnHide.visible = daily.length > 0
    // Moves 89 to the left for each icon shown, so the button stays at the end of the row and
    // comes back to the edge when it is folded.
    ui.btnHide.x = ui.bottomActiveArea2.x - 32 - 89 * left.length
    ui.btnHide.showPoint = cityBottomIconFold && isAnyRed(daily)
    ui.btnHide.scaleX = cityBottomIconFold ? -1 : 1
  }
  private turn(button: Component, rotation: number) {
    // A turn still under way would else go on and overwrite the new angle.
    Tween.removeTweens(button)
    if (this.isFolding) Tween.get(button).to({ rotation }, QUICK)
    else button.rotation = rotation
  }
}
