import { list, num, record, text } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

const ticket = record({ day: num, number: num })
/** What a day of the event has brought: its winning numbers, and who had them. */
const drawn = record({ day: num, numbers: list(num), players: num, grand: num, names: text })

export const scratchCards = messages({
  SCRATCH_TICKET_INFO: {
    id: 10320601,
    send: 'scratchTicket_ScratchTicketInfo',
    reply: { day: num, tickets: list(ticket), giftBuyTimes: list(s_2), draws: list(drawn) },
  },
  SCRATCH_TICKET_BUY: { id: 10320602, send: 'scratchTicket_ScratchTicketBuy', reply: { ticket, rewards: list(s_2) } },
  /** A pack that costs nothing. */
  SCRATCH_TICKET_GIFT: { id: 10320603, send: 'scratchTicket_ScratchTicketGift', args: [num], reply: { giftId: num } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof scratchCards> {}
}
