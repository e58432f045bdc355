/*
 * Lets players climb towers floor by floor, by a fight or, when strong enough, without one, and
 * pays for sweeps and clearances. Both ways of climbing end in one function that notes the record,
 * raises the floor, counts the day's passes and hands back the reward for its caller to pay. A
 * player's floors last, while sweeps and passes are counted per day. Records are shared by all
 * players, and rankings read the floors directly. Loading the module also registers the fight, the
 * boards and the score for a battle pass.
 */
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { boardOf, lineupOf, MAIN, readFloor, sureUpTo } from '#features/pve/tower/rules'
import { PC } from '#state/function-ids'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { board, looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, claim, INGOT, type Me, opens, ours, own, refuse, today } from '../../server/play'
import { type Player, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { battleOf, isOpenOn, passesOf, SWEEPS, TOWER_CARD, tower, towerReward } from '../../tables/pve/tower'
import { COUNT } from '../../tables/task'
import { passScores } from '../commerce/battle-pass'
import { privilegeOf } from '../commerce/privilege-cards'
import { heroes as heroesOf } from '../heroes/heroes'
import { addBoard } from '../pvp/leaderboards'

type Of = { player: Player }
const TYPES = Object.keys(tower).map(Number)
/** By tower: the highest floor that was cleared, the second at which that was, and the floors whose clearance was rewarded. */
const climbs = own('towers', () => ({}) as Record<number, { floor: number; since?: number; rewarded: number[] }>)
/**
 * The unknown tower is refused before the entry is created, so a bad number leaves no trace in the
 * player's data.
 */
export const climbOf = (me: Of, type: number) => {
  if (!tower[type]) refuse('unknown')
  climbs(me)[type] ??= { floor: 0, rewarded: [] }
  return climbs(me)[type]!
}
const sweeps = today('towerSweeps', () => ({ done: 0, bought: 0 }))
/** Floors cleared today, by tower. */
const cleared = today('towerFloors', () => ({}) as Record<number, number>)
/**
 * Does not go below 0, even if passes were used under a privilege that is gone. A tower whose
 * passesOf is 0 has no daily limit; callers test for that before they go by this number.
 */
const passesLeft = (me: Me, type: number) =>
  Math.max(0, passesOf(type) + privilegeOf(me, TOWER_CARD.id, TOWER_CARD.right) - (cleared(me)[type] ?? 0))
const sweepsLeft = (me: Me, type: number) => (type === MAIN ? SWEEPS.free + sweeps(me).bought - sweeps(me).done : 0)
const told = (me: Me, type: number) => {
  const { floor, rewarded } = climbOf(me, type)
  return {
    towerType: type,
    curLayers: floor,
    rewardeds: rewarded,
    sweepTimes: sweepsLeft(me, type),
    buyTimes: type === MAIN ? sweeps(me).bought : 0,
    remainPassTimes: passesLeft(me, type),
  }
}

const STRANGERS = { main: 70, camp: 35 }
/**
 * Reads without climbOf, so that ranking someone doesn't create an entry for a tower he hasn't
 * entered.
 */
const climbers = (type: number) => board((of) => climbs(of)[type]?.floor ?? 0, type === MAIN ? STRANGERS.main : STRANGERS.camp)
/** Strangers took so many seconds for a floor. */
const PACE = 60
const sinceOf = (type: number, id: number, floor: number) => {
  const player = world.players[id]
  // Whoever isn't among the world's players is a stranger, and his time is made up: floor 30 gives
  // 30 * 60 = 1800 seconds after the opening, but no later than now.
  return player ? (climbs({ player })[type]?.since ?? 0) : Math.min(clock.second(), world.opened + PACE * floor)
}
/** Before how they look they say since when they have been so far. */
const climbersOf = (type: number) =>
  climbers(type).map((one) => ({ ...one, extend: `${sinceOf(type, one.playerId, one.score)}-${one.fashionId}-${one.sex}` }))
for (const type of TYPES) {
  const [kind, sort] = boardOf(type)
  addBoard(kind, sort, { list: () => climbersOf(type), scoreOf: (of) => climbs(of)[type]?.floor ?? 0 })
}
passScores[PASS.trial] = (me) => climbOf(me, MAIN).floor

/** Of each floor: who was there first, and who cleared it with the lowest fight value. */
const records = ours('towerRecords', () => ({}) as Record<string, { first: string; low: string; value: number }>)
/**
 * Until a record is stored, it is derived from the ranking of those who have come at least this
 * far. If there is nobody, both names are missing and the value is infinite, so that the first
 * real clearance beats it.
 */
const recordOf = (type: number, floor: number) => {
  const there = climbers(type).filter(({ score }) => score >= floor)
  // Sorting a copy matters, since the first entry of the unsorted list is read below.
  const low = there.toSorted((a, b) => a.fightValue - b.fightValue)[0]
  return (
    records()[`${type}-${floor}`] ?? {
      first: there[0]?.playerName,
      low: low?.playerName,
      value: low?.fightValue ?? Number.POSITIVE_INFINITY,
    }
  )
}
const note = (me: Me, type: number, floor: number) => {
  const { name } = me.player
  const { first = name, low = name, value: before } = recordOf(type, floor)
  const value = looks.fightValue(me)
  // Only a strictly lower value takes the record: against 5000, a 4999 replaces it and another
  // 5000 does not. Whoever was first stays first.
  records()[`${type}-${floor}`] = value < before ? { first, low: name, value } : { first, low, value: before }
}

/** What clearing a floor brings. */
const pass = (me: Me, type: number, floor: number) => {
  me.did(COUNT.floors)
  note(me, type, floor)
  Object.assign(climbOf(me, type), { floor, since: clock.second() })
  cleared(me)[type] = (cleared(me)[type] ?? 0) + 1
  return tower[type]!.num[floor]!.sReward
}
/** The highest floor up to which he needs no fight today. */
const sure = (me: Me, type: number) => {
  const { floor } = climbOf(me, type)
  if (!isOpenOn(type, clock.weekday())) return floor
  const pids = ranks.teamsOf(me, lineupOf(type))[0]?.warriors.map(({ pid }) => pid) ?? []
  // A hero in the lineup who isn't found counts as 0, which can only weaken the team.
  const team = pids.map((pid) => heroesOf(me).find((one) => one.pid === pid)?.fightValue ?? 0)
  return sureUpTo(tower[type]!.num, floor, passesOf(type) ? passesLeft(me, type) : Number.POSITIVE_INFINITY, team)
}

rivals[BattleType.TOWER_FIGHT] = (me, param) => {
  const [type, floor] = readFloor(param)
  const climb = climbOf(me, type)
  const { heroes } = tower[type]!.num[floor] ?? refuse('unknown')
  // From floor 4, floor 5 can be fought, 6 is too early and 4 is beaten. This comes before the day
  // is looked at, so a beaten floor is called beaten even in a closed tower.
  if (floor !== climb.floor + 1) refuse(floor > climb.floor ? 'early' : 'beaten')
  if (!isOpenOn(type, clock.weekday())) refuse('early')
  if (passesOf(type) && !passesLeft(me, type)) refuse('spent')
  return {
    battleId: battleOf(type, floor),
    teams: [holdersOf(battleOf(type, floor))],
    mine: ranks.teamsOf(me, lineupOf(type)).map((team) => ({ ...team, warriors: team.warriors.slice(0, heroes) })),
    after(won) {
      // A pass is used up by a win alone. Losing costs nothing and leaves the floor open for
      // another attempt.
      return won ? { rewards: pass(me, type, floor) } : {}
    },
  }
}

opens(PC.TOWER_ID, BattleType.TOWER_FIGHT)
export default answers(PC.TOWER_ID, {
  // Type 0 or none asks for all towers.
  TOWER_INFO: (me, type) => ({ type, statusInfoList: (type ? [type] : TYPES).map((one) => told(me, one)) }),
  TOWER_LAYER_INFO(_, type, specLayer) {
    if (!tower[type]?.num[specLayer]) refuse('unknown')
    const { first, low } = recordOf(type, specLayer)
    return { type, specLayer, firstClearancePlayerName: first, lowFightPlayerName: low }
  },
  TOWER_BUY_SWEEP_TIMES(me, type) {
    const today = sweeps(me)
    if (type !== MAIN) refuse('unknown')
    if (today.bought >= SWEEPS.more) refuse('soldOut')
    // The price goes by how many were bought today, and the last price holds once the list runs
    // out. Payment comes before the count is raised, so a refusal for lack of money leaves it
    // unchanged.
    me.take([{ id: INGOT, num: SWEEPS.prices[today.bought] ?? SWEEPS.prices.at(-1)! }])
    today.bought++
    return { type, buyTimes: today.bought, refTimes: sweepsLeft(me, type) }
  },
  TOWER_SWEEP(me, type) {
    const { floor } = climbOf(me, type)
    // Sweeps the highest cleared floor. At floor 0 there is no entry, which is refused as early
    // before the sweeps are looked at.
    const { sReward } = tower[type]!.num[floor] ?? refuse('early')
    if (sweepsLeft(me, type) < 1) refuse('spent')
    sweeps(me).done++
    return { type, refTimes: sweepsLeft(me, type), list: me.give(sReward) }
  },
  TOWER_QUICK_PASS(me) {
    const rewards = TYPES.flatMap((type) => {
      // The starting floor is read once, because pass raises the stored one on each step. From 0
      // with 40 sure floors, this clears 1 to 40 in order, each with its own record and reward.
      const { floor } = climbOf(me, type)
      return Array.from({ length: sure(me, type) - floor }, (_, i) => pass(me, type, floor + 1 + i)).flat()
    })
    if (!rewards.length) refuse('early')
    me.give(rewards, SHOW.window)
    return {}
  },
  TOWER_REWARD(me, type, floor) {
    const climb = climbOf(me, type)
    const { clearanceReward_cli: reward = [] } = towerReward[type]!.number[floor] ?? {}
    if (!reward.length) refuse('unknown')
    if (floor > climb.floor) refuse('early')
    // The claim stands before the gift: a repeated one is refused here, and nothing is paid twice.
    claim(climb.rewarded, floor)
    me.give(reward, SHOW.window)
    return { type, rewardeds: climb.rewarded }
  },
})
