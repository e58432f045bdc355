import { getNpcNew } from '#battle/battle.tables'
import type { Fighter } from '#battle/events'
import { tallness } from '#battle/places'
import { getFighter } from '#play/players'
import { DB } from '#state/db'
import { figures } from './battle-scene'
import { MonsterEntity } from './game-entity'

/** Figures are drawn for screens held in the hand, and larger where there is room. */
const size = () => 1.42 + 0.26 * tallness()
/** What the table of heroes or that of their foes says of a fighter. */
export const rowOf = (refId: number) => getFighter(refId) ?? getNpcNew(refId)
export const modelOf = (refId: number, skinId = 0) => DB.ins.fighterSkinDB?.getSkinRes(refId, skinId, 2) || 'bing'

/** A fighter as the battle screen shows him. */
export const makeFighter = (fighter: Fighter) => {
  const figure = new MonsterEntity()
  const { refId, skinId, level } = fighter
  const { name = '', camp = 0 } = rowOf(refId) ?? {}
  figure.fightDataVO = fighter
  figure.scal = size()
  figure.setEntityInfo({ key: modelOf(refId, skinId), name, camp, level }, true)
  figure.head!.setNameHeadVisible(false)
  return figure
}
figures.make = makeFighter
