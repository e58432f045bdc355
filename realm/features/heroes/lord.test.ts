/*
 * Plays the messages of the lord and of the road against one player, whom all tests share. They
 * depend on their order: dresses won in one test are still listed in a later one. `ask` yields the
 * answer, or a number when it is refused, so a list of asks shows both outcomes side by side.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { MERIT, roleOfficial } from '../../tables/heroes/roleOfficial'
import road from './general-star-road'
import { heroes } from './heroes'
import lord from './lord'

/**
 * Numbers with which a refused message is answered.
 */
const TAKEN = 10_056
const EARLY = 10_057
const TOO_DEAR = 10_053
const { player, ask, give } = playerWith(1_000_031, lord, road)
const strength = () => heroes({ player })[0]!.fightValue

test('a day pays its salary once; an office takes merit and a level, and makes everybody stronger', () => {
  const first = strength()
  expect([ask('LEAD_OFFICIAL_REWARD'), ask('LEAD_OFFICIAL_REWARD')]).toEqual([{}, TAKEN])
  expect(player.bag[MERIT]).toBe(3)
  expect(ask('LEAD_OFFICIAL_UP')).toBeGreaterThan(10_000)
  player.values[LEVEL] = 60
  // The list is filled from left to right, so the bag is read between the two asks: the first took
  // all the merit, and the second finds none.
  expect([ask('LEAD_OFFICIAL_UP'), player.bag[MERIT], ask('LEAD_OFFICIAL_UP')]).toEqual([{}, undefined, TOO_DEAR])
  expect([ask('LEAD_INFO'), strength() > first]).toMatchObject([{ official: 2, dailyRewardState: 1 }, true])
  give([MERIT, 9999])
  const offices = Object.keys(roleOfficial).length
  // He holds office 2 already, so the loop takes him through the rest up to the last one, after
  // which there is no next.
  for (let i = 2; i < offices; i++) expect(ask('LEAD_OFFICIAL_UP')).toEqual({})
  expect(ask('LEAD_OFFICIAL_UP')).toBeGreaterThan(10_000)
  expect(ask('LEAD_INFO')).toMatchObject({ official: offices, fashions: [{ key: 1 }, { key: 3 }] })
})

test('dresses and titles are paid once, and only what is owned is worn', () => {
  expect([ask('LEAD_FASHION_WEAR', 2), ask('LEAD_FASHION_UNLOCK', 2), ask('LEAD_FASHION_UNLOCK', 3)]).toEqual([EARLY, TOO_DEAR, EARLY])
  expect([ask('DRESSUP_WEAR', 201), ask('DRESSUP_ACTIVE', 203)]).toEqual([EARLY, EARLY])
  give([1023, 999], [1026, 99])
  expect([ask('LEAD_FASHION_UNLOCK', 2), ask('LEAD_FASHION_UNLOCK', 2), ask('LEAD_FASHION_WEAR', 2)]).toEqual([{}, TAKEN, {}])
  for (const id of [101, 201, 301, 401]) expect([ask('DRESSUP_ACTIVE', id), ask('DRESSUP_ACTIVE', id)]).toEqual([{}, TAKEN])
  // The answer names the head whatever was put on, so it stays the same for title, frame and the
  // last kind.
  for (const id of [101, 201, 301, 401]) expect(ask('DRESSUP_WEAR', id)).toEqual({ head: 'dressUp_101' })
  expect(ask('LEAD_INFO')).toMatchObject({ equipId: 2, title: 201, wearHeadFrame: 301, wearInfo: 401 })
  // 949 and 92 are left: the asks refused as taken cost nothing.
  expect([player.bag[1023], player.bag[1026]]).toEqual([999 - 20 - 20 - 10, 99 - 2 - 5])
})

test('looks of heroes strengthen everybody at once, a dress only until it ends', () => {
  const first = strength()
  give([203, 1, 5])
  const second = strength()
  give([1023, 50])
  expect([ask('LEAD_FASHION_UNLOCK', 4), second > first, strength() > second]).toEqual([{}, true, true])
  // Long enough for dress 4 to end.
  clock.shift += 73 * 3_600_000
  ask('LOAD_INFO') // whatever he does next
  // Exactly the strength from before the dress: its attributes are gone, while those of the hero's
  // look remain.
  expect(strength()).toBe(second)
  // Lists must match in length too, so this also shows that dress 4 is missing.
  expect(ask('LEAD_INFO')).toMatchObject({ fashions: [{ key: 1 }, { key: 2 }, { key: 3 }, { key: 5 }] })
})

test('the road pays each mission once, and its next stage only when all are claimed', () => {
  const missions = () => (ask('LOAD_INFO') as { missionList: { missionId: number }[] }).missionList.map(({ missionId }) => missionId)
  const [first = 0, ...others] = missions()
  player.own.stage = { next: 39_999 }
  player.own.done = { 102: 99, 125: 99 }
  give([101, 2, 5])
  heroes({ player })[0]!.level = 99
  // The stage is asked for first, while its missions are still unclaimed.
  expect([ask('LOAD_STAGE'), ask('LOAD_REWARD', 999), ask('LOAD_REWARD', first), ask('LOAD_REWARD', first)]).toEqual([
    EARLY,
    10_055,
    { missionId: first },
    TAKEN,
  ])
  for (const mission of others) expect(ask('LOAD_REWARD', mission)).toEqual({ missionId: mission })
  // The second ask is early because the new stage has missions of its own to claim.
  expect([ask('LOAD_STAGE'), ask('LOAD_STAGE'), ask('LOAD_INFO')]).toMatchObject([{ stage: 1 }, EARLY, { stage: 2, stageReward: 0 }])
})
