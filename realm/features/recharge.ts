/*
 * Answers requests about payments and VIP rewards, leaving the crediting and the VIP record to the
 * credit module.
 */
import { credit, vip, vipInfo, vipLevel } from '../server/credit'
import { answers, claim, RECHARGED, refuse, today } from '../server/play'
import { charge } from '../tables/charge'
import { SHOW } from '../tables/factors'
import { vipAccess } from '../tables/vipAccess'

const daily = today('vip', () => ({ taken: [] as number[] }))
export default answers({
  CHARGE_INFO: ({ player }) => ({ totalCharge: player.values[RECHARGED] }),
  FREE_OF_CHARGE(me, id) {
    // An id missing from the table gives undefined, which is refused just like a charge that costs
    // money.
    if (charge[id]?.rmb !== 0) refuse('unknown')
    credit(me, id)
    return { chargeId: id }
  },
  HIDE_VIP_LEVEL: (_me, type) => ({ type }),
  VIP_INFO: (me) => ({ ...vipInfo(me), daily: daily(me).taken }),
  VIP_REWARD(me, level) {
    const { list } = vip(me)
    const { price, vipReward } = vipAccess[level] ?? refuse('unknown')
    if (level > vipLevel(me)) refuse('early')
    // Claiming comes before the price, so a second request for a level is refused without payment.
    claim(list, level)
    me.take(price)
    me.give(vipReward, SHOW.window)
    return { id: level }
  },
})
