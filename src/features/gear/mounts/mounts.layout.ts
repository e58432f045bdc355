import { drawSkill } from '#cells/cards'
import { type Chest, ChestUI, drawChest } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStep2UI } from '#cells/number-step.layout'
import { AttrRow, RaiseUI } from '#cells/raise.layout'
import { drawStars } from '#cells/stars'
import { blankHint, dusk, exhibit, popup, rule, scenery, sheet, strip, tip } from '#framework/layout/frames'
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
  redDot,
  row,
  series,
  stack,
  tab,
  text,
  title,
  use,
  whole,
} from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import { AttributeUtils, DB, type Item } from '#state'
import type { HorseVo } from './mounts.store'
import { HorseRedPoint } from './red-points'
import { drawMount, HorseAttrItem2, skillRow } from './riding.layout'
import { WAITS } from './rules'

const HorseCardViewUI = layout(154, 240, [
  {
    contentBox: box({ x: 0, y: 0, w: 154, h: 240, touch: 'none' }, [
      { imgBg: image('newrolebag_json.newrolebag_quality_2', { x: 0, y: 0, w: 154, h: 236 }) },
      { imgIcon: image('horse/card/chitu.png', { y: 42, w: 138, h: 120 }) },
      {
        lvLab: count('', { right: 26, y: 8, w: 80, h: 30, size: 22, align: 'right' }),
        imgFight: image('horse_json.ridden', { x: 8, y: 8 }),
      },
      { starBox: box({ y: 160, w: 120, h: 24 }, []), txtName: count('', { y: 190, w: 142, h: 36, size: 24, align: 'center' }) },
    ]),
  },
  { barLb: count('', { y: 6, w: 140, h: 30, size: 22, align: 'center' }), btnActive: button('激 活', 'common_json.btn_Small4', { y: 92 }) },
  { tipsImg: image('horse_json.star', { right: 2, y: 116 }), imgRed: redDot({ right: -2, y: -2 }) },
])
const drawCard = (ui: InstanceType<typeof HorseCardViewUI>, mount?: HorseVo) => {
  ui.visible = !!mount
  if (!mount) return
  const { id, vo, tab, star, level, canActivate } = mount
  const waits = !vo && DB.ins.horseDB.getHorseStatus(id) === WAITS
  const [piece] = tab.sensitize ?? []
  ui.contentBox.gray = !vo
  ui.imgBg.skin = `newrolebag_json.newrolebag_quality_${tab.quality / 10 - 1}`
  ui.imgIcon.skin = `horse/card/${tab.card}.png`
  ui.txtName.text = tab.name
  ui.lvLab.text = vo ? `${level}级` : ''
  ui.imgFight.visible = !!vo?.partnerId
  drawStars(ui.starBox, star)
  ui.btnActive.visible = waits || canActivate
  ui.btnActive.setClickHandler(() => ModuleMgr.horseModule[waits ? 'requestHorseGetInfo' : 'requestHorseActive'](id))
  ui.barLb.text = vo || ui.btnActive.visible || !piece ? '' : `${DB.ins.bagDB.getItemNumById(piece.id)}/${piece.num}`
  ui.imgRed.visible = ui.btnActive.visible
  const canStarUp = HorseRedPoint.checkStarRedPointById(mount)
  ui.tipsImg.visible = canStarUp || HorseRedPoint.checkLevelRedPointById(mount)
  ui.tipsImg.skin = canStarUp ? 'horse_json.star' : 'horse_json.level'
  ui.setClickHandler(() => {
    if (vo) mvc.open('HorseSecondView', mount)
    else if (!ui.btnActive.visible) mvc.open('HorseInfoView2', mount)
  })
}
const IN_A_ROW = 4
const HEADING = 46
interface Line {
  height: number
  heading?: string
  mounts?: HorseVo[]
  tap?: () => void
}
/** A heading, and beneath it cards, four in a row; or what there is to do about having none, else nothing. */
export const section = (heading: string, mounts: HorseVo[], none?: { words: string; tap: () => void }): Line[] => [
  ...(mounts.length || none ? [{ heading, height: HEADING }] : []),
  ...(mounts.length || !none ? [] : [{ heading: none.words, tap: none.tap, height: HEADING }]),
  ...Array.from({ length: Math.ceil(mounts.length / IN_A_ROW) }, (_, i) => ({
    mounts: mounts.slice(IN_A_ROW * i, IN_A_ROW * (i + 1)),
    height: HorseCardViewUI.size[1],
  })),
]
const HorseTab2Item = cell(
  layout(640, 240, [
    { headingLb: name('', { x: 4, y: 2, w: 620, h: 40, align: 'left' }) },
    series('card', [1, 2, 3, 4], (_, i) => use(HorseCardViewUI, { x: 162 * i, y: 0 })),
  ]),
  (ui, { heading = '', mounts = [], height, tap }: Line) => {
    ui.height = height
    ui.headingLb.text = heading
    ui.headingLb.setClickHandler(() => tap?.())
    ui.headingLb.touch = tap ? 'self' : 'none'
    for (const [i, card] of [ui.card1, ui.card2, ui.card3, ui.card4].entries()) drawCard(card, mounts[i])
  },
)
const GROUND = 'stable/bg/stable_bg.jpg'
const fetters = () => [line({ gap: 20 }, { btnFetter: button('羁 绊', 'common_json.btn_15') })] as const
/** Whom the screen is about, beside himself. */
const about = () =>
  [
    { txtName: title('', { x: 28, y: 12, w: 290, h: 62, size: 46, align: 'left' }) },
    { starBox: box({ x: 30, y: 80, w: 104, h: 36 }, []), levelLab: count('', { x: 144, y: 80, w: 170, align: 'left' }) },
  ] as const
export const HorseMainViewUI = layout(
  scenery(
    { ground: GROUND, cut: 0.2, paper: 790, tabs: fetters() }, // the meadow begins higher, as the paper does
    [...about(), { roleImg: image('horse/big/chitu.png', { x: 256, bottom: 10, w: 390, h: 336, touch: 'self' }) }],
    [{ cardList: list(HorseTab2Item, { y: 20, w: 640, h: 754, gap: 10, type: 2 }) }],
  ),
)

const HorseSelItem = cell(
  layout(112, 112, {
    item: use(ItemCellUI, { scale: 0.9, touch: 'none' }),
    lvLb: count('', { x: 12, y: 6, w: 60, size: 21, align: 'left' }),
    imgLock: image('common_json.lock', { right: 4, bottom: 6, w: 42, h: 42 }),
    selImg: image('common_json.chosen', { w: 110, h: 110 }),
    red: redDot({ right: 0, y: 0 }),
  }),
  (ui, mount: HorseVo) => {
    const { id, vo, tab, star, level, canActivate } = mount
    const status = DB.ins.horseDB.getHorseStatus(id)
    drawMount(ui.item, { tab, star: vo ? star : 0 })
    ui.item.gray = !vo
    ui.lvLb.text = String(level)
    ui.imgLock.visible = !vo && !status
    ui.selImg.visible = ui.selected
    ui.red.visible = canActivate || (!vo && status === WAITS)
  },
)
const small = (label: string) => button(label, 'common_json.btn_Small4', { w: 118 })
export const HorseSecondViewUI = layout(
  scenery(
    { ground: GROUND, paper: 460, tabs: fetters() },
    [
      ...about(),
      line({ right: 12, y: 72, w: 380, h: 62, gap: 8 }, { btnInfo: small('技 能'), btnTalent: small('天 赋'), rebornBtn: small('重 生') }),
      { roleImg: image('horse/big/chitu.png', { x: 166, bottom: 76 }) },
      { list: list(HorseSelItem, { x: 14, y: 136, bottom: 20, w: 112, gap: 2 }) },
      strip({ x: 250, bottom: 18, w: 330, h: 50 }, { powerLb: count('', { w: 300, align: 'center' }) }),
    ],
    [
      { tabs: tab('升级,升星', 'common_json.tab_12', { y: 10, w: 320 }) },
      {
        stepBox: box(
          { y: 68, w: 620, h: 56 },
          { expLb: hint('', { x: 0, w: 260, align: 'left' }), step: use(NumberStep2UI, { right: 0 }) },
        ),
      },
      { raise: use(RaiseUI, { y: 134 }) },
    ],
  ),
)

interface Talent {
  name: string
  needLv: number
  curLevel: number
  talentAttr: Item[]
}
export const HorseTalentAttrUI = layout(548, 40, {
  nameLab: text('', { x: 0, w: 70, align: 'left' }),
  attrLab: text('', { x: 78, w: 330, align: 'left' }),
  conditionLab: hint('', { right: 0, w: 134, align: 'right' }),
})
const HorseTalentAttr = cell(HorseTalentAttrUI, (ui, { name, needLv, curLevel, talentAttr }: Talent) => {
  ui.nameLab.text = name
  ui.attrLab.text = AttributeUtils.attributeToString(
    talentAttr.filter(({ id }) => id),
    '  ',
  )
  ui.conditionLab.text = curLevel < needLv ? `(${needLv}级解锁)` : '已解锁'
  ui.nameLab.alpha = ui.attrLab.alpha = curLevel < needLv ? 0.55 : 1
})
const talents = () => list(HorseTalentAttr, { w: 548, h: 232, gap: 8 })
export const HorseTalentViewUI = layout(sheet({ title: '天赋总览' }, { talentList: talents() }))
export const HorseInfoView2UI = layout(
  tip({ w: 640 }, [
    { txtName: name('', { w: 540, align: 'center', size: 30 }) },
    box({ w: 560, h: 300 }, [
      image('stable/bg/meadow.jpg', { w: 560, h: 300 }),
      { imgIcon: image('horse/big/chitu.png', { bottom: 12, w: 313, h: 270 }) },
    ]),
    { attrList: list(HorseAttrItem2, { w: 548, h: 76, gap: 8 }) },
    rule(),
    skillRow(),
    rule(),
    { talentList: talents() },
  ]),
)

interface StarSkill {
  star: number
  isLearnt: boolean
  skill: number
}
export const horseSkillTipsItemUI = layout(548, 92, {
  skillIcon: icon(64, { x: 14, y: 0 }),
  starBox: box({ x: 0, y: 66, w: 92, h: 24 }, []),
  descLb: text('', { x: 108, w: 440, lines: 2 }),
})
const HorseSkillTipsItem = cell(horseSkillTipsItemUI, (ui, { star, isLearnt, skill }: StarSkill) => {
  drawSkill(skill, ui.skillIcon, undefined, ui.descLb)
  drawStars(ui.starBox, star)
  ui.skillIcon.gray = !isLearnt
  ui.descLb.alpha = isLearnt ? 1 : 0.55
})
export const HorseSkillTipsViewUI = layout(
  tip({ w: 640 }, [
    skillRow(),
    rule(),
    hint('技能说明:'),
    { list: list(HorseSkillTipsItem, { w: 548, h: 492, gap: 8 }) },
    hint('升星可激活额外效果'),
  ]),
)

export const HorseStarUpViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      stack({ y: 500, w: 680, h: 620, gap: 12, verticalAlign: 'top' }, [
        column({ w: 660, gap: 12, skin: 'common/bg/itembg.png' }, [
          line({ w: 560, h: 116, gap: 40 }, [
            { preHead: use(ItemCellUI) },
            image('common_json.btn_common_arrow2'),
            { curHead: use(ItemCellUI) },
          ]),
          { list: list(AttrRow, { w: 560, h: 130 }) },
        ]),
        { skillBox: column({ w: 660, gap: 6, skin: 'common/bg/itembg.png' }, [name('技能变化'), skillRow()]) },
        { bottomBox: blankHint() },
      ]),
    ]),
  ]),
)

export const horseHeadItemUI = layout(116, 150, {
  item: use(ItemCellUI, { y: 0 }),
  nameLb: hint('', { y: 116, w: 116, align: 'center', size: 21 }),
})
const HorseHeadItem = cell(horseHeadItemUI, (ui, mount: HorseVo) => {
  drawMount(ui.item, mount)
  ui.item.gray = !mount.vo
  ui.nameLb.text = mount.tab.name
})
export interface Fetter {
  name: string
  color: number
  members: HorseVo[]
  attrs: readonly Item[]
  chest: Chest
}
const HorseTab3Item = cell(
  layout(
    620,
    column({ skin: 'common_json.row', gap: 4, align: 'left' }, [
      { nameLab: name('', { w: 590, align: 'left' }) },
      row({ w: 590, h: 150 }, [
        { cardList: list(HorseHeadItem, { w: 480, h: 150, across: true, align: 'left', gap: 6 }) },
        { chest: use(ChestUI) },
      ]),
      { attrLb: text('', { w: 590, align: 'left' }) },
    ]),
  ),
  (ui, { name, color, members, attrs, chest }: Fetter) => {
    ui.nameLab.text = name
    ui.nameLab.color = color
    ui.cardList.dataSource = members
    ui.attrLb.text = AttributeUtils.attributeToString(attrs, '  ')
    drawChest(ui.chest, chest)
  },
)
export const HorseTab3ViewUI = layout(
  sheet({ title: '羁 绊', gap: 12 }, [
    row({ w: 620, h: 64 }, [hint('属性加成对所有武将有效'), { totalAttr: button('累计属性', 'common_json.btn_16') }]),
    { cardList: list(HorseTab3Item, { w: 624, h: 760, gap: 8 }) },
  ]),
)
export const HorseFetterAttrViewUI = layout(
  tip({ w: 640 }, [
    name('累计属性'),
    rule(),
    { attrList: list(HorseAttrItem2, { w: 548, h: 160, gap: 8 }), noneLb: hint('', { w: 540, align: 'center' }) },
  ]),
)
export const HorseBackViewUI = layout(
  popup({ title: '重生详细' }, [
    exhibit(580, { item: use(ItemCellUI) }, { horseName: name(), txtTip2: text('', { lines: 2, isHtml: true }) }),
    hint('重生后将返还以下材料：'),
    { itemBox: list(ItemJBN2, { w: 604, h: 150, across: true, gap: 10 }) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('确 认') }),
  ]),
)
