// The capsule machine: a lantern on a lacquered chest, with eggs behind its silk that a crank stirs.

import { alpha, brushChar, C, dark, foil, glow, layer, light, P, Path2D, type Pen, ramp, sym, TAU, texture, tools } from './kit'
import { quality } from './palette'
import { MOTIF } from './puppet'
import { box, disc, GOLD, thin } from './shapes'
import { cloudCorners, lacquerFill } from './ui'

const WHITE = '#ffffff'

/** Standing on its broad end, as high as wide times 1.28. */
const eggPath = (w: number, h: number, inset = 0) => {
  // Half the width and half the height, less the inset. With 100 by 128 and an inset of 4 they are
  // 46 and 60, so the egg keeps its middle and draws in by 4 on every side.
  const [a, b] = [w / 2 - inset, h / 2 - inset]
  const path = new Path2D()
  path.moveTo(w / 2, h / 2 - b)
  // The widest point lies 0.16 * b below the middle, which makes the lower end the broad one. The
  // handles on both sides of each joint lie on one line, so the four curves meet without a corner.
  path.bezierCurveTo(w / 2 + a * 0.62, h / 2 - b, w / 2 + a, h / 2 - b * 0.28, w / 2 + a, h / 2 + b * 0.16)
  path.bezierCurveTo(w / 2 + a, h / 2 + b * 0.68, w / 2 + a * 0.56, h / 2 + b, w / 2, h / 2 + b)
  path.bezierCurveTo(w / 2 - a * 0.56, h / 2 + b, w / 2 - a, h / 2 + b * 0.68, w / 2 - a, h / 2 + b * 0.16)
  path.bezierCurveTo(w / 2 - a, h / 2 - b * 0.28, w / 2 - a * 0.62, h / 2 - b, w / 2, h / 2 - b)
  return path
}
/** Where it breaks. */
const seam = (w: number, h: number) =>
  Array.from({ length: 10 }, (_, i) => [(i / 9) * w, h * (0.6 + (i % 2 ? -0.035 : 0.035))] as [number, number])

/** What is cut out of a shell, all in one colour: a sign, two rings, clouds and sparks. */
const shellCuts = (x: Pen, w: number, h: number, color: string, part = 0) => {
  // The sign and the rings share this centre, slightly above the middle of the egg.
  const [cx, cy] = [w / 2, h * 0.47]
  x.fillStyle = x.strokeStyle = color
  // Flat ends keep the gaps between the arcs as wide as they are reckoned below.
  x.lineCap = 'butt'
  for (const [own, r, wide, n, share] of [
    [2, 0.3, 5, 16, 0.6],
    [3, 0.385, 8, 8, 0.78],
  ] as const) {
    // Part 0 draws everything; otherwise a ring appears only under its own number, 2 or 3.
    if (part && part !== own) continue
    x.lineWidth = wide
    for (let i = 0; i < n; i++) {
      // Each ring is cut into n equal steps, of which `share` is drawn. The inner one has steps of
      // 22.5 degrees, 13.5 drawn and 9 left open. Starting half a gap late centres the gaps on the
      // step borders, so the ring is symmetrical.
      const from = ((i + (1 - share) / 2) / n) * TAU
      x.beginPath()
      x.arc(cx, cy, r * w, from, from + (share / n) * TAU)
      x.stroke()
    }
  }
  if (!part || part === 4) {
    for (const [y, size, turn] of [
      [0.13, 0.5, 1],
      [0.87, 0.62, -1],
    ] as const) {
      x.save()
      x.translate(cx, h * y)
      // The turn of -1 flips the lower cloud upside down, so the two face each other from above
      // and below.
      x.scale(size, size * turn)
      x.fill(
        P(
          'M-70 12C-50 12-46 4-34 4C-36-12-14-18-6-6C2-24 30-20 28-2C40-8 50 2 42 10C56 8 66 12 84 12C60 18 20 17 0 17C-24 17-50 17-70 12Z',
        ),
      )
      x.restore()
    }
    for (const side of [-1, 1]) {
      const [px, py] = [cx + side * w * 0.33, h * 0.75]
      x.fill(P(`M${px} ${py - 9}L${px + 7} ${py}L${px} ${py + 9}L${px - 7} ${py}Z`))
    }
  }
  // Parts 2 to 4 are finished here; the sign belongs to 0 and 1 only.
  if (part > 1) return
  const word = brushChar('神', w * 0.44, { color, dry: 0.1, bleed: 0 })
  x.drawImage(word, cx - word.width / 2, cy - word.height / 2)
}
const shell = (x: Pen, w: number, h: number) => {
  // The inset of 4 leaves room for the outer half of the 7 wide rim, which would otherwise be cut
  // off by the picture's border.
  const edge = eggPath(w, h, 4)
  lacquerFill(x, w, h, edge, '#54201a', '#1d0d0c')
  x.save()
  x.clip(edge)
  glow(x, w * 0.36, h * 0.3, h * 0.5, '#a8442c', 0.6)
  shellCuts(x, w, h, '#9a683c')
  x.restore()
  // Dark first, then gold at half the width on the same path, so the gold is bordered by dark on
  // both sides.
  x.strokeStyle = '#0d0605'
  x.lineWidth = 7
  x.stroke(edge)
  x.strokeStyle = foil(x, w, h)
  x.lineWidth = 3.5
  x.stroke(edge)
}

/** The silk behind which the eggs lie. */
const CX = 230
/**
 * These four measures count in the machine's own drawing of 460 by 660. The silk therefore spans
 * 74 to 386 across and 106 to 418 down.
 */
const CY = 262
const R = 156
const MOUTH = { x: CX, y: 528, w: 132, h: 100 }

export const CAPSULES = {
  /** Half a capsule, cut along its seam. The other half keeps its place empty. */
  eggShell: (w: number, h: number, { upper = false }: { upper?: boolean }) =>
    layer(w, h, (x) => {
      // Both halves use the same ten points, swinging between 0.635 and 0.565 of the height, so
      // their teeth fit into each other when the two pictures lie in the same place.
      const line = seam(w, h)
      const half = new Path2D()
      // Goes from one outer corner along the seam to the other corner on the same side; choosing 0
      // or h decides which half is enclosed.
      half.moveTo(0, upper ? 0 : h)
      for (const [px, py] of line) half.lineTo(px, py)
      half.lineTo(w, upper ? 0 : h)
      half.closePath()
      x.save()
      // The whole shell is painted and only this half let through, so rings and clouds run on
      // across the break.
      x.clip(half)
      shell(x, w, h)
      // A second clip narrows the first. It has to wait until the shell is drawn, or it would cut
      // away the outer half of the shell's rim; now it stops the seam at the egg's edge.
      x.clip(eggPath(w, h, 4))
      x.lineJoin = 'round'
      // The strokes are centred on the break, so the clip shows only half of each: 4 of dark with
      // 2 of gold in it.
      for (const [color, wide] of [
        ['#0d0605', 8],
        [C.gold, 4],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        x.beginPath()
        for (const [px, py] of line) x.lineTo(px, py)
        x.stroke()
      }
      x.restore()
    }),
  /** The light within the same capsule: 1 its sign, 2 and 3 the rings, 4 the clouds. */
  throughShell: (w: number, h: number, { part = 0 }: { part?: number }) =>
    layer(w, h, (x) => {
      x.shadowColor = WHITE
      x.shadowBlur = 14
      // The cuts are gathered on a layer of their own so that the shadow is cast by the finished
      // picture, not by each stroke over the others.
      const lit = layer(w, h, (y) => shellCuts(y, w, h, WHITE, part))
      x.globalAlpha = 0.8
      x.drawImage(lit, 0, 0)
      // The second pass at full strength puts a crisp shape with a tight glow over the softer,
      // wider one.
      x.shadowBlur = 5
      x.globalAlpha = 1
      x.drawImage(lit, 0, 0)
    }),
  eggHalo: (w: number, h: number, { air = 60 }: { air?: number }) =>
    layer(w, h, (x) => {
      // The egg is smaller than the picture by `air` on every side: 320 wide with 60 of air holds
      // one of 200. To surround a capsule, the picture has to be larger than it by twice that
      // amount.
      const inner = eggPath(w - 2 * air, h - 2 * air)
      x.translate(air, air)
      x.shadowColor = x.strokeStyle = WHITE
      // From wide and faint to narrow and full. With 60 of air the blurs are 51, 24 and 8, so the
      // light thins out within the margin.
      for (const [blur, wide, a] of [
        [air * 0.85, 14, 0.55],
        [air * 0.4, 9, 0.7],
        [8, 4, 1],
      ] as const) {
        x.globalAlpha = a
        x.shadowBlur = blur
        x.lineWidth = wide
        x.stroke(inner)
      }
    }),
  /** One of those that wait in the machine. */
  smallEgg: (w: number, h: number, { q }: { q: number }) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const edge = eggPath(w, h, 1)
      t.cut(edge, quality(q).color, { rim: 2, cut: 1.2 })
      x.save()
      x.clip(edge)
      // A zigzag band just across the middle; it runs from border to border and relies on the clip
      // to end at the egg.
      t.line(`M0 ${h * 0.56}L${w * 0.25} ${h * 0.48}L${w / 2} ${h * 0.56}L${w * 0.75} ${h * 0.48}L${w} ${h * 0.56}`, C.goldLight, 4)
      x.restore()
      t.line(`M${w * 0.28} ${h * 0.3}Q${w * 0.34} ${h * 0.17} ${w * 0.45} ${h * 0.13}`, alpha(WHITE, 0.85), 4)
    }),
  /** The machine without its eggs, which lie on its silk, and without the lattice before them. */
  eggMachine: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      x.scale(w / 460, h / 660)
      // its shadow on the boards
      x.save()
      x.translate(CX, 640)
      // Flattens the round glow to a tenth, a pool 230 to either side and 23 up and down.
      x.scale(1, 0.1)
      glow(x, 0, 0, 230, '#0a0404', 0.9)
      x.restore()
      // feet and chest
      for (const side of [-1, 1])
        t.cut(
          `M${CX + side * 168} 588C${CX + side * 186} 606 ${CX + side * 176} 634 ${CX + side * 150} 640L${CX + side * 112} 640C${CX + side * 130} 624 ${CX + side * 122} 604 ${CX + side * 108} 588Z`,
          GOLD,
          thin,
        )
      // Only one side is written, starting and ending on the middle line x = 0. After the shift by
      // 402 the chest stands from 402 to 598.
      const chest = sym('M0 0L128 0C150 40 176 60 182 92L182 196L0 196')
      x.save()
      x.translate(CX, 402)
      x.fillStyle = ramp(x, 0, 0, 0, 196, ['#a52c20', '#6f1a14', '#3a0d0b'])
      x.fill(chest)
      x.clip(chest)
      texture(x, 460, 400, '#ffb070', { seed: 'lacquer', cell: 128, octaves: 5, lo: 0.5, hi: 0.95, max: 0.14 })
      x.restore()
      // The clip had to end before this: half of the 9 wide outline lies outside the chest.
      x.save()
      x.translate(CX, 402)
      x.lineJoin = 'round'
      x.strokeStyle = '#160706'
      x.lineWidth = 9
      x.stroke(chest)
      x.strokeStyle = foil(x, 200, 200)
      x.lineWidth = 5
      x.stroke(chest)
      x.restore()
      x.save()
      x.translate(CX - 170, 494)
      cloudCorners(x, 340, 98, 10, 1.1, C.gold, 2)
      x.restore()
      // the mouth, with a lip on which capsules come to rest
      const { x: mx, y: my, w: mw, h: mh } = MOUTH
      const arch = P(
        `M${mx - mw / 2} ${my + mh / 2}L${mx - mw / 2} ${my}C${mx - mw / 2} ${my - mh * 0.72} ${mx + mw / 2} ${my - mh * 0.72} ${mx + mw / 2} ${my}L${mx + mw / 2} ${my + mh / 2}Z`,
      )
      x.fillStyle = ramp(x, 0, my - mh / 2, 0, my + mh / 2, ['#050202', '#1a0907', '#4a1c10'])
      x.fill(arch)
      x.strokeStyle = foil(x, 400, 600)
      x.lineWidth = 6
      x.stroke(arch)
      // Stands out 18 beyond the mouth on both sides and, drawn later, covers the lower edge of
      // its rim.
      t.cut(box(mx - mw / 2 - 18, my + mh / 2 - 8, mw + 36, 18, 6), GOLD, thin)
      // the lantern: lit silk in a ring of lacquer
      t.fill(disc(CX, CY, R + 26), '#160706')
      // The lantern is built from discs one inside the other, largest first: dark to R + 26,
      // lacquer to R + 22, silk to R. It comes after the chest because its lower end, at 444,
      // overlaps the chest's top.
      x.save()
      x.clip(disc(CX, CY, R + 22))
      x.fillStyle = ramp(x, CX - R, CY - R, CX + R, CY + R, ['#c03a28', '#7d1f18', '#4a100d'])
      x.fillRect(0, 0, 460, 660)
      x.restore()
      x.strokeStyle = foil(x, 460, 460)
      x.lineWidth = 4
      x.stroke(disc(CX, CY, R + 21))
      x.stroke(disc(CX, CY, R + 3))
      for (let i = 0; i < 16; i++) {
        // The half step turns the sixteen studs by 11.25 degrees, so none sits exactly at the top
        // or the sides.
        const a = ((i + 0.5) / 16) * TAU
        t.pom(CX + (R + 12) * Math.cos(a), CY + (R + 12) * Math.sin(a), 5.4, C.goldLight)
      }
      // Silk, light and weave are all laid on larger than the window, and this clip makes them
      // round.
      x.save()
      x.clip(disc(CX, CY, R))
      x.fillStyle = '#d99a4a'
      x.fillRect(0, 0, 460, 660)
      glow(x, CX, CY + 10, R * 1.15, '#fff2c4', 1)
      texture(x, 460, 460, '#8a4a22', { seed: 'silk', cell: 128, octaves: 5, sx: 3, lo: 0.45, hi: 0.85, max: 0.3, n: 512 })
      x.restore()
      // a roof, and the pearl that crowns it
      const roof = sym('M0-54C16-48 22-34 46-24C84-8 132 2 184-14C178 10 160 26 140 30L0 30')
      x.save()
      // The pearl's tip lies at -92, so this shift puts it exactly at the upper edge of the
      // picture; nothing on the roof may reach higher.
      x.translate(CX, 92)
      const r = tools(x)
      r.cut(roof, '#2f7f86', { rim: 3, cut: 1.6, motif: () => MOTIF.scales(r, -190, -60, 190, 34, 17) })
      r.line('M-140 30C-60 36 60 36 140 30', C.gold, 7)
      for (const side of [-1, 1]) {
        r.curl(side * 176, -14, 1.6, side)
        r.line(`M${side * 150} 26L${side * 150} 52`, C.gold, 2.4)
        r.cut(disc(side * 150, 62, 9, 12), C.cinnabar, thin)
      }
      r.cut(sym('M0-92C10-82 16-72 14-62C12-52 6-48 0-48'), '#ffcf5a', thin)
      // Laid over the foot of the pearl, where it meets the roof.
      r.cut(disc(0, -50, 15, 8), GOLD, thin)
      x.restore()
    }),
  /** Before the eggs: the lattice of the lantern, and the shine of its silk. */
  eggLattice: (w: number, h: number) =>
    layer(w, h, (x) => {
      // Taken from the width alone, so the picture has to be square for the lattice to sit in its
      // middle.
      const r = w / 2
      x.save()
      x.clip(disc(r, r, r))
      // Clear up to 0.6 of the radius and darker towards the rim, which makes the flat disc look
      // rounded without dimming what lies in the middle.
      const shade = x.createRadialGradient(r, r, r * 0.6, r, r, r)
      shade.addColorStop(0, 'rgba(60,20,8,0)')
      shade.addColorStop(1, 'rgba(40,12,6,.72)')
      x.fillStyle = shade
      x.fillRect(0, 0, w, h)
      // All the dark lines come before any gold one; drawn bar by bar, the dark of one would cut
      // across the gold of another where they meet the ring.
      for (const [color, wide] of [
        ['#2a0f0a', 7],
        [C.gold, 3.4],
      ] as const) {
        x.strokeStyle = color
        x.lineWidth = wide
        for (let i = 0; i < 8; i++) {
          // Eight bars 45 degrees apart, begun at 22.5 so that none stands upright or level. They
          // run from 0.66 of the radius to the rim and leave the middle open.
          const a = (i / 8) * TAU + TAU / 16
          const [cos, sin] = [Math.cos(a), Math.sin(a)]
          x.beginPath()
          x.moveTo(r + r * 0.66 * cos, r + r * 0.66 * sin)
          x.lineTo(r + r * cos, r + r * sin)
          x.stroke()
        }
        x.stroke(disc(r, r, r * 0.66))
      }
      x.strokeStyle = alpha(WHITE, 0.55)
      x.lineCap = 'round'
      x.lineWidth = 9
      x.beginPath()
      // From about 194 to 245 degrees, which is the upper left because y points down.
      x.arc(r, r, r * 0.82, Math.PI * 1.08, Math.PI * 1.36)
      x.stroke()
      x.restore()
    }),
  /** It turns about its middle. */
  eggCrank: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The hub lies in the exact middle, so turning the picture about its centre leaves it in
      // place. The knobs reach 69 of the 70 units on each side.
      x.translate(w / 2, h / 2)
      x.scale(w / 140, h / 140)
      t.cut(disc(0, 0, 44), '#7d1f18', { rim: 2.4, cut: 1.4 })
      t.line(disc(0, 0, 34), C.gold, 3)
      t.cut(box(-62, -11, 124, 22, 10), GOLD, { rim: 2, cut: 1.2 })
      // Knobs of two colours let the eye follow a turn, for otherwise half a turn would look like
      // none.
      for (const side of [-1, 1]) t.cut(disc(side * 56, 0, 13), side > 0 ? C.cinnabar : light('#7d1f18', 0.15), thin)
      // The hub comes last to cover the middle of the bar.
      t.cut(disc(0, 0, 15), GOLD, thin)
      t.fill(disc(0, 0, 6), dark(GOLD, 0.5))
    }),
}
