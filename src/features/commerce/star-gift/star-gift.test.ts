import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { charge } from '#realm/tables/charge'
import { starGift } from '#realm/tables/commerce/starGift'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './star-gift.module'
import type { StarGiftRoleWin, StarGiftSelectWin } from './star-gift.views'

const FUNC = PC.STARGIFT_1
const ZHANGLIAO = 103
const GUANYU = 201
const ZHAOYUN = 203
setTabDatas({ activityControl: { 7: { mainId: 1, funcId: FUNC, openType: 1, closeTime: 999 } }, charge, fighter, itemNew, starGift })
const owned = [
  { tid: ZHANGLIAO, stars: 6, failureTime: 0 },
  { tid: ZHAOYUN, stars: 9, failureTime: 5 },
]
const getFighterListByTid = (tid: number) => owned.filter((vo) => vo.tid === tid).map((vo) => ({ vo }))
const getAllFighter = () => owned.map((vo) => ({ vo }))
Object.assign(DB.ins, { roleDB: { getAllFighter, checkHaveFighter: (tid: number) => getFighterListByTid(tid).length > 0 } })
const db = DB.ins.starGiftDB
const info = (fighterId: number, list: object[] = []) => server.push('STAR_GIFT_INFO', { funcId: FUNC, fighterId, list } as never)

test('a hero is picked, confirmed, and then his stars bring something', async () => {
  DB.ins.functionIds = [FUNC]
  ModuleMgr.activityNewModule.takeServer()
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: FUNC, value: 7 }] })
  info(0)
  pass(200)
  expect(spots.row('star-gift')).toEqual([1])
  expect(db.getHeroes(FUNC).map(({ tid, stars, isOwned }) => [tid, stars, isOwned])).toEqual([
    ...[
      [ZHANGLIAO, 6, true],
      [GUANYU, 5, false],
      [ZHAOYUN, 0, false],
    ], // the last one is only lent
    ...[
      [401, 5, false],
      [105, 4, false],
      [204, 4, false],
    ],
  ])
  expect(db.getSteps(FUNC).every(({ isChosen, reached, isFreeOpen }) => !isChosen && !reached && !isFreeOpen)).toBe(true)

  mvc.open('StarGiftRoleWin', FUNC)
  const roles = await shown<StarGiftRoleWin>('StarGiftRoleWin')
  roles.ui.roleList.cells[0]!.tap()
  roles.ui.roleList.cells[1]!.tap()
  expect([said.at(-1), roles.ui.roleList.selectedIndex]).toEqual(['未拥有该武将！', 0])
  roles.ui.goBtn.tap()
  mvc.open('StarGiftSelectWin', FUNC)
  const confirm = await shown<StarGiftSelectWin>('StarGiftSelectWin')
  confirm.ui.okBtn.tap()
  expect(server.asked.at(-1)).toBe(`starGift_StarGiftFighter ${FUNC} ${ZHANGLIAO}`)

  info(ZHANGLIAO, [{ id: 1, freeStatus: 1, exclusiveGift: 2 }])
  pass(200)
  expect([mvc.getView('StarGiftSelectWin')?.isOpen, spots.red('icon/561')]).toEqual([undefined, true])
  expect(db.getSteps(FUNC).map(({ isFreeTaken, isFreeOpen, state }) => [isFreeTaken, isFreeOpen, state])).toEqual([
    [true, false, 'done'],
    [false, true, 'open'],
    ...Array(4).fill([false, false, 'shut']),
  ])
  db.getSteps(FUNC)[1]!.take()
  expect(server.asked.at(-2)).toBe(`starGift_StarGiftReward ${FUNC} 2`)
})
