/*
 * Opens the tactics and assigns to each fighter, by his `fightType`, the ones that suit him.
 */
import { PC } from '#state/function-ids'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { treasureSkill } from '../gear/treasureSkill'
import { extend, table } from '../rows'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.ZHANFA]: { name: '战法', playerLv: 15 } })
extend(tipsShow, {
  909001: {
    text: '五星以上的武将可学习战法，星级与等级越高，可学习的战法越多。<br/>战法可逐级提升，从初级直至究级。<br/>战法与玉佩中的同类型技能，只有最高等级的生效。<br/>重塑返还大部分材料，遗忘花费较少，返还也较少。',
  },
})
const KINDS = 5
/**
 * Takes the ids of type 1 in the table's order. That order decides who gets which: kind 2 takes
 * positions 2, 7 and so on.
 */
const firsts = Object.values(treasureSkill).flatMap(({ id, type }) => (type === 1 ? id : []))
/** Two tactics that suit each kind of fighter. */
export const fighterC = table()(
  Object.fromEntries(
    Object.values(fighter).map(({ id, fightType = 0 }) => [id, { zfSkill: firsts.filter((_, i) => i % KINDS === fightType % KINDS) }]),
  ),
)
