import { pictures } from '#framework/pictures'

export const welfarePictures = pictures({
  'signIn_json.sign_img7': ['dayLeaf', 128, 168],
  'signIn_json.sign_img6': ['halo', 132, 172, { square: true }],
  'signIn_json.sign_img8': ['shade', 40, 40, { a: 0.34 }],
  'signIn_json.sign_img3': ['stamp', 54, 54, { text: '已签', color: '#3f8468' }],
  'signIn_json.sign_img4': ['stamp', 60, 60, { text: '再领' }],
  'fund_json.fund_btn1': ['litThing', 96, 100, { emblem: 'gift', color: '#a5661c' }],
  'fund_json.fund_item0': ['dayLeaf', 128, 168, { color: '#27608f' }],
  'fund_json.got': ['stamp', 54, 54, { text: '已领', color: '#3f8468' }],
  'fund_json.fund_flagImg': ['stamp', 40, 40, { text: '选' }],
  'monthcard/bg/card1.png': ['crestCard', 232, 760, { emblem: 'jadeCoin', color: '#22543f' }],
  'monthcard/bg/card2.png': ['crestCard', 232, 760, { emblem: 'crown', color: '#512c57' }],
  'monthcard/bg/card3.png': ['crestCard', 232, 760, { emblem: 'jade', color: '#7d4a14' }],
  'monthcard_json.runs': ['stamp', 64, 64, { text: '生效' }],
  'luckReward/bg/card1.png': ['crestCard', 346, 660, { emblem: 'calendar', color: '#1d496e' }],
  'luckReward/bg/card2.png': ['crestCard', 346, 660, { emblem: 'royalChest', color: '#7d2318' }],
  'cardForLife_json.zsk_bg_putong': ['crestCard', 346, 400, { emblem: 'scroll', color: '#22543f' }],
  'cardForLife_json.zsk_bg_gaoji': ['crestCard', 346, 400, { emblem: 'tally', color: '#1d496e' }],
  'cardForLife_json.zsk_bg_zunxiang': ['crestCard', 346, 400, { emblem: 'crown', color: '#512c57' }],
  'cardForLife_json.zsk_bg_diancang': ['crestCard', 346, 400, { emblem: 'royalChest', color: '#7d4a14' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof welfarePictures, unknown> {}
}
