import type { SheetFrame } from '../../../src/engine/textures'
import { type Canvas, layer } from '../../art/kit'

const MOST = 2048
/** Clear points between two pictures, so that none shows at another's edge when it is drawn smaller. */
const GAP = 2

export interface Cut {
  name: string
  picture: Canvas
  /** Where the drawn part lies in the picture. */
  left: number
  top: number
  w: number
  h: number
}
/** The drawn part of a picture, without its clear margins. */
export const trim = (name: string, picture: Canvas): Cut => {
  const { width, height } = picture
  const alphas = new Uint32Array(picture.getContext('2d').getImageData(0, 0, width, height).data.buffer)
  let [left, top, right, bottom] = [width, height, 0, 0]
  for (let y = 0, i = 0; y < height; y++)
    for (let x = 0; x < width; x++, i++)
      if (alphas[i]! >>> 24) {
        if (x < left) left = x
        if (x >= right) right = x + 1
        if (y < top) top = y
        bottom = y + 1
      }
  if (!right) [left, top, right, bottom] = [0, 0, 1, 1]
  return { name, picture, left, top, w: right - left, h: bottom - top }
}

/** Rows of pictures, the highest first. */
const place = (cuts: readonly Cut[], width: number) => {
  let [x, y, row] = [GAP, GAP, 0]
  const spots = cuts.map(({ w, h }) => {
    if (x + w + GAP > width) [x, y, row] = [GAP, y + row + GAP, 0]
    const spot = { x, y }
    x += w + GAP
    row = Math.max(row, h)
    return spot
  })
  return { spots, width, height: y + row + GAP }
}
const WIDTHS = [64, 128, 256, 512, 1024, MOST]

/** Packs pictures into one. What finds no room is left out: the largest first. */
export const pack = (cuts: readonly Cut[]) => {
  const order = [...cuts].sort((a, b) => b.h - a.h || b.w - a.w)
  for (;;) {
    const widest = Math.max(0, ...order.map(({ w }) => w + GAP * 2))
    const plans = WIDTHS.filter((width) => width >= widest).map((width) => place(order, width))
    const plan = plans.find(({ width, height }) => height <= width) ?? plans.at(-1)
    if (plan && plan.height <= MOST) {
      const whole = layer(plan.width, plan.height, (x) => {
        for (const [i, { picture, left, top, w, h }] of order.entries()) {
          const spot = plan.spots[i]!
          const draw = (dx: number, dy: number) => x.drawImage(picture, left, top, w, h, spot.x + dx, spot.y + dy, w, h)
          // Its own edge goes on for a point all round: a stretched ground would fade there otherwise.
          for (const [dx, dy] of [
            [-1, 0],
            [1, 0],
            [0, -1],
            [0, 1],
          ] as const)
            draw(dx, dy)
          x.clearRect(spot.x, spot.y, w, h)
          draw(0, 0)
        }
      })
      return { whole, placed: order.map((cut, i) => ({ ...cut, ...plan.spots[i]! })) }
    }
    const area = ({ w, h }: Cut) => w * h
    order.splice(order.indexOf(order.reduce((a, b) => (area(b) > area(a) ? b : a))), 1)
  }
}

/** A packed picture's place, and its own size where margins were cut off. */
export const frameOf = ({ x, y, w, h, left, top, picture }: Cut & { x: number; y: number }): SheetFrame => {
  const { width, height } = picture
  return w === width && h === height ? { x, y, w, h } : { x, y, w, h, offX: left, offY: top, sourceW: width, sourceH: height }
}
