import { expect, test } from 'vitest'
import { pass } from '#base'
import { SoundHelper } from '#media'
import { digitsOf, Foil } from './foil'
import { ScratchTicketFlushViewUI } from './scratch-cards.layout'

SoundHelper.getInstance()._isStopEffect = true

test('a number has eight digits; what was scratched stays so when the ticket is opened again', () => {
  expect([123, 69_709_394, 1_234_567_890].map(digitsOf)).toEqual(['00000123', '69709394', '12345678'])
  const open = () => {
    const ui = new ScratchTicketFlushViewUI()
    return { ui, foil: new Foil(ui) }
  }
  const { ui, foil } = open()
  foil.to({ x: 9, y: 9 })
  expect(ui.maskBox.numChildren).toBe(0) // no finger is down
  let ended = 0
  foil.rub(() => ended++)
  pass(2000)
  expect([ui.maskBox.numChildren, ended]).toEqual([1, 1])
  foil.close()
  expect([ui.maskBox.numChildren, open().ui.maskBox.numChildren]).toEqual([0, 1])
})
