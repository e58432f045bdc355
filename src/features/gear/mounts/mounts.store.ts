import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { AttributeUtils, DB, factorText, getAttrName, getItemNew } from '#state'
import {
  getHorse,
  getHorseFetter,
  getHorseLv,
  getHorseStar,
  getHorseStarStar,
  getHorseTalent,
  getHorseTalentOrderId,
  horseFetterRows,
  horseRows,
} from './mounts.tables'
import { gainsOf, skillAt, talentAt, WAITS } from './rules'

declare module '#names' {
  interface Stores {
    horseDB: HorseDB
  }
}
type News = Partial<Reply<'HORSE_INFO'>>

/** What raises a mount, and how much experience each of it gives. */
export const fodder = () => {
  const id = Number(factorText(31002))
  return { id, exp: Number(getItemNew(id)?.usePara) || 1 }
}

/** A kind of mount, the player's or not. He can have one of each. */
export class HorseVo {
  /** Nothing until it is his. */
  vo?: Reply<'HORSE_INFO'>['horses'][number]
  constructor(readonly id: number) {}
  get tab() {
    return getHorse(this.id)!
  }
  get level() {
    return this.vo?.level ?? 0
  }
  get star() {
    return this.vo?.star ?? this.tab.initialStar
  }
  get talent() {
    return this.vo?.talent ?? talentAt(this.talents, this.level)
  }
  get talents() {
    return getHorseTalent(this.id)?.orderId ?? {}
  }
  get stars() {
    return getHorseStar(this.id)?.star ?? {}
  }
  get nextStar() {
    return getHorseStarStar(this.id, this.star + 1)
  }
  getPreSkill = (star = this.star) => skillAt(this.stars, star)
  calHorseTotalAttr(level = this.level, star = this.star, talent = this.talent) {
    const row = this.tab
    const gains = gainsOf({ row, level, star: getHorseStarStar(this.id, star), talent: getHorseTalentOrderId(this.id, talent) })
    return AttributeUtils.addAttribute([], gains)
  }
  /** What it is worth: the server's word, or for one that isn't his yet a reckoning. */
  get power() {
    const weigh = (id: number) => (getAttrName(id) ? (getAttrName(id)?.power ?? 0) : 1)
    const reckon = () => this.calHorseTotalAttr().reduce((sum, { id, num }) => sum + num * weigh(id), 0) / 10_000
    return this.vo?.fightValue ?? Math.floor(reckon())
  }
  /** How much fodder the next level takes; nothing at the top. */
  get fodderForLevel() {
    const next = getHorseLv(this.level + 1)
    return this.vo && next && Math.max(1, Math.ceil((next.exp - this.vo.exp) / fodder().exp))
  }
  get nextExp() {
    return getHorseLv(this.level + 1)?.exp ?? 0
  }
  /** So much it can eat at all. */
  get fodderForTop() {
    let exp = -(this.vo?.exp ?? 0)
    for (let level = this.level + 1; getHorseLv(level); level++) exp += getHorseLv(level)!.exp
    return Math.ceil(exp / fodder().exp)
  }
  get canActivate() {
    const pieces = this.tab.sensitize.slice(0, 1)
    return !this.vo && pieces.length > 0 && !shortOf(pieces)
  }
  get canLevelUp() {
    const num = this.fodderForLevel
    return num !== undefined && !shortOf([{ id: fodder().id, num }])
  }
  get canStarUp() {
    return !!this.vo && !!this.nextStar && !shortOf(this.nextStar.cost)
  }
}

export class HorseDB {
  private readonly mounts = new Map<number, HorseVo>()
  /** By mount, see `WAITS`. */
  private readonly book = new Map<number, number>()
  /** Whose reward has been taken. */
  private fetters: readonly number[] = []

  take({ horses = [], bookList = [], fetters }: News) {
    for (const vo of horses) {
      const mount = this.find(vo.refId)
      if (mount) mount.vo = vo
    }
    for (const { key, value } of bookList) this.book.set(key, value)
    if (fetters) this.fetters = fetters
  }
  /** One record for each row, so that windows never hold an old one. */
  find(id: number) {
    if (!getHorse(id)) return
    if (!this.mounts.has(id)) this.mounts.set(id, new HorseVo(id))
    return this.mounts.get(id)
  }
  private get all() {
    return horseRows().flatMap(({ id }) => this.find(id) ?? [])
  }
  /** Ridden ones first, then the best. */
  getHorseVos() {
    const keys = [
      ({ vo }: HorseVo) => Number(!!vo!.partnerId),
      ({ level }: HorseVo) => level,
      ({ star }: HorseVo) => star,
      ({ tab }: HorseVo) => tab.quality,
      ({ id }: HorseVo) => -id,
    ]
    return this.all.filter(({ vo }) => vo).sort((a, b) => keys.map((key) => key(b) - key(a)).find(Boolean) ?? 0)
  }
  /** Those that he could have now first, then the best. */
  getOthers() {
    const isNear = (mount: HorseVo) => Number(mount.canActivate || this.getHorseStatus(mount.id) === WAITS)
    return this.all.filter(({ vo }) => !vo).sort((a, b) => isNear(b) - isNear(a) || b.tab.quality - a.tab.quality || a.id - b.id)
  }
  getHorseVo = (id: number) => this.all.find((mount) => mount.id === id && mount.vo)
  /** 0: he has never had it. */
  getHorseStatus = (id: number) => this.book.get(id) ?? 0
  /** His already, or waiting to be led in: more pieces would be wasted on it. */
  checkHorseFetterHave = (id: number) => !!this.getHorseVo(id) || this.getHorseStatus(id) === WAITS

  getFetterCount = (fetter: number) => (getHorseFetter(fetter)?.need ?? []).filter(this.getHorseVo).length
  checkFetterActive = (fetter: number) => this.getFetterCount(fetter) === getHorseFetter(fetter)?.need.length
  checkFetterAwardStatus = (fetter: number) => this.fetters.includes(fetter)

  /** One that nobody rides. */
  checkHasEmptyHorse = () => this.all.some(({ vo }) => vo && !vo.partnerId)
  checkUpRedPoint = () => this.all.some(({ canLevelUp, canStarUp }) => canLevelUp || canStarUp)
  checkBookRedPoint = () => [...this.book.values()].includes(WAITS)
  checkFetterRedPoint = () => horseFetterRows().some(({ id }) => this.checkFetterActive(id) && !this.checkFetterAwardStatus(id))
  checkEntryRedPoint = () =>
    this.all.some(({ canActivate }) => canActivate) || this.checkUpRedPoint() || this.checkBookRedPoint() || this.checkFetterRedPoint()
}
DB.ins.horseDB = new HorseDB()
