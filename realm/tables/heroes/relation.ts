/*
 * Defines bonds between heroes and the grades that single heroes reach. A bond either strengthens
 * everybody through a skill or raises income, and `relation` picks the kind by whether its row in
 * `bonds` names an attribute. Building the skill kind also fills `bondSkills` and `skillNew`, so
 * those entries exist only once this module has loaded. `relationF` then gives each hero who
 * occurs in a bond his own five grades.
 */
import type { getRelation, getRelationF } from '#features/heroes/bonds/bonds.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'
import { skillNew } from '../battle/skillNew'
import { currencyDisplay } from '../currencyDisplay'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { HERO_EXP, JADE, SCROLL } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.ROLEYOKE]: { name: '羁绊', playerLv: 5 } })
extend(currencyDisplay, { 21: { judge: [SCROLL, JADE] } })
extend(tipsShow, {
  519001: {
    text: '每位武将累计获得足够次数，即可激活并提升羁绊阶级，属性作用于全体武将。<br/>关联武将全部达到同一阶级后，消耗材料可提升整个羁绊。<br/>武将被作为材料消耗后，累计获得次数不会减少。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
const TOP = 5
/**
 * Has to run from 1 to `TOP`, since bonds count their levels by this list and heroes' grades by
 * `TOP`.
 */
const levels = [1, 2, 3, 4, 5] as const
const costOf = (level: number): Item[] => [{ id: SCROLL, num: 5 * level }]

/** What the skill of a bond adds to an attribute of everybody, in ten-thousandths. */
export const bondSkills: Record<number, { id: number; para: number }> = {}
const WORDS: Record<number, string> = { [LIFE]: '生命', [ATTACK]: '攻击', [DEFENCE]: '防御' }
const GROWTH = 100
/**
 * The attribute is left empty in the row; the gain lies in `bondSkills` under the skill's id.
 */
const withSkill = (bond: number, name: string, attr: number) => ({
  type: 1,
  lv: Object.fromEntries(
    levels.map((level) => {
      // Leaves two digits for the level: bond 2 at level 3 is skill 950203, which adds 300
      // ten-thousandths, the 3% of its text.
      const skillId = 950_000 + 100 * bond + level
      const gain = `全体武将${WORDS[attr]}+${level}%`
      bondSkills[skillId] = { id: attr, para: GROWTH * level }
      extend(skillNew, { [skillId]: { name, des: gain, icon: name, type: 1, floatType: '' } })
      return [level, { attr: [], cost: costOf(level), skillId, desc: gain, upShow: gain, upType: 1, skillP: '' }]
    }),
  ),
})
/**
 * Carries its gain in the row itself, in `skillP`, and so needs no skill: `skillId` is 0.
 */
const withIncome = () => ({
  type: 2,
  lv: Object.fromEntries(
    levels.map((level) => {
      const share = 200 * level
      const gain = `挂机武将经验+${share / 100}%`
      const attr = [{ id: LIFE, num: 80 * level }]
      // A list joined by semicolons, whose position is the id of a thing: 10000 comes first, the
      // share stands at `HERO_EXP`, and 0 fills the rest. Were that id 3, level 2 would give
      // "10000;0;0;400".
      const skillP = Array.from({ length: HERO_EXP + 1 }, (_, i) => (i ? (i === HERO_EXP ? share : 0) : 10_000)).join(';')
      return [level, { attr, cost: costOf(level), skillId: 0, desc: gain, upShow: `${gain}，生命+${80 * level}`, upType: 2, skillP }]
    }),
  ),
})

/**
 * The bond's id is its position in the list plus 1, and skill ids are made from it. New bonds
 * therefore belong at the end; one put in between would renumber those after it.
 */
type Row = [name: string, icon: string, heroes: number[], attr?: number, day?: number]
/** Without an attribute a bond raises income. */
const bonds: Row[] = [
  ['龙胆护主', 'spear-land', [203, 206], ATTACK],
  ['万夫莫敌', 'glaive-war', [201, 204, 205], ATTACK],
  ['隆中定策', 'fan-people', [202, 206]],
  ['许都虎卫', 'shield-people', [101, 105], DEFENCE],
  ['洛水惊鸿', 'lute-feast', [104, 102, 103], LIFE],
  ['赤壁东风', 'flame-war', [301, 304, 202]],
  ['锦帆弓腰', 'bow-wealth', [303, 302], ATTACK],
  ['凤仪连环', 'ring-feast', [401, 402, 403], LIFE],
  ['太平仙术', 'talisman-wealth', [404, 501], DEFENCE],
  ['英雄相惜', 'cups-wealth', [101, 201, 103], LIFE, 3],
]
export const relation = table<typeof getRelation>()(
  Object.fromEntries(
    bonds.map(([name, icon, relevance, attr, show = 0], i) => {
      // Tests for truth, so an attribute with the id 0 would be taken for a bond of income.
      const more = attr ? withSkill(i + 1, name, attr) : withIncome()
      return [i + 1, { ...more, relevance, name: [`name_${name}`, 'band'], icon: `icon_${icon}`, show, order: i + 1 }]
    }),
  ),
)

/** The rarer a hero, the fewer times he must be won. */
const needs = (stars: number) => (stars > 4 ? [1, 2, 3, 5, 8] : stars > 3 ? [1, 3, 6, 10, 15] : [1, 5, 10, 20, 30])
/**
 * The set keeps one row for a hero of several bonds, such as 202, whose grades then count for each
 * of them.
 */
export const relationF = table<typeof getRelationF>()(
  Object.fromEntries(
    [...new Set(bonds.flatMap(([, , heroes]) => heroes))].map((tid) => {
      // Every hero named in a bond must be in `fighter`, or loading fails here.
      const { initialStar } = fighter[tid]!
      // A hero of five stars at level 2 gets 100 life and 10 attack and must have been won twice.
      // `needs` has to offer a number for each level up to `TOP`.
      const grade = (level: number) => ({
        attr: [
          { id: LIFE, num: 10 * initialStar * level },
          { id: ATTACK, num: initialStar * level },
        ],
        need: needs(initialStar)[level - 1]!,
      })
      return [tid, { lv: numbered(Array.from({ length: TOP }, (_, i) => grade(i + 1))) }]
    }),
  ),
)
