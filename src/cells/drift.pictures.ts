import { pictures } from '#framework/pictures'

export const driftPictures = pictures({
  'weather_json.cloud': ['drift', 200, 76, { of: 'cloud' }],
  'weather_json.mist': ['drift', 240, 80, { of: 'mist' }],
  'weather_json.crane': ['drift', 112, 66, { of: 'crane' }],
  'weather_json.leaf': ['drift', 26, 20, { of: 'leaf' }],
  'weather_json.grass': ['drift', 34, 12, { of: 'grass' }],
  'weather_json.spark': ['drift', 22, 22, { of: 'spark' }],
  'weather_json.firefly': ['drift', 34, 34, { of: 'firefly' }],
  'weather_json.sand': ['drift', 150, 10, { of: 'sand' }],
  'weather_json.rain': ['drift', 18, 62, { of: 'rain' }],
  'weather_json.star': ['drift', 90, 14, { of: 'star' }],
  'weather_json.puff': ['puff', 64, 48],
  'weather_json.skyLamp': ['skyLamp', 30, 40],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof driftPictures, unknown> {}
}
