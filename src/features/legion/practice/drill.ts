import { Clip } from '#engine/clip'
import { folk } from '#features/legion/home/folk'
import { Box } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import './practice.pictures'

const [STEPS, LOOKS] = [8, 3]
/** In beats: a thrust, and the rest after it. */
const ROUND = 22
/** Two lines of soldiers, the one in front larger. */
const LINES = [
  { y: 838, from: 150, step: 150, count: 4, scale: 0.8 },
  { y: 950, from: 90, step: 176, count: 4, scale: 1 },
]

/** Soldiers who thrust their spears, line after line. */
export class Drill extends Box {
  private men: { one: Clip; delay: number }[] = []
  private stop = () => {}

  constructor() {
    super()
    folk('legionpractice/bg/drill.png', LOOKS, STEPS, [150, 116])
      .then((sheets) => {
        if (this.destroyed) return
        this.men = LINES.flatMap(({ y, from, step, count, scale }, line) =>
          Array.from({ length: count }, (_, i) => {
            const one = this.ac(set(new Clip(), { sheet: sheets[(i + line) % LOOKS] }))
            one.setAnchor(0.35, 0.94)
            one.position.set(from + i * step, y)
            one.scale.set(scale)
            return { one, delay: line * 5 + i }
          }),
        )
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
    for (const { one, delay } of this.men) {
      const at = (beat + ROUND - delay) % ROUND
      one.gotoAndStop(at < STEPS ? at : 0)
    }
  }
}
