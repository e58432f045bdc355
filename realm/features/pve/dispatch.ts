/*
 * Keeps a board of journeys on which fighters can be sent for a time. An entry waits with
 * `endTime` 0, is away once that is set, and leaves the board when its reward is fetched. Handlers
 * reach the entries through `board`, which renews the waiting ones on the first call of a day, and
 * the pids stored in the entries are the only record of who is away.
 */
import { condsMet, costAt, DISCOUNT, HOLDS, HORSES, LOOKS, PLACES, PRICE, SERVANTS, travelTime } from '#features/pve/dispatch/rules'
import { clock } from '../../server/clock'
import { answers, gained, INGOT, type Me, own, refuse, today } from '../../server/play'
import { numbersOf } from '../../tables/factors'
import { adventure, TOKEN } from '../../tables/pve/adventure'
import { COUNT } from '../../tables/task'
import { privilegeOf } from '../commerce/privilege-cards'
import { campOf, heroOf } from '../heroes/heroes'
import { vipRight } from '../main/idle'

const FUNC = 522

interface Entry {
  onlyId: number
  id: number
  endTime: number
  pids: number[]
}
const known = own('adventure', () => ({ day: 0, last: 0, entries: [] as Entry[] }))
const looks = today('adventureLooks', () => ({ done: 0 }))

/** Whoever is away stays away; all else gives way to other journeys. */
const lookAround = (me: Me) => {
  const mine = known(me)
  const away = mine.entries.filter(({ endTime }) => endTime)
  const left = Object.values(adventure).filter(({ id }) => !away.some((entry) => entry.id === id))
  // Strikes random journeys until the rest fit: with 6 places and 2 away, 4 remain.
  while (left.length > PLACES - away.length) left.splice(Math.floor(Math.random() * left.length), 1)
  // `last` only grows, so a number from an older board never names a new entry.
  mine.entries = [...away, ...left.map(({ id }) => ({ onlyId: ++mine.last, id, endTime: 0, pids: [] }))]
}
const board = (me: Me) => {
  const mine = known(me)
  if (mine.day !== clock.day()) lookAround(me)
  mine.day = clock.day()
  return mine
}
const awayOf = (me: Me) => board(me).entries.flatMap(({ pids }) => pids)
const told = (me: Me) => ({ dispatchList: board(me).entries, refreshNum: looks(me).done, allTaskPids: awayOf(me) })

/** What would be more than a player can hold is lost. */
gained[TOKEN] = (me) => {
  const extra = me.count(TOKEN) - vipRight(me, HOLDS)
  if (extra > 0) me.take([{ id: TOKEN, num: extra }])
}

/** Makes journeys cheaper, in percent. Events put themselves here. */
export const discounts: ((me: Me) => boolean)[] = []
const priceOf = (me: Me) => {
  const [, id, num] = numbersOf(PRICE) as [number, number, number]
  return { id, num: costAt(num, discounts.some((runs) => runs(me)) ? numbersOf(DISCOUNT)[0]! : 0) }
}

export default answers(FUNC, {
  DISPATCH_INFO: told,
  DISPATCH_RESET(me) {
    if (board(me).entries.filter(({ endTime }) => endTime).length >= PLACES) refuse('full')
    const prices = numbersOf(LOOKS)
    // Each look moves one price on, and past the end of the list the last price stays.
    const num = prices[Math.min(looks(me).done, prices.length - 1)]!
    if (num) me.take([{ id: INGOT, num }])
    looks(me).done++
    lookAround(me)
    return told(me)
  },
  DISPATCH_DRAW_TASK(me, onlyId, pids) {
    const entry = board(me).entries.find((one) => one.onlyId === onlyId) ?? refuse('unknown')
    const { locations, needFighter, time } = adventure[entry.id]!
    if (entry.endTime) refuse('taken')
    const party = [...new Set(pids)].map((pid) => heroOf(me, pid))
    const isFree = !awayOf(me).some((pid) => pids.includes(pid))
    const traits = party.map((hero) => ({ stars: hero.stars, camp: campOf(me, hero) }))
    if (!isFree || party.length > locations || !condsMet(needFighter, traits).every(Boolean)) refuse('hero')
    me.take([priceOf(me)])
    // Filled in only after the checks and the payment; a set `endTime` is what marks the entry as
    // away.
    Object.assign(entry, {
      endTime: clock.second() + travelTime(time, privilegeOf(me, HORSES.id, HORSES.right)),
      pids: party.map(({ pid }) => pid),
    })
    me.did(COUNT.trips)
    return { allTaskPids: awayOf(me), dispatchData: entry }
  },
  DISPATCH_ACC_TASK(me, ids) {
    const mine = board(me)
    // The bare `endTime` test is needed because 0, still waiting, would pass as long over. Numbers
    // that are unknown or not yet back are passed over.
    const back = mine.entries.filter(({ onlyId, endTime }) => ids.includes(onlyId) && endTime && endTime <= clock.second())
    if (!back.length) refuse('early')
    // Frees the fighters and keeps the same journey from paying twice.
    mine.entries = mine.entries.filter((entry) => !back.includes(entry))
    // The privilege is in ten-thousandths: 2000 makes the share 1.2, and 7 of a thing become
    // floor(8.4) = 8.
    const share = 1 + privilegeOf(me, SERVANTS.id, SERVANTS.right) / 10_000
    const rewards = back.flatMap(({ id }) => adventure[id]!.reward.map((one) => ({ id: one.id, num: Math.floor(one.num * share) })))
    return { onlyIds: back.map(({ onlyId }) => onlyId), rewards: me.give(rewards) }
  },
})
