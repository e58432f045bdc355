import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, shortOf } from '#play'
import { DB, factorNumbers, factorPrice, factorText, GD, type Item, rowsOf } from '#state'
import { type Count, KINDS, type Kind, PRICES, REFRESH } from './rules'
import { getStarBuildingReward } from './stargazing.tables'

type Info = Reply<'STAR_BUILDING_GET_INFO'>
/** Rings of eight prizes, one by night and one by day. */
export class StarTowerDB {
  readonly infos: Partial<Record<Kind, Info>> = {}

  update(kind: Kind, more: Partial<Info>) {
    const info = this.infos[kind]
    if (info) this.infos[kind] = { ...info, ...more }
    mvc.send('UPDATE_STAR_TOWER_RED')
  }
  /** "[kind,id,count]" */
  priceText = (kind: Kind, count: Count) => factorText(PRICES[kind][count]).split(';')[0]!
  costOf = (kind: Kind, count: Count) => factorPrice(PRICES[kind][count])
  /** What new prizes cost now; nothing: they are free. */
  refreshCost = (kind: Kind): Item[] =>
    this.freeAt(kind) <= DB.ins.serverTimeDB.nowServerSecond ? [] : [{ id: GD.Value_CCY, num: factorNumbers(REFRESH)[0] ?? 0 }]
  freeAt = (kind: Kind) => this.infos[kind]?.nextFreeRefreshTime ?? 0
  /** What points have brought, or will. */
  targets(kind: Kind, claim: (id: number) => void) {
    const { point = 0, drawnTargetRewards = [] } = this.infos[kind] ?? {}
    return rowsOf(getStarBuildingReward(kind)?.id).map(({ id, demand, item }) => ({
      demand,
      ...goal({ items: item, value: point, target: demand, claimed: drawnTargetRewards.includes(id), claim: () => claim(id) }),
    }))
  }
  checkStarTowerRed = (kind?: Kind) =>
    KINDS.some(
      (one) => (!kind || kind === one) && !!this.infos[one] && (!shortOf([this.costOf(one, 1)]) || anyToTake(this.targets(one, () => {}))),
    )
}
