// What the wind carries over lands and past towers.
import { alpha, glow, layer, P, type Pen, ramp, tools } from './kit'
import { cloud } from './scene'

const DRIFT = {
  cloud: (x: Pen, w: number, h: number) => cloud(x, w * 0.46, h * 0.66, w / 172, '#fff4de', alpha('#b98a5a', 0.6)),
  mist: (x: Pen, w: number, h: number) => {
    for (const [cx, cy, r] of [
      [0.28, 0.56, 0.26],
      [0.5, 0.44, 0.32],
      [0.72, 0.58, 0.25],
    ] as const) {
      x.save()
      x.translate(cx * w, cy * h)
      x.scale(1, 0.42)
      glow(x, 0, 0, r * w, '#f4f8ec', 0.6)
      x.restore()
    }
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
    x.fillStyle = ramp(x, 0, 0, w, 0, [alpha('#fff0cc', 0), alpha('#fff0cc', 0.75), alpha('#fff0cc', 0)])
    x.fill(P(`M0 ${h * 0.6}Q${w / 2} 0 ${w} ${h * 0.5}Q${w / 2} ${h * 0.6} 0 ${h * 0.6}Z`))
  },
  rain: (x: Pen, w: number, h: number) => {
    x.strokeStyle = ramp(x, w, 0, 0, h, [alpha('#e6e0f4', 0), alpha('#e6e0f4', 0.8)])
    x.lineWidth = 2.2
    x.stroke(P(`M${w - 1} 1L1 ${h - 1}`))
  },
  star: (x: Pen, w: number, h: number) => {
    x.fillStyle = ramp(x, 0, 0, w, 0, [alpha('#fff6dc', 0), '#fffbe8'])
    x.fill(P(`M0 ${h / 2}L${w - 6} ${h / 2 - 2}L${w - 6} ${h / 2 + 2}Z`))
    glow(x, w - h / 2, h / 2, h / 2, '#fffbe8', 1)
  },
}
export const DRIFTS = {
  drift: (w: number, h: number, { of }: { of: keyof typeof DRIFT }) => layer(w, h, (x) => DRIFT[of](x, w, h)),
}
