import { GameEntity } from '#battle/scene/game-entity'
import { SceneUtil } from '#battle/scene/scene-util'
import type { Point } from '#engine/display'
import { GD } from '#state'

/** How an idle fighter strikes: with a blade where he stands, or from afar. */
export interface SceneSkill {
  res: string
  isNear: boolean
  /** From afar: falls on the foe, or flies there. */
  moveType?: 1 | 2
}
const BLADE: SceneSkill = { res: 'GJ1025_1', isNear: true }
const SKILLS: Record<number, SceneSkill> = {
  3: { res: 'GJ1024_1', isNear: false, moveType: 1 },
  4: { res: 'GJ1027_1', isNear: false, moveType: 1 },
  5: { res: 'GJ1028_1', isNear: false, moveType: 2 },
}
/** By kind of fighting: strategists, mages and rangers keep their distance. */
export const getSkillVO = (fightType = 0) => SKILLS[fightType] ?? BLADE

/** Who takes part in the idle fight. */
export class Walker extends GameEntity {
  /** Where he strikes next; changed by the fight alone. */
  target?: Walker
  attack = 0
  hp = 0
  skill = BLADE
  /** By the fight's own clock. */
  readyAt = 0
  private goal?: Point & { speed: number }

  constructor(
    override id: string,
    readonly isHero: boolean,
    size: number,
  ) {
    super()
    this.scal = size
    this.renderable = false // a shadow alone would show before its body has come
    this.body.loadComplete = () => {
      this.renderable = true
    }
  }
  get isStanding() {
    return !this.goal
  }
  /** `speed`: in points a step. */
  walkTo(x: number, y: number, speed: number, action: number = GD.Run) {
    if (Math.hypot(x - this.x, y - this.y) < speed) return this.stand()
    this.goal = { x, y, speed }
    this.act(action, SceneUtil.getDirByParam(this.x, this.y, x, y))
  }
  stand() {
    this.goal = undefined
    if (this.action !== GD.Idle) this.setAction(GD.Idle)
  }
  /** What he does already isn't begun anew. */
  act(action: number, direction: number) {
    if (action !== this.action || direction !== this.direction) this.changeActionAndDirection(action, direction)
  }
  step() {
    if (!this.goal) return
    const { x, y, speed } = this.goal
    const far = Math.hypot(x - this.x, y - this.y)
    if (far <= speed) {
      this.position.set(x, y)
      return this.stand()
    }
    this.position.set(this.x + ((x - this.x) / far) * speed, this.y + ((y - this.y) / far) * speed)
  }
  /** Bodies that nobody sees don't move. */
  show(isSeen: boolean) {
    if (isSeen === !!this.body.parent) return
    if (isSeen) this.inner.addChild(this.body)
    else this.body.removeFromParent()
  }
}
