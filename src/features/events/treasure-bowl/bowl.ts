import { drift } from '#cells/drift'
import { Prop, toss } from '#cells/props'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import './treasure-bowl.pictures'

const W = 540
const H = 380
/** The middle of its rim. */
const MOUTH = { x: W / 2, y: 96 }
/** Its surface rises first, then a heap grows from it. */
const DEEP = 34
const BRIM = 4
const LOW = 30
const HIGH = -186
const HEAPS = 0.25

/** A bowl in which treasure gathers: the fuller it is, the higher its heap. */
export class TreasureBowl {
  private readonly stage = new Display()
  private readonly heap = new Prop('jbp_json.heap', 456, 330, [0.5, 0])
  private readonly bed = new Prop('jbp_json.bed', 456, 112)
  private readonly glow = new Prop('jbp_json.soft', 640)
  private readonly joy = new Display()
  #share = 0
  constructor(host: Display) {
    const { stage, heap, bed, glow, joy } = this
    drift(host, {
      skin: 'jbp_json.bubble',
      count: 10,
      pace: [0.2, -9],
      sway: 12,
      size: [0.5, 1.1],
    })
    host.addChild(stage)
    stage.position.set((host.width - W) / 2, host.height - H)
    glow.blendMode = 'add'
    glow.tint = 0xffd98a
    glow.position.set(MOUTH.x, MOUTH.y - 40)
    Tween.get(glow, { loop: true }).to({ alpha: 0.75 }, 1800, Ease.sine.inOut).to({ alpha: 0.4 }, 1800, Ease.sine.inOut)
    // what lies below the rim stays in the bowl
    const room = new Display()
    room.scrollRect = { x: 0, y: -400, width: W, height: 400 + MOUTH.y + 60 }
    room.position.set(0, -400)
    room.addChild(bed)
    room.addChild(heap)
    heap.x = bed.x = MOUTH.x
    this.share = 0
    const prop = (skin: 'jbp_json.back' | 'jbp_json.front') => new Prop(skin, W, H, [0, 0])
    for (const one of [glow, prop('jbp_json.back'), room, prop('jbp_json.front'), joy]) stage.addChild(one)
  }
  /** What runs ends with it. */
  get destroyed() {
    return this.stage.destroyed
  }
  /** How full it is, from 0 to 1. */
  get share() {
    return this.#share
  }
  set share(value: number) {
    this.#share = value
    const { heap, bed } = this
    bed.visible = value > 0
    bed.y = MOUTH.y + DEEP + (BRIM - DEEP) * Math.min(1, value / HEAPS)
    heap.visible = value > HEAPS
    heap.y = MOUTH.y + LOW + ((HIGH - LOW) * (value - HEAPS)) / (1 - HEAPS)
  }
  /** More is put in: it rains into the bowl, and the heap grows. */
  fill(share: number, end = () => {}) {
    SoundMgr.play('draw')
    const rain = { x: MOUTH.x, y: -460, count: 30, size: 46, wide: 150, high: 0, fall: 540, ms: 620, spread: 700 }
    toss(this.joy, ['jbp_json.coin'], rain)
    const run = Tween.get(this as TreasureBowl)
      .wait(420)
      .to({ share }, 900, Ease.back.out)
      .call(end)
    return () => {
      run.stop()
      this.share = share
    }
  }
  /** What is taken out leaps from it. */
  pour(share: number) {
    SoundMgr.play('burst')
    const leap = { x: MOUTH.x, y: MOUTH.y - 60, count: 46, size: 50, wide: 330, high: 300, fall: 460, ms: 1100, spread: 500 }
    toss(this.joy, ['jbp_json.coin', 'jbp_json.ingot', 'jbp_json.jade'], leap)
    const run = Tween.get(this as TreasureBowl).to({ share }, 900, Ease.cubic.inOut)
    return () => {
      run.stop()
      this.share = share
    }
  }
}
