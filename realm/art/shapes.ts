// What emblems are cut from: the hides' colours, simple shapes, two finer finishes.
import { C, Path2D, TAU, type Tools } from './kit'

export const STEEL = '#cfd8d8'
export const WOOD = '#8a4a28'
export const IVORY = '#f2e6ca'
export const RED = C.cinnabar
export const BLUE = '#3f80b0'
export const GREEN = '#4c9a72'
export const GOLD = '#e0ac4c'
export const INK = '#2a1c18'
export const PLUM = '#8a56a0'
export const JADE = '#8fcfae'
export const BRONZE = '#5f9a86'

export const thin = { rim: 1.4, cut: 0.9 }
export const flat = { rim: 1.4, cut: 0 }

export const disc = (cx: number, cy: number, r: number, ry = r) => {
  const p = new Path2D()
  p.ellipse(cx, cy, r, ry, 0, 0, TAU)
  return p
}
export const box = (a: number, b: number, w: number, h: number, r = 2) => {
  const p = new Path2D()
  p.roundRect(a, b, w, h, r)
  return p
}
export const put = (t: Tools, a: number, dx: number, dy: number, s: number, paint: (t: Tools) => void) => {
  t.x.save()
  t.x.translate(dx, dy)
  t.x.rotate(a)
  t.x.scale(s, s)
  paint(t)
  t.x.restore()
}
/** One character, standing on `y`. */
export const sign = (t: Tools, char: string, y: number, size: number, color: string = C.lamp, font = 'Brush') => {
  t.x.save()
  t.x.font = `${size}px ${font}`
  t.x.textAlign = 'center'
  t.x.fillStyle = color
  t.x.fillText(char, 0, y)
  t.x.restore()
}
