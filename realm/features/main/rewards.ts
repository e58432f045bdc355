import { answers, type Me, own, type Reward } from '../../server/play'

const held = own('heldRewards', () => ({}) as Record<number, Reward[]>)
/** Keeps the news of what `Me.give` has given until the client has played the show that goes before it, and asks. */
export const holdBack = (me: Me, kind: number, given: Reward[]) => {
  held(me)[kind] = [...(held(me)[kind] ?? []), ...given]
}
/** The steward shows his rewards himself. */
const BY_STEWARD = '1'
export default answers({
  DELAY_REWARD_NOTICE(me, kind, extra) {
    const rewards = held(me)[kind] ?? []
    delete held(me)[kind]
    if (rewards.length && extra !== BY_STEWARD) me.pushAfter('REWARD_NOTICE', { type: kind, rewards })
    return { id: kind, reward: rewards }
  },
})
