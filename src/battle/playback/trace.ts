import type { BattleCacheData } from '#battle/entry'
import { type BattleAction, BattleAttrType, eventsOfAction } from '#battle/events'

/** What an action changes of a unit's life, and the same in words. */
export const getCheckData = (unitId: number, action: BattleAction, round: number) => {
  const sums = { damage: 0, reHp: 0, maxHp: 0 }
  const lines: string[] = []
  for (const { event } of eventsOfAction(action)) {
    if (event.unitId !== unitId) continue
    const { type, value } = event
    const tell = (sum: keyof typeof sums, what: string, amount: number) => {
      sums[sum] += amount
      lines.push(`unitId为${unitId}在${round}回合受到${what}：${amount}`)
    }
    if (type === BattleAttrType.HP_MAX) tell('maxHp', '血量上限变化（新增）', value)
    else if (type === BattleAttrType.HP && value < 0) tell('damage', '伤害', -value)
    else if (type === BattleAttrType.HP) tell('reHp', '回血', value)
  }
  return { ...sums, lines }
}
/** A unit's life as a whole report has it, for whoever looks for a wrong number: the sums first. */
export const traceLife = (entry: BattleCacheData, unitId: number) => {
  const fighter = entry.report.fighters.find((one) => one.unitId === unitId)
  if (!fighter) return []
  const all = entry.report.rounds.flatMap(({ round, actions }) => actions.map((action) => getCheckData(unitId, action, round)))
  const sum = (what: 'damage' | 'reHp' | 'maxHp') => all.reduce((total, one) => total + one[what], 0)
  const [damage, reHp] = [sum('damage'), sum('reHp')]
  const hp = Math.max(0, entry.startHp(fighter) + reHp - damage)
  return [
    `unitId为${unitId}的hp：${hp},maxHp:${fighter.maxHp + sum('maxHp')},damage:${damage},reHp:${reHp}`,
    ...all.flatMap(({ lines }) => lines),
  ]
}
