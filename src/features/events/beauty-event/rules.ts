/** Two kinds of dice: one falls as it likes, with the golden one the player chooses the face. */
export const PLAIN = 0
export const GOLDEN = 1
export const FACES = 6
/** What a grid of the board holds. A beaten fight pays like any other grid from then on. */
export const REWARD = 1
export const FIGHT = 2
export const GRIDS = 20
/** The kind of the news of what a grid has given. The board shows it once the figure has come there. */
export const FOUND = 561

const wrap = (grid: number) => ((((grid - 1) % GRIDS) + GRIDS) % GRIDS) + 1
/** The grid so many steps further round the board. */
export const onward = (grid: number, steps: number) => wrap(grid + steps)
/** Those that the figure passes on its way, the last one included. */
export const pathTo = (grid: number, steps: number) => Array.from({ length: steps }, (_, i) => wrap(grid - steps + i + 1))
/** How far it is from one grid to another. */
export const stepsTo = (from: number, to: number) => (to - from + GRIDS) % GRIDS
