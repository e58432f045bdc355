/*
 * Paints a pasture, a spring garden and a spirit before the moon, from back to front, so that each
 * step covers part of the one before. Small helpers draw blossoms, branches, the gate and the
 * fence straight onto the pen they are given, in units of their own that a scale fits to the
 * picture. Scenery shared with other pictures comes from `scene`, figures from `portrait`, and
 * `lampLight` goes over the finished scene. Pictures with a figure pass through `rimmed` at the
 * end.
 */
import { hero } from './heroes'
import { alpha, C, dark, glow, layer, mix, P, type Pen, type Random, rng, TAU, tools } from './kit'
import { portrait } from './portrait'
import { birds, ground, hall, lampLight, MOOD, mist, range, rimmed, SCENE, sky } from './scene'

const PETALS = ['#f6c9bf', '#efa59e', '#e58f86', '#fbe3d8']
/**
 * Petals are ellipses set around the centre with their long axis pointing outward. With s = 10
 * each centre is 6.2 away and each tip 11.8. The pen keeps the last colours and line width, so
 * callers must set their own afterwards.
 */
const blossom = (x: Pen, cx: number, cy: number, s: number, r: Random) => {
  const [turn, color] = [r() * TAU, r.pick(PETALS)]
  x.fillStyle = color
  x.strokeStyle = alpha('#7a2f2c', 0.55)
  x.lineWidth = 1
  for (let i = 0; i < 5; i++) {
    const a = turn + (i * TAU) / 5
    x.beginPath()
    x.ellipse(cx + Math.cos(a) * s * 0.62, cy + Math.sin(a) * s * 0.62, s * 0.56, s * 0.46, a, 0, TAU)
    x.fill()
    x.stroke()
  }
  // The heart comes last to cover the place where the petals meet.
  x.fillStyle = C.goldLight
  x.beginPath()
  x.arc(cx, cy, s * 0.24, 0, TAU)
  x.fill()
}
/** A branch of peach that hangs into the picture from its upper corner. */
export const branch = (x: Pen, w: number, left: boolean, s: number) => {
  // The side is part of the seed, so the left and right branches do not bear the same blossoms.
  const r = rng(`branch${left}`)
  const t = tools(x)
  x.save()
  if (!left) {
    // All points below are written for the left corner. Moving to the right edge and flipping x
    // mirrors them: with w = 900 and s = 1, x = 300 lands at 600. The move must come before the
    // flip.
    x.translate(w, 0)
    x.scale(-1, 1)
  }
  x.scale(s, s)
  const twigs = [
    'M-10 44C60 60 110 40 170 74C210 96 250 92 300 128',
    'M66 54C84 92 120 110 132 152',
    'M170 74C200 66 232 44 270 50',
    'M20 50C34 96 30 132 52 176',
  ]
  // The first twig is the limb that carries the others, hence twice as thick.
  for (const [i, twig] of twigs.entries()) t.line(twig, '#3d2219', i ? 5 : 10)
  // These points follow the twigs by hand, in the same units; a twig that is moved needs its buds
  // moved too.
  const buds: [x: number, y: number][] = [
    [40, 52],
    [92, 52],
    [118, 60],
    [150, 62],
    [206, 92],
    [244, 98],
    [290, 122],
    [306, 132],
    [92, 92],
    [112, 114],
    [128, 140],
    [134, 158],
    [212, 62],
    [240, 48],
    [270, 52],
    [34, 92],
    [34, 126],
    [46, 158],
    [56, 180],
    [14, 40],
  ]
  // Three blossoms around each of the 20 points make 60, scattered enough to hide the points
  // themselves.
  for (const [cx, cy] of buds) for (let i = 0; i < 3; i++) blossom(x, cx + r.range(-15, 15), cy + r.range(-13, 13), r.range(8, 14), r)
  x.restore()
}
/** A round gate in a white wall, and what lies beyond it. */
const gate = (x: Pen, cx: number, foot: number, s: number) => {
  const t = tools(x)
  x.save()
  x.translate(cx, foot)
  x.scale(s, s)
  // The outline runs around the opening instead of filling it, so what was painted earlier shows
  // through. The large arc of radius 112 between x = 70 and -70 has its centre about 87 above the
  // foot and its top about 199, under the wall's 232.
  const wall = P('M-480 0L-480-232L480-232L480 0L70 0A112 112 0 1 0-70 0Z')
  x.fillStyle = '#efe0c0'
  x.fill(wall)
  t.line(wall, alpha('#3a241a', 0.5), 2)
  t.line('M-70 0A112 112 0 1 1 70 0', '#8a6a48', 12)
  t.line('M-66-4A105 105 0 1 1 66-4', alpha(C.goldLight, 0.8), 2)
  t.cut('M-500-228L500-228L500-246L480-258L-480-258L-500-246Z', '#355f60', { rim: 1.6, cut: 0 })
  for (let i = -490; i < 490; i += 15) t.line(`M${i}-229L${i + 3}-256`, alpha(C.lamp, 0.28), 1.4)
  // A lattice window on either side, 88 wide: a dark pane, five upright bars 15 apart, and one bar
  // across its middle at -114.
  for (const side of [-1, 1]) {
    t.cut(P(`M${side * 300 - 44}-76L${side * 300 + 44}-76L${side * 300 + 44}-152L${side * 300 - 44}-152Z`), '#5d7f74', { rim: 2, cut: 0 })
    for (let i = -30; i <= 30; i += 15) t.line(`M${side * 300 + i}-76L${side * 300 + i}-152`, '#efe0c0', 4)
    t.line(`M${side * 300 - 44}-114L${side * 300 + 44}-114`, '#efe0c0', 4)
  }
  x.restore()
}

/** Rails between posts, from one side to the other. */
const fence = (x: Pen, w: number, y: number, s: number) => {
  const t = tools(x)
  // Each rail is stroked twice, first dark and 3 wider, then brown, which leaves a dark edge of
  // 1.5 on both sides.
  for (const [dy, wide] of [
    [-58, 9],
    [-28, 9],
  ] as const) {
    t.line(`M0 ${y + dy * s}L${w} ${y + (dy - 4) * s}`, '#3a241a', (wide + 3) * s)
    t.line(`M0 ${y + dy * s}L${w} ${y + (dy - 4) * s}`, '#9a6a3e', wide * s)
  }
  // Posts come after the rails to stand in front of them. With w = 900 and s = 1 there are six,
  // from 40 to 790. `s` must be above zero, or the loop would never end.
  for (let cx = 40 * s; cx < w; cx += 150 * s)
    t.cut(
      P(
        `M${cx - 8 * s} ${y + 4 * s}L${cx - 8 * s} ${y - 76 * s}L${cx} ${y - 84 * s}L${cx + 8 * s} ${y - 76 * s}L${cx + 8 * s} ${y + 4 * s}Z`,
      ),
      '#8a5a34',
      { rim: 1.8, cut: 0 },
    )
}
export const GARDEN = {
  /** Where horses graze: a stable, a fence, and grass up to the lower edge. */
  pasture(w: number, h: number, { horizon = 0.5 }: { horizon?: number } = {}) {
    // Spreading makes a new mood, so the shared `MOOD.dawn` keeps its own ground colours.
    const m = { ...MOOD.dawn, ground: ['#d9d8a2', '#a9b273'] as [string, string] }
    // Heights in the scene are shares of this line. The ground starts at 0.94 of it, above the 1.1
    // given to the sky, so the two overlap.
    const y = h * horizon
    return layer(w, h, (x) => {
      sky(x, w, y * 1.1, m, { sun: [0.7, 0.36, 60], seed: 'pasture' })
      range(x, 'pasture1', w, y * 0.96, y * 0.5, m, { depth: 0.6, count: 5 })
      mist(x, w, y * 0.9, y * 0.3, m.mist, 0.8, 'pasture')
      range(x, 'pasture2', w, y * 1.02, y * 0.26, m, { depth: 0.2, count: 7 })
      ground(x, w, y * 0.94, h - y * 0.94, m, 'pasture')
      hall(x, w * 0.22, y * 1.01, 2.1, { floors: 1, bays: 5, roof: '#7a4a2c' })
      hall(x, w * 0.88, y * 0.98, 1.3, { floors: 1, bays: 3 })
      fence(x, w, y * 1.08, w / 900)
      birds(x, w * 0.4, y * 0.3, 1.3, alpha(m.line, 0.6), 5, 'pasture')
      const [t, r] = [tools(x), rng('grass')]
      for (let i = 0; i < 260; i++) {
        // The power of 0.8 moves tufts towards the lower edge: 0.5 becomes 0.57. With h = 1000 and
        // y = 500, `s` then grows from 0.55 at the far end to 1 at the near one.
        const [cx, cy] = [r() * w, y * 1.1 + r() ** 0.8 * (h - y * 1.1)]
        const s = 0.5 + (cy - y) / h
        for (const lean of [-7, -2, 4, 8])
          t.line(
            `M${cx + lean * 0.4 * s} ${cy}L${cx + lean * s} ${cy - r.range(12, 24) * s}`,
            r.pick(['#6f8a4a', '#87985a', '#5d7f4f']),
            2.2 * s,
          )
      }
      lampLight(x, w, h, { cy: 0.42, edge: 0.4 })
    })
  },
  /** A garden in spring behind a moon gate. `horizon`: where its wall stands; `hero`: who waits there. */
  garden(w: number, h: number, { horizon = 0.5, hero: who }: { horizon?: number; hero?: string } = {}) {
    const m = { ...MOOD.dawn, top: '#5b7f8c', ground: [mix('#f3e2bd', '#e9b8a4', 0.18), '#d9b98a'] as [string, string] }
    const y = h * horizon
    const picture = layer(w, h, (x) => {
      sky(x, w, y * 1.1, m, { sun: [0.72, 0.34, 46], seed: 'garden' })
      range(x, 'garden1', w, y * 0.92, y * 0.42, m, { depth: 0.62, count: 5 })
      mist(x, w, y * 0.86, y * 0.3, m.mist, 0.85, 'garden')
      hall(x, w * 0.2, y * 0.86, 1.5, { floors: 2, bays: 3, roof: '#3f6a4c' })
      hall(x, w * 0.83, y * 0.88, 1.2, { floors: 1, bays: 3 })
      mist(x, w, y * 0.9, y * 0.12, m.mist, 0.8, 'garden2')
      ground(x, w, y * 0.94, h - y * 0.94, m, 'garden')
      gate(x, w / 2, y * 1.02, w / 900)
      // The square portrait is put 2% of its width below the lower edge, so no gap shows under it.
      // It comes after the gate and before the branches and petals, which therefore hang in front
      // of the figure.
      if (who) x.drawImage(portrait(hero(who), w, w, { ground: false, scale: 2.4, top: 0.04 }), 0, h - w * 0.98)
      birds(x, w * 0.4, y * 0.3, 1.2, alpha(m.line, 0.6), 5, 'garden')
      branch(x, w, true, w / 760)
      branch(x, w, false, w / 900)
      const r = rng('petals')
      for (let i = 0; i < 70; i++) {
        x.fillStyle = alpha(dark(r.pick(PETALS), 0.08), r.range(0.5, 0.95))
        x.beginPath()
        x.ellipse(r() * w, y * 0.3 + r() * (h - y * 0.3), r.range(3, 7), r.range(2, 4), r() * TAU, 0, TAU)
        x.fill()
      }
      lampLight(x, w, h, { cy: 0.42, edge: 0.4 })
    })
    // Without a hero the plain picture is returned, as there is no figure to rim.
    return who ? rimmed(w, h, picture) : picture
  },
  /** A spirit steps out of the moon. */
  apparition(w: number, h: number, { hero: who = '' }: { hero?: string } = {}) {
    const picture = layer(w, h, (x) => {
      x.drawImage(SCENE.battlefield(w, h, { mood: 'night', seed: 'spirits', horizon: 0.62 }), 0, 0)
      const [cx, cy, r] = [w / 2, h * 0.43, w * 0.45]
      // The glow goes under the disc, so that only its halo remains in sight.
      glow(x, cx, cy, r * 1.6, '#cfeee4', 0.7, r * 0.9)
      x.fillStyle = '#dcf4ea'
      x.beginPath()
      x.arc(cx, cy, r, 0, TAU)
      x.fill()
      // A little of the moon shines through the spirit. The alpha must go back to 1 before the
      // mist and the light, or they would turn out fainter.
      x.globalAlpha = 0.92
      x.drawImage(portrait(hero(who), w, w, { ground: false, scale: 2.4, top: 0.04 }), 0, h - w * 0.98)
      x.globalAlpha = 1
      mist(x, w, h * 0.98, h * 0.2, '#bfe3da', 0.9, 'spirits')
      lampLight(x, w, h, { cy: 0.42, edge: 0.5 })
    })
    return rimmed(w, h, picture)
  },
}
