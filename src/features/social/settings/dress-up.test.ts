import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './settings.module'
import type { SettingDressView } from './settings.views'

const SILK = 7
const cost = [{ id: SILK, num: 5 }]
const dress = { model: 'm', smallIcon: 's', show: 1 }
const numbered = (rows: Record<number, object>) =>
  Object.fromEntries(Object.entries(rows).map(([id, row]) => [id, { id: Number(id), ...row }]))
setTabDatas({
  fighter: numbered({
    101: { show: 1, name: '曹操' },
    102: { show: 1, name: '司马懿' },
    103: { show: 1, name: '张辽' },
    104: { show: 9, name: '早到' },
    105: { show: 9, name: '后来' },
  }),
  roleInfo: {
    1: { skinId: numbered({ 1: { ...dress, unLockType: 1, type: 2 }, 2: { ...dress, unLockType: 2, type: 2, para: `[2,${SILK},5]` } }) },
  },
  dressUp: numbered({
    11: { type: 1, showType: 1, showRes: 'a', icon: 'a', cost },
    21: { type: 2, showType: 1, showRes: 'b', icon: 'b', cost },
    31: { type: 3, showType: 1, showRes: 'c', icon: 'c', show: 1, cost },
  }),
  itemNew: { [SILK]: { name: '蜀锦' } },
})
const info = {
  official: 1,
  dailyRewardState: 1,
  fashions: [{ key: 1, value: 0 }],
  equipId: 1,
  dressUps: [] as { key: number; value: number }[],
}
Object.assign(DB.ins, { playerInfo: new HeroInfo(), serverTimeDB: { nowServerSecond: 1000, getNowDayTime: () => 1 } })
Object.assign(DB.ins.playerInfo, { head: '103', sex: 1, name: '主公' })
DB.ins.roleDB.checkHaveFighter = (tid) => tid > 101 && tid < 105
server.answer = (_sender, args) => ({ head: args.at(-1) })

const open = async (tab?: number) => {
  mvc.open('SettingDressView', tab)
  return shown<SettingDressView>('SettingDressView')
}
const pageOf = ({ ui }: SettingDressView) =>
  ui.mc.children[0] as unknown as InstanceType<typeof import('./dress-up.layout').ChangeHeadViewUI>
const names = (view: SettingDressView) => pageOf(view).list.dataSource.map(({ name }) => name)
beforeEach(() => {
  mvc.closeView('SettingDressView')
  server.push('LEAD_INFO', info)
  server.asked.length = said.length = 0
})

test('heads: the one in use stands behind the one that all have, then whoever the player has', async () => {
  DB.ins.roleDB.newAddTidCache.add(102)
  const view = await open()
  const { list, btnChange, boxUsed } = pageOf(view)
  expect(names(view)).toEqual(['主公', '张辽', '司马懿', '早到', '曹操'].map((name) => `武将：${name}`))
  expect([spots.red('SettingDressView/0'), btnChange.visible]).toEqual([true, true])
  list.selectedIndex = 4
  pass(200)
  expect(btnChange.visible, 'nobody wears the head of a hero whom he lacks').toBe(false)
  list.selectedIndex = 2
  pass(200)
  btnChange.tap()
  pass(200)
  expect([server.asked, DB.ins.playerInfo.head, said]).toEqual([['login_UpdatePlayerHead 0 0 102'], '102', ['头像切换成功']])
  expect([boxUsed.visible, names(view)[2], spots.red('SettingDressView/0')], 'nothing jumps away').toEqual([true, '武将：司马懿', false])
  list.selectedIndex = 0
  pass(500)
  btnChange.tap()
  expect(server.asked.at(-1)).toBe('login_UpdatePlayerHead 0 0 sex:1:')
  DB.ins.roleDB.newAddTidCache.add(101)
  view.close()
  expect(spots.red('SettingDressView/0'), 'he has seen them all').toBe(false)
})

test('what is short leads to where it is had; what is paid can be worn', async () => {
  hold({ [SILK]: 4 })
  const view = await open(4)
  const { btnChange, onePrize, boxUsed } = pageOf(view)
  expect([btnChange.label, onePrize.text]).toEqual(['解 锁', '4/5'])
  btnChange.tap()
  expect([server.asked, said]).toEqual([[], ['蜀锦不足']])
  hold({ [SILK]: 5 })
  pass(500)
  btnChange.tap()
  expect(server.asked[0]).toBe('lead_DressupActive 21')
  server.push('LEAD_INFO', { ...info, dressUps: [{ key: 21, value: 4600 }] })
  pass(500)
  expect([btnChange.label, pageOf(view).timeLb.text]).toEqual(['更 换', '有效期：01:00:00'])
  btnChange.tap()
  expect(server.asked.at(-1)).toBe('lead_DressupWear 21')
  server.push('LEAD_INFO', { ...info, title: 21, dressUps: [{ key: 21, value: 0 }] })
  pass(200)
  expect([btnChange.visible, boxUsed.visible]).toEqual([false, true])
})

test('a closed tab says so, and what was shown stays', async () => {
  const view = await open(3)
  expect([view.type, view.ui.tabs.selectedIndex, said]).toEqual([0, 0, ['功能未解锁']])
  view.ui.tabs.selectedIndex = 1
  await shown('SettingDressView')
  view.ui.tabs.selectedIndex = 3
  expect([view.type, view.ui.tabs.selectedIndex, names(view).length]).toEqual([1, 1, 2])
  DB.ins.functionIds.push(PC.TITLE)
  view.ui.tabs.selectedIndex = 3
  await shown('SettingDressView')
  expect(pageOf(view).list.dataSource.map(({ head }) => head)).toEqual(['dressUp_11'])
  view.ui.tabs.selectedIndex = 6
  await shown('SettingDressView')
  const { list, btnChange, spendmc } = pageOf(view)
  expect([list.length, btnChange.visible, spendmc.visible], 'there is nothing to put on').toEqual([0, false, false])
})

test('where nothing is advertised, no frame calls for its price', async () => {
  hold({ [SILK]: 5 })
  const { showActivity } = DB.ins
  for (const isShown of [true, false]) {
    DB.ins.showActivity = () => isShown
    const view = await open(5)
    expect([spots.red('SettingDressView/5'), pageOf(view).list.dataSource[0]?.red]).toEqual([isShown, isShown])
    view.close()
  }
  DB.ins.showActivity = showActivity
})
