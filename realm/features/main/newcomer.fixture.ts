/*
 * Builds a simulated player for tests, who acts only through the same request handlers that the
 * client calls. All handlers are merged into one table, and ask runs one of them inside turn and
 * turns a refusal into undefined. The methods therefore simply try things and go by whether they
 * were accepted: train, grow and fight keep no rules of their own about prices or levels. The
 * lineup is worked out afresh at each use, so it follows every new hero and level.
 */
import '#net/all'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { enter } from '../../server/enter'
import { type Answers, LEVEL, type Refusal, turn } from '../../server/play'
import type { Player } from '../../server/world'
import { functionOpen } from '../../tables/functionOpen'
import { equip } from '../../tables/gear/equip'
import { storyTasks, task } from '../../tables/task'
import { equips } from '../gear/bag'
import { type Hero, heroes } from '../heroes/heroes'
import { stage } from './stages'

/**
 * Loaded eagerly, because importing a feature also runs its hooks on shared lists such as
 * onChange. Tests and fixtures stay out, or this file would match its own pattern.
 */
const files = import.meta.glob<Answers>(['../**/*.ts', '!../**/*.{test,fixture}.ts'], { eager: true, import: 'default' })
const answers = Object.assign({}, ...Object.values(files)) as Record<string, (...all: unknown[]) => unknown>
const MAIN = BattleType.MAIN_INS_FIGHT
/**
 * Cells count from 1, as in the lineup text: the strongest hero goes to cell 2, which is index 1
 * of the list.
 */
const CELLS = [2, 5, 8, 1, 3]
/**
 * Rows of type 5 are the ones PASS_REWARD_RECEIVE accepts.
 */
const stageRewards = Object.values(task).flatMap(({ id, type }) => (type === 5 ? id : []))

/** A new role that does by itself what the screens offer. */
export const newcomer = () => {
  let player!: Player
  const sit = (one: Player) => {
    player = one
  }
  enter.CREATE_PLAYER({ account: { user: 1, roles: {}, history: [] }, server: 1, sit } as never)
  /** Undefined if it was refused. */
  const ask = (name: keyof Answers, ...args: unknown[]) => {
    let answer: unknown
    try {
      turn(player, (me) => {
        // A handler that returns nothing still yields an object here, so undefined can only mean a
        // refusal.
        answer = answers[name]!(me, ...args) ?? {}
        return new Uint8Array([0])
      })
    } catch (error) {
      // Refusals carry a code; an error without one is a real failure and must stop the test.
      if (!(error as Refusal).code) throw error
      return
    }
    return answer as Record<string, never>
  }
  const taken = new Set<number>()
  const once = (name: 'PASS_REWARD_RECEIVE' | 'TASK_REWARD_RECEIVE', id: number) => {
    // Only an accepted claim is remembered, so a reward refused as too early is tried again on the
    // next visit.
    if (!taken.has(id) && ask(name, [id])) taken.add(id)
  }
  const { id } = player
  ask('REGISTER_MODIFY_PLAYER', 0, 1, `新${id % 10_000}`, 1, 103)
  ask('ENTER_GAME')
  /** The strongest five, each of them once. */
  const lineup = () => {
    const all = [...heroes({ player })].sort((a, b) => b.fightValue - a.fightValue)
    // The list is already sorted by fight value, so the first hero found with a tid is the
    // strongest of that name. Two of one tid would get the lineup refused.
    return all.filter((hero, i) => all.findIndex(({ tid }) => tid === hero.tid) === i).slice(0, CELLS.length)
  }
  const prepare = () => {
    const list = Array.from({ length: 9 }, () => 0)
    for (const [i, { pid }] of lineup().entries()) list[CELLS[i]! - 1] = pid
    ask('LINEUP_SAVE', MAIN, [`1_1_[${list}]`], [], '', 0)
  }
  const dress = ({ pid }: Hero) => {
    for (const type of [1, 2, 3, 4]) {
      const [best] = equips({ player })
        .filter(({ itemId, belondTo }) => equip[itemId]!.type === type && (!belondTo || belondTo === pid))
        .sort((a, b) => equip[b.itemId]!.quality - equip[a.itemId]!.quality)
      // If the best piece is already on this hero, nothing needs to be asked.
      if (best && !best.belondTo) ask('UP_OR_DOWN_NEW_EQUIP', best.mid, 0, pid)
    }
  }
  const train = () => {
    for (const hero of lineup()) dress(hero)
    for (let risen = true; risen; ) {
      risen = false
      for (const { pid, level, breachLevel = 0 } of lineup().sort((a, b) => a.level - b.level))
        risen ||= !!(
          ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 0, level + 1) ?? ask('PARTNER_GENERAL_LEVEL_OR_BREAK', pid, 1, breachLevel + 1)
        )
    }
  }
  return {
    player,
    ask,
    lineup,
    get level() {
      return player.values[LEVEL]!
    },
    get next() {
      return stage({ player }).next
    },
    get power() {
      return lineup().reduce((sum, { fightValue }) => sum + fightValue, 0)
    },
    /** What he has of a thing or a currency. */
    has: (id: number) => player.values[id] ?? player.bag[id] ?? 0,
    isOpen: (func: number) => !!functionOpen[func] && player.values[LEVEL]! >= (functionOpen[func].playerLv ?? 0),
    get team() {
      return lineup().map(({ tid, level, breachLevel }) => `${tid}:${level}${breachLevel ? '+' : ''}`)
    },
    fight(kind: number = MAIN, param = String(stage({ player }).next)) {
      prepare()
      clock.shift += 90_000
      const won = ask('NEW_FIGHT_RECORD', kind, param)?.result === 1
      delete player.own.fights // nobody looks at them again, and each request copies all that he has
      return won
    },
    /** What waits with a red dot, then draws, equipment and levels. */
    grow() {
      for (const id of stageRewards) once('PASS_REWARD_RECEIVE', id)
      for (const id of storyTasks) once('TASK_REWARD_RECEIVE', id)
      ask('INCOME_RECEIVE')
      for (const pool of [2, 1]) ask('START_RECRUIT', pool, 1)
      train()
    },
    train,
  }
}
