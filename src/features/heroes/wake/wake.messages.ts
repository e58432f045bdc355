/*
 * Declares the request to awaken a hero; the reply brings the day's count of free awakenings used.
 */
import { num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const wake = messages({
  // args: hero, what he becomes
  FIGHTER_WAKE: { id: 10307206, send: 'fighter_FighterWake', args: [num, num], reply: { pid: num, awakenFreeNum: num } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof wake> {}
}
