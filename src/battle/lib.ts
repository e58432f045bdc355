/** How far figures walk in 33 milliseconds, in points. */
export class EntityMgr {
  monsterSpeed = 4
  playerSpeed = 6
  /** To close up with the others, and to catch up from afar. */
  playerAdjustSpeed = 8
  playerAdjustSpeed2 = 12
  playerEscSpeed = 10
}
export const Lib = { entity: new EntityMgr() }
