import type { Cell, ListBox } from '#kit'

/** The same things with empty places after them, to the end of their last line and at least of the window. */
export const withPlaces = <T>(list: ListBox<Cell<T | undefined>>, things: readonly T[]): (T | undefined)[] => {
  const { repeatX, height, spaceY, itemRender } = list
  const [, tall] = (itemRender as unknown as { size: readonly [number, number] }).size
  const lines = Math.max(Math.ceil(things.length / repeatX), Math.floor((height + spaceY) / (tall + spaceY)))
  return Array.from({ length: lines * repeatX }, (_, i) => things[i])
}
