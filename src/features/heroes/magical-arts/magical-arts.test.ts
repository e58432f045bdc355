/*
 * Runs the arts window against a fake server: each test sets `server.answer`, taps the window's
 * own buttons and then looks at the labels, the messages in `said` and the requests in
 * `server.asked`. Shares are counted in ten-thousandths, so 10_000 is 100 %. The table data is
 * shared by the tests, so one that changes it puts it back.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { generalBreach, generalStar } from '#realm/tables/heroes/generals'
import { magical } from '#realm/tables/heroes/magical'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './magical-arts.module'
import type { Art } from './magical-arts.store'
import type { StuntMainView } from './magical-arts.views'

const PID = 7
const SHIELD = 131_101
const ELIXIR = 131_100
const COIN = 1
const DEFENCE = 55
const ATTACK = 54
const LIFE = 52
const SPEED = 53
/**
 * All four attributes may reach 10_000 here, in place of the limits in the item's own row.
 */
const maxAttr = [DEFENCE, ATTACK, LIFE, SPEED].map((id) => ({ id, num: 10_000 }))
setTabDatas({ attrName, fighter, generalBreach, generalStar, itemNew, magical: { [SHIELD]: { ...magical[SHIELD]!, maxAttr } } })
/**
 * Integer keys come out of `Object.entries` in ascending order, so { 55: …, 54: … } yields 54
 * first. The figure therefore has to find its values by key, not by place.
 */
const pairs = (values: Record<number, number>) => Object.entries(values).map(([key, value]) => ({ key: Number(key), value, valueStr: '' }))
const art = (attrs: Record<number, number>, change: Record<number, number> = {}): Art => ({
  mid: 1,
  tid: SHIELD,
  wearId: PID,
  operation: 0,
  lifeAttr: [],
  magicalAttr: [],
  attrs: pairs(attrs),
  unselectedAttrs: pairs(change),
})
const { stuntDB: db } = DB.ins
const open = async (magical: Art) => {
  server.answer = () => ({ pid: PID, magical })
  db.asfStuntInfo(DB.ins.roleDB.getFighterInfo(PID)!)
  return shown<StuntMainView>('StuntMainView')
}
// Setting the length to 0 empties the imported arrays in place, since an import can't be assigned
// anew.
beforeEach(() => {
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: PID, tid: 201, level: 50, stars: 5, attributes: [] }] })
  hold({ [ELIXIR]: 9, [COIN]: 99_999 })
  server.asked.length = said.length = 0
})

// The figure's order is average, defence, attack, life, speed. The average is over all four and
// cut to a tenth of a percent: 700 / 4 = 175 gives 170, and 15_500 / 4 = 3875 gives 3870. `next`
// adds the unsaved changes: 5000 - 1000 = 4000.
test.each<[string, Art, now: number[], next: number[], grade: number]>([
  ['whole percents stay whole', art({ [DEFENCE]: 700 }), [170, 700, 0, 0, 0], [170, 700, 0, 0, 0], 0],
  [
    'an average of 38.7 %',
    art({ [DEFENCE]: 3500, [ATTACK]: 5000, [LIFE]: 4200, [SPEED]: 2800 }),
    [3870, 3500, 5000, 4200, 2800],
    [3870, 3500, 5000, 4200, 2800],
    3,
  ],
  [
    'a tempering that is to be saved',
    art({ [ATTACK]: 5000, [LIFE]: 400 }, { [ATTACK]: -1000, [SPEED]: 200 }),
    [1350, 0, 5000, 400, 0],
    [1150, 0, 4000, 400, 200],
    1,
  ],
  [
    'the top',
    art({ [DEFENCE]: 10_000, [ATTACK]: 10_000, [LIFE]: 10_000, [SPEED]: 10_000 }),
    [10_000, 10_000, 10_000, 10_000, 10_000],
    [10_000, 10_000, 10_000, 10_000, 10_000],
    10,
  ],
])('the figure: %s', (_, one, now, next, grade) => {
  expect([db.getShape(one), db.getGrade(one)]).toEqual([{ now, next }, grade])
})

test('counted from either end, what an attribute can reach stands in its own place', () => {
  const own = { ...magical[SHIELD]!, maxAttr: [{ id: LIFE, num: 7 }] }
  setTabDatas({ magical: { [SHIELD]: own } })
  // An attribute that the row doesn't list reaches 1, and an unknown id has position -1.
  const reach = (isReversed: boolean) => [LIFE, ATTACK].map((id) => db.getMaxArr(SHIELD, isReversed)[db.getPos(id, isReversed)])
  expect([reach(false), reach(true), db.getPos(99, true)]).toEqual([[7, 1], [7, 1], -1])
  setTabDatas({ magical: { [SHIELD]: { ...own, maxAttr } } })
})

test('one tempering is paid at a time; its proposal is saved, and a new grade is told', async () => {
  const { ui } = await open(art({ [DEFENCE]: 3000 }))
  ui.btnSave.tap()
  const proposed = art({ [DEFENCE]: 3000 }, { [DEFENCE]: 1500 })
  // The second tap comes from within the answer to the first, while that request is still open.
  server.answer = () => {
    pass(600)
    ui.btnGo.tap() // before the answer is there
    return { pid: PID, magical: proposed }
  }
  pass(600)
  ui.btnGo.tap()
  pass(200)
  expect([ui.corner2.val.text, ui.corner2.ch.text, ui.corner2.chBox.visible, ui.corner3.chBox.visible]).toEqual(['30%', '15%', true, false])
  // Saved, 3000 + 1500 = 4500. The average goes from 750 to 1125, which passes 1000 and so reaches
  // the first grade.
  server.answer = () => ({ pid: PID, magical: art({ [DEFENCE]: 4500 }) })
  pass(600)
  ui.btnSave.tap()
  pass(200)
  expect([ui.corner2.val.text, ui.corner2.chBox.visible, ui.phaseTips.visible && ui.phaseTips.text]).toEqual([
    '45%',
    false,
    '神通提升到一阶',
  ])
  expect(said).toEqual(['尚未炼体'])
  // Two taps on the tempering button have left a single `MagicalDisposeAttr`, and the early tap on
  // save has sent nothing.
  expect(server.asked.map((line) => line.split('_')[1])).toEqual([
    `MagicalInfo ${PID}`,
    `MagicalDisposeAttr ${PID}`,
    `MagicalDisposeSaveAttr ${PID}`,
  ])
  hold({ [ELIXIR]: 0 })
  pass(600)
  ui.btnGo.tap()
  expect(said.at(-1)).toBe('淬体丹不足')
  mvc.closeView('StuntMainView')
})

test('an answer that finds the player elsewhere opens nothing there', () => {
  const { roleDB } = DB.ins
  roleDB.fighterPid = PID
  server.answer = () => {
    roleDB.fighterPid = 0 // he goes back to his roster
    return { pid: PID, magical: art({}) }
  }
  // The test before may have left a view behind, so it is closed first and `openFlag` is what
  // counts.
  mvc.closeView('StuntMainView')
  db.asfStuntInfo(roleDB.getFighterInfo(PID)!)
  expect(mvc.getView('StuntMainView')?.openFlag).toBeFalsy()
})
