/*
 * Buys a day's tickets with chosen random numbers, then goes to the next day to find the draw on
 * the board and in the mail, and finally past the end of the event. The mocked random source is
 * given back after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { digitsOf } from '#features/events/scratch-cards/rules'
import { goTo, playerWith } from '../../server/test-player'
import { scratchTicket } from '../../tables/events/scratchTicket'
import { JADE } from '../../tables/things'
import mail from '../social/mail'
import scratch from './scratch-cards'

const FIRST_DAY = 22
interface Info {
  day: number
  tickets: { number: number }[]
  draws: { numbers: number[]; names: string }[]
}
afterEach(() => void vi.restoreAllMocks())

test('a ticket is paid, brings something for each 8, and wins at night by its last digits, by mail and on the board', () => {
  goTo(FIRST_DAY)
  const { player, ask } = playerWith(1, scratch, mail)
  player.name = '赵钱'
  player.values[JADE] = 1000
  const info = () => ask('SCRATCH_TICKET_INFO') as unknown as Info
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.888_888)
  expect([info().day, info().draws]).toEqual([1, []])
  // 0.888888 becomes the number 88,888,800, whose six 8s bring 10 jade each.
  expect(ask('SCRATCH_TICKET_BUY')).toMatchObject({ ticket: { day: 1, number: 88_888_800 }, rewards: [{ key: JADE, value: 60 }] })
  expect(player.values[JADE]).toBe(1000 - 50 + 60)
  // One ticket for each last digit: some of them win.
  for (let i = 1; i < 10; i++) {
    // The half keeps rounding errors from pushing the floor down by one. The numbers end in 1 to
    // 9, and the first ticket ended in 0, so every last digit is held.
    random.mockReturnValue((11_111_110 + i + 0.5) / 10 ** 8)
    ask('SCRATCH_TICKET_BUY')
  }
  expect(ask('SCRATCH_TICKET_BUY'), 'ten a day').toBeTypeOf('number')
  expect(info().tickets.length).toBe(scratchTicket[10_001]!.times)

  // The draw of day 1 is settled by the time the next day is looked at.
  goTo(FIRST_DAY + 1)
  const { draws, day } = info()
  expect([day, draws.length, draws[0]!.names.includes('赵钱')]).toEqual([2, 1, true])
  const { mails } = ask('MAIL_LIST') as unknown as { mails: { title: string; context: string }[] }
  expect(mails[0]!.title).toContain('刮刮乐中奖')
  expect(mails[0]!.context).toContain(draws[0]!.numbers.map(digitsOf).join('、'))

  goTo(FIRST_DAY + 7)
  expect(ask('SCRATCH_TICKET_INFO'), 'over').toBeTypeOf('number')
})
