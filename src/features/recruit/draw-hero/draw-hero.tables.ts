import { defineTable, type Item } from '#state'

interface DrawHeroRow {
  /** Who stands on the stage. */
  hero: number
  /** Of one draw: in tokens, or in jade, which is taken so often a day. */
  cost2: [token: Item, jade: Item]
  jadeTimes: number
  /** Its pass, the tasks that lead up it, and what a draw may bring. */
  bpId: number
  taskId: number
  dailyRewardId: number
  /** What so many draws bring besides. */
  accumulate: Record<number, { times: number; reward: Item[] }>
  /** `times` 0: as many as one likes. */
  gifts: Record<number, { times: number; reward: Item[]; chargeId: number }>
  goods: Record<number, { times: number; item: Item[]; price: Item[] }>
}
/** An event in which heroes are drawn. */
export const { getDrawC } = defineTable<DrawHeroRow>()('drawC')
/** A pass: what its stages bring, once it is bought. */
export const { getDrawCBp } = defineTable<{
  subId: Record<number, { need: number; reward: Item[] }>
  chargeId: number
  pic: string
  rewardShow: Item[]
}>()('drawCBp')
/** Tasks by set. `reward`: points for the pass. */
export const { getDrawCTask } = defineTable<{ subId: Record<number, { sce: string; num: number; reward: number; type: number }> }>()(
  'drawCTask',
)
/** What a draw may bring, with its chances. */
export const { getDrawCLib } = defineTable<{ subId: Record<number, { reward: Item[]; previewProb: string }> }>()('drawCLib')
