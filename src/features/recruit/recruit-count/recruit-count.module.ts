import { set } from '#set'
import '#features/commerce/package-hub/package-hub.module'
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepEvent } from '#play'
import { DB } from '#state'
import './recruit-count.messages'
import { PAGE } from './recruit-count.store'

declare module '#names' {
  interface Notices {
    TIMELIMITED_RECRUITINFO: []
  }
  interface Modules {
    timeLimitedRecruitModule: TimeLimitedRecruitModule
  }
}
const COUNTS = 563
const db = DB.ins.tlRecruitDB
mvc.later(() => import('./recruit-count.views'), 'TimeLimitedRecruitRewardView')

export class TimeLimitedRecruitModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_RECRUIT_FIGHTER_ACTIVITY_TIMES_NOTIFY, this.requestRecruitInfo, this) // great heroes count too
  }
  override takeServer = keepEvent(COUNTS, db, {
    at: {
      [`packages/${PAGE}`]: {
        shown: isSold,
        red: db.checkRecruitRedPoint,
        note: () => (db.getHaveCount() ? `再招募${db.getHaveCount()}次` : '可领取'),
        page: () => import('./recruit-count.page').then(({ TimeLimitedRecruitView }) => TimeLimitedRecruitView),
      },
    },
    ask: () => this.requestRecruitInfo(),
    views: ['TimeLimitedRecruitRewardView'],
  })
  private change(change: Partial<Reply<'GET_RECRUIT_FIGHTER_ACTIVITY_INFO'>>) {
    if (db.info) set(db.info, change)
    mvc.send('TIMELIMITED_RECRUITINFO')
  }
  requestRecruitInfo = () =>
    MsgFun.recruit_GetRecruitFighterActivityInfo((info) => {
      db.info = info
      mvc.send('TIMELIMITED_RECRUITINFO')
    })
  requestGetStarAward = (time: number) =>
    MsgFun.recruit_GetRecruitFighterActivityStarReward(time, ({ times }) =>
      this.change({ receivedFiveStarRewards: [...(db.info?.receivedFiveStarRewards ?? []), times] }),
    )
  requestRecruitAward = () => MsgFun.recruit_GetRecruitFighterActivityTimesReward(({ rewardGotTimes }) => this.change({ rewardGotTimes }))
}
ModuleMgr.timeLimitedRecruitModule = new TimeLimitedRecruitModule()
