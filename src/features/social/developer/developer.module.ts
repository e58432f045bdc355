import { mvc } from '#mvc'
import { defineTable } from '#state'

declare module '#names' {
  interface Views {
    TestView: undefined
    GetGoodsView: undefined
  }
}
export const { gmCodeRows } = defineTable<{ id: number; name: string; code: string }>()('gmCode')
// Builds for players don't hold it. The server asks who sends commands all the same.
if (import.meta.env.DEV) mvc.later(() => import('./developer.views'), 'TestView', 'GetGoodsView')
