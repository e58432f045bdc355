/*
 * Takes one player through a whole run of the event and into the next, then another over its dice
 * board. The first test moves day by day and compares rewards with the event's tables and with the
 * letters in the mailbox. The second fixes the random numbers to know where the figure lands and
 * later moves the clock by hours to watch dice come back.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { FIGHT, GOLDEN, PLAIN } from '#features/events/beauty-event/rules'
import type { Reply } from '#net/messages'
import { startFight } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { Me } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { hongyan, hongyanRich } from '../../tables/events/beautyEvent'
import mail from '../social/mail'
import beautyEvent from './beauty-event'
import '../main/lineups'

const HAIRPIN = 470_004
const DICE = 470_001
const DAYS = 7
const grids = hongyanRich[1]!.subId
/**
 * Object keys are strings, hence the conversion. Whole-number keys come in rising order, so
 * `fights[0]` is the first fight on the way.
 */
const fights = Object.keys(grids)
  .map(Number)
  .filter((grid) => grids[grid]!.type === FIGHT)
afterAll(() => {
  clock.shift = 0
})
const day = () => {
  clock.shift += 86_400_000
}

test('from its first day to its last: days, favour and packs count once, places are paid by mail, and the next event begins anew', () => {
  const { player, ask, give } = playerWith(1_000_001, beautyEvent, mail)
  const info = () => ask('HONG_YAN_INFO') as Reply<'HONG_YAN_INFO'>
  // On the first day the reward for the second login is refused.
  expect([info().id, info().activityDays, ask('HONG_YAN_LOGIN_REWARD', 2)]).toEqual([1, 1, 10057])
  ask('HONG_YAN_LOGIN_REWARD', 1)
  expect([ask('HONG_YAN_LOGIN_REWARD', 1), info().receivedDays]).toEqual([10056, [1]])
  expect([ask('HONG_YAN_GIFT_BUY', 1), ask('HONG_YAN_GIFT_BUY', 1)]).toEqual([{ list: [{ key: 1, value: 1 }] }, 10058])
  give([HAIRPIN, 100])
  // A hundred hairpins give 1000 favour, ten for each.
  ask('HONG_YAN_GIVE', HAIRPIN, 100)
  const { love } = info()
  const { rank } = ask('HONG_YAN_RANK') as Reply<'HONG_YAN_RANK'>
  const mine = rank.find(({ playerId }) => playerId === player.id)!
  // The first row whose upper limit is not below the player's place is the one that pays. The
  // check after it makes sure that its lower limit and the favour it asks for are met too.
  const { ranking, limit, reward } = Object.values(hongyan[1]!.rank).find(({ ranking: [row] }) => mine.rank <= row!.max)!
  expect([love, mine.love, limit <= love, ranking[0]!.min <= mine.rank]).toEqual([1000, 1000, true, true])

  for (let i = 1; i < DAYS; i++) {
    day()
    expect([info().id, info().activityDays]).toEqual([1, i + 1])
  }
  expect(ask('HONG_YAN_GIFT_BUY', 1), 'again each day').toEqual({ list: [{ key: 1, value: 1 }] })
  // The eighth day is past the end, so the info tells id 0 and the board refuses.
  day()
  expect([info().id, ask('HONG_YAN_RICH_INFO')]).toEqual([0, 10059])
  const letters = () => (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.filter(({ title }) => title.startsWith('红颜'))
  // Logins 2 to 5 were reached but not claimed, and their rewards come together in a single
  // letter. With the one for the place that makes two, in either order.
  const unclaimed = [2, 3, 4, 5].flatMap((login) => hongyan[1]!.login[login]!.reward)
  const sent = letters().map(({ rewards }) => rewards.map(({ id, num }) => ({ id, num })))
  expect(sent).toHaveLength(2)
  expect(sent).toEqual(expect.arrayContaining([reward, unclaimed]))

  // Seven days later the second event is on its first day. Nothing is carried over, and no further
  // letter has come.
  for (let i = 0; i < DAYS; i++) day()
  expect([info(), letters().length]).toMatchObject([{ id: 2, activityDays: 1, receivedDays: [], love: 0 }, 2])
})

test('the board: a dice leads on, a fight holds the figure until it is won, spent dice come back', () => {
  // The test before has moved the clock by two weeks; the board is to be met on the event's first
  // day.
  clock.shift = 0
  const { player, ask, give } = playerWith(1_000_002, beautyEvent)
  const board = () => ask('HONG_YAN_RICH_INFO') as Reply<'HONG_YAN_RICH_INFO'>
  const { grid, normalDiceNum } = board()
  expect([grid, normalDiceNum, ask('HONG_YAN_RICH_ROLL', GOLDEN, 7)]).toEqual([1, 5, 10055])
  // With 0.2 the plain dice shows 2, so the figure goes from 1 to 3 although 6 was asked for.
  vi.spyOn(Math, 'random').mockReturnValue(0.2)
  expect(ask('HONG_YAN_RICH_ROLL', PLAIN, 6), 'it falls as it likes').toEqual({ type: PLAIN, num: 2, grid: 3 })
  // The golden dice does obey the number asked for: from 3, the distance to the first fight lands
  // exactly on it.
  expect(ask('HONG_YAN_RICH_ROLL', GOLDEN, fights[0]! - 3)).toMatchObject({ grid: fights[0] })
  expect([board().needBattle, ask('HONG_YAN_RICH_ROLL', PLAIN, 0)]).toEqual([fights[0], 10057])
  const fight = () => startFight(new Me(player), BattleType.HONGYAN_RICH, String(fights[0]))
  // Losing leaves the fight pending, so the figure is still held there.
  expect(fight().result, 'a beginner').toBe(0)
  expect(board().needBattle).toBe(fights[0])
  vi.restoreAllMocks()

  clock.shift += 3_600_000
  // One plain dice was spent, leaving 4, and an hour brought it back.
  expect(board().normalDiceNum).toBe(5)
  clock.shift += 24 * 3_600_000
  // A day would bring far more than 5, but recovery stops at 10. Then there is no next time to
  // tell, and buying is refused as well.
  expect([board().normalDiceNum, board().nextRecoveryTime, ask('HONG_YAN_RICH_BUY', PLAIN)], 'no more are kept').toEqual([10, 0, 10058])
  give([DICE, 1])
  // Dice that are given are not held to that limit.
  expect(board().normalDiceNum).toBe(11)
})
