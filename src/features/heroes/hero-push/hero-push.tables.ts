import { defineTable } from '#state'

/** Heroes whom the game shows to its players for some days. */
export const { getFighterPush, fighterPushRows } = defineTable<{
  id: number
  /** When it runs. */
  activityId: number
  tagIcon: string
  banner: string
  /** Ways to him. */
  jump: number[]
}>()('fighterPush')
