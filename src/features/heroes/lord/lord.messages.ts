/*
 * Declares the lord's messages with their numbers, the names of their send methods, and their
 * arguments. Only LEAD_INFO and DRESSUP_WEAR describe a reply; after the others the module asks
 * for LEAD_INFO again.
 */
import { list, num, text } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

export const lord = messages({
  LEAD_INFO: {
    id: 10308251,
    send: 'lead_LeadInfo',
    // by id: when they end, 0 for never
    reply: {
      official: num,
      dailyRewardState: num,
      fashions: list(s_2),
      equipId: num,
      title: num,
      wearHeadFrame: num,
      wearInfo: num,
      dressUps: list(s_2),
    },
  },
  LEAD_OFFICIAL_UP: { id: 10308252, send: 'lead_LeadOfficialUp', isCelebrated: true },
  LEAD_OFFICIAL_REWARD: { id: 10308253, send: 'lead_LeadOfficialReward' },
  LEAD_FASHION_UNLOCK: { id: 10308254, send: 'lead_LeadFashionUnlock', args: [num] },
  LEAD_FASHION_WEAR: { id: 10308255, send: 'lead_LeadFashionWear', args: [num] },
  DRESSUP_ACTIVE: { id: 10308256, send: 'lead_DressupActive', args: [num] },
  // its reply tells the player's head, which may be what was put on
  DRESSUP_WEAR: { id: 10308257, send: 'lead_DressupWear', args: [num], reply: { head: text } },
})

/**
 * Adds these messages to the shared Table by declaration merging, so that types such as Reply of
 * LEAD_INFO know their fields.
 */
declare module '#net/messages' {
  interface Table extends Part<typeof lord> {}
}
