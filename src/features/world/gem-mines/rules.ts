export const MINES = 960
export const SHOP = 3184
/** What each further mine costs that a player may hold, and what a further raid does. */
export const MINE_PRICES = 96_001
export const RAID_PRICE = 96_002
/** What it costs that a hero rests no longer. */
export const REST_PRICE = 96_003
/** So many mines may everybody hold. */
export const FIRST_MINES = 2
export const LINES = 3
export const AREAS = 10
export const VEINS = 10
export const BANDS = 4

/** Ten thousands of a mine's number are its line, hundreds its area. */
export const lineOf = (mine: number) => Math.floor(mine / 10_000)
export const areaOf = (mine: number) => Math.floor((mine % 10_000) / 100)
export const mineAt = (line: number, area: number, vein: number) => 10_000 * line + 100 * area + vein
/** Against whom a fight goes: "line_area_place" is a robber, a single number a mine. Behind a "-" the server adds how it stands afterwards. */
export const splitAim = (param = '') => param.split('-')[0]!.split('_')
export const robberAt = (line: number, area: number, place: number) => `${line}_${area}_${place}`

/** What an output is worth in points: it counts by its first thing. */
export const pointsOf = (
  { occupyRawer: [first], occupyScores: [worth = 0] }: { occupyRawer: readonly { num: number }[]; occupyScores: readonly number[] },
  output = 0,
) => (first ? Math.floor((worth * output) / first.num) : 0)
