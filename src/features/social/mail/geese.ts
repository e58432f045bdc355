import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import './mail.pictures'

/** Beats until they come again, and for one stroke of their wings. */
const ROUND = 260
const STROKE = 6
const WAY = 1.5
const WINGS = [0, 1, 2, 3, 2, 1] as const
/** The first one carries a letter; the others fly behind it in two lines. */
const PLACES = [
  [0, 0, 0.62],
  [-72, -30, 0.46],
  [-78, 28, 0.5],
  [-140, -58, 0.36],
  [-152, 54, 0.4],
] as const

/** Wild geese cross the sky: whoever writes entrusts his letter to them. */
export class Geese extends Lively {
  private readonly flock = PLACES.map(([, , size]) => {
    const goose = this.ac(set(new Image('mail_json.goose0'), { touch: 'none' as const }))
    goose.scale.set(size)
    return goose
  })
  constructor(width: number, height: number) {
    super(ROUND * 0.36)
    this.width = width
    this.height = height
    this.touch = 'none'
  }
  protected override move(beat: number) {
    const way = ((beat % ROUND) / ROUND) * WAY
    for (const [i, goose] of this.flock.entries()) {
      const [dx, dy] = PLACES[i]!
      const wing = WINGS[Math.floor(beat + i * 2) % STROKE]!
      goose.skin = i ? `mail_json.goose${wing}` : `mail_json.courier${wing}`
      goose.visible = way < 1.4
      goose.position.set(-160 + dx + way * (this.width + 160), this.height * (0.6 - 0.3 * way) + dy + 5 * Math.sin((beat + i * 3) / 4))
    }
  }
}
