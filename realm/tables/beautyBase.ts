import type { getBeautyBase } from '#battle/battle.tables'
import type { Rows } from './rows'

export const beautyBase = Object.fromEntries(
  ['大乔', '小乔', '蔡文姬'].map((name, i) => [i + 1, { id: i + 1, name, icon: `beauty_${i + 1}` }]),
) satisfies Rows<typeof getBeautyBase>
