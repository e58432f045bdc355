/*
 * Runs a ladder in seasons, on which a player sends several teams at once against an opponent's.
 * Players' scores lie in one shared table by player id; those of opponents whom nobody plays are
 * worked out from the clock, and standings merges both. offer chooses targets, rivals[ATTACK] sets
 * up the fight, and its after moves the scores, writes the records and offers new targets. enter
 * has to run before challenges are counted or spent, as it adds the player to the table, renews a
 * dealt defence and gives back challenges that are due.
 */
import { BattleType, PLAYER } from '#battle/battle-type'
import { LOOK, MYSTERY, readMatch, TEAMS } from '#features/pvp/teams-ladder/rules'
import type { Reply } from '#net/messages'
import { priceIn } from '#state/items'
import { rng } from '../art/random'
import { powerOf, type Team, type Warrior } from '../fights/fight'
import { defendersOf, isThere, opponentOf, robotIds } from '../fights/opponents'
import { isKept, ranks, rivals } from '../fights/rivals'
import { clock } from '../server/clock'
import { answers, atEndOf, claim, type Me, onChange, ours, own, pick, refuse, today } from '../server/play'
import { comrades, strangers } from '../server/strangers'
import { type Player, world } from '../server/world'
import { artifactNew } from '../tables/artifactNew'
import { campRanks } from '../tables/campRanks'
import { factors } from '../tables/factors'
import { fighter } from '../tables/fighter'
import { KIND, SEASONS, teamsPvpRank, teamsPvpRankReward, teamsPvpRankTier, teamsPvpSeason, teamsPvpWins } from '../tables/teamsLadder'
import { heroes, SPIRIT } from './heroes'
import { lineups } from './lineups'
import { post } from './mail'

type Of = { player: Player }
const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType
const HOUR = 3600
const DAY = 24 * HOUR

// ---- Seasons: two weeks from a Monday on, but for the last hours

const [LENGTH, PAUSE] = [14 * DAY, 2 * HOUR]
/**
 * Goes back from the opening day to the Monday of its week: day 10 goes back (10 + 3) % 7 = 6 days
 * to day 4, and day 4 stays where it is. Seasons then follow in steps of LENGTH.
 */
const beginningOf = (season: number) => {
  const opening = clock.day(world.opened)
  return clock.startOf(opening - ((opening + 3) % 7)) + season * LENGTH
}
/** From 0. The next one counts from the end of the last, though nobody fights yet. */
const seasonNow = () => Math.floor((clock.second() + PAUSE - beginningOf(0)) / LENGTH)
/**
 * In the last two hours seasonNow already names the next season, whose beginning still lies ahead,
 * so this is false during the pause.
 */
const isOn = () => clock.second() >= beginningOf(seasonNow())
const endOfSeason = () => beginningOf(seasonNow() + 1) - PAUSE
/**
 * Rows count from 1 and come round again: season 0 and season SEASONS both use row 1.
 */
const rowOf = (season = seasonNow()) => teamsPvpSeason[1 + (season % SEASONS)]!

const grades = Object.values(teamsPvpRank)
/**
 * The grades must stand in rising order of need, and the first must accept a score of 0, or
 * findLast would have nothing to return.
 */
const gradeAt = (score: number) => grades.findLast(({ need }) => need <= score)!.rankLv

// ---- What a player has of it

/** Challenges come back one by one. */
const [MOST, EACH] = [5, 2 * HOUR]
/** Between two looks for other opponents. */
const INTERVAL = 30
const RECORDS = 30
/** What the score of an attacked player loses or gains. */
const [LOSS, GAIN] = [6, 6]
type Target = { id: number; difficulty: number }
type Match = Reply<'TEAMS_PVP_GET_BATTLE_RECORDS'>['records'][number]
/**
 * A player without an entry counts as 0 in scoreOf, but he can be offered to others only once
 * enter has made one.
 */
const scores = ours('teamsLadder', () => ({}) as Record<number, number>)
const ladder = own('teamsLadder', () => ({
  ...{ history: 1, wins: 0, boxes: [] as number[], settled: 0 },
  /** Since when the next challenge is on its way. */
  ...{ left: MOST, since: 0 },
  /** Whom he may challenge, into whose teams he has looked, and from when on he may have others. */
  ...{ targets: [] as Target[], seen: [] as number[], next: 0 },
  records: [] as Match[],
  /** The defence that he has not chosen himself. */
  dealt: '',
}))
const day = today('teamsLadderDay', () => ({ bought: 0, refreshed: 0 }))
const scoreOf = ({ player }: Of) => scores()[player.id] ?? 0
/**
 * With 2 left and 8000 seconds gone, one challenge comes back and since moves on by 7200, so the
 * other 800 seconds count towards the next. While he has MOST or more, since follows the clock.
 * Bought challenges may exceed MOST; the outer maximum with 0 keeps them from being taken away.
 */
const regain = (me: Me) => {
  const mine = ladder(me)
  const now = clock.second()
  const more = Math.max(0, Math.min(MOST - mine.left, Math.floor((now - mine.since) / EACH)))
  mine.left += more
  mine.since = mine.left < MOST ? mine.since + more * EACH : now
  return mine
}
/** Grades reached for the first time bring their rewards. */
const reach = (me: Me, grade: number) => {
  const mine = ladder(me)
  // Grades that were jumped over pay as well: from history 2 to grade 4 he gets the rewards of 3
  // and 4.
  for (const { rankLv, reward } of grades) if (mine.history < rankLv && rankLv <= grade) me.give(reward)
  // The history doesn't sink with the score, so climbing back to a grade pays nothing again.
  mine.history = Math.max(mine.history, grade)
}
/**
 * Returns the change that really took place: a score of 4 that loses 6 ends at 0 and gives -4.
 */
const move = (me: Me, change: number) => {
  const { id } = me.player
  const before = scoreOf(me)
  const score = Math.max(0, before + change)
  scores()[id] = score
  reach(me, gradeAt(score))
  return score - before
}
/**
 * The newest match comes first, and whatever goes beyond RECORDS drops off the end.
 */
const note = (me: Me, match: Match) => {
  ladder(me).records = [match, ...ladder(me).records].slice(0, RECORDS)
}

const [HEROES, PLACES, FORMATION] = [5, 9, 1]
const CELLS = campRanks[FORMATION]!.position.split(';').map(Number)
/** The strongest of each kind, as many as three teams take. */
const bestOf = (me: Of) => {
  const all = heroes(me).toSorted((a, b) => b.fightValue - a.fightValue)
  // The list is sorted by fightValue, so the first hero with a tid is the strongest of that kind.
  const isFirst = (tid: number, i: number) => all.findIndex((one) => one.tid === tid) === i
  return all.filter(({ tid }, i) => fighter[tid]!.camp !== SPIRIT && isFirst(tid, i)).slice(0, TEAMS * HEROES)
}
/** The first of them into the first team, the second into the second and so on. */
const deal = (me: Of) =>
  Array.from({ length: TEAMS }, (_, team) => {
    const list = Array<number>(PLACES).fill(0)
    // With three teams, index 7 goes to team 7 % 3 = 1 and takes its cell number 2, both counted
    // from 0. The cells count from 1, hence the minus one; places without a hero stay 0.
    for (const [i, { pid }] of bestOf(me).entries()) if (i % TEAMS === team) list[CELLS[Math.floor(i / TEAMS)]! - 1] = pid
    return { key: team + 1, camp: FORMATION, list }
  })
// Whoever left a team empty could not be attacked any more.
onChange.push((me) => {
  // A single empty team has the whole defence dealt anew, because the heroes are spread over the
  // teams together.
  if (lineups(me)[DEFENCE]?.some(({ list }) => !list.some(Boolean))) lineups(me)[DEFENCE] = deal(me)
})
const enter = (me: Me) => {
  // Puts a newcomer into the table with 0 and leaves an existing score alone.
  scores()[me.player.id] ??= 0
  const mine = ladder(me)
  const kept = lineups(me)[DEFENCE]
  // If the stored defence still reads like the last one dealt, he hasn't touched it and it may be
  // replaced; a defence of his own differs and is kept.
  if (!kept || JSON.stringify(kept) === mine.dealt) {
    lineups(me)[DEFENCE] = deal(me) // until he chooses one himself, it is as strong as he is
    mine.dealt = JSON.stringify(lineups(me)[DEFENCE])
  }
  return regain(me)
}

// ---- Those whom nobody plays

const others = [...strangers.map(({ playerId }) => playerId), ...comrades.map(({ playerId }) => playerId), ...robotIds]
const known = Object.values(fighter).flatMap(({ id, camp }) => (camp < SPIRIT ? id : []))
const presents = Object.keys(artifactNew).map(Number)
const ARTIFACTS_FROM = 25
const made = new Map<number, Team[]>()
/** Their own team leads, the others are a little weaker. */
const teamsOfOther = (id: number) => {
  const draw = rng(`three teams ${id}`)
  const [{ warriors } = refuse('unknown')] = defendersOf(id, DEFENCE)
  // A set keeps the order of insertion, so the opponent's own heroes fill the first team and the
  // drawn ones follow, without doubles. The known heroes must be numerous enough to fill it, or
  // the loop wouldn't end.
  const tids = new Set(warriors.map(({ tid }) => tid))
  while (tids.size < TEAMS * HEROES) tids.add(draw.pick(known))
  return Array.from({ length: TEAMS }, (_, team): Team => {
    // A leader of level 50 gives teams of level 50, 46 and 42.
    const level = Math.round(warriors[0]!.level * (1 - 0.08 * team))
    const own = [...tids].slice(HEROES * team, HEROES * (team + 1))
    return {
      warriors: own.map((tid, i): Warrior => ({ tid, position: warriors[i]!.position, level, star: 1 + Math.floor(level / 12) })),
      artifacts: level < ARTIFACTS_FROM ? [] : [draw.pick(presents)],
    }
  })
}
/**
 * A player's teams are read afresh, while those of the others are made once and kept. The copy
 * stops a caller who changes his teams from changing the kept ones.
 */
const teamsOf = (id: number): Team[] => {
  if (world.players[id]) return defendersOf(id, DEFENCE)
  if (!made.has(id)) made.set(id, teamsOfOther(id))
  return structuredClone(made.get(id)!)
}
const strengthOf = (teams: readonly Team[]) =>
  Math.round(teams.flatMap(({ warriors }) => warriors).reduce((sum, one) => sum + powerOf(one), 0))

const TOP = 3400
/** Not always the strongest stand highest. */
const skills = others.map((id) => ({ id, skill: strengthOf(teamsOf(id)) * (0.85 + 0.3 * rng(`ladder ${id}`)()) }))
/**
 * The first place is worth 3400, and the scores fall quickly below it: halfway down the list it is
 * 3400 * 0.5 ** 1.5, about 1202.
 */
const best = skills.sort((a, b) => b.skill - a.skill).map(({ id }, i) => ({ id, score: TOP * (1 - i / others.length) ** 1.5 }))
/** They climb while the season lasts. */
const standings = () => {
  // Goes from 0 towards 1 over the season and is held at 0 in the pause, when the beginning still
  // lies ahead. At 0.5 an opponent shows 60 percent of his score, so 3400 reads 2040.
  const share = Math.max(0, Math.min(1, (clock.second() - beginningOf(seasonNow())) / LENGTH))
  const players = Object.entries(scores()).flatMap(([id, score]) => (world.players[Number(id)] ? { id: Number(id), score } : []))
  return [...best.map(({ id, score }) => ({ id, score: Math.round(score * (0.2 + 0.8 * share)) })), ...players]
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
}

const listed = () => standings().slice(0, 100)

// ---- Opponents

/** What the teams of each difficulty are worth beside the player's own, roughly. */
const WORTH = [0.7, 0.9, 1.15, 1.3]
const CHOICE = 5
const MYSTERIOUS = 0.3
const offer = (me: Me) => {
  const mine = ladder(me)
  // Measured by the best heroes he owns, not by the lineup he has saved, so a weak lineup doesn't
  // bring weaker opponents.
  const own = bestOf(me).reduce((sum, { fightValue }) => sum + fightValue, 0)
  const before = mine.targets.map(({ id }) => id)
  // Players are offered only if none of their teams is empty, and the player himself is left out.
  const players = Object.keys(scores()).flatMap((key) => {
    const id = Number(key)
    const teams = id !== me.player.id && world.players[id] ? teamsOf(id) : []
    return teams.length === TEAMS && teams.every(({ warriors }) => warriors.length) ? id : []
  })
  const all = [...others, ...players].filter((id) => !before.includes(id)).map((id) => ({ id, strength: strengthOf(teamsOf(id)) }))
  // The old targets must go before the loop, which looks here for those already chosen. What he
  // has seen belonged to them and goes too.
  mine.targets = []
  mine.seen = []
  for (const difficulty of [1, 2, Math.random() < MYSTERIOUS ? MYSTERY : 3]) {
    const wanted = own * WORTH[difficulty - 1]!
    // An own strength of 10,000 wants 7000 at difficulty 1; one of the CHOICE opponents nearest to
    // that is then picked by chance.
    const near = all
      .filter(({ id }) => !mine.targets.some((one) => one.id === id))
      .sort((a, b) => Math.abs(a.strength - wanted) - Math.abs(b.strength - wanted))
    mine.targets.push({ id: pick(near.slice(0, CHOICE)).id, difficulty })
  }
}
const targets = (me: Me) => {
  const { targets } = ladder(me)
  // New targets are drawn when there are none or when one of them is no longer there, but not in
  // the pause.
  if (isOn() && (!targets.length || !targets.every(({ id }) => isThere(id)))) offer(me)
  const scored = new Map(standings().map(({ id, score }) => [id, score]))
  return ladder(me).targets.map(({ id, difficulty }) => {
    // Nothing but the id and the difficulty of a mysterious opponent is told.
    if (difficulty === MYSTERY) return { id, difficulty }
    const { playerName: name, serverName, sex, fashionId: fashion, head } = opponentOf(id)
    return {
      id,
      difficulty,
      name,
      serverName,
      sex,
      fashion,
      head,
      grade: gradeAt(scored.get(id) ?? 0),
      fightValue: strengthOf(teamsOf(id)),
    }
  })
}
const waits = (me: Me) => {
  const { left, since, next } = ladder(me)
  return {
    remainRefreshTimes: rowOf().refreshLimit - day(me).refreshed,
    nextRecoveryTime: left < MOST ? since + EACH : 0,
    nextRefreshTime: next,
  }
}

rivals[ATTACK] = (me, param) => {
  if (!isOn()) refuse('over')
  const mine = enter(me)
  const { teams, rival } = readMatch(param) ?? refuse('unknown')
  const { difficulty } = mine.targets.find(({ id }) => id === rival) ?? refuse('unknown')
  if (!mine.left) refuse('spent')
  // Without a saved lineup the list is empty, which the check below refuses in the same way as an
  // empty team.
  const own = lineups(me)[ATTACK] ? ranks.teamsOf(me, ATTACK) : []
  const defence = teamsOf(rival)
  if (own.length < TEAMS || !own.every(({ warriors }) => warriors.length)) refuse('lineup')
  // The player decides which of his teams meets which: teams of [2, 1, 3] send his second against
  // the first of the defence.
  return {
    teams: defence,
    mine: teams.map((team) => own[team - 1]!),
    isMatch: true,
    defender: world.players[rival] && rival,
    after(won, outcomes, battleReportId) {
      const { challengeWin, challengeLose } = rowOf()
      // The change that move returns is used from here on, as a loss near 0 costs less than the
      // row says.
      const change = move(me, won ? challengeWin[difficulty - 1]! : -challengeLose[difficulty - 1]!)
      mine.left--
      if (won) mine.wins++
      // A mysterious opponent stays nameless after the fight, in the record as in the reply.
      const isHidden = difficulty === MYSTERY
      const { playerName, head } = opponentOf(rival)
      const results = outcomes.map(({ report }) => Number(report.whoWin === PLAYER))
      const match = { battleReportId, time: clock.second() }
      const face = isHidden ? { name: '', head: '' } : { name: playerName, head }
      note(me, { ...match, ...face, difficulty, changeScore: change, battleResults: results })
      // Opponents whom nobody plays have no stored score or records, so there is nothing to change
      // for them.
      if (world.players[rival]) {
        const other = me.to(rival)
        const changeScore = move(other, won ? -LOSS : GAIN)
        const attacker = { name: me.player.name, head: me.player.head }
        // The defender sees the same fights from his side: results of [1, 0, 1] become [0, 1, 0].
        note(other, { ...match, ...attacker, difficulty: 0, changeScore, battleResults: results.map((one) => 1 - one) })
      }
      // A fight uses up the targets, whether it was won or lost.
      offer(me)
      return {
        extraInfo: { challengerFinalScore: scoreOf(me), challengerChangeScore: change, targetName: face.name, targetHead: face.head },
      }
    },
  }
}

/** Everybody gets what his grade is worth, and begins anew halfway down. */
atEndOf('teamsLadder', seasonNow, (me) => {
  // Object.entries gives a list of its own, so entries can be deleted from the table during the
  // loop.
  for (const [key, score] of Object.entries(scores())) {
    const id = Number(key)
    if (!world.players[id]) {
      delete scores()[id]
      continue
    }
    const other = me.to(id)
    const grade = gradeAt(score)
    const { name } = teamsPvpRank[grade]!
    const { seasonReward } = teamsPvpRankReward[KIND]!.rankLv[grade]!
    post(other, '三军争锋赛季奖励;三军争锋', `赛季落幕，主公最终段位为${name}，特奉上奖励。新的赛季即将开始！`, ...seasonReward)
    // This must come before the move below, which pays for grades above history: with history back
    // at 1, the grades that the halved score reaches bring their rewards again.
    Object.assign(ladder(other), { history: 1, wins: 0, boxes: [], settled: grade, targets: [], seen: [] })
    scores()[id] = 0
    // A score of 1001 begins the new season at 500.
    move(other, Math.floor(score / 2))
  }
})

export default answers({
  TEAMS_PVP_GET_INFO(me) {
    const { wins, boxes, left, history, settled } = enter(me)
    const score = scoreOf(me)
    // In the pause seasonId is 0 and seasonEndTime holds the beginning of the next season instead.
    // A player who isn't among the first hundred gets rank 0, since findIndex gives -1.
    return {
      ...{ seasonId: isOn() ? KIND : 0, seasonConfigId: rowOf().id, seasonEndTime: isOn() ? endOfSeason() : beginningOf(seasonNow()) },
      ...{ winTimes: wins, winTimesRewards: boxes, remainChallengeTimes: left, buyTimes: day(me).bought, ...waits(me) },
      ...{ rank: listed().findIndex(({ id }) => id === me.player.id) + 1, grade: gradeAt(score), historyGrade: history, score },
      ...{ targetList: targets(me), settleState: settled },
    }
  },
  TEAMS_PVP_CHECK_TARGET_LINEUP(me, target, num) {
    const mine = ladder(me)
    const { difficulty } = mine.targets.find(({ id }) => id === target) ?? refuse('unknown')
    const { warriors, artifacts = [], artifactsGrown } = teamsOf(target)[num - 1] ?? refuse('unknown')
    if (difficulty === MYSTERY) refuse('unknown')
    // The first team can be seen for nothing. One payment opens the others of this target, until
    // new targets are offered.
    if (num > 1 && !mine.seen.includes(target)) {
      me.take([priceIn(factors[LOOK]!.value)])
      mine.seen.push(target)
    }
    const player = world.players[target]
    return {
      ...{ num, lineup: (player && lineups({ player })[DEFENCE]?.find(({ key }) => key === num)?.camp) || FORMATION },
      fightValue: strengthOf([{ warriors }]),
      artifacts: artifacts.flatMap((artifactId, i) => {
        const { star = 1, level = 0 } = artifactsGrown?.[artifactId] ?? {}
        // Empty places are left out, but the rest keep their numbers: [0, 12] gives artifact 12 at
        // position 2.
        return artifactId ? { artifactId, star, level, position: i + 1 } : []
      }),
      fighters: warriors.map(({ tid, level, star, skin = 0, position }) => ({ refId: tid, level, star, skinId: skin, position })),
      unlockLineups: mine.seen.includes(target) ? [2, 3] : [],
    }
  },
  TEAMS_PVP_REFRESH_TARGETS(me) {
    if (!isOn()) refuse('over')
    const mine = enter(me)
    if (clock.second() < mine.next) refuse('cooling')
    // Both refusals come before anything is counted, so a refused refresh uses up nothing of the
    // day's limit.
    if (day(me).refreshed >= rowOf().refreshLimit) refuse('spent')
    day(me).refreshed++
    mine.next = clock.second() + INTERVAL
    offer(me)
    return { ...waits(me), targetList: targets(me) }
  },
  TEAMS_PVP_BUY_TIMES(me) {
    const mine = enter(me)
    const { buyTimes, consumePice } = rowOf()
    const bought = day(me).bought
    if (bought >= buyTimes) refuse('soldOut')
    // The price climbs along the list and stays at its last entry: with three prices, the fifth
    // purchase costs as much as the third.
    me.take([consumePice[Math.min(bought, consumePice.length - 1)]!])
    day(me).bought++
    mine.left++
    return { remainChallengeTimes: mine.left, buyTimes: bought + 1 }
  },
  TEAMS_PVP_RECEIVE_WIN_TIMES_REWARD(me, rewardId) {
    const { need, award } = teamsPvpWins[rewardId] ?? refuse('unknown')
    const { wins, boxes } = ladder(me)
    if (wins < need) refuse('early')
    claim(boxes, rewardId)
    me.give(award)
    return { rewardId }
  },
  TEAMS_PVP_QUERY_NUM(_, tier) {
    // A tier spans several grades; whoever has a score of 0 isn't counted, because standings
    // leaves him out.
    const own = Object.values((teamsPvpRankTier[tier] ?? refuse('unknown')).subId).map(({ rankLv }) => rankLv)
    return { num: standings().filter(({ score }) => own.includes(gradeAt(score))).length }
  },
  TEAMS_PVP_GET_RANK_LIST: () => ({
    rankList: listed().map(({ id, score }, i) => {
      const face = opponentOf(id)
      return { ...face, playerHead: face.head, rank: i + 1, score, extend: `${face.fashionId}-${face.sex}` }
    }),
  }),
  // A record outlives its report: once the report isn't kept any more, its id is told as 0.
  TEAMS_PVP_GET_BATTLE_RECORDS: (me) => ({
    records: ladder(me).records.map((one) => ({ ...one, battleReportId: isKept(one.battleReportId) ? one.battleReportId : 0 })),
  }),
  TEAMS_PVP_CLEAR_SETTLE_STATE(me) {
    ladder(me).settled = 0
    return {}
  },
})
