/*
 * Trains one hero through stars 0 to 5, chooses his skills and resets him, checking his attributes
 * against those he started with. Each refusal is compared with its exact error code, so the reason
 * matters too.
 */
import { expect, test } from 'vitest'
import type { Potential } from '#features/heroes/potential/rules'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { gainOfSkill } from '../../tables/heroes/potential'
import { heroes } from './heroes'
import potential from './potential'

test('potential is trained to the top, each star opens more, and a reset leaves him as he was', () => {
  const [SUN, SCROLL, PILL, JADE] = [302, 1012, 1013, 2]
  const { player, ask, give } = playerWith(1_000_014, potential)
  give([SUN, 1, 5], [SUN, 1, 9], [SCROLL, 9999], [PILL, 999], [JADE, 999])
  const [low, high] = heroes({ player }).slice(-2)
  const { pid } = high!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  const data = () => hero().potentialData as Potential
  expect(ask('POTENTIAL_UP', low!.pid)).toBe(errors.hero.code)
  const before = hero().attributes!
  for (let star = 0; star <= 5; star++) {
    expect(ask('POTENTIAL_STAR_UP', pid), 'before all is full').toBe(errors.early.code)
    // Trains until it is full; the limit of 99 only stops the loop if that never comes.
    for (let i = 0; i < 99 && ask('POTENTIAL_UP', pid) !== errors.full.code; i++);
    // Training adds up over the stars: 60 each at star 0, 120 at star 1, 360 at star 5.
    expect([data().star, data().hp, data().atk, data().def]).toEqual([star, ...[1, 1, 1].map(() => 60 * (star + 1))])
    if (star < 5) ask('POTENTIAL_STAR_UP', pid)
  }
  expect(ask('POTENTIAL_STAR_UP', pid)).toBe(errors.early.code)
  // 360 is trained, and the other 1000 comes from the star itself.
  expect(hero().attributes![31]).toBe(before[31]! + 360 + 1000)

  const [strong, , , stronger] = [1, 2, 3, 4]
  // One skill twice, one that is not offered, and four at once.
  for (const wrong of [[1, 1], [99], [1, 2, 3, 4]]) expect(ask('POTENTIAL_CHECK_SKILLS', pid, wrong)).toBe(errors.unknown.code)
  ask('POTENTIAL_CHECK_SKILLS', pid, [strong, stronger])
  const gained = [strong, stronger].reduce((sum, skill) => sum + gainOfSkill(skill!, 5).num, 0)
  expect(hero().attributes![31]).toBe(before[31]! + 360 + 1000 + gained)

  const left = player.bag[PILL]!
  ask('POTENTIAL_RESET', pid)
  // Four fifths of the pills come back, rounded down, and the reset itself costs 200 of the 999
  // jade.
  expect([hero().attributes, player.bag[PILL]! - left, player.values[JADE]]).toEqual([before, Math.floor((999 - left) * 0.8), 799])
  expect(ask('POTENTIAL_RESET', pid)).toBe(errors.unknown.code)
})
