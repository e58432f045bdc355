import { onFrame } from '#engine/clock'

/** What lives on an idle screen moves together, ten times a second: between two beats nothing changes, so no picture is drawn. */
const BEAT = 100
type Run = (beat: number) => void
const runs = new Set<Run>()
let [left, count] = [0, 0]
onFrame((ms) => {
  left += ms
  if (left < BEAT - 1) return
  left = Math.min(left - BEAT, BEAT)
  count++
  for (const run of [...runs]) run(count)
})
export const onBeat = (run: Run) => {
  runs.add(run)
  return () => void runs.delete(run)
}
