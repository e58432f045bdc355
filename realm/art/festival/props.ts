// What stands, hangs or swims at a feast, and carries what the game puts on it.

import { lantern } from '../chance/parts'
import { type EmblemName, emblem } from '../emblem'
import { hero } from '../heroes'
import { alpha, C, dark, glow, layer, light, outline, P, Path2D, type Pen, ramp, rng, sym, TAU, text, texture, tools } from '../kit'
import { emblemOf, portrait } from '../portrait'
import { hall } from '../scene'
import { box, disc, flat, GOLD, thin } from '../shapes'
import { drawSteed } from '../steed'
import { dragonBoat, leaning } from './parts'

/**
 * Paints the emblem on a layer of its own first, then lays that layer down in one go, so the
 * shadow falls from the finished picture and not from single strokes inside it. The layer is 1.3
 * times `size`, with the emblem at its middle: size 74 gives a square of 96.2, drawn from 48.1
 * left of and above the given centre. Canvas shadows ignore the current scale, so blur 5 and
 * offset 3 stay the same in props of any size. The save and restore keep the shadow off whatever
 * the caller paints next.
 */
const show = (x: Pen, id: string, cx: number, cy: number, size: number) => {
  x.save()
  x.shadowColor = 'rgba(30,8,2,.6)'
  x.shadowBlur = 5
  x.shadowOffsetY = 3
  const picture = layer(size * 1.3, size * 1.3, (y) => emblem(y, emblemOf(id) as EmblemName, size * 0.65, size * 0.65, size))
  x.drawImage(picture, cx - size * 0.65, cy - size * 0.65)
  x.restore()
}

/** Bodies of lanterns: round, a palace lantern, a lotus, a melon, a cube, a drum. */
const BODY = [
  disc(0, 0, 62, 52),
  sym('M0 -54L46 -54L62 -30L62 30L46 54L0 54'),
  sym('M0 -58C16 -50 22 -40 24 -30C34 -44 46 -46 54 -40C66 -30 66 0 58 22C46 44 22 54 0 54'),
  disc(0, 0, 56, 60),
  box(-56, -54, 112, 108, 10),
  sym('M0 -48L40 -48C64 -44 66 44 40 48L0 48'),
]
/**
 * `px` is the middle of the heap and `w` its full width, while the heights around `py` are fixed:
 * the crown lies at `py - 22` and both ends at `py + 8`. The stall's roof, with 116, 26 and 206,
 * gets snow from x 13 to 219 and from y 4 down to 34 at its ends. The lower edge waves between the
 * ends, so a wide heap becomes flatter, not taller.
 */
const snowCap = (x: Pen, px: number, py: number, w: number) =>
  tools(x).cut(
    `M${px - w / 2} ${py + 8}C${px - w / 2} ${py - 12} ${px - w / 4} ${py - 22} ${px} ${py - 22}C${px + w / 4} ${py - 22} ${px + w / 2} ${py - 12} ${px + w / 2} ${py + 8}C${px + w * 0.3} ${py + 18} ${px + w * 0.2} ${py + 2} ${px} ${py + 8}C${px - w * 0.16} ${py + 20} ${px - w * 0.3} ${py + 4} ${px - w / 2} ${py + 8}Z`,
    '#fbfaf4',
    { rim: 1.4, cut: 0, shade: false },
  )

/**
 * Painters that share one form: width, height and a bag of options that may be left out, giving
 * back what `layer` makes. A default steps in for an option that is undefined, not for one that is
 * null. Some painters scale a fixed grid to `w` and `h` and stretch when the proportions differ;
 * others, such as `feastDay` and `feastShelves`, work straight in `w` and `h`, so their bands and
 * borders keep their thickness.
 */
export const PROPS = {
  /** Hangs by its cord; what it leads to glows through its paper, and its tag bears the name. */
  feastLantern: (w: number, h: number, { id = 'gift', color = '#d8402a', form = 0 } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The grid is 144 by 320. Scaling comes first, so the move by 72 counts in grid units and
      // puts x 0 on the cord, as the half outlines given to `sym` need.
      x.scale(w / 144, h / 320)
      x.translate(72, 0)
      t.line('M0 0L0 44', '#2a120c', 4)
      t.cut(sym('M0 30L14 34L20 46L0 46'), GOLD, thin)
      // From here y 0 is the middle of the lantern's body. The tassels end at 214 below it, which
      // is 318 on the grid, just inside its 320.
      x.translate(0, 104)
      // Comes before the body so that this light stays behind it as a halo; the second glow, in
      // the motif, lights the paper itself.
      glow(x, 0, 0, 72, '#ffb05a', 0.8)
      // The remainder lets `form` run past the list: 6 is the round body again and 7 the palace
      // lantern. It has to be a whole number from 0 up, since a negative or broken one finds no
      // entry and the exclamation mark only quiets the type checker.
      t.cut(BODY[form % BODY.length]!, color, {
        rim: 3,
        cut: 2,
        motif: () => {
          glow(x, 0, 0, 70, '#ffe59a', 1)
          for (const k of [0.42, 0.8]) t.line(disc(0, 0, 62 * k, 58), alpha(dark(color, 0.4), 0.5), 2)
        },
      })
      show(x, id, 0, 0, 74)
      t.cut(box(-26, 52, 52, 9, 3), GOLD, thin)
      // the tag on which the name is written
      t.line('M0 60L0 74', '#e0a040', 4)
      // The shadow is meant for the tag alone. Setting its colour to transparent afterwards turns
      // it off, so the tassels cast none.
      x.shadowColor = 'rgba(20,4,2,.5)'
      x.shadowBlur = 6
      t.cut(sym('M0 72L17 72L21 78L21 194L0 204'), '#f3e2ba', { rim: 2, cut: 0 })
      x.shadowColor = 'transparent'
      // The tag's lower edge runs to a point, so the outer tassels start higher: 196 at 12 from
      // the middle, 200 at the middle itself. Both lie a little above the edge, which leaves no
      // gap.
      for (const px of [-12, 0, 12]) t.line(`M${px} ${200 - Math.abs(px) / 3}L${px} 214`, color, 4)
    }),
  /** A rope from edge to edge, for what hangs. */
  feastRope: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Height of the curve's control point, not of the rope. A quadratic curve goes half the way
      // to its control point, so with h 100 the control lies at 120 and the rope's lowest point at
      // 64, that is `h - 36`. That leaves room for a flag of 32.
      const low = 2 * (h - 40)
      const d = `M-10 8Q${w / 2} ${low} ${w + 10} 8`
      for (const [wide, color] of [
        [10, '#2a0f0a'],
        [6, '#c8862a'],
      ] as const)
        tools(x).line(d, color, wide)
      // Short dashes over the gold make the twist of the rope. The dash pattern stays on the pen
      // until it is emptied, and without that the outlines of the flags could come out broken too.
      x.setLineDash([5, 9])
      tools(x).line(d, '#7a3a12', 6)
      x.setLineDash([])
      for (let i = 1; i < 24; i++) {
        const u = i / 24
        // The height is the same quadratic curve worked out at `u`, with both ends at 8, so the
        // flags follow the rope. If the sag of the path above changes, this must change with it.
        // For h 100 and u 0.5 it gives 8 + 2 * 112 * 0.25 = 64.
        const [px, py] = [u * w, 8 + 2 * (low - 8) * u * (1 - u)]
        // Odd steps carry a flag, which makes twelve with a gap after each. Steps 1, 3, 5 leave
        // the remainders 1, 0, 2, so the colours go round as gold, red and teal.
        if (i % 2) tools(x).cut(`M${px - 11} ${py}L${px + 11} ${py}L${px} ${py + 32}Z`, ['#d8402a', '#f0b040', '#2f8790'][i % 3]!, flat)
      }
    }),
  /** A dragon boat whose sail shows what it carries. */
  feastBoat: (w: number, h: number, { id = 'gift', color = '#c23a2a' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 230, h / 220)
      x.save()
      // Held between save and restore, so the patch of shade on the water is faint while mast,
      // sail and hull stay solid.
      x.globalAlpha = 0.35
      t.fill(disc(112, 203, 100, 12), '#0a3440')
      x.restore()
      t.line('M106 6L106 176', '#5a2a18', 7)
      t.cut('M44 22C70 14 140 14 170 22C178 60 178 96 168 128C132 120 84 120 48 128C38 96 36 60 44 22Z', '#f6e6c0', {
        rim: 2.4,
        cut: 1.4,
        motif: () => {
          glow(x, 107, 70, 64, '#fffbe6', 1)
          for (const y of [46, 100]) t.line(`M38 ${y}C80 ${y - 8} 140 ${y - 8} 178 ${y}`, alpha(color, 0.5), 3)
        },
      })
      t.line('M40 20C70 12 144 12 174 20M46 130C84 121 132 121 170 130', '#7a3a1c', 6)
      show(x, id, 107, 72, 84)
      t.cut('M106 4L140 12L106 20Z', color, thin)
      // The boat comes last and lies over the foot of the mast, which ends at y 176.
      dragonBoat(x, 106, 174, 0.4, { color, crew: 4 })
    }),
  /** A stall in the snow that shows what it offers. */
  feastStall: (w: number, h: number, { id = 'gift', color = '#b9301f' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 230, h / 220)
      t.fill(disc(115, 200, 104, 15), alpha('#6f94a6', 0.5))
      for (const px of [34, 188]) t.cut(box(px, 70, 10, 130, 2), '#6a3420', flat)
      x.fillStyle = ramp(x, 0, 70, 0, 170, ['#7a3a1c', '#ffcf70', '#f29a3c'])
      // Fills the space between the posts exactly: the left one ends at x 44 and the right one
      // begins at 188. The lower end, at 166, goes behind the counter, whose top edge is at 160.
      x.fillRect(44, 74, 144, 92)
      glow(x, 116, 122, 76, '#fff2b0', 1)
      show(x, id, 116, 120, 86)
      t.cut('M26 160L206 160L200 202L32 202Z', '#8a4a28', {
        motif: () => {
          for (let px = 30; px < 210; px += 22) t.line(`M${px} 160L${px} 204`, alpha('#3a160c', 0.5), 2)
        },
      })
      // Six stripes of 32 run from x 20 to 212, in turn of the given colour and of cream. Their
      // straight tops at y 46 are hidden by the roof, which is painted after them and reaches down
      // to 56.
      for (let i = 0; i < 6; i++)
        t.cut(
          `M${20 + i * 32} 46L${52 + i * 32} 46L${52 + i * 32} 84C${46 + i * 32} 98 ${26 + i * 32} 98 ${20 + i * 32} 84Z`,
          i % 2 ? '#f3e2ba' : color,
          {
            rim: 1.6,
            cut: 0,
          },
        )
      t.cut('M8 56L40 18L192 18L224 56Z', dark(color, 0.25), { rim: 2.2, cut: 1.2 })
      snowCap(x, 116, 26, 206)
      for (const px of [20, 212]) lantern(x, px, 92, 0.34)
      // Heaps at the feet of the two posts, which end at y 200. They come last so that the posts
      // seem to stand in the snow.
      for (const [px, s] of [
        [40, 60],
        [186, 74],
      ] as const)
        snowCap(x, px, 204, s)
    }),
  /** A day of a feast: the band on top is for its number, the rest for what it brings. */
  feastDay: (w: number, h: number, { color = '#b9301f', lit = false, great = false, snow = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // One outline serves the shadow, the clip and both borders, so they cannot drift apart. It
      // is 4 shorter than the layer, which leaves room for the shadow below. `dayShade` repeats
      // the same numbers and has to change along with it.
      const edge = outline(w, h - 4, 16, 'notch', 4)
      x.save()
      x.shadowColor = 'rgba(20,6,2,.6)'
      x.shadowBlur = 7
      x.shadowOffsetY = 4
      x.fillStyle = color
      // This fill is there for its shadow. It must come before the clip, which would cut away
      // everything outside the card.
      x.fill(edge)
      x.restore()
      x.save()
      x.clip(edge)
      x.fillStyle = ramp(x, 0, 0, 0, h, lit ? ['#fff6cf', '#ffd978', '#eda03a'] : ['#fbf0d4', '#efdcb0', '#d9bd86'])
      x.fillRect(0, 0, w, h)
      if (lit || great) glow(x, w / 2, h * 0.52, h * 0.5, '#fffdf0', 1)
      if (great) {
        x.translate(w / 2, h * 0.52)
        // Each ray is turned on from the last, and 22 turns of a 22nd make a full circle. So the
        // pen stands straight again when the loop ends and moving back is enough. Changing one 22
        // without the other would leave the paper, the band and the gold line askew.
        for (let i = 0; i < 22; i++) {
          x.rotate(TAU / 22)
          t.fill(`M0 0L${w} -${w / 22}L${w} ${w / 22}Z`, alpha('#f0a030', 0.28))
        }
        x.translate(-w / 2, -h * 0.52)
      }
      texture(x, w, h, '#b9884a', { seed: 'paper', cell: 64, lo: 0.5, hi: 0.9, max: 0.22 })
      // Painted after the paper's grain so that the band stays clear of it. The gold line starts
      // at 43, one above the band's end, so no paper shows between them.
      x.fillStyle = ramp(x, 0, 0, 0, 44, [light(color, 0.16), dark(color, 0.2)])
      x.fillRect(0, 0, w, 44)
      x.fillStyle = C.gold
      x.fillRect(0, 43, w, 3)
      // Ends the clip before the borders are drawn; otherwise the outer half of each stroke would
      // be lost. The gold goes over the dark stroke of 6 and leaves a dark edge of 1 on either
      // side when lit, 1.8 when not.
      x.restore()
      x.strokeStyle = dark(color, 0.7)
      x.lineWidth = 6
      x.stroke(edge)
      x.strokeStyle = lit ? '#fff0b0' : C.gold
      x.lineWidth = lit ? 4 : 2.4
      x.stroke(edge)
      // The crown would lie at y -11, above the layer, so what shows is the hanging lower edge,
      // over the upper part of the band. The width leaves 9 free at each side.
      if (snow) snowCap(x, w / 2, 11, w - 18)
    }),
  /** Dims such a day, and nothing beside it. */
  dayShade: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.fillStyle = '#1a120c'
      x.fill(outline(w, h - 4, 16, 'notch', 4))
    }),
  /** A lotus on the water: nine petals, and a heart for the great prize. */
  lotusBoard: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 700, h / 700)
      x.translate(350, 350)
      glow(x, 0, 0, 350, '#ffb8a0', 0.5)
      const petal = sym('M0 -344C50 -318 102 -262 104 -206C104 -150 62 -110 40 -70L0 -50')
      const leaf = sym('M0 -338C40 -310 84 -262 80 -210C74 -150 40 -110 20 -70L0 -50')
      for (let i = 0; i < 9; i++) {
        x.save()
        // The half step turns the darker petals by 20 degrees, into the gaps between the nine that
        // follow at 0, 40, 80 and so on. They are painted first, so just their edges look out.
        // Both loops need the same count.
        x.rotate(((i + 0.5) / 9) * TAU)
        t.cut(leaf, '#b8405a', { rim: 2.6, cut: 1.4 })
        x.restore()
      }
      for (let i = 0; i < 9; i++) {
        x.save()
        x.rotate((i / 9) * TAU)
        t.cut(petal, '#f2a2a0', {
          rim: 3,
          cut: 2,
          motif: () => {
            x.fillStyle = ramp(x, 0, -344, 0, -60, ['#e2607a', '#f8b8ac', '#fdeadb', '#f6c8a0'])
            x.fillRect(-110, -350, 220, 320)
            // Five veins that start close together, swell apart and meet again near the tip: for
            // 0.6 they run from x 18 by way of 78 to 12. There are no blanks before the heights,
            // because a minus sign is enough to part two numbers in a path; a positive height
            // would need one.
            for (const k of [-0.6, -0.3, 0, 0.3, 0.6])
              t.line(`M${k * 30}-60C${k * 130}-140 ${k * 130}-240 ${k * 20}-330`, alpha('#c8506a', 0.35), 2.2)
          },
        })
        x.restore()
      }
      // Forty threads, 9 degrees apart. Their inner ends, from 120 to 138, vanish under the disc
      // painted next, so they seem to grow out from beneath it.
      for (let i = 0; i < 40; i++) {
        x.save()
        x.rotate((i / 40) * TAU)
        t.line('M0-120L0-154', '#e0a030', 3.4)
        t.dot(0, -156, 5.4, '#ffe07a')
        x.restore()
      }
      t.cut(disc(0, 0, 138), '#c8862a', { rim: 3, cut: 2 })
      x.fillStyle = ramp(x, 0, -124, 0, 124, ['#fff6cc', '#ffd772', '#e08f2c'])
      x.fill(disc(0, 0, 125))
      glow(x, 0, -20, 124, '#fffef0', 0.9)
      t.line(disc(0, 0, 125), '#7a3a12', 3)
    }),
  /** A petal of it that shines; with `heart`, its middle. */
  lotusLight: (w: number, h: number, { heart = false } = {}) =>
    layer(w, h, (x) => {
      // The petal is the outline used in `lotusBoard`, moved but not scaled, so it fits a board
      // drawn at 700. It runs from y 26 to 320 whatever `h` is, and its half width of 104 asks for
      // a `w` of 260 to keep 26 free at the sides for the shine. The heart keeps the same 26: a
      // `w` of 302 gives the radius 125 of the board's bright middle.
      const p = heart ? disc(w / 2, h / 2, w / 2 - 26) : new Path2D()
      if (!heart)
        p.addPath(sym('M0 -344C50 -318 102 -262 104 -206C104 -150 62 -110 40 -70L0 -50'), { a: 1, b: 0, c: 0, d: 1, e: w / 2, f: 370 })
      // The heart gets its ring alone, so what lies in the middle of the board is not veiled.
      if (!heart) {
        x.fillStyle = alpha('#fff3b0', 0.4)
        x.fill(p)
      }
      x.strokeStyle = '#fffbe0'
      x.shadowColor = '#ffcf3a'
      // First a wide stroke with a far glow, then a narrow one with a close glow on top, so the
      // light falls off in two steps.
      for (const [wide, blur] of [
        [14, 24],
        [8, 8],
      ] as const) {
        x.lineWidth = wide
        x.shadowBlur = blur
        x.stroke(p)
      }
    }),
  /** A ring of gold; a hero looks out of it. */
  heartRim: (w: number, h: number, { hero: who }: { hero?: string } = {}) =>
    layer(w, h, (x) => {
      // Clip and ring share this circle. With 8 taken off the radius, the widest stroke of 11
      // reaches 5.5 further out and still ends 2.5 inside the layer.
      const inside = disc(w / 2, h / 2, w / 2 - 8)
      if (who) {
        x.save()
        x.clip(inside)
        x.fillStyle = ramp(x, 0, 0, 0, h, ['#ffe9a8', '#f0a848', '#a8401f'])
        x.fillRect(0, 0, w, h)
        // The portrait is 1.16 times as wide as the ring, and moving it left by 0.08 centres it.
        // It starts at the top, so the surplus height falls below and is clipped off. Without a
        // hero the middle stays empty.
        x.drawImage(portrait(hero(who), w * 1.16, h * 1.16, { ground: false, scale: w / 118, top: 0.12 }), -w * 0.08, 0)
        x.restore()
      }
      for (const [wide, color] of [
        [11, '#5a220c'],
        [7, '#f0bc50'],
        [2, '#fff0b8'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(inside)
      }
    }),
  /** A purse of silk with a knotted cord. */
  luckyBag: (w: number, h: number, { color = '#c8301f', glyph = '福' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // On a grid of 300 by 340 with x 0 in the middle. The ruffle is painted before the purse,
      // and the cord last, over the seam where the two overlap.
      x.scale(w / 300, h / 340)
      x.translate(150, 0)
      t.fill(disc(0, 322, 118, 13), alpha('#1a0806', 0.4))
      t.cut(sym('M0 12C16 2 28 14 40 4C54 14 66 2 84 16C78 46 58 66 44 92L0 92'), light(color, 0.16), {
        motif: () => {
          // Folds that draw together towards the cord: each ends at half its starting distance
          // from the middle, so 62 at the top becomes 31 at the neck. The folds in the purse below
          // do the reverse and spread to 2.6 times theirs.
          for (const k of [-60, -34, -10, 14, 38, 62])
            t.line(`M${k} 8C${k * 0.8} 50 ${k * 0.5} 70 ${k * 0.5} 94`, alpha(dark(color, 0.5), 0.5), 3)
        },
      })
      t.cut(sym('M0 88L44 88C96 118 140 178 136 246C132 304 92 326 0 326'), color, {
        rim: 3,
        cut: 2,
        motif: () => {
          glow(x, -30, 190, 130, light(color, 0.6), 0.55)
          // The generator is given a fixed word and not the colour or the glyph, so the pattern
          // does not hang on the options.
          const r = rng('brocade')
          for (let i = 0; i < 30; i++) t.curl(r.range(-130, 120), r.range(110, 320), 0.8, i % 2 ? 1 : -1, alpha('#f0b850', 0.55))
          for (const k of [-30, -10, 12, 32])
            t.line(`M${k} 90C${k * 1.6} 110 ${k * 2.2} 130 ${k * 2.6} 150`, alpha(dark(color, 0.5), 0.6), 3.4)
        },
      })
      t.cut(disc(0, 222, 66), '#f4cf6a', { rim: 2.6, cut: 1.6 })
      text(x, glyph, 0, 222, { size: 92, font: 'Brush', color: '#a02018', align: 'center' })
      t.line('M-50 92C-20 104 20 104 50 92', '#f0b850', 12)
      t.line('M-50 92C-20 104 20 104 50 92', '#c8862a', 3)
      // Both loops and tails come from one path, with `side` turning the sign of its x values. The
      // knot after the loop covers the place where they start.
      for (const side of [-1, 1]) {
        t.line(
          `M${side * 10} 98C${side * 50} 74 ${side * 74} 112 ${side * 30} 114M${side * 14} 102C${side * 40} 130 ${side * 48} 150 ${side * 46} 168`,
          '#f0b850',
          7,
        )
        t.pom(side * 46, 174, 12, '#f0b850')
      }
      t.pom(0, 102, 15, '#ffd76a')
    }),
  /** A round stage with a carpet, on which somebody or something great stands. */
  feastDais: (w: number, h: number, { color = '#b9301f' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [c, ry, deep] = [w / 2, h * 0.34, h * 0.12]
      // Chosen so that the front of the lower step ends 3 above the bottom edge. For h 100 the
      // depth is 12 and the half height of the top 34, so `low` is 51 and 51 + 12 + 34 = 97. The
      // upper step lies 13 higher, at 38, and its far edge still fits at about 9.
      const low = h - ry - deep - 3
      t.fill(disc(c, h - ry * 0.9, c - 4, ry * 0.86), 'rgba(20,6,2,.4)')
      for (const [k, y, tone] of [
        [1, low, '#8a4a28'],
        [0.86, low - h * 0.13, '#a85a30'],
      ] as const) {
        const [rx, r2] = [(c - 8) * k, ry * k]
        // Down the left side, along the near half of the ellipse and up the right. The last 0
        // before the end point of the arc sends it through the bottom; with 1 it would go over the
        // far side. The straight top edge is covered by the disc painted next.
        const side = P(`M${c - rx} ${y}L${c - rx} ${y + deep}A${rx} ${r2} 0 0 0 ${c + rx} ${y + deep}L${c + rx} ${y}Z`)
        t.cut(side, tone, {
          rim: 2.4,
          cut: 0,
          motif: () => {
            x.fillStyle = ramp(x, 0, 0, w, 0, [dark(tone, 0.6), light(tone, 0.25), dark(tone, 0.6)])
            x.fillRect(0, 0, w, h)
            for (let i = -9; i <= 9; i++) {
              // Equal steps of angle, seen from the front, crowd towards the sides and make the
              // wall look round. From the middle to the first line is 0.15 of the radius, from the
              // eighth to the ninth just 0.04.
              const px = c + rx * Math.sin((i / 10) * 1.5)
              t.line(`M${px} ${y}L${px} ${h}`, alpha('#2a0f08', 0.5), 2.4)
            }
          },
        })
        t.cut(disc(c, y, rx, r2), k === 1 ? '#c98a4a' : color, {
          rim: 2.4,
          cut: 2,
          motif: () => {
            // The lower step stays bare wood; glow and gold rings belong to the carpet on the
            // upper one.
            if (k === 1) return
            glow(x, c, y, rx, light(color, 0.7), 0.8)
            t.line(disc(c, y, rx * 0.8, r2 * 0.8), C.gold, 4)
            t.line(disc(c, y, rx * 0.72, r2 * 0.72), alpha(C.goldLight, 0.7), 1.6)
          },
        })
      }
    }),
  /** A horse and its rider at a moment of their gallop. */
  feastRider: (w: number, h: number, { moment = 0, color = '#a84a2e', cloth = '#2c6796' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // One scale for both directions, taken from the width, so the horse keeps its shape at any
      // height. The ground line sits 14 units above the bottom edge: with w 240 and h 200 it is at
      // y 186.
      const s = w / 240
      x.scale(s, s)
      x.translate(112, h / s - 14)
      t.fill(disc(0, 4, 86, 9), 'rgba(40,16,6,.35)')
      drawSteed(x, { color, cloth }, moment)
      // `moment` is a share of one stride, so 0 and 1 put the rider at the same height. At 0.25 he
      // is 4 units up, at 0.75 as much down. The move comes after the horse is drawn, since the
      // horse gets `moment` itself and should not rise twice.
      const bob = -4 * Math.sin(moment * TAU)
      x.translate(0, bob)
      t.cut('M-22-100C-26-130-14-152 4-156C22-152 26-132 20-102Z', cloth, thin)
      t.cut('M2-148C20-146 36-134 46-122L40-114C28-122 16-128 2-128Z', dark(cloth, 0.2), flat)
      t.cut(disc(12, -170, 15, 16), '#f0cfa0', flat)
      t.cut('M-6-172C-6-190 26-194 30-174L-6-170Z', '#2a1c18', flat)
      t.line('M-4-172L28-174M-4-172L-24-178M-4-170L-22-166', '#d8301f', 5)
    }),
  /** Steps for the first three, whose names cover most of them. */
  podium: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 660, h / 190)
      // The order is that of painting, not of rank. The middle step comes last because it is 240
      // wide and laps over its neighbours by 10 on each side. A smaller y means a higher step: 26
      // for gold, 78 for silver, 100 for bronze.
      for (const [px, y, color] of [
        [0, 78, '#8fa0a8'],
        [440, 100, '#b0703c'],
        [210, 26, '#e0a83c'],
      ] as const) {
        const wide = px === 210 ? 240 : 220
        // The body runs on below the grid's 190, even for the highest step, where it ends at 216.
        // So no lower rim shows.
        t.cut(box(px, y + 14, wide, 176, 4), dark(color, 0.5), {
          rim: 2.4,
          cut: 0,
          motif: () => {
            x.fillStyle = ramp(x, 0, y, 0, 190, ['#a83a26', '#6a1a14'])
            x.fillRect(px, y, wide, 190)
            t.line(box(px + 12, y + 34, wide - 24, 200, 6), alpha(color, 0.9), 3)
          },
        })
        t.cut(`M${px - 6} ${y + 24}L${px + 16} ${y}L${px + wide - 16} ${y}L${px + wide + 6} ${y + 24}Z`, color, { rim: 2.2, cut: 1.4 })
      }
    }),
  /** A place on a road. `state`: 1 is fought for, 2 has been won, 3 still lies in the mist. */
  roadStop: (w: number, h: number, { place = 1, state = 1, snow = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 300, h / 200)
      const ground = snow ? ['#fffdf4', '#b9cdd6'] : ['#a8cf8a', '#3f7a5c']
      x.fillStyle = ramp(x, 0, 150, 0, 196, ground)
      x.shadowColor = 'rgba(8,24,30,.6)'
      x.shadowBlur = 10
      x.shadowOffsetY = 6
      x.fill(P('M8 168C20 146 90 138 150 140C220 138 284 148 292 168C290 192 220 196 150 196C70 196 10 192 8 168Z'))
      x.shadowColor = 'transparent'
      t.line('M8 168C20 146 90 138 150 140C220 138 284 148 292 168', alpha('#1a2a24', 0.7), 2.4)
      // `place` counts from 1 and goes round after five, so 6 looks like 1; 0 would find no entry.
      // Roof, shape and scale are three lists read with the same index, and a sixth place would
      // need an entry and a new divisor in each.
      const roof = snow ? '#e9eeee' : ['#2d5a5c', '#7a3f28', '#4a3a6a', '#3f6a4c', '#8a2a1c'][(place - 1) % 5]!
      const shape = [
        { floors: 1, bays: 5 },
        { floors: 2, bays: 3 },
        { floors: 3, bays: 2 },
        { floors: 2, bays: 5 },
        { floors: 3, bays: 4 },
      ][(place - 1) % 5]!
      if (state === 1) glow(x, 150, 100, 120, '#ffdf8a', 0.7)
      // The scale balances the shape: the hall of one floor is drawn at 1.7, those of three floors
      // at 1.04, so they take up a like space on the ground.
      hall(x, 150, 172, [1.7, 1.5, 1.04, 1.34, 1.04][(place - 1) % 5]!, { ...shape, roof })
      for (const px of [34, 262]) {
        t.line(`M${px} 176L${px} 84`, '#3a1a12', 5)
        t.cut(`M${px} 86L${px + 34} 94L${px + 26} 106L${px + 34} 120L${px} 124Z`, state === 2 ? '#3f9a68' : '#c8402a', thin)
      }
      if (state === 3) {
        // With this mode paint lands just where something has been painted already. The mist thus
        // keeps to the outline of ground, hall and flags and leaves the surroundings clear. It has
        // to be the last step.
        x.globalCompositeOperation = 'source-atop'
        x.fillStyle = snow ? 'rgba(170,190,204,.66)' : 'rgba(70,110,116,.66)'
        x.fillRect(0, 0, 300, 200)
      }
    }),
  /** The way from place to place, from the bottom up: a wake on the water, or steps in the snow. */
  feastRoad: (w: number, h: number, { snow = false, places = 5, step = 186, from = 60 } = {}) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      // Step -1 sets the start below the lower edge, and the step equal to `places` leads one bend
      // beyond the last place, so the way does not stop there.
      for (let i = -1; i <= places; i++) {
        // Even steps lie at the right, odd ones at the left. With the defaults the first is 173
        // above the bottom edge and the next 186 higher. Both control points sit halfway between
        // two places, one straight above the lower and one straight below the upper, so the curve
        // passes through each place upright and without a kink.
        const [px, py] = [i % 2 ? w * 0.2 : w * 0.8, h - from - (i + 0.5) * step - 20]
        const before = py + step / 2
        if (i < 0) p.moveTo(w / 2, h + 20)
        else p.bezierCurveTo(i % 2 ? w * 0.8 : w * 0.2, before, px, before, px, py)
      }
      x.lineCap = 'round'
      for (const [wide, color] of snow
        ? ([
            [58, 'rgba(120,150,170,.5)'],
            [46, '#e6ddc8'],
          ] as const)
        : ([
            [60, 'rgba(235,250,235,.24)'],
            [30, 'rgba(245,255,240,.3)'],
          ] as const)) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(p)
      }
      // Round ends lengthen each dash by the width of the line. In snow a dash of 3 becomes a step
      // of 14 with a gap of 13; on water 26 becomes 31 with a gap of 17.
      x.setLineDash(snow ? [3, 24] : [26, 22])
      x.strokeStyle = snow ? '#8a7a68' : 'rgba(255,255,245,.85)'
      x.lineWidth = snow ? 11 : 5
      x.stroke(p)
    }),
  /** Lies under what is fought for now. */
  litBand: (w: number, h: number, { color = '#b9301f' } = {}) =>
    layer(w, h, (x) => {
      x.fillStyle = ramp(x, 0, 0, w, 0, [
        alpha(color, 0.1),
        alpha(dark(color, 0.25), 0.86),
        alpha(dark(color, 0.25), 0.86),
        alpha(color, 0.1),
      ])
      x.fillRect(0, 5, w, h - 10)
      x.fillStyle = ramp(x, 0, 0, w, 0, [alpha(C.gold, 0), C.goldLight, C.gold, alpha(C.gold, 0)])
      // The lines sit on the edges of the band: the lower one covers h - 8 to h - 5, which is
      // where the fill ends.
      for (const y of [4, h - 8]) x.fillRect(0, y, w, 3)
    }),
  /** A drum for the number of a stage. */
  stageDrum: (w: number, h: number, { lit = false, snow = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 90, h / 90)
      // `lit` goes before `snow`: a lit drum has the same red and gold in any season.
      const [wood, hide] = lit ? ['#a8301c', '#ffd978'] : snow ? ['#3f6078', '#dbe6ec'] : ['#6a3a26', '#cdb690']
      if (lit) glow(x, 45, 45, 45, '#ffd45a', 0.9)
      t.cut(disc(45, 49, 35), wood, { rim: 2.2, cut: 0 })
      t.cut(disc(45, 43, 34), hide, { rim: 2, cut: 1.4 })
      for (let i = 0; i < 16; i++) t.dot(45 + 29 * Math.cos((i * TAU) / 16), 43 + 29 * Math.sin((i * TAU) / 16), 2, wood)
    }),
  /** A stall with shelves, `rows` times `columns`, under an awning of 90. */
  feastShelves: (w: number, h: number, { color = '#b9301f', snow = false, rows = 4, columns = 5 } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const [top, side] = [90, 18]
      t.cut(box(side - 10, 40, w - 2 * side + 20, h - 46, 8), '#6a3420', { rim: 3, cut: 1.6 })
      // What is left under the awning, less 16 at the foot, shared among the rows. With h 506 and
      // four rows each gets 100: 84 of open back and then a board of 15. Whoever puts goods on the
      // shelves needs the same sums, with column middles at `side + (i + 0.5) * (w - 2 * side) /
      // columns`.
      const high = (h - top - 16) / rows
      for (let row = 0; row < rows; row++) {
        const y = top + row * high
        x.fillStyle = ramp(x, 0, y, 0, y + high, ['#3a160e', '#8a4a22', '#e09a4a'])
        x.fillRect(side, y, w - 2 * side, high - 12)
        for (let i = 0; i < columns; i++)
          glow(x, side + ((i + 0.5) * (w - 2 * side)) / columns, y + high * 0.62, high * 0.6, '#ffd88a', 0.55)
        t.cut(box(side - 4, y + high - 16, w - 2 * side + 8, 15, 3), '#a8663a', flat)
      }
      const n = 12
      // Painted after the shelves because the scallops dip to about 92 and so hang a little over
      // the first row, which starts at 90.
      for (let i = 0; i < n; i++) {
        const [a, b] = [(i * w) / n, ((i + 1) * w) / n]
        t.cut(`M${a + 3} 14L${b + 1} 14L${b} 74C${b - 8} 98 ${a + 8} 98 ${a} 74Z`, i % 2 ? '#f3e2ba' : color, { rim: 2, cut: 0 })
      }
      t.cut(box(2, 4, w - 4, 18, 6), dark(color, 0.3), thin)
      // The three heaps overlap, from 0 to 0.4, 0.33 to 0.83 and 0.76 to 1 of the width, so the
      // snow covers the whole edge without a gap.
      if (snow)
        for (const [px, wide] of [
          [0.2, 0.4],
          [0.58, 0.5],
          [0.88, 0.24],
        ] as const)
          snowCap(x, w * px, 18, w * wide)
      for (const px of [26, w - 26]) lantern(x, px, 122, 0.56)
    }),
  /** Half of a stage for a quiz, its outer edge at the screen's left. */
  quizStage: (w: number, h: number, { color = '#b9301f', right = false, glyph = '' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 360, h / 450)
      x.save()
      // Flips the picture, so that x becomes 360 - x and the inner edge at 352 lands at 8. The
      // restore further down undoes this before the glyph is written, which would otherwise stand
      // in mirror writing.
      if (right) {
        x.translate(360, 0)
        x.scale(-1, 1)
      }
      // It reaches down to the panel in front of it.
      t.cut('M0 34C60 12 200 0 352 0L352 450L0 450Z', color, {
        rim: 3,
        cut: 2,
        motif: () => {
          x.fillStyle = ramp(x, 0, 0, 0, 450, [light(color, 0.1), light(color, 0.42)])
          x.fillRect(0, 0, 360, 450)
          for (let i = 0; i < 12; i++) t.line(`M${-110 + i * 52} 450L${90 + i * 24} 0`, alpha(dark(color, 0.5), 0.34), 3)
          t.line('M-20 56C60 34 200 22 330 22L330 470', C.gold, 4)
        },
      })
      x.restore()
      x.globalAlpha = 0.34
      text(x, glyph, 180, 226, { size: 230, font: 'Brush', color: '#fff3cc', align: 'center' })
    }),
  /** A tablet of wood on which a wish is written. */
  wishTag: (w: number, h: number, { color = '#d8402a' } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 120, h / 200)
      t.line('M60 0L60 40M36 56C40 30 80 30 84 56', color, 5)
      x.shadowColor = 'rgba(20,6,2,.6)'
      x.shadowBlur = 7
      x.shadowOffsetY = 4
      t.cut('M60 34L112 58L112 176L8 176L8 58Z', '#e2b878', {
        rim: 2.6,
        cut: 1.6,
        motif: () => {
          for (let y = 50; y < 180; y += 13) t.line(`M0 ${y}C40 ${y - 5} 80 ${y + 6} 120 ${y}`, alpha('#8a5426', 0.3), 2)
          glow(x, 60, 112, 56, '#fff6d8', 0.8)
        },
      })
      x.shadowColor = 'transparent'
      t.pom(60, 50, 7, color)
      for (const px of [26, 60, 94]) t.line(`M${px} 178L${px} 196`, color, 4.4)
    }),
  /** A tree with red ribbons, for wishes. */
  wishTree: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 1030, h / 900)
      x.translate(120, 0)
      glow(x, 380, 330, 360, '#ffd890', 0.5)
      // Two trees from nearly the same foot, with sizes of opposite sign, make one broad crown.
      // The mound comes after them and hides where the trunks end.
      leaning(x, 392, 850, 1.84, { colors: ['#c8503a', '#e88a4a', '#f2b060', '#a83a34'], bark: '#4a2618', seed: 'wish' })
      leaning(x, 370, 850, -1.62, { colors: ['#d8603a', '#f0a050', '#c84a34'], bark: '#4a2618', seed: 'wish2' })
      t.cut('M90 880C130 800 260 790 380 796C510 790 640 806 680 880C640 900 130 900 90 880Z', '#3f6a5c', {
        rim: 3,
        cut: 0,
        motif: () => {
          // Half a sine wave carries the tufts over the mound: they start at y 884 at its ends and
          // at 824 in its middle.
          for (let i = 0; i < 60; i++) t.line(`M${110 + i * 9.4} ${884 - 60 * Math.sin((i / 60) * Math.PI)}l4 -16`, '#6f9a6a', 4)
        },
      })
      const r = rng('ribbons')
      for (let i = 0; i < 34; i++) {
        const [px, py, l] = [r.range(40, 720), r.range(90, 420), r.range(40, 90)]
        t.line(
          `M${px} ${py}C${px + 8} ${py + l * 0.4} ${px - 8} ${py + l * 0.7} ${px + 3} ${py + l}`,
          r.pick(['#d8301f', '#f0503a', '#ffd24a']),
          6,
        )
      }
    }),
  /** A way up over six terraces, to what waits above. */
  stageSteps: (w: number, h: number) =>
    layer(w, h, (x) => {
      const p = new Path2D()
      p.moveTo(w * 0.3, h + 30)
      for (let i = 0; i < 6; i++) {
        const [px, py] = [i % 2 ? w * 0.76 : w * 0.24, h * (0.9 - i * 0.155)]
        p.bezierCurveTo(i % 2 ? w * 0.3 : w * 0.7, py + h * 0.1, px, py + h * 0.09, px, py)
      }
      p.bezierCurveTo(w * 0.78, h * 0.02, w * 0.62, h * 0.03, w / 2, h * 0.09)
      x.lineCap = 'round'
      for (const [wide, color] of [
        [66, '#6a3a1c'],
        [56, '#d8b888'],
        [48, '#f0dcb4'],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.stroke(p)
      }
      x.setLineDash([4, 22])
      x.strokeStyle = alpha('#8a5a34', 0.7)
      x.lineWidth = 46
      x.lineCap = 'butt'
      x.stroke(p)
    }),
  /** What is in the air: snow, a maple's leaf, a spark. */
  airborne: (w: number, h: number, { kind = 'snow' } = {}) =>
    layer(w, h, (x) => {
      x.scale(w / 40, h / 40)
      const t = tools(x)
      // Any `kind` other than leaf or spark, a misspelt one too, falls through to the snowflake.
      if (kind === 'leaf') {
        x.translate(20, 20)
        t.cut(sym('M0 -18L5 -9L11 -13L10 -4L18 -3L10 4L12 11L3 8L0 18'), '#d8562a', { rim: 1, cut: 0.7 })
      } else if (kind === 'spark') {
        glow(x, 20, 20, 20, '#ffb84a', 0.9)
        t.dot(20, 20, 4, '#fff3c0')
      } else {
        glow(x, 20, 20, 19, '#ffffff', 0.95)
        t.dot(20, 20, 7, '#ffffff')
      }
    }),
}
