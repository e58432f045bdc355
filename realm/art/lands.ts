// Lands to cross: stones by a river, an old forest.
import { FOOT, far, haze, heaven, LEFT, lamp, moon, rays, sea, TOP, WIDE } from './ground'
import { alpha, C, dark, glow, lerp, light, mix, P, Path2D, type Pen, type Random, ramp, rng, TAU, text, texture, tools } from './kit'
import { hall, MOOD, type Mood, pine } from './scene'
import { drawSteed } from './steed'

/** A soldier of stone, who has stood here longer than anybody remembers. */
export const stoneGuard = (x: Pen, cx: number, foot: number, s: number, color: string, rim: string, general = false) => {
  const t = tools(x)
  x.save()
  x.translate(cx, foot)
  // Below this the guard is drawn at his own size, feet at (0, 0) and height running into negative
  // y. A general's helmet tops out at 128, so at scale 2 he is 256 tall.
  x.scale(s, s)
  const set = { rim: 1.6, cut: 1, lit: rim }
  t.cut('M-34 4L34 4L28-12L-28-12Z', dark(color, 0.2), set)
  t.cut('M-22-10C-26-40-24-60-16-74L16-74C24-60 26-40 22-10Z', color, {
    ...set,
    motif: () => {
      // Seven scales across and five rows, 8 and 10 apart, run from y -60 down to -20.
      for (let j = 0; j < 5; j++) for (let i = -3; i <= 3; i++) t.line(`M${i * 8 - 4} ${-60 + j * 10}q4 6 8 0`, alpha(rim, 0.6), 1)
    },
  })
  t.cut('M-30-66C-20-78-10-78-6-74L-12-52C-20-50-28-54-30-66Z M30-66C20-78 10-78 6-74L12-52C20-50 28-54 30-66Z', light(color, 0.08), set)
  t.cut('M-13-72C-15-92-10-104 0-104C10-104 15-92 13-72Q0-66-13-72Z', light(color, 0.12), set)
  t.line('M-7-86L-2-85M2-85L7-86M0-84L0-78M-4-74L4-74', dark(color, 0.6), 2)
  // A general's helmet carries two tall points, the others' a single lower one.
  t.cut(
    general ? 'M-18-94C-14-112 14-112 18-94L10-100L5-128L0-104L-5-128L-10-100Z' : 'M-16-94C-12-110 12-110 16-94L2-98L0-116L-2-98Z',
    light(color, 0.05),
    set,
  )
  // The blade, point down, and its crossbar come last because they stand in front of the body.
  t.cut('M-5-60L5-60L4-4L0 4L-4-4Z', light(color, 0.2), set)
  t.line('M-12-56L12-56', rim, 4)
  x.restore()
}
/**
 * Spread from the night mood, so only the hill and mist colours differ. The hills, the haze and
 * the tint of the stone guards all draw on it.
 */
const NIGHT: Mood = { ...MOOD.night, top: '#123240', body: '#2a5f62', foot: '#6a9a8a', mist: '#9cc4b4' }

/** A trunk as wide as a house, its roots in the path. */
const giant = (x: Pen, cx: number, foot: number, wide: number, high: number, color: string, seed: string, moss = '#6a9a48') => {
  // The seed fixes the lean and the bark, so the same arguments give the same tree whenever it is
  // painted.
  const r = rng(seed)
  const [a, lean] = [wide / 2, r.range(-0.16, 0.16) * wide]
  // Only the top moves with the lean; the roots stay put. A trunk 150 wide has a half width of 75,
  // narrows to 0.8 of that at the top, and its roots spread 157 to the left and 165 to the right.
  const body = P(
    `M${cx - a * 2.1} ${foot + 16}C${cx - a * 1.3} ${foot - 14} ${cx - a * 1.05} ${foot - 70} ${cx - a * 0.86} ${foot - high * 0.4}L${cx - a * 0.8 + lean} ${foot - high}L${cx + a * 0.8 + lean} ${foot - high}L${cx + a * 0.84} ${foot - high * 0.4}C${cx + a * 1.05} ${foot - 64} ${cx + a * 1.5} ${foot - 10} ${cx + a * 2.2} ${foot + 18}C${cx + a} ${foot + 4} ${cx + a * 0.5} ${foot - 14} ${cx + a * 0.2} ${foot + 20}C${cx - a * 0.2} ${foot - 8} ${cx - a} ${foot + 2} ${cx - a * 2.1} ${foot + 16}Z`,
  )
  x.fillStyle = ramp(x, cx - a, 0, cx + a, 0, [light(color, 0.16), color, dark(color, 0.45)])
  x.fill(body)
  // The clip holds bark and moss inside the trunk. It is lifted before the outline is stroked, as
  // it would otherwise cut away the outer half of that line.
  x.save()
  x.clip(body)
  for (let i = 0; i < 22; i++) {
    const px = cx + r.range(-1, 1) * a
    x.strokeStyle = alpha(i % 4 ? dark(color, 0.6) : light(color, 0.4), 0.35)
    x.lineWidth = r.range(2, 7)
    x.beginPath()
    x.moveTo(px + lean, foot - high)
    // The streak ends at 1.9 times its distance from the middle, so the bark spreads with the
    // roots: one that starts 50 to the right arrives 95 to the right.
    x.bezierCurveTo(px + r.range(-14, 14), foot - high * 0.6, px + r.range(-14, 14), foot - high * 0.3, px + (px - cx) * 0.9, foot + 10)
    x.stroke()
  }
  // Moss gathers on the left, the side the gradient makes light, and in the lower seven tenths of
  // the trunk.
  for (let i = 0; i < 12; i++) glow(x, cx - a * r.range(0.2, 1.2), foot - r.range(0, high * 0.7), r.range(14, 40), moss, 0.35)
  x.restore()
  x.strokeStyle = alpha('#0d1a12', 0.55)
  x.lineWidth = 2.4
  x.stroke(body)
}
/** Leaves by the hundred, in one colour. */
const canopy = (x: Pen, cx: number, cy: number, w: number, h: number, color: string, r: Random, n: number) => {
  for (let i = 0; i < n; i++) {
    // The square root spreads the leaves evenly over the oval. Without it they would crowd at the
    // centre; with it only a quarter fall within half the radius.
    const [a, k] = [r() * TAU, Math.sqrt(r())]
    const [px, py, s] = [cx + Math.cos(a) * w * k, cy + Math.sin(a) * h * k, r.range(14, 30)]
    // The darker branch takes one more draw than the lighter one. The generator belongs to the
    // caller, so changing the number of leaves here also changes a crown painted after this one.
    x.fillStyle = alpha(r() < 0.3 ? light(color, 0.18) : dark(color, r.range(0, 0.3)), 0.95)
    x.beginPath()
    x.ellipse(px, py, s, s * 0.42, r.range(-0.7, 0.7), 0, TAU)
    x.fill()
  }
}
const fern = (x: Pen, cx: number, cy: number, s: number, color: string) => {
  const t = tools(x)
  for (let i = -3; i <= 3; i++) {
    // The middle frond is the tallest at 46 * s, and the outermost reach 51 * s sideways but only
    // 22 * s up, which gives the fan its round top.
    const [ex, ey] = [cx + i * 17 * s, cy - (46 - Math.abs(i) * 8) * s]
    t.line(`M${cx} ${cy}Q${cx + i * 5 * s} ${ey} ${ex} ${ey}`, color, 4 * s)
    for (let j = 1; j < 5; j++) {
      // The frond is a curve that climbs first and then leans out. The power 0.7 imitates that:
      // two fifths of the way out, the leaflet already sits at 0.53 of the height.
      const [px, py] = [lerp(cx, ex, j / 5), lerp(cy, ey, (j / 5) ** 0.7)]
      t.line(`M${px} ${py}l${8 * s} ${-3 * s}M${px} ${py}l${-8 * s} ${-3 * s}`, color, 2.4 * s)
    }
  }
}

/** Earth torn out of the ground, grass on top, roots below. Its top lies at `y`. */
export const floatingRock = (x: Pen, cx: number, y: number, wide: number, color: string, seed: string, grass = '#a9b050') => {
  const r = rng(seed)
  const t = tools(x)
  const a = wide / 2
  const body = new Path2D()
  body.moveTo(cx - a, y)
  for (let i = 1; i < 8; i++) {
    const k = i / 8
    // The sine makes the rock deepest in the middle, and shortening the even points to 0.74 makes
    // its underside jagged. At a width of 100 the middle point hangs 41 to 56 below the top.
    body.lineTo(cx - a + wide * k + r.range(-4, 4), y + Math.sin(k * Math.PI) * wide * r.range(0.42, 0.62) * (i % 2 ? 1 : 0.74) + 10)
  }
  body.lineTo(cx + a, y)
  body.closePath()
  t.cut(body, color, {
    rim: 1.8,
    cut: 0.8,
    motif: () => {
      for (let i = 0; i < 9; i++)
        t.line(`M${cx + r.range(-a, a)} ${y}l${r.range(-10, 10)} ${r.range(20, wide * 0.4)}`, alpha('#2a1420', 0.3), 2.4)
    },
  })
  const top = new Path2D()
  // The grass is 4 wider than the rock on both sides and is painted after it, so it hides the flat
  // upper edge. Small rocks still get a half height of 7.
  top.ellipse(cx, y, a + 4, Math.max(7, wide * 0.12), 0, 0, TAU)
  t.cut(top, grass, { rim: 1.6, cut: 1 })
}
/** A strip of yellow paper that holds something in its place. */
export const talisman = (x: Pen, cx: number, cy: number, s: number, turn = 0) => {
  const t = tools(x)
  x.save()
  // Moving, turning and scaling in this order lets the strip turn about its own centre. At scale 1
  // it measures 40 by 88.
  x.translate(cx, cy)
  x.rotate(turn)
  x.scale(s, s)
  t.cut('M-20-44L20-44L20 40L10 44L0 40L-10 44L-20 40Z', '#f6d050', { rim: 1.6, cut: 0 })
  t.line('M0-34L0-22M-10-26L10-26M-10-14L10-14L-8 0L9 0L-6 14M0 10C10 16 8 28-2 30C-10 30-10 22-3 21', '#b02a1c', 3.4)
  x.restore()
}
export const LANDS = {
  /** Stones set up as an army, on the bank of a river by night. `near`: among them. */
  stones(x: Pen, { near = false }: { near?: boolean }) {
    heaven(x, ['#06121f', '#0f2f42', '#2a5f66', '#6fa090', '#3a6a68', '#12303a'], 'stones')
    // The moon's x is repeated in the ripples below, where it decides which of them shine. Both
    // have to be changed together.
    moon(x, near ? 560 : 360, near ? 60 : 190, near ? 92 : 150, '#e6f4dc', 0.8)
    far(x, 'stones1', 520, 330, NIGHT, { depth: 0.5, count: 6 })
    haze(x, 500, 190, NIGHT.mist, 0.7, 'stones')
    // water with the moon in it
    x.fillStyle = ramp(x, 0, 500, 0, FOOT, [alpha('#5f9a90', 0), '#3f7a7a', '#1b444e', '#0c2630'])
    // The water starts out transparent at y 500, so the far bank melts into the haze instead of
    // ending in a line.
    x.fillRect(LEFT, 500, WIDE, FOOT - 500)
    const r = rng('stones')
    for (let i = 0; i < 170; i++) {
      // This is nearness, 0 at the far bank and 1 at the front. It sets place, length and
      // thickness together: at 0.5 a ripple is 52 long and 1.6 thick.
      const k = r() ** 0.8
      const [px, py, l] = [LEFT + r() * WIDE, lerp(530, FOOT, k), lerp(14, 90, k)]
      // Ripples less than 120 to either side of the moon take its pale colour and so form its
      // reflection.
      x.strokeStyle = alpha(Math.abs(px - (near ? 560 : 360)) < 120 ? '#e6f4dc' : '#8fc0b0', 0.26)
      x.lineWidth = lerp(0.8, 2.4, k)
      x.beginPath()
      x.moveTo(px - l / 2, py)
      x.quadraticCurveTo(px, py - 4, px + l / 2, py)
      x.stroke()
    }
    // Rows are listed from far to near, because later ones must overlap earlier ones. The gap is
    // the half width kept free around x 360; with 0 no guard is left out.
    const rows: [y: number, s: number, n: number, gap: number][] = near
      ? [
          [560, 0.55, 12, 150],
          [700, 0.8, 9, 290],
          [900, 1.15, 7, 330],
          [1180, 1.6, 6, 400],
          [1470, 2.1, 5, 430],
        ]
      : [
          [520, 0.5, 13, 0],
          [600, 0.7, 10, 0],
          [720, 1, 8, 0],
          [900, 1.4, 6, 0],
        ]
    for (const [y, s, n, gap] of rows) {
      for (let i = 0; i < n; i++) {
        // The shift is at most 0.15 of a place to either side, so neighbours never change order.
        const px = LEFT + ((i + 0.5 + r.range(-0.15, 0.15)) / n) * WIDE
        // A guard left out also skips the draw for his height below. Changing a gap therefore
        // moves the guards that follow as well.
        if (Math.abs(px - 360) < gap) continue
        // Small, distant guards take more of the mist colour: a share of 0.36 at scale 0.5, but
        // 0.07 at 2.1. Beyond 2.5 the share would turn negative.
        stoneGuard(x, px, y + r.range(-8, 8), s, mix('#5a7a78', NIGHT.mist, 0.45 - s * 0.18), '#cfe8d4')
      }
      // The haze lies over the feet of the row just painted and under the next one, which sets the
      // rows apart in depth.
      haze(x, y + 6, 70 * s, NIGHT.mist, 0.42, `stones${y}`)
    }
    lamp(x, { cy: 0.3, edge: 0.62, warm: 0.05 })
  },
  /** Old trees around a clearing, into which some light falls. */
  wood(x: Pen) {
    heaven(x, ['#0c2418', '#2a5a34', '#a9c46a', '#e9e8a0', '#7fa050', '#2f4f2c', '#14281a'], 'wood', '#0f2a1a', 0.3)
    glow(x, 360, 470, 430, '#fbf7c0', 0.95)
    const r = rng('wood')
    // From far to near the trunks grow wider and darker, and the opening in the middle widens with
    // them: 236 to 470, then 190 to 540, then 122 to 610.
    for (const [foot, high, wide, color, at] of [
      [560, 640, 34, '#9ab46a', [-60, 20, 90, 170, 236, 470, 540, 620, 700, 780]],
      [620, 760, 54, '#6a8a4c', [-90, 60, 190, 540, 660, 810]],
      [712, 900, 84, '#43643a', [-30, 122, 610, 752]],
    ] as const) {
      // The seed is made of the listed place, not the shifted one, so trees differ from one
      // another. Moving a tree in the list also gives it a new lean and new bark.
      for (const px of at) giant(x, px + r.range(-14, 14), foot + r.range(-10, 10), wide * r.range(0.8, 1.2), high, color, `${px}${foot}`)
      haze(x, foot - 10, 120, '#dfe6a0', 0.42, `wood${foot}`)
    }
    // the path, lit where the sky is open
    x.fillStyle = ramp(x, 0, 560, 0, FOOT, [alpha('#b9c070', 0), '#a3ad5c', '#5d7a3c', '#2a4526', '#12241a'])
    // The floor is painted over the trunks but begins transparent, so their feet sink into it
    // softly.
    x.fillRect(LEFT, 560, WIDE, FOOT - 560)
    x.save()
    // The texture is given a size but no place, so the origin is moved to where it should begin.
    x.translate(LEFT, 640)
    texture(x, WIDE, FOOT - 640, '#1f3a1c', { seed: 'moss', cell: 64, octaves: 5, sx: 3, lo: 0.45, hi: 0.8, max: 0.5, n: 512 })
    x.restore()
    // The path is 80 wide at the top and 340 at the bottom, which gives the clearing its depth.
    const path = P(
      'M330 600C300 680 430 740 400 830C360 950 210 1010 230 1180C240 1300 300 1400 280 1500L620 1500C600 1380 560 1280 540 1180C520 1030 560 930 520 800C500 720 420 680 410 600Z',
    )
    x.fillStyle = ramp(x, 0, 600, 0, FOOT, ['#f0e9a8', '#cdbb78', '#7f7a48', '#3a4428'])
    x.fill(path)
    x.save()
    x.clip(path)
    for (let i = 0; i < 90; i++) {
      const k = r()
      x.fillStyle = alpha(i % 2 ? '#5d5a30' : '#f6efb8', 0.22)
      x.beginPath()
      // One number sets both the place and the size, so the flecks grow from 5 by 2 in the
      // distance to 26 by 8 in front.
      x.ellipse(r.range(200, 620), lerp(620, FOOT, k), lerp(5, 26, k), lerp(2, 8, k), 0, 0, TAU)
      x.fill()
    }
    x.restore()
    glow(x, 372, 640, 250, '#fffad0', 0.8)
    for (let i = 0; i < 30; i++) {
      const k = r()
      // A side is chosen first, so the ferns stay off the middle. The free strip widens toward the
      // viewer, from 250 to 500 at the back to 190 to 580 at the front.
      const px = r() < 0.5 ? r.range(LEFT, 250 - k * 60) : r.range(500 + k * 80, LEFT + WIDE)
      fern(x, px, lerp(690, 1460, k), lerp(0.5, 1.7, k), mix('#8fae58', '#1c3a22', k))
    }
    // These two stand with their middles outside the 720 wide stage, so there only the inner flank
    // and roots show, as a frame. They follow the ferns because they are nearest.
    for (const [px, foot, wide] of [
      [-66, 1010, 150],
      [792, 1060, 160],
    ] as const)
      giant(x, px, foot, wide, 1300, '#22381f', `near${px}`, '#4a7a34')
    // The side crowns hang down to about y 70, the middle one only to -70, which leaves the view
    // open in the centre.
    canopy(x, 60, -120, 300, 190, '#1d3d20', r, 330)
    canopy(x, 670, -130, 300, 200, '#1d3d20', r, 330)
    canopy(x, 360, -180, 300, 110, '#234a26', r, 180)
    // they have been seen
    const t = tools(x)
    for (const [px, py, s] of [
      [38, 560, 0.8],
      [676, 610, 1],
      [84, 720, 0.7],
      [640, 470, 0.6],
    ] as const)
      for (const side of [-1, 1]) {
        glow(x, px + side * 9 * s, py, 13 * s, '#f0ff7a', 0.7)
        t.dot(px + side * 9 * s, py, 3.4 * s, '#fbffd0')
      }
    // mushrooms that shine in the dark
    for (const [px, py, s] of [
      [70, 1000, 1],
      [98, 1014, 0.7],
      [664, 1050, 1],
      [636, 1064, 0.66],
      [20, 850, 0.6],
      [706, 860, 0.7],
    ] as const) {
      // The glow goes under the stem, and the cap last, so that it covers the stem's upper end.
      glow(x, px, py - 14 * s, 52 * s, '#8ff0d0', 0.6)
      t.cut(P(`M${px - 4 * s} ${py}L${px - 3 * s} ${py - 16 * s}L${px + 3 * s} ${py - 16 * s}L${px + 4 * s} ${py}Z`), '#e6f0d8', {
        rim: 1,
        cut: 0,
      })
      t.cut(P(`M${px - 18 * s} ${py - 14 * s}Q${px} ${py - 40 * s} ${px + 18 * s} ${py - 14 * s}Z`), '#4ac0a8', { rim: 1.2, cut: 0 })
    }
    // The rays are painted twice with the same list. Soft light brightens the colours beneath but
    // leaves black as it is, so the faint second pass in normal mode makes the beams visible
    // across the shadows too. Restoring between them brings the normal mode back.
    x.save()
    x.globalCompositeOperation = 'soft-light'
    rays(x, [250, TOP - 60], 1150, '#fffbd0', 0.9, [
      [1.25, 0.05],
      [1.42, 0.04],
      [1.58, 0.06],
      [1.75, 0.035],
    ])
    x.restore()
    rays(x, [250, TOP - 60], 1150, '#fff8c0', 0.2, [
      [1.25, 0.05],
      [1.42, 0.04],
      [1.58, 0.06],
      [1.75, 0.035],
    ])
    lamp(x, { cy: 0.42, edge: 0.6, warm: 0.08 })
  },
  /** Under a yellow heaven the earth has broken, and its pieces float. */
  yellow(x: Pen) {
    heaven(x, ['#7a4a12', '#d99a24', '#f7d468', '#f3b84a', '#b0603a', '#5a2f4a', '#2a1838'], 'yellow', '#6a3a10', 0.34)
    // the great whirl
    const r = rng('yellow')
    glow(x, 360, 330, 420, '#fff3b0', 0.95)
    for (let arm = 0; arm < 5; arm++)
      for (let i = 0; i < 90; i++) {
        // Going out along an arm, the angle turns by up to 4.2 radians, about two thirds of a
        // circle, while the distance grows from 60 to some 614.
        const k = i / 90
        const a = (arm * TAU) / 5 + k * 4.2
        // Within this loop the name stands for a distance and hides the imported function that
        // paints hills.
        const far = 60 + k * 560
        // Halving the height tilts the whirl, so it is seen as an oval twice as wide as high.
        const [px, py] = [360 + Math.cos(a) * far, 330 + Math.sin(a) * far * 0.5]
        x.save()
        x.translate(px, py)
        // A turn of 1.9, a little over a quarter circle, lays the flattened glow roughly along the
        // arm, so the glows merge into streaks instead of showing as dots.
        x.rotate(a + 1.9)
        x.scale(1, 0.24)
        glow(x, 0, 0, 46 + k * 60, i % 5 ? '#fff0b0' : '#b0661c', 0.16)
        x.restore()
      }
    const t = tools(x)
    // what is left of the land below
    for (const [px, py, s] of [
      [-40, 470, 0.9],
      [660, 430, 0.7],
      [740, 720, 1.1],
      [-70, 800, 1.2],
      [600, 1010, 0.7],
      [60, 1130, 0.8],
    ] as const) {
      floatingRock(x, px, py, 130 * s, mix('#8a5a3a', '#f0b860', 0.35), `far${px}`)
      // The tree's foot is set 4 above the rock's line and 14 left of its middle, which puts it on
      // the grass. Tree and rock shrink by the same factor.
      pine(x, px - 14, py - 4, 0.42 * s, { ...MOOD.dusk, mist: '#f3d080' })
    }
    haze(x, 980, 330, '#c07a50', 0.4, 'yellow')
    haze(x, 1330, 300, '#8a5a90', 0.5, 'yellow2')
    // spells that hold it all together
    for (const [px, y, long] of [
      [-84, TOP, 560],
      [20, TOP, 420],
      [700, TOP, 440],
      [796, TOP, 600],
    ] as const) {
      t.line(`M${px} ${y}L${px} ${y + long}`, '#7a2a14', 3)
      // The strips start 40 below the top of the cord, follow 96 apart and stop 60 before its end.
      // A cord of 440 carries four, one of 600 carries six.
      for (let py = y + 40; py < y + long - 60; py += 96) talisman(x, px, py, 0.62, r.range(-0.12, 0.12))
    }
    lamp(x, { cy: 0.32, edge: 0.55, warm: 0.14 })
  },
  /** Halls of a dynasty that nobody remembers, and guards of bronze up to their chests in sand. */
  ruins(x: Pen, { near = false }: { near?: boolean }) {
    heaven(x, ['#2f8f9a', '#7fc0b0', '#dfe3b8', '#f6dfa4', '#eec486', '#d99e62', '#a86a40'], 'ruins', '#c08a50', 0.2)
    // among them one sees little of the sky
    const up = near ? 350 : 0
    // The sky is painted before this shift and so still fills the picture. Everything up to the
    // shift back is raised by 350 when near, and for that reason the dunes reach down to FOOT +
    // up.
    x.translate(0, -up)
    moon(x, 210, 30, 62, '#fffbe0', 0.9)
    const r = rng('ruins')
    const t = tools(x)
    const dune = (y: number, h: number, color: string, seed: string) => {
      // A dune has a generator of its own, so adding a dune or a stone leaves the shape of the
      // others alone.
      const w = rng(seed)
      const [a, b, c] = [w() * TAU, w.range(0.7, 1.3), w() * TAU]
      // A broad swell plus a ripple of a fifth its height: the crest stays within 1.2 * h of y. A
      // dune at 372 with a height of 26 keeps between about 341 and 403.
      const top = (px: number) => y + Math.sin(px / 210 / b + a) * h + Math.sin(px / 90 + c) * h * 0.2
      const p = new Path2D()
      p.moveTo(LEFT, FOOT + up)
      for (let px = LEFT; px <= LEFT + WIDE; px += 8) p.lineTo(px, top(px))
      p.lineTo(LEFT + WIDE, FOOT + up)
      p.closePath()
      x.fillStyle = ramp(x, 0, y - h, 0, y + 260, [light(color, 0.45), color, dark(color, 0.12)])
      x.fill(p)
      x.save()
      x.clip(p)
      for (let j = 1; j < 12; j++) {
        const q = new Path2D()
        // The lines copy the crest further and further down: 9.4 below it, then 23.6, and 367.4
        // for the last, apart from a small wobble. The growing steps make the slope seem to come
        // nearer.
        for (let px = LEFT; px <= LEFT + WIDE; px += 12) q.lineTo(px, top(px) + j * j * 2.4 + j * 7 + Math.sin(px / 40 + j) * 3)
        t.line(q, alpha('#8a5226', 0.15), 2)
      }
      x.restore()
      // The crest is traced again as an open line, because stroking the closed dune would also
      // draw its sides and bottom.
      const ridge = new Path2D()
      for (let px = LEFT; px <= LEFT + WIDE; px += 8) ridge.lineTo(px, top(px))
      t.line(ridge, alpha('#fff6d8', 0.7), 2.6)
    }
    const column = (px: number, foot: number, s: number, high: number, color: string) => {
      // The top is broken, with corners between 12 * s above and 4 * s below the given height.
      t.cut(
        P(
          `M${px - 13 * s} ${foot}L${px - 10 * s} ${foot - high}L${px - 4 * s} ${foot - high - 12 * s}L${px + 5 * s} ${foot - high + 4 * s}L${px + 11 * s} ${foot - high - 7 * s}L${px + 13 * s} ${foot}Z`,
        ),
        color,
        {
          rim: 1.5,
          motif: () => {
            for (const k of [-6, 0, 6]) t.line(`M${px + k * s} ${foot}L${px + k * s * 0.8} ${foot - high}`, alpha('#5a3018', 0.3), 2)
          },
        },
      )
    }
    // The order of dunes and ruins decides what is buried: a dune covers whatever was painted
    // before it and reaches below its crest. Moving a call up or down digs things out or hides
    // them.
    dune(310, 22, '#e3b87c', 'd0')
    // the gate of the palace, and what is left of its roofs
    const stone = '#d3a878'
    // The two inner columns end at y 184, just behind the lower edge of the beam at 186, and so
    // seem to carry it. The outer ones are shorter and stand broken.
    for (const [px, high] of [
      [210, 120],
      [262, 168],
      [458, 168],
      [510, 96],
    ] as const)
      column(px, 352, 1.2, high, stone)
    t.cut('M246 186L474 186L484 168L470 150L250 150L236 168Z', stone, { rim: 1.6, cut: 1 })
    t.cut('M214 152C250 146 268 132 280 112L372 112L366 128L392 116L440 114C452 132 470 146 506 152L492 160L228 160Z', '#5f8f8a', {
      rim: 1.8,
      motif: () => {
        // The tile lines are 11 apart at the eaves and 6 at the ridge, so they fan out with the
        // roof.
        for (let i = -14; i <= 14; i++) t.line(`M${360 + i * 11} 164L${360 + i * 6} 110`, alpha(C.lamp, 0.3), 1.2)
      },
    })
    for (const [px, foot, s] of [
      [40, 420, 1.25],
      [690, 440, 1.4],
    ] as const)
      stoneGuard(x, px, foot + 40, s * 1.5, '#5f8f7c', '#e0c070', true)
    // The guards' feet are at 460 and 480, well below this crest near 372, so the sand hides them
    // from about the chest down.
    dune(372, 26, '#e6b677', 'd1')
    column(120, 470, 1.5, 74, '#c99c6a')
    column(610, 474, 1.5, 50, '#c99c6a')
    dune(470, 30, '#e0aa68', 'd2')
    dune(640, 34, '#dba160', 'd3')
    dune(850, 40, '#d49556', 'd4')
    dune(1090, 46, '#c9874c', 'd5')
    dune(1330, 46, '#b97842', 'd6')
    // Raising the scene leaves the lower part of the picture without dunes, and these two fill it.
    if (near) for (const y of [1530, 1730]) dune(y, 44, '#b3703c', `d${y}`)
    for (let i = 0; i < 26; i++) {
      const [px, py] = [LEFT + r() * WIDE, r.range(520, 1440 + up)]
      t.cut(P(`M${px - 12} ${py}L${px - 6} ${py - 10}L${px + 7} ${py - 8}L${px + 13} ${py}Z`), '#a87848', { rim: 1, cut: 0 })
    }
    // The shift is taken back so that the light is laid over the stage itself and not over the
    // raised scene.
    x.translate(0, up)
    lamp(x, { cy: 0.34, edge: 0.42, warm: 0.16 })
  },
  /** Where three roads meet there is an inn, and the lamps are lit. */
  inn(x: Pen) {
    const m = { ...MOOD.dusk, top: '#5a3a5a', body: '#a05a58', foot: '#e0a070', mist: '#f3b890' }
    heaven(x, ['#2a2450', '#7a4468', '#d97a5a', '#f6bc78', '#8a5a44', '#3a2420'], 'inn', '#3a1c34', 0.24)
    x.translate(0, -160) // it stands above a list
    moon(x, 470, 150, 46, '#fbe8c0', 0.8)
    far(x, 'inn1', 330, 260, m, { depth: 0.5, count: 6 })
    haze(x, 330, 130, '#f6c090', 0.8, 'inn')
    far(x, 'inn2', 400, 130, m, { depth: 0.18, count: 7, gap: [450, 120] })
    x.fillStyle = ramp(x, 0, 360, 0, 900, [alpha('#e0a468', 0), '#c98a54', '#8a5a3c', '#4a2c22'])
    // The rectangle begins at 360 in a scene raised by 160, so a height of FOOT - 200 ends exactly
    // at FOOT. The texture below, from 400 with FOOT - 240, ends there too.
    x.fillRect(LEFT, 360, WIDE, FOOT - 200)
    x.save()
    x.translate(LEFT, 400)
    texture(x, WIDE, FOOT - 240, '#4a2a20', { seed: 'inn', cell: 64, octaves: 5, sx: 4, lo: 0.45, hi: 0.8, max: 0.4, n: 512 })
    x.restore()
    // the road comes from the mountains
    for (const [wide, color] of [
      [1, alpha('#5a3020', 0.5)],
      [0.86, '#f0cf98'],
    ] as const) {
      x.fillStyle = color
      // The road is filled twice, first dark at full width and then pale at 0.86. What remains of
      // the dark one is a verge, hair thin in the distance and more than 25 wide at the front.
      const k = 26 * wide
      x.fill(
        P(
          `M${500 - k * 0.2} 372C${470 - k} 400 ${560 - k} 420 ${520 - k * 1.6} 456C${450 - k * 3} 520 ${330 - k * 4} 560 ${320 - k * 7} 760L${420 + k * 8} 760C${420 + k * 5} 580 ${500 + k * 3} 530 ${560 + k * 1.2} 460C${600 + k * 0.8} 420 ${510 + k * 0.5} 400 ${500 + k * 0.2} 372Z`,
        ),
      )
    }
    const t = tools(x)
    glow(x, 130, 420, 260, '#ffc870', 0.6)
    hall(x, 130, 520, 3, { floors: 2, bays: 5, roof: '#7a3a2c', color: '#a3321f' })
    for (const px of [26, 234]) {
      glow(x, px, 408, 54, '#ff9a3c', 0.9)
      const body = new Path2D()
      body.ellipse(px, 410, 16, 19, 0, 0, TAU)
      t.cut(body, '#d8402a', { rim: 1.6, cut: 0.8 })
    }
    // which way to go
    t.line('M612 560L612 356', '#3a2015', 13)
    t.line('M612 560L612 356', '#8a5a34', 8)
    for (const [y, s, words] of [
      [376, 1, '洛阳'],
      [424, -1, '成都'],
      [472, 1, '建业'],
    ] as const) {
      // The sign mirrors the board about the post: with 1 its point is at x 690, with -1 at 534.
      t.cut(
        P(`M${612 - 62 * s} ${y - 19}L${612 + 52 * s} ${y - 19}L${612 + 78 * s} ${y}L${612 + 52 * s} ${y + 19}L${612 - 62 * s} ${y + 19}Z`),
        '#b5814a',
        { rim: 2, cut: 1 },
      )
      text(x, words, 612 - 2 * s, y, { size: 27, font: 'Brush', color: '#3a1408', align: 'center' })
    }
    x.save()
    // The steed is drawn around its own origin, so moving and scaling first sets it on the road at
    // four fifths of its size.
    x.translate(330, 560)
    x.scale(0.8, 0.8)
    drawSteed(x, { color: '#a8643c', cloth: '#2f5a4a' })
    x.restore()
    x.translate(0, 160)
    lamp(x, { cy: 0.3, edge: 0.5, warm: 0.12 })
  },
  /** Grass up to the sky, and a low sun. */
  steppe(x: Pen) {
    heaven(x, ['#5a2a3a', '#b0503a', '#f09a4c', '#fbd88a', '#d99a4a', '#8a5a2c', '#4a2f1c'], 'steppe', '#7a2f1c', 0.26)
    moon(x, 470, 250, 104, '#fff0b8', 0.95)
    sea(x, 60, 130, 2, alpha('#f8c890', 0.5), alpha('#7a2f1c', 0.3), 'steppe')
    x.fillStyle = ramp(x, 0, 380, 0, FOOT, ['#f0bc62', '#d9993f', '#a86a2c', '#5a3a1c'])
    // Unlike the river and the forest floor, the grass is opaque from its first row, so the
    // horizon at 380 is a sharp line.
    x.fillRect(LEFT, 380, WIDE, FOOT - 380)
    x.save()
    x.translate(LEFT, 380)
    texture(x, WIDE, FOOT - 380, '#7a4a1c', { seed: 'steppe', cell: 64, octaves: 5, sx: 6, lo: 0.45, hi: 0.8, max: 0.4, n: 512 })
    x.restore()
    lamp(x, { cy: 0.3, edge: 0.45, warm: 0.14 })
  },
}
