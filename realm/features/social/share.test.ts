/*
 * Plays through an invitation from the inviter's side: a refusal before anybody came, both rewards
 * once two friends are there, and refusals when the same rewards are claimed again.
 */
import { expect, test } from 'vitest'
import { LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import heroes, { heroes as heroesOf } from '../heroes/heroes'
import players from './player'
import share from './share'

const FIRST_INVITE = 2
const LEVELS = 2
const TEN = 11
interface Info {
  wxPlayerList: { level: number }[]
  firstInviteRewardStatus: number
  wxPlayerLevelReward: object[]
}

test('a friend who follows an invitation brings a hero, and something for each who has grown', () => {
  const { player, ask } = playerWith(1_000_101, share, heroes, players)
  const info = () => ask('SHARE_INFO') as Info
  expect(ask('SHARE_FIRST_INVITE_REWARD', FIRST_INVITE)).toBe(errors.early.code)
  const friends = [1_000_102, 1_000_103].map((id) => playerWith(id, players).player)
  // The friends are tied to him directly, without going through an arrival.
  for (const friend of friends) friend.invitedBy = player.id
  // One friend stands at level 10 and the other stays at 1, so row TEN can be claimed once.
  friends[0]!.values[LEVEL] = 10
  expect(info()).toMatchObject({ wxPlayerList: [{ level: 10 }, { level: 1 }], firstInviteRewardStatus: 1 })
  const claims = () => [ask('SHARE_FIRST_INVITE_REWARD', FIRST_INVITE), ask('SHARE_DRAW_REWARD', LEVELS, TEN)]
  expect(claims()).toEqual([{ type: FIRST_INVITE }, { type: LEVELS, id: TEN }])
  // The hero comes a single time, but the level reward waits for another friend to reach the
  // level, hence early and not taken.
  expect(claims()).toEqual([errors.taken.code, errors.early.code])
  expect(heroesOf({ player }).at(-1)).toMatchObject({ tid: 203 })
  expect(info()).toMatchObject({ firstInviteRewardStatus: 2, wxPlayerLevelReward: [{ key: TEN, value: 1 }] })
})
