/*
 * Registers a portrait for each hero's path under fighterTrial, 600 by 560.
 */
import { pictures } from '#framework/pictures'

export const trialPictures = pictures({ 'fighterTrial/*.png': (hero) => ['portrait', 600, 560, { hero }] })
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof trialPictures, unknown> {}
}
