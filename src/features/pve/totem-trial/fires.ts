import { Living } from '#features/pve/land/living'
import type { Point } from '#features/pve/land/walker'
import { Image } from '#kit'
import { set } from '#set'
import './totem-trial.pictures'

const FLAMES = ['totemFight_json.fire1', 'totemFight_json.fire2', 'totemFight_json.fire3'] as const
/** Fires that flicker while somebody looks, each with its foot where told and as large. */
export class Fires extends Living {
  private readonly all
  constructor(places: readonly (readonly [...Point, size: number])[]) {
    super()
    this.all = places.map(([x, y, size]) =>
      this.ac(set(new Image(FLAMES[0]), { x: x - 55 * size, y: y - 108 * size, width: 110 * size, height: 120 * size })),
    )
  }
  protected override move(beat: number) {
    for (const [i, fire] of this.all.entries()) fire.skin = FLAMES[(beat + i * 2) % FLAMES.length]!
  }
}
