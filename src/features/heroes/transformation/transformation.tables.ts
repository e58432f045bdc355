import { defineTable } from '#state'

/** Aptitudes of heroes who can become others, and whom: by their numbers. */
export const { getFighterSwitch, fighterSwitchRows } = defineTable<{ talent: number; id: Record<number, { camp: number }> }>()(
  'fighterSwitch',
)
