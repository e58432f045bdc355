import { BattleType } from '#battle/battle-type'
import type { Reply } from '#net/messages'
import { DB, defineTable, factorText, getPrivilegeGift, type Item } from '#state'
import './escort.messages'
import { CARD, type CartRow, FACTOR, PATIENCE } from './rules'

export type Cart = Reply<'ESCORT_OWN_CARTS'>['carts'][number]
type Invited = Reply<'ESCORT_INVITED'>
/** A comrade who asks for help, and for how long he waits. */
export interface Invitation {
  playerId: number
  startTime: number
  endTime: number
  quality: number
  member: Invited['member']
}
export const { getEscort, escortRows } = defineTable<CartRow>()('escort')
export const { escortRankRows } = defineTable<{ rankingRange: number[]; rankingReward: Item[] }>()('escortRank')

/** So many of the carts to be seen are the player's own at most. */
const OWN = 2
const { ESCORT_DEF, MAIN_INS_FIGHT } = BattleType

/** Grain carts: the player's own, and those of others that he may rob. */
export class EscortDB {
  /** Carts that are to be seen on the road. */
  static readonly showCarNum = 5
  escortMainInfo?: Reply<'ESCORT_MAIN'>
  myCarList: Cart[] = []
  robCarList: Cart[] = []
  /** Who could guard a cart; nothing until the server has told it. */
  helpers?: Reply<'ESCORT_HELPERS'>['helpers']
  ranks: Reply<'ESCORT_RANKING'>['ranks'] = []
  myRank?: Reply<'ESCORT_RANKING'>['myRank']
  private invited: Invitation[] = []
  /** Runs wait of which the player hasn't heard since he came, or since they were restored. */
  showEscortTimes = true
  /** The second of the last news from the server. */
  private toldAt = 0

  get maxEscortTimes() {
    return Number(factorText(FACTOR.runs))
  }
  get maxRobTimes() {
    return Number(factorText(FACTOR.robberies))
  }
  get discountCostTime() {
    return Number(factorText(FACTOR.discountHour))
  }
  get privilegConf() {
    return getPrivilegeGift(CARD.id)
  }
  setMainInfo(info: Reply<'ESCORT_MAIN'>) {
    if (info.remainTimes > (this.escortMainInfo?.remainTimes ?? 0)) this.showEscortTimes = true
    this.escortMainInfo = info
    this.toldAt = DB.ins.serverTimeDB.nowServerSecond
  }
  /** The server second at which a run is restored or a cart arrives. */
  get nextTurn() {
    const times = [this.escortMainInfo?.nextRefRobberyTime ?? 0, ...this.myCarList.map(({ endTime }) => endTime)]
    return Math.min(...times.map((time) => Math.ceil(time / 1000)).filter((time) => time > this.toldAt))
  }
  hasArrived = ({ endTime }: Cart) => endTime <= DB.ins.serverTimeDB.nowServerTime

  // ---- The road

  sortCarByEndTime = (a: Cart, b: Cart) => a.endTime - b.endTime
  /** The player's own come first. */
  getShowCarInfo() {
    if (!this.escortMainInfo) return []
    const own = [...this.myCarList].sort(this.sortCarByEndTime).slice(0, OWN)
    return [...own, ...this.robCarList.sort(this.sortCarByEndTime)].slice(0, EscortDB.showCarNum)
  }

  // ---- What a better cart costs

  isNowDiscount = () => DB.ins.serverTimeDB.getNowBeiJingTime().getHours() >= this.discountCostTime
  isActPrivilege = () => (DB.ins.newrechargeDB?.getPrivilegeValue(CARD.id, CARD.free) ?? 0) > 0
  /** The next quality is one that the card gives for nothing. */
  isLessprivilegQua = () => (this.escortMainInfo?.nowQuality ?? 0) < (DB.ins.newrechargeDB?.getPrivilegeTabValue(CARD.free) ?? 0)
  unlockCost(quality: number): Item | undefined {
    const row = getEscort(quality)
    return (this.isNowDiscount() ? row?.reduce : row?.unlock)?.[0]
  }
  /** For the run that comes next. */
  raiseCost() {
    const cost = this.unlockCost((this.escortMainInfo?.nowQuality ?? 0) + 1)
    return cost && { ...cost, num: this.isActPrivilege() && this.isLessprivilegQua() ? 0 : cost.num }
  }

  // ---- Red dots

  checkMyCarAward = () => this.myCarList.some(this.hasArrived)
  checkRobCar = () => !!this.escortMainInfo?.remainRobberyTimes && this.robCarList.some((cart) => !this.hasArrived(cart))
  /** Nobody has yet been told to guard the carts. */
  checkArray = () => !hasLineup(ESCORT_DEF)
  checkEscortTimesRp = () => (this.escortMainInfo?.remainTimes ?? 0) > 0

  // ---- Comrades

  canAssistance = () => !!DB.ins.armyDB?.hasAramy()
  sortInvitedList = (a: Invitation, b: Invitation) => a.endTime - b.endTime
  updateInvitedList({ inviteList, quality, member }: Invited) {
    for (const { key: playerId, value: endTime, valueStr } of inviteList) {
      const invitation = {
        playerId,
        member,
        endTime,
        startTime: endTime - 1000 * PATIENCE,
        quality: Math.floor(Number(valueStr)) || quality,
      }
      this.forget(playerId)
      this.invited.push(invitation)
    }
    this.invited.sort(this.sortInvitedList)
  }
  getEscortInvtedData = (playerId: number) => this.invited.find((one) => one.playerId === playerId)
  /** Who waits for an answer. */
  get waiting() {
    return this.invited.filter(({ endTime }) => endTime > DB.ins.serverTimeDB.nowServerTime)
  }
  forget(playerId: number) {
    this.invited = this.invited.filter((one) => one.playerId !== playerId)
  }
}
const hasHeroes = (kind: number) => (DB.ins.arrayingDB?.getParamData(kind)?.fighterNum ?? 0) > 0
/** Without a lineup of its own a fight takes that of the main story. */
export const hasLineup = (kind: number, orMain = false) => hasHeroes(kind) || (orMain && hasHeroes(MAIN_INS_FIGHT))
DB.ins.escortDB = new EscortDB()
