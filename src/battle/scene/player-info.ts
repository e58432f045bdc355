/** Whom a figure shows. */
export interface PlayerInfo {
  /** The model of a hero, and of a monster. */
  key?: string
  rid?: string
  name?: string
  camp?: number
  quality?: number
  level?: number
  career?: number
  /** A figure in a window. */
  isUI?: boolean
  posType?: number
  sex?: number
  head?: string
  playerId?: number
  entityId?: number
  titleId?: number
  mountId?: number
  equipId?: number
  /** Of the idle fight: the skill, and from how far it strikes. */
  skillVO?: object
  atkDis?: number
  isFight?: boolean
  monsterId?: number
  owner?: number
  hp?: number
}
