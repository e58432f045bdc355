import { TimeUtils } from '#base'
import type { TwoTracks } from '#cells/sale.layout'
import { getFighterActivity } from '#features/events/new-hero/new-hero.tables'
import { CookieUtils } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, inOrder, level, type Row, runningEvent, yuanOf } from '#play'
import { DB, factorText, type Item, JsonTabs, PC, rowsOf, valueAt } from '#state'
import type { Prize } from '#state/items'
import { getBattlePassDraw, getBattlePassDrawF, getPassBenefits } from './battle-pass.tables'
import { PASS } from './kinds'

declare module '#names' {
  interface Stores {
    battlePassDB: BattlePassDB
  }
}

/** Those of the common window, in its order. */
export const SHOWN = [PASS.honour, PASS.trial, PASS.campaign, PASS.tiger, PASS.career, PASS.royal, PC.FIGHTER_TOKEN]
const FUNCTIONS: Record<number, number> = {
  [PASS.honour]: 542,
  [PASS.trial]: PC.TOWER_BATTLE,
  [PASS.campaign]: PC.INS_PASS,
  [PASS.relic]: 1130,
  [PASS.tiger]: PC.TIGER_BATTLE,
  [PASS.records]: PC.THREEK_BATTLE,
  [PASS.fund]: PC.FIGHT_FUND,
  [PASS.landWar]: PC.LAND_WAR_PASS,
  [PASS.career]: PC.BATTPASSSTAR1,
  [PASS.royal]: PC.BATTPASSSTAR2,
  [PC.FIGHTER_TOKEN]: PC.FIGHTER_TOKEN,
  [PC.FIGHTERACT_STAR]: PC.FIGHTERACT_STAR,
}
export const PASSES = Object.entries(FUNCTIONS).map(([kind, func]) => ({ kind: Number(kind), func }))
/** They sell two tiers, and list what was claimed of each level. */
const TIERED = [PASS.relic, PASS.landWar]
/** The main tower, and the height at which its pass begins. */
const TOWER = 1
const FROM = 30933
const DAY = 86_400_000

/** How far the player has come in a pass, what he has bought of it and claimed. */
export type BattlePassInfo = Reply<'BATTLE_PASS_INFO'>['data']
/** What a pass gives on the way, and what its purchase brings at once. */
export interface Terms {
  charges: number[]
  /** For each tier. */
  atOnce: Item[][]
  /** Each with its parts: for everybody, and for the buyers of each tier. */
  levels: { id: number; lv: number; need: number; parts: Item[][] }[]
}
export type PassRow = Row & { id: number; lv: number; need: number; reached: boolean; free: number }

/** Passes: whoever plays on rises through their levels, and whoever has bought one gets more on each. */
export class BattlePassDB {
  readonly infoMap = new Map<number, BattlePassInfo>()
  /** The rows of each state that has come: the main screen asks for them all, ten times a second. */
  private readonly rows = new WeakMap<BattlePassInfo, PassRow[]>()
  /** The fund calls whoever could claim something of it, until he has looked. */
  fightFundTimeFirst = true

  /** All kinds of passes. */
  get tolBattlePassType() {
    return Object.keys(JsonTabs.getTabDatas('battlePassDraw') ?? {}).map(Number)
  }

  termsOf(kind: number): Terms | undefined {
    if (kind === PC.FIGHTER_TOKEN || kind === PC.FIGHTERACT_STAR) {
      const { mainId = 0 } = runningEvent(kind) ?? {}
      const row = getBattlePassDrawF(kind === PC.FIGHTER_TOKEN ? mainId : (getFighterActivity(mainId)?.battlePass ?? 0))
      const levels = rowsOf(row?.days).map(({ id, rewardF, rewardC }) => ({ id, lv: id, need: id, parts: [rewardF, rewardC] }))
      return row && { charges: [row.charge], atOnce: [row.reward], levels }
    }
    const row = getBattlePassDraw(kind)
    if (!row) return
    const { round = 1 } = this.infoMap.get(kind) ?? {}
    const all = rowsOf(row.id).filter((one) => kind === PASS.fund || (one.round ?? 1) === round) // the fund has no cycles
    const bought = all.find(({ lv }) => !lv)
    const levels = all.filter(({ lv }) => lv)
    return {
      charges: row.chargeId ?? [],
      atOnce: [bought?.highReward ?? [], bought?.highReward2 ?? []],
      levels: levels.map(({ id, lv, need, basicReward = [], highReward, highReward2 = [] }) => ({
        id,
        lv,
        need,
        parts: TIERED.includes(kind) ? [basicReward, highReward, highReward2] : [basicReward, highReward],
      })),
    }
  }
  rowsOf(kind: number): PassRow[] {
    const info = this.infoMap.get(kind)
    if (!info) return []
    const rows = this.rows.get(info) ?? this.makeRows(kind, info)
    if (rows.length) this.rows.set(info, rows) // else its tables or its event are still to come
    return rows
  }
  private makeRows(kind: number, info: BattlePassInfo): PassRow[] {
    const { levels = [] } = this.termsOf(kind) ?? {}
    const isTiered = TIERED.includes(kind)
    return levels.map(({ id, lv, need, parts }) => {
      const claimed = valueAt(info.rewardList, id)
      const listed = info.rewardKeyList.find(({ key }) => key === id)?.list.length ?? 0
      const isFund = kind === PASS.fund // it has no free part: nothing is to be taken of it
      const row = level({
        need,
        score: info.point,
        parts,
        taken: isTiered ? listed : isFund ? (claimed ? 2 : 1) : claimed,
        bought: isTiered ? info.isBuyList.length : info.isBuy,
        claim: () => ModuleMgr.battlePassModule.getBattlePassReward(kind, id),
        buy: () => this.openBuy(kind),
        labels: { open: '再领一次' },
      })
      return { ...row, id, lv, need, reached: info.point >= need, free: parts[0]?.length ?? 0 }
    })
  }
  /** What everybody gets because so many have bought a pass. */
  benefitsOf(kind: number): PassRow[] {
    const { gbRewardList, groupBuyNum = 0, isBuy = 0 } = this.infoMap.get(kind) ?? {}
    return rowsOf(getPassBenefits(kind)?.id).map(({ id, lv, reward, passReward }) => {
      const row = level({
        need: lv,
        score: groupBuyNum,
        parts: [reward, passReward],
        taken: valueAt(gbRewardList, id),
        bought: isBuy,
        claim: () => ModuleMgr.battlePassModule.getBattlePassGPReward(kind, id),
        buy: () => this.openBuy(kind),
        labels: { open: '解锁高阶奖励' },
        tips: { shut: `全服购买达到${lv}次可领取(${groupBuyNum}/${lv})` },
      })
      return { ...row, id, lv, need: lv, reached: groupBuyNum >= lv, free: reward.length }
    })
  }
  /** "¥68购买" */
  priceOf = (kind: number, tier = 0) => `¥${yuanOf(this.termsOf(kind)?.charges[tier] ?? 0)}购买`
  openBuy(kind: number, tier = 0) {
    if (kind === PASS.relic) mvc.open('RelicBattlePassBuyView', tier + 1)
    else if (kind === PASS.landWar) mvc.open('LandWarPassBuyView', tier + 1)
    else if (kind === PASS.records) mvc.open('ThreeBattlePassBuyView')
    else if (kind === PC.FIGHTER_TOKEN) mvc.open('FighterBattlePassBuyView', kind)
    else if (kind === PC.FIGHTERACT_STAR) mvc.open('FighterPassPageBuyView', kind)
    else mvc.open('BattlePassBuyView', kind)
  }
  isBought(kind: number, tier = 0) {
    const { isBuy = 0, isBuyList = [] } = this.infoMap.get(kind) ?? {}
    return TIERED.includes(kind) ? isBuyList.includes(this.termsOf(kind)?.charges[tier] ?? 0) : isBuy > 0
  }
  /** The levels of a pass that sells two tiers. */
  tracksOf(kind: number): TwoTracks[] {
    const bought = [this.isBought(kind, 0), this.isBought(kind, 1)] as const
    const { levels = [] } = this.termsOf(kind) ?? {}
    const rows = this.rowsOf(kind)
    const claims = this.infoMap.get(kind)?.rewardKeyList ?? []
    return levels.slice(0, rows.length).map(({ id, lv, parts }, i) => {
      const { reached, state, tap } = rows[i]!
      const taken = claims.find(({ key }) => key === id)?.list ?? []
      // parts count from 1, which is everybody's
      const mark = (part: number, isOpen = true): Prize[] =>
        (parts[part - 1] ?? []).map((item) => ({ ...item, state: taken.includes(part) ? 'taken' : reached && isOpen ? 'open' : undefined }))
      return {
        level: lv,
        reached,
        bought,
        free: mark(1)[0]!,
        tracks: [mark(2, bought[0]), mark(3, bought[1])],
        ...(state === 'take' && { claim: tap }),
      }
    })
  }

  private isFunctionOpen = (kind: number) => DB.ins.isOpenFunc(FUNCTIONS[kind] ?? -1)
  /** Whether the player sees it: until the end of its last day, or until he has everything. */
  checkFuncIsOpen(kind: number) {
    if (kind === PASS.relic || !this.isFunctionOpen(kind)) return false
    if (kind === PC.FIGHTER_TOKEN) return !!this.termsOf(kind)
    const info = this.infoMap.get(kind)
    if (!info) return false
    if (kind === PASS.trial) return (DB.ins.ntowerDB?.towerInfoMap.get(TOWER)?.curLayers ?? 0) >= Number(factorText(FROM))
    return (kind === PASS.campaign || !this.isPast(info.endTime)) && !this.checkAllIsReceived(kind)
  }
  /** The common window has something to show. */
  hasOpenBattlePass = () => SHOWN.some((kind) => this.checkFuncIsOpen(kind))
  /** Since yesterday at least. */
  private isPast(end: number) {
    const now = DB.ins.serverTimeDB.nowServerSecond
    return end > 0 && end < now && !TimeUtils.isSameDay(end, now)
  }
  /** Everything of its present cycle. */
  checkAllIsReceived(kind: number) {
    const all = [...this.rowsOf(kind), ...this.benefitsOf(kind)]
    return this.infoMap.has(kind) && all.every(({ state }) => state === 'done')
  }
  checkInsPassOver = () => this.checkAllIsReceived(PASS.campaign)
  /** As lists show them. */
  sortFunc = (a: PassRow, b: PassRow) => (inOrder(a.id < b.id ? [a, b] : [b, a])[0] === a ? -1 : 1)
  /** Tells those who show a pass's dot. */
  updateRed = (_kind: number) => mvc.send('BATTLE_PASS_MAIN_RED')
  checkFighterRed = () => this.checkBattlePassRed(PC.FIGHTER_TOKEN)
  checkFighterActStarRed = () => this.checkBattlePassRed(PC.FIGHTERACT_STAR)
  /** 0: any of them. */
  checkBattlePassRed = (kind = 0): boolean =>
    kind
      ? this.isFunctionOpen(kind) && anyToTake([...this.rowsOf(kind), ...this.benefitsOf(kind)])
      : SHOWN.some((one) => this.checkFuncIsOpen(one) && this.checkBattlePassRed(one))

  // The fund for those who fight quick battles.
  checkFightFundIsEnd = () => this.checkAllIsReceived(PASS.fund)
  checkFightFundIsReceived = (id: number) => valueAt(this.infoMap.get(PASS.fund)?.rewardList, id) > 0
  private hasInFund = (state: Row['state']) => this.isFunctionOpen(PASS.fund) && this.rowsOf(PASS.fund).some((row) => row.state === state)
  /** Whoever has bought it has something to claim. */
  checkFightFundCanReceive = () => this.hasInFund('take')
  /** Whoever hasn't, could claim something. */
  checkFightFundTimesRed = () => this.hasInFund('open')
  private get fundKey() {
    return `fighterFundOnceRed3_${DB.ins.playerInfo.playerId}`
  }
  /** It also calls once a day. */
  get fightFundOnceRed() {
    return CookieUtils.getCookie(this.fundKey) !== '0'
  }
  updateFightFundOnceRed = () => mvc.send('FIGHT_FUND_RED')
  get fightFundTimeOnceRed() {
    return this.fightFundTimeFirst && this.checkFightFundTimesRed()
  }
  checkFightFundRed() {
    if (!this.isFunctionOpen(PASS.fund) || this.checkFightFundIsEnd()) return false
    return this.checkFightFundCanReceive() || this.fightFundOnceRed || this.fightFundTimeOnceRed
  }
  /** The player has looked at it. */
  seeFightFund() {
    CookieUtils.SetCookie(this.fundKey, '0', DAY)
    if (this.fightFundTimeOnceRed) this.fightFundTimeFirst = false
    this.updateFightFundOnceRed()
  }
}
DB.ins.battlePassDB = new BattlePassDB()
