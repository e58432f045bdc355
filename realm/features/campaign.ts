/*
 * Answers which campaign stage the week has, ranks players by their points and lets a player reset
 * them.
 */
import { board } from '../server/boards'
import { clock } from '../server/clock'
import { answers, own } from '../server/play'
import { zyMain } from '../tables/campaign'

/** Of the campaign that runs this week. */
const score = own('campaignScore', () => ({ week: 0, points: 0 }))
const STRANGERS = 3000

export default answers({
  ZYFY_GET_INFO: () => ({ stage: 1 + (clock.week() % Object.keys(zyMain).length) }),
  ZYFY_GET_RANK_LIST(me) {
    // Points stored in another week count as zero, so old scores drop off the ranking without
    // anybody having to clear them.
    const pointsOf = (of: Parameters<typeof score>[0]) => (score(of).week === clock.week() ? score(of).points : 0)
    const ranks = board(pointsOf, STRANGERS).map((one) => ({ ...one, extend: `${one.fashionId}-${one.sex}` }))
    return { ranks, myRank: { rank: ranks.find(({ playerId }) => playerId === me.player.id)?.rank, score: pointsOf(me) } }
  },
  ZYFY_RESET(me) {
    score(me).points = 0
    return {}
  },
})
