import { TimeUtils } from '#base'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { HeroPlace, type Placed } from '#cells/hero-place'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { sheet, tip } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, line, list, name, price, row, text, use } from '#layout'
import { countdown } from '#play/countdown'
import type { Item } from '#state/items'
import './gem-mines.pictures'

const WIDE = 620
const HIGH = 176
/** A mine of a list: what grows there and where it lies. */
const mine = [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: HIGH }),
  { iconImg: image('mine/vein/1.png', { x: 8, y: 4, w: 172, h: 129 }) },
  image('mine_json.plate', { x: 10, y: 128, w: 168, h: 38 }),
  { lvLb: name('', { x: 16, y: 130, w: 156, h: 32, size: 22, align: 'center' }) },
] as const
export interface OwnMine {
  gem: number
  name: string
  line: string
  items: Item[]
  /** The second at which its output is full, and how long that takes. */
  full: number
  time: number
  look: () => void
  leave: () => void
}
export const MineMeItemUI = layout(WIDE, HIGH, [
  ...mine,
  {
    line: hint('(矿线一)', { x: 194, y: 14, w: 100, align: 'left' }),
    timeLb: text('', { x: 294, y: 12, w: 316, isHtml: true, align: 'right' }),
  },
  { list: list(ItemJBN3, { x: 194, y: 64, w: 262, gap: 8, across: true, align: 'left', showHint: true }) },
  {
    getBtn: button('前 往', 'common_json.btn_Small4', { right: 12, y: 48, w: 136, h: 56 }),
    abanBtn: button('弃 矿', 'common_json.btn_10', { right: 12, y: 110, w: 136, h: 56 }),
  },
])
export const MineMeItem = cell(MineMeItemUI, (ui, one: OwnMine) => {
  ui.iconImg.skin = `mine/vein/${one.gem}.png`
  ui.lvLb.text = one.name
  ui.line.text = one.line
  ui.list.dataSource = one.items
  const dug = (seconds: number) => `挖掘时间:<font color='#4c8b72'>(${TimeUtils.format4(seconds)})</font>`
  countdown(ui.timeLb, one.full, (left) => dug(one.time - left), dug(one.time))
  ui.getBtn.setClickHandler(one.look)
  ui.abanBtn.setClickHandler(one.leave)
})
export const MineMeWinUI = layout(
  sheet({ title: '我的矿山' }, [
    box({ w: WIDE, h: 724 }, [
      { list: list(MineMeItem, { w: WIDE, h: 724, gap: 6 }) },
      { nullBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
    line({ h: 76, gap: 50 }, [
      line({ gap: 12 }, { numTxt: text('数量：10/10'), addBtn: button('', 'common_json.btn_add') }),
      { getBtn: button('一键采集', 'common_json.btn_19', { w: 230 }) },
    ]),
  ]),
)

export interface Team {
  team: number
  heroes: Placed[]
}
export const MineDetailRoleItemUI = layout(WIDE, 166, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 166 }),
  { teamLb: name('', { y: 6, w: 200, align: 'center' }), roleList: list(HeroPlace, { y: 50, w: 590, across: true, gap: 12 }) },
])
export const MineDetailRoleItem = cell(MineDetailRoleItemUI, (ui, { team, heroes }: Team) => {
  ui.teamLb.text = `队伍${team}`
  ui.roleList.dataSource = heroes
})
/** The cave, with what is told about it lying over its lower edge. */
const cave = [{ caveImg: image('mine/bg/look1.png') }, { iconImg: image('mine/vein/1.png', { x: 28, y: 56 }) }] as const
const plate = { skin: 'common_json.common_bottom', rim: 0 } as const
/** A mine that somebody may hold. Its owner sees the last two buttons, everybody else the first. */
export const MineDetailWinUI = layout(
  sheet({ title: '矿脉详情', gap: 10 }, [
    box({ w: WIDE, h: 250 }, [
      ...cave,
      box({ x: 14, y: 12, w: 230, h: 44, ...plate }, { lvLb: name('', { w: 220, align: 'center' }) }),
      box({ right: 14, y: 14, w: 330, h: 222, skin: 'common/bg/itembg.png', rim: 10 }, [
        { headItem: use(HeadItemCell2UI, { x: 4, y: 4, scale: 0.78 }) },
        { nameTxt: name('', { x: 100, y: 10, w: 204, align: 'left' }), teamTxt: hint('', { x: 100, y: 48, w: 204, align: 'left' }) },
        {
          guardTxt: text('', { x: 4, y: 106, w: 300, h: 32, isHtml: true }),
          addTxt: text('', { x: 4, y: 140, w: 300, h: 32, isHtml: true }),
        },
        { timeLb: text('', { x: 4, y: 172, w: 300, h: 30, isHtml: true }) },
      ]),
    ]),
    { list: list(ItemJBN2, { w: 590, across: true, gap: 12 }) },
    { teamList: list(MineDetailRoleItem, { w: WIDE, h: 340, gap: 8 }) },
    line(
      { h: 78, gap: 40 },
      {
        fightBtn: button('抢 夺'),
        abanBtn: button('弃 矿', 'common_json.btn_10', { visible: false }),
        getBtn: button('采 集', 'common_json.btn_19', { visible: false }),
      },
    ),
  ]),
)
export interface Gain {
  name: string
  value: string
}
export const MineAttrItem = cell(
  layout(
    284,
    44,
    row({ skin: 'common_json.common_bottom' }, { nameLb: hint('伤害减免'), valLb: price('+99.99%', { w: 110, align: 'right' }) }),
  ),
  (ui, { name, value }: Gain) => {
    ui.nameLb.text = name
    ui.valLb.text = value
  },
)
/** A robber on the way between the mines: his band, and what he carries away. */
export const MineRobDetailWinUI = layout(
  sheet({ title: '矿区山贼', gap: 12 }, [
    box({ w: WIDE, h: 250 }, [
      image('mine/bg/look6.png'),
      { figureBox: box({ x: 310, y: 232, w: 0, h: 0, touch: 'none' }, []) },
      box({ x: 14, y: 12, w: 200, h: 44, ...plate }, { nameLb: name('', { w: 190, align: 'center' }) }),
      box({ right: 14, bottom: 12, w: 240, h: 44, ...plate }, { powerLb: price('', { w: 230, size: 22, align: 'center' }) }),
    ]),
    { roleList: list(HeroPlace, { w: 590, across: true, gap: 12 }) },
    { attrList: list(MineAttrItem, { w: 590, h: 44, gap: 8 }) },
    name('击退奖励'),
    { rewardList: list(ItemJBN2, { w: 590, across: true, gap: 12 }) },
    { timeLb: text('', { w: 580, isHtml: true, align: 'center' }) },
    { getBtn: button('挑 战') },
  ]),
)

export interface Seizure {
  gem: number
  name: string
  line: string
  /** 0: taken from the player; 1: he has taken it. */
  type: 0 | 1
  robber: string
  legion: string
  time: string
  revenge?: () => void
  replay?: () => void
}
export const MineLogItemUI = layout(WIDE, HIGH, [
  ...mine,
  { flagImg: image('mine_json.img_mine11', { x: 132, y: 6 }) },
  {
    line: hint('(矿线一)', { x: 194, y: 14, w: 110, align: 'left' }),
    timeLb: hint('12-24 23:59', { right: 14, y: 14, w: 170, align: 'right' }),
  },
  hint('抢夺者：', { x: 194, y: 58, w: 100, align: 'left' }),
  hint('所属军团：', { x: 194, y: 94, w: 120, align: 'left' }),
  {
    nameTxt: name('', { x: 284, y: 56, w: 180, size: 23, align: 'left' }),
    teamTxt: name('', { x: 306, y: 92, w: 160, size: 23, align: 'left' }),
  },
  {
    getBtn: button('复 仇', 'common_json.btn_New4', { right: 12, y: 48, w: 136, h: 56 }),
    btnPlayBack: button('回 放', 'common_json.btn_16', { right: 12, y: 110, w: 136, h: 56 }),
  },
])
export const MineLogItem = cell(MineLogItemUI, (ui, one: Seizure) => {
  ui.iconImg.skin = `mine/vein/${one.gem}.png`
  ui.flagImg.skin = `mine_json.img_mine1${(one.type + 1) as 1 | 2}`
  ui.lvLb.text = one.name
  ui.line.text = one.line
  ui.timeLb.text = one.time
  ui.nameTxt.text = one.robber
  ui.teamTxt.text = one.legion || '无'
  ui.nameTxt.color = ui.teamTxt.color = one.type ? '#4C8B72' : '#B64747'
  for (const [button, act] of [
    [ui.getBtn, one.revenge],
    [ui.btnPlayBack, one.replay],
  ] as const) {
    button.visible = !!act
    button.setClickHandler(() => act?.())
  }
})
export const MineLogWinUI = layout(
  sheet({ title: '矿山日志' }, [
    box({ w: WIDE, h: 722 }, [
      { list: list(MineLogItem, { w: WIDE, h: 722, gap: 6 }) },
      { nullBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
/** What a flag over a mine means. */
export const MineTipWinUI = layout(
  tip({ w: 480 }, [
    { tipsImg: image('mine_json.addLegion') },
    { titleLab1: name('', { w: 400, size: 28, align: 'center' }) },
    { descLab: text('', { w: 400, lines: 3, isHtml: true }) },
  ]),
)
