import { getSkillNew } from '#cells/cards'
import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, type Item } from '#state'
import {
  beautyBaseRows,
  getBeautyAppointment,
  getBeautyAppointmentLv,
  getBeautyBase,
  getBeautyFavour,
  getBeautyFavourLv,
  getBeautySkillLv,
} from './beauties.tables'
import { DATE, GROUP, gainAt, PLACES, times } from './rules'

type Info = Reply<'BEAUTY_INFO'>

/** A beauty, with the player or not. Windows hold her, so she is never replaced. */
export class Beauty {
  /** She is with the player. */
  isLock: boolean | number = false
  dateLv = 0
  dateExp = 0
  giftLv = 0
  skillLv = 1
  favorLv = 0
  constructor(readonly id: number) {}
  get row() {
    return getBeautyBase(this.id)!
  }
  get mutualHeadIcon() {
    return this.row.icon
  }
  get skillRow() {
    return getBeautySkillLv(this.row.skill, Math.max(1, this.skillLv))
  }
  get nextSkill() {
    return getBeautySkillLv(this.row.skill, this.skillLv + 1)
  }
  get skillId() {
    return this.skillRow?.skillMain ?? 0
  }
  get skillName() {
    return getSkillNew(this.skillId)?.name ?? ''
  }
  get dateRow() {
    return getBeautyAppointmentLv(this.row.appointmentLib, Math.max(1, this.dateLv))
  }
  get nextDate() {
    return getBeautyAppointmentLv(this.row.appointmentLib, this.dateLv + 1)
  }
  /** What the next date costs, or the one after so many more; nothing at the top. */
  dateCost = (later = 0) => {
    const at = (level: number) => getBeautyAppointmentLv(this.row.appointmentLib, level)
    let [level, exp] = [Math.max(1, this.dateLv), this.dateExp + DATE * later]
    for (let need = at(level)?.exp; need && exp >= need; need = at(level)?.exp) {
      exp -= need
      level++
    }
    return at(level + 1) && at(level)?.cost
  }
  get nextFavour() {
    return getBeautyFavourLv(this.row.favourLib, this.favorLv + 1)
  }
  get favour() {
    return getBeautyFavourLv(this.row.favourLib, this.favorLv)
  }
  /** So many more gifts she takes of those in the bag. */
  get mostGifts() {
    const { awardItem, awardMax } = this.row
    return Math.min(Math.max(0, awardMax - this.giftLv), DB.ins.bagDB.getItemNumById(awardItem[0]?.id ?? 0))
  }
  /** The group that holds her, or 0. The one that is being put together holds nobody who was taken out of it. */
  get witchGroup() {
    const { findGroupIndex, curGroup, curSelectGroup } = DB.ins.beautyDB
    const group = findGroupIndex(this.id)
    return group === curGroup && !curSelectGroup.includes(this.id) ? 0 : group
  }
}
const canPay = ({ isLock }: Beauty, cost?: readonly Item[]) => !!isLock && !!cost && !shortOf(cost)

export class BeautyDB {
  private readonly beauties = new Map<number, Beauty>()
  /** All there are. */
  readonly mainListInfo = {
    get: (id: number) => {
      if (!this.beauties.has(id) && getBeautyBase(id)) this.beauties.set(id, new Beauty(id))
      return this.beauties.get(id)
    },
    values: () => beautyBaseRows().flatMap(({ id }) => this.mainListInfo.get(id) ?? []),
  }
  /** Who stands by the lineup of each kind of battle. */
  beautyBattleInfo: Record<number, { type: number; id: number } | undefined> = {}
  /** The groups; in each the first beauty leads, and 0 is an empty place. */
  mutualInfo: Record<number, number[]> = {}

  get owned() {
    return this.mainListInfo.values().filter(({ isLock }) => isLock)
  }
  take(list: Info['list']) {
    for (const { id, ...more } of list) Object.assign(this.mainListInfo.get(id) ?? {}, more)
  }
  takeLinks({ groups, lineups }: Pick<Info, 'groups' | 'lineups'>) {
    const before = String(this.mutualInfo[this.curGroup])
    this.mutualInfo = Object.fromEntries(groups.map(({ key, list }) => [key, [...list]]))
    if (String(this.mutualInfo[this.curGroup]) !== before) this.edit() // saved or dissolved, though the answer may be lost
    this.beautyBattleInfo = Object.fromEntries(lineups.map(({ battleType, type, id }) => [battleType, { type, id }]))
  }
  /** The group that holds a beauty, or 0. */
  findGroupIndex = (beauty: number) =>
    Number(Object.keys(this.mutualInfo).find((group) => this.mutualInfo[Number(group)]!.includes(beauty))) || 0
  getGroupName = (group: number) => getBeautyBase(this.mutualInfo[group]?.[0] ?? 0)?.name ?? ''
  isPlaced = (type: number, id: number) => Object.values(this.beautyBattleInfo).some((one) => one?.type === type && one.id === id)

  // The group that the player is putting together, until he saves it.
  curGroup = 1
  curSelectGroup: number[] = []
  curSelectPos = 0
  edit(group = this.curGroup) {
    this.curGroup = group
    this.curSelectGroup = Array.from({ length: PLACES }, (_, i) => this.mutualInfo[group]?.[i] ?? 0)
  }
  /** How many stand in its other places. */
  get SelectNum() {
    return this.curSelectGroup.filter((id, i) => id && i !== this.curSelectPos).length
  }
  get isGroupPlaced() {
    return this.isPlaced(GROUP, this.curGroup)
  }

  // Which of the ways to raise a beauty is open and can be paid.
  getDateRed = (beauty: Beauty) => canPay(beauty, beauty.nextDate && beauty.dateRow?.cost)
  getGiftRed = ({ isLock, mostGifts }: Beauty) => !!isLock && mostGifts > 0
  getSkillRed = (beauty: Beauty) => {
    const { nextSkill, skillRow, dateLv } = beauty
    return !!nextSkill && dateLv >= (skillRow?.appointmentLv ?? 0) && canPay(beauty, skillRow?.cost)
  }
  getFavorRed = (beauty: Beauty) => canPay(beauty, beauty.nextFavour?.cost)
  isRed = (beauty: Beauty) => [this.getDateRed, this.getGiftRed, this.getSkillRed, this.getFavorRed].some((red) => red(beauty))

  // What a beauty gives all heroes, or would at another level.
  getDateAttr = ({ row, dateLv }: Beauty, level = dateLv) => gainAt(getBeautyAppointment(row.appointmentLib)?.lv, level)
  getFavorAttr = ({ row, favorLv }: Beauty, level = favorLv) => gainAt(getBeautyFavour(row.favourLib)?.lv, level)
  getGiftAttr = ({ row, giftLv }: Beauty) => times(row.awardAttr, giftLv)

  // What all of them give, by attribute.
  get baseAttrMap() {
    return this.sumOf(this.getDateAttr)
  }
  get favorAttrMap() {
    return this.sumOf(this.getFavorAttr)
  }
  get giftAttrMap() {
    return this.sumOf(this.getGiftAttr)
  }
  private sumOf(gains: (beauty: Beauty) => Item[]) {
    const sums: Record<number, number> = {}
    for (const { id, num } of this.owned.flatMap((beauty) => gains(beauty))) sums[id] = (sums[id] ?? 0) + num
    return sums
  }
}
DB.ins.beautyDB = new BeautyDB()
declare module '#names' {
  interface Stores {
    beautyDB: BeautyDB
  }
}
