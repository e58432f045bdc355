/*
 * Checks the masters against small tables and a fake server: first the arithmetic of `mastery`,
 * then the dots and skins of the store, then two windows driven by taps. The tables are set once,
 * while the store is put back before each test to two masters at level 1. Their levels add up to
 * 2, which is what decides the attributes and places that are within reach.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { act } from '#kit'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { attrName } from '#realm/tables/attrName'
import { hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './divine-smith.module'
import type { BlacksmithHolesSelectWin, BlacksmithMainView, BlacksmithTab2 } from './divine-smith.views'
import { mastery } from './mastery'

const NONE = { id: 0, num: 0 } // how tables leave a place empty
/**
 * With a `loss` of 5000, half of what a level gives comes gradually with the points towards it,
 * the other half when it is reached.
 */
const level = (exp: number, num: number) => ({ exp, att: [{ id: 31, num }, NONE], cost: [{ id: 9, num: 1 }], loss: 5000 })
const lv = { 1: level(100, 100), 2: level(300, 100) }
/**
 * The skins cost items 8 and 7 and a step costs item 9, so a test can make a single kind of dot
 * appear by what it holds.
 */
const skin = (time: number, id: number) => ({ name: '衣', quality: 50, time, cost: [{ id, num: 1 }], att: [] })
const bless = (num: number) => ({ holeAtt: [{ quality: 20, num }], hole: 1, gs: [{ id: 31, num }] })
setTabDatas({
  attrName,
  blacksmith: { 1: { id: 1, name: '甲', lv }, 2: { id: 2, name: '乙', lv } },
  blacksmithSkin: { 1: { skinId: { 1: skin(24, 8) } }, 2: { skinId: { 2: skin(-1, 7) } } },
  blacksmithBless: { 1: { id: 1, ...bless(100) }, 2: { id: 2, ...bless(200) }, 4: { id: 4, ...bless(300) } },
  fighter: {},
  itemNew: {},
})
// The clock stands still at 1000, so the ends of skins below can be given as exact seconds.
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000, getNowDayTime: () => 9 } })
const db = DB.ins.blacksmithDB
const master = (blacksmithId: number, lv: number, exp = 0) => ({ blacksmithId, lv, exp, wearSkin: 0, skins: [] })
beforeEach(() => {
  hold({})
  db.update({ blacksmithDatas: [master(1, 1), master(2, 1)], holes: [], blessDatas: [] })
  // Emptied in place, because the tests read these same arrays through their imports.
  server.asked.length = said.length = 0
})

// With 40 of 100 points, 100 * 40 * 5000 / (100 * 10,000) = 20. One point past level 1 is 0.25,
// rounded up to 1 on top of 100. At level 2 there is no next row, so only the two full levels
// count.
test.each([
  // level, experience, what they give of an attribute
  [0, 40, 20],
  [0, 14, 7],
  [1, 100, 100],
  [1, 101, 101],
  [2, 300, 200],
])('a master of level %i with %i points gives %i', (level, exp, num) => {
  expect(mastery({ lv }, level, exp)).toEqual([{ id: 31, num }])
})

test('dots follow what can be paid and reached; a skin tells the hours left', () => {
  // Nothing is held, so nothing can be paid; the sum of 2 alone lights the attributes of levels 1
  // and 2.
  expect([db.checkBlessLevelUpRed(), db.checkBlessSkinActRed(), db.checkBlessHolesRed()]).toEqual([false, false, true])
  hold({ 7: 1 })
  expect([db.checkBlessLevelUpRed(), db.checkBlessSkinActRed()]).toEqual([false, true])
  DB.ins.functionIds.push(PC.BLACKSMITH)
  expect(spots.reds('fief'), 'whoever has seen one page is still called to the other').toEqual(['smith/0', 'smith/1'])
  const wear = (end: number) => {
    const skins = [{ key: 1, value: end, valueStr: '' }]
    db.updateBlacksmith({ blacksmithData: { ...master(1, 1), wearSkin: 1, skins } })
    return [db.getSkinList(1)[0]?.left, db.getBlacksmithOneSkinAct(1, 1), db.getWearSkin(1)]
  }
  // 3601 seconds are just over an hour and read as 2. The second skin ended one second ago, so it
  // counts neither as owned nor as worn, though `wearSkin` still names it.
  expect([wear(1000 + 3601), wear(999)]).toEqual([
    ['2小时后过期', true, 1],
    ['', false, 0],
  ])
  const { currAct, nextAct } = db.getBlacksmithBlessLeveL()
  expect([currAct, nextAct]).toMatchObject([[{ level: 2 }], [{ level: 4 }]])
})

test('the next point is offered; what is activated or out of reach is refused here', async () => {
  db.update({ holes: [1] })
  server.answer = (sender) => (sender.endsWith('Info') ? { ...db.mainInfo } : { holes: [1, 2] })
  mvc.open('BlacksmithMainView')
  const main = await shown<BlacksmithMainView>('BlacksmithMainView')
  main.ui.tabs.selectedIndex = 1
  await shown('')
  const { ui } = (main as unknown as { pages: { now: BlacksmithTab2 } }).pages.now
  const chosen = () => ui.list.dataSource.findIndex(({ isChosen }) => isChosen)
  // Point 1 is active, so point 2 at list index 1 is offered without a tap, and opening the page
  // says nothing.
  expect([chosen(), said]).toEqual([1, []])
  // Each turn gives two messages, one from the tap on the list and one from the button: index 0 is
  // active already, index 2 needs level 4.
  for (const i of [0, 2]) {
    act(ui, ui.list.dataSource[i]!.tap)
    ui.okBtn.tap()
    pass(600)
  }
  expect(said).toEqual(['已激活', '已激活', '4级激活', '请升级神匠等级'])
  act(ui, ui.list.dataSource[1]!.tap)
  server.asked.length = 0
  ui.okBtn.tap()
  pass(600)
  // The answer adds point 2, and since the choice was cleared on sending, the page moves on to
  // index 2.
  expect([server.asked, chosen()]).toEqual([['blacksmith_BlacksmithActiveBless 2'], 2])
  // Now point 2 has levels enough but point 1 is inactive, so the button refuses and the count of
  // requests stays at 1.
  db.update({ holes: [] })
  act(ui, ui.list.dataSource[1]!.tap)
  ui.okBtn.tap()
  expect([server.asked.length, said.at(-1)], 'one after the other').toEqual([1, '请依次激活庇佑'])
})

test('a hero who is there already leaves his place when he is chosen again', async () => {
  server.push('PARTNER_BASE_BO', { partnerInfos: [5, 6].map((pid) => ({ pid, tid: 1, stars: 1, level: 1 })) })
  db.update({ blessDatas: [{ key: 1, value: 5, valueStr: '' }] })
  const choose = async (pid: number) => {
    mvc.open('BlacksmithHolesSelectWin', 1)
    const { ui } = await shown<BlacksmithHolesSelectWin>('BlacksmithHolesSelectWin')
    ui.list.dataSource.find(({ hero }) => hero?.vo.pid === pid)!.tap()
    ui.sureBtn.tap()
    pass(600)
  }
  // The answer leaves hero 5 in place 1, so choosing 6 is a request to put him there, while
  // choosing 5 afterwards is one to empty it.
  server.answer = () => ({ blessDatas: [{ key: 1, value: 5 }] })
  await choose(6)
  await choose(5)
  expect(server.asked.filter((line) => line.includes('Fighter'))).toEqual([
    'blacksmith_BlacksmithBlessFighter 2 6 1',
    'blacksmith_BlacksmithBlessFighter 1 0 1',
  ])
})

test('a hero who was blessed though the answer was lost isn’t sent away by another tap', async () => {
  server.push('PARTNER_BASE_BO', { partnerInfos: [{ pid: 6, tid: 1, stars: 1, level: 1 }] })
  mvc.open('BlacksmithHolesSelectWin', 1)
  const view = await shown<BlacksmithHolesSelectWin>('BlacksmithHolesSelectWin')
  server.answer = () => undefined
  act(view.ui, view.ui.list.dataSource[0]!.tap)
  view.ui.sureBtn.tap()
  expect(view.isOpen).toBe(true)
  // The data now shows the hero in his place. If the window stayed open, the next tap would find
  // him there and ask for his removal.
  db.update({ blessDatas: [{ key: 1, value: 6, valueStr: '' }] })
  pass(100)
  expect(view.isOpen).toBe(false)
})
