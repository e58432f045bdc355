import { defineTable, type Item } from '#state'

/** Who can be tried, and who can be exchanged for whom. */
interface TryRow {
  fighterId: number
  /** Names of his picture and of the lettering beside him. */
  rid: string
  name: string
  /** By camp: its heroes who take part, and the camps that are offered for them. */
  camp: Record<number, { displace: number[]; targetCamp: number[] }>
  /** With how many stars. */
  star: number
  /** How many may be exchanged, and what each costs. */
  limit: number
  costItem: Item[]
  // The pack beside it. `tag`: how many times its price it is worth; `times` 0: no limit.
  pic: string
  reward: Item[]
  tag: number
  times: number
  chargeId: number
}
export const { getFighterActivityTry } = defineTable<TryRow>()('fighterActivityTry')
/** Packs that go with a skin. `pic`: how its scene is dressed. */
export const { getFighterActivityShop } = defineTable<{
  subId: Record<number, { chargeId: number; name: string; pic: string; fighterSkinAttr: number; reward: Item[] }>
}>()('fighterActivityShop')
export const { getFighterActivityLogin } = defineTable<{ days: Record<number, { award: Item[] }> }>()('fighterActivityLogin')
