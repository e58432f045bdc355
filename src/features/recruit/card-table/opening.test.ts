import { expect, test, vi } from 'vitest'
import { App, pass } from '#base'
import type { Display } from '#engine/display'
import { tapAt } from '#engine/finger.fixture'
import { TouchEvent } from '#engine/touch'
import type { Button } from '#kit'
import { ModuleMgr, mvc, RootContainer } from '#mvc'
import { fighter } from '#realm/tables/fighter'
import { shown } from '#said'
import '#features/recruit/recruit/recruit.module'
import { DB, setTabDatas } from '#state'
import type { RecruitOneAlert, RecruitTenAlert } from './card-table.views'
import { Table } from './table'

test('the opening of a draw can be shown alone, and then gives way', async () => {
  Object.assign(DB.ins, { playerInfo: { level: 30 } })
  const goOn = vi.fn()
  ModuleMgr.recruitModule.playCardEffect(goOn)
  await shown('CardEffectView')
  for (let ms = 0; ms < 5000; ms += 100) pass(100)
  expect([goOn.mock.calls.length, mvc.getView('CardEffectView')?.isOpen]).toEqual([1, undefined])
})

test('of several heroes who join at once one is shown', async () => {
  setTabDatas({ fighter })
  mvc.open('RecruitOneAlert', { id: 201 })
  const { ui } = await shown<RecruitOneAlert>('RecruitOneAlert')
  mvc.open('RecruitOneAlert', { id: 202 })
  expect([mvc.getView('RecruitOneAlert')?.isOpen, ui.host.numChildren]).toEqual([true, 1])
})

test('who taps a card while it turns hurries it on, and the others still follow by themselves', () => {
  const rest = vi.fn()
  const card = { name: '张飞', camp: 2, tier: 6, star: 4, isNew: false }
  const table = new Table([card, card], { rest })
  const { cards } = table as unknown as { cards: readonly Display[] }
  for (let ms = 0; ms < 20_000; ms += 100) {
    pass(100)
    if (ms % 500 === 0) cards[0]?.emit(TouchEvent.TOUCH_TAP as never, {} as never)
  }
  expect(rest).toHaveBeenCalledOnce()
  table.destroy()
})

test('a second tap on the button that skips the cards doesn’t draw again by the one that takes its place', async () => {
  App.stage.addChild(RootContainer.getInstance().rootContainer)
  const draw = vi.fn()
  mvc.open('RecruitTenAlert', { rewards: [1, 2].map((num) => ({ type: 1, id: 1014, num, extra: 0 })), again: () => ({ tap: draw }) })
  const { ui } = await shown<RecruitTenAlert>('RecruitTenAlert')
  const { skipBtn } = ui.host.children[0] as unknown as { skipBtn: Button }
  for (let ms = 0; ms < 10_000 && !skipBtn.visible; ms += 50) pass(50)
  const { x, y } = skipBtn.toGlobal({ x: skipBtn.width * 0.6, y: skipBtn.height / 2 })
  for (const _ of [1, 2]) tapAt(x, y)
  expect([ui.okBox.visible, draw.mock.calls.length]).toEqual([true, 0])
  pass(400)
  tapAt(x, y)
  expect(draw).toHaveBeenCalledOnce()
})
