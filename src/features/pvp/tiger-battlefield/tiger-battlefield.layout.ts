/*
 * Lays out the battlefield's main screen and the places of a grade's best players. The first three
 * stand on large steps and others go into a row of small cells, yet drawBest fills both kinds
 * because their parts bear the same names. The screen itself is stacked from the bottom up: foot,
 * player's panel, row of small places, first three, and the battle scene behind them. Grades,
 * time, experience and the side buttons hang from the top.
 */
import { seat } from '#cells/disc.layout'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT, foot, nameplate, strip } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, line, list, name, price, redDot, series, text, use, whole } from '#layout'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './tiger-battlefield.pictures'

/** One of the best of this grade, or a place that waits for somebody. */
export interface Best {
  /**
   * Counts from 1; 1 to 3 take a medal and higher ranks a number.
   */
  rank: number
  /**
   * Missing means that nobody stands here yet, and drawBest takes this field alone as the sign of
   * it.
   */
  head?: string
  /**
   * Written even for a waiting place, so the caller decides what such a place says here and in
   * `server`.
   */
  name: string
  server: string
  /** Whoever stands here rises when the season ends. */
  rises: boolean
}
/** One of the first three, in his laurels. */
export const TigerBattleItemUI = layout(230, 224, [
  {
    blockBox: box({ x: 0, y: 96, w: 230, h: 128, skin: 'rank_json.rank_step1', rim: [12, 50, 12, 4] }, [
      {
        playerName: name('', { y: 4, w: 202, h: 31, size: 23 }),
        serverName: hint('', { y: 34, w: 202, h: 29, size: 21, align: 'center' }),
      },
    ]),
  },
  image('tigerBattle_json.laurel', { y: -22, w: 158, h: 158 }),
  { headItem: use(HeadItemCell2UI, { y: 6, scale: 0.9 }) },
  {
    rankBox: strip({ x: 4, y: 60, w: 60, h: 38, visible: false }, { rank: price('', { w: 56, align: 'center' }) }),
  },
  {
    rankImg: image('tigerBattle_json.rank1', { x: 14, y: 58, w: 56, h: 56 }),
    imgArrow: image('arena_json.up', { right: 22, y: 66, w: 40, h: 40 }),
  },
])
/**
 * Keeps a hidden `rankImg` although its ranks are meant to show in `rankBox`, because drawBest
 * sets the picture on either layout and would fail without it.
 */
export const TigerBattleSmallItemUI = layout(138, 126, [
  { headItem: use(HeadItemCell2UI, { y: 0, scale: 0.64 }) },
  {
    rankBox: strip({ x: 0, y: 0, w: 52, h: 34 }, { rank: price('', { w: 50, size: 22, align: 'center' }) }),
  },
  { imgArrow: image('arena_json.up', { right: 4, y: 38 }) },
  {
    playerName: name('', { y: 73, w: 136, h: 28, size: 21 }),
    serverName: hint('', { y: 99, w: 136, h: 26, size: 21, align: 'center' }),
  },
  { rankImg: image('tigerBattle_json.rank1', { w: 40, h: 40, visible: false }) },
])
/**
 * Either size of place. drawBest may only touch parts that both layouts have, so a part it uses
 * can't be renamed or removed in just one of them.
 */
type Place = InstanceType<typeof TigerBattleItemUI> | InstanceType<typeof TigerBattleSmallItemUI>
/**
 * A place without a head gets a default portrait and loses its medal, number and arrow, while name
 * and server are still written. For rank 5 with a head the number box shows 5; without one the 5
 * is set but its box stays hidden.
 */
export const drawBest = (ui: Place, { rank, head, name, server, rises }: Best) => {
  headOf(ui.headItem).setDateByHead(head ?? 'sex:1:', 0)
  // A tap on the portrait is switched off in both sizes.
  headOf(ui.headItem).setCanTouch(false)
  ui.playerName.text = name
  ui.serverName.text = server
  ui.rankImg.visible = !!head && rank < 4
  // Medal pictures are asked for only up to rank 3; beyond that the skin keeps its old value
  // behind a hidden image.
  if (rank < 4) ui.rankImg.skin = `tigerBattle_json.rank${rank as 1 | 2 | 3}`
  ui.rankBox.visible = !!head && rank > 3
  ui.rank.text = String(rank)
  ui.imgArrow.visible = !!head && rises
}
export const TigerBattleSmallItem = cell(TigerBattleSmallItemUI, drawBest)

/**
 * Seven grades leave six gaps, hence TRACK / 6 in the row of logos. Logo i is centred at 102 + 500
 * / 6 * i, the 39 being half its width: the first centre lies at 102 and the last at 602, exactly
 * where the bar begins and ends.
 */
const GRADES = [1, 2, 3, 4, 5, 6, 7] as const
/** From the first grade to the last; the bar reaches to the player's own. */
const TRACK = 500
/**
 * Heights of the bands stacked above the foot; the offsets of everything higher up are sums of
 * these, so changing one moves all that stands on it.
 */
const PANEL = 150
/**
 * The row of small places runs from FOOT + 136 to FOOT + 278, and the box of the first three
 * begins at that same 278.
 */
const LIST = 142
/**
 * Used only to lift the battle scene, whose box has its lower edge at FOOT + 150 + 142 + 214 - 30
 * = FOOT + 476, a little below the top of the first three.
 */
const FIRST = 214
/**
 * Boxes without width or height, such as `boneBox` and `effBox`, are mere anchor points: what is
 * put into them is placed around that point. The first three stand with 2 on the left, 1 in the
 * middle and 3 on the right, at y 12, 0 and 18, so the winner is highest. `rewardBox` takes the
 * touch for the daily reward as a whole, which is why the item cell and the effect inside it let
 * touches pass.
 */
export const TigerBattleViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + PANEL + LIST + FIRST - 30, w: 720, h: 20, touch: 'none' }, [
      image('tigerBattle/bg/pass.jpg', { x: -120, y: -1030 }),
      { emberBox: box({ x: 0, y: -900, w: 720, h: 900 }, []) },
      image('arena_json.shadow', { x: 210, y: 26, w: 300, h: 60 }),
      { boneBox: box({ x: 360, y: 24, w: 0, h: 0, scale: 2.4 }, []) },
    ]),
    nameplate('虎牢战场', 'btnHelp'),
    {
      dwBox: box({ y: 92, w: 704, h: 150, skin: 'common/bg/itembg.png', rim: 0 }, [
        image('common_json.rateBg', { x: 99, y: 56, w: TRACK + 6 }),
        { proBar: image('common_json.rate', { x: 102, y: 59, w: TRACK }) },
        series('grade', GRADES, (n, i) => image(`tigerBattle_json.rank_logo_${n}`, { x: 102 + (TRACK / 6) * i - 39, y: 26, w: 78, h: 78 })),
        {
          battleLabel: name('', { x: 36, y: 100, w: 200, size: 26, align: 'left' }),
          raiseLabel: text('', { right: 36, y: 102, w: 420, size: 23, align: 'right' }),
        },
      ]),
    },
    strip(
      { x: 10, right: 10, y: 246, h: 40 },
      {
        timeLabel: text('', { x: 14, w: 360, size: 22, isHtml: true, align: 'left' }),
        levelLabel: text('', { right: 14, w: 280, size: 22, isHtml: true, align: 'right' }),
      },
    ),
    strip({ x: 10, y: 292, w: 214, h: 118 }, [
      hint('挂机经验', { x: 12, y: 6, w: 130, align: 'left' }),
      { btnAddTips: image('common_json.btn_add', { right: 6, y: 4, w: 40, h: 40, touch: 'self' }) },
      { goodeRate: price('', { x: 12, y: 42, w: 190, align: 'left' }) },
      line({ x: 12, y: 78, w: 196, h: 34, gap: 4, align: 'left' }, [
        hint('下一段', { size: 21 }),
        { nextGoodeRate: text('', { size: 21 }) },
      ]),
    ]),
    {
      btnReward: seat('段位', 'arena_json.prizes', { right: 8, y: 292 }),
      btnPass: seat('战令', 'tigerBattle_json.pass', { right: 8, y: 390 }),
    },
    { btnShop: seat('商店', 'arena_json.shop', { right: 8, y: 488 }) },
    box(
      { bottom: FOOT + PANEL + LIST - 14, w: 720, h: 224 },
      {
        item_2: use(TigerBattleItemUI, { x: 8, y: 12 }),
        item_3: use(TigerBattleItemUI, { x: 482, y: 18 }),
        item_1: use(TigerBattleItemUI, { x: 245, y: 0 }),
      },
    ),
    strip({ x: 0, right: 0, bottom: FOOT + PANEL - 14, h: LIST }, [
      { list: list(TigerBattleSmallItem, { w: 706, h: 126, gap: 3, across: true, showHint: true }) },
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      box({ w: 664, h: 112 }, [
        line({ x: 0, y: 8, w: 400, h: 44, gap: 8, align: 'left' }, ['我的排名', { myRank: price('', { size: 30 }) }]),
        line({ x: 0, y: 58, w: 400, h: 44, gap: 8, align: 'left' }, ['本轮伤害', { damageValue: price('', { size: 30 }) }]),
        {
          rewardBox: box({ right: 0, w: 250, h: 112, touch: 'self' }, [
            { dailyRewardBg: image('tigerBattle_json.battle_day_reward', { right: 0, w: 112, h: 112 }) },
            {
              itemCell: use(ItemCellUI, { right: 7, scale: 0.86, touch: 'none' }),
              effBox: box({ x: 194, y: 56, w: 0, h: 0, touch: 'none' }, []),
            },
            { dailyRed: redDot({ right: 0, y: -4 }) },
            hint('每日挑战', { x: 0, y: 20, w: 126, align: 'center' }),
            { cCount: price('', { x: 0, y: 54, w: 126, align: 'center' }), gouBox: box({ w: 0, h: 0, visible: false }, []) },
          ]),
        },
      ]),
    ]),
    foot([
      { btnRank: seat('排行', 'arena_json.ranking', { x: 26 }), btnRecord: seat('战报', 'arena_json.report', { x: 136 }) },
      { btnGo: button('挑 战', 'common_json.btn_9', { right: 30, w: 290 }) },
    ]),
  ]),
)
