/*
 * Gives prizes for the total recharged during one event. Totals are kept in hundredths of the unit
 * that the prize table and the client use. A prize is known by its amount, which is also what the
 * claimed list holds, and reached prizes left unclaimed at the end go out by mail.
 */
import { PC } from '#state/function-ids'
import { answers, claim, refuse } from '../../server/play'
import { tiringrebatelist } from '../../tables/commerce/tiringrebatelist'
import { SHOW } from '../../tables/factors'
import { duringEvent, eventOf, mailLeft, rechargedDuring, rechargedIn } from '../events/activity-control'
import { untaken } from '../social/mail'

const FUNC = PC.LIMIT_TOTAL_RECHARGE
const recharged = rechargedDuring(FUNC)
const claimed = duringEvent(FUNC)('totalRecharge', () => [] as number[])
mailLeft<number[]>(FUNC, 'totalRecharge', (taken, row, { run, ...of }) =>
  untaken(tiringrebatelist[row]!.value, taken, ({ reward }, amount) => amount * 100 <= rechargedIn(run, of) && reward),
)

export default answers(PC.LIMIT_TOTAL_RECHARGE, {
  LIMIT_RECHARGE_INFO: (me) => ({ id: eventOf(FUNC).mainId, value: recharged(me) / 100, list: claimed(me) }),
  LIMIT_RECHARGE_REWARD(me, id, amount) {
    const { mainId } = eventOf(FUNC)
    // The client names the run it shows, so a claim for an earlier run's table isn't answered from
    // the present one.
    if (id !== mainId) refuse('over')
    const { reward } = tiringrebatelist[mainId]!.value[amount] ?? refuse('unknown')
    if (recharged(me) < amount * 100) refuse('early')
    claim(claimed(me), amount)
    me.give(reward, SHOW.window)
    return { value: amount }
  },
})
