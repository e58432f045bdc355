import { pictures } from '#framework/pictures'

export const templePictures = pictures({
  'templeGod_json.title': ['upright', 84, 330, { text: '仙魔神殿' }],
  'templeGod_json.achieve': ['func', 92, 92, { emblem: 'medal', tone: 'wealth' }],
  'templeGod_json.pool': ['func', 92, 92, { emblem: 'chest', tone: 'feast' }],
  'templeGod_json.change': ['func', 92, 92, { glyph: '换', tone: 'land' }],
  'templeGod/bg/select*.png': (branch) => [
    'func',
    200,
    200,
    { glyph: branch === '1' ? '仙' : '魔', tone: branch === '1' ? 'people' : 'war' },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof templePictures, unknown> {}
}
