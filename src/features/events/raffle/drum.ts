import { stamp } from '#cells/motion'
import { Prop, scattered } from '#cells/props'
import { Wanderer } from '#cells/wanderer'
import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import './raffle.pictures'

export const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8] as const
type Slot = (typeof SLOTS)[number]
const STEP = 360 / SLOTS.length
/** How long a light stays on each slot, lap by lap. */
const LAPS = [50, 50, 100, 200, 200]
const REST = 700

/** How long it stays on each slot from the first one on, until it rests on this one. The first slots need one more lap. */
export const lapsTo = (slot: number) => {
  const whole = slot > 4 ? 3 : 4
  const laps = LAPS.slice(0, whole).flatMap((pause) => SLOTS.map(() => pause))
  const last = Array.from({ length: slot }, (_, i) => (i + 1 < slot ? LAPS[whole]! : REST))
  return [...laps, ...last]
}

type Parts = { zhuanPanImg: Component; joy: Display } & { [K in `light${Slot}` | `item${Slot}`]: Component }
/** A lantern with running horses. As it turns, one slot after the other lights up. */
export class Drum extends Wanderer {
  constructor(private readonly ui: Parts) {
    super(ui.zhuanPanImg, 0)
    this.go(0)
    this.rest()
  }
  protected next = (at: number) => (at + 1) % SLOTS.length
  protected visit(at: number, ms: number) {
    const { ui } = this
    for (const n of SLOTS) ui[`light${n}`].visible = n === at + 1
    const drum = ui.zhuanPanImg
    this.turn?.stop()
    if (!at) drum.rotation = -STEP // onwards, not all the way back
    this.turn = Tween.get(drum).to({ rotation: STEP * at }, ms, Ease.sine.out)
  }
  private turn?: { stop(): void }
  /** Ends with this slot lit; so does whoever stops it sooner. Then it wanders again. */
  draw(slot: number, end: () => void) {
    const pauses = lapsTo(slot)
    const slots = pauses.map((_, i) => i % SLOTS.length)
    const stop = this.run(slots, pauses, end)
    return () => {
      stop()
      this.rest()
    }
  }
  /** Fireworks over the street. */
  protected cheer(at: number) {
    SoundMgr.play('burst')
    stamp(this.ui[`item${(at + 1) as Slot}`], 420, 1.35)
    for (const [i, [px, py, tint]] of BURSTS.entries()) burst(this.ui.joy, px, py, tint, 180 * i)
  }
}
const BURSTS = [
  [180, 120, 0xffd24a],
  [540, 90, 0xff6a5a],
  [360, 30, 0x8ad0ff],
  [90, 260, 0xff9ae0],
  [640, 260, 0xa0ff9a],
] as const
const SPARKS = 34
const burst = (host: Display, x: number, y: number, tint: number, wait: number) => {
  for (let i = 0; i < SPARKS; i++) {
    const turn = (2 * Math.PI * i) / SPARKS
    const far = 110 + 90 * scattered(i + x)
    const one = host.addChild(new Prop('luckReward_json.spark', 44))
    one.blendMode = 'add'
    one.tint = tint
    one.position.set(x, y)
    one.alpha = 0
    Tween.get(one)
      .wait(wait)
      .set({ alpha: 1 })
      .to({ x: x + far * Math.cos(turn), y: y + far * Math.sin(turn) }, 460, Ease.cubic.out)
      .to({ y: y + far * Math.sin(turn) + 50, alpha: 0 }, 520, Ease.sine.in)
      .call(() => one.destroy())
  }
}
