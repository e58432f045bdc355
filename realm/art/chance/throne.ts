// A hall for one dragon.

import { emblem } from '../emblem'
import { alpha, glow, layer, P, Path2D, type Point, ramp, TAU, texture, tools } from '../kit'
import { cloud, lampLight } from '../scene'
import { box, disc, GOLD } from '../shapes'
import { lantern } from './parts'

/** From the foot of its screen: where the floor of the hall begins, and the middle of the dragon's ring. */
const FLOOR = 480
/**
 * Also counted from the foot, which puts the ring's middle 173 above the floor line at any height.
 */
const RING = 653
export const THRONE = {
  /** A hall for one dragon: pillars at the sides of a phone, and a floor like a mirror. */
  throneGround: (w: number, h: number, { gold = false } = {}) =>
    layer(w, h, (x) => {
      const t = tools(x)
      // The pillars frame a stage 720 wide in the middle: left is 0 at w = 720 and 40 at w = 800.
      const [left, floor] = [(w - 720) / 2, h - FLOOR]
      x.fillStyle = ramp(
        x,
        0,
        0,
        0,
        floor,
        gold ? ['#2a0806', '#6a140e', '#a8341a', '#d9702a'] : ['#0a0a1c', '#1c1a3a', '#3f2a5a', '#8a4a5a'],
      )
      x.fillRect(0, 0, w, floor)
      texture(x, w, floor, gold ? '#ff9a4a' : '#8a7aff', { seed: 'hall', cell: 128, octaves: 5, lo: 0.5, hi: 0.95, max: 0.16 })
      // a sun of gold lines behind it all
      const [cx, cy] = [w / 2, h - RING]
      x.save()
      x.translate(cx, cy)
      for (let i = 0; i < 48; i++) {
        // The turns add up, 48 steps making one full circle, so there is no restore within the
        // loop.
        x.rotate(TAU / 48)
        x.fillStyle = ramp(x, 0, -120, 0, -h * 0.5, [alpha('#ffd98a', i % 2 ? 0.3 : 0.14), alpha('#ffd98a', 0)])
        x.fill(P(`M-4-120L4-120L${22} ${-h * 0.5}L${-22} ${-h * 0.5}Z`))
      }
      x.restore()
      glow(x, cx, cy, 450, '#ffcf7a', 0.5)
      for (const [px, py, s] of [
        [0.28, 0.26, 1.6],
        [0.72, 0.34, 1.9],
        [0.36, 0.71, 1.5],
        [0.7, 0.69, 1.3],
      ] as const)
        cloud(x, w * px, h * py, s, alpha(gold ? '#e9883a' : '#6a5a9a', 0.5), alpha('#ffd98a', 0.8))
      // on tall phones a plaque hangs above him, between lanterns
      const hung = h - 1350
      // The height hung is counted from the foot too: at h = 1600 the lanterns hang at 250, and at
      // 1350 or less their middles are at or above the top edge. Each string runs to the lantern's
      // middle, and the lantern drawn after it covers the end.
      for (const side of [-1, 1]) {
        t.line(`M${cx + side * 200} 0L${cx + side * 200} ${hung}`, '#2a1510', 4)
        lantern(x, cx + side * 200, hung, 1.15, '#d8402a', 1)
      }
      t.line(`M${cx} 0L${cx} ${hung - 60}`, '#2a1510', 4)
      emblem(x, 'plaque', cx, hung - 10, 200)
      for (const side of [0, 1]) {
        x.save()
        if (side) {
          // Mirrors x to w - x, so one set of pillar code serves both sides. At w = 800 the left
          // shaft covers 30 to 104 and the right one 696 to 770.
          x.translate(w, 0)
          x.scale(-1, 1)
        }
        x.translate(left, 0)
        x.fillStyle = ramp(x, -10, 0, 70, 0, ['#3a0808', '#b5281c', '#e0563a', '#7a1610'])
        x.fillRect(-10, 0, 74, floor + 14)
        // a band of gold winds up the pillar
        for (let y = -60; y < floor; y += 130) {
          // The dark stroke is 6 wider than the gold one over it, which leaves an edge of 3 on
          // both sides.
          t.line(`M-12 ${y + 90}C20 ${y + 84} 50 ${y + 50} 68 ${y + 14}`, '#2a0806', 26)
          t.line(`M-12 ${y + 90}C20 ${y + 84} 50 ${y + 50} 68 ${y + 14}`, GOLD, 20)
          // Small rings climb with the band: at x = 2, 21, 40 and 59 they lie 0, 10, 32 and 66
          // above its lower end.
          for (let k = 0; k < 4; k++) t.line(disc(k * 19 + 2, y + 84 - k * k * 6 - k * 4, 5), '#8a4a16', 2.4)
        }
        t.cut(box(-16, floor - 16, 92, 40, 4), '#d9b060', { rim: 2.4, cut: 1.4 })
        x.restore()
      }
      x.fillStyle = ramp(x, 0, floor, 0, h, gold ? ['#8a3a1a', '#3a120a', '#140504'] : ['#4a3050', '#1c1426', '#0a070e'])
      // The floor slips in beneath what is already painted, so the pillar bases, which reach 24
      // below the line, stay in front, and the rays and glow that cross the line remain visible on
      // it. The mode must be set back at once, or later light would vanish behind the floor.
      x.globalCompositeOperation = 'destination-over'
      x.fillRect(0, floor, w, h)
      x.globalCompositeOperation = 'source-over'
      x.save()
      x.translate(cx, floor + 60)
      x.scale(1, 0.22)
      glow(x, 0, 0, w * 0.5, '#ffcf7a', 0.5)
      x.restore()
      x.strokeStyle = alpha('#ffd98a', 0.16)
      x.lineWidth = 2
      for (let i = -7; i <= 7; i++) x.stroke(P(`M${w / 2 + i * 60} ${floor + 14}L${w / 2 + i * 150} ${h}`))
      lampLight(x, w, h, { cy: 0.6, edge: 0.55, warm: 0.1 })
    }),
  /** A plate that holds a prize before the dragon. */
  throneSeat: (w: number, h: number) =>
    layer(w, h, (x) => {
      const t = tools(x)
      const c = w / 2
      const r = c - 6
      const petals = new Path2D()
      for (let i = 0; i < 8; i++) {
        // The half step centres the first petal on the right. The outline joins at 0.9 r, and the
        // control point at 1.14 brings each tip to about 0.99 r, inside the margin of 6.
        const [a, b] = [((i - 0.5) / 8) * TAU, ((i + 0.5) / 8) * TAU]
        const to = (q: number, k: number): Point => [c + Math.cos(q) * r * k, c + Math.sin(q) * r * k]
        if (!i) petals.moveTo(...to(a, 0.9))
        petals.quadraticCurveTo(...to((a + b) / 2, 1.14), ...to(b, 0.9))
      }
      petals.closePath()
      x.shadowColor = 'rgba(0,0,0,.6)'
      x.shadowBlur = 10
      x.shadowOffsetY = 5
      t.cut(petals, '#c98a2e', { rim: 2.6, cut: 1.6 })
      // A transparent colour turns the shadow off whatever the blur and offset, so only the petals
      // cast one.
      x.shadowColor = 'transparent'
      x.fillStyle = ramp(x, 0, 0, 0, h, ['#3a0f12', '#7a1a1a'])
      x.fill(disc(c, c, r * 0.8))
      t.line(disc(c, c, r * 0.8), '#ffe2a0', 2.4)
    }),
  /** Burning: what the dragon chases. */
  firePearl: (w: number, h: number) =>
    layer(w, h, (x) => {
      const c = w / 2
      x.translate(c, c)
      x.scale(w / 100, h / 100)
      glow(x, 0, 0, 50, '#ff8a2a', 0.9)
      const t = tools(x)
      for (let i = 0; i < 7; i++) {
        x.save()
        x.rotate((i / 7) * TAU)
        // The flame's roots lie less than 19 from the centre, so the pearl drawn last hides them;
        // the tips reach 46 of the 50 available.
        t.cut('M-10-16C-14-30-2-34 4-46C10-34 16-28 10-14Z', i % 2 ? '#ffb03a' : '#e8502a', { rim: 1, cut: 0 })
        x.restore()
      }
      // The inner circle is moved up and to the left, which places the highlight there and makes
      // the disc look round.
      const g = x.createRadialGradient(-6, -7, 1, 0, 0, 20)
      g.addColorStop(0, '#ffffff')
      g.addColorStop(0.5, '#fff0c0')
      g.addColorStop(1, '#f0a04a')
      x.fillStyle = g
      x.fill(disc(0, 0, 19))
    }),
}
