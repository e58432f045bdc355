/*
 * Follows one strong fighter through several series at the same seat until he takes it over, then
 * a weak one who fails at once. Tries and wins add up from step to step, so the numbers expected
 * later rest on the earlier series.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { fighterWith } from './trials.fixture'
import temple from './war-temple'

interface Info {
  times: number
  seats: { id: number; num: number; evolved: number; wearPlayerId: number }[]
}
const KIND = BattleType.WAR_TEMPLE
test('a series ends with the first defeat and costs what was fought; whoever gets furthest holds the seat', () => {
  const { player, ask, fight } = fighterWith(1_000_980, 200, temple)
  const info = () => ask('WAR_TEMPLE_INFO') as Info
  const seat = () => info().seats[0]!
  expect([fight(KIND, '2_1_1'), fight(KIND, '1_1_7'), fight(KIND, '7_7_1')].every((code) => Number(code) > 1)).toBe(true)
  expect([info().times, seat().evolved]).toEqual([20, 0])

  // Ten wins in a row cost ten of the twenty tries.
  expect([fight(KIND, '1_1_10'), info().times, seat().evolved]).toEqual([1, 10, 10])
  expect(seat().wearPlayerId).not.toBe(player.id)
  fight(KIND, '1_1_5')
  // Ten wins were not enough, since strangers hold this seat with 12. Five more make 15 and pass
  // them.
  expect([info().times, seat().evolved, seat().wearPlayerId]).toEqual([5, 15, player.id])
  expect(Object.keys((player.own.lord as { dressUps: object }).dressUps)).toEqual(['211'])
  expect(fight(KIND, '2_1_10')).toBeGreaterThan(1) // fewer are left
  const { data } = ask('WAR_TEMPLE_HISTORY_FIGHT', 1, 1) as { data: { evolutions: number; fightPartnerInfo: object[] }[] }
  // The newest series comes first, each with the five heroes who fought it.
  expect(data.map(({ evolutions, fightPartnerInfo }) => [evolutions, fightPartnerInfo.length])).toEqual([
    [5, 5],
    [10, 5],
  ])

  const weak = fighterWith(1_000_981, 17, temple)
  for (const one of weak.player.own.heroes as { level: number; stars: number }[]) Object.assign(one, { level: 1, stars: 1 })
  // Ten fights were asked for, but the first defeat ends the series, so one try is gone and not
  // ten.
  expect([weak.fight(KIND, '1_3_10'), (weak.ask('WAR_TEMPLE_INFO') as Info).times]).toEqual([0, 19])
})
