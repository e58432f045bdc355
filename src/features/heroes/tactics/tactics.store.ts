import { checkSameTreasureSkill } from '#features/gear/pendants/skills'
import { counts } from '#features/heroes/roster/red-points'
import { mvc } from '#mvc'
import { type Hero, shortOf } from '#play'
import { DB, defineTable, getTreasureSkill, type Item, treasureSkillRows, valueAt } from '#state'
import { isOpen, SLOTS } from './slots'

declare module '#names' {
  interface Stores {
    zhanFaDB: ZhanFaDB
  }
  interface Notices {
    /** A hero has another tactic. */
    ZHANFA_INFO: []
    ZHANFA_RED: []
  }
}
/** `zfSkill`: tactics that suit a hero. */
const { getFighterC } = defineTable<{ zfSkill?: number[] }>()('fighterC')
export const LOCATIONS = [1, 2, 3] as const
const progressOf = ({ vo }: Hero) => `${vo.stars} ${vo.level}`

/** What heroes have studied. */
export class ZhanFaDB {
  /** Empty places that the player has looked at already, and how far the hero had come by then. */
  private readonly seen = new Map<string, string>()

  /** The last one that was to rise, as it was then. */
  curSkillId = 0

  /** 0: none. */
  getSlotInfo = ({ vo }: Pick<Hero, 'vo'>, location: number) => valueAt(vo.treasureSkills, location)
  setSlotInfo(pid: number, location: number, skill: number) {
    const { vo } = DB.ins.roleDB.getFighterInfo(pid) ?? {}
    if (!vo) return
    const others = (vo.treasureSkills ?? []).filter(({ key }) => key !== location)
    vo.treasureSkills = [...others, { key: location, value: skill, valueStr: '' }]
    mvc.send('ZHANFA_INFO')
    mvc.send('ZHANFA_RED')
  }
  /** From how many stars on a place shows. */
  getSlotShowObj = (location: number) => SLOTS[location - 1]
  isHasMaterialActive = (cost: readonly Item[]) => !shortOf(cost)
  isShown = ({ vo }: Hero, location: number) => vo.stars >= (SLOTS[location - 1]?.star ?? Number.POSITIVE_INFINITY)
  isUnlock = (location: number, { vo }: Hero) => isOpen(location, vo)
  getUnLockStr = (location: number) => `${SLOTS[location - 1]?.level}级解锁`
  isStudied = (hero: Pick<Hero, 'vo'>) => LOCATIONS.some((location) => this.getSlotInfo(hero, location) > 0)

  isRecommended = ({ vo }: Hero, skill: number) => !!getFighterC(vo.tid)?.zfSkill?.includes(skill)
  /** What he can begin with, the most suitable first; of a kind that he has already he gains nothing. */
  getShowSkillList(hero: Hero) {
    const has = LOCATIONS.flatMap((location) => getTreasureSkill(this.getSlotInfo(hero, location))?.linkId ?? [])
    return treasureSkillRows()
      .filter(({ id, type, costL }) => type === 1 && costL && !has.includes(id))
      .sort((a, b) => Number(this.isRecommended(hero, b.id)) - Number(this.isRecommended(hero, a.id)))
  }
  /** A pendant of his has a skill of this kind, of which only the better one counts. */
  checkSameTreasureSkillByZhanFaSkillId = (hero: Hero, skill: number, location: number) =>
    checkSameTreasureSkill(hero, skill, { tactic: location })

  /** He has a tactic of the kind of this skill of a pendant. */
  checkSameTreasureSkill = (pid: number, skill: number) =>
    !!DB.ins.roleDB.getFighterInfo(pid)?.vo.treasureSkills?.some(({ value }) => getTreasureSkill(skill)?.linkId.includes(value))

  checkSingleRed = (hero: Hero, location: number) =>
    counts(hero) &&
    isOpen(location, hero.vo) &&
    !this.getSlotInfo(hero, location) &&
    this.seen.get(`${hero.vo.pid} ${location}`) !== progressOf(hero) &&
    this.getShowSkillList(hero).some(({ costL = [] }) => this.isHasMaterialActive(costL))
  /** Once he has risen, the place calls again. */
  removeSingleRed = (hero: Hero, location: number) => void this.seen.set(`${hero.vo.pid} ${location}`, progressOf(hero))
  /** His empty places call again. */
  updateOnceRed({ vo }: Hero) {
    for (const location of LOCATIONS) this.seen.delete(`${vo.pid} ${location}`)
    mvc.send('ZHANFA_RED')
  }
  checkRed = (hero: Hero) => LOCATIONS.some((location) => this.checkSingleRed(hero, location))
}
DB.ins.zhanFaDB = new ZhanFaDB()
