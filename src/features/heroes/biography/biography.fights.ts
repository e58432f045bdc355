import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { limitsOf } from '#battle/result/limits'
import { mvc } from '#mvc'
import { PC } from '#state'
import { getMythIns } from './biography.tables'

export const FIGHT = BattleType.MYTH_STORY
/** The last part of what the fight was asked for with. */
const stageOf = ({ param }: BattleCacheData) => getMythIns(param.split('_').at(-1) ?? '')

fights.add(FIGHT, {
  title: '武将列传',
  func: PC.FIGHTERBIOG,
  enemy: (entry) => stageOf(entry)?.name,
  face: (entry) => stageOf(entry)?.icon,
  news(entry) {
    const { condition = [], extraCondition = [], extraAttr = [] } = stageOf(entry) ?? {}
    const isWon = entry.result === 1
    const limits = limitsOf(isWon ? [...condition, ...extraCondition] : condition, (id) => !!entry.extraInfo?.star.includes(id))
    return { limits, attrs: isWon && limits.length && limits.every(({ isMet }) => isMet) ? extraAttr : [] }
  },
  result: (entry) => mvc.open(entry.result === 1 ? 'FighterBiogSuccessView' : 'FighterBiogFailedView', entry),
})
