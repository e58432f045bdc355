import { onFrame } from '#engine/clock'
import { type Child, callLater, type Display } from '#engine/display'
import { stage } from '#engine/stage'
import { Box } from '#kit'

/** What lives on an idle screen moves together, ten times a second: between two beats nothing changes, so no picture is drawn. */
const BEAT = 100
const runs = new Set<() => void>()
let left = 0
onFrame((ms) => {
  left += ms
  if (left < BEAT - 1) return
  left = Math.min(left - BEAT, BEAT)
  for (const run of [...runs]) run()
})

/** Whether it lies on the stage and nothing around it is hidden. */
export const isSeen = (one: Child): boolean => one === stage || (one.visible && !!one.parent && isSeen(one.parent))

/** Moves something with each beat while it can be seen, until it is destroyed. It counts only its own beats, so nothing jumps. */
export const live = (one: Display, move: (beat: number) => void, beat = 0) => {
  const step = () => move(beat++)
  const run = () => {
    if (one.destroyed) runs.delete(run)
    else if (isSeen(one)) step()
  }
  runs.add(run)
  callLater(() => !one.destroyed && step()) // its first picture
}

/** Part of a screen that lives. It answers no touches, unless it says otherwise. */
export abstract class Lively extends Box {
  /** `since`: the beat at which it begins. */
  constructor(since = 0) {
    super()
    this.touch = 'none'
    live(this, (beat) => this.move(beat), since)
  }
  protected abstract move(beat: number): void
}

const WIDE = 2.6
const PERIOD = 46
/** What hangs from its origin swings a little in the draught, each at its own time. */
export const sway = (...hanging: Display[]) => {
  for (const [i, one] of hanging.entries())
    live(one, (beat) => {
      one.rotation = WIDE * Math.sin((beat / PERIOD + i * 0.37) * 2 * Math.PI)
    })
}
/** Turns slowly round its origin, so many degrees in a beat. */
export const turn = (one: Display, pace = 0.5) =>
  live(one, (beat) => {
    one.rotation = (beat * pace) % 360
  })
/** To one side, to the other, and so long at rest. */
const TILT = 15
const RATTLE = 8
/** What waits to be opened rattles about its middle now and then. */
export const rattle = (one: Display, waits: () => boolean) => {
  const { x, y, width, height } = one
  one.pivot.set(width / 2, height / 2)
  one.position.set(x + width / 2, y + height / 2)
  live(one, (beat) => {
    const at = beat % RATTLE
    one.rotation = waits() && at < 2 ? (at ? TILT : -TILT) : 0
  })
}
/** A light that comes and goes, but never out. */
export const glow = (one: Display) =>
  live(one, (beat) => {
    one.alpha = 0.7 + 0.3 * Math.cos(beat / 4)
  })
/** Marks rise and sink, so that the eye finds them. They may be placed anew meanwhile. */
export const bob = (marks: readonly Display[], reach = 5) => {
  for (const [i, mark] of marks.entries()) {
    let home = mark.y
    let last = home
    live(mark, (beat) => {
      if (mark.y !== last) home = mark.y
      last = home + Math.sin(beat / 3 + i * 2) * reach
      mark.y = last
    })
  }
}
