import type { getBeautyBase } from '#battle/battle.tables'
import { table } from './rows'

export const beautyBase = table<typeof getBeautyBase>()(
  Object.fromEntries(['大乔', '小乔', '蔡文姬'].map((name, i) => [i + 1, { name, icon: `beauty_${i + 1}` }])),
)
