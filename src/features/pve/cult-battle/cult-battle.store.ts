import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, nextPrice } from '#play'
import { DB, factorText, type Item, pricesIn, rowsOf, valueAt } from '#state'
import { cultTierRows, getCultTier } from './cult-battle.tables'
import { BEST, DOUBLE, isDouble, PRICES } from './rules'

type Info = Reply<'CULT_BATTLE_INFO'>
const READY = 2
const TAKEN = 3

/** Forts of the rebels, one above the other. The grade of a victory opens the next one. */
export class CultBattleDB {
  cultBattleInfo?: Info
  /** Who was the first to clear each tier. */
  cultBattleFirstAwdInfo: Reply<'CULT_BATTLE_FIRST_LIST'>['list'] = []
  /** What tiers that somebody has cleared have for everybody. */
  private stages: Reply<'CULT_BATTLE_ALL_AWARD_LIST'>['list'] = []

  setTimes(now: Partial<Info>) {
    if (this.cultBattleInfo) this.cultBattleInfo = { ...this.cultBattleInfo, ...now }
    mvc.send('CULTBATTLE_BUYTIMES_UPDATE')
  }
  setStages(list: typeof this.stages) {
    this.stages = list
    mvc.send('CULTBATTLE_ALLAWD_DOT')
  }
  take = (tier: number) => this.setStages(this.stages.map((one) => (one.key === tier ? { key: tier, value: TAKEN } : one)))
  cultBattleRed = () => this.stages.some(({ value }) => value === READY)

  get cultIsDobule() {
    return isDouble(factorText(DOUBLE), DB.ins.serverTimeDB.getNowDay() || 7)
  }
  getIsDobule = () => this.cultIsDobule
  /** The best one reached; 0: it was never cleared. */
  gradeAt = (tier: number) => valueAt(this.cultBattleInfo?.tiers, tier)
  isOpen(tier: number) {
    const [, need = 0] = getCultTier(tier)?.unLock ?? []
    const grade = this.gradeAt(tier - 1)
    return tier === 1 || (grade > 0 && grade <= need)
  }
  canSweep = (tier: number) => this.gradeAt(tier) === BEST
  /** The highest first. */
  getTiers = () => rowsOf(Object.fromEntries(cultTierRows().map((row, i) => [i + 1, row]))).reverse()
  /** What a further try costs. */
  get price(): Item | undefined {
    const { allActNum = 0, residueBuyActNum = 0 } = this.cultBattleInfo ?? {}
    return nextPrice(pricesIn(factorText(PRICES)), allActNum - residueBuyActNum)
  }
  /** The same with what it is. `stage` 1: nobody has cleared the tier yet; 2: it waits; 3: it was claimed. */
  get cultBattleAllAwdInfo() {
    return this.stages.map(({ key: lvId, value: stage }) => ({ lvId, stage, itemInfos: getCultTier(lvId)?.allReward ?? [] }))
  }
  getAllAwards = (claim: (tier: number) => void) =>
    this.cultBattleAllAwdInfo.map(({ lvId, stage, itemInfos: items }) => ({
      des: `本服任意玩家首通第${lvId}关`,
      value: Number(stage >= READY),
      target: 1,
      ...goal({ items, value: stage, target: READY, claimed: stage === TAKEN, claim: () => claim(lvId) }),
    }))
}
