import type { Display } from '#engine/display'
import type { Box, Image } from '#kit'
import { GD } from '#state/constants'
import './hub.pictures'

const WIDE = 232
const FIGURE = 240
const FRONT = 342
export const PLACE = [WIDE, FIGURE + FRONT] as const
/** What one of the first three stands on; his name lies on its front. */
export const BLOCK = { x: 0, y: FIGURE, w: WIDE, h: FRONT, skin: 'rank_json.rank_step1' } as const
/** Between his feet. */
export const FEET = { x: WIDE / 2, y: FIGURE + 16, w: 0, h: 0, touch: 'none' } as const
/** The first stands in the middle and highest, the second to his left. A panel in front hides how far their blocks reach down. */
export const SPOTS = [
  [244, 0],
  [8, 34],
  [480, 52],
] as const
const LOWEST = SPOTS[2][1]
/** Puts them in their places, the first last: he stands before the others. */
export const onPodium = (box: Display, places: readonly Display[]) => {
  for (const [i, one] of [...places.entries()].reverse()) box.addChild(one).position.set(...SPOTS[i]!)
}
/** What holds them, above a panel whose upper edge is `bottom` high. */
export const podium = (bottom: number) => ({ bottom: bottom - LOWEST, w: 720, h: PLACE[1] + LOWEST })

export const PLACES = [1, 2, 3] as const
/** The first stands a little larger, the second looks at him. */
export const STANCE = { 1: { dir: GD.SW, size: 2.3 }, 2: { dir: GD.ES, size: 2 }, 3: { dir: GD.SW, size: 2 } } as const
/** A block for each of the first three, with its number. */
export const blocksOf = <UI extends { blockBox: Box; rankImg: Image }>(Block: new () => UI) =>
  PLACES.map((place) => {
    const ui = new Block()
    ui.blockBox.skin = `rank_json.rank_step${place}`
    ui.rankImg.skin = `newarena_json.newarena_rank${place}`
    return ui
  })
