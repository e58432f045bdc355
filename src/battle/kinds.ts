// What features say of their fights. Nothing in this folder knows them by name.
import type { Item } from '#state/items'
import type { BattleCacheData } from './entry'
import type { BattleRecord, Fighter } from './events'
import type { ArrayingViewVO } from './formation/arraying-vo'

/** What a result tells besides the best hero and the rewards of its record. */
export interface News {
  /** Over it, in place of the kind's title. */
  title?: string
  /** Further rewards. */
  rewards?: readonly Item[]
  /** What counts in place of rewards, such as damage done. With it nobody loses. */
  lines?: readonly string[]
  /** It is more than ever before. */
  isRecord?: boolean
  /** How far it is to the next level. */
  progress?: readonly [value: number, target: number]
  /** What the fight asked for. */
  limits?: readonly { text: string; isMet: boolean }[]
  /** What stays for good. */
  attrs?: readonly Item[]
  /** What a defeat has changed for both sides. `word`: what is counted, if not points. */
  scores?: readonly { name: string; word?: string; before: number; after: number }[]
}
/** A prize that comes nearer while the fight goes on. */
export interface Prize extends Item {
  text: string
  isReady: boolean
  /** Where it can be taken. */
  tap?: () => void
}

/** What a feature says of one kind of fight. Whatever it leaves out is as usual. */
export interface FightKind {
  /** What the formation editor and the result call it. */
  title?: string
  /** The function of the game to which it belongs. */
  func?: number

  // ---- Before it
  /** How the formation editor opens. Whoever opens it may say more. */
  editor?: () => Partial<ArrayingViewVO>
  /** Heroes whom the feature lends stand in the lineup that the server keeps; elsewhere their places are empty there. */
  keepsLent?: boolean
  /** Its lineup has a tab where the player edits all that he keeps. */
  isListed?: boolean
  /** The player wants no more of it than the result. */
  isSkipped?: () => boolean

  // ---- While it goes on
  /** Its record is here, and will be shown next. */
  begins?: (record: BattleRecord) => void
  /** The most damage that the player has done until now, where that counts: the server may tell what is new before he has seen how it ends. */
  best?: () => number | undefined
  /** Whom the player fights, or the names of both sides. Left out: whom the record names, else the first who stands there. */
  enemy?: (entry: BattleCacheData) => string | readonly [left: string, right: string] | undefined
  /** The hero whose head stands beside the enemy's name. */
  face?: (entry: BattleCacheData) => number | undefined
  /** The camps that bring the player's side its bonus, hero by hero. Left out: those of his own heroes. */
  camps?: (entry: BattleCacheData, heroes: readonly Fighter[]) => readonly (number | undefined)[] | undefined
  /** Heroes begin with the life that earlier fights have left them. */
  wounds?: boolean
  /** A row of the grounds for fights between players. */
  ground?: number
  /** Large letters that come and go as it begins. */
  opening?: (entry: BattleCacheData) => string
  /** A line over the fight, and a bar behind it from 0 to 1. `damage`: what the enemy has taken. */
  status?: (entry: BattleCacheData, damage: number) => { text: string; share?: number }
  prize?: (entry: BattleCacheData) => Prize | undefined
  /** A button over the fight, to something that counts in it. */
  tool?: { label: string; open: () => void }
  /** Said at the way out. */
  hint?: () => string | undefined
  /** Whether the screen offers to skip it. */
  skip?: () => boolean
  /** Whether a tap on that does so; if not, it says why. */
  maySkip?: () => boolean
  /** It wouldn't yet: the button bears a padlock. */
  isBarred?: () => boolean
  /** Whoever left it couldn't come back: its screen shows no way out. */
  isClosed?: boolean
  /** What becomes of it when the player has left. Left out: it goes on unseen, for ten seconds at most. */
  unseen?: 'ends'
  /** The main screen's tab to which the way out leads, if not the city. */
  tab?: number

  // ---- After it
  /** The server's record is kept until the feature forgets it. */
  isKept?: boolean
  /** Of its fights the player chooses one to see again. Else he sees all of them, one after the other. */
  isChosen?: boolean
  /** Tells how it ended, in place of the usual screens, and sends `BATTLE_END` at last. */
  result?: (entry: BattleCacheData) => void
  /** What tells a victory, where it isn't the usual screen. */
  success?: 'BattleSuccessTowerView' | 'BattleImmortalPalaceSuccessView'
  news?: (entry: BattleCacheData) => News
  /** What a loser could do better, where it doesn't help to raise his own heroes: no way to that is offered then. */
  advice?: string
  /** `BATTLE_END` comes when a victory shows, not when it closes. */
  endsAtOnce?: boolean
  /** Against whom it goes on. */
  next?: (entry: BattleCacheData) => string | number | undefined
  /** It goes on by itself. */
  isAutomatic?: (entry?: BattleCacheData) => boolean
  /** Leads back to where it began. */
  home?: () => void
}

const kinds = new Map<number, FightKind>()
/** What is known of the kinds of battle. */
export const fights = {
  add: (kind: number, of: FightKind) => void kinds.set(kind, of),
  of: (kind: number): FightKind => kinds.get(kind) ?? {},
  /** Those of which something holds. */
  which: (holds: (of: FightKind) => boolean) => [...kinds].flatMap(([kind, of]) => (holds(of) ? [kind] : [])).sort((a, b) => a - b),
}
/** What a result tells. Who sees a fight again gains nothing by it, and may have been its other side. */
export const newsOf = (entry: BattleCacheData): News => (!entry.isRePlay && fights.of(entry.type).news?.(entry)) || {}
/** Nobody loses where damage alone counts. */
export const isLost = (entry: BattleCacheData) => entry.result === 0 && !newsOf(entry).lines
