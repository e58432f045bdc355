import { BattleType, PLAYER } from '#battle/battle-type'
import { oddsOf, PHASE, QUIZ_COIN, STAGE } from '#features/pvp/tournament/rules'
import { rng } from '../../art/random'
import { defendersOf, isRobot, isThere, opponentOf } from '../../fights/opponents'
import { archives, type Kept, recordOf } from '../../fights/rivals'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { lines, type Me, ours, own, refuse } from '../../server/play'
import { comrades } from '../../server/strangers'
import { newId, world } from '../../server/world'
import { arenaHegemony } from '../../tables/pvp/arenaHegemony'
import { commands } from '../social/chat'
import { post } from '../social/mail'
import { standings } from './ranked-arena'

export const KIND = BattleType.HEGEMONY_FIGHT
const MANY = 128
const FEW = 32
/** Of the last 32. */
const KNOCKOUTS = 5
/** What a victory counts: whoever comes further stands higher, whatever he had before. */
export const WIN = { selection: 10, knockout: 100 }
/** Lookers-on bet too, in each round. */
const CROWD = 5000

// ---- What is known of it

export interface Contest {
  /** Its row in the table of seasons. */
  row: number
  start: number
  /** How long each phase lasts. */
  times: Record<number, number>
  /** The best of the arena first: that decides between equals. */
  entrants: { id: number; score: number }[]
  /** Its places have brought what they bring. */
  isPaid: boolean
  /** The second from which on there is something to do. */
  due: number
  /** The first three of the last one. */
  champions: number[]
}
export interface Match {
  id: number
  sides: [number, number]
  /** 0: it hasn't been fought. */
  winner: number
}
export interface Round {
  matches: Match[]
  /** The match on which everybody bets, what the crowd has put on its sides, and what players have, by player and side. */
  bet: number
  crowd: [number, number]
  stakes: Record<number, Record<number, number>>
}
const isPlayer = (id: number) => !!world.players[id]
const idsOf = (all: readonly { id: number }[]) => all.map(({ id }) => id)
const unplaced = (ids: readonly number[]) => ids.map((id) => ({ id, score: 0 }))
/** The arena's best who were there at that second; those who fill its legions make up the number. */
const challengers = (second: number) =>
  [...idsOf(standings()), ...comrades.map(({ playerId }) => playerId)]
    .filter((id) => !((world.players[id]?.created ?? 0) > second))
    .slice(0, MANY)
/** One begins on the Tuesday of each week, in turn that of this server and that among the best of several. */
const planOf = (week: number) => {
  const opened = clock.week(clock.day(world.opened))
  return { row: 1 + (Math.abs(week - opened) % 2), start: clock.startOf(clock.monday(week) + 1) }
}
/** Before anybody came, others had one of their own. */
export const contest = ours('tournament', (): Contest => {
  const { start } = planOf(clock.week() - 1)
  return { row: 1, start, times: arenaHegemony[1]!.times, entrants: unplaced(challengers(start)), isPaid: false, due: 0, champions: [] }
})
export const rounds = ours('tournamentRounds', () => [] as Round[])
export const fights = ours('tournamentFights', () => ({}) as Record<number, Kept>)
archives.push((id) => fights()[id])
/** The player's best place ever. */
export const best = own('tournamentBest', () => ({ place: 0 }))

export const rowOf = ({ row }: Contest) => arenaHegemony[row]!
const phases = Object.values(PHASE)
const lengthOf = ({ times }: Contest) => phases.reduce((sum, phase) => sum + times[phase]!, 0)
const lastOf = (of: Contest) => rowOf(of).selection + KNOCKOUTS - 1
const endOf = (of: Contest) => of.start + lengthOf(of) * (lastOf(of) + 1)
/** Its round, from 0, and the phase of that with its end. */
export const momentOf = (of: Contest) => {
  const now = clock.second()
  const round = Math.min(lastOf(of), Math.max(0, Math.floor((now - of.start) / lengthOf(of)))) // developers turn the clock back, too
  let end = of.start + round * lengthOf(of)
  for (const phase of phases) {
    end += of.times[phase]!
    if (now < end) return { round, phase, end, isOver: false }
  }
  return { round, phase: PHASE.battle, end, isOver: true }
}
export const stageOf = (of: Contest, round: number) => {
  const { selection } = rowOf(of)
  return round < selection ? { matchStage: STAGE.selection, round: round + 1 } : { matchStage: STAGE.last32 + round - selection, round: 0 }
}
/** Everybody, the best first. */
export const ranking = ({ entrants }: Contest) => [...entrants].sort((a, b) => b.score - a.score)
export const placeOf = (of: Contest, id: number) => ranking(of).findIndex((one) => one.id === id) + 1

// ---- Its course

/** Whoever comes into the arena while the selection lasts takes the place of somebody whom nobody plays. */
const admit = ({ entrants }: Contest) => {
  for (const id of challengers(clock.second())) {
    if (!isPlayer(id) || entrants.some((one) => one.id === id)) continue
    const last = entrants.findLast((one) => !isPlayer(one.id))
    if (last) Object.assign(last, { id, score: 0 })
  }
}
/** In this order neighbours meet, then the winners of neighbours: the first and the second not before the final. */
const seeded = (count: number): number[] => (count === 1 ? [0] : seeded(count / 2).flatMap((place) => [place, count - 1 - place]))
const pairsOf = (of: Contest, round: number) => {
  const { selection } = rowOf(of)
  if (round > selection) return rounds()[round - 1]!.matches.map(({ winner }) => winner)
  if (round === selection) return seeded(FEW).map((place) => ranking(of)[place]!.id)
  if (momentOf(of).round === round) admit(of) // nobody was in one that he slept through
  const draw = rng(`tournament ${of.start} ${round}`)
  return idsOf(
    of.entrants.map((one) => ({ ...one, lot: draw() })).sort((a, b) => b.score - a.score || a.lot - b.lot), // equals meet
  )
}
export const strengthOf = (id: number) => (isThere(id) ? opponentOf(id).fightValue : 0)
/** That the left one wins, as lookers-on see it. */
const chanceOf = ([left, right]: Match['sides']) => {
  const [own, other] = [strengthOf(left) ** 2, strengthOf(right) ** 2]
  return Math.min(0.85, Math.max(0.15, own / (own + other || 1)))
}
const pair = (of: Contest, round: number): Round => {
  const ids = pairsOf(of, round)
  const matches = Array.from(
    { length: ids.length / 2 },
    (_, i): Match => ({ id: newId(), sides: [ids[2 * i]!, ids[2 * i + 1]!], winner: 0 }),
  )
  const chances = matches.map(({ sides }) => chanceOf(sides))
  const open = chances.map((chance) => Math.abs(chance - 0.5))
  const bet = open.indexOf(Math.min(...open))
  const crowd = Math.round(CROWD * chances[bet]!)
  return { matches, bet, crowd: [crowd, CROWD - crowd], stakes: {} }
}
export const teamOf = (id: number) => (isThere(id) && defendersOf(id, KIND)[0]) || { warriors: [] }
const winnerOf = ({ id, sides }: Match, isSeen: boolean) => {
  const [left, right] = sides
  if (!isSeen) return rng(`match ${id}`)() < chanceOf(sides) ? left : right
  const teams = structuredClone([teamOf(left), teamOf(right)] as const)
  if (!teams[0].warriors.length) return right
  if (!teams[1].warriors.length) return left
  const fight: Kept = { id, type: KIND, battleId: 0, seed: id, teams: [[...teams]], told: {} }
  fights()[id] = fight
  return recordOf(fight).record.reports[0]!.whoWin === PLAYER ? left : right
}
export const totalsOf = ({ matches, bet, crowd, stakes }: Round) =>
  matches[bet]!.sides.map((id, i) => Object.values(stakes).reduce((sum, on) => sum + (on[id] ?? 0), crowd[i]!))
/** What a player got out of a round that is over, and what he had bet in it. */
export const gainOf = (round: Round, player: number) => {
  const { sides, winner } = round.matches[round.bet]!
  const on = round.stakes[player] ?? {}
  const won = Math.floor((on[winner] ?? 0) * oddsOf(totalsOf(round), sides.indexOf(winner)))
  return { won, bet: Object.values(on).reduce((sum, num) => sum + num, 0) }
}
const play = (me: Me, of: Contest, number: number) => {
  const round = rounds()[number]!
  const { selection } = rowOf(of)
  const scores = new Map(of.entrants.map((one) => [one.id, one]))
  for (const [i, match] of round.matches.entries()) {
    // Nobody can look at the others.
    match.winner = winnerOf(match, number >= selection || i === round.bet || match.sides.some(isPlayer))
    scores.get(match.winner)!.score += number < selection ? WIN.selection : WIN.knockout
  }
  for (const id of Object.keys(round.stakes).map(Number).filter(isPlayer)) {
    const { won } = gainOf(round, id)
    const one = me.to(id)
    const coins = { id: QUIZ_COIN, num: won }
    if (won && one !== me && !lines.has(id)) post(one, '竞猜所得;争霸擂台', '主公慧眼，所押之人已然胜出，所得竞猜币随信奉上。', coins)
    else if (won) one.give([coins])
    one.pushAfter('WAR_ARENA_BET_TIP', { num: won, round: stageOf(of, number).round })
  }
}
export const faceOf = (playerId: number) => {
  if (!isThere(playerId)) return { playerId: 0, playerName: '', head: '', headFrame: 0, isRobot: 1 }
  const { playerName, head, wearHeadFrame: headFrame } = opponentOf(playerId)
  return { playerId, playerName, head, headFrame, isRobot: Number(isRobot(playerId)) }
}
/** The next one, once a contest is over. */
export const nextPlan = () => {
  const plan = planOf(clock.week())
  return plan.start > clock.second() ? plan : planOf(clock.week() + 1)
}
/** Whoever comes later finds it in his letters. */
const NEWS = 60
const settle = (me: Me, of: Contest) => {
  const all = idsOf(ranking(of))
  Object.assign(of, { isPaid: true, champions: all.slice(0, 3) })
  for (const [i, id] of all.entries()) {
    const place = i + 1
    const section = Object.values(rowOf(of).rank).find(({ ranking: [row] }) => row!.min <= place && place <= row!.max)
    if (!isPlayer(id) || !section) continue
    const mine = best(me.to(id))
    mine.place = Math.min(mine.place || place, place)
    post(me.to(id), '巅峰争霸奖励;争霸擂台', `群雄逐鹿，胜负已分。主公最终位列第${place}名，特奉上奖励。`, ...section.breakReward)
  }
  if (clock.second() > endOf(of) + NEWS) return
  const news = { topThreeList: of.champions.map(faceOf), time: nextPlan().start }
  for (const id of lines.keys()) me.to(id).pushAfter('WAR_ARENA_END_TIP', news)
}
/** As far as the time has come. */
const goOn = (me: Me) => {
  const of = contest()
  if (of.isPaid || clock.second() < of.due) return // most requests find it as it was
  const { round, phase, end, isOver } = momentOf(of)
  for (let number = 0; number <= round; number++) {
    rounds()[number] ??= pair(of, number)
    const isDue = number < round || phase === PHASE.battle
    if (isDue && !rounds()[number]!.matches[0]!.winner) play(me, of, number)
  }
  of.due = end
  if (isOver) settle(me, of)
}
const begin = (row: number, start: number, times = arenaHegemony[row]!.times) => {
  const before = contest()
  const all = challengers(start)
  const ids = arenaHegemony[row]!.realm === 1 ? all : [...new Set([...idsOf(ranking(before)), ...all])].filter(isThere).slice(0, FEW)
  Object.assign(before, { row, start, times, entrants: unplaced(ids), isPaid: false, due: 0 })
  rounds().length = 0
  for (const id of Object.keys(fights())) delete fights()[Number(id)]
}
export const now = (me: Me) => {
  goOn(me)
  const { row, start } = planOf(clock.week())
  const of = contest()
  if (of.isPaid && of.start < start && start <= clock.second()) {
    begin(row, start)
    goOn(me)
  }
  return of
}
ringAt(() => {
  const { tournament } = world.ours as { tournament?: Contest }
  return tournament && [momentOf(tournament), clock.day()]
})
/** One begins at once, with phases of a minute: 1 with a selection, 2 without. */
commands.tournament = (me, row = 1) => {
  if (!arenaHegemony[row]) refuse('unknown')
  now(me)
  begin(row, clock.second(), Object.fromEntries(phases.map((phase) => [phase, 60])))
  goOn(me)
}
