/*
 * Draws the knockout tree as a page of the main panel: four groups to leaf through, and a separate
 * tree for the last four. The page keeps only which of these is on display; players and matches
 * are read from `hegemonyDB` at each draw. Turning or switching changes that state first and then
 * sends HEGEMONY_SWITCH_TEAM, so that whoever listens finds it up to date.
 */
import { headOf } from '#cells/head-cell'
import { Tween } from '#engine/tween'
import { Glory } from '#features/pvp/hub/glory'
import type { Button, Component } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state'
import * as layouts from './bracket.layout'
import type { Leaf } from './pages'
import { GROUPS, LAST_FOUR } from './rules'
import { GROUP_NAMES } from './tournament.store'

const db = DB.ins.hegemonyDB
const WIDE = 720
const TURN = 300
/** In groups the second match of a side counts as the third. */
const SWAPPED: Record<number, number> = { 1: 2, 2: 1 }
type Head = InstanceType<typeof layouts.HegemonyBattleHeadUI>

/** Fills the places of a tree with those who have come there. Parts are named by match and side: `head01`. */
const drawTree = (ui: object, group: number) => {
  // Before the group has been received there are no matches, and the tree is drawn with empty
  // places.
  const matches = db.getGroupInfo(group) ?? []
  for (const [name, part] of Object.entries(ui as Record<string, Component>)) {
    // `head01` gives match 0, right side; `look2` gives match 2 without a side. Parts with other
    // names give undefined throughout and are passed over.
    const [, kind, of, side] = name.match(/^(head|look)(\d)(\d?)$/) ?? []
    // In a group `look1` therefore opens matches[2] and `look2` matches[1]. Heads, and the tree of
    // the last four, use their number as it is.
    const match = matches[kind === 'look' && group !== LAST_FOUR ? (SWAPPED[Number(of)] ?? Number(of)) : Number(of)]
    if (kind === 'look') {
      // An id of 0 means not fought yet. Hiding the button then is what allows the handler to rely
      // on `match!`.
      part.visible = !!match?.matchId
      const sides = [match?.leftId, match?.rightId].map((id) => db.getPlayerData(group, id) ?? { playerName: '' }) // he may have left the game
      ;(part as Button).setClickHandler(() => ModuleMgr.hegemonyModule.requestWarArenaWatch(match!.matchId, sides))
    }
    if (kind !== 'head') continue
    const { headItem, noneImg, headBox, lockImg, nameLab } = part as Head
    const id = side === '0' ? match?.leftId : match?.rightId
    const one = db.getPlayerData(group, id)
    // Without the first test both sides of an undecided match, with winnerId 0, would count as
    // beaten.
    const isLost = !!match?.winnerId && match.winnerId !== id
    headItem.visible = !!one
    noneImg.visible = !one
    lockImg.visible = headBox.gray = !!one && isLost
    nameLab.text = one?.playerName ?? ''
    const line = (ui as Record<string, Component>)[name.replace('head', 'line')]
    // An empty side of an undecided match has id 0, equal to winnerId 0; asking for `one` as well
    // keeps its line hidden.
    if (line) line.visible = !!one && match?.winnerId === id
    if (!one) continue
    headOf(headItem).setDateByHead(one.head, one.playerId)
    headOf(headItem).showFrame(one.headFrame)
  }
}

/** The last 32 in four groups, and their winners. */
export const HegemonyTop32View = (): Leaf => {
  const ui = new layouts.HegemonyTop32ViewUI()
  const groups = ui.contentBox.ac(new layouts.HegemonyTop32BattleTabUI())
  const last = ui.contentBox.ac(new layouts.HegemonyTop4BattleTabUI())
  last.gloryBox.ac(new Glory({ x: 360, y: 120 }, 0.9))
  const trees: InstanceType<typeof layouts.HegemonyTop32BattleItemUI>[] = []
  // Trees are built when first needed and indexed from 0, whereas groups count from 1, hence `now
  // + 1` in `draw`.
  const treeOf = (group: number) => (trees[group] ??= groups.showPanel.addChild(new layouts.HegemonyTop32BattleItemUI()))
  let now = 0
  let isLast = false
  const draw = () => {
    ui.labBox1.selected = isLast
    ui.labBox2.selected = !isLast
    groups.visible = !isLast
    last.visible = isLast
    // `turn` does not check its bounds; hiding the arrow at either end is what keeps `now` between
    // 0 and GROUPS - 1.
    groups.leftBtn.visible = now > 0
    groups.rightBtn.visible = now < GROUPS - 1
    if (isLast) drawTree(last, LAST_FOUR)
    else drawTree(treeOf(now), now + 1)
  }
  // For by = 1 the next tree starts at 720 and slides to 0 while the old one leaves for -720; for
  // -1 it is the reverse. The old tree must be fetched before `now` changes.
  const turn = (by: number) => {
    const before = treeOf(now)
    now += by
    mvc.send('HEGEMONY_SWITCH_TEAM', now)
    const after = treeOf(now)
    after.x = by * WIDE
    Tween.get(before).to({ x: -by * WIDE }, TURN)
    Tween.get(after).to({ x: 0 }, TURN)
  }
  const show = (what: boolean) => {
    isLast = what
    // -1 stands for the last four. `now` itself is kept, so switching back returns to the same
    // group.
    mvc.send('HEGEMONY_SWITCH_TEAM', isLast ? -1 : now)
  }
  groups.leftBtn.setClickHandler(() => turn(-1))
  groups.rightBtn.setClickHandler(() => turn(1))
  ui.labBox1.setClickHandler(() => show(true))
  ui.labBox2.setClickHandler(() => show(false))
  return {
    ui,
    draw,
    corner: () => (isLast ? '' : GROUP_NAMES[now]!),
    ask: () => ModuleMgr.hegemonyModule.requestWarArenaGroupInfo([1, 2, 3, 4, LAST_FOUR]),
  }
}
