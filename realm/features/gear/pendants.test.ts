/*
 * Plays the pendant and gem commands for a test player and reads the outcome from the answers, the
 * bag and the hero. The first test leads one pendant through combining, recasting, customising,
 * wearing and refining, so each step needs what the step before left behind. Bag, hero and
 * pendants carry over between the tests, which therefore depend on their order. A refusal shows as
 * a number above 10,000.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import { treasureQuality, treasureWash } from '../../tables/gear/pendants'
import { heroes } from '../heroes/heroes'
import bag from './bag'
import own from './pendants'

const { player, ask, give } = playerWith(1_000_014, bag, own)
player.values = { 1: 1e8, 61: 300 }
type Record = {
  treasureId: number
  itemId: number
  wear: number
  refine: number
  attr: { key: number; build: number }[]
  skill: { key: number; value: number }[]
}
const owned = () => (ask('TREASURE_INFO') as { treasureData: Record[] }).treasureData
const KUNSHAN = 5002
const SAND = 5101
const LOCK = 5102
const MARROW = 5103
const STONE = 5104
const COINS = 1
const hero = () => heroes({ player })[0]!

test('pendants are combined, recast, customised and refined, and strengthen who wears them', () => {
  // Five pendants are exactly what one combination spends; the rest is stock for the workshop.
  give([KUNSHAN, 5], [SAND, 999], [LOCK, 99], [MARROW, 99], [STONE, 99])
  const five = owned()
  const kept = five[0]!
  const ids = five.map(({ treasureId }) => treasureId)
  expect(ask('TREASURE_COMBINE', ids.slice(1), 0)).toBeGreaterThan(10_000)
  expect(ask('TREASURE_COMBINE', [...ids, ids[0]], 0), 'one named twice').toBeGreaterThan(10_000)
  // Naming a pendant to keep hands its skills on, which is why their values are compared below
  // while the other four simply vanish.
  ask('TREASURE_COMBINE', ids, kept.treasureId)
  const [bi] = owned()
  const id = bi!.treasureId
  expect([owned().length, bi!.itemId, bi!.skill.map(({ value }) => value)]).toEqual([1, 5001, kept.skill.map(({ value }) => value)])

  // Locked entries stay, the others are rolled; nothing changes until it is kept.
  const [first, ...rest] = bi!.attr
  ask('TREASURE_RECAST', id, String(first!.key), `${bi!.skill[0]!.key}`, [])
  expect(owned()[0]!.attr).toEqual(bi!.attr)
  ask('TREASURE_RECAST_SAVE', id)
  const recast = owned()[0]!
  expect([recast.attr[0], recast.skill[0]]).toEqual([first, bi!.skill[0]])
  // Rerolled entries get keys above the highest old one, so the keys differ even if the same
  // attribute happens to come again.
  expect(recast.attr.slice(1).map(({ key }) => key)).not.toEqual(rest.map(({ key }) => key))

  const { madeS1: [chosen] = [], madeA1: [wash] = [] } = treasureQuality[5001]!
  const { key, build } = recast.attr[0]!
  ask('TREASURE_CUSTOM', id, [key], [wash!.num], [build], [recast.skill[0]!.key], [chosen])
  const { attrRange: [, best] = [] } = treasureWash[wash!.num]!.souId[1]!
  expect([owned()[0]!.skill[0]!.value, owned()[0]!.attr[0]], 'as good as the choice shows it').toEqual([
    chosen,
    expect.objectContaining({ attrId: wash!.num, m: best }),
  ])

  const power = () => hero().fightValue
  const before = power()
  expect(ask('TREASURE_UP_OR_DOWN', id, hero().pid, 1, 0), 'his place is still shut').toBeGreaterThan(10_000)
  hero().level = 60
  ask('TREASURE_UP_OR_DOWN', id, hero().pid, 1, 0)
  const worn = power()
  ask('TREASURE_REFINE', id)
  expect([owned()[0]!.refine, before < worn, worn < power()]).toEqual([1, true, true])
  expect(ask('TREASURE_RECAST', id, '', '', []), 'a refined one is fixed').toBeGreaterThan(10_000)
  ask('TREASURE_UP_OR_DOWN', id, hero().pid, 0, 1)
  expect([power() < worn, owned()[0]!.wear, hero().treasure![0]!.value]).toEqual([true, 0, 0])
})

test('a full luck meter asks for three skills, of which one comes; a lock keeps it waiting', () => {
  give([5001, 1])
  const { treasureId: id, skill } = owned().at(-1)!
  const luck = () => (ask('TREASURE_RECAST_INFO', id) as { luck: number }).luck
  // Thirty recasts fill the meter. The thirty-first names no skills, so it is refused and the luck
  // stays at 30.
  for (let i = 0; i < 31; i++) ask('TREASURE_RECAST', id, '', '', [])
  expect([luck(), ask('TREASURE_RECAST', id, '', '', [1, 2])]).toEqual([30, expect.any(Number)])
  // A locked skill rules the lucky roll out, so this recast goes through without wishes and
  // without emptying the meter.
  ask('TREASURE_RECAST', id, '', String(skill[0]!.key), [])
  expect(luck()).toBe(30)
  ask('TREASURE_RECAST', id, '', '', [1, 2, 3])
  expect(luck()).toBe(0)
})

test('a gem stays beside the pendants, and grows where it is', () => {
  const AMBER = 5201
  const { pid } = hero()
  hero().level = 90
  give([AMBER, 4])
  expect([ask('PARTNER_GENERAL_GEM', pid, 1, AMBER, 7), ask('PARTNER_GENERAL_GEM', pid, 1, AMBER, 7)]).toEqual([
    { type: 1 },
    expect.any(Number),
  ])
  // Of four ambers one is set and three remain. The rise spends two of those, as the set one
  // counts towards the price, which leaves one in the bag.
  expect(ask('PARTNER_GENERAL_GEM_UP', pid, 7, AMBER)).toEqual({ partnerId: pid })
  expect([player.bag[AMBER], hero().gemItemIds]).toEqual([1, [{ key: 7, value: AMBER + 1 }]])
  // Taking the gem out returns it to the bag; its place stays in the list with value 0.
  ask('PARTNER_GENERAL_GEM', pid, 2, AMBER + 1, 7)
  expect([player.bag[AMBER + 1], hero().gemItemIds![0]!.value, player.values[COINS]! < 1e8]).toEqual([1, 0, true])
})
