import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import type { Hero } from '#play'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { fighterMifa } from '#realm/tables/heroes/fighterMifa'
import { itemNew } from '#realm/tables/itemNew'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './talent.module'
import { resetPrice, stateOf, tiersOf } from './talent.store'
import type { TalentActiveView } from './talent.views'

setTabDatas({ factors, fighter, fighterMifa, itemNew })
const PID = 7
const GUANYU = 201
const PEACH = 1014
const owns = (stars: number, mifa: [star: number, talent: number, level: number][] = [], failureTime = 0) => {
  const entries = mifa.map(([key, value, level]) => ({ key, value, valueStr: String(level) }))
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: PID, tid: GUANYU, stars, mifa: entries, failureTime }] })
  return DB.ins.roleDB.getFighterInfo(PID)!
}

test('tiers open from below, and dots show what can be paid for', () => {
  const { talentDB, bagDB } = DB.ins
  const told = (hero: Hero) => {
    const tiers = tiersOf(hero)
    return [
      tiers.map((tier) => stateOf(hero, tier).state).join(),
      tiers.filter(({ star }) => hero.getTalentCanUnlock(star)).length,
      talentDB.checkRed(hero),
    ]
  }
  expect(told(owns(5))).toEqual(['shut,few stars,few stars', 1, false])
  bagDB.updateItem({ itemId: PEACH, num: 2 })
  expect(told(owns(3))).toEqual(['few stars,few stars,few stars', 1, false])
  expect(told(owns(6))).toEqual(['shut,shut,few stars', 1, true])
  expect(told(owns(6, [], 99))).toEqual(['shut,shut,few stars', 1, false]) // lent
  expect(told(owns(6, [[4, 0, 0]]))).toEqual(['open,shut,few stars', 2, true])
  expect(told(owns(5, [[4, 0, 0]]))).toEqual(['open,few stars,few stars', 2, true]) // none is chosen there yet
  expect(told(owns(5, [[4, 101, 1]]))).toEqual(['chosen,few stars,few stars', 2, true])
  expect(told(owns(5, [[4, 101, 2]]))).toEqual(['chosen,few stars,few stars', 2, false]) // needs three
  expect(told(owns(5, [[4, 101, 5]]))).toEqual(['chosen,few stars,few stars', 2, false]) // at the top
  const prices = [1, 2, 4].map(
    (count) =>
      resetPrice(
        owns(
          9,
          Array.from({ length: count }, () => [4, 0, 0]),
        ),
      ).num,
  )
  expect(prices).toEqual([100, 200, 400])
})

test('a choice stays open until the hero has the talent', async () => {
  server.answer = () => undefined // refused
  mvc.open('TalentActiveView', { info: owns(5, [[4, 0, 0]]), id: 101, star: 4 })
  const view = await shown<TalentActiveView>('TalentActiveView')
  view.ui.btnOk.tap()
  pass(33)
  expect([server.asked.at(-1), view.isOpen]).toEqual([`partnergeneral_PartnerGeneraMiFaCheckId ${PID} 4 101`, true])
  owns(5, [[4, 101, 1]])
  pass(100)
  expect(view.isOpen).toBe(false)
})
