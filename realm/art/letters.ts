/** What people write to each other, where they meet, and how they dress to be seen. */
import { type EmblemName, emblem } from './emblem'
import { branch } from './garden'
import { type HeroRow, hero } from './heroes'
import { alpha, C, dark, foil, glow, layer, light, mix, outline, P, Path2D, type Pen, ramp, rng, TAU, texture, tools } from './kit'
import { portrait, stand } from './portrait'
import { birds, cloud, ground, hall, lampLight, MOOD, mist, pine, range, rimmed, sky } from './scene'
import { disc } from './shapes'
import { drawSteed } from './steed'
import { cloudCorners } from './ui'

/**
 * Paints an emblem centred on (cx, cy) and turned by `turn` radians about that centre. It is
 * painted on a layer of its own first, so the shadow falls from the finished picture and not from
 * single strokes. The layer is a tenth larger than the emblem: at size 66 it measures 72.6 and is
 * laid down from -36.3, which puts its middle on the point asked for.
 */
const put = (x: Pen, name: EmblemName, cx: number, cy: number, size: number, turn = 0) => {
  x.save()
  x.translate(cx, cy)
  x.rotate(turn)
  x.shadowColor = 'rgba(16,6,3,.6)'
  x.shadowBlur = size * 0.09
  x.shadowOffsetY = size * 0.05
  x.drawImage(
    layer(size * 1.1, size * 1.1, (y) => emblem(y, name, size * 0.55, size * 0.55, size)),
    -size * 0.55,
    -size * 0.55,
  )
  x.restore()
}
/** A scene whose sky fades into bare colour above it, for a camera's strip. `melts`: its foot into what lies behind. */
const under = (
  w: number,
  full: number,
  { above = 0, top, cx = 0.5, edge = 0.45, melts = false }: { above?: number; top: string; cx?: number; edge?: number; melts?: boolean },
  paint: (x: Pen, h: number) => void,
) =>
  layer(w, full, (x) => {
    // `paint` gets the height without the strip and works from 0 to h in its own coordinates. With
    // full 500 and above 100 it sees a scene 400 high whose zero lies 100 down the layer.
    const h = full - above
    x.fillStyle = top
    x.fillRect(0, 0, w, full)
    x.save()
    x.translate(0, above)
    x.beginPath()
    x.rect(0, 0, w, h)
    // The clip keeps a scene that paints past its upper edge, such as a tall figure or a branch,
    // out of the plain strip.
    x.clip()
    paint(x, h)
    // The top colour laid over the scene's upper 24 percent hides the seam with the strip. With h
    // at 400 it thins out to nothing 96 below the seam. Without a strip there is no seam, so the
    // next line leaves it off.
    x.fillStyle = ramp(x, 0, 0, 0, h * 0.24, [top, alpha(top, 0)])
    if (above) x.fillRect(0, 0, w, h * 0.24)
    x.restore()
    // This comes after the restore because the light has to cover strip and scene together, in the
    // coordinates of the whole layer.
    lampLight(x, w, full, { cx, cy: 0.55, edge })
    if (!melts) return
    // From here on painting erases: only the alpha of the ramp counts, not its black. The last 70
    // pixels go from untouched to fully gone, so this has to be the last step, and anything
    // painted after it in this mode would cut holes as well.
    x.globalCompositeOperation = 'destination-out'
    x.fillStyle = ramp(x, 0, full - 70, 0, full, [alpha('#000000', 0), '#000000'])
    x.fillRect(0, full - 70, w, 70)
  })
/**
 * `y` is where the lamp hangs, not its middle: the cord starts 12 above it, the body is centred 28
 * below and the tassel ends 66 below, all times `s`. At s = 2 a lamp therefore needs 132 of free
 * height under `y`. The wide glow goes first so that the body stands in front of it.
 */
const lamp = (x: Pen, cx: number, y: number, s: number) => {
  const t = tools(x)
  glow(x, cx, y + 30 * s, 74 * s, '#ffb24a', 0.75)
  t.line(`M${cx} ${y - 12 * s}L${cx} ${y + 6 * s}`, '#2a1510', 2)
  t.cut(disc(cx, y + 28 * s, 19 * s, 22 * s), '#e0552f', {
    rim: 1.6,
    cut: 0,
    motif: () => glow(x, cx, y + 30 * s, 22 * s, '#ffe9a8', 0.95),
  })
  t.fill(`M${cx - 9 * s} ${y + 4 * s}L${cx + 9 * s} ${y + 4 * s}L${cx + 9 * s} ${y + 9 * s}L${cx - 9 * s} ${y + 9 * s}Z`, C.gold)
  t.line(`M${cx} ${y + 50 * s}L${cx} ${y + 66 * s}`, '#c93b2a', 3 * s)
}
/**
 * Fills a shape with paper, shaded down its height and grained. The paint covers the box from 0 to
 * w and 0 to h in the pen's present coordinates, so a part of `p` outside that box stays bare.
 * Callers that have shifted the pen shift the box too.
 */
const paperFill = (x: Pen, p: Path2D, w: number, h: number, tone = '#f6ead0') => {
  x.save()
  x.clip(p)
  x.fillStyle = ramp(x, 0, 0, 0, h, [light(tone, 0.35), tone, mix(tone, '#b98a4c', 0.25)])
  x.fillRect(0, 0, w, h)
  texture(x, w, h, '#a87a44', { seed: 'fibre', cell: 32, octaves: 5, sx: 4, lo: 0.55, hi: 0.95, max: 0.2 })
  x.restore()
}

/** Wings from above to below, and back. */
const WINGS = [
  'M14-4C6-34-14-62-38-74C-32-50-26-22-20-2Z',
  'M14-3C2-24-22-44-50-46C-38-30-30-14-20 0Z',
  'M14-2C0-8-30-14-62-8C-44 2-32 6-18 6Z',
  'M14 0C4 22-14 42-36 50C-32 32-28 14-20 2Z',
] as const

type Eye = 'open' | 'arc' | 'shut' | 'angry' | 'wide' | 'heart' | 'star' | 'wink'
type Mouth = 'smile' | 'grin' | 'flat' | 'sad' | 'round' | 'teeth' | 'kiss'
/**
 * The extra is a single choice, so a mask can weep or blush but not both.
 */
interface Mask {
  color: string
  eye: Eye
  mouth: Mouth
  more?: 'tear' | 'sweat' | 'blush' | 'rage' | 'sleep'
}
/** Painted masks of the theatre, for moods that need no words. */
const MASKS: readonly Mask[] = [
  { color: '#f3d9a8', eye: 'arc', mouth: 'grin', more: 'blush' },
  { color: '#d8432f', eye: 'angry', mouth: 'teeth', more: 'rage' },
  { color: '#f3d9a8', eye: 'heart', mouth: 'smile', more: 'blush' },
  { color: '#7fb3cf', eye: 'shut', mouth: 'sad', more: 'tear' },
  { color: '#f3d9a8', eye: 'wink', mouth: 'smile' },
  { color: '#e9b84a', eye: 'star', mouth: 'grin' },
  { color: '#f4efe4', eye: 'wide', mouth: 'round', more: 'sweat' },
  { color: '#8fbf8a', eye: 'open', mouth: 'flat', more: 'sweat' },
  { color: '#3f4652', eye: 'angry', mouth: 'flat' },
  { color: '#f3d9a8', eye: 'shut', mouth: 'round', more: 'sleep' },
  { color: '#f0b0a0', eye: 'shut', mouth: 'kiss', more: 'blush' },
  { color: '#c79adf', eye: 'arc', mouth: 'smile' },
  { color: '#f3d9a8', eye: 'arc', mouth: 'grin', more: 'tear' },
  { color: '#d8432f', eye: 'arc', mouth: 'smile' },
  { color: '#f4efe4', eye: 'open', mouth: 'sad' },
  { color: '#e9b84a', eye: 'wink', mouth: 'teeth' },
  { color: '#7fb3cf', eye: 'wide', mouth: 'teeth', more: 'sweat' },
  { color: '#8fbf8a', eye: 'angry', mouth: 'sad' },
  { color: '#3f4652', eye: 'star', mouth: 'grin' },
  { color: '#f0b0a0', eye: 'wide', mouth: 'kiss', more: 'blush' },
]
/**
 * Draws one eye in the mask's own coordinates, where `side` is -1 for the left and 1 for the right
 * and the middle of the eye lies 15 from the nose. The caller runs it once for each side.
 */
const drawEye = (x: Pen, eye: Eye, side: number, ink: string) => {
  const t = tools(x)
  const cx = side * 15
  // A wink closes the right eye alone. For the left one the test fails, no later name matches, and
  // it ends in the last branch as an ordinary open eye.
  if (eye === 'arc' || (eye === 'wink' && side > 0)) t.line(`M${cx - 8}-2Q${cx}-13 ${cx + 8}-2`, ink, 4.2)
  else if (eye === 'shut') t.line(`M${cx - 8}-6Q${cx} 2 ${cx + 8}-6`, ink, 4)
  else if (eye === 'heart') t.fill(`M${cx} 3C${cx - 14}-6 ${cx - 8}-17 ${cx}-9C${cx + 8}-17 ${cx + 14}-6 ${cx} 3Z`, '#d3261c')
  else if (eye === 'star')
    t.fill(
      `M${cx}-16L${cx + 3}-8L${cx + 11}-6L${cx + 3}-3L${cx} 5L${cx - 3}-3L${cx - 11}-6L${cx - 3}-8Z`,
      ink === '#fff0cf' ? '#ffd75a' : '#a8281c',
    )
  else {
    // A wide eye gets more white and a smaller pupil, 9 against 3 instead of 7 against 4.2; the
    // contrast is what makes it look startled.
    const r = eye === 'wide' ? 9 : 7
    t.dot(cx, -5, r, '#fffaf0')
    t.line(disc(cx, -5, r), ink, 2)
    t.dot(cx, -5, eye === 'wide' ? 3 : 4.2, '#1c1411')
    // The brow is mirrored through `side` and falls toward the nose: on the right it runs from
    // (25, -20) down to (4, -10), on the left from (-25, -20) to (-4, -10).
    if (eye === 'angry') t.line(`M${cx - side * 11}-10L${cx + side * 10}-20`, ink, 5)
  }
}
/**
 * Mouths share the mask's coordinates, with the nose line at x = 0. The round one is an arc that
 * ends at .1 and not at 0, because an SVG arc whose two ends are the same point is not drawn at
 * all.
 */
const MOUTHS: Record<Mouth, string> = {
  smile: 'M-11 15Q0 26 11 15',
  grin: 'M-14 13L14 13Q10 31 0 31Q-10 31-14 13Z',
  flat: 'M-10 19L10 19',
  sad: 'M-11 24Q0 13 11 24',
  round: 'M0 14A6 7 0 1 0 .1 14Z',
  teeth: 'M-14 14L14 14L14 25L-14 25Z',
  kiss: 'M-3 13Q7 15 0 19Q7 23-3 26',
}
/**
 * Paints a mask around the origin, about 76 wide and 84 high, in layers: face, eyes, mouth, then
 * the extra. The extras reach further out than the face, up to y = -50, so a caller needs some
 * room around it.
 */
const drawMask = (x: Pen, { color, eye, mouth, more }: Mask) => {
  const t = tools(x)
  // The dark mask is known by its exact colour string, which has to agree with the entries in
  // `MASKS`. A dark mask in another shade would get dark ink on a dark face. `drawEye` in turn
  // compares the ink with '#fff0cf' to pick the colour of a star.
  const isDark = color === '#3f4652'
  const ink = isDark ? '#fff0cf' : '#2a1510'
  t.cut('M-38-8C-40-36-22-42 0-42C22-42 40-36 38-8C36 24 16 42 0 42C-16 42-36 24-38-8Z', color, {
    rim: 3,
    cut: 1.6,
    motif: () => {
      t.fill('M-5-42L5-42L3-20L-3-20Z', isDark ? '#d8432f' : alpha('#a8281c', 0.75))
      for (const s of [-1, 1])
        t.line(`M${s * 36}-24C${s * 26}-32 ${s * 16}-30 ${s * 8}-22`, alpha(isDark ? '#fff0cf' : '#7d1f18', 0.7), 3.4)
    },
  })
  for (const side of [-1, 1]) drawEye(x, eye, side, ink)
  // Fills come before the outline, which is stroked once for all mouths further down; the other
  // way round they would eat into the inner half of the line. A grin gets a dark hollow and a band
  // of teeth, while bared teeth are one pale field split into three by two strokes.
  if (mouth === 'grin' || mouth === 'round') t.fill(MOUTHS[mouth], '#5a120c')
  if (mouth === 'grin') t.fill('M-12 15L12 15L10 20L-10 20Z', '#fffaf0')
  if (mouth === 'teeth') {
    t.fill(MOUTHS.teeth, '#fffaf0')
    t.line('M-5 14L-5 25M5 14L5 25', ink, 2)
  }
  t.line(MOUTHS[mouth], ink, 3.4)
  if (more === 'blush') for (const s of [-1, 1]) glow(x, s * 25, 9, 10, '#e2463a', 0.75)
  if (more === 'tear')
    for (const s of [-1, 1])
      t.cut(`M${s * 18} 2Q${s * 18 + 7} 17 ${s * 18} 20Q${s * 18 - 7} 17 ${s * 18} 2Z`, '#7fd0f2', { rim: 1, cut: 0 })
  if (more === 'sweat') t.cut('M31-36Q41-20 32-16Q23-20 31-36Z', '#7fd0f2', { rim: 1.2, cut: 0 })
  if (more === 'rage') t.line('M26-34L38-40M30-24L42-26M20-42L26-50', '#ffb24a', 4)
  if (more === 'sleep') t.line('M22-44L34-44L22-32L34-32M36-30L42-30L36-24L42-24', '#fff0cf', 3)
}

/** Those who serve the player. */
const STEWARD: HeroRow = {
  id: 'steward',
  name: '',
  camp: 'qun',
  q: 5,
  word: '',
  body: 'robe',
  calm: true,
  hat: 'scholar',
  beard: 'long',
  hair: '#c9c2b4',
  colors: ['#4a5a7a', '#d9a04a'],
  motif: 'clouds',
}

/** Silk in the colour of what is worn, from which a figure steps forward. */
const wings = (x: Pen, w: number, h: number, color: string) => {
  // The same five folds are painted twice, the second time mirrored about the middle by moving to
  // the right edge and turning x round.
  for (const side of [0, 1]) {
    x.save()
    if (side) {
      x.translate(w, 0)
      x.scale(-1, 1)
    }
    // Folds are 34 wide but start 22 apart, so each covers 12 of the one before and they read as
    // overlapping cloth. The feet swing outward more with each fold: the innermost reaches x = 108
    // at the top but only 38 at the foot, which opens the curtain over the middle.
    for (let i = 0; i < 5; i++) {
      const px = i * 22 - 14
      x.fillStyle = ramp(x, px, 0, px + 34, 0, [dark(color, 0.7), light(color, 0.08), dark(color, 0.25), dark(color, 0.75)])
      x.fill(P(`M${px} 0L${px + 34} 0C${px + 32} ${h * 0.42} ${px + 10 - i * 6} ${h * 0.6} ${px + 4 - i * 10} ${h}L${px - 24} ${h}Z`))
    }
    // The cord goes over the finished folds, still inside the mirrored state, so both sides get
    // one.
    tools(x).line(`M0 ${h * 0.56}Q60 ${h * 0.62} 92 ${h * 0.5}`, C.gold, 5)
    x.restore()
  }
}

/** Dots on a side. */
const CODE = 25
/**
 * Entries build their picture when called and hand it back. Some use others through the name
 * `LETTERS` and not through `this`, so an entry still works when it is passed around on its own,
 * and the name is set by the time any of them runs.
 */
export const LETTERS = {
  /** The square code by which a phone finds somebody. Behind this one there is nobody. */
  squareCode: (size: number) =>
    layer(size, size, (x) => {
      const chance = rng('code')
      // A dot is a fraction of the size asked for; at size 250 it is 10 pixels wide, and sizes
      // that 25 does not divide give dots with soft edges.
      const dot = size / CODE
      const block = (at: readonly [number, number], side: number, color: string) => {
        x.fillStyle = color
        x.fillRect(at[0] * dot, at[1] * dot, side * dot, side * dot)
      }
      // Runs over the 625 cells row by row, so i = 26 is column 1 of row 1. Dots are a twentieth
      // wider than their cell, which closes the hairlines between neighbours. Cells that lose the
      // draw are not painted at all.
      for (let i = 0; i < CODE * CODE; i++) if (chance() < 0.5) block([i % CODE, Math.floor(i / CODE)], 1.05, C.ink)
      // The three corner marks come after the dots and cover those beneath them. Each is a stack
      // of squares of 7, 5 and 3 dots with one centre.
      for (const [left, top] of [
        [0, 0],
        [CODE - 7, 0],
        [0, CODE - 7],
      ] as const) {
        // A paper square of 8 sets the mark apart from the dots on its inner sides. For the mark
        // at column 18 it starts at 17 and ends at the edge; at column 0 the clamp keeps it at 0,
        // so the spare dot falls to the right.
        block([Math.max(0, left - 1), Math.max(0, top - 1)], 8, C.paper)
        block([left, top], 7, C.ink)
        block([left + 1, top + 1], 5, C.paper)
        block([left + 2, top + 2], 3, C.cinnabar)
      }
    }),
  /** A post station at the river, by night: what is written far away arrives here. */
  postStation: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    under(w, full, { above, top: '#0d1a2c', cx: 0.7 }, (x, h) => {
      const m = MOOD.night
      sky(x, w, h, m, { sun: [0.34, 0.34, 58], seed: 'post' })
      range(x, 'post1', w, h * 0.72, h * 0.34, m, { depth: 0.55, count: 6 })
      mist(x, w, h * 0.66, h * 0.3, m.mist, 0.6, 'post')
      // The gap in the nearer hills is centred at 0.72 of the width, the same place where the hall
      // stands further down. Move one and the other has to follow.
      range(x, 'post2', w, h * 0.86, h * 0.26, m, { depth: 0.2, count: 5, gap: [w * 0.72, w * 0.2] })
      ground(x, w, h * 0.78, h * 0.24, m, 'post')
      pine(x, w * 0.95, h * 0.97, 1.5, m)
      pine(x, w * 0.2, h * 0.94, 1.2, m)
      hall(x, w * 0.72, h * 0.95, 2.1, { floors: 2, bays: 4 })
      // The lamps hang in pairs about the hall's middle at 0.72: 0.12 to either side in front of
      // the upper floor and 0.17 lower down.
      for (const [px, y, s] of [
        [0.6, 0.72, 0.8],
        [0.84, 0.72, 0.8],
        [0.55, 0.8, 0.6],
        [0.89, 0.8, 0.6],
      ] as const)
        lamp(x, w * px, h * y, s)
      // The dark foot comes last so that it also dims the ground, the trees and the base of the
      // hall.
      x.fillStyle = ramp(x, 0, h * 0.8, 0, h, [alpha('#0c1420', 0), alpha('#0c1420', 0.85)])
      x.fillRect(0, h * 0.8, w, h * 0.2)
    }),
  /** Dark water that mirrors lanterns, as high as a screen. */
  nightWater: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The first colour is the one `postStation` uses for its top, so the two pictures share a
      // tone.
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#0d1a2c', '#13283c', '#1a3a4c', '#0c1a28'])
      x.fillRect(0, 0, w, h)
      const [t, r] = [tools(x), rng('water')]
      for (let i = 0; i < 240; i++) {
        const [px, y] = [r() * w, h * r.range(0.2, 1)]
        // A stroke turns warm more often the nearer it lies to 0.7 of the width: right there
        // almost surely, 55 pixels away about every second time, from 110 on not at all. This
        // gives a ragged column of reflected light without a hard edge.
        const warm = Math.abs(px - w * 0.7) < 110 * r()
        t.line(
          `M${px} ${y}q${r.range(14, 50)}-4 ${r.range(40, 120)} 0`,
          warm ? alpha('#ffc878', 0.34) : alpha('#9fc4cc', r.range(0.05, 0.18)),
          3,
        )
      }
    }),
  /** A wild goose, which carries letters; `at`: 0 to 3, how its wings stand. */
  goose: (w: number, h: number, { at = 0, letter = false }: { at?: number; letter?: boolean } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w * 0.48, h * 0.52)
      // The bird is drawn in a space 156 wide and scaled by the width alone. A height that is too
      // small for the width cuts off the wings.
      x.scale(w / 156, w / 156)
      // `at` has to be a whole number from 0 to 3; the exclamation mark only quiets the type check
      // and does not guard against other values.
      const wing = WINGS[at]!
      x.save()
      x.translate(5, -3)
      // The far wing is the same shape, darker and shifted a little, and is painted before the
      // body. The near wing follows after the body, so the bird sits between its two wings in all
      // four positions.
      t.cut(wing, '#8d7a66', { rim: 1.8, cut: 0 })
      x.restore()
      t.cut('M-56 4L-34-5C-16-13 12-13 28-6C44-8 54-15 66-15L73-11L64-8C54-4 44 4 30 7C10 15-18 14-34 8L-58 12Z', '#e9dcc4', {
        rim: 2,
        cut: 0.8,
      })
      t.fill('M64-15L76-10L64-8Z', '#d9822e')
      t.dot(61, -12, 1.8, C.ink)
      t.cut(wing, '#cdb896', { rim: 2, cut: 1, motif: () => t.line(wing, alpha('#5a4330', 0.6), 5) })
      if (!letter) return
      t.line('M4 11L4 22', '#a8281c', 2)
      t.cut('M-12 21L20 21L20 32L-12 32Z', '#fbf0d2', { rim: 1.6, cut: 0 })
      t.dot(4, 26.5, 5, C.cinnabar)
    }),
  /** A folded letter, as wide as a line of the mailbox. `state`: 0 unread, 1 read, 2 done with. */
  foldedLetter: (w: number, h: number, { state = 0 }: { state?: 0 | 1 | 2 } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const p = P(`M10 6L${w - 10} 6L${w - 5} ${h / 2}L${w - 10} ${h - 9}L10 ${h - 9}L5 ${h / 2}Z`)
      x.save()
      // An unread letter glows, with a bright shadow that has no offset; the others cast a plain
      // dark one downward. State 0 counts as false here, so the numbering carries meaning.
      x.shadowColor = state ? 'rgba(10,4,2,.6)' : '#ffcf6a'
      x.shadowBlur = state ? 6 : 11
      x.shadowOffsetY = state ? 3 : 0
      // This coat exists for its shadow. `paperFill` paints inside a clip, where a shadow would be
      // cut off at the paper's edge, so the shape is filled once without a clip and then covered.
      // The other papers here do the same.
      x.fillStyle = '#c9a468'
      x.fill(p)
      x.restore()
      paperFill(x, p, w, h, ['#fdf3da', '#efdfba', '#c3b08c'][state]!)
      x.save()
      x.clip(p)
      // the folds
      for (const y of [0.34, 0.68]) {
        // Shade gathers above the fold and turns into a light edge below it, which makes the
        // crease look pressed in.
        x.fillStyle = ramp(x, 0, h * y - 7, 0, h * y + 4, [alpha('#8a6434', 0), alpha('#8a6434', 0.26), alpha('#fffaf0', 0.5)])
        x.fillRect(0, h * y - 7, w, 11)
      }
      // The ribbon stays on unread and read letters and is gone once the letter is done with. It
      // runs from x = 48 to 84, with a gold thread 3 inside either edge.
      if (state < 2) {
        x.fillStyle = ramp(x, 46, 0, 86, 0, ['#8e1d14', '#c93b2a', '#8e1d14'])
        x.fillRect(48, 0, 36, h)
        for (const px of [51, 81]) {
          x.fillStyle = alpha(C.goldLight, 0.8)
          x.fillRect(px - 1, 0, 2, h)
        }
      }
      x.restore()
      t.line(p, state > 1 ? '#6a5436' : '#8a5a2c', 2)
    }),
  /** Wax on a letter: whole, or broken. */
  waxSeal: (w: number, h: number, { broken = false }: { broken?: boolean } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.translate(w / 2, h / 2)
      x.scale(w / 92, w / 92)
      const wax = P('M-38-4C-42-26-22-40-2-38C18-44 40-28 38-6C44 16 26 38 4 38C-20 44-42 22-38-4Z')
      // Paints the complete seal and, when it is broken, lets only one side of it through. Both
      // clips follow the same zigzag, from (4, -60) over (8, -2) to (4, 60), so the two pieces
      // match along the break.
      const half = (side: number) => {
        x.save()
        if (broken) {
          // The move and the turn come before the clip, so the broken edge travels with its piece:
          // the left one goes 8 out and 3 up, the right one 8 out and 3 down.
          x.translate(side * 8, side * 3)
          x.rotate(side * 0.12)
          x.clip(P(side < 0 ? 'M-60-60L4-60L-6-22L8-2L-6 18L4 60L-60 60Z' : 'M60-60L4-60L-6-22L8-2L-6 18L4 60L60 60Z'))
        }
        t.cut(wax, broken ? '#96372a' : '#cf2f20', { rim: 2.6, cut: 0 })
        t.line(disc(0, 0, 27), alpha('#5a0f0a', 0.8), 3)
        t.line(disc(0, 1.5, 27), alpha('#ffb09a', 0.6), 1.2)
        x.drawImage(
          layer(60, 60, (y) => {
            // Canvas text uses whatever font is ready at the moment of painting. Brush has to be
            // loaded before a seal is drawn, or the character comes out in a fallback face.
            y.font = '40px Brush'
            y.textAlign = 'center'
            y.fillStyle = '#ffe0b0'
            y.fillText('信', 30, 44)
          }),
          -30,
          -30,
        )
        x.restore()
      }
      if (!broken) glow(x, 0, 0, 46, '#ff9a5a', 0.5)
      // A whole seal needs one pass, since without `broken` nothing is clipped or moved and `side`
      // has no effect.
      half(-1)
      if (broken) half(1)
    }),
  /** Paper for a letter: fine red rules, and a goose over the reeds at its foot. */
  letterPaper: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = outline(w - 8, h - 10, 6, 'round')
      // The sheet is 8 narrower and 10 lower than the layer. Shifted by 4 and 3 it leaves 7 free
      // at the foot, where the shadow falls.
      x.translate(4, 3)
      x.save()
      x.shadowColor = 'rgba(60,30,10,.6)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = '#f6ead0'
      x.fill(p)
      x.restore()
      paperFill(x, p, w, h, '#fbf1d9')
      x.strokeStyle = alpha('#b3392a', 0.62)
      for (const [inset, wide] of [
        [12, 3],
        [18, 1],
      ] as const) {
        x.lineWidth = wide
        x.strokeRect(inset, inset, w - 8 - 2 * inset, h - 10 - 2 * inset)
      }
      x.save()
      // The clip lies one pixel inside the thin inner rule, whose right side is at w - 26 and
      // whose foot is at h - 28, so reeds and goose cannot paint over the frame.
      x.clip(P(`M19 19L${w - 27} 19L${w - 27} ${h - 29}L19 ${h - 29}Z`))
      const r = rng('reeds')
      // The reeds need a layer of their own because their feet are erased below; done straight on
      // the sheet, the same step would cut a hole into the paper.
      const reeds = layer(w, h, (y) => {
        for (let i = 0; i < 34; i++) {
          // The power of 1.5 crowds the reeds toward the right edge: a draw of 0.5 lands 81 pixels
          // in from it and not 115. The farthest stands 230 in.
          const [px, tall] = [w - 30 - r() ** 1.5 * 230, r.range(100, 164)]
          tools(y).line(`M${px} ${h}Q${px + 4} ${h - tall * 0.6} ${px - r.range(8, 30)} ${h - tall}`, alpha('#7a8f6a', 0.34), 3)
        }
        // their feet in the mist, where the letter's dates stand
        y.globalCompositeOperation = 'destination-out'
        // The reeds are whole above h - 134, thin out over 50 pixels and are gone below h - 84,
        // since a gradient keeps its last colour past its end.
        y.fillStyle = ramp(y, 0, h - 134, 0, h - 84, [
          [0, 'rgba(0,0,0,0)'],
          [1, '#000'],
        ])
        y.fillRect(0, h - 134, w, 134)
      })
      x.drawImage(reeds, 0, 0)
      x.globalAlpha = 0.3
      // The goose ends at h - 172, just above the tallest reed at 164. The alpha set before it
      // keeps it faint enough to write over.
      x.drawImage(LETTERS.goose(130, 110, { at: 1 }), w - 270, h - 282)
      x.restore()
    }),

  /** A teahouse in the evening: its lamps above, its wall down to the lower edge. */
  teahouse: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The furnishing is laid out on a stage 720 wide, and `left` centres that stage: at w = 1080
      // it starts at 180. On a narrower layer `left` is negative and both sides are cropped
      // evenly.
      const [t, left] = [tools(x), (w - 720) / 2]
      x.fillStyle = ramp(x, 0, 0, 0, h, [
        [0, '#2a1610'],
        [0.1, '#4e2c1c'],
        [0.24, '#6a3f26'],
        [0.36, '#3a2018'],
        [1, '#1f110d'],
      ])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#120705', { seed: 'oak', cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.34, n: 512 })
      // a window on the moon
      const [cx, cy, r] = [left + 560, 330, 118]
      x.save()
      x.clip(disc(cx, cy, r))
      // The view is 260 square and the window 236 across, so it fills the round with 12 to spare
      // on each side.
      x.drawImage(
        layer(260, 260, (y) => {
          sky(y, 260, 260, MOOD.night, { sun: [0.62, 0.36, 34], seed: 'tea' })
          range(y, 'tea', 260, 250, 100, MOOD.night, { depth: 0.4, count: 4 })
        }),
        cx - 130,
        cy - 130,
      )
      // The lattice is drawn while the clip still holds, so its bars end at the round. The frame
      // follows after the restore and covers their ends.
      for (let i = -2; i <= 2; i++)
        t.line(`M${cx + i * 44} ${cy - r}L${cx + i * 44} ${cy + r}M${cx - r} ${cy + i * 44}L${cx + r} ${cy + i * 44}`, '#2a130c', 6)
      x.restore()
      t.line(disc(cx, cy, r), '#1c0d09', 16)
      t.line(disc(cx, cy, r), '#8a4a28', 10)
      t.line(disc(cx, cy, r + 7), C.gold, 2)
      // The things are 66 high and centred at 386, so they end at 419, one pixel into the shelf
      // that is painted over their feet at 418. The shelf stops at left + 416, short of the
      // window's frame.
      for (const [i, name] of (['wine', 'tea', 'gourd', 'vase', 'tea', 'wine'] as const).entries())
        put(x, name, left + 44 + i * 68, 386, 66)
      x.fillStyle = ramp(x, 0, 418, 0, 434, ['#c98a4a', '#5a3018'])
      x.fillRect(0, 418, left + 416, 14)
      for (const [px, s] of [
        [30, 1.1],
        [210, 0.9],
        [380, 1.1],
        [700, 0.9],
      ] as const)
        lamp(x, left + px, 222, s * 1.2)
      // its wall: panels between posts, lit from two lamps on the floor, and quiet enough for talk
      for (let py = 490; py < h; py += 330)
        for (let i = -1; i < 4; i++) {
          const [px, high] = [left + 6 + i * 240, 306]
          x.fillStyle = ramp(x, 0, py, 0, py + high, ['#2c1810', '#4a2a1b'])
          x.fillRect(px + 14, py, 200, high)
          // A dark line on the left and top and a lighter one on the right and bottom make the
          // panel look sunk into the wall.
          t.line(`M${px + 14} ${py + high}L${px + 14} ${py}L${px + 214} ${py}`, '#150a07', 5)
          t.line(`M${px + 214} ${py}L${px + 214} ${py + high}L${px + 14} ${py + high}`, '#7a4a2c', 2.4)
          t.line(`M${px + 36} ${py + 24}h156v${high - 48}h-156z`, alpha(C.gold, 0.22), 2)
        }
      for (const side of [-1, 1]) glow(x, w / 2 + side * 380, h - 330, 560, '#e08a3c', 0.34)
      // The veil reaches full strength at 640 and keeps it down to the foot. Painted last, it
      // calms the panels and the two glows together.
      x.fillStyle = ramp(x, 0, 430, 0, 640, [alpha('#140a07', 0), alpha('#140a07', 0.42)])
      x.fillRect(0, 430, w, h - 430)
    }),
  mask: (w: number, h: number, { n = 0 }: { n?: number }) =>
    layer(w, h, (x) => {
      // The mask sits slightly below the middle because marks such as those of rage reach higher
      // above the origin than the chin reaches below it.
      x.translate(w / 2, h / 2 + h * 0.03)
      x.scale(w / 100, w / 100)
      // A number past the end starts over: with 20 masks, 23 gives the same face as 3. Reordering
      // the list changes which face a number stands for. Negative numbers have no entry.
      drawMask(x, MASKS[n % MASKS.length]!)
    }),
  /** What somebody says; his head is on the side of its tail. */
  speech: (w: number, h: number, { color = '#f6ead0', right = false }: { color?: string; right?: boolean } = {}) =>
    layer(w, h, (x) => {
      // Mirrors the whole bubble, so one outline serves both speakers. Text is not part of the
      // picture and is not reversed by this.
      if (right) {
        x.translate(w, 0)
        x.scale(-1, 1)
      }
      // The tail points to y = 24 at a fixed distance from the top, whatever the height. The left
      // side runs from h - 16 up to 34, so a bubble should be more than 50 high or that edge folds
      // back on itself.
      const p = P(
        `M26 3L${w - 14} 3Q${w - 3} 3 ${w - 3} 14L${w - 3} ${h - 16}Q${w - 3} ${h - 5} ${w - 14} ${h - 5}L26 ${h - 5}Q15 ${h - 5} 15 ${h - 16}L15 34L3 24L15 17L15 14Q15 3 26 3Z`,
      )
      x.save()
      x.shadowColor = 'rgba(40,18,8,.5)'
      x.shadowBlur = 4
      x.shadowOffsetY = 2
      x.fillStyle = ramp(x, 0, 0, 0, h, [light(color, 0.3), color])
      x.fill(p)
      x.restore()
      x.strokeStyle = mix(dark(color, 0.4), '#8a5a2c', 0.5)
      x.lineWidth = 2
      x.stroke(p)
    }),

  /** Three who drink to each other under peach blossoms. */
  peachFeast: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    under(w, full, { above, top: '#7f9c9a', cx: 0.7, edge: 0.35, melts: true }, (x, h) => {
      // Spreading the mood into a new object gives this scene its own sky and ground colours while
      // `MOOD.dawn` stays as it is for others.
      const m = { ...MOOD.dawn, top: '#5b7f8c', ground: [mix('#f3e2bd', '#e9b8a4', 0.22), '#cf9f7c'] as [string, string] }
      sky(x, w, h, { ...m, sky: ['#8fa9a4', '#d9c7a4', '#f6dfb4'] }, { sun: [0.3, 0.42, 46], seed: 'feast' })
      range(x, 'feast1', w, h * 0.74, h * 0.36, m, { depth: 0.6, count: 6 })
      mist(x, w, h * 0.68, h * 0.3, m.mist, 0.8, 'feast')
      ground(x, w, h * 0.7, h * 0.32, m, 'feast')
      birds(x, w * 0.45, h * 0.2, 1.3, alpha(m.line, 0.6), 5, 'feast')
      branch(x, w, false, h / 400)
      const tall = h * 0.98
      // The order is the depth: the middle figure is painted first with his feet at 0.95 of the
      // height, then the two beside him at 1.02, lower and therefore nearer. The -1 turns the one
      // on the right to face the others.
      for (const [id, at, flip] of [
        ['guanyu', 0.635, 1],
        ['zhangfei', 0.485, 1],
        ['liubei', 0.785, -1],
      ] as const) {
        x.save()
        x.translate(w * at, h * (id === 'guanyu' ? 0.95 : 1.02) - tall)
        x.scale(flip, 1)
        // The row is copied with weapon and flags switched off, so the hero's own entry is not
        // touched. Drawing from -tall / 2 puts the figure's middle on the axis that `flip` mirrors
        // about, so turning him does not move him.
        x.drawImage(stand({ ...hero(id), weapon: undefined, flags: false }, tall, tall), -tall / 2, 0)
        x.restore()
      }
      const t = tools(x)
      // The table shares its centre, 0.635 of the width, with the middle figure and is painted
      // after all three, which seats them behind it.
      const [cx, y] = [w * 0.635, h * 0.84]
      t.cut(`M${cx - 118} ${y}L${cx + 118} ${y}L${cx + 106} ${y + 16}L${cx - 106} ${y + 16}Z`, '#8a4a28', { rim: 2, cut: 1 })
      for (const px of [-92, 84])
        t.cut(`M${cx + px} ${y + 16}L${cx + px + 10} ${y + 16}L${cx + px + 8} ${h}L${cx + px + 2} ${h}Z`, '#6a3520', { rim: 1.6, cut: 0 })
      put(x, 'wine', cx, y - 26, 66)
      put(x, 'cups', cx - 66, y - 14, 44)
      put(x, 'peach', cx + 62, y - 16, 46)
      const r = rng('feast')
      for (let i = 0; i < 70; i++) {
        x.fillStyle = alpha(r.pick(['#f6c9bf', '#efa59e', '#e58f86', '#fbe3d8']), r.range(0.5, 0.95))
        x.beginPath()
        x.ellipse(r() * w, h * r.range(0.1, 1), r.range(3, 7), r.range(2, 4), r() * TAU, 0, TAU)
        x.fill()
      }
    }),
  /** Grass under the trees, as high as a screen. */
  meadow: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The first colour matches the top of `peachFeast`, so a change to one shows against the
      // other.
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#7f9c9a', '#cfa884', '#9a7a58', '#4a3626'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#4a3222', { seed: 'meadow', cell: 64, octaves: 5, sx: 4, lo: 0.45, hi: 0.9, max: 0.3, n: 512 })
      const r = rng('meadow')
      for (let i = 0; i < 260; i++) {
        x.fillStyle = alpha(r.pick(['#f6c9bf', '#efa59e', '#e58f86', '#fbe3d8']), r.range(0.25, 0.7))
        x.beginPath()
        x.ellipse(r() * w, h * r.range(0.25, 1), r.range(4, 8), r.range(2, 5), r() * TAU, 0, TAU)
        x.fill()
      }
    }),
  /** A place at the table: its silk is bright while the guest is there. */
  guestRow: (w: number, h: number, { away = false }: { away?: boolean } = {}) =>
    layer(w, h, (x) => {
      const p = outline(w, h, 12, 'notch', 4)
      x.save()
      x.shadowColor = 'rgba(40,16,8,.6)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      x.fillStyle = '#fbf0d8'
      x.fill(p)
      x.restore()
      paperFill(x, p, w, h, away ? '#d3c4a4' : '#f8ecd0')
      x.save()
      x.clip(p)
      // The silk fades to its own colour at zero alpha and not to plain transparent black, so no
      // grey creeps in. Its end lies within the 170 that are filled, which leaves no visible edge.
      x.fillStyle = away ? ramp(x, 0, 0, 150, 0, ['#7d7464', alpha('#7d7464', 0)]) : ramp(x, 0, 0, 170, 0, ['#3f8468', alpha('#3f8468', 0)])
      x.fillRect(0, 0, 170, h)
      // The blossoms are faint, half size and mirrored in from the right corner. The restore below
      // takes back alpha, scale and clip together; the border needs that, or it would come out
      // pale and cut to half its width.
      if (!away) {
        x.globalAlpha = 0.5
        x.translate(w, -8)
        x.scale(-0.5, 0.5)
        branch(x, 10, true, 0.8)
      }
      x.restore()
      x.strokeStyle = away ? '#7d6a52' : '#a5722c'
      x.lineWidth = 2.4
      x.stroke(p)
    }),
  /** A single blossom leaf on the wind. */
  blossomLeaf: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Everything is a share of w and h, so the leaf fits any size. One control point lies at
      // 1.02 of the height, yet the curve itself stays well inside the layer.
      x.fillStyle = ramp(x, 0, 0, w, h, ['#fde4dc', '#e88f88'])
      x.fill(
        P(
          `M${w * 0.08} ${h * 0.55}C${w * 0.2} ${h * 0.05} ${w * 0.75} 0 ${w * 0.94} ${h * 0.34}C${w * 0.9} ${h * 0.85} ${w * 0.35} ${h * 1.02} ${w * 0.08} ${h * 0.55}Z`,
        ),
      )
    }),
  /** An empty seat at the table. */
  emptySeat: (w: number, h: number) =>
    layer(w, h, (x) => {
      glow(x, w / 2, h * 0.55, w * 0.46, '#f3c98a', 0.5)
      const t = tools(x)
      const y = h * 0.72
      t.cut(`M${w * 0.2} ${y}L${w * 0.8} ${y}L${w * 0.77} ${y + 14}L${w * 0.23} ${y + 14}Z`, '#9a5a34', { rim: 2, cut: 1 })
      for (const px of [0.27, 0.7])
        t.cut(`M${w * px} ${y + 14}L${w * px + 10} ${y + 14}L${w * px + 8} ${h - 6}L${w * px + 2} ${h - 6}Z`, '#7a4224', {
          rim: 1.6,
          cut: 0,
        })
      // Each thing is centred a little less than half its size above the table, so its foot
      // overlaps the edge: wine is 0.44 h high and centred 0.2 h up, which sinks it 0.02 h and
      // keeps it from floating.
      put(x, 'wine', w * 0.5, y - h * 0.2, h * 0.44)
      put(x, 'cups', w * 0.31, y - h * 0.1, h * 0.26)
      put(x, 'peach', w * 0.7, y - h * 0.11, h * 0.28)
    }),

  /** The curtain behind whoever shows himself. */
  wardrobe: (
    w: number,
    full: number,
    { above = 0, color = '#6a3a6e', foot = 0.86 }: { above?: number; color?: string; foot?: number } = {},
  ) =>
    under(w, full, { above, top: dark(color, 0.72) }, (x, h) => {
      const floor = h * foot
      x.fillStyle = ramp(x, 0, 0, 0, floor, [dark(color, 0.7), dark(color, 0.2), light(color, 0.3), light(color, 0.1)])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, dark(color, 0.6), { seed: 'silk', cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.35, n: 512 })
      // The circle of light is tied to the floor line and not to the height, so it moves with
      // `foot`. With h = 500 and foot 0.86 the floor is at 430, the centre at about 241 and the
      // radius about 181.
      const [cx, cy, r] = [w / 2, floor * 0.56, floor * 0.42]
      glow(x, cx, cy, r * 2.2, '#ffe2a4', 0.85, r * 0.4)
      x.save()
      x.globalAlpha = 0.4
      for (const [px, py, s] of [
        [0.22, 0.25, 1.2],
        [0.77, 0.2, 1],
        [0.16, 0.72, 0.9],
        [0.86, 0.67, 1.1],
      ] as const)
        cloud(x, w * px, floor * py, s, alpha(light(color, 0.5), 0.7), C.goldLight)
      x.restore()
      x.fillStyle = ramp(x, 0, floor, 0, h, ['#8a4a28', '#4a2214', '#22100b'])
      x.fillRect(0, floor, w, h - floor)
      x.fillStyle = foil(x, w, 4)
      x.fillRect(0, floor, w, 4)
      const inset = (w - 720) / 2
      x.save()
      // The curtain is 760 wide and starts 20 outside the 720 stage on either side, and it hangs a
      // twentieth past the floor line so that its hem lies on the boards.
      x.translate(inset - 20, 0)
      wings(x, 760, floor * 1.05, mix(color, '#8a2018', 0.6))
      x.restore()
      // Under a strip the lamps hang at a share of the floor's height; without one they sit at a
      // fixed 30 from the top, close under the edge.
      for (const px of [0.21, 0.79]) lamp(x, inset + 720 * px, above ? floor * 0.16 : 30, 1)
    }),
  /** The same in a gold line, to hang in a window. */
  hangingStage: (w: number, h: number, { color }: { color?: string } = {}) => rimmed(w, h, LETTERS.wardrobe(w, h, { color })),
  /** A mirror of polished bronze; the middle is free for a face. */
  bronzeMirror: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The disc is sized by the width alone and the stand fills what is left. At w = 200 the
      // radius is 88 and the stand begins at 180, so the layer has to be clearly higher than it is
      // wide.
      const [cx, r] = [w / 2, w * 0.44]
      const cy = r + 12
      t.cut(`M${cx - 18} ${cy + r - 8}L${cx + 18} ${cy + r - 8}L${cx + 26} ${h - 26}L${cx - 26} ${h - 26}Z`, C.gold, { rim: 2.4, cut: 1 })
      t.cut(`M${cx - w * 0.3} ${h - 28}L${cx + w * 0.3} ${h - 28}L${cx + w * 0.36} ${h - 4}L${cx - w * 0.36} ${h - 4}Z`, '#8a4a28', {
        rim: 2.4,
        cut: 1.2,
      })
      glow(x, cx, cy, r * 1.14, '#ffdf9a', 0.7, r * 0.7)
      // The inner circle runs against the outer one, so the nonzero fill rule leaves the middle
      // open. The `moveTo` starts it afresh; without it a line would join the two circles.
      const ring = new Path2D()
      ring.arc(cx, cy, r, 0, TAU)
      ring.moveTo(cx + r * 0.72, cy)
      ring.arc(cx, cy, r * 0.72, 0, TAU, true)
      t.cut(ring, '#b9823a', { rim: 3, cut: 1.4 })
      // Sixteen ornaments sit at 0.86 of the radius, midway between the inner edge at 0.72 and the
      // rim. Odd places get tufts, cinnabar at 1, 5, 9 and green at 3, 7, 11; even ones get curls
      // that turn in alternate directions.
      for (let i = 0; i < 16; i++) {
        const a = (i / 16) * TAU
        if (i % 2) t.pom(cx + Math.cos(a) * r * 0.86, cy + Math.sin(a) * r * 0.86, 7, i % 4 > 1 ? '#58a184' : C.cinnabar)
        else t.curl(cx + Math.cos(a) * r * 0.86 - 5, cy + Math.sin(a) * r * 0.86 + 4, 0.9, i % 4 ? 1 : -1, C.goldLight)
      }
      x.fillStyle = ramp(x, cx - r, cy - r, cx + r, cy + r, ['#f8efd2', '#bfc9b8', '#6f8f8c', '#d9cfa8'])
      x.fill(disc(cx, cy, r * 0.72))
      t.line(disc(cx, cy, r * 0.72), '#2a140d', 3)
    }),

  /** Half of a tally in the shape of a tiger; only the other half of the same one fits. */
  tallyHalf: (w: number, h: number, { right = false }: { right?: boolean } = {}) =>
    layer(w, h, (x) => {
      const size = h * 1.45
      // The break lies 10 inside the edge where the halves meet. Since its teeth swing 9 to either
      // side, they stay within the layer.
      const from = right ? 10 : w - 10
      // Both halves use the same seven points around `from`, so the teeth match. At w = 100 the
      // left half breaks at 90 and the right at 10, and the break closes when the right picture is
      // laid 80 to the right of the left one.
      const jag = [0, 0.18, 0.34, 0.5, 0.66, 0.82, 1].map((y, i) => `L${from + (i % 2 ? 9 : -9)} ${y * h}`).join('')
      const far = right ? w + 20 : -20
      x.clip(P(`M${far} 0${jag}L${far} ${h}Z`))
      // The emblem is centred on the break itself, so each half keeps its own side of one and the
      // same tiger.
      put(x, 'tally', from, h / 2, size)
    }),
  /** A thing that can be on or off: its lamp tells. */
  lampDisc: (w: number, h: number, { emblem: of, on = false }: { emblem: EmblemName; on?: boolean }) =>
    layer(w, h, (x) => {
      const [cx, cy, r] = [w / 2, h / 2, w * 0.41]
      if (on) glow(x, cx, cy, w * 0.5, '#ffc25a', 1, r * 0.7)
      x.fillStyle = on ? ramp(x, 0, 0, 0, h, ['#fff4cf', '#f2b95a', '#b5622a']) : ramp(x, 0, 0, 0, h, ['#5a4a42', '#33261f'])
      const p = disc(cx, cy, r)
      x.fill(p)
      tools(x).line(p, '#1c0d09', 7)
      x.strokeStyle = on ? foil(x, w, h) : '#7d6a58'
      x.lineWidth = 3.6
      x.stroke(p)
      // The dimming is set after the disc and its rim, so when the lamp is off only the emblem
      // fades. `put` saves and restores the pen but leaves this alpha in force.
      x.globalAlpha = on ? 1 : 0.42
      put(x, of, cx, cy, r * 1.5)
    }),

  /** The steward's room: accounts, scrolls, a lamp, and himself behind his desk. */
  countingRoom: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    under(w, full, { above, top: '#1c100c', cx: 0.36 }, (x, h) => {
      const t = tools(x)
      const left = (w - 720) / 2
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#1c100c', '#4a2c1c', '#6b4024'])
      x.fillRect(0, 0, w, h)
      texture(x, w, h, '#140805', { seed: 'oak', cell: 64, octaves: 5, lo: 0.5, hi: 0.9, max: 0.35, n: 512 })
      const things: EmblemName[] = [
        'scroll',
        'slips',
        'book',
        'letter',
        'pouch',
        'scroll',
        'tea',
        'book',
        'slips',
        'seal',
        'scroll',
        'chest',
      ]
      for (const [row, y] of [h * 0.3, h * 0.56].entries()) {
        // Eleven things at 84 apart overlap the 720 stage on both sides. The second row starts
        // five further along the list and wraps after twelve, so the same thing does not stand
        // right above itself.
        for (let i = 0; i < 11; i++) {
          x.save()
          x.globalAlpha = 0.72
          put(x, things[(i + row * 5) % things.length]!, left - 70 + i * 84, y - 32, 62)
          x.restore()
        }
        x.fillStyle = ramp(x, 0, y, 0, y + 12, ['#b9783e', '#5a3018'])
        x.fillRect(0, y, w, 12)
      }
      // The veil goes over wall and shelves before the light and the steward are painted, which
      // pushes the shelves back and leaves him bright.
      x.fillStyle = 'rgba(20,9,5,.42)'
      x.fillRect(0, 0, w, h)
      glow(x, left + 170, h * 0.5, h * 0.8, '#ffcf7a', 0.85)
      const size = h * 1.02
      // He is painted before the desk, whose top at 0.84 of the height then hides the lower part
      // of his figure.
      x.drawImage(portrait(STEWARD, size, size, { ground: false, scale: h / 176, top: 0.02 }), left + 165 - size * 0.5, h * 0.05)
      x.fillStyle = ramp(x, 0, h * 0.84, 0, h, ['#d59a55', '#8a4a28', '#3a1a10'])
      x.fillRect(0, h * 0.84, w, h * 0.16)
      x.fillStyle = foil(x, w, 3)
      x.fillRect(0, h * 0.84, w, 3)
      put(x, 'book', left + 306, h * 0.82, h * 0.2, -0.08)
      put(x, 'coins', left + 52, h * 0.83, h * 0.16)
      t.line(`M${left + 352} ${h * 0.88}L${left + 372} ${h * 0.66}`, '#3a2015', 5)
    }),

  /** The same in a gold line, to hang in a window. */
  hangingRoom: (w: number, h: number) => rimmed(w, h, LETTERS.countingRoom(w, h)),
  /** A line of a ledger, beside its binding. */
  ledgerLine: (w: number, h: number, { color = '#27486a' }: { color?: string } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const p = outline(w - 6, h - 8, 7, 'round')
      x.translate(3, 2)
      x.save()
      x.shadowColor = 'rgba(12,5,3,.65)'
      x.shadowBlur = 5
      x.shadowOffsetY = 3
      x.fillStyle = '#f6ead0'
      x.fill(p)
      x.restore()
      paperFill(x, p, w, h, '#f8edd4')
      x.save()
      x.clip(p)
      x.fillStyle = ramp(x, 0, 0, 44, 0, [dark(color, 0.35), color])
      x.fillRect(0, 0, 44, h)
      // The stitches repeat every 30 from 16 down to the foot, so the binding fits any height.
      // They stay inside its 44 pixels, and the clip cuts the last one at the paper's edge.
      for (let y = 16; y < h; y += 30) t.line(`M6 ${y}L38 ${y}M38 ${y}L38 ${y + 30}`, '#f0dcae', 3)
      for (const px of [56, w - 190]) t.line(`M${px} 0L${px} ${h}`, alpha('#b3392a', 0.5), 2)
      x.restore()
      t.line(p, '#7a5630', 2)
    }),
  /** The road on which couriers race; its riders are pictures of their own. */
  raceRoad: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    under(w, full, { above, top: '#5c2a2a', cx: 0.7 }, (x, h) => {
      const m = MOOD.dusk
      sky(x, w, h * 0.8, m, { sun: [0.78, 0.42, 60], seed: 'race' })
      range(x, 'race1', w, h * 0.62, h * 0.36, m, { depth: 0.55, count: 6 })
      mist(x, w, h * 0.56, h * 0.24, m.mist, 0.8, 'race')
      range(x, 'race2', w, h * 0.68, h * 0.16, m, { depth: 0.2, count: 8 })
      ground(x, w, h * 0.6, h * 0.42, m, 'race')
      const [t, r] = [tools(x), rng('race')]
      // Pennants stand 104 apart from just outside the left edge, so the row looks as if it goes
      // on; at w = 1080 there are eleven.
      for (let px = -20; px < w; px += 104) {
        const y = h * 0.68
        t.line(`M${px} ${y}L${px} ${y - 78}`, '#2a140d', 5)
        t.cut(
          `M${px} ${y - 78}L${px + 44} ${y - 70}L${px + 32} ${y - 58}L${px + 44} ${y - 42}L${px} ${y - 40}Z`,
          r.pick(['#b92b20', '#c9832e', '#2c6796']),
          {
            rim: 1.5,
            cut: 0.9,
          },
        )
      }
      for (let i = 0; i < 46; i++) {
        const [px, y] = [r() * w, h * r.range(0.72, 1)]
        t.line(`M${px} ${y}L${px + r.range(30, 110)} ${y}`, alpha('#fff0cf', r.range(0.1, 0.28)), 3)
      }
    }),
  /** A horse at the gallop, with dust behind it; `at`: a moment of its stride, from 0 to 1. */
  racer: (w: number, h: number, { at = 0, color = '#a84a2e', cloth = '#2c6796' }: { at?: number; color?: string; cloth?: string } = {}) =>
    layer(w, h, (x) => {
      // The moment of the stride is part of the seed, so the dust is named anew for each picture
      // of the gallop.
      const r = rng(`dust${at}`)
      for (let i = 0; i < 6; i++) glow(x, r.range(0.02, 0.3) * w, h * r.range(0.78, 0.95), h * r.range(0.08, 0.17), '#f0d9ac', 0.6)
      // The dust is placed in plain pixels, so it has to come before this shift. From here the
      // origin is near the ground under the horse, and 200 units make the full height.
      x.translate(w * 0.52, h * 0.95)
      x.scale(h / 200, h / 200)
      drawSteed(x, { color, cloth }, at)
    }),

  /** The night sky, with the river of stars and the seven of the northern dipper. */
  starField: (w: number, full: number, { above = 0 }: { above?: number } = {}) =>
    under(w, full, { above, top: '#131c3c', cx: 0.6 }, (x, h) => {
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#131c3c', '#2a3a6e', '#5f5a9a', '#b98aa8'])
      x.fillRect(0, 0, w, h)
      const [t, r] = [tools(x), rng('stars')]
      // The river is 26 soft glows along a slant from 0.1 w, 0.62 h up to 0.95 w, 0.12 h, each
      // thrown up to 24 off the line so that it does not look drawn with a ruler.
      for (let i = 0; i < 26; i++)
        glow(x, w * (0.1 + i * 0.034), h * (0.62 - i * 0.02) + r.range(-24, 24), r.range(50, 110), '#c9c4f0', 0.2)
      for (let i = 0; i < 260; i++) {
        x.fillStyle = alpha('#fff6dc', r.range(0.15, 0.9))
        const size = r.range(1, 3.4)
        x.fillRect(r() * w, r() * h * 0.9, size, size)
      }
      const dipper = [
        [0.16, 0.4],
        [0.24, 0.34],
        [0.31, 0.39],
        [0.385, 0.46],
        [0.4, 0.62],
        [0.5, 0.66],
        [0.52, 0.5],
      ].map(([px, py]) => [w * px!, h * py!] as const)
      // The line runs through all seven stars and then back to the fourth, which closes the last
      // four into the bowl and leaves the first three as the handle.
      t.line(`M${dipper.map((at) => at.join(' ')).join('L')}L${dipper[3]!.join(' ')}`, alpha('#ffe9b0', 0.55), 3)
      for (const [px, py] of dipper) {
        glow(x, px, py, 30, '#ffe9b0', 0.9)
        t.fill(
          `M${px} ${py - 13}Q${px + 2} ${py - 2} ${px + 13} ${py}Q${px + 2} ${py + 2} ${px} ${py + 13}Q${px - 2} ${py + 2} ${px - 13} ${py}Q${px - 2} ${py - 2} ${px} ${py - 13}Z`,
          '#fffbea',
        )
      }
      // The hills come last and cover the stars that fall near the foot.
      range(x, 'stars', w, h * 1.04, h * 0.24, MOOD.night, { depth: 0.2, count: 7 })
    }),
  /** A place in the sky for one hero, until he takes it. */
  starSlot: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = outline(w, h, 16, 'notch', 5)
      x.save()
      x.clip(p)
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#1b2a4a', '#2f4f7a', '#8a6a9a'])
      x.fillRect(0, 0, w, h)
      const r = rng('slot')
      for (let i = 0; i < 60; i++) {
        x.fillStyle = alpha('#fff6dc', r.range(0.2, 0.9))
        x.fillRect(r() * w, r() * h, r.range(1, 3), r.range(1, 3))
      }
      glow(x, w / 2, h * 0.5, w * 0.5, '#ffe2a4', 0.6)
      // The clip has to go before the border is stroked, or the outer half of both lines would be
      // lost. The gold lies on a wider dark line and leaves 1.8 of it showing on either side.
      x.restore()
      x.strokeStyle = '#140a08'
      x.lineWidth = 7
      x.stroke(p)
      x.strokeStyle = foil(x, w, h)
      x.lineWidth = 3.4
      x.stroke(p)
      cloudCorners(x, w, h, 16, 0.8, alpha(C.goldLight, 0.75), 1.7)
    }),
}
