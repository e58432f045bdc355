import { PASS } from '#features/commerce/battle-pass/kinds'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, doneOf, during, type Me, ours, own, pairs, refuse } from '../../server/play'
import { type Player, world } from '../../server/world'
import { battlePassDraw, battlePassDrawF, passBenefits } from '../../tables/commerce/passes'
import { fighterActivity } from '../../tables/events/newHero'
import { SHOW } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { duringEvent, eventOf, isRunning, mailLeft } from '../events/activity-control'
import { lastDone } from '../heroes/general-star-road'
import { clearedOf } from '../main/stages'
import { mailUntaken } from '../social/mail'
import * as tiered from './tiered-passes'

/** `taken`: by level, how many of its parts. */
const state = () => ({ bought: false, taken: {} as Record<number, number> })
const passes = own('passes', () => ({}) as Record<number, ReturnType<typeof state>>)
const dayState = () => ({ ...state(), days: [] as number[] })
/** Under which names those of events are kept. */
const EVENTS = { [PC.FIGHTER_TOKEN]: 'tokenPass', [PC.FIGHTERACT_STAR]: 'heroEventPass' }
const daysOf = (func: keyof typeof EVENTS) => duringEvent(func)(EVENTS[func]!, dayState)
/** Passes of events, which count the days on which a player comes. `rowOf`: theirs, by that of the event. */
const eventPasses: Record<number, { stateOf: ReturnType<typeof daysOf>; rowOf: (mainId: number) => number }> = {
  [PC.FIGHTER_TOKEN]: { stateOf: daysOf(PC.FIGHTER_TOKEN), rowOf: (id) => id },
  [PC.FIGHTERACT_STAR]: { stateOf: daysOf(PC.FIGHTERACT_STAR), rowOf: (id) => fighterActivity[id]!.battlePass! },
}
const dayScore = (kind: number) => (me: Me) => {
  const { days } = eventPasses[kind]!.stateOf(me)
  if (!days.includes(clock.day())) days.push(clock.day())
  return days.length
}
const stateOf = (me: Me, kind: number) => {
  if (seasonal[kind]) return seasonal[kind].stateOf(me)
  if (eventPasses[kind]) return eventPasses[kind].stateOf(me)
  passes(me)[kind] ??= state()
  return passes(me)[kind]!
}

/** How many points a player has for a pass. A feature with a pass of its own adds how it counts. */
export const passScores: Record<number, (me: Me) => number> = {
  [PASS.campaign]: clearedOf,
  [PASS.records]: (me) => doneOf.ever(me)[COUNT.pages] ?? 0,
  [PASS.fund]: (me) => doneOf.ever(me)[COUNT.quickBattles] ?? 0,
  [PASS.career]: lastDone,
  [PASS.royal]: lastDone,
  [PC.FIGHTER_TOKEN]: dayScore(PC.FIGHTER_TOKEN),
  [PC.FIGHTERACT_STAR]: dayScore(PC.FIGHTERACT_STAR),
}

interface Terms {
  charge: number
  atOnce: Item[]
  levels: { id: number; need: number; parts: Item[][] }[]
}
/** `mainId`: the row of the event. */
const eventTerms = (kind: number, mainId: number): Terms => {
  const { charge, reward, days } = battlePassDrawF[eventPasses[kind]!.rowOf(mainId)]!
  const levels = Object.entries(days).map(([id, { rewardF, rewardC }]) => ({
    id: Number(id),
    need: Number(id),
    parts: [rewardF, rewardC],
  }))
  return { charge, atOnce: reward, levels }
}
const termsOf = (kind: number): Terms => {
  if (eventPasses[kind]) return eventTerms(kind, eventOf(kind).mainId)
  const { chargeId, id: rows } = battlePassDraw[kind] ?? refuse('unknown')
  const all = Object.entries(rows).map(([id, row]) => ({ id: Number(id), ...row }))
  const levels = all.filter(({ lv }) => lv).map(({ id, need, basicReward, highReward }) => ({ id, need, parts: [basicReward, highReward] }))
  return { charge: chargeId[0]!, atOnce: all.find(({ lv }) => !lv)?.highReward ?? [], levels }
}
const endOf = (kind: number) => {
  if (eventPasses[kind]) return eventOf(kind).endTime
  return seasonal[kind]?.endOf() ?? 0
}

interface Season extends tiered.Pass {
  /** What a player has reached for good. What has come since a season began are its points. */
  total: (of: { player: Player }) => number
}
const seasonal: Record<number, Season & { stateOf: (of: { player: Player }) => ReturnType<typeof state> & { before: number } }> = {}
/** A pass that begins anew again and again. `key`: under which its state is kept. */
export const addSeasons = (kind: number, key: string, season: Season) => {
  const { run, total } = season
  // Whoever meets it for the first time brings what he has done before.
  const stateOf = during(run)(key, (player) => ({ ...state(), before: player.spans[key] ? total({ player }) : 0 }))
  seasonal[kind] = { ...season, stateOf }
  passScores[kind] = (me) => total(me) - stateOf(me).before
  mailUntaken<ReturnType<typeof stateOf>>(key, run, season.name, ({ before, bought, taken }, _, player) =>
    termsOf(kind)
      .levels.filter(({ need }) => need <= total({ player }) - before)
      .flatMap(({ id, parts }) => waitingOf(taken[id], parts, bought).flat()),
  )
}
/** The honour pass counts from the day on which the servers were opened. */
const DAYS = 30
const opened = () => clock.day(world.opened)
const run = () => Math.floor((clock.day() - opened()) / DAYS)
addSeasons(PASS.honour, 'honourPass', {
  name: '荣耀圣令',
  run,
  endOf: () => clock.startOf(opened() + (run() + 1) * DAYS),
  total: (of) => doneOf.ever(of)[COUNT.activity] ?? 0,
})

/** How many players of this realm have bought each pass. More join from elsewhere each day. */
const buyers = ours('passBuyers', () => ({}) as Record<number, number>)
const OTHERS = 12
const boughtByAll = (kind: number) => (clock.day() - opened() + 1) * OTHERS + (buyers()[kind] ?? 0)
/** By pass and benefit, how many of its parts were taken. */
const benefits = own('passBenefits', () => ({}) as Record<number, Record<number, number>>)
const benefitsOf = (me: Me, kind: number) => {
  benefits(me)[kind] ??= {}
  return benefits(me)[kind]!
}

const told = (me: Me, kind: number) => {
  const { bought, taken } = stateOf(me, kind)
  const { charge } = termsOf(kind)
  const point = passScores[kind]?.(me) ?? 0
  const isBuy = Number(bought)
  const forAll = passBenefits[kind] && { groupBuyNum: boughtByAll(kind), gbRewardList: pairs(benefitsOf(me, kind)) }
  const mine = { isBuy, isBuyList: bought ? [charge] : [], rewardList: pairs(taken) }
  return { data: { type: kind, round: 1, point, endTime: endOf(kind), ...mine, ...forAll } }
}

const kinds = () => [
  ...Object.keys(battlePassDraw)
    .map(Number)
    .filter((kind) => !tiered.isTiered(kind)),
  ...Object.keys(eventPasses).map(Number).filter(isRunning),
]
sold.push((me, charge) => {
  const kind = kinds().find((one) => termsOf(one).charge === charge)
  if (!kind) return false
  const pass = stateOf(me, kind)
  if (pass.bought) refuse('soldOut')
  pass.bought = true
  buyers()[kind] = (buyers()[kind] ?? 0) + 1
  me.push('BATTLE_PASS_INFO', told(me, kind))
  me.give(termsOf(kind).atOnce, SHOW.window)
  return true
})

/** What can be had of a level or benefit by now: buyers get its second part, too. */
const waitingOf = (taken = 0, parts: readonly Item[][], bought: boolean) => parts.slice(taken, bought ? undefined : 1)
const takeParts = (taken: Record<number, number>, id: number, parts: readonly Item[][], bought: boolean) => {
  const waiting = waitingOf(taken[id], parts, bought)
  taken[id] = (taken[id] ?? 0) + waiting.length
  return waiting.flat()
}
for (const [kind, name] of Object.entries(EVENTS))
  mailLeft<ReturnType<typeof dayState>>(Number(kind), name, ({ days, taken, bought }, mainId) =>
    eventTerms(Number(kind), mainId)
      .levels.filter(({ need }) => need <= days.length)
      .flatMap(({ id, parts }) => waitingOf(taken[id], parts, bought).flat()),
  )

export default answers({
  BATTLE_PASS_INFO: (me, kind) => (tiered.isTiered(kind) ? tiered.told : told)(me, kind),
  BATTLE_PASS_REWARD(me, kind, id) {
    if (tiered.isTiered(kind)) return tiered.claimLevels(me, kind, id)
    const { bought, taken } = stateOf(me, kind)
    const score = passScores[kind]?.(me) ?? 0
    const reached = termsOf(kind).levels.filter((level) => level.need <= score && (!id || level.id === id))
    const rewards = reached.flatMap((level) => takeParts(taken, level.id, level.parts, bought))
    if (!rewards.length) refuse(reached.length ? 'taken' : 'early')
    me.give(rewards, SHOW.window)
    return told(me, kind)
  },
  BATTLE_PASS_GB_REWARD(me, kind, id) {
    const { lv, reward, passReward } = passBenefits[kind]?.id[id] ?? refuse('unknown')
    if (boughtByAll(kind) < lv) refuse('early')
    const rewards = takeParts(benefitsOf(me, kind), id, [reward, passReward], stateOf(me, kind).bought)
    if (!rewards.length) refuse('taken')
    me.give(rewards, SHOW.window)
    return told(me, kind)
  },
})
