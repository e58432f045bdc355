import { pictures } from '#framework/pictures'

const BRANCHES: Record<string, [emblem: string, tone: string]> = {
  0: ['flame', 'wealth'],
  1: ['halberd', 'war'],
  2: ['shield', 'land'],
  3: ['bagua', 'people'],
}
export const warSoulPictures = pictures({
  'warSoul/bg/bg.jpg': ['sanctum', 960, 1560, { of: 'field' }],
  'fighterSoul/*.png': (branch) => {
    const [emblem, tone] = BRANCHES[branch] ?? BRANCHES[0]!
    return ['func', 180, 180, { emblem, tone }]
  },
  'fighterSoul_json.fire': ['pedestal', 500, 640, { of: 'brazier' }],
  'fighterSoul_json.fighterSoul_quan': ['rays', 300, 300],
  'fighterSoul_json.fighterSoul_head': ['slot', 100, 100],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof warSoulPictures, unknown> {}
}
