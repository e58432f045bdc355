/*
 * Lays out the screen that lists the legion's fights: the card, the function that fills it, and
 * the page with its backdrop, a place for a fire and the list. Whoever fills the list sets its
 * `dataSource` to an array of `Activity`, and each entry then gives one card its picture, texts,
 * red dot and tap.
 */
import { air } from '#cells/air.layout'
import { FOOT, foot, heading } from '#framework/layout/frames'
import { box, cell, image, layout, list, redDot, text, title, whole } from '#layout'
import './home.pictures'

/** One of the legion's fights. */
export interface Activity {
  of: 'bandits' | 'practice' | 'war'
  name: string
  /** What is left, and until when. */
  left: string
  right: string
  red: boolean
  tap: () => void
}
const WIDE = 690
const HIGH = 300
export const LegionMergeItemUI = layout(WIDE, HIGH, [
  { bgImg: image('legion/bg/bandits.png', { x: 0, y: 0 }) },
  { nameLb: title('', { x: 30, y: 28, w: 320, h: 76, size: 56, align: 'left' }) },
  box({ x: 8, bottom: 10, w: 674, h: 46, skin: 'common_json.common_bottom' }, [
    {
      leftLb: text('将令剩余：2', { x: 0, w: 300, size: 24, align: 'left' }),
      rightLb: text('', { right: 0, w: 340, size: 24, align: 'right' }),
    },
  ]),
  { redDot: redDot({ x: WIDE - 28 }) },
])
const LegionMergeItem = cell(LegionMergeItemUI, (ui, { of, name, left, right, red, tap }: Activity) => {
  // The three values of `of` double as file names, so 'war' shows legion/bg/war.png. A new value
  // needs a picture of that name in home.pictures.ts, sized 690 by 300 like the card.
  ui.bgImg.skin = `legion/bg/${of}.png`
  ui.nameLb.text = name
  ui.leftLb.text = left
  ui.rightLb.text = right
  ui.redDot.visible = red
  ui.setClickHandler(tap)
})
export const LegionMergeMainViewUI = layout([
  { bgImg: image('legion/bg/camp.jpg', { x: -120, y: -210, touch: 'self' }) },
  whole([
    image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.4 }),
    air('spark', { y: 96 }),
    { fireBox: box({ x: 360, bottom: FOOT + 90, w: 0, h: 0, scale: 1.3, touch: 'none' }, []) }, // seen below the list on tall phones only
    { titleLb: heading('军团活动') },
    { list: list(LegionMergeItem, { y: 96, bottom: 150, w: WIDE, gap: 20 }) },
    foot([]),
  ]),
])
