import { pictures } from '#framework/pictures'

export const artifactPictures = pictures({
  'newrole_json.place_artifact': ['place', 100, 100, { emblem: 'sword' }],
  'artifact/*.png': (name) => ['relic', 420, 420, { emblem: name }],
  'artifact_json.lotus': ['pedestal', 460, 460, { of: 'lotus' }],
  'artifact/bg/artifact_bg*.jpg': (n) => ['sanctum', 960, 1560, { of: 'gate', mood: n === '1' ? 'dusk' : 'night' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof artifactPictures, unknown> {}
}
