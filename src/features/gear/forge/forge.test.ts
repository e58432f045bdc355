/*
 * Plays the forge through its windows against a fake server, and tries the planning of pieces.ts
 * by itself. Typically the bag and the stock are filled, a page is opened and its controls are
 * tapped; then the texts shown, the words said and the request lines are compared. A line in
 * server.asked holds the name of the request, then its parameters with blanks between. Tables, DB
 * and module are shared by the tests, so whoever replaces a table puts it back, while beforeEach
 * renews stock, answer and both logs.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { act } from '#kit'
import { BoneMgr } from '#media'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { rng } from '#realm/art/random'
import { attrName } from '#realm/tables/attrName'
import { equip } from '#realm/tables/gear/equip'
import { equipRefine, equipRefineLv, equipWash } from '#realm/tables/gear/forge'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, hold, said, shown } from '#said'
import { DB, type EquipRecord, PC, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import { put as fill } from './forge.fixture'
import './forge.module'
import type { ForgeCombineTipsView, ForgeSmeltSetView, ForgeSubPage1, ForgeSubPage2, ForgeSubPage3, NewForgeView } from './forge.views'
import { forge, newOfGrades, planNew } from './pieces'

setTabDatas({ attrName, equip, equipRefine, equipRefineLv, equipWash, itemNew, functionOpen: {} })
DB.ins.functionIds.push(8012, PC.FORGE_ID)
BoneMgr.ins().load = async () => undefined // nothing is drawn here
const COIN = 1
const ORE = 1021
const OIL = 3101
const LOCK = 3102
const SWORD = 3001
const SPEAR = 3011
const BLADE = 3006
/**
 * The given pieces become the whole bag, swords unless they say otherwise. The notice lets open
 * windows draw the change, so a server answer below can use this to play out what it did to the
 * bag.
 */
const put = (...pieces: (Partial<EquipRecord> & { mid: number })[]) => {
  fill(pieces.map((one) => ({ itemId: SWORD, ...one })))
  mvc.send('BAG_UPDATE_EQUIP')
}
/**
 * Closes the window first, so that the page starts without what an earlier test has left open.
 */
const page = async <P>(type: number) => {
  mvc.closeView('NewForgeView')
  mvc.open('NewForgeView', type)
  const main = await shown<NewForgeView>('NewForgeView')
  await shown('')
  return (main as unknown as { pages: { now: P } }).pages.now
}
// Setting the length to 0 empties both logs in place: whoever writes to them keeps the same
// arrays.
beforeEach(() => {
  hold({ [COIN]: 1e9, [ORE]: 1e6, [OIL]: 1e6, [LOCK]: 9 })
  server.answer = () => ({ rewards: [] })
  server.asked.length = said.length = 0
})

test('in 2,000 random bags no single tap takes what is worn or has cost something, or plans what cannot be paid', () => {
  const chance = rng('bags')
  const int = (most: number) => Math.floor(chance.range(0, most + 1))
  const ids = Object.keys(equip).map(Number)
  let planned = 0
  for (let round = 0; round < 2000; round++) {
    // Each mark falls on one piece in ten. Five are drawn apart, so about 59 of 100 pieces (0.9 to
    // the fifth) carry none and may be used up.
    const some = () => Number(int(9) === 0)
    const all = Array.from({ length: int(60) }, (_, i) => ({
      mid: i + 1,
      itemId: ids[int(9)]!,
      isWear: some(),
      strengthLv: some(),
      refineLv: some(),
      exp: some(),
      professionAttr: { key: some(), value: 0, valueStr: '' },
    }))
    put(...all)
    const stock: Record<number, number> = { [COIN]: int(9000), [ORE]: int(40) }
    hold(stock)
    // Mids count from 1 in the order of the array, hence the index mid - 1.
    const isKept = (mid: number) => {
      const { isWear, strengthLv, refineLv, exp, professionAttr } = all[mid - 1]!
      return isWear || strengthLv || refineLv || exp || professionAttr.key
    }
    // 0 plans for all places at once, 1 to 4 for a single one.
    const { mids, cost } = planNew(int(4))
    const melted = newOfGrades([20, 30, 40]).map(({ vo }) => vo.mid)
    expect([...mids, ...melted].filter(isKept)).toEqual([])
    expect(cost.filter(({ id, num }) => num > stock[id]!)).toEqual([])
    planned += Number(mids.length > 0)
  }
  expect(planned).toBeGreaterThan(400) // else it has shown nothing
})

test('three equal pieces are combined; a refusal leaves them where they are', async () => {
  // Mids 1 to 5 are listed, the swords before the spear; 6 is worn and therefore left out.
  put({ mid: 1 }, { mid: 2 }, { mid: 3, refineLv: 2 }, { mid: 4 }, { mid: 5, itemId: SPEAR }, { mid: 6, isWear: 1 })
  const { ui } = await page<ForgeSubPage1>(0)
  const choose = (i: number) => {
    act(ui, ui.list.cells[i]!.dataSource.tap)
    pass(40)
  }
  for (const i of [0, 1]) choose(i)
  ui.btnGo.tap()
  expect(said).toEqual(['所需要装备不足，无法合成'])
  choose(2)
  // A fourth equal piece finds no room among three: it stays unchosen but isn't barred, as the
  // spear is for being another item.
  choose(3)
  const state = () => ui.list.dataSource.map(({ isChosen, isBarred }) => (isChosen ? 'chosen' : isBarred ? 'barred' : ''))
  expect([state(), ui.c3.visible]).toEqual([['chosen', 'chosen', 'chosen', '', 'barred'], true])
  // An answer of undefined is a refusal. The three must stay chosen, so that the next tap sends
  // the very same request.
  server.answer = () => undefined
  pass(600)
  ui.btnGo.tap()
  confirm() // one of them was refined
  pass(2000)
  expect(ui.c2.visible).toBe(true)
  // Now the three are taken: mid 4 and the new spear remain, which gives the two unchosen entries
  // below.
  server.answer = () => {
    put({ mid: 4 }, { mid: 7, itemId: SPEAR })
    return { rewards: [{ type: 5, id: SPEAR, num: 1 }] }
  }
  ui.btnGo.tap()
  confirm()
  expect(server.asked.slice(-2)).toEqual(['equip_EquipCombine 0 1,2,3', 'equip_EquipCombine 0 1,2,3'])
  // The reward must not show at the moment of the answer, only once the time below has passed.
  expect(mvc.getView('GetRewardView')).toBeFalsy()
  pass(2000)
  expect([ui.c2.visible, state(), !!(await shown('GetRewardView'))]).toEqual([false, ['', ''], true])
  put({ mid: 1 }, { mid: 2 }, { mid: 3 })
  choose(0)
  pass(600)
  ui.btnAuto.tap()
  const question = await shown<ForgeCombineTipsView>('ForgeCombineTipsView')
  question.ui.btnCancel.tap()
  expect([state(), ui.c0.visible]).toEqual([['', '', ''], false])
})

test('locks hold for one piece and one visit, and never for all cells', async () => {
  // Each call makes a new refineAttr array with equal values. The page knows a new record by the
  // array, not by what is in it.
  const piece = (mid: number) => {
    const refineAttr = [31, 41].map((key) => ({ key, value: 1, valueStr: '10' }))
    return { mid, itemId: BLADE, refineLv: 3, refineAttr }
  }
  put(piece(1), piece(2))
  forge().openRefine(1)
  const { ui } = await page<ForgeSubPage3>(1)
  // The page sets this to 0 when it is closed, so it is given once the page stands.
  forge().refining = 1
  ui.tabBtn.selectedIndex = 1
  ui.e1.imgLock.tap()
  server.answer = () => {
    put(piece(1), piece(2))
    return {}
  }
  ui.btnGo.tap()
  pass(600)
  // Cell 0 was locked and plays no film; cell 1 was rolled and plays one, though its value is the
  // same.
  expect(
    [ui.e1, ui.e2].map(({ effBox1 }) => effBox1.numChildren),
    'the same was rolled again',
  ).toEqual([0, 1])
  // Both cells are locked now, so this tap is refused. With piece 2 the locks fall away: its
  // request names no cell, where that of piece 1 named cell 0.
  ui.e2.imgLock.tap()
  ui.btnGo.tap()
  forge().refining = 2
  mvc.send('BAG_UPDATE_EQUIP')
  pass(600)
  ui.btnGo.tap()
  expect(said).toEqual(['全部锁定无法重铸'])
  expect(server.asked.filter((line) => line.includes('Reforge'))).toEqual(['equip_EquipReforge 1 0', 'equip_EquipReforge 2 '])
  expect([ui.e1, ui.e2, ui.e3].map(({ lockLb }) => lockLb.text)).toEqual(['生命+10', '暴击率+0.1%', '(精炼5级\n解锁)'])
})

test('reforging shows all that it takes, and for a lock what the work itself leaves', async () => {
  const price = (...ids: number[]) => ids.map((id) => ({ id, num: 2 }))
  const row = { ...equipRefine[BLADE]!, reforgeCost: price(COIN, ORE, OIL), lockCost: price(OIL, LOCK) }
  setTabDatas({ equipRefine: { ...equipRefine, [BLADE]: row } })
  // Of the 3 oils the work takes 2, which leaves 1 for a lock that costs 2. Together 4 are needed,
  // so the tap at the end sends nothing.
  hold({ [COIN]: 9, [ORE]: 9, [OIL]: 3, [LOCK]: 9 })
  const refineAttr = [31, 41].map((key) => ({ key, value: 1, valueStr: '10' }))
  put({ mid: 1, itemId: BLADE, refineLv: 3, refineAttr })
  const { ui } = await page<ForgeSubPage3>(1)
  forge().refining = 1
  ui.tabBtn.selectedIndex = 1
  const shows = ({ visible, n1, n2, n3 }: typeof ui.costBox) =>
    visible && [n1, n2, n3].flatMap((one) => (one.visible ? one.text.replace(/<.*?>/g, '') : []))
  expect([ui.costBox, ui.costBox2].map(shows)).toEqual([['9/2', '9/2', '3/2'], false])
  ui.e1.imgLock.tap()
  expect([ui.costBox, ui.costBox2].map(shows)).toEqual([
    ['9/2', '9/2', '3/2'],
    ['1/2', '9/2'],
  ])
  ui.btnGo.tap()
  expect(server.asked.filter((line) => line.includes('Reforge'))).toEqual([])
  // The changed price would otherwise stay for the tests that follow.
  setTabDatas({ equipRefine })
})

test('a tap chooses fifteen pieces of the ticked grades for the furnace', async () => {
  server.answer = (sender) => (sender.endsWith('Info') ? { grades: [20] } : { rewards: [] })
  forge().takeServer()
  // Spears are at i = 0 and 10, that is mids 1 and 11; the other eighteen are swords, three more
  // than the fire takes.
  put(...Array.from({ length: 20 }, (_, i) => ({ mid: i + 1, itemId: i % 10 ? SWORD : SPEAR })))
  const { ui } = await page<ForgeSubPage2>(2)
  ui.btnAuto.tap()
  expect(ui.selLb.text).toBe('已选：15/15')
  ui.btnGo.tap()
  const { ui: question } = await shown<{ ui: { btnGo: { tap(): void } } }>('ForgeSmeltTipsView')
  question.btnGo.tap()
  const [, mids = ''] = server.asked.at(-1)!.split(' ')
  // A set, since a piece sent twice would make it smaller than 15.
  expect(new Set(mids.split(',')).size).toBe(15)
  expect(mids.split(',')).not.toContain('1')
  put({ mid: 1 })
  pass(200)
  expect(ui.selLb.text).toBe('已选：0/15')
})

test('the grades that the server keeps are ticked, also when it answers after the window has opened', async () => {
  mvc.open('ForgeSmeltSetView')
  const { ui } = await shown<ForgeSmeltSetView>('ForgeSmeltSetView')
  // Asked without grades it gives 20 and 40; asked with some it gives those back.
  server.answer = (_, [grades = [20, 40]]) => ({ grades })
  forge().takeServer()
  pass(200)
  ui.btnGo.tap()
  expect(server.asked.at(-1)).toBe('equip_EquipSmeltSet 20,40')
})

test('a workshop shows its own pages, and a way leads to any of them', async () => {
  // Pages 10 and 11 belong to workshop 1, page 20 to workshop 2, as the expected tabs show.
  for (const type of [10, 11, 20]) spots.standIn(`forge/${type}`, {})
  mvc.closeView('NewForgeView')
  mvc.open('NewForgeView', 11)
  const { ui, ...view } = await shown<NewForgeView>('NewForgeView')
  expect([ui.tabs.dataSource, ui.tabs.selectedIndex, ui.workshops.dataSource, view.type]).toEqual([[10, 11], 1, [0, 1, 2], 11])
  ui.workshops.selectedIndex = 2
  expect(ui.tabs.dataSource).toEqual([20])
  // The window is still open here: it has to turn both its tabs and its workshop to the page.
  mvc.open('NewForgeView', 2)
  expect([ui.tabs.dataSource, ui.tabs.selectedIndex, ui.workshops.selectedIndex]).toEqual([[0, 1, 2], 2, 0])
})
