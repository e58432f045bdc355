/*
 * Runs the ladder on which players challenge others with three teams: it offers opponents, admits
 * and books the fights, and settles the seasons. A request for the info enters the player and
 * fills his targets; a challenge then passes through the rivals entry for ATTACK, whose after
 * callback moves the scores, writes the records and draws new targets. Scores lie in one table
 * shared by all players, while challenges, wins, targets and records belong to each player.
 * Whatever reads or spends challenges has to call enter first, because they are credited only
 * then.
 */
import { BattleType, PLAYER } from '#battle/battle-type'
import { LOOK, MYSTERY, readMatch, TEAMS } from '#features/pvp/teams-ladder/rules'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { priceIn } from '#state/items'
import { strengthOf } from '../../fights/fight'
import { isThere, opponentOf } from '../../fights/opponents'
import { isKept, ranks, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, type Me, onChange, opens, own, pick, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { factors } from '../../tables/factors'
import { KIND, teamsPvpRank, teamsPvpRankReward, teamsPvpRankTier, teamsPvpWins } from '../../tables/pvp/teamsLadder'
import { lineups } from '../main/lineups'
import { post, untaken } from '../social/mail'
import {
  beginningOf,
  bestOf,
  deal,
  endOfSeason,
  FORMATION,
  gradeAt,
  grades,
  HOUR,
  isOn,
  listed,
  others,
  rowOf,
  scoreOf,
  scores,
  seasonNow,
  standings,
  teamsOf,
} from './teams-ladder-field'

const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType

// ---- What a player has of it

/** Challenges come back one by one. */
const MOST = 5
const EACH = 2 * HOUR
/** Between two looks for other opponents. */
const INTERVAL = 30
const RECORDS = 30
/** What the score of an attacked player loses or gains. */
const LOSS = 6
const GAIN = 6
/**
 * Difficulty is 1, 2, 3 or MYSTERY, and less one it is the index into WORTH and into the season's
 * points for winning and losing.
 */
type Target = { id: number; difficulty: number }
type Match = Reply<'TEAMS_PVP_GET_BATTLE_RECORDS'>['records'][number]
/**
 * The history is the highest grade rewarded this season, boxes are the win rewards already taken,
 * and settled is the final grade of the last season until the player has dismissed it, 0 when
 * there is nothing to show.
 */
const ladder = own('teamsLadder', () => ({
  history: 1,
  wins: 0,
  boxes: [] as number[],
  settled: 0,
  /** Since when the next challenge is on its way. */
  left: MOST,
  since: 0,
  /** Whom he may challenge, into whose teams he has looked, and from when on he may have others. */
  targets: [] as Target[],
  seen: [] as number[],
  next: 0,
  records: [] as Match[],
}))
/**
 * Only free refreshes are counted in refreshed; bought also chooses the price of the next
 * challenge.
 */
const day = today('teamsLadderDay', () => ({ bought: 0, refreshed: 0 }))
/**
 * Credits the challenges that have come back since the last call; no timer does it. With 0 left
 * and 2.5 hours gone, one is added and since moves on by two hours, so the half hour isn't lost.
 * Bought challenges may exceed MOST, and the lower bound of 0 keeps them from being taken away.
 */
const regain = (me: Me) => {
  const mine = ladder(me)
  const now = clock.second()
  const more = Math.max(0, Math.min(MOST - mine.left, Math.floor((now - mine.since) / EACH)))
  mine.left += more
  // While nothing is missing, since follows the clock, so the wait begins when a challenge is
  // spent and not long before.
  mine.since = mine.left < MOST ? mine.since + more * EACH : now
  return mine
}
/** Grades reached for the first time bring their rewards. */
const reach = (me: Me, grade: number) => {
  // From history 2 to grade 4 the rewards of 3 and 4 are given. History never falls here, so
  // losing a grade and climbing back pays nothing.
  const mine = ladder(me)
  for (const { rankLv, reward } of grades) if (mine.history < rankLv && rankLv <= grade) me.give(reward)
  mine.history = Math.max(mine.history, grade)
}
/**
 * Returns what really changed, which the records show: 4 points less 6 become 0, and the result is
 * -4.
 */
const move = (me: Me, change: number) => {
  const { id } = me.player
  const before = scoreOf(me)
  const score = Math.max(0, before + change)
  scores()[id] = score
  reach(me, gradeAt(score))
  return score - before
}
const note = (me: Me, match: Match) => {
  ladder(me).records = [match, ...ladder(me).records].slice(0, RECORDS)
}

/**
 * Makes the player part of the ladder: with an entry in the scores and a dealt defence he can be
 * offered to others. A single team without isDealt makes the whole defence his own, and it is then
 * left alone.
 */
const enter = (me: Me) => {
  scores()[me.player.id] ??= 0
  const isOwn = lineups(me)[DEFENCE]?.some((team) => !('isDealt' in team))
  if (!isOwn) lineups(me)[DEFENCE] = deal(me) // until he chooses a defence himself, it is as strong as he is
  return regain(me)
}

// ---- Opponents

/** What the teams of each difficulty are worth beside the player's own, roughly. */
const WORTH = [0.7, 0.9, 1.15, 1.3]
const CHOICE = 5
const MYSTERIOUS = 0.3
/**
 * Draws three new opponents by strength. If the player's best heroes are worth 100000 together, it
 * looks near 70000, 90000 and 115000, and each time picks one of the five closest, so the offers
 * vary. With a chance of MYSTERIOUS the third is a hidden one, sought near his own factor.
 */
const offer = (me: Me) => {
  const mine = ladder(me)
  const own = bestOf(me).reduce((sum, { fightValue }) => sum + fightValue, 0)
  const before = mine.targets.map(({ id }) => id)
  // Players qualify only with three defending teams that all have somebody in them; the player
  // himself and ids without a player drop out.
  const players = Object.keys(scores()).flatMap((key) => {
    const id = Number(key)
    const teams = id !== me.player.id && world.players[id] ? teamsOf(id) : []
    return teams.length === TEAMS && teams.every(({ warriors }) => warriors.length) ? id : []
  })
  const all = [...others, ...players].filter((id) => !before.includes(id)).map((id) => ({ id, strength: strengthOf(teamsOf(id)) }))
  const difficulties = [1, 2, Math.random() < MYSTERIOUS ? MYSTERY : 3]
  const chosen: typeof all = []
  for (const difficulty of difficulties) {
    const wanted = own * WORTH[difficulty - 1]!
    // Whoever is already chosen is left out, so nobody is offered twice.
    const near = all.filter((one) => !chosen.includes(one)).sort((a, b) => Math.abs(a.strength - wanted) - Math.abs(b.strength - wanted))
    chosen.push(pick(near.slice(0, CHOICE)))
  }
  // Whoever is stronger than all others must not find the hardest easier than the easiest.
  mine.targets = chosen.sort((a, b) => a.strength - b.strength).map(({ id }, i) => ({ id, difficulty: difficulties[i]! }))
  // A paid look holds only for the targets it was paid for.
  mine.seen = []
}
const targets = (me: Me) => {
  const { targets } = ladder(me)
  // Outside the season nothing is drawn, so the list stays empty after settling. One target who is
  // gone replaces all three.
  if (isOn() && (!targets.length || !targets.every(({ id }) => isThere(id)))) offer(me)
  const scored = new Map(standings().map(({ id, score }) => [id, score]))
  // Read again, because offer puts a new array in place of the one taken above.
  return ladder(me).targets.map(({ id, difficulty }) => {
    // A hidden opponent must not be given away, so nothing but his id and difficulty is sent.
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

/**
 * During the pause seasonNow already counts the coming season, so seasonEndTime becomes its
 * beginning and seasonId 0 tells that nobody fights. The rank is 0 for whoever isn't among those
 * listed.
 */
const infoOf = (me: Me) => {
  const { wins, boxes, left, history, settled } = enter(me)
  const score = scoreOf(me)
  return {
    seasonId: isOn() ? KIND : 0,
    seasonConfigId: rowOf().id,
    seasonEndTime: isOn() ? endOfSeason() : beginningOf(seasonNow()),
    winTimes: wins,
    winTimesRewards: boxes,
    remainChallengeTimes: left,
    buyTimes: day(me).bought,
    ...waits(me),
    rank: listed().findIndex(({ id }) => id === me.player.id) + 1,
    grade: gradeAt(score),
    historyGrade: history,
    score,
    targetList: targets(me),
    settleState: settled,
  }
}
/** They may be looking at the ladder. */
const attacked = new Set<number>()
// Taking the id out of the set as it is tested gives one push, however many attacks came before
// it.
onChange.push((me) => {
  if (attacked.delete(me.player.id)) me.push('TEAMS_PVP_GET_INFO', infoOf(me))
})

// Checks everything before the fight, so a refusal costs no challenge. The param holds the order
// of the teams and the target, such as 3_1_2|target, and the target must be on the player's
// current list.
rivals[ATTACK] = (me, param) => {
  if (!isOn()) refuse('over')
  const mine = enter(me)
  const { teams, rival } = readMatch(param) ?? refuse('unknown')
  const { difficulty } = mine.targets.find(({ id }) => id === rival) ?? refuse('unknown')
  if (!mine.left) refuse('spent')
  const own = lineups(me)[ATTACK] ? ranks.teamsOf(me, ATTACK) : []
  const defence = teamsOf(rival)
  if (own.length < TEAMS || !own.every(({ warriors }) => warriors.length)) refuse('lineup')
  // The order decides who meets whom: with 3_1_2 the player's third team faces the first defending
  // one. Only a real player is named as defender.
  return {
    teams: defence,
    mine: teams.map((team) => own[team - 1]!),
    isMatch: true,
    defender: world.players[rival] && rival,
    // Books the finished fight: first the challenger, then the rival if he is a player, and last
    // the new targets. The difficulty was read before the fight, since offer replaces the list it
    // came from.
    after(won, outcomes, battleReportId) {
      const { challengeWin, challengeLose } = rowOf()
      const change = move(me, won ? challengeWin[difficulty - 1]! : -challengeLose[difficulty - 1]!)
      mine.left--
      if (won) mine.wins++
      // A hidden opponent stays without name and head even in the record and the reply.
      const isHidden = difficulty === MYSTERY
      const { playerName, head } = opponentOf(rival)
      // 1 for each fight the challenger won; the rival's record gets the same list turned round,
      // so [1, 0, 1] becomes [0, 1, 0].
      const results = outcomes.map(({ report }) => Number(report.whoWin === PLAYER))
      const match = { battleReportId, time: clock.second() }
      const face = isHidden ? { name: '', head: '' } : { name: playerName, head }
      note(me, { ...match, ...face, difficulty, changeScore: change, battleResults: results })
      if (world.players[rival]) {
        const other = me.to(rival)
        // The rival's loss or gain is the same at every difficulty, and his score stops at 0 too.
        const changeScore = move(other, won ? -LOSS : GAIN)
        const attacker = { name: me.player.name, head: me.player.head }
        attacked.add(rival)
        note(other, { ...match, ...attacker, difficulty: 0, changeScore, battleResults: results.map((one) => 1 - one) })
      }
      offer(me)
      return {
        extraInfo: { challengerFinalScore: scoreOf(me), challengerChangeScore: change, targetName: face.name, targetHead: face.head },
      }
    },
  }
}

/** Everybody gets what his grade is worth, and begins anew halfway down. */
atEndOf('teamsLadder', seasonNow, (me) => {
  // The entries are a copy, so scores may be deleted and rewritten inside the loop. One run
  // settles everybody, not only the player it was called with.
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
    const { wins, boxes } = ladder(other)
    // Boxes earned but not opened have to be gathered before wins and boxes are emptied below.
    const left = untaken(teamsPvpWins, boxes, ({ need, award }) => need <= wins && award)
    if (left.length) post(other, '三军争锋胜场宝箱;三军争锋', '赛季落幕，主公尚未开启的胜场宝箱随信奉上。', ...left)
    // Challenges left, their waiting time and the records carry over. History falls back to 1, so
    // grades can bring their rewards again.
    Object.assign(ladder(other), { history: 1, wins: 0, boxes: [], settled: grade, targets: [], seen: [] })
    // Set to 0 first, because move adds to the present score: 1000 becomes 0 and then 500, and the
    // grades up to 500 are rewarded at once.
    scores()[id] = 0
    move(other, Math.floor(score / 2))
  }
})

opens(PC.TOP_BATTLE, ATTACK)
export default answers(PC.TOP_BATTLE, {
  TEAMS_PVP_GET_INFO: infoOf,
  // Shows one defending team, num counting from 1. The first is free; the second or third costs
  // the price once and opens both. A hidden opponent or a team that doesn't exist is refused
  // before anything is paid.
  TEAMS_PVP_CHECK_TARGET_LINEUP(me, target, num) {
    const mine = ladder(me)
    const { difficulty } = mine.targets.find(({ id }) => id === target) ?? refuse('unknown')
    const { warriors, artifacts = [], artifactsGrown } = teamsOf(target)[num - 1] ?? refuse('unknown')
    if (difficulty === MYSTERY) refuse('unknown')
    if (num > 1 && !mine.seen.includes(target)) {
      // Paid before the target is noted, so whoever can't pay has unlocked nothing.
      me.take([priceIn(factors[LOOK]!.value)])
      mine.seen.push(target)
    }
    const player = world.players[target]
    return {
      num,
      lineup: (player && lineups({ player })[DEFENCE]?.find(({ key }) => key === num)?.camp) || FORMATION,
      fightValue: strengthOf([{ warriors }]),
      artifacts: artifacts.flatMap((artifactId, i) => {
        // An empty slot is left out but still counts for the position: an artifact behind one
        // empty slot has position 2.
        const { star = 1, level = 0 } = artifactsGrown?.[artifactId] ?? {}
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
    const { refreshLimit, refreshPrice = [] } = rowOf()
    // Beyond the free refreshes each one costs the first price, and a season without a price
    // refuses it.
    if (day(me).refreshed < refreshLimit) day(me).refreshed++
    else me.take([refreshPrice[0] ?? refuse('spent')])
    // Set only once the refresh is paid; a fight brings new targets without touching this wait.
    mine.next = clock.second() + INTERVAL
    offer(me)
    return { ...waits(me), targetList: targets(me) }
  },
  TEAMS_PVP_BUY_TIMES(me) {
    const mine = enter(me)
    const { buyTimes, consumePice } = rowOf()
    const bought = day(me).bought
    if (bought >= buyTimes) refuse('soldOut')
    // The price rises along the list and then stays at its last entry: with three prices the
    // fourth purchase costs as much as the third.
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
  // Counts who stands in any grade of the tier; a score of 0 isn't in the standings and so isn't
  // counted.
  TEAMS_PVP_QUERY_NUM(_, tier) {
    const own = Object.values((teamsPvpRankTier[tier] ?? refuse('unknown')).subId).map(({ rankLv }) => rankLv)
    return { num: standings().filter(({ score }) => own.includes(gradeAt(score))).length }
  },
  TEAMS_PVP_GET_RANK_LIST: () => ({
    rankList: listed().map(({ id, score }, i) => {
      const face = opponentOf(id)
      return { ...face, playerHead: face.head, rank: i + 1, score, extend: `${face.fashionId}-${face.sex}` }
    }),
  }),
  // A record can outlive its battle report, and its id is then sent as 0.
  TEAMS_PVP_GET_BATTLE_RECORDS: (me) => ({
    records: ladder(me).records.map((one) => ({ ...one, battleReportId: isKept(one.battleReportId) ? one.battleReportId : 0 })),
  }),
  TEAMS_PVP_CLEAR_SETTLE_STATE(me) {
    ladder(me).settled = 0
    return {}
  },
})
