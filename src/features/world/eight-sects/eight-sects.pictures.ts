import { disc, painters, pictures } from '#framework/pictures'

const SECTS = ['', '天师道', '太平道', '药王谷', '墨家', '万蛊门', '昆仑派', '莲华宗', '剑阁派']
painters({
  sectMountain: { ground: 'scene', cover: true },
})
export const sectPictures = pictures({
  'factionChallenge/bg/sect*.jpg': (sect) => ['sectMountain', 960, 1560, { sect: Number(sect) }],
  'factionChallenge/bg/gate.png': ['gateFrame', 600, 640],
  'factionChallenge_json.fc_imgTitle_*': (sect) => ['upright', 96, 300, { text: SECTS[Number(sect)] ?? '八派' }],
  'factionChallenge_json.leaf': ['gateLeaf', 228, 448],
  'factionChallenge_json.ring': ['duelRing', 400, 130],
  'factionChallenge_json.btnDetail': disc('formation', 'war'),
  'factionChallenge_json.btnVideo': disc('mirror', 'people'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof sectPictures, unknown> {}
}
