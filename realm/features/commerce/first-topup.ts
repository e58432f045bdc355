import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { reachedAt, sold } from '../../server/credit'
import { answers, type Me, own, RECHARGED, refuse } from '../../server/play'
import { firstTopup, firstTopupNew } from '../../tables/commerce/firstTopup'
import { SHOW } from '../../tables/factors'

const DAY = 86_400
/** By tier, a day that was claimed. */
const claimed = own('firstTopup', () => [] as { key: number; value: number }[])
const bought = own('firstPay', () => [] as number[])
const giftsOf = (me: Me) => ({
  values: Object.values(firstTopupNew).map(({ id }) => ({ key: id, value: Number(bought(me).includes(id)) })),
})
sold.push((me, charge) => {
  const gift = Object.values(firstTopupNew).find(({ chargeId }) => chargeId === charge)
  if (!gift) return false
  const next = Object.values(firstTopupNew).find(({ id }) => !bought(me).includes(id))
  if (gift !== next) refuse('soldOut')
  bought(me).push(gift.id)
  me.push('FIRST_TOP_UP_NEW_INFO', giftsOf(me))
  me.give(gift.reward, SHOW.window)
  return true
})

export default answers(PC.FIRSTCHARG_ID, {
  NEW_FIRST_CHARGE_INFO: (me) => ({
    chargeRmb: me.player.values[RECHARGED] ?? 0,
    rmbTime: Object.values(firstTopup)
      .map(({ id, need }) => ({ key: id, value: reachedAt(me, need * 100) }))
      .filter(({ value }) => value),
    receiveList: claimed(me),
  }),
  NEW_FIRST_CHARGE_RECEIVE(me, tier, day) {
    const { need, time } = firstTopup[tier] ?? refuse('unknown')
    const reward = time[day] ?? refuse('unknown')
    const reached = reachedAt(me, need * 100)
    if (!reached || clock.second() <= Math.floor(reached / DAY) * DAY + (day - 1) * DAY) refuse('early')
    if (claimed(me).some(({ key, value }) => key === tier && value === day)) refuse('taken')
    claimed(me).push({ key: tier, value: day })
    me.give(reward, SHOW.window)
    return { receiveList: claimed(me) }
  },
  FIRST_TOP_UP_NEW_INFO: giftsOf,
})
