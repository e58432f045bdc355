import type { Component } from '#kit'
import { onBeat } from '#main/screen/beat'

const [WIDE, PERIOD] = [2.6, 46]
/** What hangs from its origin swings a little in the draught, each at its own time, as long as it exists. */
export const sway = (...hanging: Component[]) => {
  const stop = onBeat((beat) => {
    const there = hanging.filter((one) => !one.destroyed)
    for (const [i, one] of there.entries()) one.rotation = WIDE * Math.sin((beat / PERIOD + i * 0.37) * 2 * Math.PI)
    if (!there.length) stop()
  })
  return stop
}
