// What befalls a figure in a fight beside blows: what guards, binds, frees or brings it back, and what stays on it for some rounds.
import { ink, layered, out, type Stroke, splash, star } from './fight'
import { alpha, clamp, dark, glow, lerp, light, Path2D, type Pen, ramp, rng, TAU } from './kit'

const ring = (x: Pen, r: number, colors: readonly (readonly [width: number, color: string])[], flat = 0.32) => {
  x.save()
  x.scale(1, flat)
  for (const [width, color] of colors) {
    x.lineWidth = width
    x.strokeStyle = color
    x.beginPath()
    x.arc(0, 0, r, 0, TAU)
    x.stroke()
  }
  x.restore()
}
/** A turtle's plate. */
const plate = (r: number) => {
  const p = new Path2D()
  for (let i = 0; i < 6; i++) p.lineTo(Math.cos((i + 0.5) * (TAU / 6)) * r, Math.sin((i + 0.5) * (TAU / 6)) * r)
  p.closePath()
  return p
}
const at = (x: Pen, px: number, py: number, paint: () => void, turn = 0) => {
  x.save()
  x.translate(px, py)
  x.rotate(turn)
  paint()
  x.restore()
}
/** What rises from the feet and is gone above the head, again and again. */
const rising = (x: Pen, t: number, count: number, seed: string, paint: (size: number, i: number) => void) => {
  const r = rng(seed)
  for (let i = 0; i < count; i++) {
    const [shift, px, size] = [i / count, r.range(-46, 46), r.range(0.7, 1.15)]
    const up = (t + shift) % 1
    x.save()
    x.globalAlpha *= clamp(Math.sin(up * Math.PI) * 1.8)
    x.translate(px, -up * 170)
    paint(size * (0.6 + 0.4 * Math.sin(up * Math.PI)), i)
    x.restore()
  }
}

export const STATE: Record<string, Stroke> = {
  /** Plates close round the figure and take the blow. */
  shield: {
    w: 240,
    h: 270,
    frames: 10,
    foot: 104,
    draw(x, t, c) {
      x.globalAlpha = clamp((1 - t) * 2.2)
      x.translate(0, 14)
      glow(x, 0, 0, 118, light(c, 0.3), 0.6 * (1 - t))
      const grown = 1 + 0.1 * out(t)
      for (let row = -2; row <= 2; row++)
        for (let i = 0; i < 5 - Math.abs(row); i++) {
          const px = (i - (4 - Math.abs(row)) / 2) * 44
          const far = Math.hypot(px, row * 38) / 90
          const size = 23 * (1 - clamp(t * 1.6 - far * 0.5) * 0.75)
          at(x, px * grown, row * 39 * grown, () => {
            x.globalAlpha *= 0.85
            layered(x, plate(size), alpha(c, 0.72), 4)
            x.strokeStyle = light(c, 0.75)
            x.lineWidth = 3
            x.stroke(plate(size * 0.72))
            if (t < 0.25) {
              x.fillStyle = alpha('#fffdf0', 0.8 - t * 2.6)
              x.fill(plate(size * 0.7))
            }
          })
        }
    },
  },
  /** Stars run round a head that has been struck. */
  stun: {
    w: 170,
    h: 90,
    frames: 12,
    loops: true,
    draw(x, t, c) {
      ring(
        x,
        62,
        [
          [7, alpha(ink(c), 0.7)],
          [3, light(c, 0.5)],
        ],
        0.34,
      )
      const stars = Array.from({ length: 4 }, (_, i) => ((t + i) / 4) * TAU).sort((a, b) => Math.sin(a) - Math.sin(b))
      for (const a of stars) {
        const near = 0.75 + 0.25 * Math.sin(a)
        at(
          x,
          Math.cos(a) * 62,
          Math.sin(a) * 21,
          () => {
            layered(
              x,
              star(5, () => 17 * near, 7.5 * near, -TAU / 4),
              '#ffd24a',
              5,
            )
            x.fillStyle = '#fff7d0'
            x.fill(star(5, () => 10 * near, 4.5 * near, -TAU / 4))
          },
          Math.sin(a) * 0.3,
        )
      }
    },
  },
  /** Chains burst, and what bound the figure falls away. */
  dispel: {
    w: 260,
    h: 260,
    frames: 10,
    foot: 92,
    draw(x, t, c) {
      const r = rng('dispel')
      x.globalAlpha = clamp((1 - t) * 2)
      glow(x, 0, 0, 110, '#fff6d8', 0.8 * (1 - t))
      for (let i = 0; i < 14; i++) {
        const a = (i / 14) * TAU + r.range(-0.12, 0.12)
        const d = lerp(58, r.range(92, 122), out(t))
        at(
          x,
          Math.cos(a) * d,
          Math.sin(a) * d * 0.9 + t * t * 30,
          () => {
            const link = new Path2D()
            link.ellipse(0, 0, 14 * (1 - t * 0.4), 7.5 * (1 - t * 0.4), 0, 0, TAU)
            for (const [w, color] of [
              [11, ink(c)],
              [6, i % 3 ? c : light(c, 0.5)],
            ] as const) {
              x.lineWidth = w * (1 - t * 0.5)
              x.strokeStyle = color
              x.stroke(link)
            }
          },
          a + TAU / 4 + t * r.range(-3, 3),
        )
      }
      if (t < 0.5)
        layered(
          x,
          star(8, (i) => (i % 2 ? 44 : 76) * (1 - t * 1.4), 18 * (1 - t), 0.2),
          '#fffbe8',
          4,
        )
    },
  },
  /** Smoke takes the figure away, and a few scraps of paper are left. */
  vanish: {
    w: 240,
    h: 270,
    frames: 12,
    foot: 104,
    draw(x, t, c) {
      const r = rng('vanish')
      x.globalAlpha = clamp((1 - t) * 1.8)
      for (let i = 0; i < 17; i++) {
        const a = r() * TAU
        const d = r.range(6, 62) * (0.75 + 0.6 * out(t))
        const size = r.range(28, 46) * (1 - t * 0.62)
        const puff = new Path2D()
        puff.arc(Math.cos(a) * d, 26 + Math.sin(a) * d * 1.1 - t * r.range(20, 74), size, 0, TAU)
        x.fillStyle = i % 3 ? light(c, 0.45) : light(c, 0.7)
        x.strokeStyle = alpha(dark(c, 0.5), 0.55)
        x.lineWidth = 3
        x.stroke(puff)
        x.fill(puff)
      }
      for (let i = 0; i < 7; i++)
        at(
          x,
          r.range(-84, 84) * (0.4 + t * 0.7),
          -40 + r.range(-50, 50) + t * t * 110,
          () => {
            layered(x, new Path2D('M-6-10L6-10L6 10L-6 10Z'), '#f0c94a', 3)
          },
          t * r.range(-5, 5) + i,
        )
    },
  },
  /** Light out of the ground, a phoenix's feathers in it. */
  revive: {
    w: 240,
    h: 330,
    frames: 14,
    foot: 134,
    draw(x, t, c) {
      x.translate(0, 134)
      const strong = clamp((1 - t) * 2)
      x.globalAlpha = strong
      x.save()
      x.scale(1, 0.34)
      glow(x, 0, 0, 116, '#ffe9a0', 0.95)
      x.restore()
      const wide = lerp(64, 30, out(t))
      x.fillStyle = ramp(x, 0, -290, 0, 0, [alpha('#fff2b8', 0), alpha('#ffe28a', 0.75), '#fffbe6'])
      x.fillRect(-wide, -290, wide * 2, 290)
      ring(x, lerp(50, 104, out(t)), [
        [13 * (1 - t) + 2, ink(c)],
        [7 * (1 - t) + 1, light(c, 0.4)],
      ])
      // two wings that open upwards
      for (const side of [-1, 1])
        for (let i = 0; i < 6; i++) {
          const long = (96 - i * 8) * Math.min(1, 0.7 + t * 2)
          x.save()
          x.translate(side * 10, -96 - out(t) * 46)
          x.scale(side, 1)
          x.rotate(lerp(0.5, -0.1, out(clamp(t * 2))) - 1.15 + i * 0.3)
          layered(
            x,
            new Path2D(`M0-7C${long * 0.5}-18 ${long * 0.85}-12 ${long} 0C${long * 0.8} 9 ${long * 0.4} 10 0 7Z`),
            i % 2 ? c : light(c, 0.35),
            4,
          )
          x.strokeStyle = '#fff4c8'
          x.lineWidth = 2
          x.stroke(new Path2D(`M8 0L${long * 0.86} 0`))
          x.restore()
        }
      splash(x, t, 'revive', '#ffd86a', 110, 12, -1.57)
    },
  },

  // These stay as long as what they tell of. They leave the figure's middle free.
  /** Stronger: arrowheads that climb. */
  might: {
    w: 150,
    h: 230,
    frames: 12,
    foot: 90,
    loops: true,
    draw(x, t, c) {
      x.translate(0, 90)
      ring(x, 54, [
        [8, alpha(ink(c), 0.8)],
        [4, light(c, 0.45)],
      ])
      rising(x, t, 5, 'might', (size) => {
        x.scale(size, size)
        layered(x, new Path2D('M0-15L15 1L7 1L7 14L-7 14L-7 1L-15 1Z'), c, 5)
        x.fillStyle = light(c, 0.65)
        x.fill(new Path2D('M0-10L8-1L3-1L3 10L-3 10L-3-1L-8-1Z'))
      })
    },
  },
  /** A battle flag planted behind the figure; it waves. */
  banner: {
    w: 220,
    h: 300,
    frames: 12,
    foot: 130,
    loops: true,
    draw(x, t, c) {
      x.translate(-62, 130)
      layered(x, new Path2D('M-4 0L-3-236L3-236L4 0Z'), '#7a4a24', 4)
      const steps = Array.from({ length: 13 }, (_, i) => i / 12)
      const wave = (at: number) => Math.sin((at * 1.1 - t) * TAU) * 9 * at
      const edge = (top: number, slope: number) => steps.map((at) => [2 + at * 104, top + slope * at + wave(at)] as const)
      const cloth = new Path2D()
      for (const point of [...edge(-230, 10), [88, -186 + wave(0.9)] as const, ...edge(-146, -12).reverse()]) cloth.lineTo(...point)
      cloth.closePath()
      layered(x, cloth, c, 5)
      x.strokeStyle = '#f2c95c'
      x.lineWidth = 3
      x.stroke(cloth)
      at(x, 44, -188 + wave(0.4), () =>
        layered(
          x,
          star(8, (i) => (i % 2 ? 12 : 22), 9, 0),
          '#ffd86a',
          3,
        ),
      )
      at(x, 0, -242, () => layered(x, new Path2D('M0-20L8 0L0 8L-8 0Z'), '#ffe9a0', 4))
    },
  },
  /** Weaker: the same, sinking. */
  weaken: {
    w: 150,
    h: 230,
    frames: 12,
    foot: 90,
    loops: true,
    draw(x, t, c) {
      x.translate(0, 90)
      ring(x, 54, [
        [8, alpha(ink(c), 0.8)],
        [4, dark(c, 0.2)],
      ])
      rising(x, (1 - t) % 1, 5, 'weaken', (size) => {
        x.scale(size, -size)
        layered(x, new Path2D('M0-15L15 1L7 1L7 14L-7 14L-7 1L-15 1Z'), dark(c, 0.15), 5)
      })
    },
  },
  /** Guarded: plates that circle the feet. */
  guard: {
    w: 190,
    h: 110,
    frames: 12,
    foot: 20,
    loops: true,
    draw(x, t, c) {
      x.translate(0, 20)
      ring(
        x,
        74,
        [
          [9, alpha(ink(c), 0.75)],
          [4, light(c, 0.5)],
        ],
        0.34,
      )
      const plates = Array.from({ length: 6 }, (_, i) => ((t + i) / 6) * TAU).sort((a, b) => Math.sin(a) - Math.sin(b))
      for (const a of plates)
        at(x, Math.cos(a) * 74, Math.sin(a) * 25 - 14, () => {
          const size = 16 + 4 * Math.sin(a)
          layered(x, plate(size), c, 4)
          x.strokeStyle = light(c, 0.75)
          x.lineWidth = 2.4
          x.stroke(plate(size * 0.62))
        })
    },
  },
  /** Poisoned: bubbles. */
  venom: {
    w: 150,
    h: 220,
    frames: 12,
    foot: 86,
    loops: true,
    draw(x, t, c) {
      x.translate(0, 86)
      x.save()
      x.scale(1, 0.32)
      glow(x, 0, 0, 72, c, 0.9)
      x.restore()
      rising(x, t, 8, 'venom', (size) => {
        const bubble = new Path2D()
        bubble.arc(0, 0, 12 * size, 0, TAU)
        layered(x, bubble, c, 4)
        x.fillStyle = light(c, 0.75)
        x.beginPath()
        x.arc(-4 * size, -4 * size, 3.6 * size, 0, TAU)
        x.fill()
      })
    },
  },
  /** Burning: small flames that lick. */
  burn: {
    w: 150,
    h: 130,
    frames: 12,
    foot: 44,
    loops: true,
    draw(x, t) {
      x.translate(0, 44)
      for (const [k, color] of [
        [1.14, '#3a100a'],
        [1, '#d8402a'],
        [0.66, '#f7a02a'],
        [0.36, '#fff2b4'],
      ] as const)
        for (let i = 0; i < 6; i++) {
          const px = (i - 2.5) * 21
          const tall = (62 + 18 * Math.sin((t + i * 0.37) * TAU)) * k * (1 - Math.abs(i - 2.5) * 0.1)
          const lean = Math.sin((t + i / 5) * TAU) * 8
          x.fillStyle = color
          x.fill(
            new Path2D(
              `M${px - 13 * k} 0Q${px - 15 * k} ${-tall * 0.45} ${px + lean} ${-tall}Q${px + 16 * k} ${-tall * 0.4} ${px + 13 * k} 0Z`,
            ),
          )
        }
    },
  },
  /** Frozen: a block of ice round the feet, with a light that runs over it. */
  frozen: {
    w: 190,
    h: 190,
    frames: 12,
    foot: 70,
    loops: true,
    draw(x, t, c) {
      x.translate(0, 76)
      for (const [px, w, tall, lean] of [
        [-52, 22, 74, -14],
        [52, 22, 66, 14],
        [-28, 25, 104, -7],
        [30, 25, 94, 8],
        [0, 30, 62, 0],
      ] as const) {
        layered(
          x,
          new Path2D(
            `M${px - w} 0L${px - w + lean * 0.5} ${-tall * 0.7}L${px + lean} ${-tall}L${px + w + lean * 0.5} ${-tall * 0.62}L${px + w} 0Z`,
          ),
          alpha(light(c, 0.35), 0.82),
          4,
        )
        x.fillStyle = alpha('#ffffff', 0.45 + 0.4 * Math.max(0, Math.cos((t - px / 200) * TAU)))
        x.fill(
          new Path2D(
            `M${px - w * 0.6} -4L${px - w * 0.5 + lean * 0.5} ${-tall * 0.66}L${px + lean * 0.8} ${-tall * 0.86}L${px - w * 0.1} -4Z`,
          ),
        )
      }
    },
  },
}
