/*
 * Runs camps of layers that are fought in order, swept once cleared, and climbed again from the
 * first layer after a completion. A single fight, a sweep and the run through all remaining tries
 * each count their own try and then meet in one function that scores the win, moves the climb and
 * works out the reward. The climb is kept per player and camp, tries per day, and the score per
 * week. Conditions are checked before anything is spent, so a refusal costs nothing.
 */
import { BattleType } from '#battle/battle-type'
import { CARD, degreeOf, grown, HARDER, PRICES, priceAt, readLayer, TRIES } from '#features/pve/totem-trial/rules'
import { PC } from '#state/function-ids'
import { grownBy, holdersOf, rivals, winsAgainst } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, INGOT, type Me, opens, own, type Reward, refuse, today } from '../../server/play'
import type { Player } from '../../server/world'
import { numbersOf, SHOW } from '../../tables/factors'
import { battleOf, totemP, totemR } from '../../tables/pve/totemTrial'
import { privilegeOf } from '../commerce/privilege-cards'
import { rounds } from '../events/contest'

const KIND = BattleType.TOTEMFIGHT

interface Climb {
  cleared: number
  /** The highest layer that was ever cleared, how often all were, and the last day on which that happened. */
  best: number
  completed: number
  day: number
}
const climbs = own('totemTrial', () => ({}) as Record<number, Climb>)
/**
 * Tries are shared by all camps, so a fight in one leaves fewer for the others.
 */
const tries = today('totemTries', () => ({ fights: 0, bought: 0 }))
const score = rounds('totemScore', clock.week, {
  placesOf: () => Object.values(totemR).map(({ rank: [min, max], reward }) => ({ ranking: [{ min, max }], need: 1, reward })),
  most: 900,
  title: '图腾试炼',
})
const campOf = (camp: number) => totemP[camp] ?? refuse('unknown')
const topOf = (camp: number) => Object.keys(campOf(camp).layer).length
/** A camp that was completed begins anew on the next day. */
const climbOf = (me: { player: Player }, camp: number) => {
  climbs(me)[camp] ??= { cleared: 0, best: 0, completed: 0, day: 0 }
  const climb = climbs(me)[camp]!
  // The reset happens on reading, which is why the other functions go through here instead of
  // reading the stored climb. On the day of completion the camp stays full and its layers can
  // still be swept.
  if (climb.cleared === topOf(camp) && climb.day !== clock.day()) climb.cleared = 0
  return climb
}
/**
 * A right that yields 0 falls back to the table's number, where index 0 holds the free tries and
 * index 1 the purchases.
 */
const rightOf = (me: Me, right: number, i: number) => privilegeOf(me, CARD.id, right) || numbersOf(TRIES)[i]!
/**
 * This can be negative: eight fights under a card, which then ends and leaves five free tries,
 * give 5 + 0 - 8 = -3.
 */
const triesLeft = (me: Me) => rightOf(me, CARD.free, 0) + tries(me).bought - tries(me).fights
const degree = ({ completed }: Climb) => degreeOf(completed, numbersOf(HARDER)[0]!)

const check = (me: Me, camp: number) => {
  if (!campOf(camp).day.includes(clock.weekday())) refuse('early')
  if (triesLeft(me) < 1) refuse('spent')
}
const rewardOf = (me: Me, camp: number, layer: number): Reward[] => {
  const { reward, para } = campOf(camp).layer[layer] ?? refuse('unknown')
  // The degree comes from the completions so far, so the same layer pays by a different degree
  // once the camp has been completed again.
  return reward.map(({ id, num }) => ({ id, num: grown(num, para[0], degree(climbOf(me, camp))) }))
}
/** What was won, and how it counts. The first time it is twice as much. */
const win = (me: Me, camp: number, layer: number) => {
  const climb = climbOf(me, camp)
  const rewards = rewardOf(me, camp, layer)
  score.add(me, layer)
  if (layer <= climb.cleared) return rewards
  // Measured against the best layer, not the current one: after a reset, layer 3 of a camp once
  // cleared to 15 pays the plain amount.
  const isFirst = layer > climb.best
  Object.assign(climb, { cleared: layer, best: Math.max(layer, climb.best) })
  if (layer === topOf(camp)) Object.assign(climb, { completed: climb.completed + 1, day: clock.day() })
  return isFirst ? rewards.map(({ id, num }) => ({ id, num: 2 * num })) : rewards
}
const LEVELS = 3
/** Those who hold a layer have grown with each completion. */
const guardsOf = (me: Me, camp: number, layer: number) => grownBy(LEVELS * climbOf(me, camp).completed, holdersOf(battleOf(camp, layer)))
rivals[KIND] = (me, param) => {
  const [camp, layer] = readLayer(param)
  check(me, camp)
  const { cleared } = climbOf(me, camp)
  // With 4 layers cleared, 5 is accepted, 6 is too early and 4 is already beaten.
  if (layer !== cleared + 1) refuse(layer > cleared ? 'early' : 'beaten')
  return {
    battleId: battleOf(camp, layer),
    teams: [guardsOf(me, camp, layer)],
    after(won) {
      // Counted after the fight whether it was won or lost; the checks above have thrown by then
      // if the fight was not allowed.
      tries(me).fights++
      return won ? { rewards: win(me, camp, layer) } : {}
    },
  }
}

const told = (me: Me) => ({ buyNum: tries(me).bought, fightNum: tries(me).fights, score: score.pointsOf(me) })
opens(PC.TOTEMFIGHT, KIND)
export default answers(PC.TOTEMFIGHT, {
  TOTEM_FIGHT_INFO(me) {
    // Reading each camp through climbOf also applies a due reset, so the list shows the camp as a
    // fight would find it.
    const camps = Object.values(totemP).map(({ camp }) => ({ key: camp, ...climbOf(me, camp) }))
    return {
      ...told(me),
      layerInfo: camps.map(({ key, cleared, best }) => ({ key, value: cleared, valueStr: String(best) })),
      completeTimes: camps.map(({ key, completed }) => ({ key, value: completed })),
    }
  },
  TOTEM_FIGHT_RANK_INFO(me) {
    const rank = score.ranking().map(({ reward: _, ...one }) => ({ ...one, rank: one.score, extend: `${one.fashionId}-${one.sex}` }))
    return { rank, myRank: { playerId: me.player.id, rank: score.pointsOf(me) } }
  },
  TOTEM_FIGHT_SWEEP(me, camp, layer) {
    check(me, camp)
    // The negated form also refuses a missing or non-numeric layer, because comparisons with it
    // are false.
    if (!(layer > 0 && layer <= climbOf(me, camp).cleared)) refuse('early')
    tries(me).fights++
    me.give(win(me, camp, layer), SHOW.window)
    return told(me)
  },
  TOTEM_FIGHT_BUY_NUM(me) {
    const now = tries(me)
    if (now.bought >= rightOf(me, CARD.buy, 1)) refuse('soldOut')
    me.take([{ id: INGOT, num: priceAt(numbersOf(PRICES), now.bought) }])
    // Must run before the purchase is counted. With 5 free tries, 8 fights and nothing bought, 3
    // fights are dropped, and the bought try then leaves exactly 1 instead of -2.
    now.fights -= Math.max(0, -triesLeft(me)) // more than there are now, under a card that has ended since
    now.bought++
    return told(me)
  },
  /** Fights on until a layer holds, then sweeps the last one. */
  TOTEM_FIGHT_ONE_KEY_FIGHT(me, camp) {
    check(me, camp)
    const rewards: Reward[] = []
    while (triesLeft(me) > 0) {
      // With 1 layer cleared and three tries left this goes 2, 3, 4. In a full camp it stays on
      // the top layer, which is then swept without a fight.
      const layer = Math.min(climbOf(me, camp).cleared + 1, topOf(camp))
      // Counted before the fight, so the lost one that ends the run costs a try as well, and the
      // loop comes to an end.
      tries(me).fights++
      if (layer > climbOf(me, camp).cleared && !winsAgainst(me, KIND, guardsOf(me, camp, layer), battleOf(camp, layer)))
        return { isWin: 1, layerId: layer, rewards: me.give(rewards) }
      rewards.push(...win(me, camp, layer))
    }
    return { isWin: 0, layerId: climbOf(me, camp).cleared, rewards: me.give(rewards) }
  },
})
