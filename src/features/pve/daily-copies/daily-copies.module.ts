import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { addChore, GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, GD, MainTab, PC } from '#state'
import './daily-copies.messages'
import { NewdailyDB } from './daily-copies.store'
import { type CopyRow, getPersonalInsNew } from './daily-copies.tables'

declare module '#names' {
  interface Notices {
    UPDATE_DAILYCOPY_INFO: []
  }
  interface Modules {
    newDailyCopyModule: NewDailyCopyModule
  }
  interface Stores {
    newdailyDB: NewdailyDB
  }
  interface Views {
    /** The function of the kind to begin with. */
    NewDailyCopyView: number | undefined
  }
}
mvc.later(() => import('./daily-copies.views'), PC.DAILYINS_ID, 'NewDailyCopyView')

const db = new NewdailyDB()
DB.ins.newdailyDB = db
spots.add('trial/1', { func: PC.DAILYINS_ID, red: db.checkNewDailyCopyRed })
/** Each kind has a function and a way of its own to what it brings. */
const KINDS = [1301, 1302, 1303, 1304]
for (const [i, func] of KINDS.entries()) spots.add(`route/${21 + i}`, { func, open: () => mvc.open('NewDailyCopyView', func) })

fights.add(BattleType.NORMAL_FIGHT, {
  title: '每日副本',
  func: PC.DAILYINS_ID,
  tab: MainTab.TRIALS,
  enemy: ({ param }) => nameOf(getPersonalInsNew(param)?.showFighter),
  home: () => mvc.open('NewDailyCopyView'),
})

type Swept = Reply<'NORMAL_INS_SWEEP'>
export class NewDailyCopyModule extends Module {
  override takeServer = keepFresh({
    func: PC.DAILYINS_ID,
    ask: () => this.requestNormalInsInfo(),
    fights: [BattleType.NORMAL_FIGHT],
    pages: KINDS,
  })
  requestNormalInsInfo = () =>
    MsgFun.singleIns_NormalInsInfo(({ allTabs }) => {
      db.dailyCopyDatas = allTabs
      mvc.send('UPDATE_DAILYCOPY_INFO')
    })
  toFight = ({ insId }: CopyRow) => prepareFight(BattleType.NORMAL_FIGHT, insId)

  /** The steward shows what he has brought together. */
  private sweptBy =
    (id: number) =>
    ({ insTab, reward }: Swept) => {
      const before = db.timesLeft(insTab.type).all
      db.setTab(insTab)
      if (!DB.ins.otherDB.gather(id, reward, before - db.timesLeft(insTab.type).all)) GlobalFuc.showReward(reward)
    }
  requestNormalInsSweep(type: number, stage: number, times = 1) {
    MsgFun.singleIns_NormalInsSweep(type, stage, times, this.sweptBy(MsgConst.S_NORMAL_INS_SWEEP))
  }
  /** All sweeps that are left today, the paid ones as well. */
  requestNormalInsOneKeySweep(type: number) {
    MsgFun.singleIns_NormalInsOneKeySweep(type, this.sweptBy(MsgConst.S_NORMAL_INS_ONE_KEY_SWEEP))
  }
}
ModuleMgr.newDailyCopyModule = new NewDailyCopyModule()

/** The steward's ways to do it: all free sweeps, all of every kind, and from the third on all of one kind. */
const FREE = 1
const ALL = 2
const wanted = (sid: number) =>
  db.getAllTab().flatMap((rows, i) => {
    const best = sid <= ALL || sid - ALL === i + 1 ? db.best(rows) : undefined
    const { free, all } = db.timesLeft(best?.intType ?? 0)
    const runs = sid === FREE ? free : all
    return best && runs ? [{ best, runs, paid: runs - free }] : []
  })
addChore(PC.DAILYINS_ID, {
  times(sid) {
    const all = wanted(sid)
    const cost = all.reduce((sum, { best, paid }) => sum + paid * (best.cost[0]?.num ?? 0), 0)
    return [all.reduce((sum, { runs }) => sum + runs, 0), GD.Value_CCY, cost, Number(db.getAllTab().some(db.best))]
  },
  reply: (sid) => (sid === FREE ? MsgConst.S_NORMAL_INS_SWEEP : MsgConst.S_NORMAL_INS_ONE_KEY_SWEEP),
  refuse: (_sid, [, , , hasFought]) => (hasFought ? undefined : '尚未挑战过日常副本'),
  send: (sid) =>
    wanted(sid).map(({ best, runs }) => {
      const { newDailyCopyModule: module } = ModuleMgr
      if (sid === FREE) module.requestNormalInsSweep(best.intType, best.insId, runs)
      else module.requestNormalInsOneKeySweep(best.intType)
      return runs
    }),
})
