import { defineTable, type Item } from '#state'

/** A hero's biography: its volumes, in order. */
export interface Biography {
  contain: number[]
}
/** The biographies of one tab, by hero. */
export const { getMyType, getMyTypeFighter, myTypeRows } = defineTable<{
  type: number
  fighter: Record<number, Biography>
}>()('myType', 'fighter')

export interface Chapter {
  nameChapter: string
  /** For all its stages. */
  reward: Item[]
  /** Its stages, in order. */
  contain: number[]
}
/** A volume. */
export const { getMythChapter, getMythChapterChapter } = defineTable<{ writings: number; chapter: Record<number, Chapter> }>()(
  'mythChapter',
  'chapter',
)
/** `score`: from which the level is reached. */
export const { getMyLv, myLvRows } = defineTable<{ lv: number; score: number; reward: Item[]; attr: Item[] }>()('myLv')
/** What each stage of a hero's biography gives for good. */
export const { getMythFighterAttr, mythFighterAttrRows } = defineTable<{ fighter: number; mythIns: Record<number, { attr: Item[] }> }>()(
  'mythFighterAttr',
)
/** A stage. */
export interface MythIns {
  name: string
  /** The hero whose head stands for those who hold it. */
  icon: number
  battleId: number
  /** What it asks of the team, and what else is asked for the extra rewards: rows of `getDefeatCondition`. */
  condition: number[]
  extraCondition: number[]
  /** What a victory brings, and what more once all is met: "[kind,id,count];…" */
  rewardCli: string
  extraRewardCli: string
  /** For good, once everything asked for is met. */
  extraAttr: Item[]
}
export const { getMythIns } = defineTable<MythIns>()('mythIns')
