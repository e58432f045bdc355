/*
 * Declares the request for a trial, whose one argument is the hero's tid.
 */
import { num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const trial = messages({
  FIGHTER_TRY: { id: 10307205, send: 'fighter_FighterTry', args: [num] },
})

declare module '#net/messages' {
  interface Table extends Part<typeof trial> {}
}
