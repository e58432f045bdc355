/*
 * Prepares two rich, high-level players and can stretch the event calendar so that runs of one
 * function leave no gap. The players are made through the ordinary entry request, then given
 * values, items and heroes inside a turn. The returned rally can be called repeatedly: it saves a
 * fresh lineup and restores legion membership through the features' own answers.
 */
import '#net/all'
import { BattleType } from '#battle/battle-type'
import type { Name } from '#net/messages'
import { clock } from '../../server/clock'
import { enter } from '../../server/enter'
import { type Answers, holders, LAST_CURRENCY, LEVEL, Refusal, turn } from '../../server/play'
import type { Player } from '../../server/world'
import { activityControl } from '../../tables/activityControl'
import { fighter } from '../../tables/fighter'
import { breachAt } from '../../tables/heroes/generals'
import { itemNew, KIND } from '../../tables/itemNew'
import { mainIns } from '../../tables/main/mainIns'
import { heroes, raise } from '../heroes/heroes'
import hall from '../legion/hall'
import { legionOf } from '../legion/legions'
import lineups from './lineups'
import { stage } from './stages'

const BAG_SIZE = 61
const EXP = 4
const BEST = 200
const CELLS = [2, 5, 8, 1, 3]
const answers = { ...hall, ...lineups } as Record<string, (...all: unknown[]) => unknown>
/**
 * A refusal is swallowed so that a caller may ask for what is not possible just now; other errors
 * still fail the run.
 */
const ask = (player: Player, name: Name & keyof Answers, ...args: unknown[]) => {
  try {
    turn(player, (me) => void answers[name]!(me, ...args))
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
}

/** Events follow each other without a break. */
export const neverEndingEvents = () => {
  const runs = Object.values(activityControl)
  for (const [i, run] of runs.entries()) {
    const next = runs[i + 1]
    // Compares neighbours, so runs of one function must stand together and in order of opening. A
    // run followed by one that opens at 5000 closes at 4999.
    if (next?.funcId === run.funcId) run.closeTime = String(Number(next.openTime) - 1)
    if (runs[i - 1]?.funcId !== run.funcId) run.openTime = '1'
  }
}

/** Two who have much of everything, strong heroes and most of the story behind them. */
export const veterans = () => {
  const players: Player[] = []
  const sit = (one: Player) => void players.push(one)
  const stages = Object.keys(mainIns).map(Number)
  for (const level of [60, 120]) {
    enter.CREATE_PLAYER({ account: { user: 1, roles: {}, history: [] }, server: 1, sit } as never)
    const player = players.at(-1)!
    player.values = { [LEVEL]: level, [BAG_SIZE]: 3000 }
    // With 130 stages, level 60 would stand at index 60 and level 120 at index 120.
    stage({ player }).next = stages[Math.floor((stages.length * level) / 130)]!
    turn(player, (me) => {
      for (let id = 1; id <= LAST_CURRENCY; id++) player.values[id] = id === EXP ? 0 : 1e7
      for (const { id, itemType } of Object.values(itemNew))
        if (id > LAST_CURRENCY && itemType !== KIND.hero) me.give([{ id, num: holders[itemType] ? 1 : 1000 }])
      me.give(Object.keys(fighter).flatMap((id) => Array(4).fill({ type: KIND.hero, id: Number(id), num: 1, extra: 5 })))
      const all = heroes(me)
      // Keeps the first copy of each tid, so the heroes raised, five at most, are different ones.
      const team = all.filter(({ tid }, i) => all.findIndex((one) => one.tid === tid) === i).slice(0, CELLS.length)
      for (const { pid } of team) raise(me, pid, { level: BEST, breachLevel: breachAt(BEST).breakTime, stars: 10 })
      return undefined
    })
  }
  const [leader, member] = players as [Player, Player]
  /** The strongest fight again, and whoever has left their legion finds another, if he may already. */
  const rally = () => {
    for (const player of players) {
      const all = [...heroes({ player })].sort((a, b) => b.fightValue - a.fightValue)
      const team = all.filter(({ tid }, i) => all.findIndex((one) => one.tid === tid) === i)
      // Cells 1 to 9 look up their place in CELLS: the strongest stands in cell 2, the fourth in
      // cell 1, and cells 4, 6, 7 and 9 get 0 for empty.
      const list = Array.from({ length: 9 }, (_, i) => team[CELLS.indexOf(i + 1)]?.pid ?? 0)
      ask(player, 'LINEUP_SAVE', BattleType.MAIN_INS_FIGHT, [`1_1_[${list}]`], [], '', 0)
    }
    if (players.every((player) => legionOf({ player }))) return
    // The legion must exist before the member applies, and the application before the leader
    // answers it.
    ask(leader, 'GROUP_CREATE', `盟${clock.second() % 10_000}`)
    ask(member, 'GROUP_APPLY', legionOf({ player: leader })?.id ?? 0)
    ask(leader, 'GROUP_APPLY_ANSWER', 1, member.id, 1)
  }
  return { players, rally }
}
