import { expect, test } from 'vitest'
import { pass } from '#base'
import { layout } from '#layout'
import { goal } from '#play/rows'
import { said } from '#said'
import { drawChests, drawRate } from './goals'
import { chests, rate } from './goals.layout'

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

test('the bar of a task is as long as what is done, and never longer than its track', () => {
  const ui = new (layout([rate(300)]))()
  const draw = (value: number) => {
    drawRate(ui, value, 4)
    return [ui.rateImg.visible && Math.round((ui.rateImg.width / ui.rateImg.parent!.width) * 100), ui.rateLb.text]
  }
  expect([0, 1, 4, 9].map(draw)).toEqual([
    [false, '0/4'],
    [25, '1/4'],
    [100, '4/4'],
    [100, '9/4'],
  ])
})
