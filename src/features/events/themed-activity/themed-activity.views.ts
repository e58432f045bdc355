/*
 * Draws the main page of a feast, with an entry for each of its tabs, and the page of its login
 * days. Both read their state from the shared store and the `feast` spots and keep none of their
 * own but the entries. The main page builds its entries in `deck`, asks the server for news in
 * `onOpen` and sets only the red dots in `draw`.
 */
import { drawItem } from '#cells/draw-item'
import { float } from '#cells/feast'
import { DAYS, dayAt } from '#cells/feast.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr, MvcConst } from '#mvc'
import { spots, tapPrize, tellItem } from '#play'
import { DB, getItemNew, PC } from '#state'
import { addEntry, empty } from './dress'
import { feastPage } from './feast-page'
import { SubjectActLoginViewUI, SubjectActMainViewUI } from './themed-activity.layout'
import { nameOfTab } from './themed-activity.module'

const db = DB.ins.subjectActDB

/**
 * For a feast of type 1 with tabs 2, 3 and 5: entry1_2, entry1_3 and entry1_5.
 */
const entries = (type: number) => spots.row('feast').map((tab) => `entry${type}_${tab}`)
/** What the feast has, each entry in its own place. */
export class SubjectActMainView extends feastPage(SubjectActMainViewUI, 0, entries) {
  static NAME = 'SubjectActMainView'
  static ID = PC.SUBJECT_ACT
  override lv = MvcConst.VIEW_LV_1
  private entries: { tab: number; ui: ReturnType<typeof addEntry> }[] = []
  protected override deck() {
    super.deck()
    empty(this.ui.entryBox)
    this.entries = spots.row('feast').map((tab, spot) => {
      // The place goes by the order in the row, not by the tab's number: of tabs 2, 3 and 5, tab 5
      // gets spot 2.
      const ui = addEntry(this.ui.entryBox, this.type, tab, spot)
      ui.txtName.text = nameOfTab(tab)
      ui.setClickHandler(() => spots.open(`feast/${tab}`))
      return { tab, ui }
    })
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.subjectActModule.requestInfo()
  }
  override draw() {
    super.draw()
    for (const { tab, ui } of this.entries) ui.imgRed.visible = spots.red(`feast/${tab}`)
  }
}

/** So much lower hangs what today has brought, until it is taken. */
const TODAY = 12
export class SubjectActLoginView extends feastPage(SubjectActLoginViewUI, 6) {
  static NAME = 'SubjectActLoginView'
  override init() {
    super.init()
    float(this.ui.grandImg)
  }
  override draw() {
    super.draw()
    const days = db.getDays()
    // The prize of the last day is the great one. Without rows it is undefined, and a tap on it
    // does nothing.
    const grand = days.at(-1)?.items[0]
    this.ui.grandImg.skin = ImgUrlUtil.getMiddleItemById(grand?.id)
    this.ui.grandLb.text = `第${days.length}天 ${getItemNew(grand?.id ?? 0)?.name ?? ''}`
    this.ui.grandImg.setClickHandler(() => grand && tellItem(grand))
    for (const n of DAYS) {
      const card = this.ui[`item${n}`]
      // Cards count from 1, rows from 0. A card without a row is hidden, and the rest of the loop
      // is skipped for it.
      const row = days[n - 1]
      card.visible = !!row
      if (!row) continue
      const { day, state, items } = row
      // Reckoned from the layout each time, so repeated drawing doesn't push the card further
      // down. On day 3 with nothing taken yet, cards 1 to 3 can be taken, but only card 3 hangs
      // lower.
      card.y = dayAt(n).y + (state === 'take' && day === db.getLoginDay() ? TODAY : 0)
      // What can be taken is lit first of all, even on the last card.
      card.imgBg.skin = state === 'take' ? 'feast_json.dayLit' : n === DAYS.length ? 'feast_json.dayGreat' : 'feast_json.day'
      card.txtDay.text = `第${day}天`
      drawItem(card.itemCell, items[0] && { id: items[0].id, num: items[0].num })
      card.imgState2.visible = card.imgState3.visible = state === 'done'
      card.imgState1.visible = state === 'shut'
      card.btnOK.visible = card.imgRed.visible = state === 'take'
      card.btnOK.setClickHandler(row.tap)
      card.setClickHandler(() => tapPrize(row))
    }
  }
}
