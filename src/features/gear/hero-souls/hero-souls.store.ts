import type { Reply } from '#net/messages'
import { type Hero, shortOf } from '#play'
import { AttributeUtils, DB, valueAt } from '#state'
import { fighterSoulRows, getFighterSoul, getFighterSoulStar } from './hero-souls.tables'
import { placesOf } from './rules'

declare module '#names' {
  interface Stores {
    generalSoulDB: GeneralSoulDB
  }
}
type List = Reply<'FIGHTER_SOUL_LIST'>
type Record = List['fighterSouls'][number]
export const SOUL_TYPE = ['攻伐', '守御', '长生', '机变']

/** A kind of soul, awake or not. */
export class GeneralSoulData {
  vo?: Record
  constructor(readonly tableId: number) {}
  setVo(vo: Record) {
    this.vo = vo
  }
  /** -1: it still sleeps. */
  get star() {
    return this.vo?.star ?? -1
  }
  get wearPids() {
    return this.vo?.wearPids ?? []
  }
  get config() {
    return getFighterSoul(this.tableId)
  }
  /** A sleeping one shows what it will be at first. */
  get starConfig() {
    return getFighterSoulStar(this.tableId, Math.max(0, this.star))
  }
  get nextStarConfig() {
    return getFighterSoulStar(this.tableId, this.star + 1)
  }
  get isActive() {
    return this.star >= 0
  }
  /** It can be woken or raised now. */
  get canAdvance() {
    const { nextStarConfig: next } = this
    return !!next && !shortOf(next.cost)
  }
  get canActive() {
    return !this.isActive && this.canAdvance
  }
  get canInsert() {
    return this.isActive && this.wearPids.length < (this.starConfig?.limit ?? 1)
  }
  getPower = () => (this.isActive ? AttributeUtils.getPowerByAttrs(this.starConfig?.attr ?? []) : 0)
}

/** The souls of old heroes. One of them can possess several of the player's. */
export class GeneralSoulDB {
  private readonly souls = new Map<number, GeneralSoulData>()
  /** All there are: awake ones first, then the better ones. */
  get all() {
    const all = fighterSoulRows().flatMap(({ id }) => this.getSoulDataById(id) ?? [])
    return all.sort((a, b) => Number(b.isActive) - Number(a.isActive) || b.config!.quality - a.config!.quality || b.star - a.star)
  }
  getSoulDataById(id: number) {
    if (!getFighterSoul(id)) return
    if (!this.souls.has(id)) this.souls.set(id, new GeneralSoulData(id))
    return this.souls.get(id)
  }
  /** What wakes a soul stands for it. */
  itemOf = ({ tableId }: Pick<GeneralSoulData, 'tableId'>) => ({ id: getFighterSoulStar(tableId, 0)?.cost[0]?.id ?? 0, num: 1 })
  transToTableIdByItemId = (itemId: number) => fighterSoulRows().find(({ id }) => this.itemOf({ tableId: id }).id === itemId)?.id ?? 0
  private isTold = false
  /** Whether the server has told of them. */
  isInit = () => this.isTold
  initSoulList({ fighterSouls }: List) {
    this.updateSoulData(fighterSouls)
    this.isTold = true
  }
  updateSoulData(records: readonly Record[]) {
    for (const vo of records) this.getSoulDataById(vo.itemId)?.setVo(vo)
  }
  /** Of the hall. */
  get fighterSoulLevel() {
    return DB.ins.playerInfo.fighterSoulLevel
  }
  updateFigterSoullLevel(level: number) {
    DB.ins.playerInfo.fighterSoulLevel = level
  }

  /** Whose soul is in one of his places. */
  soulAt = ({ vo }: Hero, slot: number) => this.getSoulDataById(valueAt(vo.fighterSoulData, slot))
  /** The strongest that he can have and hasn't yet, for his empty places. */
  getCanInsertSoulDatas(hero: Hero) {
    const empty = placesOf(hero.vo.stars).filter((slot) => !this.soulAt(hero, slot))
    return this.all
      .filter(({ canInsert, wearPids }) => canInsert && !wearPids.includes(hero.vo.pid))
      .sort((a, b) => b.getPower() - a.getPower())
      .slice(0, empty.length)
  }
  checkRedpoint = () => this.all.some(({ canAdvance }) => canAdvance)
}
DB.ins.generalSoulDB = new GeneralSoulDB()
