import { drift } from '#cells/drift'
import { Prop, toss } from '#cells/props'
import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import { set } from '#set'
import './wulin-treasure.pictures'

export const POSTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const
/** Row by row, from the far shore to the near one: where the tops are, how far apart, how large. */
const ROWS = [
  [150, 172, 0.76],
  [306, 192, 0.87],
  [476, 212, 0.98],
  [660, 232, 1.09],
] as const
/** The way leads to and fro over the rows, and from the last post back to the first. */
export const placeOf = (post: number) => {
  const row = Math.floor((post - 1) / 3)
  const [y, apart, size] = ROWS[row]!
  const across = ((post - 1) % 3) - 1
  const way = row % 2 ? -1 : 1
  return { x: 356 + way * across * apart + way * 12, y: y + (across ? 10 : -14), size }
}

/** How long a leap takes at first, and at last; the way between has so many leaps at least. */
const FAST = 120
const SLOW = 460
const LEAPS = 9
/** Every leap on the way to a post, with its time: ever slower. */
export const leapsTo = (from: number, post: number) => {
  const count = LEAPS + ((((post - from - LEAPS) % POSTS.length) + POSTS.length) % POSTS.length)
  return Array.from({ length: count }, (_, i) => ({
    post: ((from + i) % POSTS.length) + 1,
    ms: Math.round(FAST + (SLOW - FAST) * ((i + 1) / count) ** 2.2),
  }))
}

const HIGH = 90
/** Somebody who leaps over the posts. Its own point is where he stands. */
class Leaper extends Display {
  from = { x: 0, y: 0, size: 1 }
  to = { x: 0, y: 0, size: 1 }
  readonly #body = this.addChild(new Prop('wulinTreasure_json.hero', 232, 220, [0.46, 0.9]))
  #share = 1
  get share() {
    return this.#share
  }
  set share(t: number) {
    this.#share = t
    const { from, to } = this
    const size = from.size + (to.size - from.size) * t
    this.position.set(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t - HIGH * 4 * t * (1 - t) * size)
    this.scale.set(size * (to.x < from.x ? -1 : 1), size)
    this.#body.rotation = 16 * Math.sin(2 * Math.PI * t)
  }
}

interface Parts {
  leaves: Display
  leaps: Display
}
export class Leaps {
  private at = 1
  private readonly who = new Leaper()
  constructor(private readonly ui: Parts) {
    drift(ui.leaves, {
      skin: 'wulinTreasure_json.leaf',
      count: 12,
      pace: [2, 12],
      sway: 40,
      turn: 4,
      size: [0.5, 1],
    })
    ui.leaps.addChild(this.who)
    this.stand(this.at)
  }
  private stand(post: number) {
    this.at = post
    this.who.from = this.who.to = placeOf(post)
    this.who.share = 1
  }
  /** Ends with him on this post; so does whoever stops it sooner. */
  run(post: number, end: () => void) {
    const { who } = this
    const way = Tween.get(who)
    for (const leap of leapsTo(this.at, post))
      way
        .call(() => {
          who.from = who.to
          who.to = placeOf(leap.post)
          who.share = 0
          SoundMgr.play('tick')
        })
        .to({ share: 1 }, leap.ms, Ease.sine.inOut)
    way
      .call(() => this.cheer(post))
      .wait(900)
      .call(end)
    return () => {
      way.stop()
      this.stand(post)
    }
  }
  private cheer(post: number) {
    this.at = post
    SoundMgr.play('burst')
    const { x, y, size } = placeOf(post)
    const ring = this.ui.leaps.addChildAt(new Prop('wulinTreasure_json.ring', 240), 0)
    set(ring, { x, y, scaleX: 0.2, scaleY: 0.06, tint: 0xfff0b0, blendMode: 'add' })
    Tween.get(ring)
      .to({ scaleX: 2 * size, scaleY: 0.6 * size, alpha: 0 }, 700, Ease.cubic.out)
      .call(() => ring.destroy())
    toss(this.ui.leaps, ['wulinTreasure_json.leaf', 'wulinTreasure_json.coin'], {
      x,
      y,
      count: 26,
      size: 44,
      wide: 240,
      high: 200,
      fall: 240,
      ms: 1100,
    })
  }
}
