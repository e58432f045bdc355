/*
 * Registers 150 by 150 vistas, varied by a seed, for skins named journey_json.journey_*.
 */
import { pictures } from '#framework/pictures'

export const journeyPictures = pictures({
  'journey_json.journey_*': (seed) => ['vista', 150, 150, { seed }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof journeyPictures, unknown> {}
}
