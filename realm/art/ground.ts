// What the grounds of journeys are made of. They are drawn in points of the stage, and reach beyond it for tall phones and wide tablets.
import { alpha, dark, glow, lerp, light, mix, Path2D, type Pen, type Point, ramp, rng, TAU, texture } from './kit'
import { cloud, lampLight, type Mood, mist, range } from './scene'

/** The least that a ground of 960 by 1700 covers. */
export const LEFT = -120
export const TOP = -210
export const WIDE = 960
export const HIGH = 1700
/**
 * -210 + 1700 = 1490. Across, the ground runs from -120 to 840, so its middle is x = 360, the
 * centre used by the pictures of the stage.
 */
export const FOOT = TOP + HIGH
/**
 * Fills the whole ground, so it has to come before anything else. `texture` gets only a size and
 * no position, hence the shift to the upper left corner, undone before returning.
 */
export const heaven = (x: Pen, colors: (string | [number, string])[], seed: string, grain = dark('#2a3a50', 0.2), max = 0.2) => {
  x.fillStyle = ramp(x, 0, TOP, 0, FOOT, colors)
  x.fillRect(LEFT, TOP, WIDE, HIGH)
  x.save()
  x.translate(LEFT, TOP)
  texture(x, WIDE, HIGH, grain, { seed, cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max, n: 512, scale: 1.6 })
  x.restore()
}
export const moon = (x: Pen, cx: number, cy: number, r: number, color: string, a = 0.7) => {
  glow(x, cx, cy, r * 2.1, light(color, 0.2), a, r * 0.8)
  const disc = new Path2D()
  disc.arc(cx, cy, r, 0, TAU)
  x.fillStyle = color
  x.fill(disc)
  x.save()
  // The texture covers the square around the disc; the clip keeps it inside the circle, and
  // `restore` lifts the clip again.
  x.clip(disc)
  x.translate(cx - r, cy - r)
  texture(x, r * 2, r * 2, dark(color, 0.3), { seed: 'moon', cell: 128, octaves: 5, lo: 0.45, hi: 0.85, max: 0.22 })
  x.restore()
}
/** Mountains across the whole picture. */
export const far = (x: Pen, seed: string, foot: number, height: number, m: Mood, set: Parameters<typeof range>[6]) => {
  x.save()
  x.translate(LEFT, 0)
  range(x, seed, WIDE, foot, height, m, set)
  x.restore()
}
export const haze = (x: Pen, y: number, h: number, color: string, a: number, seed: string) => {
  x.save()
  x.translate(LEFT, 0)
  mist(x, WIDE, y, h, color, a, seed)
  x.restore()
}
/**
 * Covers the whole ground, from its corner, and is meant to go over a finished picture.
 */
export const lamp = (x: Pen, set: Parameters<typeof lampLight>[3]) => {
  x.save()
  x.translate(LEFT, TOP)
  lampLight(x, WIDE, HIGH, set)
  x.restore()
}
/** Rows of scroll clouds, the nearer the larger. */
export const sea = (x: Pen, y0: number, y1: number, rows: number, color: string, line: string, seed: string) => {
  const r = rng(seed)
  for (let j = 0; j < rows; j++) {
    // `t` runs from 0 in the far row to 1 in the near one. A single row takes 0, since the
    // division would give 0 / 0.
    const t = rows === 1 ? 0 : j / (rows - 1)
    const s = lerp(1.1, 2.3, t)
    // Each row starts at a random offset, so clouds do not line up in columns. The step grows with
    // their size, from about 130 in the first row to 271 in the last.
    for (let cx = LEFT - 60 + r.range(0, 90); cx < LEFT + WIDE + 80; cx += 118 * s)
      cloud(x, cx, lerp(y0, y1, t) + r.range(-9, 9), s, color, line)
  }
}
/** A pillar of rock with a flat top, whose foot is lost in the clouds. */
export const crag = (x: Pen, cx: number, top: number, wide: number, deep: number, m: Mood, seed: string) => {
  const r = rng(seed)
  const side = (s: number) => {
    const pts: Point[] = []
    for (let i = 0; i <= 9; i++) {
      const t = i / 9
      // The pillar is narrowest about 0.6 of the way down. With `wide` 200 its half width goes
      // from 100 to 72 and back to 86 at the foot, each give or take 7.
      pts.push([cx + s * (wide / 2) * (1 - 0.28 * Math.sin(t * 2.6) + r.range(-0.07, 0.07)), top + 8 + deep * t])
    }
    return pts
  }
  const [a, b] = [side(-1), side(1)]
  const body = new Path2D()
  // The outline climbs the left side from the foot, crosses the top and goes down the right. The
  // curve starts and ends 8 below `top` but is pulled to 14 above, so its middle lies 3 above.
  body.moveTo(...a.at(-1)!)
  for (const p of [...a].reverse()) body.lineTo(...p)
  body.quadraticCurveTo(cx, top - 14, ...b[0]!)
  for (const p of b) body.lineTo(...p)
  body.closePath()
  // The colour fades to nothing at the foot, which lets the pillar sink into the clouds.
  x.fillStyle = ramp(x, 0, top, 0, top + deep, [
    [0, mix(m.body, '#5f9a5a', 0.4)],
    [0.12, m.top],
    [0.5, m.body],
    [0.8, alpha(m.foot, 0.75)],
    [1, alpha(m.mist, 0)],
  ])
  x.fill(body)
  x.save()
  // Cracks start anywhere across the full width, though the rock narrows below, so the clip cuts
  // off what would stick out.
  x.clip(body)
  for (let i = 0; i < 16; i++) {
    const px = cx + r.range(-0.5, 0.5) * wide
    x.strokeStyle = alpha(i % 3 ? dark(m.top, 0.5) : light(m.body, 0.5), 0.3)
    x.lineWidth = r.range(1.5, 5)
    x.beginPath()
    x.moveTo(px, top + r.range(6, 60))
    x.quadraticCurveTo(px + r.range(-16, 16), top + deep * 0.4, px + r.range(-14, 14), top + deep * r.range(0.5, 0.95))
    x.stroke()
  }
  x.restore()
  // Only the first four points of each side are traced, a third of the way down; a line around the
  // faded foot would give it away.
  const edge = new Path2D()
  edge.moveTo(...a[3]!)
  for (const p of [a[2]!, a[1]!, a[0]!]) edge.lineTo(...p)
  edge.quadraticCurveTo(cx, top - 14, ...b[0]!)
  for (const p of [b[1]!, b[2]!, b[3]!]) edge.lineTo(...p)
  x.strokeStyle = alpha(m.line, 0.6)
  x.lineWidth = 2
  x.stroke(edge)
}
export const rays = (x: Pen, from: Point, reach: number, color: string, a: number, aims: readonly [at: number, wide: number][]) => {
  for (const [at, wide] of aims) {
    // `at` is the angle of the ray and `wide` half its spread, in radians. The colour fades along
    // the axis and is gone at the middle of the far side, so no end is seen.
    const [p, q] = [at - wide, at + wide].map((k): Point => [from[0] + Math.cos(k) * reach, from[1] + Math.sin(k) * reach])
    x.fillStyle = ramp(x, ...from, (p![0] + q![0]) / 2, (p![1] + q![1]) / 2, [alpha(color, a), alpha(color, a * 0.5), alpha(color, 0)])
    x.beginPath()
    x.moveTo(...from)
    x.lineTo(...p!)
    x.lineTo(...q!)
    x.fill()
  }
}

/** The walls of a cave on both sides, one before the other from far to near, and what hangs between them. */
export const cavern = (x: Pen, w: number, floor: number, colors: readonly string[], rim: string, seed: string) => {
  const cx = w / 2
  for (const [depth, color] of colors.entries()) {
    const r = rng(`${seed}${depth}`)
    for (const side of [-1, 1]) {
      // Later colours are nearer and stand farther out, which leaves the walls behind them in
      // view. The rim loses 0.13 of its strength with each layer, so it stays above zero for up to
      // four colours.
      const near = w * (0.26 + depth * 0.065)
      const wall = new Path2D()
      wall.moveTo(cx + side * w, -20)
      wall.lineTo(cx + side * (near - w * (0.156 - depth * 0.048)), -20)
      for (let i = 0; i <= 11; i++) {
        const k = i / 11
        // The rock overhangs at the top and bulges below. For w = 1000 and the first layer, it is
        // about 135 from the middle at the top, 307 halfway and 269 at the end, before the random
        // part.
        const out = near + w * (0.0625 * Math.sin(k * 3) - 0.125 * (1 - k) ** 3 + r.range(-0.027, 0.027))
        wall.lineTo(cx + side * out, k * floor * (1.23 + depth * 0.2))
      }
      wall.lineTo(cx + side * w, floor * (1.37 + depth * 0.2))
      wall.closePath()
      x.fillStyle = color
      x.fill(wall)
      x.strokeStyle = alpha(rim, 0.5 - depth * 0.13)
      x.lineWidth = 3
      x.stroke(wall)
    }
    for (let i = 0; i < 5; i++) {
      const px = cx + r.range(-1, 1) * w * (0.375 + depth * 0.06)
      const long = floor * (r.range(0.08, 0.2) + depth * 0.036)
      // Keeps the middle of the cave free. Both random values are already drawn by then, so
      // skipping does not shift those that follow.
      if (Math.abs(px - cx) < w * 0.156) continue
      x.fillStyle = color
      x.fill(new Path2D(`M${px - 26} -4Q${px - 8} ${long * 0.5} ${px} ${long}Q${px + 8} ${long * 0.5} ${px + 26} -4Z`))
    }
  }
}
