import { pictures } from '#framework/pictures'
import { themeOf } from './themes'

/** The tabs of an activity, by their numbers: bags, boxes, a road of fights, tasks, a shop, days. */
const TABS: Record<string, [emblem: string, color: string]> = {
  1: ['packet', '#b9301f'],
  2: ['gift', '#2f7a9a'],
  3: ['duel', '#c8862a'],
  4: ['scroll', '#3f8468'],
  5: ['coins', '#8a3a6a'],
  6: ['calendar', '#2c5a86'],
}
const bagColor = (kind: string) => ['#c8301f', '#2f6f9a', '#8a4aa0', '#c8862a'][Number(kind) - 1] ?? '#c8301f'
/** Grey, while its chapter lies ahead. */
const boardColor = (marks: string) => (marks.endsWith('3') ? '#5a6a70' : '#8a2018')
const ground = (type: string) => ['feastGround', 960, 1560, { season: themeOf(type).season }] as const
export const themedActivityPictures = pictures({
  'subjectAct/bg/sujectAct_MainBg*.jpg': ground,
  'subjectAct/bg/zz0*.jpg': ground,
  'subjectAct/bg/fd0*.jpg': ground,
  'subjectAct/bg/task_bg*.jpg': ground,
  'subjectAct/bg/sujectAct_zzSelDi*.png': (type) => ['litBand', 712, 168, { color: themeOf(type).color }],
  'subjectAct_json.title*': (type) => ['gameTitle', 450, 116, { text: themeOf(type).title }],
  'subjectAct_json.subjectAct_time*': () => ['field', 330, 46],
  'subjectAct_json.entry*': (marks) => {
    const [type = '1', tab = '1'] = marks.split('_')
    const [id, color] = TABS[tab] ?? ['gift', '#b9301f']
    return [themeOf(type).entry, 230, 220, { id, color }]
  },
  'subjectAct_json.road*': (type) => ['feastRoad', 720, 997, { snow: themeOf(type).snow }],
  // A chapter's picture, and how far it has come: 1 is fought for, 2 has been won, 3 lies ahead.
  'subjectAct_json.subjectAct_zzIcon*': (marks) => {
    const [place, state] = marks.split('_').map(Number)
    return ['roadStop', 234, 156, { place, state, snow: place! > 5 }]
  },
  // The name hangs from a beam.
  'subjectAct_json.subjectAct_zzTitle*': (marks) => ['sign', 68, 22, { color: boardColor(marks) }],
  'subjectAct_json.subjectAct_zzPage*': (marks) => ['sign', 48, 140, { color: boardColor(marks) }],
  'subjectAct_json.subjectAct_img18': ['stageDrum', 90, 90],
  'subjectAct_json.subjectAct_img19': ['stageDrum', 90, 90, { lit: true }],
  'subjectAct_json.subjectAct_img30': ['stageDrum', 90, 90, { snow: true }],
  'subjectAct_json.subjectAct_img31': ['stageDrum', 90, 90, { snow: true, lit: true }],
  'subjectAct_json.shelves*': (type) => ['feastShelves', 712, 640, { color: themeOf(type).color, snow: themeOf(type).snow }],
  'subjectAct_json.box': ['content', 116, 116, { id: 'gift' }],
  'subjectAct_json.bag*': (kind) => ['luckyBag', 300, 340, { color: bagColor(kind) }],
  'subjectAct_json.kind*': (kind) => ['luckyBag', 96, 108, { color: bagColor(kind) }],
  'subjectAct_json.slot': ['feastDay', 118, 130, { color: '#7a2a1c' }],
  'subjectAct_json.won': ['stamp', 88, 88, { text: '通关', color: '#2f7a4a' }],
  'subjectAct_json.scrapRed': ['petal', 30, 24, { color: '#d8402c' }],
  'subjectAct_json.scrapGold': ['petal', 30, 24, { color: '#f0c050' }],
  'subjectAct_json.record': ['func', 84, 84, { emblem: 'scroll', tone: 'people' }],
  'subjectAct_json.preview': ['func', 84, 84, { emblem: 'chest', tone: 'feast' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof themedActivityPictures, unknown> {}
}
