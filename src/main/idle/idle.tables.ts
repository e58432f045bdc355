import { defineTable } from '#state'

/** `subId`: things that an event lets the player find on stages. */
export const { getActivityControl } = defineTable<{ mainId: number; subId?: number[] }>()('activityControl')
/** What an event built from a template is about. */
export const { getTemplateActivity } = defineTable<{ type: number }>()('templateActivity')
