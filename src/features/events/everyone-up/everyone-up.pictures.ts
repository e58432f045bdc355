/*
 * Describes the event's pictures by kind, width, height and options, under the names its layout
 * uses.
 */
import { pictures } from '#framework/pictures'

/**
 * For the chests the part after `box` decides: `1open` gives the open chest, `3` the third kind,
 * `armsCrate`, and a number beyond the four a plain `chest`.
 */
export const everyoneUpPictures = pictures({
  'everyOneUp/bg/img_bg.png': ['feastView', 710, 1100, { season: 'stars', from: 0.06, of: 0.86 }],
  'everyOneUp/bg/item_bg.png': ['feastDay', 196, 334, { color: '#5a3a8a' }],
  'everyOneUp_json.img_des': ['gameTitle', 430, 112, { text: '全民升级', color: '#ffe0f4', shine: '#c080ff' }],
  'everyOneUp_json.img_boxBg_1': ['stageDrum', 104, 104],
  'everyOneUp_json.img_boxBg_2': ['stageDrum', 104, 104, { lit: true }],
  'everyOneUp_json.img_star': ['star', 34, 34, { on: true }],
  'everyOneUp_json.img_iconStar': ['star', 72, 72, { on: true }],
  'everyOneUp_json.img_getIcon': ['stamp', 76, 76, { text: '已领', color: '#7d1f18' }],
  'everyOneUp_json.box*': (marks) => [
    'content',
    90,
    90,
    { id: marks.endsWith('open') ? 'openChest' : (['bronzeChest', 'chest', 'armsCrate', 'royalChest'][Number(marks[0]) - 1] ?? 'chest') },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof everyoneUpPictures, unknown> {}
}
