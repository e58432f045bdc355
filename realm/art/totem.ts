// Pillars that the camps have carved for their guardians.
import { alpha, C, dark, glow, layer, light, P, type Pen, sym, tools } from './kit'
import { CAMP } from './palette'

/**
 * Camps count from 1, so camp n reads entry n - 1. This holds as long as CAMP yields its camps in
 * number order.
 */
const COLORS = Object.values(CAMP).map(({ color }) => color)
const WOOD = '#8a5434'
/** A face without a body, as bronzes have it: 100 wide, its middle at (0, 0). */
const mask = (x: Pen, color: string, eyes: string, kind: number) => {
  const t = tools(x)
  const set = { rim: 2, cut: 1.2 }
  // horns tell the camps apart
  const horns = [
    'M10-24C24-30 34-44 30-60C46-50 50-30 36-14Z',
    'M8-26C18-40 30-52 52-58C50-44 46-38 54-34C44-26 32-18 22-16Z',
    'M8-24C20-34 22-48 16-62C32-54 34-42 32-36C42-44 50-42 54-36C44-28 34-18 26-14Z',
    'M10-24C16-40 24-50 20-64C36-58 44-40 34-16Z',
    'M8-28L14-58L22-34L34-56L36-30L52-42L42-14Z',
    'M12-22C30-26 40-40 60-40C50-32 50-20 58-10C44-12 34-12 28-8Z',
  ][kind - 1]!
  // The horns are picked by kind - 1, so kind must run from 1 to 6. One drawing serves both sides,
  // mirrored by scale(-1, 1), and it comes before the face so that the face covers the roots.
  for (const s of [-1, 1]) {
    x.save()
    x.scale(s, 1)
    t.cut(horns, light(color, 0.18), set)
    x.restore()
  }
  t.cut(sym('M0-34C16-36 38-30 44-14C48 2 42 14 34 20C30 34 14 40 0 40'), color, {
    ...set,
    motif: () => {
      for (const s of [-1, 1]) {
        t.curl(s * 26, 16, 1, s, light(color, 0.5))
        t.line(`M${s * 8}-28Q${s * 24}-32 ${s * 36}-18`, light(color, 0.5), 2.6)
      }
    },
  })
  for (const s of [-1, 1]) {
    x.save()
    x.scale(s, 1)
    t.fill('M8-12C16-22 32-20 36-8C28 2 14 2 8-12Z', '#1a0d0a')
    // Without an eye colour the glow is left out and the pupil falls back to a dull brown.
    if (eyes) glow(x, 22, -9, 22, eyes, 0.9)
    t.fill('M14-10C20-17 28-15 31-8C25-2 18-3 14-10Z', eyes || '#5a4a44')
    t.fill('M4 24L10 22L9 36Z M14 22L21 19L18 33Z', '#f6ecd0')
    x.restore()
  }
  t.cut(sym('M0-24C5-20 8-4 11 8C8 14 4 14 0 14'), light(color, 0.28), { rim: 1.4, cut: 0 })
  t.line('M-28 20Q0 30 28 20', '#1a0d0a', 4)
}
/** One length of the trunk between two bands of bronze. */
const block = (x: Pen, cx: number, y: number, w: number, h: number, color: string, lit: boolean) => {
  const t = tools(x)
  t.cut(P(`M${cx - w / 2} ${y}L${cx + w / 2} ${y}L${cx + w / 2} ${y + h}L${cx - w / 2} ${y + h}Z`), lit ? WOOD : dark(WOOD, 0.45), {
    rim: 2.2,
    cut: 0,
    motif: () => {
      // Nine strokes of grain, w / 9 apart, bow right and left in turn. For a negative odd i the
      // remainder is -1, still truthy, so the turns hold across the middle.
      for (let i = -4; i <= 4; i++) t.line(`M${cx + i * (w / 9)} ${y}q${i % 2 ? 4 : -4} ${h / 2} 0 ${h}`, alpha('#2a120a', 0.35), 2)
    },
  })
  // The bands lie flush inside both ends: y = 0 and h = 122 put them at 0 and 111. Lengths set end
  // to end therefore meet bronze to bronze.
  for (const at of [y, y + h - 11]) {
    t.cut(
      P(`M${cx - w / 2 - 6} ${at}L${cx + w / 2 + 6} ${at}L${cx + w / 2 + 6} ${at + 11}L${cx - w / 2 - 6} ${at + 11}Z`),
      lit ? C.gold : '#6a5a4a',
      { rim: 1.5, cut: 0 },
    )
    for (let i = -3; i <= 3; i++) t.dot(cx + (i * w) / 7, at + 5.5, 2.6, lit ? color : '#3a2f2a')
  }
}

export const TOTEM = {
  /** The whole pillar; its foot lies 10 above the lower edge. */
  totemPole: (w: number, h: number, { camp = 1 }: { camp?: number }) =>
    layer(w, h, (x) => {
      // Height alone sets the scale. The wings reach 96 units to either side, so at h = 330 the
      // box needs a width of about 192.
      const [color, cx, s] = [COLORS[camp - 1]!, w / 2, h / 330]
      const t = tools(x)
      x.save()
      // A round glow squashed to 0.24 of its height makes the shadow on the ground. The restore
      // drops that squash before the pillar gets its own translate and scale.
      x.translate(cx, h - 12 * s)
      x.scale(1, 0.24)
      glow(x, 0, 0, w * 0.48, '#120505', 0.8)
      x.restore()
      x.translate(cx, h - 12 * s)
      x.scale(s, s)
      t.cut('M-62 4L62 4L50-24L-50-24Z', '#7a5a4a', { rim: 2 })
      block(x, 0, -98, 70, 76, color, true)
      x.save()
      x.translate(0, -60)
      x.scale(0.62, 0.62)
      // Steps of 3 and 5 round the six kinds keep the three faces different: camp 1 gets 4 here, 6
      // in the middle and 1 on top.
      mask(x, dark(color, 0.15), '', ((camp + 2) % 6) + 1)
      x.restore()
      // The blocks go up from the foot and overlap by 2, so no gap shows: this one ends at -96,
      // and the one below begins at -98.
      block(x, 0, -176, 78, 80, color, true)
      for (const side of [-1, 1])
        t.cut(
          P(
            `M${side * 36}-150C${side * 62}-172 ${side * 84}-176 ${side * 96}-198C${side * 98}-170 ${side * 92}-144 ${side * 74}-128C${side * 62}-118 ${side * 48}-118 ${side * 36}-124Z`,
          ),
          light(color, 0.1),
          {
            rim: 2,
            motif: () => {
              for (let i = 0; i < 4; i++)
                t.line(
                  `M${side * 38} ${-128 - i * 5}Q${side * 66} ${-138 - i * 8} ${side * (90 - i * 4)} ${-160 - i * 9}`,
                  alpha('#fff0cf', 0.5),
                  2,
                )
            },
          },
        )
      x.save()
      x.translate(0, -138)
      x.scale(0.76, 0.76)
      mask(x, color, '', ((camp + 4) % 6) + 1)
      x.restore()
      block(x, 0, -262, 88, 88, color, true)
      x.save()
      x.translate(0, -226)
      x.scale(1.14, 1.14)
      mask(x, color, '#ffd27a', camp)
      x.restore()
    }),
  /** A length of a pillar that goes on above and below. `state` 1: to be woken now, 2: awake, 3: asleep. */
  totemBlock: (w: number, h: number, { camp = 1, state = 2 }: { camp?: number; state?: number }) =>
    layer(w, h, (x) => {
      // Sleep swaps the camp's colour for grey, but the horns still follow camp, so a sleeping
      // block can be told from its neighbours.
      const color = state === 3 ? '#5a504c' : COLORS[camp - 1]!
      block(x, w / 2, 0, w * 0.74, h, color, state < 3)
      if (state === 1) glow(x, w / 2, h / 2, w * 0.5, '#ff9a3c', 0.8)
      x.save()
      x.translate(w / 2, h * 0.52)
      x.scale(h / 122, h / 122)
      mask(x, color, ['#fff0a0', '#ffd27a', ''][state - 1]!, camp)
      x.restore()
    }),
}
