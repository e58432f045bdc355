/*
 * Checks the pendant workshop, the windows for wearing and picking pendants, and the gems beside
 * them against a fake server. Tests push server messages, tap the buttons of real pages or
 * windows, let time pass and look at the requests sent, the labels or the rows. The bag is not
 * emptied between tests: pendants put there by one may still lie there in the next, so tests set
 * the ids they need or filter by id. The server's standard answer and the two logs are reset
 * before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { act } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { Net } from '#net/socket'
import { spots } from '#play'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { gemUpgrade } from '#realm/tables/gear/gemUpgrade'
import { treasureQuality, treasureRefine, treasureWash } from '#realm/tables/gear/pendants'
import { treasureSkill } from '#realm/tables/gear/treasureSkill'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, hold, said, shown } from '#said'
import { DB, PreciousDataVo, setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import '#features/heroes/roster/cultivation.module'
import type { PreciousStoneUpView } from './gems.views'
import { FORGE } from './pendants.module'
import type { PreciousChangeView } from './pendants.views'
import type { PreciousSelView } from './pick.views'
import { PreciousSubPage2 } from './recast.views'
import { PreciousSubPage3 } from './refine.views'
import type { PreciousWishView } from './skill-pick.views'

setTabDatas({ attrName, factors, fighter: {}, gemUpgrade, itemNew, skillNew, treasureQuality, treasureRefine, treasureSkill, treasureWash })
const COIN = 1
const SAND = 5101
const LOCK = 5102
const BI = 5001
const FIERCE = 80_004
const BEST = 80_095
/**
 * Sends a pendant as the server would: message type 2 if the bag knows the id already, else 1.
 * `keys` are the entries it has, `results` those rolled but not yet kept. Up to three keys fit,
 * and the first two also make skills.
 */
const put = (treasureId: number, keys: number[], results: number[] = []) => {
  const entries = (all: number[]) => all.map((key, i) => ({ treasureId, key, attrId: [32, 43, 46][i]!, m: 5000, build: i + 1 }))
  const skills = (all: number[]) => all.slice(0, 2).map((key, i) => ({ key, value: [FIERCE, BEST][i]! }))
  const now = { attr: entries(keys), skill: skills(keys), unselectedAttr: entries(results), unselectedSkill: skills(results) }
  const record = { treasureId, itemId: BI, initialItemId: BI, wear: 0, fightValue: 9, refineAttrValue: [], ...now }
  server.push('TREASURE_SYS_DATA', { type: DB.ins.bagDB.getPreciousByMid(treasureId) ? 2 : 1, treasureData: [record] })
}
beforeEach(() => {
  hold({ [COIN]: 1e9, [SAND]: 1e6, [LOCK]: 99 })
  server.answer = () => ({ luck: 3 })
  server.asked.length = said.length = 0
})

test('a lock goes with the entry that it was on: another one has come in its place', () => {
  put(1, [1, 2, 3])
  DB.ins.preciousDB.jumpInfo = 1
  const page = new PreciousSubPage2()
  page.init()
  page.onTabOpen()
  const { ui } = page
  const recast = () => {
    page.draw()
    ui.btnGo.tap()
    pass(600)
    return server.asked.at(-1)
  }
  // The second row holds the entry with key 2, so the request names pendant 1 and lock 2.
  act(ui, ui.attrList1.dataSource[1]!.mark!.tap!)
  expect([recast(), ui.btnGo.label]).toEqual(['treasure_TreasureRecast 1 2  ', '高级重铸'])
  // Keys 4 to 6 replace 1 to 3. A lock remembered by its row would still be sent, so it has to be
  // tied to the key.
  put(1, [4, 5, 6]) // what was rolled without that lock has been kept
  expect([recast(), ui.btnGo.label]).toEqual(['treasure_TreasureRecast 1   ', '重 铸'])
})

test('who was asked about what a recast has brought neither keeps nor drops the next one, which came behind the question', () => {
  DB.ins.preciousDB.jumpInfo = 1
  const page = new PreciousSubPage2()
  page.init()
  page.onTabOpen()
  // Taps while 4 to 6 wait to be kept, lets `next` arrive while the question is still open, and
  // then says yes.
  const sent = (button: 'btnGo' | 'btnSave', next: number[]) => {
    put(1, [1, 2, 3], [4, 5, 6])
    page.draw()
    server.asked.length = 0
    page.ui[button].tap()
    put(1, [1, 2, 3], next)
    confirm()
    pass(600)
    return server.asked
  }
  for (const button of ['btnGo', 'btnSave'] as const) {
    // 7 to 9 are not what the question was about, so the yes must send nothing.
    expect(sent(button, [7, 8, 9])).toEqual([])
    // The same keys arrive in new objects, so the results have to be compared by content for the
    // request to go out.
    expect(sent(button, [4, 5, 6]), 'told again after a cut').toHaveLength(1)
  }
})

test('a pendant refined to its best stays on the bench, and takes no more', () => {
  put(2, [1, 2])
  // The end of a chain: a `next` that has no refinement row of its own.
  const best = Object.values(treasureRefine).find(({ next }) => !treasureRefine[next])!.next
  DB.ins.preciousDB.jumpInfo = 2
  const page = new PreciousSubPage3()
  page.init()
  page.onTabOpen()
  const { ui } = page
  const shows = () => [ui.nowLb.text, ui.btnGo.label, ui.btnGo.disabled]
  expect(shows()).toEqual([itemNew[BI]!.name, '精 炼', false])
  server.push('TREASURE_SYS_DATA', { type: 2, treasureData: [{ ...DB.ins.bagDB.getPreciousByMid(2)!.vo!, itemId: best }] })
  page.draw()
  expect(shows()).toEqual([itemNew[best]!.name, '已满级', true])
})

test('what lay in the place of a pendant hangs on nobody then, also where the server tells only of the new one', () => {
  put(1, [1])
  put(2, [2])
  const { bagDB } = DB.ins
  // `put` sends its pendants with wear 0, so the wearer is set by hand.
  bagDB.getPreciousByMid(1)!.vo!.wear = 1
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 1, tid: 201, level: 90, stars: 5, treasure: [{ key: 1, value: 1 }] }] })
  // The answer names pendant 2 and says nothing of pendant 1, so the client itself has to free the
  // old one.
  server.answer = () => ({ id: 2, type: 0, partnerId: 1 })
  ModuleMgr.preciousModule.preciousUp(2, 1, 1)
  expect([1, 2].map((id) => bagDB.getPreciousByMid(id)!.vo!.wear)).toEqual([0, 1])
})

test('a gem is raised once, however often the button is tapped before the answer', async () => {
  hold({ [COIN]: 1e9, 5201: 99 })
  mvc.open('PreciousStoneUpView', { pid: 0, stoneid: 5201 })
  const { ui } = await shown<PreciousStoneUpView>('PreciousStoneUpView')
  // Nothing really goes out, so no answer comes and the first request stays pending through both
  // taps.
  const sent = vi.spyOn(Net, 'sendBytes').mockImplementation(() => {})
  for (const wait of [600, 600]) {
    ui.btnGo.tap()
    pass(wait)
  }
  expect(sent).toHaveBeenCalledTimes(1)
  sent.mockRestore()
  const staysAfter = (bag: Record<number, number>) => {
    hold(bag)
    mvc.send('BAG_ITEM_UPDATE', 5201)
    pass(133)
    return !!mvc.getView('PreciousStoneUpView')?.isOpen
  }
  expect(staysAfter({ 5201: 102 }), 'he has got more of them meanwhile').toBe(true)
  // Going from 99 to 102 was a mere gain and left the window open. A 5202 in the bag shows that
  // the gem was raised, which closes it without an answer.
  expect(staysAfter({ 5201: 99, 5202: 1 }), 'it has risen, though the answer never comes').toBe(false)
})

test('a hero’s place calls to a pendant that nobody wears, then to a gem that can be set beside it', () => {
  const GEM = 5201
  const { newRoleDB, roleDB } = DB.ins
  const calls = (treasure: { key: number; value: number }[], gemItemIds: { key: number; value: number }[] = []) => {
    server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 1, tid: 201, level: 90, stars: 5, treasure, gemItemIds }] })
    return [5, 6].map((place) => newRoleDB.hasBetter(place, roleDB.getFighterInfo(1)!))
  }
  const worn = [{ key: 1, value: 1 }]
  // With a gem in the bag place 5 would call for that instead, so none is held at first.
  hold({ [GEM]: 0, [GEM + 1]: 0 })
  put(1, [1])
  expect([calls([]), calls(worn)]).toEqual([
    [true, true],
    [false, true],
  ])
  // A gem now makes place 5 call though its pendant is worn; one set under key 7 silences it
  // again.
  hold({ [GEM]: 1 })
  expect([calls(worn), calls(worn, [{ key: 7, value: GEM }])]).toEqual([
    [true, true],
    [false, true],
  ])
  setTabDatas({ gemUpgrade: { [GEM]: { ...gemUpgrade[GEM], consumeEquip: [{ id: GEM, num: 1 }] } } })
  expect(calls(worn), 'its price is the gem itself').toEqual([true, true])
})

test('whoever takes a pendant off still sees what else there is; once another one lies there, the list has done its work', async () => {
  const { preciousModule } = ModuleMgr
  const wears = (pendant: number) => {
    const treasure = pendant ? [{ key: 1, value: pendant }] : []
    server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 1, tid: 201, level: 90, stars: 5, treasure, gemItemIds: [] }] })
    pass(100)
  }
  put(1, [1])
  put(2, [2, 3]) // the better one
  wears(1)
  mvc.open('PreciousChangeView', { type: 3, pid: 1, part: 5 })
  const { ui } = await shown<PreciousChangeView>('PreciousChangeView')
  const rows = () => ui.list.dataSource.map(({ lines }) => lines)
  const before = rows()
  const isOpen = () => !!mvc.getView('PreciousChangeView')?.isOpen
  server.answer = () => ({ id: 1, type: 1, partnerId: 1 })
  preciousModule.preciousDown(1, 1)
  wears(0)
  // The place is empty now, so the window falls back to the pendant that lay there and does not
  // take this for a change.
  expect(isOpen()).toBe(true)
  expect(rows(), 'the finger still lies on the same one').toEqual(before)
  wears(2) // and no answer
  expect(isOpen()).toBe(false)
})

test('a lucky recast takes three wishes; one that is taken back leaves its place to another', async () => {
  const skills = Object.keys(treasureSkill).map(Number).slice(0, 4)
  const wished: number[][] = []
  mvc.open('PreciousWishView', { skills, done: (chosen) => void wished.push(chosen) })
  const { ui } = await shown<PreciousWishView>('PreciousWishView')
  const places = () => ui.chosen.dataSource.map(({ skill }) => skills.indexOf(skill))
  // The fourth tap finds the three places full and changes nothing.
  for (const i of [0, 1, 2, 3]) ui.list.cells[i]!.tap()
  expect(places()).toEqual([0, 1, 2])
  ui.chosen.cells[0]!.tap()
  ui.btnGo.tap()
  // -1 is the place left free. Two wishes are not enough, so the button has handed nothing to
  // `done`.
  expect([places(), wished]).toEqual([[1, 2, -1], []])
  ui.list.cells[3]!.tap()
  pass(600)
  ui.btnGo.tap()
  expect(wished).toEqual([[1, 2, 3].map((i) => skills[i])])
})

test('a reward for combining that can be claimed marks the way to it', () => {
  const { preciousDB } = DB.ins
  // Luck 0 must not mark it; exactly the amount needed must, since isBlessed compares with >=.
  const marked = [0, preciousDB.blessingNeed()].map((luck) => {
    preciousDB.pcsLuckVal = luck
    return spots.red(`forge/${FORGE.combine}`)
  })
  expect(marked).toEqual([false, true])
})

test('of pendants to combine only equal ones can be picked, and no sixth', async () => {
  const OTHER = 5002
  for (const id of [11, 12, 13, 14, 15, 16]) put(id, [1])
  // Runs after `record` below has been set. Number 17 is the odd one of another kind, and pendants
  // of earlier tests are left out by their ids.
  const all = () => [
    ...DB.ins.bagDB.getAllPrecious().filter(({ vo }) => vo!.treasureId > 10),
    new PreciousDataVo({ ...record, itemId: OTHER }),
  ]
  const record = { ...DB.ins.bagDB.getPreciousByMid(11)!.vo!, treasureId: 17 }
  const done = vi.fn()
  mvc.open('PreciousSelView', { num: 5, pendants: all, picked: [11], done })
  const { ui } = await shown<PreciousSelView>('PreciousSelView')
  // 11 is picked already: 17 is refused with a message, 12 to 15 fill the five, and 16 is dropped
  // silently.
  for (const id of [17, 12, 13, 14, 15, 16]) ui.list.dataSource.find(({ pendant }) => pendant.vo!.treasureId === id)!.tap()
  expect(said).toEqual(['品质不符'])
  ui.btnGo.tap()
  expect(done).toHaveBeenCalledWith([11, 12, 13, 14, 15])
})

test('where pendants are sold, no window that misses them lies in the way', async () => {
  // Notes whether the window is still open at the very moment the route is taken; closing it
  // afterwards would be too late.
  const led = vi.fn(() => !!mvc.getView('PreciousSelView')?.isOpen)
  spots.add('route/3124', { open: led })
  mvc.open('PreciousSelView', { num: 1, pendants: () => [], picked: [], done: () => {} })
  const { ui } = await shown<PreciousSelView>('PreciousSelView')
  ui.nonBox.goBtn.tap()
  expect(led).toHaveReturnedWith(false)
})
