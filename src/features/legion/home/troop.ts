import { folk } from '#cells/folk'
import { Lively } from '#cells/lively'
import { Clip } from '#engine/clip'
import type { Skin } from '#framework/pictures'
import { set } from '#set'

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
export class Troop extends Lively {
  private men: { one: Clip; delay: number }[] = []
  constructor(
    private readonly sheet: Sheet,
    men: readonly Man[],
  ) {
    super()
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
  protected override move(beat: number) {
    const { round, steps } = this.sheet
    for (const { one, delay } of this.men) {
      const at = (beat + round - (delay % round)) % round
      one.gotoAndStop(at < steps ? at : 0)
    }
  }
}
