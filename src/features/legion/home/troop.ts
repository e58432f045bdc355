import { Clip } from '#engine/clip'
import type { Skin } from '#framework/pictures'
import { Box } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import { folk } from './folk'

interface Man {
  x: number
  y: number
  scale?: number
  isLeft?: boolean
  /** In beats, behind the first one. */
  delay: number
}
interface Sheet {
  file: Skin
  looks: number
  steps: number
  size: readonly [width: number, height: number]
  /** In beats: his work, and the rest after it. */
  round: number
}
/** People who do the same again and again, one after the other. */
export class Troop extends Box {
  private men: { one: Clip; delay: number }[] = []
  private stop = () => {}
  constructor(
    private readonly sheet: Sheet,
    men: readonly Man[],
  ) {
    super()
    this.touch = 'none'
    folk(sheet.file, sheet.looks, sheet.steps, sheet.size)
      .then((sheets) => {
        if (this.destroyed) return
        this.men = men.map(({ x, y, scale = 1, isLeft = false, delay }, i) => {
          const one = this.ac(set(new Clip(), { sheet: sheets[i % sheet.looks] }))
          one.setAnchor(0.35, 0.94)
          one.position.set(x, y)
          one.scale.set(isLeft ? -scale : scale, scale)
          return { one, delay }
        })
        this.move(0)
      })
      .catch(console.error)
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
    const { round, steps } = this.sheet
    for (const { one, delay } of this.men) {
      const at = (beat + round - (delay % round)) % round
      one.gotoAndStop(at < steps ? at : 0)
    }
  }
}
