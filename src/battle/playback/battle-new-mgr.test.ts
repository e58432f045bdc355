/*
 * Plays made-up fights against a fake server and clock, and checks what appears and in which
 * order. `play` pushes one record, `pass` lets time run, `seen` gathers views, skill texts and
 * talks, and `shows` the calls of `doAction`. The tests share both: `play` empties `seen`, but
 * `shows` keeps its calls until a test clears it.
 */
import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#battle/battle.module'
import type { BattleAction, BattleEvent, Report } from '#battle/events'
import { onScreen } from '#battle/fights.fixture'
import { frame } from '#engine/clock'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { buffNew } from '#realm/tables/battle/buffNew'
import { effectnew } from '#realm/tables/battle/effectnew'
import { effectshownew } from '#realm/tables/battle/effectshownew'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import '#shared'
import { setTabDatas } from '#state/tables'
import { BattleNewMgr } from './battle-new-mgr'

// The talk's 7 is also the battleId that `play` sends, and its para 201 the refId of unit 1.
setTabDatas({ buffNew, effectnew, effectshownew, fighter, skillNew, battleTalk: { 7: { talk: { 1: { para: 201, des: '关羽在此' } } } } })
const driver = BattleNewMgr.getIns()
const { effectMgr } = driver
const seen: string[] = []
/**
 * Objects are left out, so a notice that carries an entry is noted by its words alone, while a
 * skill's text is added: skill 七进七出.
 */
const note =
  (what: string) =>
  (...values: unknown[]) =>
    void seen.push([what, ...values.filter((one) => typeof one !== 'object')].join(' '))
/**
 * Taken before `open` is replaced below, or the new one would call itself without end.
 */
const open = mvc.open as (name: string, param: unknown) => void
Object.assign(mvc, {
  open(name: string, param: unknown) {
    if (name !== 'BattleMainView') seen.push(name)
    open(name, param)
  },
})
mvc.on('ARTIFACT_SKILL_END', note('artifact done'))
mvc.on('BATTLE_SHOW_START_TALK', ({ tab, callBack }) => {
  seen.push(tab.des)
  // No player is there to end the talk, so it is answered at once.
  callBack.execute()
})
vi.spyOn(effectMgr!, 'showSkillText').mockImplementation((_, { floatType }) => note('skill')(floatType))
/**
 * Watches without replacing: the real `doAction` runs unless a test swaps it for one call.
 */
const shows = vi.spyOn(effectMgr!, 'doAction')

const HP = 1
const THE_WARNING = 3000
const hit = (unitId: number): BattleEvent => ({ type: HP, unitId, value: -10, extra: 0, actionDataList: [] })
/**
 * Each further argument is one effect, numbered from 1. With a skillId of 0 the action carries
 * buff 2 instead of a skill.
 */
const act = (unitId: number, skillId: number, ...results: BattleEvent[][]): BattleAction => {
  return { unitId, skillId, buffId: skillId ? -1 : 2, effectResults: results.map((events, i) => ({ effectId: i + 1, events })) }
}
const play = (...actions: BattleAction[]) => {
  const one = { skinId: 0, instanceId: 0, level: 1, star: 1, hp: 100, maxHp: 100 }
  const report: Report = {
    fighters: [
      { ...one, unitId: 1, refId: 201, battleCamp: 2, position: 1 },
      ...[1, 2, 3].map((position) => ({ ...one, unitId: 100 + position, refId: 102, battleCamp: 1, position })),
    ],
    artifacts: [{ artifactId: 21, refId: 1, skinId: 0, position: 1, battleCamp: 2 }],
    beasts: [],
    beauties: [{ unitId: 40, mainBeautySkill: 2_701_001, beautyRefIds: [1] }],
    rounds: [{ round: 0, actions }],
    whoWin: 2,
  }
  // Emptied before the push, so that nothing is lost which the new fight may do at once.
  seen.length = 0
  server.push('NEW_FIGHT_RECORD', { type: 4, result: 1, battleId: 7, reports: [report] })
}

test('skills are called once, dashes follow on each other, cut-ins and talks come first', () => {
  play(
    act(21, 1_403_001, [hit(101)], [hit(102)]),
    act(1, 203_002, [hit(101)], [hit(102)], [hit(103)]),
    act(40, 2_701_001, [{ ...hit(1), value: 5 }]),
    act(40, 2_702_001, [{ ...hit(1), value: 5 }]),
    act(0, 0, [hit(1)]),
  )
  shows.mockClear()
  pass(20_000)
  expect(seen).toEqual([
    'BattleArtifactSkillWarnView',
    'artifact done',
    'skill 七进七出',
    '关羽在此',
    'skill 倾国倾城',
    'BattleBeautySkillWarnView',
    'skill 红袖添香',
    'BattleNewSuccessView',
  ])
  // The effects number 2 + 3 + 1 + 1 + 1 = 8. Only the second and third of unit 1's dash are
  // follow-ups; the artifact's second isn't.
  expect(shows.mock.calls.map(([, , isFollowUp]) => isFollowUp)).toEqual([false, false, false, true, true, false, false, false])
})

test('what never calls back holds the fight up for ten seconds, and its results show all the same', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  let late = () => {}
  // Keeps the callback of the first action instead of calling it, so that the fight has to wait.
  shows.mockImplementationOnce((_, back) => {
    late = back
  })
  play(act(1, 201_001, [hit(101)]), act(1, 201_001, [hit(101)]))
  // 12,900 ms falls just short of 3000 + 10,000. The 300 more below pass that limit: one error is
  // logged and the index moves on.
  pass(THE_WARNING + 9900)
  const left = () => [onScreen()?.curIndex, error.mock.calls.length]
  expect(left()).toEqual([1, 0])
  pass(300)
  expect(left()).toEqual([2, 1])
  // The action has been given up by now, so its late answer mustn't move the index again.
  late()
  expect(left()).toEqual([2, 1])
  pass(3000)
  expect(seen.at(-1)).toBe('BattleNewSuccessView')
  error.mockRestore()
})

test('a picture that comes very late in a cut-in costs no strike', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  play(act(21, 1_403_001, [hit(101)]), act(1, 201_001, [hit(101)]))
  // Small steps stop as soon as the cut-in opens, so that the long frame falls within it.
  while (!seen.includes('BattleArtifactSkillWarnView')) pass(33)
  shows.mockClear()
  // A single frame longer than the limit of ten seconds: the artifact's strike still comes, just
  // once, and no error is logged.
  frame(11_000)
  expect([shows.mock.calls.length, error.mock.calls]).toEqual([1, []])
  pass(9000)
  expect([shows.mock.calls.length, error.mock.calls, seen.at(-1)]).toEqual([2, [], 'BattleNewSuccessView'])
  error.mockRestore()
})
