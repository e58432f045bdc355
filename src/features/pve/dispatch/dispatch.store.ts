import type { Reply } from '#net/messages'
import { nextPrice, runningEvent, shortOf, tellShort } from '#play'
import { DB, defineTable, factorNumbers, factorText, type Item, PC, Str2Object } from '#state'
import { getTemplateActivity } from '#state/events.tables'
import type { FighterInfo } from '#state/hero'
import { CHEAPER, condsMet, costAt, DISCOUNT, HOLDS, HORSES, LOOKS, PRICE, travelTime } from './rules'

export type Entry = Reply<'DISPATCH_INFO'>['dispatchList'][number]
export const { getAdventure } = defineTable<{
  id: number
  name: string
  /** Through which land it leads. */
  land: number
  /** How many can go. */
  locations: number
  /** The stars of one of them, then a camp for each of the others. */
  needFighter: number[]
  reward: Item[]
  /** In minutes. */
  time: number
}>()('adventure')
export type Journey = NonNullable<ReturnType<typeof getAdventure>>

/** The one-key choice looks for heroes in this order, and never takes any of the other camps. */
const CAMPS = [1, 2, 3, 5, 6]
const traits = ({ camp, vo }: FighterInfo) => ({ camp, stars: vo.stars })

/** Heroes who are sent away, and come back with something. */
export class AdventureDB {
  dispatchInfo?: Reply<'DISPATCH_INFO'>
  /** Who is chosen for the journey on display. */
  readonly selectFightInfo = new Map<number, FighterInfo>()

  // ---- Travel tokens

  private get discount() {
    const { mainId = 0 } = (DB.ins.isOpenFunc(PC.WEALTHY_ACT3) && runningEvent(PC.WEALTHY_ACT3)) || {}
    return getTemplateActivity(mainId)?.type === CHEAPER ? Number(factorText(DISCOUNT)) : 0
  }
  /** What a journey costs. */
  getAdvenItem = (): Item => {
    const { id = 0, num = 0 } = Str2Object.getRewardByStr(factorText(PRICE)) ?? {}
    return { id, num: costAt(num, this.discount) }
  }
  /** `tells`: says so if there are too few tokens for it. */
  checkCost(tells = false) {
    const missing = shortOf([this.getAdvenItem()])
    if (missing && tells) tellShort(missing)
    return !missing
  }
  get tokens() {
    return [DB.ins.bagDB.getItemNumById(this.getAdvenItem().id), DB.ins.newvipDB.getPrivilegeValue(HOLDS)] as const
  }
  /** More would be lost. */
  get isMaxLimit() {
    const [have, most] = this.tokens
    return !!this.dispatchInfo && have >= most
  }
  /** What the next look for other tasks costs. */
  get resetPrice() {
    return nextPrice(factorNumbers(LOOKS), this.dispatchInfo?.refreshNum ?? 0) ?? 0
  }

  // ---- Journeys

  timeOf = ({ time }: Journey) => travelTime(time, DB.ins.newrechargeDB.getPrivilegeValue(HORSES.id, HORSES.right))
  isBack = ({ endTime }: Entry) => endTime > 0 && endTime <= DB.ins.serverTimeDB.nowServerSecond
  /** Those who are back first, then those on their way. */
  get entries() {
    const rank = (entry: Entry) => (this.isBack(entry) ? 0 : entry.endTime ? 1 : 2)
    return [...(this.dispatchInfo?.dispatchList ?? [])].sort((a, b) => rank(a) - rank(b))
  }
  get back() {
    return this.entries.filter(this.isBack).map(({ onlyId }) => onlyId)
  }
  checkRedPoint = () => this.back.length > 0
  checkHaveDispatch = (pid: number) => !!this.dispatchInfo?.allTaskPids.includes(pid)

  // ---- Who goes

  getFree = (camp = 0) => DB.ins.newRoleDB.getCardsByCamp(camp, -1).filter(({ vo }) => vo.pid > 0 && !this.checkHaveDispatch(vo.pid))
  get chosen() {
    return [...this.selectFightInfo.values()].sort((a, b) => a.vo.pid - b.vo.pid)
  }
  isSelect = (pid: number) => this.selectFightInfo.has(pid)
  clear = ({ vo }: FighterInfo) => this.selectFightInfo.delete(vo.pid)
  /** Sends him along or leaves him at home. */
  toggle(hero: FighterInfo, { locations }: Journey) {
    if (!this.clear(hero) && this.selectFightInfo.size < locations) this.selectFightInfo.set(hero.vo.pid, hero)
  }
  isCond = ({ needFighter }: Journey) => condsMet(needFighter, this.chosen.map(traits))
  checkAllCond = (row: Journey) => this.isCond(row).every(Boolean)
  /** Whether they may set out. */
  checkAllCond2 = this.checkAllCond

  /** Chooses as few and as weak heroes as will do: the one with the stars, then one of each camp that is still missing. */
  fill(row: Journey) {
    const { locations, needFighter } = row
    const [stars = 0, ...camps] = needFighter
    this.selectFightInfo.clear()
    const add = (hero?: FighterInfo) => hero && this.selectFightInfo.set(hero.vo.pid, hero)
    const free = CAMPS.map((camp) => this.getFree(camp).sort((a, b) => a.vo.stars - b.vo.stars))
    const allowed = free.flat().filter(({ camp }) => !camps.length || camps.includes(camp))
    add(allowed.find(({ vo }) => vo.stars === stars) ?? allowed.find(({ vo }) => vo.stars >= stars))
    for (const heroes of free) {
      const [hero] = heroes
      if (!hero || this.selectFightInfo.size >= Math.min(locations, needFighter.length)) continue
      if (camps.includes(hero.camp) && !this.chosen.some(({ camp }) => camp === hero.camp)) add(hero)
    }
  }
}
DB.ins.adventureDB = new AdventureDB()
