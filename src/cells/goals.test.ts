import { expect, test } from 'vitest'
import { pass } from '#base'
import { layout } from '#layout'
import { goal } from '#play/rows'
import { said } from '#said'
import { drawChests } from './goals'
import { chests } from './goals.layout'

test('the bar reaches each chest when it can be opened, however far apart the goals are', () => {
  const ui = new (layout([chests(600)]))()
  const draw = (value: number) => {
    const needs = [10, 100, 1000]
    const items = [{ id: 1, num: 1 }]
    const claim = () => void said.push('claim')
    drawChests(
      ui,
      value,
      needs.map((need) => ({ need, ...goal({ items, value, target: need, claimed: false, claim }) })),
    )
    pass(33)
    return ui.chestBar.width
  }
  expect([5, 10, 55, 100, 1000, 5000].map(draw)).toEqual([76, 152, 252, 352, 600, 600])
  draw(100)
  const [first] = ui.chestList.cells
  first!.tap()
  expect([ui.chestList.x + first!.x + first!.width / 2, said]).toEqual([152, ['claim']])
})
