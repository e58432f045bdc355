/*
 * Plays one fighter through four weeks of the totem camps, with the real handlers and a shifted
 * clock. The steps build on each other: tries used, layers cleared and the camp's best layer carry
 * over from one block to the next, so they can't be reordered. Between blocks the clock jumps by
 * whole weeks, which renews tries and score while the climb stays.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { CARD } from '#features/pve/totem-trial/rules'
import { clock } from '../../server/clock'
import { INGOT } from '../../server/play'
import totem from './totem-trial'
import { fighterWith } from './trials.fixture'

const KIND = BattleType.TOTEMFIGHT
const DAY = 86_400_000
const WEI = 1
interface Info {
  fightNum: number
  buyNum: number
  score: number
  layerInfo: { key: number; value: number; valueStr: string }[]
  completeTimes: { key: number; value: number }[]
}
test('layers are woken in their order, for a price in tries that no refusal takes; a completed camp comes back harder', () => {
  // With Monday as 1, a Wednesday (3) gives 8 - 3 = 5 days, which lands on the next Monday.
  clock.shift += (8 - clock.weekday()) * DAY // a Monday
  const { player, ask, give, fight } = fighterWith(1_000_920, 200, totem)
  const state = () => {
    const { fightNum, score, layerInfo, completeTimes } = ask('TOTEM_FIGHT_INFO') as Info
    const [camp] = layerInfo
    return [fightNum, score, camp!.value, camp!.valueStr, completeTimes[0]!.value]
  }
  // Codes above 1 are refusals, as 1 and 0 are a fight's outcomes. The state after them shows that
  // none cost a try.
  expect([fight(KIND, '1_2'), fight(KIND, '2_1'), fight(KIND, '9_1')].every((code) => Number(code) > 1)).toBe(true)
  expect(state()).toEqual([0, 0, 0, '0', 0])

  expect([fight(KIND, '1_1'), state()]).toEqual([1, [1, 1, 1, '1', 0]])
  expect(fight(KIND, '1_1')).toBeGreaterThan(1) // it is awake
  const first = player.bag[1013]!
  ask('TOTEM_FIGHT_SWEEP', WEI, 1)
  expect([player.bag[1013]! - first, state()]).toEqual([first / 2, [2, 2, 1, '1', 0]]) // the first time brings twice as much

  // Two of five tries are used, so three remain: layers 2, 3 and 4 fall, and their numbers are
  // added to the score.
  ask('TOTEM_FIGHT_ONE_KEY_FIGHT', WEI)
  expect(state()).toEqual([5, 2 + 2 + 3 + 4, 4, '4', 0])
  expect([fight(KIND, '1_5'), ask('TOTEM_FIGHT_SWEEP', WEI, 1), ask('TOTEM_FIGHT_BUY_NUM')].every((code) => Number(code) > 1)).toBe(true)
  give([INGOT, 1000])
  expect([1, 2, 3, 4].map(() => typeof ask('TOTEM_FIGHT_BUY_NUM'))).toEqual(['object', 'object', 'object', 'number'])
  expect(player.values[INGOT]).toBe(1000 - 50 - 80 - 120)

  clock.shift += 7 * DAY
  const cards = { [CARD.id]: clock.second() + 3600 }
  player.own.privilegeCards = cards
  ask('TOTEM_FIGHT_ONE_KEY_FIGHT', WEI)
  expect(state()[0]).toBe(8)
  // Eight fights against five free tries leave -3. The purchase first lowers the fights to 5, then
  // adds one, so a sweep is possible again.
  cards[CARD.id] = 0 // a try bought after its end is one
  expect([ask('TOTEM_FIGHT_BUY_NUM'), typeof ask('TOTEM_FIGHT_SWEEP', WEI, 1)]).toMatchObject([{ buyNum: 1, fightNum: 5 }, 'object'])

  clock.shift += 7 * DAY
  const climb = (player.own.totemTrial as Record<number, { cleared: number }>)[WEI]!
  // Set by hand to one below the top layer, so that a single fight completes the camp.
  climb.cleared = 14
  expect([fight(KIND, '1_15'), state()]).toEqual([1, [1, 15, 15, '15', 1]])
  clock.shift += 7 * DAY
  // A later day empties the camp, but the best layer and the completion count stay.
  expect(state()).toEqual([0, 0, 0, '15', 1])
  clock.shift = 0
})
