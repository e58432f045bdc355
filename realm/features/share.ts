/*
 * Counts a player's shares of the day and pays out the daily rewards and the one for his first
 * share. Sharing raises the count and readies the first reward; the other two requests check that
 * state, mark it as taken and then give.
 */
import { answers, claim, type Me, own, refuse, today } from '../server/play'
import { factors, SHOW } from '../tables/factors'
import { wxShare } from '../tables/wxShare'

const [WAITS, READY, TAKEN] = [0, 1, 2]
const [DAILY, LEVEL] = [1, 2]
const shares = today('shares', () => ({ count: 0, taken: [] as number[] }))
/** Nobody comes by invitation here, so that its rewards stay out of reach. */
const first = own('firstShare', () => ({ share: WAITS }))
const info = (me: Me) => ({
  todayShareNum: shares(me).count,
  todayShareReward: shares(me).taken,
  firstShareRewardStatus: first(me).share,
})

export default answers({
  SHARE_INFO: info,
  SHARE_INVITATION(me) {
    // Only the waiting state is 0, so a reward already taken isn't made ready again.
    if (!first(me).share) first(me).share = READY
    return { todayShareNum: ++shares(me).count }
  },
  SHARE_FIRST_INVITE_REWARD(me, type) {
    if (type !== 1 || first(me).share !== READY) refuse('early')
    // The first field is skipped: `9,5,100` would give 100 of item 5.
    const [, id = 0, num = 0] = factors[66]!.value.split(',').map(Number)
    first(me).share = TAKEN
    me.give([{ id, num }], SHOW.window)
    return { type }
  },
  SHARE_DRAW_REWARD(me, type, id) {
    const row = wxShare[id]
    const { count, taken } = shares(me)
    if (type === LEVEL) refuse('early')
    // An unknown id has no row and is refused here too.
    if (row?.type !== DAILY) refuse('unknown')
    if (count < row.need) refuse('early')
    claim(taken, id)
    me.give(row.reward, SHOW.window)
    return { type, id }
  },
})
