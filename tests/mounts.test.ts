/*
 * Lets two heroes ride one mount in turn, feeds it, wins a second mount and gives it a star, then
 * sets that one back and opens the chest of the pair. Answers are late from the second rider until
 * the third meal, the line breaks once in between, and one star is refused at first. `agree`
 * compares the client's stores with the server's records for the first mount, `until` does so for
 * the second.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import type { HorseBackView, HorseSecondView, HorseTab3View } from '#features/gear/mounts/mounts.views'
import type { SelectHorseView } from '#features/gear/mounts/riding.views'
import { mvc } from '#mvc'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { errors } from '#realm/tables/error'
import { REBORN } from '#realm/tables/gear/mounts'
import { DB } from '#state/db'
import { enterRealm, openWindow, rest, soon, windowOf } from './realm.fixture'

const HORSE = 6201
const SECOND = 6202
const PIECE = 6302
const HAY = 15
const COIN = 1
const INGOT = 2
/** In milliseconds of the game: long enough for a second tap, or for the line to break. */
const LATE = 3000

test('late, refused and lost answers: a mount has one rider, is paid for once a step, and another is won beside it', async () => {
  const { player, act } = await enterRealm('mounts')
  await act('value', { id: LEVEL, num: 99 })
  for (const id of [201, 203]) await act('hero', { id, level: 90, stars: 7 })
  await act('give', { id: HAY, num: 5000 })
  const [a, b] = heroes({ player })
    .slice(-2)
    .map(({ pid }) => pid) as [number, number]
  const mount = () => DB.ins.horseDB.getHorseVo(HORSE)!
  const stable = () => (player.own.mounts as Record<number, { level: number; exp: number; star: number }>)[HORSE]!
  const riders = () => [a, b].map((pid) => heroes({ player }).find((one) => one.pid === pid)!.horseId ?? 0)
  /** The client knows what the server knows. */
  const agree = () =>
    soon(() => {
      // The rider follows from the heroes: with riders [0, 6201] the index is 1 and the partner is
      // b. With no rider the index is -1, which finds nobody, and 0 is expected.
      expect(mount().vo).toMatchObject({ ...stable(), partnerId: [a, b][riders().indexOf(HORSE)] ?? 0 })
      expect([a, b].map((pid) => DB.ins.roleDB.getFighterInfo(pid)?.vo.horseId)).toEqual(riders())
      for (const pid of [a, b])
        expect(DB.ins.roleDB.getFighterInfo(pid)!.vo.fightValue).toBe(heroes({ player }).find((one) => one.pid === pid)!.fightValue)
      expect(DB.ins.bagDB.getItemNumById(HAY)).toBe(player.values[HAY])
    })
  await soon(() => expect(mount()).toBeTruthy())

  const choose = async (pid: number) => {
    const { list } = await openWindow<SelectHorseView>('SelectHorseView', pid)
    // Taken once and called twice, so both taps hit the same entry even if the list is filled
    // anew; the second must not undo the first.
    const { tap } = list.dataSource[0]!
    tap!()
    tap!()
    await soon(() => expect(riders()).toEqual([a, b].map((one) => (one === pid ? HORSE : 0))))
    await agree()
  }
  await choose(a)
  switches.delay = LATE
  await choose(b)
  await soon(() => expect(mvc.getView('SelectHorseView')?.isOpen).toBeFalsy())

  const { raise, step } = await openWindow<HorseSecondView>('HorseSecondView', mount())
  const eat = async () => {
    const [{ level }, held] = [stable(), player.values[HAY]!]
    const meal = mount().fodderForLevel!
    await soon(() => expect(step.txtNum.text).toBe(String(meal))) // what the window shows is what is eaten
    raise.upBtn.tap()
    await rest()
    // While answers are late, this tap comes before the first one is answered, and must not pay
    // for a second level.
    raise.upBtn.tap()
    await soon(() => expect(stable().level).toBe(level + 1))
    // The check is handed back and not made here, so that it can run after `agree`, when a second
    // payment would show. Level 5 with 5000 hay and a meal of 40 must give [6, 4960].
    return () => expect([stable().level, player.values[HAY]]).toEqual([level + 1, held - meal])
  }
  let isOneMeal = await eat()
  await agree()
  isOneMeal()
  // The line breaks between the deed and its answer.
  isOneMeal = await eat()
  await act('drop')
  await agree()
  isOneMeal()
  switches.delay = 0
  isOneMeal = await eat()
  await agree()
  isOneMeal()

  // A second one is won where it stands among the others, wins a star, and begins anew.
  for (const [id, num] of [
    [PIECE, 40],
    [COIN, 99_999],
  ])
    await act('give', { id, num })
  await soon(() => expect(DB.ins.horseDB.find(SECOND)!.canActivate).toBe(true))
  const ui = await openWindow<HorseSecondView>('HorseSecondView', DB.ins.horseDB.find(SECOND))
  const stars = () => (player.own.mounts as Record<number, { star: number }>)[SECOND]?.star
  const until = (star: number, button: { tap(): void }) =>
    soon(() => {
      // Tapping stops as soon as the server has the star; if only the client lags, a further tap
      // could pay for another. This serves the way down from 2 to 1 as well.
      if (stars() !== star) button.tap()
      expect([stars(), DB.ins.horseDB.getHorseVo(SECOND)?.star]).toEqual([star, star])
    })
  await until(1, ui.raise.upBtn)
  ui.tabs.selectedIndex = 1
  pass(33)
  switches.refused.set('HORSE_STAR_UP', errors.items.code)
  ui.raise.upBtn.tap()
  await rest()
  switches.refused.clear()
  await until(2, ui.raise.upBtn)
  await windowOf('HorseStarUpView')
  mvc.closeView('HorseStarUpView')
  // Read after the star is paid for, so that only the price of going back is missing later. Of the
  // 40 pieces given, 10 must be left.
  const held = player.values[INGOT]!
  ui.rebornBtn.tap()
  await until(1, (await windowOf<HorseBackView>('HorseBackView')).btnOk)
  expect([player.bag[PIECE], player.values[INGOT]]).toEqual([10, held - REBORN.num])

  // The two make a set, whose prize is there once.
  const { cardList } = await openWindow<HorseTab3View>('HorseTab3View')
  // The first card's chest is the one that the two mounts open: the server notes set 1, and the
  // other three stay shut.
  cardList.dataSource[0]!.chest.tap()
  await soon(() =>
    expect([player.own.mountFetters, cardList.dataSource.map(({ chest }) => chest.state)]).toEqual([[1], ['done', 'shut', 'shut', 'shut']]),
  )
})
