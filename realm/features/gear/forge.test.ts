/*
 * Tests combining, refining, reforging and smelting on a test player's bag, and compares the plan
 * made by planCombine with what the server then does. The first three tests share one player, so
 * grades ticked and pieces left in one are there in the next, until the random rounds put in their
 * own. The last has a fresh player, because the guide it looks for comes once.
 */
import { expect, test } from 'vitest'
import { planCombine } from '#features/gear/forge/combining'
import { nameOf } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { rng } from '../../art/random'
import { LEVEL, lines } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { equip } from '../../tables/gear/equip'
import { COIN, ORE } from '../../tables/things'
import { heroes } from '../heroes/heroes'
import bag, { equips, type Piece } from './bag'
import own from './forge'

const { player, ask, give } = playerWith(1_000_015, bag, own)
player.values = { 1: 1e8, 61: 1e5 }
const REFUSED = expect.any(Number)
const OIL = 3101
const LOCK = 3102
const SWORD = 3001
const SPEAR = 3011
const AXE = 3012
/**
 * Counts pieces by item, worn ones included, so a whole bag can be compared at once.
 */
const counted = () => {
  const all: Record<number, number> = {}
  for (const { itemId } of equips({ player })) all[itemId] = (all[itemId] ?? 0) + 1
  return all
}

test('nine swords become an axe, which is worn, refined until a cell opens, and reforged', () => {
  give([SWORD, 9], [ORE, 999])
  expect(
    ask(
      'EQUIP_COMBINE',
      1,
      equips({ player }).map(({ mid }) => mid),
    ),
  ).not.toEqual(REFUSED)
  // Three of a kind make one of the next: 9 swords become 3 spears, and those become 1 axe.
  expect(counted()).toEqual({ [AXE]: 1 })
  const { mid } = equips({ player })[0]!
  const { pid } = heroes({ player })[0]!
  ask('UP_OR_DOWN_NEW_EQUIP', mid, 0, pid)
  const power = () => heroes({ player })[0]!.fightValue
  const piece = () => equips({ player })[0]!
  const before = power()
  expect(ask('EQUIP_REFORGE', mid, [])).toEqual(REFUSED) // nothing has been rolled
  for (let level = 0; level < 3; level++) expect(ask('EQUIP_REFINE', mid)).not.toEqual(REFUSED)
  expect(power()).toBeGreaterThan(before)
  give([OIL, 99], [LOCK, 1])
  const [first] = piece().refineAttr!
  // [0] locks the first of the two cells: it stays as it was, and the one lock is used up. The two
  // refused asks before it have left that lock in the bag.
  expect([[0, 1], [1, 1], [0]].map((locked) => ask('EQUIP_REFORGE', mid, locked))).toEqual([REFUSED, REFUSED, undefined])
  expect([piece().refineAttr!.length, piece().refineAttr![0], player.bag[LOCK]]).toEqual([2, first, undefined])
  expect([ask('EQUIP_COMBINE', 1, [mid]), ask('EQUIP_SMELT', [mid])]).toEqual([REFUSED, REFUSED]) // worn
  // A refinement that succeeds answers undefined, so this goes on until the first refusal, which
  // comes at level 9.
  while (!ask('EQUIP_REFINE', mid));
  expect(piece().refineLv).toBe(9)
})

test('what a grade is ticked for melts down as it comes, but not what has been combined', () => {
  const before = player.bag[ORE]!
  expect(ask('EQUIP_SMELT_SET', [90])).toEqual(REFUSED)
  ask('EQUIP_SMELT_SET', [30])
  give([SPEAR, 2], [SWORD, 3])
  // Both spears are of the ticked grade and melt into 3 ore each as they arrive; the swords are of
  // another and stay.
  expect(player.bag[ORE]).toBe(before + 2 * 3)
  const swords = equips({ player }).filter(({ itemId }) => itemId === SWORD)
  expect(
    ask(
      'EQUIP_COMBINE',
      0,
      swords.map(({ mid }) => mid),
    ),
  ).not.toEqual(REFUSED)
  // This spear was made by combining, so it stays although its grade is still ticked.
  expect(counted()[SPEAR]).toBe(1)
})

test('of 2,000 random bags every plan can be paid, leaves nothing undone that money would allow, and ends as the server ends', () => {
  const chance = rng('forge')
  const ids = Object.keys(equip).map(Number)
  // Both ends are included, so int(ids.length - 1) reaches the last id and int(60) can be 0, an
  // empty bag.
  const int = (most: number) => Math.floor(chance.range(0, most + 1))
  let combined = 0
  let short = 0
  for (let round = 0; round < 2000; round++) {
    // No piece has a wearer, since worn ones are refused by EQUIP_COMBINE.
    const all = Array.from({ length: int(60) }, (_, i): Piece => ({ mid: i + 1, itemId: ids[int(ids.length - 1)]!, belondTo: 0 }))
    player.own.equips = all
    player.own.smeltGrades = []
    Object.assign(player.values, { [COIN]: int(8000) })
    player.bag = { [ORE]: int(40) }
    // Copied before the ask, so that the checks of the plan go by what there was to spend at the
    // start.
    const stock = { ...player.values, ...player.bag }
    const has = (id: number) => stock[id] ?? 0
    const plan = planCombine(all, (item) => equip[item], has)
    expect(plan.cost.filter(({ id, num }) => num > has(id))).toEqual([])
    const after: Record<number, number> = {}
    const note = (id: number, num: number) => {
      after[id] = (after[id] ?? 0) + num
    }
    // What the plan leaves alone and what it makes are added up here; the server's bag must come
    // to the same counts.
    for (const { mid, itemId } of all) if (!plan.mids.includes(mid)) note(itemId, 1)
    for (const { id, num } of plan.products) note(id, num)
    const left = (id: number) => has(id) - (plan.cost.find((one) => one.id === id)?.num ?? 0)
    const more = Object.entries(after).filter(([id, num]) => num > 2 && equip[id]!.guide)
    // Wherever three of a kind are still left, at least one part of their price must be lacking
    // after the plan is paid.
    expect(more.filter(([id]) => equip[id]!.costC.every((one) => left(one.id) >= one.num))).toEqual([])
    // Counts the rounds in which means ran out, and combined those in which something was made;
    // the last line wants plenty of both.
    if (more.length) short++
    if (!plan.mids.length) continue
    combined++
    expect(ask('EQUIP_COMBINE', 1, plan.mids)).not.toEqual(REFUSED)
    expect(counted()).toEqual(after)
  }
  expect(Math.min(combined, short)).toBeGreaterThan(200) // else it has shown nothing
})

test('once the early guide is over, whoever can combine for the first time is led there, and only once', () => {
  const novice = playerWith(1_000_016, bag, own)
  const told: string[] = []
  // A frame begins with its message number, raised by REPLY; taking that off gives the name under
  // which it is noted.
  lines.set(1_000_016, { send: (frame) => void told.push(nameOf(new R(frame).num() - REPLY)!), drop() {}, kick() {} })
  const guides = (level: number, ...things: [id: number, num: number][]) => {
    novice.player.values = { 1: 1e8, [LEVEL]: level }
    told.length = 0
    novice.give(...things)
    return told.filter((name) => name === 'TASK_GUIDE_TRIGGER').length
  }
  // At level 5 it is too early, though three swords would do. At 6 those swords still lie there,
  // so the gift of one spear sets it off. At 7 three more change nothing, as it has been told.
  expect([guides(5, [SWORD, 3]), guides(6, [SPEAR, 1]), guides(7, [SWORD, 3])]).toEqual([0, 1, 0])
  lines.delete(1_000_016)
})
