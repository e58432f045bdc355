import type { board } from '../server/boards'
import { answers } from '../server/play'

/** The boards that anybody can look at, by "kind/board". Features put theirs in. */
export const leaderboards: Record<string, () => ReturnType<typeof board>> = {}
export default answers({
  RANK_GET_SPECIFIC_LIST: (_, mainType, sort) => ({
    mainType,
    sort,
    list: (leaderboards[`${mainType}/${sort}`]?.() ?? []).map((entry) => ({ ...entry, extend: `${entry.fashionId}-${entry.sex}` })),
  }),
})
