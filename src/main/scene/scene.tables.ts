import { defineTable } from '#state'

/** Rows of the sound table, by place: the city, a battle, the recruitment. The battle field has the music of its map. */
export const MUSIC: Readonly<Record<number, number>> = { 2: 7, 3: 8, 4: 11 }

/** What somebody says during an idle fight. */
export interface TalkRow {
  /** 2 when the first blow falls, 3 when all foes have fallen, 4 a moment after the first blow. */
  talkType: number
  /** 1: the player's lead hero; else the foe whose look `id` names, or any for "0". A foe who speaks last runs away. */
  camp: number
  des: string
  id: string
}
/** Whom the idle heroes meet: looks to choose from, those of small ones who come along, and how many; 0 leaves that to chance. */
export const { getOnHook } = defineTable<{ resF: string[]; resS?: string[]; talk?: TalkRow[]; fighterNum: number }>()('onHook')
/** Chapters of the story: how they end, and with whom one can meet in them. `next`: who comes right after. */
export const { getMainInsCha } = defineTable<{ name: string; des: string; caseId: { id: number; next: number }[] }>()('mainInsCha')
