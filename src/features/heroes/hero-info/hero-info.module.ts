import '#features/heroes/roster/cultivation.module'
import type { FighterInfo, HeroRecord } from '#features/heroes/roster/fighter-info'
import { mvc } from '#mvc'
import type { ItemInfo } from '#state'

/** A hero of any player, as far as he may be looked into. */
export interface HeroDetails {
  fighterId: number
  level: number
  star: number
  /** Values by attribute. */
  attrs: readonly number[]
  /** Reached in each of his places, from the first. */
  skills: readonly number[]
  /** By place, the number of the item. */
  equips: readonly { key: number; value: number }[]
  treasure: readonly { key: number; value: number }[]
}
declare module '#names' {
  interface Notices {
    /** Whether screens below show their figures. */
    SHOW_ROLE: [visible: boolean]
  }
  interface Views {
    /** A hero of the tables, by his number. */
    RoleDetailView2: number | { tid: number; layer?: number }
    NewRoleAttrInfoView: FighterInfo
    FighterInfoWin: HeroDetails
    /** The same from his record. */
    FighterInfoView: Partial<HeroRecord> & { tid: number }
    /** A thing that brings a hero. */
    FighterPreView: ItemInfo
  }
}
const views = ['RoleDetailView2', 'NewRoleAttrInfoView', 'FighterInfoWin', 'FighterInfoView', 'FighterPreView'] as const
mvc.later(() => import('./hero-info.views'), ...views)
