import { expect, test } from 'vitest'
import { pass } from '#base'
import { ActiveCodeViewUI } from './gift-code.layout'
import { join, TEETH } from './tally'

test('the halves of a tally meet tooth by tooth, wherever they lay', () => {
  const ui = new ActiveCodeViewUI()
  ui.halfL.x -= 20
  join(ui)
  for (let i = 0; i < 12; i++) pass(100)
  expect(ui.halfL.x + ui.halfL.width - TEETH).toBeCloseTo(ui.halfR.x)
  expect(ui.lightImg.alpha).toBeGreaterThan(0)
})
