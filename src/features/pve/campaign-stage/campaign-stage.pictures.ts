import { disc, pictures } from '#framework/pictures'

/** Where each campaign was fought, its name, and who won it. */
const STAGES: Record<string, readonly [of: string, y: number, text: string, hero: string]> = {
  1: ['steppe', 300, '官渡', 'caocao'],
  2: ['storm', 250, '赤壁', 'zhouyu'],
  3: ['embers', 420, '夷陵', 'ganning'],
  4: ['ruins', 110, '祁山', 'zhuge'],
}
export const campaignStagePictures = pictures({
  'battleStorm/bg/bg.jpg': ['journey', 960, 1700, { of: 'steppe' }],
  'battleStorm/bg/bg_*.png': (stage) => {
    const [of, y, text, hero] = STAGES[stage] ?? STAGES[1]!
    return ['landScroll', 330, 496, { of, y, text, hero }]
  },
  'battleStorm/bg/ledge.png': ['stronghold', 400, 240],
  'battleStorm_json.won': ['stamp', 64, 64, { text: '已破' }],
  'battleStorm_json.box': ['content', 180, 180, { id: 'royalChest' }],
  'battleStorm_json.rank': disc('medal', 'wealth'),
  'battleStorm_json.chest': disc('royalChest', 'feast'),
  'battleStorm_json.reset': disc('banner', 'war'),
  'battleStorm_json.heroes': disc('book', 'people'),
  'battleStorm_json.difficulty1': ['stamp', 50, 50, { text: '易', color: '#3f7a3a' }],
  'battleStorm_json.difficulty2': ['stamp', 50, 50, { text: '难' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof campaignStagePictures, unknown> {}
}
