import { resources } from '#engine/resources'
import { fileOf } from '#framework/kit/settings'
import { set } from '#set'
import '#features/events/activity-control/activity-control.module'
import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { advertiseLast, keepEvent, runningEvent } from '#play'
import { DB, packsOf } from '#state'
import './time-limited.messages'
import './time-limited.store'

declare module '#names' {
  interface Notices {
    LIMIT_RECRUIT_INFO: []
  }
  interface Modules {
    timeDrawCardsModule: TimeDrawCardsModule
  }
}
/** What an announcement shows. */
export const bannerOf = (ad: string | number) => `activity/banner/${ad}.png` as const
const LIMITED = 221
const TAB = 2
const db = DB.ins.timeDrawDB
mvc.later(() => import('./time-limited.views'), 'TimeLimitedRecruitGiftView', 'TimeLimitedRecruitTimesRewardView')
mvc.later(() => import('./advert.view'), 'TimeDrawPopView')

const entrance = { shown: () => DB.ins.recruitDB.isOpenLimitRecruit(), red: () => DB.ins.recruitDB.updateLimitRecruitRed() }

export class TimeDrawCardsModule extends Module {
  override takeServer = keepEvent(LIMITED, db, {
    at: {
      [`icon/${LIMITED}`]: { ...entrance, open: () => mvc.open('ChoukaMianView', { openType: TAB }) },
      [`route/${packsOf(LIMITED)}`]: { open: () => mvc.open('TimeLimitedRecruitGiftView', db.info?.infoList[0]?.recruitId ?? 0) },
      [`recruit/${TAB}`]: { ...entrance, page: () => import('./time-limited.page').then(({ TimeDrawCardsView }) => TimeDrawCardsView) },
    },
    ask: () => {
      this.requestLimitRecruitInfo(LIMITED)
      this.requestGiftInfo(LIMITED)
    },
    on: ['RECRUIT_SUCCESS_UPDATE'], // draws count
    views: ['TimeLimitedRecruitGiftView', 'TimeLimitedRecruitTimesRewardView'],
  })
  requestLimitRecruitInfo = (func: number) =>
    MsgFun.recruit_LimitRecruitInfo(func, (info) => {
      db.info = info
      db.updateOnceRed(false)
    })
  /** Opens the window of announcements, if nothing else was advertised today. What comes later is shown there, too. */
  announce(funcId: number, ad: string | number) {
    const isWaiting = db.popTabList.some((one) => one.funcId === funcId && one.ad === ad) // since yesterday
    if (!isWaiting) db.popTabList.push({ funcId, ad })
    Promise.resolve(resources.picture(fileOf(bannerOf(ad)))).catch(console.error) // else its window might open without it
    advertiseLast(LIMITED, () => this.popView())
  }
  /** The next announcement whose event still runs. */
  popView() {
    const { popTabList } = db
    let next = popTabList.shift()
    while (next && runningEvent(next.funcId)?.ad !== next.ad) next = popTabList.shift()
    if (next) mvc.open('TimeDrawPopView', next)
  }
  private change(recruitId: number, change: Partial<NonNullable<ReturnType<typeof db.getRecruitInfo>>>) {
    set(db.getRecruitInfo(recruitId) ?? {}, change)
    mvc.send('LIMIT_RECRUIT_INFO')
  }
  requestChangeFighter = (func: number, position: number) =>
    MsgFun.recruit_LimitRecruitPosition(func, position, ({ recruitId, position }) => this.change(recruitId, { position }))
  requestRewardTime = (func: number) =>
    MsgFun.recruit_LimitRecruitReward(func, ({ recruitId, rewardTimeId }) => this.change(recruitId, { rewardTimeId }))
  private readonly takeGifts = (info: Reply<'LIMIT_RECRUIT_GIFT_INFO'>) => {
    db.giftInfoList = [...db.giftInfoList.filter(({ functionId }) => functionId !== info.functionId), info]
    mvc.send('LIMIT_RECRUIT_INFO')
  }
  requestGiftInfo = (func: number) => MsgFun.recruit_LimitRecruitGiftInfo(func, this.takeGifts)
  requestGiftReward = (func: number, pack: number) => MsgFun.recruit_LimitRecruitGiftBuy(func, pack, this.takeGifts)
}
ModuleMgr.timeDrawCardsModule = new TimeDrawCardsModule()
