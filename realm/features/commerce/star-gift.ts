/*
 * Sells and gives star rewards for one hero whom the player picks per event. The choice, the free
 * rewards taken and the purchases sit in one state per event and player, and the reward steps are
 * found from the chosen hero, so nothing can be claimed or bought before the choice. Free rewards
 * are asked for, while paid ones come in through the `sold` handler when a charge is paid. Both
 * paths check the hero's stars, change the state and then push the fresh info.
 */
import { rowsOf } from '#state/tables'
import { sold } from '../../server/credit'
import { answers, claim, countUp, type Me, refuse } from '../../server/play'
import { starGift, starGiftEvents } from '../../tables/commerce/starGift'
import '../../tables/events/heroEvent' // it has one of its own
import { SHOW } from '../../tables/factors'
import { duringEvent, isRunning, mailLeft } from '../events/activity-control'
import { starsOf } from '../heroes/heroes'

const eventBy = (func: number) => starGiftEvents[func] ?? refuse('unknown')
const begin = () => ({ hero: 0, free: [] as number[], bought: {} as Record<number, number> })
const giftOf = (me: Me, func: number) => duringEvent(eventBy(func))(`starGift${func}`, begin)(me)
/**
 * Doesn't ask whether the event runs, because the mail for leftovers needs the steps too; requests
 * go through `rows`, which refuses.
 */
const allOf = (func: number) => rowsOf(Object.values(starGift).find(({ funcId }) => funcId === func)?.id)
const rows = (func: number) => {
  if (!isRunning(eventBy(func))) refuse('over')
  return allOf(func)
}
/** What his stars bring whom the player has chosen. */
const steps = (me: Me, func: number) => rows(func).filter(({ fighterId }) => fighterId === giftOf(me, func).hero)
const infoOf = (me: Me, func: number) => {
  const { hero, free, bought } = giftOf(me, func)
  const list = steps(me, func).map(({ id }) => ({ id, freeStatus: Number(free.includes(id)), exclusiveGift: bought[id] ?? 0 }))
  return { funcId: func, fighterId: hero, list }
}
for (const [func, event] of Object.entries(starGiftEvents))
  mailLeft<ReturnType<typeof begin>>(event, `starGift${func}`, ({ hero, free }, _, of) => {
    // With hero 0 nobody was chosen. Otherwise the free rewards up to the hero's stars are mailed:
    // at 3 stars, the untaken steps for 1 to 3.
    const stars = starsOf(of, hero)
    return allOf(Number(func)).flatMap((step) =>
      step.fighterId === hero && step.star <= stars && !free.includes(step.id) ? step.free : [],
    )
  })
const reached = (me: Me, { fighterId, star }: { fighterId: number; star: number }) => {
  if (starsOf(me, fighterId) < star) refuse('early')
}
const tell = (me: Me, func: number) => me.push('STAR_GIFT_INFO', infoOf(me, func))

sold.push((me, charge) => {
  const gift = Object.values(starGift).find(({ id }) => Object.values(id).some(({ chargeId }) => chargeId === charge))
  if (!gift) return false
  const { funcId } = gift
  // The charge may belong to a hero other than the chosen one; then it isn't among the player's
  // steps and is refused.
  const step = steps(me, funcId).find(({ chargeId }) => chargeId === charge) ?? refuse('unknown')
  reached(me, step)
  countUp(giftOf(me, funcId).bought, step.id, step.limit)
  me.give(step.gift, SHOW.window)
  tell(me, funcId)
  return true
})

export default answers({
  STAR_GIFT_INFO: infoOf,
  STAR_GIFT_FIGHTER(me, func, tid) {
    const gift = giftOf(me, func)
    // The choice is final for this state, since the lists of taken and bought steps hold ids of
    // that hero's steps.
    if (gift.hero) refuse('taken')
    // The hero must have a step with `openGate` in the table, and the player's own must have at
    // least one star.
    if (!rows(func).some(({ fighterId, openGate }) => openGate && fighterId === tid) || !starsOf(me, tid)) refuse('unknown')
    gift.hero = tid
    return infoOf(me, func)
  },
  STAR_GIFT_REWARD(me, func, id) {
    const step = steps(me, func).find((one) => one.id === id) ?? refuse('unknown')
    reached(me, step)
    claim(giftOf(me, func).free, id)
    me.give([step.free], SHOW.window)
    tell(me, func)
    return { funcId: func, id }
  },
})
