import { defineTable, type Item } from '#state'

export interface FlagGrade {
  /** What the flag is called then. */
  name: string
  /** Ten times the grade of its frame. */
  quality: number
  /** How far its level can rise. */
  lvMax: number
  /** Of the next grade. */
  cost: Item[]
  /** How many random attributes it has, what they can be, and what players are told of them. */
  extraNum: number
  extraLib: number
  desc: string
  washCost: Item[]
}
export interface FlagLevel {
  attr: Item[]
  /** Of the next level. */
  cost: Item[]
}
export const { getFlagMain } = defineTable<{ gradeLv: number; lvLib: number }>()('flagMain')
export const { getFlagGrade, getFlagGradeGrade } = defineTable<{ grade: Record<number, FlagGrade> }>()('flagGrade', 'grade')
export const { getFlagLv, getFlagLvLv } = defineTable<{ lv: Record<number, FlagLevel> }>()('flagLv', 'lv')
/** What a random attribute can be. A better grade has more of the same under the same numbers. */
export const { getFlagWashLib, getFlagWashLibSubId } = defineTable<{ subId: Record<number, { attr: Item[] }> }>()('flagWashLib', 'subId')
