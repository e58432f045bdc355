import type { SkillStep } from '#play/players'
import type { HeroRecord } from './fighter-info'

export const breachOf = ({ breachLevel = 0, resonanceBreachLevel = 0 }: Partial<HeroRecord>) => Math.max(breachLevel, resonanceBreachLevel)
/** How far a kind of his skills is quenched. */
export const quenchedTo = ({ skillRefine }: Partial<HeroRecord>, type: number) => {
  const entry = skillRefine?.find(({ key }) => key === type)
  return { order: entry?.value || 1, lv: Number(entry?.valueStr) || 0 }
}
/** The steps of a skill that a hero has, wherever it is told: open by his breakthroughs and by the class of each kind. */
export const openSteps = (steps: readonly SkillStep[] = [], breach: number, classOf: (type: number) => number) =>
  steps.filter(({ lv, flv, type }) => breach >= lv && classOf(type) >= flv)
