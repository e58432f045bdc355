import { pictures } from '#framework/pictures'

export const artifactPictures = pictures({
  'newrole_json.place_artifact': ['place', 100, 100, { emblem: 'sword' }],
  'artifact/*.png': (name) => ['relic', 420, 420, { emblem: name }],
  'artifact_json.ground_*': (n) => ['vista', 648, 280, { seed: `artifact${n}` }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof artifactPictures, unknown> {}
}
