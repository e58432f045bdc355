/*
 * Describes the guide's pictures by name: an entry gives a kind, two sizes and sometimes options,
 * and a key with a star has a function that works these out from the name.
 */
import { pictures } from '#framework/pictures'

export const guidePictures = pictures({
  'guide_json.adviser': ['content', 132, 132, { id: 'zhuge' }],
  'guide_json.board': ['paper', 160, 120],
  'guide_json.guide_img11': ['button', 150, 56, { color: 'dark' }],
  'guide/bg/*.png': (hero) => ['stand', 700, 640, { hero }],
  'functionOpenTipIcon/*.png': (look) => {
    // 'tower-war' gives the emblem 'tower' and the tone 'war'; without a hyphen the tone is
    // undefined.
    const [emblem, tone] = look.split('-')
    return ['func', 150, 150, { emblem, tone }]
  },
  'welcome_json.welcome_bg': ['vista', 600, 640, { of: 'palace', mood: 'spring' }],
  'welcome_json.title': ['brushWord', 420, 110, { text: '恭迎主公' }],
  'welcome_json.welcom_namebg': ['field', 72, 210],
  'wxguide/bg/wxguide*.jpg': (page) => ['phoneMenu', 600, 400, { choice: Number(page) }],
  'wxguide_json.back': ['seal', 62, 62, { glyph: 'back' }],
  'wxguide_json.next': ['seal', 62, 62, { glyph: 'next' }],
  'guide_json.guide_img5': ['panel', 160, 160],
  'guide_json.guide_img7': ['seal', 52, 52, { glyph: 'next' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof guidePictures, unknown> {}
}
