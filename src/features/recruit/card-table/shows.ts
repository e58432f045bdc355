import type { Skin } from '#framework/pictures'
import './card-table.pictures'

/** The place and the light in which a draw is shown. */
export interface Show {
  /** The stage with the draw's own set. */
  ground: Skin
  /** Of the lamp. */
  light: number
  /** What turns in the lamp, and the word that breaks out of it. */
  wheel: Skin
  call: Skin
  /** The backs of its cards, and the character in them through which the lamp shines. */
  back: Skin
  sign: Skin
  /** Whose shadows hurry across the silk. */
  riders: readonly string[]
  /** Whose large shadow looks on. */
  host?: string
  /** Lights come to it in swarms. */
  isHaunted?: boolean
}
/** Heroes wait beneath these. */
export const HEROES = { back: 'draw_json.back', sign: 'draw_json.through1' } as const
export const TAVERN: Show = {
  ground: 'draw_json.theatre',
  light: 0xffb45a,
  wheel: 'draw_json.bagua',
  call: 'draw_json.call',
  ...HEROES,
  riders: ['zhaoyun', 'guanyu', 'lvbu'],
}
/** The pictures of a draw are called after it. */
export const showOf = (draw: 'temple' | 'souls' | 'hunt' | 'stars', light: number, host: string, ...riders: string[]): Show => ({
  ground: `draw_json.theatre_${draw}`,
  call: `draw_json.call_${draw}`,
  wheel: `draw_json.wheel_${draw}`,
  back: `draw_json.back_${draw}`,
  sign: `draw_json.sign_${draw}`,
  light,
  host,
  riders,
})
