/*
 * Plays the shop through its real module, store and views against a fake server. One test follows
 * the marks for newly unlocked goods over several visits, the other a purchase and then a lack of
 * coins. The stage and the stored visits are shared and carry over from test to test.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass, storage } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, shown } from '#said'
import { DB, progress, setTabDatas } from '#state'
import './progress-shop.module'
import type { ShopLimitBuyWin, ShopLimitView } from './progress-shop.views'

const good = (insId: number) => ({ insId, limit: 2, cost: [{ id: 2, num: 5 }], reward: [{ id: 5, num: 1 }], tag: '' })
// In the story, goods open at stages 0, 10 and 20; the tower's only good needs floor 1.
setTabDatas({ shopLimit: { 1: { id: { 101: good(0), 102: good(10), 103: good(20) } }, 2: { id: { 1: good(1) } } } })
hold({ 2: 99 })
let stage = 0
progress.chapter = () => stage
DB.ins.playerInfo = { playerId: 7 } as never
// Good 101 counts as bought twice after a purchase, which is its limit, and as never bought after
// a plain question.
server.answer = (sender, [type]) => ({ type, list: [{ key: 101, value: sender.endsWith('Buy') ? 2 : 0 }] })
beforeEach(() => ModuleMgr.shopLimitModule.takeServer())

const visit = async (type = 1) => {
  mvc.closeView('ShopLimitView')
  mvc.open('ShopLimitView', type)
  const { ui } = await shown<ShopLimitView>('ShopLimitView')
  pass(300)
  return ui.list.cells.map(({ btnGet, imgRed }) => (btnGet.visible ? (imgRed.visible ? 'new' : 'open') : 'shut'))
}

test('what has been unlocked since the last visit is marked once; damaged notes of visits count as none', async () => {
  // JSON that breaks off: reading it must give no visits instead of throwing.
  storage.set('shopLimtS', '{"7":')
  expect([spots.get('field/shop')?.shown?.(), spots.red('field/shop')]).toEqual([true, true])
  expect(await visit()).toEqual(['new', 'shut', 'shut'])
  expect([await visit(), spots.red('field/shop')]).toEqual([['open', 'shut', 'shut'], false])
  // Two goods are unlocked now but one was seen, so the dot comes back.
  stage = 10
  expect(spots.red('field/shop')).toBe(true)
  expect(await visit()).toEqual(['open', 'new', 'shut'])
  await visit(2)
  // Two goods were unlocked in the story and none in the tower, whose floor is still 0.
  expect(storage.get('shopLimtS')).toBe('{"7":"1_2|2_0"}')
})

test('a good is bought in the number that is chosen; whoever lacks the price is led to where it is to be had', async () => {
  const buy = async () => {
    await visit()
    ;(await shown<ShopLimitView>('ShopLimitView')).ui.list.cells[0]!.btnGet.tap()
  }
  await buy()
  const { ui } = await shown<ShopLimitBuyWin>('ShopLimitBuyWin')
  ui.addBtn.tap()
  ui.okBtn.tap()
  // The window starts at one and the tap on the plus makes it two.
  expect(server.asked.at(-1)).toBe('shopLimit_ShopLimitBuy 1 101 2')
  // One coin less than the price of 5.
  hold({ 2: 4 })
  // The purchase left 101 sold out; asking again sets its count back to 0, so that its button can
  // be tapped.
  ModuleMgr.shopLimitModule.getInfo(1)
  pass(600)
  await buy()
  expect([!!(await shown('ItemWayWin')), mvc.getView('ShopLimitBuyWin')?.isOpen ?? false]).toEqual([true, false])
})
