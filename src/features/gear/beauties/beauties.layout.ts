import { getSkillNew } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStep2UI } from '#cells/number-step.layout'
import { pageTabs } from '#cells/page-tabs'
import { RaiseUI } from '#cells/raise.layout'
import { leaf, rule, scenery, screen, sheet } from '#framework/layout/frames'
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
  space,
  stack,
  tab,
  text,
  title,
  use,
} from '#layout'
import { attrText, getAttrName, type Item } from '#state'
import type { Beauty } from './beauties.store'
import './beauties.pictures'

export const BeautyMainViewUI = layout([
  screen({ title: '美人', tabs: { tabs: pageTabs('beauty', ['美人', '芳华录', '连携', '总览'], {}, { wide: 120 }) } }, []),
  { mc: box([]) },
])

interface Shown {
  beauty: Beauty
  tap: () => void
}
const BeautyCard = cell(
  layout(200, 320, [
    { cardImg: image('newrolebag_json.newrolebag_quality_4', { y: 0, w: 186, h: 274 }) },
    { portrait: image('newRole/daqiao.png', { y: 0, w: 186, h: 274 }) },
    box(
      { y: 226, w: 180, h: 40, skin: 'common_json.common_bottom', rim: 0 },
      { levelLb: count('', { w: 170, align: 'center', size: 21 }) },
    ),
    { nameLb: name('', { y: 280, w: 190, align: 'center' }), red: redDot({ x: 172, y: -2 }) },
  ]),
  (ui, { beauty, tap }: Shown) => {
    ui.portrait.skin = `newRole/${beauty.row.icon}.png`
    ui.levelLb.text = `约会${beauty.dateLv}级`
    ui.nameLb.text = beauty.row.name
    ui.red.visible = beauty.isRed
    ui.setClickHandler(tap)
  },
)
export const BeautyPage1UI = layout(leaf([{ list: list(BeautyCard, { gap: 14 }) }]))

/** One of all beauties there are. */
const AlbumRow = cell(
  layout(
    640,
    row({ skin: 'common_json.row', gap: 14 }, [
      box({ w: 106, h: 106 }, { frame: image('common_json.quality4'), headIcon: icon(92) }),
      column({ align: 'left', gap: 4 }, { nameLb: name('', { w: 320 }), skillDesc: text('', { w: 320, lines: 2, size: 22 }) }),
      { getBtn: button('查 看', 'common_json.btn_Small4') },
    ]),
  ),
  (ui, { beauty, tap }: Shown) => {
    ui.headIcon.skin = `item/head/${beauty.row.icon}.png`
    ui.frame.gray = ui.headIcon.gray = !beauty.isLock
    ui.nameLb.text = `${beauty.row.name}　${beauty.skillName}`
    ui.skillDesc.text = getSkillNew(beauty.skillId)?.des ?? ''
    ui.getBtn.label = beauty.isLock ? '查 看' : '结 识'
    ui.getBtn.setClickHandler(tap)
  },
)
export const BeautyPage2UI = layout(leaf([{ countLb: name('', { w: 600, align: 'center' }) }, { list: list(AlbumRow, { gap: 8 }) }]))

/** A place of a group. */
interface Member {
  beauty?: Beauty
  isLead: boolean
  tap: () => void
}
const BeautyMutualItem = cell(
  layout(
    640,
    row({ skin: 'common_json.row', gap: 16 }, [
      box({ w: 106, h: 106 }, [
        { headImg: image('common_json.quality4'), headIcon: icon(92), headNoneImg: image('common_json.plus') },
        { mainImg: image('beauty_json.beauty_Img7', { x: -6, y: -6 }) },
      ]),
      column({ align: 'left', gap: 4 }, { nameLb: name('', { w: 450 }), descLb: text('', { w: 450, lines: 2, size: 22 }) }),
    ]),
  ),
  (ui, { beauty, isLead, tap }: Member) => {
    ui.headImg.skin = `common_json.quality${beauty ? 4 : 0}`
    ui.headIcon.skin = beauty ? `item/head/${beauty.row.icon}.png` : ''
    ui.headNoneImg.visible = !beauty
    ui.mainImg.visible = isLead
    ui.nameLb.text = beauty ? `${beauty.row.name}　${beauty.skillName}` : isLead ? '暂未添加主美人' : '暂未添加美人'
    const skill = beauty && getSkillNew(beauty.skillId)?.des
    ui.descLb.text = !isLead ? '助阵主美人' : (skill ?? '上阵时施展主美人的技能')
    ui.setClickHandler(tap)
  },
)
export const BeautyPage3UI = layout(
  leaf([
    { groupTab: tab('组合一,组合二,组合三', 'common_json.tab_12', { w: 600, selectedIndex: 0 }) },
    { nameLb: name('', { w: 600, align: 'center' }) },
    { list: list(BeautyMutualItem, { gap: 10 }) },
    { needLb: hint('', { w: 600, align: 'center' }) },
    line({ w: 600, h: 76, gap: 30 }, { breakBtn: button('解 散', 'common_json.btn_10'), saveBtn: button('保 存') }),
  ]),
)

const BeautyLabelItem4 = cell(layout(300, 36, { lb: text('', { w: 296 }) }), (ui, { id, num }: Item) => {
  ui.lb.text = `${getAttrName(id)?.name ?? ''}：+${attrText(id, num)}`
})
const sums = () => list(BeautyLabelItem4, { w: 620, h: 120, gap: 6 })
export const BeautyPage4UI = layout(
  leaf([
    stack({ w: 640, h: 640, gap: 26 }, [
      { box1: column({ w: 640, gap: 12 }, [name('全体武将约会属性提升'), rule(), { list1: sums() }]) },
      { box2: column({ w: 640, gap: 12 }, [name('全体武将宠幸属性提升'), rule(), { list2: sums() }]) },
      { box3: column({ w: 640, gap: 12 }, [name('全体武将赏赐属性提升'), rule(), { list3: sums() }]) },
    ]),
    space(),
  ]),
)

/** A way to raise her: what it takes, and how far it has come. */
interface Way {
  label: string
  mark: string
  item: number
  red: boolean
  tap: () => void
}
const WayCell = cell(
  layout(160, 240, [
    { item: use(ItemCellUI, { y: 0 }) },
    { levelLb: name('', { y: 122, w: 150, align: 'center' }) },
    { btn: button('', 'common_json.btn_16', { y: 166 }) },
  ]),
  (ui, { label, mark, item, red, tap }: Way) => {
    drawItem(ui.item, { id: item, num: 1 })
    ui.levelLb.text = mark
    ui.btn.label = label
    ui.btn.showPoint = red
    ui.btn.setClickHandler(tap)
  },
)
export const BeautyMainInfoViewUI = layout(
  scenery(
    { ground: 'beauty/bg/beauty_bg1.jpg', paper: 300 },
    [
      { roleIcon: image('role/newbig/daqiao.png', { bottom: -30, w: 720, h: 739 }) },
      { nameLb: title('', { x: 28, y: 16, w: 330, h: 70, size: 50, align: 'left' }) },
      box({ y: 92, x: 28, w: 420, h: 76, skin: 'common_json.common_bottom' }, { skillLb: count('', { w: 390, lines: 2 }) }),
    ],
    [{ list: list(WayCell, { y: 26, w: 700, h: 240, across: true, gap: 12 }) }],
  ),
)

export const BeautyDateViewUI = layout(
  sheet({ title: '约会' }, [{ levelLb: name('', { w: 600, align: 'center' }) }, rate(460), { raise: use(RaiseUI) }]),
)
export const BeautyFavorViewUI = layout(
  sheet({ title: '宠幸' }, [{ levelLb: name('', { w: 600, align: 'center' }) }, { raise: use(RaiseUI) }]),
)

export const BeautySkillViewUI = layout(
  sheet({ title: '美人技能' }, [
    row({ w: 600, gap: 16 }, [{ icon: icon(86) }, { skillNameLb: name('', { w: 470 }) }]),
    line({ w: 620, h: 140, gap: 8 }, [
      { box1: box({ w: 280, h: 136, skin: 'common_json.row' }, [{ txtDesc1: text('', { w: 250, lines: 3, size: 22 }) }]) },
      { jiantou: image('common_json.btn_common_arrow2', { w: 36, h: 36 }) },
      { box2: box({ w: 280, h: 136, skin: 'common_json.row' }, [{ txtDesc2: text('', { w: 250, lines: 3, size: 22 }) }]) },
    ]),
    { canUpLb: hint('', { w: 600, align: 'center' }) },
    { csotBox: use(CostItem2UI) },
    { btnOK: button('升 级') },
  ]),
)

export const BeautyGiftViewUI = layout(
  sheet({ title: '赏赐' }, [
    { itemCell: use(ItemCellUI) },
    line({ w: 600, h: 40, gap: 40 }, { attrLb1: price(), attrLb2: price() }),
    { lb: hint('', { w: 600, align: 'center' }) },
    { numItem: use(NumberStep2UI) },
    { txtNumLb: text('', { w: 600, align: 'center' }) },
    { btn: button('赏 赐') },
  ]),
)
