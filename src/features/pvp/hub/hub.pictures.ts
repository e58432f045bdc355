import { painters, pictures } from '#framework/pictures'

const seat = (emblem: string, tone = 'war') => ['seat', 92, 88, { emblem, tone, plaque: true }] as const
const bout = (of: string) => ['bout', 720, 228, { of }] as const
const mark = (text: string, color: string) => ['stamp', 56, 56, { text, color }] as const
const verdict = (text: string, color: string) => ['stamp', 84, 84, { text, color }] as const
painters({
  clash: { ground: 'scene' },
  bout: { ground: 'scene' },
})
export const pvpPictures = pictures({
  'pvpMerge/bg/bout1.png': bout('arena'),
  'pvpMerge/bg/bout2.png': bout('tournament'),
  'pvpMerge/bg/bout3.png': bout('ladder'),
  'pvpMerge/bg/bout4.png': bout('teams'),
  'pvpMerge/bg/bout5.png': bout('three'),
  'pvpMerge_json.flag': ['stamp', 64, 64, { text: '进行', color: '#a5281d' }],
  'pvpMerge_json.rank': ['content', 40, 40, { id: 'crown' }],
  'pvpMerge_json.dan': ['grade', 46, 46, { n: 5 }],
  'arena/bg/ring.jpg': ['contest', 960, 1500, { of: 'ring' }],
  'arena/bg/court.jpg': ['contest', 960, 1500, { of: 'court' }],
  'newarena_json.newarena_rank*': (n) => ['medal', 70, 70, { n: Number(n) || 1 }],
  'share_json.share_rank*': (n) => ['medal', 70, 70, { n: Number(n) || 1 }],
  'arena_json.rays': ['rays', 420, 420, { color: '#ffd98a' }],
  'arena_json.ember': ['ember', 26, 26],
  'arena_json.petal1': ['petal', 26, 20, { color: '#f0a0a4' }],
  'arena_json.petal2': ['petal', 26, 20, { color: '#fbdcd2' }],
  'arena_json.gold1': ['petal', 24, 14, { color: '#e8b04a' }],
  'arena_json.gold2': ['petal', 24, 14, { color: '#c93b2a' }],
  'arena_json.clash': ['clash', 960, 300],
  'arena_json.duel': ['func', 96, 96, { emblem: 'duel', tone: 'war' }],
  'arena_json.mine': ['fill', 200, 16, { color: '#3f86c0' }],
  'arena_json.theirs': ['fill', 200, 16, { color: '#c9402c' }],
  'arena_json.flame1': ['strength', 60, 60, { n: 1 }],
  'arena_json.flame2': ['strength', 60, 60, { n: 2 }],
  'arena_json.flame3': ['strength', 60, 60, { n: 3 }],
  'arena_json.shadow': ['groundShadow', 360, 70],
  'arena_json.won': mark('胜', '#a5281d'),
  'arena_json.lost': mark('负', '#4a5560'),
  'arena_json.attackWon': verdict('攻胜', '#a5281d'),
  'arena_json.attackLost': verdict('攻败', '#4a5560'),
  'arena_json.defenceWon': verdict('守胜', '#3f7d5c'),
  'arena_json.defenceLost': verdict('守败', '#4a5560'),
  'arena_json.unknown': ['vacant', 110, 110],
  'arena_json.up': ['rise', 30, 30],
  'arena_json.down': ['rise', 30, 30, { fall: true }],
  'arena_json.liked': ['content', 44, 44, { id: 'heart' }],
  'arena_json.shop': seat('cart', 'wealth'),
  'arena_json.report': seat('scroll', 'people'),
  'arena_json.defence': seat('shield', 'land'),
  'arena_json.ranking': seat('crown', 'people'),
  'arena_json.prizes': seat('royalChest', 'wealth'),
  'arena_json.worship': seat('censer', 'feast'),
  'arena_json.lineup': seat('formation', 'land'),
  'arena_json.team': seat('banner', 'people'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof pvpPictures, unknown> {}
}
