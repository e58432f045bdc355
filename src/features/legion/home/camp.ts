import { Smoke } from '#cells/drift'
import { Walkers } from '#cells/folk'
import { Lively, sway } from '#cells/lively'
import { flames } from '#cells/shine'
import { type Box, type Component, Image } from '#kit'
import { set } from '#set'
import { CAMP_FIRE } from './home.pictures'

/** Who walks where, with his look and his pace. */
const WALKS = [
  [210, 484, 420, 500, 0, 8],
  [400, 800, 250, 768, 2, 7],
  [350, 1120, 440, 1010, 1, 6],
  [120, 1110, 300, 1130, 3, 7],
] as const
const FIRE = { x: 372, y: 912 }
/** Around it: where each sits, and whether he looks to the left. */
const SEATS = [
  [-120, -38, false],
  [-92, 30, false],
  [122, -40, true],
  [92, 30, true],
] as const
const THOUGHTS = ['cups', 'heart', 'duel', 'peach']
/** In beats: how long a thought stays, and until the next one. */
const THINKS = 26
const PAUSE = 44

/** A fire at its origin, and those who sit around it and talk. */
export class CampFire extends Lively {
  private readonly glow
  private readonly friends
  private readonly thought

  constructor() {
    super()
    const add = (skin: string, width: number, height: number) => this.ac(set(new Image(skin), { width, height, touch: 'none' }))
    this.glow = set(add('legion_json.firelight', 420, 190), { tint: 0xff9a3c })
    this.friends = SEATS.map(([x, y, isLeft], i) => {
      const one = add(`legion_json.friend${i + 1}`, 110, 116)
      one.scaleX = isLeft ? -1 : 1
      one.position.set(x + (isLeft ? 55 : -55), y - 104)
      return one
    })
    flames(this, CAMP_FIRE, [0, 12, 1.2])
    this.ac(new Smoke({ x: 0, y: -130 }))
    this.thought = set(add('legion_json.cups', 60, 70), { visible: false })
  }
  protected override move(beat: number) {
    this.glow.alpha = 0.5 + 0.1 * Math.sin(beat * 1.7) + 0.06 * Math.sin(beat * 0.9)
    const size = 1 + 0.04 * Math.sin(beat * 1.3)
    this.glow.scale.set(size)
    this.glow.position.set(-210 * size, -100 * size)
    const round = Math.floor(beat / PAUSE)
    const [who, since] = [round % 2 ? 1 : 3, beat % PAUSE] // those behind would hide the hall's sign
    for (const [i, one] of this.friends.entries())
      one.skin = `legion_json.${(i === who && since < THINKS) || (beat + i * 17) % 61 < 8 ? 'cheer' : 'friend'}${i + 1}`
    this.thought.visible = since < THINKS
    if (since === 0) this.thought.skin = `legion_json.${THOUGHTS[round % THOUGHTS.length]}`
    const [x, y] = SEATS[who]!
    this.thought.position.set(x - 30, y - 176 - Math.min(4, since) * 2)
  }
}

/** What lives in the camp: the fire and those around it, walkers, smoke, flags. */
export const enliven = (host: Box, flags: readonly Component[]) => {
  host.ac(new Walkers('legion/bg/folk.png', WALKS)).tint = 0xe8c8c0
  host.ac(set(new CampFire(), FIRE))
  for (const flag of flags) {
    flag.pivot.x = flag.width / 2
    flag.x += flag.width / 2
  }
  sway(...flags)
}
