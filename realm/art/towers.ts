// Towers of the trials: what they look like from afar, and floor by floor from the stairs.
import { emblem } from './emblem'
import { alpha, C, dark, glow, layer, light, P, Path2D, type Pen, ramp, TAU, text, tools } from './kit'
import { rimmed } from './scene'
import { base, flag, lantern, lit, roof, storey, type Work } from './town'

const RED = '#a3321f'
const STONE = '#b9a88a'
/**
 * The shaft narrows from 12 to 4. Its three balls shrink as they climb: the radii are 6, 4.6 and
 * 3.2, at 0.35, 0.59 and 0.83 of the height.
 */
const spire = ({ t }: Work, y: number, h: number) => {
  t.cut(`M-6 ${y}L6 ${y}L2 ${y - h}L-2 ${y - h}Z`, C.gold, { rim: 1.2, cut: 0 })
  for (let i = 0; i < 3; i++) t.pom(0, y - h * 0.35 - i * h * 0.24, 6 - i * 1.4, C.gold)
}
/** Storeys that grow narrower, each under its own eaves. Returns where the last roof ends. */
const pagoda = (w: Work, y: number, widths: number[], high: number, tiles: string, post = RED) => {
  // One pass climbs 1.52 times high: a full high for the storey and 0.52 for its roof. The next
  // storey is painted over the roof below it. Five storeys of 28 that start at -10 end at -10 -
  // 212.8 = -222.8.
  for (const [i, wide] of widths.entries()) {
    // The thresholds are strict: a width of 92 passes 5, 78 passes 4 and exactly 66 passes 3. The
    // lowest storey has i = 0, which is falsy, so it alone gets 2 as its last argument.
    storey(w, 0, y, wide, high, wide > 90 ? 5 : wide > 66 ? 4 : 3, post, i ? -1 : 2)
    y -= high
    roof(w, 0, y + 3, wide + 42, high * 0.72, tiles, 0.6)
    y -= high * 0.52
  }
  return y
}

/** Each stands on its feet at (0, 0), up to 200 wide and 300 high. */
const TOWERS = {
  /** Nine floors, and a tenth that nobody has seen. */
  main(w: Work) {
    base(w, 0, 0, 176, 20, STONE, 46)
    base(w, 0, -18, 148, 12)
    const top = pagoda(w, -28, [116, 107, 98, 89, 80, 71, 62, 53, 44], 19, '#2f6a62')
    spire(w, top + 6, 34)
    for (const s of [-1, 1]) lantern(w, s * 78, -34, 1.1)
  },
  /** A keep of grey stone. */
  1(w: Work) {
    const { t } = w
    const wall = (cx: number, foot: number, wide: number, high: number) => {
      const p = new Path2D()
      const [a, top] = [wide / 2, foot - high]
      p.moveTo(cx - a - 7, foot)
      p.lineTo(cx - a, top)
      const step = wide / 7
      // Seven cells make the top. Even ones rise by 10 and odd ones stay level, so both corners
      // carry a tooth. The last tooth, i = 6, ends at 7 * step, the right corner, and the check on
      // i keeps a further gap from running past the wall.
      for (let i = 0; i < 7; i += 2) {
        p.lineTo(cx - a + i * step, top - 10)
        p.lineTo(cx - a + (i + 1) * step, top - 10)
        p.lineTo(cx - a + (i + 1) * step, top)
        if (i < 6) p.lineTo(cx - a + (i + 2) * step, top)
      }
      p.lineTo(cx + a + 7, foot)
      p.closePath()
      t.cut(p, '#8f9aa4', {
        rim: 1.8,
        motif: () => {
          for (let j = 1; j * 12 < high; j++) t.line(`M${cx - 120} ${foot - j * 12}L${cx + 120} ${foot - j * 12}`, alpha('#26344f', 0.4), 1)
        },
      })
    }
    wall(0, 0, 150, 74)
    t.cut('M-20 1L-20-26C-20-46 20-46 20-26L20 1Z', '#1a1c26', { rim: 2 })
    w.lamp('M-12 1L-12-22C-12-36 12-36 12-22L12 1Z', '#f0a050')
    // Painted after the lower wall, so its foot at -76 stands in front of the teeth between -74
    // and -84 and leaves the outer ends of that row in view.
    wall(0, -76, 108, 60)
    for (const cx of [-30, 0, 30]) w.lamp(`M${cx - 6}-96L${cx - 6}-112Q${cx}-120 ${cx + 6}-112L${cx + 6}-96Z`)
    storey(w, 0, -140, 84, 26, 4, '#2c5f88')
    roof(w, 0, -164, 136, 34, '#2c5f88', 0.44)
    for (const s of [-1, 1]) flag(w, s * 66, -78, 74, '#2f6da6', '魏', s)
  },
  /** Timber among bamboo. */
  2(w: Work) {
    const { t } = w
    for (const [i, px] of [-92, -78, -66, 70, 82, 94].entries()) {
      // The minus is written into the path before the number, so 150 + i * 7 is a height upward:
      // 150 for the first stem, 185 for the last. The stems lean outward, and the tower is painted
      // after them to stand in front.
      t.line(`M${px} 0Q${px + (i % 2 ? 5 : -5)}-70 ${px + (px < 0 ? -8 : 8)}-${150 + i * 7}`, '#4c8a52', 5)
      for (let j = 1; j < 6; j++)
        t.cut(
          `M${px} ${-j * 26}Q${px + 16} ${-j * 26 - 16} ${px + 28} ${-j * 26 - 4}Q${px + 14} ${-j * 26 - 3} ${px} ${-j * 26}Z`,
          '#5d9f5a',
          { rim: 0.8, cut: 0 },
        )
    }
    base(w, 0, 0, 118, 10, '#9a7a4c')
    const top = pagoda(w, -10, [92, 78, 66, 54, 42], 28, '#3f8f62', '#7a4a28')
    spire(w, top + 8, 24)
  },
  /** A beacon over the river. */
  3(w: Work) {
    const { t, x } = w
    base(w, 0, 0, 150, 18, '#b58a6a', 34)
    t.cut('M-42-16L-28-150L28-150L42-16Z', '#c4553a', {
      rim: 2,
      motif: () => {
        for (let j = 1; j < 11; j++) t.line(`M-50 ${-16 - j * 13}L50 ${-16 - j * 13}`, alpha('#431310', 0.4), 1.1)
      },
    })
    for (const y of [-50, -88, -124]) w.lamp(`M-7 ${y}L-7 ${y - 14}Q0 ${y - 22} 7 ${y - 14}L7 ${y}Z`)
    roof(w, 0, -146, 108, 20, '#8a2f22', 0.6)
    for (const px of [-24, 24]) t.line(`M${px}-166L${px}-196`, RED, 5)
    glow(x, 0, -186, 74, '#ffa03a', 0.75)
    // One tongue of flame at three sizes, shrunk by k towards its base at -168. The largest comes
    // first so that the paler cores lie on top; the tips are at -202, -191.8 and -181.6.
    for (const [k, color] of [
      [1, '#d84a24'],
      [0.7, '#f6a23c'],
      [0.4, '#fff0b0'],
    ] as const)
      w.lamp(
        `M0 -168C${-20 * k}-168 ${-17 * k} ${-168 - 22 * k} ${-5 * k} ${-168 - 34 * k}C${-4 * k} ${-168 - 24 * k} ${8 * k} ${-168 - 26 * k} ${10 * k} ${-168 - 14 * k}C${16 * k} ${-172} ${12 * k}-168 0-168Z`,
        color,
      )
    // Comes after the fire so that it lies over the flame's tip at -202 and the ends of the posts
    // at -196.
    roof(w, 0, -194, 92, 30, '#8a2f22', 0.3)
    flag(w, -64, -14, 118, '#c23a2a', '吴', -1)
  },
  /** Round and golden, on three steps of marble. */
  5(w: Work) {
    const { t, x } = w
    glow(x, 0, -150, 130, '#ffe9a8', 0.7)
    for (const [i, wide] of [184, 156, 128].entries()) {
      const p = new Path2D()
      // The steps rise by 12 but are 13 high, so an upper one overlaps the one below by 1 and no
      // seam shows. The third has its top at -36, which is where the first storey stands.
      p.roundRect(-wide / 2, -12 * (i + 1), wide, 13, 6)
      t.cut(p, '#f1e6cf', { rim: 1.4, cut: 0.8 })
    }
    let y = -36
    for (const [wide, high] of [
      [96, 36],
      [74, 30],
      [52, 26],
    ] as const) {
      storey(w, 0, y, wide, high, wide > 80 ? 5 : 4, '#c8902c', wide > 80 ? 2 : -1)
      y -= high
      // The eaves reach 22 beyond the storey, and the top of the roof is 0.42 of that half-width.
      // It ends at y - 26 while y climbs only 24, so the next storey's foot overlaps it by 2.
      const a = wide / 2 + 22
      t.cut(
        `M${-a} ${y + 4}Q0 ${y + 16} ${a} ${y + 4}C${a * 0.7} ${y - 8} ${a * 0.5} ${y - 20} ${a * 0.42} ${y - 26}L${-a * 0.42} ${y - 26}C${-a * 0.5} ${y - 20} ${-a * 0.7} ${y - 8} ${-a} ${y + 4}Z`,
        '#e0a83a',
        {
          rim: 1.7,
          motif: () => {
            for (let i = -8; i <= 8; i++) t.line(`M${(i / 8) * a} ${y + 12}L${(i / 8) * a * 0.42} ${y - 28}`, alpha('#6b4708', 0.4), 1)
          },
        },
      )
      y -= 24
    }
    t.pom(0, y - 8, 10, '#ffe9a8')
  },
  /** Bent like a claw, held by chains. */
  6(w: Work) {
    const { t, x } = w
    glow(x, 6, -150, 120, '#8a3ac0', 0.6)
    t.cut('M-76 0C-60-20-56-44-58-70C-48-58-44-40-40-26Z M76 0C62-24 58-46 66-78C52-62 44-42 38-24Z', '#2a1738', { rim: 1.6 })
    t.cut('M-54 0C-46-60-40-110-26-150C-16-184 2-214 36-240C24-206 28-180 32-150C38-100 46-50 54 0Z', '#46295e', {
      rim: 2,
      motif: () => {
        for (let j = 1; j < 17; j++) t.line(`M-60 ${-j * 14}Q0 ${-j * 14 - 10} 60 ${-j * 14 + 4}`, alpha('#120818', 0.55), 1.3)
      },
    })
    for (const [cx, y, s] of [
      [-8, -34, 1.3],
      [10, -78, 1],
      [-6, -112, 0.9],
      [10, -146, 0.8],
    ] as const)
      w.lamp(`M${cx - 9 * s} ${y}Q${cx} ${y - 26 * s} ${cx + 9 * s} ${y}Q${cx} ${y + 8 * s} ${cx - 9 * s} ${y}Z`, '#d98aff')
    for (const s of [-1, 1])
      for (let i = 0; i < 7; i++) {
        // The links step 10 outward and 18 down, a slope of about 1.06 radians, so the turn of
        // 1.05 lays them along the chain. A dark stroke of 4 under a pale one of 1.8 gives them an
        // outline.
        const p = new Path2D()
        p.ellipse(s * (30 + i * 10), -128 + i * 18, 6, 4, s * 1.05, 0, TAU)
        t.line(p, '#1a0f20', 4)
        t.line(p, '#a78fb8', 1.8)
      }
  },
}

/** Floor by floor: 720 by 220. */
const HALF = 238
/**
 * Keyed by the state that floor receives. veil doubles as a switch: a look with a colour there is
 * tinted at the end of floor and gets the eyes.
 */
const LOOK = {
  /** Nobody has been here. */
  1: { wood: '#3a2a34', post: '#5c3440', tiles: '#2a4450', wall: '#544450', veil: '#101a30' },
  2: { wood: '#5a2c1c', post: '#b53a26', tiles: '#2f7a70', wall: '#e9cd96', veil: '' },
  3: { wood: '#4a2a1e', post: '#9a3826', tiles: '#2f6a62', wall: '#c9a873', veil: '' },
} as const
const lattice = (x: Pen, cx: number, top: number, w: number, h: number, open: boolean) => {
  const t = tools(x)
  const p = new Path2D()
  p.roundRect(cx - w / 2, top, w, h, 3)
  x.save()
  if (open) {
    // The shadow acts as light that spills from the window. The save and restore around the fill
    // keep it off the bars and the frame.
    x.shadowColor = '#ffb84e'
    x.shadowBlur = 16
  }
  x.fillStyle = open ? ramp(x, 0, top, 0, top + h, ['#fff0b8', '#ffcf76', '#f0983e']) : '#2a2530'
  x.fill(p)
  x.restore()
  x.save()
  // The bars are drawn too long and the clip trims them to the rounded window. It has to be undone
  // before the frame, whose stroke is centred on the same path and would lose its outer half.
  x.clip(p)
  // Upright bars reach 90 to either side of the middle and the level ones 90 down from the top, so
  // a window larger than that needs more of them.
  for (let i = -6; i <= 6; i++) t.line(`M${cx + i * 15} ${top}L${cx + i * 15} ${top + h}`, alpha('#3a1c10', 0.7), 2)
  for (let j = 1; j < 7; j++) t.line(`M${cx - w} ${top + j * 15}L${cx + w} ${top + j * 15}`, alpha('#3a1c10', 0.7), 2)
  x.restore()
  t.line(p, '#2b140d', 5)
  t.line(p, alpha(C.gold, 0.8), 1.6)
}
/** Somebody looks out of the dark. */
const eyes = (x: Pen, cx: number, cy: number, s = 1) => {
  for (const side of [-1, 1]) {
    glow(x, cx + side * 11 * s, cy, 13 * s, '#ff7a3c', 0.9)
    tools(x).fill(
      P(
        `M${cx + side * 5 * s} ${cy + 3 * s}Q${cx + side * 11 * s} ${cy - 6 * s} ${cx + side * 17 * s} ${cy - 4 * s}Q${cx + side * 13 * s} ${cy + 5 * s} ${cx + side * 5 * s} ${cy + 3 * s}Z`,
      ),
      '#ffe08a',
    )
  }
}
const floor = (w: number, h: number, state: 1 | 2 | 3, first: boolean) =>
  layer(w, h, (x) => {
    const t = tools(x)
    const look = LOOK[state]
    const cx = w / 2
    // The first floor keeps 26 at the bottom for its platform and steps. On the others the wall
    // runs to the lower edge, so that floors can be stacked.
    const [eaves, foot] = [74, first ? h - 26 : h]
    // the wall, then what stands before it
    x.fillStyle = ramp(x, 0, eaves, 0, foot, [dark(look.wall, 0.55), look.wall, dark(look.wall, 0.16)])
    // The wall starts 8 above the eaves line, so the beam and roof painted later overlap it
    // without a gap.
    x.fillRect(cx - HALF, eaves - 8, HALF * 2, foot - eaves + 8)
    if (state === 2) glow(x, cx, foot - 50, 250, '#ffe09a', 0.95)
    for (const s of [-1, 1]) lattice(x, cx + s * 178, eaves + 32, 84, 66, state > 1)
    const [door, top] = [74, eaves + 24]
    if (state === 2) {
      // wide open, and somebody waits inside
      x.fillStyle = ramp(x, 0, top, 0, foot, ['#ffe7a6', '#fff6d8', '#f6c070'])
      // The opening is 224 wide. The leaves stand folded back at its edges, 20 wide, with their
      // inner corners 10 lower so that they seem to swing towards the viewer.
      x.fillRect(cx - 112, top, 224, foot - top)
      for (const s of [-1, 1])
        t.cut(`M${cx + s * 112} ${top}L${cx + s * 92} ${top + 10}L${cx + s * 92} ${foot}L${cx + s * 112} ${foot}Z`, '#9a3020', {
          rim: 2,
          cut: 1,
        })
    } else
      for (const s of [-1, 1]) {
        t.cut(P(`M${cx} ${top}L${cx + s * door} ${top}L${cx + s * door} ${foot}L${cx} ${foot}Z`), state === 3 ? '#8f3322' : '#3a2630', {
          rim: 2.4,
          cut: 1,
        })
        // Studs are counted from the middle seam outward, at 16, 36 and 56, so the two leaves
        // mirror each other. The lowest row is 84 below the top, which still fits the 96 of a
        // first floor at h = 220.
        for (let i = 0; i < 3; i++)
          for (let j = 0; j < 4; j++) t.dot(cx + s * (16 + i * 20), top + 18 + j * 22, 3.6, state === 3 ? C.gold : '#6a5660')
      }
    // The inner posts cover 108 to 128 from the middle, which hides the edge of the open doorway
    // at 112.
    for (const px of [-HALF + 6, -118, 118, HALF - 6]) {
      t.cut(`M${cx + px - 10} ${foot}L${cx + px - 9} ${eaves}L${cx + px + 9} ${eaves}L${cx + px + 10} ${foot}Z`, look.post, {
        rim: 2,
        cut: 0.8,
      })
      t.line(
        `M${cx + px - 8} ${eaves + 22}L${cx + px + 8} ${eaves + 22}M${cx + px - 9} ${foot - 34}L${cx + px + 9} ${foot - 34}`,
        alpha(C.gold, state === 1 ? 0.3 : 0.85),
        3,
      )
    }
    // brackets under the eaves
    t.cut(
      `M${cx - HALF - 16} ${eaves + 17}L${cx + HALF + 16} ${eaves + 17}L${cx + HALF + 16} ${eaves - 4}L${cx - HALF - 16} ${eaves - 4}Z`,
      look.wood,
      { rim: 1.6, cut: 0 },
    )
    // Seventeen brackets, 30 apart, reach 240 to either side. An odd i is truthy even when
    // negative, so the two colours alternate across the middle.
    for (let i = -8; i <= 8; i++) {
      const px = cx + i * 30
      t.cut(
        `M${px - 12} ${eaves}L${px + 12} ${eaves}L${px + 6} ${eaves + 13}L${px - 6} ${eaves + 13}Z`,
        state === 1 ? '#4a4250' : i % 2 ? '#3f8468' : '#2c6796',
        { rim: 1, cut: 0.8 },
      )
    }
    // Half-widths of the roof: 334 near the eaves and 234 at the ridge. The upturned corners add
    // 12, so the roof spans 692 of the 720.
    const [wide, ridge] = [HALF + 96, HALF - 4]
    t.cut(
      `M${cx - wide - 12} ${eaves - 26}C${cx - wide + 34} ${eaves - 12} ${cx - ridge - 18} 30 ${cx - ridge} 4L${cx + ridge} 4C${cx + ridge + 18} 30 ${cx + wide - 34} ${eaves - 12} ${cx + wide + 12} ${eaves - 26}L${cx + wide - 14} ${eaves + 3}Q${cx} ${eaves - 8} ${cx - wide + 14} ${eaves + 3}Z`,
      look.tiles,
      {
        rim: 2.4,
        cut: 1.4,
        motif: () => {
          for (let i = -26; i <= 26; i++)
            t.line(
              `M${cx + (i / 26) * wide} ${eaves + 4}Q${cx + (i / 26) * (ridge + 26)} 34 ${cx + (i / 26) * ridge} 2`,
              alpha(C.lamp, state === 1 ? 0.12 : 0.3),
              1.6,
            )
          for (let i = -26; i <= 26; i++) t.dot(cx + (i / 26) * wide, eaves - 3, 4, alpha(C.gold, state === 1 ? 0.25 : 0.7))
        },
      },
    )
    for (const s of [-1, 1]) {
      t.line(`M${cx + s * (wide - 6)} ${eaves - 2}L${cx + s * (wide - 6)} ${eaves + 12}`, '#1c110c', 2)
      emblem(x, 'bell', cx + s * (wide - 6), eaves + 24, 30)
    }
    // the balcony on which one walks round
    if (first) {
      t.cut(`M${cx - HALF - 50} ${h}L${cx - HALF - 34} ${foot}L${cx + HALF + 34} ${foot}L${cx + HALF + 50} ${h}Z`, '#c3ac84', { rim: 2 })
      for (let j = 0; j < 4; j++)
        t.cut(
          P(
            `M${cx - 96 - j * 8} ${foot - 4 + j * 8}L${cx + 96 + j * 8} ${foot - 4 + j * 8}L${cx + 100 + j * 8} ${foot + 4 + j * 8}L${cx - 100 - j * 8} ${foot + 4 + j * 8}Z`,
          ),
          '#e6d3a6',
          { rim: 1.2, cut: 0 },
        )
    } else {
      // The railing runs from 120 to 248 on either side, which leaves the doorway free.
      const y = h - 30
      for (const s of [-1, 1]) {
        const [a, b] = [cx + s * 120, cx + s * (HALF + 10)]
        t.line(`M${a} ${y}L${b} ${y}M${a} ${y + 22}L${b} ${y + 22}`, '#2b140d', 8)
        t.line(`M${a} ${y}L${b} ${y}M${a} ${y + 22}L${b} ${y + 22}`, look.post, 4.6)
        // i % 7 is 0 for the first and last of the eight posts, so the two ends come out thick and
        // golden and those between them thin.
        for (let i = 0; i < 8; i++)
          t.line(`M${a + ((b - a) * i) / 7} ${y - 5}L${a + ((b - a) * i) / 7} ${h}`, i % 7 ? look.post : C.gold, i % 7 ? 3 : 6)
      }
    }
    if (look.veil) {
      // source-atop tints only where something is already painted, so the empty space round the
      // roof stays clear. This has to follow the whole floor, or later parts would miss the tint.
      x.globalCompositeOperation = 'source-atop'
      x.fillStyle = alpha(look.veil, 0.42)
      x.fillRect(0, 0, w, h)
      // Drawn after the tint so that the eyes keep their full brightness. They sit in the left
      // window, whose middle is also at cx - 178.
      eyes(x, cx - 178, eaves + 68)
    }
  })

/** Inside: pillars, lamps, and the stairs to the next floor. */
const hall = (w: number, h: number) =>
  layer(w, h, (x) => {
    const [t, foot] = [tools(x), h * 0.74]
    x.fillStyle = ramp(x, 0, 0, 0, foot, ['#3a1c14', '#8a4a2a', '#c98a4c'])
    x.fillRect(0, 0, w, foot)
    glow(x, w / 2, h * 0.46, w * 0.42, '#ffe2a0', 0.9)
    for (const px of [0.17, 0.39, 0.61, 0.83]) lattice(x, px * w, h * 0.2, w * 0.13, h * 0.36, true)
    x.fillStyle = ramp(x, 0, foot, 0, h, ['#a8602f', '#5a2c18', '#2b140d'])
    x.fillRect(0, foot, w, h - foot)
    // The boards are 34 apart at the wall and 68 at the front edge; this spread gives the floor
    // its depth.
    for (let i = -10; i <= 10; i++) t.line(`M${w / 2 + i * 34} ${foot}L${w / 2 + i * 68} ${h}`, alpha('#1a0a06', 0.5), 2)
    // A step moves 20 right and 17 up and is 17 high, so its foot meets the top of the one before.
    // These sizes are fixed while the start follows w, so a narrow hall shows fewer steps.
    for (let i = 0; i < 8; i++)
      t.cut(
        P(
          `M${w * 0.74 + i * 20} ${foot + 10 - i * 17}L${w * 0.74 + i * 20 + 90} ${foot + 10 - i * 17}L${w * 0.74 + i * 20 + 90} ${foot + 27 - i * 17}L${w * 0.74 + i * 20} ${foot + 27 - i * 17}Z`,
        ),
        i % 2 ? '#b5793f' : '#c98a4c',
        { rim: 1.6, cut: 0 },
      )
    for (const px of [0.05, 0.28, 0.5, 0.72, 0.95]) {
      // The middle lamp hangs without a pillar, which keeps the centre of the hall open.
      if (px !== 0.5)
        t.cut(P(`M${px * w - 13} ${foot + 14}L${px * w - 11} 0L${px * w + 11} 0L${px * w + 13} ${foot + 14}Z`), '#b53a26', { rim: 2 })
      t.line(`M${px * w} 0L${px * w} ${h * 0.1}`, '#1a0a06', 2)
      glow(x, px * w, h * 0.17, 54, '#ff9a3c', 0.8)
      const lamp = new Path2D()
      lamp.ellipse(px * w, h * 0.17, 17, 19, 0, 0, TAU)
      t.cut(lamp, '#d8402a', { rim: 1.8, cut: 0.8 })
    }
    // Painted last so that the beam covers the upper ends of the pillars and lamp cords, which
    // start at 0.
    t.cut(P(`M0 0L${w} 0L${w} 16L0 16Z`), '#2f6a62', { rim: 1.6, cut: 1 })
  })

export const TOWERS_SEEN = {
  towerHall: (w: number, h: number) => rimmed(w, h, hall(w, h)),
  /** `of`: main, or the number of a camp. Feet in the middle of the lower edge, 16 above it. */
  trialTower: (w: number, h: number, { of }: { of: keyof typeof TOWERS }) =>
    layer(w, h, (x) => {
      // The divisors leave room for the tallest shapes above a foot that stands 18 units up. The
      // main tower's spire ends near 316, so it needs 334 of 366; the claw of tower 6 ends at 240
      // and needs 258 of 262.
      const s = h / (of === 'main' ? 366 : 262)
      x.save()
      x.translate(w / 2, h - 16 * s)
      x.scale(1, 0.15)
      glow(x, 0, 0, w * 0.5, '#1c1426', 0.55)
      x.restore()
      // The tower is handed over as a bare function, cut off from TOWERS, so its drawing must take
      // what it needs from w and not from this.
      lit(x, w, h, true, [w / 2, h - 18 * s], TOWERS[of], { shade: alpha('#3a2a50', 0.06), scale: s })
    }),
  towerFloor: (w: number, h: number, { state, first = false }: { state: 1 | 2 | 3; first?: boolean }) => floor(w, h, state, first),
  /** A board over an entrance, with its name in gold. */
  nameBoard: (w: number, h: number, { text: words = '', color = '#12343c' }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const board = new Path2D()
      board.roundRect(5, 5, w - 10, h - 12, 5)
      x.shadowColor = 'rgba(16,6,4,.6)'
      x.shadowBlur = 6
      x.shadowOffsetY = 3
      t.fill(board, '#7a4a1c')
      // Ends the shadow once the board is filled; otherwise the gold edge, the inner panel and the
      // lettering would cast one too.
      x.shadowColor = 'transparent'
      t.line(board, C.gold, 5)
      const inner = new Path2D()
      inner.roundRect(13, 13, w - 26, h - 28, 3)
      x.fillStyle = ramp(x, 0, 0, 0, h, [light(color, 0.14), color, dark(color, 0.4)])
      x.fill(inner)
      t.line(inner, '#2b140d', 2)
      // The spread counts whole characters, not UTF-16 units. At 200 by 60, four characters give
      // min(36, 40) = 36 and eight give min(36, 20) = 20. With no characters the division yields
      // Infinity, so the height decides.
      const size = Math.min(h * 0.6, (w - 40) / [...words].length)
      const lettering = {
        size,
        font: 'Brush',
        color: ramp(x, 0, h * 0.2, 0, h * 0.8, ['#fff6cf', '#f3cf78', '#c98f34']),
        align: 'center' as const,
      }
      text(x, words, w / 2, h / 2 - 1, { ...lettering, stroke: '#1a0d08', width: size * 0.12 })
    }),
  /** A banner that hangs down, with room for a number above its one character. */
  hanging: (w: number, h: number, { foot = '', color = C.cinnabar }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      t.line(`M4 8L${w - 4} 8`, '#2b140d', 8)
      t.line(`M4 8L${w - 4} 8`, C.gold, 4)
      t.cut(`M8 10L${w - 8} 10L${w - 8} ${h - 22}L${w / 2} ${h - 6}L8 ${h - 22}Z`, color, { rim: 2, cut: 1.4 })
      // The size follows the width alone, 34 at w = 100, so a taller banner gains free cloth above
      // the character and not a larger character.
      text(x, foot, w / 2, h * 0.7, { size: w * 0.34, font: 'Brush', color: '#fff0cf', align: 'center' })
    }),
}
