/*
 * Builds the entry button, one line of the journey list and the view around them. The cell copies
 * a JourneyVO into its widgets: reward things, things beside their kind, and a detail text share
 * one box, and the cell fills the one that applies. Button and condition text share another box in
 * the same way. The tab and group keys follow the constants of the store, as the paths of the red
 * dots do.
 */
import { rewards } from '#cells/item-cell'
import { pageTabs, topTabs } from '#cells/page-tabs'
import { screen } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, list, name, row, text, use, whole } from '#layout'
import { MainBtnUI } from '#main/screen/icons.layout'
import { setButton } from '#play'
import { DB } from '#state'
import { GIFTS, type JourneyVO, LOCKED, OPENED } from './journey.store'
import './journey.pictures'

/** Below the trial, on the battle field. */
export const JourneyBoxUI = layout(whole({ journeyBtn: use(MainBtnUI, { x: 4, y: 324 }) }))

/**
 * The kind takes 56 and the gap 8, so 290 - 64 = 226 is left for the things beside it.
 */
const WIDE = 290
const REACHED = '#116a00'
const MISSING = '#d4383b'
/**
 * Reaching the need exactly counts: level 20 for 20 is green, 19 for 20 red. The font tags need a
 * label with isHtml.
 */
const inColour = (value: number, need: number) => `<font color='${value >= need ? REACHED : MISSING}'>${value}</font>`
export const JourneyMainItemUI = layout(
  640,
  row({ skin: 'common_json.row', gap: 12 }, [
    box({ w: 150, h: 150 }, [
      { bgImg: image('journey_json.journey_1') },
      image('common_json.black', { y: 96, h: 40, w: 138, alpha: 0.66 }),
      { titleLb: name('', { y: 96, w: 138, h: 40, size: 25, align: 'center' }) },
    ]),
    column({ align: 'left', gap: 4 }, [
      { topLb: text('', { w: WIDE, lines: 2, h: 62 }) },
      box({ w: WIDE, h: 96 }, [
        { items: rewards(WIDE) },
        { namedBox: row({ w: WIDE, gap: 8 }, { kindLb: hint('', { w: 56 }), named: rewards(WIDE - 64) }) },
        { detailLb: text('', { w: WIDE, h: 90, lines: 3 }) },
      ]),
    ]),
    box(
      { w: 136, h: 150 },
      {
        getBtn: button('前 往', 'common_json.btn_Small4'),
        stateLb: hint('', { w: 136, h: 120, lines: 4, isHtml: true, align: 'center' }),
      },
    ),
  ]),
)
/**
 * Each widget is written on every call, with an empty value where the line has none, so nothing of
 * a former line stays.
 */
const JourneyMainItem = cell(JourneyMainItemUI, (ui, one: JourneyVO) => {
  const { need } = one
  ui.bgImg.skin = `journey_json.journey_${one.bg}`
  ui.titleLb.text = one.title
  ui.topLb.text = one.desc
  // A claimed function with a detail has an empty kind and no items, which leaves only the detail
  // text to be seen.
  ui.namedBox.visible = !!one.kind
  ui.kindLb.text = one.kind ?? ''
  ui.named.dataSource = one.kind ? one.items : []
  ui.items.dataSource = one.kind ? [] : one.items
  ui.detailLb.text = one.detail ?? ''
  setButton(ui.getBtn, one)
  // Locked lines and functions without a jump have an empty label; for locked ones the condition
  // text takes the button's place.
  ui.getBtn.visible = !!one.label
  const { playerInfo, serverTimeDB } = DB.ins
  ui.stateLb.text = need
    ? `当前${inColour(playerInfo.level, need.level)}级<br/>开服${inColour(serverTimeDB.getNowDayTime(), need.day)}天`
    : ''
})
/**
 * The sub tabs show these in key order, and the view takes the selected index plus 1 as the group,
 * so the keys must run from 1 without gaps.
 */
export const GROUPS = { 1: '养成', 2: '玩法', 3: '日常' }
export const JourneyMainViewUI = layout(
  screen({ title: '征途', tabs: { tabs: pageTabs('journey', { [LOCKED]: '将启', [OPENED]: '历程', [GIFTS]: '今日' }) } }, [
    box({ w: 640, h: 64 }, { subTab: topTabs(`journey/${OPENED}`, GROUPS, { w: 458 }), wordsLb: hint('', { w: 600, align: 'center' }) }),
    { list: list(JourneyMainItem, { w: 640 }) },
  ]),
)
