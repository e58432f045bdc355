import { resources } from '#engine/resources'
import { Sheet } from '#engine/textures'
import { fileOf } from '#framework/kit/settings'
import type { Skin } from '#framework/pictures'

/** People on one picture: a row for each look, their steps side by side. */
export const folk = async (file: Skin, looks: number, steps: number, [w, h]: readonly [number, number]) => {
  const texture = await resources.picture(fileOf(file))
  return Array.from({ length: looks }, (_, look) => {
    const frames = Object.fromEntries(Array.from({ length: steps }, (_, i) => [i, { x: i * w, y: look * h, w, h }]))
    return texture && new Sheet({ file: '', frames }, texture)
  })
}
