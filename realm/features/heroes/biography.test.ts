/*
 * Plays one hero's biography from the first refusal to the last bought victory, then checks the
 * news of heroes who can have a story. Each fight goes through the saving of a lineup, which
 * answers with an error code when it is refused. The first test is one long day: the victories
 * counted in its later steps include those of the earlier ones.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { mythChapter } from '../../tables/heroes/biography'
import { KIND } from '../../tables/itemNew'
import lineups from '../main/lineups'
import biography from './biography'
import own, { heroes } from './heroes'

test('a story opens with its hero, stage by stage, for a limited number of victories a day', () => {
  const [TYPE, GUANYU, COUNSEL, CAOCAO, JADE] = [1, 201, 2, 101, 2]
  const { player, ask, give } = playerWith(1_000_011, own, biography, lineups)
  give([JADE, 100])
  const [first, second] = Object.keys(mythChapter[GUANYU]!.chapter).map(Number) as [number, number]
  const hero = (tid: number) => heroes({ player }).find((one) => one.tid === tid)!
  const fight = (stage: number, chapter = first, tid = GUANYU) => {
    // The parts are type, hero, hero again, chapter and stage, and a stage's id is its chapter's
    // id times ten plus its place.
    const param = [TYPE, GUANYU, GUANYU, chapter, chapter * 10 + stage].join('_')
    const team = `1_1_[0,${hero(tid).pid},0,0,0,0,0,0,0]`
    return ask('LINEUP_SAVE', BattleType.MYTH_STORY, [team], [], param, BattleType.MYTH_STORY)
  }
  const base = () => ask('PARTNER_HISTORY_BASE_INFO')

  expect(ask('PARTNER_OPEN_HISTORY', TYPE, GUANYU)).toBe(errors.hero.code)
  give([GUANYU, 1, 10], [CAOCAO, 1, 10])
  hero(GUANYU).level = 200
  ask('PARTNER_GENERAL_LOCK', hero(GUANYU).pid, false) // reckons his strength anew
  expect(ask('PARTNER_OPEN_HISTORY', COUNSEL, GUANYU), 'a type that has him not').toBe(errors.unknown.code)
  expect(ask('PARTNER_OPEN_HISTORY', TYPE, GUANYU)).toMatchObject({ data: { unLock: 2 } })
  // The biography is open by now, but its first chapter has yet to be unlocked by a request of its
  // own.
  expect(fight(1), 'before its chapter').toBe(errors.early.code)
  expect(ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, second)).toBe(errors.early.code)
  ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, first)
  expect(fight(2), 'before the first').toBe(errors.early.code)
  expect(fight(1, first, CAOCAO), 'nobody of the camp').toBe(errors.lineup.code)

  const before = hero(GUANYU).fightValue
  fight(1)
  // One victory of five is used, and a stage won with all it asks for scores 15, not 10.
  expect(base()).toMatchObject({ fightNum: 4, score: 15, lv: 0, extraAttrIns: [first * 10 + 1] })
  expect(hero(GUANYU).fightValue).toBeGreaterThan(before)
  // A stage won whole cannot be fought again, and the refusal uses up no victory.
  expect(fight(1), 'again').toBe(errors.early.code)
  fight(2)
  fight(3)
  // A value of 1 marks a reward that is earned but not yet taken.
  expect(base()).toMatchObject({ fightNum: 2, lv: 1, chapterReward: [{ key: first, value: 1 }] })
  expect(ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, second)).toBe(errors.early.code)
  ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, first)
  expect([ask('PARTNER_DRAW_CHAPTER_REWARD', GUANYU, first), ask('PARTNER_DRAW_LV_REWARD', 2)]).toEqual([
    errors.taken.code,
    errors.early.code,
  ])

  ask('PARTNER_UN_LOCK_HISTORY', TYPE, GUANYU, GUANYU, second)
  fight(1, second)
  fight(2, second)
  // Three victories in the first chapter and two here make the five of the day.
  expect(fight(3, second), 'no victory is left').toBe(errors.soldOut.code)
  // One bought victory gives 5 + 1 - 5 = 1 left.
  expect(ask('PARTNER_BUY_FIGHT_NUM')).toEqual({ buyNum: 1, fightNum: 1 })
  fight(3, second)
  expect(base()).toMatchObject({ fightNum: 0 })
})

test('a hero’s story is told of when he is won, whatever his number, and once', () => {
  const { player } = playerWith(1_000_012, own, biography)
  const win = (id: number) => {
    const told: string[] = []
    turn(player, (me) => {
      // Replaced inside the turn, before the hero is given, so that the names of messages sent on
      // account of the gift are gathered.
      me.pushAfter = (name) => void told.push(name)
      me.give([{ type: KIND.hero, id, num: 1, extra: 5 }])
      return undefined
    })
    return told.filter((name) => name === 'PARTNER_UNLOCK_HISTORY_MSG').length
  }
  // The second copy of 101 is no news, because he was told of the first time.
  expect([win(201), win(101), win(101)]).toEqual([1, 1, 0])
})
