import type { getTreasureSkill } from '#state/gear'
import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'
import { skillNew } from '../battle/skillNew'
import { extend, table } from '../rows'
import { COIN, JADE, SCROLL } from '../things'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
export const GRADES = ['初级', '中级', '高级', '超级', '究级']
/** A kind of skill: what it raises, by so much for every grade. */
export type Kind = [name: string, text: string, gain: Item]
/** Each kind in five grades or in those named, at most ten; their numbers end in the grade. */
export const graded = (kinds: Kind[], first: number, grades = GRADES) => {
  const all = kinds.flatMap(([name, text, { id, num }], kind) =>
    grades.map((grade, i) => {
      const gain = { id, num: num * (i + 1) }
      const des = text.replace('#', String(text.includes('%') ? gain.num / 100 : gain.num))
      return { id: first + 10 * kind + i + 1, kind, type: i + 1, name: `${grade}${name}`, icon: name, des, gain }
    }),
  )
  extend(skillNew, Object.fromEntries(all.map(({ id, name, icon, des }) => [id, { name, icon, des, type: 1, floatType: name }])))
  return all
}
const all = graded(
  [
    ['强体', '生命提高#点', { id: LIFE, num: 260 }],
    ['锐锋', '攻击提高#点', { id: ATTACK, num: 36 }],
    ['坚壁', '防御提高#点', { id: DEFENCE, num: 24 }],
    ['会心', '暴击率提高#%', { id: CRIT, num: 200 }],
    ['格挡', '格挡率提高#%', { id: 42, num: 200 }],
    ['破敌', '造成的伤害提高#%', { id: 43, num: 150 }],
    ['护体', '受到的伤害减少#%', { id: 44, num: 150 }],
    ['长生', '生命加成提高#%', { id: 45, num: 150 }],
    ['武勇', '攻击加成提高#%', { id: 46, num: 150 }],
    ['怒涛', '气势如潮，攻击提高#点', { id: ATTACK, num: 44 }],
  ],
  80_000,
)

/** What a tactic's grade takes in scrolls. */
const scrolls = (grade: number) => 20 * grade * grade
const asTactic = (id: number, grade: number) => {
  const given = GRADES.slice(0, grade).reduce((sum, _, i) => sum + scrolls(i + 1), 0)
  const isTop = grade === GRADES.length
  return {
    next: isTop ? 0 : id + 1,
    costL: grade === 1 ? [{ id: SCROLL, num: scrolls(1) }] : undefined,
    costU: isTop ? [] : [{ id: SCROLL, num: scrolls(grade + 1) }],
    costR: [{ id: JADE, num: 50 * grade }],
    returnR: [{ id: SCROLL, num: 0.8 * given }],
    costF: [{ id: COIN, num: 10_000 * grade }],
    returnF: [{ id: SCROLL, num: 0.5 * given }],
  }
}
/** Skills of pendants, which are also studied as tactics. */
export const treasureSkill = table<typeof getTreasureSkill>()(
  Object.fromEntries(
    all.map(({ id, kind, type }) => [
      id,
      { quality: 10 * (type + 1), type, linkId: all.flatMap((other) => (other.kind === kind ? other.id : [])), ...asTactic(id, type) },
    ]),
  ),
)
const found = new Map(all.map((one) => [one.id, one]))
/** What several of them give one hero: of each kind only the best counts. */
export const gainsOfSkills = (ids: readonly number[]): Item[] => {
  const best = new Map<number, (typeof all)[number]>()
  for (const id of ids) {
    const skill = found.get(id)
    if (skill && skill.type > (best.get(skill.kind)?.type ?? 0)) best.set(skill.kind, skill)
  }
  return [...best.values()].map(({ gain }) => gain)
}
