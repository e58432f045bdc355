/*
 * Plays the weekly campaign with a strong player, including refusals, a reset and the change of
 * week, then checks the scoring rule by itself.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { scoreOf } from '#features/pve/campaign-stage/rules'
import { clock } from '../../server/clock'
import mail from '../social/mail'
import campaign from './campaign-stage'
import { fighterWith, REFUSED } from './trials.fixture'

interface Info {
  stage: number
  passed: { key: number; value: number }[]
  canRaffle: number
}
interface Ranking {
  myRank: { score: number }
}
test('chapters are fought in their order, by either branch; the best attempt counts, each first victory and the treasure pay once a week', () => {
  const { ask, fight, player } = fighterWith(1_001_316, 200, campaign, mail)
  const letters = () => (ask('MAIL_LIST') as { mails: object[] }).mails.length
  const info = () => ask('ZYFY_GET_INFO') as Info
  const score = () => (ask('ZYFY_GET_RANK_LIST') as Ranking).myRank.score
  const { stage } = info()
  const go = (chapter: number, branch = 1) => fight(BattleType.BATTLE_STORM, `${100 * stage + chapter}_${branch}`)
  // Refused in turn: chapter 2 before chapter 1, branch 2 which the first chapter lacks, a chapter
  // that is not the next one, and the treasure before the campaign is over.
  expect([go(2), go(1, 2), go(0), ask('ZYFY_RAFFLE_SELECT', 1)]).toEqual([REFUSED, REFUSED, REFUSED, REFUSED])
  expect([go(1), go(2), go(3, 2)]).toEqual([1, 1, 1])
  expect(info().passed).toEqual([1, 2, 3].map((chapter) => ({ key: 100 * stage + chapter, value: chapter === 3 ? 2 : 1 })))
  const best = score()
  ask('ZYFY_RESET')
  expect([info().passed, score()]).toEqual([[], best])

  expect([1, 2, 3, 4, 5, 6].map((chapter) => go(chapter))).toEqual([1, 1, 1, 1, 1, 1])
  expect([score() > best, info().canRaffle]).toEqual([true, 1])
  // Chest 4 is unknown, chest 2 pays, and chest 3 comes too late because one has been taken.
  expect([ask('ZYFY_RAFFLE_SELECT', 4), ask('ZYFY_RAFFLE_SELECT', 2), ask('ZYFY_RAFFLE_SELECT', 3)]).toEqual([
    REFUSED,
    { reward: expect.objectContaining({ num: expect.any(Number) }) },
    REFUSED,
  ])
  const before = letters()
  // Put back by hand as if no chest had been taken, so that the change of week sends the treasure
  // by mail beside the letter for his place.
  Object.assign(player.spans.campaign!.state as object, { hasChest: false })
  clock.shift += 7 * 86_400_000
  expect([info().canRaffle, letters() - before], 'a chest that he has left, and his place').toEqual([0, 2])
  clock.shift = 0
})
test('fewer rounds and the hard branch are worth more', () => {
  expect([scoreOf(5, 1), scoreOf(5, 2), scoreOf(50, 1)]).toEqual([25, 50, 5])
})
