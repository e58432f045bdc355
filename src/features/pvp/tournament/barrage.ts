import { App, RandomUtils } from '#base'
import { Tween } from '#engine/tween'
import { type Box, Label } from '#kit'
import { set } from '#set'

const COLORS = ['#ffede0', '#5efab2', '#6fd1ff', '#ff6efd', '#ffe062']
/** What the crowd says anyway. */
const CHEERS = ['好枪法！', '这一战必胜', '押他准没错', '将军威武！', '精彩精彩', '下注下注', '谁能挡他？', '再来一回合', '巅峰见！']
/** In seconds, from the right edge until the longest has left. */
const FAST = 7
const SLOW = 16
const GONE = -1300

/** Short words of lookers-on drift over a place, in the order in which they came: one a second. */
export class BarrageDB {
  private readonly waiting = [...CHEERS]
  private timer = -1
  constructor(private readonly parent: Box) {
    this.play()
  }
  play() {
    this.timer = App.timer.doLoop(1000, this.randomCaption, this, null, this.timer)
  }
  addBarrageToPool(caption: string) {
    this.waiting.push(caption)
  }
  /** None waits, and none is on its way. */
  checkIsEmpy = () => !this.waiting.length && !this.parent.numChildren
  private randomCaption() {
    const text = this.waiting.shift()
    if (text !== undefined) this.showCaptionAnim(text)
  }
  showCaptionAnim(text: string) {
    const { width, height } = this.parent
    const color = COLORS[RandomUtils.random(0, COLORS.length - 1)]!
    const look = {
      styleName: 'count' as const,
      text,
      color,
      size: 26,
      stroke: '0x3c1008,2',
      x: width - 100,
      y: Math.random() * (height - 40),
    }
    this.captionMove(this.parent.ac(set(new Label(), look)))
  }
  private captionMove(caption: Label) {
    const seconds = RandomUtils.random(FAST, SLOW)
    Tween.get(caption)
      .to({ x: GONE }, seconds * 1000)
      .call(() => caption.destroy())
  }
  /** Those on their way go on. */
  destroy() {
    App.timer.clearTimer(this.timer)
  }
}
