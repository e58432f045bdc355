/*
 * Pays once for each function the player's level has opened and hands out a free gift, with every
 * check made before anything is given.
 */
import { answers, claim, own, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import { journeyG, journeyT } from '../../tables/main/journey'
import { levelOf } from '../social/player'

const journey = own('journey', () => ({ taken: [] as number[] }))
const gift = today('journeyGift', () => ({ isTaken: false }))
export default answers({
  JOURNEY_GET_INFO: (me) => ({ receivedFuncIds: journey(me).taken, freeGiftState: Number(gift(me).isTaken) }),
  JOURNEY_RECEIVE_FUNCTION_REWARD(me, funcId) {
    const { reward } = Object.values(journeyT).find((row) => row.funcId === funcId) ?? refuse('unknown')
    // A function that has no row in functionOpen, or a row without playerLv, counts as needing
    // level 0, so this check lets it through.
    if (levelOf(me) < (functionOpen[funcId]?.playerLv ?? 0)) refuse('level')
    claim(journey(me).taken, funcId)
    me.give(reward, SHOW.window)
    return { funcId }
  },
  JOURNEY_RECEIVE_FREE_GIFT(me) {
    if (gift(me).isTaken) refuse('taken')
    gift(me).isTaken = true
    me.give(journeyG[1]!.reward, SHOW.window)
    return {}
  },
})
