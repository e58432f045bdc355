import { SHORE, SIZE } from './shore'

/** Those of the camps by number; the first is that of a land that nobody holds. */
export const CAMPS = ['#8d8474', '#2a66a8', '#2f8a55', '#c23a2a', '#7a4a9a', '#d08a1e', '#2f8a84'] as const
const channels = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16))
const INKS = CAMPS.map(channels)
/** The same as they must be to look so on old paper. */
const WASHES = ['#8d8474', '#1060ff', '#46b85c', '#ff6a48', '#a060f0', '#ffae28', '#28c0b8'].map(channels)

/** So many points on the map for one of the picture. */
const GRAIN = 8
/** As many cities may matter for a point. */
const NEAR = 4
/** Beyond it, nobody's hand reaches. */
const REACH = 300
const SEA = 255
const BLOCK = 16

export interface City {
  id: number
  x: number
  y: number
}
/** A fallen city's land, and how much of it has the conqueror's colour. */
interface Fall {
  city: number
  from: number
  camp: number
  x: number
  y: number
  share: number
}

interface Near {
  /** For each point, the places of its nearest cities in the list, and how far they are. */
  who: Uint8Array
  far: Float32Array
}
const SIDE = SIZE / GRAIN
/** Borders wind like real ones: places are bent a little before they are measured. Waves across, along, and both, by their lengths. */
const wave = (length: number, shift = 0) => Float32Array.from({ length: SIDE }, (_, i) => Math.sin(i * GRAIN * length + shift))
const DOWN = wave(0.029)
const ALONG = wave(0.027, 2)
const FINE = wave(0.071)
const FINER = wave(0.067, 1)

const measure = (cities: readonly City[]): Near => {
  const near = { who: new Uint8Array(SIDE ** 2 * NEAR).fill(SEA), far: new Float32Array(SIDE ** 2 * NEAR).fill(REACH * 4) }
  const { who, far } = near
  const coasts = Array.from({ length: SIDE }, (_, y) => coastAt(y * GRAIN))
  for (let top = 0; top < SIDE; top += BLOCK)
    for (let left = 0; left < SIDE; left += BLOCK) {
      const cx = (left + BLOCK / 2) * GRAIN
      const cy = (top + BLOCK / 2) * GRAIN
      const away = cities.map(({ x, y }, i) => ({ i, x, y, far: (x - cx) ** 2 + (y - cy) ** 2 }))
      const some = away.sort((a, b) => a.far - b.far).slice(0, 8)
      for (let py = top; py < Math.min(SIDE, top + BLOCK); py++)
        for (let px = left; px < Math.min(SIDE, left + BLOCK); px++) {
          if (isSea(coasts[py]!, px * GRAIN)) continue
          const x = px * GRAIN + 15 * DOWN[py]! + 11 * FINE[py]! * FINER[px]!
          const y = py * GRAIN + 15 * ALONG[px]! + 11 * FINE[px]! * FINER[py]!
          const at = (py * SIDE + px) * NEAR
          for (const one of some) {
            const way = Math.sqrt((one.x - x) ** 2 + (one.y - y) ** 2)
            let place = NEAR
            while (place > 0 && far[at + place - 1]! > way) place--
            if (place === NEAR) continue
            who.copyWithin(at + place + 1, at + place, at + NEAR - 1)
            far.copyWithin(at + place + 1, at + place, at + NEAR - 1)
            who[at + place] = one.i
            far[at + place] = way
          }
        }
    }
  return near
}
/** Cities stay where they are, whoever lists them. */
let measured: { places: string; near: Near } | undefined

/** Where one's land ends and another's begins: each point belongs to the nearest city. */
export class Borders {
  static readonly SIDE = SIDE
  private readonly near: Near
  private readonly owners: Uint8Array

  constructor(
    private readonly cities: readonly City[],
    private readonly data: Uint8Array,
  ) {
    this.owners = new Uint8Array(cities.length)
    const places = cities.map(({ x, y }) => `${x},${y}`).join()
    if (measured?.places !== places) measured = { places, near: measure(cities) }
    this.near = measured.near
  }

  /** Who holds a city. */
  hold(id: number, camp: number) {
    this.owners[this.cities.findIndex((one) => one.id === id)] = camp
  }
  ownerOf(id: number) {
    return this.owners[this.cities.findIndex((one) => one.id === id)] ?? 0
  }
  /** The colour at a place of the map; nothing at sea and where nobody reigns. */
  colorAt(x: number, y: number) {
    const at = (Math.floor(y / GRAIN) * SIDE + Math.floor(x / GRAIN)) * 4
    return this.data.subarray(at, at + 4)
  }

  draw() {
    this.paint(0, 0, SIDE, SIDE)
  }
  /** The conqueror's colour comes in from the side of his nearest city, behind a dark edge. */
  fall(id: number, camp: number, share: number) {
    const city = this.cities.findIndex((one) => one.id === id)
    const { x, y } = this.cities[city]!
    const allies = this.cities.filter((_, i) => i !== city && this.owners[i] === camp)
    const away = (one: City) => Math.hypot(one.x - x, one.y - y)
    const from = allies.sort((a, b) => away(a) - away(b))[0]
    const isNear = from && away(from) < 2 * REACH
    const fall = { city, from: this.owners[city]!, camp, x: isNear ? from.x : x, y: isNear ? from.y : y, share }
    if (share >= 1) this.owners[city] = camp
    const reach = REACH + 60
    const clip = (value: number) => Math.min(SIZE, Math.max(0, value)) / GRAIN
    this.paint(...([x - reach, y - reach, x + reach, y + reach].map((at) => Math.floor(clip(at))) as Area), share < 1 ? fall : undefined)
  }

  private paint(left: number, top: number, right: number, bottom: number, fall?: Fall) {
    const { owners, data, cities } = this
    const { who, far } = this.near
    const goal = fall && cities[fall.city]!
    const length = goal ? Math.hypot(goal.x - fall.x, goal.y - fall.y) : 0
    const begin = Math.max(0, length - REACH * 0.7)
    const front = fall ? begin + (length + REACH - begin) * fall.share : 0
    for (let py = top; py < bottom; py++)
      for (let px = left; px < right; px++) {
        const point = py * SIDE + px
        const at = point * NEAR
        const first = who[at]!
        const out = point * 4
        data.fill(0, out, out + 4)
        if (first === SEA || far[at]! > REACH) continue
        let camp = owners[first]!
        let rival = 0
        let edge = REACH
        if (fall && first === fall.city) {
          const way = Math.hypot(px * GRAIN - fall.x, py * GRAIN - fall.y) + 14 * Math.sin(px * 0.5) * Math.sin(py * 0.43)
          if (way < front) camp = fall.camp
          rival = camp === fall.camp ? fall.from : fall.camp
          edge = Math.abs(way - front) * 0.5
        }
        for (let k = 1; k < NEAR; k++) {
          const other = who[at + k]!
          const away = (far[at + k]! - far[at]!) / 2
          if (other === SEA || other === fall?.city || owners[other] === camp || away >= edge) continue
          rival = owners[other]!
          edge = away
        }
        const fade = Math.min(1, (REACH - far[at]!) / 70)
        // A border runs through the middle of some points: they have something of both.
        const own = Math.min(1, 0.5 + edge / GRAIN)
        this.lay(out, camp, edge, own * fade)
        if (own < 1) this.lay(out, rival, edge, (1 - own) * fade)
      }
  }
  /** Stronger towards the border, with a dark line on it. */
  private lay(out: number, camp: number, edge: number, share: number) {
    if (!camp) return
    const line = Math.exp(-((edge / 9) ** 2))
    const wash = 0.26 + 0.44 * Math.exp(-edge / 24)
    const a = (wash + (0.92 - wash) * line) * share
    const light = WASHES[camp % WASHES.length]!
    const deep = INKS[camp % INKS.length]!
    for (let c = 0; c < 3; c++) this.data[out + c]! += (light[c]! * (1 - line) + deep[c]! * 0.6 * line) * a
    this.data[out + 3]! += 255 * a
  }
}
type Area = [left: number, top: number, right: number, bottom: number]

/** Where a line across the map meets the shore, from left to right. */
const coastAt = (y: number) =>
  SHORE.slice(1)
    .flatMap(([bx, by], i) => {
      const [ax, ay] = SHORE[i]!
      return ay > y === by > y ? [] : [ax + ((bx - ax) * (y - ay)) / (by - ay)]
    })
    .sort((a, b) => a - b)
/** Each crossing leads from land to sea or back; the left edge is land. */
const isSea = (coast: readonly number[], x: number) => coast.filter((at) => at < x).length % 2 === 1
