// The hunt over the steppe: a white stag that nobody has caught, and those who ride after it.
import { hero } from './heroes'
import { alpha, C, dark, glow, layer, light, P, Path2D, type Pen, ramp, rng, TAU, type Tools, tools } from './kit'
import { ACTION, cutParts, drawPuppet } from './puppet'
import { drawSteed } from './steed'

/**
 * One full swing while `t` goes from 0 to 1, so every movement built on it ends where it began.
 * `shift` is a part of that round: 0.25 runs a quarter ahead.
 */
const wave = (t: number, shift = 0) => Math.sin((t + shift) * TAU)
/**
 * Turns whatever `paint` draws about the given point, which becomes its origin. The minus makes
 * positive degrees go anticlockwise, so a hanging leg swings forward, to the right.
 */
const turned = (t: Tools, px: number, py: number, degrees: number, paint: () => void) => {
  t.x.save()
  t.x.translate(px, py)
  t.x.rotate((-degrees * Math.PI) / 180)
  paint()
  t.x.restore()
}
/**
 * The hip is the given point, and both angles are in degrees. The knee lies 32 below the hip
 * within the turned thigh, so the shin's angle counts from the thigh: 56 and -26 leave the shin at
 * 30 from the vertical.
 */
const leg = (t: Tools, px: number, py: number, color: string, thigh: number, shin: number) =>
  turned(t, px, py, thigh, () => {
    // Shin and hoof come before the thigh, which then covers the joint at the knee.
    turned(t, 0, 32, shin, () => {
      t.cut('M-4-3L4-3L3 26L-3 26Z', color, { rim: 1.2, cut: 0 })
      t.cut('M-4 24L4 24L6 32L-4 32Z', '#6a4a22', { rim: 1, cut: 0 })
    })
    t.cut('M-11-12C0-18 12-14 10 2C9 16 6 24 5 35L-5 35C-5 20-13 8-11-12Z', color, { rim: 1.5, cut: 0.8 })
  })
/** Between its hooves lies the origin; it leaps to the right. */
const stag = (x: Pen, t: number) => {
  const p = tools(x)
  const [coat, far] = ['#fbf4e2', '#d9cbb0']
  const leap = wave(t, 0.1)
  x.save()
  // The leap adds up to 12 to a constant 14, so the body hangs between 2 and 26 above the origin
  // and never sinks below it.
  x.translate(0, -14 - leap * 12)
  // A slow rocking of at most 0.1 radians, about 6 degrees, out of step with the leap.
  x.rotate(-wave(t, 0.34) * 0.1)
  // Gives thigh and shin for one leg. The thigh swings from -48 to 56 degrees; the shin runs a
  // fifth of a round ahead, between -60 and 8, so it is folded back most of the time. At t = 0.25
  // and shift 0 this makes 56 and about -37.
  const step = (shift: number) => [wave(t, shift) * 52 + 4, -26 - wave(t, shift + 0.2) * 34] as const
  // The two legs on the far side are darker and come before the body, which covers their hips.
  // Forelegs and hind legs are nearly half a round apart, while the two of a pair differ by only
  // 0.08.
  leg(p, 30, -62, far, ...step(0.08))
  leg(p, -36, -62, far, ...step(0.56))
  p.cut('M-50-88C-60-96-62-108-54-112C-48-106-44-98-44-88Z', coat, { rim: 1.3, cut: 0 })
  p.cut('M-52-88C-34-102 0-92 22-98C40-102 50-90 47-76C42-60 22-58 4-62C-16-66-28-58-44-60C-56-64-60-78-52-88Z', coat, {
    rim: 1.8,
    motif: () => {
      for (const [cx, cy] of [
        [-34, -84],
        [-18, -78],
        [-4, -86],
        [10, -78],
        [-28, -70],
        [-10, -70],
        [24, -86],
      ] as const)
        p.dot(cx, cy, 3, '#e6b04a')
    },
  })
  leg(p, 36, -62, coat, ...step(0))
  leg(p, -42, -62, coat, ...step(0.48))
  // The neck nods by 5 degrees around a constant tilt of -8, and antlers, head and ear turn with
  // it, since they are all drawn inside this one call.
  turned(p, 38, -86, -8 + wave(t, 0.2) * 5, () => {
    // antlers first, then the head before them
    for (const [dx, color] of [
      [7, '#b9822c'],
      [0, '#f0c050'],
    ] as const)
      p.line(
        `M${24 + dx}-54C${16 + dx}-74 ${2 + dx}-80 ${-4 + dx}-104M${17 + dx}-72C${26 + dx}-80 ${28 + dx}-90 ${26 + dx}-100M${6 + dx}-84C${-6 + dx}-84 ${-16 + dx}-90 ${-20 + dx}-100M${10 + dx}-80C${14 + dx}-92 ${12 + dx}-102 ${10 + dx}-110`,
        color,
        4.6,
      )
    p.cut('M-12 16C-8-12 6-34 16-48C22-60 36-58 42-50L60-38C62-32 56-28 48-29C38-30 32-34 28-32C24-14 18 6 8 20C0 26-10 24-12 16Z', coat, {
      rim: 1.8,
    })
    p.cut('M18-50C8-60 2-58-4-52C2-44 10-44 16-44Z', coat, { rim: 1.3, cut: 0 })
    p.dot(36, -45, 2.8, C.ink)
    p.dot(58, -35, 2, C.ink)
  })
  x.restore()
}
const rider = (x: Pen, t: number, id: string, color: string) => {
  const one = hero(id)
  drawSteed(x, { color, cloth: one.colors[0] }, t)
  // The idle pose supplies whatever is not named here. The spread has to stay first, or it would
  // overwrite the angles that bend the legs around the horse.
  const pose = {
    ...ACTION.idle.pose(t),
    torso: 12,
    legF: 52,
    shinF: -74,
    legN: 50,
    shinN: -70,
    armN: 58,
    foreN: 34,
    weapon: 40,
    cape: 20 + wave(t) * 12,
  }
  x.save()
  // The seat rises and falls by 5 in the course of each round, and the steed is already drawn, so
  // the rider's near leg lies over it.
  x.translate(-8, -34 - wave(t, 0.1) * 5)
  drawPuppet(x, cutParts(one, 0.9), pose)
  x.restore()
}

/** Moments of a gallop, one beneath the other. */
const FRAMES = 6
/**
 * Makes one tall strip with each moment in a cell of height `h`. `foot` is the ground line
 * measured from the top of a cell, and `draw` works around that point in its own units.
 */
const gallop = (w: number, h: number, foot: number, scale: number, draw: (x: Pen, t: number) => void) =>
  layer(w, h * FRAMES, (x) => {
    for (let i = 0; i < FRAMES; i++) {
      x.save()
      x.translate(w / 2, h * i + foot)
      x.scale(scale, scale)
      // The moments run from 0 to 5/6. A picture for t = 1 would equal the first one and make the
      // gallop stumble at each repeat.
      draw(x, i / FRAMES)
      x.restore()
    }
  })

export const CHASE = {
  /** Six moments of its flight. */
  stag: (w: number, h: number) =>
    gallop(w, h, h - 8, h / 236, (x, t) => {
      // Painted before the stag, so the light stands behind it; it is part of each cell and
      // repeats with every moment.
      glow(x, 0, -104, 108, '#fff3c0', 0.75)
      stag(x, t)
    }),
  /** Six moments of a gallop with somebody in the saddle. */
  rider: (w: number, h: number, { hero: id, color = '#8a4a2c' }: { hero: string; color?: string }) =>
    gallop(w, h, h - 8, h / 300, (x, t) => rider(x, t, id, color)),
  /** One of them, on his way. */
  traveller: (w: number, h: number, { hero: id, color = '#a8643c' }: { hero: string; color?: string }) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h - 5)
      x.scale(h / 290, h / 290)
      // One fixed moment of the same gallop, so the traveller needs no strip.
      rider(x, 0.34, id, color)
    }),
  /** Hills whose right edge goes on where the left one begins. */
  hills: (w: number, h: number, { color = '#a8603f', seed = 'hills', trees = false }: { color?: string; seed?: string; trees?: boolean }) =>
    layer(w, h, (x) => {
      const r = rng(seed)
      // Whole numbers of waves fit into the width, so height and slope agree at both edges: at px
      // = w each sine has gone round n times and is back at `at`. A fraction here would break the
      // seam. Dividing by n keeps the short waves low.
      const waves = [1, 2, 3, 5].map((n) => ({ n, a: r.range(0.3, 1) / n, at: r() * TAU }))
      const top = (px: number) => h * 0.46 - waves.reduce((sum, { n, a, at }) => sum + a * Math.sin((px / w) * TAU * n + at), 0) * h * 0.24
      const p = new Path2D()
      p.moveTo(0, h)
      // The steps of 6 land on the right edge itself only when `w` is a multiple of 6; the seam
      // relies on that last point.
      for (let px = 0; px <= w; px += 6) p.lineTo(px, top(px))
      p.lineTo(w, h)
      p.closePath()
      // The colour fades to nothing at the foot, so the hills blend into whatever lies beneath
      // them.
      x.fillStyle = ramp(x, 0, 0, 0, h, [
        [0, light(color, 0.3)],
        [0.6, color],
        [1, alpha(color, 0)],
      ])
      x.fill(p)
      const t = tools(x)
      // The trees draw their chances after the waves have taken theirs, so a seed gives the same
      // ridge with or without them.
      if (trees)
        for (let i = 0; i < 9; i++) {
          // Nine equal stretches with one tree in each, all at least 40 from the edges, so no
          // crown is cut apart at the seam.
          const px = 40 + (i + r.range(0, 0.6)) * ((w - 80) / 9)
          const s = r.range(0.5, 1)
          t.line(`M${px} ${top(px) + 4}l0 ${-26 * s}`, '#3a2015', 4 * s)
          for (const [dx, dy, k] of [
            [-9, -30, 12],
            [8, -34, 13],
            [0, -44, 12],
          ] as const)
            t.dot(px + dx * s, top(px) + dy * s, k * s, r.pick(['#c8502c', '#e08a34', '#b03a24']))
        }
      // A second, open path, because a line around the filled one would also run down the sides
      // and along the foot. Its first `lineTo` merely sets the starting point.
      const ridge = new Path2D()
      for (let px = 0; px <= w; px += 6) ridge.lineTo(px, top(px))
      t.line(ridge, alpha('#ffe6a8', 0.6), 2.4)
    }),
  /** High grass before everything, bent by the wind; it goes on, too. */
  tallGrass: (w: number, h: number) =>
    layer(w, h, (x) => {
      const r = rng('tallGrass')
      x.lineCap = 'round'
      // The number of blades grows with the width, one for every 3 points, so the grass is equally
      // thick at any size.
      for (let i = 0; i < w / 3; i++) {
        const [px, long] = [r() * w, h * r.range(0.4, 0.96)]
        x.strokeStyle = r.pick(['#f0c860', '#d99a3c', '#b5742a', '#7a4a1c', '#ffe09a'])
        x.lineWidth = r.range(2, 4.4)
        // Each blade is drawn three times, one width apart, so a blade that leans out over the
        // right edge comes in again at the left. The root lies 4 below the picture and hides its
        // round end.
        for (const at of [px, px - w, px + w]) x.stroke(P(`M${at} ${h + 4}Q${at + 4} ${h - long * 0.6} ${at + long * 0.45} ${h - long}`))
      }
    }),
  /** A tent of hides for the night; `state` 1: the fire burns before it, 2: left behind, 3: not reached. */
  huntersTent: (w: number, h: number, { state = 1 }: { state?: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [cx, foot] = [w / 2, h - 12]
      // `state` has to be 1, 2 or 3. The exclamation mark only quiets the type check, and any
      // other number would leave the tent without a colour.
      const color = ['#d9a054', '#b9a888', '#6a5a5e'][state - 1]!
      x.save()
      x.translate(cx, foot)
      // Squeezed to a fifth of its height, the round glow becomes a flat shadow on the ground. The
      // restore keeps the tent itself from being squeezed.
      x.scale(1, 0.2)
      glow(x, 0, 0, w * 0.5, '#2a120a', 0.7)
      x.restore()
      if (state === 1) glow(x, cx, foot - 30, w * 0.5, '#ffb040', 0.8)
      // Each pole starts on one side at the top and ends on the other, so the two cross above the
      // smoke hole; the hides come later and cover their lower ends.
      for (const s of [-1, 1]) t.line(`M${cx + s * 12} ${h * 0.06}L${cx - s * w * 0.1} ${h * 0.24}`, '#3a2015', 4)
      t.cut(
        P(
          `M${cx - w * 0.45} ${foot}Q${cx - w * 0.2} ${h * 0.44} ${cx - 7} ${h * 0.14}L${cx + 7} ${h * 0.14}Q${cx + w * 0.2} ${h * 0.44} ${cx + w * 0.45} ${foot}Q${cx} ${foot + 12} ${cx - w * 0.45} ${foot}Z`,
        ),
        color,
        {
          rim: 2,
          motif: () => {
            for (const k of [-0.3, -0.15, 0.15, 0.3])
              t.line(`M${cx} ${h * 0.1}Q${cx + k * w * 0.5} ${h * 0.5} ${cx + k * w * 1.1} ${h}`, alpha('#5a2a12', 0.4), 2)
            t.line(
              `M${cx - w * 0.4} ${h * 0.74}Q${cx} ${h * 0.84} ${cx + w * 0.4} ${h * 0.74}`,
              alpha(state === 3 ? '#3a3034' : C.cinnabar, 0.8),
              7,
            )
          },
        },
      )
      // The entrance lies over the hides and is lit only in the state with the fire; in the other
      // two it is a dark hole.
      t.cut(
        P(
          `M${cx - w * 0.13} ${foot + 5}Q${cx - w * 0.06} ${h * 0.56} ${cx} ${h * 0.48}Q${cx + w * 0.06} ${h * 0.56} ${cx + w * 0.13} ${foot + 5}Z`,
        ),
        state === 1 ? '#ffd27a' : '#2a1814',
        { rim: 1.6, cut: 0 },
      )
    }),
  /** A silk pouch with good advice inside. */
  silkPouch: (w: number, h: number, { color = C.cinnabar }: { color?: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const cx = w / 2
      // The frilled mouth comes first, and the body joins it at 0.15 of the height; the cord is
      // tied over that seam at the end.
      t.cut(
        P(
          `M${cx - 44} ${h * 0.15}C${cx - 66} ${h * 0.08} ${cx - 60} 8 ${cx - 46} 12C${cx - 34} 26 ${cx - 24} 6 ${cx - 12} 12C${cx - 4} 24 ${cx + 4} 24 ${cx + 12} 12C${cx + 24} 6 ${cx + 34} 26 ${cx + 46} 12C${cx + 60} 8 ${cx + 66} ${h * 0.08} ${cx + 44} ${h * 0.15}Z`,
        ),
        light(color, 0.14),
        { rim: 2 },
      )
      t.cut(
        P(
          `M${cx - 42} ${h * 0.15}C${cx - 70} ${h * 0.2} 12 ${h * 0.24} 10 ${h * 0.4}L8 ${h * 0.9}Q8 ${h - 8} 34 ${h - 8}L${w - 34} ${h - 8}Q${w - 8} ${h - 8} ${w - 8} ${h * 0.9}L${w - 10} ${h * 0.4}C${w - 12} ${h * 0.24} ${cx + 70} ${h * 0.2} ${cx + 42} ${h * 0.15}Z`,
        ),
        color,
        {
          rim: 2.4,
          cut: 1.4,
          motif: () => {
            // Odd rows move by 15, half the distance between curls, so the rows interlock. The
            // counts are fixed: the last row starts 297 below the first and the last column at x =
            // 247, so a larger pouch needs more of both.
            for (let j = 0; j < 12; j++)
              for (let i = 0; i < 9; i++) t.curl(i * 30 + (j % 2) * 15 - 8, h * 0.2 + j * 27, 0.62, 1, dark(color, 0.2))
          },
        },
      )
      const inner = new Path2D()
      inner.roundRect(24, h * 0.52, w - 48, h * 0.42, 10)
      t.fill(inner, alpha('#1a0d0a', 0.72))
      t.line(inner, alpha(C.gold, 0.8), 2)
      // The dark cord is 11 wide and the golden one over it 6, which leaves an outline of 2.5 on
      // either side.
      t.line(`M${cx - 50} ${h * 0.155}Q${cx} ${h * 0.185} ${cx + 50} ${h * 0.155}`, '#3a1408', 11)
      t.line(`M${cx - 50} ${h * 0.155}Q${cx} ${h * 0.185} ${cx + 50} ${h * 0.155}`, C.gold, 6)
      for (const s of [-1, 1]) t.line(`M${cx + s * 30} ${h * 0.17}Q${cx + s * 50} ${h * 0.22} ${cx + s * 40} ${h * 0.27}`, C.gold, 4)
      for (const s of [-1, 1]) t.pom(cx + s * 40, h * 0.28, 7, C.cinnabar)
    }),
}
