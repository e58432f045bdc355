/*
 * Declares the widgets for a legion war's chests, achievements, logs, keep records and pairings;
 * no game state is read here. A key in braces, such as `list` or `timeLb`, becomes the field
 * through which a view reaches that widget. Rows are cells: each pairs a layout with a function
 * that copies one dataSource entry into it, so views hand over finished strings and callbacks. The
 * pairing item has an exported draw function, because it appears both as a list row and alone, for
 * the player's own match.
 */
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { LegionPracticeTreasureItem } from '#features/legion/home/chest.layout'
import '#features/legion/home/home.pictures'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, list, name, price, row, tab, text, title, use } from '#layout'
import { TaskLine } from '#windows/prize-win.layout'
import './legion-battle.pictures'

/** After a war its chests are open to all, until the next one begins. */
export const legionBattleRewardViewUI = layout(
  sheet({ title: '战果宝箱', gap: 12 }, [
    { title: name('', { w: 400, size: 32 }) },
    box({ w: 520, h: 630 }, [
      image('legion/bg/vault.png', { w: 520, h: 630 }),
      { list: list(LegionPracticeTreasureItem, { w: 510, h: 618, gap: 0 }) },
    ]),
    { timeLb: text('', { w: 600, isHtml: true, align: 'center' }) },
    hint('对战结束后根据军团胜负奖励宝箱', { w: 600, align: 'center' }),
    hint('每个成员可领取1个宝箱，试试你的手气吧！', { w: 600, align: 'center' }),
  ]),
)
/** What each member, and what all of them together have won. */
export const legionBattleAchieveUI = layout(
  sheet({ title: '成就' }, [{ tab: tab('个人,军团') }, { list: list(TaskLine, { w: 600, h: 800, gap: 8 }) }]),
)

/** What has happened, as a sentence. */
export const legionBattleLogCellUI = layout(628, 152, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 152 }),
  {
    textLb: text('', { x: 18, y: 12, w: 594, lines: 3, size: 23, isHtml: true }),
    timeLb: hint('', { right: 18, bottom: 8, w: 300, align: 'right', size: 21 }),
  },
])
/**
 * Views may put font markup into `text`, since textLb is an HTML text; `time` goes to a plain hint
 * and should hold none.
 */
const LegionBattleLogCell = cell(legionBattleLogCellUI, (ui, log: { text: string; time: string }) => {
  ui.textLb.text = log.text
  ui.timeLb.text = log.time
})
/**
 * The order of the tab labels matters: the view takes index 1 as the player's own log. noneBox
 * starts hidden, so nothing claims that the log is empty before a reply has come.
 */
export const legionBattleLogUI = layout(
  sheet({ title: '日志', gap: 10 }, [
    { tabs: tab('战场日志,我的日志') },
    box({ w: 628, h: 720 }, [{ list: list(LegionBattleLogCell, { w: 628, gap: 4 }), noneBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)

interface Head {
  /**
   * One hero as the head cell reads it. The samples fill key with the hero's tid, value with the
   * level and valueStr with the stars as text.
   */
  lineupData: { key: number; value: number; valueStr: string }
}
/** Somebody's try to take the keep. */
export interface Assault {
  /**
   * This and the two strings below are shown as they come, so any label in front, such as "挑战者：",
   * must already be in them.
   */
  player: string
  power: string
  time: string
  /**
   * Carries its own font colour, as resultLb is an HTML text.
   */
  result: string
  heroes: Head[]
  /** Fights of old can't be seen again. */
  replay?: () => void
}
/**
 * resultLb and timeLb end 92 from the right edge, which leaves room for btnPlay in the corner.
 * That room stays empty when the button is hidden. The heads take y 100 to 218 of the 232.
 */
export const legionBattleRecordCellUI = layout(628, 232, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 232 }),
  {
    playerLb: name('', { x: 18, y: 14, w: 350, align: 'left', size: 24 }),
    resultLb: text('', { right: 92, y: 14, w: 150, isHtml: true, align: 'right' }),
  },
  { powerLb: hint('', { x: 18, y: 52, w: 230, align: 'left' }), timeLb: hint('', { right: 92, y: 52, w: 270, align: 'right' }) },
  { list: list(legionBattleRoleHead, { x: 2, y: 100, w: 624, h: 118, across: true, gap: 0, align: 'left' }) },
  { btnPlay: button('', 'legionBattle_json.btn_play', { right: 14, y: 18 }) },
])
/**
 * Writes each field on every draw, so a widget that is drawn again for another assault keeps
 * nothing of the earlier one.
 */
const LegionBattleRecordCell = cell(legionBattleRecordCellUI, (ui, assault: Assault) => {
  ui.playerLb.text = assault.player
  ui.powerLb.text = assault.power
  ui.timeLb.text = assault.time
  ui.resultLb.text = assault.result
  ui.list.dataSource = assault.heroes
  ui.btnPlay.visible = !!assault.replay
  // Set even without a replay, so that a redrawn row can't hold on to an earlier assault's
  // closure.
  ui.btnPlay.setClickHandler(() => assault.replay?.())
})
/**
 * defList shows the defenders in one strip, list the assaults below. noneBox lies in the box of
 * the assaults and speaks for those alone.
 */
export const legionBattleRecordViewUI = layout(
  sheet({ title: '据点记录', gap: 8 }, [
    row({ w: 624 }, [name('据点防守阵容', { w: 300 }), { powerLb: price('', { w: 300, align: 'right' }) }]),
    { defList: list(legionBattleRoleHead, { w: 624, h: 118, across: true, gap: 0, align: 'left' }) },
    name('挑战记录'),
    box({ w: 628, h: 560 }, [{ list: list(LegionBattleRecordCell, { w: 628, gap: 6 }), noneBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)

/**
 * Left edges of the two flags. Sign, name and notes of a side are all placed from these, so
 * changing one number moves that whole side.
 */
const LEFT = 98
const RIGHT = 438
const sign = (x: number) => title('', { x: x + 12, y: 46, w: 60, h: 56, size: 42 })
/**
 * Starts 88 left of the flag's edge: 98 gives 10 to 270, 438 gives 350 to 610, which leaves 10
 * free at both ends of the 620. The centre, x + 42, is also that of the sign.
 */
const group = (x: number) => name('', { x: x - 88, y: 142, w: 260, h: 34, size: 24 })
const note = (x: number, y: number) => count('', { x: x - 88, y, w: 260, size: 21, align: 'center' })
/** Two legions that fight each other, each under its flag. */
export const legionBattlePreItemUI = layout(620, 240, [
  image('legionBattle/bg/pair.png', { x: 0, y: 0 }),
  image('legion_json.flag', { x: LEFT, y: 8 }),
  image('legion_json.flag', { x: RIGHT, y: 8 }),
  { signL: sign(LEFT), nameL: group(LEFT), serveL: note(LEFT, 176), rankL: note(LEFT, 204) },
  { signR: sign(RIGHT), nameR: group(RIGHT), serveR: note(RIGHT, 176), rankR: note(RIGHT, 204) },
])
/** What an item tells of both. */
export interface Pair {
  left: { name: string; server: string; rank: string }
  right: { name: string; server: string; rank: string }
}
/**
 * Fills both sides of an item. Strings are shown unchanged, so brackets and labels have to be in
 * them already.
 */
export const drawPair = (ui: InstanceType<typeof legionBattlePreItemUI>, { left, right }: Pair) => {
  // Spreading splits by code point, so a rare character made of two UTF-16 units isn't cut in
  // half. An empty name gives an empty sign.
  ui.signL.text = [...left.name][0] ?? ''
  ui.signR.text = [...right.name][0] ?? ''
  ui.nameL.text = left.name
  ui.nameR.text = right.name
  ui.serveL.text = left.server
  ui.serveR.text = right.server
  ui.rankL.text = left.rank
  ui.rankR.text = right.rank
}
const PairCell = cell(legionBattlePreItemUI, drawPair)
/**
 * `mine` and noneBox share one box of an item's size, since the view shows either the own match or
 * the notice in its place.
 */
export const legionBattlePreViewUI = layout(
  sheet({ title: '对阵总览', gap: 8 }, [
    name('本军团对战'),
    box({ w: 620, h: 240 }, { mine: use(legionBattlePreItemUI), noneBox: use(ShowNoneViewUI, { visible: false }) }),
    name('其他对战'),
    { list: list(PairCell, { w: 620, h: 490, gap: 6 }) },
  ]),
)
