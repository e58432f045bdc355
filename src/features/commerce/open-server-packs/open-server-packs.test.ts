import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { charge } from '#realm/tables/charge'
import { giftCultivate } from '#realm/tables/commerce/giftCultivate'
import { itemNew } from '#realm/tables/itemNew'
import { said, shown } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './open-server-packs.module'
import type { GiftCultivateView } from './open-server-packs.views'

setTabDatas({ charge, giftCultivate, itemNew })
const DAY = 86_400
const OPENED = 1_700_000_000 - (1_700_000_000 % DAY)
const kept = new Map<number, string>()
let heroes: object[] = []
Object.assign(DB.ins, { newRoleDB: { getSortCards: () => heroes } })
Object.assign(ModuleMgr, { guideModule: { whenQuiet: (run: () => void) => run() } })
ModuleMgr.settingModule = {
  getValue: (key: number) => kept.get(key) ?? '',
  saveClient: (key: number, text: string) => kept.set(key, `${text}`),
} as never
const bought: Record<number, number[]> = { 1: [1] }
server.answer = () => ({ shopIds: Object.entries(bought).map(([key, list]) => ({ key: Number(key), list })) })
const enter = (day: number) => {
  DB.ins.serverTimeDB.init(OPENED + (day - 1) * DAY + 60, OPENED, 0)
  Object.assign(ModuleMgr.giftCultivateModule, { greets: undefined })
  ModuleMgr.giftCultivateModule.takeServer()
  pass(4000)
}
const db = DB.ins.giftCultivateDB

test('packs open with the server’s days, are sold for less later, and show themselves once, then once a day with a discount', async () => {
  DB.ins.functionIds = [PC.GIFT_CULTIVATE]
  enter(12)
  expect([spots.row('icon'), spots.red('icon/1900'), spots.get('icon/1900')!.corner!()]).toEqual([[1900], true, '折扣'])
  const view = await shown<GiftCultivateView>('GiftCultivateView')
  const { ui } = view
  const state = () => [ui.titleLabel.text, ui.btnGet.label, ui.priceBox.visible, ui.basePrice.text]
  expect([ui.tabList.length, ...state()]).toEqual([2, '开服礼包', '6元', true, '12元'])
  expect(db.getLines()[0]!.red, 'the one discount was looked at').toBe(false)
  ui.btnNext.tap()
  expect(state().slice(1, 3)).toEqual(['18元', false])
  ui.tabList.cells[1]!.tap()
  ui.list.cells[6]!.tap()
  ui.btnGet.tap()
  expect([...state().slice(0, 2), said.at(-1)]).toEqual(['名将之路', '第18天解锁', '达到开服天数后方可购买'])
  const paid: number[] = []
  host.recharge = ({ rmb }) => void paid.push(rmb)
  ui.list.cells[0]!.tap()
  pass(700) // no double tap
  ui.btnGet.tap()
  bought[2] = [1]
  mvc.send('RECHARGE')
  pass(500)
  expect([paid, ui.btnGet.label]).toEqual([[600], '已售罄'])
  view.close()

  enter(12)
  expect(mvc.getView('GiftCultivateView')?.isOpen, 'one advertisement a day').toBeFalsy()
  enter(13)
  const { ui: again } = await shown<GiftCultivateView>('GiftCultivateView')
  expect([again.titleLabel.text, again.priceBox.visible], 'it opens where the discount is').toEqual(['开服礼包', true])
  expect([...kept.keys()]).toEqual([8, 5, 7])
  mvc.closeView('GiftCultivateView')
  enter(13)
  expect(mvc.getView('GiftCultivateView')?.isOpen).toBeFalsy()
  enter(14)
  ;(await shown<GiftCultivateView>('GiftCultivateView')).close()
  enter(20)
  expect(
    db.getLines().map(({ id }) => id),
    'the third is for owners of a great hero',
  ).toEqual([1, 2])
  heroes = [{ vo: { stars: 7 } }]
  for (const line of [1, 2, 3]) bought[line] = [1, 2, 3, 4, 5, 6, 7]
  bought[3]!.pop()
  mvc.send('RECHARGE')
  pass(500)
  expect(db.getLines().map(({ id }) => id)).toEqual([3])
  expect([1, 3].map(db.checkTabShow)).toEqual([false, true])
  expect([6, 7, 8].map((day) => db.getData(3, day)?.isBuy)).toEqual([true, false, undefined])
})
