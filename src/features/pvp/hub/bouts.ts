import { type Spot, spots } from '#play/spots'

/** What the hub's line tells of a contest; what is left out is not shown. */
export interface Bout {
  /** When it takes place, or how far it is. */
  time?: string
  /** A server second, to which the time left is told behind that. */
  end?: number
  /** The player's own place and grade, or else what awaits him. */
  rank?: string
  dan?: string
  /** Others may find his defence weak. */
  isWeak?: boolean
  desc?: string
  /** It takes place now. */
  isOn?: boolean
}
/** Its place in the hub: the ranked arena, the tournament, the ladder, the teams' ladder, the battle of three players. */
export type Entry = 1 | 2 | 3 | 4 | 5
interface More {
  tell: () => Bout
  /** Asks for what the line tells, when the hub opens. */
  ask?: () => void
}
const bouts = new Map<Entry, More>()
/** Puts a contest into the hub, with its dot: it is the spot `city/arena/<entry>`. */
export const addBout = (entry: Entry, { tell, ask, ...spot }: More & Spot) => {
  spots.add(`city/arena/${entry}`, spot)
  bouts.set(entry, { tell, ask })
}
export const boutOf = (entry: Entry) => bouts.get(entry)!
/** Those that are open now, in their order. */
export const openBouts = () => spots.row<Entry>('city/arena', [1, 2, 3, 4, 5])
