/** Draws until the chosen soul comes for certain, in tenths of what its row says: 1.2 as a factor would leave 3.5999999999999996. */
export const sureAfter = ({ times2 }: { times2: number }) => (12 * times2) / 10
/** A thing of this quality or better comes at least once in so many draws. */
export const GREAT = 60
/** Souls that can be chosen, among what a draw may bring. */
export const CHOICE = 1
/** How a pack is to be had, and how often: for a thing of the game, and so many a day. */
export const FOR_THINGS = 2
export const DAILY = 1
