import { pictures } from '#framework/pictures'

const mark = (text: string, color: string) => ['stamp', 56, 56, { text, color }] as const
const GRADES = ['初阵', '先锋', '骁骑', '虎贲', '龙骧', '上将', '无双']
export const tigerBattlePictures = pictures({
  'tigerBattle/bg/pass.jpg': ['contest', 960, 1500, { of: 'pass' }],
  'tigerBattle_json.rank1': ['medal', 70, 70, { n: 1 }],
  'tigerBattle_json.rank2': ['medal', 70, 70, { n: 2 }],
  'tigerBattle_json.rank3': ['medal', 70, 70, { n: 3 }],
  'tigerBattle_json.rank_logo_*': (n) => ['grade', 200, 200, { n: Number(n) || 1 }],
  'tigerBattle_json.rank_title_*': (n) => ['word', 150, 56, { text: GRADES[Number(n) - 1] ?? '', size: 40 }],
  'tigerBattle_json.state1': mark('升', '#3f7d5c'),
  'tigerBattle_json.state2': mark('降', '#a5281d'),
  'tigerBattle_json.state3': mark('平', '#4a5560'),
  'tigerBattle_json.newLogo': mark('新', '#a5281d'),
  'tigerBattle_json.calcLogo': mark('计', '#3f7d5c'),
  'tigerBattle_json.battle_day_reward': ['halo', 130, 130, { square: true }],
  'tigerBattle_json.battle_day_reward2': ['slot', 130, 130],
  'tigerBattle_json.myInfo': ['ribbonTag', 56, 32],
  'tigerBattle_json.pass': ['seat', 92, 88, { emblem: 'tally', tone: 'war', plaque: true }],
  'tigerBattle_json.getted': ['stamp', 84, 84, { text: '已领', color: '#7d1f18' }],
  'tigerBattle_json.laurel': ['laurel', 180, 180],
  'tigerBattle/bg/tigerBattle_result_bg1.png': ['brushWord', 520, 130, { text: '段位晋升' }],
  'tigerBattle/bg/tigerBattle_result_bg12.png': ['brushWord', 520, 130, { text: '段位降低' }],
  'tigerBattle/bg/tigerBattle_result_bg13.png': ['brushWord', 520, 130, { text: '段位不变' }],
  'tigerBattle/bg/tigerBattleFreedomBg.png': ['siegeView', 628, 330],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof tigerBattlePictures, unknown> {}
}
