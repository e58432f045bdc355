// What the wind carries over lands and past towers.
import { alpha, glow, layer, P, type Pen, ramp, tools } from './kit'
import { cloud } from './scene'

/**
 * Each painter fills a layer of w by h in shares of its size, and DRIFTS looks one up by its key,
 * so a key added here becomes a permitted value of `of` at once. Painters that take only x and w
 * centre on w / 2 both ways and so expect a square layer.
 */
const DRIFT = {
  cloud: (x: Pen, w: number, h: number) => cloud(x, w * 0.46, h * 0.66, w / 172, '#fff4de', alpha('#b98a5a', 0.6)),
  mist: (x: Pen, w: number, h: number) => {
    for (const [cx, cy, r] of [
      [0.28, 0.56, 0.26],
      [0.5, 0.44, 0.32],
      [0.72, 0.58, 0.25],
    ] as const) {
      // The squash must be undone for each puff: scales multiply, so without the restore the
      // second would be flattened to 0.42 * 0.42, about 0.18, and land in the wrong place.
      x.save()
      x.translate(cx * w, cy * h)
      x.scale(1, 0.42)
      glow(x, 0, 0, r * w, '#f4f8ec', 0.6)
      x.restore()
    }
  },
  crane: (x: Pen, w: number, h: number) => {
    const t = tools(x)
    t.line(`M${w * 0.2} ${h * 0.66}L${w * 0.02} ${h * 0.74}`, '#3a2a24', 2.4)
    // The greyer wing comes before the body and the white one after it, which puts one behind the
    // bird and the other in front.
    t.cut(
      P(`M${w * 0.4} ${h * 0.62}Q${w * 0.26} ${h * 0.1} ${w * 0.1} ${h * 0.06}Q${w * 0.3} ${h * 0.3} ${w * 0.56} ${h * 0.6}Z`),
      '#dfe6e0',
      { rim: 1.2, cut: 0 },
    )
    t.cut(
      P(
        `M${w * 0.18} ${h * 0.66}Q${w * 0.44} ${h * 0.5} ${w * 0.66} ${h * 0.58}Q${w * 0.8} ${h * 0.62} ${w * 0.9} ${h * 0.5}L${w * 0.98} ${h * 0.52}Q${w * 0.84} ${h * 0.72} ${w * 0.64} ${h * 0.72}Q${w * 0.4} ${h * 0.82} ${w * 0.18} ${h * 0.66}Z`,
      ),
      '#fbfaf0',
      { rim: 1.2, cut: 0 },
    )
    t.cut(
      P(`M${w * 0.36} ${h * 0.62}Q${w * 0.42} ${h * 0.16} ${w * 0.3} ${h * 0.02}Q${w * 0.54} ${h * 0.2} ${w * 0.6} ${h * 0.6}Z`),
      '#ffffff',
      { rim: 1.2, cut: 0 },
    )
    t.line(`M${w * 0.32} ${h * 0.06}L${w * 0.38} ${h * 0.2}`, '#2a2020', 4)
    t.dot(w * 0.91, h * 0.5, 2.6, '#c8321c')
  },
  leaf: (x: Pen, w: number, h: number) => {
    const t = tools(x)
    t.cut(P(`M2 ${h * 0.7}Q${w * 0.3} 0 ${w - 3} ${h * 0.3}Q${w * 0.7} ${h - 1} 2 ${h * 0.7}Z`), '#c9d45c', { rim: 1, cut: 0 })
    t.line(`M3 ${h * 0.7}L${w - 6} ${h * 0.36}`, '#6a7a28', 1.2)
  },
  grass: (x: Pen, w: number, h: number) => {
    x.strokeStyle = '#f3d88a'
    x.lineWidth = 2.4
    x.lineCap = 'round'
    x.stroke(P(`M2 ${h - 3}Q${w / 2} 0 ${w - 2} ${h * 0.5}`))
  },
  spark: (x: Pen, w: number) => {
    glow(x, w / 2, w / 2, w / 2, '#ff8a30', 0.9)
    tools(x).dot(w / 2, w / 2, w * 0.12, '#fff0b8')
  },
  firefly: (x: Pen, w: number) => {
    glow(x, w / 2, w / 2, w / 2, '#e6ff8a', 0.8)
    tools(x).dot(w / 2, w / 2, w * 0.09, '#fdffe0')
  },
  sand: (x: Pen, w: number, h: number) => {
    // Both ends hold the same hue at alpha 0, so the streak fades out instead of stopping at a
    // hard edge.
    x.fillStyle = ramp(x, 0, 0, w, 0, [alpha('#fff0cc', 0), alpha('#fff0cc', 0.75), alpha('#fff0cc', 0)])
    x.fill(P(`M0 ${h * 0.6}Q${w / 2} 0 ${w} ${h * 0.5}Q${w / 2} ${h * 0.6} 0 ${h * 0.6}Z`))
  },
  rain: (x: Pen, w: number, h: number) => {
    // The ramp follows the stroke from top right to bottom left, so the drop is brightest at its
    // lower end.
    x.strokeStyle = ramp(x, w, 0, 0, h, [alpha('#e6e0f4', 0), alpha('#e6e0f4', 0.8)])
    x.lineWidth = 2.2
    x.stroke(P(`M${w - 1} 1L1 ${h - 1}`))
  },
  star: (x: Pen, w: number, h: number) => {
    // The tail ends at w - 6, inside the glow: for 120 by 20 it stops at 114, and the head is
    // centred on 110 with radius 10.
    x.fillStyle = ramp(x, 0, 0, w, 0, [alpha('#fff6dc', 0), '#fffbe8'])
    x.fill(P(`M0 ${h / 2}L${w - 6} ${h / 2 - 2}L${w - 6} ${h / 2 + 2}Z`))
    glow(x, w - h / 2, h / 2, h / 2, '#fffbe8', 1)
  },
}
export const DRIFTS = {
  drift: (w: number, h: number, { of }: { of: keyof typeof DRIFT }) => layer(w, h, (x) => DRIFT[of](x, w, h)),
}
