/*
 * Lays out the windows around a battlefield season: the ranking and its prizes, the rewards of the
 * grades, the season's result, the privilege and the fight records. Rows with data come as a
 * layout and a function that fills it, joined by `cell` so that a list can draw one for each entry
 * of its `dataSource`. Those functions pick pictures and visibility but compute no amounts: damage
 * arrives as finished text and claim states are already decided. Which page shows, what fills an
 * empty box and what the window buttons do is set from outside.
 */
import { HeroPlace, type Placed } from '#cells/hero-place'
import { ItemJBN2 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { PlacePrizeItem, placePrizeHeads } from '#features/pvp/hub/rows.layout'
import { blankHint, dusk, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, list, name, price, redDot, tab, text, use } from '#layout'
import { showPlayer } from '#play/players'
import type { Item } from '#state/items'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './tiger-battlefield.pictures'

const WIDE = 628
/**
 * The cast checks nothing, so the caller must make sure that rank is 1, 2 or 3.
 */
const medal = (rank: number) => `tigerBattle_json.rank${rank as 1 | 2 | 3}` as const

/** A place of the season's ranking, and what its end will bring. */
export interface Ranked {
  rank: number
  name: string
  server: string
  /**
   * Ready for display, for example already shortened; the row writes it unchanged.
   */
  damage: string
  /** 1 rises, -1 falls. */
  state: -1 | 0 | 1
  /** Whose card a tap opens. */
  id: number
}
/**
 * Serves both as a list row and, on its own, as the player's row under the list. The medal and the
 * number box share the left edge, so only one of them may be visible. `none` lies over the name
 * column and stays hidden until somebody without a place has to be told so.
 */
export const TigerBattleRankItemUI = layout(WIDE, 92, [
  { itemBg: image('common_json.row', { x: 0, y: 0, w: WIDE, h: 92 }) },
  { rankImg: image('tigerBattle_json.rank1', { x: 12, w: 64, h: 64 }) },
  {
    rankBox: strip({ x: 8, w: 72, h: 42 }, { rankLabel: price('', { w: 70, size: 25, align: 'center' }) }),
  },
  {
    playerName: name('', { x: 92, y: 14, w: 220, align: 'left', size: 24 }),
    serverName: hint('', { x: 92, y: 50, w: 220, align: 'left', size: 21 }),
  },
  { damage: text('', { x: 316, w: 210, size: 24, align: 'center' }), imgState: image('tigerBattle_json.state1', { right: 22 }) },
  { none: text('未上榜', { x: 92, w: 220, visible: false, align: 'left' }) },
])
/**
 * Exported apart from the cell because the player's own row belongs to no list and is filled by
 * calling this directly. Medal and number are both set on every draw, so a row that goes from rank
 * 3 to rank 12 swaps one for the other.
 */
export const drawRanked = (ui: InstanceType<typeof TigerBattleRankItemUI>, { rank, name, server, damage, state, id }: Ranked) => {
  ui.rankImg.visible = rank < 4
  // Rank 12 would ask for a picture named rank12, so the skin is left alone once the medal is
  // hidden.
  if (rank < 4) ui.rankImg.skin = medal(rank)
  ui.rankBox.visible = rank > 3
  ui.rankLabel.text = String(rank)
  ui.playerName.text = name
  ui.serverName.text = server
  ui.damage.text = damage
  // The pictures are numbered differently from the states: 1 takes state1, -1 takes state2 and 0
  // takes state3.
  ui.imgState.skin = `tigerBattle_json.state${state > 0 ? 1 : state < 0 ? 2 : 3}`
  ui.setClickHandler(() => showPlayer(id))
}
export const TigerBattleRankItem = cell(TigerBattleRankItemUI, drawRanked)
/**
 * A column head; x and w have to follow the columns of TigerBattleRankItemUI, as with 92 and 220
 * for the player or 316 and 210 for the damage.
 */
const head = (word: string, x: number, w: number, align: 'left' | 'center' = 'center') => hint(word, { x, y: 0, w, align })
/**
 * Of the 850 in height the heads take 34, the list runs from 38 to 744, and the player's own row
 * fills 758 to 850. A taller list would run into that row.
 */
export const TigerBattleRankViewUI = layout(WIDE, 850, [
  box({ x: 0, y: 0, w: WIDE, h: 34 }, [
    head('排名', 4, 80),
    head('玩家信息', 92, 220, 'left'),
    head('最高伤害', 316, 210),
    head('结算', 534, 90),
  ]),
  { list: list(TigerBattleRankItem, { y: 38, w: WIDE, h: 706, gap: 5 }) },
  box({ bottom: 0, w: WIDE, h: 92 }, [{ myItem: use(TigerBattleRankItemUI) }, image('tigerBattle_json.myInfo', { x: 0, y: -8 })]),
  { noneBox: use(ShowNoneViewUI, { visible: false }) },
])
/**
 * The list ends at 38 + 766 = 804, which leaves 46 at the bottom for the hint about letters.
 */
export const TigerBattleRankRewardViewUI = layout(WIDE, 850, [
  placePrizeHeads({ x: 0, y: 0 }),
  { list: list(PlacePrizeItem, { y: 38, w: WIDE, h: 766, gap: 5 }) },
  hint('奖励通过邮件发放', { bottom: 0, w: 400, align: 'center' }),
])
/**
 * Both pages lie in the same box, and the prizes start hidden to match the first tab. Whoever
 * handles the tabs must show one page and hide the other.
 */
export const TigerBattleCommonRankViewUI = layout(
  sheet({ title: '战场排行', gap: 10 }, [
    { tabBtn: tab('排行榜,排行奖励', 'common_json.tab_12', { w: WIDE }) },
    box({ w: WIDE, h: 850 }, { rankView: use(TigerBattleRankViewUI), rewardView: use(TigerBattleRankRewardViewUI, { visible: false }) }),
  ]),
)

/** What a grade brings. */
export interface Grade {
  /**
   * Becomes part of two picture names, so it must be a grade that has both a logo and a title.
   */
  grade: number
  items: Item[]
  note: string
  /** Missing where nothing is claimed by hand. */
  state?: 'closed' | 'open' | 'done'
  /**
   * Bound to the button whatever the state is, so it has to deal with a grade that is still closed
   * by itself.
   */
  claim: () => void
}
export const TigerBattleRankRangeItemUI = layout(WIDE, 150, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 150 }),
  {
    rankImg: image('tigerBattle_json.rank_logo_1', { x: 12, y: 2, w: 116, h: 116 }),
    rankImg2: image('tigerBattle_json.rank_title_1', { x: 14, y: 100, w: 112, h: 42 }),
  },
  {
    rewardList: list(ItemJBN2, { x: 146, y: 16, w: 300, gap: 6, across: true, align: 'left' }),
    desc: hint('', { x: 146, y: 112, w: 300, align: 'left', size: 22 }),
  },
  { getBtn: button('领 取', 'common_json.btn_Small4', { right: 18, w: 150 }), getImg: image('tigerBattle_json.getted', { right: 50 }) },
])
/**
 * An open grade shows a lit button with a point, a closed one the same button in grey, and a done
 * one the claimed mark instead. Without a state neither button nor mark appears, which suits
 * rewards that are not claimed here.
 */
export const TigerBattleRankRangeItem = cell(TigerBattleRankRangeItemUI, (ui, { grade, items, note, state, claim }: Grade) => {
  ui.rankImg.skin = `tigerBattle_json.rank_logo_${grade}`
  ui.rankImg2.skin = `tigerBattle_json.rank_title_${grade}`
  ui.rewardList.dataSource = items
  ui.desc.text = note
  ui.getBtn.visible = state === 'open' || state === 'closed'
  ui.getBtn.gray = state === 'closed'
  ui.getBtn.showPoint = state === 'open'
  ui.getImg.visible = state === 'done'
  ui.getBtn.setClickHandler(claim)
})
export const TigerBattleRangTabViewUI = layout(WIDE, 850, { list: list(TigerBattleRankRangeItem, { w: WIDE, h: 850, gap: 6 }) })
/**
 * `viewBox` starts empty and takes a TigerBattleRangTabViewUI, whose size of WIDE by 850 matches
 * it. Three tabs share that one page, but only the first two have a red dot.
 */
export const TigerBattleRankRangeViewUI = layout(
  sheet({ title: '段位奖励', gap: 10 }, [
    box({ w: WIDE, h: 56 }, [
      { tabBtn: tab('达成奖励,段位初始奖励,每日奖励', 'common_json.tab_12', { x: 0, w: 600 }) },
      { red1: redDot({ x: 128, y: -6 }), red2: redDot({ x: 282, y: -6 }) },
    ]),
    { viewBox: box({ w: WIDE, h: 850 }, []) },
  ]),
)

/** Up, down, or where one was: told when a season has been settled. */
export const TigerBattleRankResultViewUI = layout([
  dusk(),
  { gloryBox: box({ x: 0, y: 200, w: 720, h: 700, touch: 'none' }, []) },
  { titleImg: image('tigerBattle/bg/tigerBattle_result_bg1.png', { y: 240 }) },
  {
    leftImg: image('tigerBattle_json.rank_logo_1', { x: 70, y: 440, w: 180, h: 180 }),
    leftImg2: image('tigerBattle_json.rank_title_1', { x: 85, y: 620 }),
  },
  { arrow: image('arena_json.up', { y: 396, w: 70, h: 70 }) },
  image('common_json.btn_common_arrow2', { y: 510, w: 44, h: 44 }),
  {
    rightImg: image('tigerBattle_json.rank_logo_2', { x: 410, y: 386, w: 260, h: 260 }),
    rightImg2: image('tigerBattle_json.rank_title_2', { x: 465, y: 640 }),
  },
  box({ y: 730, w: 680, h: 150, skin: 'common/bg/itembg.png' }, [
    hint('主属性', { y: -4, w: 200, align: 'center' }),
    {
      leftDesc: text('', { x: 0, y: 34, w: 300, lines: 2, size: 24, isHtml: true, align: 'center' }),
      rightDesc: text('', { right: 0, y: 34, w: 300, lines: 2, size: 24, isHtml: true, align: 'center' }),
    },
  ]),
  blankHint(910),
])
export const TigerBattlePrivilegeViewUI = layout(
  sheet({ title: '战场特权' }, [
    image('tigerBattle/bg/tigerBattleFreedomBg.png'),
    text('解锁后每日可多领一份挑战奖励', { w: 600, align: 'center' }),
    { list: list(ItemJBN2, { w: 560, gap: 12, across: true }) },
    { btnGet: button('解 锁', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)

/**
 * Inside this module the name hides TypeScript's built-in `Record<K, V>`, which can't be used here
 * without renaming one of them.
 */
export interface Record {
  damage: string
  fighters: Placed[]
  isNew: boolean
  /** One of the two that count. */
  counts: boolean
}
export const TigerBattleRecordItemUI = layout(WIDE, 178, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 178 }),
  text('造成伤害：', { x: 18, y: 12, w: 140, align: 'left' }),
  { damage: price('', { x: 158, y: 10, w: 300, size: 30, align: 'left' }) },
  {
    imgNew: image('tigerBattle_json.newLogo', { right: 74, y: 4, w: 50, h: 50 }),
    imgCalc: image('tigerBattle_json.calcLogo', { right: 16, y: 4, w: 50, h: 50 }),
  },
  { list: list(HeroPlace, { y: 62, w: 600, gap: 10, across: true }) },
])
/**
 * The two marks are independent and sit side by side, so a fight that is both new and counted
 * shows both.
 */
export const TigerBattleRecordItem = cell(TigerBattleRecordItemUI, (ui, { damage, fighters, isNew, counts }: Record) => {
  ui.damage.text = damage
  ui.list.dataSource = fighters
  ui.imgNew.visible = isNew
  ui.imgCalc.visible = counts
})
/**
 * The 2 in the hint is plain text and doesn't follow COUNTED in rules.ts; a change to one has to
 * be made in the other too.
 */
export const TigerBattleRecordViewUI = layout(
  sheet({ title: '战斗记录' }, [
    hint('统计2次最高伤害作为本轮总伤害', { w: 600, align: 'center' }),
    box({ w: WIDE, h: 830 }, [
      { list: list(TigerBattleRecordItem, { w: WIDE, h: 830, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
