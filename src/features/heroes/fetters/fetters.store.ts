import { mvc } from '#mvc'
import { bornAs } from '#play/players'
import { DB } from '#state'
import type { Bonus, Fetter } from './fetters.tables'

declare module '#names' {
  interface Stores {
    fettersDB: FettersDB
  }
}
/** What counts for any two of its heroes, and for all. */
export const ANY_TWO = 1
export const ALL = 2
const TWO = 2

/** Heroes who belong together make each other stronger. */
export class FettersDB {
  /** Whose levels show; 0: the list does. */
  yokeId = 0
  show(id: number) {
    this.yokeId = id
    mvc.send('ROLE_YOKE_RED')
  }
  /** The most stars that the player has of a hero; 0: he hasn't got him. Who is only lent doesn't count: the level would stay. */
  starsOf = (tid: number) =>
    Math.max(0, ...DB.ins.roleDB.getAllFighter().flatMap(({ vo }) => (bornAs(vo) === tid && !vo.failureTime ? vo.stars : [])))
  levelOf({ id }: Fetter, type: number) {
    const { tow = 0, four = 0 } = DB.ins.newRoleDB.yokeInfo.get(id) ?? {}
    return type === ANY_TWO ? tow : four
  }
  /** The highest level that the stars of its heroes allow; 0 for none. */
  reach({ fightid, level }: Fetter, type: number) {
    const stars = fightid.map(this.starsOf).sort((a, b) => b - a)
    const weakest = stars[type === ANY_TWO ? TWO - 1 : stars.length - 1] ?? 0
    return Math.max(
      0,
      ...Object.keys(level)
        .map(Number)
        .filter((star) => star <= weakest),
    )
  }
  canRise = (fetter: Fetter, type: number) => this.reach(fetter, type) > this.levelOf(fetter, type)
  isRed = (fetter: Fetter) => this.canRise(fetter, ANY_TWO) || this.canRise(fetter, ALL)
  /** What holds now, by attribute. */
  total(fetter: Fetter) {
    const sum = new Map<number, number>()
    const add = (list: Bonus[] = []) => {
      for (const { attrId, tant } of list) sum.set(attrId, (sum.get(attrId) ?? 0) + tant)
    }
    add(fetter.level[this.levelOf(fetter, ANY_TWO)]?.award)
    add(fetter.level[this.levelOf(fetter, ALL)]?.awardy)
    return [...sum].sort(([a], [b]) => a - b).map(([attrId, tant]): Bonus => ({ attrId, tant }))
  }
}
DB.ins.fettersDB = new FettersDB()
