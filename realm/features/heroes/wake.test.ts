/*
 * Turns one hero from form to form and checks what follows him and what stays with the form. The
 * first test is about the free turns, the price after them and the kept stars. The second puts
 * talents, skins and a lineup straight into the player's state and compares them after the
 * changes, reading the hero anew each time.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import lineups from '../main/lineups'
import { bornAs, heroes } from './heroes'
import skins from './skins'
import answers from './wake'

test('a hero takes his other forms, some for nothing each day, and keeps what he has won', () => {
  const { player, ask, give } = playerWith(1_000_043, answers)
  const [ZUOCI, DIAOCHAN, ZHUGE, GUANYU, PEACH, SCROLL] = [501, 402, 202, 201, 1014, 1012]
  give([ZUOCI, 1, 9])
  const { pid } = heroes({ player }).at(-1)!
  expect(ask('FIGHTER_WAKE', pid, GUANYU)).toEqual(expect.any(Number))
  // The third turn leads back to the form he was born in and counts like the others, so the three
  // free turns are used up.
  for (const [i, tid] of [DIAOCHAN, ZHUGE, ZUOCI].entries()) expect(ask('FIGHTER_WAKE', pid, tid)).toEqual({ pid, awakenFreeNum: i + 1 })
  expect(ask('FIGHTER_WAKE', pid, ZHUGE), 'from now on it has a price').toEqual(expect.any(Number))
  give([PEACH, 2], [SCROLL, 20])
  expect(ask('FIGHTER_WAKE', pid, ZHUGE)).toEqual({ pid, awakenFreeNum: 3 })
  expect(heroes({ player }).at(-1)).toMatchObject({ pid, tid: ZHUGE, stars: 9 })
  expect(bornAs(heroes({ player }).at(-1)!), 'whose fetters his stars count for').toBe(ZUOCI)
})

test('each form keeps its own talents and its dress, and nobody turns into one who fights beside him', () => {
  const { player, ask, give } = playerWith(1_000_044, answers, lineups, skins)
  const [ZUOCI, DIAOCHAN, ZHUGE, MOONLIT, TWIN, MAIN] = [501, 402, 202, 6, 10_139, 1]
  give([ZUOCI, 1, 9], [DIAOCHAN, 1, 9], [1001, 9999])
  const pids = heroes({ player }).map(({ pid }) => pid)
  const hero = () => heroes({ player })[1]!
  const wake = (tid: number) => ask('FIGHTER_WAKE', hero().pid, tid)
  // Three heroes and six empty places make nine. DIAOCHAN stands in this team, so ZUOCI may not
  // take that form yet.
  player.own.lineups = { [MAIN]: [{ key: 1, camp: 1, list: [...pids, 0, 0, 0, 0, 0, 0] }] }
  expect([wake(DIAOCHAN), hero().tid]).toEqual([TWIN, ZUOCI])
  // With the twin gone the turn is allowed, and the form's own skin can be worn.
  heroes({ player }).pop()
  hero().mifa = [{ key: 4, value: 401, valueStr: '3' }]
  player.own.skins = { [MOONLIT]: 0 }
  wake(DIAOCHAN)
  expect(hero().mifa, 'they are of one kind').toMatchObject([{ key: 4, value: 401, valueStr: '3' }])
  ask('FIGHTER_SKIN_WEAR', DIAOCHAN, MOONLIT)
  wake(ZHUGE)
  expect(hero()).toMatchObject({ tid: ZHUGE, wearSkin: 0, mifa: [{ key: 4, value: 0, valueStr: '3' }] })
  // Talent 401 and the skin return from what was noted when he left this form.
  wake(DIAOCHAN)
  expect(hero()).toMatchObject({ tid: DIAOCHAN, wearSkin: MOONLIT, mifa: [{ key: 4, value: 401, valueStr: '3' }] })
})
