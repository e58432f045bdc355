import type { Hero } from '#play'
import { DB } from '#state'
import { FROM, getNeedStarByBranchAndSlot, getSkillIdListBySlot, skillAt } from './rules'
import { fightsoulConsumeRows, fightsoulUpRows, getFightsoulConsume, getFightsoulConsumeLv } from './war-soul.tables'

declare module '#names' {
  interface Stores {
    fighterSoulDB: FighterSoulDB
  }
}
/** What a soul is at: its hero has too few stars, it has no branch yet, it rises by a level or a star, or it is at the top. */
type Next = 'few stars' | 'branch' | 'level' | 'star' | 'top'

export class FighterSoulDB {
  /** By hero, the skills in the three places of his soul, as far as they have been asked for. The rest stands in his record. */
  readonly skills = new Map<number, readonly number[]>()

  /** Until a branch is chosen the first one tells when places open. */
  starsOf = ({ vo }: Hero) => (getFightsoulConsume(vo.soulBranch) ?? fightsoulConsumeRows()[0])?.lv
  rowOf = ({ vo }: Hero) => getFightsoulConsumeLv(vo.soulBranch, vo.soulStar)
  topLevel(hero: Hero) {
    const top = Object.values(this.starsOf(hero) ?? {}).at(-1)
    return Math.min(top?.condition ?? 0, fightsoulUpRows().length - 1)
  }
  nextOf(hero: Hero): Next {
    const { stars, soulBranch, soulLevel, soulStar } = hero.vo
    if (stars < FROM) return 'few stars'
    if (!(soulBranch > 0)) return 'branch'
    if (soulLevel < Math.min(this.rowOf(hero)?.condition ?? 0, this.topLevel(hero))) return 'level'
    return getFightsoulConsumeLv(soulBranch, soulStar + 1) ? 'star' : 'top'
  }

  /** What lies in a place, and what could. `star`: the one that opens it, while it is closed. Before the answer nobody knows that it is empty. */
  placeOf(hero: Hero, place: number) {
    const { soulStar = 0, soulBranch, pid } = hero.vo
    const stars = this.starsOf(hero)
    const opens = getNeedStarByBranchAndSlot(stars, place)
    const isOpen = this.nextOf(hero) !== 'few stars' && soulBranch > 0 && soulStar >= opens
    const choices = getSkillIdListBySlot(stars, place).filter((choice) => skillAt(choice, soulStar))
    const skills = this.skills.get(pid)
    const id = skills?.[place - 1] ?? 0
    const chosen = choices.find((choice) => skillAt(choice, soulStar) === id)
    return { star: isOpen ? 0 : opens, isEmpty: isOpen && !!skills && !id, choices, id, chosen }
  }
}
DB.ins.fighterSoulDB = new FighterSoulDB()
