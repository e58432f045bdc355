import type { Reply } from '#net/messages'
import { shortOf, tellShort } from '#play'
import { type FashionRow, getRoleInfo, getRoleInfoSkinId } from '#play/players'
import { DB, type DressUpRow, dressUpRows, getDressUp, type Item, PC, rowsOf, Str2Object, valueAt } from '#state'
import { DRESS } from './kinds'
import { getRoleOfficial, roleOfficialRows } from './lord.tables'

type Info = Reply<'LEAD_INFO'>
/** How a dress is won. */
const BOUGHT = 2
const HERO_LOOK = 3
const PICTURE = 1
const MODEL = 2
const BONE = 3

export const priceOf = ({ unLockType, para }: FashionRow): Item[] => {
  const price = unLockType === BOUGHT ? Str2Object.getRewardByStr(para) : undefined
  return price ? [{ id: price.id, num: price.num }] : []
}
/** From a certain day of the server on. */
const isOffered = ({ show = 0 }: DressUpRow) => show > 0 && DB.ins.serverTimeDB.getNowDayTime() >= show
const canPay = ({ cost = [] }: Partial<DressUpRow> = {}) => cost.length > 0 && !shortOf(cost.slice(0, 1))

/** The player as a lord: office, dresses, and what he is seen with. */
export class LeadDB {
  private info?: Info
  /** Looks of heroes that were won and not yet looked at. */
  readonly newLooks = new Set<number>()
  checkFighterSkinRed = (fashionId: number) => this.newLooks.has(fashionId)
  removeNewAddTid = (fashionId: number) => void this.newLooks.delete(fashionId)

  /** Returns what was known before. */
  setInfo(info: Info) {
    const before = this.info
    this.info = info
    DB.ins.playerInfo.equipId = info.equipId
    return before
  }

  // The office.
  get leadOfficialInfo(): Pick<Info, 'official' | 'dailyRewardState'> | undefined {
    return this.info
  }
  get office() {
    return getRoleOfficial(this.info?.official ?? 0)
  }
  get nextOffice() {
    return this.info && getRoleOfficial(this.info.official + 1)
  }
  getOffice = getRoleOfficial
  checkCond = () => !!this.office && DB.ins.playerInfo.level >= this.office.level
  /** For the next office. `showTip`: else says what is missing, and where it is to be had. */
  checkCostEnough(showTip = false) {
    if (!this.office) return false
    const missing = shortOf(this.office.cost?.slice(0, 1) ?? [])
    if (missing && showTip) tellShort(missing)
    return !missing
  }
  checkMax = () => !!this.info && !this.nextOffice
  /** The next office that comes with a dress; -1: none. */
  getSkinLockId = () => roleOfficialRows().find(({ id, skin }) => id > (this.info?.official ?? 0) && !!skin)?.id ?? -1

  // Dresses.
  private get sex() {
    return DB.ins.playerInfo.sex || 1
  }
  private get fashionId() {
    return DB.ins.playerInfo.equipId || 1
  }
  /** 1 the name of the picture, 2 that of the figure, 3 that of the moving portrait; of others by their dress and sex. */
  getModel(kind: number, fashion = 0, sex = 0) {
    const row = getRoleInfoSkinId(sex || this.sex, fashion || this.fashionId)
    return { [PICTURE]: row?.pic, [MODEL]: row?.model, [BONE]: row?.bone }[kind] ?? ''
  }
  getFashion = (id: number) => getRoleInfoSkinId(this.sex, id)
  getFashions = () => rowsOf(getRoleInfo(this.sex)?.skinId).filter(({ show }) => show === 1)
  get fashionInfo() {
    return this.info && { list: this.info.fashions.map(({ key, value }) => ({ fashionId: key, expireTime: value })) }
  }
  checkFashionUnLock = (id: number) => !!this.info?.fashions.some(({ key }) => key === id)
  checkFashionWear = (id: number) => this.fashionId === id
  /** The server second at which it ends; 0: never. */
  getFashionTime = (id: number) => valueAt(this.info?.fashions, id)
  /** When the next dress or title ends. */
  nextEnd = () => Math.min(...[...(this.info?.fashions ?? []), ...(this.info?.dressUps ?? [])].flatMap(({ value }) => value || []))

  // Heads, titles, frames and cards.
  get titleInfo() {
    const { title, wearHeadFrame, wearInfo, dressUps } = this.info ?? {}
    return dressUps && { title, wearHeadFrame, wearInfo, list: dressUps.map(({ key }) => key) }
  }
  checkTitleWear = (id: number) => this.info?.title === id
  checkFrameWear = (id: number) => this.info?.wearHeadFrame === id
  isActiveDressUp = (id: number) => !!this.info?.dressUps.some(({ key }) => key === id)
  getDressUpTime = (id: number) => valueAt(this.info?.dressUps, id)
  isWearedDressUp(id: number) {
    const { title, wearHeadFrame, wearInfo } = this.info ?? {}
    return DB.ins.playerInfo.head === `dressUp_${id}` || [title, wearHeadFrame, wearInfo].includes(id)
  }
  isCanUnLockDressUp = (id: number) => !!this.info && !this.isActiveDressUp(id) && canPay(getDressUp(id))
  checkSingleFrameCanActive = (id: number) => DB.ins.showActivity() && this.isCanUnLockDressUp(id)
  /** All of a kind, with what their pages show. */
  getDressUps(kind: number) {
    const callsFor = kind === DRESS.frame ? this.checkSingleFrameCanActive : this.isCanUnLockDressUp
    return dressUpRows()
      .filter(({ type }) => type === kind)
      .map((row) => {
        const { id = 0 } = row
        return { ...row, isActive: this.isActiveDressUp(id), isWorn: this.isWearedDressUp(id), red: callsFor(id) }
      })
  }
  getActiveHeadList = () => this.getDressUps(DRESS.head)

  // Red dots.
  /** The lord's own entrance. */
  checkEntryRedPoint = () => this.checkLeadOfficialRed() || this.checkLeadFashionRed() || this.checkLeadRewardRed()
  checkLeadOfficialRed = () => DB.ins.isOpenFunc(PC.LEADMAIN) && this.checkCond() && !this.checkMax() && this.checkCostEnough()
  checkLeadRewardRed = () => this.info?.dailyRewardState === 0
  checkLeadFashionRed = (type = 0) =>
    DB.ins.isOpenFunc(PC.LEADFASHION) && this.getFashions().some((row) => (!type || row.type === type) && this.callsFor(row))
  /** A hero's look calls until it has been looked at: only one can be worn, so the others would call for ever. */
  callsFor = ({ id, unLockType }: FashionRow & { id: number }) =>
    unLockType === HERO_LOOK ? this.checkFighterSkinRed(id) : this.checkSingleFashionRed(id)
  checkSingleFashionRed = (id: number) => {
    const row = this.getFashion(id)
    if (!row || !this.info || this.checkFashionWear(id) || !DB.ins.isOpenFunc(PC.LEADFASHION)) return false
    const isOwned = this.checkFashionUnLock(id)
    return row.unLockType === HERO_LOOK ? isOwned : row.unLockType === BOUGHT && !isOwned && !shortOf(priceOf(row))
  }
  checkLeadTitleRed = () => DB.ins.isOpenFunc(PC.TITLE) && this.isRed(DRESS.title, isOffered)
  checkLeadFrameRed = () => DB.ins.showActivity() && this.isRed(DRESS.frame, isOffered)
  checkLeadWearInfoRed = () => this.isRed(DRESS.card)
  canUnlockDressUp = () => this.isRed(DRESS.head)
  // On the tabs of the window in which players dress.
  showSettingSkinRed = this.checkLeadFashionRed
  showSettingTitleRed = this.checkLeadTitleRed
  private isRed = (kind: number, fits: (row: DressUpRow) => boolean = () => true) =>
    dressUpRows().some((row) => row.type === kind && fits(row) && this.isCanUnLockDressUp(row.id ?? 0))
}
