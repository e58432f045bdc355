import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'

const COMES = 1500
const STEPS_UP = 320
const AWAY = 620
/** Half of a wheel. */
const RADIUS = 60
interface Arrival {
  cartBox: Component
  wheel1: Component
  wheel2: Component
  faceImg: Component
}
/** The cart rolls in from the right, its wheels as far as the road goes, and its owner steps up to it. */
export const rollIn = ({ cartBox, wheel1, wheel2, faceImg }: Arrival) => {
  const at = cartBox.x
  const face = faceImg.x
  const turn = () => {
    wheel1.rotation = wheel2.rotation = ((cartBox.x - at) / RADIUS) * (180 / Math.PI)
  }
  cartBox.x = at + AWAY
  faceImg.x = face - 1.5 * faceImg.width
  turn()
  Tween.get(cartBox, { onChange: turn }).to({ x: at }, COMES, Ease.sine.out)
  Tween.get(faceImg)
    .wait(COMES - STEPS_UP)
    .to({ x: face }, STEPS_UP, Ease.cubic.out)
}
