import { pictures } from '#framework/pictures'

export const bondsPictures = pictures({
  'fighterAttach/bg/attach_bg1.jpg': ['bondGround', 960, 1000],
  'fighterAttach_json.icon_*': (look) => {
    const [emblem, tone] = look.split('-')
    return ['func', 80, 80, { emblem, tone }]
  },
  'fighterAttach_json.name_*': (text) => ['word', 170, 44, { text, size: 32 }],
  'fighterAttach_json.band': ['field', 184, 46],
  'fighterAttach_json.active': ['stamp', 44, 44, { text: '激' }],
  'fighterAttach_json.up': ['stamp', 36, 36, { text: '升', color: '#2c7a3f' }],
  'fighterAttach_json.grade': ['bead', 34, 34, { color: '#7f1a13' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof bondsPictures, unknown> {}
}
