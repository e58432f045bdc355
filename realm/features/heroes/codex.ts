/*
 * Shows which heroes a player has ever owned and pays a fixed prize for them, remembering whose
 * has been taken. Several may be claimed at once.
 */
import { answers, claim, INGOT, own, pairs, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { everOwned } from './heroes'

/** Heroes whose rewards have been taken. */
const taken = own('codex', () => [] as number[])
const PRIZE = 20

export default answers({
  FIGHTER_HAND_BOOK_INFO: (me) => ({ tableIds: everOwned(me) }),
  FIGHTER_HAND_BOOK_STATES: (me) => ({
    states: pairs(Object.fromEntries(everOwned(me).map((tid) => [tid, Number(taken(me).includes(tid))]))),
  }),
  FIGHTER_HAND_BOOK_REWARD(me, tids) {
    if (!tids.length || tids.some((tid) => !everOwned(me).includes(tid))) refuse('unknown')
    // Claims come before the gift, so a hero already rewarded stops the whole request from paying.
    for (const tid of tids) claim(taken(me), tid)
    me.give([{ id: INGOT, num: PRIZE * tids.length }], SHOW.window)
    return { states: tids.map((key) => ({ key, value: 1 })) }
  },
})
