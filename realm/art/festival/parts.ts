// What feasts are decked with.

import { lantern } from '../chance/parts'
import { alpha, C, dark, glow, light, P, type Pen, type Point, rng, TAU, tools } from '../kit'
import { disc, flat } from '../shapes'

/** Something at even distances along a rope that sags between two points. */
export const along = (
  x: Pen,
  [ax, ay]: Point,
  [bx, by]: Point,
  sag: number,
  n: number,
  put: (px: number, py: number, i: number) => void,
  color = '#2a120c',
) => {
  x.strokeStyle = color
  x.lineWidth = 3
  x.beginPath()
  x.moveTo(ax, ay)
  // A quadratic curve passes halfway between its chord and its control point, so the control is
  // set 2 * sag down to make the middle hang by exactly `sag`.
  x.quadraticCurveTo((ax + bx) / 2, (ay + by) / 2 + 2 * sag, bx, by)
  x.stroke()
  for (let i = 0; i < n; i++) {
    // Half steps keep things off the rope's ends: n = 4 gives 0.125, 0.375, 0.625 and 0.875. An n
    // of 0 leaves a bare rope.
    const u = (i + 0.5) / n
    // The last term is the same curve as the rope's, so things sit right on it: with sag 40 they
    // hang 17.5 below the chord at u = 0.125 and 40 at the middle. Change it together with the
    // control point above.
    put(ax + (bx - ax) * u, ay + (by - ay) * u + 4 * sag * u * (1 - u), i)
  }
}
/**
 * Hangs each lantern 42 * s below its point on the rope. Colours repeat in turn, so the list must
 * not be empty.
 */
export const lanterns = (x: Pen, from: Point, to: Point, sag: number, n: number, s: number, colors = ['#d8402a', '#e8912e']) =>
  along(x, from, to, sag, n, (px, py, i) => lantern(x, px, py + 42 * s, s, colors[i % colors.length]))
/**
 * Pennants hang straight down with a level upper edge, whatever the slope of the rope. `s` alters
 * their size, not their spacing.
 */
export const pennants = (x: Pen, from: Point, to: Point, sag: number, n: number, colors: string[], s = 1) =>
  along(x, from, to, sag, n, (px, py, i) =>
    tools(x).cut(`M${px - 17 * s} ${py}L${px + 17 * s} ${py}L${px} ${py + 48 * s}Z`, colors[i % colors.length]!, { rim: 1.6, cut: 1 }),
  )

/**
 * Only `colors` is required; `leaning` fills in the rest. The list must hold at least one colour,
 * since crowns and leaves are both picked from it.
 */
interface Leaves {
  colors: string[]
  bark?: string
  /** Blossoms on bare twigs, or a crown of leaves. */
  bare?: boolean
  seed?: string
}
/** A tree that leans over the scene; to the left when `s` is below zero. */
export const leaning = (x: Pen, cx: number, base: number, s: number, { colors, bark = '#4a2a20', bare = false, seed = 'tree' }: Leaves) => {
  // The position is part of the seed, so trees with equal options still differ from place to
  // place, and moving one sideways also reshuffles its leaves.
  const r = rng(`${seed}${cx}`)
  const t = tools(x)
  x.save()
  x.translate(cx, base)
  // A negative s mirrors the tree without turning it upside down: -0.8 becomes -0.8 across and 0.8
  // upwards.
  x.scale(s, Math.abs(s))
  t.cut('M-22 6C-8-70-30-150 4-230C16-270 60-300 96-322L100-312C72-288 40-258 32-222C18-150 26-70 30 6Z', bark, { rim: 2.4, cut: 0 })
  const twigs = [
    'M8-190C-30-230-66-236-104-270',
    'M30-236C60-246 110-236 150-262',
    'M92-316C120-340 150-346 196-340',
    'M20-240C10-290-14-320-16-360',
    'M70-298C66-330 76-360 96-386',
  ]
  // The same twig twice, 12 wide and dark and then 8 wide in bark, leaves an edge of 2 on both
  // sides.
  for (const d of twigs) {
    t.line(d, dark(bark, 0.4), 12)
    t.line(d, bark, 8)
  }
  const crowns: Point[] = [
    [-104, -284],
    [-50, -318],
    [-16, -372],
    [44, -380],
    [100, -398],
    [150, -366],
    [200, -344],
    [150, -284],
    [70, -322],
    [8, -296],
  ]
  // Each crown gets its leaves before the next one is cut, so later crowns cover earlier leaves
  // and the foliage gains depth.
  for (const [i, [px, py]] of crowns.entries()) {
    if (!bare) {
      const p = P(
        `M${px - 70} ${py + 18}C${px - 88} ${py - 14} ${px - 58} ${py - 44} ${px - 30} ${py - 34}C${px - 14} ${py - 62} ${px + 34} ${py - 58} ${px + 40} ${py - 32}C${px + 74} ${py - 34} ${px + 86} ${py + 4} ${px + 62} ${py + 22}C${px + 40} ${py + 40} ${px - 44} ${py + 42} ${px - 70} ${py + 18}Z`,
      )
      t.cut(p, colors[i % colors.length]!, { rim: 1.8, cut: 1 })
    }
    for (let k = 0; k < (bare ? 15 : 26); k++) {
      // The square root spreads leaves evenly over the area instead of heaping them in the middle;
      // 0.62 flattens the patch.
      const [a, far] = [r() * TAU, r() ** 0.5 * (bare ? 62 : 60)]
      const [lx, ly, size] = [px + far * Math.cos(a), py + far * Math.sin(a) * 0.62, r.range(4, 9)]
      const color = r.pick(colors)
      x.fillStyle = bare ? color : light(color, r.range(0.1, 0.5))
      if (bare)
        for (let j = 0; j < 5; j++)
          x.fill(disc(lx + Math.cos((j * TAU) / 5) * size * 0.62, ly + Math.sin((j * TAU) / 5) * size * 0.62, size * 0.5))
      else x.fill(disc(lx, ly, size * 0.8, size * 0.4))
      // The five petals stand 0.62 * size out with a radius of 0.5 * size, which leaves a small
      // hole in the middle; this dot covers it.
      if (bare) t.dot(lx, ly, size * 0.26, '#ffe9a0')
    }
  }
  x.restore()
}

/** Rockets that burst: rays that fade, sparks at their ends. */
export const firework = (x: Pen, cx: number, cy: number, far: number, color: string, seed = `${cx}`) => {
  // Without a seed, cx serves as one, so bursts at the same cx have rays of the same relative
  // lengths at any height.
  const r = rng(seed)
  glow(x, cx, cy, far * 1.1, color, 0.4)
  x.lineCap = 'round'
  for (const [n, k] of [
    [28, 1],
    [20, 0.62],
    [12, 0.34],
  ] as const)
    for (let i = 0; i < n; i++) {
      // Each ring is turned by a different part of its own step, 0.5, 0.31 and 0.17, which helps
      // to keep the rays from lining up.
      const a = ((i + k * 0.5) / n) * TAU
      const end = far * k * r.range(0.86, 1.06)
      // Every end drops by a tenth of its ray's length, as if already falling.
      const [ex, ey] = [cx + end * Math.cos(a), cy + end * Math.sin(a) + end * 0.1]
      // The gradient runs along one ray, so each needs its own: clear at the centre, brightest at
      // the tip.
      const g = x.createLinearGradient(cx, cy, ex, ey)
      g.addColorStop(0, alpha(color, 0))
      g.addColorStop(0.45, alpha(color, 0.35))
      g.addColorStop(1, light(color, 0.55))
      x.strokeStyle = g
      x.lineWidth = far / 62
      x.beginPath()
      x.moveTo(cx, cy)
      // The control point is lifted slightly while the end is lowered, which bends the ray into a
      // falling arc.
      x.quadraticCurveTo(cx + end * 0.55 * Math.cos(a), cy + end * 0.55 * Math.sin(a) - end * 0.05, ex, ey)
      x.stroke()
      x.fillStyle = '#fff6d8'
      x.fill(disc(ex, ey, far / 48))
    }
}

/** A dragon boat with its rowers, seen from the side; it goes to the right. */
export const dragonBoat = (x: Pen, cx: number, y: number, s: number, { color = '#c23a2a', crew = 6, oars = true } = {}) => {
  const t = tools(x)
  x.save()
  x.translate(cx, y)
  x.scale(s, s)
  // the rowers, behind the rail
  for (let i = 0; i < crew; i++) {
    // Spreads the crew evenly from -118 to 98, 43.2 apart for six. The Math.max keeps a crew of
    // one from dividing 0 by 0; that rower sits at -118.
    const px = -118 + (i * 216) / Math.max(1, crew - 1)
    t.cut(`M${px - 15} 4L${px - 12}-26C${px - 8}-36 ${px + 10}-36 ${px + 14}-24L${px + 18} 4Z`, i % 2 ? C.azurite : '#e9dcc0', flat)
    t.cut(disc(px + 6, -46, 12, 13), '#f0cfa0', flat)
    t.line(`M${px - 6}-50L${px + 18}-50`, color, 5)
    t.cut(`M${px - 6}-52C${px - 6}-64 ${px + 16}-64 ${px + 18}-52Z`, '#2a1c18', flat)
  }
  t.cut(
    'M-226-62C-214-20-160-4-120 0L140 0C180-2 196-24 200-58C206-96 236-104 252-84C248-40 224 20 160 34L-130 34C-190 32-226-6-238-52Z',
    color,
    {
      motif: () => {
        for (let row = 0; row < 3; row++)
          for (let i = -9; i < 9; i++) {
            // Every other row of scales is shifted by 12, half the spacing of 24, so they
            // interlock.
            const [px, py] = [i * 24 + (row % 2) * 12, 8 + row * 10]
            t.line(`M${px - 11} ${py}C${px - 9} ${py + 11} ${px + 9} ${py + 11} ${px + 11} ${py}`, alpha(C.lamp, 0.6), 1.5)
          }
      },
    },
  )
  t.line('M-222-46C-206-12-160 0-120 4L140 4C176 4 200-14 210-46', C.gold, 4.5)
  // tail
  t.cut('M-224-50C-260-64-262-104-236-120C-246-98-226-92-218-74C-214-92-196-96-194-112C-180-88-196-62-212-46Z', '#3f8468', flat)
  // head
  t.cut(
    'M196-62C186-92 202-128 236-132C262-134 276-122 300-116C312-112 312-98 300-96L268-92C284-86 296-82 300-74C284-68 258-70 250-78C246-66 226-52 196-62Z',
    color,
    {
      rim: 2.2,
      cut: 1.4,
    },
  )
  t.cut('M226-130C212-146 206-164 214-178C222-162 236-156 246-140Z', C.gold, flat)
  t.cut('M202-112C180-118 172-138 178-150C186-138 200-136 210-128C198-132 196-120 202-112Z', '#3f8468', flat)
  t.cut('M194-84C172-84 160-100 162-112C174-102 188-104 198-98Z', '#3f8468', flat)
  t.cut(disc(246, -114, 9), '#fff3d6', flat)
  t.dot(248, -114, 4.4, C.ink)
  t.line('M296-108C316-118 326-112 334-98M290-78C304-70 312-62 310-50', C.gold, 3.4)
  if (oars)
    for (let i = 0; i < crew; i++) {
      // Must stay the same formula as for the rowers, or the oars leave their hands. This loop
      // runs after the hull so that the oars cross it, with blades down to 84, well below the keel
      // at 34.
      const px = -118 + (i * 216) / Math.max(1, crew - 1)
      t.line(`M${px + 10}-16L${px - 26} 52`, '#8a4a28', 5)
      t.cut(`M${px - 22} 44L${px - 14} 50L${px - 34} 84L${px - 46} 76Z`, '#c98a4a', flat)
    }
  x.restore()
}
