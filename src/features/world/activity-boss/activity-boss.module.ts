import '#features/events/activity-control/activity-control.module'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepEvent, prepareFight } from '#play'
import { DB, PC } from '#state'
import './activity-boss.messages'
import { ActBossDB, damageNews, toldOf } from './activity-boss.store'

declare module '#names' {
  interface Notices {
    ACTBOSS_INFO: []
    ACTBOSS_TASK: []
  }
  interface Modules {
    actBossModule: ActBossModule
  }
  interface Stores {
    actBossDB: ActBossDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    ActBossSuccess: BattleCacheData
    /** The kind of battle in which they do better. */
    ActBossAddWin: number
  }
}
const views = ['ActBossMainView', 'ActBossTaskWin', 'ActBossRankWin'] as const
mvc.later(() => import('./activity-boss.views'), PC.ACT_BOSS, ...views, 'ActBossAddWin')
mvc.later(() => import('./result.views'), 'ActBossSuccess')

const db = new ActBossDB()
DB.ins.actBossDB = db

fights.add(BattleType.ACT_BOSS, {
  title: '讨伐',
  func: PC.ACT_BOSS,
  editor: () => ({ favoured: { ...db.favoured, tell: () => mvc.open('ActBossAddWin', BattleType.ACT_BOSS) } }),
  enemy: () => db.funCfg?.name,
  status: (_, damage) => ({ text: toldOf(damage) }),
  best: () => db.info?.maxDamage,
  // Win or lose, what counts is the damage.
  news: ({ extraInfo, best }) => damageNews(extraInfo?.damage ?? 0, best),
  result: (entry) => mvc.open('ActBossSuccess', entry),
})

export class ActBossModule extends Module {
  override takeServer = keepEvent(PC.ACT_BOSS, db, {
    at: { 'icon/860': { shown: db.actBossOpen, red: db.actBossTaskRed } },
    ask: () => this.getInfo(),
    views: [...views, 'ActBossAddWin'],
    fights: [BattleType.ACT_BOSS],
  })
  getInfo() {
    this.getActBossInfo()
    this.getActBossTask()
  }
  getActBossInfo = () => MsgFun.activityboss_ActivityBossGetInfo((info) => db.setInfo(info))
  getActBossTask = () => MsgFun.activityboss_ActivityBossGetTaskList((info) => db.setTasks(info))
  getActBossTaskReward = (task: number) => MsgFun.activityboss_ActivityBossReceiveTaskReward(task, ({ taskId }) => db.take(taskId))
  getRankList = (show: (list: Reply<'ACTIVITY_BOSS_GET_RANK_LIST'>['list']) => void) =>
    MsgFun.activityboss_ActivityBossGetRankList(({ list }) => show(list))
  toFight = () => prepareFight(BattleType.ACT_BOSS, db.id)
}
ModuleMgr.actBossModule = new ActBossModule()
