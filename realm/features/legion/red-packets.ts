/*
 * Lets members of a legion send packets that are split into shares, and take one share of each.
 * `put` stores a packet and adds it to its giver's total; `packetsOf` brings the list up to date
 * by time alone, so requests call it before they read. The length of `takers` is both the number
 * of shares gone and the index of the next one, which ties the two arrays of a packet together.
 */
import type { Item } from '#state/items'
import { rng } from '../../art/random'
import { isThere } from '../../fights/opponents'
import { faceWith } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, countUp, pairs, refuse, today } from '../../server/play'
import { newId } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { legionRedPacket } from '../../tables/legion/legionRedPackets'
import { COUNT } from '../../tables/task'
import { busy, keepMembersTold, type Legion, ofLegion, placeOf, present } from './legions'

const FUNC = 518

/**
 * `takers[n]` has got `shares[n]`, so neither array may be reordered. `by` is the giver and `at`
 * the second of sending.
 */
interface Packet {
  id: number
  by: number
  at: number
  /** What each share holds. */
  shares: Item[]
  /** Who has taken one, in their order. */
  takers: number[]
}
const DAY = 86_400
/** So many seconds lie between two strangers who come to take a share. */
const PACE = 120
/**
 * `all` has the newest first. `sent` isn't cut when packets run out, so the ranking counts old
 * ones, too. `strangers` is the last day on which a stranger sent one.
 */
const chest = ofLegion('redPackets', () => ({
  all: [] as Packet[],
  sent: {} as Record<number, { price: number; count: number }>,
  strangers: 0,
}))
const sends = today('redPackets', () => ({}) as Record<number, number>)

/** Everybody gets something, some more than others. */
const split = ({ id, num }: Item, shares: number, seed: number): Item[] => {
  const draw = rng(`packet${seed}`)
  // The fixed part keeps a low draw from getting next to no weight.
  const weights = Array.from({ length: shares }, () => 0.3 + draw())
  const sum = weights.reduce((all, one) => all + one, 0)
  const parts = weights.map((one) => Math.max(1, Math.floor((num * one) / sum)))
  // Rounding leaves a remainder, which goes to the first share so that the sum stays `num`: 10 in
  // three equal parts gives 3, 3, 3 and then 4, 3, 3.
  parts[0]! += num - parts.reduce((all, one) => all + one, 0)
  return parts.map((part) => ({ id, num: part }))
}
const put = (legion: Legion, kind: number, by: number, at: number) => {
  const { value, shares } = legionRedPacket[kind]!
  const now = chest(legion)
  const id = newId()
  now.all.unshift({ id, by, at, shares: split(value[0]!, shares, id), takers: [] })
  const { price, count } = now.sent[by] ?? { price: 0, count: 0 }
  // Despite its name, `price` adds up what the packets hold, not what was paid for them.
  now.sent[by] = { price: price + value[0]!.num, count: count + 1 }
}
/** Packets last a day, or until their givers end their roles. Strangers send and take some, too. */
const packetsOf = (legion: Legion) => {
  const now = chest(legion)
  const all = busy(legion)
  // A stranger's turn comes every third day, by the remainder of his number. If it is nobody's
  // turn, the day isn't marked and a later look tries again.
  const generous = all.find(({ id }) => id % 3 === clock.day() % 3)
  if (now.strangers !== clock.day() && generous) {
    now.strangers = clock.day()
    put(legion, 1, generous.id, clock.second())
  }
  now.all = now.all.filter(({ at, by }) => at + DAY > clock.second() && isThere(by))
  for (const { at, by, shares, takers } of now.all) {
    // After 250 seconds two strangers have come. Reckoned from the time of sending, it comes out
    // the same however often somebody looks.
    const come = Math.floor((clock.second() - at) / PACE)
    // The giver uses up his place in the line without taking. Those who already have a share are
    // passed over, as each look starts again from the first.
    for (const { id } of all.slice(0, come)) if (id !== by && takers.length < shares.length && !takers.includes(id)) takers.push(id)
  }
  return now.all
}
const shown = ({ id, by, shares, takers }: Packet, player: number) => {
  const { playerName, head: playerHead } = faceWith(by)
  const drawState = Number(takers.includes(player))
  return { id, playerId: by, playerName, playerHead, drawState, totalCount: shares.length, drawCount: takers.length }
}
const told = keepMembersTold('GROUP_GET_RED_PACKET_LIST', (me, legion) => ({
  redPackets: packetsOf(legion).map((packet) => shown(packet, me.player.id)),
}))

export default answers(FUNC, {
  GROUP_GET_RED_PACKET_TIMES: (me) => ({ timesList: pairs(sends(me)) }),
  GROUP_GET_RED_PACKET_LIST: told,
  GROUP_SEND_RED_PACKET(me, kind) {
    const { legion } = placeOf(me)
    const { price, award, limit } = legionRedPacket[kind] ?? refuse('unknown')
    countUp(sends(me), kind, limit)
    me.take(price)
    // Stored after limit and price, so that a refusal at either leaves no packet behind.
    put(legion, kind, me.player.id, clock.second())
    me.give(award, SHOW.window)
    present(me, legion)
    return {}
  },
  GROUP_DRAW_RED_PACKET(me, id) {
    const { legion } = placeOf(me)
    // Brings the packets up to date first, so one that has run out is unknown and shares due to
    // strangers are already gone.
    const packet = packetsOf(legion).find((one) => one.id === id) ?? refuse('unknown')
    const { shares, takers } = packet
    if (takers.includes(me.player.id)) refuse('taken')
    if (takers.length >= shares.length) refuse('emptied')
    // Must come before the push, which moves the index on to the next share.
    me.give([shares[takers.length]!], SHOW.window)
    takers.push(me.player.id)
    me.did(COUNT.packets)
    present(me, legion)
    return { redPacket: shown(packet, me.player.id) }
  },
  GROUP_GET_RED_PACKET_RANK_LIST(me) {
    const { legion } = placeOf(me)
    packetsOf(legion)
    const { sent } = chest(legion)
    // Members who haven't sent anything drop out, and so do givers who have left the legion.
    const givers = legion.members.flatMap(({ id }) => (sent[id] ? { id, ...sent[id] } : [])).sort((a, b) => b.price - a.price)
    return {
      rankList: givers.map(({ id, price: totalPrice, count: totalCount }, i) => {
        const { playerName, head: playerHead, vip: playerVip } = faceWith(id)
        return { rank: i + 1, playerId: id, playerName, playerHead, playerVip, totalPrice, totalCount }
      }),
    }
  },
})
