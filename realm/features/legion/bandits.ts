/*
 * Runs a boss fight that a whole legion shares for a week. Blows come from real fights, from
 * sweeps that repeat a player's last damage, and from strangers, whose part join works out when
 * somebody looks or fights. They all lower the same remaining life in lair, and climb moves on to
 * the next layer once it is gone. begin checks the right to a challenge and end books it, so
 * fights and sweeps share limits, records and rewards.
 */
import { BattleType } from '#battle/battle-type'
import { FACTOR, MAY_BUY } from '#features/legion/bandits/rules'
import { AttributeType } from '#state/texts'
import type { Wounds } from '../../fights/fight'
import { raised, ranks, rivals } from '../../fights/rivals'
import { attributesOf } from '../../fights/strength'
import { faceWith } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, INGOT, type Me, opens, own, refuse, today } from '../../server/play'
import { strangerOf } from '../../server/strangers'
import { numbersOf, SHOW } from '../../tables/factors'
import { levelAt, sendarmed } from '../../tables/legion/legionBandits'
import { COUNT } from '../../tables/task'
import { vipRight } from '../main/idle'
import { done } from '../pve/boss-fight'
import { busy, keepMembersTold, type Legion, ofLegion, placeOf, present, serve } from './legions'

const FUNC = 511

const numberOf = (factor: number) => numbersOf(factor)[0]!
const WORSHIPS = 3
const THANKS = [{ id: 1, num: 5000 }]
/** The boss stands alone: he lives as long as two dozen heroes, and hits twice as hard. */
const LIVES = 24
const BLOWS = 2
const PLACE = 5
const STARS = 5
const { LIFE, ATTACK } = AttributeType
const HARM = 43
/** What somebody serves his legion by each challenge. */
const SERVES = 40

/** How far the legion has come this week, and by whom. Each week the bandits come back. */
const lair = ofLegion(
  'bandits',
  () => ({
    layer: 1,
    wounds: {} as Wounds,
    buffs: 0,
    damage: {} as Record<number, number>,
    worships: {} as Record<number, number>,
    rounds: 0,
  }),
  clock.week,
)
const counts = today('bandits', () => ({ bought: 0, made: 0, worships: WORSHIPS }))
/** What the player's last challenge has done. */
const last = own('banditDamage', () => ({ damage: 0 }))

const bossAt = (layer: number) => {
  const one = { tid: sendarmed[layer]!.icon, level: levelAt(layer), star: STARS, position: PLACE }
  const attributes = attributesOf(one)
  for (const [id, times] of [
    [LIFE, LIVES],
    [ATTACK, BLOWS],
  ] as const)
    attributes[id] = Math.round(attributes[id]! * times)
  return { ...one, attributes }
}
const lifeOf = (layer: number) => bossAt(layer).attributes[LIFE]!
/**
 * The count serves as the last layer, which needs rows numbered from 1 without gaps.
 */
const LAST = Object.keys(sendarmed).length
/** Whoever falls makes way for the next one. The last one comes back. */
const climb = (legion: Legion) => {
  const state = lair(legion)
  // wounds holds the share of life left: a missing entry means untouched, 0 means fallen.
  if ((state.wounds[PLACE] ?? 1) > 0) return false
  state.layer = Math.min(LAST, state.layer + 1)
  // The next boss starts unhurt, so damage beyond the last one's life is not carried over.
  state.wounds = {}
  return true
}
const strike = (legion: Legion, id: number, damage: number) => {
  const state = lair(legion)
  state.damage[id] = (state.damage[id] ?? 0) + damage
}
const wound = (legion: Legion, damage: number) => {
  const { wounds, layer } = lair(legion)
  // A blow of 250 against a life of 1000 takes the share from 1 to 0.75; it stops at 0.
  wounds[PLACE] = Math.max(0, (wounds[PLACE] ?? 1) - damage / lifeOf(layer))
}
/** Strangers fight, too: each once a day, as well as he can. */
const join = (legion: Legion) => {
  const state = lair(legion)
  const all = busy(legion)
  const due = all.length
  const day = clock.day()
  // rounds packs the day and the number of strangers who have fought. On day 20000 with 3 of them
  // it is 2000003; when 5 are due later that day, before is 3 and just the last two fight. The
  // number must stay below 100 to keep the two parts apart.
  if (state.rounds === day * 100 + due) return
  const before = Math.floor(state.rounds / 100) === day ? state.rounds % 100 : 0
  for (const { id } of all.slice(before)) {
    // A stranger 9 levels above levelAt(0) counts as fit for layer 5, as 4.5 is rounded up. His
    // blow is 30% of that layer's life, whichever boss he meets.
    const layer = Math.max(1, Math.round((strangerOf(id)!.level - levelAt(0)) / 2))
    const damage = Math.round(0.3 * lifeOf(Math.min(LAST, layer)))
    strike(legion, id, damage)
    wound(legion, damage)
    climb(legion)
  }
  state.rounds = day * 100 + due
}
const told = keepMembersTold('GROUP_BANDIT_INFO', (me, legion) => {
  join(legion)
  const { layer, wounds, buffs: buffAddNum } = lair(legion)
  const { bought: haveBuyTimes, made: haveChallengeTimes, worships: remainWorshipTimes } = counts(me)
  // Counted in ten-thousandths and rounded up, so a boss with any life left is not shown at 0.
  const health = Math.ceil(10_000 * (wounds[PLACE] ?? 1))
  return { layer, health, bossDamage: last(me).damage, haveBuyTimes, haveChallengeTimes, buffAddNum, remainWorshipTimes }
})

const begin = (me: Me) => {
  const { legion } = placeOf(me)
  join(legion)
  const now = counts(me)
  // With 2 free and 3 bought but at most 4 allowed, the fifth challenge is refused.
  if (now.made >= Math.min(numberOf(FACTOR.mostFights), numberOf(FACTOR.freeFights) + now.bought)) refuse('soldOut')
  return legion
}
/** What a challenge brings. The rest of the legion sees how far the boss has come down. */
const end = (me: Me, legion: Legion, damage: number) => {
  // Read before climb changes the layer, so the rewards belong to the boss that was fought.
  const { award, prize } = sendarmed[lair(legion).layer]!
  strike(legion, me.player.id, damage)
  counts(me).made++
  last(me).damage = damage
  serve(me, SERVES)
  me.did(COUNT.bandits)
  present(me, legion)
  return [...award, ...(climb(legion) ? prize : [])]
}

rivals[BattleType.LEGION_JIAOFEI] = (me, param) => {
  const legion = begin(me)
  const { layer, wounds, buffs } = lair(legion)
  // The boss may have fallen since the player chose him, even through join a moment ago.
  if (Number(param) !== layer) refuse('fallen')
  const cheered = [{ id: HARM, num: buffs * numberOf(FACTOR.buff) }]
  return {
    teams: [{ warriors: [bossAt(layer)], wounds }],
    mine: ranks
      .teamsOf(me, BattleType.LEGION_JIAOFEI)
      .map((team) => ({ ...team, wounds: {}, warriors: team.warriors.map((one) => raised(one, cheered)) })),
    after(_, outcomes) {
      const damage = Math.round(outcomes.reduce((sum, one) => sum + done(one), 0))
      return { result: 1, extraInfo: { damage }, rewards: end(me, legion, damage) }
    },
  }
}

opens(FUNC, BattleType.LEGION_JIAOFEI)
export default answers(FUNC, {
  GROUP_BANDIT_INFO: told,
  GROUP_BANDIT_BUFF(me) {
    const { legion } = placeOf(me)
    const now = lair(legion)
    // buffs belongs to the legion's week: each one strengthens all members until the lair is
    // renewed.
    if (now.buffs >= numberOf(FACTOR.mostBuffs)) refuse('full')
    me.take([{ id: INGOT, num: numberOf(FACTOR.buffPrice) }])
    now.buffs++
    present(me, legion)
    return {}
  },
  GROUP_BANDIT_BUY(me) {
    placeOf(me)
    const now = counts(me)
    const isUseless = numberOf(FACTOR.freeFights) + now.bought >= numberOf(FACTOR.mostFights)
    if (isUseless || now.bought >= vipRight(me, MAY_BUY)) refuse('soldOut')
    const prices = numbersOf(FACTOR.prices)
    // Past the end of the list the last price repeats: with two prices, the fifth purchase costs
    // the second.
    me.take([{ id: INGOT, num: prices[Math.min(now.bought, prices.length - 1)]! }])
    now.bought++
    return {}
  },
  GROUP_SWEEP_BANDIT(me) {
    const legion = begin(me)
    const { damage } = last(me)
    if (!damage) refuse('early')
    // Must come before end, which asks climb whether the boss has fallen.
    wound(legion, damage)
    const rewards = me.give(end(me, legion, damage))
    return { haveChallengeTimes: counts(me).made, rewards }
  },
  GROUP_BANDIT_WORSHIP(me, id) {
    const { damage, worships } = lair(placeOf(me).legion)
    if (!damage[id] || id === me.player.id) refuse('unknown')
    if (!counts(me).worships) refuse('soldOut')
    counts(me).worships--
    worships[id] = (worships[id] ?? 0) + 1
    me.give(THANKS, SHOW.float)
    return {}
  },
  GROUP_BANDIT_RANK(me) {
    const { legion } = placeOf(me)
    join(legion)
    const { damage, worships } = lair(legion)
    const entry = (id: number) => {
      const { playerName, head: playerHead } = faceWith(id)
      return { playerId: id, playerName, playerHead, damage: damage[id] ?? 0, worshipTimes: worships[id] ?? 0, rank: 0 }
    }
    // Damage done by people who have since left stays in the lair but is not listed.
    const list = legion.members
      .filter(({ id }) => damage[id])
      .map(({ id }) => entry(id))
      .sort((a, b) => b.damage - a.damage)
      .map((one, i) => ({ ...one, rank: i + 1 }))
    // Whoever has done no damage is not on the list and gets an entry with rank 0.
    return { list, mine: list.find(({ playerId }) => playerId === me.player.id) ?? entry(me.player.id) }
  },
})
