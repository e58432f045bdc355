import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { set } from '#set'
import { DB, factorNumbers, rowsOf } from '#state'
import { getActiveRoll } from './rotary-table.tables'

const COST = 35000
export const TEN = 10

/** A ring of treasures. Points bring one after the other; each can be won once. */
export class ActRollDB {
  /** The event's row. */
  id = 0
  info?: Reply<'ACTINE_ROTARY_TABLE_INFO'>

  /** Of one draw, and of ten. */
  get actCostArr() {
    return factorNumbers(COST)
  }
  actRollBack(info: Reply<'ACTINE_ROTARY_TABLE_INFO'>) {
    this.info = info
    mvc.send('ACT_ROLL_REWARD', [])
  }
  actRollRewardBack({ num, subId }: Reply<'ACTIVE_ROTARY_TABLE_REWARD'>) {
    const { info } = this
    const [one = 0, ten = 0] = this.actCostArr
    if (info) set(info, { score: info.score - (num === 1 ? one : ten), rewardSubId: [...info.rewardSubId, ...subId] })
    mvc.send('ACT_ROLL_REWARD', subId)
  }
  getSlots = () =>
    rowsOf(getActiveRoll(this.id)?.sub).map(({ id, reward }) => ({ id, reward, isWon: !!this.info?.rewardSubId.includes(id) }))
  get left() {
    return this.getSlots().filter(({ isWon }) => !isWon).length
  }
  /** Why so many can't be drawn now. */
  refusal(times: number) {
    const [one = 0, ten = 0] = this.actCostArr
    if (!this.left) return '珍宝已尽归主公'
    if (this.left < times) return '所剩珍宝不足十件'
    return (this.info?.score ?? 0) < (times === TEN ? ten : one) ? '积分不足，消耗玉币可得积分' : undefined
  }
  checkRed = () => !this.refusal(1)
}
DB.ins.actRollDB = new ActRollDB()
