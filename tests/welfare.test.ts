/*
 * Walks one paying player through signing in, cards and funds, tapping the rows the pages are made
 * of and waiting for them to change. The player and act are set once before the tests, and what
 * one test pays or claims is still there in the next, so their order matters. Purchases go out
 * through the host's recharge, which here pays in the realm at once and counts in paid.
 */
import { beforeAll, expect, test } from 'vitest'
import { foreverCard, lifeCards, monthCard, weekCard } from '#features/commerce/welfare/cards'
import { signDays } from '#features/commerce/welfare/days'
import { fundBenefits, fundDays, fundLevels, fundSale, GROWTH, SUPER } from '#features/commerce/welfare/funds'
import type { FundSuperWin } from '#features/commerce/welfare/funds.page'
import { FuliRedPoint } from '#features/commerce/welfare/red-points'
import { ActivityType } from '#features/commerce/welfare/welfare.module'
import type { FuliMainView } from '#features/commerce/welfare/welfare.views'
import { mvc } from '#mvc'
import type { Row } from '#play'
import { spots } from '#play/spots'
import { LEVEL, turn } from '#realm/server/play'
import type { Player } from '#realm/server/world'
import { COUNT } from '#realm/tables/task'
import { DB } from '#state/db'
import { PC } from '#state/function-ids'
import { host } from '#state/host'
import { enterRealm, openWindow, rest, soon } from './realm.fixture'

const { SIGN_IN, MONTH_CARD, WEEK_CARD, CARDFORLIFE, GROW_FUND, SUPER_GROW, SUPER_FUND } = ActivityType
let act: (name: string, values?: object) => Promise<unknown>
let player: Player
/** The host takes the money at once. */
let paid = 0
beforeAll(async () => {
  ;({ act, player } = await enterRealm('saver', true))
  host.recharge = ({ id }) => {
    paid++
    void act('pay', { charge: id })
  }
  await act('value', { id: LEVEL, num: 20 })
  await soon(() =>
    expect(spots.row('welfare')).toEqual(expect.arrayContaining([SIGN_IN, MONTH_CARD, WEEK_CARD, CARDFORLIFE, GROW_FUND, SUPER_FUND])),
  )
})
/** What its button says after a tap, and what the realm has made of it. */
const tap = async (row: () => Row, label: string) => {
  await rest(2500) // nobody pays twice within two seconds
  // row is a function so that the label is read anew on each try, not from the row that was
  // tapped.
  row().tap()
  await soon(() => expect(row().label).toBe(label))
}

test('today is signed once, and once more for a recharge', async () => {
  const today = () => signDays().find(({ isToday }) => isToday)!
  expect([today().day, FuliRedPoint.checkSignRedPoint()]).toEqual([1, true])
  today().tap()
  // again without ready means that a second signing exists but cannot be claimed yet; the payment
  // below makes it ready.
  await soon(() => expect(today()).toMatchObject({ day: 1, taken: true, again: true, ready: false }))
  await act('pay', { charge: 2 })
  await soon(() => expect(FuliRedPoint.checkSignRedPoint()).toBe(true))
  today().tap()
  await soon(() => expect(today()).toMatchObject({ again: false, ready: false }))
  expect(FuliRedPoint.checkSignRedPoint()).toBe(false)
})

test('cards are activated, bought and claimed by their own buttons, and their dots go', async () => {
  expect([monthCard(1).label, monthCard(2).label, foreverCard().state]).toEqual(['领取', '前往激活', 'shut']) // 30 yuan were paid
  await tap(() => monthCard(1), '已领取')
  await act('pay', { charge: 4 })
  await soon(() => expect([monthCard(2).label, foreverCard().label]).toEqual(['领取', '¥98元购买']))
  await tap(() => monthCard(2), '已领取')
  // One button goes from buying to claiming to claimed, so each tap has to see its new label
  // before the next one means the right thing.
  await tap(foreverCard, '领取')
  await tap(foreverCard, '已领取')
  const week = () => weekCard(DB.ins.fuliDB.weekInfo!)
  expect(week().label).toBe('￥30')
  await tap(week, '领取')
  expect([week().state, FuliRedPoint.checkWeekCardRedPoint()]).toEqual(['take', true])
  week().tap()
  await soon(() => expect([week().state, FuliRedPoint.checkWeekCardRedPoint()]).toEqual(['done', false]))
  expect(lifeCards()[0]!.label).toBe('80活跃度可领取')
  // Lifts the activity count to the 80 named on the label, which makes the card claimable.
  turn(player, (me) => void me.did(COUNT.activity, 80))
  await soon(() => expect(lifeCards()[0]!.label).toBe('领取'))
  await tap(() => lifeCards()[0]!, '已领取')
  await tap(() => lifeCards()[1]!, '领取')
  await tap(() => lifeCards()[1]!, '已领取')
  await soon(() => expect([MONTH_CARD, WEEK_CARD, CARDFORLIFE].filter((page) => spots.red(`welfare/${page}`))).toEqual([]))
})

test('funds pay whoever has bought them; the second shows with the first', async () => {
  const hall = await openWindow<FuliMainView>('FuliMainView', GROW_FUND)
  expect(hall.tabs.dataSource).not.toContain(SUPER_GROW)
  expect([fundLevels(GROWTH)[0]!.state, fundLevels(GROWTH).at(-1)!.state]).toEqual(['open', 'shut'])
  await tap(() => fundSale(GROWTH), '已购买')
  await soon(() => expect(hall.tabs.dataSource).toContain(SUPER_GROW))
  await tap(() => fundLevels(GROWTH)[0]!, '已领取')
  // The row has a free and a paid part: claiming the first leaves it asking to be unlocked, and
  // buying the fund lets the next tap claim the rest.
  const benefit = () => fundBenefits(SUPER)[0]!
  await tap(benefit, '解锁奖励') // its free part
  await tap(() => fundSale(SUPER), '已购买')
  await tap(benefit, '已领取')

  const days = () => fundDays(PC.SUPER_FUND)
  // Both days read open as their state, so isOpen alone sets the first apart from the last.
  expect([days()[0], days().at(-1)]).toMatchObject([
    { state: 'open', isOpen: true },
    { state: 'open', isOpen: false },
  ])
  mvc.send('FULI_SWITCH_PAGE', SUPER_FUND)
  const { buyBtn } = await soon(() => {
    const ui = hall.mc.childAt(0) as unknown as InstanceType<typeof FundSuperWin>['ui']
    expect(ui.buyBtn.label).toBe('¥128购买')
    return ui
  })
  // Earlier purchases have raised paid as well, so only the difference counts.
  const before = paid
  // The pause lets the two seconds since the last purchase run out, so that the first of the two
  // taps pays and only the second is ignored.
  await rest(2500)
  buyBtn.tap()
  buyBtn.tap()
  await soon(() => expect([buyBtn.label, paid - before]).toEqual(['已购买', 1]))
  days()[0]!.tap()
  await soon(() => expect(days()[0]!.state).toBe('done'))
  mvc.closeView('FuliMainView')
})
