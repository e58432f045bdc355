/*
 * Plays the treasure hunt through its requests, as a client would, and checks prices, luck,
 * wishes, the card board and the weekly reset. Each test makes a player of its own by id, and time
 * passes only by moving the shared clock's shift. The steps within a test build on each other,
 * because tokens, jade and luck carry over from one expectation to the next.
 */
import { afterEach, expect, test } from 'vitest'
import { CALL, DRAW, LESS_JADE } from '#features/recruit/treasure-hunt/rules'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { treasureTask } from '../../tables/recruit/treasureHunt'
import { JADE } from '../../tables/things'
import cards, { privilegeOf } from '../commerce/privilege-cards'
import recharge from '../commerce/recharge'
import mail from '../social/mail'
import hunt from './treasure-hunt'

/**
 * A refused request answers with a number, a granted one with an object.
 */
const REFUSED = expect.any(Number)
const SEAL = 1131
const CARD_ROW = 11_020
const SINGLE = 11_001
const FREE = 11_010
const ARTIFACTS = 1
const ARTIFACT_WISH = 31
const MOUNT_WISH = 32
const WEEK = 7 * 86_400_000
// The clock is shared, so a shift left behind would move the next test into another week.
afterEach(() => {
  clock.shift = 0
})
interface Info {
  luckyScore: number
  ccyNum: number
  wishId: string
  nextFreeTimes: number
  checkWishNum: number
}
interface Board {
  luckyTreasureCard: { key: number; value: number }[]
}
const playing = (id: number) => {
  const { player, ask, give } = playerWith(id, hunt, cards, recharge, mail)
  const info = (pool: number) => ask('LUCKY_TREASURE_INFO', pool) as Info
  const has = () => [player.bag[SEAL] ?? 0, player.values[JADE] ?? 0]
  return { player, ask, give, info, has }
}

test('a draw costs nothing every other day, with the card every day, else tokens, and jade for those that are missing', () => {
  const { player, ask, give, info, has } = playing(1_000_130)
  const draw = (code: number, kind = DRAW) => ask('LUCKY_TREASURE_DRAW', ARTIFACTS, kind, code) as { rewards: object[] }
  expect(draw(1).rewards).toHaveLength(1)
  // The free draw is spent and there are no tokens, so a second one is refused; code 4 stands for
  // no count at all. Neither adds to the 20 luck of the first draw.
  expect([draw(1), draw(4), info(ARTIFACTS).luckyScore]).toEqual([REFUSED, REFUSED, 20])
  give([SEAL, 3], [JADE, 359])
  // Five draws with 3 tokens lack 2, at 180 jade each: 359 is one short of 360, and the refusal
  // takes nothing.
  expect([draw(2), has()]).toEqual([REFUSED, [3, 359]])
  give([JADE, 1])
  expect(draw(2).rewards).toHaveLength(5)
  // Luck is 20 + 5 × 20 = 120. All five draws count as paid in jade, though three were covered by
  // tokens.
  expect([has(), info(ARTIFACTS)]).toEqual([[0, 0], expect.objectContaining({ luckyScore: 120, ccyNum: 5 })])

  const wait = info(ARTIFACTS).nextFreeTimes
  pay(player, CARD_ROW)
  // The card takes a day off a wait that had already begun when it was bought.
  expect([privilegeOf({ player }, 3, LESS_JADE), wait - info(ARTIFACTS).nextFreeTimes]).toEqual([1000, 86_400])
  give([JADE, 9000])
  const before = has()[1]!
  draw(2)
  // Five draws cost 5 × 180 = 900 jade, less the card's tenth: 810.
  expect(before - has()[1]!).toBe(810)
  // With the two earlier rounds this makes 5 + 5 + 8 × 5 = 50 draws in jade, the day's limit.
  // Enough jade is left, so it's the limit that refuses the next.
  for (let i = 0; i < 8; i++) draw(2)
  expect([draw(2), info(ARTIFACTS).ccyNum]).toEqual([REFUSED, 50])
  // Tokens cover these fifty draws in full, so the jade limit doesn't touch them.
  give([SEAL, 50])
  expect(draw(3).rewards).toHaveLength(50)

  clock.shift = WEEK / 7
  expect([info(ARTIFACTS).ccyNum, draw(1).rewards.length, info(ARTIFACTS).nextFreeTimes - clock.second()]).toEqual([0, 1, 86_400])
  clock.shift = WEEK
  expect([info(ARTIFACTS).nextFreeTimes, draw(1).rewards.length, has()[0]]).toEqual([0, 1, 0])
})

test('luck calls the best of a pool for those of rank, and turns cards for a wish', () => {
  const { player, ask, give, info } = playing(1_000_131)
  const draw = (pool: number, code: number, kind = DRAW) => ask('LUCKY_TREASURE_DRAW', pool, kind, code)
  give([SEAL, 1000])
  draw(ARTIFACTS, 3)
  // Fifty draws give 50 × 20 = 1000 luck, enough for a call, but the rank is still missing until
  // the payment below.
  expect([info(ARTIFACTS).luckyScore, draw(ARTIFACTS, 1, CALL)]).toEqual([1000, REFUSED])
  pay(player, 7)
  expect(draw(ARTIFACTS, 1, CALL)).toMatchObject({ luckyScore: 0, rewards: [{ num: 20 }] })
  expect(draw(ARTIFACTS, 1, CALL)).toEqual(REFUSED)

  expect([draw(ARTIFACT_WISH, 1), ask('LUCKY_TREASURE_CARD_DRAW', 1)]).toEqual([REFUSED, REFUSED])
  ask('LUCKY_TREASURE_CHANGE_WISH', ARTIFACT_WISH, ARTIFACT_WISH, 2)
  // The wish belongs to the other pool, so drawing here is refused, yet the info of both pools
  // shows the same wish.
  expect([draw(MOUNT_WISH, 1), info(MOUNT_WISH).wishId]).toEqual([REFUSED, '31_2'])
  // 9 × 50 draws × 20 luck = 9000, enough for nine cards at 1000 each.
  for (let i = 0; i < 9; i++) draw(ARTIFACT_WISH, 3)
  // Place 1 is asked for twice. The second try has to be refused before it costs luck, or the
  // ninth place couldn't be paid for.
  const turned = [1, 1, 2, 3, 4, 5, 6, 7, 8, 9].map((place) => ask('LUCKY_TREASURE_CARD_DRAW', place))
  expect(turned[1]).toEqual(REFUSED)
  const { luckyTreasureCard } = ask('LUCKY_TREASURE_CARD_INFO') as Board
  expect(luckyTreasureCard.map(({ key }) => key).sort()).toEqual([1, 2, 3, 3, 3, 3, 3, 3, 3])
  ask('LUCKY_TREASURE_CARD_RESET')
  // A fresh board still hides its single cards, so it can't be reset again at once.
  expect([(ask('LUCKY_TREASURE_CARD_INFO') as Board).luckyTreasureCard[0]!.key, ask('LUCKY_TREASURE_CARD_RESET')]).toEqual([0, REFUSED])

  const jade = player.values[JADE]!
  const wish = (id: number) => {
    ask('LUCKY_TREASURE_CHANGE_WISH', MOUNT_WISH, MOUNT_WISH, id)
    return [info(MOUNT_WISH).checkWishNum, jade - player.values[JADE]!]
  }
  // The first change is free, the same wish again counts for nothing, and the second change costs
  // 500 jade.
  expect([wish(1), wish(1), wish(2)]).toEqual([
    [1, 0],
    [1, 0],
    [2, 500],
  ])
})

test('goals and packs begin anew with each hunt', () => {
  const { player, ask, give } = playing(1_000_132)
  const bought = () => (ask('LUCKY_TREASURE_CHARGE_INFO') as { charges: object[] }).charges
  give([SEAL, 100])
  expect(ask('LUCKY_TREASURE_TASK_DRAW', 1)).toEqual(REFUSED)
  ask('LUCKY_TREASURE_DRAW', ARTIFACTS, DRAW, 2)
  expect([ask('LUCKY_TREASURE_TASK_DRAW', 1), ask('LUCKY_TREASURE_TASK_DRAW', 1)]).toEqual([{ id: 1 }, REFUSED])
  pay(player, SINGLE)
  expect([ask('FREE_OF_CHARGE', FREE), ask('FREE_OF_CHARGE', FREE), bought()]).toEqual([
    { chargeId: FREE },
    REFUSED,
    [
      { key: SINGLE, value: 1 },
      { key: FREE, value: 1 },
    ],
  ])
  // Brings the week to ten draws and so reaches the second goal, which is left unfetched on
  // purpose to be mailed.
  ask('LUCKY_TREASURE_DRAW', ARTIFACTS, DRAW, 2)
  clock.shift = WEEK
  expect([ask('LUCKY_TREASURE_TASK_INFO'), bought()]).toEqual([{ drawNum: 0, received: [] }, []])
  const { mails } = ask('MAIL_LIST') as { mails: { title: string; rewards: object[] }[] }
  expect(mails[0], 'the second goal, which he hasn’t fetched').toMatchObject({
    title: '添宝阁奖励;三国书吏',
    rewards: [treasureTask[2]!.item[0]],
  })
})

test('both wishes hear of the luck that they share', () => {
  const { player, ask, give } = playing(1_000_139)
  give([SEAL, 9])
  ask('LUCKY_TREASURE_CHANGE_WISH', ARTIFACT_WISH, ARTIFACT_WISH, 1)
  const told: unknown[] = []
  turn(player, (me) => {
    // Catches the pushes in place of sending them, so that the test sees which pools were told.
    me.push = (_, record) => void told.push((record as { actId?: number }).actId)
    hunt.LUCKY_TREASURE_DRAW!(me, ARTIFACT_WISH, DRAW, 1)
    return undefined
  })
  expect(told).toEqual(expect.arrayContaining([ARTIFACT_WISH, MOUNT_WISH]))
})
