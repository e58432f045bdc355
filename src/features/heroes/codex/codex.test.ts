import { expect, test } from 'vitest'
import '#features/heroes/roster/cultivation.module'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import '#said'
import { DB, setTabDatas } from '#state'
import './codex.module'

const row = (more: object) => ({
  name: '',
  camp: 1,
  fightType: 1,
  quality: 60,
  talent: 90,
  talentLevel: 5,
  show: 1,
  initialStar: 5,
  ...more,
})
setTabDatas({
  factors: { 30899: { value: '5:80:神将;3:40:良将' } },
  fighter: {
    1: row({ id: 1 }),
    2: row({ id: 2, order: 9, camp: 2 }),
    3: row({ id: 3, talent: 99 }),
    4: row({ id: 4, talentLevel: 3, fightType: 2 }),
    5: row({ id: 5, show: 3 }),
    6: row({ id: 6, show: 4 }),
    7: row({ id: 7, show: 0 }),
    8: row({ id: 8, quality: 10 }),
  },
})
Object.assign(DB.ins, { serverTimeDB: { getNowDayTime: () => 3, nowServerSecond: 0 } })

test('the codex lists who may be known today, by grade, order and aptitude', () => {
  const { rolesBookDB } = DB.ins
  const shown = (camp?: number, kind?: number) => {
    rolesBookDB.choose(camp, kind)
    return rolesBookDB.grades.map(({ name, heroes }) => [name, ...heroes.map(({ id }) => id)])
  }
  expect([shown(), shown(2), shown(0, 2)]).toEqual([
    [
      ['神将', 2, 3, 1, 5],
      ['良将', 4],
    ],
    [['神将', 2]],
    [['良将', 4]],
  ])
})

test('a reward waits until it has been taken, and no hidden hero keeps the dot alight', () => {
  const red = () => spots.red('roster/1')
  server.answer = (sender, [tids]) => ({
    states: sender.endsWith('States') ? [1, 2, 7].map((key) => ({ key, value: 0 })) : (tids as number[]).map((key) => ({ key, value: 1 })),
  })
  ModuleMgr.newRoleModule.takeServer()
  expect([DB.ins.rolesBookDB.toTake(), red()]).toEqual([[1, 2], true])
  ModuleMgr.newRoleModule.getRoleBookActiveReward([1, 2])
  expect([DB.ins.newRoleDB.tableStateMap.get(1), red()]).toEqual([1, false])

  pass(100)
  let asked = 0
  const take = () => ModuleMgr.newRoleModule.getRoleBookActiveReward([7])
  server.answer = () => void (++asked < 3 && take())
  take()
  expect(asked, 'a second tap before the answer would be refused').toBe(1)
})
