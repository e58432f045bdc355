// The gem mines: a mountain cut open, with chambers along its rails, and the caves inside.
import { emblem } from './emblem'
import { alpha, C, dark, glow, layer, mix, P, Path2D, type Pen, type Point, ramp, rng, TAU, texture, tools } from './kit'
import { MOOD, mist, range, rimmed, sky } from './scene'

/** From the surface down: each area digs for something rarer. */
const GEMS = ['#d8d0bc', '#6fc08a', '#5aa6dc', '#a878e0', '#f0a03c', '#ee5a48', '#f4cf58', '#7fe0cc', '#f08ab0', '#c9b0ff']
/**
 * Counts from 1 and starts over after the last colour: 1 and 11 give the first, 0 gives the last.
 * n has to be whole and not below -9, as a smaller one can make the index negative, and the mark
 * at the end hides that from the type checker.
 */
const gemOf = (n: number) => GEMS[(n + GEMS.length - 1) % GEMS.length]!
const ROCK = ['#4a3a38', '#2c2226', '#171218']

/** One crystal, its foot at (0, 0). */
const shard = (x: Pen, w: number, h: number, color: string) => {
  const t = tools(x)
  // Up is negative y, and the tip sits a little left of the middle. Callers move and turn the
  // canvas first. The pale face and the bright edge that follow share this tip, so the three
  // shapes must change together.
  t.cut(`M${-w / 2} 0L${-w / 2} ${-h * 0.7}L${-w * 0.1} ${-h}L${w / 2} ${-h * 0.66}L${w / 2} 0Z`, color, { rim: 1.8, cut: 0 })
  t.fill(`M${-w / 2 + 2} -1L${-w / 2 + 2} ${-h * 0.69}L${-w * 0.1} ${-h + 3}L${-w * 0.08} -1Z`, alpha('#ffffff', 0.42))
  t.line(`M${-w * 0.08} -2L${-w * 0.1} ${-h + 3}L${w / 2 - 2} ${-h * 0.66}`, alpha('#fff8e0', 0.7), 1.3)
}
/** They grow apart like the fingers of a hand. */
const cluster = (x: Pen, cx: number, cy: number, s: number, color: string, seed: string, n = 7) => {
  const r = rng(seed)
  // Leans spread evenly from -0.75 to 0.75 before the scatter: five crystals get -0.75, -0.375, 0,
  // 0.375 and 0.75. n must be at least 2, because a single one would divide 0 by 0. The seed is
  // the cluster's own, so the caller's generator is left where it was.
  const all = Array.from({ length: n }, (_, i) => ({ lean: (i / (n - 1) - 0.5) * 1.5 + r.range(-0.1, 0.1), h: r.range(0.55, 1) }))
  // Those that lean most are painted first, so the upright ones stand in front.
  for (const { lean, h } of all.sort((a, b) => Math.abs(b.lean) - Math.abs(a.lean))) {
    x.save()
    x.translate(cx + lean * 24 * s, cy)
    x.rotate(lean * 0.62)
    // Leaning also shortens: the factor is 1.1 for an upright crystal and about 0.79 at a lean of
    // 0.75. Taller ones are wider and paler as well.
    shard(x, 17 * s * (0.7 + h * 0.5), 74 * s * h * (1.1 - Math.abs(lean) * 0.42), mix(color, '#ffffff', h * 0.16))
    x.restore()
  }
}
/**
 * cy is the top of the lamp's body; the cord reaches 12 s above it. The glow is laid first so that
 * it stays behind both.
 */
const lamp = (x: Pen, cx: number, cy: number, s = 1) => {
  const t = tools(x)
  glow(x, cx, cy + 8 * s, 74 * s, '#ffb75a', 0.75)
  t.line(`M${cx} ${cy - 12 * s}L${cx} ${cy}`, '#1a0f0c', 2 * s)
  t.cut(`M${cx - 7 * s} ${cy}L${cx + 7 * s} ${cy}L${cx + 9 * s} ${cy + 17 * s}L${cx - 9 * s} ${cy + 17 * s}Z`, '#ffdf94', {
    rim: 2,
    cut: 0,
  })
}
/** Two props and a beam. */
const frame = (x: Pen, cx: number, foot: number, w: number, h: number) => {
  const t = tools(x)
  for (const side of [-1, 1])
    t.cut(
      `M${cx + (side * w) / 2 - 8} ${foot}L${cx + (side * w) / 2 - 6} ${foot - h}L${cx + (side * w) / 2 + 6} ${foot - h}L${cx + (side * w) / 2 + 8} ${foot}Z`,
      '#8a5a34',
      { rim: 2, cut: 0.8 },
    )
  // The beam comes after the props and reaches 3 below their tops, so no gap shows at the joint.
  // It juts out 20 past the middle of each prop.
  t.cut(
    `M${cx - w / 2 - 20} ${foot - h + 3}L${cx + w / 2 + 20} ${foot - h + 3}L${cx + w / 2 + 16} ${foot - h - 14}L${cx - w / 2 - 16} ${foot - h - 14}Z`,
    '#a06a3e',
    { rim: 2, cut: 0.8 },
  )
}
/**
 * Each point is about the middle of a stone's foot. Sizes are drawn in the order of the points, so
 * reordering them changes which stone is large.
 */
const stones = (x: Pen, points: Point[], color: string, seed: string) => {
  const r = rng(seed)
  const t = tools(x)
  for (const [px, py] of points) {
    const s = r.range(0.7, 1.3)
    t.cut(
      `M${px - 18 * s} ${py}L${px - 13 * s} ${py - 13 * s}L${px + 2 * s} ${py - 18 * s}L${px + 16 * s} ${py - 9 * s}L${px + 19 * s} ${py}Z`,
      color,
      { rim: 1.8, cut: 0 },
    )
  }
}
const rock = (x: Pen, w: number, top: number, h: number, seed: string) => {
  x.fillStyle = ramp(x, 0, top, 0, top + h, ROCK)
  x.fillRect(0, top, w, h)
  x.save()
  // The textures are drawn from (0, 0), so the origin moves down to where the rock begins.
  x.translate(0, top)
  texture(x, w, h, '#8a6a58', { seed: `${seed}a`, cell: 128, octaves: 5, sx: 4, lo: 0.48, hi: 0.86, max: 0.34, n: 512, scale: 2 })
  texture(x, w, h, '#0c080c', { seed: `${seed}b`, cell: 64, octaves: 5, sx: 2, lo: 0.5, hi: 0.85, max: 0.5, n: 512, scale: 1.6 })
  x.restore()
}

export const MINES = {
  /** A mountain in the night, cut open below its ridge. */
  mountainInside: (w: number, h: number, { line = 1 }: { line?: number }) =>
    layer(w, h, (x) => {
      // The line goes into every seed, which gives each line a mountain of its own that looks the
      // same each time.
      const seed = `mine${line}`
      const r = rng(seed)
      const m = MOOD.night
      const ridge = h * 0.17
      sky(x, w, h * 0.3, m, { sun: [0.24 + line * 0.18, 0.28, 34], seed })
      range(x, seed, w, ridge + 30, h * 0.13, m, { depth: 0.35, count: 7 })
      mist(x, w, ridge, h * 0.08, m.mist, 0.4, seed)
      const ground = new Path2D()
      ground.moveTo(0, h)
      // The two waves add up to 28 at most, so the edge stays between 6 above the ridge and 50
      // below it. The rock is filled from 20 above the ridge and thus reaches the edge everywhere.
      for (let i = 0; i <= 60; i++) ground.lineTo((i / 60) * w, ridge + 22 + 18 * Math.sin(i * 0.5 + line) + 10 * Math.sin(i * 1.31))
      ground.lineTo(w, h)
      ground.closePath()
      x.save()
      x.clip(ground)
      rock(x, w, ridge - 20, h, seed)
      // layers of the rock, and veins that shine in them
      for (let i = 0; i < 15; i++) {
        const y = ridge + 80 + i * h * 0.056
        const p = new Path2D()
        for (let k = 0; k <= 40; k++) p.lineTo((k / 40) * w, y + 20 * Math.sin(k * 0.34 + i * 1.7) + 9 * Math.sin(k * 0.9 + i))
        x.strokeStyle = alpha(i % 3 ? '#0d080b' : '#8a6a54', i % 3 ? 0.45 : 0.32)
        x.lineWidth = r.range(3, 11)
        x.stroke(p)
      }
      for (let i = 0; i < 26; i++) {
        // Keeps veins at least 120 below the ridge and 60 above the lower edge. This needs h -
        // ridge to be more than 180.
        const [px, py] = [r() * w, ridge + 120 + r() * (h - ridge - 180)]
        const color = gemOf(Math.ceil(((py - ridge) / (h - ridge)) * 9) + line - 1)
        glow(x, px, py - 10, 66, color, 0.4)
        x.save()
        x.translate(px, py)
        x.rotate(r() * TAU)
        cluster(x, 0, 0, r.range(0.28, 0.5), dark(color, 0.12), `${seed}${i}`, 5)
        x.restore()
      }
      // The clip has to end before the ridge is outlined, or the outer half of both strokes would
      // be lost.
      x.restore()
      x.strokeStyle = '#120b0c'
      x.lineWidth = 10
      x.stroke(ground)
      x.strokeStyle = alpha('#d9b368', 0.7)
      x.lineWidth = 2.4
      x.stroke(ground)
      const shade = ramp(x, 0, h * 0.6, 0, h, ['rgba(8,4,8,0)', 'rgba(8,4,8,.7)'])
      x.fillStyle = shade
      x.fillRect(0, h * 0.6, w, h * 0.4)
    }),
  /** A cave as the miner sees it: rock hangs from above, crystals stand at the walls. */
  gemCave: (w: number, h: number, { gem = 3 }: { gem?: number }) =>
    layer(w, h, (x) => {
      const color = gemOf(gem)
      const r = rng(`cave${gem}`)
      rock(x, w, 0, h, `cave${gem}`)
      x.save()
      x.translate(w / 2, h * 0.44)
      // Stretches the round glow to the shape of the cave: its radius of h / 2 becomes w / 2
      // sideways.
      x.scale(w / h, 1)
      glow(x, 0, 0, h * 0.5, mix(color, '#ffcf8a', 0.5), 0.85)
      x.restore()
      // Two rows of hanging rock: the large ones behind, then smaller and darker ones over them.
      for (const [layerAt, shade, size] of [
        [0, '#3a2c34', 1],
        [1, '#1c141a', 0.7],
      ] as const) {
        for (let i = 0; i < 20; i++) {
          // One in each twentieth of the width, placed by chance inside it: number 3 falls between
          // 0.15 w and 0.2 w. That avoids both bare stretches and an even row.
          const px = ((i + r()) / 20) * w
          const [wide, long] = [r.range(40, 96) * size, r.range(80, 250) * size]
          tools(x).cut(
            `M${px - wide} -9L${px - wide * 0.3} ${long * 0.5}L${px} ${long}L${px + wide * 0.36} ${long * 0.46}L${px + wide} -9Z`,
            shade,
            { rim: 2, cut: layerAt ? 0 : 0.6 },
          )
        }
      }
      // far walls, and what grows at their foot: dimmer than anything that can be dug
      for (const [k, y, shade] of [
        [0, 0.5, '#33262e'],
        [1, 0.66, '#261b22'],
      ] as const) {
        const wall = new Path2D()
        wall.moveTo(0, h)
        for (let i = 0; i <= 30; i++) wall.lineTo((i / 30) * w, h * y + 40 * Math.sin(i * 0.8 + k * 2 + gem) + 22 * Math.sin(i * 2.1))
        wall.lineTo(w, h)
        x.globalAlpha = 0.75
        x.fillStyle = shade
        x.fill(wall)
        x.globalAlpha = 0.4
        x.strokeStyle = mix(color, '#000000', 0.3)
        x.lineWidth = 3
        x.stroke(wall)
        x.globalAlpha = 0.5
        for (let i = 0; i < 9; i++) {
          const px = ((i + r()) / 9) * w
          // The foot follows the large wave of the wall: 24 here is the wall's 30 points times
          // 0.8. The small wave is left out, and 18 more sinks the foot a little. Change one
          // formula and the other must follow.
          cluster(
            x,
            px,
            h * y + 40 * Math.sin((px / w) * 24 + k * 2 + gem) + 18,
            r.range(0.3, 0.5),
            dark(color, 0.5),
            `cave${gem}${k}${i}`,
            5,
          )
        }
        // Lamps and the shade at the bottom come next and need full strength again.
        x.globalAlpha = 1
      }
      for (let i = 0; i < 5; i++) lamp(x, (i + 0.5) * (w / 5), h * 0.17 + (i % 2) * 40, 1.5)
      x.fillStyle = ramp(x, 0, h * 0.7, 0, h, ['rgba(8,4,8,0)', 'rgba(8,4,8,.72)'])
      x.fillRect(0, h * 0.7, w, h * 0.3)
    }),
  /** Rails through the rock, from chamber to chamber. */
  /** The same as a picture that hangs in a window. */
  caveView: (w: number, h: number, { gem }: { gem?: number }) =>
    rimmed(
      w,
      h,
      layer(w, h, (x) => {
        x.scale(w / 900, w / 900)
        // Shows 900 units of the cave's 1440, with 270 left off on either side, and starts 130
        // below its top. The picture stays filled while h is no more than about 1.58 w. A missing
        // gem falls back to the cave's own default.
        x.drawImage(MINES.gemCave(1440, 1560, { gem }), -270, -130)
      }),
    ),
  tunnels: (w: number, h: number, { way }: { way: Point[] }) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      for (const [i, at] of way.entries()) {
        const before = way[i - 1]
        // The first point has none before it and only sets the start. Both handles of a curve lie
        // halfway across, at the heights of its ends, so the way leaves and arrives level: from
        // (0, 0) to (100, 200) they are (50, 0) and (50, 200).
        if (!before) p.moveTo(...at)
        else p.bezierCurveTo((before[0] + at[0]) / 2, before[1], (before[0] + at[0]) / 2, at[1], ...at)
      }
      x.lineCap = x.lineJoin = 'round'
      for (const [wide, color] of [
        [86, '#0c0709'],
        [76, '#6a4a38'],
        [66, '#2a1a18'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(p)
      }
      // Round ends would be added to every dash. At a width of 44 they would reach 22 each way and
      // close the gaps of 15 between the sleepers.
      x.lineCap = 'butt'
      x.setLineDash([9, 15])
      x.strokeStyle = '#8a5a34'
      x.lineWidth = 44
      x.stroke(p)
      x.setLineDash([])
      // Dark, light and dark again on one path: what remains of the light stroke is a strip 3 wide
      // on each side, and these are the rails.
      for (const [wide, color] of [
        [30, '#150c0b'],
        [26, '#c3ac84'],
        [20, '#2a1a18'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(p)
      }
      // The same dashes on the same path fall exactly on the sleepers laid before, and bring them
      // back between the rails, where the dark stroke had covered them.
      x.setLineDash([9, 15])
      x.strokeStyle = '#6a4428'
      x.lineWidth = 19
      x.stroke(p)
      x.setLineDash([])
    }),
  /** An area: its chamber in the rock, propped and lit. */
  gemChamber: (w: number, h: number, { gem }: { gem: number }) =>
    layer(w, h, (x) => {
      const color = gemOf(gem)
      const cave = new Path2D()
      const r = rng(`chamber${gem}`)
      for (let i = 0; i <= 36; i++) {
        const a = (i / 36) * TAU
        // Wave and chance together keep the edge between 0.93 and 1.07 of the plain ellipse.
        const k = 1 + 0.05 * Math.sin(a * 5 + gem) + r.range(-0.02, 0.02)
        cave.lineTo(w / 2 + Math.cos(a) * (w / 2 - 12) * k, h / 2 + Math.sin(a) * (h / 2 - 12) * k)
      }
      cave.closePath()
      x.shadowColor = color
      x.shadowBlur = 16
      x.fillStyle = '#1a1014'
      x.fill(cave)
      // Only the cave's shape casts the coloured light. Left on, it would surround everything
      // drawn after it.
      x.shadowBlur = 0
      x.save()
      x.clip(cave)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#3a2428', mix('#5a3a30', color, 0.2), '#2a1a1c'])
      x.fillRect(0, 0, w, h)
      glow(x, w / 2, h * 0.52, w * 0.46, mix(color, '#ffd98a', 0.35), 0.85)
      cluster(x, w / 2, h * 0.8, w / 150, color, `gem${gem}`, 9)
      // The floor is painted over the cluster. In the middle it rises to 0.78 h while the crystals
      // stand at 0.8 h, so their feet are hidden in it.
      x.fillStyle = '#3a2622'
      x.fill(P(`M0 ${h}L0 ${h * 0.8}Q${w * 0.3} ${h * 0.72} ${w / 2} ${h * 0.78}Q${w * 0.76} ${h * 0.74} ${w} ${h * 0.81}L${w} ${h}Z`))
      stones(
        x,
        [
          [w * 0.26, h * 0.83],
          [w * 0.72, h * 0.82],
          [w * 0.5, h * 0.86],
        ],
        mix('#6a5048', color, 0.2),
        `st${gem}`,
      )
      frame(x, w / 2, h * 0.86, w * 0.66, h * 0.62)
      // The cord starts at 0.3 h - 12 and the beam's lower edge is at 0.24 h + 3. They meet as
      // long as h is at most 250; in a taller chamber the lamp would hang free.
      lamp(x, w * 0.27, h * 0.3)
      lamp(x, w * 0.73, h * 0.3)
      // Ends the clip, so that the three outlines below show their full width.
      x.restore()
      x.lineJoin = 'round'
      x.strokeStyle = '#0d0709'
      x.lineWidth = 9
      x.stroke(cave)
      x.strokeStyle = '#9a7458'
      x.lineWidth = 4
      x.stroke(cave)
      x.strokeStyle = alpha('#ffe2ae', 0.5)
      x.lineWidth = 1.2
      x.stroke(cave)
    }),
  /** One mine: crystals on their rock. */
  gemVein: (w: number, h: number, { gem }: { gem: number }) =>
    layer(w, h, (x) => {
      const color = gemOf(gem)
      glow(x, w / 2, h * 0.5, h * 0.5, color, 0.8)
      // Crystals grow with w, but the stones keep their size, about 26 to 48 wide. The stones come
      // later and from back to front, so they cover what is behind them.
      cluster(x, w / 2, h * 0.82, w / 130, color, `vein${gem}`, 9)
      stones(
        x,
        [
          [w * 0.2, h * 0.9],
          [w * 0.8, h * 0.9],
          [w * 0.36, h * 0.94],
          [w * 0.66, h * 0.95],
          [w * 0.5, h * 0.97],
        ],
        '#6a5650',
        `vs${gem}`,
      )
    }),
  /** Full of what has been dug. */
  oreCart: (w: number, h: number, { gem = 5 }: { gem?: number } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // All that follows is in hundredths of the width, for both directions. The wheels reach down
      // to 80, so h should be at least 0.8 w.
      x.scale(w / 100, w / 100)
      for (const [i, at] of [30, 44, 58, 70].entries()) {
        x.save()
        x.translate(at, 42)
        x.rotate((i - 1.5) * 0.3)
        // Four neighbouring colours: gem 5 brings 5, 6, 7 and 8. The feet are at 42, below the
        // cart's edge at 36, and the cart is painted afterwards to hide them.
        shard(x, 13, 28 + (i % 2) * 8, gemOf(gem + i))
        x.restore()
      }
      t.cut('M10 36L90 36L78 66L22 66Z', '#7a5238', { rim: 2.4, cut: 1 })
      t.line('M10 37L90 37', C.gold, 5)
      t.line('M36 38L40 66M64 38L60 66', '#c3ac84', 3)
      for (const px of [32, 68]) {
        t.pom(px, 70, 10, '#9aa0a0')
        t.dot(px, 70, 3.4, '#2a1a18')
      }
    }),
  /** Light that flashes on a facet. */
  glint: (w: number, h: number) =>
    layer(w, h, (x) => {
      const [a, b] = [w / 2, h / 2]
      glow(x, a, b, a, '#ffffff', 0.6)
      x.fillStyle = '#ffffff'
      // The tips touch the four edges. The curves between them bend towards points just 8 percent
      // off the centre, which makes the arms thin.
      x.fill(
        P(
          `M${a} 0Q${a * 1.08} ${b * 0.92} ${w} ${b}Q${a * 1.08} ${b * 1.08} ${a} ${h}Q${a * 0.92} ${b * 1.08} 0 ${b}Q${a * 0.92} ${b * 0.92} ${a} 0Z`,
        ),
      )
    }),
  /** Chains and a lock before what is not open yet. */
  barred: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.save()
      x.translate(w / 2, h / 2)
      // Turns the circle into an ellipse that suits the picture: at 200 by 100 it is 88 by 44 from
      // the centre.
      x.scale(1, h / w)
      x.fillStyle = 'rgba(10,6,10,.66)'
      x.beginPath()
      x.arc(0, 0, w / 2 - 12, 0, TAU)
      x.fill()
      x.restore()
      x.lineCap = 'round'
      // A solid dark line, then grey links on it. The round ends add 3.5 to both ends of a dash,
      // so a link is 16 long and only 1 is left between two.
      for (const [wide, color, dash] of [
        [11, '#0d0a0c', []],
        [7, '#8f979a', [9, 8]],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.setLineDash([...dash])
        x.stroke(P(`M${w * 0.16} ${h * 0.24}L${w * 0.84} ${h * 0.76}M${w * 0.84} ${h * 0.24}L${w * 0.16} ${h * 0.76}`))
      }
      // Without this the padlock could be drawn in dashes too.
      x.setLineDash([])
      emblem(x, 'padlock', w / 2, h / 2, h * 0.5)
    }),
  /** Planks on two posts, for news that all shall read. */
  noticeBoard: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      for (const px of [w * 0.16, w * 0.84])
        t.cut(`M${px - 9} ${h - 2}L${px - 7} 4L${px + 7} 4L${px + 9} ${h - 2}Z`, '#7a4a2c', { rim: 2.2, cut: 0.8 })
      t.cut(`M4 14L${w - 4} 12L${w - 6} ${h - 16}L6 ${h - 14}Z`, '#3a2218', {
        rim: 3,
        cut: 1,
        motif: () => {
          // Four seams part the board into five planks. Each ends 2 higher on the right, as the
          // upper and lower edges do.
          for (let i = 1; i < 5; i++) t.line(`M0 ${14 + (i * (h - 28)) / 5}L${w} ${12 + (i * (h - 28)) / 5}`, alpha('#120a08', 0.7), 2)
        },
      })
      for (const [px, py] of [
        [16, 24],
        [w - 16, 24],
        [16, h - 26],
        [w - 16, h - 26],
      ] as const)
        t.dot(px, py, 4, C.gold)
    }),
}
