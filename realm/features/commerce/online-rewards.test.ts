import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { HOME } from '../../tables/main/map'
import players from '../social/player'
import online from './online-rewards'

test('only time in the game counts, also for whoever goes from one scene to the next', () => {
  const { player, ask } = playerWith(1_000_078, online, players)
  const wait = (seconds: number) => {
    clock.shift += 1000 * seconds
  }
  const come = () => {
    const { todayOnlineTime } = ask('ENTER_GAME') as { todayOnlineTime: number }
    ask('ENTER_SCENE', 1, HOME)
    return todayOnlineTime
  }
  const time = () => (ask('ONLINE_TIME_REWARD_INFO') as { time: number }).time
  clock.shift = 1000 * (clock.startOf(clock.day() + 1) + 60) - Date.now() // no midnight in between
  come()
  wait(100)
  player.left = clock.second()
  wait(5000)
  expect(come()).toBe(100)
  wait(50)
  ask('ENTER_SCENE', 1, HOME)
  expect(time()).toBe(150)
  clock.shift = 0
})
