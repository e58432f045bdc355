import { pictures } from '#framework/pictures'

const MOODS = ['dawn', 'dusk', 'summer', 'night', 'autumn', 'storm', 'spring', 'snow']
export const chapterPictures = pictures({
  'story/bg/land*.jpg': (chapter) => ['vista', 560, 220, { mood: MOODS[(Number(chapter) - 1) % MOODS.length]!, seed: `chapter${chapter}` }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof chapterPictures, unknown> {}
}
