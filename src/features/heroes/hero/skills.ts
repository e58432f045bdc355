import { StringUtils } from '#base'
import { getFighterLingSkillSubId, getGeneralBreach } from '#features/heroes/roster/heroes.tables'
import { canFill } from '#features/heroes/roster/materials'
import { type Hero, shortOf } from '#play'
import type { SkillStep } from '#play/players'

/** What opens a step: the class of quenching where one is needed, else the breakthrough; nothing for what he has from the beginning. */
export const opensWith = ({ lv, flv }: SkillStep) => {
  if (flv > 1) return `淬炼${StringUtils.numToChn(flv)}阶`
  const cap = getGeneralBreach(lv - 1)?.leveLimit
  return cap ? `${cap}级突破` : ''
}

/** What the next level of a spirit's own skill takes; nothing to pay: there is none. */
export const skillToRaise = (hero: Hero) => {
  const { tid, lingSkill = 0, failureTime } = hero.vo
  const { cost = [], ...heroes } = getFighterLingSkillSubId(tid, lingSkill) ?? {}
  const row = { ...heroes, itemCost: cost }
  return { row, canPay: cost.length > 0 && !failureTime && !shortOf(cost) && canFill(row, hero) }
}
