/*
 * Describes how a hero's potential grows over stars 0 to 5: what training and rising cost, how far
 * three attributes can be trained, and which skills and how many slots are open. `potential`
 * offers skills by their number in `SKILLS`, and `potentialS` and `gainOfSkill` count them the
 * same way, so reordering that list changes what a stored number means.
 */
import type { getPotential, getPotentialS } from '#features/heroes/potential/potential.tables'
import { AttributeType } from '#state/texts'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { PILL, SCROLL } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { 520: { name: '潜能', playerLv: 10 } })
extend(factors, { 22003: { value: '6' }, 22005: { value: '8000' }, 22006: { value: '[1,2,200]' } })
extend(tipsShow, {
  52001: {
    text: '消耗材料可提升武将的三项潜能，全部达到上限后即可升星。<br/>升星可获得属性，提高潜能上限，并解锁技能格子与可选技能。<br/>重置潜能将返还部分消耗材料。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
const TOP = 5
/** Skills: what each raises, for every star and one more. */
const SKILLS: [name: string, word: string, id: number, num: number][] = [
  ['强身', '生命', LIFE, 300],
  ['利刃', '攻击', ATTACK, 45],
  ['坚甲', '防御', DEFENCE, 15],
  ['固元', '生命', LIFE, 450],
  ['破阵', '攻击', ATTACK, 70],
  ['铁骨', '防御', DEFENCE, 24],
]
/**
 * Skills count from 1 and stars from 0, hence the one more: skill 1 at two stars gives 300 * 3 =
 * 900 life.
 */
export const gainOfSkill = (skill: number, star: number) => {
  const [, , id, num] = SKILLS[skill - 1]!
  return { id, num: num * (1 + star) }
}
export const potentialS = table<typeof getPotentialS>()(
  Object.fromEntries(
    SKILLS.map(([name, word, , num], i) => [
      i + 1,
      { res: [name, name], type: '潜能技能', des: `${word}提高${num}点，每一星潜能再提高${num}点` },
    ]),
  ),
)
/**
 * At two stars, training takes 3 scrolls, rising 9 pills, each ceiling is 180, two slots are open
 * and skills 1 to 4 can be chosen. All six are there from four stars on, and at `TOP` the empty
 * `costS` ends the climb.
 */
const star = (n: number) => ({
  costL: [{ id: SCROLL, num: 1 + n }],
  costS: n < TOP ? [{ id: PILL, num: 3 * (n + 1) }] : [],
  attr: n ? [LIFE, ATTACK, DEFENCE].map((id, i) => ({ id, num: [200, 30, 10][i]! * n })) : [],
  max: [LIFE, ATTACK, DEFENCE].map((id) => ({ id, num: 60 * (n + 1) })),
  hole: Math.min(3, 1 + Math.floor(n / 2)),
  skill: SKILLS.map((_, i) => i + 1).slice(0, 2 + n),
})
export const potential = table<typeof getPotential>()({
  1: {
    icon: [`${LIFE}#hp#hp`, `${ATTACK}#atk#atk`, `${DEFENCE}#def#def`],
    star: Object.fromEntries(Array.from({ length: TOP + 1 }, (_, n) => [n, star(n)])),
  },
})
