/*
 * Tells how the pictures of the ranking races are drawn. What stands for the star in a path
 * reaches the function as text, and the answer names a drawing, its size and its options.
 */
import { pictures } from '#framework/pictures'
import { RankName } from './races'

const GROUNDS: Record<string, string> = { 1: 'spring', 2: 'contest', 3: 'contest', 4: 'fireworks' }
/** Races to come are announced one beneath the other, in the order of their days: none looks like its neighbours. */
const HERALDS = ['contest', 'boats', 'moon', 'harvest', 'fireworks', 'spring', 'snow']
/**
 * The position of a kind here, modulo the seven heralds, picks its look: kind 9 is at 4 and gets
 * 'fireworks', kind 2 is at 7 and starts over with 'contest'. A kind that is not listed counts as
 * position 0.
 */
const ORDER = [0, 8, 15, 6, 9, 7, 16, 2, 17, 13, 14, 18, 1, 5, 4, 3, 101, 10, 12, 11]
const COATS = [
  ['#a84a2e', '#2c6796'],
  ['#e9dcc0', '#b9301f'],
  ['#4a3430', '#c8862a'],
] as const
export const rankingRacePictures = pictures({
  'actRank/bg/actRank_bg*.png': (n) => ['feastGround', 960, 1560, { season: GROUNDS[n] }],
  'actRank/bg/img_banner*.png': (kind) => [
    'gameTitle',
    430,
    112,
    { text: kind === 'Gift' ? '冲榜礼包' : (RankName[Number(kind)]?.name ?? '全服竞赛') },
  ],
  'actRank/bg/herald*.png': (kind) => [
    'feastView',
    680,
    220,
    { season: HERALDS[Math.max(0, ORDER.indexOf(Number(kind))) % HERALDS.length], from: 0.2 },
  ],
  // A rider at a moment of the gallop.
  'actRank_json.rider*': (marks) => {
    // '4_3' is rider 4 at moment 3: the second coat, halfway through the gallop. Without the
    // second number the moment is 0.
    const [rider, moment = 0] = marks.split('_').map(Number)
    const [color, cloth] = COATS[rider! % COATS.length] ?? COATS[0]
    return ['feastRider', 240, 230, { color, cloth, moment: moment / 6 }]
  },
  'actRank_json.podium': ['podium', 660, 190],
  'actRank_json.actRank_img*': (n) => ['medal', 70, 70, { n }],
  'actRank_json.gift': ['func', 96, 96, { emblem: 'gift', tone: 'feast' }],
  'actRank_json.rewards': ['func', 96, 96, { emblem: 'chest', tone: 'wealth' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof rankingRacePictures, unknown> {}
}
