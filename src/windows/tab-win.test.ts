import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { saleHub } from '#cells/sale.layout'
import { Context, mvc, TabWin } from '#mvc'
import type { Views } from '#names'
import { spots, way } from '#play'
import { said, shown } from '#said'
import { DB } from '#state/db'
import type { ItemSelectedView } from './choice'
import { tabWin } from './tab-win'

test('the bar turns to the tab that opens; drawing anew leaves it where the player has scrolled it', async () => {
  let waits = 0
  for (let n = 1; n < 15; n++) spots.add(`test/${n}`, { red: () => n === waits })
  class TestHub extends tabWin(saleHub('test', {}, 118), 'test') {
    static NAME = 'TestHub'
  }
  mvc.reg(TestHub)
  mvc.open('TestHub' as keyof Views, 12 as never)
  const { tabs } = (await shown<TestHub>('TestHub')).ui
  const opened = tabs.hScrollBar.value
  tabs.scrollTo(0)
  mvc.send('SUPERAFFORDABLE_INFO')
  pass(200)
  expect([opened > 0, tabs.hScrollBar.value]).toEqual([true, 0])

  const dots = () => tabs.children.slice(-2).map(({ children }) => children.at(-1)!.visible)
  const called = [14, 1].flatMap((type) => {
    waits = type
    return [0, Number.POSITIVE_INFINITY].map((at) => {
      tabs.scrollTo(at)
      tabs.updateList()
      return dots()
    })
  })
  const [left, right, none] = [
    [true, false],
    [false, true],
    [false, false],
  ]
  expect(called, 'a tab out of sight calls from the arrow that leads to it').toEqual([right, none, none, left])
})

test('a way leads to the first page of a window also from another one of its pages; else an open window stays where it is', async () => {
  for (const n of [1, 2]) spots.add(`led/${n}`, {})
  class LedHub extends tabWin(saleHub('test', {}, 118), 'led') {
    static NAME = 'LedHub'
  }
  mvc.reg(LedHub)
  const open = (...param: number[]) => mvc.open('LedHub' as keyof Views, ...(param as never[]))
  open(2)
  const hub = await shown<LedHub>('LedHub')
  open()
  const before = hub.type
  way.follow(open)
  expect([before, hub.type]).toEqual([2, 1])
})

test('whoever looks at the page of an event that ends is told so once, and sees the next page', async () => {
  let run: number | undefined = 7
  Object.assign(DB.ins, { activityConfigDB: { getSerialId: (func: number) => (func === 900 ? run : undefined) }, isOpenFunc: () => true })
  spots.add('ending/1', { func: 900, shown: () => !!run })
  spots.add('ending/2', {})
  class EndingHub extends tabWin(saleHub('test', {}, 118), 'ending') {
    static NAME = 'EndingHub'
  }
  mvc.reg(EndingHub)
  mvc.open('EndingHub' as keyof Views, 1 as never)
  const hub = await shown<EndingHub>('EndingHub')
  expect(hub.type).toBe(1)
  mvc.open('ItemSelectedView', { list: [] })
  const question = await shown<ItemSelectedView>('ItemSelectedView')
  run = 8
  mvc.send('SUPERAFFORDABLE_INFO')
  pass(200)
  expect([hub.type, question.isOpen, said], 'what was asked over a page is void once the next event has begun').toEqual([1, false, []])
  run = undefined
  for (const _ of [1, 2]) {
    mvc.send('SUPERAFFORDABLE_INFO')
    pass(200)
  }
  expect([hub.type, said]).toEqual([2, ['活动已结束']])
})

test('a page whose code could not be had comes with a later drawing, and the player hears once that it is missing', async () => {
  for (const name of ['warn', 'error'] as const) vi.spyOn(console, name).mockImplementation(() => {})
  const missing = vi.spyOn(Context, 'missing')
  let tries = 0
  class Late extends TabWin {}
  const page = async () => {
    if (tries++ < 6) throw new Error('no line')
    return Late
  }
  spots.add('late/1', { page })
  class LateHub extends tabWin(saleHub('test', {}, 118), 'late') {
    static NAME = 'LateHub'
  }
  mvc.reg(LateHub)
  vi.useFakeTimers()
  mvc.open('LateHub' as keyof Views)
  for (let i = 0; i < 3; i++) {
    await vi.runAllTimersAsync()
    mvc.send('SUPERAFFORDABLE_INFO')
    pass(200)
  }
  expect([tries, missing.mock.calls.length]).toEqual([7, 1])
  vi.useRealTimers()
})
