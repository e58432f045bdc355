/*
 * Plays the ranked arena through the requests of a client, on a clock that is set to a fixed
 * moment and moved on by hand. join brings a player into the season and wraps his requests; the
 * tests then buy tickets, fight, like and collect, and let days and a season pass. The clock and
 * world.players are shared between the tests, so both are put back after each one. Where a test
 * needs a certain opponent or a certain number of fights, it writes them straight into what the
 * player keeps, since offers are drawn by chance.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { vip } from '../../server/credit'
import { INGOT } from '../../server/play'
import { world } from '../../server/world'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import recruit from '../recruit/recruit'
import mail from '../social/mail'
import leaderboards from './leaderboards'
import arena from './ranked-arena'

interface Entry {
  playerId?: number
  robotId?: number
  type?: number
  rank: number
  score: number
  likeNum: number
}
const KIND = BattleType.ARENA_FIGHT
const DAY = 86_400_000
const TICKET = 1095
// A Wednesday at noon, so that neither day nor season ends by itself.
const wednesday = () => {
  // monday() has to be read from the unmoved clock, or a second call would build on the shift of
  // the first. 43,200 seconds after the start of the day is noon.
  clock.shift = 0
  clock.shift = 1000 * (clock.startOf(clock.monday() + 2) + 43_200) - Date.now()
}
afterEach(() => {
  clock.shift = 0
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
})
test('a day brings as many further challenges as the VIP level lets him buy', () => {
  wednesday()
  const { ask, give, player } = fighterWith(1_000_172, 60, arena, recruit)
  give([INGOT, 10_000])
  const buy = (num: number) => typeof ask('BUY_RED_RECRUIT_ITEM', TICKET, num) === 'object'
  // Five a day at first: 4 fit, 2 more would make 6 and are refused without being counted, so 1
  // still fits, and the next one would be the sixth.
  expect([buy(4), buy(2), buy(1), buy(1), player.bag[TICKET]]).toEqual([true, false, true, false, 5])
  // This raises the limit to 7, which 5 + 2 just reach. On the next day the count begins at
  // nothing, so 7 go through at once.
  vip({ player }).exp = 60
  expect([buy(2), buy(1)]).toEqual([true, false])
  clock.shift += DAY
  expect(buy(7)).toBe(true)
})

const join = (id: number, level: number) => {
  const one = fighterWith(id, level, arena, leaderboards, mail)
  // The first visit enters him in the season; without it he would have neither score nor place.
  one.ask('DI_ARENA_PLAYER_INFO')
  const ranking = () => one.ask('DI_ARENA_RANKING_INFO') as { player: Entry; rankingDatas: Entry[]; likeState: number }
  const offered = () => (one.ask('DI_ARENA_MATCH_INFO') as { matchs: Entry[] }).matchs
  const duel = ({ playerId, robotId, type = 0 }: Entry) => one.fight(KIND, `${robotId || playerId}_${type}`)
  const offer = (...ids: number[]) => {
    // The ids count only in the week whose number is written here. With no ids at all, the next
    // request for opponents finds too few and draws new ones.
    one.player.spans.arenaOffers = { number: clock.week(), state: { ids } }
  }
  return { ...one, ranking, offered, offer, duel }
}

test('only who is offered can be fought; scores change hands; after the free fights each costs a ticket', () => {
  wednesday()
  const { ask, duel, offered, ranking, give } = join(1_000_171, 60)
  expect(ranking().player.score).toBe(1020)
  const [first] = ranking().rankingDatas
  // The leader isn't among the five on offer, and somebody who is offered is refused too if the
  // type says robot for a player or the reverse.
  expect([duel(first!), duel({ ...offered()[0]!, type: Number(!offered()[0]!.type) }), offered().length]).toEqual([REFUSED, REFUSED, 5])

  const all = () => ranking().rankingDatas.reduce((sum, { score }) => sum + score, 0)
  const before = { place: ranking().player.rank, all: all() }
  // The offers are asked for before each fight, because a finished fight replaces them.
  for (let i = 0; i < 5; i++) expect(duel(offered()[0]!)).toBe(1)
  expect([ranking().player.rank < before.place, all()]).toEqual([true, before.all])
  const like = () => ask('DI_ARENA_LIKE_FIGHTER', first!.robotId || first!.playerId, first!.type)
  expect([like(), like()]).toEqual([{ playerData: expect.objectContaining({ rank: 1, likeNum: 1 }) }, REFUSED])
  expect(duel(offered()[0]!)).toEqual(REFUSED)
  give([TICKET, 1])
  expect([duel(offered()[0]!), duel(offered()[0]!)]).toEqual([1, REFUSED])

  expect([ask('DI_ARENA_WEEK_ACTIVE', 1), ask('DI_ARENA_WEEK_ACTIVE', 1), ask('DI_ARENA_WEEK_ACTIVE', 2)]).toEqual([
    { activeReward: [1] },
    REFUSED,
    REFUSED,
  ])
  // Five free fights and one for the ticket; the refused ones leave no report.
  expect((ask('DI_ARENA_FIGHT_RECORD_INFO') as { rankingDatas: object[] }).rankingDatas).toHaveLength(6)
})

test('whoever is attacked reads of it; each day and each season end once, for everybody', () => {
  wednesday()
  const strong = join(1_000_172, 60)
  const weak = join(1_000_173, 2)
  // Empty offers force a new draw, up to 200 times, until chance brings the weak one.
  for (let i = 0; i < 200 && !strong.offered().some(({ playerId }) => playerId === weak.player.id); i++) strong.offer()
  const target = strong.offered().find(({ playerId }) => playerId === weak.player.id)!
  strong.duel(target)
  // Both stood at 1020, so either was expected to win half the time and 40 × 0.5 = 20 points
  // moved. Type 3 is a defence that was lost.
  expect(weak.ask('DI_ARENA_FIGHT_RECORD_INFO')).toMatchObject({
    rankingDatas: [{ win: 0, type: 3, opponentPlayerId: strong.player.id, scoreUpdate: -20 }],
  })

  type Letter = { title: string; rewards: { num: number }[] }
  const mails = ({ ask }: typeof weak) =>
    (ask('MAIL_LIST') as { mails: Letter[] }).mails.filter(({ title }) => title.startsWith('无双演武'))
  const letters = (one: typeof weak) => mails(one).map(({ title }) => title)
  clock.shift += DAY
  // The strong one asks twice, since a day that is over must not be paid again.
  expect([letters(strong).length, letters(weak).length, letters(strong).length]).toEqual([1, 1, 1])
  Object.assign(strong.player.spans.arenaWeek!.state as object, { fights: 12, boxes: [1] })
  strong.offer(weak.player.id)
  // This leads from Thursday to Tuesday: the season ends on the way, and Thursday to Sunday are
  // the four days still unpaid.
  clock.shift += 5 * DAY
  expect(letters(strong), 'a chest that he has left').toContain('无双演武活跃宝箱;演武场')
  expect(letters(weak)).toEqual(['无双演武赛季奖励;演武场', '无双演武每日奖励;演武场', '无双演武每日奖励;演武场'])
  const [, since, before] = mails(weak)
  expect(since!.rewards[0]!.num, 'four days without anybody are paid, too').toBe(4 * before!.rewards[0]!.num)
  expect(strong.duel(target), 'he was offered last season').toEqual(REFUSED)
  // The scores were emptied with the season, so he has to visit again before he has one.
  weak.ask('DI_ARENA_PLAYER_INFO')
  expect(weak.ranking().player.score, 'everybody begins anew').toBe(1020)
})

test('whose defenders have all left defends himself with his main lineup; a fight that is kept no longer can not be seen again', () => {
  wednesday()
  const [one, two] = [join(1_000_174, 20), join(1_000_175, 90)]
  const { player } = two
  player.own.lineups = { ...(player.own.lineups as object), [BattleType.ARENA_FIGHT_DEF]: [{ key: 1, camp: 1, list: Array(9).fill(0) }] }
  one.offer(player.id)
  expect(one.duel({ playerId: player.id, rank: 0, score: 0, likeNum: 0 })).toBe(0)
  const replays = () =>
    (two.ask('DI_ARENA_FIGHT_RECORD_INFO') as { rankingDatas: { pkgId: number }[] }).rankingDatas.map(({ pkgId }) => pkgId)
  expect(replays()).toEqual([expect.any(Number)])
  // The fight is kept with the attacker, so the defender's report stays but its replay turns to 0.
  delete one.player.own.fights
  expect(replays()).toEqual([0])
})
