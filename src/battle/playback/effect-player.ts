import { EffectPlayer } from '#media'
import type { Play } from './play'

/** A clip of a fight: as fast as the fight, and gone with it. */
export class BattleEffectPlayer extends EffectPlayer {
  /** Shows a lasting state: hidden while its bearer moves. */
  isBuff = false
  startPos?: { x: number; y: number }
  endPos?: { x: number; y: number }
  constructor(
    private readonly fight: Play,
    times: number,
    name: string,
    rate = 12,
  ) {
    super(times, rate)
    this.touch = 'none'
    this.autoDestroy = times > 0
    this.timeScale = fight.speed / 2
    this.url = name
  }
  /** Flies to its end and is gone. */
  moveTo(arrive?: () => void, rotates = false, speed = 800) {
    const { startPos: from, endPos: to } = this
    if (!from || !to) return arrive?.()
    const [x, y] = [to.x - from.x, to.y - from.y]
    const time = 3 * Math.floor((Math.hypot(x, y) / speed) * 1000)
    this.position.set(from.x, from.y)
    if (rotates) this.rotation = (Math.atan2(y, x) * 180) / Math.PI + 90 // painted pointing up
    this.fight.move(this as EffectPlayer).to({ x: to.x, y: to.y }, time / this.fight.speed)
    this.fight.after(time, () => {
      this.destroy()
      arrive?.()
    })
  }
}
