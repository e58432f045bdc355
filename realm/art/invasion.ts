// The southern king comes on his war elephant, out of the jungle, by torchlight.
import { alpha, C, dark, glow, layer, lerp, light, Path2D, type Pen, type Point, ramp, rng, TAU, text, tools } from './kit'
import { ACTION, cutParts, drawPuppet, type Hero } from './puppet'
import { lampLight, MOOD, mist, range, sky } from './scene'

/**
 * The trunk, head, body and tail are painted in this colour itself, while the far legs and the ear
 * use darkened forms of it, so the separately painted pieces match when they are put together.
 */
const HIDE = '#8d8a92'
const CLOTH = '#a8301f'
const KING: Hero = {
  hat: 'plume',
  face: 'tan',
  paint: 'wing',
  beard: 'full',
  colors: ['#8a4a24', '#c9942f'],
  body: 'armour',
  weapon: 'glaive',
  flags: true,
}

/** A limb that grows thinner along its way. */
const limb = (way: Point[], thick: number, thin: number) => {
  // One side is collected in walking order and the other is built back to front, so that joined
  // they run out along the limb and home again as a single outline that doesn't cross itself at
  // the ends.
  const [one, other]: [Point[], Point[]] = [[], []]
  for (const [i, [px, py]] of way.entries()) {
    // The direction at a point is the chord from the point before to the point after. At both ends
    // the index is clamped, so the end points take their direction from their one neighbour.
    const [ax, ay] = way[Math.max(0, i - 1)]!
    const [bx, by] = way[Math.min(way.length - 1, i + 1)]!
    // Where both neighbours coincide the length is zero. Dividing by 1 instead keeps NaN out, and
    // both sides then fall on the point itself.
    const far = Math.hypot(bx - ax, by - ay) || 1
    // Both thicknesses are full widths, hence the halving. A palm at scale 1 tapers from 30 to 16
    // over 23 points, so point 11 is 23 wide and reaches 11.5 to either side. The way needs at
    // least two points, as a single one would give 0 / 0.
    const half = lerp(thick, thin, i / (way.length - 1)) / 2
    one.push([px - ((by - ay) / far) * half, py + ((bx - ax) / far) * half])
    other.unshift([px + ((by - ay) / far) * half, py - ((bx - ax) / far) * half])
  }
  const p = new Path2D()
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const at of [...one, ...other]) p.lineTo(...at)
  p.closePath()
  return p
}
/**
 * Returns n + 1 points with both ends included, 23 by default, so curves can be chained at a
 * shared end.
 */
const bezier = (a: Point, b: Point, c: Point, d: Point, n = 22) =>
  Array.from({ length: n + 1 }, (_, i): Point => {
    const t = i / n
    const u = 1 - t
    const at = (k: 0 | 1) => u ** 3 * a[k] + 3 * u * u * t * b[k] + 3 * u * t * t * c[k] + t ** 3 * d[k]
    return [at(0), at(1)]
  })

/** A broad leaf, its stem at (0, 0), hanging to the right. */
const leaf = (x: Pen, cx: number, cy: number, length: number, angle: number, color: string) => {
  const t = tools(x)
  x.save()
  x.translate(cx, cy)
  x.rotate(angle)
  const l = length
  // The whole outline is measured in the leaf's length: at 200 the tip lies at (200, 12), a little
  // below the stem, which makes it droop.
  t.cut(`M0 0C${l * 0.2} ${-l * 0.22} ${l * 0.7} ${-l * 0.2} ${l} ${l * 0.06}C${l * 0.7} ${l * 0.12} ${l * 0.2} ${l * 0.14} 0 0Z`, color, {
    rim: 2,
    cut: 0,
    motif: () => {
      t.line(`M0 0C${l * 0.3} ${-l * 0.05} ${l * 0.7} ${-l * 0.04} ${l} ${l * 0.06}`, alpha(light(color, 0.4), 0.7), 2.4)
      // The veins leave out both ends. On a leaf of 180 they start at 20, 40 and so on up to 160.
      for (let i = 1; i < 9; i++)
        t.line(
          `M${(l * i) / 9} ${-l * 0.03}l${l * 0.08} ${-l * 0.15}M${(l * i) / 9} ${-l * 0.02}l${l * 0.07} ${l * 0.12}`,
          alpha(light(color, 0.3), 0.4),
          1.4,
        )
    },
  })
  x.restore()
}
const palm = (x: Pen, cx: number, foot: number, s: number, color: string) => {
  const t = tools(x)
  // The trunk must end where the crown below is attached, at cx + 10 * s and foot - 400 * s.
  // Change one and the other has to follow.
  t.cut(
    limb(bezier([cx, foot], [cx - 20 * s, foot - 160 * s], [cx + 30 * s, foot - 280 * s], [cx + 10 * s, foot - 400 * s]), 30 * s, 16 * s),
    dark('#7a4a2c', 0.2),
    {
      rim: 2,
      cut: 0,
      motif: () => {
        for (let i = 0; i < 16; i++)
          t.line(`M${cx - 40 * s} ${foot - i * 26 * s}L${cx + 50 * s} ${foot - i * 26 * s - 9}`, alpha('#1a0c08', 0.5), 2)
      },
    },
  )
  // Angles are radians with y pointing down, so negative ones rise. The flat and drooping leaves
  // come first and the steep ones last, which lays the upright leaves over the others. Lengths run
  // through 170, 196 and 222 times s.
  for (const [i, a] of [-2.9, -2.4, -0.2, 0.3, -0.9, -2.1, -1.4].entries())
    leaf(x, cx + 10 * s, foot - 400 * s, (170 + (i % 3) * 26) * s, a, i % 2 ? color : dark(color, 0.2))
}
const torch = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  // A wide dark stroke under a narrower brown one leaves an edge of 3 * s on both sides of the
  // pole.
  t.line(`M${cx} ${foot}L${cx} ${foot - 170 * s}`, '#24100a', 13 * s)
  t.line(`M${cx} ${foot}L${cx} ${foot - 170 * s}`, '#7a4a2c', 7 * s)
  t.cut(
    `M${cx - 18 * s} ${foot - 196 * s}L${cx + 18 * s} ${foot - 196 * s}L${cx + 9 * s} ${foot - 166 * s}L${cx - 9 * s} ${foot - 166 * s}Z`,
    '#5a4034',
    { rim: 2, cut: 0.8 },
  )
}

export const INVASION = {
  /** Where the invaders come out of the trees. */
  jungle: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The spread makes a copy, so the dusk mood shared with other pictures stays as it is.
      const m = { ...MOOD.dusk, sky: ['#2a1030', '#7a2438', '#d8582f', '#f6a85c'], mist: '#f0a068' }
      // This is the height of the horizon. The sky is painted 1.2 times as deep, so nothing stays
      // bare behind the hills and trunks, and the ground later covers what is too much.
      const y = h * 0.54
      sky(x, w, y * 1.2, m, { sun: [0.5, 0.5, 120], seed: 'jungle' })
      range(x, 'jungle1', w, y * 0.98, y * 0.32, m, { depth: 0.4, count: 6 })
      mist(x, w, y * 0.9, y * 0.24, m.mist, 0.7, 'jungle')
      // One seeded generator serves the trees, the patches on the ground and the leaves at the
      // edges in turn. An added or dropped draw shifts whatever is drawn after it.
      const r = rng('jungle')
      for (let i = 0; i < 13; i++) {
        // A palm is placed at random inside its own thirteenth of the width, so the row looks
        // irregular but leaves no wide hole.
        const px = ((i + r()) / 13) * w
        palm(x, px, y + r.range(-10, 30), r.range(0.5, 0.78), '#4a3440')
      }
      mist(x, w, y, y * 0.16, '#e8844c', 0.55, 'jungle2')
      // The ground comes after the trees and begins 10 above the horizon, which hides the feet of
      // the trunks.
      x.fillStyle = ramp(x, 0, y - 20, 0, h, ['#a8542c', '#6a2e20', '#2a100e'])
      x.fillRect(0, y - 10, w, h)
      for (let i = 0; i < 90; i++) {
        // The power crowds the patches toward the horizon: a draw of 0.5 lands 0.38 of the way
        // down instead of halfway.
        const [px, py] = [r() * w, y + r() ** 1.4 * (h - y)]
        x.fillStyle = alpha(r.pick(['#3a1610', '#d8783c', '#8a3c22']), 0.5)
        x.beginPath()
        x.ellipse(px, py, r.range(8, 34), r.range(2, 6), 0, 0, TAU)
        x.fill()
      }
      for (const [px, py, s] of [
        [0.17, 0.6, 1],
        [0.83, 0.6, 1],
        [0.07, 0.7, 1.3],
        [0.93, 0.7, 1.3],
      ] as const)
        torch(x, w * px, h * py, s)
      palm(x, w * 0.02, h * 0.66, 1.5, '#2f5a44')
      palm(x, w * 0.99, h * 0.64, 1.4, '#2a5040')
      // Even leaves enter from the left and odd ones from the right, where adding half a turn
      // points them back into the picture. They step down from 0.66 of the height almost to the
      // bottom edge.
      for (let i = 0; i < 18; i++) {
        const isLeft = i % 2 === 0
        leaf(
          x,
          isLeft ? -10 : w + 10,
          h * (0.66 + (i / 18) * 0.34),
          r.range(170, 300),
          isLeft ? r.range(-0.9, 0.1) : Math.PI + r.range(-0.1, 0.9),
          r.pick(['#1f4a38', '#2c5f46', '#173a30']),
        )
      }
      lampLight(x, w, h, { cy: 0.42, edge: 0.6 })
    }),
  /** Its king stands in the tower on its back. Made for 720 by 840; the head comes apart. */
  warElephant: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // Both axes are scaled by the width, so a width of 360 needs a height of 420 to hold the
      // whole animal.
      x.scale(w / 720, w / 720)
      x.save()
      // The move has to come before the flattening, or the 826 would shrink as well. The round
      // glow becomes a shadow under the feet, a tenth as high as it is wide.
      x.translate(430, 826)
      x.scale(1, 0.1)
      glow(x, 0, 0, 300, '#1a0806', 0.95)
      x.restore()
      const far = dark(HIDE, 0.34)
      // The far legs are painted first and darker, and the body then hides their upper ends.
      for (const px of [330, 516])
        t.cut(`M${px} 590L${px + 92} 590L${px + 86} 800L${px + 90} 820L${px + 2} 820L${px + 6} 800Z`, far, { rim: 3, cut: 1.2 })
      t.line('M664 470C700 520 690 580 700 640', '#1e1a20', 15)
      t.line('M664 470C700 520 690 580 700 640', HIDE, 9)
      t.cut('M700 634L716 690L690 686Z', '#2a2028', { rim: 1.6, cut: 0 })
      // Trunk of the body and both near legs share one outline, so no seam shows where the legs
      // begin.
      t.cut(
        'M196 470C214 366 330 330 440 334C566 338 660 396 674 500C682 560 674 600 664 650L660 800L666 822L566 822L572 800L562 668C500 682 400 682 324 668L318 800L324 822L224 822L230 800L222 650C186 600 184 534 196 470Z',
        HIDE,
        {
          rim: 3.4,
          cut: 1.8,
          motif: () => {
            // 226 and 568 mark the left sides of the near legs. The toenails and gold bands
            // further down use the same two numbers.
            for (const px of [226, 568])
              for (let i = 0; i < 5; i++)
                t.line(
                  `M${px} ${660 + i * 26}C${px + 30} ${668 + i * 26} ${px + 64} ${668 + i * 26} ${px + 96} ${658 + i * 26}`,
                  alpha('#3a3238', 0.4),
                  2.4,
                )
          },
        },
      )
      for (const px of [226, 568]) {
        for (let i = 0; i < 3; i++)
          t.cut(`M${px + 4 + i * 30} 822C${px + 4 + i * 30} 802 ${px + 30 + i * 30} 802 ${px + 30 + i * 30} 822Z`, '#f0e4c8', {
            rim: 1.6,
            cut: 0,
          })
        t.line(`M${px + 6} 782L${px + 90} 782`, C.gold, 12)
      }
      t.cut('M284 346C380 326 520 330 604 372L628 574L270 574Z', CLOTH, {
        rim: 3,
        cut: 1.8,
        motif: () => {
          t.line('M270 548L640 548', C.gold, 12)
          t.line('M270 528L640 528', alpha(C.goldLight, 0.8), 3)
          // The lower row is shifted by 38, half the step of 76, so its rings sit between those
          // above: 332, 408 and on, then 370, 446 and on.
          for (let i = 0; i < 4; i++)
            for (let k = 0; k < 2; k++) {
              const p = new Path2D()
              p.arc(332 + i * 76 + k * 38, 420 + k * 66, 24, 0, TAU)
              t.line(p, '#f0c25c', 4)
              t.dot(332 + i * 76 + k * 38, 420 + k * 66, 9, '#f0c25c')
            }
        },
      })
      for (let i = 0; i < 9; i++) {
        t.line(`M${284 + i * 41} 574L${284 + i * 41} 594`, C.gold, 4)
        t.pom(284 + i * 41, 600, 10, i % 2 ? C.gold : C.azurite)
      }
      // the tower and its king
      for (const px of [352, 548]) t.line(`M${px} 350L${px - (px - 450) * 0.1} 96`, '#5a3420', 13)
      // The clip must be undone before the planks, shields and flags are painted, since those
      // reach below y 300 or stand outside the king's shifted origin.
      x.save()
      x.beginPath()
      x.rect(0, 0, 720, 300) // behind the planks only his upper half is seen
      x.clip()
      x.translate(456, 392)
      drawPuppet(x, cutParts(KING, 1.3), ACTION.idle.pose(0.2))
      x.restore()
      // The planks span y 250 to 352 and so cover the straight edge at 300 where the king is cut
      // off.
      t.cut('M324 250L576 250L566 352L334 352Z', '#8a5430', {
        rim: 3,
        cut: 1.6,
        motif: () => {
          for (let i = 0; i < 12; i++) t.line(`M${324 + i * 23} 240L${326 + i * 22} 360`, alpha('#2a120a', 0.6), 3)
        },
      })
      // The index picks the colour and the sign as well as the place, so a fourth shield would
      // need a fourth entry in both.
      for (const [i, px] of [368, 450, 532].entries()) {
        const shield = new Path2D()
        shield.arc(px, 304, 33, 0, TAU)
        t.cut(shield, ['#c9942f', CLOTH, '#c9942f'][i]!, { rim: 2.6, cut: 1.4 })
        text(x, '蛮火蛮'[i]!, px, 304, { size: 34, font: 'Heavy', color: '#fff0cc', align: 'center', stroke: '#3a120a', width: 5 })
      }
      // The sign turns the flags outward: the left cloth reaches x 240, the right one 662.
      for (const [px, flip] of [
        [338, -1],
        [564, 1],
      ] as const) {
        t.line(`M${px} 262L${px + flip * 26} 30`, '#2a120a', 9)
        t.cut(
          `M${px + flip * 26} 34L${px + flip * 96} 50L${px + flip * 80} 84L${px + flip * 98} 116L${px + flip * 20} 104Z`,
          flip < 0 ? '#5a2a5c' : CLOTH,
          { rim: 2.6, cut: 1.4 },
        )
        t.pom(px + flip * 26, 28, 8, C.gold)
      }
    }),
  /** Its neck lies at the middle of the right edge. */
  elephantHead: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 360, w / 360)
      // The far tusk goes first, in a darker ivory, so that the trunk and head lie over it.
      t.cut('M190 268C140 300 70 330 22 288C40 350 130 362 214 306Z', dark('#f2e6ca', 0.2), { rim: 2.4, cut: 0 })
      // The two curves meet at (96, 466). Dropping the first point of the second one keeps that
      // point from counting twice, and the taper from 92 to 28 runs over 33 points.
      const trunk = limb(
        [...bezier([142, 232], [96, 320], [120, 400], [96, 466]), ...bezier([96, 466], [84, 510], [40, 520], [22, 484], 10).slice(1)],
        92,
        28,
      )
      t.cut(trunk, HIDE, {
        rim: 3,
        cut: 1.6,
        motif: () => {
          for (let i = 0; i < 13; i++)
            t.line(`M60 ${270 + i * 19}C90 ${284 + i * 19} 130 ${284 + i * 19} 170 ${266 + i * 19}`, alpha('#3a3238', 0.5), 2.6)
        },
      })
      // The head follows the trunk, because it has to cover the trunk's broad upper end.
      t.cut('M346 92C300 26 190 12 130 72C84 118 82 186 112 240C150 300 250 308 316 268C372 226 374 140 346 92Z', HIDE, {
        rim: 3.2,
        cut: 1.8,
      })
      t.cut('M196 18C240 10 300 34 330 74L262 150L172 124L140 66C154 42 172 26 196 18Z', CLOTH, {
        rim: 2.6,
        cut: 1.6,
        motif: () => {
          t.line('M140 70L172 126L262 152L334 76', C.gold, 12)
          t.dot(222, 76, 20, '#f0c25c')
          t.dot(222, 76, 11, C.azurite)
        },
      })
      for (const [px, py] of [
        [172, 132],
        [216, 148],
        [262, 158],
      ] as const)
        t.pom(px, py, 9, C.gold)
      t.fill('M140 164C152 150 176 150 186 166C176 178 152 180 140 164Z', '#fff4d0')
      t.dot(162, 165, 8, '#c22a1a')
      t.dot(162, 165, 3.6, '#1a0c0a')
      t.line('M132 150C150 136 178 138 194 154', '#2a2028', 5)
      // The near tusk comes last, over trunk and cheek, and its gold bands go on top of it.
      t.cut('M168 250C120 296 46 300 4 250C10 326 108 350 196 288Z', '#f6ecd2', { rim: 2.6, cut: 0 })
      t.line('M96 292L108 318M126 282L140 306', C.gold, 9)
    }),
  /** It hangs from its upper left corner. */
  elephantEar: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 190, w / 190)
      // The ear is a shade darker than the head, so it stands out when laid against it.
      t.cut('M10 14C60-6 150 6 176 70C196 130 168 210 112 232C92 210 96 190 72 176C30 150 4 80 10 14Z', dark(HIDE, 0.16), {
        rim: 3,
        cut: 1.6,
        motif: () => t.line('M24 30C80 50 130 110 116 214M50 24C110 40 156 90 150 160M20 60C50 90 80 130 84 176', alpha('#d8a0a0', 0.5), 5),
      })
      const ring = new Path2D()
      ring.arc(118, 214, 13, 0, TAU)
      t.line(ring, C.gold, 6)
    }),
}
