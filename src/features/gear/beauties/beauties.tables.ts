import type { Share } from '#play/players'
import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

export { beautyBaseRows, getBeautyBase } from '#battle/battle.tables'

/** What a level gives all heroes. */
interface Level {
  attr: Share[]
  cost: Item[]
}
/** `cost`: of reaching this level. */
export const { getBeautyFavour, getBeautyFavourLv } = defineTable<{ lv: Record<number, Level> }>()('beautyFavour', 'lv')
/** `cost`: of one date; `exp`: what it takes to the next level. */
export const { getBeautyAppointment, getBeautyAppointmentLv } = defineTable<{ lv: Record<number, Level & { exp: number }> }>()(
  'beautyAppointment',
  'lv',
)
export const { getBeautySkill, getBeautySkillLv } = defineTable<{
  lv: Record<
    number,
    {
      skillMain: number
      /** The date level that she needs to go beyond this one. */
      appointmentLv: number
      /** Of the next level. */
      cost: Item[]
    }
  >
}>()('beautySkill', 'lv')
