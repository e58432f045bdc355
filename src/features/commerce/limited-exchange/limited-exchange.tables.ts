import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

/** What is sold for the things that stages drop meanwhile. */
export const { getLimitExchange } = defineTable<{
  sort: Record<
    number,
    {
      item: Item[]
      price: Item[]
      /** How often it is sold; 0: without end. */
      only: number
      /** Shown in the preview. */
      show?: boolean
      /** Carries a stamp. */
      sign?: boolean
    }
  >
}>()('limitExchange')
