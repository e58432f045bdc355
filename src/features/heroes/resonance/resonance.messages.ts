/*
 * Declares the three requests of the crystal: to ask for its state, to place a hero and to take
 * one out. Their replies have the same shape, the whole state, so one handler can take them all.
 */
import { list, num, record } from '#net/kinds'
import { messages, type Part } from '#net/messages'

/** `endTime`: until then it takes nobody. */
const slot = record({ partnerPid: num, endTime: num })

export const resonance = messages({
  RESONANCE_INFO: { id: 10307351, send: 'resonance_ResonanceInfo', reply: { resonanceList: list(num), resonanceGrid: list(slot) } },
  // args: slot from 0, hero
  RESONANCE_PLACE: {
    id: 10307352,
    send: 'resonance_ResonancePlace',
    args: [num, num],
    reply: { resonanceList: list(num), resonanceGrid: list(slot) },
  },
  RESONANCE_REMOVE: {
    id: 10307353,
    send: 'resonance_ResonanceRemove',
    args: [num],
    reply: { resonanceList: list(num), resonanceGrid: list(slot) },
  },
})

/**
 * Adds these entries to the shared table type.
 */
declare module '#net/messages' {
  interface Table extends Part<typeof resonance> {}
}
