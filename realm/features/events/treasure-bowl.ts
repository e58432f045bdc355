import { set } from '#set'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import { answers, INGOT, type Me, onArrival, onChange, own, refuse } from '../../server/play'
import { BOWL, bowlTasks } from '../../tables/events/treasureBowl'
import { SHOW } from '../../tables/factors'
import { doneDuring } from '../main/goals'
import { post } from '../social/mail'
import { eventOf, isRunning, rechargedDuring } from './activity-control'

const FUNC = PC.JUBAOPENG
const DAY = 86_400
const LAST = 2
const done = doneDuring(FUNC)
const recharged = rechargedDuring(FUNC)
/** As tasks count it: hundredths of a yuan, or deeds. */
const progressOf = (me: Me, { deed }: (typeof bowlTasks)[number]) => (deed ? (done(me)[deed] ?? 0) : recharged(me))
const rateOf = (me: Me) => {
  const finished = bowlTasks.filter((task) => progressOf(me, task) >= task.goal * (task.deed ? 1 : 100))
  return BOWL.rate + BOWL.bonus * finished.length
}
/** `day`: up to which interest has been paid, `until`: its last one, `rate`: what the player had reached when he was last here. */
const none = (run: number, day: number, until: number) => ({ run, day, until, deposit: 0, interest: 0, rate: BOWL.rate })
const kept = own('treasureBowl', () => none(0, 0, 0))
// Once the event is over, nobody knows his tasks any more.
onChange.push((me) => {
  const mine = kept(me)
  if (mine.deposit && isRunning(FUNC) && eventOf(FUNC).activityId === mine.run) mine.rate = rateOf(me)
})
const remaining = () => Math.ceil((eventOf(FUNC).endTime - clock.second()) / DAY)
/** Whoever hasn't emptied it when its last day begins gets all by mail. */
const bowlOf = (me: Me) => {
  const mine = kept(me)
  const today = clock.day()
  const days = Math.max(0, Math.min(today, mine.until) - mine.day)
  const daily = Math.floor((mine.deposit * (mine.rate ?? rateOf(me))) / 10_000) // accounts that are older than `rate` have none
  if (days) set(mine, { day: mine.day + days, interest: mine.interest + days * daily })
  const { activityId: run, endTime } = isRunning(FUNC) ? eventOf(FUNC) : { activityId: 0, endTime: 0 }
  if (run && run === mine.run && remaining() > 1) return mine
  const num = mine.deposit + mine.interest
  if (num) post(me, '聚宝盆', '　　聚宝盆已收，盆中本金与利息尽数奉还，请主公查收。', { id: INGOT, num })
  return set(mine, none(run, today, today + Math.ceil((endTime - clock.second()) / DAY) - 1))
}
onArrival.push((me) => void bowlOf(me))
const roomOf = (me: Me) => BOWL.holds + BOWL.more * vipLevel(me)

export default answers({
  TREASURE_BOWL_INFO(me) {
    const { run, deposit, interest } = bowlOf(me)
    if (!run) return {}
    return {
      roundId: eventOf(FUNC).mainId,
      currentDeposit: deposit,
      maxDeposit: roomOf(me),
      interest,
      interestRate: rateOf(me),
      remainDay: remaining(),
      taskLists: bowlTasks.map((task, i) => ({ id: i + 1, progress: progressOf(me, task) })),
    }
  },
  TREASURE_BOWL_PUT(me, num) {
    const mine = bowlOf(me)
    if (remaining() <= LAST) refuse('over')
    if (mine.deposit + num > roomOf(me)) refuse('full')
    if (!(Number.isInteger(num) && num > 0)) refuse('badCount')
    if (me.count(INGOT) < num) refuse('ingots')
    me.player.values[INGOT]! -= num // not taken as a price: it comes back, and must not count as spent
    mine.deposit += num
  },
  TREASURE_BOWL_TAKE(me) {
    const mine = bowlOf(me)
    const returned = remaining() <= LAST ? mine.deposit : 0
    const num = mine.interest + returned
    if (!num) refuse('early')
    mine.interest = 0
    mine.deposit -= returned
    me.give([{ id: INGOT, num }], SHOW.window)
  },
})
