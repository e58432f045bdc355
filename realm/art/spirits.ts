// The spirits that accompany the holy beast: animals in profile, each known by its outline. The box is that of emblem.ts.
import { alpha, C, type Tools } from './kit'
import { MOTIF } from './puppet'
import { GOLD, INK, IVORY, JADE, RED, thin } from './shapes'

const eye = (t: Tools, x: number, y: number) => {
  t.dot(x, y, 3.4, IVORY)
  t.dot(x + 0.8, y, 2, INK)
}
export const SPIRITS = {
  /** Sits, its brush of a tail about it. */
  fox(t: Tools) {
    t.cut('M-6 38C-34 42-44 18-36-4C-32-16-24-22-18-24C-22-10-14 0-4 10C4 20 4 34-6 38Z', '#e0763a')
    t.cut('M-18-24C-24-18-28-8-26 0C-20-4-16-8-14-12Z', IVORY, thin)
    t.cut('M-4 40C-8 20-6 2 8-8L26-2C28 12 22 28 24 40Z', '#d8622c')
    t.cut('M2-8L2-36L14-22C22-22 28-16 30-10L42 2C38 8 28 8 20 6C8 8 0 2 2-8Z', '#e0763a')
    t.cut('M18 6C24 2 32 2 42 2C38 9 28 10 20 7Z', IVORY, thin)
    eye(t, 21, -8)
    t.dot(41, 2, 2.4, INK)
    t.line('M10 40L10 22', '#8a3a18', 2)
  },
  /** Looks back over its shoulder, antlers high. */
  deer(t: Tools) {
    t.line('M-2-16C-6-28-16-30-18-42M-9-27C-4-32-4-38-6-42M4-16C8-28 18-28 20-42M12-27C8-32 8-38 10-42', GOLD, 4)
    t.cut('M-24 40C-26 22-16 12-10 2L-8-10C-6-18 6-20 14-16L36-4C38 4 30 8 24 6L12 6C14 18 22 26 22 40Z', '#c08a50', {
      motif: () => {
        for (const [x, y] of [
          [-12, 20],
          [-2, 28],
          [6, 18],
          [-14, 32],
          [12, 32],
          [-2, 12],
        ] as const)
          t.dot(x, y, 2.6, IVORY)
      },
    })
    t.cut('M-8-10C-18-16-24-14-28-8C-22-4-14-2-8-4Z', '#a8743c', thin)
    eye(t, 12, -7)
    t.dot(35, -1, 2.4, INK)
  },
  /** Roars: the head alone. */
  tiger(t: Tools) {
    t.cut(
      'M-38 30C-42 4-34-16-18-26L-16-38C-8-40-2-36 0-30C14-32 26-26 32-16L42-10C42-2 36 0 28 0L10 4C14 12 20 16 32 18C28 30 12 34 0 32C-10 40-26 42-38 30Z',
      '#e8a33c',
    )
    t.cut('M10 4C14 12 20 16 32 18L32 8C28 6 28 4 28 0Z', '#7c1a16', thin)
    t.fill('M26 0L30 0L29 8Z M18 2L22 1L21 8Z M28 18L26 10L23 17Z', IVORY)
    t.line('M-8-28L-4-14M-20-22L-12-10M-30-8L-18-2M-36 8L-20 10M-34 24L-18 20M-8 30L-6 20M4-28L6-20', INK, 4.4)
    eye(t, 12, -13)
    t.dot(39, -8, 3, INK)
    t.line('M-2 8C-6 12-6 18-2 22', IVORY, 2.4)
  },
  /** Under its shell of hexagons, the snake that belongs to it above. */
  tortoise(t: Tools) {
    t.cut('M22 8C30-4 42-2 42 6C42 14 34 18 26 20Z', '#6a8f6a')
    t.cut('M-32 18L-26 36L-14 36L-14 22Z M10 22L12 36L24 36L26 16Z', '#557a58', thin)
    t.cut('M-38 20C-38-12-18-26-2-26C16-26 30-10 30 20C12 28-20 28-38 20Z', '#3f6f5a', {
      motif: () => {
        t.line('M-14-20L-20-4L-10 8L6 8L14-4L6-20M-20-4L-36 4M14-4L28 2M-10 8L-16 24M6 8L12 24', JADE, 2.6)
      },
    })
    t.line('M-36 20C-18 27 10 27 29 20', GOLD, 3.6)
    t.line('M-30-8C-40-20-30-34-18-32C-8-30-6-40 4-40', RED, 5)
    t.cut('M2-45C10-46 16-42 17-38C14-34 6-34 1-36Z', RED, thin)
    eye(t, 35, 5)
  },
  /** One horn, a mane of flames, scales beneath it. */
  qilin(t: Tools) {
    t.cut('M2-22C-12-34-26-32-38-43C-35-31-33-27-25-22C-35-23-43-18-44-8C-36-11-30-8-24-2C-36 2-43 10-41 22C-34 16-28 17-22 22L4 2Z', RED)
    t.cut('M-28 40C-28 18-22-2-10-16C0-26 14-26 24-16L40-4C42 4 36 10 28 8L10 8C8 18 16 28 16 40Z', '#3f8f86', {
      motif: () => MOTIF.scales(t, -28, 6, 16, 42, 9),
    })
    t.cut('M4-22C2-34 8-42 20-44C14-38 14-30 14-22Z', GOLD)
    t.cut('M-8-14C-18-20-22-16-26-12C-20-6-14-6-8-8Z', '#2f6f68', thin)
    t.line('M28 8C32 14 30 20 36 24M36-8C42-14 42-20 40-24', GOLD, 3)
    eye(t, 14, -11)
    t.dot(37, -2, 2.4, INK)
    t.line('M24 8C28 4 34 4 40 4', alpha(C.lamp, 0.8), 1.8)
  },
}
