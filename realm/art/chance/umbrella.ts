// A lake in spring and a paper umbrella that is spun.

import { alpha, C, dark, layer, light, P, Path2D, type Pen, ramp, rng, sym, TAU, tools } from '../kit'
import { birds, hall, lampLight, type Mood, mist, range, sky } from '../scene'
import { disc, GOLD, thin } from '../shapes'
import { lotus, plum, ripples } from './parts'

/**
 * The sky and both ranges take their colours from here, and both veils of mist use its `mist`, so
 * the distance changes its mood as a whole.
 */
const LAKE: Mood = {
  sky: ['#5f9aa0', '#a9cdbb', '#efe6c6', '#f8d9b4'],
  top: '#2a7480',
  body: '#6fae9a',
  foot: '#cfd6ac',
  line: '#2b3a34',
  mist: '#f7f0d8',
  ground: ['#a9cfc0', '#3f8388'],
  sun: '#ea7f5c',
}
/** Long twigs with narrow leaves, from above. */
const willow = (x: Pen, x0: number, x1: number, long: number, seed: string) => {
  // All chance comes from the seed and is used up in order, so one more call to `r` changes every
  // twig and leaf after it.
  const r = rng(seed)
  for (let i = 0; i < 15; i++) {
    // One twig falls somewhere within each of 15 equal strips, which looks irregular but leaves
    // neither heaps nor wide gaps.
    const [px, l] = [x0 + ((x1 - x0) * (i + r())) / 15, long * r.range(0.45, 1)]
    const sway = r.range(-26, 26)
    x.strokeStyle = '#3f5a34'
    x.lineWidth = 2
    x.beginPath()
    x.moveTo(px, -10)
    x.quadraticCurveTo(px, l * 0.6, px + sway, l)
    x.stroke()
    // Dividing by the length keeps the pairs of leaves 22 points apart on every twig: a twig of
    // 200 moves on by 0.11 each time. `long` must be positive, or `t` would never reach 1.
    for (let t = 0.05; t < 1; t += 22 / l) {
      // Start and control point of the twig share one x, so its sideways bend is exactly sway * t
      // * t; the height l * t only comes close to the curve.
      const [lx, ly] = [px + sway * t * t, l * t]
      for (const side of [-1, 1]) {
        x.fillStyle = r.pick(['#5f8f4a', '#7fa85a', '#4a7a48', '#a5c070'])
        x.beginPath()
        // The tilt takes the opposite sign of the side, which turns the lower tip of each leaf
        // away from the twig.
        x.ellipse(lx + side * 5, ly + 8, 3.2, 12, -side * 0.5, 0, TAU)
        x.fill()
      }
    }
  }
}

/**
 * Eight places of three ribs. The colours, the thick ribs and the blossoms below count in threes
 * and eights, so this number cannot change alone; the places must also stay even in number for the
 * two colours to alternate all the way round.
 */
const RIBS = 24
export const UMBRELLA = {
  /** A lake in spring, seen from a jetty. */
  luckGround: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The waterline. Whatever lies behind it is painted from far to near, each layer covering
      // the foot of the one before.
      const shore = h * 0.31
      sky(x, w, shore * 1.1, LAKE, { sun: [0.74, 0.34, 44], seed: 'lake' })
      range(x, 'lake1', w, shore * 0.98, shore * 0.4, LAKE, { depth: 0.6, count: 5 })
      mist(x, w, shore * 0.9, shore * 0.24, LAKE.mist, 0.9, 'lake')
      range(x, 'lake2', w, shore * 1.04, shore * 0.2, LAKE, { depth: 0.25, count: 6, gap: [w / 2, w * 0.2] })
      x.fillStyle = ramp(x, 0, shore, 0, h, ['#cfe2cc', '#7fb8b0', '#3d8088', '#1f5560'])
      x.fillRect(0, shore, w, h - shore)
      mist(x, w, shore, 60, LAKE.mist, 0.9, 'lake2')
      ripples(x, w, shore + 10, h - shore, '#f7fbe8', 'ripples', 170)
      hall(x, w * 0.2, shore * 1.0, 1.1, { floors: 2, bays: 2, roof: '#2f6a70' })
      // a bridge with one arch, and its likeness in the water
      const bridge = P('M-190 0C-120-74 120-74 190 0L150 0C130-14 78-34 52-34A54 54 0 0 0-52-34C-78-34-130-14-150 0Z')
      x.save()
      x.translate(w * 0.66, shore + 6)
      x.save()
      // The negative height flips the bridge below the waterline and shortens it to 70 percent:
      // its crown at about -55 lands at about +39. The inner restore ends the flip and the
      // faintness before the real bridge is cut.
      x.scale(1, -0.7)
      x.globalAlpha = 0.3
      x.fillStyle = '#3a5a58'
      x.fill(bridge)
      x.restore()
      tools(x).cut(bridge, '#c9b48e', { rim: 1.6, cut: 0 })
      // The posts stay 18 high and follow the hump along a parabola: the middle one goes from -54
      // to -72, the outermost from -14 to -32.
      for (let i = -5; i <= 5; i++) tools(x).line(`M${i * 26} ${-54 + i * i * 1.6}L${i * 26} ${-72 + i * i * 1.6}`, '#7a5a3a', 3.4)
      tools(x).line('M-150-28C-90-84 90-84 150-28', '#7a5a3a', 4)
      x.restore()
      willow(x, -20, w * 0.3, h * 0.22, 'w1')
      willow(x, w * 0.78, w + 20, h * 0.17, 'w2')
      birds(x, w * 0.5, shore * 0.3, 1.2, '#3a4a44', 4, 'lake')
      // lotus at the near shore
      const r = rng('lotus')
      for (let i = 0; i < 26; i++) {
        const [px, s] = [r() * w, r.range(34, 74)]
        const py = h * 0.8 + r() * h * 0.2
        x.fillStyle = r.pick(['#2f6f58', '#3f8468', '#255a4c'])
        // Flattened to 0.42 of its width, the leaf seems to lie on the water; the veins below are
        // flattened likewise and stop short of its rim.
        x.fill(disc(px, py, s, s * 0.42))
        x.strokeStyle = alpha('#bfe0b8', 0.4)
        x.lineWidth = 1.4
        // Seven veins 0.9 apart reach 5.4 radians, which leaves about the same distance between
        // the last and the first.
        for (let k = 0; k < 7; k++) x.stroke(P(`M${px} ${py}L${px + Math.cos(k * 0.9) * s * 0.9} ${py + Math.sin(k * 0.9) * s * 0.36}`))
        if (i % 5 === 2) lotus(x, px, py - s * 0.3, s * 0.5)
      }
      lampLight(x, w, h, { cy: 0.45, edge: 0.36 })
    }),
  /** A paper umbrella from above: eight places, three ribs to each. */
  luckWheel: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The half width serves as centre in both directions, so the canvas has to be square. The 24
      // left outside R give room to the tassels and part of the shadow.
      const c = w / 2
      const R = c - 24
      const t = tools(x)
      x.save()
      x.shadowColor = 'rgba(10,20,24,.6)'
      x.shadowBlur = 26
      x.shadowOffsetY = 14
      x.fillStyle = '#5a1a12'
      // This disc casts the shadow for the whole umbrella. It also shows as a dark sliver at the
      // rim, where the fields curve inwards between their ribs.
      x.fill(disc(c, c, R))
      x.restore()
      const step = TAU / RIBS
      // Starting one and a half fields before the top puts the middle of the first place straight
      // up: it spans 22.5 degrees to either side. Place n is then centred n * 45 degrees clockwise
      // from there.
      const first = -Math.PI / 2 - 1.5 * step
      for (let i = 0; i < RIBS; i++) {
        const [a, b] = [first + i * step, first + (i + 1) * step]
        const p = new Path2D()
        p.moveTo(c, c)
        p.lineTo(c + Math.cos(a) * R, c + Math.sin(a) * R)
        p.quadraticCurveTo(
          c + Math.cos((a + b) / 2) * R * 0.965,
          c + Math.sin((a + b) / 2) * R * 0.965,
          c + Math.cos(b) * R,
          c + Math.sin(b) * R,
        )
        p.closePath()
        // Fields 0 to 2 are pale, 3 to 5 red, and so on; 21 to 23 are red again and meet the pale
        // first place.
        const pale = Math.floor(i / 3) % 2 === 0
        const base = pale ? '#efd9a6' : '#b9301f'
        const g = x.createRadialGradient(c, c, 20, c, c, R)
        g.addColorStop(0, dark(base, 0.35))
        g.addColorStop(0.35, base)
        g.addColorStop(0.8, light(base, pale ? 0.3 : 0.12))
        g.addColorStop(1, dark(base, 0.12))
        x.fillStyle = g
        x.fill(p)
        // each field of paper falls away from its rib
        x.save()
        // The shade is poured over the whole canvas and only the clip keeps it in this field. It
        // must be restored each time, because clips add up and two neighbouring fields share no
        // area.
        x.clip(p)
        const [mx, my] = [Math.cos(a), Math.sin(a)]
        // The ramp runs from the middle of this rib to the middle of the next, light on the one
        // side and dark on the other.
        x.fillStyle = ramp(x, c + mx * R * 0.5 - my * 0, c + my * R * 0.5, c + Math.cos(b) * R * 0.5, c + Math.sin(b) * R * 0.5, [
          'rgba(255,250,225,.2)',
          'rgba(40,10,4,.2)',
        ])
        x.fillRect(0, 0, w, h)
        x.restore()
      }
      // bands and blossoms painted on the paper
      for (const [r, wide, color] of [
        [0.93, 13, '#2a5f66'],
        [0.965, 3, C.gold],
        [0.9, 2.4, C.gold],
        [0.36, 2.4, C.gold],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(disc(c, c, R * r))
      }
      const r = rng('paper')
      for (let i = 0; i < 8; i++)
        for (const side of [-1, 1]) {
          // The offset of 0.31 is about 18 degrees, which sets the blossoms in the outer two of a
          // place's three fields and leaves its middle field free.
          const a = -Math.PI / 2 + (i / 8) * TAU + side * 0.31
          const at = R * r.range(0.46, 0.52)
          // Odd places are red and get pale blossoms, even ones are pale and get red blossoms;
          // this must follow the order of colours used for the fields.
          plum(x, c + Math.cos(a) * at, c + Math.sin(a) * at, r.range(9, 13), i % 2 ? '#f3cfae' : '#c9553f')
          plum(x, c + Math.cos(a) * R * 0.82, c + Math.sin(a) * R * 0.82, r.range(7, 10), i % 2 ? '#f3cfae' : '#c9553f')
        }
      for (let i = 0; i < RIBS; i++) {
        const a = first + i * step
        // Every third rib is the border between two places, so it is thicker, carries a golden
        // line and ends in a larger tassel. The ribs come after the bands and blossoms and lie on
        // top of them.
        const main = i % 3 === 0
        t.line(`M${c + Math.cos(a) * 40} ${c + Math.sin(a) * 40}L${c + Math.cos(a) * R} ${c + Math.sin(a) * R}`, '#3a160d', main ? 5 : 2.4)
        if (main) t.line(`M${c + Math.cos(a) * 40} ${c + Math.sin(a) * 40}L${c + Math.cos(a) * R} ${c + Math.sin(a) * R}`, '#d9a85c', 2)
        t.pom(c + Math.cos(a) * (R + 3), c + Math.sin(a) * (R + 3), main ? 12 : 6, main ? '#ffd76a' : '#e9c27a')
      }
    }),
  luckHub: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Moved first and scaled afterwards, so the middle is given in real points and all that
      // follows in a box of 120 around it.
      x.translate(w / 2, h / 2)
      x.scale(w / 120, h / 120)
      for (let i = 0; i < 12; i++) {
        x.save()
        x.rotate((i / 12) * TAU)
        t.cut(sym('M0 -56C12 -46 15 -32 8 -18L0 -14'), i % 2 ? '#e9a64a' : '#f4cf74', thin)
        x.restore()
      }
      // Covers the inner ends of the petals, which begin 14 from the centre, well within its
      // radius of 30.
      t.cut(disc(0, 0, 30), '#7d1f18', { rim: 2.4, cut: 1.6 })
      t.cut(disc(0, 0, 17), GOLD, thin)
      t.fill(disc(-5, -6, 5), '#fff3cf')
    }),
  /** Stands on the hub and points upwards. */
  luckPointer: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 70, h / 170)
      // After the scaling, 35 is half of the 70 units across, so the pointer's axis lies on x = 0.
      x.translate(35, 0)
      x.shadowColor = 'rgba(30,8,4,.7)'
      x.shadowBlur = 8
      x.shadowOffsetY = 5
      t.cut(sym('M0 6C10 26 26 44 22 62C20 72 12 74 9 84L12 168L0 168'), '#f4c65a', { rim: 2.6, cut: 1.6 })
      // The inlay lies flat in the pointer and must not cast a shadow onto it.
      x.shadowColor = 'transparent'
      t.cut(sym('M0 34C6 44 11 52 8 60C6 64 3 66 0 66'), C.cinnabar, thin)
      t.line('M0 84L0 150', '#8a4a16', 2.4)
    }),
}
