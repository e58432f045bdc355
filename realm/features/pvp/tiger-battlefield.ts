/*
 * Runs a weekly contest of damage against an endless boss. Each fight goes into the shared season
 * and raises the player's counters; the ranking sums his best fights and sets him among lords whom
 * nobody plays, whose damage is computed from the clock. At the week's end places bring rewards by
 * mail and move grades, then the season is emptied. The requests at the bottom read this state and
 * pay what it allows. Level picks the field, and field and grade pick the table row behind boss,
 * rewards and ranges.
 */
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { CARD, CLAIMABLE, COUNTED, HIGHEST, RIGHT } from '#features/pvp/tiger-battlefield/rules'
import { PC } from '#state/function-ids'
import { rng } from '../../art/random'
import { opponentOf } from '../../fights/opponents'
import { ranks, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, EXP, LEVEL, type Me, opens, ours, own, refuse, today } from '../../server/play'
import { comrades, strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { bossAt, tigerBattle, tigerRank } from '../../tables/pvp/tigerBattle'
import { addSeasons } from '../commerce/battle-pass'
import { privilegeOf } from '../commerce/privilege-cards'
import { everyWeeks } from '../commerce/tiered-passes'
import { incomeBonuses } from '../main/idle'
import { done, endless } from '../pve/boss-fight'
import { post } from '../social/mail'

const KIND = BattleType.TIGER_BATTLE
interface Fight {
  damage: number
  fighters: { fighterRefId: number; star: number }[]
}
/** What a player has reached for good. `top`: his highest grade; `shown`: whether he has seen how the last season ended for him. */
const career = own('tiger', () => ({
  grade: 1,
  last: 1,
  top: 1,
  shown: true,
  achieved: [] as number[],
  initial: [] as number[],
  fights: 0,
}))
/** Accounts that are older than `top` have at least their present grade. */
const topOf = (me: Pick<Me, 'player'>) => Math.max(career(me).top ?? 0, career(me).grade)
/**
 * Fights of the running week by player id, newest first. Whoever has no key here hasn't fought and
 * has no rank.
 */
const season = ours('tigerSeason', () => ({}) as Record<number, Fight[]>)
const day = today('tigerDay', () => ({ fights: 0, claimed: 0 }))

/**
 * Takes the last field whose lowest level he has reached, so the table has to list them by rising
 * level. Were there fields from 1, 60 and 100, level 75 would get the second. Below the lowest it
 * is field 1.
 */
const fieldOf = ({ player }: Pick<Me, 'player'>) => {
  const level = player.values[LEVEL] ?? 1
  return Number(Object.entries(tigerBattle).findLast(([, row]) => row.level[0]! <= level)?.[0] ?? 1)
}
const rowOf = (me: Pick<Me, 'player'>, grade = career(me).grade) => tigerBattle[fieldOf(me)]!.grade[grade] ?? refuse('unknown')

// ---- Ranking

const best = (fights: readonly Fight[] = []) => fights.toSorted((a, b) => b.damage - a.damage).slice(0, COUNTED)
const damageOf = (id: number) => best(season()[id]).reduce((sum, { damage }) => sum + damage, 0)
const WEEK = 7 * 86_400
/** What a lord's strength does to a boss in his two best fights, roughly; whoever has risen further does more with it. */
const HITS = 9
const RISE = 3.5
/** Those whom nobody plays fight a little each day. */
const strangerDamage = ({ playerId, fightValue }: (typeof strangers)[number], grade: number, week: number) => {
  // A quarter on Monday at midnight, full after 5.25 days and for any past week. The draw is
  // seeded by lord and week, so asking again gives the same luck. Strength 1000 in grade 3 with a
  // draw of 0.5 makes 1000 * 16 * 1.0: 4000 at first, 16000 in the end.
  const share = Math.min(1, 0.25 + (clock.second() - clock.startOf(clock.monday(week))) / WEEK)
  return Math.round(fightValue * (HITS + RISE * (grade - 1)) * (0.6 + 0.8 * rng(`tiger ${playerId}/${week}`)()) * share)
}
const others = [...strangers, ...comrades]
const gradeOf = (index: number) => 1 + (index % HIGHEST)
/** Everybody who has fought where the player does, the best first. */
const standings = (me: Pick<Me, 'player'>, week = clock.week()) => {
  const { grade } = career(me)
  const isHere = (one: Pick<Me, 'player'>) => career(one).grade === grade && fieldOf(one) === fieldOf(me)
  return [
    ...others.flatMap((one, i) => (gradeOf(i) === grade ? [{ id: one.playerId, damage: strangerDamage(one, grade, week) }] : [])),
    ...Object.keys(season()).flatMap((key) => {
      const player = world.players[Number(key)]
      return player && isHere({ player }) ? [{ id: player.id, damage: damageOf(player.id) }] : []
    }),
  ]
    .sort((a, b) => b.damage - a.damage)
    .map((one, i) => ({ ...one, rank: i + 1 }))
}
/**
 * 0 means he hasn't fought. `week` changes only what strangers have done; the players' damage is
 * whatever the season holds.
 */
const placeOf = (me: Pick<Me, 'player'>, week?: number) => standings(me, week).find(({ id }) => id === me.player.id)?.rank ?? 0
/**
 * Both ends count. [4] means place 4 alone, and an empty range becomes 0 to 0, which no place from
 * 1 on meets.
 */
const within = (place: number, [first = 0, last = first]: readonly number[]) => first <= place && place <= last
const moveAt = (me: Pick<Me, 'player'>, place: number) => {
  const { range1, range2 } = rowOf(me)
  return within(place, range1) ? 1 : within(place, range2) ? -1 : 0
}
/**
 * Whoever stands in this list is in the asker's grade, so the asker's row can judge each of them.
 */
const entries = (me: Me) =>
  standings(me).map(({ id, damage, rank }) => {
    const { playerName, serverName, head } = opponentOf(id)
    return { playerId: id, playerName, serverName, head, damage, rank, gradeState: moveAt(me, rank) }
  })

atEndOf('tigerSeason', clock.week, (me, week) => {
  // All places are taken before anybody moves: standings go by present grades, and the first
  // change would shift the rest.
  const ended = Object.keys(season()).flatMap((key) => {
    const player = world.players[Number(key)]
    return player ? [{ player, rank: placeOf({ player }, week) }] : []
  })
  for (const { player, rank } of ended) {
    const mine = career({ player })
    const { reward } = Object.values(tigerRank[fieldOf({ player })]!.sid).find((row) => within(rank, row.rank)) ?? {}
    if (reward)
      post(me.to(player.id), '虎牢战场赛季奖励;虎牢战场', `本轮落幕，主公位列${rowOf({ player }).name}第${rank}名，特奉上奖励。`, ...reward)
    const grade = mine.grade + moveAt({ player }, rank)
    // Only who leaves a grade is sent its unclaimed initial reward; whoever stays can still fetch
    // it. The note in `initial` keeps it from being paid again when he comes back.
    if (grade !== mine.grade && !mine.initial.includes(mine.grade)) {
      career(me.to(player.id)).initial.push(mine.grade)
      const { name, reward2 } = rowOf({ player })
      post(me.to(player.id), '虎牢战场段位奖励;虎牢战场', `主公未领取的${name}段位初始奖励随信奉上。`, ...reward2)
    }
    // Comes after the letters, because `rowOf` there still has to find the grade he played in.
    Object.assign(career(me.to(player.id)), { last: mine.grade, grade, top: Math.max(topOf({ player }), grade), shown: false })
  }
  for (const id of Object.keys(season())) delete season()[Number(id)]
})

// ---- Fights

rivals[KIND] = (me) => {
  const battleId = bossAt(fieldOf(me), career(me).grade)
  const [team] = ranks.teamsOf(me, KIND)
  return {
    battleId,
    teams: [endless(battleId)],
    after(_, outcomes) {
      const damage = Math.round(outcomes.reduce((sum, one) => sum + done(one), 0))
      const fighters = (team?.warriors ?? []).map(({ tid, star }) => ({ fighterRefId: tid, star }))
      season()[me.player.id] = [{ damage, fighters }, ...(season()[me.player.id] ?? [])]
      day(me).fights++
      career(me).fights++
      return { extraInfo: { damage }, result: 1 }
    },
  }
}
const WEEKS = 4
addSeasons(PASS.tiger, 'tigerPass', { name: '虎牢战令', ...everyWeeks(WEEKS), total: (of) => career(of).fights })
incomeBonuses.push((me, id) => (id === EXP ? (rowOf(me).reward3[0]?.num ?? 0) : 0))

const daily = (me: Me) => 1 + Number(privilegeOf(me, CARD, RIGHT) > 0)
opens(PC.TIGER_BATTLE, KIND)
export default answers(PC.TIGER_BATTLE, {
  // `shown` is set before the answer is built, so the request that reports it already gets 0 as
  // `lastGradeState`.
  TIGER_GET_SELF_INFO(me, isShown) {
    const mine = career(me)
    if (isShown) mine.shown = true
    return {
      rank: placeOf(me),
      grade: mine.grade,
      lastGrade: mine.last,
      damage: damageOf(me.player.id),
      battlefieldId: fieldOf(me),
      topGrade: topOf(me),
      receivedGrades: mine.achieved,
      gradeRewardState: mine.initial.includes(mine.grade) ? CLAIMABLE + 1 : CLAIMABLE,
      endTime: clock.weekEnd(),
      lastGradeState: Number(!mine.shown),
      challengeRewardProgress: day(me).claimed,
    }
  },
  TIGER_GET_RANK_LIST: (me) => ({ rank: placeOf(me), list: entries(me).slice(0, 100) }),
  TIGER_GET_RANK_TOP23: (me) => ({ list: entries(me).slice(0, 23) }),
  TIGER_GET_DAILY_CHALLENGE_INFO: (me) => ({ times: day(me).fights, challengeRewardProgress: day(me).claimed }),
  // The nth reward needs n fights today. With the card's right and one fight, the second is
  // refused as early until he fights again.
  TIGER_RECEIVE_DAILY_CHALLENGE_REWARDS(me) {
    const today = day(me)
    if (today.claimed >= daily(me)) refuse('taken')
    if (today.claimed >= today.fights) refuse('early')
    me.give(rowOf(me).reward4)
    return { progress: ++today.claimed }
  },
  TIGER_RECEIVE_GRADE_NORMAL_REWARDS(me) {
    claim(career(me).initial, career(me).grade)
    me.give(rowOf(me).reward2, SHOW.window)
    return {}
  },
  TIGER_RECEIVE_GRADE_ACHIEVED_REWARDS(me, grade) {
    // The highest grade counts, not the present one, so falling back costs him nothing here.
    // `rowOf` comes before `claim`, so a grade the table lacks is refused before it is noted.
    if (grade > topOf(me)) refuse('early')
    const { reward1 } = rowOf(me, grade)
    claim(career(me).achieved, grade)
    me.give(reward1, SHOW.window)
    return { grade }
  },
  TIGER_GET_BATTLE_RECORDS(me) {
    const fights = season()[me.player.id] ?? []
    const counted = best(fights)
    // `best` hands back the same objects, so `includes` finds them by identity and must be asked
    // about the fight, not its copy. A counted fight may lie beyond the 30 sent.
    return { records: fights.slice(0, 30).map((one) => ({ ...one, choosed: Number(counted.includes(one)) })) }
  },
})
