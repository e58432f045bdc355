import { expect, test } from 'vitest'
import { pass } from '#base'
import { rollIn } from './cart'
import { WanderShopViewUI } from './wandering-merchant.layout'

test('the cart rolls as far as its wheels turn, and stands where it belongs in the end', () => {
  const ui = new WanderShopViewUI()
  const places = () => [ui.cartBox.x, ui.faceImg.x, ui.wheel1.rotation, ui.wheel2.rotation].map(Math.round)
  const home = places()
  rollIn(ui)
  const [from, turned] = [ui.cartBox.x, ui.wheel1.rotation]
  pass(700)
  const rolled = from - ui.cartBox.x
  const RADIUS = 60
  expect(rolled).toBeGreaterThan(300)
  expect(((turned - ui.wheel1.rotation) * Math.PI * RADIUS) / 180).toBeCloseTo(rolled, 0)
  for (let i = 0; i < 20; i++) pass(100)
  expect(places()).toEqual(home)
})
