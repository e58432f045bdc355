import { beforeEach, expect, test, vi } from 'vitest'
import '#net/all'
import idle from '../features/main/idle'
import { INGOT, type Me, type Refusal, turn } from './play'
import { type Player, world } from './world'

const ID = 1_000_008
let player: Player
vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-05-04T04:00:00Z') })
const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
beforeEach(() => {
  player = { id: ID, name: '孙权', values: { [INGOT]: 60 }, bag: {}, own: {}, spans: {} } as unknown as Player
  world.players[ID] = player
  ask('INCOME_INFO') // the chest begins to fill
})
const ask = (name: 'INCOME_INFO' | 'INCOME_RECEIVE' | 'RAPID_COMBAT' | 'RAPID_COMBAT_INFO') => {
  let told: { time?: number; free?: number; bought?: number; rewards?: { num?: number }[] } = {}
  try {
    turn(player, (me: Me) => {
      told = { ...idle[name]!(me) }
      return undefined
    })
  } catch (error) {
    return (error as Refusal).code
  }
  return told.rewards ? { ...told, rewards: told.rewards.map(({ num }) => num) } : told
}

test('income is paid for full minutes, up to the limit, and what is left of a minute stays', () => {
  wait(30)
  expect(ask('INCOME_RECEIVE')).toEqual({ time: 30, rewards: [1560, 720, 120, 6, 1] })
  expect([ask('INCOME_RECEIVE'), player.values[1]]).toEqual([10057, 1560])
  wait(30)
  expect(ask('INCOME_INFO')).toEqual({ time: 60, rewards: [26, 12, 2] }) // some things take ten minutes
  wait(24 * 3600)
  expect(ask('INCOME_INFO')).toMatchObject({ time: 8 * 3600 })
})

test('a quick battle is free once a day, then costs more each time', () => {
  expect([ask('RAPID_COMBAT'), player.values[INGOT]]).toEqual([{ rewards: [3120, 1440, 240, 12, 1, 1] }, 60])
  ask('RAPID_COMBAT')
  expect([player.values[INGOT], ask('RAPID_COMBAT'), ask('RAPID_COMBAT_INFO')]).toEqual([10, 10052, { free: 1, bought: 1 }])
})

test('idle heroes find something each hour, one thing after the other, however often the player looks into the chest', () => {
  ask('INCOME_RECEIVE') // with what a new player finds in it
  ask('RAPID_COMBAT')
  for (let i = 0; i < 10; i++) {
    wait(30 * 60)
    ask('INCOME_RECEIVE')
  }
  expect(player.bag).toMatchObject({ 1002: 2, 1020: 2, 1021: 2, 2201: 4 }) // eight hours
})
