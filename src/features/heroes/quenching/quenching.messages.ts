import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const quenching = messages({
  // args: hero, skill slot
  REFINE_STEP: { id: 10307401, send: 'refine_RefineStep', args: [num, num] },
  // args: hero, skill slot, then the heroes to spend
  REFINE_UP: {
    id: 10307402,
    send: 'refine_RefineUp',
    args: [num, num, list(num), list(num), list(num)],
    reply: { pid: num, type: num, ownPid: list(num), campCost: list(num), otherCost: list(num) },
  },
})

declare module '#net/messages' {
  interface Table extends Part<typeof quenching> {}
}
