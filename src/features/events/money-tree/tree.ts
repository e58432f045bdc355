import { Prop, toss } from '#cells/props'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import './money-tree.pictures'

/** Where the crown is held, as a share of the tree, and where strings hang from it. */
const HOLD = [0.5, 0.56] as const
const W = 700
const H = 820
const STRINGS = [
  [-292, -36],
  [-214, -16],
  [-128, -60],
  [-44, -58],
  [48, -62],
  [132, -56],
  [212, -4],
  [286, -26],
] as const
const SWINGS = 5
const SWING = 190

/** A tree that is shaken: its crown swings and sheds coins. It is as large as its stage allows. */
export class MoneyTree {
  private readonly crown = new Prop('luckGold_json.crown', W, H, [...HOLD])
  private readonly strings = STRINGS.map(([x, y]) => {
    const one = new Prop('luckGold_json.hung', 50, 130, [0.5, 0])
    one.position.set(x, y)
    return one
  })
  private readonly stage = new Display()
  constructor(host: Display) {
    const { stage, crown } = this
    host.addChild(stage)
    stage.position.set(host.width / 2, host.height)
    stage.scale.set(Math.min(1.04, host.height / H))
    stage.addChild(new Prop('luckGold_json.stem', W, H, [0.5, 1]))
    crown.position.set(0, -H * (1 - HOLD[1]))
    stage.addChild(crown)
    for (const [i, one] of this.strings.entries()) {
      this.crown.addChild(one)
      // a breath of wind, so slow that nobody counts on it
      Tween.get(one, { loop: true })
        .to({ rotation: 5 }, 1500 + 130 * i, Ease.sine.inOut)
        .to({ rotation: -5 }, 1500 + 130 * i, Ease.sine.inOut)
    }
  }
  /** Once, or ten times in one go. Whoever stops it finds the tree at rest. */
  shake(times: number, end: () => void) {
    const { crown } = this
    const wide = times > 1 ? 6 : 3.6
    SoundMgr.play('draw')
    const sway = Tween.get(crown)
      .to({ rotation: -wide * 0.7 }, 220, Ease.sine.out)
      .call(() => this.rain(times > 1 ? 70 : 22))
    for (let i = 0; i < SWINGS; i++) sway.to({ rotation: (i % 2 ? -wide : wide) * (1 - i / SWINGS) }, SWING, Ease.sine.inOut)
    sway.to({ rotation: 0 }, SWING, Ease.sine.out).wait(500).call(end)
    for (const [i, one] of this.strings.entries())
      Tween.get(one)
        .to({ scaleY: 1.16 }, 200 + 20 * i)
        .to({ scaleY: 0.9 }, 160)
        .to({ scaleY: 1 }, 200 + 60 * (i % 3), Ease.back.out)
    return () => {
      sway.stop()
      crown.rotation = 0
    }
  }
  private rain(count: number) {
    SoundMgr.play('burst')
    toss(this.stage, ['luckGold_json.coin'], { y: -H * 0.58, count, size: 46, wide: 320, high: 40, fall: 560, ms: 900, spread: 14 * count })
  }
}
