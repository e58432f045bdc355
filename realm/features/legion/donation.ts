/*
 * Lets members donate once a day for each kind of gift and open chests as the legion's points
 * grow. The points are shared by the legion, while the gifts made and chests opened are kept for
 * each player; both records belong to one day. A donation changes both, and state joins them into
 * the view that members are sent. When the day ends, the closed records are read once more to post
 * the chests left behind.
 */
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, keptOf, type Me, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { SERVICE } from '../../tables/legion/legion'
import { gifts, legionConsecrate } from '../../tables/legion/legionDonation'
import { COUNT } from '../../tables/task'
import { post, untaken } from '../social/mail'
import { busy, keepMembersTold, type Legion, legions, ofLegion, placeOf, present, serve } from './legions'

const FUNC = 512

const KINDS = Object.keys(gifts).map(Number) as (keyof typeof gifts)[]
const DONATIONS = 'donations'
/** What he has donated and opened today. */
const own = today(DONATIONS, () => ({ kinds: [] as number[], chests: [] as number[] }))
const given = ofLegion(DONATIONS, () => ({ points: 0 }), clock.day)
/** Strangers donate, too. */
const pointsOf = (legion: Legion) => given(legion).points + gifts[1].activity * busy(legion).length
const state = (me: Me, legion: Legion) => {
  // One bit for each kind, in the order of KINDS: gifts of the first and third kind give 1 + 4 =
  // 5.
  const { kinds, chests } = own(me)
  const position = KINDS.reduce((bits, kind, i) => bits + (kinds.includes(kind) ? 2 ** i : 0), 0)
  return { position, donationPoint: pointsOf(legion), receivedrewards: chests }
}
const told = keepMembersTold('GROUP_GET_DONATION_INFO', state)

/** Chests that members have left closed come by mail. */
atEndOf(DONATIONS, clock.day, (me, over) => {
  for (const legion of legions()) {
    const before = legion.own[DONATIONS]
    // The stored points count if they belong to the day that has ended; a legion whose record has
    // another number starts from 0.
    const points =
      (before?.number === over ? (before.state as ReturnType<typeof given>).points : 0) + gifts[1].activity * busy(legion, 24).length
    for (const { id } of legion.members) {
      const player = world.players[id]
      const { chests } = (player && keptOf<ReturnType<typeof own>>(player, DONATIONS, over)) ?? {}
      // A member without a record for that day gets no letter.
      if (!chests) continue
      const left = untaken(legionConsecrate, chests, ({ num, award }) => num <= points && award)
      if (left.length) post(me.to(id), '军资宝箱;军资库', '主公昨日尚未开启的军资宝箱随信奉上。', ...left)
    }
  }
})

export default answers(FUNC, {
  GROUP_GET_DONATION_INFO: told,
  GROUP_DONATE(me, kind) {
    const { legion } = placeOf(me)
    const { cost, service, activity, funds } = gifts[kind as 1] ?? refuse('unknown')
    // Claiming comes before paying, so a second gift of the same kind is refused without cost.
    claim(own(me).kinds, kind)
    me.take([cost])
    const totalReward = me.give([{ id: SERVICE, num: service }])
    given(legion).points += activity
    serve(me, funds)
    me.did(COUNT.donations)
    present(me, legion) // those see the bar grow
    return { ...state(me, legion), totalReward }
  },
  GROUP_GET_DONATION_DAILY_REWARD(me, rewardId) {
    const { num, award } = legionConsecrate[rewardId] ?? refuse('unknown')
    if (pointsOf(placeOf(me).legion) < num) refuse('early')
    claim(own(me).chests, rewardId)
    me.give(award, SHOW.window)
    return { rewardId }
  },
})
