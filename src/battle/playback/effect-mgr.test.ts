/*
 * Plays short fights through a fake server and reads the damage shown and the life left after set
 * spans of time. The tables, with their single clip, are set once for all cases. `play` pushes a
 * record whose first action holds the given events and passes time until that action has begun;
 * each test then passes time on its own and looks at unit 101, which starts with 5000.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { type BattleAction, type BattleEvent, BuffEvent, Hit, type Report } from '#battle/events'
import { onScreen } from '#battle/fights.fixture'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { DB, setTabDatas } from '#state'

const HP = 1
const SKILL = 7
const THUNDER = 8
const LANCE = 9
const PLAIN = 10
const clip = { delayTime: 300, dmgNum: [{ num: 3, delayTime: 0, time: 100, proportion: 10_000, type: 0 }] }
// The clip types 1 to 3 match keys in `effectshownew`, so SKILL, THUNDER and LANCE differ by their
// row there. PLAIN gets type 4, which has no row, and an `actType` of its own.
setTabDatas({
  effectnew: Object.fromEntries(
    [SKILL, THUNDER, LANCE, PLAIN].map((ID, i) => [
      ID,
      { ID, blankScreen: 0, sonId: { 1: { actType: ID === PLAIN ? 99 : 3, effRid: [{ name: 'blow', type: i + 1 }] } } },
    ]),
  ),
  effectshownew: {
    1: { aoe: 5, fly: 0, hit: 1, time: 3 },
    2: { aoe: 3, fly: 5, hit: 1, time: 3 },
    3: { aoe: 10, fly: 3, hit: 1, time: 3 },
  },
  fightRes: { blow: clip },
})
const event = (unitId: number, type: number, value: number, extra = 0): BattleEvent => ({ unitId, type, value, extra, actionDataList: [] })
/** Begins the first action. */
const play = (events: BattleEvent[], skillId = SKILL) => {
  // Closes the view that an earlier case may have left before the new record arrives.
  mvc.getView('BattleMainView')?.close()
  const one = { skinId: 0, instanceId: 0, level: 1, star: 1, hp: 5000, maxHp: 5000, position: 1 }
  const action = (of: BattleEvent[]): BattleAction => ({
    unitId: 1,
    skillId,
    buffId: -1,
    effectResults: [{ effectId: 1, events: of }],
  })
  // The second action would take 1 more life; the exact sums below hold only as long as it hasn't
  // struck.
  const report: Report = {
    fighters: [
      { ...one, unitId: 1, refId: 201, battleCamp: 2 },
      { ...one, unitId: 101, refId: 102, battleCamp: 1 },
    ],
    artifacts: [],
    beasts: [],
    beauties: [],
    rounds: [{ round: 0, actions: [action(events), action([event(101, HP, -1)])] }],
    whoWin: 2,
  }
  server.push('NEW_FIGHT_RECORD', { type: 4, result: 1, reports: [report] })
  while (!DB.ins.battleDB.curBattleCacheData?.curActionData) pass(1)
}
const life = () => ModuleMgr.battleNewModule.getEntity(101)!.fightDataVO.hp

test('what a strike sets off counts, also where nothing of it moves', () => {
  const answer = { unitId: 0, skillId: SKILL, buffId: -1, effectResults: [{ effectId: 1, events: [event(101, HP, -700)] }] }
  // 300 from the strike and 700 from the answer leave 5000 - 1000 = 4000.
  play([{ ...event(101, HP, -300), actionDataList: [answer] }], PLAIN)
  pass(280)
  expect(life()).toBe(4000)
})

test('a blow shows in portions that are rounded up, and takes life once, after the last', () => {
  play([event(101, HP, -1000)])
  // Read at 0, 130, 210 and 250 after the start. A third of 1000, rounded up, is 334, so three
  // portions show 1002, while life falls by exactly 1000.
  const seen = [0, 130, 80, 40].map((ms) => {
    pass(ms)
    return [DB.ins.battleDB.showTotalDamage, life()]
  })
  expect(seen).toEqual([
    [334, 5000],
    [668, 5000],
    [1002, 5000],
    [1002, 4000],
  ])
  expect(onScreen()).toBeTruthy()
})

test.each([
  ['healing counts at once, after the blow before it', [event(101, HP, -4990), event(101, HP, 100, Hit.heal)], 110],
  ['who has fallen rises with no more than he was given', [event(101, HP, -9000), event(101, HP, 100, Hit.heal)], 100],
  ['a miss takes nothing', [event(101, HP, 0, Hit.miss)], 5000],
  ['nor does what a shield bears whole', [event(101, BuffEvent.ABSORB_DAMAGE, 300), event(101, HP, 0)], 5000],
])('%s', (_, events, left) => {
  // 5000 - 4990 + 100 = 110. A blow of 9000 stops at 0 life, so the healing after it gives 100.
  play(events)
  pass(280)
  expect(life()).toBe(left)
})

test.each([
  ['thunder rises from who calls it and comes down', THUNDER, 2500, 3700],
  ['a lance flies through a whole line, and strikes as it gets there', LANCE, 400, 1500],
])('%s', (_, skill, before, after) => {
  play([event(101, HP, -1000)], skill)
  pass(before)
  // Still on its way: a blow that showed this early would fail here, not below.
  expect(DB.ins.battleDB.showTotalDamage).toBe(0)
  pass(after - before)
  expect(life()).toBeLessThan(5000)
})
