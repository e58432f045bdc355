import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc, type Views } from '#mvc'
import { shown } from '#said'
import { wearWin } from './wear'

let worn = ['霸王', '玄武']
const asked: string[] = []
class Souls extends wearWin({ title: '更换' })<undefined> {
  static NAME = 'Souls'
  override offer() {
    return { rows: worn.map((name) => ({ name, lines: [], tap: () => asked.push(name) })), none: '' }
  }
}
mvc.reg(Souls)

test('a second tap, just after the first was answered, does not take off what has come up under the finger', async () => {
  mvc.open('Souls' as keyof Views)
  const { list } = (await shown<Souls>('Souls')).ui
  const tap = () => list.cells[0]!.getBtn.tap()
  tap()
  pass(500)
  worn = ['玄武']
  mvc.send('UPDATE_FLAG_INFO')
  pass(200)
  tap()
  expect(asked).toEqual(['霸王'])
  pass(500)
  tap()
  expect(asked).toEqual(['霸王', '玄武'])
})
