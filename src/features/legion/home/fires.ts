import { Box, Image } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import './home.pictures'

const FLAMES = 4
/** Fires that flicker, each with its foot at a place and so many times its size. */
export class Fires extends Box {
  private readonly fires
  private stop = () => {}
  constructor(places: readonly (readonly [x: number, y: number, scale?: number])[]) {
    super()
    this.touch = 'none'
    this.fires = places.map(([x, y, scale = 1]) =>
      this.ac(set(new Image('legion_json.fire1'), { x: x - 50 * scale, y: y - 100 * scale, width: 100 * scale, height: 110 * scale })),
    )
  }
  /** While somebody looks. */
  live(on: boolean) {
    this.stop()
    this.stop = on ? onBeat((beat) => this.move(beat)) : () => {}
  }
  override onDestroy() {
    this.live(false)
  }
  private move(beat: number) {
    for (const [i, fire] of this.fires.entries()) fire.skin = `legion_json.fire${((beat + i * 2) % FLAMES) + 1}`
  }
}
