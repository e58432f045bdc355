/*
 * Keeps a ring of eight prizes for each kind and draws from it for a price. Small prizes can be
 * won again and again, while the two great ones leave the ring until it is laid anew. Draws gather
 * points, points unlock targets, and claiming the last open target takes points off and opens them
 * all again. Laying new prizes touches neither points nor targets.
 */
import { COUNTS, KINDS, PRICES, REFRESH, STARS } from '#features/pve/stargazing/rules'
import type { Item } from '#state/items'
import { clock } from '../../server/clock'
import { answers, COIN, claim, INGOT, type Me, own, pick, refuse } from '../../server/play'
import { factors, numbersOf } from '../../tables/factors'
import { starBuildingReward, starPool } from '../../tables/pve/stargazing'

/** New prizes are free again after so many seconds. */
const PAUSE = 8 * 3600
const GREAT = 2
const SEATS = 8
const POINTS = 10
const RARE = 0.04
/** Besides its prize each draw brings some coins. */
const COINS = 2000

interface Ring {
  /** By their seats. */
  prizes: Item[]
  taken: number[]
  free: number
  point: number
  claimed: number[]
}
/** So many different ones. */
const some = (from: readonly Item[], count: number) => {
  // Works on a copy, since splice would otherwise empty the shared table; the list must hold at
  // least count entries.
  const left = [...from]
  return Array.from({ length: count }, () => left.splice(left.indexOf(pick(left)), 1)[0]!)
}
/** A great prize lies above and one beneath. */
const prizesOf = (kind: number) => {
  const [first, second] = some(starPool[kind]!.great, GREAT)
  const small = some(starPool[kind]!.small, SEATS - GREAT)
  // Lays great, three small, great, three small, which puts the great ones on seats 1 and 5, as
  // isGreat expects.
  return [first!, ...small.slice(0, 3), second!, ...small.slice(3)]
}
const isGreat = (seat: number) => seat === 1 || seat === 5
const rings = own('stargazing', () => {
  const ring = (kind: number): Ring => ({ prizes: prizesOf(kind), taken: [], free: 0, point: 0, claimed: [] })
  return Object.fromEntries(KINDS.map((kind) => [kind, ring(kind)])) as Record<number, Ring>
})
const ringOf = (me: Me, kind: number) => rings(me)[kind] ?? refuse('unknown')
const costOf = (factor: number): Item[] => {
  // The first number of the factor is skipped; the next two are id and amount.
  const [, id = 0, num = 0] = numbersOf(factor)
  return [{ id, num }]
}

export default answers(STARS, {
  STAR_BUILDING_GET_INFO(me, type) {
    const { prizes, taken, free, point, claimed } = ringOf(me, type)
    return {
      type,
      gridInfos: prizes.map(({ id, num }) => ({ key: id, value: num })),
      notAvailableGrids: taken,
      nextFreeRefreshTime: free,
      point,
      drawnTargetRewards: claimed,
    }
  },
  STAR_BUILDING_LUCKY_DRAW(me, type, times) {
    const ring = ringOf(me, type)
    const count = COUNTS.find((one) => one === times) ?? refuse('badCount')
    me.take(costOf(PRICES[type as 1 | 2][count]))
    const girds = Array.from({ length: count }, () => {
      // Worked out for each draw, because a great seat won earlier in the same ten is already
      // gone.
      const seats = ring.prizes.map((_, i) => i + 1).filter((seat) => !ring.taken.includes(seat))
      // Two great seats at 0.04 leave 0.92 for six small ones, about 0.153 each.
      const seat = pick(seats, (one) => (isGreat(one) ? RARE : (1 - GREAT * RARE) / (SEATS - GREAT)))
      if (isGreat(seat)) ring.taken.push(seat)
      return seat
    })
    ring.point += POINTS * count
    return {
      type,
      times: count,
      girds,
      notAvailableGrids: ring.taken,
      point: ring.point,
      rewards: me.give(girds.map((seat) => ring.prizes[seat - 1]!)),
      scoreRewards: me.give([{ id: COIN, num: COINS * count }]),
    }
  },
  STAR_BUILDING_GET_TARGET_REWARD(me, type, rewardId) {
    const ring = ringOf(me, type)
    const targets: Record<number, { demand: number; item: Item[] }> = starBuildingReward[type]!.id
    const { demand, item } = targets[rewardId] ?? refuse('unknown')
    // Points are only compared here, not spent, so one total serves all the targets of a round.
    if (ring.point < demand) refuse('early')
    claim(ring.claimed, rewardId)
    // Whoever has had them all begins anew, with the points that he has left.
    if (ring.claimed.length === Object.keys(targets).length) {
      // The highest demand was met when it was claimed and points only grow meanwhile, so this
      // cannot fall below 0: 6000 - 1000 = 5000.
      ring.point -= Math.max(...Object.values(targets).map((one) => one.demand))
      ring.claimed = []
    }
    return { rewardId, rewards: me.give(item) }
  },
  STAR_BUILDING_REFRESH_REWARD(me, type) {
    const ring = ringOf(me, type)
    // A paid refresh leaves the free time as it is. take comes before the new prizes, so whoever
    // cannot pay keeps the old ring.
    if (ring.free <= clock.second()) ring.free = clock.second() + PAUSE
    else me.take([{ id: INGOT, num: Number(factors[REFRESH]!.value) }])
    Object.assign(ring, { prizes: prizesOf(type), taken: [] })
    return { type }
  },
})
