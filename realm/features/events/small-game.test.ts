/*
 * Follows one player through two visits by setting `clock.second` to chosen hours after the start.
 * The first visitor asks questions and the second brings lots; the mailbox is loaded as well,
 * since an unclaimed lot must arrive there.
 */
import { expect, test, vi } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { interactLot, interactPrize, rightOf } from '../../tables/events/interact'
import mail from '../social/mail'
import smallGame from './small-game'

interface Event {
  actId: number
  id: number
  step: number
  values: number[]
}
test('wise men come and go: answers earn a choice of gifts, lots promise what they bring, and nobody loses by being late', () => {
  const { player, ask } = playerWith(1_000_091, smallGame, mail)
  const info = () => ask('SMALL_GAME_INFO') as { answerGameDatas: Event[]; augruGameDatas: Event[] }
  const hours = (count: number) => vi.spyOn(clock, 'second').mockReturnValue(start + 3600 * count)
  const start = clock.second()
  // Adding 1 and wrapping at 3 gives a wrong choice that is still a valid one.
  const answer = (right: boolean) => {
    const [{ actId, id }] = info().answerGameDatas as [Event]
    return ask('ANSWER_GAME_OPER', actId, 1, right ? rightOf(id) : (rightOf(id) + 1) % 3)
  }

  expect(ask('ANSWER_GAME_REWARD', 1, info().answerGameDatas[0]!.actId)).toBe(errors.early.code)
  for (const right of [true, false, true]) answer(right)
  const [done] = info().answerGameDatas as [Event]
  // A fourth answer is refused because three end the round.
  expect([done.values, answer(true)]).toEqual([[1, 0, 1], errors.taken.code])
  // Asking for a place that does not exist leaves the visitor there; a successful claim sends him
  // away, so the next one finds nobody.
  expect([4, 2, 2].map((place) => ask('ANSWER_GAME_REWARD', place, done.actId))).toEqual([
    errors.unknown.code,
    { actId: done.actId },
    errors.over.code,
  ])
  // Two right answers lead to prize row 2, and place 2 is its second gift.
  const [, second] = interactPrize[2]!.reward
  expect(player.bag[second!.id]).toBe(second!.num)

  // The pause of two hours is over, so the next visitor has come.
  hours(3)
  const [{ actId }] = info().augruGameDatas as [Event]
  const draw = () => ask('AUGRU_GAME_OPER', actId, 1) as { augruGameDatas: Event }
  for (const left of [2, 1, 0]) expect(draw().augruGameDatas.values).toEqual([left])
  expect(draw()).toBe(errors.soldOut.code)
  const { reward } = interactLot[info().augruGameDatas[0]!.id]!
  const letters = () => (ask('MAIL_LIST') as { mails: { rewards?: object[]; title: string }[] }).mails
  const before = letters().length
  hours(3.5) // he has left, and the lot was never taken
  // Half an hour exceeds his stay, while the next arrival is due only at hour 5.
  expect([info().augruGameDatas, letters().length, reward.length]).toEqual([[], before + 1, 2])
  // Gives the real clock back to later tests.
  vi.restoreAllMocks()
})
