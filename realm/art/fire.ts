// Fires that burn in a few pictures, one after the other.
import { C, glow, layer, P, Path2D, type Pen, rng, TAU, tools } from './kit'

/** A tongue of flame: where it stands, half its width, how high it licks and how far to one side. */
type Tongue = readonly [cx: number, foot: number, half: number, high: number, lean: number]
/** Red outside, bright at its core. */
const burn = (x: Pen, tongues: readonly Tongue[]) => {
  for (const [k, color] of [
    [1, '#d8421c'],
    [0.74, '#ff9a2c'],
    [0.44, '#fff0b0'],
  ] as const)
    for (const [cx, foot, half, high, lean] of tongues) {
      const [wide, up, tip] = [half * k, high * k, cx + lean * k]
      x.fillStyle = color
      x.fill(
        new Path2D(
          `M${cx - wide} ${foot}C${cx - wide * 1.7} ${foot - up * 0.5} ${tip - wide * 0.3} ${foot - up * 0.6} ${tip} ${foot - up}C${tip + wide * 0.5} ${foot - up * 0.55} ${cx + wide * 1.6} ${foot - up * 0.4} ${cx + wide} ${foot}Z`,
        ),
      )
    }
}

export const FIRES = {
  /** What a torch lights on the ground around whoever carries it. */
  torchLight: (w: number, h: number) =>
    layer(w, h, (x) => {
      x.scale(1, h / w)
      glow(x, w / 2, w / 2, w / 2, '#ffb45a', 0.5)
      glow(x, w / 2, w / 2, w / 4, '#ffe0a0', 0.4)
    }),
  /** On logs. */
  campFire: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      const [t, r] = [tools(x), rng(`fire${n}`)]
      x.translate(w / 2, h - 16)
      x.scale(w / 100, w / 100)
      glow(x, 0, -34, 50, '#ff9a3c', 0.7)
      burn(
        x,
        (
          [
            [-17, 44],
            [17, 48],
            [0, 78],
          ] as const
        ).map(([at, high]) => [at, 0, 14, high * r.range(0.84, 1.1), r.range(-9, 9)] as const),
      )
      for (const a of [-0.32, 0.34, 0.02]) {
        x.save()
        x.rotate(a)
        t.cut('M-36-4L36-4L36 7L-36 7Z', '#5a3320', { rim: 1.6, cut: 0 })
        t.dot(36, 1.5, 5, '#d99a58')
        x.restore()
      }
    }),
  /** In a bowl. */
  fireBowl: (w: number, h: number, { n = 1 }: { n?: number }) =>
    layer(w, h, (x) => {
      const [t, cx] = [tools(x), w / 2]
      glow(x, cx, h * 0.48, w * 0.5, '#ff9a3c', 0.85)
      burn(x, [[cx, h * 0.7, w * 0.2, h * 0.62, [-7, 1, 8][n % 3]!]])
      const bowl = new Path2D()
      bowl.ellipse(cx, h * 0.7, w * 0.3, h * 0.06, 0, 0, TAU)
      t.cut(P(`M${cx - w * 0.3} ${h * 0.7}Q${cx} ${h * 1.02} ${cx + w * 0.3} ${h * 0.7}Z`), '#6a4a3a', { rim: 2 })
      x.strokeStyle = C.gold
      x.lineWidth = 3
      x.stroke(bowl)
    }),
  /** On whatever stands beneath it. */
  torchFire: (w: number, h: number, { n = 0 }: { n?: number }) =>
    layer(w, h, (x) => {
      glow(x, w / 2, h * 0.62, w * 0.5, '#ff8a2c', 0.9)
      burn(x, [[w / 2, h * 0.86, w * 0.2, h * 0.68, [-0.12, 0.02, 0.14][n % 3]! * h]])
    }),
}
