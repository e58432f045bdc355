// The holy beast of the east: one long body of cut hide that winds upwards.
import { C, dark, layer, light, P, Path2D, type Point, pen, TAU, tools } from './kit'

const GOLD = '#e0ac4c'
/** Its spine from the neck to the tail, in a box of 600 by 600, and how thick the body is there. */
const spine = (t: number): Point => {
  // The body makes 1.2 waves on its way from (424, 196) down to the left. Halfway, the turn is 216
  // degrees and the sine -0.59, which gives about (238, 250).
  const turn = TAU * 1.2 * t
  return [424 - 372 * t, 196 + 210 * t + 86 * Math.sin(turn)]
}
/**
 * Half the width of the body, measured from the spine: 35 at the neck, about 40 shortly behind it,
 * 4 at the tip. `t` may not exceed 1, because a negative base with a broken power is not a number.
 */
const thick = (t: number) => 38 * Math.min(1, 0.82 + 2 * t) * (1 - t) ** 0.55 + 4
const sideways = (t: number): Point => {
  // The direction comes from two points close to each other on the spine. The formula also works
  // slightly outside 0 to 1, so neck and tail need no special case. Turned by a right angle and
  // brought to length 1, it points to the back.
  const [a, b] = [spine(t - 0.004), spine(t + 0.004)]
  const long = Math.hypot(b[0] - a[0], b[1] - a[1])
  return [(a[1] - b[1]) / long, (b[0] - a[0]) / long]
}
/** A point beside the spine: 1 is the back's edge, -1 the belly's. */
const beside = (t: number, way: number): Point => {
  const [[x, y], [dx, dy], r] = [spine(t), sideways(t), thick(t)]
  return [x + dx * r * way, y + dy * r * way]
}
/**
 * Yields count + 1 values with both ends among them: 0 to 1 in 4 gives 0, 0.25, 0.5, 0.75 and 1.
 * With `from` above `to` they descend, which `strip` uses.
 */
const steps = (from: number, to: number, count: number) => Array.from({ length: count + 1 }, (_, i) => from + ((to - from) * i) / count)
const shape = (points: readonly Point[], closed = true) => {
  const path = new Path2D()
  // Index 0 counts as false, so the first point starts the path and the others continue it.
  for (const [i, [x, y]] of points.entries()) i ? path.lineTo(x, y) : path.moveTo(x, y)
  if (closed) path.closePath()
  return path
}
/**
 * Goes along the outer edge towards the tail and back along the inner one, so the outline closes
 * without crossing itself.
 */
const strip = (from: number, to: number, inner: number, outer: number) =>
  shape([...steps(from, to, 60).map((t) => beside(t, outer)), ...steps(to, from, 60).map((t) => beside(t, inner))])

const CLAW =
  'M-8-20C6-24 16-14 18-4C26 2 38 4 46 18C34 14 26 14 20 14C26 24 26 36 18 46C16 34 10 26 4 20C4 32-4 42-16 46C-10 34-12 24-14 14C-22 16-30 22-36 32C-38 14-30 2-20-4C-20-12-16-18-8-20Z'
const HEAD =
  'M-58 34C-66 4-44-34-8-40C16-46 34-36 50-26C72-28 96-20 108-4C112 8 104 16 92 16L60 18C74 26 82 32 84 40C66 50 34 48 14 36C-2 46-34 52-58 34Z'

const SCALES: Record<string, string> = { azure: C.azurite, red: '#b3382a', dark: '#3d4a4c', gold: '#c9962f' }
export const dragon = (size: number, scales = 'azure') =>
  layer(size, size, (x) => {
    // An unknown name falls back to azure.
    const color = SCALES[scales] ?? C.azurite
    // The drawing fills 680 units, which is the spine's box of 600 and a margin for head, claws
    // and flames.
    const scale = size / 680
    x.scale(scale, scale)
    x.translate(46, 52)
    // This call takes no canvas, so what it sets outlasts the drawing. The bare call at the end
    // belongs to it, and nothing may return in between.
    pen(scale)
    const t = tools(x)
    // `at` is the place along the spine, and the hip lies towards the belly. Here positive degrees
    // turn clockwise. The claw is moved on within the same turned frame and so stays at the end of
    // the leg.
    const leg = (at: number, angle: number, flip = 1, tone = color) => {
      const [px, py] = beside(at, -0.45)
      x.save()
      x.translate(px, py)
      x.rotate((angle * Math.PI) / 180)
      x.scale(flip, 1)
      t.cut('M-16-10C4-20 20-8 18 14L14 52L-8 52C-12 30-26 8-16-10Z', tone)
      x.translate(4, 70)
      t.cut(CLAW, GOLD, { rim: 1.6, cut: 0 })
      x.restore()
    }
    // The far pair is darker and comes before the body; the near pair follows after it.
    leg(0.2, -34, 1, dark(color, 0.3))
    leg(0.7, -34, 1, dark(color, 0.3))
    // Flames along the back, then the body with its scales and its belly.
    for (const at of steps(0.03, 0.93, 34)) {
      const [[ax, ay], [bx, by], [dx, dy], r] = [beside(at - 0.012, 0.8), beside(at + 0.02, 0.8), sideways(at), thick(at)]
      // The tip rises beyond the back and leans towards the tail by 0.7 of the flame's base. The
      // base itself lies at 0.8 of the thickness, where the body will cover it.
      const [tx, ty] = [bx + dx * (r * 0.62 + 7) + (bx - ax) * 0.7, by + dy * (r * 0.62 + 7) + (by - ay) * 0.7]
      t.cut(
        shape([
          [ax, ay],
          [tx, ty],
          [bx, by],
        ]),
        C.cinnabar,
        { rim: 1.2, cut: 0 },
      )
    }
    t.cut(strip(0, 1, -1, 1), color, {
      motif: () => {
        for (const at of steps(0.02, 0.97, 58))
          for (const way of [-0.18, 0.22, 0.62]) {
            // The middle row moves on by 0.008, about half the distance between two scales, so the
            // rows interlock.
            const [px, py] = beside(at + (way === 0.22 ? 0.008 : 0), way)
            x.beginPath()
            x.arc(px, py, thick(at) * 0.24, 0, TAU)
            x.strokeStyle = light(color, 0.5)
            x.lineWidth = 1.8
            x.stroke()
          }
      },
    })
    t.cut(strip(0.01, 0.97, -1, -0.46), GOLD, { rim: 1.4, cut: 0 })
    // One line across each belly plate, left open and ending just inside the golden strip's edges.
    for (const at of steps(0.03, 0.94, 44)) t.line(shape([beside(at, -0.98), beside(at, -0.48)], false), '#8a4a1c', 1.8)
    leg(0.28, 12)
    leg(0.8, 18)
    // The tail ends in a flame.
    x.save()
    x.translate(...spine(0.985))
    // The flame is drawn pointing right while the tail runs to the left, so it is mirrored.
    x.scale(-1, 1)
    t.cut('M-10-8C14-26 34-20 58-34C50-14 62-4 84-6C62 8 48 22 18 18C4 18-8 6-10-8Z', C.cinnabar)
    x.restore()
    // The head looks over its shoulder.
    x.save()
    x.translate(...spine(0))
    x.translate(36, -26)
    x.scale(1.06, 1.06)
    // Mane and horn come before the head, which hides their roots; mouth, teeth and eye have to
    // follow it in that order.
    t.cut('M-52-8C-84-40-96-20-116-34C-108-12-118-4-128 8C-106 8-104 22-112 38C-92 30-84 44-80 60C-62 46-48 44-34 36Z', C.cinnabar)
    t.cut('M-18-32C-44-46-70-44-96-62C-92-46-74-34-60-30C-76-28-86-30-100-26C-80-12-40-10-10-20Z', GOLD, { rim: 1.6, cut: 0 })
    t.cut(HEAD, color, {
      motif: () => {
        t.line(
          'M-40 26C-34 10-22-2-6-8M-28 34C-22 18-10 8 6 4M-14 40C-8 28 4 20 20 18M60-14C70-16 82-12 90-4M66-6C74-8 82-4 88 2',
          light(color, 0.5),
          2.4,
        )
      },
    })
    t.cut('M14 34C34 24 56 20 92 16L84 40C60 50 34 46 14 34Z', '#7c1a16', { rim: 1.2, cut: 0 })
    t.cut(P('M40 22L46 34L52 21Z M64 19L69 31L75 18Z M56 44L61 33L67 43Z'), '#f6ecd2', { rim: 1, cut: 0 })
    t.cut('M8-22C22-34 42-30 50-18C36-12 18-10 8-22Z', '#f6ecd2', { rim: 1.4, cut: 0 })
    t.dot(33, -21, 5.6, C.ink)
    t.line('M2-30C20-44 44-40 56-26', GOLD, 5)
    t.dot(96, -4, 4, C.ink)
    t.line('M100 2C122 2 132 20 120 40C112 54 118 66 130 68M92 10C104 24 100 46 84 58', GOLD, 3.4)
    t.cut('M30 44C24 60 30 74 20 92C40 84 46 66 62 66C58 76 60 84 66 92C78 78 76 58 70 44Z', C.cinnabar)
    x.restore()
    pen()
  })
