import { Clip } from '#engine/clip'
import { type Component, Image } from '#kit'
import { set } from '#set'
import { Fires } from './fires'
import { folk } from './folk'
import './home.pictures'
import { Lively } from './lively'
import { Smoke } from './smoke'

/** Who walks where, with his look and his pace. */
const WALKS = [
  [210, 484, 420, 500, 0, 8],
  [400, 800, 250, 768, 2, 7],
  [350, 1120, 440, 1010, 1, 6],
  [120, 1110, 300, 1130, 3, 7],
] as const
const STEPS = 6
/** Around the fire: where each sits, and whether he looks to the left. */
const FIRE = { x: 372, y: 912 }
const SEATS = [
  [-120, -38, false],
  [-92, 30, false],
  [122, -40, true],
  [92, 30, true],
] as const
const THOUGHTS = ['cups', 'heart', 'duel', 'peach']
/** In beats: how long a thought stays, and until the next one. */
const [THINKS, PAUSE] = [26, 44]

/** What lives in the camp: the fire and those around it, walkers, smoke, flags. */
export class Camp extends Lively {
  private readonly glow
  private readonly friends
  private readonly thought
  private readonly fire = new Fires([[FIRE.x, FIRE.y + 12, 1.2]])
  private readonly smoke = new Smoke({ x: FIRE.x, y: FIRE.y - 130 })
  private people: Clip[] = []

  constructor(private readonly flags: Component[]) {
    super()
    const add = (skin: string, width: number, height: number) => this.ac(set(new Image(skin), { width, height, touch: 'none' }))
    this.glow = set(add('legion_json.firelight', 420, 190), { tint: 0xff9a3c })
    this.friends = SEATS.map(([x, y, isLeft], i) => {
      const one = add(`legion_json.friend${i + 1}`, 110, 116)
      one.scaleX = isLeft ? -1 : 1
      one.position.set(FIRE.x + x + (isLeft ? 55 : -55), FIRE.y + y - 104)
      return one
    })
    this.ac(this.fire)
    this.ac(this.smoke)
    this.thought = set(add('legion_json.cups', 60, 70), { visible: false })
    for (const flag of flags) flag.pivot.x = flag.width / 2
    for (const flag of flags) flag.x += flag.width / 2
    folk('legion/bg/folk.png', WALKS.length, STEPS, [64, 88])
      .then((sheets) => {
        if (this.destroyed) return
        this.people = WALKS.map((_, i) => {
          const one = set(new Clip(), { sheet: sheets[i] })
          one.setAnchor(0.5, 0.94)
          one.tint = 0xe8c8c0
          this.addChildAt(one, 0)
          return one
        })
        this.move(0)
      })
      .catch(console.error)
    this.move(0)
  }
  override move(beat: number) {
    this.fire.move(beat)
    this.smoke.move(beat)
    this.glow.alpha = 0.5 + 0.1 * Math.sin(beat * 1.7) + 0.06 * Math.sin(beat * 0.9)
    const size = 1 + 0.04 * Math.sin(beat * 1.3)
    this.glow.scale.set(size)
    this.glow.position.set(FIRE.x - 210 * size, FIRE.y - 100 * size)
    const round = Math.floor(beat / PAUSE)
    const [who, since] = [round % 2 ? 1 : 3, beat % PAUSE] // those behind would hide the hall's sign
    for (const [i, one] of this.friends.entries())
      one.skin = `legion_json.${(i === who && since < THINKS) || (beat + i * 17) % 61 < 8 ? 'cheer' : 'friend'}${i + 1}`
    this.thought.visible = since < THINKS
    if (since === 0) this.thought.skin = `legion_json.${THOUGHTS[round % THOUGHTS.length]}`
    const [x, y] = SEATS[who]!
    this.thought.position.set(FIRE.x + x - 30, FIRE.y + y - 176 - Math.min(4, since) * 2)
    for (const [i, one] of this.flags.entries()) one.rotation = Math.sin(beat / 7 + i * 2) * 2.2
    for (const [i, one] of this.people.entries()) {
      const [x1, y1, x2, y2, , pace] = WALKS[i]!
      const far = Math.hypot(x2 - x1, y2 - y1)
      const gone = ((beat * pace * 0.3 + i * 170) % (far * 2)) / far
      const t = gone < 1 ? gone : 2 - gone
      one.position.set(x1 + (x2 - x1) * t, y1 + (y2 - y1) * t)
      one.scaleX = Math.abs(one.scaleX) * (x2 >= x1 === gone < 1 ? 1 : -1)
      if (beat % 2 === 0) one.gotoAndStop((beat / 2 + i) % STEPS)
    }
  }
}
