/*
 * Checks that a scheduled event starts and stops by the clock and that a connected player is sent
 * the news at both moments. A row is added to the event table, a fake connection counts the
 * matching frames, and fake timers carry the time across both limits.
 */
import { expect, test, vi } from 'vitest'
import '#net/all'
import { MsgConst } from '#net/messages'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { lines } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { activityControl } from '../../tables/activityControl'
import { extend } from '../../tables/rows'

test('whoever is in the game hears in the same second that an event begins and ends', async () => {
  vi.useFakeTimers()
  // Imported after the fake timers are in place, so that a timer started while the module loads
  // obeys them.
  const { default: control, eventOf, isRunning } = await import('./activity-control')
  const { player, ask } = playerWith(1_000_040, control)
  const day = clock.day() - 13 // the realm opened two weeks ago
  const dawn = clock.startOf(day + 14)
  expect(world.opened).toBe(clock.startOf(day - 1))
  // Days count from 1 with the realm's opening, so opening on day 16 means 15 days after it, which
  // is `dawn`. Day 17 still belongs to the event, hence the end two days later.
  extend(activityControl, { 1: { mainId: 5, funcId: 1, openType: 1, openTime: 16, closeTime: '17' } })
  const heard: number[] = []
  const send = (frame: Uint8Array) => {
    const id = new R(frame).num()
    if (id === MsgConst.S_ACTIBITY_CONTROL_INFO) heard.push(id)
  }
  lines.set(player.id, { send, drop() {}, kick() {} })
  ask('ACTIBITY_CONTROL_INFO')
  const at = (second: number) => {
    // Setting the time fires no timers; the second that is advanced afterwards does.
    vi.setSystemTime(second * 1000)
    vi.advanceTimersByTime(1000)
    return [isRunning(1), heard.length]
  }
  expect([at(dawn - 10), at(dawn), at(dawn + 5)]).toEqual([
    [false, 0],
    [true, 1],
    [true, 1],
  ])
  expect(eventOf(1)).toEqual({ activityId: 1, mainId: 5, endTime: dawn + 2 * 86_400 })
  expect(at(dawn + 2 * 86_400)).toEqual([false, 2])
  vi.useRealTimers()
})
