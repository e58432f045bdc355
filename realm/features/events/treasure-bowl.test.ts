/*
 * Takes one player through two runs of the bowl event, moving the clock from day to day and
 * comparing his ingots, the refusals and the letters he gets. The steps build on each other:
 * deposit, interest and date carry over from one expectation to the next, so moving a step changes
 * the sums after it.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { doneOf, INGOT, turn } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { BOWL } from '../../tables/events/treasureBowl'
import { COUNT } from '../../tables/task'
import mail from '../social/mail'
import treasureBowl from './treasure-bowl'

const refused = expect.any(Number)
afterEach(() => {
  clock.shift = 0
})

test('the bowl pays interest each midnight, gives all back in its last days, and by mail to whoever forgets it', () => {
  const { ask, player, give } = playerWith(1_000_592, treasureBowl, mail)
  give([INGOT, 5000])
  goTo(14)
  expect([ask('TREASURE_BOWL_INFO'), ask('TREASURE_BOWL_PUT', 100)]).toEqual([{}, refused])
  goTo(15)
  for (const wrong of [0, -5, 1.5, BOWL.holds + 1]) expect(ask('TREASURE_BOWL_PUT', wrong), `${wrong}`).toEqual(refused)
  ask('TREASURE_BOWL_PUT', 2000)
  expect([player.values[INGOT], doneOf.ever({ player })[COUNT.spent], ask('TREASURE_BOWL_TAKE')]).toEqual([3000, undefined, refused])
  goTo(17)
  // The rate is in ten-thousandths of the deposit per midnight; days 15 to 17 hold two midnights,
  // hence two shares.
  const daily = (2000 * BOWL.rate) / 10_000
  expect(ask('TREASURE_BOWL_INFO')).toMatchObject({ interest: 2 * daily, currentDeposit: 2000, remainDay: 12 })
  ask('TREASURE_BOWL_TAKE')
  expect(player.values[INGOT]).toBe(3000 + 2 * daily)
  goTo(27)
  expect([ask('TREASURE_BOWL_PUT', 1), ask('TREASURE_BOWL_INFO')]).toEqual([refused, expect.objectContaining({ remainDay: 2 })])
  goTo(28)
  expect(ask('TREASURE_BOWL_INFO')).toMatchObject({ currentDeposit: 0, interest: 0, remainDay: 1 })
  goTo(40)
  expect(ask('TREASURE_BOWL_INFO')).toEqual({})
  const returned = () => JSON.stringify(ask('MAIL_LIST')).match(/"num":\d{3,}/g)
  // From day 15 until day 28, when the bowl closes, thirteen midnights pay. Two shares were taken
  // on day 17, so eleven come with the deposit.
  expect(returned()).toEqual([`"num":${2000 + 11 * daily}`])

  goTo(43)
  ask('TREASURE_BOWL_INFO')
  ask('TREASURE_BOWL_PUT', 2000)
  // The deeds are done while the deposit lies in the bowl, so the better rate is stored then, and
  // holds for all thirteen midnights.
  turn(player, (me) => void me.did(COUNT.recruits, 30))
  goTo(60)
  ask('TREASURE_BOWL_INFO')
  expect(returned()![0], 'what he had done for a better rate counts also when he comes after the end').toBe(
    `"num":${2000 + 13 * ((2000 * (BOWL.rate + BOWL.bonus)) / 10_000)}`,
  )
})
