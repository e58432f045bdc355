import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, factorText, getItemNew, getObjectLastKey, JsonTabs } from '#state'
import { HorseAttrUtils } from './attributes'
import { getHorse, getHorseFetter, getHorseLv, getHorseStar, getHorseStarStar, getHorseTalent, horseRows } from './mounts.tables'
import { skillAt, talentAt, WAITS } from './rules'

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
  get _vo() {
    return this.vo
  }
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
  /** At another level also with the talents that it brings. */
  calHorseTotalAttr = (level = this.level, star = this.star) =>
    HorseAttrUtils.calHorseTotalAttr(this.id, level, level === this.level ? this.talent : talentAt(this.talents, level), star)
  /** What it is worth: the server's word, or for one that isn't his yet a reckoning. */
  get power() {
    return this.vo?.fightValue ?? HorseAttrUtils.calHorseCap(this.id, this.level, this.star, this.talent)
  }
  /** Whether anything can be undone. */
  get hasGrown() {
    return !!this.vo && (this.level > 1 || this.vo.exp > 0 || this.star > this.tab.initialStar)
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
  /** The level that it reaches with so much. */
  levelWith(num: number) {
    let exp = (this.vo?.exp ?? 0) + num * fodder().exp
    let { level } = this
    for (let next = getHorseLv(level + 1); next && exp >= next.exp; next = getHorseLv(level + 1)) {
      exp -= next.exp
      level++
    }
    return level
  }
  get canActivate() {
    const pieces = this.tab.sensitize?.slice(0, 1) ?? []
    return !this.vo && pieces.length > 0 && !shortOf(pieces)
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
  /** Of a quality, or all with 0. With `isNew` those that aren't his: what he could have now first, then the best. */
  getHorseTempByQua(quality: number, isNew = false) {
    const isNear = (mount: HorseVo) => Number(mount.canActivate || this.getHorseStatus(mount.id) === WAITS)
    return this.all
      .filter(({ vo, tab }) => !(isNew && vo) && (!quality || tab.quality === quality))
      .sort((a, b) => isNear(b) - isNear(a) || b.tab.quality - a.tab.quality || a.id - b.id)
  }
  getHorseVo = (id: number) => this.all.find((mount) => mount.id === id && mount.vo)
  /** 0: he has never had it. */
  getHorseStatus = (id: number) => this.book.get(id) ?? 0
  /** His already, or waiting to be led in: more pieces would be wasted on it. */
  checkHorseFetterHave = (id: number) => !!this.getHorseVo(id) || this.getHorseStatus(id) === WAITS

  // How far a kind of mount can rise, and what it can do by then.
  maxLevel = () => Number(getObjectLastKey(JsonTabs.getTabDatas('horseLv') ?? {})) || 0
  maxStar = (id: number) => Number(getObjectLastKey(getHorseStar(id)?.star ?? {})) || 0
  getPreSkill = (id: number, star: number) => skillAt(getHorseStar(id)?.star ?? {}, star)

  getFetterCount = (fetter: number) => (getHorseFetter(fetter)?.need ?? []).filter(this.getHorseVo).length
  getHorseFetterCount = (fetter: number) => getHorseFetter(fetter)?.need.length ?? 0
  checkFetterActive = (fetter: number) => !!getHorseFetter(fetter) && this.getFetterCount(fetter) === this.getHorseFetterCount(fetter)
  checkFetterAwardStatus = (fetter: number) => this.fetters.includes(fetter)

  /** One that nobody rides. */
  checkHasEmptyHorse = () => this.all.some(({ vo }) => vo && !vo.partnerId)
  isAnyWaiting = () => [...this.book.values()].includes(WAITS)
}
DB.ins.horseDB = new HorseDB()
