import { CostItem2UI } from '#cells/costs.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { MissionCell } from '#cells/mission.layout'
import { blankHint, dark, exhibit, popup, screen, sheet, strip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
  checkBox,
  column,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  number,
  price,
  row,
  series,
  stack,
  text,
  use,
} from '#layout'
import './three-kingdoms.pictures'

const WIDE = 648
const SEALS = [1, 2, 3, 4, 5, 6] as const

/** The closed book: six tasks, each for a part of its seal. */
export const ThreeKTaskViewUI = layout(
  screen({ title: '三国志', gap: 14 }, [
    box({ w: WIDE, h: 250 }, [
      image('records/bg/shelf.png'),
      image('records/book/close.png', { y: 6 }),
      line(
        { y: 146, w: 620, h: 92, gap: 10 },
        series('imgDebris', SEALS, () => image('records/seal/12.png')),
      ),
    ]),
    hint('完成任务集齐六枚残印，即可开启三国志'),
    { taskList: list(MissionCell, { w: WIDE, gap: 12 }) },
  ]),
)

/** The whole seal: a tap breaks it. */
export const ThreeKUnlockViewUI = layout([
  { blank_bg: dark(0.8) },
  box({ y: 380, w: 720, h: 460, touch: 'none' }, [
    image('records/book/close.png', { y: 40, w: 260, h: 260 }),
    line(
      { y: 320, w: 640, h: 92, gap: 10 },
      series('imgDebris', SEALS, () => image('records/seal/11.png')),
    ),
  ]),
  {
    boxBone: box({ x: 360, y: 540, w: 0, h: 0, touch: 'none' }, []),
    tipBox: box({ y: 870, w: 400, h: 48, touch: 'none' }, [image('common_json.common_bottom'), hint('点击任意处开启')]),
  },
])

const SLOT = 100
const SlotUI = layout(SLOT, SLOT, {
  emptyImg: image('common_json.quality0', { w: SLOT, h: SLOT, alpha: 0.7 }),
  imgStage: image('threeK/show/1000_2.png', { w: SLOT, h: SLOT }),
  icon: icon(80),
  effBox: box({ x: SLOT / 2, y: SLOT / 2, w: 0, h: 0, touch: 'none' }, []),
})
/** A figure on the ground. */
const FigureUI = layout(190, 210, {
  imgStage: image('common_json.halo', { y: 150, w: 170, h: 54 }),
  roleBox: box({ x: 95, y: 180, w: 0, h: 0, touch: 'none' }, []),
  emptyBox: strip({ y: 104, w: 150, h: 40 }, { emptyLb: hint('将影未得') }),
})
const side = (x: number, slots: readonly [3, 4, 5] | readonly [6, 7, 8]) =>
  slots.map((slot, i) => series('equipShowItem', [slot], () => use(SlotUI, { x, y: 20 + 112 * i })))
export const ThreeKViewUI = layout(
  screen(
    {
      title: '三国志',
      gap: 10,
      tabs: line(
        { w: 420, gap: 24 },
        { btnTQ: button('特 权', 'common_json.btn_17'), btnBattlePass: button('战 令', 'common_json.btn_16') },
      ),
    },
    [
      row({ w: WIDE, h: 62 }, [
        { txtLv: name('三国志 99级', { w: 190, align: 'left' }), txtUping: hint('升级中', { w: 200, align: 'center' }) },
        { btnLv: button('升 级', 'common_json.btn_15', { w: 150, guide: '点击三国志等级' }) },
      ]),
      box({ w: WIDE, h: 430 }, [
        image('records/bg/hall.png'),
        { equipShowItem1: use(FigureUI, { x: 136, y: 74 }), equipShowItem2: use(FigureUI, { x: 320, y: 74 }) },
        ...side(16, [3, 4, 5]),
        ...side(532, [6, 7, 8]),
        series('equipShowItem', [9, 10, 11], (_, i) => use(SlotUI, { x: 158 + 116 * i, y: 308 })),
        line({ y: 20, w: 380, h: 46, gap: 8 }, [
          name('典藏战力'),
          { txtFightValue1: number('common_json.numberline_power', 9_999_999, { w: 200, interval: -8 }) },
        ]),
      ]),
      box({ w: WIDE, h: 240 }, [
        {
          effBook: box({ x: 324, y: 100, w: 0, h: 0, touch: 'none' }, []),
          imgBook: image('records/book/close.png', { y: 2, touch: 'self' }),
        },
        { equipCell: use(ItemCellUI, { x: 40, y: 26 }), btnAuto: button('自 动', 'common_json.btn_Normal4', { right: 16, y: 66, w: 150 }) },
        hint('轻触书册翻阅', { y: 194, x: 130 }),
        { upLvlCostBox: use(CostItem2UI, { y: 196 }) },
      ]),
      {
        boxTaskRect: row({ w: WIDE, skin: 'common_json.row', gap: 12 }, [
          { taskRewardBox: use(ItemCellUI, { scale: 0.66 }) },
          column(
            { align: 'left', gap: 0 },
            { txtTaskDesc: text('', { w: 380 }), txtTaskRate: price('', { w: 380, align: 'left', size: 24 }) },
          ),
          { taskBtn: button('领 取', 'common_json.btn_Small4') },
        ]),
      },
    ],
  ),
)

interface Chance {
  name: string
  now: string
  next: string
  color: string
}
const ChanceCell = cell(
  layout(
    560,
    40,
    row(
      { w: 560 },
      {
        nameLb: name('', { w: 160, align: 'center' }),
        nowLb: price('', { w: 170, align: 'center' }),
        nextLb: price('', { w: 170, align: 'center' }),
      },
    ),
  ),
  (ui, { name, now, next, color }: Chance) => {
    ui.nameLb.text = name
    ui.nameLb.color = color
    ui.nowLb.text = now
    ui.nextLb.text = next
  },
)
/** The book's level: what it changes, what the next one takes, and how long it is still on its way. */
export const ThreeKLevelViewUI = layout(
  popup({ title: '三国志等级', gap: 12 }, [
    exhibit(
      580,
      [image('records/book/close.png', { w: 130, h: 130 })],
      [
        line(
          { w: 360, h: 52, gap: 24, align: 'left' },
          { nowLb: name('99级', { size: 32 }), arrow: image('common_json.btn_common_arrow2'), nextLb: name('99级', { size: 32 }) },
        ),
        hint('各品质出现的机会'),
      ],
    ),
    { list: list(ChanceCell, { w: 600, h: 330, gap: 6, touch: 'none' }) },
    { timeLb: text('', { w: 500, align: 'center' }), costBox: use(CostItem2UI) },
    box({ w: 600, h: 76 }, { opBtn: button('升 级'), topLb: alarm('已达最高等级') }),
  ]),
)

/** What the player waits for while pages turn by themselves. */
export const ThreeKAutoViewUI = layout(
  popup({ title: '自动翻阅', gap: 18 }, [
    exhibit(
      600,
      [image('records/book/open.png', { w: 130, h: 130 })],
      [name('遇到以下典藏时停止'), hint('空缺部位的典藏总会留下，其余自动出售', { lines: 2 })],
    ),
    column({ w: 600, gap: 14, skin: 'common_json.row' }, [
      line({ w: 560, h: 62, gap: 20 }, [
        text('品质达到'),
        {
          lessBtn: button('', 'common_json.btn_common_arrow1'),
          qualityLb: name('神授', { w: 120, align: 'center', size: 32 }),
          moreBtn: button('', 'common_json.btn_common_arrow2'),
        },
      ]),
      line({ w: 560, h: 50, gap: 30 }, { powerBox: checkBox('战力高于已穿戴'), bothBox: checkBox('两项须同时满足') }),
    ]),
    { startBtn: button('开 始') },
  ]),
)

const PieceUI = layout(
  270,
  300,
  column({ skin: 'common_json.row', gap: 8 }, [
    { titleLb: hint('已穿戴', { w: 240, align: 'center' }) },
    { cell: use(ItemCellUI) },
    { nameLb: name('', { w: 240, align: 'center' }) },
    { powerLb: price('', { w: 240, align: 'center' }) },
  ]),
)
/** A new piece, and the one in its place. */
export const ThreeKEquipViewUI = layout(
  sheet({ title: '典 藏', gap: 20 }, [
    line({ w: 620, h: 300, gap: 20 }, { worn: use(PieceUI), arrow: image('common_json.btn_common_arrow2'), found: use(PieceUI) }),
    { diffLb: name('', { w: 500, align: 'center', size: 30 }) },
    { choiceBox: line({ w: 600, h: 76, gap: 40 }, { sellBtn: button('出 售', 'common_json.btn_10'), wearBtn: button('替 换') }) },
  ]),
)

export const ThreeKEquipExtralRewardViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  stack({ y: 430, w: 720, h: 360, gap: 12 }, [
    box({ w: 500, h: 290 }, [
      image('common/bg/itembg.png', { x: 0, y: 0, w: 500, h: 290, touch: 'self' }),
      column({ y: 30, w: 440, h: 230, gap: 12 }, [
        text('额外产出以下道具', { align: 'center' }),
        { item: use(ItemCellUI), txtName: name('', { w: 420, align: 'center' }) },
      ]),
    ]),
    blankHint(),
  ]),
])
