import { stamp } from '#cells/motion'
import { Wanderer } from '#cells/wanderer'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import { SLOTS } from './rotary-table.layout'

type Slot = (typeof SLOTS)[number]
type Slots = { [K in `slot${Slot}`]: Component & { imgSel: Component } } & { grandImg: Component }
const COUNT = SLOTS.length
/** It sets off, runs for a lap, and comes to rest over the last steps. */
const FIRST = [180, 120, 80]
const RUN = 34
const LAST = [60, 90, 130, 190, 270, 700]

/** The way from one slot to another, with at least one whole lap between them, and how long the light stays on each step. */
export const wayTo = (from: number, to: number) => {
  const steps = COUNT + ((to - from + COUNT) % COUNT || COUNT)
  const places = Array.from({ length: steps }, (_, i) => (from + i + 1) % COUNT)
  const pauses = places.map((_, i) => FIRST[i] ?? LAST[LAST.length - steps + i] ?? RUN)
  return { places, pauses }
}
/** The light on the ring of treasures. */
export class Ring extends Wanderer {
  constructor(private readonly ui: Slots) {
    super(ui.grandImg, 0)
    this.go(0)
    this.rest()
  }
  protected next = (at: number) => (at + 1) % COUNT
  protected visit(at: number) {
    for (const n of SLOTS) this.ui[`slot${n}`].imgSel.visible = n === at + 1
  }
  protected cheer(at: number) {
    SoundMgr.play('burst')
    stamp(this.ui[`slot${(at + 1) as Slot}`], 420, 1.3)
  }
  /** Ends on this slot; so does whoever stops it sooner. */
  draw(slot: number, end: () => void) {
    const { places, pauses } = wayTo(this.at, slot - 1)
    const stop = this.run(places, pauses, end)
    return () => {
      stop()
      this.rest()
    }
  }
}
