import type { getScratchTicket, getScratchTicketGift } from '#features/events/scratch-cards/scratch-cards.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { extend, numbered, table } from '../rows'
import { COIN, JADE, PEACH, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

const ROW = 10_001
export const DAYS = 7
/** Tickets of a day, and what each 8 in a number brings at once, in jade. */
const TICKETS = 10
export const EIGHT = 10
/** What a ticket brings whose last digits are those of a winning number: by how many. */
export const WON: Readonly<Record<number, { id: number; num: number }[]>> = {
  1: things([SUMMONS, 1]),
  2: things([PLAQUE, 1], [SCROLL, 10]),
  3: things([TALLY, 5], [JADE, 500]),
  4: things([PEACH, 5], [PLAQUE, 10], [JADE, 5000]),
}
/** From so many on it is the great prize. */
export const GRAND = 3

addEvent(PC.SCRATCH, {
  id: 2250,
  name: '刮刮乐',
  playerLv: 9,
  icon: [TOP, 5, 1, ['刮奖', 'banknote-feast']],
  gives: ['scratchTicketGift'],
  help: {
    316001: `花费玉币购得一张奖券，用手指刮开，即见券号。<br/>券号中每有一个8，当场得${EIGHT}玉币。<br/>每夜开出两个中奖号码，券号末位与之相同即中奖，相同的位数越多，奖励越丰厚；奖励次日由邮件送达。<br/>每日最多购${TICKETS}张，礼包每日可领。`,
  },
  runs: rounds(DAYS, 4 * DAYS, 1, 1 + 3 * DAYS).map((run) => ({ ...run, mainId: ROW })),
})
export const scratchTicket = table<typeof getScratchTicket>()({
  [ROW]: {
    cost: things([JADE, 50]),
    times: TICKETS,
    subId: numbered(Array.from({ length: DAYS }, () => ({}))),
  },
})

const CHARGE = 34_100
extend(charge, { [CHARGE]: pack('刮刮乐礼包·壹', 600), [CHARGE + 1]: pack('刮刮乐礼包·贰', 3000) })
export const scratchTicketGift = table<typeof getScratchTicketGift>()({
  [ROW]: {
    giftId: {
      1: { reward: things([JADE, 50], [COIN, 20_000]), times: 1, chargeId: 0 },
      2: { reward: things([JADE, 300], [SUMMONS, 3], [SCROLL, 20], [COIN, 50_000]), times: 1, chargeId: CHARGE },
      3: { reward: things([JADE, 1500], [PLAQUE, 3], [TALLY, 3], [COIN, 200_000]), times: 1, chargeId: CHARGE + 1 },
    },
  },
})
