import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'

/** In beats: how long the sky is quiet, and how bright it is while lightning lasts. */
const QUIET = 67
const FLASH = [0.5, 0.15, 0.42, 0.2, 0.08]

/** Lightning, now and then. */
export class Storm extends Lively {
  private readonly light = this.ac(set(new Image('common_json.black'), { x: -240, y: -240, width: 1200, height: 1760, alpha: 0 }))
  constructor() {
    super()
    this.light.tint = 0xe6dcff
    this.light.blendMode = 'add'
  }
  protected override move(beat: number) {
    this.light.alpha = FLASH[beat % QUIET] ?? 0
  }
}
