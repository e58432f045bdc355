import type { Cell, ListBox } from '#kit'
import { mvc } from '#mvc'
import { spots } from '#play/spots'
import { DB } from '#state/db'
import type { ShowNoneViewUI } from './small-cells.layout'

/** The same things with empty places after them, to the end of their last line and at least of the window. */
export const withPlaces = <T>(list: ListBox<Cell<T | undefined>>, things: readonly T[]): (T | undefined)[] => {
  const { repeatX, height, spaceY, itemRender } = list
  const [, tall] = (itemRender as unknown as { size: readonly [number, number] }).size
  const lines = Math.max(Math.ceil(things.length / repeatX), Math.floor((height + spaceY) / (tall + spaceY)))
  return Array.from({ length: lines * repeatX }, (_, i) => things[i])
}

/** Says why there is nothing, and leads to the spot where it comes from. Without a reason there is something. */
export const tellNone = (ui: InstanceType<typeof ShowNoneViewUI>, why = '', way = '') => {
  ui.visible = !!why
  ui.txtTips.text = why
  ui.goBtn.visible = !!way
  ui.goBtn.setClickHandler(() => {
    const { func } = spots.get(way) ?? {}
    if (!func || DB.ins.isOpenFunc(func)) mvc.closeOver() // else this window would hide where it leads
    spots.open(way)
  })
}
