import { pictures } from '#framework/pictures'

export const moneyTreePictures = pictures({
  'luckGold/bg/bg.jpg': ['moneyGround', 720, 1440],
  'luckGold_json.stem': ['moneyTree', 700, 820],
  'luckGold_json.crown': ['moneyTree', 700, 820, { crown: true }],
  'luckGold_json.title': ['gameTitle', 360, 124, { text: '摇钱树', color: '#ffe28a', edge: '#5a140a', shine: '#ffd06a' }],
  'luckGold_json.hung': ['hungCoin', 50, 130],
  'luckGold_json.coin': ['looseCoin', 60, 60],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof moneyTreePictures, unknown> {}
}
