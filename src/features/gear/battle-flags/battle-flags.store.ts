import type { Reply } from '#net/messages'
import { type Hero, shortOf } from '#play'
import { AttributeUtils, DB, factorText, type Item, ItemInfo } from '#state'
import { getFlagGrade, getFlagGradeGrade, getFlagLvLv, getFlagMain, getFlagWashLibSubId } from './battle-flags.tables'

declare module '#names' {
  interface Stores {
    battleFlagDB: BattleFlagDB
  }
}
export type FlagRecord = Reply<'FLAG_INFO'>['flagData'][number]
/** From how many stars on a hero can carry one. */
const OPENS = 66_001

/** A random attribute, and what the last wash would make of it. */
export interface Slot {
  key: number
  now: Item
  next?: Item
  isLock: boolean
}

/** A flag, which the bag can show among its things. */
export class FlagVo extends ItemInfo {
  declare vo: FlagRecord
  /** Keys of the attributes that a wash shall leave as they are. */
  lockArr: number[] = []
  constructor(vo: FlagRecord) {
    super(vo.itemId)
    this.take(vo)
  }
  take(vo: FlagRecord) {
    if (this.vo?.unselectedAttr.length && !vo.unselectedAttr.length) this.lockArr = [] // they were meant for the last wash
    this.vo = vo
    this.itemQuality = this.gradeTab?.quality ?? 10
  }
  private gradeAt = (grade: number) => getFlagGradeGrade(getFlagMain(this.itemId)?.gradeLv ?? 0, grade)
  levelAt = (level: number) => getFlagLvLv(getFlagMain(this.itemId)?.lvLib ?? 0, level)
  get gradeTab() {
    return this.gradeAt(this.vo.grade)
  }
  get nextGradeTab() {
    return this.gradeAt(this.vo.grade + 1)
  }
  get lvTab() {
    return this.levelAt(this.vo.level)
  }
  get nextLvTab() {
    return this.levelAt(this.vo.level + 1)
  }
  get name2() {
    return this.gradeTab?.name ?? ''
  }
  get curLvAttList() {
    return this.lvTab?.attr ?? []
  }
  get nextLvAttList() {
    return this.nextLvTab?.attr ?? []
  }
  private attrIn = (subId: number, lib = 0): Item | undefined => getFlagWashLibSubId(lib, subId)?.attr[0]
  /** Its random attributes as a grade makes them. */
  private randomAttrs = (lib?: number) => this.vo.attr.flatMap(({ value }) => this.attrIn(value, lib) ?? [])
  get curRandomAttList() {
    return this.randomAttrs(this.gradeTab?.extraLib)
  }
  get nextRandomAttList() {
    return this.randomAttrs(this.nextGradeTab?.extraLib)
  }
  /** A wash has brought something that is neither kept nor dropped yet. */
  get isWash() {
    return this.vo.unselectedAttr.length > 0
  }
  /** What the wash page shows. */
  get washLibAttList(): Slot[] {
    const { attr, unselectedAttr } = this.vo
    const lib = this.gradeTab?.extraLib
    return attr.flatMap(({ key, value }, i) => {
      const washed = unselectedAttr[i]
      const now = this.attrIn(value, lib)
      if (!now) return []
      return { key, now, next: washed && (washed.value ? this.attrIn(washed.value, lib) : now), isLock: this.getIsLock(key) }
    })
  }
  getIsLock = (key: number) => this.lockArr.includes(key)
  /** Locks a slot, or unlocks it. */
  setlockArr(key: number) {
    this.lockArr = this.getIsLock(key) ? this.lockArr.filter((one) => one !== key) : [...this.lockArr, key]
  }
}

/** Each hero can carry one flag. */
export class BattleFlagDB {
  private readonly flags = new Map<number, FlagVo>()
  addFlag(records: readonly FlagRecord[]) {
    for (const vo of records) {
      const flag = this.flags.get(vo.flagId)
      if (flag) flag.take(vo)
      else this.flags.set(vo.flagId, new FlagVo(vo))
    }
  }
  deleteFlag(records: readonly Pick<FlagRecord, 'flagId'>[]) {
    for (const { flagId } of records) this.flags.delete(flagId)
  }
  /** All there are. */
  setFlags(records: readonly FlagRecord[]) {
    const ids = records.map(({ flagId }) => flagId)
    for (const id of [...this.flags.keys()]) if (!ids.includes(id)) this.flags.delete(id)
    this.addFlag(records)
  }
  getFlagVo = (flagId = 0) => this.flags.get(flagId)
  getFlagVos = () => [...this.flags.values()]
  flagOf = ({ vo }: Hero) => this.getFlagVo(vo.flagId)

  private gradesOf = ({ itemId }: FlagVo) =>
    Object.entries(getFlagGrade(getFlagMain(itemId)?.gradeLv ?? 0)?.grade ?? {}).map(([grade, row]) => ({ ...row, grade: Number(grade) }))
  maxGrade = (flag: FlagVo) => this.gradesOf(flag).at(-1)?.grade ?? 0
  /** At its top grade. */
  maxLevel = (flag: FlagVo) => this.gradesOf(flag).at(-1)?.lvMax ?? 0
  /** The grades that bring more random attributes, and how many it has from then on. */
  maxGradeInfo = (flag: FlagVo) =>
    this.gradesOf(flag).flatMap(({ grade, extraNum: num }, i, all) => (num > (all[i - 1]?.extraNum ?? 0) ? { grade, num } : []))
  /** What it gives, and will with the next level. */
  getFlagLvVo = (flag: FlagVo) => ({
    now: flag.curLvAttList,
    next: flag.vo.level < this.maxLevel(flag) ? flag.nextLvAttList : undefined,
  })
  /** The same for its random attributes and the next grade. */
  getFlagGradeVo = (flag: FlagVo) => ({
    now: AttributeUtils.mergeAttrs(flag.curRandomAttList),
    next: flag.vo.grade < this.maxGrade(flag) ? AttributeUtils.mergeAttrs(flag.nextRandomAttList) : undefined,
  })

  checkFlagCanlvUp = (flag: FlagVo) => !!flag.nextLvTab && flag.vo.level < (flag.gradeTab?.lvMax ?? 0) && !shortOf(flag.lvTab?.cost ?? [])
  checkFlagCanGradeUp = (flag: FlagVo) => !!flag.nextGradeTab && !shortOf(flag.gradeTab?.cost ?? [])
  checkFlagRed = (flag: FlagVo) => this.checkFlagCanlvUp(flag) || this.checkFlagCanGradeUp(flag)
  checkHasEmptyFlag = () => this.getFlagVos().some(({ vo }) => !vo.wear)
  /** Why a hero can't carry one yet. */
  lockOf({ vo }: Hero) {
    const stars = Number(factorText(OPENS)) || 0
    return vo.stars < stars ? `${stars}星解锁` : ''
  }
}
DB.ins.battleFlagDB = new BattleFlagDB()
