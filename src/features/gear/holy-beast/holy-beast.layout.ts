import { TimeUtils } from '#base'
import { drawSkill } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { drawItem, iconOf, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStepUI } from '#cells/number-step.layout'
import { pageTabs } from '#cells/page-tabs'
import { AttrRow, RaiseUI } from '#cells/raise.layout'
import { leaf, rule, screen, sheet, tip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
  checkBox,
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
  tab,
  text,
  title,
  use,
} from '#layout'
import { countdown } from '#play'
import { attrText, getAttrName, type Item } from '#state'
import type { HolyBeastLingVo, Need } from './holy-beast.store'
import './holy-beast.pictures'

export const HolyBeastMainViewUI = layout([
  screen({ title: '圣兽', tabs: { tabs: pageTabs('beast', ['孵化', '神兽', '兽灵']) } }, []),
  { mc: box([]) },
  { effBox: box({ x: 360, y: 400, w: 0, h: 0, touch: 'none' }, []) },
])

/** What something gives all heroes. */
const GainCell = cell(layout(290, 36, { txt: text('', { w: 280, align: 'center' }) }), (ui, { id, num }: Item) => {
  ui.txt.text = `${getAttrName(id)?.name ?? ''} +${attrText(id, num)}`
})

export interface Slot {
  spirit: HolyBeastLingVo | null
  /** The stage that opens it. */
  lock: number
  red: boolean
  tap: () => void
}
const SlotCell = cell(
  layout(150, 156, [
    { item: use(ItemCellUI, { y: 2 }), lock: image('common_json.lock', { y: 26, w: 62, h: 62 }) },
    box({ y: 120, w: 146, h: 34, skin: 'common_json.common_bottom', rim: 0 }, { noteLb: count('', { w: 138, align: 'center', size: 21 }) }),
    { red: redDot({ right: 14, y: 0 }) },
  ]),
  (ui, { spirit, lock, red, tap }: Slot) => {
    drawItem(ui.item, spirit && { id: spirit.configId, num: 1 })
    ui.item.addBtn.visible = !spirit && !lock
    ui.lock.visible = lock > 0
    ui.noteLb.color = ''
    if (spirit) writeName(ui.noteLb, spirit.configId)
    else ui.noteLb.text = lock ? `${lock}阶开启` : '可入驻'
    ui.red.visible = red
    ui.setClickHandler(tap)
  },
)
const slots = (y: number) => ({ slots: list(SlotCell, { y, w: 560, h: 156, across: true, gap: 40 }) })

interface Egg {
  itemId: number
  endTime: number
  /** What a tap does. */
  label: string
  isOpen: boolean
  isReady: boolean
  tap: () => void
}
const EggUI = layout(240, 300, [
  { nest: image('holyBeast_json.holyBeast_nest', { y: 8 }), imgEgg: image('holyBeast_json.holyBeast_egg', { y: 18 }) },
  { addImg: image('common_json.plus', { y: 76 }), lock: image('common_json.lock', { y: 64 }) },
  {
    timeBox: box(
      { y: 204, w: 236, h: 40, skin: 'common_json.common_bottom', rim: 0 },
      { timeLb: count('', { w: 226, align: 'center', size: 24 }) },
    ),
    btn: button('孵 化', 'common_json.btn_Small4', { y: 240, touch: 'none' }),
  },
])
export const drawEgg = (ui: InstanceType<typeof EggUI>, { itemId, endTime, label, isOpen, isReady, tap }: Egg) => {
  ui.imgEgg.visible = itemId > 0
  ui.addImg.visible = isOpen && !itemId
  ui.lock.visible = !isOpen
  ui.timeBox.visible = itemId > 0 && !isReady
  countdown(ui.timeLb, isReady ? 0 : endTime, TimeUtils.format5)
  ui.btn.label = label
  ui.btn.showPoint = isReady
  ui.btn.visible = isOpen
  ui.setClickHandler(tap)
}
export const HolyBeastHatchTabUI = layout(
  leaf([
    box({ w: 648 }, [
      image('holyBeast/bg/holyBeast_bg2.jpg', { x: 0, right: 0, y: 0, bottom: 0 }),
      box(
        { w: 648, h: 660 },
        {
          egg1: use(EggUI, { y: 10, scale: 1.15 }),
          egg2: use(EggUI, { x: 50, y: 364, scale: 0.95 }),
          egg3: use(EggUI, { right: 50, y: 364, scale: 0.95 }),
        },
      ),
    ]),
    hint('灵蛋孵化出兽灵，入驻兽灵槽后提升全体武将属性', { w: 640, align: 'center' }),
    line(
      { w: 640, h: 76, gap: 16 },
      {
        btnBook: button('图 鉴', 'common_json.btn_15', { w: 180 }),
        btnGo: button('兽灵背包', 'common_json.btn_9', { w: 230 }),
        btnPrivilege: button('特 权', 'common_json.btn_15', { w: 180 }),
      },
    ),
  ]),
)
export const HolyBeastShowTab1UI = layout(
  leaf([
    box({ w: 648 }, [
      image('holyBeast/bg/holyBeast_bg1.jpg', { x: 0, right: 0, y: 0, bottom: 0 }),
      { iconImg: image('holyBeast/azure.png', { x: 26, y: 110, w: 430, h: 430 }) },
      { nameLb: title('', { x: 22, y: 10, w: 420, align: 'left' }) },
      {
        btnSkin: button('皮 肤', 'common_json.btn_16', { right: 16, y: 60 }),
        btnDan: button('升 灵', 'common_json.btn_16', { right: 16, y: 146 }),
        btnSkill: button('天 赋', 'common_json.btn_16', { right: 16, y: 232 }),
        btnOrder: button('技能顺序', 'common_json.btn_16', { right: 16, y: 318 }),
      },
      { slots: list(SlotCell, { bottom: 8, w: 560, h: 156, across: true, gap: 40 }) },
    ]),
    { raise: use(RaiseUI) },
  ]),
)
export const HolyBeastShowTab2UI = layout(
  leaf([
    box({ w: 648, h: 250 }, [
      image('holyBeast/bg/holyBeast_bg3.jpg', { x: 0, right: 0, y: 0, bottom: 0 }),
      { headLb: title('被动兽灵', { y: 12, w: 400, size: 34 }) },
      slots(76),
    ]),
    name('兽灵加成', { align: 'center' }),
    box({ w: 620 }, { gains: list(GainCell, { w: 620 }), noneLb: hint('兽灵入驻后，全体武将获得加成', { w: 560, align: 'center' }) }),
    { btnBag: button('兽灵背包') },
  ]),
)

/** A thing with its name that can be chosen. */
const EggCell = cell(
  layout(150, 190, [
    { bg: image('common_json.row', { w: 150, h: 190 }), imgSel: image('common_json.chosen', { w: 150, h: 190 }) },
    { item: use(ItemCellUI, { y: 16 }), nameLb: name('', { y: 140, w: 140, align: 'center', size: 22 }) },
  ]),
  (ui, { id, has, isChosen, tap }: { id: number; has: number; isChosen: boolean; tap: () => void }) => {
    drawItem(ui.item, { id, num: 1 })
    ui.item.numLabel.text = String(has)
    writeName(ui.nameLb, id)
    ui.imgSel.visible = isChosen
    ui.setClickHandler(tap)
  },
)
export const HolyBeastHatchSelViewUI = layout(
  sheet({ title: '兽灵选择' }, [
    { list: list(EggCell, { w: 620, h: 190, across: true, gap: 24 }) },
    { timeLb: text('', { w: 560, align: 'center' }), desc: hint('', { w: 560, align: 'center' }) },
    { btnGo: button('确 定') },
  ]),
)
export const HolyBeastUpViewUI = layout(
  sheet({ title: '神兽升灵' }, [
    { item: use(ItemCellUI) },
    { lvTips: name('', { w: 560, align: 'center' }) },
    box(
      { w: 600, h: 80 },
      { gains: list(GainCell, { w: 600, h: 80 }), nullTips: hint('使用升灵丹，永久提升全体武将属性', { w: 560, align: 'center' }) },
    ),
    { numberStep: use(NumberStepUI) },
    { numLabel: price('', { w: 300, align: 'center' }), btnGo: button('升 灵') },
  ]),
)

const NeedCell = cell(
  layout(170, 48, line({ w: 170, h: 48, gap: 6 }, { pic: icon(40), numLb: price('', { isHtml: true, size: 24 }) })),
  (ui, { id, num, has }: Need) => {
    ui.pic.skin = iconOf(id)
    ui.numLb.text = `<font color='${has < num ? '#b92b20' : '#2c7a3f'}'>${has}</font>/${num}`
  },
)
const spiritSide = (n: 1 | 2) =>
  column({ gap: 6 }, [
    series('hbItem', [n], () => use(ItemCellUI)),
    series('name', [n], () => name('', { w: 270, align: 'center' })),
    series('desc', [n], () => hint('', { w: 270, lines: 3 })),
  ])
export const HolyBeastStarUpViewUI = layout(
  sheet({ title: '灵兽升星', gap: 12 }, [
    row({ w: 620, h: 290, gap: 10 }, [spiritSide(1), { arrow: image('common_json.btn_common_arrow2') }, spiritSide(2)]),
    hint('主动加成'),
    { attr1: list(AttrRow, { w: 560, h: 38 }) },
    hint('被动加成'),
    { attrP1: list(AttrRow, { w: 560, h: 38 }) },
    { costs: list(NeedCell, { w: 560, h: 48, across: true, gap: 20 }), btnGo: button('升 星') },
  ]),
)

const SkillUI = layout(270, 250, [
  { skillIcon: icon(86, { y: 0 }) },
  { nameLb: name('', { y: 92, w: 266, align: 'center' }), descLb: hint('', { y: 130, w: 260, h: 116, lines: 4 }) },
])
export const drawTalent = (ui: InstanceType<typeof SkillUI>, id: number, level: number) => {
  drawSkill(id, ui.skillIcon, ui.nameLb, ui.descLb)
  ui.nameLb.text += ` Lv.${level}`
}
export const HolyBeastSkillUpViewUI = layout(
  sheet({ title: '天赋升级' }, [
    line({ w: 620, h: 250, gap: 14 }, { hbItem1: use(SkillUI), imgArrow1: image('common_json.btn_common_arrow2'), hbItem2: use(SkillUI) }),
    { cost: use(CostItem2UI) },
    box({ w: 500, h: 76 }, { btnGo: button('升 级'), maxTips: alarm('已达最高等级') }),
  ]),
)
export const HolyBeastSkillTipsViewUI = layout(
  tip({ w: 580 }, [
    row({ gap: 16 }, [
      { skillIcon: icon(86) },
      column({ align: 'left', gap: 4 }, [{ skillName: name('', { w: 380 }) }, hint('类型：神兽天赋', { w: 380, align: 'left' })]),
    ]),
    rule(),
    hint('技能说明:'),
    { skillDesc: text('', { w: 500, lines: 3 }), btnUp: button('升 级', 'common_json.btn_New4') },
  ]),
)

/** A skill in the order in which the beast uses them. */
const OrderUI = layout(146, 190, [
  image('common_json.row', { w: 146, h: 190, touch: 'self' }),
  {
    titleLb: hint('', { y: 10, w: 140, align: 'center' }),
    skillIcon: icon(86, { y: 48 }),
    skillName: name('', { y: 142, w: 140, align: 'center', size: 22 }),
  },
])
export const drawOrder = (ui: InstanceType<typeof OrderUI>, turn: string, id = 0) => {
  ui.titleLb.text = turn
  drawSkill(id, ui.skillIcon, ui.skillName)
  if (!id) ui.skillName.text = '未入驻'
}
export const HolyBeastSkillChangeViewUI = layout(
  sheet({ title: '技能顺序' }, [
    box(
      { w: 620, h: 190 },
      { item0: use(OrderUI, { x: 0 }), item1: use(OrderUI, { x: 158 }), item2: use(OrderUI, { x: 316 }), item3: use(OrderUI, { x: 474 }) },
    ),
    {
      tipsLb: text("拖动技能图标即可调整兽灵技能释放顺序<font color='#b64747'>（天赋技能顺序无法调整）", {
        w: 600,
        lines: 2,
        isHtml: true,
      }),
    },
    hint('长按可查看技能详情', { align: 'center' }),
  ]),
)

interface Skin {
  bone: string
  name: string
  isWorn: boolean
  isLocked: boolean
  isChosen: boolean
  red: boolean
  tap: () => void
}
const SkinCell = cell(
  layout(130, 164, [
    { imgQ: image('common_json.quality5', { y: 4, w: 116, h: 116 }), pic: image('holyBeast/azure.png', { y: 14, w: 96, h: 96 }) },
    { lock: image('common_json.lock', { y: 34, w: 56, h: 56 }), imgWear: image('common_json.gou', { right: 8, y: 76 }) },
    {
      imgSel: image('common_json.chosen', { y: 0, w: 124, h: 124 }),
      nameLb: name('', { y: 126, w: 130, align: 'center' }),
      imgRed: redDot({ right: 2, y: 0 }),
    },
  ]),
  (ui, skin: Skin) => {
    ui.pic.skin = `holyBeast/${skin.bone}.png`
    ui.pic.alpha = skin.isLocked ? 0.5 : 1
    ui.lock.visible = skin.isLocked
    ui.imgWear.visible = skin.isWorn
    ui.imgSel.visible = skin.isChosen
    ui.imgRed.visible = skin.red
    ui.nameLb.text = skin.name
    ui.setClickHandler(skin.tap)
  },
)
export const HolyBeastSkinViewUI = layout(
  sheet({ title: '神兽皮肤', gap: 12 }, [
    { list: list(SkinCell, { w: 620, h: 164, across: true, gap: 24 }) },
    box({ w: 620, h: 400 }, [
      image('holyBeast/bg/holyBeast_bg1.jpg', { x: 0, right: 0, y: 0, bottom: 0 }),
      { iconImg: image('holyBeast/azure.png', { x: 20, y: 10, w: 384, h: 384 }) },
      { nameLb: title('', { x: 20, y: 10, w: 300, align: 'left' }), skillIcon: icon(86, { right: 50, y: 70 }) },
      box(
        { right: 14, y: 164, w: 160, h: 36, skin: 'common_json.common_bottom', rim: 0 },
        { skillLb: count('', { w: 154, align: 'center', size: 21 }) },
      ),
      { imgShowDetail: button('总加成', 'common_json.btn_16', { right: 18, bottom: 20 }) },
    ]),
    { tipsLb2: text('', { w: 600, align: 'center' }), cost: use(CostItem2UI), btnGo: button('解 锁') },
  ]),
)
export const HolyBeastSkinAttrViewUI = layout(
  tip({ w: 500 }, [name('皮肤属性加成', { align: 'center' }), rule(), { attrList: list(GainCell, { w: 400, h: 190 }) }]),
)

interface Resting {
  id: number
  /** Chosen to be taken apart; left out while nothing is. */
  isChosen?: boolean
  tap: () => void
}
const SpiritCell = cell(
  layout(118, 156, [
    {
      item: use(ItemCellUI, { y: 0 }),
      btnCheck: image('common_json.gou', { right: 2, y: 64 }),
      chosen: image('common_json.chosen', { y: -2, w: 118, h: 118 }),
    },
    { nameLb: name('', { y: 118, w: 116, align: 'center', size: 22 }) },
  ]),
  (ui, { id, isChosen, tap }: Resting) => {
    drawItem(ui.item, { id, num: 1 })
    writeName(ui.nameLb, id)
    ui.btnCheck.visible = ui.chosen.visible = !!isChosen
    ui.setClickHandler(tap)
  },
)
export const HolyBeastBagViewUI = layout(
  sheet({ title: '灵兽背包' }, [
    box(
      { w: 624, h: 640 },
      {
        list: list(SpiritCell, { w: 624, h: 640, gap: 10 }),
        noneLb: text('还没有空闲的兽灵，先去孵化灵蛋吧', { w: 560, align: 'center' }),
      },
    ),
    box(
      { w: 620, h: 76 },
      {
        btnGet: button('分 解', 'common_json.btn_10'),
        selBox: line(
          { w: 620, h: 76, gap: 24 },
          {
            btnCancel: button('取 消', 'common_json.btn_15'),
            btnAuto: button('快速选中', 'common_json.btn_Normal4'),
            btnBreak: button('分 解', 'common_json.btn_New4'),
          },
        ),
      },
    ),
  ]),
)
export const HolyBeastBagSelViewUI = layout(
  sheet({ title: '快速选中' }, [
    line({ w: 500, h: 60, gap: 60 }, { q30: checkBox('蓝色'), q40: checkBox('紫色') }),
    { btnGo: button('确 定') },
  ]),
)
export const HolyBeastBreakRewardViewUI = layout(
  sheet({ title: '分解' }, [
    text('当前选中兽灵分解可获得以下物品', { align: 'center' }),
    { list: list(SpiritCell, { w: 600, h: 156, across: true }) },
    line({ w: 600, h: 76, gap: 40 }, { closeBtn: button('取 消', 'common_json.btn_10'), btnGet: button('确 定') }),
  ]),
)
export const HolyBeastIllustratedViewUI = layout(
  sheet({ title: '兽灵图鉴' }, [
    { tabBtn: tab('初始,满星', 'common_json.tab_12', { w: 600, selectedIndex: 0 }) },
    { list: list(SpiritCell, { w: 624, h: 500, gap: 10 }) },
  ]),
)
export const HolyBeastTipsViewUI = layout(
  tip({ w: 620 }, [
    row({ gap: 18 }, [
      { item: use(ItemCellUI) },
      column({ align: 'left', gap: 4 }, { nameLb: name('', { w: 380 }), stateLb: hint('', { w: 380, align: 'left' }) }),
    ]),
    rule(),
    { skillLb: name('', { w: 540 }), skillDesc: text('', { w: 540, lines: 2 }) },
    { attrLb: hint('', { w: 540 }), attrPLb: hint('', { w: 540 }) },
    {
      btnBox: line(
        { w: 540, h: 66, gap: 18 },
        {
          btnOff: button('卸 下', 'common_json.btn_16'),
          btnOn: button('入 驻', 'common_json.btn_Small4'),
          btnUp: button('升 星', 'common_json.btn_New4'),
        },
      ),
    },
  ]),
)
