/*
 * Lays out the quenching windows: the main page with its four kinds of skill and the ring of
 * steps, the sum of attributes, and the result of a new class. The layouts only give places and
 * names. Two helpers bring the small cells to life: drawKind fills a kind's cell from plain data,
 * and placeMark sets a step on its point and stretches its way to the next. The points count from
 * the corner of cellBox, so the constants around MIDDLE have to move together with that box.
 */
import { stage } from '#cells/hero-stage.layout'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { attrCell, attrUI } from '#cells/raise.layout'
import { blankHint, dusk, foot, heading, paper, sheet } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  redDot,
  row,
  series,
  stack,
  text,
  use,
  whole,
} from '#layout'
import './quenching.pictures'

/** A kind of skill, and how far it has come. */
interface Kind {
  type: number
  grade: string
  isShut: boolean
  isChosen: boolean
  red: boolean
  tap: () => void
}
const QuenchingItemUI = layout(122, 126, [
  { iconImg: image('quenching_json.img_listIcon1', { y: 0 }), selectImg: image('common_json.halo', { y: -2, w: 100, h: 100 }) },
  { lock: image('common_json.lock', { y: 24, w: 48, h: 48 }), redImg: redDot({ right: 12, y: 0 }) },
  { classTxt: count('', { y: 92, w: 122, h: 34, align: 'center' }) },
])
/**
 * Can be called again on the same cell, since every part that depends on the kind is set anew.
 * Without a kind the cell is hidden and the rest is left as it was.
 */
export const drawKind = (ui: InstanceType<typeof QuenchingItemUI>, kind?: Kind) => {
  ui.visible = !!kind
  if (!kind) return
  ui.iconImg.skin = `quenching_json.img_listIcon${kind.type}`
  // One flag drives both: a shut kind is gray and wears the lock, an open one neither.
  ui.iconImg.gray = ui.lock.visible = kind.isShut
  ui.selectImg.visible = kind.isChosen
  ui.redImg.visible = kind.red
  ui.classTxt.text = kind.grade
  ui.setClickHandler(kind.tap)
}

interface Point {
  x: number
  y: number
}
/** A step on its way to the middle: lit once it is done, as is the way to the next. */
export const QuenchingCellUI = layout(73, 73, [
  { rateBg: image('quenching_json.img_rateBg', { x: 36, y: 36 }), rateImg: image('quenching_json.img_rate', { x: 36, y: 36 }) },
  { pointImg: image('quenching_json.img_attrPoint0'), iconImg: image('quenching_json.img_attrPoint1') },
  image('common_json.common_bottom', { x: -24, y: 62, w: 121, h: 34 }),
  { attrTxt: count('', { x: -22, y: 64, w: 117, h: 30, align: 'center' }), eff: box({ x: 36, y: 36, w: 0, h: 0, touch: 'none' }, []) },
])
export const placeMark = (ui: InstanceType<typeof QuenchingCellUI>, at: Point, next: Point) => {
  // The cell is 73 wide and its ways begin at 36, 36, so this offset puts its middle on the point:
  // a point at 100, 100 sets the cell at 64, 64.
  ui.position.set(at.x - 36, at.y - 36)
  // The way is drawn from this point to the next: 30 across and 40 down make it 50 long, turned by
  // about 53 degrees. The last step gets its goal through `next` like the others.
  const [dx, dy] = [next.x - at.x, next.y - at.y]
  for (const way of [ui.rateBg, ui.rateImg]) {
    way.width = Math.hypot(dx, dy)
    // Half the height as anchor keeps the line's middle on the point when it turns; with the
    // anchor at its edge it would lie beside the way.
    way.anchorY = 0.5
    // atan2 gives radians and the rotation is in degrees. It also minds the signs, so a way
    // straight to the left turns by 180 and not by 0.
    way.rotation = (Math.atan2(dy, dx) * 180) / Math.PI
  }
}

/** Where all ways end: the tables' points are measured from the same corner. */
export const MIDDLE = { x: 324, y: 394 }
/**
 * How far cellBox starts above the frame that holds it, which leaves room for steps higher than
 * the frame's own edge.
 */
const ABOVE = 146
/**
 * The middle as the frame sees it: 394 - 146 = 248. Icon, effect and name are placed from here, so
 * they stay under the point where the ways end.
 */
const HEART = MIDDLE.y - ABOVE
/**
 * From one kind to the one below: cells start at 92 and 232, and at 126 high they leave 14 between
 * them.
 */
const KINDS = 140
/** What is left of a screen's height belongs to the hero. */
export const PAGE = 716
/**
 * Kinds 1 and 3 stand on the left and 2 and 4 on the right, so the index within each pair gives
 * the height. In the lowest box the costs with their button share their room with the two notices,
 * 已达最高阶 and 灵武将无法淬炼, so whoever fills the page has to settle which of them are visible.
 */
export const QuenchingMainViewUI = layout(
  whole([
    stage(),
    box({ w: 720, y: 0, h: 380, touch: 'through' }, [
      { heroLb: heading() },
      series('kind', [1, 3], (_, i) => use(QuenchingItemUI, { x: 12, y: 92 + KINDS * i })),
      series('kind', [2, 4], (_, i) => use(QuenchingItemUI, { right: 12, y: 92 + KINDS * i })),
    ]),
    paper({ h: PAGE }, [
      column({ w: 664, gap: 10 }, [
        row({ skin: 'common_json.row', gap: 12 }, [
          { skillIcon: icon(84, { touch: 'self' }) },
          column({ align: 'left', gap: 2 }, [
            { nameTxt: name('', { w: 300 }) },
            line({ w: 300, h: 36, gap: 8, align: 'left' }, [
              { nowLv: hint() },
              { nextBox: line({ gap: 8 }, { arrow: image('common_json.btn_common_arrow2', { scale: 0.5 }), nextLv: hint() }) },
            ]),
          ]),
          { btnCheck: button('累计属性', 'common_json.btn_15'), tipBtn: button('', 'share_json.share_help') },
        ]),
        box({ w: 648, h: 392, skin: 'common/bg/itembg.png', rim: 0 }, [
          { cellBox: box({ x: 0, y: -ABOVE, w: 648, h: 520, touch: 'through' }, []) },
          {
            iconImg: image('quenching/bg/img_icon_1.png', { y: HEART - 95 }),
            imgEff: image('quenching/bg/img_eff_1.png', { y: HEART - 95 }),
          },
          { eff: box({ y: HEART, w: 0, h: 0, touch: 'none' }, []) },
          {
            nameImg: image('quenching_json.img_name1', { y: HEART + 48 }),
            classTxt: name('', { y: HEART + 90, w: 200, h: 38, align: 'center' }),
          },
        ]),
        box({ h: 150 }, [
          line({ w: 664, gap: 16 }, [
            { contentBox: list(NewRoleStarCostItem, { w: 398, h: 150, across: true, gap: 4 }) },
            {
              goBox: stack({ w: 240, gap: 8 }, [
                { costBox: line({ w: 240, h: 46, gap: 6 }, { costImg: icon(42), costNum: price('', { isHtml: true }) }) },
                { goBtn: button('聚 武') },
              ]),
            },
          ]),
          { maxLb: name('已达最高阶', { w: 400, align: 'center' }), lingDesc: alarm('灵武将无法淬炼', { w: 400, align: 'center' }) },
        ]),
      ]),
    ]),
    foot([]),
  ]),
)

/**
 * At 290 wide, two of these fit beside each other in the list's 610, with 30 to spare.
 */
export const QuenchingAttrItemUI = attrUI(290)
const QuenchingAttrItem = attrCell(QuenchingAttrItemUI, '+')
/** What a kind of skill has brought so far. */
export const QuenchingAccAttrWinUI = layout(
  sheet({ title: '累计属性' }, [
    { attrList: list(QuenchingAttrItem, { w: 610, h: 200 }), noneTxt: hint('尚未聚武', { w: 300, align: 'center' }) },
  ]),
)

/**
 * Built apart from skillNow although they look alike, because the names inside must differ for the
 * window to reach both icons and both texts.
 */
const skillBefore = column(
  { gap: 6, align: 'center' },
  { skillIcon1: icon(96, { touch: 'self' }), skillTxt1: text('', { w: 230, lines: 2, align: 'center' }) },
)
const skillNow = column(
  { gap: 6, align: 'center' },
  { skillIcon2: icon(96, { touch: 'self' }), skillTxt2: text('', { w: 230, lines: 2, align: 'center' }) },
)
/** The next class, and the skill that has grown with it. */
export const QuenchingResultWinUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 560, w: 620, gap: 14, skin: 'common/bg/itembg.png' }, [
        line(
          { w: 540, h: 50, gap: 24 },
          {
            lvTxt: name('', { size: 30 }),
            arrow: image('common_json.btn_common_arrow2', { scale: 0.7 }),
            lvTxt1: name('', { size: 34, color: '#9be08a' }),
          },
        ),
      ]),
      {
        skillBox: row({ y: 670, w: 620, gap: 10, skin: 'common/bg/itembg.png' }, [
          skillBefore,
          image('common_json.btn_common_arrow2'),
          skillNow,
        ]),
      },
      { bottomBox: blankHint(960) },
    ]),
  ]),
)
