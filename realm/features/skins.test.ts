/*
 * Unlocks two skins for a hero, one of them lasting 72 hours, and checks that it vanishes from
 * both the list and the hero wearing it.
 */
import { expect, test } from 'vitest'
import '#net/all'
import { clock } from '../server/clock'
import { turn } from '../server/play'
import { type Player, world } from '../server/world'
import { heroes } from './heroes'
import answers from './skins'

const player = { id: 1_000_077, values: {}, bag: { 1023: 999 }, own: {}, spans: {} } as unknown as Player
world.players[player.id] = player
const [GUANYU, SAINT, NIGHT] = [201, 1, 2]

test('a skin for 72 hours leaves by itself, and comes off whoever wears it', () => {
  const ask = <T>(run: (me: Parameters<NonNullable<typeof answers.FIGHTER_SKIN_GET_INFO>>[0]) => T) => {
    let reply: T | undefined
    // The reply is carried out through a variable, because the turn itself has to return bytes.
    turn(player, (me) => {
      reply = run(me)
      return new Uint8Array([0])
    })
    return reply
  }
  const own = () => ask((me) => answers.FIGHTER_SKIN_GET_INFO!(me))?.skins
  const looks = () => heroes({ player }).map(({ wearSkin }) => wearSkin)
  ask((me) => me.give([{ type: 4, id: GUANYU, num: 1 }]))
  for (const skin of [SAINT, NIGHT]) ask((me) => answers.FIGHTER_SKIN_UNLOCK!(me, GUANYU, skin))
  clock.shift += 71 * 3_600_000
  // After 71 hours both are there, and the one unlocked last is worn.
  expect([own(), looks().at(-1)]).toEqual([[SAINT, NIGHT], NIGHT])
  clock.shift += 2 * 3_600_000
  // At 73 hours an empty turn is run before looking, as `looks` reads the heroes outside of any
  // turn.
  ask(() => {})
  expect([own(), looks().at(-1)]).toEqual([[SAINT], 0])
})
