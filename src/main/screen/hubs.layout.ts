/*
 * Lays out four hub screens and the row that two of them share. For the trial and epic lists, the
 * views turn table rows into HubLine objects, and TrialMainItem copies each of these into the
 * parts of a row. The fief and mansion screens have no list: they offer a backdrop and an empty
 * box, which the views fill with houses.
 */
import { ItemJBN3 } from '#cells/item-cell'
import { foot, heading } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, cell, count, image, layout, list, name, text, whole } from '#layout'
import './hubs.pictures'
import './screen.pictures'

/** A feature of a hub's list, as its renderer gets it. */
export interface HubLine {
  banner: Skin
  name: string
  des: string
  /** What is on today, or why it is closed. */
  note: string
  items: { id: number; num: number }[]
  isOpen: boolean
  isRed: boolean
  /** Two characters on a ribbon: "双倍". */
  corner: string
  /** The player is in the midst of it. */
  isFighting: boolean
  /**
   * Empty if the guide has no key for this row. Otherwise it must equal the icon of the guide's
   * step, by which the trial screen finds the row to move to.
   */
  guide: string
  tap: () => void
}
/**
 * 660 by 176 is also the size at which the banners are painted in hubs.pictures.ts, so the two
 * change together.
 */
export const TrialMainItemUI = layout(660, 176, [
  { imgIcon: image('trialMain/bg/trial1.png', { x: 0, y: 0 }) },
  image('trialMain_json.veil', { x: 6, y: 6, w: 420, h: 164 }),
  { guideBox: box({ x: 150, y: 0, w: 100, h: 176, touch: 'none' }, []) },
  { nameLb: name('', { x: 28, y: 18, w: 260, h: 46, size: 34, align: 'left' }) },
  { imgFighting: image('trialMain_json.trialMain_img1', { x: 214, y: 8, visible: false }) },
  { txtDesc: text('', { x: 28, y: 66, w: 264, h: 92, lines: 3, size: 23 }) },
  { rewardBox: list(ItemJBN3, { x: 330, y: 82, w: 304, h: 84, gap: 6, across: true }) },
  { txtOpenState: text('', { x: 330, y: 6, w: 300, h: 74, size: 23, lines: 2, align: 'right' }) },
  {
    doubleImg: box({ x: 288, y: 4, w: 52, h: 34, visible: false, touch: 'none' }, [
      image('mainMenu_json.corner', { x: 0, y: 0 }),
      { cornerLb: count('', { x: 2, y: 0, w: 48, h: 32, size: 21 }) },
    ]),
  },
  { red: image('common_json.redDot', { x: 634, y: -4, w: 30, h: 30, visible: false }) },
])
/**
 * Sets flags and texts even when they are false or empty, so that a cell given another line shows
 * nothing of the former one.
 */
export const TrialMainItem = cell(TrialMainItemUI, (ui, line: HubLine) => {
  ui.imgIcon.skin = line.banner
  ui.imgIcon.gray = !line.isOpen
  ui.nameLb.text = line.name
  ui.txtDesc.text = line.des
  ui.txtOpenState.text = line.note
  // The box is 304 wide, so a fourth reward and those after it are left out.
  ui.rewardBox.dataSource = line.items.slice(0, 3)
  ui.red.visible = line.isRed
  ui.imgFighting.visible = line.isFighting
  ui.doubleImg.visible = !!line.corner
  ui.cornerLb.text = line.corner
  ui.guideBox.guide = line.guide
  ui.setClickHandler(line.tap)
})

/** Between the bars. */
const LIST = { x: 24, right: 24, y: 132, bottom: 130 }
export const TrialMainViewUI = layout(
  whole([
    { mapBox: box({ x: 0, right: 0, y: -80, bottom: 0 }, []) },
    image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.35, touch: 'self' }),
    { list: list(TrialMainItem, { ...LIST, gap: 12 }) },
  ]),
)
/** Opened from the city, so it has its own way back. */
export const EpicMainViewUI = layout(
  whole([
    image('fief/bg/bg.jpg', { x: 0, right: 0, y: -80, bottom: 0, touch: 'self' }),
    image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.35 }),
    heading('史诗战场'),
    { list: list(TrialMainItem, { ...LIST, bottom: 190, gap: 12 }) },
    { jianTouImg: image('common_json.hintArrow', { bottom: 146, visible: false }) },
    foot([]),
  ]),
)
/**
 * The backdrop grows with the screen, but contentBox keeps 720 by 1280, the measure in which the
 * places of the houses are given.
 */
export const FiefMainViewUI = layout([
  whole([{ imgBg: image('fief/bg/bg.jpg', { x: 0, right: 0, y: -80, bottom: 0, touch: 'self' }) }]),
  { contentBox: box({ x: 0, y: 0, w: 720, h: 1280 }, []) },
])
/**
 * Needs the same two names as the fief: settle takes imgBg and contentBox from either screen.
 */
export const MansionMainViewUI = layout([
  whole([{ imgBg: image('mansion/bg/mansionbg1.jpg', { x: 0, right: 0, y: -80, bottom: 0, touch: 'self' }) }]),
  { contentBox: box({ x: 0, y: 0, w: 720, h: 1280 }, []) },
])
