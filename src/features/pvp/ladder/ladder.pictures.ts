/*
 * Registers the ladder's pictures under their path or atlas key, each with a kind, a width and
 * height and sometimes options.
 */
import { pictures } from '#framework/pictures'

export const ladderPictures = pictures({
  'crazyChampion/bg/summit.jpg': ['contest', 960, 1500, { of: 'summit' }],
  'crazyChampion/bg/altar.png': ['champions', 700, 800],
  'crazyChampion_json.mine': ['halo', 130, 130],
  'crazyChampion_json.censer': ['content', 130, 130, { id: 'tripod' }],
  'crazyChampion_json.dare': ['func', 60, 60, { emblem: 'duel', tone: 'war' }],
  'crazyChampion_json.like': ['button', 150, 54, { color: 'gold' }],
  'crazyChampion_json.crazy_iconFight': ['func', 72, 72, { emblem: 'duel', tone: 'war' }],
})
/**
 * Declaration merging takes the keys straight from the table above.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof ladderPictures, unknown> {}
}
