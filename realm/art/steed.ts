// A horse of cut hide: it stands, and it gallops.
import { C, dark, layer, light, type Pen, pen, TAU, type Tools, tools } from './kit'
import { MOTIF } from './puppet'

/**
 * t counts whole cycles, so t = 0 and t = 1 give the same pose. shift is a fraction of a cycle:
 * wave(0, 0.25) is 1.
 */
const wave = (t: number, shift = 0) => Math.sin((t + shift) * TAU)
/**
 * The canvas turns clockwise for positive angles, so the minus swings whatever hangs below (px,
 * py) forward, to the right. What stands above the pivot, such as the neck, tips backward instead.
 */
const turned = (t: Tools, px: number, py: number, degrees: number, paint: () => void) => {
  t.x.save()
  t.x.translate(px, py)
  t.x.rotate((-degrees * Math.PI) / 180)
  paint()
  t.x.restore()
}
/** Angles of its joints, forward positive. */
interface Leg {
  thigh: number
  shin: number
}
const leg = (t: Tools, px: number, color: string, { thigh, shin }: Leg, isHind = false) =>
  turned(t, px, -66, thigh, () => {
    // The shin turns inside the thigh's turn, so it inherits that angle and bends about the knee.
    // Painted first, its top lies under the thigh. At zero angles the hoof ends at -66 + 34 + 32 =
    // 0, on the ground.
    turned(t, 0, 34, shin, () => {
      t.cut('M-5-4L6-4L5 24L-4 24Z', color, { rim: 1.5 })
      t.cut('M-7 22L8 22L10 32L-8 32Z', '#2a2322', { rim: 1.2, cut: 0 })
    })
    t.cut(
      isHind ? 'M-16-16C-2-24 16-18 15 0C14 16 9 26 7 38L-6 38C-8 22-18 8-16-16Z' : 'M-10-12L12-12C13 8 8 24 7 38L-6 38C-7 22-12 6-10-12Z',
      color,
    )
  })

export interface Steed {
  color?: string
  cloth?: string
}
/** The ground between its hooves is the origin; it faces right. `t`: a moment of the gallop, or nothing while it stands. */
export const drawSteed = (x: Pen, { color = '#a84a2e', cloth = C.azurite }: Steed = {}, t?: number) => {
  const p = tools(x)
  const far = dark(color, 0.34)
  // Compared with undefined because t = 0 is a moment of the gallop too.
  const runs = t !== undefined
  const step = (shift: number): Leg =>
    runs ? { thigh: wave(t, shift) * 42 + 6, shin: -24 - wave(t, shift + 0.22) * 34 } : { thigh: 0, shin: 0 }
  x.save()
  x.translate(0, runs ? -5 - wave(t, 0.1) * 5 : 0)
  x.rotate(runs ? wave(t, 0.3) * 0.05 : 0)
  // The far legs come before the body, which hides their hips; the near pair follows it. Front and
  // hind run half a cycle apart, and a far leg is 0.12 ahead of its near one.
  leg(p, 42, far, runs ? step(0.12) : { thigh: 7, shin: -4 })
  leg(p, -42, far, runs ? step(0.62) : { thigh: -9, shin: 6 }, true)
  turned(p, -66, -92, runs ? -46 + wave(t, 0.4) * 9 : 4, () =>
    p.cut('M4-6C-18-8-32 12-30 50C-26 40-20 38-18 46C-12 34-4 26 6 12Z', '#2f211c', { rim: 1.4 }),
  )
  p.cut('M-66-98C-44-112-6-98 24-106C46-110 62-98 60-80C56-62 38-56 16-58C-8-60-28-54-48-58C-70-64-78-84-66-98Z', color)
  leg(p, 36, color, runs ? step(0) : { thigh: -2, shin: 2 })
  leg(p, -50, color, runs ? step(0.5) : { thigh: 4, shin: -6 }, true)
  turned(p, 40, -92, runs ? -10 + wave(t, 0.2) * 6 : 0, () => {
    p.cut(
      'M-18 16C-12-14 2-42 18-58L17-74L28-62C42-58 54-42 62-30C64-22 58-16 50-17C40-18 34-26 27-26C24-8 20 8 12 22C4 30-12 28-18 16Z',
      color,
    )
    p.cut('M17-60C0-56-18-32-28-2L-16 8C-10-14 4-36 22-48Z', '#2f211c', { rim: 1.4 })
    p.line('M27-26C30-36 34-42 33-50M30-40L56-28M33-50C20-40 8-24 0-6', C.gold, 2.8)
    p.dot(37, -44, 2.8, C.ink)
    p.dot(57, -26, 1.6, C.ink)
    p.pom(24, -28, 4.4, C.cinnabar)
  })
  p.cut('M-26-106L14-106C18-92 18-76 14-62L-28-62C-32-76-32-92-26-106Z', cloth, {
    motif: () => {
      MOTIF.clouds(p, -34, -92, 22, -60, 17)
      p.line('M-36-66L22-66', C.gold, 7)
    },
  })
  p.cut('M-28-104C-26-118-18-120-14-110C-6-106 4-108 8-114C16-120 20-110 16-102C4-96-16-96-28-104Z', '#6d2a1c')
  p.line('M-8-98L-8-76', light(C.gold, 0.2), 2.4)
  p.cut('M-14-76L-2-76L-4-68L-12-68Z', C.gold, { rim: 1.2, cut: 0 })
  p.line('M16-98C34-88 48-86 60-82M-28-96C-44-92-56-92-68-88', C.gold, 3)
  for (const [px, py] of [
    [34, -88],
    [48, -85],
    [-48, -92],
  ] as const)
    p.pom(px, py + 5, 4, C.cinnabar)
  x.restore()
}
export const STEED = {
  /** As large as its box allows. */
  steed: (w: number, h: number, of: Steed) =>
    layer(w, h, (x) => {
      const scale = Math.min(w / 216, h / 186)
      // The origin sits left of the middle because the head reaches further than the tail: at w =
      // 216 about 99 units lie behind it and 117 ahead.
      x.translate(w * 0.46, h - 8 * scale)
      x.scale(scale, scale)
      pen(scale)
      drawSteed(x, of)
      pen()
    }),
  /** Its head, as large as its box allows. */
  steedHead: (w: number, h: number, of: Steed) =>
    layer(w, h, (x) => {
      const scale = Math.min(w, h) / 112
      // Puts the horse's point (57, -118), within the head, in the middle of the box. A square box
      // then spans 112 units, x from 1 to 113, and the hindquarters fall outside.
      x.translate(w / 2 - 57 * scale, h / 2 + 118 * scale)
      x.scale(scale, scale)
      pen(scale)
      drawSteed(x, of)
      pen()
    }),
}
