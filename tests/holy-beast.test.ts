/*
 * Plays the growth of the beast, the placing of its spirits and the hatching of its eggs while
 * answers come late, are refused or get lost. Counts are read from the player's record in the
 * realm, and `agree` then compares the client's stores with that record. The parts build on each
 * other: the levels gained first open the places that the spirits need. They share
 * `switches.delay`, which goes back to 0 before each comparison.
 */
import { expect, test } from 'vitest'
import type { HolyBeastHatchSelView, HolyBeastHatchTab } from '#features/gear/holy-beast/hatching.views'
import type { HolyBeastMainView } from '#features/gear/holy-beast/holy-beast.views'
import { EGGS_CARD } from '#features/gear/holy-beast/rules'
import type { HolyBeastTipsView } from '#features/gear/holy-beast/spirits.views'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { privilegeGift } from '#realm/tables/commerce/privileges'
import { errors } from '#realm/tables/error'
import { DB } from '#state/db'
import { enterRealm, openWindow, rest, sayYes, soon, windowOf } from './realm.fixture'

const COIN = 1
const JADE = 2
const FOOD = 4301
const PEARL = 4302
const ELIXIR = 4303
const ESSENCE = 4304
const RED_SCALE = 4305
const EGG = 4311
const FOX = 4401
const DEER = 4411
type Hatchery = HolyBeastHatchTab['ui']
/** In milliseconds of the game: long enough for a second tap, or for the line to break. */
const LATE = 3000

test('the beast grows, its spirits change places and its eggs hatch as the server has it, whatever becomes of answers', async () => {
  const { player, act } = await enterRealm('beast')
  await act('value', { id: LEVEL, num: 99 })
  for (const id of [COIN, JADE, FOOD, PEARL, ELIXIR, ESSENCE, RED_SCALE]) await act('give', { id, num: 90_000 })
  for (const id of [EGG, FOX, DEER]) await act('give', { id, num: 6 })
  sayYes()
  const { holyBeastDB: db, bagDB, roleDB } = DB.ins
  const { holyBeastModule: module } = ModuleMgr
  const real = () => player.own.holyBeast as Reply<'GOD_BEAST_GET_INFO'>
  /** The client knows what the server knows. */
  const agree = (why: string) =>
    soon(() => {
      // The server keeps `unlock` and `wear` as numbers, so the client's values are turned into
      // numbers first; fields that only the client has don't matter to `toMatchObject`.
      const known = db.holyBeastInfo!
      const dresses = known.dresses.map((one) => ({ ...one, unlock: Number(one.unlock), wear: Number(one.wear) }))
      expect({ ...known, dresses }, why).toMatchObject(real())
      for (const { pid, fightValue } of heroes({ player })) expect(roleDB.getFighterInfo(pid)!.vo.fightValue, why).toBe(fightValue)
      for (const id of [FOOD, ELIXIR, ESSENCE, EGG]) expect(bagDB.getItemNumById(id), why).toBe(player.bag[id])
    })
  // Six foxes and six deer make twelve spirits, and the client must have heard of them before they
  // are moved about.
  await soon(() => expect(db.getAllLing()).toHaveLength(12))

  /** What a tap does once, however often and whenever it comes; and how far that has come. */
  const deeds: [name: string, message: string, tap: () => void, count: () => number][] = [
    ['a level', 'GOD_BEAST_UP_LEVEL', module.holyBeastLevelUp, () => real().level],
    ['an elixir', 'GOD_BEAST_USE_DAN', () => module.holyBeastUp(1), () => real().danNum],
    ['a talent', 'GOD_BEAST_SKILL_STAR_UP', module.holyBeastSkillUp, () => real().dresses[0]!.skillLevel],
  ]
  for (const trouble of ['late', 'refused', 'lost'] as const)
    for (const [name, message, tap, count] of deeds) {
      const [before, why] = [count(), `${name}, ${trouble}`]
      if (trouble === 'refused') {
        // A refusal must change nothing and must not leave the deed locked: once it is lifted, the
        // same taps have to work.
        switches.refused.set(message, errors.items.code)
        tap()
        await rest()
        switches.refused.clear()
        expect(count(), why).toBe(before)
      } else switches.delay = LATE
      // The second tap follows at once, yet the count may rise by one only, say from 4 to 5. It is
      // compared again after `agree`, when a second deed would have had time to show.
      tap()
      tap()
      await soon(() => expect(count(), why).toBe(before + 1))
      // The server has counted the deed by now, so what breaks off is its answer and not the
      // request.
      if (trouble === 'lost') await act('drop')
      switches.delay = 0
      await agree(why)
      expect(count(), why).toBe(before + 1)
    }

  // Up to the third stage, which opens five places.
  await soon(() => {
    module.holyBeastLevelUp()
    expect(real().stage).toBe(3)
  })
  const [a, b, c] = real().ling.map(({ lingId }) => lingId) as [number, number, number]
  const placeOf = (id: number) => real().ling.find(({ lingId }) => lingId === id)!.wearPos
  for (const trouble of ['late', 'lost'] as const) {
    switches.delay = LATE / 6
    // Place 1 goes to a and then to b, which sends a back to rest, place 0. Then c is sent to
    // place 2, and the change of 1 and 2 brings b there.
    module.holyBeastUpOrDown(a, 1)
    await soon(() => {
      module.holyBeastUpOrDown(b, 1)
      expect([a, b].map(placeOf)).toEqual([0, 1])
    })
    module.holyBeastUpOrDown(c, 2)
    if (trouble === 'lost') await act('drop')
    await soon(() => {
      module.holyBeastSkillChange(1, 2)
      expect(placeOf(b)).toBe(2)
    })
    switches.delay = 0
    await agree(`spirits, ${trouble}`)
  }

  // One is chosen for a place; the next one, looked at elsewhere, doesn't drive it away.
  const [spare, other] = db.resting.map(({ lingId }) => lingId) as [number, number]
  const putOn = async (pid: number) => {
    const { btnOn } = await openWindow<HolyBeastTipsView>('HolyBeastTipsView', { itemid: FOX, pid })
    await soon(() => {
      btnOn.tap()
      expect(placeOf(pid)).toBeGreaterThan(0)
    })
    await soon(() => expect(mvc.getView('HolyBeastTipsView')?.isOpen).toBeFalsy())
  }
  // The bag is opened for place 4, so the first spirit put on goes there; the second must find a
  // place of its own.
  await openWindow('HolyBeastBagView', 4)
  await putOn(spare)
  expect(placeOf(spare)).toBe(4)
  await putOn(other)
  expect(placeOf(spare)).toBe(4)

  // Eggs: one is laid, hurried for jade and taken out, once each.
  const { mc } = await openWindow<HolyBeastMainView>('HolyBeastMainView', 0)
  await soon(() => expect(mc.childAt(0)).toHaveProperty('egg3'))
  const { egg1, egg3 } = mc.childAt(0) as unknown as Hatchery
  const held = () => [player.bag[EGG], player.values[JADE], real().ling.length]
  for (const trouble of ['late', 'lost'] as const) {
    const [eggs = 0, jade = 0, spirits = 0] = held()
    egg1.tap()
    const { btnGo } = await windowOf<HolyBeastHatchSelView>('HolyBeastHatchSelView')
    switches.delay = LATE
    btnGo.tap()
    btnGo.tap()
    // The same egg is laid, hurried and taken out in turn. From 6 eggs, 500 jade and 12 spirits,
    // `held` goes to [5, 500, 12], [5, 480, 12] and [5, 480, 13], in spite of the double taps.
    for (const [deed, after] of [
      ['laid', [eggs - 1, jade, spirits]],
      ['hurried', [eggs - 1, jade - 20, spirits]],
      ['taken', [eggs - 1, jade - 20, spirits + 1]],
    ] as const) {
      await soon(() => expect(held(), deed).toEqual(after))
      if (trouble === 'lost') await act('drop')
      switches.delay = 0
      await agree(`egg, ${deed}, ${trouble}`)
      switches.delay = LATE
      // The nest is empty again, so another tap would lead to the choice of the next egg.
      if (deed === 'taken') break
      await rest()
      egg1.tap()
      egg1.tap()
    }
    switches.delay = 0
  }
  // The third nest is closed at first: its egg leads to the offer, and after the payment the same
  // tap leads to the choice of an egg.
  egg3.tap()
  await windowOf('HolyBeastPrivilegeView')
  await act('pay', { charge: privilegeGift[EGGS_CARD]!.chargeId })
  await soon(() => expect(db.nest(3).isOpen).toBe(true))
  await rest()
  egg3.tap()
  await windowOf('HolyBeastHatchSelView')
})
