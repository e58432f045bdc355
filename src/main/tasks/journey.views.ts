/*
 * Holds the entry button on the battle field and the view with its three tabs. Opening picks a tab
 * from the parameter; draw then reads the store anew and chooses list, words and sub tabs by the
 * selected tab. Nothing is kept here but the selection in the widgets.
 */
import { page, panel } from '#framework/live'
import { isRed } from '#main/screen/dots'
import { MvcConst, mvc } from '#mvc'
import { DB, PC } from '#state'
import { GROUPS, JourneyBoxUI, JourneyMainViewUI } from './journey.layout'
import { GIFTS, LOCKED, OPENED } from './journey.store'

/** The way in, on the battle field. */
export class JourneyBox extends page(JourneyBoxUI) {
  override init() {
    super.init()
    const { journeyBtn } = this.ui
    this.ui.touch = 'through'
    journeyBtn.iconImg.skin = 'functionIcon_json.mountain-land'
    journeyBtn.nameLb.text = '征途'
    journeyBtn.setClickHandler(() => mvc.open('JourneyMainView'))
  }
  override draw() {
    const { journeyBtn } = this.ui
    journeyBtn.visible = DB.ins.isOpenFunc(PC.JOURNEY)
    journeyBtn.redDot.visible = isRed('journey')
  }
}

/**
 * The order of the tabs on screen; draw turns a selected index back into its type through this
 * array.
 */
const TABS = [GIFTS, OPENED, LOCKED]
/** Above what has no groups. */
const WORDS: Readonly<Record<number, string>> = { [GIFTS]: '路远粮足，每日皆有补给', [LOCKED]: '等级与开服天数达到后开启' }
/** Where the game leads: today's gifts, the functions that are open, and the next ones. */
export class JourneyMainView extends panel(JourneyMainViewUI)<number | undefined> {
  static NAME = 'JourneyMainView'
  static ID = PC.JOURNEY
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { tabs, subTab } = this.ui
    // The tabs share one list, so a turn goes back to the top rather than keep the offset of the
    // former tab.
    const turn = () => this.ui.list.scrollTo(0, 0)
    tabs.dataSource = TABS
    subTab.dataSource = Object.keys(GROUPS).map(Number)
    subTab.selectedIndex = 0
    tabs.selectHandler = turn
    subTab.selectHandler = turn
  }
  override onOpen(type?: number) {
    // A type that isn't among the tabs gives -1, which is raised to 0, the gifts. Type 2 gives
    // index 1.
    this.ui.tabs.selectedIndex = Math.max(0, TABS.indexOf(type ?? GIFTS))
    super.onOpen(type)
  }
  override draw() {
    const { tabs, subTab, wordsLb, list } = this.ui
    // The three lists are getters that build their rows at every read, so each is read once per
    // draw.
    const { info, journeyInfo1, journeyInfo2, journeyInfo3 } = DB.ins.journeyDB
    const type = TABS[tabs.selectedIndex]!
    tabs.refresh()
    subTab.refresh()
    subTab.visible = type === OPENED
    // Without info the list is empty too, so info is checked before saying that all functions are
    // open.
    wordsLb.text = type === LOCKED && info && !journeyInfo1.length ? '所有功能均已开启' : (WORDS[type] ?? '')
    if (type === GIFTS) list.dataSource = journeyInfo3
    else if (type === LOCKED) list.dataSource = journeyInfo1
    else list.dataSource = journeyInfo2.filter(({ group }) => group === subTab.selectedIndex + 1)
  }
}
