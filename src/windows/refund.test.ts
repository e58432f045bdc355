import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { mvc, type Views } from '#mvc'
import { hold, said } from '#said'
import { setTabDatas } from '#state/tables'
import { RefundWin } from './refund'

const IRON = 7
const send = vi.fn()
class Undo extends RefundWin<number> {
  static NAME = 'Undo'
  override offer() {
    return this.param
      ? { thing: {}, title: '回退', question: '是否回退？', back: [{ id: IRON, num: 5 }], cost: [{ id: IRON, num: this.param }], send }
      : undefined
  }
}
mvc.reg(Undo)

test('what is undone is paid for once; without the price, or with nothing left to undo, nothing is sent', () => {
  setTabDatas({ itemNew: { [IRON]: { name: '玄铁' } } })
  hold({ [IRON]: 2 })
  const open = (price: number) => {
    mvc.open('Undo' as keyof Views, price as never)
    return mvc.getView('Undo') as Undo | undefined
  }
  const tap = (view: Undo) => {
    pass(500)
    view.ui.btnOk.tap()
    return [view.isOpen, send.mock.calls.length]
  }
  const dear = open(3)!
  expect([tap(dear), said.at(-1)]).toEqual([[true, 0], '玄铁不足'])
  dear.ui.btnCancel.tap()
  expect(dear.isOpen).toBe(false)
  const view = open(2)!
  expect([tap(view), tap(view)]).toEqual([
    [false, 1],
    [false, 1],
  ])
  expect(open(0)?.isOpen ?? false).toBe(false)
})
