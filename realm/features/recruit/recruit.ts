import { priceIn } from '#state/items'
import { clock } from '../../server/clock'
import { answers, claim, countUp, doneOf, type Me, own, pairs, pick, type Reward, refuse, thisWeek } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { itemNew, KIND } from '../../tables/itemNew'
import { CAMPS, HALL, RECRUIT, recruit, recruitPoint, recruitPrices, shogunShop } from '../../tables/recruit/recruit'
import { COUNT } from '../../tables/task'
import { PLAQUE } from '../../tables/things'
import { everOwned } from '../heroes/heroes'
import { leadOnce } from '../main/guides'
import { holdBack } from '../main/rewards'
import { offerGifts } from './recruit-gifts'

interface Pool {
  /** Second of the next free draw. */
  next: number
  /** Draws since the last hero of five stars. */
  dry: number
}
const ITEM = 2
const ADVANCED = 2
/** Seconds between two free draws, if there are any, and draws after which a hero of five stars is sure. */
const RULES: Record<number, { pause: number; sure: number; chances: Record<number, number> }> = {
  1: { pause: 4 * 3600, sure: 0, chances: { 0: 40, 3: 40, 4: 18, 5: 2 } },
  2: { pause: 24 * 3600, sure: 10, chances: { 0: 0, 3: 30, 4: 58, 5: 12 } },
  3: { pause: 0, sure: 10, chances: { 0: 0, 3: 25, 4: 60, 5: 15 } },
}
/** Events that count recruits: how many there were, and how many heroes of five stars they brought. */
export const onRecruit: ((me: Me, times: number, great: number) => void)[] = []
export const recruited = (me: Me, times: number, rewards: readonly Reward[]) => {
  const great = rewards.filter(({ type, id, extra }) => type === KIND.hero && (extra || fighter[id]!.initialStar) === 5).length
  me.did(COUNT.recruits, times)
  for (const tell of onRecruit) tell(me, times, great)
}
/** Pools that are there for a time, and what becomes of a draw from them. */
export const visiting: Record<number, { runs: () => boolean; change: (me: Me, drawn: Reward[]) => Reward[] }> = {}
/** Stars of heroes who are dismissed as they come, and what they leave. */
export const unwanted = own('unwantedStars', () => [] as number[])
const PARTING = 1006
/** Told once the cards have been seen. */
const HELD_BACK = 16
const POINTS = { 1: 5, 2: 10, 3: 10 }
interface Recruits {
  pools: Record<number, Pool>
  score: number
  boxes: number[]
  /** He has drawn ten great ones at once, and heroes of a camp. */
  ten?: boolean
  camp?: boolean
}
const recruits = own('recruits', (): Recruits => ({ pools: {}, score: 0, boxes: [] }))
const poolOf = (me: Me, id: number) => {
  if (!RULES[id] || !recruit[id]) refuse('unknown')
  if (visiting[id]?.runs() === false) refuse('over')
  recruits(me).pools[id] ??= { next: 0, dry: 0 }
  return recruits(me).pools[id]!
}
const isFree = ({ next }: Pool, id: number) => RULES[id]!.pause > 0 && next <= clock.second()
const infoOf = (me: Me, recruitId: number) => {
  const pool = poolOf(me, recruitId)
  const { score, boxes } = recruits(me)
  const free = isFree(pool, recruitId)
  return { recruitId, freeTimes: Number(free), nextFreeTime: free ? 0 : pool.next, score, scoreRewards: boxes, tenRecruit: 0 }
}
const things = [1006, 1013, 1020, 1021, 1012]
const byStars = (stars: number) => Object.values(fighter).filter(({ initialStar }) => initialStar === stars)
/** Heroes alone, as events give them; by their stars. */
export const drawHeroes = (count: number, chances: Record<number, number> = { 3: 25, 4: 60, 5: 15 }) =>
  Array.from({ length: count }, () => {
    const stars = Number(pick(Object.keys(chances), (one) => chances[Number(one)]!))
    return { type: KIND.hero, id: pick(byStars(stars)).id, num: 1, extra: stars }
  })
/** Who of them is new to the player, who mustn't have got them yet. */
export const statesOf = (me: Me, rewards: readonly Reward[]) => {
  const owned = new Set(everOwned(me))
  return rewards.map(({ id, type }) => {
    const isNew = type === KIND.hero && !owned.has(id)
    owned.add(id)
    return isNew ? 1 : 2
  })
}
const draw = (pool: Pool, id: number): Reward => {
  const { sure, chances } = RULES[id]!
  const lucky = sure > 0 && pool.dry + 1 >= sure
  const stars = lucky ? 5 : Number(pick(Object.keys(chances), (one) => chances[Number(one)]!))
  pool.dry = stars === 5 ? 0 : pool.dry + 1
  return stars ? { type: KIND.hero, id: pick(byStars(stars)).id, num: 1, extra: stars } : { type: ITEM, id: pick(things), num: 2 }
}
/** A newcomer's first draws each bring a good hero whom he hasn't got, until he has a whole lineup. */
const WELCOME = { draws: 4, stars: 4 }
const welcomed = (me: Me, drawn: Reward[]) => {
  const owned = new Set(everOwned(me))
  const before = doneOf.ever(me)[COUNT.recruits] ?? 0
  return drawn.map((one, i) => {
    if (before + i >= WELCOME.draws) return one
    const stars = Math.max(WELCOME.stars, one.extra ?? 0)
    const fresh = byStars(stars).filter(({ id }) => !owned.has(id))
    const { id } = pick(fresh.length ? fresh : byStars(stars))
    owned.add(id)
    return { type: KIND.hero, id, num: 1, extra: stars }
  })
}
/** "[kind,id,count]" */
const read = (text: string) => {
  const [, id = 0, num = 0] = text.match(/\d+/g)!.map(Number)
  return { id, num }
}
const priceOf = (type: number, count: number) => {
  const factor = 801 + 2 * (type - 1) + Number(count > 1)
  const inJade = recruitPrices[(factor + 10) as 811] as string | undefined
  return { thing: read(recruitPrices[factor as 801]), jade: inJade ? read(inJade) : undefined }
}

const ofCamp = (me: Me, camp: number, count: number) => {
  if (count !== 1 && count !== 10) refuse('badCount')
  me.take([read(recruitPrices[count > 1 ? 820 : 819])])
  const from = (stars: number) => byStars(stars).filter((one) => one.camp === camp || (camp === 5 && one.camp === 6))
  const rewards = Array.from({ length: count }, () => {
    const stars = Math.random() < 0.2 && from(5).length ? 5 : 4
    return { type: KIND.hero, id: pick(from(stars).length ? from(stars) : from(5)).id, num: 1, extra: stars }
  })
  const extraRewards = recruit[100 * camp]!.extraOne.map(({ id, num }) => ({ type: ITEM, id, num: num * count, extra: 0 }))
  const states = statesOf(me, rewards)
  me.give([...rewards, ...extraRewards])
  recruited(me, count, rewards)
  recruits(me).camp = true
  return { recruitId: 100 * camp, rewards, states, extraRewards }
}

/** Whoever has drawn enough for himself may choose a camp. */
const CHOOSES_FROM = 12
leadOnce(RECRUIT, (me) => me.count(PLAQUE) >= 10 && !recruits(me).ten)
leadOnce(HALL, (me) => me.count(PLAQUE) >= 2 && !recruits(me).camp, CHOOSES_FROM)

const boughtInHall = thisWeek('shogunShop', () => ({}) as Record<number, number>)

/** Things of which a day brings only so many: their features count them, and refuse more. */
export const rationed: Record<number, (me: Me, num: number) => void> = {}
export default answers({
  ADVERT_INFO: () => ({ advertTimes: [] }), // hosts without adverts have none to count
  SHOGUN_SHOP_INFO: (me) => ({ sells: pairs(boughtInHall(me)) }),
  SHOGUN_SHOP_BUY(me, id, count) {
    const { item, cost, times } = shogunShop[id] ?? refuse('unknown')
    me.take([cost], count)
    countUp(boughtInHall(me), id, times, count)
    me.give([{ ...item, num: item.num * count }], SHOW.window)
    return { sells: pairs(boughtInHall(me)) }
  },
  RECRUIT_INFO: (me, id) => ({
    recuitInfo: Object.keys(RULES)
      .map(Number)
      .filter((one) => (!id || one === id) && visiting[one]?.runs() !== false)
      .map((one) => infoOf(me, one)),
  }),
  START_RECRUIT(me, id, count) {
    if (CAMPS.includes(id / 100)) return ofCamp(me, id / 100, count)
    const pool = poolOf(me, id)
    if (count !== 1 && count !== 10) refuse('badCount')
    const { type, extraOne } = recruit[id]!
    const extraRewards: Reward[] = []
    if (count === 1 && isFree(pool, id)) pool.next = clock.second() + RULES[id]!.pause
    else {
      const { thing, jade } = priceOf(type, count)
      const has = me.count(thing.id)
      if (has >= thing.num || !jade) me.take([thing])
      else {
        // What is missing is made up in jade, which also buys something.
        const missing = count === 1 ? 1 : count - has
        if (count > 1 && has) me.take([{ id: thing.id, num: has }])
        me.take([{ id: jade.id, num: Math.ceil((jade.num * missing) / count) }])
        extraRewards.push(...extraOne.map(({ id, num }) => ({ id, num: num * missing })))
      }
    }
    const drawn = welcomed(
      me,
      Array.from({ length: count }, () => draw(pool, id)),
    )
    const rewards = visiting[id]?.change(me, drawn) ?? drawn
    const states = statesOf(me, rewards)
    recruits(me).score += POINTS[id as 1] * count
    const leaves = ({ type: kind, extra = 0 }: Reward) => kind === KIND.hero && unwanted(me).includes(extra)
    me.give([...rewards.filter((one) => !leaves(one)), ...extraRewards])
    const left = rewards.filter(leaves).map(() => ({ id: PARTING, num: 1 }))
    if (left.length) holdBack(me, HELD_BACK, me.give(left))
    recruited(me, count, rewards)
    if (id === ADVANCED) me.did(COUNT.greatRecruits, count)
    if (id === ADVANCED && count === 10) {
      recruits(me).ten = true
      offerGifts(me)
    }
    const { freeTimes, nextFreeTime, score, tenRecruit } = infoOf(me, id)
    const listed = (list: Reward[]) => list.map((one) => ({ type: ITEM, extra: 0, ...one }))
    return {
      recruitId: id,
      freeTimes,
      nextFreeTime,
      score,
      tenRecruit,
      rewards: listed(rewards),
      states,
      extraRewards: listed(extraRewards),
    }
  },
  /** Of anything that is sold by itself. */
  BUY_RED_RECRUIT_ITEM(me, id, num) {
    const [price] = itemNew[id]?.buyPrice_cli ?? refuse('unknown')
    me.take([priceIn(price!)], num)
    rationed[id]?.(me, num)
    me.give([{ id, num }], SHOW.float)
    return { id, num }
  },
  RECRUIT_SCORE_REWARD(me, recruitId, box) {
    const { point } = recruitPoint[box] ?? refuse('unknown')
    if (recruits(me).score < point) refuse('early')
    claim(recruits(me).boxes, box)
    me.give([{ type: KIND.hero, id: pick(byStars(5)).id, num: 1, extra: 5 }], SHOW.window)
    return { recruitId, scoreRewards: recruits(me).boxes }
  },
  DEFAULT_DELETE(me, stars) {
    const wanted = stars.filter((one) => one === 1 || one === 3)
    unwanted(me).splice(0, 9, ...wanted)
    return { stars: wanted }
  },
  RECRUIT_GUARANTEE: (me, id) => ({ times: (RULES[id]?.sure ?? 0) - poolOf(me, id).dry }),
})
