import { getSkillNew } from '#cells/cards'
import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { AttributeUtils, DB, type Item } from '#state'
import {
  beautyBaseRows,
  getBeautyAppointment,
  getBeautyAppointmentLv,
  getBeautyBase,
  getBeautyFavour,
  getBeautyFavourLv,
  getBeautySkillLv,
} from './beauties.tables'
import { GROUP, gainAt, PLACES, times } from './rules'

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
    return getBeautySkillLv(this.row.skill, this.skillLv)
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
  /** What she gives all heroes, or would at other levels. */
  gainsAt({ dateLv = this.dateLv, favorLv = this.favorLv } = {}) {
    const { appointmentLib, favourLib, awardAttr } = this.row
    return {
      date: gainAt(getBeautyAppointment(appointmentLib)?.lv, dateLv),
      favour: gainAt(getBeautyFavour(favourLib)?.lv, favorLv),
      gift: times(awardAttr, this.giftLv),
    }
  }
  get gains() {
    return this.gainsAt()
  }
  /** Which of the ways to raise her is open and can be paid. */
  get reds() {
    const can = (cost?: readonly Item[]) => !!this.isLock && !!cost && !shortOf(cost)
    const maySing = !!this.nextSkill && this.dateLv >= (this.skillRow?.appointmentLv ?? 0)
    return {
      date: can(this.nextDate && this.dateRow?.cost),
      gift: !!this.isLock && this.mostGifts > 0,
      skill: can(maySing ? this.skillRow?.cost : undefined),
      favour: can(this.nextFavour?.cost),
    }
  }
  get isRed() {
    return Object.values(this.reds).includes(true)
  }
}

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
    this.mutualInfo = Object.fromEntries(groups.map(({ key, list }) => [key, [...list]]))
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
  /** Another group that holds a beauty, or 0. */
  otherGroup(beauty: number) {
    const group = this.findGroupIndex(beauty)
    return group === this.curGroup ? 0 : group
  }
  get isGroupPlaced() {
    return this.isPlaced(GROUP, this.curGroup)
  }

  /** What all beauties give, by attribute. */
  sumOf = (way: keyof Beauty['gains']) =>
    AttributeUtils.mergeAttrs(this.owned.flatMap(({ gains }) => gains[way]))
      .map(({ id, num }) => ({ id, num }))
      .sort((a, b) => a.id - b.id)
}
DB.ins.beautyDB = new BeautyDB()
declare module '#names' {
  interface Stores {
    beautyDB: BeautyDB
  }
}
