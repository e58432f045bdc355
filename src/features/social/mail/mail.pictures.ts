import { painters, pictures } from '#framework/pictures'

painters({
  postStation: { ground: 'scene' },
  nightWater: { ground: 'scene', cover: true },
  foldedLetter: { ground: 'paper' },
  letterPaper: { rim: [34, 30, 34, 36], ground: 'paper' },
})
export const mailPictures = pictures({
  'mail/bg/mail_banner.png': ['postStation', 960, 480, { above: 100 }],
  'mail/bg/water.jpg': ['nightWater', 960, 1600],
  'mail/bg/mail_itemBg.png': ['foldedLetter', 712, 137],
  'mail/bg/mail_itemBg1.png': ['foldedLetter', 712, 137, { state: 1 }],
  'mail/bg/mail_itemBg2.png': ['foldedLetter', 712, 137, { state: 2 }],
  'mail/bg/letter.png': ['letterPaper', 668, 640],
  'mail_json.mail_flag': ['stamp', 46, 46, { text: '新' }],
  'mail_json.mail_close': ['waxSeal', 92, 92],
  'mail_json.mail_open': ['waxSeal', 92, 92, { broken: true }],
  /** What lies in a letter: still there, or taken out. */
  'mail_json.mail_box0': ['litThing', 100, 112, { emblem: 'gift', color: '#a5661c' }],
  'mail_json.mail_box1': ['content', 84, 84, { id: 'openChest' }],
  'mail_json.goose*': (at) => ['goose', 150, 122, { at: Number(at) }],
  'mail_json.courier*': (at) => ['goose', 150, 122, { at: Number(at), letter: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof mailPictures, unknown> {}
}
