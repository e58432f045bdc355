/*
 * Plays a client against the beauty answers. Each test asks as its own player, so no state passes
 * between them, and reads the outcome from BEAUTY_INFO, hero power, the bag or the lineup teams.
 * give stocks the bag first, because the steps are paid from it. A refusal comes back as a number,
 * which REFUSED matches, while a success is an object or undefined.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { ranks } from '../../fights/rivals'
import { playerWith } from '../../server/test-player'
import { beautyBase } from '../../tables/gear/beauties'
import { heroes } from '../heroes/heroes'
import bag from './bag'
import answers from './beauties'
import '../main/lineups'

const SACHET = 460_001
const ROUGE = 460_002
const SCORE = 460_003
const JADE = 460_004
const REFUSED = expect.any(Number)
const MAIN = BattleType.MAIN_INS_FIGHT
type Info = { list: { id: number; dateLv: number }[]; groups: { key: number; list: number[] }[]; lineups: { battleType: number }[] }

test('she is raised in four ways, within their limits, and all heroes gain', () => {
  const { player, ask, give } = playerWith(1_000_061, answers)
  const her = () => (ask('BEAUTY_INFO') as Info).list[0]
  const power = () => heroes({ player })[0]!.fightValue
  expect(ask('BEAUTY_DATE', 1)).toEqual(REFUSED)
  give([1, 1_000_000], [SACHET, 99], [ROUGE, 200], [SCORE, 99], [JADE, 200])
  expect(ask('BEAUTY_DATE', 4), 'she is not here').toEqual(REFUSED)
  expect(ask('BEAUTY_SKILL_UP', 1), 'too few dates').toEqual(REFUSED)
  const steps: [Parameters<typeof ask>[0], ...number[]][] = [
    ['BEAUTY_DATE', 1],
    ['BEAUTY_GIFT', 1, 100],
    ['BEAUTY_FAVOR', 1],
  ]
  for (const [name, ...args] of steps) {
    const before = power()
    ask(name, ...args)
    if (name === 'BEAUTY_DATE') ask(name, ...args) // two dates make the first level
    expect(power(), name).toBeGreaterThan(before)
  }
  ask('BEAUTY_SKILL_UP', 1)
  // The second date filled the level exactly, so level 2 starts with no dateExp. The 100 gifts
  // were counted in one ask.
  expect(her()).toMatchObject({ dateLv: 2, dateExp: 0, giftLv: 100, skillLv: 2, favorLv: 1 })
  expect([ask('BEAUTY_GIFT', 1, 1), ask('BEAUTY_GIFT', 2, -1), ask('BEAUTY_GIFT', 2, 0.5)]).toEqual([REFUSED, REFUSED, REFUSED])
})

test('groups keep their rules, and those who stand by a lineup come into the fight', () => {
  const { player, ask, give } = playerWith(1_000_062, answers)
  const placed = () => ranks.teamsOf({ player }, MAIN)[0]!.beauties
  const info = () => ask('BEAUTY_INFO') as Info
  ask('BEAUTY_BATTLE', MAIN, 1, 1)
  expect(placed()).toEqual([1])
  expect(ask('BEAUTY_GROUP', 1, [1, 2, 0]), 'too few dates').toEqual(REFUSED)
  give([1, 1_000_000], [SACHET, 99])
  // Ids 1 to 3 lead the list, so id - 1 is the index. The bag must hold enough sachets: a refused
  // date leaves the level as it is, and the loop would not end.
  for (const id of [1, 2]) while (info().list[id - 1]!.dateLv < 3) ask('BEAUTY_DATE', id)
  // No lead in the first place, the same id twice, and a group key out of range.
  expect([ask('BEAUTY_GROUP', 1, [0, 2, 1]), ask('BEAUTY_GROUP', 1, [1, 1]), ask('BEAUTY_GROUP', 9, [1])]).toEqual([
    REFUSED,
    REFUSED,
    REFUSED,
  ])
  // The hole is kept in the list. lineups is empty because beauty 1, who stood alone at MAIN, was
  // withdrawn when she joined the group.
  expect(ask('BEAUTY_GROUP', 1, [1, 0, 2])).toEqual({ groups: [{ key: 1, list: [1, 0, 2] }], lineups: [] })
  expect([ask('BEAUTY_GROUP', 2, [2]), ask('BEAUTY_BATTLE', MAIN, 1, 2)], 'she is in a group').toEqual([REFUSED, REFUSED])
  ask('BEAUTY_BATTLE', MAIN, 2, 1)
  expect(placed()).toEqual([1, 2])
  expect(ask('BEAUTY_GROUP', 1, [])).toEqual({ groups: [], lineups: [] })
  expect(placed()).toBeUndefined()
})

test('an invitation brings her once; then it leaves something that she likes', () => {
  const { player, ask, give } = playerWith(1_000_063, answers, bag)
  const { invite } = beautyBase[5]!
  give([invite!, 3])
  // Of the two used, the first brings beauty 5 and the second becomes 10 of ROUGE; the third stays
  // in the bag.
  expect(ask('BAG_USE_ITEM', [`${invite}_2`])).toMatchObject({ list: [{ id: ROUGE, num: 10 }] })
  expect((ask('BEAUTY_INFO') as Info).list.map(({ id }) => id)).toEqual([1, 2, 3, 5])
  expect([player.bag[invite!], player.bag[ROUGE]]).toEqual([1, 10])
})
