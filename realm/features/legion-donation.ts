/*
 * Takes donations from members, adds their points to the legion's bar for the day and hands out
 * the chests that the bar has reached. What somebody has donated and opened is kept per player and
 * day, the points per legion and day. state joins the two, both for the answer and for what
 * members are told.
 */
import { clock } from '../server/clock'
import { answers, claim, type Me, refuse, today } from '../server/play'
import { SHOW } from '../tables/factors'
import { SERVICE } from '../tables/legion'
import { gifts, legionConsecrate } from '../tables/legionDonation'
import { COUNT } from '../tables/task'
import { busy, keepMembersTold, type Legion, ofLegion, placeOf, present, serve } from './legions'

const KINDS = Object.keys(gifts).map(Number) as (keyof typeof gifts)[]
/** What he has donated and opened today. */
const own = today('donations', () => ({ kinds: [] as number[], chests: [] as number[] }))
const given = ofLegion('donations', () => ({ points: 0 }), clock.day)
/** Strangers donate, too. */
const pointsOf = (legion: Legion) => given(legion).points + gifts[1].activity * busy(legion).length
const state = (me: Me, legion: Legion) => {
  const { kinds, chests } = own(me)
  // One bit per kind, by its place in KINDS: the first and the third donated give 1 + 4 = 5.
  const position = KINDS.reduce((bits, kind, i) => bits + (kinds.includes(kind) ? 2 ** i : 0), 0)
  return { position, donationPoint: pointsOf(legion), receivedrewards: chests }
}
const told = keepMembersTold('GROUP_GET_DONATION_INFO', state)

export default answers({
  GROUP_GET_DONATION_INFO: told,
  GROUP_DONATE(me, kind) {
    const { legion } = placeOf(me)
    const { cost, service, activity, funds } = gifts[kind as 1] ?? refuse('unknown')
    claim(own(me).kinds, kind)
    me.take([cost])
    const totalReward = me.give([{ id: SERVICE, num: service }])
    // Raised before state is built below, so the answer already holds this donation.
    given(legion).points += activity
    serve(me, funds)
    me.did(COUNT.donations)
    present(me, legion) // those see the bar grow
    return { ...state(me, legion), totalReward }
  },
  GROUP_GET_DONATION_DAILY_REWARD(me, rewardId) {
    const { num, award } = legionConsecrate[rewardId] ?? refuse('unknown')
    // The whole legion's points count, so a member who gave nothing may open a chest too.
    if (pointsOf(placeOf(me).legion) < num) refuse('early')
    claim(own(me).chests, rewardId)
    me.give(award, SHOW.window)
    return { rewardId }
  },
})
