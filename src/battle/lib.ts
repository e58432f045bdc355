/** How far figures walk in 33 milliseconds, in points. */
export class EntityMgr {
  monsterSpeed = 6
  playerSpeed = 6
  /** To close up with the others, and to catch up from afar. */
  playerAdjustSpeed = 8
  playerAdjustSpeed2 = 10
  playerEscSpeed = 12
}
export const Lib = { entity: new EntityMgr() }
