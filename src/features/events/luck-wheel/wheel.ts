import { drift } from '#cells/drift'
import { Prop, toss } from '#cells/props'
import { Ease, Tween } from '#engine/tween'
import type { Component } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'

const PLACES = 8
const SLICE = 360 / PLACES
/** How far from the middle the prizes lie. */
export const FAR = 230
const ROUNDS = 5
/** It draws back, is thrown, runs out, and falls back from the rib that it nearly passed. */
const BACK = 300
const THROWN = 600
const RUNS = 4200
const SETTLES = 520
const NEARLY = 0.4 * SLICE
/** How far a rib bends the pointer before it lets go. */
const BEND = 16

const within = (turn: number) => ((turn % 360) + 360) % 360
/** Where it comes to rest with this place under the pointer: forward, and several times round. */
export const restFor = (turn: number, place: number) => turn + 360 * ROUNDS + within((1 - place) * SLICE - turn)

interface Parts {
  itemBox: Component
  pointer: Component
  joy: Component
  petals: Component
}
type Items = { [K in `item${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`]: Component }

/** An umbrella that is spun. Its prizes stay upright. */
export class Wheel {
  #turn = 0
  constructor(private readonly ui: Parts & Items) {
    drift(ui.petals, {
      skin: 'luckturn_json.petal',
      count: 14,
      pace: [1, 11],
      sway: 30,
      turn: 3,
      size: [0.55, 1.1],
    })
  }
  /** Its turning ends with it. */
  get destroyed() {
    return this.ui.itemBox.destroyed
  }
  get turn() {
    return this.#turn
  }
  set turn(value: number) {
    const passed = Math.floor(value / SLICE + 0.5) - Math.floor(this.#turn / SLICE + 0.5)
    if (passed) SoundMgr.play('tick')
    this.#turn = value
    const { itemBox, pointer } = this.ui
    itemBox.rotation = value
    for (let n = 1; n <= PLACES; n++) {
      const item = this.ui[`item${n as 1}`]
      // about its own middle
      const half = (item.width * item.scaleX) / 2
      const turn = ((n - 1) * SLICE * Math.PI) / 180
      const sin = Math.sin((-value * Math.PI) / 180)
      const cos = Math.cos((-value * Math.PI) / 180)
      item.rotation = -value
      item.position.set(FAR * Math.sin(turn) - half * cos + half * sin, -FAR * Math.cos(turn) - half * sin - half * cos)
    }
    const near = (within(value + SLICE / 2) % SLICE) / SLICE
    pointer.rotation = BEND * Math.max(0, (near - 0.7) / 0.3)
  }
  /** Ends with this place, 1 to 8, under the pointer; so does whoever stops it sooner. */
  roll(place: number, end: () => void) {
    const rest = restFor(this.turn, place)
    const whole = rest + NEARLY - this.turn
    // where it is let go, it is as fast as it then runs
    const thrown = whole * 0.16
    const run = Tween.get(this as Wheel)
      .to({ turn: this.turn - 14 }, BACK, Ease.sine.out)
      .to({ turn: this.turn + thrown }, THROWN, Ease.cubic.in)
      .to({ turn: rest + NEARLY }, RUNS, Ease.quartic.out)
      .to({ turn: rest }, SETTLES, Ease.back.out)
      .call(() => this.cheer())
      .wait(700)
      .call(end)
    return () => {
      run.stop()
      this.turn = within(rest)
    }
  }
  private cheer() {
    SoundMgr.play('burst')
    const fan = this.ui.joy.addChild(new Prop('luckturn_json.fan', 380))
    set(fan, { y: -FAR, tint: 0xffd25a, blendMode: 'add' })
    fan.scale.set(0.3)
    Tween.get(fan)
      .to({ scaleX: 1, scaleY: 1, rotation: 40 }, 400, Ease.cubic.out)
      .to({ rotation: 70, alpha: 0 }, 900)
      .call(() => fan.destroy())
    toss(this.ui.joy, ['luckturn_json.petal', 'luckturn_json.coin'], {
      y: -FAR,
      count: 34,
      size: 40,
      wide: 330,
      high: 190,
      fall: 700,
      ms: 1300,
    })
  }
}
