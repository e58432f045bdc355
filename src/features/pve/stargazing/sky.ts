import { Lively } from '#cells/lively'
import { Image } from '#kit'
import { set } from '#set'
import './stargazing.pictures'

const CHART = 640
const HOOP = 210
/** Degrees that the chart turns in a beat. */
const DRIFT = 0.06

/** The chart that turns with the sky, and before it the armillary sphere. Their middle is its own point. */
export class Sky extends Lively {
  private readonly chart
  private readonly hoops
  constructor(kind: 1 | 2) {
    super()
    const add = (skin: string, side: number) => {
      const one = this.ac(set(new Image(skin), { width: side, height: side }))
      one.pivot.set(side / 2, side / 2)
      return one
    }
    this.chart = add(`starTower/bg/chart${kind}.png`, CHART)
    this.ac(set(new Image(`starTower/bg/foot${kind}.png`), { x: -HOOP / 2, y: -100 }))
    this.hoops = [0, 1, 2].map(() => add(`starTower/bg/hoop${kind}.png`, HOOP))
  }
  protected override move(beat: number) {
    this.chart.rotation = beat * DRIFT
    for (const [i, hoop] of this.hoops.entries()) {
      // A hoop that turns about its axis looks narrower.
      hoop.scale.set(i ? Math.max(0.2, Math.abs(Math.cos(beat / 26 + i * 1.2))) : 1, 1)
      hoop.rotation = i * 56 - 28
    }
  }
}
