import { defineTable, type Item } from '#state'

/** What runs now. `type`: its theme; the rest are rows of its tabs' own tables, 0 where it has none. */
export const { getSubjectActivity } = defineTable<{
  type: number
  subId1: number
  subId2: number
  subId3: number
  subId4: number
  subId5: number
  subId6: number
}>()('subjectActivity')

/** Lucky bags by kind. After `num` of them at most the first prize is in one. */
export const { getSubjectActivityFD } = defineTable<{
  name: string
  type: Record<number, { name: string; cost: Item[]; num: number; lib: number }>
}>()('subjectActivityFD')
export const { getSubjectActivityFDLib } = defineTable<{ subId: Record<number, { label: string; reward: Item[] }> }>()(
  'subjectActivityFDLib',
)

export const { getSubjectActivityBox } = defineTable<{ name: string; boxId: number; cost: Item[] }>()('subjectActivityBox')
/** What lies in the boxes, one thing in each. Of type 2 is what the player has chosen out of `select`. */
export const { getSubjectActivityBoxLib } = defineTable<{
  select: (Item & { select: number })[]
  subId: Record<number, { type: 1 | 2; reward: Item[] }>
}>()('subjectActivityBoxLib')

/** A road, chapter by chapter. */
export const { getSubjectActivityAssist } = defineTable<{ name: string; chapter: number[] }>()('subjectActivityAssist')
export const { getSubjectActivityAssistC } = defineTable<{
  name: string
  icon: number
  chapterAward: Item[]
  /** `power`: the fight value that it asks for. */
  tier: Record<number, { battleId: number; award: Item[]; power: number }>
}>()('subjectActivityAssistC')

/** `group` 1: for the whole event, 2: anew each day. */
export const { getSubjectActivityTask } = defineTable<{
  name: string
  subId: Record<number, { group: number; taskType: number; need: number; award: Item[] }>
}>()('subjectActivityTask')
/** `type` 0: without a limit, 1: so many in all, 2: so many a day. It costs money, else things, else nothing. */
export const { getSubjectActivityGift } = defineTable<{
  name: string
  subId: Record<number, { reward: Item[]; chargeId: number; currency: Item[]; type: 0 | 1 | 2; times: number }>
}>()('subjectActivityGift')
export const { getSubjectActivityLogin } = defineTable<{ name: string; days: Record<number, { award: Item[] }> }>()('subjectActivityLogin')
