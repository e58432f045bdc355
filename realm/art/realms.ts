/** Places of the whole world: the war's map, mines, roads, and the lamp above them. */
import { AFFAIRS } from './affairs'
import { ESCORT } from './escort'
import { INVASION } from './invasion'
import { alpha, layer } from './kit'
import { MINES } from './mines'
import { SECT } from './sects'
import { WAR_LAND } from './war-land'

export const REALMS = {
  ...WAR_LAND,
  ...MINES,
  ...ESCORT,
  ...AFFAIRS,
  ...INVASION,
  ...SECT,
  /** The lamp stands over what the player looks at: the edges of his view lie in the dark. */
  lampEdge: (w: number, h: number, { color = '#1a0b08', a = 0.72 }: { color?: string; a?: number } = {}) =>
    layer(w, h, (x) => {
      x.scale(w, h)
      const shade = x.createRadialGradient(0.5, 0.48, 0.34, 0.5, 0.48, 0.74)
      shade.addColorStop(0, alpha(color, 0))
      shade.addColorStop(0.5, alpha(color, a * 0.3))
      shade.addColorStop(1, alpha(color, a))
      x.fillStyle = shade
      x.fillRect(0, 0, 1, 1)
    }),
}
