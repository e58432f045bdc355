/*
 * Checks how ticket numbers are padded and compared, and that scratched strokes outlive the foil
 * that made them.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { SoundHelper } from '#media'
import { Foil } from './foil'
import { digitsOf, matching } from './rules'
import { ScratchTicketFlushViewUI } from './scratch-cards.layout'

SoundHelper.getInstance()._isStopEffect = true

test('a number has eight digits, of which the last ones may win', () => {
  expect([123, 69_709_394, 1_234_567_890].map(digitsOf)).toEqual(['00000123', '69709394', '12345678'])
  // Compared from the end: 70000394 shares 394 and then differs, which gives 3; a different last
  // digit gives 0 at once.
  expect([69_709_394, 94, 70_000_394, 69_709_395].map((one) => matching(69_709_394, one))).toEqual([8, 2, 3, 0])
})

test('what was scratched stays so when the ticket is opened again, and another one is whole', () => {
  const open = (ticket = 1) => {
    const ui = new ScratchTicketFlushViewUI()
    const foil = new Foil(ui)
    foil.open(ticket)
    return { ui, foil }
  }
  const { ui, foil } = open()
  foil.to({ x: 9, y: 9 })
  expect(ui.maskBox.numChildren).toBe(0) // no finger is down
  let ended = 0
  foil.rub(() => ended++)
  pass(2000)
  expect([ui.maskBox.numChildren, ended]).toEqual([1, 1])
  foil.close()
  // The strokes belong to the ticket and not to the foil: a new foil on ticket 1 gets the stroke
  // back, and ticket 2 clears it.
  expect([ui.maskBox.numChildren, open().ui.maskBox.numChildren, open(2).ui.maskBox.numChildren]).toEqual([0, 1, 0])
})
