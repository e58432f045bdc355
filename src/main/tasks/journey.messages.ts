/*
 * Declares the journey's three requests with their arguments and replies, and merges them into the
 * message table so that calls and replies are typed by it.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const journey = messages({
  JOURNEY_GET_INFO: { id: 10305201, send: 'journey_JourneyGetInfo', reply: { receivedFuncIds: list(num), freeGiftState: num } },
  JOURNEY_RECEIVE_FUNCTION_REWARD: { id: 10305202, send: 'journey_JourneyReceiveFunctionReward', args: [num], reply: { funcId: num } },
  JOURNEY_RECEIVE_FREE_GIFT: { id: 10305203, send: 'journey_JourneyReceiveFreeGift' },
})

declare module '#net/messages' {
  interface Table extends Part<typeof journey> {}
}
