import { ColorMatrixFilter, defaultFilterVert, Filter, GlProgram } from 'pixi.js'
import { GlowFilter } from 'pixi-filters/glow'
import { repaint } from './stage'

export type { Filter } from 'pixi.js'

/** Four rows of five: the shares of red, green, blue and alpha in each new channel, and what is added (0 to 1). */
export const colorFilter = (matrix: readonly number[]) => {
  const filter = new ColorMatrixFilter()
  filter.matrix = [...matrix] as ColorMatrixFilter['matrix']
  return filter
}

export interface Glow {
  color: number
  alpha?: number
  /** How far it reaches. */
  blur?: number
  strength?: number
  /** 1 to 3. */
  quality?: number
  /** Glows inwards from the edge. */
  inner?: boolean
  /** Leaves the glow alone, without the picture. */
  knockout?: boolean
}
export const glowFilter = ({ color, alpha = 1, blur = 6, strength = 2, quality = 1, inner = false, knockout = false }: Glow): Filter =>
  new GlowFilter({
    color,
    alpha,
    distance: blur,
    outerStrength: inner ? 0 : strength,
    innerStrength: inner ? strength : 0,
    quality: quality / 10,
    knockout,
  })

/**
 * A filter of one's own: a fragment shader that reads `uTexture` at `vTextureCoord` and writes `finalColor`.
 * Its numbers are declared as `uniform float` and can be changed on what `values` gives back.
 */
export const shaderFilter = <V extends Record<string, number>>(fragment: string, values: V) => {
  const uniforms = Object.fromEntries(Object.entries(values).map(([name, value]) => [name, { value, type: 'f32' as const }]))
  const glProgram = GlProgram.from({ vertex: defaultFilterVert, fragment, name: 'own' })
  const filter = new Filter({ glProgram, resources: { own: uniforms } })
  const set = (own: V, name: string, value: number) => {
    repaint()
    return Reflect.set(own, name, value)
  }
  return { filter, values: new Proxy(filter.resources.own.uniforms as V, { set }) }
}
