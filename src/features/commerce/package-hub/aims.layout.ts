import { drawTask } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { BILL, pageWall, stall, timeLeft } from '#cells/sale.layout'
import { sheet } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import type { Cell } from '#kit'
import { box, button, cell, count, hint, image, type Kids, layout, line, list, name, type Renderer, text, whole } from '#layout'
import { type Row, setButton } from '#play/rows'
import { RankRewardItem } from '#windows/rank.layout'
import './aims.pictures'

const WIDE = 704
const HIGH = 164
/** A page of what runs for a time: its scene, and its lines. */
const page = <C extends Cell, const K extends Kids>(skin: Skin, title: string, Line: Renderer<C>, kids: K) =>
  layout(
    whole([
      pageWall(),
      stall(
        skin,
        title,
        [
          timeLeft(),
          {
            descBox: box(
              { w: 330, h: 118, skin: 'common_json.common_bottom', rim: [14, 8, 14, 8] },
              { bannerDesc: text('', { lines: 3, size: 22 }) },
            ),
          },
        ],
        { list: list(Line, { y: 0, w: WIDE, bottom: 0, gap: 6, showHint: true }) },
      ),
      box({ y: 0, w: 720, h: BILL, touch: 'through' }, kids),
    ]),
  )

/** A level with its gift, of which there are only so many for all players. */
export interface LevelGift extends Row {
  level: number
  /** "升级达到40级(30/40)" */
  title: string
  left: number
}
export const LevelPackageItemUI = layout(WIDE, HIGH, [
  { bgImg: image('sale_json.pack_blue', { x: 0 }), badgeImg: image('sale_json.badge_tower-gold', { x: 18, y: 16, w: 104, h: 104 }) },
  { lvLb: count('', { x: 26, y: 46, w: 88, h: 50, size: 32, align: 'center' }) },
  { giftName: name('', { x: 150, y: 14, w: 370, h: 36, size: 25, align: 'left' }) },
  { rewardList: list(ItemJBN2, { x: 146, y: 56, w: 370, across: true, align: 'left', showHint: true }) },
  { leftTimes: count('', { x: 12, y: 122, w: 118, h: 32, size: 22, align: 'center' }) },
  { opBtn: button('领 取', 'common_json.btn_Small4', { right: 16, w: 156, h: 68 }) },
])
const LevelPackageItem = cell(LevelPackageItemUI, (ui, gift: LevelGift) => {
  const { state, level, title, left, items } = gift
  const isOpen = state === 'take'
  ui.bgImg.skin = isOpen ? 'sale_json.pack_gold' : state === 'done' ? 'sale_json.pack_ink' : 'sale_json.pack_blue'
  ui.badgeImg.skin = state === 'shut' ? 'sale_json.dull_tower-gold' : 'sale_json.badge_tower-gold'
  ui.lvLb.text = String(level)
  ui.giftName.text = title
  ui.leftTimes.text = `还剩${left}份`
  ui.rewardList.dataSource = items
  setButton(ui.opBtn, gift)
})
export const LevelPackageViewUI = page('sale/bill/zhaoyun-gift-blue.png', '等级礼包', LevelPackageItem, [])

/** A task or a goal: how far it has come, and what it brings. */
export interface Aim extends Row {
  title: string
  value: number
  target: number
}
export const CommonActivityCenterItemUI = layout(WIDE, HIGH, [
  { bgImg: image('sale_json.pack_gold', { x: 0 }) },
  { titleLb: name('', { x: 22, y: 14, w: 480, h: 36, size: 25, align: 'left' }) },
  { list: list(ItemJBN2, { x: 18, y: 56, w: 490, across: true, align: 'left', showHint: true }) },
  box({ x: 524, y: 18, w: 164, h: 30 }, [rate(164)]),
  {
    getBtn: button('领 取', 'common_json.btn_Small4', { right: 16, y: 66, w: 164, h: 70 }),
    imgGet: image('timepackage_json.taken', { right: 52, y: 60, visible: false }),
  },
])
const aim = (dress: 'red' | 'gold') =>
  cell(CommonActivityCenterItemUI, (ui, one: Aim) => {
    const isDone = one.state === 'done'
    ui.bgImg.skin = isDone ? 'sale_json.pack_ink' : `sale_json.pack_${dress}`
    ui.titleLb.text = one.title
    ui.list.dataSource = one.items
    drawTask(ui, one)
    setButton(ui.getBtn, one)
    ui.getBtn.skin = one.state === 'open' ? 'common_json.btn_15' : 'common_json.btn_Small4'
    ui.getBtn.visible = !isDone
    ui.imgGet.visible = isDone
  })
const YoungKingItem = aim('red')
const StarUpGiftItem = aim('gold')
const WealthyActItem = aim('gold')
const help = { x: 290, y: 22 }
/** The young king's tasks. */
export const YoungKingViewUI = page('sale/bill/sunquan-crown-red.png', '少年君主', YoungKingItem, [
  { tipBtn: button('', 'share_json.share_help', help) },
])
/** Gifts for raising the stars of heroes. */
export const StarUpGiftViewUI = page('sale/bill/zhuge-star-blue.png', '升星有礼', StarUpGiftItem, [
  { tipBtn: button('', 'share_json.share_help', help) },
])
/** Prizes for what is recharged while the event runs. */
export const CommonActivityViewUI = page('sale/bill/caocao-ingot-gold.png', '累计充值', aim('gold'), [])
/** Points toward goals, and a ranking of everybody's points. */
export const wealthyActPageUI = page('wealthyAct/bg/wealthy_banner1.png', '富甲天下', WealthyActItem, [
  { btnHelp: button('', 'share_json.share_help', help) },
  line({ x: 24, bottom: 14, w: 280, h: 116, gap: 24, align: 'left' }, [
    box({ w: 110, h: 116 }, [
      { btnRank: button('', 'wealthyAct_json.btn_wealthy_1', { y: 0 }) },
      count('积分榜', { bottom: 0, w: 108, align: 'center' }),
    ]),
    box({ w: 110, h: 116 }, [
      { btnReward: button('', 'wealthyAct_json.btn_wealthy_2', { y: 0 }) },
      count('排名奖励', { bottom: 0, w: 108, align: 'center' }),
    ]),
  ]),
])
export const wealthyRankRewardViewUI = layout(
  sheet({ title: '排名奖励' }, [
    { listReward: list(RankRewardItem, { w: 612, h: 700, gap: 5 }) },
    { tipLb: hint('活动结束后，根据最终排名，通过邮件发放奖励', { w: 600, align: 'center' }) },
  ]),
)
