import { DRIFTS } from './drift'
import { HEIGHTS } from './heights'
import { layer } from './kit'
import { LANDS } from './lands'
import { TOWERS_SEEN } from './towers'

const GROUNDS = { ...HEIGHTS, ...LANDS }
/** Towers to climb and lands to cross. */
export const JOURNEY = {
  ...TOWERS_SEEN,
  ...DRIFTS,
  /** A ground behind a whole screen, the stage in its middle. */
  journey: (w: number, h: number, { of, ...set }: { of: keyof typeof GROUNDS }) =>
    layer(w, h, (x) => {
      x.translate((w - 720) / 2, (h - 1280) / 2)
      GROUNDS[of](x, set)
    }),
}
