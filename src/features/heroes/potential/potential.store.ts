import { engineTime } from '#base'
import { current } from '#features/heroes/roster/fighter-info'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import type { Hero } from '#play/heroes'
import { DB, factorText, valueAt } from '#state'
import './potential.messages'
import { getPotential, getPotentialStar } from './potential.tables'
import { isFull, isTrained, numOf, type Potential, trainedOf } from './rules'

declare module '#names' {
  interface Stores {
    potentialDB: PotentialDB
  }
  interface Notices {
    /** The player has chosen another skill for the places, or put one back. */
    POTENTIAL_SELECTE_SKILL: []
  }
}
/** A place for a skill, or one that can be chosen. */
interface SkillEntry {
  location: number
  skillId: number
  /** From this star on it can be had; the hero has `oldStar`. */
  star: number
  oldStar: number
  isUnLock: boolean
  isSelected: boolean
}
export const FUNC = 520
const LEAST_STARS = 22003

export class PotentialDB {
  /** What a reset of the hero asked about would give back. */
  refund: Reply<'POTENTIAL_RESET_SHOW'>['rewards'] = []
  /** The hero on the screen. */
  currFighterInfo?: Hero
  /** Of automatic training; -1: none runs. */
  timer = -1
  get isAutoUp() {
    return this.timer >= 0
  }
  readyAt = 0
  /** Whether the next training may be asked for: the bars of the last one have run. */
  get msgSendTime() {
    return engineTime() >= this.readyAt
  }
  /** A hero's record is replaced whole. */
  private get data() {
    return this.currFighterInfo && current(this.currFighterInfo)?.vo.potentialData
  }
  private dataOf = (pid: number) => DB.ins.roleDB.getFighterInfo(pid)?.vo.potentialData
  setPotentialData({ data }: { data: Potential }) {
    const hero = this.currFighterInfo && current(this.currFighterInfo)
    if (hero) hero.vo.potentialData = data
  }

  leastStars = () => Number(factorText(LEAST_STARS))
  rowOf = ({ vo }: Hero) => getPotentialStar(vo.potentialData?.id ?? 0, vo.potentialData?.star ?? 0)
  isMaxStar = (id: number, star: number) => !getPotentialStar(id, star + 1)
  isFullAttr(pid: number) {
    const data = this.dataOf(pid)
    const row = data && getPotentialStar(data.id, data.star)
    return !!row && isFull(data, row)
  }
  getMaxStarTab = (id: number) => Object.values(getPotential(id)?.star ?? {}).at(-1)
  /** The star from which a skill can be chosen, or a place is open. */
  starOf = (id: number, has: (row: { skill: number[]; hole: number }) => boolean) =>
    Number(Object.entries(getPotential(id)?.star ?? {}).find(([, row]) => has(row))?.[0] ?? 0)
  getStarBySkillId = (id: number, skillId: number) => this.starOf(id, ({ skill }) => skill.includes(skillId))

  /** What has been trained of an attribute. */
  getAttrValue(pid: number, attribute: number) {
    const data = this.dataOf(pid)
    return data ? trainedOf(data, attribute) : 0
  }
  getAttrProgressValue = (attribute: number, pid: number, _id: number, _star: number) => this.getAttrValue(pid, attribute)
  getAttrProgressMaxValue = (attribute: number, id: number, star: number) => numOf(getPotentialStar(id, star)?.max, attribute)
  /** What his star gives of it, or how much more than the one before. */
  getStarUpAttrValue(attribute: number, delta = true) {
    const { id = 0, star = 0 } = this.data ?? {}
    const at = (one: number) => numOf(getPotentialStar(id, one)?.attr, attribute)
    return star > 0 ? at(star) - (delta ? at(star - 1) : 0) : 0
  }

  /** The skills that the player is choosing for the places. */
  _skillTemplateSelectedList: SkillEntry[] = []
  private entry(location: number, skillId: number, id: number, chosen: readonly number[]): SkillEntry {
    const { star: oldStar = 0 } = this.data ?? {}
    const star = this.getStarBySkillId(id, skillId)
    return { location, skillId, star, oldStar, isUnLock: oldStar >= star, isSelected: chosen.includes(skillId) }
  }
  resetTemplateSkillSelectList() {
    const { id = 0, skills = [] } = this.data ?? {}
    const own = skills.filter(({ value }) => value > 0)
    this._skillTemplateSelectedList = own.map(({ key, value }) => this.entry(key, value, id, [value]))
  }
  /** His places, up to those of the top star. */
  getMainShowSkillList(id: number, _star: number) {
    const { skills = [] } = this.data ?? {}
    const places = Array.from({ length: this.getMaxStarTab(id)?.hole ?? 0 }, (_, i) => i + 1)
    const own = skills.flatMap(({ value }) => (value > 0 ? value : []))
    return places.map((place) => this.entry(place, Math.max(0, valueAt(skills, place)), id, own)) // below 0 it is empty, too
  }
  /** All that can be chosen, now or with more stars. */
  getShowSkillList = (id: number, _star: number) =>
    [...new Set(this.getMaxStarTab(id)?.skill)].map((skill, i) => this.entry(i + 1, skill, id, this.getTemplateSelectedParam()))
  getSelectedNum = () => this._skillTemplateSelectedList.length
  getSelectedNumLimit = (id: number, star: number) => getPotentialStar(id, star)?.hole ?? 0
  addSelect(entry: SkillEntry) {
    this._skillTemplateSelectedList.push(entry)
    mvc.send('POTENTIAL_SELECTE_SKILL')
  }
  deleteSelect({ skillId }: SkillEntry) {
    this._skillTemplateSelectedList = this._skillTemplateSelectedList.filter((one) => one.skillId !== skillId)
    mvc.send('POTENTIAL_SELECTE_SKILL')
  }
  getTemplateSelectedParam = () => this._skillTemplateSelectedList.map(({ skillId }) => skillId)

  /** Of the next training, or, once all is full, of the next star; nothing at the top. */
  nextCost(hero: Hero) {
    const row = this.rowOf(hero)
    if (!row || !this.isFullAttr(hero.vo.pid)) return row?.costL
    return this.isTop(hero) ? undefined : row.costS
  }
  private isTop = ({ vo: { potentialData: data } }: Hero) => this.isMaxStar(data.id, data.star)
  /** The next training or star can be paid. */
  checkRed(pid: number) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    const cost = hero && this.nextCost(hero)
    if (!cost || hero.vo.failureTime || hero.vo.stars < this.leastStars() || this.isTop(hero)) return false
    return !shortOf(cost)
  }
  checkCanReset = ({ vo }: Pick<Hero, 'vo'>) => !!vo.potentialData?.id && isTrained(vo.potentialData)
}
DB.ins.potentialDB = new PotentialDB()
