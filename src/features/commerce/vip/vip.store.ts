import { DB, defineTable, factorText, GD, getVipAccess, vipAccessRows } from '#state'

declare module '#names' {
  interface Stores {
    vipDB: VipDB
    /** The same store: features know it by both names. */
    newvipDB: VipDB
  }
}
export const { getVipAccessDesc } = defineTable<{ describe: string }>()('vipAccessDesc')
/** Gifts that are sold again for jade, if a factor says so. Their rows begin here. */
const { getVipGift } = defineTable<{ selltimes: number; price: number }>()('vipGift')
const AGAIN = 1000
const SELLS_AGAIN = 85
/** The right to a longer rest, in seconds. */
const REST = 1
const SUPREME = 2
const rightsOf = (level: number) => Object.values(getVipAccess(level)?.accessTimesDes ?? {})

/** What the player's payments have brought him for good: a level, its rights and its gifts. */
export class VipDB {
  vipexp = 0
  /** Rights counted in ten thousandths. */
  readonly extraAddType = [5, 6, 7, 9, 13, 20]
  /** Levels whose gift was bought; nothing until the server has told. */
  isGetVip?: number[]
  /** Levels at which today's share of the supreme month card was taken. */
  isGetMonth: number[] = []
  /** Whoever has looked at what is sold isn't called there again until the next start. */
  isHideRed = false

  get vipInfoList() {
    return vipAccessRows()
  }
  get maxVip() {
    return this.vipInfoList.length - 1
  }

  /** What a right is worth, to the player unless a level is told. */
  getPrivilegeValue = (type: number, level?: number) => DB.ins.vipRight(type, level)
  /** The first value, where a level lists a right twice. */
  getVipTimes(type: number, level = -1) {
    const rights = rightsOf(level < 0 ? DB.ins.playerInfo.vip : level)
    return rights.find((right) => right.type === type)?.value ?? 0
  }
  /** Whether the player has a right, whatever it is worth. */
  getVipActivityTimes = (type: number) => rightsOf(DB.ins.playerInfo.vip).some((right) => right.type === type)
  /** The first level that has it. */
  checkVIPAct = (type: number) => vipAccessRows().find(({ vipLevel }) => rightsOf(vipLevel).some((right) => right.type === type))?.vipLevel
  /** Not 0: the player's level has brought it. */
  isNewPrivilege = (type: number) => rightsOf(DB.ins.playerInfo.vip).findLast((right) => right.type === type)?.tab ?? 0
  /** Places in the crystal. */
  canOpenGrid = () => DB.ins.resonanceDB.canOpenGrid()
  /** The first level that grants what one may or may not do; 0: none does. */
  getVipLevelByPrivilegeType = (type: number) =>
    vipAccessRows().find(({ vipLevel }) => this.getPrivilegeValue(type, vipLevel) === 1)?.vipLevel ?? 0
  getPrivilegeDesc(type: number, value: number) {
    const shown = this.extraAddType.includes(type) ? `${Math.floor(value / 100)}%` : type === REST ? Math.floor(value / 3600) : value
    return getVipAccessDesc(type)?.describe.replace('{1}', String(shown)) ?? ''
  }

  checkVipGift = (level: number) => !!this.isGetVip?.includes(level)
  canGetReward = (level: number) => !this.checkVipGift(level) && DB.ins.playerInfo.vip >= level
  /** The highest level whose gift can be had. */
  getCanRewardMaxVipTab = () => vipAccessRows().findLast(({ vipLevel }) => this.canGetReward(vipLevel))
  /** The level to show first: that one, else the next. */
  getCurrShowVipTab() {
    const { vip } = DB.ins.playerInfo
    return this.getCanRewardMaxVipTab() ?? getVipAccess(vip + 1) ?? getVipAccess(vip)
  }
  checkCostEnought(level: number) {
    const price = getVipAccess(level)?.price[0]
    return !!price && DB.ins.bagDB.getItemNumById(price.id) >= price.num
  }
  /** The supreme month card brings its holder something each day, by his VIP level. */
  holdsSuperMonthCard() {
    const card = DB.ins.fuliDB?.getMonthCardData(SUPREME)
    return !!card && card.endTime >= DB.ins.serverTimeDB.nowServerSecond
  }
  /** Today's was taken. */
  checkSuperMonthCard = () => this.isGetMonth.length > 0
  /** The level at which it was; 0: not yet. */
  getSuperMonthCardLv = () => this.isGetMonth[0] ?? 0

  /** How often a level's gift counts as sold. */
  getVipvalue = (_level: number) => 1
  /** A gift waits, whether or not it can be paid. */
  vipRedDotShow() {
    if (!this.isGetVip || this.isHideRed) return false
    const isSoldAgain = (level: number) => {
      const { selltimes = 0, price = 0 } = getVipGift(AGAIN + level) ?? {}
      return factorText(SELLS_AGAIN) === '1' && selltimes > this.getVipvalue(level) && DB.ins.bagDB.getItemNumById(GD.Value_CCY) >= price
    }
    const reached = vipAccessRows().filter(({ vipLevel }) => vipLevel <= DB.ins.playerInfo.vip)
    return reached.some(({ vipLevel }) => !this.checkVipGift(vipLevel) || isSoldAgain(vipLevel))
  }
  checkBuyVipGiftRed = (level: number) => !!this.isGetVip && this.canGetReward(level) && this.checkCostEnought(level)
  checkSupermeCardRed = (level: number) => level === DB.ins.playerInfo.vip && this.holdsSuperMonthCard() && !this.checkSuperMonthCard()
  checkVipTabRed = (level: number) => this.checkBuyVipGiftRed(level) || this.checkSupermeCardRed(level)
  checkAllVipRed = () => !this.isHideRed && vipAccessRows().some(({ vipLevel }) => this.checkVipTabRed(vipLevel))
}
DB.ins.vipDB = DB.ins.newvipDB = new VipDB()
