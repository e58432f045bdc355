import { facing, type Side, sideOf } from '#battle/battle-type'
import type { Fighter } from '#battle/events'
import { places } from '#battle/places'
import type { Holdable } from '#battle/playback/play'
import { Display } from '#engine/display'
import { set } from '#set'

export interface SkillShout {
  rid?: string
  isSelf: boolean
  refId: number
  skinId: number
  skillTab: { floatType?: string }
  callBack?: () => void
  actType: number
}
/** What a fight asks of its figures. It changes `hp` and `maxHp` of `fightDataVO`, which is the figure's own, and then tells it. */
export interface Figure extends Display, Holdable {
  fightDataVO: Fighter
  /** Its model. */
  rid: string
  setDir(dir: number): void
  setAction(action: number, times?: number, jumpFrame?: number): void
  /** How fast it plays. */
  setPace(pace: number): void
  initHp(hp: number, maxHp: number): void
  hpChange(immediate?: boolean): void
  addBuff(buff: number): void
  updateBuffNum(buff: number, count: number): void
  removeBuff(buff: number): void
  getBuffCountObj(): { buffId: number; num: number }[] | undefined
  showBuffs(): void
  hideBuffs(): void
  /** Under the body, and between body and head. */
  addBuffEffect(clip: Display): void
  addEffectToMidlayer(clip: Display): void
  showSkillName(skill: SkillShout): void
  /** He has come to another place. */
  placeSkillName(): void
  hideSkillName(): void
  showEntityHead(visible: boolean): void
  setEntityHeadAlpha(alpha: number): void
}

/** A figure without a picture: fights can be played with it where nothing is drawn. */
export class PlainFigure extends Display implements Figure {
  rid = ''
  held = false
  private readonly counts = new Map<number, number>()
  constructor(public fightDataVO: Fighter) {
    super()
  }
  setDir() {}
  setAction() {}
  setPace() {}
  initHp(hp: number, maxHp: number) {
    set(this.fightDataVO, { hp: Math.max(0, hp), maxHp })
  }
  hpChange() {}
  addBuff(buff: number) {
    this.counts.set(buff, 1)
  }
  updateBuffNum(buff: number, count: number) {
    this.counts.set(buff, count)
  }
  removeBuff(buff: number) {
    this.counts.delete(buff)
  }
  getBuffCountObj() {
    return [...this.counts].map(([buffId, num]) => ({ buffId, num }))
  }
  showBuffs() {}
  hideBuffs() {}
  addBuffEffect(clip: Display) {
    this.addChild(clip)
  }
  addEffectToMidlayer(clip: Display) {
    this.addChild(clip)
  }
  showSkillName() {}
  placeSkillName() {}
  hideSkillName() {}
  showEntityHead() {}
  setEntityHeadAlpha() {}
}

export const homeOf = ({ unitId, position }: Fighter) => places.cell(position, sideOf(unitId))
/** Puts a figure where it belongs, looking at the enemy. */
export const takePlace = (figure: Figure, side: Side = sideOf(figure.fightDataVO.unitId)) => {
  const { x, y } = homeOf(figure.fightDataVO)
  figure.position.set(x, y)
  figure.setDir(facing(side))
}
