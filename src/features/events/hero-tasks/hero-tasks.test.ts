import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { noteOpenings, said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './hero-tasks.module'

const task = { des: '', para: 3, reward: [{ id: 5, num: 1 }], jumpId: 9 }
setTabDatas({ heroAccomplish: { 1: task, 2: task }, factors: { 39100: { value: '3,7' }, 39101: { value: '[4,203,1]' } } })
const { limitTaskDB: db, serverTimeDB } = DB.ins
Object.assign(DB.ins, { playerInfo: { level: 11 } })
const OPENED = 1_700_000_000
const DAY = 86_400
const at = (passed: number) => serverTimeDB.init(OPENED + passed, OPENED, 0)
const info = (states: number[], fightReward = 0) => ({
  fightReward,
  data: states.map((state, i) => ({ key: i + 1, value: state ? 3 : 1, valueStr: String(state) })),
})

beforeEach(() => {
  DB.ins.functionIds = [PC.LIMIT_TASK]
})

test('the window counts whole days from the opening second', () => {
  const seconds = [2 * DAY - 1, 2 * DAY, 7 * DAY, 7 * DAY + 1]
  const states = seconds.map((second) => {
    at(second)
    return [db.isOpen(), db.isEnd()]
  })
  expect(states).toEqual([
    [false, false],
    [true, false],
    [true, true],
    [false, true],
  ])
})

test('tasks are finished once each is done, claimed or not', () => {
  const isFinished = (...states: number[]) => {
    db.setInfo(info(states))
    return db.isFinishAllTask()
  }
  expect([isFinished(), isFinished(2, 0), isFinished(1, 2)]).toEqual([false, false, true])
})

test.each([
  ['nothing is known yet', [], 0, false, false],
  ['all is still to do', [0, 0], 0, true, false],
  ['one is done', [1, 0], 0, true, true],
  ['all are done', [1, 1], 0, true, true],
  ['the hero waits', [2, 2], 0, true, true],
  ['one is claimed, the other never done', [2, 0], 0, true, false],
  ['all is taken', [2, 2], 1, false, false],
])('%s: shown within the days, and after them', (_, states, hero, within, after) => {
  db.setInfo(info(states as number[], hero as number))
  at(3 * DAY)
  const isShown = db.isShow()
  at(8 * DAY)
  expect([isShown, db.isShow()]).toEqual([within, after])
  expect(db.getTasks().map(({ state }) => state)).not.toContain('open') // nothing is left to work for
})

test('they show themselves once, however often the player rises before he is free to look', () => {
  server.answer = () => info([0, 0])
  at(3 * DAY)
  db.setInfo(info([0, 0]))
  noteOpenings()
  const waiting: (() => void)[] = []
  Object.assign(ModuleMgr, { guideModule: { whenQuiet: (run: () => void) => waiting.push(run) } })
  for (const level of [11, 12]) {
    mvc.send('ROLE_LEVEL_CHANGE', level, level - 1)
    pass(3000)
  }
  expect(said).toEqual([])
  for (const run of waiting) {
    run()
    if (said.length) ModuleMgr.settingModule.saveClient(2, 1) // as the window does
  }
  expect(said).toEqual(['LimitTaskView'])
})
