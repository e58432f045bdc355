import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import './level-race.pictures'

const STRIDES = 8
/** Where each runs, how large, and how long it takes to gain ground and lose it again. */
const LANES = [
  { x: 0.52, y: 0, size: 0.68, pace: 97 },
  { x: 0.66, y: 0.17, size: 0.82, pace: 71 },
  { x: 0.12, y: 0.3, size: 1, pace: 123 },
] as const
const LEAD = 60

/** Three couriers ride neck and neck; now this one leads, now that. */
export class Racers extends Lively {
  private readonly horses = LANES.map(({ size }) => {
    const horse = this.ac(set(new Image('levelspeed_json.racer0-0'), { touch: 'none' as const }))
    horse.scale.set(size)
    return horse
  })
  constructor(width: number, height: number) {
    super()
    this.width = width
    this.height = height
    this.touch = 'none'
  }
  protected override move(beat: number) {
    for (const [i, horse] of this.horses.entries()) {
      const { x, y, pace } = LANES[i]!
      horse.skin = `levelspeed_json.racer${i}-${(beat + i * 3) % STRIDES}`
      horse.position.set(x * this.width + LEAD * Math.sin((beat / pace) * 2 * Math.PI + i), y * this.height)
    }
  }
}
