import { disc } from '#cells/disc.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { FOOT, foot, nameplate, strip, tools } from '#framework/layout/frames'
import { box, button, count, hint, image, layout, line, name, panel, price, series, text, use, whole } from '#layout'
import './gem-mines.pictures'
import { RAILS } from './rails'

const TEN = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const
const FOUR = [1, 2, 3, 4] as const
const LINES = [1, 2, 3] as const

/** An area of a line: a chamber in the mountain, who holds it, and what is special there. */
export const MineItemUI = layout(240, 240, [
  { iconImg: image('mine/area/1.png', { x: 0, y: 0, touch: 'self' }), maskImg: image('mine_json.barred', { x: 0, y: 0, visible: false }) },
  {
    nameBg: image('mine_json.plate', { x: 24, y: -12, w: 216, h: 36 }),
    nameLb: name('', { x: 60, y: -11, w: 172, h: 32, size: 21, align: 'center' }),
  },
  { headIem: use(HeadItemCell2UI, { x: -6, y: -18, scale: 0.6, touch: 'none' }) },
  {
    robFlag: image('mine_json.robber', { x: 4, y: 100, touch: 'self', visible: false }),
    addFlag1: image('mine_json.addLegion', { x: 190, y: 42, touch: 'self' }),
    addFlag2: image('mine_json.addTime', { x: 190, y: 100, touch: 'self' }),
  },
  { meImg: image('mine_json.me', { x: 97, y: 34, visible: false }) },
  { plate: image('mine_json.plate', { x: 14, y: 160, w: 212, h: 70, touch: 'self' }) },
  { lvLb: name('', { x: 22, y: 164, w: 196, h: 32, size: 24, align: 'center' }) },
  { occupyTxt: hint('', { x: 18, y: 194, w: 204, h: 30, align: 'center' }) },
])

/** A mine of an area: what grows there, who digs it, and how well he guards it. */
export const MineCellUI = layout(300, 290, [
  { iconImg: image('mine/vein/1.png', { x: 50, y: 4, touch: 'self' }) },
  {
    lockBox: box(
      { x: 70, y: 0, w: 160, h: 36, skin: 'common_json.common_bottom', touch: 'none' },
      { lockLb: price('', { w: 130, h: 28, size: 21, align: 'center' }) },
    ),
  },
  { headItem: use(HeadItemCell2UI, { x: 4, y: 62, scale: 0.68, touch: 'none' }) },
  { addFlag: image('mine_json.addTime', { x: 4, y: 6, touch: 'self' }) },
  {
    itemBox: box({ x: 222, y: 58, w: 74, h: 74, touch: 'none' }, [
      { quaImg: image('common_json.quality0', { x: 0, y: 0, w: 74, h: 74 }), itemImg: image('', { x: 8, y: 8, w: 58, h: 58 }) },
      { numTxt: count('', { x: 2, y: 44, w: 68, h: 28, align: 'right' }) },
    ]),
  },
  { plate: image('mine_json.plate', { x: 52, y: 138, w: 196, h: 38, touch: 'self' }) },
  { lvLb: name('', { x: 60, y: 140, w: 180, h: 32, size: 23, align: 'center' }) },
  {
    imgNull: box({ x: 62, y: 182, w: 176, h: 42, skin: 'common_json.common_bottom', visible: false, touch: 'none' }, [
      hint('无人占领', { w: 140, align: 'center' }),
    ]),
    npcBox: box({ x: 62, y: 182, w: 176, h: 42, skin: 'common_json.common_bottom', visible: false, touch: 'none' }, [
      hint('守军把守', { w: 140, align: 'center' }),
    ]),
  },
  {
    infoBox: strip({ x: 0, y: 180, w: 300, h: 108 }, [
      { nameTxt: text('', { x: 12, y: 4, w: 276, h: 32, size: 21, align: 'center' }) },
      { flagImg: image('mine_json.same', { x: 10, y: 36 }), teamTxt: text('', { x: 46, y: 37, w: 208, h: 32, size: 21, align: 'center' }) },
      {
        defBtn: image('mine_json.guard', { x: 24, y: 66, w: 40, h: 40, touch: 'self' }),
        rateTxt: price('', { x: 70, y: 70, w: 160, h: 32, size: 22, align: 'center' }),
      },
    ]),
  },
])
export const MineRobberUI = layout(190, 250, [
  { robBox: box({ x: 95, y: 196, w: 0, h: 0, touch: 'none' }, []) },
  image('mine_json.plate', { x: 5, y: 208, w: 180, h: 38 }),
  { robName: name('', { x: 12, y: 210, w: 166, h: 32, size: 22, align: 'center' }) },
])

/** Side by side: mines above and below, robbers on the way between them. */
const STEP = 340
const cellAt = (i: number) => ({ x: 14 + Math.floor(i / 2) * STEP + (i % 2) * 26, y: (i % 2) * 604 })
/** What the two pages' windows move over. */
export const MineLineUI = layout(1480, 910, [
  image('mine/bg/rails.png', { x: 0, y: 0, h: 910 }),
  { cartBox: box({ x: 0, y: 0, w: 1480, h: 910, touch: 'none' }, []) },
  series('item', TEN, (_, i) => use(MineItemUI, { x: RAILS[i]![0] - 120, y: RAILS[i]![1] - 88 })),
  { glintBox: box({ x: 0, y: 0, w: 1480, h: 910, touch: 'none' }, []) },
])
export const MineAreaUI = layout(5 * STEP + 40, 910, [
  series('cell', TEN, (_, i) => use(MineCellUI, cellAt(i))),
  box({ x: 12, y: 340, w: 330, h: 200, skin: 'mine_json.board', touch: 'none' }, [
    name('军团同矿加成', { y: 22, w: 290, h: 32, align: 'center' }),
    series('addLb', LINES, (_, i) => hint('收益：+30% (人数：10/10)', { y: 62 + i * 38, w: 300, h: 32, isHtml: true, align: 'center' })),
  ]),
  series('rob', FOUR, (_, i) => use(MineRobberUI, { x: 410 + i * STEP, y: 318 })),
  { glintBox: box({ x: 0, y: 0, w: 5 * STEP, h: 910, touch: 'none' }, []) },
])

const PAGE = { x: 0, right: 0, h: 910 }
const counter = <const T extends string, const B extends string>(txt: T, btn: B) => {
  const named = { [txt]: text('可占矿数：10/10', { w: 190, align: 'center' }), [btn]: button('', 'common_json.btn_add') } as {
    readonly [K in T]: ReturnType<typeof text>
  } & {
    readonly [K in B]: ReturnType<typeof button>
  }
  return box({ w: 290, h: 56, skin: 'common_json.common_bottom' }, line({ gap: 12 }, [named]))
}
export const MineMainViewUI = layout([
  { bgImg: image('mine/bg/line1.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    box({ x: 0, right: 0, y: 160, bottom: FOOT + 66, touch: 'through' }, { p1: panel(PAGE), p2: panel({ ...PAGE, visible: false }) }),
    nameplate('宝矿之争', 'helpBtn'),
    box(
      { y: 92, w: 640, h: 60, touch: 'through' },
      LINES.flatMap((n, i) => [
        series('line', [n], () => image('mine_json.tab', { x: i * 214, y: 0, touch: 'self' })),
        series('lineTxt', [n], () => name(`矿线${'一二三'[i]}`, { x: i * 214, y: 14, w: 200, h: 36, align: 'center' })),
      ]),
    ),
    line({ bottom: FOOT + 4, w: 700, h: 64, gap: 18 }, [
      counter('robTxt', 'addBtn1'),
      counter('numTxt', 'addBtn2'),
      { arrowImg: image('mine_json.out', { w: 64, h: 64, touch: 'self' }) },
    ]),
    foot([
      tools([
        disc('shopBtn', 'mine_json.btnShop', '商店'),
        disc('logBtn', 'mine_json.btnLog', '日志'),
        disc('rankBtn1', 'mine_json.btnRank', '个人榜'),
        disc('rankBtn2', 'mine_json.btnLegion', '军团榜'),
        disc('myBtn', 'mine_json.btnMine', '我的矿'),
      ]),
    ]),
  ]),
])
