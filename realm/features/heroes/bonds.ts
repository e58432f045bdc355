/*
 * Keeps two ladders: grades of single heroes, earned by how often they were won, and grades of
 * bonds, which rest on those of their heroes and cost items. Both are climbed one step at a time.
 * What is reached feeds hero strength through a strengthener and idle income through a bonus, both
 * reading the stored grades when asked.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, own, refuse } from '../../server/play'
import { bondSkills, relation, relationF } from '../../tables/heroes/relation'
import { incomeBonuses } from '../main/idle'
import { comers, everybodyGains, sharesOf, strengtheners, timesWon } from './heroes'

/** Grades, by bond and by hero. */
const grades = own('bonds', () => ({ bonds: {} as Record<number, number>, heroes: {} as Record<number, number> }))
type Whose = Parameters<typeof grades>[0]
const bondLevels = (me: Whose) => Object.entries(grades(me).bonds).map(([id, grade]) => relation[id]!.lv[grade]!)
// Attributes of hero grades and bonds go to whichever hero is asked about; bond skills pass
// through sharesOf, which is given the hero.
strengtheners.push((me, hero) => [
  ...Object.entries(grades(me).heroes).flatMap(([tid, grade]) => relationF[tid]!.lv[grade]!.attr),
  ...bondLevels(me).flatMap(({ attr = [] }) => attr),
  ...sharesOf(
    hero,
    bondLevels(me).flatMap(({ skillId = 0 }) => bondSkills[skillId] ?? []),
  ),
])
incomeBonuses.push((me, id) =>
  bondLevels(me).reduce((sum, { skillP = '' }) => {
    // The first number is the base, and the one at place id is the share in it. With 100;5 and id
    // 1 the bonus is 10,000 * 5 / 100 = 500. A base of 0 adds nothing.
    const shares = skillP.split(';').map(Number)
    return sum + (shares[0] ? (10_000 * (shares[id] ?? 0)) / shares[0] : 0)
  }, 0),
)

const heroEntry = (me: Me, tid: number) => ({ key: tid, value: grades(me).heroes[tid] ?? 0, valueStr: String(timesWon(me)[tid] ?? 0) })
const bondEntry = (me: Me, id: number) => ({ key: id, value: grades(me).bonds[id] ?? 0, valueStr: '' })
comers.push((me, tid) => me.pushAfter('GET_FIGHTER_ACQ_NUM', { keyValue: [{ key: tid, value: timesWon(me)[tid]! }] }))

export default answers(PC.ROLEYOKE, {
  RELATION_FETTER_INFO: (me) => ({ relationFetterData: Object.values(relation).map(({ id }) => bondEntry(me, id)) }),
  RELATION_INFO: (me) => ({ relationData: Object.values(relationF).map(({ id }) => heroEntry(me, id)) }),
  RELATION_ACTIVATE(me, tid, grade) {
    const { need } = relationF[tid]?.lv[grade] ?? refuse('unknown')
    const { heroes } = grades(me)
    // The victories are compared and not used up, so they count again towards the next grade.
    if (grade !== (heroes[tid] ?? 0) + 1 || (timesWon(me)[tid] ?? 0) < need) refuse('early')
    heroes[tid] = grade
    everybodyGains(me)
    return { tid, KeyValue: heroEntry(me, tid) }
  },
  RELATION_FETTER_ACTIVATE(me, id, level) {
    const { relevance, lv } = relation[id] ?? refuse('unknown')
    const { bonds, heroes } = grades(me)
    // Heroes at grades 2 and 1 allow their bond level 1 but not 2.
    if (level !== (bonds[id] ?? 0) + 1 || !relevance.every((tid) => (heroes[tid] ?? 0) >= level)) refuse('early')
    me.take((lv[level] ?? refuse('full')).cost)
    bonds[id] = level
    everybodyGains(me)
    return { id, KeyValue: bondEntry(me, id) }
  },
})
