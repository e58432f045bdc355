import { gleam } from '#cells/air.layout'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { pageTabs } from '#cells/page-tabs'
import { FOOT, folding, foot, heading, sheet } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import type { Button } from '#kit'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  icon,
  image,
  type Kids,
  known,
  layout,
  line,
  list,
  name,
  price,
  text,
  title,
  whole,
} from '#layout'
import { type Row, setButton } from '#play/rows'
import { set } from '#set'
import { stackOf } from '#state/item-info'
import type { Prize } from '#state/items'
import { BILL, SKY } from './sale.pictures'

export { BILL }

/** Behind a whole screen that sells. */
export const saleWall = () => image('sale/bg/wall.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' })
/** Where a page ends that covers another window's board and leaves its foot, and what lies behind such a page. */
export const ABOVE_FOOT = FOOT + 8
export const pageWall = () => image('sale/bg/page.jpg', { x: 0, right: 0, y: -200, bottom: ABOVE_FOOT, touch: 'self' })
/** What it is called, and what else is said of it on the left. */
const sign = <const K extends Kids>(title: string, kids: K) =>
  [{ titleLabel: heading(title) }, column({ x: 28, y: 86, w: 330, align: 'left', gap: 12 }, kids)] as const
/** The head of a page that sells: the scene in which it is dressed, its name, and what else stands before it on the left. */
export const bill = <const K extends Kids>(skin: Skin, title: string, kids: K) =>
  box({ y: 0, w: 720, h: BILL, touch: 'through' }, [
    { bannerImg: image(skin, { x: -120, right: -120, y: BILL - known(skin).height }) },
    gleam({ x: 300, y: 30, w: 400, h: 320 }),
    ...sign(title, kids),
  ])
/** The same above goods that may be few: they lie at the foot of the page then, and their scene comes down with them. */
export const stall = <const K extends Kids, const G extends Kids>(skin: Skin, title: string, kids: K, goods: G, bottom = ABOVE_FOOT) =>
  box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'through' }, [
    folding(
      SKY - 100,
      box({ y: BILL, w: 720, bottom, touch: 'through' }, [
        { bannerImg: image(skin, { x: -120, right: -120, y: -known(skin).height }) },
        gleam({ x: 300, y: 30 - BILL, w: 400, h: 320 }),
        box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'through' }, goods),
      ]),
    ),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, sign(title, kids)),
  ])
/** The same where a single offer is all there is: its scene is twice as high. */
export const grandBill = <const K extends Kids>(skin: Skin, title: string, kids: K) =>
  box({ y: 0, w: 720, h: 2 * BILL, touch: 'through' }, [
    { bannerImg: image(skin, { x: -120, right: -120, y: -100 }) },
    gleam({ x: 200, y: 80, w: 480, h: 560 }),
    ...sign(title, kids),
  ])
/** The same where what is on offer lies at the foot of the screen, so high, and its scene rises behind it. */
export const hall = <const K extends Kids>(skin: Skin, title: string, high: number, kids: K) =>
  box({ y: 0, w: 720, bottom: 0, touch: 'through' }, [
    box({ x: 0, bottom: high - 30, w: 0, h: 0, touch: 'none' }, [
      { bannerImg: image(skin, { x: -120, y: -known(skin).height }) },
      gleam({ x: 200, y: -600, w: 480, h: 520 }),
    ]),
    ...sign(title, kids),
  ])
/** How long it is on sale. */
export const timeLeft = () =>
  box(
    { w: 316, h: 40, skin: 'common_json.common_bottom', rim: 0 },
    { endTime: hint('剩余时间：29天23时59分', { w: 300, align: 'center' }) },
  )

/** A poster in a window: what is on offer, and a few words about it. */
export const poster = (skin: Skin) =>
  box({ w: 620, h: 250, rim: 0 }, [
    { posterImg: image(skin) },
    { posterLb: title('', { x: 26, y: 24, w: 330, size: 46, align: 'left' }) },
    { noteLb: count('', { x: 28, y: 92, w: 300, h: 130, lines: 4, size: 23 }) },
  ])

/** Where a page ends under which tongues turn the pages. */
export const ABOVE_TABS = FOOT + 28
/** A whole screen that sells, for `tabWin`: its pages are the spots at `place`. */
export const saleHub = (place: string, names: Readonly<Record<number, string>>, wide?: number) =>
  layout([whole(saleWall()), { mc: box([]) }, whole(foot([{ tabs: pageTabs(place, names, {}, { wide }) }]))])

/** Whether its button names a price that is paid in things of the game; one that is still barred tells it, too. */
export const isAmount = ({ label }: Row) => /^\d+$/.test(label)
/** Gold pays, green claims. */
export const drawSale = (button: Button, row: Row) => {
  setButton(button, row)
  button.skin = row.state === 'open' ? 'common_json.btn_Normal4' : 'common_json.btn_Small4'
}
/** A pack or a card: what it is called, what is in it, what is left of it, and its price. */
export interface Pack extends Row {
  /** What stands for it, and its colour: "gift-gold", also where a table names none. */
  look?: string
  name: string
  /** How often it is still to be had, or how long. */
  limit: string
  /** A corner's words: "3折". */
  tag?: string
  /** What its price is counted in, if it isn't money. */
  coin?: string
  /** A tap on its picture tells more about it. */
  about?: () => void
}
export const PackUI = layout(700, 164, [
  { imgBg: image('sale_json.pack_gold'), iconImg: image('sale_json.thing_gift-gold', { x: 12 }) },
  { txtName: name('', { x: 150, y: 16, w: 374, h: 34, size: 26, align: 'left' }) },
  { list: list(ItemJBN2, { x: 144, y: 56, w: 374, gap: 3, across: true, align: 'left', showHint: true }) }, // four fit
  { txtLimit: hint('每日限购99/99次', { right: 12, y: 8, w: 164, lines: 2, size: 21, align: 'center', verticalAlign: 'middle' }) },
  {
    btnOK: button('免费领取', 'common_json.btn_Normal4', { right: 10, y: 66, w: 168 }),
    costBox: line({ right: 20, y: 69, w: 148, h: 54, gap: 4, touch: 'none' }, { costImg: icon(32), costNum: count('', { size: 24 }) }),
  },
  {
    boxDiscount: box({ x: 4, y: 4, w: 92, h: 40, touch: 'none' }, [
      image('sale_json.tag', { x: 0, y: 0 }),
      { tagLb: count('', { x: 0, w: 84, size: 22, align: 'center' }) },
    ]),
  },
])
export const drawPack = (ui: InstanceType<typeof PackUI>, pack: Pack) => {
  const { look = 'gift-gold', name, limit, tag = '', coin, items } = pack
  ui.imgBg.skin = `sale_json.pack_${look.split('-')[1]}`
  ui.iconImg.skin = `sale_json.thing_${look}`
  ui.txtName.text = name
  ui.txtLimit.text = limit
  ui.list.dataSource = items
  ui.boxDiscount.visible = !!tag
  ui.tagLb.text = tag
  ui.iconImg.touch = pack.about ? 'self' : 'none'
  ui.iconImg.setClickHandler(() => pack.about?.())
  ui.costBox.visible = !!coin && isAmount(pack)
  drawSale(ui.btnOK, ui.costBox.visible ? { ...pack, label: '' } : pack)
  if (coin) ui.costImg.skin = coin
  ui.costNum.text = pack.label
}
export const PackLine = cell(PackUI, drawPack)

/** Packs, or whatever else is listed beneath a scene. */
export const packs = () => ({ list: list(PackLine, { y: 0, w: 700, bottom: 0, gap: 8, showHint: true }) })
/** A page of packs: its scene, how long they are sold, and the packs. */
export const packPage = <const K extends Kids>(skin: Skin, title: string, kids: K) =>
  whole([saleWall(), stall(skin, title, [timeLeft()], packs()), box({ x: 20, y: 150, w: 420, h: BILL - 160, touch: 'through' }, kids)])

/** What a purchase brings at once, and its price; stands on the bar at the screen's foot. */
export const till = (words = '立即获得', bottom = FOOT - 10) =>
  box({ x: 0, right: 0, bottom, h: 134, skin: 'common/bg/itembg.png', rim: 0 }, [
    box({ w: 690 }, [
      {
        buyBox: box({ h: 134, w: 690 }, [
          box(
            { x: 14, y: -18, w: 130, h: 38, skin: 'common_json.common_bottom', rim: 0 },
            { buyTip: hint(words, { w: 120, align: 'center' }) },
          ),
          { rewardList: list(ItemJBN2, { x: 18, y: 28, w: 410, across: true, align: 'left', showHint: true }) },
          { btnBuy: button('¥68购买', 'common_json.btn_Normal4', { right: 16, w: 230, h: 84 }) },
        ]),
      },
      { btnAuto: button('一键领取', 'common_json.btn_19', { w: 260, visible: false }) },
    ]),
  ])

/** A level of a pass or a fund. */
export interface Step extends Row {
  /** The shape and colour of its badge: "seal-gold". */
  dress: string
  /** A number, or a few characters on two lines. */
  level: string
  /** How many of its first things are for everybody. */
  free?: number
  reached: boolean
  /** Its button leads to where it can be worked for. */
  leads?: boolean
}
const WIDE = 700
const HIGH = 126
const parts = (left: number) =>
  [
    { wayImg: image('sale_json.way0', { x: left + 37, y: 0 }), numBg: image('sale_json.badge_seal-gold', { x: left, y: 17 }) },
    { floorLb: count('', { x: left + 7, y: 27, w: 78, h: 72, size: 30, lines: 2, align: 'center', verticalAlign: 'middle' }) },
    { lockMask: image('sale_json.lock', { x: left + 90, y: 8 }), btnGo: button('未达成', 'common_json.btn_Small4', { right: 12, w: 128 }) },
  ] as const
const stepUI = (wide: number) =>
  layout(wide, HIGH, [
    { imgBg: image('sale_json.step_gold', { x: 0, w: wide }) },
    { freeList: list(ItemJBN2, { x: 20, w: 92, across: true }) },
    { list: list(ItemJBN2, { x: 246, w: wide - 398, across: true, align: 'left', showHint: true }) },
    ...parts(130),
  ])
const rungUI = (wide: number) =>
  layout(wide, HIGH, [
    { imgBg: image('sale_json.rung_gold', { x: 0, w: wide }) },
    { list: list(ItemJBN2, { x: 118, w: wide - 276, across: true, align: 'left', showHint: true }) },
    ...parts(0),
  ])
type Parts = Pick<InstanceType<ReturnType<typeof rungUI>>, 'imgBg' | 'wayImg' | 'numBg' | 'floorLb' | 'lockMask' | 'btnGo' | 'list'>
const draw = (ui: Parts, of: 'step' | 'narrow' | 'rung', one: Step) => {
  const { dress, level, reached, items, free = 0 } = one
  const sold = items.slice(free)
  ui.imgBg.skin = `sale_json.${of}_${dress.split('-')[1]}`
  ui.wayImg.skin = `sale_json.way${Number(reached)}`
  ui.numBg.skin = `sale_json.${reached ? 'badge' : 'dull'}_${dress}`
  ui.floorLb.size = Number(level) ? 30 : level.length > 2 ? 21 : 25
  ui.floorLb.text = level
  // A lock on each would hide what there is to be had.
  ui.lockMask.visible = sold.some(({ state }) => state === 'locked')
  ui.list.dataSource = sold.map((item) => (item.state === 'locked' ? { ...item, state: undefined } : item))
  drawSale(ui.btnGo, one)
  if (one.leads) ui.btnGo.skin = 'common_json.btn_15'
}
/** How wide they are in a window, which has less room. */
export const NARROW = 620
/** A level of a pass: what everybody gets, how far it is, and what its buyers get. */
export const stepLine = (wide = WIDE) =>
  cell(stepUI(wide), (ui, one: Step) => {
    draw(ui, wide < WIDE ? 'narrow' : 'step', one)
    ui.freeList.dataSource = one.items.slice(0, Math.min(1, one.free ?? 0))
  })
/** A level of a fund, which has nothing for everybody. */
export const rungLine = (wide = WIDE) => cell(rungUI(wide), (ui, one: Step) => draw(ui, 'rung', one))
/** What stands above the columns of a pass. */
export const stepHeads = (wide = WIDE, free = '普通奖励', way = '等级', sold = '进阶奖励') =>
  box({ w: wide, h: 40, skin: 'common_json.common_bottom', rim: 0 }, [
    { freeLb: hint(free, { x: 0, w: 132, align: 'center' }) },
    { wayLb: hint(way, { x: 130, w: 92, align: 'center' }) },
    { soldLb: hint(sold, { x: 226, w: wide - 370, align: 'center' }) },
  ])

/** Where the free prize and those of the two tracks begin. */
const FREE = 94
const FIRST = 214
const SECOND = 456
/** A level of a pass with two tracks for sale. */
export interface TwoTracks {
  level: number
  reached: boolean
  free: Prize
  /** What each of the tracks adds, and whether it has been bought. */
  tracks: readonly [Prize[], Prize[]]
  bought: readonly [boolean, boolean]
  /** Something of it waits. */
  claim?: () => void
}
const track = { w: 214, across: true, gap: 6, showHint: true } as const
const TrackLine = cell(
  layout(WIDE, HIGH, [
    image('sale_json.free', { x: FREE }),
    image('sale_json.track_red', { x: FIRST }),
    image('sale_json.track_gold', { x: SECOND }),
    { wayImg: image('sale_json.way0', { x: 37, y: 0 }), numImg: image('sale_json.badge_seal-red', { x: 0, y: 17 }) },
    { valLb: count('', { x: 7, y: 27, w: 78, h: 72, size: 30, align: 'center', verticalAlign: 'middle' }) },
    { item: list(ItemJBN2, { x: FREE + 8, w: 100, across: true }) },
    { list1: list(ItemJBN3, { x: FIRST + 11, ...track }), list2: list(ItemJBN3, { x: SECOND + 11, ...track }) },
    { imgLock1: image('sale_json.lock', { x: FIRST + 4, y: 6 }), imgLock2: image('sale_json.lock', { x: SECOND + 4, y: 6 }) },
  ]),
  (ui, { level, reached, free, tracks, bought, claim }: TwoTracks) => {
    ui.valLb.text = String(level)
    ui.wayImg.skin = `sale_json.way${Number(reached)}`
    ui.numImg.skin = `sale_json.${reached ? 'badge' : 'dull'}_seal-red`
    // A level that waits is claimed wherever it is tapped; else its things tell about themselves.
    const shown = (items: Prize[]) => (claim ? items.map((item) => set(stackOf(item), { showDetail: false })) : items)
    ui.item.dataSource = free ? shown([free]) : []
    ui.list1.dataSource = shown(tracks[0])
    ui.list2.dataSource = shown(tracks[1])
    for (const list of [ui.item, ui.list1, ui.list2]) list.clickHandler = claim
    ui.setClickHandler(() => claim?.())
    ui.touchEnabled = !!claim
    ui.imgLock1.visible = !bought[0]
    ui.imgLock2.visible = !bought[1]
  },
)
/** The levels of such a pass beneath its `bill`: what all get, what its tracks add, and what they cost. */
export const tracks = (first: string, second: string) => {
  const head = (word: string, x: number, w: number) => hint(word, { x, w, align: 'center' })
  return [
    box({ y: BILL - 20, w: WIDE, h: 42, skin: 'common_json.common_bottom', rim: 0 }, [
      head('等级', 0, 92),
      head('常规奖励', FREE, 116),
      head(first, FIRST, 236),
      head(second, SECOND, 236),
    ]),
    { list: list(TrackLine, { y: BILL + 26, w: WIDE, bottom: FOOT + 84, gap: 0 }) },
    line({ bottom: FOOT, w: WIDE, h: 78, gap: 40 }, [
      {
        btnBuy1: button('¥68解锁', 'common_json.btn_New4', { w: 290 }),
        btnBuy2: button('¥128解锁', 'common_json.btn_Normal4', { w: 290 }),
      },
    ]),
  ] as const
}
/** In the bar beneath them. */
export const claimAll = () => ({ btnAuto: button('一键领取', 'common_json.btn_19', { w: 260 }) })
/** What a pass, or one of its tracks, brings its buyers: at once, and on the way. */
export const passBuy = () =>
  sheet({ title: '战令赠礼' }, [
    poster('sale/poster/guanyu-tally-gold.png'),
    { headLb1: text('激活可直接领取奖励') },
    { rewardList1: list(ItemJBN2, { w: 592, across: true, gap: 10, showHint: true }) },
    { headLb2: text('活动期间可领取奖励') },
    { rewardList2: list(ItemJBN2, { w: 592, h: 200, gap: 10 }) },
    { btnBuy: button('¥68购买', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
  ])
/** What everybody gets once enough players have bought a pass or a fund, and what its buyers get besides. */
export const benefits = () =>
  sheet({ title: '全服福利', gap: 12 }, [
    line([text('已购买次数'), { valLb: price('', { size: 30 }) }]),
    hint('购买玩家越多奖励越丰厚，已购买玩家可解锁更壕奖励'),
    stepHeads(NARROW, '免费奖励', '达成条件', '高阶奖励'),
    { list: list(stepLine(NARROW), { w: NARROW, h: 5 * 126, gap: 0 }) },
  ])
