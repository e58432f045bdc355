import { Prop } from '#cells/props'
import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import './ranking-race.pictures'

const RIDERS = 3
const MOMENTS = 6
const BEAT = 90
const SIZE = 210
/** Riders gallop across for ever, each on his own track, now one ahead and now the other. */
export const race = (track: Display) => {
  for (let rider = 0; rider < RIDERS; rider++) {
    const one = track.addChild(new Prop('actRank_json.rider0_0', 0))
    const frames = Array.from({ length: MOMENTS }, (_, i) => one.addChild(new Prop(`actRank_json.rider${rider}_${i}`, SIZE, SIZE * 0.96)))
    let beat = rider
    const step = () => {
      beat++
      for (const [i, frame] of frames.entries()) frame.visible = i === beat % MOMENTS
    }
    step()
    Tween.get(one, { loop: true }).wait(BEAT).call(step)
    const from = -SIZE
    const to = track.width + SIZE
    const start = from + (to - from) * (0.34 + 0.2 * rider)
    one.position.set(start, 70 + 34 * rider)
    const whole = 5200 + 700 * ((rider * 2) % 3)
    Tween.get(one as { x: number })
      .to({ x: to }, (whole * (to - start)) / (to - from))
      .call(
        () =>
          void Tween.get(one as { x: number }, { loop: true })
            .set({ x: from })
            .to({ x: to }, whole),
      )
  }
}
