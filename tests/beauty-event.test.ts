import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { engineTime } from '#base'
import { BattleType } from '#battle/battle-type'
import type { ArrayingView } from '#battle/formation/arraying-view'
import type { BattleNewSuccessView } from '#battle/result/success'
import type { HongYanGiftView, HongYanLoginView, HongYanRichView, HongYanView } from '#features/events/beauty-event/beauty-event.pages'
import type { HongYanMainView, HongYanRankView, HongYanShopView } from '#features/events/beauty-event/beauty-event.views'
import { FACES } from '#features/events/beauty-event/rules'
import { mvc } from '#mvc'
import { prepareFight } from '#play/fights'
import { spots } from '#play/spots'
import { LEVEL } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import type { Player } from '#realm/server/world'
import { hongyan } from '#realm/tables/events/beautyEvent'
import { DB } from '#state/db'
import type { BuyWin } from '#windows/buy-win'
import { enterRealm, openWindow, sayYes, soon, tapRow, windowOf } from './realm.fixture'

const ICON = 2170
const FAVOUR = 0
const DAYS = 1
const BOARD = 2
const PACKS = 3
const DICE = 470_001
const GOLDEN_DICE = 470_002
const KNOT = 470_003
const LUTE = 470_006
const DAY = 24
/** The last day of the event. */
const LAST = 7
/** In milliseconds of the game: long enough for the line to break before the answer. */
const LATE = 1000
const event = hongyan[1]!

let player: Player
let act: (name: string, values?: object) => Promise<unknown>
const has = (id: number) => player.bag[id] ?? 0
const span = <T>(name: string) => player.spans[name]!.state as T
const page = async <UI>(type: number) => {
  const { mc, tabs } = await openWindow<HongYanMainView>('HongYanMainView')
  tabs.selectedIndex = tabs.dataSource.indexOf(type)
  await vi.dynamicImportSettled()
  return mc.childAt(0) as UI
}
/** Taps until the server has it: a button is deaf for a moment after each tap. */
const untilDone = (tap: () => void, isDone: () => boolean) =>
  soon(() => {
    if (isDone()) return
    tap()
    throw new Error('not yet')
  })
let hours = 0
const pushOn = async (by: number) => {
  hours += by
  await act('clock', { hours })
  DB.ins.serverTimeDB.refreshTimer()
}
const shownReward = () => mvc.getView('GetRewardView')?.isOpen
const dismiss = () => mvc.closeView('GetRewardView')

beforeAll(async () => {
  ;({ player, act } = await enterRealm('beauty', true))
  sayYes()
  await act('value', { id: LEVEL, num: 60 })
  await soon(() => expect(spots.row('icon')).toContain(ICON))
})
afterAll(() => act('clock', { hours: 0 }))

const isFighting = () => !!mvc.getView('ArrayingView')?.isOpen
const win = async () => {
  const { btnOneKeyUp, btnOK } = await windowOf<ArrayingView>('ArrayingView')
  btnOneKeyUp.tap()
  await untilDone(
    () => btnOK.tap(),
    () => !isFighting(),
  )
  const { btnRight } = await windowOf<BattleNewSuccessView>('BattleNewSuccessView')
  await untilDone(
    () => btnRight.tap(),
    () => !mvc.getView('BattleNewSuccessView')?.isOpen,
  )
}

test('the board: dice, hops, finds and fights follow each other at once, whatever becomes of the answers', async () => {
  await act('give', { id: DICE, num: 200 })
  for (const id of [201, 203, 205, 206, 207]) await act('hero', { id, level: 200, stars: 13 })
  const ui = await page<HongYanRichView['ui']>(BOARD)
  const db = DB.ins.hongYanDB
  const board = () => span<{ grid: number }>('beautyEvent')
  const place = () => `${ui.roleBox.x} ${ui.roleBox.y}`
  /** The longest time in which the player sees nothing happen. */
  const watch = async (isOver: () => unknown) => {
    let [at, last, worst] = [place(), engineTime(), 0]
    await soon(() => {
      worst = Math.max(worst, engineTime() - last)
      if (place() !== at || mvc.getView('HongYanDiceResultView')?.isOpen) last = engineTime()
      at = place()
      if (!isOver()) throw new Error('still on its way')
    })
    return worst
  }
  const roll = async (face: number, fault?: () => unknown) => {
    const dice = has(DICE)
    const chance = vi.spyOn(Math, 'random').mockReturnValue((face - 0.5) / FACES)
    ui.btn2.tap()
    ui.btn2.tap()
    await fault?.()
    const worst = await watch(() => shownReward() || isFighting())
    chance.mockRestore()
    expect([has(DICE), db.richCurPos, db.richRewardCache], 'paid once, shown once').toEqual([dice - 1, board().grid, []])
    return worst
  }
  prepareFight(BattleType.HONGYAN_RICH) // its code comes before it is needed
  await soon(() => expect(isFighting()).toBe(true))
  mvc.closeView('ArrayingView')

  const pauses = [await roll(2)]
  dismiss()
  pauses.push(await roll(3))
  mvc.closeView('ArrayingView')
  await untilDone(() => ui.btn2.tap(), isFighting) // it waits for him
  await win()
  pauses.push(await roll(1))
  dismiss()
  expect(Math.max(...pauses)).toBeLessThan(500)

  switches.delay = LATE
  const cut = () => act('drop')
  for (const [face, fault] of [[2], [1, cut], [1, cut]] as const) {
    expect(await roll(face, fault)).toBeLessThan(5000)
    dismiss()
  }
  const { btnOneKeyUp, btnOK } = await windowOf<ArrayingView>('ArrayingView')
  btnOneKeyUp.tap()
  await untilDone(
    () => btnOK.tap(),
    () => !span<{ needBattle: number }>('beautyEvent').needBattle,
  )
  await cut()
  await soon(() => expect(isFighting(), 'he has won').toBe(false))
  switches.delay = 0
})

test('from the first day to the last: what the player is shown, is given and has won is what the server has', async () => {
  const { hongYanDB: db, bagDB } = DB.ins
  await act('give', { id: LUTE, num: 12 })
  for (let day = 1; day <= LAST; day++) {
    await soon(() => expect([db.loginDay, spots.red('hongyan')]).toEqual([day, true]))
    if (event.login[day]) {
      const cards = await page<HongYanLoginView['ui']>(DAYS)
      const card = [cards.item1, cards.item2, cards.item3, cards.item4, cards.item5][day - 1]!
      await soon(() => expect([card.imgSelected.visible, card.imgGeted.visible]).toEqual([true, false]))
      await untilDone(
        () => card.tap(),
        () => card.imgGeted.visible,
      )
      expect(span<{ received: number[] }>('beautyEvent').received).toHaveLength(day)
    }
    const { list } = await page<HongYanGiftView['ui']>(PACKS)
    await soon(() => expect(list.dataSource[0]!.state, 'free once a day').toBe('take'))
    await untilDone(
      () => list.dataSource[0]!.tap(),
      () => !db.checkGiftRed(),
    )
    dismiss()
    if (day < LAST) await pushOn(DAY)
  }

  await act('pay', { charge: event.gift[3]!.parm })
  await soon(() => expect(db.getGiftTabs().find(({ name }) => name === event.gift[3]!.name)!.state).toBe('done'))
  dismiss()

  const favour = await page<HongYanView['ui']>(FAVOUR)
  tapRow(favour.presents, favour.presents.dataSource[2])
  favour.step.btnMax.tap()
  await untilDone(
    () => favour.btnGive.tap(),
    () => has(LUTE) === 0,
  )
  await soon(() => expect(db.love).toBeGreaterThanOrEqual(12 * 200))
  const reached = Object.values(event.give).filter(({ love }) => love <= db.love)
  await soon(() => expect([favour.levelLb.text, bagDB.getItemNumById(GOLDEN_DICE)]).toEqual([`${reached.length}`, has(GOLDEN_DICE)]))
  dismiss()

  const shop = await openWindow<HongYanShopView>('HongYanShopView')
  await act('give', { id: KNOT, num: 1000 })
  await soon(() => expect(shop.numLb.text).toBe(`${has(KNOT)}`))
  const [held, good] = [has(KNOT), shop.list.dataSource.find(({ price }) => price.num === event.shop[11]!.price[0]!.num)!]
  good.tap()
  const { addBtn, okBtn } = await windowOf<BuyWin>('HongYanShopBuyWin')
  addBtn.tap()
  okBtn.tap()
  await soon(() => expect(has(KNOT)).toBe(held - 2 * good.price.num))
  await soon(() => expect(shop.numLb.text).toBe(`${has(KNOT)}`))
  dismiss()

  const { roleRank, rewardRank } = await openWindow<HongYanRankView>('HongYanRankView')
  await soon(() => expect(roleRank.powerTxt.text).toBe(`好感度：${db.love}`))
  expect(rewardRank.myBox.visible, 'whoever turned to the rewards before the answer sees his own').toBe(true)
  const { rank } = db.getMyRankData()!
  expect(roleRank.rankLb.text).toBe(`我的排行：${rank}`)
  const { reward } = db.getMyRankTabs(rank)!

  await pushOn(DAY)
  await soon(() => {
    expect([spots.row('icon').includes(ICON), spots.red('hongyan')]).toEqual([false, false])
    for (const name of ['HongYanMainView', 'HongYanRankView', 'HongYanShopView'] as const) expect(mvc.getView(name)?.isOpen).toBeFalsy()
  })
  const letters = (player.own.mails as { title: string; rewards: object[] }[]).filter(({ title }) => title.startsWith('红颜'))
  expect(letters).toMatchObject([{ rewards: reward }])
})
