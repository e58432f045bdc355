import type { Cell, Image, Label, ListBox } from '#kit'
import { set } from '#set'
import { type Chest, SIDE } from './goals.layout'

const widthOf = (part: Image | ListBox<Cell<Chest>>) => part.parent!.width

export const drawRate = ({ rateImg, rateLb }: { rateImg: Image; rateLb: Label }, value: number, target: number) => {
  set(rateImg, { visible: value > 0 && target > 0, width: Math.min(1, value / (target || 1)) * widthOf(rateImg) })
  rateLb.text = `${value}/${target}`
}

/** The chests stand at equal distances, whatever their goals are; the bar reaches each when it can be opened. */
export const drawChests = ({ chestBar, chestList }: { chestBar: Image; chestList: ListBox<Cell<Chest>> }, value: number, all: Chest[]) => {
  const step = widthOf(chestList) / Math.max(1, all.length)
  set(chestList, { x: step - SIDE, spaceX: step - SIDE, dataSource: all })
  const reached = all.filter(({ need }) => need <= value).length
  const [from, to] = [reached - 1, reached].map((i) => ({ x: i < 0 ? 0 : step * (i + 1) - SIDE / 2, need: all[i]?.need ?? 0 })) as [
    Stop,
    Stop,
  ]
  const width = reached === all.length ? widthOf(chestBar) : from.x + ((to.x - from.x) * (value - from.need)) / (to.need - from.need)
  set(chestBar, { visible: value > 0, width })
}
interface Stop {
  x: number
  need: number
}
