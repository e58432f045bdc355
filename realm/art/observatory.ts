// Instruments of those who read the stars.
import { alpha, C, dark, glow, layer, light, P, Path2D, type Pen, ramp, rng, TAU, text, tools } from './kit'

/** By kind: the moon's stations in silver, the sun's in gold. */
const METAL = { 1: ['#8fb4e0', '#16284a', '#dfeeff'], 2: ['#f0b45a', '#4a1c2c', '#fff0c0'] } as const
/**
 * Taken from the keys of METAL, so a third row there is at once a third kind for all four
 * instruments.
 */
type Kind = keyof typeof METAL
const circle = (cx: number, cy: number, r: number) => {
  const p = new Path2D()
  p.arc(cx, cy, r, 0, TAU)
  return p
}
const STATIONS = [...'角亢氐房心尾箕斗牛女虚危室壁奎娄胃昴毕觜参井鬼柳星张翼轸']
/**
 * Expects the pen's origin in the middle of the hoop. The strokes must keep this order: the dark
 * one is 5 wider and shows 2.5 on either side of the metal, and the bright one runs 0.3 of the
 * width further in, 2.7 for a width of 9.
 */
const band = (x: Pen, r: number, wide: number, color: string) => {
  const t = tools(x)
  t.line(circle(0, 0, r), dark(color, 0.7), wide + 5)
  t.line(circle(0, 0, r), color, wide)
  t.line(circle(0, 0, r - wide * 0.3), alpha('#ffffff', 0.5), 1.6)
}

export const OBSERVATORY = {
  /** A chart that turns with the sky: all stations in a ring. */
  starChart: (w: number, h: number, { kind = 1 }: { kind?: Kind }) =>
    layer(w, h, (x) => {
      const [metal, deep, shine] = METAL[kind]
      // The stars are seeded by kind, so a chart looks the same at every drawing. R comes from the
      // width alone: a canvas lower than it is wide would cut the rings.
      const [t, r, R] = [tools(x), rng(`chart${kind}`), w / 2 - 6]
      x.translate(w / 2, h / 2)
      x.fillStyle = alpha(deep, 0.62)
      x.fill(circle(0, 0, R))
      for (const [k, wide, a] of [
        [1, 5, 0.95],
        [0.9, 2, 0.8],
        [0.62, 2, 0.5],
        [0.36, 3, 0.8],
      ] as const)
        t.line(circle(0, 0, R * k), alpha(metal, a), wide)
      // Saved and restored for every station, or the turns would add up. Of 28 stations the second
      // starts at 12.86 degrees.
      for (const [i, station] of STATIONS.entries()) {
        x.save()
        x.rotate((i / STATIONS.length) * TAU)
        t.line(`M0 ${-R}L0 ${-R * 0.9}M0 ${-R * 0.62}L0 ${-R * 0.36}`, alpha(metal, 0.4), 1.6)
        // Half a step more puts the sign midway between two dividing lines.
        x.rotate(TAU / STATIONS.length / 2)
        text(x, station, 0, -R * 0.95, { size: R * 0.07, font: 'Brush', color: shine, align: 'center' })
        x.restore()
      }
      for (let i = 0; i < 70; i++) {
        // The root spreads the stars evenly over the disc instead of crowding them in the middle:
        // a draw of 0.25 lands at half the radius. The factor 0.86 keeps them within the ring at
        // 0.9.
        const [a, k] = [r() * TAU, Math.sqrt(r()) * 0.86 * R]
        const [px, py] = [Math.cos(a) * k, Math.sin(a) * k]
        if (i % 3 === 0) {
          const b = a + r.range(-0.34, 0.34)
          t.line(`M${px} ${py}L${Math.cos(b) * k * 0.86} ${Math.sin(b) * k * 0.86}`, alpha(shine, 0.32), 1.4)
        }
        glow(x, px, py, 9, shine, 0.8)
        t.dot(px, py, r.range(1.2, 2.8), '#ffffff')
      }
    }),
  /** Where a prize hangs; `on`: the light has come to it. */
  starSeat: (w: number, h: number, { kind = 1, on = false }: { kind?: Kind; on?: boolean }) =>
    layer(w, h, (x) => {
      const [metal, deep, shine] = METAL[kind]
      const [t, R] = [tools(x), w / 2 - 12]
      // Lit, the seat is a halo and a bright rim round an empty middle, without disc or studs.
      if (on) {
        glow(x, w / 2, h / 2, w / 2, shine, 1, R * 0.8)
        // Erases the glow within the rim; the mode must go back before the strokes, which would
        // otherwise erase too.
        x.globalCompositeOperation = 'destination-out'
        x.fill(circle(w / 2, h / 2, R - 8))
        x.globalCompositeOperation = 'source-over'
        t.line(circle(w / 2, h / 2, R + 2), '#ffffff', 6)
        t.line(circle(w / 2, h / 2, R + 2), alpha(shine, 0.7), 12)
        return
      }
      x.fillStyle = ramp(x, 0, 0, 0, h, [light(deep, 0.2), deep, dark(deep, 0.5)])
      x.fill(circle(w / 2, h / 2, R))
      t.line(circle(w / 2, h / 2, R), dark(metal, 0.6), 9)
      t.line(circle(w / 2, h / 2, R), metal, 5)
      for (let i = 0; i < 8; i++) t.dot(w / 2 + Math.cos((i / 8) * TAU) * R, h / 2 + Math.sin((i / 8) * TAU) * R, 4.4, shine)
    }),
  /** One hoop of the armillary sphere. */
  hoop: (w: number, h: number, { kind = 1 }: { kind?: Kind }) =>
    layer(w, h, (x) => {
      x.translate(w / 2, h / 2)
      band(x, w / 2 - 12, 9, METAL[kind][0])
      const t = tools(x)
      // A notch every 10 degrees, from 8 to 15 within the edge, so it stays on the metal, which
      // spans 7.5 to 16.5.
      for (let i = 0; i < 36; i++) {
        const a = (i / 36) * TAU
        t.line(
          `M${Math.cos(a) * (w / 2 - 8)} ${Math.sin(a) * (w / 2 - 8)}L${Math.cos(a) * (w / 2 - 15)} ${Math.sin(a) * (w / 2 - 15)}`,
          alpha('#1a0d08', 0.5),
          1.4,
        )
      }
    }),
  /** What the hoops turn about, on its dragon's foot. */
  sphereFoot: (w: number, h: number, { kind = 1 }: { kind?: Kind }) =>
    layer(w, h, (x) => {
      const [metal, , shine] = METAL[kind]
      const [t, cx] = [tools(x), w / 2]
      // The base has fixed measures, 62 to either side, while the neck ends at 0.6 of the height.
      // It needs a canvas at least 124 wide and more than 90 high, or the neck turns over.
      t.cut(
        P(
          `M${cx - 62} ${h - 8}L${cx + 62} ${h - 8}L${cx + 46} ${h - 28}L${cx + 12} ${h - 36}L${cx + 9} ${h * 0.6}L${cx - 9} ${h * 0.6}L${cx - 12} ${h - 36}L${cx - 46} ${h - 28}Z`,
        ),
        dark(metal, 0.2),
        { rim: 2 },
      )
      for (const s of [-1, 1]) t.curl(cx + s * 34, h - 26, 1.7, s, C.gold)
      glow(x, cx, h * 0.4, w * 0.42, shine, 0.9)
      x.fillStyle = ramp(x, 0, h * 0.24, 0, h * 0.56, ['#ffffff', shine, metal])
      x.fill(circle(cx, h * 0.4, w * 0.15))
    }),
}
