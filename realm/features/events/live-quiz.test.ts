/*
 * Plays matches of the quiz on fake timers and listens to what the server sends on its own, since
 * a match moves by timers and not by requests. listen catches the status messages of a player, and
 * the tests answer according to the latest one. They cover a full match, one lost halfway, two
 * players on one stage, and a player who vanishes while the timers still run.
 */
import { expect, test, vi } from 'vitest'
import '#net/all'
import { record } from '#net/kinds'
import { MsgConst, messageOf, type Reply } from '#net/messages'
import { R } from '#net/wire'
import { lines } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { errors } from '../../tables/error'
import { isTrue, PLAYERS } from '../../tables/events/funAnswers'
import funAnswer from './live-quiz'

type Status = Reply<'FUN_ANSWER_STATUS_MSG'>
const ID = 1_000_081
/** Collects what a player is told. */
const listen = (id: number) => {
  const told: Status[] = []
  const send = (frame: Uint8Array) => {
    // A frame starts with the number of its message, then comes serial and code, then the body.
    // They have to be read in that order to reach the body.
    const from = new R(frame)
    if (from.num() !== MsgConst.S_FUN_ANSWER_STATUS_MSG) return
    for (const _ of ['serial', 'code']) from.num()
    told.push(record(messageOf('FUN_ANSWER_STATUS_MSG').reply!).read(from) as Status)
  }
  // Stands in for the connection, so that whatever is sent to this id ends up in told.
  lines.set(id, { send, drop() {}, kick() {} })
  return told
}

test('a match of ten questions: the wrong answer ends it, the best one counts', () => {
  // Set before the match begins, since a timer already started on the real clock wouldn't move
  // with the fake one.
  vi.useFakeTimers()
  const { ask } = playerWith(ID, funAnswer)
  const told = listen(ID)
  const best = () => (ask('FUN_ANSWER_GET_INFO') as { answersNum: number }).answersNum
  /** Plays to its end, right so many times. */
  const play = (right: number) => {
    told.length = 0
    ask('FUN_ANSWER_MATE')
    // How many messages were dealt with. A question stays the latest message for several seconds,
    // and this keeps it from being answered again.
    let heard = 0
    for (let second = 0; second < 300; second++) {
      vi.advanceTimersByTime(1000)
      const last = told.at(-1)
      if (told.length === heard || last?.status !== 21) continue
      heard = told.length
      const answer = Number(isTrue(last.topicId))
      // Questions count from 0: with right = 4, numbers 0 to 3 are answered correctly and number 4
      // wrongly.
      ask('FUN_ANSWER_SELECT', last.topicNum < right ? answer : 1 - answer)
    }
    return told.at(-1)!
  }

  const { status, topicNum, player } = play(10)
  // After ten right answers the match is over with topicNum 10, the player is still on the stage,
  // and his best is 10.
  expect([status, topicNum, player.some(({ playerId }) => playerId === ID), best()]).toEqual([3, 10, true, 10])
  const whole = told.find((one) => one.status === 2)!
  // The stage is full before the first question, and none of the ten questions comes twice.
  expect([whole.player.length, new Set(told.filter((one) => one.status === 21).map(({ topicId }) => topicId)).size]).toEqual([PLAYERS, 10])

  const end = play(4)
  // The loser still hears how the question was settled, marked as having quit. Four right answers
  // don't lower his best of ten.
  expect([end.status, end.topicNum, end.player.find(({ playerId }) => playerId === ID)?.quit, best()]).toEqual([23, 4, 1, 10])
  expect([ask('FUN_ANSWER_SELECT', 1), ask('FUN_ANSWER_RECEIVE_AWARD', 5), ask('FUN_ANSWER_RECEIVE_AWARD', 5)]).toEqual([
    errors.late.code,
    { id: 5 },
    errors.taken.code,
  ])
})

test('players who look for a match at the same time stand on one stage, and whoever is right goes on alone', () => {
  vi.useFakeTimers()
  const all = [ID + 1, ID + 2].map((id) => ({ id, told: listen(id), ...playerWith(id, funAnswer) }))
  const [first, second] = all as [(typeof all)[number], (typeof all)[number]]
  first.ask('FUN_ANSWER_MATE')
  // Long enough for the first strangers to arrive, yet the stage isn't full, so the second player
  // can still join.
  vi.advanceTimersByTime(800)
  second.ask('FUN_ANSWER_MATE')
  const until = (status: number) => {
    while (first.told.at(-1)?.status !== status) vi.advanceTimersByTime(500)
    return first.told.at(-1)!
  }
  const { topicId, player } = until(21)
  expect(second.told.at(-1)).toEqual(first.told.at(-1))
  expect([player.length, all.every(({ id }) => player.some(({ playerId }) => playerId === id))]).toEqual([PLAYERS, true])
  first.ask('FUN_ANSWER_SELECT', Number(isTrue(topicId)))
  second.ask('FUN_ANSWER_SELECT', 1 - Number(isTrue(topicId)))
  until(23)
  const heard = second.told.length
  // Question 1 reaches the first player only: the second heard nothing more and can't answer.
  expect([until(21).topicNum, second.told.length, second.ask('FUN_ANSWER_SELECT', 1)]).toEqual([1, heard, errors.late.code])
})

test('whoever ends his role during a match harms nobody else', () => {
  vi.useFakeTimers()
  const { ask } = playerWith(ID, funAnswer)
  ask('FUN_ANSWER_MATE')
  lines.delete(ID)
  // Both the connection and the player are gone, while the match still has timers to come.
  delete world.players[ID]
  expect(() => vi.advanceTimersByTime(300_000)).not.toThrow()
})
