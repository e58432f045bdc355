import { flush } from './display'

type Frame = (ms: number) => void

let now = 0
const frames = new Set<Frame>()

/** When the page's last frame ended. Tests step frames by hand, and never sleep. */
let drawnAt = Number.POSITIVE_INFINITY
/** A page that nobody looks at draws nothing, but still hears its server. What begins then must not lie in the past. */
const ASLEEP = 1000

/** Milliseconds of the game's one clock. It moves only from frame to frame, so that tests can step it. */
export const engineTime = () => {
  const missed = performance.now() - drawnAt
  return missed > ASLEEP ? now + missed : now
}

/** Runs at every frame, in the order of registration, with the milliseconds since the last. Returns its stop. */
export const onFrame = (run: Frame) => {
  frames.add(run)
  return () => void frames.delete(run)
}

/** One frame: time goes by, then all that waits for the next picture is done. */
export const frame = (ms: number) => {
  now += ms
  for (const run of [...frames]) {
    if (!frames.has(run)) continue // an earlier one has stopped it
    try {
      run(ms)
    } catch (error) {
      console.error(error) // one failing service must not stop the others
    }
  }
  flush()
}

/** A frame that the page draws by itself. */
export const pageFrame = (ms: number) => {
  drawnAt = Number.POSITIVE_INFINITY
  frame(ms)
  drawnAt = performance.now()
}

/** Lets `ms` milliseconds go by in frames of 33. */
export const pass = (ms: number) => {
  for (let left = ms; left > 0; left -= 33) frame(Math.min(33, left))
}
