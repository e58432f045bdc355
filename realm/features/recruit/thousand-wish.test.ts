/*
 * Follows one wish from the day before it is granted to the day after, with four players present
 * and a fifth who comes late. It compares the shared record with the letters each of them gets.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { clock } from '../../server/clock'
import { goTo, playerWith } from '../../server/test-player'
import mail from '../social/mail'
import wish from './thousand-wish'

afterEach(() => {
  // The clock is shared, so the shift made by `goTo` has to be undone.
  clock.shift = 0
})
test('a wish is granted once for all who were there: the winners stand in everybody’s record, the others get the common prize', () => {
  // A value just below 1 picks from the end of a list, which makes the winners 4, 3 and 2.
  vi.spyOn(Math, 'random').mockReturnValue(0.9999) // the last ones are lucky
  const enter = (id: number) => {
    const { ask } = playerWith(id, wish, mail)
    const record = () =>
      (ask('THOUSAND_CARNIVAL_INFO') as { wishData: { wishTime: number; playerInfo: { playerId: number }[] }[] }).wishData
    const letters = () =>
      (ask('MAIL_LIST') as { mails: { title: string }[] }).mails
        .map(({ title }) => title.split(';')[0])
        .filter((title) => title?.startsWith('许愿'))
    return { record, letters }
  }
  goTo(18)
  const lords = [1, 2, 3, 4].map((i) => enter(1_000_180 + i))
  expect(lords.map(({ record }) => record().map(({ wishTime }) => wishTime))).toEqual(lords.map(() => [3, 7, 14]))
  goTo(19)
  // The late one sees the winners in the record but gets no letter.
  const late = enter(1_000_185)
  for (const { record } of [late, ...lords])
    expect(record().at(-1)).toMatchObject({ wishTime: 18, playerInfo: [4, 3, 2].map((i) => ({ playerId: 1_000_180 + i })) })
  expect([late, ...lords].map(({ letters }) => letters())).toEqual([[], ['许愿奖励'], ['许愿大奖'], ['许愿大奖'], ['许愿大奖']])
})
