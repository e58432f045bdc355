import { TimeUtils } from '#base'
import { TIME, timeStrip } from '#cells/feast.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN3, rewards } from '#cells/item-cell'
import { namedTabs } from '#cells/page-tabs'
import { FOOT, foot, sheet, strip } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, cell, column, count, hint, image, layout, list, name, price, redDot, row, series, stack, text, use, whole } from '#layout'
import { countdown } from '#play/countdown'
import type { Item } from '#state'
import { placeText } from '#state/texts'
import '#cells/cells.pictures'
import '#cells/sale.pictures'
import { RankName } from './races'
import './ranking-race.pictures'

const prizes = () => list(ItemJBN3, { w: 262, across: true, align: 'left', showHint: true })
/** One place of a race: who holds it, or what it takes. */
export interface Place {
  rank: number
  name?: string
  level?: number
  value: string
  items: readonly Item[]
  draw?: (head: InstanceType<typeof HeadItemCell2UI>) => void
  tap?: () => void
}
export const ActRankItemUI = layout(
  690,
  row({ skin: 'common_json.row', gap: 10 }, [
    box({ w: 76, h: 100 }, [{ imgIcon: image('actRank_json.actRank_img1'), rankTxt: price('', { w: 76, align: 'center', size: 32 }) }]),
    box({ w: 104, h: 104 }, [
      { nullImg: image('rank_json.rank_imgNull'), item: use(HeadItemCell2UI, { scale: 0.8 }) },
      { lvTxt: count('', { bottom: 0, w: 104, align: 'center', size: 21 }) },
    ]),
    stack({ w: 180, gap: 4 }, { nameTxt: name('', { w: 180, size: 24 }), desTxt: hint('', { w: 180, lines: 2 }) }),
    { list: prizes() },
  ]),
)
export const ActRankItem = cell(ActRankItemUI, (ui, place: Place) => {
  ui.imgIcon.visible = place.rank < 4
  ui.imgIcon.skin = `actRank_json.actRank_img${Math.min(3, place.rank)}`
  ui.rankTxt.text = place.rank < 4 ? '' : String(place.rank)
  ui.nullImg.visible = !place.name
  ui.item.visible = !!place.name
  ui.lvTxt.text = place.level ? `${place.level}级` : ''
  ui.nameTxt.text = place.name ?? '上榜条件'
  ui.desTxt.text = place.value
  ui.list.dataSource = [...place.items]
  place.draw?.(ui.item)
  ui.setClickHandler(place.tap ?? (() => {}))
})

/** One of the first three, on the steps. */
export const ActRankShowItemUI = layout(222, 280, [
  { bonesBox: box({ x: 110, y: 200, w: 0, h: 0, touch: 'none' }, []) },
  { rankImg: image('actRank_json.actRank_img1', { x: 0, y: 146, w: 50, h: 50 }) },
  strip({ bottom: 0, w: 214, h: 72 }, [
    {
      nameLab: count('', { y: 4, w: 204, align: 'center', size: 23 }),
      lvLab: count('', { bottom: 4, w: 204, align: 'center', isHtml: true, size: 21 }),
    },
  ]),
])
/** A race that is still to come. */
export const ActRankHeraldCellUI = layout(690, 232, [
  { sprintImg: image('actRank/bg/herald0.png') },
  { thingImg: image('sale_json.thing_gift-red', { right: 44, y: 36, w: 150, h: 168 }) },
  { nameImg: image('actRank/bg/img_bannerGift.png', { x: 24, y: 20 }) },
  timeStrip({ x: 30, y: 150 }, { timeLabel: count('', TIME) }),
  { goto: box({ x: 0, y: 0, w: 690, h: 232, touch: 'self' }, []) },
])
export const ActRankHeraldCell = cell(
  ActRankHeraldCellUI,
  (ui, { kind, pic, words, time, tap }: { kind: number; pic: number; words: string; time: number; tap: () => void }) => {
    ui.sprintImg.skin = `actRank/bg/herald${pic}.png`
    ui.thingImg.skin = `sale_json.thing_${RankName[kind]?.thing ?? 'gift-red'}`
    ui.nameImg.skin = `actRank/bg/img_banner${kind || 'Gift'}.png`
    countdown(ui.timeLabel, time, (left) => words + TimeUtils.format4(left))
    ui.goto.setClickHandler(tap)
  },
)

const disc = (skin: Skin, words: string, right: number) =>
  box({ right, y: 64, w: 108, h: 130, touch: 'self' }, [
    image(skin, { y: 0, touch: 'none' }),
    count(words, { y: 96, w: 108, align: 'center', touch: 'none' }),
  ])
const TOP = 480
/** Where the races to come begin; who announces them looks over them. */
const HERALDS = 236
const OWN = 128
const SHOW = { 0: { x: 264, y: 9 }, 1: { x: 36, y: 56 }, 2: { x: 478, y: 75 } } as const
/** Riders race behind the lettering, or the first three stand on their steps; below is who follows them. */
export const ActRankMainViewUI = layout([
  { bg: image('actRank/bg/actRank_bg1.png', { x: 0, y: 0, touch: 'self' }) },
  whole([
    { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
    { track: box({ x: 0, right: 0, y: 262, h: 200, touch: 'none' }, []) },
    { boneBox: box({ x: 330, y: 0, w: 300, h: HERALDS + 14, touch: 'none' }, [{ crier: box({ x: 20, y: 26, w: 300, h: 322 }, []) }]) },
    { img_banner: image('actRank/bg/img_banner0.png', { x: 6, y: 10, w: 364, h: 95 }) },
    {
      timeBox: timeStrip(
        { x: 6, y: 118, w: 474 },
        { timeLab: count('1分钟刷新一次排名。剩余时间：29天23时59分', { ...TIME, w: 464, size: 21 }) },
      ),
    },
    { descBox: timeStrip({ x: 6, y: 170, w: 490 }, { desLb: count('活动结束时战力越高，奖励越丰厚', { w: 480, align: 'center' }) }) },
    {
      topThreeBox: box({ y: 170, w: 720, h: 318, visible: false, touch: 'through' }, [
        image('actRank_json.podium', { bottom: 0, h: 170 }),
        series('item', [2, 1, 0] as const, (n) => use(ActRankShowItemUI, { ...SHOW[n], scale: 0.86 })),
      ]),
    },
    { rankBtn: disc('actRank_json.rewards', '排行奖励', 112) },
    { giftBtn: disc('actRank_json.gift', '冲榜礼包', 4), giftRed: redDot({ right: 4, y: 62 }) },
    {
      rankBox: box({ x: 2, right: 2, y: TOP, bottom: FOOT + OWN - 8, skin: 'common/bg/common_bg23.png', rim: [12, 12, 12, 8] }, [
        { list: list(ActRankItem, { w: 690, gap: 6 }) },
      ]),
      heraldList: list(ActRankHeraldCell, { y: HERALDS, bottom: FOOT + 10, w: 690, gap: 12, visible: false }),
    },
    {
      myBox: box({ x: 2, right: 2, bottom: FOOT - 2, h: OWN, skin: 'common/bg/itembg.png', rim: [14, 8, 14, 8] }, [
        row({ gap: 10 }, [
          box({ w: 84, h: 90 }, [
            { RankImg: image('actRank_json.actRank_img1'), rankTxt: price('', { w: 84, align: 'center', size: 26 }) },
          ]),
          box({ w: 100, h: 100 }, [
            { myItem: use(HeadItemCell2UI, { scale: 0.78 }), lvTxt1: count('999级', { bottom: 0, w: 100, align: 'center', size: 21 }) },
          ]),
          column({ gap: 4, align: 'left' }, [
            { nameTxt: name('桃园结义大将军', { w: 180, size: 24 }) },
            { desTxt: hint('战力:1234.56亿', { w: 180 }) },
          ]),
          { rewardList: prizes() },
        ]),
      ]),
    },
    foot([{ typeList: namedTabs() }]),
  ]),
])

/** A medal for the first three places, and a text for the others. */
const place = () =>
  box({ w: 110, h: 92 }, [{ imgRank: image('actRank_json.actRank_img1'), rankLb: price('', { w: 110, align: 'center', size: 27 }) }])
export const ActRankCellUI = layout(
  628,
  row({ skin: 'common_json.row', gap: 10 }, [
    place(),
    { desTxt: text('战力:1234.56亿', { w: 160, lines: 2, align: 'center' }) },
    { goodsList: rewards(300) },
  ]),
)
const drawPlace = (ui: Pick<InstanceType<typeof ActRankCellUI>, 'imgRank' | 'rankLb'>, rank: number[]) => {
  ui.rankLb.text = placeText(rank)
  ui.imgRank.visible = !ui.rankLb.text
  ui.imgRank.skin = ui.rankLb.text ? '' : `actRank_json.actRank_img${rank[0]}`
}
export const ActRankCell = cell(ActRankCellUI, (ui, { rank, need, items }: { rank: number[]; need: string; items: readonly Item[] }) => {
  drawPlace(ui, rank)
  ui.desTxt.text = need
  ui.goodsList.dataSource = [...items]
})
export const ActRankWinUI = layout(
  sheet({ title: '排行奖励', gap: 10 }, [
    row({ w: 628 }, [
      hint('排名', { w: 110, align: 'center' }),
      hint('上榜条件', { w: 170, align: 'center' }),
      hint('奖励', { w: 300, align: 'center' }),
    ]),
    { list: list(ActRankCell, { w: 628, h: 760, gap: 8 }) },
    { tipTxt: hint('活动结束后，根据最终排名，通过邮件发放奖励', { w: 620, align: 'center' }) },
  ]),
)

/** What places bring: `rank` is [place] or [first, last]. */
export interface PlaceReward {
  rank: number[]
  reward: Item[]
}
export const ActRankRewardItemUI = layout(628, row({ skin: 'common_json.row', gap: 10 }, [place(), { goodsList: rewards(470) }]))
export const ActRankRewardItem = cell(ActRankRewardItemUI, (ui, { rank, reward }: PlaceReward) => {
  drawPlace(ui, rank)
  ui.goodsList.dataSource = reward
})
export const ActRankRewardWinUI = layout(
  sheet({ title: '排行奖励', gap: 10 }, [
    { list: list(ActRankRewardItem, { w: 628, h: 760, gap: 8 }) },
    { tipTxt: hint('', { w: 620, align: 'center' }) },
  ]),
)
