import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import { answers, doneOf, INGOT, type Me, own, type Reward, refuse, today } from '../../server/play'
import { CARD, RIGHT } from '../../tables/commerce/privileges'
import { IDLE, vipAccess } from '../../tables/commerce/vipAccess'
import { ACT, templateActivity } from '../../tables/events/templateActivity'
import { factors, SHOW } from '../../tables/factors'
import { itemNew, USE } from '../../tables/itemNew'
import { levelTest } from '../../tables/main/idle'
import { mainIns } from '../../tables/main/mainIns'
import { COUNT } from '../../tables/task'
import { privilegeOf } from '../commerce/privilege-cards'
import { eventOf, isRunning } from '../events/activity-control'
import { uses } from '../gear/bag'
import { leadOnce } from './guides'
import { lastCleared, read, stage } from './stages'

const MINUTE = 60
/** Minutes of income that a quick battle brings. */
const QUICK = 120
/** A new player finds something in the chest. */
const GIFT = 3600
/** Minutes after which the idle heroes bring one thing more than their pay. */
const FIND = 60
const idle = own('idle', () => ({ from: clock.second() - GIFT }))
/** Minutes that have been paid: by them what is found comes in turns, however often the player looks into the chest. */
const paid = own('idlePaid', () => ({ minutes: 0 }))
const quick = today('quickBattles', () => ({ free: 0, bought: 0 }))
leadOnce(PC.QUICK_CHALLENGE, (me) => !doneOf.ever(me)[COUNT.quickBattles])
const trial = own('levelTest', () => ({ passed: 0 }))

export const vipRight = (me: Me, type: number) => vipAccess[vipLevel(me)]!.accessTimesDes.find((right) => right.type === type)?.value ?? 0
const trials = Object.values(levelTest)
/** What features add to the income of idle heroes, by what is earned, in ten-thousandths. */
export const incomeBonuses: ((me: Me, id: number) => number)[] = []
const trialBonus = (me: Me) => trials.slice(0, trial(me).passed).reduce((sum, { bonus }) => sum + bonus, 0)
/** Of a hero's pieces there are more. */
const numOf = (id: number) => (itemNew[id]!.useType === USE.combine ? 2 : 1)
/** What lies about where the player fights next. */
const finds = (me: Me, minutes: number): Reward[] => {
  const things = (mainIns[stage(me).next] ?? mainIns[lastCleared(me)])?.showP ?? []
  const [from, to] = [paid(me).minutes, paid(me).minutes + minutes].map((one) => Math.floor(one / FIND)) as [number, number]
  const turns = (i: number, until: number) => Math.ceil((until - i) / things.length)
  return things.map((id, i) => ({ id, num: numOf(id) * (turns(i, to) - turns(i, from)) })).filter(({ num }) => num > 0)
}
/** Some things take longer than a minute each, and their bonus, too: only the whole is rounded. */
const income = (me: Me, minutes: number): Reward[] => {
  const pay = read(mainIns[lastCleared(me) || stage(me).next]?.showT ?? '').map(({ id, num }) => {
    const bonus = incomeBonuses.reduce((sum, more) => sum + more(me, id), vipRight(me, IDLE.bonus[id] ?? 0) + trialBonus(me))
    return { id, num: Math.floor((num * minutes * (10_000 + bonus)) / 10_000 + 1e-9) }
  })
  return [...pay, ...finds(me, minutes)]
}
const earn = (me: Me, minutes: number) => {
  const rewards = income(me, minutes)
  paid(me).minutes += minutes
  return rewards
}
/** Full minutes count; what is left of the last one stays in the chest. */
const waiting = (me: Me) => {
  const time = Math.min(clock.second() - idle(me).from, vipRight(me, IDLE.time))
  return { time, rewards: income(me, Math.floor(time / MINUTE)).filter(({ num }) => num > 0) }
}
const numberOf = (id: number) => Number(factors[id]!.value)
const freeBattles = (me: Me) => {
  const isWealthy = isRunning(PC.WEALTHY_ACT2) && templateActivity[eventOf(PC.WEALTHY_ACT2).mainId]?.type === ACT.battles
  return (privilegeOf(me, CARD.battles, RIGHT.free) || numberOf(30906)) + (isWealthy ? numberOf(41006) : 0)
}
const fight = (me: Me) => {
  const { free, bought } = quick(me)
  if (free < freeBattles(me)) quick(me).free++
  else {
    if (bought >= (privilegeOf(me, CARD.battles, RIGHT.buy) || numberOf(30907))) refuse('soldOut')
    quick(me).bought++
    const price = String(factors[30908]!.value).match(new RegExp(`(?:^|,)${bought + 1}:(\\d+)`))?.[1]
    me.take([{ id: INGOT, num: Number(price ?? refuse('soldOut')) }])
  }
  me.did(COUNT.quickBattles)
}

uses[USE.fight] = (me, _id, times) => {
  me.did(COUNT.quickBattles, times)
  return earn(me, QUICK * times)
}

const offered = (me: Me) => trials[trial(me).passed]
rivals[BattleType.LEVEL_TEST] = (me, param) => {
  const { id, mainId, battleId, show } = offered(me) ?? refuse('over')
  if (Number(param) !== id) refuse('unknown')
  if ((lastCleared(me) || stage(me).next) < mainId) refuse('early')
  return {
    battleId,
    teams: [holdersOf(battleId)],
    after(won) {
      if (!won) return {}
      trial(me).passed++
      return { rewards: show }
    },
  }
}

export default answers({
  INCOME_INFO: waiting,
  INCOME_RECEIVE(me) {
    const { time, rewards } = waiting(me)
    if (time < MINUTE) refuse('early')
    paid(me).minutes += Math.floor(time / MINUTE)
    idle(me).from = clock.second() - (time % MINUTE)
    me.did(COUNT.income)
    return { time: time % MINUTE, rewards: me.give(rewards, SHOW.idle) }
  },
  RAPID_COMBAT_INFO: quick,
  RAPID_COMBAT(me) {
    fight(me)
    return { rewards: me.give(earn(me, QUICK)) }
  },
  RAPID_COMBAT_ONE_KEY(me) {
    const times = freeBattles(me) - quick(me).free
    if (times <= 0) refuse('soldOut')
    for (let i = 0; i < times; i++) fight(me)
    return { times, rewards: me.give(earn(me, QUICK * times)) }
  },
  LEVEL_TEST_INFO: (me) => ({ id: offered(me)?.id ?? 0, bonus: trialBonus(me) }),
})
