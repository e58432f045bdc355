import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { addChore, askForJade, Draw, keepFresh, pay, spots } from '#play'
import { DB, GD, PC, tip } from '#state'
import './money-tree.messages'
import './money-tree.store'

declare module '#names' {
  interface Notices {
    LUCKGOLD_INFO: []
  }
  interface Modules {
    luckGoldModule: LuckGoldModule
  }
  interface Views {
    LuckGoldView: undefined
  }
}
mvc.later(() => import('./money-tree.views'), PC.LUCKGOLD, 'LuckGoldView')

const db = DB.ins.luckGoldDB
spots.add('top/coin', {
  func: PC.LUCKGOLD,
  open: () => (db.info && !db.checkOpen() ? tip('尚未开放') : mvc.open('LuckGoldView')),
  red: () => db.checkOpen() && db.checkGoldRed(),
})

type Shaken = Reply<'MONEY_TREE_SHAKE'>
const keep = ({ useTimes, totalGold, vipGold, freeTimes }: Shaken) => db.setInfo({ useTimes, totalGold, vipGold, freeTimes })

export class LuckGoldModule extends Module {
  /** The open screen shakes its tree before the coins are told. */
  readonly shaken = new Draw<Shaken>((reply) => {
    keep(reply)
    for (const { key, value: mul } of reply.goldList)
      ModuleMgr.popitemModule.broadCast({ id: GD.Value_coin, num: key / Math.max(1, mul), mul })
  })
  override takeServer = keepFresh({ func: PC.LUCKGOLD, ask: () => this.getGoldInfo(), drop: () => db.setInfo({ id: 0 }) })
  getGoldInfo = () => MsgFun.moneytree_MoneyTreeGetInfo((info) => db.setInfo(info))
  getRewardBox = (chest: number) => MsgFun.moneytree_MoneyTreeOpenChest(chest, ({ chestId }) => db.setReward(chestId))
  /** Once, or ten times. */
  getShakeGold(times: number) {
    if (db.left < times) return tip('今日摇动次数不足')
    const send = () => this.shaken.ask(request(MsgFun.moneytree_MoneyTreeShake, times))
    const cost = db.costOf(times)
    if (cost.num) pay([cost], send, { short: askForJade })
    else send()
  }
}
ModuleMgr.luckGoldModule = new LuckGoldModule()

/** The steward shakes it as often as that costs nothing, or ten times. */
const PAID = 2
const TEN = 10
addChore(PC.LUCKGOLD, {
  times(sid) {
    const runs = sid === PAID ? Math.min(TEN, db.left) : db.freeLeft
    const { id, num } = db.costOf(runs)
    return [runs, id, num, Number(!runs)]
  },
  reply: () => MsgConst.S_MONEY_TREE_SHAKE,
  send(_sid, mode, runs) {
    const { otherDB } = DB.ins
    const reply = MsgConst.S_MONEY_TREE_SHAKE
    const each = mode === PAID && runs === TEN ? TEN : 1
    // One after the other: the wire sends nothing twice before it is answered.
    const step = (left: number) => {
      const take = (shaken: Shaken) => {
        keep(shaken)
        const num = shaken.goldList.reduce((sum, { key }) => sum + key, 0)
        otherDB.gather(reply, [{ id: GD.Value_coin, num }], each)
        step(left - each)
      }
      const give = () => Array.from({ length: left / each }, () => otherDB.refused(reply))
      if (left > 0) MsgFun.moneytree_MoneyTreeShake(each, take, undefined, give)
    }
    step(runs)
    return Array.from({ length: runs / each }, () => each)
  },
})
