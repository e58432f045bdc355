// A marsh without end, from above: islets in green water, reeds, mist, and an altar in its middle.
import {
  alpha,
  C,
  dark,
  glow,
  layer,
  lerp,
  light,
  mix,
  P,
  Path2D,
  type Pen,
  type Point,
  type Random,
  ramp,
  rng,
  TAU,
  texture,
  tools,
} from './kit'
import { MOOD, pine, rimmed } from './scene'

/**
 * w and h are half sizes. Two sine waves move the edge between 0.84 and 1.16 of them, so a half
 * width of 132 can reach about 153. The seed only shifts the waves: blobs with one seed have the
 * same outline at any size and can be stacked as shadow, shore and grass.
 */
const blob = (cx: number, cy: number, w: number, h: number, seed: number) => {
  const p = new Path2D()
  for (let i = 0; i < 40; i++) {
    const a = (i / 40) * TAU
    const k = 1 + 0.1 * Math.sin(a * 3 + seed) + 0.06 * Math.sin(a * 5 + seed * 2)
    p.lineTo(cx + Math.cos(a) * w * k, cy + Math.sin(a) * h * k)
  }
  p.closePath()
  return p
}
/**
 * The foot of the clump is at (cx, cy). Each stalk takes its numbers from the caller's r, so one
 * more draw in here changes whatever is drawn from r afterwards.
 */
const reeds = (x: Pen, cx: number, cy: number, s: number, r: Random, color: string) => {
  const t = tools(x)
  for (let i = 0; i < 9; i++) {
    const [px, long, lean] = [cx + r.range(-24, 24) * s, r.range(46, 92) * s, r.range(-14, 20) * s]
    t.line(
      `M${px} ${cy + r.range(-4, 4)}Q${px + lean * 0.2} ${cy - long * 0.6} ${px + lean} ${cy - long}`,
      mix(color, '#243f34', r() * 0.5),
      3 * s,
    )
    // Stalks 0, 3 and 6 go on to get a brown head at the tip.
    if (i % 3) continue
    t.line(`M${px + lean} ${cy - long}l${2 * s} ${-17 * s}`, '#8a5a34', 7 * s)
  }
}
const lotus = (x: Pen, cx: number, cy: number, s: number, r: Random) => {
  const t = tools(x)
  for (let i = 0; i < 5; i++) {
    const [px, py, k] = [cx + r.range(-46, 46) * s, cy + r.range(-16, 16) * s, r.range(12, 22) * s]
    const leaf = new Path2D()
    leaf.moveTo(px, py)
    // The arc starts at 0.5 and stops at 0.1 past the full turn, which leaves 0.4 open. As the
    // path began in the centre, closing it cuts that gap out as a notch.
    leaf.ellipse(px, py, k, k * 0.5, 0, 0.5, TAU + 0.1)
    leaf.closePath()
    t.cut(leaf, r.pick(['#5f9a6a', '#4c8a62', '#78a868']), { rim: 1.2, cut: 0.6 })
  }
  for (const dx of [-6, 22]) {
    const px = cx + dx * s
    // The outer petals come first and the upright one last, so that it lies in front. Its lean of
    // 0 also picks the paler colour below.
    for (const lean of [-0.8, 0.8, -0.4, 0.4, 0]) {
      x.save()
      x.translate(px, cy - 5 * s)
      x.rotate(lean)
      t.cut(
        P(`M0 0C${-7 * s} ${-8 * s} ${-4 * s} ${-18 * s} 0 ${-22 * s}C${4 * s} ${-18 * s} ${7 * s} ${-8 * s} 0 0Z`),
        lean ? '#f0b0b8' : '#fbe0e0',
        { rim: 0.9, cut: 0 },
      )
      x.restore()
    }
  }
}

export const MARSH = {
  /** Drawn for 2064 by 1880; `spots`: where somebody may stand. */
  marshMap: (w: number, h: number, { spots = [] }: { spots?: readonly Point[] }) =>
    layer(w, h, (x) => {
      const [wide, high] = [2064, 1880]
      // From here on everything is in units of 2064 by 1880, the spots too, whatever size was
      // asked for.
      x.scale(w / wide, h / high)
      // One generator serves the ripples, the plants and the mist. The drawing callbacks use it as
      // well, and they run in sorted order, so moving one spot can change the look of much that
      // follows.
      const r = rng('marsh')
      const [cx, cy] = [1072, 1080]
      x.fillStyle = '#3f7f7a'
      x.fillRect(0, 0, wide, high)
      glow(x, cx, cy, 1300, '#a8d8c0', 0.75)
      texture(x, wide, high, '#1f4f52', { seed: 'marsh', cell: 128, octaves: 5, sx: 2, lo: 0.42, hi: 0.82, max: 0.5, n: 512, scale: 3 })
      texture(x, wide, high, '#cfe8c8', { seed: 'shine', cell: 64, octaves: 5, sx: 5, lo: 0.58, hi: 0.9, max: 0.4, n: 512, scale: 2 })
      x.lineWidth = 2
      for (let i = 0; i < 420; i++) {
        const [px, py, l] = [r() * wide, r() * high, r.range(12, 40)]
        x.strokeStyle = alpha('#eaf6dc', r.range(0.14, 0.34))
        x.stroke(P(`M${px} ${py}q${l / 2} -5 ${l} 0`))
      }
      // planks between neighbours, half sunk
      const t = tools(x)
      // Each pair is met once, as b is taken only from behind a. These planks are painted at once,
      // before the islets, so the land covers their ends.
      for (const [i, a] of spots.entries())
        for (const b of spots.slice(i + 1)) {
          const far = Math.hypot(a[0] - b[0], a[1] - b[1])
          if (far > 330) continue
          // One plank every 24 units, leaving out the first fifth and nearly the last. For spots
          // 240 apart k goes 0.2, 0.3 and on to 0.8, seven planks. Two equal spots give a single
          // one, since 24 / 0 is Infinity and ends the loop.
          for (let k = 0.2; k < 0.82; k += 24 / far) {
            const [px, py] = [lerp(a[0], b[0], k), lerp(a[1], b[1], k) + Math.sin(k * 9) * 5]
            x.save()
            x.translate(px, py)
            x.rotate(Math.atan2(b[1] - a[1], b[0] - a[0]))
            t.cut(P('M-9-15L8-16L9 15L-8 16Z'), '#a98a5c', { rim: 1.2, cut: 0 })
            x.restore()
          }
        }
      // Things wait here with the y they sort by, and are painted later from the back to the
      // front.
      const things: [y: number, draw: () => void][] = []
      // Height counts 1.4 times, so the kept space is wider than tall: a room of 175 means 175 to
      // the side but 125 up or down. Without spots only the altar keeps plants away.
      const free = (px: number, py: number, room: number) =>
        spots.every(([sx, sy]) => Math.hypot(px - sx, (py - sy) * 1.4) > room) && Math.hypot(px - cx, (py - cy) * 1.4) > 250
      // An islet sorts 60 above its centre, about where its back edge is, so that plants standing
      // beside or before it are painted over it.
      for (const [i, [px, py]] of spots.entries())
        things.push([
          py - 60,
          () => {
            t.fill(blob(px, py + 12, 128, 58, i), alpha('#163f42', 0.5))
            t.fill(blob(px, py, 132, 60, i), '#b9c890')
            const land = blob(px, py - 4, 120, 52, i)
            x.fillStyle = ramp(x, 0, py - 56, 0, py + 50, ['#a9bf6a', '#7f9f56', '#5f7f48'])
            x.fill(land)
            t.line(land, alpha('#2f4a2c', 0.7), 2.4)
            reeds(x, px - 112, py + 12, 0.8, r, '#8fae58')
            reeds(x, px + 116, py + 2, 0.7, r, '#9cb860')
          },
        ])
      for (let i = 0; i < 120; i++) {
        const [px, py] = [r() * wide, r() * high]
        if (!free(px, py, 175)) continue
        // Multiples of 3 become lotus, then 1, 8, 22 and so on become pines, and the rest reeds.
        // 15 would fit the second test too, but the first has already taken it.
        if (i % 3 === 0) things.push([py, () => lotus(x, px, py, r.range(0.9, 1.4), r)])
        else if (i % 7 === 1)
          things.push([
            py,
            () => {
              t.fill(blob(px, py, 62, 24, i), '#7f9f56')
              pine(x, px, py + 4, r.range(0.9, 1.3), MOOD.dawn)
            },
          ])
        else things.push([py, () => reeds(x, px, py, r.range(0.8, 1.4), r, '#a0b864')])
      }
      things.push([
        cy + 70,
        () => {
          t.fill(blob(cx, cy + 18, 240, 124, 2), alpha('#163f42', 0.5))
          // Three steps from the widest to the smallest. Each side is the same ellipse 20 lower,
          // which is just the height at which the top of the step below lies.
          for (const [k, dy, color] of [
            [1, 0, '#8f9a8a'],
            [0.8, -20, '#a9b4a0'],
            [0.6, -40, '#c3ccb4'],
          ] as const) {
            const step = new Path2D()
            step.ellipse(cx, cy + dy, 230 * k, 112 * k, 0, 0, TAU)
            const side = new Path2D()
            side.ellipse(cx, cy + dy + 20, 230 * k, 112 * k, 0, 0, TAU)
            t.cut(side, dark(color, 0.35), { rim: 1.6, cut: 0 })
            t.cut(step, color, { rim: 1.8 })
          }
          const pool = new Path2D()
          pool.ellipse(cx, cy - 40, 84, 40, 0, 0, TAU)
          t.fill(pool, '#2f8a84')
          t.line(pool, C.gold, 6)
          glow(x, cx, cy - 70, 150, '#b8ffe0', 0.8)
          t.cut(
            P(
              `M${cx - 20} ${cy - 40}C${cx - 34} ${cy - 110} ${cx - 14} ${cy - 170} ${cx} ${cy - 214}C${cx + 14} ${cy - 170} ${cx + 34} ${cy - 110} ${cx + 20} ${cy - 40}Z`,
            ),
            '#8ff0d0',
            { rim: 2 },
          )
          for (const [dx, dy] of [
            [-150, 0],
            [150, 0],
            [-92, 62],
            [92, 62],
          ] as const) {
            t.cut(
              P(`M${cx + dx - 10} ${cy + dy}L${cx + dx - 7} ${cy + dy - 44}L${cx + dx + 7} ${cy + dy - 44}L${cx + dx + 10} ${cy + dy}Z`),
              '#6a7f74',
              { rim: 1.5, cut: 0 },
            )
            glow(x, cx + dx, cy + dy - 58, 34, '#ffb04a', 0.9)
            t.fill(
              P(
                `M${cx + dx - 9} ${cy + dy - 44}Q${cx + dx - 6} ${cy + dy - 66} ${cx + dx} ${cy + dy - 74}Q${cx + dx + 8} ${cy + dy - 60} ${cx + dx + 9} ${cy + dy - 44}Z`,
              ),
              '#ffd27a',
            )
          }
        },
      ])
      // Lower on the map is nearer, so it comes later. Things with the same y keep the order in
      // which they were added.
      for (const [, draw] of things.sort((a, b) => a[0] - b[0])) draw()
      for (let i = 0; i < 34; i++) {
        x.save()
        x.translate(r() * wide, r() * high)
        x.scale(1, 0.3)
        glow(x, 0, 0, r.range(160, 380), '#eaf6e4', 0.2)
        x.restore()
      }
      // it is lost in mist on all sides
      for (const [x0, y0, x1, y1] of [
        [0, 0, 0, 150],
        [0, high, 0, high - 150],
        [0, 0, 150, 0],
        [wide, 0, wide - 150, 0],
      ] as const) {
        // The fill covers the whole map, but past its 150 units the ramp stays at its clear end,
        // so only a border is veiled. In the corners two veils meet.
        x.fillStyle = ramp(x, x0, y0, x1, y1, [alpha('#cfe4d4', 0.9), alpha('#cfe4d4', 0)])
        x.fillRect(0, 0, wide, high)
      }
    }),
  /** A strip of it, with one islet in the middle. */
  marshView: (w: number, h: number) => {
    // The map is made at half size, so the spot lies at (350, 780) in it. The cut below begins at
    // (36, 640), which puts the islet at (314, 140) of the strip. The cut keeps its scale, so w
    // beyond 996 or h beyond 300 would run off the map.
    const map = MARSH.marshMap(1032, 940, { spots: [[700, 1560]] })
    return rimmed(
      w,
      h,
      layer(w, h, (x) => x.drawImage(map, 36, 640, w, h, 0, 0, w, h)),
    )
  },
  /** A flat boat with a pole. */
  punt: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The pole goes first: the hull then hides its middle, while the foot shows again beneath.
      t.line(`M${w * 0.8} ${h * 0.06}L${w * 0.9} ${h * 0.92}`, '#8a6a3c', 5)
      t.cut(
        P(
          `M${w * 0.03} ${h * 0.5}Q${w * 0.5} ${h * 0.76} ${w * 0.97} ${h * 0.46}Q${w * 0.88} ${h * 0.94} ${w * 0.5} ${h * 0.94}Q${w * 0.14} ${h * 0.94} ${w * 0.03} ${h * 0.5}Z`,
        ),
        '#9a5c34',
        { rim: 2 },
      )
      t.line(`M${w * 0.06} ${h * 0.54}Q${w * 0.5} ${h * 0.8} ${w * 0.94} ${h * 0.5}`, light('#9a5c34', 0.5), 3)
    }),
}
