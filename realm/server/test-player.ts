import { vi } from 'vitest'
import '#net/all'
import { nameOf } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { fighter } from '../tables/fighter'
import { itemNew, KIND } from '../tables/itemNew'
import { clock } from './clock'
import { type Answers, lines, Refusal, turn } from './play'
import { type Player, world } from './world'

vi.useFakeTimers({ toFake: ['Date'] }) // else a second might pass between an answer and what is expected of it

/** A player without a client, for tests: `ask` gives the answer, or the error's code of a refusal. */
export const playerWith = (id: number, ...features: Answers[]) => {
  const answers = Object.assign({}, ...features) as Record<string, (...all: unknown[]) => unknown>
  const player = { id, name: '', head: '', sex: 1, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
  world.players[id] = player
  const ask = (name: keyof Answers, ...args: unknown[]): unknown => {
    let answer: unknown
    try {
      turn(player, (me) => {
        answer = answers[name]!(me, ...args)
        return new Uint8Array([0])
      })
    } catch (error) {
      if (!(error instanceof Refusal)) throw error // else a crash would pass for an empty answer
      return error.code
    }
    return answer
  }
  const give = (...items: [id: number, num: number, stars?: number][]) =>
    turn(player, (me) => {
      me.give(items.map(([id, num, extra = 0]) => ({ id, num, extra, type: fighter[id] ? KIND.hero : itemNew[id]?.itemType })))
      return new Uint8Array([0])
    })
  return { player, ask, give }
}

/** What the server tells a player of its own accord meanwhile, by the names of the messages. */
export const heardBy = (player: number, run: () => void) => {
  const heard: (string | undefined)[] = []
  lines.set(player, { send: (frame) => void heard.push(nameOf(new R(frame).num() - REPLY)), drop() {}, kick() {} })
  run()
  lines.delete(player)
  return heard
}

const DAY = 86_400
/** To a day since the opening of the servers. Set `clock.shift` back to 0 afterwards. */
export const goTo = (day: number) => {
  clock.shift += 1000 * (world.opened + (day - 1) * DAY + 3600 - clock.second())
}
