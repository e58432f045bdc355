import { expect, test, vi } from 'vitest'
import { rng } from '../../art/random'
import { mainIns } from '../../tables/main/mainIns'
import { newcomer } from './newcomer.fixture'

const LAST = 30_310
/** Plays the first three chapters. `isCareful`: looks after everything between two fights, not only after a defeat. Returns how often he lost where. */
const play = (isCareful: boolean) => {
  const player = newcomer()
  const lost: Record<number, number> = {}
  const levels: Record<number, number> = {}
  while (player.next <= LAST && mainIns[player.next]) {
    const at = player.next
    const won = player.fight()
    if (!won) lost[at] = (lost[at] ?? 0) + 1
    if (won) levels[at] = player.level
    if (lost[at]! > PATIENCE) throw new Error(`stuck at ${at} with ${player.team} at level ${player.level}`)
    if (isCareful || !won) player.grow()
    if (isCareful && at === 30_102) expect(player.team.length, 'his first draws fill the lineup').toBeGreaterThan(3)
  }
  return { lost, levels }
}
const PATIENCE = 5

test('who follows the red dots meets no wall; who only fights is beaten early, and what he does then helps', () => {
  const random = rng('first days')
  vi.spyOn(Math, 'random').mockImplementation(random)
  const careful = play(true)
  expect(Object.values(careful.lost).reduce((sum, times) => sum + times, 0)).toBeLessThan(6)
  // The early guide ends with the sixth level: until then it has to have led through everything.
  expect([careful.levels[30_102]! < 6, careful.levels[30_110]! >= 5, careful.levels[LAST]! >= 10]).toEqual([true, true, true])
  const careless = play(false)
  const places = Object.keys(careless.lost).map(Number)
  expect(places[0]).toBeLessThan(30_110)
  expect(places.length, 'he learns').toBeLessThan(12)
  vi.restoreAllMocks()
})
