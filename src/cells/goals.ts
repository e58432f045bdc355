import type { Cell, Image, Label, ListBox } from '#kit'
import { set } from '#set'
import { type Chest, SIDE } from './goals.layout'

const widthOf = (part: Image | ListBox<Cell<Chest>>) => part.parent!.width

export const drawRate = ({ rateImg, rateLb }: { rateImg: Image; rateLb: Label }, value: number, target: number) => {
  set(rateImg, { visible: value > 0 && target > 0, width: Math.min(1, value / (target || 1)) * widthOf(rateImg) })
  rateLb.text = `${value}/${target}`
}
/** The same of a task: whatever was done beyond its goal doesn't count. */
export const drawTask = (ui: Parameters<typeof drawRate>[0], { value, target }: { value: number; target: number }) =>
  drawRate(ui, Math.min(value, target), target)

/** What is to be had on a bar for so much, and how far from its beginning it stands. */
interface Stop {
  x: number
  need: number
}
/** How far such a bar runs. It reaches each thing when that can be had, whatever the distances between them. */
export const reach = (value: number, stops: readonly Stop[], whole: number) => {
  const next = stops.findIndex(({ need }) => need > value)
  if (next < 0) return whole
  const [from, to] = [stops[next - 1] ?? { x: 0, need: 0 }, stops[next]!]
  return from.x + ((to.x - from.x) * (value - from.need)) / (to.need - from.need)
}
/** The chests stand at equal distances, whatever their goals are. */
export const drawChests = ({ chestBar, chestList }: { chestBar: Image; chestList: ListBox<Cell<Chest>> }, value: number, all: Chest[]) => {
  const step = widthOf(chestList) / Math.max(1, all.length)
  set(chestList, { x: step - SIDE, spaceX: step - SIDE, dataSource: all })
  const stops = all.map(({ need }, i) => ({ need, x: step * (i + 1) - SIDE / 2 }))
  set(chestBar, { visible: value > 0, width: reach(value, stops, widthOf(chestBar)) })
}
