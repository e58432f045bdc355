import { getFightRes } from '#battle/battle.tables'
import type { Point } from '#engine/display'
import { EffectPlayer } from '#media'
import type { Play } from './play'

/** Pictures a second of a clip without a row, at half the normal speed. */
const RATE = 20
const BY_FILM = 2

/** A clip of a fight: as fast as the fight, and gone with it. */
export class BattleEffectPlayer extends EffectPlayer {
  /** Shows a lasting state: hidden while its bearer moves. */
  isBuff = false
  constructor(
    private readonly fight: Play,
    times: number,
    name: string,
  ) {
    const { frameRate = RATE, scal = 1, image = 1 } = getFightRes(name) ?? {}
    super(times, frameRate)
    this.touch = 'none'
    this.type = BY_FILM
    this.autoDestroy = times > 0
    this.timeScale = fight.speed / 2
    this.scale.set(scal * image, scal)
    this.url = name
  }
  /** Flies there and is gone. It strikes at the end, or at that share of its way. */
  moveTo(from: Point, to: Point, strike: () => void, rotates = false, speed = 800, share = 1) {
    const [x, y] = [to.x - from.x, to.y - from.y]
    const time = 3 * Math.floor((Math.hypot(x, y) / speed) * 1000)
    this.position.set(from.x, from.y)
    if (rotates) this.rotation = (Math.atan2(y, x) * 180) / Math.PI + 90 // painted pointing up
    this.fight.move(this as EffectPlayer).to({ x: to.x, y: to.y }, time / this.fight.speed)
    this.fight.after(time, () => this.destroy())
    this.fight.after(time * share, strike)
  }
}
