import { pictures } from '#framework/pictures'

const CAMPS: Record<string, [glyph: string, tone: string]> = {
  1: ['魏', 'people'],
  2: ['蜀', 'land'],
  3: ['吴', 'war'],
  5: ['神', 'wealth'],
  6: ['魔', 'feast'],
}
const fire = (n: number) => ['fireBowl', 110, 120, { n }] as const
export const BOWL = ['totems_json.fire1', 'totems_json.fire2', 'totems_json.fire3'] as const
export const totemsPictures = pictures({
  'totems_json.fire1': fire(1),
  'totems_json.fire2': fire(2),
  'totems_json.fire3': fire(3),
  'totems/pole*.png': (camp) => ['totemPole', 360, 566, { camp: Number(camp) }],
  'totems_json.totem_icon*': (camp) => {
    const [glyph, tone] = CAMPS[camp] ?? CAMPS[5]!
    return ['func', 260, 260, { glyph, tone }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof totemsPictures, unknown> {}
}
