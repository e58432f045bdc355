/*
 * Registers two guides, then moves the clock and a player's level and counts the guide messages
 * that reach his line. Guides, lines and clock are shared by the module, so ids are made up and
 * the rest is put back.
 */
import { afterEach, expect, test } from 'vitest'
import { nameOf } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { LEVEL, lines } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { leadOnce } from './guides'

const ORE = 1021
const [WORK, TRADE] = [9_000_001, 9_000_002]
// Registered first though it opens later: only the sorting by level can put WORK ahead.
leadOnce(TRADE, () => true, 9)
leadOnce(WORK, (me) => me.count(ORE) > 0)
const LONG = 3_600_000
afterEach(() => {
  clock.shift = 0
})

test('whoever can do something for the first time is led there once, what opened first comes first, and he has his rest between two', () => {
  const { player, give } = playerWith(1_000_720)
  player.values[LEVEL] = 5
  const told: string[] = []
  const take = (frame: Uint8Array) => void told.push(nameOf(new R(frame).num() - REPLY)!)
  give([ORE, 1]) // nobody is there to see it
  lines.set(player.id, { send: take, drop() {}, kick() {} })
  const after = (ms: number, level: number) => {
    clock.shift += ms
    player.values[LEVEL] = level
    give([1, 1])
    return told.splice(0).filter((name) => name === 'TASK_GUIDE_TRIGGER').length
  }
  // Level 5 is too low; at 9 WORK comes; one second is within the 600 of rest; then TRADE; then
  // both are seen.
  expect([after(LONG, 5), after(LONG, 9), after(1000, 9), after(LONG, 9), after(LONG, 9)]).toEqual([0, 1, 0, 1, 0])
  expect(player.own.guides).toMatchObject({ seen: [WORK, TRADE] })
  // Level 60 is past 9 + 8 = 17, the last at which TRADE is still shown.
  const veteran = playerWith(1_000_721)
  veteran.player.values[LEVEL] = 60
  lines.set(veteran.player.id, { send: take, drop() {}, kick() {} })
  veteran.give([ORE, 1])
  expect(told).not.toContain('TASK_GUIDE_TRIGGER')
  for (const { id } of [player, veteran.player]) lines.delete(id)
})
