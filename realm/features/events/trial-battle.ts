/*
 * Runs two hero trials by the same rules, each built by one factory with its own event, battle
 * kind and stored names. Fights yield points, the points decide a damage level, and that level is
 * paid by letter every evening until the event ends. Next to this a player opens petals for a
 * rising or falling price, does daily tasks and buys packs. The request handlers pick the trial by
 * its type and hand over to it; the evening payments hang on the change hook instead, so they need
 * no request of their own.
 */
import { BattleType } from '#battle/battle-type'
import { TRIAL } from '#features/events/new-hero/trial'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, type Me, onChange, opens, own, pick, refuse } from '../../server/play'
import '../../tables/events/heroEvent'
import * as tables from '../../tables/events/newHero'
import { eventTasks } from '../main/goals'
import { bossOf } from '../pve/boss-fight'
import { post } from '../social/mail'
import { duringEvent, eventOf, isRunning } from './activity-control'

const DAY = 86_400
const PAID_AT = 21 * 3600
/** When levels are paid next, after some second. */
const payday = (second: number) => {
  const at = clock.startOf(clock.day(second)) + PAID_AT
  // At nine sharp the answer is already tomorrow's nine o'clock. The payment loop relies on this:
  // it goes on from the moment it has just paid, and would otherwise never advance.
  return at > second ? at : at + DAY
}
const rowOf = (mainId: number) => tables.newFighterActivity[tables.fighterActivity[mainId]?.fighterBattle ?? 0] ?? refuse('unknown')

/** A trial by fight. Whoever has done enough damage to the hero gets something each evening, until the event ends. */
const trialOf = (name: string, func: number, kind: number, title: string) => {
  // Looked up anew at each call, because the row depends on which run of the event is on. Outside
  // the event it refuses, so code that also runs afterwards must check first.
  const now = () => rowOf(eventOf(func).mainId)
  const damage = bossOf(name, {
    kind,
    func,
    title,
    battleOf: (id) => rowOf(id).battle,
    placesOf: (id) => Object.values(tables.newFighterActivityRank[rowOf(id).rankId]!.subId),
    addOf: () => ({ id: {}, addAttr: [] }),
    tell: (points) => ({ param: `${kind},${points}` }),
  })
  // Kept per run of the event, so the next run starts with all petals closed and the first price
  // again.
  const opened = duringEvent(func)(`${name}Opened`, () => [] as number[])
  const tasks = eventTasks(`${name}Tasks`, {
    func,
    isDaily: true,
    goalOf: (id) => tables.trialGoals[id]!,
    all: () => tables.newFighterActivityTask[now().taskId]!.subId,
  })
  const gifts = packs(
    `${name}Gifts`,
    Object.fromEntries(
      Object.entries(tables.newFighterActivityGift[func === PC.NEWFIGHTER_ACT ? 1 : 2]!.subId).map(([id, one]) => [
        id,
        { ...one, times: 1 },
      ]),
    ),
    undefined,
    duringEvent(func),
  )
  // Integer keys are walked in ascending order, so the last one that fits is the highest level
  // reached. With thresholds of 1000, 5000 and 9000, 6000 points give the level of 5000; below the
  // first there is none.
  const levelOf = (points: number) =>
    Object.entries(tables.newFighterActivityReward[now().dailyRewardId]!.harm).findLast(([need]) => Number(need) <= points)?.[1]
  /** It outlasts the event: the last evenings are paid to whoever comes later. */
  const pay = own(`${name}Pay`, () => ({ from: 0, end: 0, level: 0, reward: [] as Item[] }))
  // The order matters: evenings already past are paid at the stored level before a new level
  // replaces it. Better damage therefore counts from the next evening on.
  onChange.push((me) => {
    const due = pay(me)
    // Someone last paid on Monday who returns on Thursday at ten in the evening gets three
    // letters, but none for an evening after the end. A new record has no reward yet, which keeps
    // its zero start from paying for decades.
    for (let at = payday(due.from); due.reward.length && at <= Math.min(clock.second(), due.end); at = payday(at)) {
      post(me, `${title}奖励`, `主公在${title}中的伤害等级为${due.level}级，今日奖励请查收。`, ...due.reward)
      // Moved on with each letter, so that the next change doesn't pay the same evening again.
      due.from = at
    }
    // Without a running event or a level nothing is overwritten, and the stored reward and end
    // remain for the evenings still owed.
    const level = isRunning(func) ? levelOf(damage.pointsOf(me)) : undefined
    const { endTime = 0 } = level ? eventOf(func) : {}
    if (level && (due.level !== level.harmLv || due.end !== endTime))
      Object.assign(due, { from: clock.second(), end: endTime, level: level.harmLv, reward: level.reward })
  })
  return {
    ranking: damage.list,
    info: (me: Me) => ({
      ...eventOf(func),
      buyGift: Object.keys(gifts.taken(me)).map(Number),
      present: opened(me),
      maxDamege: damage.pointsOf(me),
    }),
    open(me: Me) {
      const { presentCost, presentId } = now()
      const closed = Object.entries(tables.newFighterActivityPresent[presentId]!.subId).filter(([id]) => !opened(me).includes(Number(id)))
      if (!closed.length) refuse('soldOut')
      // The price depends on how many petals are open and stays at the last one listed: with three
      // prices, the sixth petal costs what the third did.
      const price = presentCost[Math.min(opened(me).length, presentCost.length - 1)]!
      // Paid before the draw, so whoever is short is refused with no petal opened.
      if (price.num) me.take([price])
      const [id, { reward }] = pick(closed, ([one]) => tables.petalWeights[Number(one) - 1]!)
      opened(me).push(Number(id))
      return { id: Number(id), rewards: me.give(reward) }
    },
    tasks,
  }
}
/**
 * Both are built on loading, whether their events run or not, since their hooks must also pay
 * those who come after the end.
 */
const trials: Record<number, ReturnType<typeof trialOf>> = {
  [TRIAL.newHero]: trialOf('newHero', PC.NEWFIGHTER_ACT, BattleType.NEWFIGHTER_BAttle, '新将试炼'),
  [TRIAL.heroEvent]: trialOf('heroEvent', PC.FIGHTERACT_STAR, BattleType.FIGHTERACTSTAR_AKT, '武将试炼'),
}
const of = (type: number) => trials[type] ?? refuse('unknown')

opens(PC.NEWFIGHTER_ACT, BattleType.NEWFIGHTER_BAttle)
opens(PC.FIGHTERACT_STAR, BattleType.FIGHTERACTSTAR_AKT)
export default answers({
  NEW_FIGHTER_ACTIVITY_GET_RANK: () => ({ rank: of(TRIAL.newHero).ranking() }),
  FIGHTER_ACTIVITY_TRIAL_GET_RANK: () => ({ rank: of(TRIAL.heroEvent).ranking() }),
  NEW_FIGHTER_ACTIVITY_GET_INFO: (me, type) => of(type).info(me),
  NEW_FIGHTER_ACTIVITY_DRAW: (me, type) => of(type).open(me),
  NEW_FIGHTER_ACTIVITY_GET_TASK_LIST: (me, type) => ({ task: of(type).tasks.list(me) }),
  NEW_FIGHTER_ACTIVITY_TASK_REWARD: (me, type, task) => of(type).tasks.take(me, task),
})
