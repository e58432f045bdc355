import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import { box, button, cell, hint, image, layout, line, list, name, text, title, use } from '#layout'
import type { Item } from '#state/items'
import '#cells/cells.pictures'
import './hub.pictures'

/** What a place brings, or several together: `rank` is "3" or "4-10". */
export interface PlacePrize {
  rank: string
  items: readonly Item[]
}
/** What stands above a list of them. */
export const placePrizeHeads = (at: { x?: number; y?: number } = {}) =>
  box({ ...at, w: 628, h: 36 }, [hint('排名', { x: 8, w: 130, align: 'center' }), hint('奖励', { x: 154, w: 462, align: 'left' })])
export const PlacePrizeItem = cell(
  layout(628, 108, [
    image('common_json.row', { x: 0, y: 0, w: 628, h: 108 }),
    { rankImg: image('share_json.share_rank1', { x: 38 }), rankLabel: name('', { x: 8, w: 130, size: 25 }) },
    { rewardList: list(ItemJBN2, { x: 150, w: 466, gap: 5, across: true, align: 'left' }) },
  ]),
  (ui, { rank, items }: PlacePrize) => {
    drawMedal(ui.rankImg, ui.rankLabel, Number(rank), rank)
    ui.rewardList.dataSource = [...items]
  },
)

export interface Duelist {
  name: string
  /** Left out: nobody knows who it was. */
  head?: string
  /** Whose card a tap opens. */
  id?: number
}
/** A fight between two, seen afterwards. */
export interface Duel {
  sides: readonly [Duelist, Duelist]
  /** Who has won: the first of them, or the other one. */
  isWon: boolean
  /** Between them, such as "2:1". */
  score?: string
  /** How it went for the player. */
  verdict?: { isAttack: boolean; isWon: boolean }
  /** When it was, or in which round. */
  about?: string
  /** What it has changed for the player, and whether for the better. */
  change?: string
  rise?: number
  /** The player is the second of them: what has changed stands below his name, or it would seem to be the other one's. */
  isSecond?: boolean
  replay?: () => void
}
const duelists = [
  { head1: use(HeadItemCell2UI, { x: 66, y: 16, scale: 0.84 }), mark1: image('arena_json.won', { x: 142, y: 8 }) },
  { head2: use(HeadItemCell2UI, { x: 336, y: 16, scale: 0.84 }), unknownImg: image('arena_json.unknown', { x: 336, y: 16, w: 92, h: 92 }) },
  { mark2: image('arena_json.lost', { x: 412, y: 8 }), clashImg: image('arena_json.duel', { x: 212, y: 28, w: 72, h: 72 }) },
  { scoreLb: title('', { x: 200, y: 34, w: 96, h: 56, size: 36 }) },
  { name1: name('', { x: 4, y: 112, w: 216, size: 23 }), name2: name('', { x: 274, y: 112, w: 216, size: 23 }) },
  { verdictImg: image('arena_json.attackWon', { right: 22, y: 12, w: 84, h: 84 }) },
  { replayBtn: button('回放', 'common_json.btn_15', { right: 12, y: 40, w: 106 }) },
] as const
/** One of several fights of a match. */
const RoundUI = layout(628, 154, [image('common_json.row', { x: 0, y: 0, w: 628, h: 154 }), ...duelists])
const drawSides = (ui: Omit<InstanceType<typeof RoundUI>, 'dataSource'>, { sides, isWon, score = '', verdict, replay }: Duel) => {
  for (const [i, { name, head, id = 0 }] of sides.entries()) {
    const n = i ? 2 : 1
    ui[`head${n}`].visible = head !== undefined
    headOf(ui[`head${n}`]).setDateByHead(head, id)
    ui[`name${n}`].text = name
    ui[`mark${n}`].skin = isWon === (n === 1) ? 'arena_json.won' : 'arena_json.lost'
  }
  ui.unknownImg.visible = sides[1].head === undefined
  ui.clashImg.visible = !score
  ui.scoreLb.text = score
  ui.verdictImg.visible = !!verdict
  if (verdict) ui.verdictImg.skin = `arena_json.${verdict.isAttack ? 'attack' : 'defence'}${verdict.isWon ? 'Won' : 'Lost'}`
  ui.replayBtn.visible = !!replay
  ui.replayBtn.y = verdict ? 104 : 40
  ui.replayBtn.setClickHandler(replay ?? (() => {}))
}
export const RoundItem = cell(RoundUI, drawSides)
/** Below their names. */
const SIDES = [8, 278] as const
/** A fight of its own, with what it has changed. */
export const DuelItem = cell(
  layout(628, 190, [
    image('common_json.row', { x: 0, y: 0, w: 628, h: 190 }),
    ...duelists,
    { aboutLb: hint('', { x: 278, y: 150, w: 208, align: 'center', size: 21 }) },
    {
      changeBox: line({ x: 8, y: 146, w: 208, h: 38, gap: 2 }, [
        { changeLb: text('', { size: 21, isHtml: true }) },
        { riseImg: image('arena_json.up') },
      ]),
    },
  ]),
  (ui, of: Duel) => {
    const { about = '', change = '', rise = 0, isSecond } = of
    drawSides(ui, of)
    ui.changeBox.x = SIDES[isSecond ? 1 : 0]
    ui.aboutLb.x = SIDES[isSecond ? 0 : 1]
    ui.aboutLb.text = about
    ui.changeLb.text = change
    ui.riseImg.visible = rise !== 0
    ui.riseImg.skin = rise < 0 ? 'arena_json.down' : 'arena_json.up'
  },
)
