/*
 * Plays through the hall, the verse and the hearing by tapping their controls, and checks the
 * store, the spoken tips and the requests that go out. Each test opens its scene first, and `pass`
 * moves the time on so that timers and tweens can end.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { affairEventPlot } from '#realm/tables/world/affairs'
import { said, shown } from '#said'
import { DB } from '#state'
import { AffairBook, AffairEvent, AffairMain } from './affairs.scene'
import type { AffairMainView } from './affairs.views'
import type { AffairBookView } from './book.views'
import type { AffairEventView } from './event.views'

beforeEach(() => {
  // Both lists are shared by all the tests and are emptied in place, since other modules hold the
  // same arrays.
  said.length = server.asked.length = 0
})
const { affairDB: db } = DB.ins

test('a lost fight darkens the hall for a second', async () => {
  AffairMain()
  const { fightFailUI } = (await shown<AffairMainView>('AffairMainView')).ui
  mvc.send('AFFAIR_FIGHT_FAIL')
  expect(fightFailUI.visible).toBe(true)
  pass(1100)
  expect(fightFailUI.visible).toBe(false)
})

test('a word goes into the first free place, and out again; a verse is handed in whole', async () => {
  AffairBook()
  const { ui } = await shown<AffairBookView>('AffairBookView')
  const places = () => db.bookResults.map(({ id }) => id)
  const tap = (index: number) => ui.list.cells[index]!.tap()
  expect(places()).toEqual([1, 3, 0])
  ui.btnOK.tap()
  expect(said).toEqual(['主公 修撰并未完成，请完成修撰后进行提交'])
  // From 1,3,0 the taps lead to 0,3,0, then 2,3,0, then 2,3,5; choice 4 is turned away.
  for (const index of [0, 1, 4, 3]) tap(index) // the last finds no place any more
  expect(places()).toEqual([2, 3, 5])
  pass(1000) // two quick taps are one
  ui.btnOK.tap()
  expect(server.asked).toContain('affair_AffairBook 1 2,3,5')
})

test('a case is heard line by line; a judgement that nobody answers leaves a way out', async () => {
  AffairEvent()
  const view = await shown<AffairEventView>('AffairEventView')
  const { ui } = view
  const tapBeside = () => ui.bgImg.tap()
  server.answer = () => undefined
  for (const [plot, left] of [
    [11, 4800],
    [12, 2400],
    [13, 0],
  ] as const) {
    // Outlasts both the 200 ms before the first line and the 2000 ms for which the damage is shown
    // before each later one.
    pass(2100)
    tapBeside()
    const { sort } = affairEventPlot[plot]!.sid[1]!
    ui[`boxTalk${sort as 1}`].tap()
    ui[`boxTalk${(sort === 1 ? 2 : 1) as 1}`].tap() // one answer to each line
    expect(db.eventHp).toBe(left)
  }
  // The last answer alone sends nothing: the judgement goes out when its damage number has faded.
  expect(server.asked).toEqual([])
  pass(2100)
  expect(server.asked).toEqual(['affair_AffairEvent 1 11,1|12,1|13,1'])
  tapBeside()
  expect(view.isOpen).toBe(false)
})
