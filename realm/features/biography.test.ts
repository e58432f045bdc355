/*
 * Plays through a hero's story in one long test in which each step builds on the state left by
 * those before it. Requests go through a turn for a handmade player, and a refusal comes back as
 * its error code, so that answers and refusals can be compared alike. The order of the steps
 * matters: the hero is given, the story and its chapter are opened, and victories are spent until
 * none is left for the day.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import '#net/all'
import { startFight } from '../fights/rivals'
import { type Refusal, turn } from '../server/play'
import { type Player, world } from '../server/world'
import { mythChapter } from '../tables/biography'
import { errors } from '../tables/error'
import { KIND } from '../tables/itemNew'
import answers from './biography'
import { heroes, raise } from './heroes'
import lineups from './lineups'

const ID = 1_000_011
const player = { id: ID, values: { 2: 100 }, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[ID] = player
const act = <T>(run: (me: Parameters<Parameters<typeof turn>[1]>[0]) => T) => {
  let answer: T | number = 0
  try {
    turn(player, (me) => {
      answer = run(me)
      return new Uint8Array([0])
    })
  } catch (error) {
    // Only errors that carry a code count as refusals. Others are thrown on, so a real crash fails
    // the test instead of passing for an answer.
    if (!(error as Refusal).code) throw error
    answer = (error as Refusal).code
  }
  return answer as T & number
}
const ask = (name: keyof typeof answers, ...args: unknown[]) =>
  act((me) => (answers[name] as (...all: unknown[]) => Record<string, unknown>)(me, ...args))
const base = () => ask('PARTNER_HISTORY_BASE_INFO')

test('a story opens with its hero, stage by stage, for a limited number of victories a day', () => {
  const [TYPE, GUANYU, COUNSEL, CAOCAO] = [1, 201, 2, 101]
  const [first, second] = Object.keys(mythChapter[GUANYU]!.chapter).map(Number) as [number, number]
  // A stage's id is its chapter's id times ten plus its number, so stage 2 of chapter 3 would be
  // 32.
  const fight = (stage: number, chapter = first) =>
    act((me) => startFight(me, BattleType.MYTH_STORY, [TYPE, GUANYU, GUANYU, chapter, chapter * 10 + stage].join('_')))

  expect(ask('PARTNER_OPEN_HISTORY', TYPE, GUANYU)).toBe(errors.hero.code)
  act((me) => me.give([GUANYU, CAOCAO].map((id) => ({ id, num: 1, extra: 10, type: KIND.hero }))))
  // The two heroes just given are expected at the end of the list, in the order they were given.
  const [guanyu, caocao] = heroes({ player }).slice(-2)
  act((me) => [guanyu!, caocao!].map(({ pid }) => raise(me, pid, { level: 200 })))
  expect(ask('PARTNER_OPEN_HISTORY', COUNSEL, GUANYU), 'a type that has him not').toBe(errors.unknown.code)
  expect(ask('PARTNER_OPEN_HISTORY', TYPE, GUANYU)).toMatchObject({ data: { unLock: 2 } })
  expect(fight(1), 'before its chapter').toBe(errors.early.code)
  expect(ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, second)).toBe(errors.early.code)
  ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, first)
  expect(fight(2), 'before the first').toBe(errors.early.code)

  // Fills the second of nine places with the hero and leaves the others empty, replacing the
  // lineup saved before.
  const field = (pid: number) => act((me) => lineups.LINEUP_SAVE!(me, BattleType.MYTH_STORY, [`1_1_[0,${pid},0,0,0,0,0,0,0]`], [], '', 0))
  field(caocao!.pid)
  expect(fight(1), 'nobody of the camp').toBe(errors.lineup.code)
  field(guanyu!.pid)
  const power = () => heroes({ player }).find(({ tid }) => tid === GUANYU)!.fightValue
  const before = power()
  expect(fight(1)).toMatchObject({ result: 1, extraInfo: { star: [21, 101] } })
  // Four victories are left of five: the refused fights above have cost none.
  expect(base()).toMatchObject({ fightNum: 4, score: 15, lv: 0, extraAttrIns: [first * 10 + 1] })
  expect(power()).toBeGreaterThan(before)
  expect(fight(1), 'again').toBe(errors.early.code)
  fight(2)
  fight(3)
  // With three victories the first chapter is complete, and its reward shows as ready to be drawn.
  expect(base()).toMatchObject({ fightNum: 2, lv: 1, chapterReward: [{ key: first, value: 1 }] })
  expect(ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, second)).toBe(errors.early.code)
  ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, first)
  expect([ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, first), ask('PARTNER_DRAW_LV_REWARD', 2)]).toEqual([
    errors.taken.code,
    errors.early.code,
  ])

  // The same request was refused earlier, when the first chapter was still unfinished.
  ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, second)
  fight(1, second)
  fight(2, second)
  // Three victories in the first chapter and two in this one have used up the five. The bought one
  // then lets the third stage be won.
  expect(fight(3, second), 'no victory is left').toBe(errors.soldOut.code)
  expect(ask('PARTNER_BUY_FIGHT_NUM')).toEqual({ buyNum: 1, fightNum: 1 })
  expect(fight(3, second)).toMatchObject({ result: 1 })
})
