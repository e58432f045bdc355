/** Whatever is for sale, and what surrounds it. */
import { type EmblemName, emblem } from './emblem'
import { branch } from './garden'
import { type HeroRow, hero } from './heroes'
import {
  alpha,
  C,
  type Canvas,
  dark,
  foil,
  glow,
  layer,
  light,
  mix,
  outline,
  P,
  Path2D,
  type Pen,
  ramp,
  rng,
  TAU,
  text,
  texture,
  tools,
} from './kit'
import { portrait, stand } from './portrait'
import { cloud, lampLight, MOOD, type Mood, pine, range, rimmed, SCENE } from './scene'
import { JADE } from './shapes'
import { cloudCorners } from './ui'

const OAK = '#5a2f1c'

/** Upright boards, lit from above. */
const boards = (x: Pen, w: number, h: number, step = 80, color = OAK) => {
  x.fillStyle = ramp(x, 0, 0, 0, h, [dark(color, 0.35), color, dark(color, 0.45), dark(color, 0.7)])
  x.fillRect(0, 0, w, h)
  texture(x, w, h, '#140805', { seed: 'oak', cell: 64, octaves: 5, sx: 1, lo: 0.5, hi: 0.9, max: 0.35, n: 512 })
  // Starting at the remainder of half the width puts a joint exactly on the middle, so the boards
  // come out the same on both sides. With w 720 and step 80 the first joint is at 40 and a later
  // one at 360. Each joint is a dark groove 3 wide with a thin lit edge to its right.
  for (let at = (w / 2) % step; at < w; at += step) {
    x.fillStyle = alpha('#0d0504', 0.75)
    x.fillRect(at - 1.5, 0, 3, h)
    x.fillStyle = alpha(C.lamp, 0.1)
    x.fillRect(at + 1.5, 0, 1.5, h)
  }
}
/** A beam across the picture, its edges in gold. */
const beam = (x: Pen, w: number, y: number, h: number, color = '#4a1a14') => {
  x.fillStyle = ramp(x, 0, y, 0, y + h, [light(color, 0.2), color, dark(color, 0.55)])
  x.fillRect(0, y, w, h)
  x.fillStyle = foil(x, w, 4)
  // Both gold lines keep 3 units of wood outside them: the upper starts at y + 3, the lower runs
  // from y + h - 5 to y + h - 3. A beam therefore needs clearly more than 10 units of height.
  x.fillRect(0, y + 3, w, 2)
  x.fillRect(0, y + h - 5, w, 2)
}
/** A paper lantern with its light; the origin is the hook. */
const lantern = (x: Pen, cx: number, y: number, s: number, word = '', shines = 130 * s) => {
  const t = tools(x)
  // Drawn before the scaling below, so `shines` is a radius in the caller's units and does not
  // shrink with `s`; just the centre, 62 below the hook, is scaled by hand. From here on the
  // lantern is drawn in its own units, from the cord's end at -40 to the tassel's at 138.
  glow(x, cx, y + 62 * s, shines, '#ffb24a', 0.7)
  x.save()
  x.translate(cx, y)
  x.scale(s, s)
  t.line('M0-40L0 22', '#2a1510', 3)
  t.cut('M-14 22L14 22L18 32L-18 32Z', C.gold, { rim: 1.4, cut: 0 })
  t.cut('M-18 32C-50 40-50 88-18 96L18 96C50 88 50 40 18 32Z', '#d8452c', {
    motif: () => {
      glow(x, 0, 64, 40, '#ffe6a0', 0.95)
      // The ribs start and end at half of k, inside the neck, and bulge by 1.25 of it. For k 30
      // that is 15 at both ends and a pull towards 37.5, which follows the curve of the paper.
      for (const k of [-30, -15, 0, 15, 30])
        t.line(`M${k * 0.5} 32C${k * 1.25} 48 ${k * 1.25} 80 ${k * 0.5} 96`, alpha('#7a1a10', 0.5), 1.6)
    },
  })
  if (word) {
    x.font = '34px Brush'
    x.textAlign = 'center'
    x.fillStyle = '#5a120c'
    x.fillText(word, 0, 76)
  }
  t.cut('M-18 96L18 96L14 104L-14 104Z', C.gold, { rim: 1.4, cut: 0 })
  t.line('M-5 104L-7 134M0 104L0 138M5 104L7 134', '#c93b2a', 2.6)
  x.restore()
}

/**
 * Fills in what a hero's row demands but a seller has no use for, so `portrait` can draw a seller
 * like a hero. The omitted keys cannot be given in `spec`, which is spread last and would
 * otherwise override the defaults. These rows go straight to `portrait` in `shopKeeper`, without a
 * lookup through `hero`.
 */
const keeper = (id: string, spec: Omit<HeroRow, 'id' | 'name' | 'camp' | 'q' | 'word' | 'body'>): HeroRow => ({
  id,
  name: '',
  camp: 'qun',
  q: 5,
  word: '',
  body: 'robe',
  ...spec,
})
/** Those who sell. */
const KEEPERS = {
  jade: keeper('jade', { lady: true, calm: true, hat: 'loops', colors: ['#3f8468', '#e3b85c'], motif: 'flowers' }),
  army: keeper('army', { hat: 'turban', face: 'tan', beard: 'full', colors: ['#7d2f1f', '#3a4a5a'], motif: 'lattice' }),
  arena: keeper('arena', { calm: true, hat: 'scholar', beard: 'goatee', colors: ['#39496e', '#d8a23c'], motif: 'clouds', weapon: 'fan' }),
  road: keeper('road', { hat: 'fur', face: 'tan', beard: 'full', hair: '#5a3a26', colors: ['#2f6f72', '#d98a3a'], motif: 'lattice' }),
}
/**
 * Taken from the table's keys, so a new seller there at once becomes a legal `who` for
 * `shopKeeper`.
 */
export type KeeperName = keyof typeof KEEPERS

/**
 * Sets emblems down by their foot, in the order of the list, so later ones cover earlier ones. The
 * image starts at foot - size and the emblem's own point lies 0.55 of the size further down: with
 * foot 200 and size 80 that is from 120, with the point at 164. The opacity `a` holds for the
 * whole list.
 */
const goods = (x: Pen, list: readonly (readonly [EmblemName, cx: number, foot: number, size: number])[], a = 1) => {
  x.save()
  x.globalAlpha = a
  for (const [name, cx, foot, size] of list) {
    x.save()
    x.shadowColor = 'rgba(10,4,2,.7)'
    x.shadowBlur = 10
    x.shadowOffsetY = 5
    // The emblem is first painted on a canvas of its own, a tenth larger than the emblem's size.
    // Drawn here directly, the shadow and the opacity would apply to its strokes and fills one by
    // one, and not to the finished thing once.
    x.drawImage(
      layer(size * 1.1, size * 1.1, (y) => emblem(y, name, size * 0.55, size * 0.55, size)),
      cx - size * 0.55,
      foot - size,
    )
    x.restore()
  }
  x.restore()
}

/**
 * Paints from back to front: spokes, ring, rivets, hub. With r 100 the spokes reach 80 while the
 * ring covers 74 to 100, so their ends vanish beneath it, and the hub hides where they cross. The
 * rivets sit at 87, in the middle of the ring, and half a step away from the spokes.
 */
const wheel = (x: Pen, cx: number, cy: number, r: number) => {
  const t = tools(x)
  const ring = new Path2D()
  ring.arc(cx, cy, r, 0, TAU)
  // Runs against the outer circle, so the default winding rule leaves the middle open. In the same
  // direction the ring would fill up as a disc and hide the spokes.
  ring.arc(cx, cy, r * 0.74, 0, TAU, true)
  for (let i = 0; i < 8; i++) {
    const a = (i / 8) * TAU
    t.line(`M${cx} ${cy}L${cx + Math.cos(a) * r * 0.8} ${cy + Math.sin(a) * r * 0.8}`, '#2a140d', r * 0.17)
    t.line(`M${cx} ${cy}L${cx + Math.cos(a) * r * 0.8} ${cy + Math.sin(a) * r * 0.8}`, '#a8683a', r * 0.1)
  }
  t.cut(ring, '#8a5230', { rim: 2.4, cut: 1.4 })
  for (let i = 0; i < 8; i++) {
    const a = ((i + 0.5) / 8) * TAU
    t.dot(cx + Math.cos(a) * r * 0.87, cy + Math.sin(a) * r * 0.87, r * 0.045, C.goldLight)
  }
  t.pom(cx, cy, r * 0.2, C.gold)
  t.dot(cx, cy, r * 0.07, '#2a140d')
}

const wall = (w: number, h: number) =>
  layer(w, h, (x) => {
    boards(x, w, h)
    glow(x, w / 2, h * 0.16, w * 0.8, '#ffb45a', 0.5)
  })

/**
 * Drawn in the units of `marketCart`, symmetrical about x 212, with the hem scalloped between 112
 * and 128. The stripes, posts and hanging goods there are placed to match these numbers and have
 * to move with them.
 */
const AWNING = P(
  'M-4 126C20 44 120 12 212 12C304 12 404 44 428 126C398 116 380 118 362 128C340 114 318 114 300 126C278 112 256 112 238 126C218 112 196 112 178 126C158 112 136 112 118 126C98 114 76 114 58 128C40 118 20 116-4 126Z',
)

/** Shapes of a level's badge, each for another pass. */
const BADGES = {
  seal: 'M-30-30L30-30L30 30L-30 30Z',
  shield: 'M-31-28C-12-26-6-34 0-38C6-34 12-26 31-28C33 4 20 26 0 36C-20 26-33 4-31-28Z',
  drum: 'M-26-30L26-30C36-14 36 14 26 30L-26 30C-36 14-36-14-26-30Z',
  tower: 'M-34-20L0-38L34-20L27-12L27 32L-27 32L-27-12Z',
  tripod: 'M-32-26L-24-26L-24-34L24-34L24-26L32-26L30 4C28 20 16 26 16 26L18 36L8 28L-8 28L-18 36L-16 26C-16 26-28 20-30 4Z',
  cloud: 'M-34 6C-40-8-28-20-18-16C-16-32 6-36 12-22C26-28 38-14 32-2C42 6 34 24 20 22C12 34-10 34-16 24C-30 28-38 18-34 6Z',
  crown: 'M-32-30L-18-14L0-36L18-14L32-30L28 30L-28 30Z',
  star: 'M0-38L13-24L32-24L32-5L40 0L32 5L32 24L13 24L0 38L-13 24L-32 24L-32 5L-40 0L-32-5L-32-24L-13-24Z',
}
/**
 * Follows the keys above, so a new shape becomes a legal `shape` for `passBadge`. Its path has to
 * lie around 0,0 with some room to spare in a square of 88, which is what `passBadge` stretches
 * over its canvas.
 */
export type BadgeName = keyof typeof BADGES

/** What a scene has besides its mountains. */
const AROUND = {
  // The default, so that `herald` can call whatever entry it is given without a test. The entries
  // share one list of arguments and leave off what they don't need.
  none() {},
  /** A sea at the mountains' feet. */
  waves(x: Pen, w: number, h: number, color: string) {
    const t = tools(x)
    for (let row = 0; row < 4; row++)
      for (let i = -1; i < w / 56 + 1; i++) {
        // Odd rows are shifted by half a step of 56, like roof tiles, and lower rows are painted
        // later and overlap those above. Starting at -1 fills the left edge. With w 560 the even
        // rows have centres from -56 to 560.
        const [cx, y] = [i * 56 + (row % 2) * 28, h * 0.86 + row * 17]
        // Three half discs inside one another, from dark to light as k grows. The largest is 60
        // wide on a step of 56, so neighbours overlap by 4 and no gap opens between them.
        for (const [k, r] of [30, 21, 12].entries()) {
          const scale = P(`M${cx - r} ${y + 16}A${r} ${r} 0 0 1 ${cx + r} ${y + 16}Z`)
          t.fill(scale, mix(dark(color, 0.3), light(color, 0.5), k * 0.3))
          t.line(scale, alpha(C.goldLight, 0.55), 1.2)
        }
      }
  },
  // The colour is taken just to reach the mood behind it; the trees are coloured through `m`.
  pines(x: Pen, w: number, h: number, _color: string, m: Mood) {
    for (const [at, s] of [
      [0.16, 1.5],
      [0.27, 1.05],
      [0.93, 1.6],
    ] as const)
      pine(x, w * at, h * 0.98, s, m)
  },
  /** An army is on its way. */
  banners(x: Pen, w: number, h: number, color: string) {
    const [t, r] = [tools(x), rng('banners')]
    for (let i = 0; i < 13; i++) {
      // The poles spread from 0.13 to 0.49 of the width, give or take 8, which keeps them left of
      // a sun at its usual 0.74. The random numbers are drawn in a fixed order, so an extra draw
      // in this loop would move the poles after it.
      const [px, high] = [w * (0.13 + i * 0.03) + r.range(-8, 8), h * r.range(0.22, 0.4)]
      // Banners 0, 3, 6, 9 and 12 are tinted towards gold, the rest are a darker shade of the
      // scene's colour.
      const tone = i % 3 ? dark(color, 0.25) : mix(color, C.gold, 0.35)
      t.line(`M${px} ${h}L${px} ${h - high}`, '#2a140d', 4)
      t.cut(
        `M${px} ${h - high}L${px + 34} ${h - high + 7}L${px + 24} ${h - high + 18}L${px + 34} ${h - high + 32}L${px} ${h - high + 36}Z`,
        tone,
        {
          rim: 1.4,
          cut: 0.8,
        },
      )
    }
  },
  blossoms(x: Pen, w: number, h: number) {
    branch(x, w, false, h / 400)
    const r = rng('blossoms')
    for (let i = 0; i < 46; i++) {
      x.fillStyle = alpha(r.pick(['#f6c9bf', '#efa59e', '#fbe3d8']), r.range(0.4, 0.9))
      x.beginPath()
      x.ellipse(r() * w, h * r.range(0.15, 1), r.range(3, 7), r.range(2, 4), r() * TAU, 0, TAU)
      x.fill()
    }
  },
  /** Lanterns on their way up. */
  lanterns(x: Pen, w: number, h: number) {
    const r = rng('lanterns')
    for (let i = 0; i < 15; i++) {
      const s = r.range(0.16, 0.36)
      x.save()
      // Opacity grows with size, from 0.66 to 0.86, so the smaller lanterns look further away. It
      // is set outside `lantern`, within a save of its own, so that it does not build up or stay
      // on for what `herald` paints next.
      x.globalAlpha = 0.5 + s
      lantern(x, w * r.range(0.1, 0.98), h * r.range(0.12, 0.7), s)
      x.restore()
    }
  },
}

/**
 * The head of whatever is on offer: a colour of its own, who speaks for it, and what it is about. `above`: its sky, which shows
 * beneath a camera's strip, and where there is little to sell.
 */
const herald = (
  w: number,
  full: number,
  {
    hero: who = '',
    emblem: thing,
    color = '#8a3a24',
    above = 0,
    at = 0.74,
    around = 'none',
  }: { hero?: string; emblem?: EmblemName; color?: string; above?: number; at?: number; around?: keyof typeof AROUND } = {},
): Canvas => {
  // The picture proper is measured by `h` alone, so more sky above leaves its sun, mountains and
  // figure as they were. `above` has to stay below `full`, or nothing is left to draw in.
  const h = full - above
  // A mood made from the one colour, handed to `range` and to whatever stands around. Its sky is
  // empty because the sky is painted below, straight from the colour. `ground` needs its cast to
  // stay a pair and not widen to a list of strings.
  const m = {
    sky: [],
    top: dark(color, 0.5),
    body: mix(color, '#b98450', 0.35),
    foot: mix('#e6c58a', color, 0.25),
    line: '#2b1411',
    mist: light(color, 0.62),
    ground: ['#dcae72', '#b98450'] as [string, string],
    sun: '#f8dc9a',
  }
  return layer(w, full, (x) => {
    x.fillStyle = ramp(x, 0, -above * 0.2, 0, full, [dark(color, 0.62), dark(color, 0.2), light(color, 0.25), light(color, 0.5)])
    x.fillRect(0, 0, w, full)
    texture(x, w, full, dark(color, 0.5), { seed: 'silk', cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.3, n: 512 })
    // From here y 0 is the top of the picture proper and the extra sky has negative y. The sky and
    // its silk had to be painted before this, as they cover the full canvas; the move is taken
    // back before `lampLight`.
    x.translate(0, above)
    const [cx, cy, r] = [w * at, h * 0.5, h * 0.42]
    // How far the rays reach: 2.6 radii, or further when the sky is high. With h 400 and no extra
    // sky it is 436.8; with 400 above, (200 + 400) * 0.9 = 540 wins.
    const far = Math.max(r * 2.6, (cy + above) * 0.9)
    glow(x, cx, cy, r * 2.1, '#ffe9b0', 0.75, r * 0.6)
    x.save()
    x.translate(cx, cy)
    // The turns add up: 28 of them make a full circle, and being an even number they let broad
    // bright rays and thin faint ones alternate without a break. The rays start at the sun's edge,
    // and each gradient is made in the turned frame, so it fades along its ray.
    for (let i = 0; i < 28; i++) {
      x.rotate(TAU / 28)
      x.fillStyle = ramp(x, 0, r, 0, far, [alpha('#ffeec4', i % 2 ? 0.3 : 0.14), alpha('#ffeec4', 0)])
      x.fill(P(`M-4 ${r}L4 ${r}L${(i % 2 ? 0.05 : 0.032) * far} ${far}L${(i % 2 ? -0.05 : -0.032) * far} ${far}Z`))
    }
    x.restore()
    x.fillStyle = ramp(x, 0, cy - r, 0, cy + r, ['#fff2c8', light(color, 0.55)])
    x.beginPath()
    x.arc(cx, cy, r, 0, TAU)
    x.fill()
    x.strokeStyle = foil(x, w, h)
    x.lineWidth = 3
    x.stroke()
    // The colour is part of the name given to each range, so the two ranges of a scene differ, and
    // so do those of scenes in other colours. The nearer one comes second, because it has to cover
    // the foot of the farther one, and is told where the sun stands.
    range(x, `herald${color}`, w, h * 0.98, h * 0.34, m, { depth: 0.5, count: 5 })
    range(x, `herald${color}2`, w, h * 1.06, h * 0.24, m, { depth: 0.1, count: 6, gap: [cx, w * 0.2] })
    for (const [px, py, s] of [
      [0.2, 0.3, 1],
      [0.5, 0.2, 0.7],
      [0.93, 0.34, 0.9],
    ] as const)
      cloud(x, w * px, h * py, s, alpha(light(color, 0.4), 0.55), alpha(C.goldLight, 0.6))
    // More clouds for a high sky, a little larger the higher they are. With 190 above or less
    // there are none; with 400 there are two, at -90 and -220, and the next at -350 would come too
    // near the top.
    for (let y = -90; y > -above + 100; y -= 130)
      cloud(x, w * (y % 260 ? 0.24 : 0.72), y, 1 - y / 1000, alpha(light(color, 0.3), 0.4), alpha(C.goldLight, 0.5))
    // After the mountains, before the emblem and the figure, so these stand in front of whatever
    // is added.
    AROUND[around](x, w, h, color, m)
    // Alone, the emblem fills the sun; with a hero it is about half that size and stands lower to
    // the left. The `max` holds it off the edge: with w 400, h 800 and the sun at 0.74, 296 - 400
    // would be outside, so 50 + 152 = 202 is taken. Half of its size is 144, which leaves its side
    // at 58, just within the eighth at 50.
    if (thing) {
      x.save()
      // High scenes lose an eighth on each side on phones.
      x.translate(who ? Math.max(cx - h * 0.5, w / 8 + h * 0.19) : cx, who ? h * 0.74 : cy)
      glow(x, 0, 0, h * 0.28, '#ffe08a', 0.85)
      x.shadowColor = 'rgba(20,6,3,.7)'
      x.shadowBlur = 12
      x.shadowOffsetY = 6
      const size = who ? h * 0.36 : h * 0.7
      x.drawImage(
        layer(size * 1.1, size * 1.1, (y) => emblem(y, thing, size * 0.55, size * 0.55, size)),
        -size * 0.55,
        -size * 0.55,
      )
      x.restore()
    }
    if (who) {
      const size = h * 1.3
      // The figure's canvas grows upwards by as much sky as there is, at most 0.45 of its size.
      // `top` is worked out anew for the taller canvas; without room it is plain 0.34.
      const room = Math.min(above, size * 0.45) // for long feathers
      const top = (0.34 * size + 2 * room) / (size + room)
      const figure = portrait(hero(who), size, size + room, { ground: false, scale: h / 184, top })
      // `room` is subtracted here because the canvas is taller by the same amount, so its lower
      // edge stays at h + 0.01 * size whatever the sky. With h 400 the size is 520 and the edge
      // lies at 405.2.
      x.drawImage(figure, cx - size * 0.44, h - size * 0.99 - room)
    }
    // Painted over the figure and the ground alike, so both sink into the dark at the lower edge.
    x.fillStyle = ramp(x, 0, h * 0.82, 0, h, [alpha(dark(color, 0.72), 0), alpha(dark(color, 0.72), 0.85)])
    x.fillRect(0, h * 0.82, w, h * 0.18)
    // Back to the full canvas, which `lampLight` is to cover, extra sky included.
    x.translate(0, -above)
    lampLight(x, w, full, { cx: at, cy: 0.55, edge: 0.5 })
  })
}

/** Holds money: jade silk in a gold rim, the price on its foot. */
const coffer = (w: number, h: number, { color = '#1f5a48', foot = 62, lit = 0.55 }: { color?: string; foot?: number; lit?: number } = {}) =>
  layer(w, h, (x) => {
    // One outline serves as the clip for the silk and then for both strokes. The strokes come
    // after the clip is lifted, or their outer halves would be cut off. The dark one is wider than
    // the gold and shows on both sides of it.
    const p = outline(w, h, 13, 'notch', 5)
    x.save()
    x.clip(p)
    x.fillStyle = ramp(x, 0, 0, 0, h, [light(color, 0.16), color, dark(color, 0.6)])
    x.fillRect(0, 0, w, h)
    texture(x, w, h, dark(color, 0.7), { seed: 'silk', cell: 64, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.4, n: 512 })
    glow(x, w / 2, h * 0.4, w * 0.6, light(color, 0.6), lit)
    // A foot of 0 leaves out the gold band, as the hanging cards want it. The corner clouds are
    // placed by h - foot, so they stay on the silk above the band.
    if (foot) {
      x.fillStyle = ramp(x, 0, h - foot, 0, h, ['#f6d27a', '#d9973a', '#8a4d18'])
      x.fillRect(0, h - foot, w, foot)
      x.fillStyle = alpha('#fff6dc', 0.6)
      x.fillRect(0, h - foot, w, 2)
    }
    x.restore()
    x.strokeStyle = '#140a08'
    x.lineWidth = 7
    x.stroke(p)
    x.strokeStyle = foil(x, w, h)
    x.lineWidth = 3.6
    x.stroke(p)
    cloudCorners(x, w, h - foot, 13, 0.8, alpha(C.goldLight, 0.75), 1.7)
  })

/** What a pack is about, before its light. */
const litThing = (w: number, h: number, { emblem: thing, color = '#8a3a24' }: { emblem?: EmblemName; color?: string }) =>
  layer(w, h, (x) => {
    // The disc takes its size from the width alone, so the height must leave room for 0.88 of the
    // width and the rim. At 132 by 148 the radius is about 58 and the disc runs from 16 to 132.
    const [cx, cy, r] = [w / 2, h / 2, w * 0.44]
    x.fillStyle = ramp(x, 0, cy - r, 0, cy + r, ['#fff2c8', light(color, 0.5), color])
    x.beginPath()
    x.arc(cx, cy, r, 0, TAU)
    x.fill()
    x.save()
    // Clips to the circle that was just filled, and both strokes further down use that same path
    // again. The rays don't disturb it because they are filled as paths of their own; a
    // `beginPath` in between would lose the rim.
    x.clip()
    x.translate(cx, cy)
    for (let i = 0; i < 18; i++) {
      x.rotate(TAU / 18)
      x.fillStyle = alpha('#fff6d8', 0.3)
      x.fill(P(`M0 0L5 ${r}L-5 ${r}Z`))
    }
    x.restore()
    x.strokeStyle = '#1c0d09'
    x.lineWidth = 6
    x.stroke()
    x.strokeStyle = foil(x, w, h)
    x.lineWidth = 3.4
    x.stroke()
    // Last and outside the clip, so the thing may reach over the gold rim. Without an emblem the
    // lit disc stays empty.
    if (thing) goods(x, [[thing, cx, cy + w * 0.4, w * 0.8]])
  })

/**
 * The painters that the rest of the program calls by name: they take a size, and many a look, and
 * give back a finished picture. Where the look has no default of its own, as in `jadeHoard` or
 * `crestCard`, an object has to be passed even when it is empty.
 */
export const MARKET = {
  herald,
  salePoster: (w: number, h: number, look: Parameters<typeof herald>[2]) => rimmed(w, h, herald(w, h, look)),
  litThing,
  /** Light around the thing that a window is about, and dark silk beside it for what is said of it. */
  exhibit: (w: number, h: number) => {
    // `at` is a share of the width, so 87 / w holds the sun at x 87 however wide the window is.
    // The silk below is placed in the same fixed units: it fades in from 154 to 190 and, as a
    // canvas gradient keeps its last colour, stays dark from there to the right edge.
    const scene = herald(w, h, { color: '#6a2c1e', at: 87 / w })
    const x = scene.getContext('2d')
    x.fillStyle = ramp(x, 154, 0, 190, 0, ['rgba(38,15,10,0)', 'rgba(38,15,10,.8)'])
    x.fillRect(0, 0, w, h)
    return rimmed(w, h, scene)
  },
  /** What something is, in the dusk, and what it becomes, in a light of its own. */
  change: (w: number, h: number) => {
    // The two halves meet on a slanted line. With w 600 and h 200 the slant is 28: the line runs
    // from 328 at the top to 272 at the bottom, and each scene is 328 wide to reach across it.
    const [middle, slant] = [w / 2, h * 0.14]
    const [half, before] = [middle + slant, `M0 0L${middle + slant} 0L${middle - slant} ${h}L0 ${h}Z`]
    const side = (color: string, at: number) => herald(half, h, { color, at: at / half })
    return rimmed(
      w,
      h,
      layer(w, h, (x) => {
        // The right scene goes down first with its straight left edge, which the clipped left
        // scene and then the gold line hide. Its sun is given as half - w / 4, here 178, which
        // after the shift by 272 lands at 450, three quarters of the width; the left one is at
        // 150.
        x.drawImage(side('#a5481c', half - w / 4), middle - slant, 0)
        x.save()
        x.clip(P(before))
        x.drawImage(side('#4a4238', w / 4), 0, 0)
        x.restore()
        tools(x).line(`M${middle + slant} 0L${middle - slant} ${h}`, C.gold, 3)
      }),
    )
  },
  /** Lies over the corner of what is cheaper than usual. */
  saleTag: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The right edge is notched 8 deep, like the end of a ribbon.
      const p = P(`M3 3L${w - 3} 3L${w - 11} ${h / 2}L${w - 3} ${h - 3}L3 ${h - 3}Z`)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#f0452c', '#a81a12'])
      x.fill(p)
      tools(x).line(p, C.goldLight, 2)
    }),
  /** Jade coins, more with every step from 1 to 6, until chests are needed. */
  jadeHoard: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      // Seeded by the step, so each size of hoard has its own scatter. `s` turns sizes meant for a
      // height of 150 into the real ones.
      const r = rng(`hoard${n}`)
      const s = h / 150
      glow(x, w / 2, h * 0.56, w * 0.5, n > 3 ? '#ffe08a' : '#9fe0bc', 0.5 + n * 0.07)
      x.save()
      x.translate(w / 2, h * 0.9)
      // Flattens a round glow into a dark ellipse, the shadow on the ground.
      x.scale(1, 0.2)
      glow(x, 0, 0, w * 0.46, '#0a1c14', 0.85)
      x.restore()
      // `rows` counts coins from the bottom row up. They are painted from the top row down, so
      // lower coins lie in front: [4, 3, 1] paints 1, then 3, then 4. A row is centred: three
      // coins sit at -1, 0 and 1 times 0.74 of their size, before a random nudge of up to 3.
      const heap = (rows: readonly number[], size: number, foot: number) => {
        for (const [row, count] of [...rows.entries()].reverse())
          for (let i = 0; i < count; i++) {
            const cx = w / 2 + (i - (count - 1) / 2) * size * 0.74 + r.range(-3, 3)
            x.save()
            x.translate(cx, foot - row * size * 0.52 - size * 0.4)
            x.rotate(r.range(-0.5, 0.5))
            emblem(x, 'jadeCoin', 0, 0, size)
            x.restore()
          }
      }
      const foot = h * 0.96
      // From step 3 a container stands behind the coins, chosen by n - 3, which is why it is
      // painted before the heap. Step 3 has a pouch, 4 an open chest, 5 and 6 the royal one in
      // growing size, and 6 adds a fish and a pearl.
      if (n > 2) {
        const name = (['pouch', 'openChest', 'royalChest', 'royalChest'] as const)[n - 3]!
        const size = [92, 112, 116, 132][n - 3]! * s
        goods(x, [[name, w / 2, foot - (n > 4 ? 20 : 12) * s, size]])
        if (n > 5)
          goods(x, [
            ['jadeFish', w * 0.17, foot - 10 * s, 56 * s],
            ['pearl', w * 0.84, foot - 10 * s, 52 * s],
          ])
      }
      // The coins shrink as they multiply: 3 at 58, 8 at 46, and 34 once a container carries the
      // weight. `n` has to be a whole number from 1 to 6, as another would find no rows and `heap`
      // would fail.
      heap([[3], [4, 3, 1], [4], [5], [6, 3], [7, 4]][n - 1]!, (n > 2 ? 34 : n > 1 ? 46 : 58) * s, foot)
    }),
  coffer,
  /** A card that grants rights: a tablet on its cord. `text`: how long it lasts. */
  rightsCard: (
    w: number,
    h: number,
    { emblem: thing, color = '#8a3a24', text: word = '' }: { emblem?: EmblemName; color?: string; text?: string },
  ) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const top = h * 0.11
      // The cord goes down before the tablet, which covers its lower end, and the bead then hides
      // the place where they meet.
      t.line(`M${w / 2} 0L${w / 2} ${top + 4}`, '#2a140d', 7)
      t.line(`M${w / 2} 0L${w / 2} ${top + 4}`, C.cinnabar, 4)
      x.drawImage(coffer(w, h - top, { color, foot: 0 }), 0, top)
      t.pom(w / 2, top + 4, w * 0.05, JADE)
      glow(x, w / 2, h * 0.5, w * 0.42, '#ffe7a8', 0.75)
      if (thing) goods(x, [[thing, w / 2, h * 0.5 + w * 0.36, w * 0.68]])
      if (!word) return
      // The text stands at the middle of its dark band. With w 200 the size is 40: the band begins
      // 70 above the lower edge and is 56 high, so its middle is 42 above it, which is size *
      // 1.05.
      const size = w * 0.2
      x.fillStyle = alpha('#140806', 0.72)
      x.fillRect(8, h - size * 1.75, w - 16, size * 1.4)
      text(x, word, w / 2, h - size * 1.05, { size, font: 'Heavy', color: '#ffe9bf', align: 'center' })
    }),
  /** A large card that hangs from the beam, what it is about in its crest. */
  crestCard: (w: number, h: number, { emblem: thing = 'plaque', color = '#8a3a24' }: { emblem?: EmblemName; color?: string }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // In fixed units, as is the crest, so neither grows with the card. The crest's disc reaches
      // from about 22 to 138 and thus straddles the upper edge of the tablet at 92.
      const top = 92
      for (const px of [w * 0.14, w * 0.86]) {
        t.line(`M${px} 0L${px} ${top + 16}`, '#2a140d', 8)
        t.line(`M${px} 0L${px} ${top + 16}`, C.cinnabar, 4.4)
      }
      x.drawImage(coffer(w, h - top, { color, foot: 0 }), 0, top)
      for (const px of [w * 0.14, w * 0.86]) t.pom(px, top + 14, 8, C.gold)
      // The centre is at 132 and the radius at most 122, so the light ends below the canvas's top
      // edge; on a narrow card half the width limits it. It has to precede the crest, or it would
      // wash over it.
      glow(x, w / 2, top + 40, Math.min(w * 0.5, top + 30), '#ffe7a8', 0.6)
      const crest = litThing(132, 148, { emblem: thing, color })
      x.drawImage(crest, w / 2 - 66, 6)
    }),
  /** A leaf of a calendar. */
  dayLeaf: (w: number, h: number, { color = '#a8281c' }: { color?: string } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The paper is smaller than the canvas by 6 and 12 and moved by 3 and 8, which leaves 8
      // above for the rings and 4 below for the shadow.
      const p = outline(w - 6, h - 12, 7, 'round', 0)
      x.save()
      x.translate(3, 8)
      x.save()
      // A first plain fill is there for its shadow. The gradients follow under a clip, which would
      // have cut the shadow away.
      x.shadowColor = 'rgba(14,5,3,.7)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = '#f4e7c8'
      x.fill(p)
      x.restore()
      x.save()
      x.clip(p)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#faf0d8', '#e6d1a2'])
      x.fillRect(0, 0, w, h)
      x.fillStyle = ramp(x, 0, 0, 0, 34, [light(color, 0.12), color])
      x.fillRect(0, 0, w, 34)
      x.restore()
      t.line(p, '#6b3a20', 2)
      x.restore()
      for (const px of [w * 0.17, w * 0.83]) {
        t.line(`M${px} 2L${px} 17`, '#1c0d09', 7)
        t.line(`M${px} 3L${px} 16`, C.goldLight, 3.6)
      }
    }),
  /** Everybody has come to buy together. */
  buyers: (w: number, full: number, { color = '#27608f', above = 0 }: { color?: string; above?: number } = {}) =>
    layer(w, full, (x) => {
      x.drawImage(herald(w, full, { color, above, at: 0.5 }), 0, 0)
      const h = full - above
      const [r, tall] = [rng('buyers'), h * 0.56]
      // The back row comes first: smaller, paler and higher by 0.08 of the height, so the front
      // row covers its feet. The names are looked up by `hero`, so they have to exist there.
      for (const [row, ids] of [
        ['zhoucang', 'daqiao', 'wenpin', 'zuoci', 'liaohua', 'xiaoqiao', 'dingfeng', 'guanlu', 'jiangqin'],
        ['huangzhong', 'caiwenji', 'zhangfei', 'liubei', 'diaochan', 'simayi', 'ganning', 'zhenji'],
      ].entries())
        for (const [i, id] of ids.entries()) {
          const size = tall * (row ? 1 : 0.82)
          const one = stand(hero(id), size * 1.1, size)
          x.save()
          x.globalAlpha = row ? 1 : 0.72
          x.translate(((i + 0.5) * w) / ids.length, full - h * (row ? 0.02 : 0.1) - size + r.range(-4, 8))
          // The origin is the middle of the figure, so this mirrors it on the spot. In the row of
          // nine the fifth keeps its direction and the last four turn; in the row of eight the
          // last four do.
          if (i >= ids.length / 2) x.scale(-1, 1)
          x.drawImage(one, -size * 0.55, 0)
          x.restore()
        }
      x.fillStyle = ramp(x, 0, full - h * 0.2, 0, full, [alpha(dark(color, 0.75), 0), alpha(dark(color, 0.75), 0.8)])
      x.fillRect(0, full - h * 0.2, w, h * 0.2)
    }),
  /** What glitters. */
  saleGlint: (w: number, h: number) =>
    layer(w, h, (x) => {
      glow(x, w / 2, h / 2, w * 0.4, '#ffe9a8', 0.7)
      x.translate(w / 2, h / 2)
      x.fillStyle = '#fffbea'
      const r = w / 2
      // The control points lie 2 units from the centre, which draws the sides of the star in to
      // thin points. Nearer to the tips it would swell into a lozenge.
      x.fill(P(`M0 ${-r}Q2-2 ${r} 0Q2 2 0 ${r}Q-2 2 ${-r} 0Q-2-2 0 ${-r}Z`))
    }),
  /** A level of a pass: paper for everybody on the left, silk in the pass's colour for its buyers on the right, the way between them. */
  passRow(w: number, h: number, { color = '#8a3a24', free = 132, way = 92 }: { color?: string; free?: number; way?: number } = {}) {
    return layer(w, h, (x) => {
      // Without a free side the paper is left out, but the silk still keeps the width of the way
      // clear on its left.
      if (free) {
        const p = outline(free - 4, h - 8, 9, 'notch', 2)
        x.save()
        x.translate(2, 4)
        x.fillStyle = ramp(x, 0, 0, 0, h, ['#f8eed6', '#e2cb9c'])
        x.fill(p)
        x.strokeStyle = '#8d6534'
        x.lineWidth = 1.6
        x.stroke(p)
        x.restore()
      }
      // The strip between paper and silk stays transparent for the way. With w 600 and the usual
      // widths the silk starts at 224 and is 374 wide, which leaves 2 at the right. `w` has to be
      // well above free + way, or the silk has no width.
      const [left, wide] = [free + way, w - free - way - 2]
      const p = outline(wide, h - 8, 9, 'notch', 2)
      x.translate(left, 4)
      x.save()
      x.clip(p)
      x.fillStyle = ramp(x, 0, 0, wide, 0, [light(color, 0.12), color, dark(color, 0.35)])
      x.fillRect(0, 0, wide, h)
      texture(x, wide, h, dark(color, 0.6), { seed: 'silk', cell: 64, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.35, n: 512 })
      glow(x, wide * 0.3, h / 2, wide * 0.36, '#ffe0a0', 0.3)
      x.restore()
      x.strokeStyle = '#1c0d09'
      x.lineWidth = 4
      x.stroke(p)
      x.strokeStyle = foil(x, wide, h)
      x.lineWidth = 2.2
      x.stroke(p)
      cloudCorners(x, wide, h - 8, 9, 0.62, alpha(C.goldLight, 0.65), 1.5)
    })
  },
  /** The way that leads from level to level; lit as far as it has been gone. */
  passWay: (w: number, h: number, { on = false }: { on?: boolean } = {}) =>
    layer(w, h, (x) => {
      x.fillStyle = '#140806'
      x.fillRect(0, 0, w, h)
      // The colours change across the width alone and run to both ends, so pieces set one below
      // another join without a seam.
      x.fillStyle = on ? ramp(x, 0, 0, w, 0, ['#a8661c', '#ffe9a8', '#c98a2c']) : ramp(x, 0, 0, w, 0, ['#2b1712', '#4a2c20', '#2b1712'])
      x.fillRect(3, 0, w - 6, h)
    }),
  // Builds the edge from strokes of falling width around one path: 9 dark, 5 metal, then the fill,
  // which covers their inner halves. What remains outside is 2.5 units of metal and 2 of dark. A
  // badge that is not `on` ignores `color` and gets no light.
  passBadge: (
    w: number,
    h: number,
    { shape = 'seal', color = '#8a3a24', on = false }: { shape?: BadgeName; color?: string; on?: boolean } = {},
  ) =>
    layer(w, h, (x) => {
      const p = P(BADGES[shape])
      x.translate(w / 2, h / 2)
      x.scale(w / 88, h / 88)
      if (on) glow(x, 0, 0, 44, '#ffd97a', 0.95)
      x.save()
      x.shadowColor = 'rgba(14,4,2,.8)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.lineJoin = 'round'
      x.fillStyle = '#1c0d09'
      x.strokeStyle = '#1c0d09'
      x.lineWidth = 9
      x.stroke(p)
      x.fill(p)
      x.restore()
      // Set again because the restore above took it back; without it the corners of the metal
      // stroke would be pointed.
      x.lineJoin = 'round'
      x.strokeStyle = on ? ramp(x, -30, -30, 30, 30, [C.goldLight, C.gold, C.goldDark, C.gold, C.goldLight]) : '#7d6a58'
      x.lineWidth = 5
      x.stroke(p)
      x.fillStyle = on
        ? ramp(x, 0, -34, 0, 34, [light(color, 0.3), color, dark(color, 0.35)])
        : ramp(x, 0, -34, 0, 34, ['#5c4a40', '#33241d'])
      x.fill(p)
    }),

  /** The wall of a shop; it keeps its shape and fills a screen. */
  shopWall: wall,
  /** The same for a part of a screen, which it fits. */
  pageWall: wall,
  /** Behind the counter: beams, lanterns, full shelves, and in the middle of the left half room for who sells. */
  shopFront: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    layer(w, full, (x) => {
      const h = full - above
      // Shelves and posts are placed from the left edge of a middle part 720 wide, and goods run
      // past it, from -48 to 868, to fill wider screens. The heights of the shelves are fixed, so
      // the front does not shrink with `full`.
      const [left, foot] = [(w - 720) / 2, h - 46]
      // This beam fills the strip above and is covered by the boards below it. A second one is
      // drawn later at the same place, since the posts have to end beneath it.
      beam(x, w, 0, above + 84)
      x.translate(0, above)
      boards(x, w, h, 80, '#6a3820')
      glow(x, left + 190, h * 0.56, 330, '#ffcf7a', 0.85)
      x.save()
      // Both shelves leave a wide gap around left + 190, where the two glows are and the seller
      // stands: from 128 to 330 on the upper, from 44 to 340 on the lower. A new article has to
      // keep out of it.
      for (const [y, list] of [
        [
          238,
          [
            ['vase', 40, 92],
            ['silk', 128, 82],
            ['gourd', 330, 84],
            ['scroll', 414, 78],
            ['tripod', 505, 86],
            ['lute', 596, 92],
            ['vase', 690, 84],
            ['tea', 780, 74],
            ['book', 868, 74],
            ['censer', -48, 82],
          ],
        ],
        [
          360,
          [
            ['wine', 44, 84],
            ['jadeFish', 340, 76],
            ['mirror', 424, 84],
            ['chest', 514, 86],
            ['armour', 604, 92],
            ['fan', 694, 82],
            ['sword', 782, 86],
            ['ginseng', 868, 78],
            ['pearl', -48, 76],
          ],
        ],
      ] as const) {
        x.fillStyle = alpha('#0d0504', 0.5)
        x.fillRect(0, y + 12, w, 16)
        x.fillStyle = ramp(x, 0, y, 0, y + 14, ['#b9783e', '#6b3a20'])
        x.fillRect(0, y, w, 14)
        goods(
          x,
          list.map(([name, at, size]) => [name, left + at, y + 4, size] as const),
          0.85,
        )
      }
      x.restore()
      // The veil pushes shelves and goods back into the dusk, and the light after it brightens the
      // seller's place again. In the other order the veil would dull the light.
      x.fillStyle = 'rgba(24,9,5,.34)'
      x.fillRect(0, 0, w, h)
      glow(x, left + 190, h * 0.54, 250, '#ffdf9a', 0.75)
      for (const px of [left - 2, left + 722]) {
        x.fillStyle = ramp(x, px - 16, 0, px + 16, 0, ['#2a0d0a', '#8a2a1e', '#3a100c'])
        x.fillRect(px - 16, 0, 32, h)
      }
      beam(x, w, 0, 84)
      // the counter
      x.fillStyle = alpha('#0d0504', 0.55)
      x.fillRect(0, foot - 8, w, 8)
      x.fillStyle = ramp(x, 0, foot, 0, h, ['#d59a55', '#8a4a28', '#3a1a10'])
      x.fillRect(0, foot, w, h - foot)
      texture(x, w, h, '#2a1008', { seed: 'oak', cell: 64, octaves: 5, sx: 6, lo: 0.55, hi: 0.9, max: 0.2 })
      x.fillStyle = foil(x, w, 3)
      x.fillRect(0, h - 6, w, 3)
    }),
  /** Hangs from the middle of its upper edge. */
  paperLamp: (w: number, h: number, { text: word = '' }: { text?: string }) =>
    layer(w, h, (x) => lantern(x, w / 2, h * 0.04, h / 156, word, w / 2)),
  /** Where a shelf ends. */
  shopPlinth: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#c98a4a', '#7a4224', '#2b120b'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#2a1008', { seed: 'board', cell: 64, octaves: 5, sx: 6, lo: 0.55, hi: 0.9, max: 0.22 })
      x.fillStyle = foil(x, w, 3)
      x.fillRect(0, 6, w, 2)
    }),
  /** Who sells, from the belt up; the lower edge lies behind the counter. */
  shopKeeper: (w: number, h: number, { who = 'jade' }: { who?: KeeperName }) =>
    portrait(KEEPERS[who], w, h, { ground: false, scale: h / 172, top: 0.06, dx: w * 0.05 }),
  /** One place on a shelf: side by side they make a whole one. Its board carries the price. */
  shopNiche: (w: number, h: number) =>
    layer(w, h, (x) => {
      const foot = h - 52
      x.fillStyle = ramp(x, 0, 0, 0, foot, ['#25100b', '#5a2d1a', '#7a4224'])
      x.fillRect(0, 0, w, h)
      texture(x, w, foot, '#140805', { seed: 'oak', cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.35 })
      glow(x, w / 2, foot - 66, w * 0.56, '#ffc266', 0.62)
      x.fillStyle = ramp(x, 0, 0, 0, 30, ['rgba(8,3,2,.85)', 'rgba(8,3,2,0)'])
      x.fillRect(0, 0, w, 30)
      // The sides mirror each other: a shadow 16 wide, then half a post 6 wide that is lightest at
      // the outer edge. Two niches side by side thus make one post of 12 with its highlight on the
      // seam.
      for (const side of [0, 1]) {
        x.fillStyle = side
          ? ramp(x, w - 16, 0, w, 0, ['rgba(8,3,2,0)', 'rgba(8,3,2,.5)'])
          : ramp(x, 0, 0, 16, 0, ['rgba(8,3,2,.5)', 'rgba(8,3,2,0)'])
        x.fillRect(side ? w - 16 : 0, 0, 16, foot)
        x.fillStyle = side ? ramp(x, w - 6, 0, w, 0, ['#6b3a20', '#a8683a']) : ramp(x, 0, 0, 6, 0, ['#a8683a', '#6b3a20'])
        x.fillRect(side ? w - 6 : 0, 0, 6, foot)
      }
      x.save()
      x.translate(w / 2, foot - 4)
      x.scale(1, 0.16)
      glow(x, 0, 0, w * 0.42, '#140604', 0.9)
      x.restore()
      // The board comes after the shadow of the goods, because that ellipse is centred just above
      // it and its lower part would otherwise darken the wood.
      x.fillStyle = ramp(x, 0, foot, 0, h, ['#e0aa66', '#a05c30', '#6b361d', '#2b120b'])
      x.fillRect(0, foot, w, h - foot)
      texture(x, w, h, '#2a1008', { seed: 'board', cell: 64, octaves: 5, sx: 6, lo: 0.55, hi: 0.9, max: 0.22 })
      x.fillStyle = alpha('#fff0c4', 0.55)
      x.fillRect(0, foot, w, 2)
      x.fillStyle = alpha('#0d0504', 0.8)
      x.fillRect(0, h - 4, w, 4)
    }),
  /** A paper tag on its thread. */
  priceTag: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const p = P(`M14 5L${w - 14} 5L${w - 3} 16L${w - 3} ${h - 4}L3 ${h - 4}L3 16Z`)
      x.save()
      x.shadowColor = 'rgba(12,4,2,.7)'
      x.shadowBlur = 5
      x.shadowOffsetY = 3
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#fbf0d2', '#ead3a2'])
      x.fill(p)
      x.restore()
      t.line(p, '#7a4a20', 1.6)
      t.line(`M12 ${h - 9}L${w - 12} ${h - 9}`, alpha('#a5743c', 0.6), 1)
    }),
  // The radius comes from the width, less 4 for the rim's stroke, so the canvas should be at least
  // as high as it is wide.
  cartWheel: (w: number, h: number) => layer(w, h, (x) => wheel(x, w / 2, h / 2, w / 2 - 4)),
  /** The road on which a merchant is met in the evening; its upper eighth is bare sky, for a camera's strip. */
  marketRoad: (w: number, h: number) =>
    layer(w, h, (x) => {
      const above = h / 8
      x.fillStyle = MOOD.dusk.sky[0]!
      x.fillRect(0, 0, w, h)
      x.drawImage(SCENE.battlefield(w, h - above, { mood: 'dusk', seed: 'road', horizon: 0.27 }), 0, above)
      // Begins in the colour that fills the strip and fades to nothing over the top of the
      // landscape, so no edge shows where it starts. With h 800 the scene starts at 100 and the
      // fade ends at 180. The rectangle begins 1 higher to cover the joint itself.
      x.fillStyle = ramp(x, 0, above, 0, above * 1.8, [MOOD.dusk.sky[0]!, alpha(MOOD.dusk.sky[0]!, 0)])
      x.fillRect(0, above - 1, w, above * 0.9)
    }),
  /** A merchant's cart, without its wheels; its shafts point to the left. */
  marketCart: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Everything below is in units of 500 by 400 with the origin moved right by 76, which makes
      // room for the shafts that reach to -62. Shadows are not scaled with it, as a canvas leaves
      // them out of its transforms.
      x.scale(w / 500, h / 400)
      x.translate(76, 0)
      for (const wide of [
        [13, '#2a140d'],
        [7, '#a8683a'],
      ] as const)
        t.line('M40 286L-62 318', wide[1], wide[0])
      t.cut('M24 262L398 262L384 322L44 322Z', '#8a4a28', {
        motif: () => {
          for (let i = 0; i < 9; i++) t.line(`M${40 + i * 42} 258L${44 + i * 42} 326`, alpha('#2b1511', 0.55), 2)
          t.line('M20 292L400 292', alpha(C.lamp, 0.4), 2)
        },
      })
      t.cut('M12 250L410 250L410 266L12 266Z', C.gold, { rim: 1.6, cut: 0 })
      x.fillStyle = ramp(x, 0, 110, 0, 250, ['#2a0f0a', '#6a3018'])
      x.fill(P('M44 112L378 112L378 250L44 250Z'))
      glow(x, 210, 190, 150, '#ffbe62', 0.8)
      // The goods stand with their feet at the gold rail, in front of the dark inside. Posts and
      // awning come later, so they pass in front, and what hangs from the awning comes last.
      goods(x, [
        ['vase', 86, 252, 92],
        ['silk', 162, 254, 84],
        ['chest', 242, 254, 96],
        ['gourd', 322, 252, 88],
      ])
      for (const px of [46, 376]) {
        t.line(`M${px} 104L${px} 252`, '#2a140d', 13)
        t.line(`M${px} 104L${px} 252`, '#c98a4a', 7)
      }
      t.cut(AWNING, '#c23f2a', {
        rim: 2.4,
        motif: () => {
          x.fillStyle = '#e9cf98'
          // Each pair is one stripe: its place at the hem and a point that bends it on the way up.
          // The stripes narrow to the awning's peak at 212, 10; the first is 58 wide at the hem,
          // from 28 to 86.
          for (const [a, b] of [
            [58, 128],
            [178, 190],
            [300, 262],
            [404, 336],
          ] as const)
            x.fill(P(`M${a - 30} 140C${a - 16} 70 ${b - 10} 30 212 10L212 10C${b + 20} 36 ${a + 26} 76 ${a + 28} 140Z`))
        },
      })
      t.line('M2 120C24 52 122 20 212 20C302 20 400 52 422 120', alpha(C.goldLight, 0.8), 3)
      t.pom(212, 12, 10, C.gold)
      lantern(x, 34, 128, 0.62)
      lantern(x, 392, 128, 0.62, '货')
      goods(x, [
        ['drum', 122, 182, 50],
        ['knot', 212, 182, 52],
        ['sachet', 300, 182, 48],
      ])
    }),
  /** A piece of silk on which one thing lies. */
  silkMat: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w / 2, h * 0.56)
      glow(x, 0, -6, w * 0.5, '#ffcf7a', 0.5)
      // The near corner lies further from the centre than the far one, 0.38 against 0.3 of the
      // height, so the square seems to lie flat before the viewer. The far corner gets no tassel.
      const mat = P(`M${-w * 0.46} 0L0 ${-h * 0.3}L${w * 0.46} 0L0 ${h * 0.38}Z`)
      x.save()
      x.shadowColor = 'rgba(14,4,2,.7)'
      x.shadowBlur = 8
      x.shadowOffsetY = 4
      x.fillStyle = '#2f6f72'
      x.fill(mat)
      x.restore()
      t.cut(mat, '#d9b878', { rim: 2, cut: 1.4 })
      t.line(P(`M${-w * 0.36} 0L0 ${-h * 0.22}L${w * 0.36} 0L0 ${h * 0.29}Z`), alpha('#a5522c', 0.8), 2.4)
      for (const [px, py] of [
        [-w * 0.46, 0],
        [w * 0.46, 0],
        [0, h * 0.38],
      ] as const)
        t.pom(px, py, 5, C.cinnabar)
    }),
  /** Behind how much of the price is left. `great`: half of it, or less. */
  bargain: (w: number, h: number, { great = false }: { great?: boolean } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const burst = new Path2D()
      // Even points are at 0.47 of the width, odd ones at 0.4, which makes 12 teeth. No `moveTo`
      // is needed, since the first `lineTo` on an empty path sets its start.
      for (let i = 0; i < 24; i++) {
        const r = (i % 2 ? 0.4 : 0.47) * w
        burst.lineTo(w / 2 + Math.cos((i / 24) * TAU) * r, h / 2 + Math.sin((i / 24) * TAU) * r)
      }
      burst.closePath()
      x.save()
      x.shadowColor = 'rgba(14,4,2,.7)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = great ? ramp(x, 0, 0, 0, h, ['#f0452c', '#a81a12']) : ramp(x, 0, 0, 0, h, ['#c98a3a', '#7a4417'])
      x.fill(burst)
      x.restore()
      t.line(burst, C.goldLight, 2.4)
      x.strokeStyle = alpha(C.goldLight, 0.6)
      x.lineWidth = 1.4
      x.beginPath()
      x.arc(w / 2, h / 2, w * 0.34, 0, TAU)
      x.stroke()
    }),
  /** What a merchant lays his goods on. */
  marketRug: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The cloth ends 14 above the lower edge to leave room for the fringe, so whatever is
      // measured from its lower side has to subtract 14 as well.
      const edge = outline(w, h - 14, 4, 'round', 4)
      x.save()
      x.shadowColor = 'rgba(20,8,4,.7)'
      x.shadowBlur = 14
      x.shadowOffsetY = 4
      x.fillStyle = '#5a1610'
      x.fill(edge)
      x.restore()
      x.save()
      x.clip(edge)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#8a2a1c', '#6a1c14', '#4a120e'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#2a0806', { seed: 'wool', cell: 16, octaves: 4, lo: 0.4, hi: 0.9, max: 0.35 })
      // `inset` is the middle of a band and not its edge: the three cover 7 to 17, 21 to 33 and
      // 38.5 to 41.5, with cloth showing between them.
      for (const [inset, wide, color] of [
        [12, 10, '#d9a04a'],
        [27, 12, '#2f6f72'],
        [40, 3, '#e9cf98'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.strokeRect(inset, inset, w - 2 * inset, h - 14 - 2 * inset)
      }
      x.fillStyle = '#f0d79c'
      // The lozenges sit on the middle line of the second band, 27 from the cloth's upper and
      // lower edge. They are 10 high on a band of 12, so its colour still frames them.
      for (let at = 34; at < w - 20; at += 30)
        for (const y of [27, h - 14 - 27]) x.fill(P(`M${at - 7} ${y}L${at} ${y - 5}L${at + 7} ${y}L${at} ${y + 5}Z`))
      x.restore()
      // Outside the clip, or the threads would be cut off at the cloth's edge. They start 3 above
      // that edge, so no gap shows, and end 3 short of the canvas.
      for (let at = 8; at < w - 4; at += 9) t.line(`M${at} ${h - 17}L${at + 1} ${h - 3}`, '#d9b878', 2.4)
    }),
}
