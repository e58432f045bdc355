import { Image } from '#kit'
import { set } from '#set'
import './home.pictures'
import { Lively } from './lively'

const FLAMES = 4
/** Fires that flicker, each with its foot at a place and so many times its size. */
export class Fires extends Lively {
  private readonly fires
  constructor(places: readonly (readonly [x: number, y: number, scale?: number])[]) {
    super()
    this.touch = 'none'
    this.fires = places.map(([x, y, scale = 1]) =>
      this.ac(set(new Image('legion_json.fire1'), { x: x - 50 * scale, y: y - 100 * scale, width: 100 * scale, height: 110 * scale })),
    )
  }
  override move(beat: number) {
    for (const [i, fire] of this.fires.entries()) fire.skin = `legion_json.fire${((beat + i * 2) % FLAMES) + 1}`
  }
}
