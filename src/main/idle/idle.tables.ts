import { defineTable } from '#state'

/** What an event built from a template is about. */
export const { getTemplateActivity } = defineTable<{ type: number }>()('templateActivity')
