/*
 * Offers a reward for certain weekdays, to be taken on that very day and once a week; the list
 * shows the days reached so far, the claim handler checks the day again.
 */
import { clock, ZONE } from '../../server/clock'
import { answers, claim, type Me, refuse, thisWeek } from '../../server/play'
import { weekendAward } from '../../tables/events/weekendAward'
import { SHOW } from '../../tables/factors'

const FUNC = 830

const READY = 0
const TAKEN = 1
const LATE = 2
const taken = thisWeek('weekendAward', () => [] as number[])
/** 1 is Monday. */
const today = () => new Date(clock.now() + ZONE).getUTCDay() || 7
/**
 * Taken is asked first, or a reward collected on Saturday would show as late on Sunday.
 */
const statusOf = (me: Me, id: number) => (taken(me).includes(id) ? TAKEN : weekendAward[id]!.time < today() ? LATE : READY)

export default answers(FUNC, {
  WEEKEND_INFO: (me) => ({
    keyValue: Object.values(weekendAward)
      .filter(({ time }) => time <= today())
      .map(({ id }) => ({ key: id, value: statusOf(me, id) })),
  }),
  WEEKEND_REWARD(me, id) {
    const { time, award } = weekendAward[id] ?? refuse('unknown')
    if (time !== today()) refuse(time < today() ? 'over' : 'early')
    // Noted before anything is given, so a second claim is refused without a reward.
    claim(taken(me), id)
    me.give(award, SHOW.window)
    return { id, keyValue: { key: id, value: TAKEN } }
  },
})
