/*
 * Runs a weekly season in which players fight each other and robots for points. Entering it gives
 * a newcomer his first score; opponents are then drawn from around his place, and a fight against
 * one of them moves points from the loser to the winner, leaves reports with the players involved
 * and draws again. Places aren't stored: standings sorts the shared scores whenever they are
 * needed. When a day or a week is over, rewards go out by mail according to these places, and the
 * week's end empties the scores only after that.
 */
import { BattleType } from '#battle/battle-type'
import { isWithin, readRival } from '#features/pvp/ranked-arena/rules'
import { PC } from '#state/function-ids'
import { crowd, defendersOf, heroesOf, isRobot, opponentOf } from '../../fights/opponents'
import { isKept, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, countUp, keptOf, type Me, opens, ours, own, refuse, thisWeek, today } from '../../server/play'
import { world } from '../../server/world'
import { MORE_FIGHTS } from '../../tables/commerce/vipAccess'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { arena, arenaActive, CARD, RIGHT, SPOILS, TICKET } from '../../tables/pvp/arena'
import { privilegeOf } from '../commerce/privilege-cards'
import { vipRight } from '../main/idle'
import { rationed } from '../recruit/recruit'
import { post, untaken } from '../social/mail'
import { addBoard, likesOf, praise, showLikes } from './leaderboards'

const { ARENA_FIGHT: ATTACK, ARENA_FIGHT_DEF: DEFENCE } = BattleType
const BOARD = 1
const SCORES = 5
const { startTime, endTime, freeArena, consume, rank } = arena[1]!
const ATTACK_WON = 1
const ATTACK_LOST = 2
const DEFENCE_LOST = 3
const DEFENCE_HELD = 4
/** With which everybody begins a season, and the scores of those whom nobody plays. */
const FIRST = 1020
const LOWEST = 900
const HIGHEST = 1800
/** Half of it changes hands among equals, more if the weaker one wins. */
const STAKE = 40
/**
 * How many places the ranking shows; somebody further down still learns his own.
 */
const PLACES = 100
const REPORTS = 30

const others = crowd('arena')
/**
 * Robots start evenly spread from 1800 for the first to 900 for the last, with 1350 halfway. There
 * must be at least two of them, as the number of steps is one less than theirs.
 */
const begun = Object.fromEntries(others.map((id, i) => [id, Math.round(HIGHEST - ((HIGHEST - LOWEST) * i) / (others.length - 1))]))
/** By id: what the season has made of them. Players are in it from their first visit on. */
const season = ours('arena', () => ({}) as Record<number, number>)
/**
 * A robot keeps its starting score until a fight writes one into the season. Whoever is in neither
 * list counts as 0.
 */
const scoreOf = (id: number) => season()[id] ?? begun[id] ?? 0
/** Everybody, the best first; of equals, robots come last. */
export const standings = () =>
  [
    ...others,
    ...Object.keys(season())
      .map(Number)
      .filter((id) => world.players[id]),
  ]
    .map((id) => ({ id, score: scoreOf(id) }))
    .sort((a, b) => b.score - a.score || b.id - a.id)
/**
 * The rank is the position after sorting, from 1. A robot that has fought is in the season as
 * well, but standings takes only ids of world.players from there, so it isn't listed twice.
 */
const entries = () => standings().map(({ id, score }, i) => ({ ...opponentOf(id), rank: i + 1, score }))
type Entry = ReturnType<typeof entries>[number]
addBoard(BOARD, SCORES, { list: entries, scoreOf: ({ player }) => season()[player.id] ?? 0 })

/**
 * What a client is told of somebody: a robot goes by robotId with type 1, a player by playerId
 * without a type. Duels and offers tell the two apart by this.
 */
const told = ({ playerId: id, playerName, fightValue, vip, rank, score, head, level, fashionId, sex, ...more }: Entry) => ({
  ...(isRobot(id) ? { robotId: id, type: 1 } : { playerId: id }),
  playerName,
  fightValue,
  vip,
  rank,
  score,
  head,
  level,
  extend: `${fashionId}-${sex}`,
  likeNum: likesOf(BOARD, SCORES, id),
  loadStage: more.loadStage,
  titleWear: more.titleWear,
  wearHeadFrame: more.wearHeadFrame,
})

/**
 * One fight as the owner of the report saw it, so win and scoreUpdate are his own. The opponent's
 * id is 0 for a robot. Both sides share the pkgId, which leads to the replay.
 */
interface Report {
  time: number
  win: number
  type: number
  opponentPlayerId: number
  opponentPlayerName: string
  head: string
  scoreUpdate: number
  pkgId: number
}
const WEEK = 'arenaWeek'
/**
 * last is the second of his latest fight, and boxes holds the ids of the chests he has opened.
 */
const week = thisWeek(WEEK, () => ({ fights: 0, wins: 0, last: 0, boxes: [] as number[] }))
const day = today('arenaDay', () => ({ fights: 0 }))
const bought = today('arenaBought', () => ({}) as Record<number, number>)
const tellBought = (me: Me) => me.push('DI_ARENA_BOUGHT', { times: bought(me)[TICKET] ?? 0 })
rationed[TICKET] = (me, num) => {
  // The count comes first: if it refuses because the VIP level allows no more, nothing is told.
  countUp(bought(me), TICKET, vipRight(me, MORE_FIGHTS), num)
  tellBought(me)
}
/** Whom he may challenge now. The next season doesn't know them all yet. */
const offers = thisWeek('arenaOffers', () => ({ ids: [] as number[] }))
const mine = own('arena', () => ({ skips: 0, reports: [] as Report[] }))
/** Whether he only wants to know how fights end; for as long as his card lasts. */
const skips = (me: Me) => Number(mine(me).skips && privilegeOf(me, CARD, RIGHT) > 0)
const note = (me: Me, one: Report) => {
  // The newest comes first, so the cut at 30 drops the oldest.
  mine(me).reports = [one, ...mine(me).reports].slice(0, REPORTS)
}

const enter = (me: Me) => {
  // Seconds since Monday began, compared with the opening times of the season.
  const second = clock.second() - clock.startOf(clock.monday())
  if (!isWithin(second, startTime[0]!, endTime[0]!)) refuse('over')
  // Only a missing score is filled in. A player who has lost everything stands at 0 and keeps
  // that.
  season()[me.player.id] ??= FIRST
}
/** Five from around the player's place, most of them better: one of each three. */
const OFFERS = 5
const NEAR = 3
const BETTER = 11
const offer = (me: Me) => {
  const all = standings()
  const place = all.findIndex(({ id }) => id === me.player.id)
  const rest = all.filter(({ id }) => id !== me.player.id).map(({ id }) => id)
  // With 50 players ahead of him, place is 50 and first is 39, so he gets one each of 39–41,
  // 42–44, 45–47, 48–50 and 51–53 among the others, where up to 49 are better than he. Near the
  // top the window starts at 0, near the bottom it ends with the last. It needs 15 others to fill
  // all five.
  const first = Math.max(0, Math.min(place - BETTER, rest.length - OFFERS * NEAR))
  offers(me).ids = Array.from({ length: OFFERS }, (_, i) => rest[first + NEAR * i + Math.floor(Math.random() * NEAR)]!)
}

// The checks come before the ticket is taken, so a refused challenge costs nothing. The ticket is
// gone before the fight begins, whoever wins.
rivals[ATTACK] = (me, param) => {
  const { id, type } = readRival(param)
  enter(me)
  // Robots must be named with a type above 0 and players with 0.
  if (!offers(me).ids.includes(id) || isRobot(id) !== type > 0) refuse('unknown')
  if (day(me).fights >= freeArena) me.take(consume)
  return {
    teams: defendersOf(id, DEFENCE),
    defender: world.players[id] && id,
    after(won, _, pkgId) {
      const self = me.player.id
      // The expected chance of the challenger, as in Elo ratings. Among equals it is 0.5 and the
      // stake 20. If he is 400 points behind, it is 1/11: a victory brings him 36, a defeat costs
      // him 4.
      const chance = 1 / (1 + 10 ** ((scoreOf(id) - scoreOf(self)) / 400))
      const stake = Math.max(1, Math.round(STAKE * (won ? 1 - chance : chance)))
      // The loser can't give more than he has, so no score falls below 0; the winner gets the
      // whole stake even then. Both numbers are taken before either score is written.
      const [gain, loss] = won ? [stake, -Math.min(stake, scoreOf(id))] : [-Math.min(stake, scoreOf(self)), stake]
      season()[id] = scoreOf(id) + loss
      season()[self] = scoreOf(self) + gain
      const time = clock.second()
      day(me).fights++
      Object.assign(week(me), { fights: week(me).fights + 1, wins: week(me).wins + Number(won), last: time })
      const { playerName, head } = opponentOf(id)
      const rival = { opponentPlayerId: isRobot(id) ? 0 : id, opponentPlayerName: playerName, head }
      note(me, { time, win: Number(won), type: won ? ATTACK_WON : ATTACK_LOST, ...rival, scoreUpdate: gain, pkgId })
      // A robot gets no report. For a player everything is mirrored: his win is the challenger's
      // defeat, and his change is the loss from above.
      if (world.players[id]) {
        const attacker = { opponentPlayerId: self, opponentPlayerName: me.player.name, head: me.player.head }
        me.to(id).pushAfter('DI_ARENA_ATTACKED', {})
        note(me.to(id), { time, win: Number(!won), type: won ? DEFENCE_LOST : DEFENCE_HELD, ...attacker, scoreUpdate: loss, pkgId })
      }
      // The scores have just moved, so new opponents are drawn around the new place.
      offer(me)
      return {
        rewards: won ? SPOILS : [],
        extraInfo: { challengerFinalScore: scoreOf(self), challengerChangeScore: gain, targetName: playerName, targetHead: head },
      }
    },
  }
}

/** Places bring something to every player who is in the season, so many times. */
const pay = (me: Me, heading: string, what: 'dailyReward' | 'breakReward', words: (place: number) => string, times = 1) => {
  // Robots take up places too, so a player is paid for the place that the ranking shows him.
  for (const { id, place } of standings().map(({ id }, i) => ({ id, place: i + 1 }))) {
    // Both ends of a section belong to it. A place below the last section finds none and brings no
    // letter.
    const section = Object.values(rank).find(({ ranking: [row] }) => row!.min <= place && place <= row!.max)
    const items = section?.[what].map(({ id, num }) => ({ id, num: num * times }))
    if (world.players[id] && items) post(me.to(id), `${heading};演武场`, words(place), ...items)
  }
}
// This has to happen before the week's end below, which empties the scores that the places are
// read from.
atEndOf('arenaDay', clock.day, (me, over) => {
  const monday = clock.monday(clock.week(over) + 1) // the season ends there
  // If Thursday was the last day that ended and it is Tuesday now, Monday is the earlier limit and
  // Monday − Thursday = 4 days are paid in one letter.
  const days = Math.max(1, Math.min(clock.day(), monday) - over) // nobody may have been here for longer
  const when = days > 1 ? `连续${days}日` : '昨日'
  pay(me, '无双演武每日奖励', 'dailyReward', (n) => `主公${when}位列无双演武第${n}名，特奉上奖励。`, days)
})
atEndOf(WEEK, clock.week, (me, over) => {
  for (const player of Object.values(world.players)) {
    // The state of the week that is over is read here, since week(me) would give the new one.
    // Whoever kept nothing then has no fights and no opened chests.
    const { fights = 0, boxes = [] } = keptOf<ReturnType<typeof week>>(player, WEEK, over) ?? {}
    const left = untaken(arenaActive, boxes, ({ target, Reward }) => target <= fights && Reward)
    if (left.length) post(me.to(player.id), '无双演武活跃宝箱;演武场', '赛季落幕，主公尚未开启的活跃宝箱随信奉上。', ...left)
  }
  pay(me, '无双演武赛季奖励', 'breakReward', (n) => `赛季落幕，主公最终位列无双演武第${n}名，特奉上奖励。新的赛季已经开始！`)
  // Robots' entries go as well, so they fall back to their starting scores.
  for (const id of Object.keys(season())) delete season()[Number(id)]
})

opens(PC.AREA_ID, ATTACK)
export default answers(PC.AREA_ID, {
  DI_ARENA_PLAYER_INFO(me) {
    enter(me)
    tellBought(me)
    const { fights: weekFightNum, wins: winNum, last: lastFightTime, boxes: activeReward } = week(me)
    // The season is told to end 60 seconds before the next Monday begins.
    const monday = clock.monday()
    return {
      weekFightNum,
      winNum,
      lastFightTime,
      activeReward,
      todayFightNum: day(me).fights,
      selfActionFight: skips(me),
      seasonStartTime: clock.startOf(monday),
      seasonEndTime: clock.startOf(monday + 7) - 60,
    }
  },
  DI_ARENA_RANKING_INFO(me) {
    const all = entries()
    // Asking for the ranking doesn't enter him, so he may be missing here, and player is then
    // undefined.
    const own = all.find(({ playerId }) => playerId === me.player.id)
    const { likeState, remainLikeTimes } = showLikes(me, BOARD, SCORES)
    // Lineups are shown for the players among the first three; a robot there is skipped.
    const lineups = all.slice(0, 3).flatMap(({ playerId }) => {
      const heroes = heroesOf(playerId, DEFENCE).map((hero) => ({ ...hero, camp: fighter[hero.tid]!.camp }))
      return isRobot(playerId) ? [] : { playerId, heroes }
    })
    return { player: own && told(own), rankingDatas: all.slice(0, PLACES).map(told), remainLikeTimes, likeState, lineups }
  },
  DI_ARENA_MATCH_INFO(me) {
    enter(me)
    const all = entries()
    // A function, because the ids have to be read again after offer has replaced them.
    const rivals = () => offers(me).ids.flatMap((id) => all.find(({ playerId }) => playerId === id) ?? [])
    if (rivals().length < OFFERS) offer(me) // some have ended their roles, or haven't come into the new season
    return { matchs: rivals().map(told) }
  },
  DI_ARENA_WEEK_ACTIVE(me, id) {
    const { target, Reward } = arenaActive[id as 1] ?? refuse('unknown')
    if (week(me).fights < target) refuse('early')
    // The claim comes before the reward, so a second request for the same chest is refused with
    // nothing given.
    claim(week(me).boxes, id)
    me.give(Reward, SHOW.window)
    return { activeReward: week(me).boxes }
  },
  DI_ARENA_FIGHT_RECORD_INFO: (me) => ({
    rankingDatas: mine(me).reports.map((one) => ({ ...one, pkgId: isKept(one.pkgId) ? one.pkgId : 0 })),
  }),
  DI_ARENA_LIKE_FIGHTER(me, id) {
    // Only the first three can be liked. It is looked up again after praise, so that the answer
    // already counts the new like.
    const best = () => entries().find(({ playerId, rank }) => playerId === id && rank <= 3) ?? refuse('unknown')
    praise(me, BOARD, SCORES, best().playerId)
    return { playerData: told(best()) }
  },
  DI_ARENA_SELF_ACTION_FIGHT(me, type) {
    // Turning it off with 0 needs no card.
    if (type && !privilegeOf(me, CARD, RIGHT)) refuse('early')
    mine(me).skips = Number(type === 1)
    return { type: skips(me) }
  },
})
