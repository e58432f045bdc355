import { KINDS, slotsOf } from '#features/heroes/roster/demands'
import { type FighterInfo, isSpirit, LENT } from '#features/heroes/roster/fighter-info'
import { getGeneralStarStar } from '#features/heroes/roster/heroes.tables'
import { getMatrialsByType } from '#features/heroes/roster/materials'
import { CookieUtils } from '#media'
import { mvc } from '#mvc'
import { canSpend, heroPicks, shortOf } from '#play'
import { DB, factorPrice, factorText, type Item, JsonTabs, tip } from '#state'
import type { FighterInfo as AnyHero } from '#state/hero'
import { getFighterDisplace, getFighterDisplaceStar } from './hub.tables'

declare module '#names' {
  interface Stores {
    tongquetaiDB: TongquetaiDB
  }
  interface Notices {
    /** The player wants to be reminded of stars, or not. */
    TONGQUETAI_STAR_UPDATE_RED: []
  }
}

const FACTOR = { rebirth: 1615, rollBack: 1616 }
/** From four stars on heroes are raised here, and up to fourteen. */
const LOWEST = 4
const HIGHEST = 14
/** The two who are never exchanged. */
const UNIQUE = [5516, 6528]
/** So many stars has a hero who can be had in exchange, and none won since. */
const NEW = 5
const quiet = () => `tongquetai${DB.ins.playerInfo.playerId}`
const DAY = 86_400_000

export const rowOf = ({ tab, vo }: FighterInfo) =>
  vo.stars < (tab.maxStar ?? 0) ? getGeneralStarStar(tab.starLib ?? 0, vo.stars) : undefined

/** One more star for a hero: what it takes, and who has been chosen for it. `all`: whom to choose from. */
export class StarUp {
  readonly stars: number
  readonly slots
  readonly picks
  readonly price: Item[]
  constructor(
    readonly hero: FighterInfo,
    all: () => AnyHero[] = () => DB.ins.tongquetaiDB.everybody,
  ) {
    const row = rowOf(hero)
    this.stars = hero.vo.stars
    this.slots = row ? slotsOf(row, hero) : []
    this.picks = heroPicks(this.slots, hero, all)
    this.price = row?.itemCost ?? []
  }
  /** Who has been chosen, in all slots. */
  getStarCostSelectList() {
    return this.slots.flatMap((_, slot) => this.picks.of(slot))
  }
  /** As the server reads it: "hero_stars_[copies]_[…]", the spent by kind. */
  getParam() {
    const { pid, stars } = this.hero.vo
    return [pid, stars + 1, ...getMatrialsByType(this.slots, this.picks).map((pids) => `[${pids}]`)].join('_')
  }
}

/** The rules of the terrace, where heroes become stars, souls or other heroes. */
export class TongquetaiDB {
  // Worked out when first asked for, and kept until anything is heard of: a roster may hold hundreds.
  readonly #ready = new Map<string, boolean>()
  #all?: FighterInfo[]
  #spare?: FighterInfo[]
  constructor() {
    mvc.onAny(() => {
      this.#ready.clear()
      this.#all = this.#spare = undefined
    })
  }
  /** Weakest first. */
  get everybody() {
    this.#all ??= DB.ins.newRoleDB.getSortCards(false)
    return this.#all
  }
  /** Who may be spent. */
  private get spendable() {
    this.#spare ??= this.everybody.filter(canSpend)
    return this.#spare
  }

  private isRaised(hero: FighterInfo) {
    const { tid, stars } = hero.vo
    const { newRoleDB } = DB.ins
    return (
      stars >= LOWEST &&
      stars <= HIGHEST &&
      (hero.tab.show ?? 1) > 0 &&
      !isSpirit(hero) &&
      !newRoleDB.checkStarSecond(tid, stars) && // he goes on in steps, on his own screen
      !newRoleDB.isFighterLimit(hero)
    )
  }
  /** Who can be raised, the ready ones first, then those who still can, then those who have all their stars. */
  getFighterInfoList(camp = 0) {
    const heroes = DB.ins.newRoleDB.getCardsByCamp(camp, -1).filter((hero) => this.isRaised(hero))
    const order = new Map(heroes.map((hero) => [hero, this.isComplete(hero) ? 0 : this.canStarUp(hero) ? 2 : 1]))
    return heroes.sort((a, b) => order.get(b)! - order.get(a)!)
  }
  isComplete = ({ tab, vo }: FighterInfo) => vo.stars >= (tab.maxStar ?? 0)
  /** How many heroes the next star takes. */
  getStarNeedNum({ starLib = 0 }: FighterInfo['tab'], stars: number) {
    const row = getGeneralStarStar(starLib, stars)
    return KINDS.flatMap((kind): { num: number }[] => row?.[kind] ?? []).reduce((sum, { num }) => sum + num, 0)
  }
  /** How many of them the player has. */
  getStarCostSelfNum(hero: FighterInfo) {
    const up = new StarUp(hero, () => this.spendable)
    up.picks.fill()
    return up.getStarCostSelectList().length
  }
  /** Copies with the same stars share the answer. */
  canStarUp(hero: FighterInfo) {
    const { tid, stars, failureTime } = hero.vo
    const key = `${tid} ${stars} ${canSpend(hero)}`
    let ready = this.#ready.get(key)
    if (ready === undefined) {
      const row = rowOf(hero)
      ready = !!row && !shortOf(row.itemCost ?? []) && this.getStarCostSelfNum(hero) === this.getStarNeedNum(hero.tab, stars)
      this.#ready.set(key, ready)
    }
    return ready && !failureTime
  }
  /** The player has asked not to be reminded today. */
  get isQuiet() {
    return CookieUtils.getCookie(quiet()) === String(DB.ins.serverTimeDB.getNowDayTime())
  }
  set isQuiet(value: boolean) {
    if (value) CookieUtils.SetCookie(quiet(), String(DB.ins.serverTimeDB.getNowDayTime()), DAY)
    else CookieUtils.delCookie(quiet())
    mvc.send('TONGQUETAI_STAR_UPDATE_RED')
  }
  tongquetaiRed = () => !this.isQuiet && this.everybody.some((hero) => this.isRaised(hero) && this.canStarUp(hero))

  /** As many heroes of four stars as can be raised at once; nobody serves twice. One alone makes no batch. */
  getStarCostOneKeyList(camp = 0) {
    const left = new Set<AnyHero>(this.spendable.filter(({ vo }) => !vo.resonance))
    const all = DB.ins.newRoleDB.getCardsByCamp(camp, -1).filter((hero) => hero.vo.stars === LOWEST && this.isRaised(hero))
    const used = new Set<AnyHero>()
    const batch: StarUp[] = []
    for (const hero of all) {
      if (used.has(hero) || hero.vo.failureTime || !rowOf(hero)) continue
      const pool = new Set(left)
      const one = new StarUp(hero, () => this.spendable.filter((other) => pool.has(other))) // who leaves meanwhile is missing
      one.picks.fillWithPlain()
      if (!one.picks.complete) continue
      for (const taken of [hero, ...one.getStarCostSelectList()]) {
        used.add(taken)
        left.delete(taken)
      }
      batch.push(one)
    }
    return batch.length > 1 ? batch : []
  }

  isGrown = ({ vo }: FighterInfo) => vo.level > 1 || vo.breachLevel > 0
  /** Whether he can be given up or begin anew; if not, the player is told why. A linked spirit may begin anew. */
  mayReturn(hero: FighterInfo, isRebirth = false) {
    const { linkPid, failureTime } = hero.vo
    if (DB.ins.newRoleDB.isFighterLimit(hero, true)) return false
    if (failureTime) tip(LENT)
    else if (linkPid && !isSpirit(hero)) tip('该武将当前正在与灵武将链接，无法操作')
    else if (linkPid && !isRebirth) tip('灵武将在链接中，无法操作')
    else return true
    return false
  }
  /** What a rebirth costs, by bands of levels: "[from,to,item,count];…" */
  getReliveCost(level: number): Item | undefined {
    const bands = factorText(FACTOR.rebirth)
      .split(';')
      .map((band) => band.match(/\d+/g)?.map(Number) ?? [])
    const band = bands.findLast(([from]) => from !== undefined && from <= level)
    return band && { id: band[2] ?? 0, num: band[3] ?? 0 }
  }
  /** What a roll-back costs once the free ones are used up: "[kind,item,count]" */
  get rollBackCost() {
    return factorPrice(FACTOR.rollBack)
  }

  getDisplaceCampList = () => Object.keys(JsonTabs.getTabDatas('fighterDisplace') ?? {}).map(Number)
  getDisplaceMinStar = () => Math.min(...this.getDisplaceCampList().flatMap((camp) => this.starsOf(camp)))
  private starsOf = (camp: number) => Object.keys(getFighterDisplace(camp)?.star ?? {}).map(Number)
  /** Who can be exchanged. */
  getDisplaceFighterList(camp = 0) {
    const camps = camp > 0 ? [camp] : this.getDisplaceCampList()
    return camps.flatMap((one) =>
      DB.ins.newRoleDB
        .getCardsByCamp(one, -1)
        .filter((hero) => !isSpirit(hero) && !UNIQUE.includes(hero.vo.tid) && this.starsOf(one).includes(hero.vo.stars)),
    )
  }
  /** Whom he can become: untouched copies of one hero with five stars. */
  getDisplaceTargets(source: FighterInfo) {
    const { targetCamp = [] } = getFighterDisplace(source.tab.camp) ?? {}
    const today = DB.ins.serverTimeDB.getNowDayTime()
    const fits = ({ tab, vo }: FighterInfo) =>
      !UNIQUE.includes(vo.tid) &&
      vo.tid !== source.vo.tid &&
      (tab.show ?? 0) <= today &&
      targetCamp.includes(tab.camp) &&
      tab.initialStar === NEW &&
      vo.stars === NEW &&
      (tab.maxStar ?? 0) >= source.vo.stars
    return DB.ins.newRoleDB.getCardsByCamp(0, 0).filter(fits)
  }
  /** All of them are copies of one hero. */
  checkCanAddDisplaceSelected = ({ vo }: FighterInfo, [first]: readonly FighterInfo[]) => !first || first.vo.tid === vo.tid
  /** So many copies of the other hero it takes, and such a thing. */
  getDisplaceNeedCostNum = ({ tab, vo }: FighterInfo) => getFighterDisplaceStar(tab.camp, vo.stars)?.num ?? 0
  getDisplaceCostItem = ({ tab, vo }: FighterInfo) => getFighterDisplaceStar(tab.camp, vo.stars)?.costItem[0]
}
DB.ins.tongquetaiDB = new TongquetaiDB()
