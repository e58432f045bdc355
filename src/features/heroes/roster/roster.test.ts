import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import '#battle/battle.store'
import { BattleType } from '#battle/battle-type'
import { MvcConst, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { GlobalFuc } from '#play'
import { fighter } from '#realm/tables/fighter'
import '#shared'
import { DB, setTabDatas } from '#state'
import './cultivation.module'

setTabDatas({ fighter, fighterSkin: { 9: { name: '武圣', rid: 'saint', modelId: 'saintModel' } } })

class RecruitOneAlert extends View<{ id: number; star: number }> {
  static NAME = 'RecruitOneAlert'
}
class BattleSuccessTowerView extends View {
  static NAME = 'BattleSuccessTowerView'
  override layer = MvcConst.TOP_LAYER
}
mvc.reg(RecruitOneAlert, BattleSuccessTowerView)

test('a known hero stays the same one, whatever the server sends of him', () => {
  const { roleDB, newRoleDB } = DB.ins
  const came: number[] = []
  mvc.on('GET_NEW_FIGHTER', (heroes) => void came.push(...heroes.map(({ pid }) => pid)))
  server.push('PARTNER_UPDATE_LIST', {
    partnerInfos: [
      { pid: 11, tid: 201, level: 3, stars: 5, attributes: [0, 100] },
      { pid: 12, tid: 101, level: 9, stars: 5 },
    ],
  })
  server.push('ADD_PARTNER_NOTICE', { partnerInfos: [{ pid: 13, tid: 205, level: 1, stars: 6, lock: 1 }] })
  const guanyu = roleDB.getFighterInfo(11)!
  server.push('PARTNER_ATTR_UPDATE', { pid: 11, attrValues: [{ attrType: 1, value: 150 }], fightValue: 900 })
  server.push('PARTNER_ATTR_UPDATE', { pid: 99, attrValues: [], fightValue: 1 })
  expect([came, guanyu.vo.attributes[1], guanyu.getPower()]).toEqual([[13], 150, 900])
  server.push('PUSH_PARTNER_INFO', { partnerInfos: [{ pid: 11, tid: 201, level: 10, stars: 5 }] })
  expect([roleDB.getFighterInfo(11), guanyu.level, roleDB._fighterList.size()]).toEqual([guanyu, 10, 3])

  const pids = (heroes: { vo: { pid: number } }[]) => heroes.map(({ vo }) => vo.pid)
  expect([pids(newRoleDB.getSortCards()), pids(newRoleDB.getCardsByCamp(2)), pids(newRoleDB.getCardsByCamp(0, 3))]).toEqual([
    [13, 11, 12],
    [13, 11],
    [12],
  ])
  expect([11, 13].map((pid) => newRoleDB.isFighterLimit(roleDB.getFighterInfo(pid)!))).toEqual([false, true])
  expect([
    pids(newRoleDB.getCardsByCampAndStarNoPid(0, 5)),
    pids(newRoleDB.getCardsByCampAndStarNoPid(2, 6, 0, [], 0, true)),
    pids(newRoleDB.getCardsByTidAndStarNoPid(0, 5, 0, [guanyu])),
    pids(newRoleDB.getFighterInfosByTid(201, 5, 0, [], 1)),
  ]).toEqual([[12, 11], [], [12], [11]])

  const [guard, others] = [roleDB.getFighterInfo(13)!, [guanyu, roleDB.getFighterInfo(12)!]]
  const meets = () => newRoleDB.checkUseCard(3, { info: guard, num: 1, star: 5 }, others)
  expect([meets(), meets(), meets()], 'nobody is counted twice').toEqual([true, true, false])

  // Teams: a hero who stands in the one that is edited comes first, marked.
  const teams: Record<number, number> = { 11: 2, 12: 1 }
  Object.assign(DB.ins, {
    arrayingDB: {
      isInMainInsArraying: () => false,
      getFighterInTeam: ({ vo }: { vo: { pid: number } }) => ({ can: !teams[vo.pid], key: teams[vo.pid] ?? 0 }),
    },
  })
  const marked = newRoleDB.getSortCardsInArraying(undefined, 48, 2)
  expect(marked.map(({ vo, inArray }) => [vo.pid, inArray])).toEqual([
    [11, 2],
    [12, 1],
    [13, 0],
  ])
  roleDB.getFighterInfo(11)!.discHp = 0
  expect(pids(newRoleDB.getSortCardsInArraying(undefined, BattleType.RELIC, 2)), 'the fallen come last').toEqual([12, 13, 11])
  expect(pids(newRoleDB.getSortCards())).toEqual([13, 11, 12]) // the roster forgets those marks
  const { fighterSkinDB } = DB.ins
  expect([fighterSkinDB.getSkinRes(201), fighterSkinDB.getSkinRes(201, 9), fighterSkinDB.getSkinRes(201, 9, 2)]).toEqual([
    'guanyu',
    'saint',
    'saintModel',
  ])
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 12, tid: 301, level: 9, stars: 5 }] })
  expect([newRoleDB.tableStateMap.get(301), newRoleDB.tableStateMap.has(201)]).toEqual([0, false]) // only who has turned into another is new
})

test('a hero who joins during a fight is revealed after it, as are the rewards of a level', () => {
  const showReward = vi.spyOn(GlobalFuc, 'showReward').mockReturnValue([])
  const isSeen = () => !!mvc.getView(RecruitOneAlert)?.isOpen
  const join = (pid: number, tid: number) => {
    mvc.closeView(RecruitOneAlert)
    server.push('ADD_PARTNER_NOTICE', { partnerInfos: [{ pid, tid, level: 1, stars: 5 }] })
    return isSeen()
  }
  expect(join(21, 302)).toBe(true)
  DB.ins.isInBattleScene = true
  server.push('LEVEL_UP_REWARDS_NOTICE', { rewards: [] })
  expect(join(22, 303)).toBe(false)
  pass(3000)
  expect([isSeen(), showReward.mock.calls.length]).toEqual([false, 0])
  DB.ins.isInBattleScene = false
  pass(1500)
  expect([isSeen(), showReward.mock.calls.length]).toEqual([true, 1])

  mvc.open(BattleSuccessTowerView)
  expect(join(23, 304), 'the result would hide him').toBe(false)
  pass(3000)
  mvc.closeView(BattleSuccessTowerView)
  expect(isSeen()).toBe(false)
  pass(1500)
  expect(isSeen()).toBe(true)
})
