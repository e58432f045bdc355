// The beast that comes at the year's end. Red paper, noise and fire drive it away.

import { alpha, C, glow, layer, P, type Point, rng, TAU, tools } from '../kit'
import { disc, flat, GOLD, thin } from '../shapes'

/**
 * Colours the body, the head and the near legs. The darker '#25586f' of the far legs and the lower
 * jaw is written out where it is used, so a new hide colour needs those changed as well.
 */
const HIDE = '#2f6f8c'
const BELLY = '#e9dcc0'
const MANE = '#d8452c'
/**
 * Paints the beast as a stack of cut shapes, far parts first: tail, far legs, body, spikes, near
 * legs, mane, horns, jaws, head, and at last teeth, eye and bell. Nothing is sorted, so the order
 * of the calls is the only thing that settles what covers what.
 */
export const NIAN = {
  nian: (w: number, h: number) =>
    layer(w, h, (x) => {
      // The drawing lives on a grid of 760 by 700, and each axis is scaled by itself. Another
      // proportion still fills the layer, but stretches the beast and makes its round parts oval.
      x.scale(w / 760, h / 700)
      const t = tools(x)
      t.fill(disc(370, 664, 300, 26), 'rgba(16,6,10,.5)')
      // Draws one leg about its own origin, so px, py and s place and size it whole, claws
      // included. Called twice before the body and twice after it, which puts one pair behind the
      // belly and one in front.
      const leg = (px: number, py: number, s: number, tone: string) => {
        x.save()
        x.translate(px, py)
        x.scale(s, s)
        t.cut(
          'M-60-150C-20-180 50-170 62-120C72-70 40-30 44 10C70 14 92 30 92 52C92 66 70 70 40 70L-40 70C-56 66-58 50-48 34C-30 4-52-30-66-70C-74-100-74-130-60-150Z',
          tone,
          { rim: 3.4, cut: 2 },
        )
        for (const k of [8, 38, 68]) t.cut(`M${k} 44C${k + 12} 44 ${k + 22} 56 ${k + 20} 76C${k + 8} 74 ${k} 66 ${k} 44Z`, '#fff3d6', flat)
        t.curl(-20, -60, 2, 1, GOLD)
        x.restore()
      }
      // tail of fire
      for (const [d, color] of [
        [
          'M150 420C60 420 10 350 40 260C50 300 70 310 84 306C50 250 70 180 130 150C120 190 134 214 156 216C150 180 170 150 200 140C190 190 220 230 210 290C206 340 190 390 150 420Z',
          MANE,
        ],
        [
          'M150 400C90 396 60 350 74 306C92 330 108 330 116 320C100 270 120 230 150 214C146 250 160 262 172 262C184 310 180 360 150 400Z',
          '#f2a23a',
        ],
        ['M150 384C112 372 100 346 108 326C124 338 134 330 138 316C150 340 160 356 150 384Z', '#ffe79a'],
      ] as const)
        t.cut(d, color, { rim: 2.6, cut: 0 })
      // The far pair: darker, and its tops are covered by the body that follows.
      leg(250, 590, 1, '#25586f')
      leg(520, 596, 0.96, '#25586f')
      t.cut(
        'M120 430C110 330 200 270 320 270C440 262 560 290 590 380C600 470 560 540 470 548C380 560 260 560 190 530C140 510 124 480 120 430Z',
        HIDE,
        {
          rim: 3.6,
          cut: 2.2,
          motif: () => {
            // The fixed seed gives the same spots on every drawing. The belly goes down first, so
            // rings that reach it lie on top.
            const r = rng('spots')
            t.fill('M170 500C260 560 480 560 560 480L560 600L170 600Z', BELLY)
            for (let i = 0; i < 34; i++) {
              const [px, py, s] = [r.range(130, 470), r.range(290, 480), r.range(10, 22)]
              t.line(disc(px, py, s, s * 0.8), alpha(C.gold, 0.7), 3)
            }
          },
        },
      )
      for (let i = 0; i < 8; i++) {
        // Eight spikes, 40 apart, follow the arch of the back: the first and last stand at 296,
        // the middle ones close to 270.
        const [px, py] = [190 + i * 40, 296 - 26 * Math.sin((i / 7) * Math.PI)]
        t.cut(
          `M${px - 20} ${py + 10}C${px - 16} ${py - 30} ${px - 30} ${py - 46} ${px - 44} ${py - 56}C${px - 4} ${py - 56} ${px + 22} ${py - 30} ${px + 24} ${py + 8}Z`,
          i % 2 ? '#f2a23a' : MANE,
          thin,
        )
      }
      leg(190, 600, 1.1, HIDE)
      leg(470, 606, 1.1, HIDE)
      // mane: curls around the face
      const [cx, cy] = [530, 270]
      // The outer ring is laid first and the inner one overlaps it; the head then covers the
      // innermost curls.
      for (const [far, size, n] of [
        [178, 50, 15],
        [130, 48, 12],
      ] as const)
        for (let i = 0; i < n; i++) {
          // The curls start at 36 degrees and stop short of a full circle. In the outer ring the
          // last stands at about 325, which leaves some 70 degrees free on the right, where the
          // muzzle points.
          const a = 0.2 * Math.PI + (i / n) * 1.72 * Math.PI
          const [px, py]: Point = [cx + far * Math.cos(a), cy + far * 0.96 * Math.sin(a)]
          // Adding n shifts the alternation between the rings: with 15 the first curl is red, with
          // 12 it is orange.
          t.cut(disc(px, py, size), (i + n) % 2 ? MANE : '#f2a23a', {
            rim: 2.8,
            cut: 1.6,
            motif: () =>
              t.line(
                P(
                  `M${px - 22} ${py + 8}C${px - 24} ${py - 26} ${px + 24} ${py - 26} ${px + 20} ${py + 8}C${px + 16} ${py + 24} ${px - 8} ${py + 20} ${px - 4} ${py + 4}`,
                ),
                alpha(C.lamp, 0.8),
                4,
              ),
          })
        }
      // horns
      for (const [dx, s] of [
        [-10, 1],
        [70, 0.9],
      ] as const)
        t.cut(
          `M${490 + dx} ${150}C${470 + dx} ${90 * s} ${500 + dx} ${40 * s} ${560 + dx} ${16 * s}C${540 + dx} ${66 * s} ${556 + dx} ${100 * s} ${546 + dx} 156Z`,
          GOLD,
          {
            rim: 3,
            cut: 1.6,
            motif: () => {
              for (const k of [60, 84, 108, 130]) t.line(`M${470 + dx} ${k + 14}L${570 + dx} ${k - 8}`, alpha('#7a3a12', 0.6), 4)
            },
          },
        )
      // the face, and its open jaws
      t.cut('M560 330C600 350 680 348 716 332C722 372 690 416 620 420C560 420 520 390 520 350Z', '#25586f', { rim: 3, cut: 1.6 })
      // Mouth and tongue come before the head, whose lower edge then covers their tops.
      t.fill('M560 322C610 344 670 340 706 326C700 360 660 384 610 382C580 378 562 356 560 322Z', '#8a1c18')
      t.cut('M590 372C610 350 650 350 672 364C650 384 612 388 590 372Z', '#f08a7a', flat)
      t.cut(
        'M430 250C430 170 500 130 570 140C620 150 640 180 650 206C690 206 738 226 742 262C744 300 716 326 680 330C620 342 570 336 540 330C480 330 430 310 430 250Z',
        HIDE,
        {
          rim: 3.6,
          cut: 2.2,
          motif: () => {
            t.fill('M600 270C650 250 700 262 742 290L742 340L560 340C570 310 580 284 600 270Z', BELLY)
            for (const k of [0, 1, 2])
              t.line(
                `M${450 + k * 18} ${300 - k * 30}C${470 + k * 18} ${280 - k * 30} ${490 + k * 14} ${290 - k * 30} ${500 + k * 14} ${306 - k * 26}`,
                alpha(C.gold, 0.8),
                4,
              )
          },
        },
      )
      // Teeth follow the head, so the upper row hangs over its edge. The outer two are longest, 46
      // and 40 against 26, and read as fangs.
      for (const [px, long] of [
        [580, 40],
        [612, 26],
        [644, 26],
        [680, 46],
      ] as const)
        t.cut(`M${px - 11} 326L${px + 11} 326L${px + 2} ${326 + long}Z`, '#fff8e4', flat)
      for (const px of [600, 634, 664]) t.cut(`M${px - 10} 396L${px + 10} 396L${px} 368Z`, '#fff8e4', flat)
      t.cut('M690 214C712 206 736 220 736 244C722 250 700 246 690 234Z', '#c8301f', thin)
      t.dot(722, 236, 5, C.ink)
      // eye under a brow of flames
      glow(x, 584, 214, 60, '#ffd24a', 0.7)
      // Iris and pupil sit right of the eye's centre, 594 and 598 against 584, so the beast looks
      // ahead. The brow comes afterwards and overlaps the upper edge.
      t.cut(disc(584, 216, 34, 31), '#fff6cf', { rim: 3, cut: 0 })
      t.cut(disc(594, 218, 18), '#e8902a', flat)
      t.dot(598, 218, 10, C.ink)
      t.dot(592, 211, 4, '#ffffff')
      t.cut('M530 196C540 158 600 148 644 186C606 180 570 190 540 214C536 208 532 202 530 196Z', MANE, thin)
      t.line('M736 288C752 300 760 316 756 336M728 300C738 318 740 336 730 352', GOLD, 5)
      // a bell on a red band
      t.line('M420 360C450 420 520 440 570 424', '#c8301f', 20)
      // Retraces the red band exactly; if one path changes, the other has to follow.
      t.line('M420 360C450 420 520 440 570 424', C.gold, 3)
      t.cut(disc(500, 436, 28), GOLD, { rim: 2.6, cut: 1.6 })
      t.line('M478 440L522 440', '#7a3a12', 4)
      // Sparks climb 7 at each step from (150, 230) to a height of 55. A turn of 2.4 radians each
      // time keeps neighbours apart, while the spiral widens from 0 to about 67.
      for (let i = 0; i < 26; i++)
        t.dot(150 + 70 * Math.cos(i * 2.4) * (i / 26), 230 - i * 7 + 10 * Math.sin((i * TAU) / 5), 2 + (i % 3), alpha('#ffd24a', 0.8))
    }),
}
