import { sideOf } from '#battle/battle-type'
import { BattleAttrType, type EffectResult } from '#battle/events'
import { places, rowOf } from '#battle/places'
import type { BattleScene } from '#battle/scene/battle-scene'
import type { Figure } from '#battle/scene/figure'
import type { Play } from './play'

/** The fight on the screen, for whatever shows there. */
export class Field {
  constructor(
    private readonly now: {
      readonly play: Play
      readonly scene?: BattleScene
      /** Who acts. */
      readonly unitId: number
    },
  ) {}
  get play() {
    return this.now.play
  }
  get scene() {
    return this.now.scene
  }
  /** Whoever acts, unless he has no figure. */
  get caster() {
    return this.figure(this.now.unitId)
  }
  get casterSide() {
    return sideOf(this.now.unitId)
  }
  figure = (unitId: number) => this.scene?.getEntity(unitId)

  /** Whose life an effect changes, once for each time. */
  struck = ({ events }: EffectResult) =>
    events.flatMap(({ type, unitId }) => (type === BattleAttrType.HP ? (this.figure(unitId) ?? []) : []))
  /** The foremost of them, but never who acts. */
  front(result: EffectResult): Figure | undefined {
    const others = this.now.unitId > 0 ? this.struck(result).filter((one) => one !== this.caster) : []
    const first = Math.min(...others.map(({ fightDataVO }) => fightDataVO.position))
    return others.findLast(({ fightDataVO }) => fightDataVO.position === first) ?? this.figure(result.events[0]?.unitId ?? 0)
  }
  /** The rows in which they stand, by their middles. */
  rows(result: EffectResult) {
    const all = this.struck(result).map(({ fightDataVO: { position, unitId } }) => ({ row: rowOf(position), side: sideOf(unitId) }))
    return all.filter(({ row }, i) => all.findIndex((one) => one.row === row) === i).map(({ row, side }) => places.row(3 * row + 1, side))
  }
}
