import { PLAYER, sideOf } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import type { Fighter } from '#battle/events'
import { Display } from '#engine/display'
import { DB } from '#state/db'
import { type Figure, homeOf, PlainFigure, takePlace } from './figure'

/** How figures are made. */
export const figures = { make: (fighter: Fighter): Figure => new PlainFigure(fighter) }

/** The figures of one report on the ground of the battle screen, in three layers: under the darkness, above it, on top of all. */
export class BattleScene {
  readonly rootContainer = new Display()
  readonly rootUpContainer = new Display()
  readonly rootTopContainer = new Display()
  private readonly all = new Map<number, Figure>()
  private copies: Figure[] = []
  private pace = 1

  constructor(entry: BattleCacheData, info: Display, infoUp: Display, infoTop: Display) {
    info.addChild(this.rootContainer)
    infoUp.addChild(this.rootUpContainer)
    infoTop.addChild(this.rootTopContainer)
    const fighters = entry.report.fighters.map((fighter) => {
      const [hp, maxHp] = DB.ins.battleDB.getEntityHp(entry, fighter.unitId)
      return { ...fighter, hp, maxHp } // its own: the record must stay as it came
    })
    // Who stands lower stands in front.
    for (const fighter of fighters.sort((a, b) => homeOf(a).y - homeOf(b).y)) {
      const figure = figures.make(fighter)
      this.all.set(fighter.unitId, figure)
      this.rootContainer.addChild(figure)
      takePlace(figure)
      figure.initHp(fighter.hp, fighter.maxHp)
    }
  }
  get figures() {
    return [...this.all.values()]
  }
  /** Who stands lower stands in front; the fallen lie behind. */
  sort() {
    const depth = ({ fightDataVO }: Figure) => (fightDataVO.hp > 0 ? homeOf(fightDataVO).y : -1)
    for (const layer of [this.rootContainer, this.rootUpContainer])
      for (const figure of this.figures.filter(({ parent }) => parent === layer).sort((a, b) => depth(a) - depth(b))) layer.addChild(figure)
  }
  getEntity = (unitId: number) => this.all.get(unitId)
  showAllEnityHead(visible: boolean) {
    for (const figure of this.all.values()) figure.showEntityHead(visible)
  }

  /** All move as fast as the fight. */
  setPace(pace: number) {
    this.pace = pace
    for (const figure of [...this.all.values(), ...this.copies]) figure.setPace(pace)
  }

  /** Copies of an attacker who strikes several at once. They show once they are told where. */
  copyEntitys(figure: Figure, count: number, _isOwn?: boolean) {
    this.removeCopies(this.copies)
    this.copies = Array.from({ length: count }, () => {
      const copy = figures.make({ ...figure.fightDataVO })
      takePlace(copy)
      copy.visible = false
      copy.setPace(this.pace)
      return figure.parent!.addChild(copy)
    })
  }
  getCopyEntitys = (isOwn: boolean) => this.copies.filter(({ fightDataVO }) => (sideOf(fightDataVO.unitId) === PLAYER) === isOwn)
  disappearCopyEntitys(isOwn: boolean) {
    this.removeCopies(this.getCopyEntitys(isOwn))
  }
  private removeCopies(gone: readonly Figure[]) {
    this.copies = this.copies.filter((one) => !gone.includes(one))
    for (const copy of gone) copy.destroy()
  }

  destroy() {
    for (const figure of [...this.all.values(), ...this.copies]) figure.destroy()
    for (const layer of [this.rootContainer, this.rootUpContainer, this.rootTopContainer]) layer.destroy()
    this.all.clear()
    this.copies = []
  }
}
