import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { dayNames, openToday } from '#features/pve/days'
import type { Reply } from '#net/messages'
import { anyToTake, goal, nextPrice, offer } from '#play'
import { DB, factorNumbers, factorText, GD, PC, rowsOf } from '#state'
import { lineupOf, MAIN, sureUpTo } from './rules'
import { getTower, getTowerNum, getTowerRewardNumber } from './tower.tables'

type Status = Reply<'TOWER_INFO'>['statusInfoList'][number]
/** Which days a camp's tower is open, by type from here; how many floors of it can be cleared on each; what further sweeps cost. */
const DAYS = 30_400
const PASSES = 30_409
const MOST_BOUGHT = 30_201
const PRICES = 30_202
/** The card that lets its holder clear more floors, and that right. */
const CARD = 5
const MORE = 5
/** The shop whose goods the main tower's floors unlock. */
const SHOP = 2
/** Number 5 is closed: its camp has no tower. */
export const CAMPS = [2, 3, 4, 6, 7]

/** Towers of many floors, each with a guard: the main one, and those of the camps. */
export class NTowerDB {
  /** The tower that was looked at last: its flags hold for the fight that goes on. */
  curSelType = 0
  /** The tower on the screen; 0: none. */
  isTowerOpen = 0
  readonly towerInfoMap = new Map<number, Status>()
  /** By tower, 1: the next floor is fought by itself; fights are skipped. */
  readonly towerAutoFlag: number[] = []
  readonly towerSkinFlag: number[] = []

  update(type: number, more: Partial<Status>) {
    const known = this.towerInfoMap.get(type)
    if (known) this.towerInfoMap.set(type, { ...known, ...more })
  }
  /** The highest floor that was cleared. */
  cleared = (type: number) => this.towerInfoMap.get(type)?.curLayers ?? 0
  maxFloor = (type: number) => Object.keys(getTower(type)?.num ?? {}).length

  // ---- Days and limits

  isOpenToday = (type: number) => type === MAIN || openToday(factorNumbers(DAYS + type))
  daysOf = (type: number) => `${dayNames(factorNumbers(DAYS + type))}开启`
  /** How many floors can be cleared in a day; 0: as many as one can. */
  passesOf(type: number) {
    const base = Number(factorText(PASSES).split(',')[type - 1]?.split(':')[1]) || 0
    return base && base + (DB.ins.newrechargeDB?.getPrivilegeValue(CARD, MORE) ?? 0)
  }
  /** The floor that can be fought now; nothing: the top is reached, or enough for today. `after`: one that has just been cleared. */
  nextFloor(type: number, after = 0) {
    const { remainPassTimes = this.passesOf(type) } = this.towerInfoMap.get(type) ?? {} // a server may tell nothing of a tower not yet climbed
    const cleared = this.cleared(type)
    const left = remainPassTimes - Number(after > cleared) // the server hasn't told of it yet
    const next = Math.max(cleared, after) + 1
    return next <= this.maxFloor(type) && (left > 0 || !this.passesOf(type)) ? next : undefined
  }
  /** What the formation editor needs to know of a floor. */
  editorOf = (type: number, floor: number) => ({
    arrayingType: lineupOf(type),
    fighterMaxNum: getTowerNum(type, floor)?.heroes ?? 5,
  })

  /** The fight values of those who would go there. */
  private teamOf(type: number) {
    const { arrayingDB, roleDB } = DB.ins
    const { pids = [] } = arrayingDB.getParamData(lineupOf(type)) ?? arrayingDB.getParamData(BattleType.MAIN_INS_FIGHT) ?? {}
    return pids.flatMap((pid) => roleDB.getFighterInfo(pid)?.vo.fightValue ?? [])
  }
  /** The floors that the player is too strong for to fight there, by tower. */
  quickPasses() {
    return [MAIN, ...CAMPS].flatMap((type) => {
      const status = this.towerInfoMap.get(type)
      if (!status || !this.isOpenToday(type)) return []
      const most = this.passesOf(type) ? status.remainPassTimes : Number.POSITIVE_INFINITY
      const to = sureUpTo(getTower(type)?.num ?? {}, status.curLayers, most, this.teamOf(type))
      return to > status.curLayers ? [{ type, from: status.curLayers + 1, to }] : []
    })
  }

  // ---- What its floors bring

  private clearanceOf = (type: number, floor: number) => getTowerRewardNumber(type, floor)?.clearanceReward_cli ?? []
  /** The next clearance reward from a floor on, and how many floors have to be cleared for it. */
  nextPrize(type: number, floor: number) {
    for (let at = floor; getTowerRewardNumber(type, at); at++) {
      const items = this.clearanceOf(type, at)
      if (items.length) return { away: at - floor + 1, items }
    }
    return undefined
  }
  /** Each once. `claim` takes one, `lead` goes where those to come are worked for. */
  prizes(type: number, claim: (floor: number) => void = () => {}, lead?: () => void) {
    const value = this.cleared(type)
    const rewarded = this.towerInfoMap.get(type)?.rewardeds ?? []
    return rowsOf(getTower(type)?.num).flatMap(({ id: floor }) => {
      const items = this.clearanceOf(type, floor)
      if (!items.length) return []
      const claimed = rewarded.includes(floor)
      const row = goal({ items, value, target: floor, claimed, claim: () => claim(floor), lead })
      return { ...row, floor, claimed, des: `通关第${floor}层`, value, target: floor }
    })
  }

  // ---- Sweeps

  get sweepsLeft() {
    return this.towerInfoMap.get(MAIN)?.sweepTimes ?? 0
  }
  get salesLeft() {
    return Math.max(0, Number(factorText(MOST_BOUGHT)) - (this.towerInfoMap.get(MAIN)?.buyTimes ?? 0))
  }
  /** What so many further sweeps cost, one after the other. */
  priceOf(times = 1) {
    const { buyTimes = 0 } = this.towerInfoMap.get(MAIN) ?? {}
    const prices = factorNumbers(PRICES)
    return Array.from({ length: times }, (_, i) => nextPrice(prices, buyTimes + i) ?? 0).reduce((sum, one) => sum + one, 0)
  }
  /** One more sweep. */
  sale(take: () => void) {
    const price = this.priceOf()
    return offer({
      items: [],
      left: this.salesLeft,
      price: [{ id: GD.Value_CCY, num: price }],
      take,
      ask: `是否花费${price}玉币购买扫荡次数？`,
      tips: { done: '购买次数不足' },
    })
  }

  // ---- Red dots

  hasPrize = (type: number) => anyToTake(this.prizes(type))
  /** A target of its leaderboard has been reached by somebody. */
  rankTarget = (type: number) => (type === MAIN ? 4 : type + 10)
  hasRankPrize = (type: number) => !!DB.ins.rankDB?.rankRed.get(this.rankTarget(type))
  hasGoods = () => !!DB.ins.shopLimitDB?.checkShopLimitRedPoint(SHOP)
  /** The main tower has a pass from some floor on. */
  hasPass = () => DB.ins.showActivity() && !!DB.ins.battlePassDB?.checkFuncIsOpen(PASS.trial)
  checkPassRed = () => this.hasPass() && DB.ins.battlePassDB.checkBattlePassRed(PASS.trial)
  /** 0: whether any of them calls. */
  checkTowerRed = (type = 0): boolean => {
    if (!DB.ins.isOpenFunc(PC.TOWER_ID)) return false
    const asked = type ? [type] : [MAIN, ...CAMPS]
    const calls = asked.some((one) => this.isOpenToday(one) && (this.hasPrize(one) || this.hasRankPrize(one)))
    return calls || (asked.includes(MAIN) && (this.checkPassRed() || this.hasGoods()))
  }
}
