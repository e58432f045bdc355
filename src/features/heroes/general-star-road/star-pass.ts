import { getBattlePassDraw } from '#features/commerce/battle-pass/battle-pass.tables'
import { DB, type Item, rowsOf, valueAt } from '#state'

/** The passes of the road: the second begins when the first is through. */
const CAREER = 10
const ROYAL = 11
const BOTH = 2
export interface PassLevel {
  kind: number
  free?: Item
  high?: Item
  /** It waits to be taken. */
  red: boolean
}
const passOf = (kind: number) => {
  const info = DB.ins.battlePassDB?.infoMap.get(kind)
  const all = rowsOf(getBattlePassDraw(kind)?.id)
  const levels = all.filter(({ lv }) => lv)
  const taken = info?.rewardList ?? []
  const show = (row: (typeof all)[number] | undefined, red: boolean): PassLevel | undefined =>
    row && { kind, free: row.basicReward[0], high: row.highReward[0], red }
  return {
    isThere: !!info,
    isBegun: !!info && taken.length >= levels.length,
    isOver: !info || (taken.length === levels.length && taken.every(({ value }) => value === BOTH)),
    /** A level that has been reached and not been touched yet. */
    due: () => show(info && all.find(({ id, need }) => need && need <= info.point && !valueAt(taken, id)), true),
    next: () => show(levels[taken.length] ?? levels.at(-1), false),
  }
}
/** What the road shows of its passes; nothing when there is no more to be had. */
export const starPass = () => {
  const [career, royal] = [passOf(CAREER), passOf(ROYAL)]
  const isOn = !royal.isOver && career.isBegun
  if ((career.isOver && royal.isOver) || !(career.isThere || isOn)) return
  return (isOn ? royal.due() : undefined) ?? career.due() ?? (isOn ? royal : career).next()
}
