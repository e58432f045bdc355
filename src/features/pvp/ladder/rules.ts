// What game and realm agree on.
/** Places from one to another, both included. */
export interface Band {
  min: number
  max: number
}
/** Whom the holders of some places may challenge: these places; or, where there are several, so many above and below their own, the last pair counting. */
export interface Match {
  ranking: Band[]
  matchHigh: Band[]
}
export const isIn = (place: number, band?: Band) => !!band && band.min <= place && place <= band.max
export const reachOf = (rows: readonly Match[], place: number): Band | undefined => {
  const { matchHigh = [] } = rows.find(({ ranking }) => isIn(place, ranking[0])) ?? {}
  const last = matchHigh.at(-1)
  if (!last || matchHigh.length === 1) return last
  return { min: Math.max(1, place - last.min), max: place + last.max }
}
/** Factors: prices of further challenges, how many can be bought, what a worship brings, how many there are a day. */
export const PRICES = 42_002
export const PURCHASES = 42_003
export const OFFERING = 42_004
export const WORSHIPS = 42_005
/** With so many challenges left nobody can buy more. */
export const FULL = 5
export const SHOP = 3125
export const HELP = 90_040

/** What a fight has done to the places of both: "name,head,before,after", of the attacker, then of the defender. Names may hold commas. */
const SIDES = /^(.*),([^,]*),(\d+),(\d+),(.*),([^,]*),(\d+),(\d+)$/
export const readSides = (text: string) => {
  const found = text.match(SIDES)?.slice(1)
  return [0, 4].map((at) => {
    const [name = '', head = '', before, after] = found?.slice(at, at + 4) ?? []
    return { name, head, before: Number(before) || 0, after: Number(after) || 0 }
  })
}
/** Of a place that has been won or lost. */
const RISE = '#4c8b72'
const FALL = '#b64747'
/** What has become of somebody's place; 0: he has none. */
export const changeOf = (before: number, after: number) => {
  if (before && !after) return { change: '排名：未上榜', rise: -1 }
  const by = before ? before - after : after
  const [color, sign] = by < 0 ? [FALL, '-'] : [RISE, '+']
  return {
    change: `排名：${before ? after : '未上榜'}<font color="${color}">(${sign}${Math.abs(by)})</font>`,
    rise: by < 0 ? -1 : 1,
  }
}
