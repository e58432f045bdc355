// Emblems of what players gain and spend: every currency, chests, and goods of the road. The box is that of emblem.ts.
import { alpha, C, dark, light, mix, Path2D, sym, TAU, type Tools } from './kit'
import { MOTIF, WEAPON } from './puppet'
import { BLUE, BRONZE, box, disc, flat, GOLD, GREEN, INK, IVORY, JADE, PLUM, put, RED, STEEL, sign, thin, WOOD } from './shapes'

const SKY = '#7fd0e0'
const AMETHYST = '#9a6ad0'
/**
 * Takes pixels away instead of adding colour: with 'destination-out' the fill erases what is
 * already painted, so whatever lies behind the emblem shows through. The rim is stroked after
 * restore, in the normal mode. Call it after the layers it should pierce, since anything painted
 * over the spot later closes it again.
 */
const hole = (t: Tools, path: Path2D, rim: string) => {
  t.x.save()
  t.x.globalCompositeOperation = 'destination-out'
  t.x.fill(path)
  t.x.restore()
  t.line(path, rim, 2)
}
/**
 * The sizes follow r: the default 17 gives an inner ring of 12.24 and a square 8.16 wide. The
 * square is painted in ink, not erased as in hole, so a coin laid over others does not remove the
 * ones beneath it.
 */
const ringCoin = (t: Tools, color: string, r = 17) => {
  t.cut(disc(0, 0, r), color, thin)
  t.line(disc(0, 0, r * 0.72), dark(color, 0.4), 1.3)
  t.x.fillStyle = INK
  t.x.fillRect(-r * 0.24, -r * 0.24, r * 0.48, r * 0.48)
}
/** A hexagonal crystal standing on the origin. */
const crystal = (t: Tools, w: number, h: number, color: string) => {
  // The shoulders sit at 0.72 of the height and the foot dips half of w below the origin. With w
  // 13 and h 74 the tip is at -74, the shoulders at about -53 and the lowest point at 6.5, so a
  // caller that sets it on a floor must allow for that dip.
  t.cut(`M${-w} 0L${-w} ${-h * 0.72}L0 ${-h}L${w} ${-h * 0.72}L${w} 0L0 ${w * 0.5}Z`, color, thin)
  t.fill(`M${-w * 0.72} ${-2}L${-w * 0.72} ${-h * 0.68}L${-w * 0.1} ${-h * 0.86}L${-w * 0.1} 2Z`, alpha('#ffffff', 0.35))
  t.line(`M${w * 0.2} ${-h * 0.84}L${w * 0.2} 2`, alpha('#ffffff', 0.7), 1.3)
}
const wisp = (t: Tools, color: string) => {
  t.cut(
    'M-6 40C-34 34-34 4-18-10C-18-2-14 2-10 2C-12-16-4-32 14-42C12-30 18-24 24-14C34 4 28 34 8 38C18 30 16 24 12 20C10 30 2 30-6 40Z',
    color,
  )
  t.cut('M0 24C-18 20-16 2-2-10C0-2 14 2 14 12C14 20 8 24 0 24Z', light(color, 0.72), thin)
}
const casket = (t: Tools, body: string, metal: string) => {
  // The curve does not reach its control points: with the ends at -6 and the controls at -34 the
  // lid rises to 0.25 * -6 + 0.75 * -34 = -27. The box begins at -6, where the lid ends, and the
  // bands go on last so that they run across both. Callers add locks and gems afterwards.
  t.cut('M-36-6C-36-34 36-34 36-6Z', body)
  t.cut(box(-38, -6, 76, 36, 3), dark(body, 0.22))
  t.line('M-38-5L38-5M-38 27L38 27', metal, 4)
  t.line('M-25-24L-25 27M25-24L25 27', metal, 6)
}

/** Pips of a dice's face, from -1 to 1; the one and the four are red. */
const PIPS: Record<number, [x: number, y: number][]> = {
  1: [[0, 0]],
  2: [
    [-1, -1],
    [1, 1],
  ],
  3: [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  4: [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ],
  5: [
    [-1, -1],
    [1, -1],
    [0, 0],
    [-1, 1],
    [1, 1],
  ],
  6: [
    [-1, -1],
    [-1, 0],
    [-1, 1],
    [1, -1],
    [1, 0],
    [1, 1],
  ],
}
/**
 * Places the pips by scaling the grid of PIPS with spread. For die, spread 17 and r 7 put the
 * corner pips 17 from the middle on both axes, while the single pip of the one grows to 10.5. face
 * must be 1 to 6; another number finds no list and the loop throws.
 */
const pips = (t: Tools, face: number, spread: number, r: number, ink: string) => {
  const color = face === 1 || face === 4 ? RED : ink
  for (const [a, b] of PIPS[face]!) t.fill(disc(a * spread, b * spread, face === 1 ? r * 1.5 : r), color)
}
/**
 * Takes the face first and returns the painter, so that die(3) has the same form as the other
 * entries of TREASURE and can stand in the table directly.
 */
const die = (face: number) => (t: Tools) => {
  t.cut(box(-36, -36, 72, 72, 15), IVORY, { rim: 2.4, cut: 1.4 })
  t.line(box(-29, -29, 58, 58, 11), alpha('#ffffff', 0.7), 2)
  pips(t, face, 17, 7, INK)
}
/** It shows three of its sides. */
const cube = (t: Tools, color: string) => {
  const [top, left, right] = ['M0-38L33-20L0-2L-33-20Z', 'M-33-20L0-2L0 38L-33 19Z', 'M33-20L0-2L0 38L33 19Z']
  t.cut(top, light(color, 0.25), thin)
  t.cut(left, color, thin)
  t.cut(right, dark(color, 0.14), thin)
  // Lays a flat face onto a slanted side: a point (x, y) lands at (a*x + c*y + e, b*x + d*y + f).
  // On the left side the pip at (9, 9) goes to 0.9*9 - 16.5 = -8.4 and 0.5*9 + 1.06*9 + 9 = 23.04.
  // transform multiplies into the current matrix, so without save and restore the next side would
  // be bent twice.
  const side = (a: number, b: number, c: number, d: number, e: number, f: number, face: number) => {
    t.x.save()
    t.x.transform(a, b, c, d, e, f)
    pips(t, face, 9, 4.4, INK)
    t.x.restore()
  }
  // The last two offsets are about the middle of the side, such as (0, -20) for the top, which
  // spans -38 to -2. One, five and four can be seen together, as no two of them add up to seven,
  // the sum of opposite sides on a usual dice.
  side(0.95, 0.52, -0.95, 0.52, 0, -20, 1)
  side(0.9, 0.5, 0, 1.06, -16.5, 9, 5)
  side(0.9, -0.5, 0, 1.06, 16.5, 9, 4)
}

/**
 * Painters by name. They draw around the origin and rely on order for depth: what comes later
 * covers what came before. war-land.ts asks emblem for 'compass', 'coins' and 'royalChest', which
 * are keys of this table, so a rename here has to be followed there.
 */
export const TREASURE = {
  dice: (t: Tools) => cube(t, IVORY),
  goldenDice: (t: Tools) => cube(t, GOLD),
  die1: die(1),
  die2: die(2),
  die3: die(3),
  die4: die(4),
  die5: die(5),
  die6: die(6),
  /** Two hearts tied into one, with a tassel. */
  knot(t: Tools) {
    t.line('M0-44L0-30M0 18L0 28', RED, 4)
    // In path data a minus sign also starts a new number, so ${a * -34}-4 reads as two values.
    // With a = 1 the first curve becomes C-34-4 -26-38 0-22. A second value without a minus needs
    // a space before it.
    for (const a of [-1, 1]) t.line(`M0 16C${a * -34}-4 ${a * -26}-38 0-22C${a * 26}-38 ${a * 34}-4 0 16`, dark(RED, 0.3), 9)
    for (const a of [-1, 1]) t.line(`M0 16C${a * -34}-4 ${a * -26}-38 0-22C${a * 26}-38 ${a * 34}-4 0 16`, RED, 6)
    t.line('M-12-2L0-14L12-2L0 10Z', dark(RED, 0.3), 8)
    t.line('M-12-2L0-14L12-2L0 10Z', '#f0705c', 5)
    t.pom(0, 24, 6, GOLD)
    t.line('M-7 28L-8 40M-3 28L-3 42M3 28L3 42M7 28L8 40', RED, 3.4)
  },
  // money: old coins have shapes of their own
  jadeCoin(t: Tools) {
    t.cut(disc(0, 0, 37), GOLD, { rim: 2.4, cut: 1.4 })
    t.cut(disc(0, 0, 29), '#3fae84', thin)
    t.cut(disc(0, 0, 22), '#7fe0b4', flat)
    t.line('M-17-9C-12-17-4-20 3-20', '#f2fff4', 3.4)
    hole(t, box(-8.5, -8.5, 17, 17, 1), '#16553f')
    t.line(box(-8.5, -8.5, 17, 17, 1), GOLD, 2.6)
  },
  eggCoin(t: Tools) {
    t.cut(disc(0, 0, 37), BRONZE, { rim: 2.4, cut: 1.4 })
    t.cut(disc(0, 0, 29), GOLD, thin)
    t.cut('M0-24C13-22 20-4 18 7C15 22-15 22-18 7C-20-4-13-22 0-24Z', '#7fc4c0', thin)
    t.line('M-16-1L-7 5L0-3L7 5L16-1', C.goldLight, 3)
    t.line('M-8-12C-6-16-4-18-1-18', '#f6ffff', 2.6)
  },
  coins(t: Tools) {
    t.line('M-34 34C-20 44 0 30 6 22M30-34C38-40 42-30 36-24', RED, 4)
    // A coin lies 9 to the right of the one before and 9.6 above it, from (-21, 22) to (24, -26).
    // That step is about 13, less than the coin's width of 34, so they overlap. Odd ones are
    // darker, which keeps neighbours apart.
    for (let i = 0; i < 6; i++) put(t, 0, -21 + i * 9, 22 - i * 9.6, 1, () => ringCoin(t, i % 2 ? '#c98a34' : GOLD))
  },
  spadeMoney(t: Tools) {
    // sym receives the right half of the outline, starting and ending on x = 0. The other outlines
    // given to it in this table do the same; an end away from that axis would not meet its mirror
    // image.
    t.cut(sym('M0 -40L9 -40L9 -18C24 -20 30 -12 30 0L34 38L15 38C14 24 8 20 0 20'), BRONZE)
    t.line('M0-38L0 16M-14-6L-18 30M14-6L18 30', alpha(C.lamp, 0.7), 1.8)
    t.cut(disc(0, -28, 4), INK, flat)
  },
  knifeMoney(t: Tools) {
    put(t, 0.62, 2, 0, 1, () => {
      t.cut('M-7-42C10-44 20-28 18-4L14 4L4 4L4 24L-6 24L-6 0C-2-14-2-28-7-42Z', '#c07c3c')
      t.line('M4-32C10-22 10-10 8 0', alpha(C.lamp, 0.8), 1.8)
      t.cut(disc(-1, 32, 11), '#c07c3c')
      t.dot(-1, 32, 4.6, INK)
      t.line('M-1 10L-1 22', INK, 1.6)
    })
  },
  cowrie(t: Tools) {
    t.cut('M0-38C26-34 36-8 26 16C20 34 8 38 0 38C-8 38-20 34-26 16C-36-8-26-34 0-38Z', '#f0d6c2')
    t.fill('M-18-20C-12-28-8-30-4-31C-14-16-16 0-12 20C-24 8-26-8-18-20Z', alpha('#d8846e', 0.45))
    t.cut('M0-28C5-12 5 12 0 30C-5 12-5-12 0-28Z', '#6a2a24', flat)
    for (let y = -18; y <= 20; y += 7.6) t.line(`M-9 ${y}L-3 ${y + 1}M3 ${y + 1}L9 ${y}`, '#a0543e', 2.2)
  },
  armyCoin(t: Tools) {
    const p = new Path2D()
    // An eighth of a turn is about 0.785. The added half step puts the corners at 22.5 degrees,
    // 67.5 and so on, so that flat sides face up, down, left and right; the first corner is near
    // (35.1, 14.5). On an empty path the first lineTo just sets the start.
    for (let i = 0; i < 8; i++) p.lineTo(Math.cos((i + 0.5) * 0.785) * 38, Math.sin((i + 0.5) * 0.785) * 38)
    p.closePath()
    t.cut(p, '#a83a2a', { rim: 2.4, cut: 1.6 })
    t.cut(disc(0, 0, 25), GOLD, thin)
    sign(t, '军', 13, 36, '#6b1d10', 'Heavy')
  },
  deerCoin(t: Tools) {
    t.line('M-12-14C-20-24-30-24-31-40M-23-25L-14-38M12-14C20-24 30-24 31-40M23-25L14-38', dark(GOLD, 0.55), 7.4)
    t.line('M-12-14C-20-24-30-24-31-40M-23-25L-14-38M12-14C20-24 30-24 31-40M23-25L14-38', GOLD, 4.4)
    t.cut('M-14-10C-28-16-36-8-38-2C-28 4-20 2-14-2ZM14-10C28-16 36-8 38-2C28 4 20 2 14-2Z', '#b86a34', thin)
    t.cut(sym('M0 -20C16 -20 20 -8 16 6C14 18 12 24 10 32C8 40 4 41 0 41'), '#c87a3c')
    t.fill(sym('M0 18C6 18 8 24 8 32C6 38 3 39 0 39'), '#f2d9ae')
    t.dot(-9, 3, 3, INK)
    t.dot(9, 3, 3, INK)
    t.cut(sym('M0 27L5 28L0 34'), INK, { rim: 0.6, cut: 0 })
    t.dot(0, -10, 3, C.lamp)
  },
  banknote(t: Tools) {
    put(t, -0.2, 0, 0, 1, () => {
      t.cut(box(-27, -38, 54, 76, 2), '#e6cf96')
      t.line(box(-21, -32, 42, 64, 1), '#8a4a28', 2)
      sign(t, '券', 2, 34, '#4a2414', 'Heavy')
      t.line('M-13 10L13 10M-13 17L2 17', '#8a4a28', 2.2)
      t.cut(box(4, 14, 18, 18, 2), RED, flat)
      t.line('M9 19L17 19M9 23L17 23M9 27L17 27', C.lamp, 1.4)
    })
  },
  voucher(t: Tools) {
    t.cut(disc(0, 0, 37), '#2f6a8a', { rim: 2.4, cut: 1.6 })
    // One arrow drawn twice, the second time turned by half a circle, so the head near (17, -13)
    // appears again near (-17, 13) and the two follow each other around the disc.
    for (const a of [0, Math.PI])
      put(t, a, 0, 0, 1, () => {
        t.line('M-22 4C-20-18 2-28 17-13', '#14303f', 10)
        t.line('M-22 4C-20-18 2-28 17-13', C.goldLight, 6)
        t.cut('M25-25L27 2L3-3Z', C.goldLight, flat)
      })
  },
  // cultivation
  pearl(t: Tools) {
    t.cut('M-34 30C-40 12-26 8-26-4C-20 2-22 10-16 12L16 12C22 10 20 2 26-4C26 8 40 12 34 30C18 40-18 40-34 30Z', GOLD)
    t.cut(disc(0, -8, 27), '#4f9ad8')
    t.cut(disc(0, -8, 19), '#8fd0f4', flat)
    sign(t, '将', 5, 32, '#153a66', 'Heavy')
    t.line('M-19-18C-16-26-10-30-4-31', '#f6ffff', 3.6)
  },
  lordHat(t: Tools) {
    t.cut(sym('M0 -12L22 -12L26 16C16 22 8 22 0 22'), '#30222a')
    t.cut('M-40-26L40-32L40-22L-40-14Z', '#30222a')
    t.line('M-40-14L40-22', GOLD, 4.4)
    // Four strings of five beads. The colour goes by the parity of i + n, so neighbours differ
    // both down a string and at the same place on the next string. The right-hand strings start 5
    // higher, at -15 instead of -10, to follow the brim, which rises to the right.
    for (const [i, a] of [-35, -25, 25, 35].entries())
      for (let n = 0; n < 5; n++)
        t.cut(disc(a, -10 + n * 8.4 - (a > 0 ? 5 : 0), 3.7), (i + n) % 2 ? C.goldLight : RED, { rim: 0.9, cut: 0 })
    t.line('M-25 13C-8 18 8 18 25 13', GOLD, 6)
    t.pom(0, 2, 7, RED)
    t.line('M-42-20L-42-20', GOLD, 3)
  },
  crystal(t: Tools) {
    // Here crystal means the helper above, since a method in an object literal does not put its
    // own name in scope; it does not call itself. The same holds for wisp. The side crystals lean
    // out and come first, so the tall one stands in front.
    put(t, -0.5, -12, 32, 0.8, () => crystal(t, 10, 46, mix(AMETHYST, SKY, 0.35)))
    put(t, 0.5, 12, 32, 0.8, () => crystal(t, 10, 44, mix(AMETHYST, SKY, 0.35)))
    put(t, 0, 0, 33, 1, () => crystal(t, 13, 74, AMETHYST))
  },
  geode(t: Tools) {
    t.cut('M-40 20L-30-10L-8-26L18-28L38-6L40 20L18 36L-20 36Z', '#6a5c54')
    t.cut('M-26 14L-18-6L2-16L22-8L28 10L10 24L-14 24Z', '#3a2018', flat)
    // With w 7.5 the foot of a crystal dips 3.75 below its floor at y 20, which still lies within
    // the dark hollow that ends at 24. The upright one comes last and covers the feet of the
    // others.
    for (const [a, dx, h] of [
      [-0.5, -10, 24],
      [0.5, 12, 24],
      [0, 1, 36],
    ] as const)
      put(t, a, dx, 20, 1, () => crystal(t, 7.5, h, '#f2a03c'))
  },
  starlight(t: Tools) {
    for (const [dx, dy, s, color] of [
      [-4, 4, 1, '#ffe9a0'],
      [27, -27, 0.42, '#bfe6ff'],
      [-29, -28, 0.34, '#bfe6ff'],
    ] as const)
      put(t, 0.12, dx, dy, s, () => {
        t.cut('M0-42C4-12 12-4 42 0C12 4 4 12 0 42C-4 12-12 4-42 0C-12-4-4-12 0-42Z', '#5a8fd0', { rim: 2.6, cut: 0 })
        t.cut('M0-30C3-9 9-3 30 0C9 3 3 9 0 30C-3 9-9 3-30 0C-9-3-3-9 0-30Z', color, flat)
        t.dot(0, 0, 6, '#ffffff')
      })
  },
  wisp: (t: Tools) => wisp(t, '#3f8fd0'),
  censer(t: Tools) {
    t.line('M-2-16C-16-24 10-30-2-42M12-16C4-24 22-28 16-36', dark(AMETHYST, 0.5), 6.4)
    t.line('M-2-16C-16-24 10-30-2-42M12-16C4-24 22-28 16-36', '#c99af0', 3.8)
    t.cut('M-22 24L-12 24L-16 38L-26 38ZM22 24L12 24L16 38L26 38Z', dark(GOLD, 0.2), thin)
    t.cut('M-28-2C-42-10-40-20-32-20M28-2C42-10 40-20 32-20', GOLD, { rim: 2.4, cut: 0 })
    t.line('M-28 0C-40-4-40-16-33-18M28 0C40-4 40-16 33-18', GOLD, 4)
    t.cut(sym('M0 -6L30 -6C34 10 26 28 0 30'), GOLD)
    t.cut(sym('M0 -18C14 -18 22 -12 24 -4L0 -4'), dark(GOLD, 0.14), thin)
    t.line('M-22 9C-14 2-8 16 0 9C8 2 14 16 22 9', '#6b3c10', 2.6)
  },
  savageMask(t: Tools) {
    // The feathers go from the outer pair to the middle one, so the red one lies on top. They turn
    // about (0, -4) and end 12 from that point, which puts their lower ends behind the face cut
    // next, whose top is at -22.
    for (const [a, color] of [
      [-0.75, BLUE],
      [0.75, BLUE],
      [-0.38, GREEN],
      [0.38, GREEN],
      [0, RED],
    ] as const)
      put(t, a, 0, -4, 1, () => t.cut('M0-42C8-34 8-22 4-12L-4-12C-8-22-8-34 0-42Z', color, thin))
    t.cut(sym('M0 -22C22 -22 30 -8 27 8C24 26 12 38 0 40'), '#a8542c')
    t.fill('M-21-4L-6 2L-8 8C-14 9-20 5-21-4ZM21-4L6 2L8 8C14 9 20 5 21-4Z', C.goldLight)
    t.dot(-11, 3.4, 2.4, INK)
    t.dot(11, 3.4, 2.4, INK)
    t.cut(sym('M0 18L15 16C13 28 6 31 0 31'), INK, flat)
    t.fill('M-11 18L-6 18L-8 27ZM11 18L6 18L8 27Z', IVORY)
    t.line('M0-18L0 10M-18-12L-8-9M18-12L8-9', C.lamp, 2.2)
  },
  hay(t: Tools) {
    for (const a of [-0.62, -0.4, -0.2, 0, 0.2, 0.4, 0.62])
      put(t, a, 0, 12, 1, () => {
        t.line('M0 0L0-38', dark('#c9b84a', 0.5), 6.4)
        t.line('M0 0L0-38', '#d8c458', 4)
        t.cut('M0-54C6-46 6-38 0-32C-6-38-6-46 0-54Z', '#8fb04a', { rim: 1.2, cut: 0 })
      })
    t.cut('M-8 6L8 6L24 38L-24 38Z', '#c9b04a', { motif: () => t.line('M-3 12L-14 38M3 12L14 38M0 12L0 38', '#7a6420', 2) })
    t.cut(box(-12, 3, 24, 9, 3), RED, thin)
  },
  sachet(t: Tools) {
    t.line('M0-42L0-24M-10-32C-14-42 14-42 10-32', RED, 3)
    t.cut(sym('M0 -24C10 -30 34 -22 32 0C30 14 14 18 0 22'), '#d8647e', { motif: () => MOTIF.flowers(t, -32, -18, 34, 22, 18) })
    t.line('M-13-24L13-24', GOLD, 5)
    t.pom(0, 24, 4.4, JADE)
    t.line('M-5 28L-7 42M0 28L0 44M5 28L7 42', GOLD, 2.8)
  },
  rouge(t: Tools) {
    t.cut('M-32 2C-32 30 32 30 32 2Z', '#e9e2d2', { motif: () => t.line('M-26 10C-10 20 10 20 26 10', '#3f78a5', 3) })
    // An ellipse made of two relative arcs, one 68 to the right and one 68 back. One arc cannot do
    // it, because an arc that ends where it starts is not drawn. The red paste inside uses the
    // same form with 52.
    t.cut('M-34 2a34 12 0 1 0 68 0a34 12 0 1 0-68 0', '#f3ecdc', { rim: 1.8, cut: 0 })
    t.fill('M-26 1a26 8 0 1 0 52 0a26 8 0 1 0-52 0', '#c8304a')
    t.cut('M-34-22C-34-40 34-40 34-22C34-10-34-10-34-22Z', '#e9e2d2', { motif: () => t.line('M-26-24C-10-16 10-16 26-24', '#3f78a5', 2.4) })
    t.pom(0, -38, 5, C.cinnabar)
  },
  jadeFish(t: Tools) {
    t.line('M0-42L0-30', RED, 3)
    t.cut('M-30-8C-24-32 16-36 26-10C30-2 30 8 22 16L34 34C22 36 12 32 6 24C-14 26-32 12-30-8Z', '#9adcb8')
    t.cut('M-30-8C-26-22-16-27-7-28C-2-16-6 4-18 14C-27 8-31 0-30-8Z', '#d8f6e2', thin)
    t.dot(-18, -9, 3.6, '#1f5a44')
    // Scales in two staggered columns. An arc runs from a - 5 to a + 6; the sweep flag 0 makes it
    // hang down, and with radius 6 over a width of 11 it sags about 3.6.
    for (const [a, b] of [
      [4, -16],
      [14, -8],
      [4, -2],
      [14, 6],
      [4, 12],
    ] as const)
      t.line(`M${a - 5} ${b}a6 6 0 0 0 11 0`, '#2f7a5c', 2)
  },
  blossomNote(t: Tools) {
    put(t, 0.14, 0, 0, 1, () => {
      t.cut(box(-28, -36, 56, 72, 3), '#f6c8cc')
      t.line('M-16-22L-16 18M-5-22L-5 8M6-22L6-4', '#8a3a50', 2.8)
      // Five petals, 72 degrees apart around (12, 16). A petal's middle is 9.4 out and it is 7.6
      // long to either side, so its inner end stops 1.8 short of the centre; the dot of 4.4 covers
      // that gap and has to come last.
      for (let i = 0; i < 5; i++) put(t, i * (TAU / 5), 12, 16, 1, () => t.cut(disc(0, -9.4, 6.8, 7.6), '#e0557a', { rim: 1, cut: 0 }))
      t.dot(12, 16, 4.4, C.goldLight)
    })
  },
  compass(t: Tools) {
    t.cut(box(-36, -36, 72, 72, 3), '#7a5a34')
    t.cut(disc(0, 0, 30), GOLD, thin)
    t.line(disc(0, 0, 23), '#7a4a18', 1.6)
    for (let i = 0; i < 8; i++) put(t, i * 0.785, 0, 0, 1, () => t.line('M0-29L0-24', '#7a4a18', 2.4))
    put(t, 0.8, 0, 0, 1, () => {
      t.cut('M-3-32L3-32L5-4C16 0 16 20 0 22C-16 20-16 0-5-4Z', '#3c4650')
      t.line('M-7 6C-6 2-2 1 1 2', '#cfe0e6', 2.6)
    })
  },
  padlock(t: Tools) {
    t.line('M-24-6L-24-24L24-24L24-6', dark(GOLD, 0.6), 10)
    t.line('M-24-6L-24-24L24-24L24-6', GOLD, 6.4)
    t.cut('M-36-8L36-8L40 4L36 24L-36 24L-40 4Z', GOLD)
    t.cut(box(-14, -8, 28, 32, 1), RED, thin)
    t.cut('M0-1C7-1 7 7 3 9L5 18L-5 18L-3 9C-7 7-7-1 0-1Z', INK, { rim: 0.6, cut: 0 })
    t.line('M-28-2L-28 18M28-2L28 18', '#7a4a18', 2.4)
  },
  strawHat(t: Tools) {
    t.line('M-20 14C-18 32-8 38 0 40C8 38 18 32 20 14', RED, 3.4)
    t.cut('M0-34C8-24 26-4 42 10C24 24-24 24-42 10C-26-4-8-24 0-34Z', '#d8b060', {
      motif: () => {
        t.line('M0-34L-32 16M0-34L-16 22M0-34L0 22M0-34L16 22M0-34L32 16', '#8a6420', 1.6)
        t.line('M-16-10C-6-4 6-4 16-10M-28 2C-10 12 10 12 28 2', '#8a6420', 1.6)
      },
    })
    t.pom(0, -35, 4.6, RED)
  },
  // chests
  gift(t: Tools) {
    t.cut('M-34-8L34-8L30 36L-30 36Z', RED, { motif: () => MOTIF.clouds(t, -34, 4, 34, 40, 20) })
    t.cut(box(-38, -18, 76, 14, 3), light(RED, 0.14))
    t.cut('M-6-18L6-18L6 36L-6 36Z', GOLD, thin)
    t.cut('M0-18C-12-40-34-36-28-24C-24-18-10-18 0-18C12-40 34-36 28-24C24-18 10-18 0-18Z', GOLD)
    t.cut(disc(0, -19, 6), C.goldLight, flat)
  },
  bronzeChest(t: Tools) {
    casket(t, BRONZE, '#c98a3c')
    t.cut(disc(0, 0, 10), '#c98a3c', thin)
    t.dot(0, 0, 3.4, INK)
  },
  openChest(t: Tools) {
    t.cut('M-38-12L-32-40C-12-48 12-48 32-40L38-12Z', dark(WOOD, 0.35))
    t.line('M-27-16L-22-41M27-16L22-41', dark(GOLD, 0.35), 5)
    t.cut('M-36-12L36-12L33 4L-33 4Z', INK, flat)
    t.cut(box(-36, -2, 72, 32, 3), dark(mix(WOOD, RED, 0.3), 0.2))
    t.line('M-22 0L-22 28M22 0L22 28', dark(GOLD, 0.3), 6)
    t.line('M-36 0L36 0', dark(GOLD, 0.2), 4)
  },
  royalChest(t: Tools) {
    t.fill('M0-42L6-30L-6-30ZM-24-40L-14-28L-22-25ZM24-40L14-28L22-25Z', C.lamp)
    casket(t, PLUM, GOLD)
    t.cut(sym('M0 -14L12 -10L12 6L0 16'), GOLD, thin)
    t.cut(sym('M0 -7L6 0L0 8'), '#ff8a7a', flat)
    t.pom(-25, 11, 4.4, SKY)
    t.pom(25, 11, 4.4, SKY)
  },
  armsCrate(t: Tools) {
    // The clip lets the weapons show down to y 16 and no further. The crate, painted afterwards,
    // covers 0 to 38, so the cut ends are hidden and no shaft sticks out below. Without restore
    // the clip would cut the crate as well.
    t.x.save()
    t.x.clip(box(-44, -44, 88, 60, 0))
    put(t, -0.2, -10, 10, 0.66, WEAPON.sword)
    put(t, 0.34, 4, 34, 0.52, WEAPON.halberd)
    t.x.restore()
    t.cut('M-36 0L36 0L32 38L-32 38Z', WOOD)
    t.line('M-35 13L35 13M-33 26L33 26', alpha(INK, 0.55), 2)
    t.line('M-26 2L-23 37M26 2L23 37', STEEL, 5)
  },
  // goods
  rustySword(t: Tools) {
    // The blade is two pieces that do not touch: the lower one reaches up to -26 and the upper one
    // begins at -30, so the background shows through the break.
    put(t, 0.7, 0, 2, 1, () => {
      t.cut('M-5 12L-6-22L-1-16L1-26L6-20L5 12Z', '#a8694a', { rim: 1.6 })
      t.cut('M-4-30L-6-40L1-46L5-36L2-30Z', '#a8694a', { rim: 1.4 })
      t.cut('M-14 12C-6 7 6 7 14 12L10 18L-10 18Z', '#6a5a48', thin)
      t.cut(box(-4, 18, 8, 20, 2), '#4a3226', flat)
      t.dot(1, -8, 2.4, '#5a2a18')
      t.dot(-2, 2, 2, '#5a2a18')
    })
  },
  /** Sweet rice in leaves, tied with a red thread. */
  zongzi(t: Tools) {
    t.line('M4-34C10-46 22-44 20-34', RED, 3)
    t.cut('M0-38C12-34 38 14 38 24C36 36-36 36-38 24C-38 14-12-34 0-38Z', GREEN)
    t.cut('M0-38C-4-10 4 14 38 24C36 36 6 35-4 34C-14 12-12-18 0-38Z', light(GREEN, 0.22), thin)
    t.line('M-6-22C-22 0-26 14-26 24M10-8C14 6 22 14 30 20', dark(GREEN, 0.28), 1.8)
    t.line('M-25-2C-8 8 14 8 25-4M-35 14C-12 24 16 24 36 14', RED, 4)
    t.pom(2, 5, 5.5, GOLD)
  },
  /** Paper with the character for good fortune, as it hangs on doors. */
  fortune(t: Tools) {
    t.cut('M0-43L43 0L0 43L-43 0Z', RED, { rim: 2.4, cut: 1.4 })
    t.line('M0-34L34 0L0 34L-34 0Z', GOLD, 2.4)
    sign(t, '福', 17, 44, C.goldLight)
  },
  buns(t: Tools) {
    for (const [a, b] of [
      [0, -18],
      [-18, -4],
      [18, -4],
    ] as const)
      put(t, 0, a, b, 1, () => {
        t.cut('M-18 12C-20-4-8-14 0-16C8-14 20-4 18 12Z', IVORY)
        t.line('M0-12L0-2M-2-11C-8-8-9-4-9 0M2-11C8-8 9-4 9 0', '#b89a6a', 1.8)
      })
    t.cut('M-40 6L40 6L36 32C20 38-20 38-36 32Z', '#b8843c', {
      motif: () => MOTIF.lattice(t, -40, 6, 40, 38, 11),
    })
    t.line('M-39 8L39 8', dark(WOOD, 0.1), 5)
  },
  summons(t: Tools) {
    put(t, 0.3, 0, 0, 1, () => {
      t.cut('M-20-34L20-34L20 30L0 38L-20 30Z', '#c98f4a')
      t.line('M-20-27L20-27', RED, 5)
      sign(t, '贤', 15, 34, '#4a1c10', 'Heavy')
      t.line('M0-34C-8-44 8-44 0-34', RED, 2.6)
    })
    t.line('M-20 32C-26 36-24 40-30 42', RED, 2.6)
  },
  tea(t: Tools) {
    t.line('M-8-30C-14-35 0-38-6-44M8-30C2-35 16-38 10-44', alpha(IVORY, 0.9), 2.8)
    t.cut('M-34 27L34 27C27 39-27 39-34 27Z', BLUE, thin)
    t.cut(sym('M0 -8L31 -8C31 12 20 29 0 30'), '#e8f0ee')
    t.line('M-23 6C-15-1-10 14 0 7C10-1 15 14 23 5', BLUE, 3.4)
    t.cut(sym('M0 -22C14 -22 25 -16 27 -7L0 -7'), '#d4e4e4', thin)
    t.cut(disc(0, -23, 6, 4.4), BLUE, flat)
  },
  talisman(t: Tools) {
    put(t, 0.1, 0, 0, 1, () => {
      t.cut('M-19-40L19-40L19 36L12 41L4 36L-4 41L-12 36L-19 41Z', '#f0c94a')
      t.line('M-12-31L12-31M0-31L0-20M-11-20L11-20L-9-8L9-8L-8 4L8 4M0 4C-12 12 12 18 0 30', '#b01c14', 3.6)
    })
  },
  egg(t: Tools) {
    t.cut('M-38 24C-24 14 24 14 38 24C34 42-34 42-38 24Z', '#a8743c', { motif: () => MOTIF.lattice(t, -40, 14, 40, 42, 9) })
    t.cut('M0-40C20-36 30-6 26 12C22 28-22 28-26 12C-30-6-20-36 0-40Z', '#7fc4c0')
    t.fill('M-20-8L-8-2L-2-14L8-4L20-12L25 2L14 8L4 0L-8 10L-25 4Z', C.goldLight)
    t.line('M-13-22C-10-29-6-32-2-33', '#f6ffff', 3.6)
  },
  hairpin(t: Tools) {
    put(t, 0.75, 0, 0, 1, () => {
      t.cut('M-2.6-18L2.6-18L1.4 46L-1.4 46Z', GOLD, { rim: 1.3, cut: 0 })
      for (let i = 0; i < 5; i++) put(t, i * (TAU / 5), 0, -24, 1, () => t.cut(disc(0, -11, 8, 9.4), '#f08aa0', thin))
      t.pom(0, -24, 6, C.goldLight)
    })
    // The drops are drawn outside put: the pin leans by 0.75 radians, but what hangs from it falls
    // straight down. A change of the angle moves the flower, now near (16, -18), and these have to
    // be moved by hand.
    t.line('M14-8L14 8M23-2L23 16', GOLD, 2)
    t.pom(14, 11, 4.4, JADE)
    t.pom(23, 19, 4.4, JADE)
  },
  flute(t: Tools) {
    put(t, 0.8, 0, 0, 1, () => {
      t.cut(box(-6, -46, 12, 92, 4), '#7fb070')
      for (const y of [-28, -8, 2, 12, 22]) t.cut(disc(0, y, 2.6), INK, { rim: 0.5, cut: 0 })
      t.line('M-6-38L6-38M-6-18L6-18M-6 32L6 32', RED, 4)
    })
    t.line('M-26 26C-18 34-26 38-20 44', RED, 3.4)
  },
  bell(t: Tools) {
    t.line('M-9-28C-9-44 9-44 9-28', GOLD, 5)
    t.cut(sym('M0 -30C14 -30 20 -20 22 0C23 14 28 22 32 28L0 30'), BRONZE)
    t.line('M-22-4L22-4M-25 15L25 15', C.goldLight, 2.6)
    for (const a of [-12, 0, 12]) t.pom(a, 5.5, 3.6, GOLD)
    t.cut(disc(0, 33, 7), GOLD, flat)
  },
  vase(t: Tools) {
    t.line('M6-24C12-36 22-34 30-42', GREEN, 3)
    t.cut('M14-32C16-42 26-44 30-42C30-34 22-30 14-32ZM10-26C20-28 26-22 28-18C20-16 12-20 10-26Z', GREEN, thin)
    t.cut(sym('M0 -26L10 -26L7 -14C28 -4 26 16 12 30L14 38L0 38'), '#dcebe6')
    t.line('M-17 2C-8-6-6 10 2 4C8-2 12 8 18 2', BLUE, 3)
    t.line('M-8-14L8-14M-12 30L12 30', GOLD, 3.4)
  },
  ginseng(t: Tools) {
    for (const a of [-1.1, 1.1, -0.55, 0.55, 0]) put(t, a, 0, -18, 1, () => t.cut('M0 0C-8-8-8-18 0-25C8-18 8-8 0 0Z', GREEN, thin))
    t.pom(0, -18, 4.6, RED)
    for (const d of ['M-8 2C-18 6-24 14-33 14', 'M8 4C18 8 24 18 32 16', 'M-5 18C-8 30-18 32-21 42', 'M4 18C6 30 16 32 16 43']) {
      t.line(d, dark('#dcae68', 0.6), 8)
      t.line(d, '#dcae68', 5)
    }
    t.cut('M-7-13C-13-4-14 8-9 20C-6 28 4 28 8 20C14 8 12-4 7-13Z', '#e4bc7c')
    t.line('M-8-4L3-4M-4 4L9 4M-8 12L3 12', '#9a6a34', 2)
  },
  hourglass(t: Tools) {
    // The glass runs from -34 to 34 and the wooden ends cover -41 to -32 and 32 to 41, an overlap
    // of 2. The sand is a single outline through the neck at y 0, so a change of the neck has to
    // be made in both paths.
    t.cut(sym('M0-34L22-34C22-12 5-8 4 0C5 8 22 12 22 34L0 34'), '#cfe0dc')
    t.fill(sym('M0-16L14-16C10-9 4-6 2 0L2 18C10 20 17 26 18 32L0 32'), '#d8a23c')
    for (const y of [-41, 32]) t.cut(box(-29, y, 58, 9, 3), WOOD, thin)
  },
  saddle(t: Tools) {
    t.cut('M-40 4C-30 8-20-2-18-24L-6-26C-4-10 8-10 16-12C20-20 24-28 34-28C38-14 36 0 40 6C20 18-20 18-40 4Z', '#a8482c')
    t.cut('M-22 8C-8 14 10 14 24 9L20 30C8 36-8 36-18 30Z', BLUE, { motif: () => MOTIF.clouds(t, -24, 14, 26, 36, 15) })
    t.line('M-34 4C-20 12 20 12 36 4', GOLD, 4)
  },
}
