/*
 * Ties the names under which the cart screens ask for pictures to recipes for drawing them: a
 * drawing's name, numbers and options, or what disc makes of two words. A key with a star holds a
 * function instead, because its options depend on what stands in the star's place.
 */
import { disc, pictures } from '#framework/pictures'

/**
 * The views ask for 'escort_json.car3', say; the star's part arrives as text, and Number turns it
 * into the 3 that the options hold.
 */
export const escortPictures = pictures({
  'escort/bg/road.jpg': ['harvestRoad', 960, 1280],
  'escort/bg/dusk.png': ['lampEdge', 180, 320, { color: '#5a1a08', a: 0.6 }],
  'escort/bg/escortCarImg_*.png': (q) => ['grainCartSide', 320, 234, { q: Number(q) }],
  'escort/bg/look.png': ['vista', 620, 300, { mood: 'dusk', seed: 'road' }],
  'escort/bg/camp.png': ['vista', 620, 560, { seed: 'camp', of: 'valley', mood: 'dusk', horizon: 0.34 }],
  'escort_json.stretch': ['vista', 180, 136, { mood: 'dusk', seed: 'way' }],
  'escort_json.onWay': ['stamp', 88, 88, { text: '在途', color: '#2c6796' }],
  'escort_json.asked': ['stamp', 78, 78, { text: '已邀' }],
  'escort_json.accepted': ['stamp', 120, 120, { text: '应允', color: '#2f7a52' }],
  'escort_json.escortRobSucceed': ['stamp', 80, 80, { text: '得手' }],
  'escort_json.escortRobFail': ['stamp', 80, 80, { text: '失手', color: '#5c5048' }],
  'escort_json.car*': (q) => ['grainCart', 150, 200, { q: Number(q) }],
  'escort_json.dust': ['dustPuff', 90, 60],
  'escort_json.robbed': ['stamp', 60, 60, { text: '劫' }],
  'escort_json.now': ['stamp', 36, 36, { text: '今', color: '#b92b20' }],
  'escort_json.pin': ['mapPin', 70, 90],
  'escort_json.btnArray': disc('formation', 'war'),
  'escort_json.btnCar': disc('cart', 'wealth'),
  'escort_json.btnRob': disc('savageMask', 'war'),
  'escort_json.btnReport': disc('scroll', 'people'),
  'escort_json.btnRank': disc('medal', 'wealth'),
  'escort_json.btnInvite': disc('banner', 'people'),
  'escort_json.btnRight': disc('summons', 'feast'),
})
declare module '#framework/pictures' {
  // The keys are taken from the list above, so a picture added there is known here too.
  interface Pictures extends Record<keyof typeof escortPictures, unknown> {}
}
