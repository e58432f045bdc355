// Passes of a lost dynasty: from afar along the road, and as gates to choose from.
import { alpha, brushChar, C, dark, glow, layer, light, P, Path2D, type Pen, ramp, rng, TAU, tools } from './kit'
import { stoneGuard } from './lands'
import { cloud, rimmed } from './scene'

/** What the road leads through, the harder the deeper: its name, sky, sand and stone. */
const DEPTHS = [
  ['荒丘', ['#3f9aa0', '#a9d0b4', '#f3e0a8'], '#e0ae6a', '#cfa272', '#5f8f8a'],
  ['古关', ['#7a3a2c', '#d9764a', '#f6c47a'], '#c98a4c', '#b5764a', '#8a3a24'],
  ['王陵', ['#101c38', '#2f4a6a', '#7fa0a0'], '#6a6a6a', '#7a8490', '#2c4a70'],
  ['天阙', ['#2a1040', '#7a3a7a', '#e8a070'], '#8a5a6a', '#a07a8a', '#c8902c'],
] as const
/**
 * A wall whose foot is 4% of its width broader on each side than its top. The top has nine equal
 * steps, five raised and four open; at a width of 180 a step is 20 wide and 18 high.
 */
const battlement = (x: Pen, cx: number, foot: number, wide: number, high: number, color: string) => {
  const t = tools(x)
  const [a, top, step] = [wide / 2, foot - high, wide / 9]
  const p = new Path2D()
  p.moveTo(cx - a - wide * 0.04, foot)
  p.lineTo(cx - a, top)
  for (let i = 0; i < 9; i += 2) {
    p.lineTo(cx - a + i * step, top - step * 0.9)
    p.lineTo(cx - a + (i + 1) * step, top - step * 0.9)
    p.lineTo(cx - a + (i + 1) * step, top)
    // No gap after the last raised piece, since it ends exactly at the right edge.
    if (i < 8) p.lineTo(cx - a + (i + 2) * step, top)
  }
  p.lineTo(cx + a + wide * 0.04, foot)
  p.closePath()
  // Courses grow with the wall but are never lower than 9, so a small fort is not covered with
  // lines. A wall 400 wide gets courses of 25.
  const row = Math.max(9, wide / 16)
  t.cut(p, color, {
    rim: 2,
    motif: () => {
      for (let j = 0; j * row < high + 30; j++) {
        t.line(`M${cx - wide} ${foot - j * row}L${cx + wide} ${foot - j * row}`, alpha('#2a1810', 0.3), 1.3)
        // A brick is two courses long, and every other row is moved by half a brick: with courses
        // of 25, bricks of 50 that shift by 25.
        for (let i = -9; i < 9; i++) t.line(`M${cx + (i + (j % 2) / 2) * row * 2} ${foot - j * row}l0 ${-row}`, alpha('#2a1810', 0.22), 1.2)
      }
    },
  })
}
/**
 * `y` is the lower edge, and the roof rises `high` above it. The ridge is half as wide as the
 * span; the corners reach out by 8 and turn up by 10.
 */
const eaves = (x: Pen, cx: number, y: number, wide: number, high: number, color: string) => {
  const [t, a] = [tools(x), wide / 2]
  t.cut(
    P(
      `M${cx - a - 8} ${y - 10}C${cx - a * 0.8} ${y - 4} ${cx - a * 0.56} ${y - high * 0.6} ${cx - a * 0.5} ${y - high}L${cx + a * 0.5} ${y - high}C${cx + a * 0.56} ${y - high * 0.6} ${cx + a * 0.8} ${y - 4} ${cx + a + 8} ${y - 10}L${cx + a - 6} ${y + 4}L${cx - a + 6} ${y + 4}Z`,
    ),
    color,
    {
      rim: 2,
      motif: () => {
        // Each rib starts at `i / 12` of the half width and ends at `i / 24`, so the ribs draw
        // together towards the ridge, which is half as wide.
        for (let i = -12; i <= 12; i++) t.line(`M${cx + (i / 12) * a} ${y + 6}L${cx + (i / 24) * a} ${y - high}`, alpha(C.lamp, 0.3), 1.3)
      },
    },
  )
}

export const RUINS = {
  /** A gate as high as the screen allows, behind which one of the ways begins. */
  passGate: (w: number, h: number, { level = 1 }: { level?: number }) => {
    // Levels count from 1 and begin again after the last: 5 looks like 1. A level of 0 would ask
    // for the place -1, and taking that apart throws.
    const [name, sky, sand, stone, tiles] = DEPTHS[(level - 1) % DEPTHS.length]!
    const picture = layer(w, h, (x) => {
      // The level is part of the seed, so a level always has the same clouds, even when it shares
      // its colours with another.
      const [cx, t, r] = [w / 2, tools(x), rng(`pass${level}`)]
      x.fillStyle = ramp(x, 0, 0, 0, h * 0.7, [...sky])
      x.fillRect(0, 0, w, h)
      glow(x, cx, h * 0.3, w * 0.7, light(sky[2], 0.4), 0.8)
      for (let i = 0; i < 3; i++) cloud(x, r.range(0, w), h * (0.07 + i * 0.07), r.range(0.6, 1), alpha(sky[2], 0.7), alpha('#3a2015', 0.3))
      const foot = h * 0.66
      // From back to front: a darker wall wider than the screen, the gatehouse before it, then its
      // two roofs, the upper one smaller. The order makes the depth.
      battlement(x, cx, foot, w * 1.3, h * 0.16, dark(stone, 0.12))
      battlement(x, cx, foot + 6, w * 0.74, h * 0.25, stone)
      eaves(x, cx, foot - h * 0.27, w * 0.78, h * 0.075, tiles)
      eaves(x, cx, foot - h * 0.335, w * 0.5, h * 0.06, tiles)
      // the arch, and the light behind it
      const arch = P(
        `M${cx - w * 0.17} ${foot + 8}L${cx - w * 0.17} ${foot - h * 0.11}C${cx - w * 0.17} ${foot - h * 0.19} ${cx + w * 0.17} ${foot - h * 0.19} ${cx + w * 0.17} ${foot - h * 0.11}L${cx + w * 0.17} ${foot + 8}Z`,
      )
      x.fillStyle = ramp(x, 0, foot - h * 0.18, 0, foot, ['#fff3c0', '#f6b860', '#a8562c'])
      x.fill(arch)
      t.line(arch, '#2a1610', 8)
      t.line(arch, alpha(C.gold, 0.9), 3)
      for (const s of [-1, 1])
        stoneGuard(x, cx + s * w * 0.31, foot + h * 0.05, w / 260, level > 2 ? '#5a7a90' : '#5f8f7c', '#e0c070', true)
      x.fillStyle = ramp(x, 0, foot, 0, h, [light(sand, 0.2), sand, dark(sand, 0.5)])
      // The edge of the sand lies at `foot + 9` in the middle, just under the arch, and sinks to
      // `foot + 26` at the sides.
      x.fill(P(`M0 ${foot + 26}Q${cx} ${foot - 8} ${w} ${foot + 26}L${w} ${h}L0 ${h}Z`))
      x.fillStyle = alpha('#fff0c0', 0.45)
      // The light from the arch on the ground: as it comes nearer it widens from 0.13 to 0.34 of
      // the width on either side.
      x.fill(P(`M${cx - w * 0.13} ${foot + 8}L${cx + w * 0.13} ${foot + 8}L${cx + w * 0.34} ${h}L${cx - w * 0.34} ${h}Z`))
      // Darkens the lowest third step by step, down to nearly black at the bottom edge.
      x.fillStyle = ramp(x, 0, h * 0.68, 0, h, [alpha('#1a0d0a', 0), alpha('#1a0d0a', 0.86)])
      x.fillRect(0, h * 0.68, w, h * 0.32)
      const word = brushChar(name, w * 0.3, { color: '#fff3cf', dry: 0.4 })
      // Set only now, so that the shadow falls behind the name and not behind walls and roofs.
      // Nothing is drawn after it on this layer.
      x.shadowColor = '#2a0f0a'
      x.shadowBlur = 12
      x.drawImage(word, cx - word.width / 2, h * 0.012)
    })
    return rimmed(w, h, picture)
  },
  /** A small fort on its dune. */
  fort: (w: number, h: number) =>
    layer(w, h, (x) => {
      const cx = w / 2
      const foot = h * 0.8
      x.save()
      x.translate(cx, foot + 4)
      // Presses the round glow into a flat shadow on the ground. The centre is moved first, so
      // that the squeeze does not shift it.
      x.scale(1, 0.26)
      glow(x, 0, 0, w * 0.5, '#5a2c14', 0.6)
      x.restore()
      battlement(x, cx, foot, w * 0.78, h * 0.34, '#d3a878')
      battlement(x, cx, foot + 3, w * 0.44, h * 0.46, '#dcb688')
      eaves(x, cx, foot - h * 0.48, w * 0.5, h * 0.16, '#5f8f8a')
      const t = tools(x)
      t.cut(
        P(
          `M${cx - w * 0.1} ${foot + 4}L${cx - w * 0.1} ${foot - h * 0.16}C${cx - w * 0.1} ${foot - h * 0.28} ${cx + w * 0.1} ${foot - h * 0.28} ${cx + w * 0.1} ${foot - h * 0.16}L${cx + w * 0.1} ${foot + 4}Z`,
        ),
        '#3a2015',
        { rim: 2 },
      )
      // Painted last, because the dune has to lie over the foot of walls and gate.
      const dune = P(`M${w * 0.02} ${h * 0.9}Q${cx} ${h * 0.74} ${w * 0.98} ${h * 0.9}Q${cx} ${h * 1.02} ${w * 0.02} ${h * 0.9}Z`)
      x.fillStyle = ramp(x, 0, h * 0.78, 0, h, ['#f3d49a', '#d9a564'])
      x.fill(dune)
    }),
  /** Left in the sand by those who went before. */
  footprints: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      for (let i = 0; i < 9; i++) {
        const one = new Path2D()
        // Left and right foot by turns, the first one low. Each print fills two thirds of its
        // ninth: at a width of 270 the centres are 30 apart and a print is 20 long.
        one.ellipse((i + 0.5) * (w / 9), h * (i % 2 ? 0.3 : 0.7), w / 27, h / 7, 0, 0, TAU)
        t.fill(one, alpha('#6a3614', 0.9))
      }
    }),
}
