import { PLAYER } from './battle-type'
import type { BattleCacheData } from './entry'
import { BattleAttrType, creditOf, eventsOf, type Fighter } from './events'

/** What one unit did in a whole report. */
export class BattleStatisticsVO {
  refId?: number
  skinId?: number
  instanceId?: number
  /** Dealt, taken, and healed for others. */
  damage1 = 0
  damage2 = 0
  reHp = 0
  // The most of all, for bars.
  damage1Max = 0
  damage2Max = 0
  reHpMax = 0
  readonly isSelf: boolean
  constructor(
    readonly unitId: number,
    readonly fighter?: Fighter,
    /** The player's side: in a defence that he sees again it is the other one. */
    ownCamp: number = PLAYER,
  ) {
    this.refId = fighter?.refId
    this.skinId = fighter?.skinId
    this.instanceId = fighter?.instanceId
    this.isSelf = fighter?.battleCamp === ownCamp
  }
  /** What the same hero did in another fight of his record. */
  add({ damage1, damage2, reHp }: BattleStatisticsVO) {
    this.damage1 += damage1
    this.damage2 += damage2
    this.reHp += reHp
  }
  setMax(all: readonly BattleStatisticsVO[]) {
    for (const what of ['damage1', 'damage2', 'reHp'] as const) this[`${what}Max`] = Math.max(0, ...all.map((one) => one[what]))
  }
}

/** A row of the ranking that grows while a fight plays. */
export class DamageRow {
  value = 0
  constructor(
    readonly unitId: number,
    readonly refId: number,
    readonly skinId: number,
    private readonly list: readonly DamageRow[],
  ) {}
  get maxValue() {
    return Math.max(...this.list.map(({ value }) => value))
  }
}
/** Dealt, taken, healed. */
type Ranking = [dealt: DamageRow[], taken: DamageRow[], healed: DamageRow[]]
const DEALT = 0
const TAKEN = 1
const HEALED = 2

/** Who did how much: of a whole report at its end, and up to now while it plays. */
export class BattleStatistics {
  /** Of the player's heroes in the report last looked at. */
  totalDamage = 0
  /** What the open result shows. */
  statisticsList: BattleStatisticsVO[] = []
  /** Of several teams the first one's. */
  getEntityStatistics = (unitId: number) => this.statisticsList.find((one) => one.unitId === unitId)
  private readonly rankings = new Map<string, Ranking>()

  /** By unit, in the order in which they appear. All damage counts for who acts; what blows set off doesn't count. */
  getDamageStatistics({ report, battleCamp }: BattleCacheData) {
    const all = new Map(report.fighters.map((one) => [one.unitId, new BattleStatisticsVO(one.unitId, one, battleCamp)]))
    const of = (unitId: number) => {
      const known = all.get(unitId) ?? new BattleStatisticsVO(unitId)
      if (unitId) all.set(unitId, known)
      return known
    }
    this.totalDamage = 0
    for (const { actions } of report.rounds)
      for (const { unitId, effectResults } of actions)
        for (const event of effectResults.flatMap(({ events }) => events)) {
          const { type, value } = event
          if (type !== BattleAttrType.HP || !value) continue
          const by = of(unitId)
          if (value > 0) by.reHp += value
          else {
            by.damage1 -= value
            of(event.unitId).damage2 -= value
            if (by.isSelf) this.totalDamage -= value
          }
        }
    return all
  }
  /** Of all teams that are seen, one after the other. Whoever fought on is there once, with all that he did. */
  getDeeds(entry: BattleCacheData) {
    const all: BattleStatisticsVO[] = []
    let total = 0
    for (const team of entry.course) {
      const deeds = [...this.getDamageStatistics(team).values()]
      total += this.totalDamage
      for (const one of deeds.sort((a, b) => (a.fighter?.position ?? 0) - (b.fighter?.position ?? 0))) {
        const { instanceId, refId, isSelf } = one
        const known = instanceId && all.find((other) => other.instanceId === instanceId && other.refId === refId && other.isSelf === isSelf)
        if (known) known.add(one)
        else all.push(one)
      }
    }
    this.totalDamage = total
    return all
  }
  /** The best of the player's heroes and his damage. */
  getEntityStatisticsMax(
    list: readonly BattleStatisticsVO[],
    ..._flags: unknown[]
  ): [damage: number, best: BattleStatisticsVO] | undefined {
    const own = list.filter(({ isSelf }) => isSelf)
    const damage = Math.max(...own.map(({ damage1 }) => damage1))
    const best = own.find(({ damage1 }) => damage1 === damage)
    return best && [damage, best]
  }
  getTotalDamage = (list: readonly BattleStatisticsVO[], ..._flags: unknown[]) =>
    list.reduce((sum, { isSelf, damage1 }) => sum + (isSelf ? damage1 : 0), 0)

  getBattleStaticKey = (type: number, key: number) => `${type}/${key}`
  /** Everybody's row, and what has been played so far. */
  resetBattleEntityStatic(entry: BattleCacheData) {
    const ranking: Ranking = [[], [], []]
    this.rankings.set(this.getBattleStaticKey(entry.type, entry.key), ranking)
    const { fighters } = entry.report
    const sides = [...fighters].sort((a, b) => b.battleCamp - a.battleCamp)
    for (const list of ranking) for (const { unitId, refId, skinId } of sides) list.push(new DamageRow(unitId, refId, skinId, list))
    for (const { event, action } of eventsOf(entry.report, entry.point)) {
      if (event.type !== BattleAttrType.HP) continue
      const { value, unitId } = event
      if (value < 0) {
        this.updateDamage(entry.type, entry.key, -value, creditOf(event, action.unitId))
        this.updateDamage2(entry.type, entry.key, -value, unitId)
      } else this.updateReHp(entry.type, entry.key, value, action.unitId)
    }
  }
  updateDamage = (type: number, key: number, amount: number, unitId: number) => this.add(DEALT, type, key, amount, unitId)
  updateDamage2 = (type: number, key: number, amount: number, unitId: number) => this.add(TAKEN, type, key, amount, unitId)
  updateReHp = (type: number, key: number, amount: number, unitId: number) => this.add(HEALED, type, key, amount, unitId)
  private add(kind: number, type: number, key: number, amount: number, unitId: number) {
    const row = this.rowOf(kind, type, key, unitId)
    if (row) row.value += amount
  }
  private listOf = (kind: number, type: number, key: number) => this.rankings.get(this.getBattleStaticKey(type, key))?.[kind]
  private rowOf = (kind: number, type: number, key: number, unitId: number) =>
    this.listOf(kind, type, key)?.find((one) => one.unitId === unitId)

  getDamageMap = (type: number, key: number) => this.listOf(DEALT, type, key)
  getDamageMap2 = (type: number, key: number) => this.listOf(TAKEN, type, key)
  getReHpMap = (type: number, key: number) => this.listOf(HEALED, type, key)
  getDamage = (type: number, key: number, unitId: number) => this.rowOf(DEALT, type, key, unitId)
  getDamage2 = (type: number, key: number, unitId: number) => this.rowOf(TAKEN, type, key, unitId)
  getReHp = (type: number, key: number, unitId: number) => this.rowOf(HEALED, type, key, unitId)
  /** From 1; 0 for a unit that isn't ranked. */
  getBattleRank(kind: number, unitId: number, type: number, key: number) {
    const ranked = [...(this.listOf(kind, type, key) ?? [])].sort((a, b) => b.value - a.value)
    return ranked.findIndex((one) => one.unitId === unitId) + 1
  }
  clearDamageMap(type: number, key: number) {
    this.rankings.delete(this.getBattleStaticKey(type, key))
  }
}
