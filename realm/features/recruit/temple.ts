/*
 * Sells draws from the hall a player has chosen and pays achievements for the total number of
 * draws. A hall must be chosen with SWITCH_BRANCH before RECRUIT accepts it. The total runs on
 * across halls, so changing them loses nothing.
 */
import { answers, claim, type Me, own, pick, refuse } from '../../server/play'
import { HALLS, templeGod } from '../../tables/recruit/templeGod'

const tab = templeGod[2]!
const temple = own('temple', () => ({ branch: 0, achieveIds: [] as number[], totalTimes: 0 }))
/** The best thing of a hall is the rarest. */
const weights = [1, 6, 12, 25, 28, 28]
const hunt = (branch: number) =>
  pick(
    tab.branch[branch]!.preview.map((item, i) => ({ item, weight: weights[i] ?? 1 })),
    ({ weight }) => weight,
  ).item
const START = 10
/** Whoever comes for the first time finds some incense at the gate. */
const welcome = (me: Me) => {
  if (!temple(me).branch) me.give(tab.cost.map(({ id, num }) => ({ id, num: START * num })))
}

export default answers(HALLS, {
  XIAN_MO_TEMPLE_GET_INFO: (me) => temple(me),
  XIAN_MO_TEMPLE_SWITCH_BRANCH(me, branch) {
    if (!tab.branch[branch]) refuse('unknown')
    // This must come before the branch is set, because branch 0 is the mark of a first visit. The
    // gift covers ten draws.
    welcome(me)
    temple(me).branch = branch
    return { branch }
  },
  XIAN_MO_TEMPLE_RECRUIT(me, branch, count) {
    if (count !== 1 && count !== 10) refuse('badCount')
    // Branch 0 is refused by itself, as it would match the state before any choice.
    if (!branch || branch !== temple(me).branch) refuse('unknown')
    me.take(tab.cost, count)
    temple(me).totalTimes += count
    return { totalTimes: temple(me).totalTimes, rewards: me.give(Array.from({ length: count }, () => hunt(branch))) }
  },
  XIAN_MO_TEMPLE_RECEIVE_ACHIEVE_REWARD(me, achieveId) {
    const { condition, award } = tab.achieve[achieveId] ?? refuse('unknown')
    if (temple(me).totalTimes < condition) refuse('early')
    claim(temple(me).achieveIds, achieveId)
    return { achieveId, rewards: me.give(award) }
  },
})
