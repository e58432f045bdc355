// Chests that a legion has won: every member opens one, and all see what was in it.
import { opponentOf } from '../../fights/opponents'
import { pick, refuse } from '../../server/play'
import { strangerOf } from '../../server/strangers'
import { blocLevel } from '../../tables/legion/legion'
import { busy, type Legion, levelOf } from './legions'

/** `seqId` counts from 1. */
export interface Opened {
  seqId: number
  subId: number
  playerId: number
  playerName: string
}
/** How likely each prize is. */
type Chances = Readonly<Record<number, number>>

/** As many as the legion takes members; those who have left since took theirs with them. */
export const chestsOf = (legion: Legion, opened: Opened[]) =>
  blocLevel[levelOf(legion)]!.personNum + opened.filter(({ playerId }) => !legion.members.some(({ id }) => id === playerId)).length

export const drawChest = (chances: Chances) => pick(Object.keys(chances).map(Number), (id) => chances[id]!)
/** What the n-th one held. `count`: how many there are. */
export const openChest = (
  legion: Legion,
  opened: Opened[],
  seqId: number,
  playerId: number,
  chances: Chances,
  count = chestsOf(legion, opened),
) => {
  if (!(Number.isInteger(seqId) && seqId > 0 && seqId <= count)) refuse('unknown')
  if (opened.some((one) => one.playerId === playerId)) refuse('taken')
  if (opened.some((one) => one.seqId === seqId)) refuse('opened')
  const one = { seqId, subId: drawChest(chances), playerId, playerName: opponentOf(playerId).playerName }
  opened.push(one)
  return one
}
/** Strangers take theirs in the course of the day. */
export const shareChests = (legion: Legion, opened: Opened[], chances: Chances) => {
  for (const { id } of busy(legion)) {
    if (!strangerOf(id) || opened.some(({ playerId }) => playerId === id)) continue
    const free = Array.from({ length: chestsOf(legion, opened) }, (_, i) => i + 1).filter((n) => !opened.some(({ seqId }) => seqId === n))
    if (free.length) openChest(legion, opened, pick(free), id, chances)
  }
}

export default {}
