import type { Box, Cell, Image, ListBox } from '#kit'

interface Sheet {
  bg2: Image
  blankTip: Box
  list: ListBox<Cell>
  /** What stands in the list's place while it is empty. */
  noneBox?: Box
}
/** Even with less in it, a sheet has room for so many rows. */
const FEW = 2
const rooms = new WeakMap<ListBox<Cell>, number>()

/** Makes a sheet no higher than the rows of its list need; call it once they are in. */
export const fitSheet = ({ bg2, blankTip, list, noneBox }: Sheet) => {
  const room = rooms.get(list) ?? list.height
  rooms.set(list, room)
  const row = (list.itemRender as unknown as { size: readonly [number, number] }).size[1] + list.spaceY
  const more = Math.min(room, Math.max(FEW, list.dataSource.length) * row) - list.height
  if (!more) return
  for (const part of [bg2, list, noneBox]) if (part) part.height += more
  bg2.parent!.y -= more / 2
  blankTip.y += more / 2
}
