/*
 * Turns purchases into aptitude for a soldier and lets the player choose the hero he becomes. A
 * charge arrives through sold and raises the aptitude, which the fighter check then compares with
 * what the chosen hero needs. The handlers reach the state through soldier, which first replaces
 * it when the event's run has changed, so nobody works on the soldier of an earlier run.
 */
import { set } from '#set'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, countUp, keepTold, type Me, onArrival, own, pairs, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { lessons, trainM, trainMFighter, trainMGift } from '../../tables/heroes/trainM'
import { eventOf, isRunning } from '../events/activity-control'
import { post } from '../social/mail'

const DAY = 86_400
const MOST = 100
const recruit = (run: number) => ({ run, aptitude: 0, hero: 0, joined: 0, gifts: {} as Record<number, number> })
const last = own('soldier', () => recruit(0))
const trained = today('trained', () => ({ id: 0 }))
/** Each event has a soldier of its own. Whoever forgot to fetch his hero from the last one gets him by mail. */
const soldier = (me: Me) => {
  // Run 0 stands for no running event. The end of an event therefore already changes the run and
  // sends the letter; after that the hero is 0, so the start of the next event sends no second
  // one.
  const run = isRunning(PC.XIAOBING) ? eventOf(PC.XIAOBING).activityId : 0
  const mine = last(me)
  if (run === mine.run) return mine
  const { hero, joined } = mine
  if (hero && !joined) post(me, '小兵出师', '　　特训已毕，昔日小兵已成一方名将，愿为主公效力。', ...trainMFighter[hero]!.reward)
  return set(mine, recruit(run))
}
onArrival.push((me) => void soldier(me))
const choice = (me: Me) => ({ trainMFighterId: soldier(me).hero, fighterStatus: soldier(me).joined })
const told = keepTold('TRAIN_M_INFO', (me) => {
  const { aptitude: score, gifts } = soldier(me)
  return { score, upId: trained(me).id, gift: pairs(gifts), ...choice(me) }
})

const trainings = Object.values(trainM).flatMap(({ subId }) => rowsOf(subId))
sold.push((me, charge) => {
  const training = trainings.find((one) => one.charge === charge)
  const gift = Object.values(trainMGift).find((one) => one.charge === charge)
  if (!training && !gift) return false
  eventOf(PC.XIAOBING)
  const mine = soldier(me)
  if (gift) countUp(mine.gifts, gift.id, gift.limit)
  else if (trained(me).id) refuse('soldOut')
  else trained(me).id = training!.id
  // The refusals above come first, so a refused purchase adds no aptitude. From 90, a lesson worth
  // 20 ends at 100.
  mine.aptitude = Math.min(MOST, mine.aptitude + lessons[charge]!)
  me.give(gift?.reward ?? training!.rewardS, SHOW.window)
  return true
})

export default answers(PC.XIAOBING, {
  TRAIN_M_INFO: told,
  /** Until the last day the choice may change; then he comes at once. */
  TRAIN_M_CHECK_FIGHTER(me, row) {
    const { need, reward } = trainMFighter[row] ?? refuse('unknown')
    const { endTime } = eventOf(PC.XIAOBING)
    const mine = soldier(me)
    if (mine.joined) refuse('taken')
    if (mine.aptitude < need) refuse('early')
    mine.hero = row
    // With 86,400 seconds left only the choice is noted; with 86,399 he joins and the reward is
    // given now.
    mine.joined = Number(endTime - clock.second() < DAY)
    return { rewards: mine.joined ? me.give(reward) : [], ...choice(me) }
  },
})
