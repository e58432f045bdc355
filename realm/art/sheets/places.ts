import { layer, text } from '../kit'
import { PLACE, type PlaceName, SPOTS } from '../place'
import { MOOD, type MoodName } from '../scene'

const W = 320
const H = 400
const COLUMNS = 7
/** Every place at some hour or season, then one place in all of them. */
export const places = () => {
  const moods = Object.keys(MOOD) as MoodName[]
  const all = [
    ...(Object.keys(SPOTS) as PlaceName[]).map((of, i) => ({ of, mood: moods[i % moods.length]! })),
    ...moods.map((mood) => ({ of: 'palace' as const, mood })),
  ]
  return layer(W * COLUMNS, H * Math.ceil(all.length / COLUMNS), (x) => {
    for (const [i, one] of all.entries()) {
      const [px, py] = [(i % COLUMNS) * W, Math.floor(i / COLUMNS) * H]
      x.drawImage(PLACE.site(960, 1240, { ...one, seed: `sheet${i}` }), 120, 0, 720, 900, px, py, W - 4, H - 4)
      text(x, `${one.of} ${one.mood}`, px + 10, py + 20, { size: 18, stroke: '#1c1411' })
    }
  })
}
