/*
 * Runs a set of events in which deeds earn points, points reach goals with rewards, and the
 * players are ranked. Each table row becomes one act at load time, with its own points, claims and
 * contest. Points aren't stored but worked out from the deeds counted during the event, so the
 * goals and the ranking rest on the same number. Reached goals left unclaimed are mailed after the
 * end.
 */
import { answers, claim, type Me, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { ACT, templateActivity } from '../../tables/events/templateActivity'
import { SHOW } from '../../tables/factors'
import { duringEvent, eventOf, isRunning, mailLeft } from '../events/activity-control'
import { contest } from '../events/contest'
import { doneAtEnd, doneDuring } from '../main/goals'
import { discounts } from '../pve/dispatch'
import { untaken } from '../social/mail'

type Of = { player: Player }
const OPEN = 0
const READY = 1
const CLAIMED = 2
const acts = Object.values(templateActivity).map(({ func, name, type, weights, places, most, sId }) => {
  const done = doneDuring(func)
  const worth = (deeds: Record<number, number>) =>
    Object.entries(weights).reduce((sum, [deed, each]) => sum + each * (deeds[Number(deed)] ?? 0), 0)
  const points = (me: Of) => worth(done(me))
  mailLeft<number[]>(func, `wealth${func}`, (taken, _, of) => {
    // The leftovers are judged by the deeds as they stood at the end, not by `points`, which
    // counts for the present event.
    const had = worth(doneAtEnd(func, of))
    return untaken(sId, taken, ({ points: need, reward }) => need <= had && reward)
  })
  return {
    func,
    sId,
    type,
    points,
    claimed: duringEvent(func)(`wealth${func}`, () => [] as number[]),
    ranking: contest(`wealth${func}`, func, {
      title: name,
      most,
      scoreOf: points,
      // The table has a rank range as a pair; the contest takes it as a list of ranges with names.
      placesOf: () => places.map(({ rank: [min, max], need, reward }) => ({ ranking: [{ min, max }], need, reward })),
    }).ranking,
  }
})
// Asked anew at each call, so the discount on dispatches comes and goes with the event.
discounts.push(() => acts.some(({ func, type }) => type === ACT.dispatches && isRunning(func)))
const actOf = (func: number) => {
  eventOf(func)
  return acts.find((act) => act.func === func) ?? refuse('unknown')
}
const stateOf = (me: Me, { points, claimed, sId }: (typeof acts)[number], goal: number) => {
  const value = points(me)
  // Claimed is tested first, because a claimed goal has enough points too and would otherwise show
  // as ready again.
  const state = claimed(me).includes(goal) ? CLAIMED : value >= sId[goal]!.points ? READY : OPEN
  return { key: goal, value, valueStr: String(state) }
}

export default answers({
  TEMPLATE_ACTIVITY_INFO(me, func) {
    const act = actOf(func)
    return { id: func, list: Object.keys(act.sId).map((goal) => stateOf(me, act, Number(goal))) }
  },
  TEMPLATE_ACTIVITY_REWARD(me, func, goal) {
    const act = actOf(func)
    const { points, reward } = act.sId[goal] ?? refuse('unknown')
    if (act.points(me) < points) refuse('early')
    // The claim is noted before the reward is given, and the answer below then already shows the
    // goal as claimed.
    claim(act.claimed(me), goal)
    me.give(reward, SHOW.window)
    return { id: func, keyValue: stateOf(me, act, goal) }
  },
  TEMPLATE_ACTIVITY_RANK(me, func) {
    const act = actOf(func)
    // The client reads the score from `rank` and the place from `extend2`, so the two are swapped
    // over here; rewards are left out of the answer.
    const rank = act.ranking().map(({ reward, rank: extend2, score, ...entry }) => ({
      ...entry,
      rank: score,
      extend2,
      extend: `${entry.fashionId}-${entry.sex}`,
    }))
    // A player outside the ranking still sees his own points, but without a place.
    return { rank, myRank: rank.find(({ playerId }) => playerId === me.player.id) ?? { playerId: me.player.id, rank: act.points(me) } }
  },
})
