import { pictures } from '#framework/pictures'

const CAMPS: Record<string, [glyph: string, tone: string]> = {
  1: ['魏', 'people'],
  2: ['蜀', 'land'],
  3: ['吴', 'war'],
  5: ['神', 'wealth'],
  6: ['魔', 'feast'],
}
export const totemsPictures = pictures({
  'totems_json.totem_icon*': (camp) => {
    const [glyph, tone] = CAMPS[camp] ?? CAMPS[5]!
    return ['func', 260, 260, { glyph, tone }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof totemsPictures, unknown> {}
}
