/*
 * Gives each picture of the hub screens a painter, a size and settings. Single pictures are listed
 * by their full names, while the banners of the rows share one pattern, which looks up its land by
 * the banner's name.
 */
import { pictures } from '#framework/pictures'

/** The lands of the features to which a hub leads, so that each looks like what lies behind it. */
const LANDS: Record<string, readonly [painter: string, settings?: object]> = {
  trial1: ['vista', { of: 'arena', mood: 'dawn' }],
  trial2: ['gateView', { n: 7, plain: true }],
  trial3: ['vista', { of: 'valley', mood: 'autumn' }],
  trial4: ['gateView', { n: 4, plain: true }],
  trial5: ['gateView', { n: 5, plain: true }],
  trial6: ['gateView', { n: 2, plain: true }],
  trial7: ['gateView', { n: 3, plain: true }],
  trial8: ['marshView'],
  trial9: ['vista', { of: 'grotto', mood: 'night' }],
  trial10: ['vista', { of: 'camp', mood: 'autumn' }],
  epic1: ['vista', { of: 'gate', mood: 'autumn' }],
  epic2: ['vista', { of: 'camp', mood: 'dusk' }],
  epic3: ['vista', { of: 'camp', mood: 'summer' }],
  epic4: ['caveView', { gem: 3 }],
  epic5: ['gateView', { n: 6, plain: true }],
  epic6: ['vista', { of: 'road', mood: 'dusk' }],
  epic7: ['vista', { of: 'pagoda', mood: 'night' }],
}
export const hubPictures = pictures({
  'fief/bg/bg.jpg': ['town', 946, 1284, { seed: 'fief', mood: 'autumn', land: 'farm' }],
  'mansion/bg/mansionbg1.jpg': ['town', 946, 1284, { seed: 'mansion', mood: 'spring', land: 'garden' }],
  'trialMain_json.trialMain_img1': ['stamp', 62, 62, { text: '征战', color: '#3f8468' }],
  'trialMain_json.veil': ['strip', 180, 40, { left: true }],
  'trialMain/bg/*.png': (place) => {
    // A row whose id has no land, such as trial11, still gets a vista, with nothing but its seed.
    const [painter, settings] = LANDS[place] ?? ['vista']
    // So trial2 becomes a gateView with seed 'trial2', n 7 and plain. For trial8 there are no
    // settings, and spreading undefined adds nothing.
    return [painter, 660, 176, { seed: place, ...settings }]
  },
})
declare module '#framework/pictures' {
  // Takes its keys from the table above, so a new picture needs no second entry here.
  interface Pictures extends Record<keyof typeof hubPictures, unknown> {}
}
