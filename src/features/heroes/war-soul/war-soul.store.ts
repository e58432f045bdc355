import { current, type FighterInfo } from '#features/heroes/roster/fighter-info'
import { StarCosts } from '#features/heroes/roster/materials'
import { type Hero, shortOf, tellShort } from '#play'
import { DB, type Item } from '#state'
import { choicesAt, demandsOf, FROM, gradeOf, opensAt, skillAt } from './rules'
import {
  fightsoulConsumeRows,
  fightsoulUpRows,
  getFightsoulConsume,
  getFightsoulConsumeLv,
  getFightsoulUp,
  type SoulStar,
} from './war-soul.tables'

declare module '#names' {
  interface Stores {
    fighterSoulDB: FighterSoulDB
  }
}
/** What a soul is at: its hero has too few stars, it has no branch yet, it rises by a level or a star, or it is at the top. */
type Next = 'few stars' | 'branch' | 'level' | 'star' | 'top'

export class FighterSoulDB extends StarCosts {
  readonly needlevel = FROM
  /** Whose soul was looked at last. */
  fighterInfo?: FighterInfo
  /** By hero, the skills in the three places of his soul, as far as they have been asked for. The rest stands in his record. */
  readonly skills = new Map<number, readonly number[]>()
  constructor() {
    super('FIGHTER_SOUL_UPDATE_SELECTEDNUM')
  }
  /** What is known of the soul that was looked at last. */
  get soulInfo() {
    const { vo } = (this.fighterInfo && current(this.fighterInfo)) ?? {}
    const skills = vo && this.skills.get(vo.pid)
    return skills && { branch: vo.soulBranch, level: vo.soulLevel, star: vo.soulStar, skills }
  }

  // Whom the player gives for the next star. Kind 1: copies of the hero, 2: heroes of his camp.
  addStarCostSelect = (kind: number, hero: FighterInfo) => this.change(true, hero, kind)
  removeStarCostSelect = (kind: number, hero: FighterInfo) => this.change(false, hero, kind)
  getStarCostInfo = (kind: number, pid: number) => this.infoOf(pid, (other) => other === kind)
  getCostPids = (kind: number) => this.getStarCostSelectList2(kind).map(({ vo }) => vo.pid)
  getStarNeedNum(branch: number, star: number) {
    const row = getFightsoulConsumeLv(branch, star)
    const { needSelf = [], campCost = [] } = row ? demandsOf(row) : {}
    return [...needSelf, ...campCost].reduce((sum, { num }) => sum + num, 0)
  }
  canSoulUp(cost: readonly Item[], showTip = true) {
    const short = shortOf(cost)
    if (short && showTip) tellShort(short)
    return !short
  }
  /** A hero whose soul takes copies of another one, and that other one: so far there is none. */
  isSpecialFighter = (_tid: number) => false
  normalFighterId = 0

  getFightSoulBranchIdList = () => fightsoulConsumeRows().map(({ id }) => id)
  getFighterSoulUpTab = getFightsoulUp
  getFightSoulUpTabList = fightsoulUpRows
  getNeedStarByBranchAndSlot = (branch: number, slot: number) => opensAt(getFightsoulConsume(branch)?.lv, slot)
  private choicesOf = (branch: number, slot: number) => choicesAt(getFightsoulConsume(branch)?.lv, slot)
  /** Skills for a place, as far as they have grown. */
  getSkillIdListBySlot = (branchId: number, slot: number) =>
    this.choicesOf(branchId, slot).map((choice, idx) => ({
      id: skillAt(choice, this.soulInfo?.star ?? 0) || choice.steps[0]!.id,
      idx,
      branchId,
      slot,
    }))
  /** One of them, by level. */
  getSkillIds = (lv: Readonly<Record<number, SoulStar>>, _branch: number, slot: number, idx: number) =>
    choicesAt(lv, slot)[idx]?.steps.map(({ id }) => id) ?? []
  getSkillLvl(branch: number, slot: number) {
    const [first] = this.choicesOf(branch, slot)
    return first ? gradeOf(first, this.soulInfo?.star ?? 0) : 0
  }
  getSkillIdx = (branch: number, slot: number, skill: number) =>
    this.choicesOf(branch, slot).findIndex(({ steps }) => steps.some(({ id }) => id === skill))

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
    const opens = opensAt(stars, place)
    const isOpen = this.nextOf(hero) !== 'few stars' && soulBranch > 0 && soulStar >= opens
    const choices = choicesAt(stars, place).filter((choice) => skillAt(choice, soulStar))
    const skills = this.skills.get(pid)
    const id = skills?.[place - 1] ?? 0
    const chosen = choices.find(({ steps }) => steps.some((step) => step.id === id)) // the server may name it as it was at an earlier star
    const grown = chosen ? skillAt(chosen, soulStar) : id
    return { star: isOpen ? 0 : opens, isEmpty: isOpen && !!skills && !id, choices, id: grown, chosen }
  }
}
DB.ins.fighterSoulDB = new FighterSoulDB()
