/*
 * Drives a whole client and its realm through buying: jade, cards, passes, vouchers, and a host
 * that sells nothing. One player is made before the tests and shared by them, so what one test has
 * paid for is still his in the next. That is why amounts are mostly compared with a value read
 * just before. A payment reaches the realm through act('pay'), and soon() then lets game time go
 * by until the client's state and windows show it.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { PASS } from '#features/commerce/battle-pass/kinds'
import type { NewRechargeView } from '#features/commerce/recharge/packs.page'
import type { NewRechargeMainView } from '#features/commerce/recharge/recharge.views'
import { SALES } from '#features/commerce/vip/vip.module'
import { ModuleMgr, mvc } from '#mvc'
import { recharge, tellShort } from '#play/pay'
import { spots } from '#play/spots'
import { LEVEL } from '#realm/server/play'
import { battlePassDraw } from '#realm/tables/commerce/passes'
import { CARD, privilegeGift, privilegeGod, RIGHT } from '#realm/tables/commerce/privileges'
import { DB } from '#state/db'
import { PC } from '#state/function-ids'
import { host } from '#state/host'
import type { AlertPanel } from '#windows/alert'
import { enterRealm, openWindow, rest, soon } from './realm.fixture'

const JADE = 2
let act: (name: string, values?: object) => Promise<unknown>
/**
 * Kept before any test puts another function in its place, so that the last test can hand the host
 * back as it was.
 */
const { refusal } = host
beforeAll(async () => {
  ;({ act } = await enterRealm('payer', true))
  await act('value', { id: LEVEL, num: 60 })
  await soon(() => expect(DB.ins.battlePassDB.infoMap.size).toBeGreaterThan(3))
})

const packs = async () => {
  const { mc } = await openWindow<NewRechargeMainView>('NewRechargeMainView', 0)
  // The page inside the window loads its code on demand, so the first child is read after those
  // imports have settled.
  await vi.dynamicImportSettled()
  return (mc.childAt(0) as unknown as NewRechargeView['ui']).rechrgeList
}

test('a payment is there at once, whether the window is open, the line is down, or it comes twice', async () => {
  const list = await packs()
  const tip = () => list.cells[0]!.tipsLab.text
  expect([tip(), DB.ins.playerInfo.vip]).toEqual(['首充送60', 0])
  const before = DB.ins.ccy
  const paid: number[] = []
  // Takes the place of the host's payment window: it notes the id and pays nothing. The two taps
  // must leave a single 1.
  host.recharge = ({ id }) => void paid.push(id)
  list.cells[0]!.tap()
  list.cells[0]!.tap() // the host's own window may be slow to come
  expect(paid).toEqual([1])
  await act('pay', { charge: 1 })
  // Pack 1 brings 60 jade and its first purchase 60 more, hence 120. The second payment below
  // brings the plain 60, which makes 180, while the experience stands at 120 after both.
  await soon(() => expect([DB.ins.ccy - before, tip(), DB.ins.playerInfo.vip]).toEqual([120, '', 1]))
  await soon(() => expect(mvc.getView('GetRewardView')?.isOpen).toBe(true))
  mvc.closeView('GetRewardView')
  await soon(() => expect(mvc.getView('VipLevelUpView')?.isOpen).toBe(true))
  // Runs at once what would otherwise wait for the guide to be quiet, so that the VIP window can
  // follow when the level-up window closes.
  const quiet = vi.spyOn(ModuleMgr.guideModule, 'whenQuiet').mockImplementation((run) => run())
  mvc.closeView('VipLevelUpView')
  await soon(() => expect(mvc.getView('VipServiceView')?.isOpen).toBe(true)) // he is a VIP now
  quiet.mockRestore()

  // The line is cut before the payment. The waits below give the client game time to come back and
  // catch up with jade, experience and the reward window.
  await act('drop')
  await act('pay', { charge: 1 })
  await soon(() => expect([DB.ins.ccy - before, DB.ins.vipDB.vipexp]).toEqual([180, 120]))
  await soon(() => expect(mvc.getView('GetRewardView')?.isOpen).toBe(true)) // whoever was away sees it when he is back
  mvc.closeView('GetRewardView')
})

test('whoever looks at something else that is for sale is led to jade', async () => {
  mvc.open('NewRechargeMainView', SALES.daily)
  const tab = () => (mvc.getView('NewRechargeMainView') as unknown as NewRechargeMainView).type
  await soon(() => expect(tab()).toBe(SALES.daily))
  DB.ins.rechargeDB.getDailySteps().at(-1)!.tap()
  expect(tab()).toBe(SALES.packs)
  mvc.closeView('NewRechargeMainView')
})

test('whoever lacks jade is led past all that lies over the screens, and comes back to where he wanted to spend it', async () => {
  await openWindow('MarketView')
  await openWindow('QuickChangeAlert')
  tellShort({ id: JADE })
  await soon(() => expect(mvc.getView('NewRechargeMainView')?.isOpen).toBe(true))
  mvc.closeView('NewRechargeMainView')
  // Closing the shop gives back the market beneath it. The alert that lay on top is not brought
  // back: getView finds none, hence undefined.
  expect([mvc.getView('MarketView')?.isOpen, mvc.getView('QuickChangeAlert')?.isOpen]).toEqual([true, undefined])
  mvc.closeView('MarketView')
})

test('each card, pass and right is sold once, and holds from the payment on', async () => {
  const { newrechargeDB, battlePassDB, incomeDB } = DB.ins
  const card = privilegeGift[CARD.battles]!.chargeId!
  const free = incomeDB.getFreeTime()
  expect(newrechargeDB.getCard(CARD.battles).state).toBe('open')
  await act('pay', { charge: card })
  await soon(() => expect(newrechargeDB.getCard(CARD.battles)).toMatchObject({ state: 'done', label: '剩余29天' }))
  // One free time before the card, then the number its right grants. No wait is needed, since the
  // card's state has already arrived above.
  expect([free, incomeDB.getFreeTime()]).toEqual([1, newrechargeDB.getPrivilegeTabValue(RIGHT.free)])

  await act('pay', { charge: privilegeGod[1]!.rechargeId })
  await soon(() => expect(newrechargeDB.desnityRed()).toBe(true))
  ModuleMgr.newRechargeModule.getDesintDailyReward()
  await soon(() => expect([newrechargeDB.desnityRed(), newrechargeDB.desnityIsActive()]).toEqual([false, true]))

  const hasHero = () => spots.row('icon').includes(52)
  await soon(() => expect(hasHero()).toBe(true))
  await act('pay', { charge: 11_070 })
  await soon(() => expect(hasHero()).toBe(false))

  const labels = () => battlePassDB.rowsOf(PASS.honour).map(({ label }) => label)
  // A set makes one entry of equal labels, so this holds for a pass of any length but fails for
  // one without rows.
  expect(new Set(labels())).toEqual(new Set(['未达成']))
  const pass = battlePassDraw[PASS.honour]!.chargeId[0]!
  await act('pay', { charge: pass })
  await soon(() => expect(battlePassDB.infoMap.get(PASS.honour)?.isBuy).toBe(1))
  const before = DB.ins.bagDB.getItemNumById(JADE)
  await act('pay', { charge: pass })
  // A second payment that changes nothing leaves nothing to wait for, and soon() would pass at
  // once. 600 ms of game time give a wrong reward the chance to show up first.
  await rest()
  expect(DB.ins.bagDB.getItemNumById(JADE)).toBe(before)
})

test('a pass gives everybody one part of each level, and whoever buys it the other', async () => {
  const { battlePassDB } = DB.ins
  const states = () => battlePassDB.rowsOf(PC.FIGHTER_TOKEN).map(({ state, label }) => [state, label].join())
  await soon(() => expect(states()[0]).toBe('take,领 取'))
  expect([states()[1], battlePassDB.checkBattlePassRed()]).toEqual(['shut,未达成', true])
  // Without a second argument this takes the part that everybody gets; the 1 further down asks for
  // the part that was bought.
  ModuleMgr.battlePassModule.getBattlePassReward(PC.FIGHTER_TOKEN)
  await soon(() => expect([states()[0], spots.red(`pass/${PC.FIGHTER_TOKEN}`)]).toEqual(['open,再领一次', false]))
  await act('pay', { charge: battlePassDB.termsOf(PC.FIGHTER_TOKEN)!.charges[0] })
  await soon(() => expect(states()[0]).toBe('take,领 取'))
  ModuleMgr.battlePassModule.getBattlePassReward(PC.FIGHTER_TOKEN, 1)
  await soon(() => expect(states()[0]).toBe('done,已领取'))
})

test('the more players buy a pass, the more everybody gets, and its buyers once more', async () => {
  const { battlePassDB } = DB.ins
  const first = () => battlePassDB.benefitsOf(PASS.trial)[0]!
  // The number is copied out before the payment, so that "plus one" is reckoned from the old count
  // whatever becomes of the map's entry.
  const { groupBuyNum } = battlePassDB.infoMap.get(PASS.trial)!
  expect(first().label).toBe('领 取')
  first().tap()
  await soon(() => expect(first().label).toBe('解锁高阶奖励'))
  await act('pay', { charge: battlePassDraw[PASS.trial]!.chargeId[0]! })
  await soon(() => expect([first().label, battlePassDB.infoMap.get(PASS.trial)?.groupBuyNum]).toEqual(['领 取', groupBuyNum + 1]))
  first().tap()
  await soon(() => expect(first().state).toBe('done'))
})

test('vouchers pay in place of money, and count only then', async () => {
  const { rechargeDB, vipDB } = DB.ins
  const [total, exp] = [rechargeDB.firstRechargeTol, vipDB.vipexp]
  await act('pay', { charge: 11_060 })
  const held = () => [11, 1046].map((id) => DB.ins.bagDB.getItemNumById(id))
  await soon(() => expect(held()).toEqual([6, 0]))
  expect([rechargeDB.firstRechargeTol, vipDB.vipexp]).toEqual([total, exp])
  ModuleMgr.rechargeModule.requestDaijinReward()
  await soon(() => expect([rechargeDB.claimed, held()]).toEqual([true, [6, 1]]))
  recharge(1)
  const [question] = mvc.getView('alertView')!.container!.children as unknown as AlertPanel[]
  const { text, btn2 } = question!._mainView!
  // Six of item 11 and one of item 1046 make the 7 held. Paying takes 6 of them, the single 1046
  // and five of 11, which leaves [1, 0] and now adds 60 experience.
  expect(text.text).toBe('持有代金券7张，是否使用6张支付？')
  btn2.tap()
  await soon(() => expect([held(), vipDB.vipexp]).toEqual([[1, 0], exp + 60]))
})

test('where the host sells nothing, nothing is offered', () => {
  host.refusal = () => '暂未开放'
  // Fails the test as soon as anything still turns to the host for money.
  host.recharge = () => expect.unreachable()
  recharge(7)
  ModuleMgr.rechargeModule.askChargeView()
  const places = ['icon/3601', 'icon/548', 'icon/5', 'icon/25', 'icon/542']
  expect(places.filter((place) => spots.row('icon').includes(Number(place.slice(5))))).toEqual([])
  expect([spots.row('recharge'), spots.row('pass')]).toEqual([[0], []])
  host.refusal = refusal
})
