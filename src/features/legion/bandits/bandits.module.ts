import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, GlobalFuc, keepFresh, prepareFight, renewOpen, spots } from '#play'
import { set } from '#set'
import { DB, GD } from '#state'
import './bandits.messages'
import { LegionJiaoFeiDB } from './bandits.store'
import { getSendarmed } from './bandits.tables'

declare module '#names' {
  interface Notices {
    ARMY_JIAOFEI_INFO: []
    ARMY_JIAOFEI_RANK: []
  }
  interface Modules {
    legionJiaoFeiModule: LegionJiaoFeiModule
  }
  interface Stores {
    legionJfDB: LegionJiaoFeiDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const BANDITS = 511
const views = ['LegionJiaoFeiMainView', 'LegionJiaoFeiBuff', 'LegionJiaoFeiBuy', 'LegionJiaoFeiSweep', 'LegionJiaoFeiRankView'] as const
mvc.later(() => import('./bandits.views'), ...views)

const db = new LegionJiaoFeiDB()
DB.ins.legionJfDB = db
spots.add('legion/511/bandits', {
  func: BANDITS,
  open: forMembers(() => mvc.open('LegionJiaoFeiMainView')),
  red: db.checkJFRed,
  note: () =>
    db.legionJfInfo
      ? `今日挑战：${Math.max(0, db.getDailyCount())}/${db.getFreeCount() + db.legionJfInfo.haveBuyTimes}\n第${db.legionJfInfo.layer}层`
      : '',
})
fights.add(BattleType.LEGION_JIAOFEI, {
  title: '军团剿匪',
  wounds: true,
  enemy: ({ param }) => nameOf(getSendarmed(param)?.icon),
  // Whoever strikes has done something for his legion, whether the boss falls or not.
  news: ({ extraInfo }) => ({ title: `造成伤害 ${StringUtils.numberToShortString(extraInfo?.damage ?? 0)}` }),
})

export class LegionJiaoFeiModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_BANDIT_INFO, this.told, this)
  }
  override takeServer = keepFresh({
    func: BANDITS,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestLegionJiaoFeiInfo(),
    drop: () => set(db, { legionJfInfo: undefined, legionJfRank: [], myRankData: undefined }),
    views,
    fights: [BattleType.LEGION_JIAOFEI],
    canFight: (layer) => Number(layer) === db.legionJfInfo?.layer,
  })
  private told(info: Reply<'GROUP_BANDIT_INFO'>) {
    db.legionJfInfo = info
    mvc.send('ARMY_JIAOFEI_INFO')
    renewOpen({ LegionJiaoFeiRankView: this.requestLegionJiaoFeiRank }) // comrades fight, too
  }
  toFight = () => prepareFight(BattleType.LEGION_JIAOFEI, db.legionJfInfo?.layer)
  requestLegionJiaoFeiInfo = () => MsgFun.group_GroupBanditInfo()
  requestLegionJiaoFeiBuyBuff = () => MsgFun.group_GroupBanditBuff(this.requestLegionJiaoFeiInfo)
  private thenAsk = (done?: () => void) => () => {
    this.requestLegionJiaoFeiInfo()
    done?.()
  }
  requestLegionJiaoFeiBuyCount = (done?: () => void, refused?: () => void) => MsgFun.group_GroupBanditBuy(this.thenAsk(done), this, refused)
  requestLegionJiaoFeiSweep = (done?: () => void, refused?: () => void) =>
    MsgFun.group_GroupSweepBandit(
      ({ rewards }) => {
        if (!DB.ins.otherDB.gather(MsgConst.S_GROUP_SWEEP_BANDIT, rewards)) GlobalFuc.showReward(rewards)
        this.thenAsk(done)()
      },
      this,
      refused,
    )
  requestLegionJiaoFeiWorShip = (playerId: number) => MsgFun.group_GroupBanditWorship(playerId, () => this.requestLegionJiaoFeiRank())
  requestLegionJiaoFeiRank = () =>
    MsgFun.group_GroupBanditRank(({ list, mine }) => {
      Object.assign(db, { legionJfRank: list, myRankData: mine })
      mvc.send('ARMY_JIAOFEI_RANK')
    })
}
ModuleMgr.legionJiaoFeiModule = new LegionJiaoFeiModule()

/** The steward strikes as hard as the player did last: as often as he still may, or buys all there is besides. */
const BUY = 2
addChore(BANDITS, {
  times(sid) {
    const free = Math.max(0, Math.min(db.getDailyCount(), db.getDailyAllCount()))
    const runs = sid === BUY ? db.toBuy : free
    return [runs, GD.Value_CCY, sid === BUY ? db.priceOf(runs) : 0, Number(!runs && !free)]
  },
  reply: () => MsgConst.S_GROUP_SWEEP_BANDIT,
  refuse() {
    if (!DB.ins.armyDB.hasAramy()) return '尚未加入军团'
    return db.legionJfInfo?.bossDamage ? undefined : '请先进行挑战'
  },
  send(_sid, mode, runs) {
    const { requestLegionJiaoFeiBuyCount: buy, requestLegionJiaoFeiSweep: sweep } = ModuleMgr.legionJiaoFeiModule
    const toBuy = mode === BUY ? runs : 0
    const all = toBuy + Math.max(0, mode === BUY ? db.getDailyCount() : runs)
    // One after the other: the wire sends nothing twice before it is answered.
    const step = (left: number, bought: number) => {
      const give = () => Array.from({ length: left }, () => DB.ins.otherDB.refused(MsgConst.S_GROUP_SWEEP_BANDIT))
      if (left <= 0) return
      if (bought < toBuy) buy(() => step(left, bought + 1), give)
      else sweep(() => step(left - 1, bought), give)
    }
    step(all, 0)
    return Array.from({ length: all }, () => 1)
  },
})
