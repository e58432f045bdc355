/*
 * Draws the pages and popups of the war soul: the main page, the choice of a branch, the choice of
 * a skill, and a tip for each of the two. The layouts give their parts names by which a view fills
 * them. The cells also bring a function that writes one row of data into their parts, so a list
 * needs nothing but rows, and taps travel back through the tap function inside the row.
 */
import { air } from '#cells/air.layout'
import { GrownCell } from '#cells/hero-stage.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { heading, scenery, sheet, strip, tip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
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
} from '#layout'
import type { Item } from '#state/items'
import { getAttrName, percentText } from '#state/texts'
import './war-soul.pictures'

/** A soul: closed, without a branch, or the branch that was chosen. */
const FighterSoulBigCellUI = layout(300, 236, [
  { light: image('fighterSoul_json.fighterSoul_quan', { y: -56 }), imgHead: image('fighterSoul/0.png', { y: 4 }) },
  { imgLock: image('common_json.lock', { y: 56 }), imgPlus: image('common_json.plus', { y: 66 }) },
  strip({ y: 188, w: 260, h: 46 }, { txtName: count('', { w: 244, align: 'center' }) }),
  { redImg: redDot({ right: 64, y: 4 }) },
])
/** A place for a skill. */
const FighterSoulCellUI = layout(190, 150, [
  { imgBg: image('fighterSoul_json.fighterSoul_head', { y: 0 }), imgHead: icon(86, { y: 7 }) },
  { imgLock: image('common_json.lock', { y: 24, w: 52, h: 52 }), imgPlus: image('common_json.plus', { y: 22 }) },
  strip({ y: 108, w: 190, h: 40 }, { txtName: count('', { w: 178, align: 'center', size: 21 }) }),
  { redImg: redDot({ right: 42, y: -4 }) },
])

/**
 * The soul and its three places stand on the scenery, with attributes, costs and the button on the
 * paper below. The numbers 1, 2 and 3 of the skill cells are those of PLACES in the rules, so the
 * two must change together. tipBox reaches below the scenery with its negative bottom, into the
 * room of the paper, because it is shown when the paper is not.
 */
export const FighterSoulMainViewUI = layout(
  scenery(
    { ground: 'warSoul/bg/bg.jpg', paper: 410 },
    [
      image('fighterSoul_json.fire', { y: 80 }), // in which the soul shows
      air('spark', { y: 80 }),
      { txtName: heading() },
      { starBox: box({ x: 30, y: 78, w: 104, h: 36 }, []), btnHelp: button('', 'share_json.share_help', { right: 24, y: 66 }) },
      { mainCell: use(FighterSoulBigCellUI, { y: 150, scale: 1.15 }) },
      line(
        { bottom: 24, w: 640, h: 150, gap: 20 },
        series('skillCell', [1, 2, 3], () => use(FighterSoulCellUI)),
      ),
      // In place of the paper, until there is something to raise.
      { tipBox: strip({ bottom: -100, w: 620, h: 60 }, { txtTip: hint('', { w: 590 }) }) },
    ],
    [
      line({ y: 18, w: 660, h: 44, gap: 20 }, { soulStarBox: box({ w: 104, h: 30, scale: 1.25 }, []), txtLevel: name('', { size: 28 }) }),
      image('common_json.line', { y: 64, w: 660 }),
      { attrList: list(GrownCell, { y: 84, w: 672, h: 62, across: true, gap: 24 }) },
      { costList: list(NewRoleStarCostItem, { y: 156, w: 680, h: 150, across: true, gap: 14 }) },
      { btnOK: button('升 级', 'common_json.btn_9', { y: 316, w: 280 }) },
    ],
  ),
)

/** How much more of an attribute a star gives. */
const FighterSoulTipAttr = cell(
  layout(180, 40, row({ w: 180, gap: 6 }, [{ nameLb: text('', { w: 80 }), numLb: price('', { w: 90, align: 'left' }) }])),
  (ui, { id, num }: Item) => {
    // An id without a name leaves the label empty, while the number is still shown.
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    // num counts ten-thousandths, as soulAttributes reckons with it, so dividing by 100 gives
    // percent: 1500 becomes 15, and would raise an attribute of 200 to 230.
    ui.numLb.text = `+${percentText(num / 100)}`
  },
)
/**
 * Tells about the branch a hero has and offers to switch it. The list writes its own cells; icon,
 * name and button are left to the view, and the icon here is just a first picture.
 */
export const FighterSoulTipUI = layout(
  tip({ w: 640 }, [
    row({ gap: 16 }, [
      { imgIcon: image('fighterSoul/1.png', { w: 100, h: 100 }) },
      column({ align: 'left', gap: 4 }, [{ txtName: name('', { w: 380, size: 30 }) }, hint('主战魂', { w: 380, align: 'left' })]),
    ]),
    hint('战魂加成：'),
    { attrList: list(FighterSoulTipAttr, { w: 564, h: 40, across: true }) },
    { btnOK: button('切换战魂', 'common_json.btn16') },
  ]),
)

/**
 * One row of the branch list. isOwn and isChosen are separate, since the player can look at a
 * branch other than the one the soul has: the first shows the tick, the second the halo.
 */
interface Branch {
  id: number
  name: string
  isOwn: boolean
  isChosen: boolean
  tap: () => void
}
const BranchCell = cell(
  layout(180, 176, [
    { imgIcon: image('fighterSoul/1.png', { y: 4, w: 124, h: 124 }), selectImg: image('common_json.halo', { y: 0, w: 132, h: 132 }) },
    { ownImg: image('common_json.gou', { right: 24, y: 86 }), txtName: name('', { y: 134, w: 180, align: 'center' }) },
  ]),
  (ui, { id, name, isOwn, isChosen, tap }: Branch) => {
    // The id is part of the path, so a branch with id 2 needs a picture fighterSoul/2.png.
    ui.imgIcon.skin = `fighterSoul/${id}.png`
    ui.txtName.text = name
    // Written for true and false alike, so a cell filled with another row keeps no mark of the one
    // before.
    ui.ownImg.visible = isOwn
    ui.selectImg.visible = isChosen
    ui.setClickHandler(tap)
  },
)
/**
 * A skill as both kinds of skill cell take it. The small cell under a branch uses just icon, name
 * and tap; isChosen and tell matter in the sheet where a skill is selected.
 */
export interface Skill {
  icon: string
  name: string
  isChosen?: boolean
  tap: () => void
  /** Left out: a tap on the picture does the same as one beside it. */
  tell?: () => void
}
export const FighterSoulSkillCellUI = layout(104, 134, [
  { imgHead: icon(86, { y: 2 }) },
  { txtName: hint('', { y: 92, w: 104, h: 36, align: 'center', size: 21 }) },
])
const FighterSoulSkillCell = cell(FighterSoulSkillCellUI, (ui, { icon, name, tap }: Skill) => {
  // The row holds the icon's name and not a path; getSkillUrl makes the address of it.
  ui.imgHead.skin = ImgUrlUtil.getSkillUrl(icon)
  ui.txtName.text = name
  ui.setClickHandler(tap)
})
/** Which branch the soul takes: the first one has a price, another is free. */
export const FighterSoulSelectViewUI = layout(
  sheet({ title: '选择战魂', gap: 14 }, [
    { branchList: list(BranchCell, { w: 620, h: 176, across: true, gap: 20 }) },
    hint('战魂加成：'),
    { attrList: list(FighterSoulTipAttr, { w: 620, h: 40, across: true }) },
    hint('战魂技能：'),
    { skillList: list(FighterSoulSkillCell, { w: 626, h: 134, across: true, gap: 0 }) },
    stack({ w: 620, h: 270, gap: 14 }, [
      { costList: list(NewRoleStarCostItem, { w: 620, h: 150, across: true, gap: 14 }) },
      { freeLb: hint('切换免费，等级与星级不变，各战魂保留已选技能', { w: 620, align: 'center' }) },
      { btnOK: button('解 锁') },
    ]),
  ]),
)

/**
 * Explains one skill and how it grows. The growth text gets six lines against two for the
 * description, as it has several steps to list.
 */
export const FighterSoulSkillTipUI = layout(
  tip({ w: 580 }, [
    row({ gap: 16 }, [
      { imgIcon: icon(86) },
      column({ align: 'left', gap: 4 }, [{ txtName: name('', { w: 380, size: 30 }) }, hint('战魂技能', { w: 380, align: 'left' })]),
    ]),
    hint('技能说明：'),
    { txtDesc: text('', { w: 500, lines: 2 }) },
    hint('技能升级：'),
    { txtUpDesc: text('', { w: 500, lines: 6 }) },
    { btnOK: button('切换技能', 'common_json.btn16') },
  ]),
)

/**
 * The picture has touch of its own, so that it can answer a tap differently from the cell around
 * it.
 */
export const FighterSoulSkillSelectCellUI = layout(190, 190, [
  { imgBg: image('common_json.row', { w: 190, h: 190 }), imgSelected: image('common_json.chosen', { w: 190, h: 190 }) },
  { imgHead: icon(90, { y: 24, touch: 'self' }), txtName: name('', { y: 130, w: 170, align: 'center' }) },
])
const FighterSoulSkillSelectCell = cell(FighterSoulSkillSelectCellUI, (ui, { icon, name, isChosen, tap, tell }: Skill) => {
  ui.imgHead.skin = ImgUrlUtil.getSkillUrl(icon)
  ui.txtName.text = name
  // isChosen may be left out, and then counts as false.
  ui.imgSelected.visible = !!isChosen
  ui.setClickHandler(tap)
  // With tell, a tap on the picture explains the skill and one beside it chooses; without it both
  // choose.
  ui.imgHead.setClickHandler(tell ?? tap)
  // Picture and cell both have a handler, and a tap on the picture is for the picture's alone.
  // Otherwise asking about a skill would choose it as well.
  ui.imgHead.keepsTaps = true
})
/**
 * The sheet for filling a place with a skill. costBox holds icon and number under one name, so a
 * view can show or hide the price as a whole beside the button.
 */
export const FighterSoulSkillSelectViewUI = layout(
  sheet({ title: '战魂技能' }, [
    { list: list(FighterSoulSkillSelectCell, { w: 620, h: 190, across: true, gap: 16 }) },
    { txtTip: hint('', { w: 600 }) },
    line({ w: 600, h: 76, gap: 30 }, [
      { costBox: line({ gap: 6 }, { imgCost: icon(42), txtCostNum: price('', { isHtml: true }) }) },
      { btnOK: button('选 择') },
    ]),
  ]),
)
