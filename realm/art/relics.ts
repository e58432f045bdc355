// The great artifacts, large and each in a light of its own that moves. One round of it takes `now` from 0 to 1.
import { alpha, C, dark, glow, layer, light, mix, P, type Pen, ramp, rng, sym, TAU, type Tools, text, tools } from './kit'
import { box, disc, GOLD, IVORY, JADE, put, RED, STEEL, thin } from './shapes'

/**
 * Swings from -1 to 1 and back once a round. `shift` is a part of a round: with 0.25 the peak
 * comes at `now` 0, not at 0.25. Since 0 and 1 give the same value, whatever hangs on it closes
 * its loop without a jump.
 */
const wave = (now: number, shift = 0) => Math.sin(TAU * (now + shift))
/**
 * How far something has come on its own way, if it starts `shift` rounds ahead. Only the fraction
 * counts: 0.8 with a shift of 0.37 gives 0.17. It falls from nearly 1 back to 0 once a round, so
 * its users must be invisible at both ends.
 */
const turn = (now: number, shift: number) => (now + shift) % 1

/** Breathes behind it, with rays that go round slowly. */
const halo = (x: Pen, now: number, color: string) => {
  // Relics are drawn about 0,0 in a square 200 units wide, so a radius of 99 just fits into the
  // picture.
  glow(x, 0, 0, 99, color, 0.62 + 0.1 * wave(now))
  glow(x, 0, 0, 60, light(color, 0.6), 0.6)
  x.save()
  // One round turns the rays by an eighth of a circle. Long and short ones alternate, so the
  // pattern of 16 repeats after two rays, which is that same eighth, and the last moment joins the
  // first.
  x.rotate((now * TAU) / 8)
  for (let i = 0; i < 16; i++) {
    // These turns add up from ray to ray; the save and restore around the loop keep them from
    // whatever is drawn next.
    x.rotate(TAU / 16)
    const far = i % 2 ? 94 : 80
    x.fillStyle = ramp(x, 0, -30, 0, -far, [alpha(light(color, 0.7), 0), alpha(light(color, 0.6), 0.5), alpha(color, 0)])
    x.fill(P(`M-2 -30L${i % 2 ? -7 : -4} ${-far}L${i % 2 ? 7 : 4} ${-far}L2 -30Z`))
  }
  x.restore()
}
/**
 * `foot` is the y of its base, `half` half its width there, `high` how far it rises, and `lean`
 * how far its tip stands to the side.
 */
type Tongue = readonly [cx: number, foot: number, half: number, high: number, lean: number]
/** Tongues that melt into one fire: dark outside, bright at its core. */
const fire = (x: Pen, tongues: Tongue[], color: string) => {
  // Colour is the outer loop and tongue the inner one: every tongue gets its dark layer before any
  // gets a brighter one. The other way round, the dark edge of one tongue would lie over the
  // bright core of its neighbour.
  for (const [k, paint] of [
    [1.18, dark(color, 0.5)],
    [1, color],
    [0.68, mix(color, '#ffd257', 0.65)],
    [0.38, '#fff6d2'],
  ] as const)
    for (const [cx, foot, half, high, lean] of tongues) {
      // All three shrink with `k`, but the foot stays. A tongue 10 half wide, 50 high and leaning
      // 14 has a core of 3.8, 19 and 5.3 at 0.38.
      const [wide, up, tip] = [half * k, high * k, cx + lean * k]
      x.fillStyle = paint
      x.fill(
        P(
          `M${cx - wide} ${foot}C${cx - wide * 1.6} ${foot - up * 0.5} ${tip - wide * 0.3} ${foot - up * 0.6} ${tip} ${foot - up}C${tip + wide * 0.5} ${foot - up * 0.55} ${cx + wide * 1.5} ${foot - up * 0.4} ${cx + wide} ${foot}C${cx + wide * 0.5} ${foot + wide} ${cx - wide * 0.5} ${foot + wide} ${cx - wide} ${foot}Z`,
        ),
      )
    }
}
/** Sparks rise, snow falls. */
const motes = (x: Pen, now: number, color: string, falls = false) => {
  // The seed is the same at each call, so a mote keeps its place, sway and size from picture to
  // picture and only its phase moves on. The order of the draws below belongs to this: one more or
  // one less changes all that follow.
  const chance = rng('motes')
  for (let i = 0; i < 18; i++) {
    const [at, phase, sway, size] = [chance.range(-78, 78), turn(now, chance()), chance.range(3, 9), chance.range(1, 2.3)]
    const y = falls ? -92 + 184 * phase : 88 - 180 * phase
    // Nothing at the start and at the end of its way, largest in the middle. That hides the leap
    // from one end back to the other.
    const r = size * Math.sin(Math.PI * phase)
    const cx = at + sway * wave(phase, at)
    glow(x, cx, y, r * 4, color, 0.8)
    x.fillStyle = '#fffbe8'
    x.beginPath()
    x.arc(cx, y, r, 0, TAU)
    x.fill()
  }
}
/** Four points of light. */
const star = (x: Pen, cx: number, cy: number, r: number) => {
  // Callers cut a wave off at 0 for the size, so for half of each round there is no star to draw.
  if (r <= 0) return
  glow(x, cx, cy, r, '#fff6d0', 0.9)
  x.fillStyle = '#fffdf2'
  // All four curves bend towards the centre, which makes the sides hollow and the points sharp.
  x.fill(
    P(`M${cx} ${cy - r}Q${cx} ${cy} ${cx + r} ${cy}Q${cx} ${cy} ${cx} ${cy + r}Q${cx} ${cy} ${cx - r} ${cy}Q${cx} ${cy} ${cx} ${cy - r}Z`),
  )
}
/** A band of silk, and how far its end swings outwards. */
const silk = (t: Tools, cx: number, cy: number, wide: number, swing: number, color: string) => {
  // The sign of `wide` says to which side the band falls, its amount how far: 0.9 with a swing of
  // 7 ends 26.8 out. Only the sign goes into the scale, so lines keep their thickness. `wide` must
  // not be 0, which would press the band flat.
  t.x.save()
  t.x.translate(cx, cy)
  t.x.scale(Math.sign(wide), 1)
  const end = 22 * Math.abs(wide) + swing
  t.cut(`M-5 0C20 10 ${swing / 2 - 6} 30 ${end - 7} 54L${end - 1} 48L${end + 8} 56C${swing / 2 + 12} 30 36 14 6-4Z`, color, {
    ...thin,
    motif: () => t.line(`M0 0C28 12 ${swing / 2 + 2} 30 ${end} 52`, light(color, 0.45), 1.2),
  })
  t.x.restore()
}
const shard = (t: Tools, cx: number, cy: number, size: number, angle: number, color: string) =>
  put(t, angle, cx, cy, size, () => {
    t.cut('M0-16L6-4L4 12L-4 12L-6-3Z', mix(color, '#ffffff', 0.45), thin)
    t.line('M0-14L1 10M1-2L5-4', '#ffffff', 1)
  })

/**
 * What sets the variants of one relic apart; the drawing itself is shared.
 */
interface Look {
  /** Of its light. */
  color: string
  /**
   * Ice in place of flames or rocks, and motes that fall. The sword and the seal heed it, the
   * mirror does not.
   */
  frost?: boolean
  /**
   * Moon and stars in the glass in place of the sun. Only the mirror heeds it.
   */
  night?: boolean
}
/**
 * Draws a whole relic about 0,0 within 100 units to each side, for one moment. It keeps nothing
 * between calls: all movement comes from `now`.
 */
type Draw = (t: Tools, now: number, look: Look) => void

/**
 * Used twice, as the shape that is cut and as the clip for what shines on it, so both agree. It
 * reaches from 34 at the guard to -95 at the point.
 */
const BLADE = P('M-9 34L-11-58L0-95L11-58L9 34Z')
/**
 * Painted from back to front: halo, fire or ice, tassel, blade, then grip and guard over the
 * joint. All but halo and motes lie inside the tilt, so the sparks still rise straight up.
 */
const sword: Draw = (t, now, { color, frost }) => {
  const { x } = t
  halo(x, now, color)
  put(t, 0.3, 2, 4, 0.88, () => {
    // Twelve places, left and right by turns, from 34 up to -65 along the blade. Steps of 0.37
    // spread the phases, so that neighbours do not flare together.
    const sides = Array.from({ length: 12 }, (_, i) => ({ side: i % 2 ? 1 : -1, y: 34 - i * 9, phase: turn(now, i * 0.37) }))
    if (frost) for (const { side, y } of sides) shard(t, side * 13, y, 0.9 + 0.16 * wave(now, y), side * 0.9, color)
    else
      fire(
        x,
        sides.map(({ side, y, phase }) => {
          // A tongue grows from nothing and dies to nothing while it moves outwards and up. At
          // phase 0.5 it is 10 half wide and 50 high, 13.5 from the middle line and leaning 7
          // further out.
          const size = Math.sin(Math.PI * phase)
          return [side * (9 + 9 * phase), y - 18 * phase, 10 * size, 50 * size, side * 14 * (1 - phase)] as const
        }),
        color,
      )
    // the tassel swings behind the grip
    const swing = 7 * wave(now, 0.1)
    // Drawn before blade and grip, so that it hangs behind them.
    put(t, 0, 0, 76, 0.66, () => {
      for (const side of [-1, 1]) silk(t, 0, 0, side * 0.9, swing, side < 0 ? dark(RED, 0.25) : RED)
    })
    t.cut(BLADE, mix(STEEL, color, 0.12), { rim: 1.8, cut: 1 })
    x.save()
    x.clip(BLADE)
    x.fillStyle = alpha('#ffffff', 0.5)
    // Lights the left half only; the clip trims the rectangle to the blade.
    x.fillRect(-12, -96, 12, 132)
    t.line('M0-92L0 34', dark(STEEL, 0.45), 1.2)
    // seven stars, which light up one after the other
    for (let i = 0; i < 7; i++) {
      // The shift is negative, so each star comes a tenth of a round after the one below it: the
      // first is brightest at 0.25, the seventh at 0.85. Below 0 the wave is cut off, and the star
      // stays dim for half the round.
      const lit = Math.max(0, wave(now, -i / 10))
      const [cx, cy] = [i % 2 ? 3.4 : -3.4, 22 - i * 13]
      glow(x, cx, cy, 5 + 5 * lit, color, 0.5 + 0.5 * lit)
      t.dot(cx, cy, 2, mix(color, '#fff8d8', lit))
    }
    // and a gleam that runs up to the point
    const at = 60 - 220 * now
    // `at` runs from 60 to -160. The slanted band reaches 22 to either side of it, so it lies
    // wholly below the blade at 0 and wholly above the point at 1, and its return is not seen.
    x.fillStyle = ramp(x, 0, at + 16, 0, at - 16, [alpha('#ffffff', 0), alpha('#ffffff', 0.95), alpha('#ffffff', 0)])
    x.fill(P(`M-12 ${at + 22}L12 ${at + 8}L12 ${at - 22}L-12 ${at - 8}Z`))
    // Ends the clip; grip, pommel and guard would otherwise be cut off at the blade's outline.
    x.restore()
    // grip, pommel and guard
    t.cut(box(-5.5, 42, 11, 34, 2), '#7a1f1a', {
      ...thin,
      motif: () => t.line('M-6 48L6 54M-6 55L6 61M-6 62L6 68M-6 69L6 75', C.goldLight, 1.4),
    })
    t.cut(disc(0, 79, 8), GOLD, thin)
    t.dot(0, 79, 3.4, RED)
    t.cut(sym('M0 28C10 30 14 24 22 22C34 18 40 26 35 33C32 37 27 35 28 31C20 34 16 46 0 46'), GOLD, { rim: 1.8, cut: 1 })
    t.curl(12, 38, 0.62, 1)
    t.curl(-12, 38, 0.62, -1)
    t.pom(0, 37, 6, frost ? color : RED)
    // Shines from 0.62 of a round until 0.12 of the next, so it is already growing when the gleam
    // gets to the point at about 0.7.
    star(x, 0, -93, 22 * Math.max(0, wave(now, 0.38)))
  })
  motes(x, now, color, frost)
}

/**
 * Each number holds three lines as bits: a set bit is a whole line, a clear one a broken line, and
 * the lowest bit is the outermost. 3 is whole, whole, broken. Numbers that face each other add up
 * to 7, so each line meets its opposite across the glass.
 */
const TRIGRAMS = [7, 3, 5, 1, 0, 4, 2, 6]
/**
 * Silk and frame come first, then the ring of signs, then the landscape inside a clip, and last
 * the rim, which covers the clip's edge.
 */
const mirror: Draw = (t, now, { color, night }) => {
  const { x } = t
  halo(x, now, color)
  // silk on both sides
  for (const side of [-1, 1]) {
    const swing = 5 * wave(now, side / 5)
    // The broad band and the narrow one get opposite swings, so they part and close again.
    silk(t, side * 58, 36, side, swing, RED)
    silk(t, side * 50, 44, side * 0.5, -swing, dark(RED, 0.2))
  }
  t.cut(
    sym(
      'M0-82C12-82 12-74 22-74C34-78 40-66 50-60C64-58 62-46 70-36C82-30 74-18 78-6C86 6 74 14 74 24C74 38 62 38 56 48C50 60 38 56 28 64C18 74 10 68 0 74',
    ),
    '#b8863a',
    {
      rim: 2,
      cut: 1.2,
    },
  )
  t.cut(disc(0, -4, 69), GOLD, { rim: 1.8, cut: 1.1 })
  t.cut(disc(0, -4, 65), night ? '#2a2352' : '#1f4a4c', thin)
  // the trigrams wander round the glass
  for (const [i, lines] of TRIGRAMS.entries())
    put(t, ((i + now) * TAU) / 8, 0, -4, 1, () => {
      // Depends on where a sign stands, not on which it is: 1 at the top, 0 at the bottom. A sign
      // brightens as it climbs and dims as it goes down.
      const lit = 0.5 + 0.5 * Math.cos((TAU * (i + now)) / 8)
      for (const n of [0, 1, 2]) {
        const y = -62 + n * 4.4
        const whole = lines & (1 << n)
        t.line(whole ? `M-8 ${y}L8 ${y}` : `M-8 ${y}L-2.4 ${y}M2.4 ${y}L8 ${y}`, mix('#b98a3c', '#fffbe0', lit), 2.2)
      }
    })
  const glass = disc(0, -4, 48)
  t.cut(glass, night ? '#2c2a66' : '#8ecbd4', { rim: 2, cut: 0 })
  x.save()
  // Everything from the sky to the gleam is drawn larger than the glass and relies on this clip.
  x.clip(glass)
  x.fillStyle = ramp(x, 0, -54, 0, 46, night ? ['#1c1b4a', '#4a3f8c', '#a887d8'] : ['#4f9fb6', '#a9dce0', '#fdf3d2'])
  x.fillRect(-50, -56, 100, 104)
  const [sunX, sunY] = night ? [14, -26] : [-14, -24]
  glow(x, sunX, sunY, 34, night ? '#e8dcff' : '#fff3c0', 0.9 + 0.1 * wave(now))
  t.dot(sunX, sunY, 12, night ? '#fbf6ff' : '#fffbe2')
  if (night) {
    // A fixed seed, so the stars keep their places while only their size twinkles.
    const chance = rng('stars')
    for (let i = 0; i < 16; i++) {
      const [cx, cy, shift] = [chance.range(-46, 46), chance.range(-50, 0), chance()]
      t.dot(cx, cy, 0.7 + 0.8 * Math.max(0, wave(now, shift)), '#fff')
    }
  }
  // snow on the mountain at the world's middle
  const rock = night ? '#35306e' : '#3f7f93'
  // The two outer peaks are paler and come first; the high one in the middle, in the full colour
  // of the rock, is painted over them.
  for (const [cx, wide, high, shade] of [
    [-28, 30, 34, 0.25],
    [30, 34, 40, 0.2],
    [2, 34, 62, 0],
  ] as const) {
    x.fillStyle = light(rock, shade)
    x.fill(P(`M${cx - wide} 48L${cx} ${46 - high}L${cx + wide} 48Z`))
    x.fillStyle = '#fbffff'
    const top = 46 - high
    x.fill(
      P(
        `M${cx} ${top}L${cx + wide * 0.32} ${top + high * 0.34}L${cx + 4} ${top + high * 0.24}L${cx - 3} ${top + high * 0.4}L${cx - wide * 0.3} ${top + high * 0.32}Z`,
      ),
    )
  }
  // clouds pass before it, and come back on the other side
  for (const [y, size, shift] of [
    [14, 1, 0],
    [28, 1.25, 0.5],
    [38, 1.1, 0.2],
  ] as const) {
    // Goes from -84 to 84. The largest cloud reaches 32.5 to each side of that, and the glass ends
    // at 48, so every cloud is out of sight when it leaps back.
    const cx = -84 + 168 * turn(now, shift)
    x.fillStyle = alpha(night ? '#cdbdf2' : '#ffffff', 0.86)
    x.fill(
      P(
        `M${cx - 26 * size} ${y}c${4 * size} ${-9 * size} ${14 * size} ${-8 * size} ${17 * size} ${-3 * size}c${4 * size} ${-10 * size} ${20 * size} ${-8 * size} ${20 * size} ${1 * size}c${8 * size} ${-3 * size} ${15 * size} 0 ${15 * size} ${5 * size}Z`,
      ),
    )
  }
  // a gleam goes over the glass
  const at = -110 + 300 * now
  // The light has left the glass before 0.6 of the round; for the rest of it the glass is still.
  x.fillStyle = ramp(x, at, 0, at + 34, 0, [alpha('#ffffff', 0), alpha('#ffffff', 0.62), alpha('#ffffff', 0)])
  x.fill(P(`M${at + 20} -60L${at + 54} -60L${at + 14} 52L${at - 20} 52Z`))
  x.restore()
  t.line(disc(0, -4, 48), GOLD, 4)
  t.line(disc(0, -4, 48), C.goldLight, 1.4)
  t.cut(sym('M0-94C8-94 12-88 10-82C18-82 18-74 10-72L0-72'), GOLD, thin)
  t.pom(0, -82, 5, night ? color : RED)
  t.pom(0, 68, 6, night ? color : RED)
  // This star shows from 0.7 to 0.2, the next from 0.25 to 0.75, so they never shine together.
  star(x, 46, -46, 20 * Math.max(0, wave(now, 0.3)))
  star(x, -50, 30, 14 * Math.max(0, wave(now, 0.75)))
  motes(x, now, color)
}

/** A coil of the dragon: dark, its skin, and light along its back. */
const coil = (t: Tools, d: string, width: number, color: string) => {
  // The same path four times, each stroke narrower than the one before: the first leaves a dark
  // edge of 2 on both sides, the last is a thin light on top.
  t.line(d, dark(color, 0.7), width + 4)
  t.line(d, color, width)
  t.x.save()
  // Short dashes across a broad line look like scales. They are set between save and restore, or
  // the light along the back would be broken up too.
  t.x.setLineDash([1.6, 3.6])
  t.line(d, dark(color, 0.3), width * 0.62)
  t.x.restore()
  t.line(d, light(color, 0.65), width * 0.16)
}
const seal: Draw = (t, now, { color, frost }) => {
  const { x } = t
  const stone = frost ? mix(JADE, '#7fc4ff', 0.7) : JADE
  halo(x, now, color)
  // what it has sealed glows on the ground, ring after ring
  for (const shift of [0, 0.5]) {
    // Two rings half a round apart. Each grows from 30 to 92 wide while it fades to nothing, so it
    // starts anew unseen.
    const phase = turn(now, shift)
    x.lineWidth = 3.4 * (1 - phase) + 0.6
    x.strokeStyle = alpha(light(color, 0.35), 1 - phase)
    x.beginPath()
    x.ellipse(0, 78, 30 + 62 * phase, 8 + 12 * phase, 0, 0, TAU)
    x.stroke()
  }
  glow(x, 0, 76, 40, color, 0.7)
  // rocks that it has torn out, or ice: behind it, then before it
  const stones = Array.from({ length: 7 }, (_, i) => ((i + now) / 7) * TAU)
  // Called once before the seal and once after it, so that the stones pass behind it and then in
  // front. In a round the ring moves on by one place, a seventh of a circle.
  const orbit = (isBehind: boolean) => {
    for (const angle of stones) {
      // A negative sine is the upper, far half of the ellipse. A stone exactly at either side
      // counts as in front, so none is drawn twice or left out.
      if (Math.sin(angle) < 0 !== isBehind) continue
      // Far stones stand higher and smaller, near ones lower and larger: the size runs from 0.55
      // to 1.15.
      const [cx, cy, size] = [84 * Math.cos(angle), 56 + 24 * Math.sin(angle), 0.85 + 0.3 * Math.sin(angle)]
      if (frost) shard(t, cx, cy, size * 1.1, angle / 2, color)
      else
        put(t, 2 * angle, cx, cy, size, () =>
          t.cut('M-9-3L-4-9L5-8L10-1L6 8L-5 8Z', '#a58a5e', { ...thin, motif: () => t.line('M-4-8L0 0L6 7M0 0L9-2', '#5b4526', 1.2) }),
        )
    }
  }
  orbit(true)
  // The seal with its dragon floats between 2 and 8 units down; the rings and stones outside this
  // block stay at their height.
  put(t, 0, 0, 5 + 3 * wave(now, 0.25), 0.94, () => {
    // the dragon on its back
    const sway = 2 * wave(now)
    coil(t, 'M-34-8C-52-34-30-50-14-40C4-30 6-10 24-16C40-22 40-44 22-50', 13, mix(stone, GOLD, 0.28))
    put(t, 0.03 * sway, 10, -60, 1.12, () => {
      // mane, horns, open jaws, whiskers
      t.cut('M6-14L26-24L20-12L36-12L24-2L38 6L22 8L28 20L10 14Z', RED, {
        ...thin,
        motif: () => t.line('M10-10L22-18M12-6L28-9M12 0L30 4M10 6L22 14', light(RED, 0.4), 1.2),
      })
      for (const d of ['M6-12C10-24 20-30 32-30M18-26L20-34', 'M0-13C0-24 8-32 18-36']) {
        t.line(d, dark(GOLD, 0.6), 5.4)
        t.line(d, GOLD, 3)
      }
      // Lower jaw, then the mouth's red, then the skull over both, and the teeth last: this order
      // leaves the jaws open.
      t.cut('M-4 4L-24 12C-22 18-12 18-4 16C4 16 10 12 12 6Z', mix(stone, GOLD, 0.1), thin)
      t.fill('M-2 4L-22 9L-8 12L4 8Z', '#8c2418')
      t.cut(
        'M14-12C20-4 18 8 8 9C0 10-4 4-12 5C-20 6-28 8-31 3C-33-1-30-5-26-5C-22-10-14-8-10-11C-4-18 8-18 14-12Z',
        mix(stone, GOLD, 0.2),
        { rim: 1.6, cut: 0.9 },
      )
      t.fill('M-26 6L-24 11L-21 6ZM-17 5L-15 9L-12 5Z', IVORY)
      t.dot(-28, -1, 1.5, dark(stone, 0.7))
      t.dot(-3, -5, 3.6, '#fff6d2')
      t.dot(-3.8, -5, 1.9, RED)
      t.line('M-9-10C-4-13 2-12 5-8', dark(GOLD, 0.3), 2.4)
      t.line(`M-28-4C-36-12 ${-42 + sway} -2 ${-48 + sway} -10M-24 14C-32 20 ${-38 - sway} 14 ${-42 - sway} 24`, C.goldLight, 1.9)
    })
    t.cut('M-52 8L-38-8L38-8L52 8Z', light(stone, 0.35), { rim: 1.8, cut: 1 })
    t.cut(box(-52, 8, 104, 54, 4), stone, { rim: 2, cut: 1.2 })
    t.cut(box(-44, 15, 88, 40, 2), mix(stone, '#2f6a52', frost ? 0.1 : 0.3), thin)
    for (const side of [-1, 1]) t.curl(side * 33, 44, 0.75, -side, GOLD)
    // its name lights up
    const lit = 0.5 + 0.5 * wave(now, 0.1)
    glow(x, 0, 35, 34, color, 0.35 + 0.5 * lit)
    text(x, '镇', 0, 35, { size: 36, font: 'Brush', color: mix(GOLD, '#fffbe0', lit), stroke: '#4a1a0c', width: 4, align: 'center' })
    t.cut(box(-54, 58, 108, 8, 2), RED, thin)
    // Light that falls from the seal's underside and is gone at 84, about where the rings lie.
    x.fillStyle = ramp(x, 0, 66, 0, 84, [alpha(light(color, 0.5), 0.8), alpha(color, 0)])
    x.fill(P('M-50 66L50 66L64 84L-64 84Z'))
    star(x, 46, 4, 18 * Math.max(0, wave(now, 0.55)))
  })
  orbit(false)
  motes(x, now, color, frost)
}

const FIRE = '#ff5a22'
const FROST = '#4fb4ff'
/**
 * A new variant needs only a line here: a drawing and a look. The key is the name that callers
 * use.
 */
const RELICS: Record<string, [Draw, Look]> = {
  sword: [sword, { color: '#ffb03a' }],
  'sword-fire': [sword, { color: FIRE }],
  'sword-frost': [sword, { color: FROST, frost: true }],
  mirror: [mirror, { color: '#7fd8d0' }],
  'mirror-moon': [mirror, { color: '#b79cff', night: true }],
  seal: [seal, { color: '#ffcf5a' }],
  'seal-frost': [seal, { color: FROST, frost: true }],
}
/**
 * Asks for own keys only, so that inherited names such as `toString` are no relics. Ask this
 * first, since `relicAt` takes the name as given.
 */
export const isRelic = (name: string) => Object.hasOwn(RELICS, name)
/** At a moment of its round. */
export const relicAt = (name: string, size: number, now: number) =>
  layer(size, size, (x) => {
    // An unknown name throws here, because there is nothing to take apart; the `!` only quiets the
    // type check.
    const [draw, look] = RELICS[name]!
    // First the middle, then the scale: from here on 0,0 is the centre and the picture is 200
    // units wide, whatever its size. At 400 pixels one unit is two pixels.
    x.translate(size / 2, size / 2)
    x.scale(size / 200, size / 200)
    draw(tools(x), now, look)
  })
