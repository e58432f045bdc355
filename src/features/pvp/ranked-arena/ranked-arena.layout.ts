import { seat } from '#cells/disc.layout'
import { chests } from '#cells/goals.layout'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { pageTabs } from '#cells/page-tabs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { drawStars } from '#cells/stars'
import { BLOCK, FEET, PLACE, podium } from '#features/pvp/hub/podium'
import { DuelItem, PlacePrizeItem, placePrizeHeads } from '#features/pvp/hub/rows.layout'
import { FOOT, foot, heading, sheet, strip } from '#framework/layout/frames'
import {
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
  tab,
  text,
  use,
  whole,
} from '#layout'
import { showPlayer } from '#play/players'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './ranked-arena.pictures'

const TAB = 156
/** Where the sign lies on the corner of a tab, by the tab's place. */
export const signAt = (place: number) => 194 + TAB * place
export const NewArenaMainViewUI = layout([
  image('common_json.black', { x: -140, y: -200, w: 1000, h: 1700, touch: 'self' }),
  { mc: box({ x: 0, y: 0, w: 720, h: 1280 }, []) },
  whole([
    foot([{ tabs: pageTabs('arena', ['无双演武', '巅峰争霸'], {}, { wide: TAB }) }]),
    { imgSign: image('newarena_json.sign', { x: signAt(1), bottom: FOOT - 26, visible: false }) },
  ]),
])

/** One of a player's heroes; the cell stands at half its size. */
export const NewArenaShowGridUI = layout(114, 114, [
  { quaImg: image('common_json.quality0'), roleIcon: icon(86) },
  { maskImg: image('common_json.bagbg', { y: 84, visible: false }), starBox: box({ y: 84, w: 100, h: 20 }, []) },
  { campIcon: image('common_json.smallcamp_1', { x: 4, y: 4 }) },
])
export interface Shown {
  icon: string
  quality: number
  camp: number
  stars: number
}
const NewArenaShowGrid = cell(
  layout(58, 58, { one: use(NewArenaShowGridUI, { scale: 0.5 }) }),
  ({ one }, { icon, quality, camp, stars }: Shown) => {
    drawStars(one.starBox, stars)
    one.maskImg.visible = stars > 0
    one.roleIcon.skin = icon
    one.quaImg.skin = `common_json.quality${quality}`
    one.campIcon.skin = `common_json.smallcamp_${camp}`
  },
)
/** One of the first three. */
export const NewArenaShowItemUI = layout(...PLACE, [
  {
    blockBox: box(BLOCK, [
      { nameLab: count('', { y: 24, w: 196, size: 25, align: 'center' }), capLab: hint('', { y: 60, w: 196, size: 21, align: 'center' }) },
      { campList: list(NewArenaShowGrid, { y: 94, w: 194, h: 58, gap: 10, across: true }) },
      { likeBtn: button('999', 'newarena_json.like', { y: 162 }) },
      image('newarena_json.heart', { x: 34, y: 172 }),
    ]),
  },
  { bonesBox: box(FEET, []) },
  { rankImg: image('newarena_json.newarena_rank1', { x: 82, y: BLOCK.y + 8, w: 68, h: 68 }) },
])

const PANEL = 340
/** One's own place below those of the first three. */
export const NewArenaTabView1UI = layout([
  whole([
    box({ bottom: FOOT + PANEL - 30, w: 720, h: 20, touch: 'none' }, [image('arena/bg/ring.jpg', { x: -120, y: -1300 })]),
    { gloryBox: box({ ...podium(FOOT + PANEL - 24), touch: 'none' }, []) },
    { rankBox: box(podium(FOOT + PANEL - 24), []) },
    heading('无双演武'),
    strip({ x: 18, y: 76, w: 364, h: 40 }, { timeLabel: text('赛季时间', { w: 350, size: 23, isHtml: true, align: 'center' }) }),
    column({ right: 8, y: 78, w: 92, h: 290, gap: 10 }, [
      { recordBtn: seat('战报', 'arena_json.report') },
      { defenceBtn: seat('布防', 'arena_json.defence') },
      { shopBtn: seat('商店', 'arena_json.shop') },
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      box({ w: 664 }, [
        { myRankLabel: name('我的排名：9999', { x: 10, y: -2, w: 230, align: 'left', size: 26 }) },
        { myScoreLabel: text('我的积分：99999', { x: 236, y: 0, w: 206, size: 24, align: 'left' }) },
        { likeLabel: text('被膜拜的次数:9999', { x: 444, y: 0, w: 216, size: 24, align: 'right' }) },
        box({ y: 34, w: 650, h: 150, touch: 'through' }, [chests(640)]),
        {
          costLabel: text('挑战券数：9999', { x: 10, y: 212, w: 196, size: 24, align: 'left' }),
          addBtn: button('', 'common_json.btn_add', { x: 208, y: 204 }),
        },
        { challengeBtn: button('挑 战', 'common_json.btn_9', { x: 370, y: 192, w: 290, guide: '演武挑战' }) },
        { tipsLabel: hint('系统提示:赛季结束时将通过邮件发放排名奖励', { y: 264, w: 660, size: 21, align: 'center' }) },
      ]),
    ]),
  ]),
])

/** One of those who may be challenged. How his strength compares is seen before a number is read. */
export interface Rival {
  head: string
  titleWear?: number
  wearHeadFrame?: number
  name: string
  score: string
  power: string
  /** From 0 to 1: the player's part of both their powers. */
  share: number
  isFree: boolean
  cost: { icon: string; text: string }
  fight: () => void
}
const TUG = 250
export const NewArenaChallengeItemUI = layout(628, 150, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 150 }),
  { headView: use(HeadItemCell2UI, { x: 14, y: 20 }) },
  { nameLab: name('', { x: 140, y: 14, w: 290, align: 'left', size: 26 }), scoreLab: hint('', { x: 140, y: 50, w: 200, align: 'left' }) },
  { flameImg: image('arena_json.flame1', { x: 134, y: 80 }), capLab: price('', { x: 196, y: 82, w: 200, align: 'left', size: 27 }) },
  image('common_json.rateBg', { x: 196, y: 118, w: TUG + 6 }),
  { myBar: image('arena_json.mine', { x: 199, y: 121, w: TUG / 2 }), armyBar: image('arena_json.theirs', { x: 324, y: 121, w: TUG / 2 }) },
  { btnView2: button('免费挑战', 'common_json.btn_New4', { right: 10, y: 44, w: 156, guide: '免费挑战' }) },
  {
    btnBox: box({ right: 10, y: 20, w: 156, h: 112, visible: false, touch: 'through' }, [
      line({ y: 0, gap: 4, w: 156, h: 40 }, { costImg: icon(36), costLab: price('', { size: 24 }) }),
      { opBtn: button('挑战', 'common_json.btn_New4', { y: 44, w: 156 }) },
    ]),
  },
])
export const NewArenaChangeItem = cell(NewArenaChallengeItemUI, (ui, rival: Rival) => {
  const { head, titleWear, wearHeadFrame = 0, name, score, power, share, isFree, cost, fight } = rival
  headOf(ui.headView).setDateByHead(head, 0, titleWear)
  headOf(ui.headView).showFrame(wearHeadFrame)
  ui.nameLab.text = name
  ui.scoreLab.text = `积分:${score}`
  ui.capLab.text = power
  ui.flameImg.skin = `arena_json.flame${share > 0.55 ? 1 : share > 0.45 ? 2 : 3}`
  ui.myBar.width = TUG * share
  ui.armyBar.x = ui.myBar.x + ui.myBar.width
  ui.armyBar.width = TUG - ui.myBar.width
  ui.btnView2.visible = isFree
  ui.btnBox.visible = !isFree
  ui.costLab.text = cost.text
  ui.costImg.skin = cost.icon
  ui.btnView2.setClickHandler(fight)
  ui.opBtn.setClickHandler(fight)
})
/** The first page of the window. */
export const NewArenaChallengeViewUI = layout(628, 866, [
  { list: list(NewArenaChangeItem, { y: 0, w: 628, h: 800, gap: 10 }) },
  { skipBox: checkBox('跳过战斗过程', { bottom: 4 }) },
])
export const NewArenaContentViewUI = layout(
  sheet({ title: '挑战', gap: 12 }, [
    { tabBtn: tab('挑战,排行榜,每日奖励,赛季奖励', 'common_json.tab_12', { w: 628 }) },
    { contentBox: box({ w: 628, h: 866 }, []) },
  ]),
)

/** A place of the ranking; also one's own. */
export const NewArenaRankItemUI = layout(628, 84, [
  { bgImg: image('common_json.row', { x: 0, y: 0, w: 628, h: 84 }) },
  { none: text('', { x: 6, w: 96, lines: 2, size: 21, align: 'center', visible: false }) },
  { rankImg: image('newarena_json.newarena_rank1', { x: 16, w: 62, h: 62 }) },
  {
    rankBox: strip({ x: 10, w: 78, h: 42 }, { rankLabel: price('', { w: 76, size: 25, align: 'center' }) }),
  },
  { txt_playerName: name('', { x: 106, w: 224, align: 'left', size: 24 }), txt_serverName: hint('', { x: 106, w: 10, visible: false }) },
  {
    txt_fight: text('', { x: 336, w: 140, size: 24, align: 'center' }),
    txt_integral: text('', { x: 482, w: 136, size: 24, align: 'center' }),
  },
])
export interface Ranked {
  rank: number
  name: string
  power: string
  score: string
  /** Whose card a tap opens; robots have none. */
  id?: number
}
export const drawRanked = (ui: InstanceType<typeof NewArenaRankItemUI>, { rank, name, power, score, id = 0 }: Ranked) => {
  ui.rankImg.visible = rank < 4
  ui.rankBox.visible = rank > 3
  if (rank < 4) ui.rankImg.skin = `newarena_json.newarena_rank${rank}`
  ui.rankLabel.text = String(rank)
  ui.txt_playerName.text = name
  ui.txt_fight.text = power
  ui.txt_integral.text = score
  ui.setClickHandler(() => showPlayer(id))
}
export const NewArenaRankItem = cell(NewArenaRankItemUI, drawRanked)
export const NewArenaRankViewUI = layout(628, 866, [
  box({ x: 0, y: 0, w: 628, h: 36 }, [
    hint('排名', { x: 10, w: 80, align: 'center' }),
    hint('玩家信息', { x: 106, w: 224, align: 'left' }),
    hint('战力', { x: 336, w: 140, align: 'center' }),
    hint('积分', { x: 482, w: 136, align: 'center' }),
  ]),
  { rankList: list(NewArenaRankItem, { y: 40, w: 628, h: 730, gap: 5 }) },
  { noneBox: use(ShowNoneViewUI, { y: 300, visible: false }) },
  { myInfo: use(NewArenaRankItemUI, { bottom: 0 }) },
])

/** The rewards of all places, and below them one's own. */
export const NewArenaRewardViewUI = layout(628, 866, [
  placePrizeHeads({ x: 0, y: 0 }),
  { rewardList: list(PlacePrizeItem, { y: 40, w: 628, h: 650, gap: 3 }) },
  box({ bottom: 0, w: 628, h: 166, skin: 'common/bg/itembg.png' }, [
    { rankImg: image('newarena_json.newarena_rank1', { x: 9, y: 8 }), rankLabel: name('', { x: -12, y: 22, w: 112 }) },
    { rankList: list(ItemJBN2, { x: 121, y: 0, w: 449, gap: 5, across: true, align: 'left' }) },
    { scoreLabel: text('', { bottom: 0, w: 560, size: 23, isHtml: true, align: 'center' }) },
  ]),
])

export const NewArenaReportViewUI = layout(
  sheet({ title: '比赛记录' }, [
    box({ w: 628, h: 880 }, [
      { contentList: list(DuelItem, { w: 628, h: 880, gap: 10 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
