/*
 * Tests how skins are gained, lost and shown in a fight, all with one player. The second test
 * needs the first to have run, as it uses the hero and the lasting skin left over from there.
 */
import { expect, test } from 'vitest'
import { fight } from '../../fights/fight'
import { clock } from '../../server/clock'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { fighterSkin } from '../../tables/heroes/fighterSkin'
import { warriorOf } from '../main/lineups'
import { heroes } from './heroes'
import answers from './skins'

const { player, ask, give } = playerWith(1_000_077, answers)
player.bag = { 1023: 999 }
const GUANYU = 201
const SAINT = 1
const NIGHT = 2

test('a skin for 72 hours leaves by itself, and comes off whoever wears it', () => {
  const own = () => (ask('FIGHTER_SKIN_GET_INFO') as { skins: number[] }).skins
  const looks = () => heroes({ player }).map(({ wearSkin }) => wearSkin)
  give([GUANYU, 1])
  // Unlocking dresses the hero at once, so NIGHT, the second, is the one he wears.
  for (const skin of [SAINT, NIGHT]) ask('FIGHTER_SKIN_UNLOCK', GUANYU, skin)
  clock.shift += 71 * 3_600_000
  expect([own(), looks().at(-1)]).toEqual([[SAINT, NIGHT], NIGHT])
  // 71 and 2 hours make 73, past the 72 of NIGHT. SAINT has no such limit and must stay.
  clock.shift += 2 * 3_600_000
  // looks() reads the stored heroes without a request of its own, so an empty turn goes first.
  turn(player, () => undefined)
  expect([own(), looks().at(-1)]).toEqual([[SAINT], 0])
})

test('a hero fights as he looks, with the skill that his skin gives him', () => {
  ask('FIGHTER_SKIN_WEAR', GUANYU, SAINT)
  const guanyu = warriorOf({ player }, heroes({ player }).at(-1)!, 2)
  const { report } = fight(1, { warriors: [guanyu] }, { warriors: [{ tid: 206, position: 2, level: 20, star: 5 }] })
  const own = report.fighters.find(({ refId }) => refId === GUANYU)!
  const used = report.rounds.flatMap(({ actions }) => actions.map(({ skillId }) => skillId))
  expect([own.skinId, used.includes(fighterSkin[SAINT]!.skill![0]!.now)]).toEqual([SAINT, true])
})
