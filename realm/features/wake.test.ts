/*
 * Takes one hero through his forms by way of `FIGHTER_WAKE`: first the free changes, then a
 * refusal for want of materials, then a paid one.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../server/test-player'
import { heroes } from './heroes'
import answers from './wake'

test('a hero takes his other forms, some for nothing each day, and keeps what he has won', () => {
  const { player, ask, give } = playerWith(1_000_043, answers)
  const [ZUOCI, DIAOCHAN, ZHUGE, GUANYU, PEACH, SCROLL] = [501, 402, 202, 201, 1014, 1012]
  give([ZUOCI, 1, 9])
  const { pid } = heroes({ player }).at(-1)!
  // Not among the forms, and a refusal uses up no free change: the count below begins at 1.
  expect(ask('FIGHTER_WAKE', pid, GUANYU)).toEqual(expect.any(Number))
  // Going back to the form he came in counts as a change too.
  for (const [i, tid] of [DIAOCHAN, ZHUGE, ZUOCI].entries()) expect(ask('FIGHTER_WAKE', pid, tid)).toEqual({ pid, awakenFreeNum: i + 1 })
  expect(ask('FIGHTER_WAKE', pid, ZHUGE), 'from now on it has a price').toEqual(expect.any(Number))
  give([PEACH, 2], [SCROLL, 20])
  expect(ask('FIGHTER_WAKE', pid, ZHUGE)).toEqual({ pid, awakenFreeNum: 3 })
  // Same `pid` and stars; only the form is another.
  expect(heroes({ player }).at(-1)).toMatchObject({ pid, tid: ZHUGE, stars: 9 })
})
