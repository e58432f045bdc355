// Windows end where what they show ends. Their layouts are planned for the most that they can hold; after each drawing their
// boards give back what is left over this time: a screen's board sinks towards its foot, and the scene behind it shows.
import { type Cell, type Component, Label, Line, ListBox, Panel, Tab } from '#kit'
import type { Plan } from './controls'

/** The controls of such windows, with their plans and what lies in them. */
interface Part {
  plan: Plan
  kids: Component[]
}
const parts = new WeakMap<Component, Part>()
/** The boards of a layout. */
const boards = new WeakMap<Component, Component[]>()
/** What folding has taken off places and heights. */
const taken = new WeakMap<Component, { y: number; height: number }>()

/** Notes a control of such a layout while it is built. */
export const note = (root: Component, control: Component, plan: Plan, parent?: Component) => {
  parts.set(control, { plan, kids: [] })
  if (parent) parts.get(parent)?.kids.push(control)
  if (plan.fold) boards.set(root, [...(boards.get(root) ?? []), control])
}

const planOf = (one: Component) => parts.get(one)!.plan
const shown = (one: Component) => (parts.get(one)?.kids ?? []).filter(({ visible }) => visible)
const sum = (lengths: number[]) => lengths.reduce((all, length) => all + length, 0)
const isGround = (one: Component) => !!planOf(one).cover
/** Above and below what lies in a box: its own rim, or that of the picture which fills it. */
const rimsOf = (box: Component) => {
  const ground = shown(box).find(isGround)
  const [, top, , foot] = ground ? planOf(ground).cover! : planOf(box).rim
  return { top, both: top + foot }
}
const leftIn = (column: Component) => {
  const kids = shown(column)
  return column.height - rimsOf(column).both - sum(kids.map((kid) => kid.displayHeight)) - planOf(column).gap * (kids.length - 1)
}
/**
 * Texts with room for more lines than they have. Beside a list they keep it: what is chosen there may have a longer one,
 * and the window would jump from under the finger.
 */
const closing = new WeakSet<Label>()
const texts = (one: Component): Label[] => (one instanceof Label ? (one.wordWrap ? [one] : []) : shown(one).flatMap(texts))
const hasList = (one: Component): boolean => one instanceof ListBox || shown(one).some(hasList)
/** One row at least: what fills a list may still be on its way. */
const spareIn = (list: Panel) => {
  if (!list.numChildren && !(list instanceof ListBox)) return 0 // a panel's text may still be on its way, too
  const { across, isAutoBottom, itemRender } = list as ListBox<Cell>
  const [, row] = (itemRender as { size?: readonly [number, number] } | undefined)?.size ?? [0, 0]
  return across || isAutoBottom ? 0 : Math.max(0, list.height - Math.max(list.tall, row))
}
/** The stack that is all there is in a layout of its own, such as a step of cultivation. */
const stackIn = ({ children }: Component) => {
  const [only, more] = children
  return !more && only instanceof Line && only.upright ? only : undefined
}
const leftInStack = ({ children, height, gap }: Line) => {
  const kids = children.filter(({ visible }) => visible)
  return Math.max(0, height - sum(kids.map((kid) => (kid as Component).displayHeight)) - gap * (kids.length - 1))
}
/** How much lower a control can be and still show all that it shows now. */
const spareOf = (one: Component): number => {
  if (one instanceof Panel) return spareIn(one)
  if (one instanceof Label) return closing.has(one) ? Math.max(0, Math.floor(one.height - one.textHeight)) : 0
  const part = parts.get(one)
  const stack = part?.plan.what === 'layout' && stackIn(one)
  if (stack) return leftInStack(stack)
  if (part?.plan.what === 'space') return one.height
  if (!part?.kids.length) return 0
  const kids = shown(one)
  const { way } = part.plan
  if (way === 'column') return Math.max(0, leftIn(one)) + sum(kids.map(spareOf))
  if (way === 'stack') return Math.max(0, leftIn(one))
  if (way !== 'box') return 0
  const rims = rimsOf(one)
  const spares = kids
    .filter((kid) => !isGround(kid))
    .map((kid) => {
      const { y, bottom } = planOf(kid).place
      if (bottom !== undefined) return y === undefined ? kid.y : spareOf(kid)
      return one.height - (y === undefined ? rims.both : kid.y) - kid.displayHeight + spareOf(kid)
    })
  return Math.max(0, Math.min(one.height, ...spares))
}

const take = (one: Component, y: number, height = 0) => {
  const before = taken.get(one) ?? { y: 0, height: 0 }
  taken.set(one, { y: before.y + y, height: before.height + height })
  one.y -= y
  if (height) one.height -= height
}
const giveBack = (one: Component) => {
  const { y = 0, height = 0 } = taken.get(one) ?? {}
  taken.delete(one)
  one.y += y
  if (height) one.height += height
  const stack = parts.get(one)?.plan.what === 'layout' && stackIn(one)
  if (stack) giveBack(stack)
  for (const kid of parts.get(one)?.kids ?? []) giveBack(kid)
}

const lower = (one: Component, by: number) => {
  if (by <= 0) return
  const { way, gap } = planOf(one)
  const kids = shown(one)
  if (way === 'column') {
    let more = by - Math.max(0, leftIn(one))
    for (const kid of kids) {
      const less = Math.min(more, spareOf(kid))
      lower(kid, less)
      more -= Math.max(0, less)
    }
    take(one, 0, by)
    let at = Math.round(rimsOf(one).top + Math.max(0, leftIn(one)) / 2)
    for (const kid of kids) {
      take(kid, kid.y - at)
      at += kid.displayHeight + gap
    }
    return
  }
  take(one, 0, by)
  const stack = planOf(one).what === 'layout' && stackIn(one)
  if (stack) take(stack, 0, by)
  if (way !== 'box') return
  const rims = rimsOf(one)
  for (const kid of kids) {
    const { y, bottom } = planOf(kid).place
    if (isGround(kid)) take(kid, 0, by)
    else if (bottom !== undefined) y === undefined ? take(kid, by) : lower(kid, by)
    else {
      const over = Math.max(0, kid.displayHeight + (y === undefined ? rims.both : kid.y) - one.height)
      lower(kid, over)
      if (y === undefined) take(kid, Math.round((by - over) / 2))
    }
  }
}

/** What stands on a sheet's edge sinks with it; what hangs above stays. */
const follow = (one: Component, by: number) => {
  const { top, both } = rimsOf(one)
  const room = one.height - both
  take(one, 0, -by)
  for (const kid of shown(one)) {
    const { y, bottom } = planOf(kid).place
    if (isGround(kid)) take(kid, 0, -by)
    else if (bottom !== undefined && y === undefined) take(kid, -by)
    else if (bottom !== undefined || (y === undefined && kid.y <= top && kid.height >= room)) follow(kid, by)
    else if (y === undefined) take(kid, -Math.round(by / 2))
  }
}
/** What remains of blank paper beneath the last line. */
const MARGIN = 28
const sinkPaper = (ledge: Component) => {
  const [above, paper] = shown(ledge)
  const spare = !paper || hasTabs(paper) ? 0 : Math.floor(spareOf(paper))
  const by = spare - MARGIN
  if (by < WORTH) return
  lower(paper!, spare)
  follow(paper!, MARGIN)
  take(paper!, -by)
  follow(above!, by)
}

/** Less isn't worth a window of another height. */
const WORTH = 60
/** A screen's board is never lower. */
const LEAST = 380
/** So much blank paper asks for a picture, on a screen's board and in a window. */
const BLANK = 330
const PANE = 240
/** What is painted at the foot of a board that stays as it is. */
export const INK = 'common/bg/ink.png'

const hasPaper = (board: Component) => shown(board).some(isGround)
const isEmpty = (board: Component) => !shown(board).some((one) => planOf(one).way === 'column' && shown(one).length)
/** A board moves when it folds: tabs that lie on it would jump from under the finger. */
const hasTabs = (one: Component): boolean => one instanceof Tab || shown(one).some(hasTabs)
/** The boards of the window that shows a page. */
const behind = ({ parent }: Component): Component[] => (parent ? (boards.get(parent as Component) ?? behind(parent as Component)) : [])

const sink = (board: Component, by: number) => {
  lower(board, by)
  take(board, planOf(board).fold === 'middle' ? -Math.round(by / 2) : -by)
}
const inkIn = (board: Component): Component | undefined => {
  for (const kid of parts.get(board)?.kids ?? []) {
    const ink = planOf(kid).what === INK ? kid : inkIn(kid)
    if (ink) return ink
  }
  return undefined
}
const paint = (board: Component, isBlank: boolean) => {
  const ink = inkIn(board)
  if (ink) ink.visible = isBlank
}
/** How much of a window is blank beneath what it lists. */
const blankIn = (board: Component) => {
  const paper = inkIn(board)?.parent?.parent as Component | undefined
  const content = paper && shown(paper).find((one) => planOf(one).way === 'column')
  const last = content && shown(content).at(-1)
  return last ? spareOf(last) : 0
}

/** Lets the boards of a window or page be as high as what they show. */
export const fold = (root: Component) => {
  for (const board of boards.get(root) ?? []) {
    const end = planOf(board).fold
    if (end !== 'foot') {
      giveBack(board)
      if (end === 'paper') {
        sinkPaper(board)
        continue
      }
      const canClose = !hasList(board)
      for (const text of texts(board)) canClose ? closing.add(text) : closing.delete(text)
      const spare = spareOf(board)
      const stays = hasTabs(board)
      paint(board, stays && blankIn(board) >= PANE)
      const by = stays ? 0 : Math.min(spare, typeof end === 'number' ? end : board.height)
      if (by >= WORTH) sink(board, Math.floor(by))
      continue
    }
    const others = hasPaper(board) ? [] : behind(root)
    const paper = hasPaper(board) ? board : others.find(hasPaper)
    if (!paper || (paper === board && isEmpty(board))) continue // its pages tell
    for (const one of new Set([board, paper])) giveBack(one)
    const spare = Math.floor(Math.min(spareOf(board), board.height - LEAST))
    const stays = others.length > 1 || hasTabs(board)
    paint(paper, stays && spare >= BLANK)
    if (!stays && spare >= WORTH) for (const one of new Set([board, paper])) sink(one, spare)
  }
}
/** A page goes: the board behind it is whole again. */
export const unfold = (root: Component) => {
  for (const paper of behind(root).filter(hasPaper)) {
    giveBack(paper)
    paint(paper, false)
  }
}
/** Before a new window size is laid out. */
export const spread = (root: Component) => {
  for (const board of boards.get(root) ?? []) giveBack(board)
}
