import { type HeroSlot, KINDS, kindOf, slotsOf } from '#features/heroes/roster/demands'
import { type FighterInfo, isSpirit, LENT } from '#features/heroes/roster/fighter-info'
import { getGeneralStarStar } from '#features/heroes/roster/heroes.tables'
import { getMatrialsByType, StarCosts } from '#features/heroes/roster/materials'
import { CookieUtils } from '#media'
import { mvc } from '#mvc'
import { canSpend, heroPicks, isDear, Picks, shortOf } from '#play'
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
    /** Nobody is chosen any more to be given for an exchange. */
    TONGQUETAI_DISPLACE_CLEAR_ALLSELECTED_ITEM: []
    /** Others have been chosen to be let go. */
    TONGQUETAI_SELECTED_ITEM: []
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
/** Heroes who are let go in numbers have so many. */
export const STARS = [2, 3, 4] as const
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

/** Copies of one hero, for whom another is exchanged. */
export interface Exchange {
  source: FighterInfo
  picks: Picks<FighterInfo>
}
export const exchangeOf = (source: FighterInfo): Exchange => {
  const { getDisplaceNeedCostNum, getDisplaceTargets } = DB.ins.tongquetaiDB
  const slot = { num: getDisplaceNeedCostNum(source), fits: () => true }
  return {
    source,
    picks: new Picks(
      [slot],
      () => getDisplaceTargets(source),
      ({ vo }) => vo.pid,
      canSpend,
    ),
  }
}

/** The rules of the terrace, where heroes become stars, souls or other heroes. */
export class TongquetaiDB extends StarCosts<StarUp> {
  // Worked out when first asked for, and kept until anything is heard of: a roster may hold hundreds.
  readonly #ready = new Map<string, boolean>()
  #all?: FighterInfo[]
  #spare?: FighterInfo[]
  constructor() {
    super('TONGQUETAI_UPDATE_SELECTEDNUM')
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
  getFighterInfoList(sort = true, camp = 0) {
    const heroes = DB.ins.newRoleDB.getCardsByCamp(camp, -1).filter((hero) => this.isRaised(hero))
    const hopes = new Map(sort ? heroes.map((hero) => [hero, this.hopeOf(hero)]) : [])
    return sort ? heroes.sort((a, b) => hopes.get(b)! - hopes.get(a)!) : heroes
  }
  private hopeOf = (hero: FighterInfo) => (this.isComplete(hero) ? 0 : this.canStarUp(hero) ? 2 : 1)
  sortByRuleInStar = (a: FighterInfo, b: FighterInfo) => this.hopeOf(b) - this.hopeOf(a)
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

  // Who is to rise on the page of stars, and whom the player gives for him.
  get targetStarCard() {
    return this.choice?.hero
  }
  get selectedStarObj() {
    return this.choice?.hero
  }
  addStarCostSelect = ({ key, star }: HeroSlot, hero: FighterInfo) => this.change(true, hero, kindOf(key), star)
  removeStarCostSelect = ({ key, star }: HeroSlot, hero: FighterInfo) => this.change(false, hero, kindOf(key), star)
  getStarCostSelectList = (kind: number) => this.getStarCostSelectList2(kind)
  checkStarSelectExit = ({ key, star }: HeroSlot, pid: number) =>
    this.getStarCostSelectList2(kindOf(key), star).some(({ vo }) => vo.pid === pid)
  getParam = (_tab: FighterInfo['tab'], _star: number) => this.choice?.getParam() ?? ''

  /** Of a batch, those who shall rise. */
  oneKeyResultList?: StarUp[]
  getOneKeyParam = (result: StarUp) => result.getParam()
  addOneKeyResult(result: StarUp) {
    this.oneKeyResultList = [...(this.oneKeyResultList ?? []), result]
  }
  deleteOneKeyResult(result: StarUp) {
    this.oneKeyResultList = this.oneKeyResultList?.filter((one) => one !== result)
  }
  // Who may be spent in a batch, but for its heroes and whom it has taken already.
  private withStars = (star: number, num: number, fits: (hero: AnyHero) => boolean, ...but: readonly AnyHero[]) =>
    this.spendable.filter((hero) => !hero.vo.resonance && hero.vo.stars === star && fits(hero) && !but.includes(hero)).slice(0, num)
  getCardsByCampAndStarNoPid = (heroes: AnyHero[], camp: number, star: number, _kind: number, but: AnyHero[], num: number) =>
    this.withStars(star, num, (hero) => !camp || hero.camp === camp, ...heroes, ...but)
  getCardsByTidAndStarNoPid = (heroes: AnyHero[], tid: number, star: number, _kind: number, but: AnyHero[], num: number) =>
    this.withStars(star, num, (hero) => !tid || hero.tab.id === tid, ...heroes, ...but)
  getFighterInfosByTid = (heroes: AnyHero[], tid: number, star: number, _kind: number, but: AnyHero[], num: number) =>
    this.withStars(star, num, (hero) => hero.tab.id === tid, ...heroes, ...but)

  /** As many heroes of four stars as can be raised at once, or `most`; nobody serves twice. One alone makes no batch. */
  getStarCostOneKeyList(most = 0, camp = 0) {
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
      if (batch.length === most) break
    }
    const resultList = batch.length > 1 ? batch : []
    const fighterList = resultList.map(({ hero }) => hero)
    return { totalNum: batch.length, resultList, fighterList, costList: resultList.flatMap((one) => one.getStarCostSelectList()) }
  }

  // Who is let go, of those on the page.
  cardList: FighterInfo[] = []
  private pids = new Set<number>()
  /** Who has been locked or has left meanwhile is no longer among them. */
  getSelectedList = () => this.cardList.filter((hero) => this.pids.has(hero.vo.pid) && canSpend(hero))
  addSelected = ({ vo }: FighterInfo) => void this.pids.add(vo.pid)
  deleteSelected = ({ vo }: FighterInfo) => void this.pids.delete(vo.pid)
  isInSelectedList = (pid: number) => this.pids.has(pid)
  setSelectedList(heroes: readonly FighterInfo[]) {
    this.pids = new Set(heroes.map(({ vo }) => vo.pid))
  }
  /** The stars that are ticked; none: all that can be. */
  starList: number[] = []
  /** All with these stars whom nobody would miss. */
  updateSelectedCardList() {
    const stars: readonly number[] = this.starList.length ? this.starList : STARS
    this.setSelectedList(this.cardList.filter((hero) => stars.includes(hero.vo.stars) && !isDear(hero)))
    mvc.send('TONGQUETAI_SELECTED_ITEM')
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
  getDisplaceTargets = (source: FighterInfo) => {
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
  exchange?: Exchange
  /** Whom the player gives for it. */
  getDisplaceSelectedList = () => this.exchange?.picks.of(0) ?? []
  checkDisplaceSelectExit = (pid: number) => this.getDisplaceSelectedList().some(({ vo }) => vo.pid === pid)
  /** All of them are copies of one hero. */
  checkCanAddDisplaceSelected = ({ vo }: FighterInfo) => (this.getDisplaceSelectedList()[0]?.vo.tid ?? vo.tid) === vo.tid
  addDisplaceSelectedObj(hero: FighterInfo) {
    if (!this.checkDisplaceSelectExit(hero.vo.pid)) this.exchange?.picks.toggle(0, hero)
    mvc.send('TONGQUETAI_UPDATE_SELECTEDNUM')
  }
  removeDisplaceSelectedObj(hero: FighterInfo) {
    if (this.checkDisplaceSelectExit(hero.vo.pid)) this.exchange?.picks.toggle(0, hero)
    mvc.send('TONGQUETAI_UPDATE_SELECTEDNUM')
  }
  clearDisplaceSelectedList() {
    this.exchange?.picks.clear(0)
    mvc.send('TONGQUETAI_DISPLACE_CLEAR_ALLSELECTED_ITEM')
    mvc.send('TONGQUETAI_UPDATE_SELECTEDNUM')
  }
  /** So many copies of the other hero it takes, and such a thing. */
  getDisplaceNeedCostNum = ({ tab, vo }: FighterInfo) => getFighterDisplaceStar(tab.camp, vo.stars)?.num ?? 0
  getDisplaceCostItem = ({ tab, vo }: FighterInfo) => getFighterDisplaceStar(tab.camp, vo.stars)?.costItem[0]
}
DB.ins.tongquetaiDB = new TongquetaiDB()
