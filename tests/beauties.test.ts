import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import type { BeautyPage3 } from '#features/gear/beauties/beauties.pages'
import type { BeautyDateView, BeautyFavorView, BeautyMainView, BeautyMutualSelectView } from '#features/gear/beauties/beauties.views'
import { ModuleMgr } from '#mvc'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { errors } from '#realm/tables/error'
import { DB } from '#state/db'
import { enterRealm, openWindow, rest, sayYes, soon, windowOf } from './realm.fixture'

const COIN = 1
const SACHET = 460_001
const JADE = 460_004
const MAIN = BattleType.MAIN_INS_FIGHT
const ALONE = 1
const GROUP = 2
/** In milliseconds of the game: long enough for a second tap, or for the line to break. */
const LATE = 3000

test('a beauty is paid for once a step, and who is linked to whom stays as the server has it, whatever becomes of answers', async () => {
  const { player, act } = await enterRealm('beauties', true)
  await act('value', { id: LEVEL, num: 99 })
  for (const id of [COIN, SACHET, JADE]) await act('give', { id, num: 900_000 })
  sayYes()
  const { beautyDB: db, bagDB, roleDB } = DB.ins
  await soon(() => expect(db.owned).toHaveLength(3))
  const hers = (id: number) => (player.own.beauties as Record<number, { dateLv: number; dateExp: number; favorLv: number }>)[id]!
  const links = () => player.own.beautyLinks as { groups: object; lineups: object }
  /** The client knows what the server knows. */
  const agree = () =>
    soon(() => {
      for (const beauty of db.owned) expect(beauty).toMatchObject(hers(beauty.id))
      expect({ groups: db.mutualInfo, lineups: db.beautyBattleInfo }).toEqual(links())
      for (const { pid, fightValue } of heroes({ player })) expect(roleDB.getFighterInfo(pid)!.vo.fightValue).toBe(fightValue)
      expect(bagDB.getItemNumById(SACHET)).toBe(player.bag[SACHET])
    })
  const [first, second] = [db.mainListInfo.get(1)!, db.mainListInfo.get(2)!]

  const { raise } = await openWindow<BeautyFavorView>('BeautyFavorView', first)
  for (const trouble of ['late', 'refused', 'lost'] as const) {
    const [{ favorLv }, held] = [hers(1), player.bag[JADE]!]
    const { num } = first.nextFavour!.cost.find(({ id }) => id === JADE)!
    if (trouble === 'refused') switches.refused.set('BEAUTY_FAVOR', errors.items.code)
    else switches.delay = LATE
    raise.upBtn.tap()
    await rest()
    raise.upBtn.tap()
    await rest()
    if (trouble === 'refused') {
      expect(hers(1).favorLv).toBe(favorLv)
      switches.refused.clear()
    }
    await soon(() => {
      if (trouble === 'refused' && hers(1).favorLv === favorLv) raise.upBtn.tap() // the refusal may still be on its way
      expect(hers(1).favorLv).toBe(favorLv + 1)
    })
    if (trouble === 'lost') await act('drop')
    await agree()
    expect([hers(1).favorLv, player.bag[JADE]], trouble).toEqual([favorLv + 1, held - num])
    switches.delay = 0
  }

  // Dates until both may be linked.
  for (const beauty of [first, second]) {
    const { raise } = await openWindow<BeautyDateView>('BeautyDateView', beauty)
    await soon(() => {
      if (hers(beauty.id).dateLv < 3) raise.upBtn.tap()
      expect(hers(beauty.id).dateLv).toBe(3)
    })
  }
  await agree()

  ModuleMgr.beautyModule.setBattle(ALONE, 2, MAIN)
  await soon(() => expect(db.beautyBattleInfo[MAIN]).toEqual({ type: ALONE, id: 2 }))
  await openWindow<BeautyMainView>('BeautyMainView', 2)
  const page = () => windowOf<BeautyMainView>('BeautyMainView').then(({ mc }) => mc.childAt(0) as unknown as BeautyPage3['ui'])
  await soon(async () => expect((await page()).saveBtn).toBeTruthy())
  const { place1, place2, saveBtn, breakBtn } = await page()
  for (const [place, skill] of [
    [place1, first],
    [place2, second],
  ] as const) {
    place.tap()
    const { list } = await windowOf<BeautyMutualSelectView>('BeautyMutualSelectView')
    list.dataSource.find(({ icon }) => icon === skill.mutualHeadIcon)!.tap!()
  }
  expect(db.curSelectGroup).toEqual([1, 2, 0])
  switches.delay = LATE
  await soon(() => {
    saveBtn.tap()
    expect(links().groups).toEqual({ 1: [1, 2, 0] })
  })
  await act('drop')
  await agree()
  expect(db.beautyBattleInfo[MAIN], 'she stands by it no longer alone').toBeUndefined()
  switches.delay = 0
  ModuleMgr.beautyModule.setBattle(GROUP, 1, MAIN)
  await soon(() => expect(db.beautyBattleInfo[MAIN]).toEqual({ type: GROUP, id: 1 }))
  switches.delay = LATE
  await soon(() => {
    breakBtn.tap()
    expect(links()).toEqual({ groups: {}, lineups: {} })
  })
  await act('drop')
  await agree()
  expect(db.curSelectGroup, 'nobody stands in it any more').toEqual([0, 0, 0])
})
