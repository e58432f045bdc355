import type { Box, Component } from '#kit'
import { Image } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import '#cells/sale.pictures'

/** Ten times a second, as long as any of them exists. */
const live = (all: readonly Component[], move: (one: Component, i: number, beat: number) => void) => {
  const stop = onBeat((beat) => {
    const there = all.filter((one) => !one.destroyed)
    if (!there.length) return stop()
    for (const [i, one] of there.entries()) move(one, i, beat)
  })
}
const [WIDE, PERIOD] = [2.6, 46]
/** What hangs from its origin swings a little in the draught, each at its own time. */
export const sway = (...hanging: Component[]) =>
  live(hanging, (one, i, beat) => {
    one.rotation = WIDE * Math.sin((beat / PERIOD + i * 0.37) * 2 * Math.PI)
  })
/** The light behind a hero turns slowly round its origin. */
export const turn = (light: Component) =>
  live([light], (one) => {
    one.rotation += 0.5
  })

const [GLINTS, LASTS, SIDE] = [4, 14, 44]
/** Gold and jade glitter, now here, now there. */
export const glitter = (over: Box) => {
  const glints = Array.from({ length: GLINTS }, () =>
    over.ac(set(new Image(), { skin: 'sale_json.glint', width: SIDE, height: SIDE, alpha: 0 })),
  )
  live([over], (_, _i, beat) => {
    for (const [i, glint] of glints.entries()) {
      const age = (beat + (i * LASTS) / GLINTS) % (2 * LASTS)
      if (age < 1) glint.position.set(Math.random() * (over.width - SIDE), Math.random() * (over.height - SIDE))
      glint.alpha = Math.max(0, Math.sin((age / LASTS) * Math.PI))
    }
  })
}
