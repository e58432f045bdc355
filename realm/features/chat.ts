/*
 * Checks a chat message for length and pace, then sends it to each player who has a line open.
 */
import { clock } from '../server/clock'
import { vipLevel } from '../server/credit'
import { answers, LEVEL, lines, own, refuse, tell } from '../server/play'
import { COUNT } from '../tables/task'

const LONGEST = 200
const PAUSE = 2
const last = own('chat', () => ({ at: 0 }))

export default answers({
  CHAT_BY_CHANNEL(me, type, context) {
    if (!context.trim() || context.length > LONGEST) refuse('tooLong')
    const time = clock.second()
    // The distance counts in both directions: if the clock was set back from 1000 to 500, the
    // player may speak at once instead of waiting until 1002.
    if (Math.abs(time - last(me).at) < PAUSE) refuse('tooFast')
    last(me).at = time
    me.did(COUNT.chat)
    const { id, name, sex, head, values } = me.player
    const line = {
      type,
      sendPlayerId: id,
      sendPlayerName: name,
      sex,
      head,
      context,
      time,
      vip: vipLevel(me),
      playerLevel: values[LEVEL],
    }
    for (const player of lines.keys()) tell(player, 'CHAT_NOTICE', { chats: [line] })
  },
})
