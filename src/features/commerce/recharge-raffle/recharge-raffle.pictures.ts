import { pictures } from '#framework/pictures'

export const rechargeRafflePictures = pictures({
  'rechargeRaffle/bg/bgA.jpg': ['throneGround', 960, 1760],
  'rechargeRaffle/bg/bgB.jpg': ['throneGround', 960, 1760, { gold: true }],
  'rechargeRaffle_json.dragonA': ['beast', 470, 470],
  'rechargeRaffle_json.dragonB': ['beast', 470, 470, { scales: 'gold' }],
  'rechargeRaffle_json.titleA': ['gameTitle', 330, 100, { text: '青龙探珠', color: '#cfe4ff', edge: '#12122e', shine: '#8ab0ff' }],
  'rechargeRaffle_json.titleB': ['gameTitle', 330, 100, { text: '金龙献宝', color: '#ffe28a', edge: '#4a0f08', shine: '#ffc04a' }],
  'rechargeRaffle_json.seat': ['throneSeat', 146, 146],
  'rechargeRaffle_json.light': ['socketLight', 196, 196, { color: '#ffe2a0' }],
  'rechargeRaffle_json.pearl': ['firePearl', 96, 96],
  'rechargeRaffle_json.soft': ['softLight', 150, 150],
  'rechargeRaffle_json.great': ['gradeMark', 74, 34, { text: '大奖' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rechargeRafflePictures, unknown> {}
}
