import type { Component } from '#kit'
import { onBeat } from '#main/screen/beat'

/** In degrees, ten times a second. */
const STEP = 0.5
/** The light behind a hero turns slowly round its origin, as long as it exists. */
export const turn = (light: Component) => {
  const stop = onBeat(() => {
    if (light.destroyed) stop()
    else light.rotation += STEP
  })
}
