import { beforeEach, expect, test } from 'vitest'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import answers from '#realm/features/gear/totems'
import { heroes } from '#realm/features/heroes/heroes'
import { playerWith } from '#realm/server/test-player'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { totems, totemsLv, totemsUp } from '#realm/tables/gear/totems'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said } from '#said'
import { DB, setTabDatas } from '#state'
import './totems.module'

const WEI = 1
const SHU = 2
const GODS = 5
const COIN = 1
const PILL = 1013
const TALLY = 1015
const CAOCAO = 101
const ZHANGFEI = 204
const GOD = 501
const REFUSED = expect.any(Number)
setTabDatas({ attrName, fighter, itemNew, totems, totemsLv, totemsUp })
const { totemsDB } = DB.ins
beforeEach(() => totemsDB.toteamsInfoMap.clear())

test('a totem rises to its stage, advances with heroes of its camp, and its heroes gain what the page says', () => {
  const { player, ask, give } = playerWith(1_000_418, answers)
  const add = (tid: number, stars: number) => {
    give([tid, 1, stars])
    return heroes({ player }).at(-1)!.pid
  }
  const [guard, god] = [add(ZHANGFEI, 9), add(GOD, 9)]
  const attributes = (pid: number) => [...heroes({ player }).find((one) => one.pid === pid)!.attributes!]
  const before = { guard: attributes(guard), god: attributes(god) }
  expect(ask('TOTEMS_UP', SHU), 'nothing to pay with').toEqual(REFUSED)
  give([COIN, 100_000_000], [PILL, 9999], [TALLY, 999])
  expect(ask('TOTEMS_UP', GODS), 'it inherits').toEqual(REFUSED)
  const climb = () => {
    while (typeof ask('TOTEMS_UP', SHU) === 'object');
  }
  climb()
  expect(ask('TOTEM_BREAK', SHU, [guard]), 'nobody is asked for').toEqual(REFUSED)
  expect(ask('TOTEM_BREAK', SHU, [])).toEqual({ camp: SHU, breakThrough: 1, pids: [] })
  expect(ask('TOTEM_BREAK', SHU, [add(ZHANGFEI, 4)]), 'its level is too low').toEqual(REFUSED)
  climb()
  for (const wrong of [[], [add(CAOCAO, 4)], [add(ZHANGFEI, 5)]]) expect(ask('TOTEM_BREAK', SHU, wrong)).toEqual(REFUSED)
  const spent = add(ZHANGFEI, 4)
  expect(ask('TOTEM_BREAK', SHU, [spent])).toEqual({ camp: SHU, breakThrough: 2, pids: [spent] })
  expect(heroes({ player }).some(({ pid }) => pid === spent)).toBe(false)

  server.answer = () => ask('TOTEM_FUNC_INFO') as object
  ModuleMgr.totemsModule.requestTotemsInfos()
  expect(totemsDB.getTotemInfo(SHU)).toEqual({ totemsId: SHU, level: 20, levelNum: 0, breakThrough: 2 })
  for (const [camp, pid, was] of [
    [SHU, guard, before.guard],
    [GODS, god, before.god],
  ] as const) {
    const gained = totemsDB.getTotalAttr(camp)
    expect(gained.length).toBeGreaterThan(2)
    for (const { id, num } of gained) expect(attributes(pid)[id]! - was[id]!, `camp ${camp}: ${id}`).toBe(num)
  }
})

test('a step within a level and one that completes it say so, also for a camp without a record', () => {
  let reply = { camp: WEI, level: 0, num: 1 }
  server.answer = () => reply
  ModuleMgr.totemsModule.requestTotemsLv(WEI)
  expect(said.at(-1)).toBe('升级进度 +10')
  reply = { camp: WEI, level: 1, num: 0 }
  ModuleMgr.totemsModule.requestTotemsLv(WEI)
  expect([said.at(-1), totemsDB.getTotemInfo(WEI)]).toEqual([
    '魏图腾等级提升为1',
    { totemsId: WEI, level: 1, levelNum: 0, breakThrough: 0 },
  ])
})

test('dots: a totem that must advance first offers no level', () => {
  hold({ [COIN]: 1_000_000, [PILL]: 99, [TALLY]: 99 })
  expect(totemsDB.canLevelUp(WEI), 'nothing is known yet').toBe(false)
  totemsDB.addTotemInfo([])
  expect(totemsDB.canLevelUp(WEI), 'nobody has raised one yet').toBe(true)
  const offers = (level: number) => {
    totemsDB.change(WEI, { level })
    return [totemsDB.canLevelUp(WEI), totemsDB.canAdvance(WEI), totemsDB.canLevelUp(GODS)]
  }
  expect([offers(9), offers(10)]).toEqual([
    [true, false, false],
    [false, true, false],
  ])
})
