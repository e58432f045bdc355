import { Prop, toss } from '#cells/props'
import { Wanderer } from '#cells/wanderer'
import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'
import './divination.pictures'

/** The way of the light: around the rim, then over the four places within. The last of them comes twice. */
export const WAY = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 16, 13, 14, 15, 16]
/** The middles of the places 1 to 16 on the plate. */
const PLACES = [
  { x: 253, y: 93 },
  { x: 152, y: 149 },
  { x: 95, y: 244 },
  { x: 95, y: 468 },
  { x: 153, y: 566 },
  { x: 246, y: 631 },
  { x: 470, y: 630 },
  { x: 572, y: 566 },
  { x: 624, y: 468 },
  { x: 629, y: 255 },
  { x: 563, y: 158 },
  { x: 466, y: 93 },
  { x: 554, y: 358 },
  { x: 358, y: 552 },
  { x: 167, y: 358 },
  { x: 358, y: 169 },
]
export const placeOf = (place: number) => PLACES[place - 1]!

/** The sign from which the light slows down, once it has passed it twice. */
const MARK = 4
const START = [200, 200, 200, 200, 100, 100, 100]
const FAST = 50
const SLOW = [200, 200, 200]
const LAST = 400
const REST = 900
const next = (at: number) => (at + 1) % WAY.length
/** Which signs of its way the light visits from one of them on, and how long it stays, until it rests on a place. */
export const spin = (from: number, place: number) => {
  const steps = [from]
  const pauses: number[] = []
  const step = (pause: number) => {
    pauses.push(pause)
    steps.push(next(steps.at(-1)!))
    return steps.at(-1)!
  }
  for (const pause of START) step(pause)
  for (let passed = 0; passed < 2; ) if (step(FAST) === MARK) passed++
  for (const pause of SLOW) step(pause)
  while (WAY[step(LAST)] !== place);
  return { steps, pauses: [...pauses, REST] }
}

interface Parts {
  rings: Component
  lights: Component
  joy: Component
}
const SIZE = 150
const glow = (tint: number) => {
  const one = new Prop('gossip_json.light', SIZE)
  return set(one, { tint, blendMode: 'add' })
}
/** A compass whose light looks for a place, while its rings turn against each other. */
export class Compass extends Wanderer {
  private readonly hours = new Prop('gossip_json.hours', 272)
  private readonly taiji = new Prop('gossip_json.taiji', 196)
  private readonly light = glow(0xffd98a)
  constructor(private readonly ui: Parts) {
    super(ui.lights, 0)
    ui.rings.addChild(this.hours)
    ui.rings.addChild(this.taiji)
    ui.lights.addChild(this.light)
    this.go(0)
    this.rest()
  }
  protected next = next
  protected visit(at: number, ms: number) {
    const { x, y } = this.light
    const to = placeOf(WAY[at]!)
    this.light.position.set(to.x, to.y)
    if (!ms) return
    // where it was, it fades
    const trail = this.ui.lights.addChild(glow(0x6ab8ff))
    trail.position.set(x, y)
    Tween.get(trail)
      .to({ alpha: 0 }, 260 + ms)
      .call(() => trail.destroy())
    Tween.get(this.hours).to({ rotation: this.hours.rotation - 30 }, Math.min(ms, 240), Ease.sine.out)
    Tween.get(this.taiji).to({ rotation: this.taiji.rotation + 45 }, Math.min(ms, 240), Ease.sine.out)
  }
  /** Ends with its light on this place, 1 to 16; so does whoever stops it sooner. */
  spin(place: number, end: () => void) {
    const { steps, pauses } = spin(this.at, place)
    return this.run(steps, pauses, end)
  }
  protected cheer() {
    SoundMgr.play('burst')
    const { x, y } = this.light
    const ring = this.ui.joy.addChild(glow(0xffffff))
    ring.position.set(x, y)
    Tween.get(ring)
      .to({ scaleX: 4, scaleY: 4, alpha: 0 }, 700, Ease.cubic.out)
      .call(() => ring.destroy())
    toss(this.ui.joy, ['gossip_json.soft'], { x, y, count: 26, size: 34, wide: 260, high: 120, fall: 260, ms: 900, spread: 60 })
  }
}
