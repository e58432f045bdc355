// A pond in a bamboo grove, and posts to leap on.

import { alpha, dark, layer, light, type Pen, ramp, rng, texture, tools } from '../kit'
import { lampLight, type Mood, mist, range, sky } from '../scene'
import { disc } from '../shapes'
import { ripples } from './parts'

const MORNING: Mood = {
  sky: ['#6f9a86', '#a9c8a8', '#e0ead0', '#f2efd8'],
  top: '#3a6a5e',
  body: '#7aa88e',
  foot: '#d3dcc0',
  line: '#22332c',
  mist: '#f0f3e2',
  ground: ['#b9cfa8', '#5f8a74'],
  sun: '#f6f3df',
}
/**
 * Grows one stem upwards from its foot, joint by joint, until it is 40 past the top edge. The bend
 * is lean times the square of the share climbed, so the stem leaves the ground upright: with lean
 * 70 it has moved 17.5 at half height and 70 at y = 0.
 */
const stalk = (x: Pen, px: number, foot: number, wide: number, color: string, lean: number, seed: string) => {
  const r = rng(seed)
  const t = tools(x)
  const at = (y: number) => px + lean * ((foot - y) / foot) ** 2
  for (let y = foot; y > -40; ) {
    // Joint length follows the width: 90 to 150 at wide 26, about 24 to 40 at wide 7. It must stay
    // above zero, since taking it from y is what ends the loop.
    const long = r.range(90, 150) * (wide / 26)
    const [a, b] = [at(y), at(y - long)]
    t.cut(`M${a - wide / 2} ${y}L${b - wide / 2} ${y - long + 4}L${b + wide / 2} ${y - long + 4}L${a + wide / 2} ${y}Z`, color, {
      rim: 1.8,
      cut: 0,
      shade: false,
    })
    t.line(`M${a - wide * 0.22} ${y - 6}L${b - wide * 0.22} ${y - long + 10}`, light(color, 0.4), wide * 0.14)
    // Closes the gap of 4 left above the segment, and sticks out 0.12 of the width on each side as
    // a knot.
    t.line(`M${b - wide * 0.62} ${y - long + 2}L${b + wide * 0.62} ${y - long + 2}`, dark(color, 0.45), wide * 0.16)
    if (r() < 0.75)
      for (let i = 0; i < 6; i++) {
        const way = (lean > 0 ? 1 : -1) * r.range(0.2, 1.2)
        x.save()
        x.translate(b, y - long)
        // The leaf path points straight up, so this turn picks its side. For a stem leaning right
        // it lies between -0.3 and 2.1 radians, nearly the whole spread being on the side of the
        // lean.
        x.rotate(way + r.range(-0.5, 0.9) * Math.sign(way))
        t.cut(
          `M0 0C${wide * 0.5} ${-wide * 0.9} ${wide * 0.3} ${-wide * 2.4} 0 ${-wide * 3.2}C${-wide * 0.3} ${-wide * 2.2} ${-wide * 0.3} ${-wide * 0.8} 0 0Z`,
          r.pick(['#2f6a4a', '#4a8a56', '#6fa860']),
          { rim: 1.2, cut: 0, shade: false },
        )
        x.restore()
      }
    y -= long
  }
}
export const GROVE = {
  /** A pond in a bamboo grove, where swordsmen practise. */
  groveGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      const shore = h * 0.4
      sky(x, w, shore * 1.2, MORNING, { sun: [0.5, 0.5, 96], seed: 'grove' })
      range(x, 'grove1', w, shore * 1.02, shore * 0.62, MORNING, { depth: 0.62, count: 4, steep: 2.4 })
      mist(x, w, shore * 0.86, shore * 0.4, MORNING.mist, 0.85, 'grove')
      const r = rng('far')
      // Far stems are faint, so the alpha has to go back to 1 before the nearer things are drawn.
      x.globalAlpha = 0.35
      for (let i = 0; i < 16; i++) stalk(x, r() * w, shore * 1.04, r.range(7, 11), '#6a9a80', r.range(-30, 30), `far${i}`)
      x.globalAlpha = 1
      mist(x, w, shore * 0.98, shore * 0.3, MORNING.mist, 0.95, 'grove2')
      x.fillStyle = ramp(x, 0, shore, 0, h, ['#dfe8cf', '#9cc0ac', '#4f8478', '#1f4a48'])
      // Opaque, so it hides the feet of the far stems, which stand at shore * 1.04, a little below
      // the waterline.
      x.fillRect(0, shore, w, h - shore)
      mist(x, w, shore, 70, MORNING.mist, 0.95, 'grove3')
      ripples(x, w, shore + 20, h - shore, '#f4fbe8', 'pond', 120)
      // Stems on the left lean right and those on the right lean left, so their tops bend in over
      // the pond. The seed holds px: moving a stem also changes its joints and leaves.
      for (const [px, wide, lean, color] of [
        [0.015, 34, 70, '#4f8f58'],
        [0.085, 26, 50, '#6aa85e'],
        [0.16, 18, 60, '#84b86a'],
        [0.985, 36, -76, '#4f8f58'],
        [0.9, 25, -44, '#6aa85e'],
        [0.835, 17, -56, '#84b86a'],
      ] as const)
        stalk(x, w * px, h * 0.69, wide, color, lean, `near${px}`)
      const t = tools(x)
      // Stones drawn after the stems cover the stem feet they overlap. Their place follows w and h
      // but their size does not: s = 2 gives a foot 252 wide on any screen.
      for (const [px, py, s] of [
        [0.16, 0.705, 1.1],
        [0.84, 0.71, 1.1],
        [0.03, 0.72, 2],
        [0.97, 0.725, 2.1],
        [0.02, 0.96, 1.5],
        [0.97, 0.98, 1.6],
      ] as const)
        t.cut(
          `M${w * px - 62 * s} ${h * py}C${w * px - 56 * s} ${h * py - 40 * s} ${w * px - 16 * s} ${h * py - 52 * s} ${w * px + 10 * s} ${h * py - 42 * s}C${w * px + 50 * s} ${h * py - 40 * s} ${w * px + 66 * s} ${h * py - 14 * s} ${w * px + 64 * s} ${h * py}Z`,
          '#7a8a84',
          { rim: 2.4, cut: 1.4 },
        )
      lampLight(x, w, h, { cy: 0.42, edge: 0.34, warm: 0.08 })
    }),
  /** A post in the water. Whoever practises stands on its top, whose middle is (w / 2, 26). */
  grovePost: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 130, h / 200)
      x.save()
      x.translate(65, 186)
      // Rings on the water, flattened to a fifth. The post comes later and stands in front of
      // their middle.
      for (const [r, a] of [
        [62, 0.4],
        [48, 0.6],
      ] as const) {
        x.strokeStyle = alpha('#f4fbe8', a)
        x.lineWidth = 2.4
        x.stroke(disc(0, 0, r, r * 0.2))
      }
      x.restore()
      t.cut('M21 26L25 184C40 196 90 196 105 184L109 26Z', '#8a5a38', {
        rim: 3,
        cut: 1.8,
        lit: '#f0c890',
        motif: () => {
          texture(x, 130, 200, '#3a1c0c', { seed: 'post', cell: 16, octaves: 3, sx: 1, lo: 0.5, hi: 0.85, max: 0.4 })
          x.fillStyle = ramp(x, 20, 0, 110, 0, ['rgba(255,220,160,.35)', 'rgba(30,10,2,.05)', 'rgba(30,10,2,.5)'])
          x.fillRect(0, 0, 130, 200)
        },
      })
      t.line('M22 146C50 156 84 156 108 146', '#c8301f', 9)
      // Spans 20 to 110, one more on each side than the body's top edge at 21 and 109, so it hides
      // that straight edge and must follow it.
      t.cut(disc(65, 26, 45, 15), '#d9a86a', { rim: 2.6, cut: 1.6 })
      t.line(disc(65, 26, 27, 8), '#8a5a38', 2.4)
      t.line(disc(65, 26, 12, 3.6), '#8a5a38', 2)
    }),
  bambooLeaf: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(w / 40, h / 40)
      tools(x).cut('M4 34C8 20 20 8 36 4C32 18 20 30 4 34Z', '#5f9a58', { rim: 1.2, cut: 0 })
    }),
}
