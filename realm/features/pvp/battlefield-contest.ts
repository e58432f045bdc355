/*
 * Scores a weekly contest in which players first hurt a boss for points and later rob points from
 * others, until two hours before the week ends. Points live in one shared map by id, and the
 * standings of players and legions are worked out from it anew on each call. The two entries in
 * `rivals` check phase and attempts before a fight, and their `after` hooks write attempts, points
 * and records. A robbery accepts nobody but those whom the list of targets showed last. At the end
 * of the week prizes go out by mail, and then the map is emptied.
 */
import { BattleType } from '#battle/battle-type'
import { LEGIONS, PLAYERS } from '#features/pvp/battlefield-contest/rules'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { rng } from '../../art/random'
import { defendersOf, heroesOf, opponentOf } from '../../fights/opponents'
import { isKept, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, LEVEL, type Me, opens, ours, refuse, thisWeek, today } from '../../server/play'
import { comrades, strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { bossOf, preyaward } from '../../tables/pvp/preyaward'
import { legionOf, legions } from '../legion/legions'
import { done, endless } from '../pve/boss-fight'
import { post } from '../social/mail'

const { BATTLEFIGHT_TYPE: BOSS, BATTLEFIGHT_TYPE_2: ROB } = BattleType
/** Fights of a day in each phase. */
const CHALLENGES = 3
const ROBBERIES = 5
const CHALLENGE_DAYS = 4
const LAST_HOURS = 2
/**
 * All three are in seconds. With Monday as day 0, bosses are fought on days 0 to 3 and robberies
 * run from the start of day 4 until two hours before day 6 ends; those two hours belong to
 * neither.
 */
const phases = (week = clock.week()) => {
  const monday = clock.monday(week)
  return {
    start: clock.startOf(monday),
    challengeEndTime: clock.startOf(monday + CHALLENGE_DAYS),
    robEndTime: clock.startOf(monday + 7) - LAST_HOURS * 3600,
  }
}
type Phase = 'challenge' | 'rob' | 'over'
/**
 * Each end belongs to what follows: at the very second of `challengeEndTime` robbing has begun.
 */
const phase = (): Phase => {
  const { challengeEndTime, robEndTime } = phases()
  const now = clock.second()
  return now < challengeEndTime ? 'challenge' : now < robEndTime ? 'rob' : 'over'
}

// ---- Scores

/** Of players; and what those whom nobody plays have lost or won to them. */
const scores = ours('battlefield', () => ({}) as Record<number, number>)
const others = [...strangers, ...comrades]
/** What a lord's strength does to a boss in one fight, roughly, and how much of that makes a point. */
const HITS = 6
const DAMAGE = 1000
/** They fight a little each day, the one more, the other less. */
const earned = ({ playerId, fightValue }: (typeof others)[number], week: number) => {
  const { start, challengeEndTime } = phases(week)
  // Grows from 0 to 1 over the challenge phase and then stays at 1, so a past week yields the full
  // sum.
  const share = Math.min(1, (clock.second() - start) / (challengeEndTime - start))
  // A fight value of 10,000 makes 4 * 3 * 60 = 720 points for a whole week.
  const all = CHALLENGE_DAYS * CHALLENGES * ((fightValue * HITS) / DAMAGE)
  // Halfway through, with a draw of 0.3, 720 becomes 720 * 0.5 * 0.8 = 288. The seed holds id and
  // week, so that a lord's luck stays the same from call to call.
  return Math.round(all * share * (0.5 + rng(`contest ${playerId}/${week}`)()))
}
/**
 * Whoever has no points is left out and so has no rank. Equal scores still get different ranks,
 * those whom nobody plays coming first. `week` changes just what `earned` gives; the stored points
 * are the current ones, so an ended week must be asked for before they are cleared.
 */
const standings = (week = clock.week()) =>
  [
    ...others.map((one) => ({ id: one.playerId, score: earned(one, week) + (scores()[one.playerId] ?? 0) })),
    ...Object.values(world.players).map(({ id }) => ({ id, score: scores()[id] ?? 0 })),
  ]
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((one, i) => ({ ...one, rank: i + 1 }))
const scoreOf = (id: number) => standings().find((one) => one.id === id)?.score ?? 0
/**
 * For those whom nobody plays the entry is a difference to `earned` and may be below zero.
 */
const add = (id: number, score: number) => {
  scores()[id] = (scores()[id] ?? 0) + score
}
/** Each has what its members have. */
const legionStandings = (week = clock.week()) => {
  // Members without points aren't in the standings and count as 0.
  const points = new Map(standings(week).map(({ id, score }) => [id, score]))
  return legions()
    .map(({ id, name, members }) => ({ id, name, score: members.reduce((sum, one) => sum + (points.get(one.id) ?? 0), 0) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((one, i) => ({ ...one, rank: i + 1 }))
}

/**
 * Both ends of a band are included: [4, 10] covers place 7, and a band of one number covers that
 * place alone. Without a fitting band the result is undefined, and then no letter is sent.
 */
const prizeAt = (type: number, place: number) =>
  Object.values(preyaward[type]!.order).find(({ rank: [first = 0, last = first] }) => first <= place && place <= last)?.reward
atEndOf('battlefield', clock.week, (me, over) => {
  // Asked for the week that has ended: the clock is already in the new one, where `earned` starts
  // from nothing.
  const all = legionStandings(over)
  for (const { id, rank } of standings(over)) {
    if (!world.players[id]) continue
    const own = prizeAt(PLAYERS, rank)
    if (own) post(me.to(id), '战场之争个人奖励;战场之争', `本轮落幕，主公个人积分位列第${rank}名，特奉上奖励。`, ...own)
    const legion = all.find((one) => one.id === legionOf({ player: { id } })?.id)
    const shared = legion && prizeAt(LEGIONS, legion.rank)
    if (shared) post(me.to(id), '战场之争军团奖励;战场之争', `本轮落幕，主公所在军团位列第${legion.rank}名，特奉上奖励。`, ...shared)
  }
  // Cleared after the prizes are worked out, and for everybody: points left here would count in
  // the new week.
  for (const id of Object.keys(scores())) delete scores()[Number(id)]
})

// ---- Fights

type RobRecord = Omit<Reply<'BATTLE_CONTEST_GET_ROB_RECORDS'>['records'][number], 'reportId'>
const day = today('battlefieldDay', () => ({ fights: 0, robberies: 0, robbed: [] as number[] }))
/** `shown`: whom the player was shown last. He may rob them, also if others have won or lost meanwhile. */
const week = thisWeek('battlefieldWeek', () => ({ records: [] as RobRecord[], shown: [] as number[] }))
const RECORDS = 50
const bossNow = ({ player }: Me) => bossOf(clock.week(), player.values[LEVEL] ?? 1)

rivals[BOSS] = (me) => {
  if (phase() !== 'challenge') refuse('over')
  if (day(me).fights >= CHALLENGES) refuse('spent')
  const { battleId } = bossNow(me)
  return {
    battleId,
    teams: [endless(battleId)],
    after(_, outcomes) {
      const damage = outcomes.reduce((sum, one) => sum + done(one), 0)
      // 2,600 damage gives 3 points; 300 would round to 0 and still gives 1.
      const score = Math.max(1, Math.round(damage / DAMAGE))
      day(me).fights++
      add(me.player.id, score)
      return { extraInfo: { damage: Math.round(damage), challengerChangeScore: score }, result: 1 }
    },
  }
}

/** Those around the player's place, most of them above him, each once a day. */
const ABOVE = 5
const TARGETS = 8
/**
 * `own` counts those ahead of him, or everybody if he has no points. At rank 20 of 100, with
 * nobody robbed, 19 are above and `first` is 14: he gets ranks 15 to 19 and 21 to 23. Near the
 * foot the window moves up so that it still holds eight, and at the top it starts at 0.
 */
const targetsOf = (me: Me) => {
  const all = standings()
  const place = all.findIndex(({ id }) => id === me.player.id)
  const own = place < 0 ? all.length : place
  const free = all.filter(({ id }) => id !== me.player.id && !day(me).robbed.includes(id))
  const above = free.filter(({ rank }) => rank <= own).length
  const first = Math.max(0, Math.min(above - ABOVE, free.length - TARGETS))
  return free.slice(first, first + TARGETS)
}
/** A tenth of what he has. */
const SHARE = 0.1
const teamOf = (id: number) => heroesOf(id, ROB).map(({ tid, stars, level }) => ({ refId: tid, star: stars, level }))
rivals[ROB] = (me, param) => {
  if (phase() !== 'rob') refuse('over')
  if (day(me).robberies >= ROBBERIES) refuse('spent')
  // An id that wasn't on the list shown last is refused, and so is one whom he has beaten today.
  const id = week(me).shown.find((one) => one === Number(param) && !day(me).robbed.includes(one)) ?? refuse('unknown')
  // Read when the fight is set up; the record keeps this team even if the heroes change later.
  const fighters = teamOf(id)
  return {
    teams: defendersOf(id, ROB),
    defender: world.players[id] && id,
    after(won, _, recordId) {
      // Worked out before any points move. From 250 points he gets 25, from 3 still 1.
      const score = won ? Math.max(1, Math.round(scoreOf(id) * SHARE)) : 0
      day(me).robberies++
      if (won) {
        // A lost robbery costs an attempt but leaves the target open for another try.
        day(me).robbed.push(id)
        add(me.player.id, score)
        // Capped at what the target has now, so that the robbery can't push its total below zero.
        add(id, -Math.min(score, scoreOf(id)))
      }
      const { playerName: targetName, head: targetHead } = opponentOf(id)
      const record = { id: recordId, win: Number(won), targetName, targetHead, read: 0, robTime: clock.second(), fighters }
      week(me).records = [record, ...week(me).records].slice(0, RECORDS)
      return { extraInfo: { challengerChangeScore: score, targetName, targetHead } }
    },
  }
}

const LISTED = 100
opens(PC.BATTLE_FIGHT, BOSS, ROB)
export default answers(PC.BATTLE_FIGHT, {
  BATTLE_CONTEST_GET_INFO(me) {
    const { challengeEndTime, robEndTime } = phases()
    const { fights, robberies } = day(me)
    const left = { challengeTimes: CHALLENGES - fights, robTimes: ROBBERIES - robberies }
    return { challengeEndTime, robEndTime, ...left, npcId: bossNow(me).npcId }
  },
  BATTLE_CONTEST_GET_RANK_LIST(me, type) {
    if (type === LEGIONS) {
      const all = legionStandings()
      const legion = legionOf(me)
      // Searched in the whole list, so that a place beyond the hundred sent is told too. Without
      // points both are 0.
      const { rank = 0, score = 0 } = all.find(({ id }) => id === legion?.id) ?? {}
      return {
        type,
        rankList: all.slice(0, LISTED).map(({ rank, name: playerName, score }) => ({ rank, playerName, score })),
        myRankData: { rank, score, name: legion?.name ?? '' },
      }
    }
    const all = standings()
    const { rank = 0, score = 0 } = all.find(({ id }) => id === me.player.id) ?? {}
    return {
      type,
      rankList: all.slice(0, LISTED).map(({ id, rank, score }) => {
        const { playerName, head: playerHead, level, vip } = opponentOf(id)
        return { rank, playerId: id, playerName, playerHead, level, vip, score }
      }),
      myRankData: { rank, score, name: me.player.name },
    }
  },
  BATTLE_CONTEST_GET_ROB_TARGETS(me) {
    const targets = phase() === 'rob' ? targetsOf(me) : []
    // `rivals[ROB]` checks against this. A new list replaces the old one, and outside the robbing
    // phase it becomes empty.
    week(me).shown = targets.map(({ id }) => id)
    return {
      targets: targets.map(({ id, score: totalScore }) => {
        const { playerName, blocName: groupName, fightValue } = opponentOf(id)
        return { playerId: id, playerName, groupName, fightValue, totalScore, fighters: teamOf(id) }
      }),
    }
  },
  // A record can outlive its report: once the fight isn't kept any more, the id is sent as 0.
  BATTLE_CONTEST_GET_ROB_RECORDS: (me) => ({ records: week(me).records.map((one) => ({ ...one, reportId: isKept(one.id) ? one.id : 0 })) }),
  BATTLE_CONTEST_READ_ROB_RECORD(me, id) {
    const record = week(me).records.find((one) => one.id === id) ?? refuse('unknown')
    record.read = 1
    return {}
  },
  BATTLE_CONTEST_READ_ALL_ROB_RECORDS(me) {
    for (const record of week(me).records) record.read = 1
    return {}
  },
  BATTLE_CONTEST_DELETE_READ_ROB_RECORDS(me) {
    // Unread records stay, whatever their age.
    week(me).records = week(me).records.filter(({ read }) => !read)
    return {}
  },
})
