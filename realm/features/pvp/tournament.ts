/*
 * Answers the players' requests about a tournament with selection and knockout rounds: its stage,
 * matches, groups, ranking, bets, likes and chat captions. The contest is read through the course
 * module: now(me) gives the contest for a player, momentOf its round and phase, and rounds() the
 * matches and stakes by round number. Helpers such as matchOf, groupOf and betsOf turn that state
 * into replies. Bets are written straight into the stakes of the round and told to the other
 * players on a line, while likes are kept both as a shared total and as a daily list.
 */
import { betCap, CAPTION, LAST_FOUR, PHASE, QUIZ_COIN, STAGE } from '#features/pvp/tournament/rules'
import { priceIn } from '#state/items'
import { powerOf, type Warrior } from '../../fights/fight'
import { isThere, opponentOf } from '../../fights/opponents'
import { attributesOf } from '../../fights/strength'
import { answers, claim, keepTold, lines, ours, pairs, refuse, tell, today } from '../../server/play'
import { world } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { fighterSkin } from '../../tables/heroes/fighterSkin'
import { thingsOn } from '../heroes/shown'
import { formationOf } from '../main/lineups'
import { check } from '../social/chat'
import { blocks } from '../social/friends'
import * as course from './tournament-course'

const {
  best,
  faceOf,
  fights,
  gainOf,
  KIND,
  momentOf,
  nextPlan,
  now,
  placeOf,
  ranking,
  rounds,
  rowOf,
  stageOf,
  strengthOf,
  teamOf,
  totalsOf,
  WIN,
} = course
type Round = course.Round

const LIKES = 5
const THANKS = [{ id: QUIZ_COIN, num: 20 }]
/**
 * The totals by liked player, shared by the whole realm. The list on the next line belongs to the
 * one who likes: it holds him to LIKES a day and bars a second like for the same player.
 */
const liked = ours('tournamentLikes', () => ({}) as Record<number, number>)
const likes = today('tournamentLikes', () => [] as number[])

const heroOf = (owner: number) => (one: Warrior) => {
  const steps = [1, 2, 3, 4].map((n) => fighter[one.tid]![`skill${n}` as 'skill1'] ?? [])
  // findLast takes the last step whose two demands are met, so the steps must stand in rising
  // order. With breach 3 and refined 1, steps asking for (0, 1), (3, 1) and (3, 2) yield the
  // second. Where no step fits the id is 0, which keeps the four places aligned.
  const own = steps.map((all) => all.findLast(({ lv, flv }) => lv <= (one.breach ?? 0) && flv <= (one.refined ?? 1))?.id ?? 0)
  const worn = fighterSkin[one.skin ?? 0]?.skill
  // A worn skin may replace single skills: an id it lists as old gives way to now, the others
  // stay.
  const skills = own.map((id) => worn?.find(({ old }) => old === id)?.now ?? id)
  return {
    fighterId: one.tid,
    level: one.level,
    star: one.star,
    xfLevel: one.breach ?? 0,
    position: one.position,
    ...thingsOn(owner, one.pid),
    attrs: [...(one.attributes ?? attributesOf(one))],
    skills,
    fighterValue: Math.round(powerOf(one)),
  }
}
/** A match with the lineups that meet in it, or have met. */
const matchOf = (of: course.Contest, number: number, { id, sides, winner: winnerId }: course.Match) => {
  const fight = fights()[id]
  const competitors = sides.map((playerId, i) => {
    // Once a fight is on record, the teams stored with it are shown, so a later change of lineup
    // does not alter a past match. Before that the player's present team is used.
    const { warriors } = fight?.teams[0]?.[i] ?? teamOf(playerId)
    const player = world.players[playerId]
    return {
      ...faceOf(playerId),
      level: isThere(playerId) ? opponentOf(playerId).level : 0,
      fightValue: Math.round(warriors.reduce((sum, one) => sum + powerOf(one), 0)),
      heroes: warriors.map(heroOf(playerId)),
      formation: player ? formationOf({ player }, KIND) : 1,
    }
  })
  // The id is given out only when its fight can be looked up; 0 stands for none.
  return { ...stageOf(of, number), matchId: fight ? id : 0, winnerId, competitors }
}
const betsOf = (id: number, round: Round) => ({ totals: totalsOf(round), betList: pairs(round.stakes[id] ?? {}) })
/** So many matches of each round belong to a group, in the order of its places. */
const IN_GROUP = [4, 2, 1]
const groupOf = (of: course.Contest, groupIndex: number) => {
  const { selection } = rowOf(of)
  const roundAt = (stage: number) => rounds()[selection + stage]?.matches ?? []
  // Counted from 0, group 2 gets matches 4 to 7 of the first knockout round, 2 and 3 of the second
  // and 1 of the third. The last four take whatever the two rounds after these hold.
  const matches =
    groupIndex === LAST_FOUR
      ? [...roundAt(3), ...roundAt(4)]
      : IN_GROUP.flatMap((count, stage) => roundAt(stage).slice(count * (groupIndex - 1), count * groupIndex))
  const told = matches.map(({ id, sides: [leftId, rightId], winner: winnerId }) => ({
    matchId: fights()[id] ? id : 0,
    leftId,
    rightId,
    winnerId,
  }))
  // A group is complete with 4 + 2 + 1 = 7 matches, the last four with 3, and then the last match
  // decides. Until it has a winner this is 0, and no closing entry with the winner alone is added.
  const winner = matches.length === (groupIndex === LAST_FOUR ? 3 : 7) ? matches.at(-1)!.winner : 0
  const all = new Set(matches.flatMap(({ sides }) => sides))
  return { groupIndex, competitors: [...all].map(faceOf), matchInfoList: winner ? [...told, { leftId: winner, rightId: 0 }] : told }
}
const likesOf = (id: number) => liked()[id] ?? 0
/**
 * Undecided matches are left out. The round number travels with each match because stageOf needs
 * it.
 */
const foughtBy = (id: number) =>
  rounds().flatMap(({ matches }, round) =>
    matches.filter(({ sides, winner }) => winner && sides.includes(id)).map((match) => ({ round, match })),
  )

export default answers({
  ARENA_HEGEMONY_GET_INFO: keepTold('ARENA_HEGEMONY_GET_INFO', (me) => {
    const of = now(me)
    const { isOver, round } = momentOf(of)
    // After the end, row and start announce the next contest, while the stage, champions and
    // places below still come from the one that is over.
    const { row, start } = isOver ? nextPlan() : of
    const { id } = me.player
    return {
      state: Number(!isOver),
      id: row,
      starTime: start,
      ...stageOf(of, round),
      topThreeList: of.champions.filter(isThere).map((playerId, i) => {
        const { playerName, fashionId, sex } = opponentOf(playerId)
        const isLike = Number(likes(me).includes(playerId))
        return { rank: i + 1, playerId, playerName, likeNum: likesOf(playerId), isLike, extend: `${fashionId}-${sex}` }
      }),
      myRank: placeOf(of, id),
      historyRank: best(me).place,
      likeNum: likesOf(id),
      remainNum: LIKES - likes(me).length,
      likeTargets: likes(me),
    }
  }),
  WAR_ARENA_STAGE_INFO: keepTold('WAR_ARENA_STAGE_INFO', (me) => {
    const of = now(me)
    const { round, phase, end } = momentOf(of)
    return { ...stageOf(of, round), timeStage: phase, time: end }
  }),
  WAR_ARENA_MY_FIGHT_INFO(me) {
    const of = now(me)
    const { round, isOver } = momentOf(of)
    // The reply is undefined when the contest is over or the player has no match in this round.
    const match = isOver ? undefined : rounds()[round]!.matches.find(({ sides }) => sides.includes(me.player.id))
    return match && matchOf(of, round, match)
  },
  WAR_ARENA_MATCH_INFO(me) {
    const of = now(me)
    const { round } = momentOf(of)
    const { matches, bet } = rounds()[round]!
    return { ...matchOf(of, round, matches[bet]!), ...betsOf(me.player.id, rounds()[round]!) }
  },
  WAR_ARENA_BET(me, on, num) {
    const of = now(me)
    const { round, phase } = momentOf(of)
    const { id } = me.player
    const { matches, bet, stakes } = rounds()[round]!
    const { sides } = matches[bet]!
    if (phase !== PHASE.bet) refuse('over')
    if (!sides.includes(on) || (sides.includes(id) && on !== id)) refuse('unknown') // nobody earns by his own defeat
    stakes[id] ??= {}
    const mine = stakes[id]
    // The sum starts at num, so the new bet counts toward the cap: with 30 and 20 staked, 10 more
    // makes 60. Bets on either side share this one cap.
    if (Object.values(mine).reduce((sum, one) => sum + one, num) > betCap(rowOf(of))) refuse('full')
    // One coin, taken num times. This precedes the raised stake, so a player short of coins is
    // stopped before his bet counts.
    me.take([{ id: QUIZ_COIN, num: 1 }], num)
    mine[on] = (mine[on] ?? 0) + num
    // The totals are common, but betList is the receiver's own, so betsOf runs anew for each line.
    for (const other of lines.keys()) if (other !== id) tell(other, 'WAR_ARENA_BET', betsOf(other, rounds()[round]!)) // the odds have changed
    return betsOf(id, rounds()[round]!)
  },
  WAR_ARENA_RANK_INFO(me) {
    const all = ranking(now(me)).map(({ id, score }, i) => ({
      ...faceOf(id),
      rank: i + 1,
      score,
      fightValue: strengthOf(id),
      likeNum: likesOf(id),
    }))
    const { id } = me.player
    // A player outside the ranking gets his strength alone, without rank or score.
    return { rankList: all, myRank: all.find(({ playerId }) => playerId === id) ?? { fightValue: strengthOf(id) } }
  },
  WAR_ARENA_LIKE(me, playerId) {
    const { entrants, champions } = now(me)
    const isKnown = champions.includes(playerId) || entrants.some(({ id }) => id === playerId)
    if (!isKnown || playerId === me.player.id) refuse('unknown')
    if (likes(me).length >= LIKES) refuse('spent')
    // claim refuses a player already in today's list, so it has to come before the total is raised
    // and the thanks are given.
    claim(likes(me), playerId)
    liked()[playerId] = likesOf(playerId) + 1
    me.give(THANKS, SHOW.float)
    return { playerId, likeNum: likesOf(playerId), remainNum: LIKES - likes(me).length }
  },
  WAR_ARENA_GROUP_INFO(me, groups) {
    const of = now(me)
    // Repeated numbers are answered once and those outside 1 to LAST_FOUR dropped: [2, 2, 0]
    // brings one group.
    return { dataList: [...new Set(groups)].filter((group) => group > 0 && group <= LAST_FOUR).map((group) => groupOf(of, group)) }
  },
  WAR_ARENA_CHAT(me, typed) {
    const { id, num } = priceIn(factors[CAPTION]?.value ?? '')
    if (!num) refuse('unknown')
    // The text is checked before payment, so one that is turned down costs nothing.
    const barrage = check(me, typed)
    me.take([{ id, num }])
    for (const player of lines.keys()) if (!blocks(player, me.player.id)) me.to(player).pushAfter('WAR_ARENA_BARRAGE', { barrage })
    return {}
  },
  WAR_ARENA_RECORD_INFO(me) {
    const of = now(me)
    const { id } = me.player
    const list = foughtBy(id).map(({ round, match: { id: fight, sides, winner: winnerId } }) => {
      const stage = stageOf(of, round)
      // Points depend on the stage of the match, and a defeat brings 0.
      const worth = stage.matchStage === STAGE.selection ? WIN.selection : WIN.knockout
      const score = winnerId === id ? worth : 0
      return { ...stage, matchId: fights()[fight] ? fight : 0, score, winnerId, competitors: sides.map(faceOf) }
    })
    return { list: list.reverse() }
  },
  WAR_ARENA_BET_INFO(me) {
    const of = now(me)
    const { id } = me.player
    const list = rounds().flatMap((round, number) => {
      const { sides, winner: winnerId } = round.matches[round.bet]!
      // An empty list makes flatMap drop the round: the player staked nothing in it, or its match
      // has no winner yet.
      if (!round.stakes[id] || !winnerId) return []
      const { won, bet } = gainOf(round, id)
      // Net of the stake: 30 won on a bet of 20 gives 10, and nothing won gives -20.
      return { ...stageOf(of, number), winnerId, winNum: won - bet, competitors: sides.map(faceOf) }
    })
    return { list: list.reverse() }
  },
})
