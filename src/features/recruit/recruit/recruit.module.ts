import type { Button, Label } from '#kit'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, openRewards, spots } from '#play'
import { getFighter } from '#play/players'
import { DB, type Item, ItemInfo } from '#state'
import { getActivityControl } from '#state/events.tables'
import { Adverts } from './adverts'
import './recruit.messages'
import { LIMITED } from './recruit.store'
import { getRecruit, getRecruitGift } from './recruit.tables'

export type Drawn = Reply<'START_RECRUIT'> & { tenRepeat?: boolean }
declare module '#names' {
  interface Notices {
    /** A draw has been counted. */
    RECRUIT_SUCCESS_UPDATE: []
    UPDATE_RECRUIT_INFO: []
    /** Heroes of one camp were drawn. */
    SHOGUN_RECRUIT_EFFECT: [drawn: Drawn]
    BUY_CHOU_KA_GIFT: []
  }
  interface Modules {
    recruitModule: RecruitModule
  }
  interface Asked {
    recruitWindows: {
      RecruitTenAlert: Drawn
      /** `recruitFlag`: offers wait until a draw has been shown. */
      giftPushDB: { recruitFlag: boolean; moduleFlag: boolean }
      timeDrawCardsModule: { requestLimitRecruitInfo(func: number): void }
    }
  }
}
const RECRUIT = 220
/** The card whose draws count towards a sure hero. */
const ADVANCED = 2
const OF_CAMP = 100
const ITEM = 2

mvc.later(() => import('./one-hero.views'), 'RecruitOneAlert')
spots.add('city/recruit', { func: RECRUIT, red: () => DB.ins.recruitDB.zhaoMuRedDot(), open: () => mvc.open('ChoukaMianView') })

/** Hears of every draw, whichever screen asked for it. */
export class RecruitModule extends Module {
  readonly adverts = new Adverts()
  initADBtn = (button: Button, count: Label, kind: number) => this.adverts.initButton(button, count, kind)
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_START_RECRUIT, this.S_START_RECRUIT, this)
    cmds.on(MsgConst.S_ADVANCE_RECRUIT_GIFT_GET, this.giftBuySuccBack, this)
    cmds.on(MsgConst.S_ADVANCE_RECRUIT_GIFT_NOTIFY, this.choukaGiftNotify, this)
  }
  override takeServer = keepFresh({
    func: RECRUIT,
    ask: () => {
      this.getRecruitInfo(0)
      this.adverts.ask()
    },
    on: ['ACTIVE_INFO', 'RECHARGE'],
    due: () => {
      const times = Object.values(DB.ins.recruitDB.recruitInfo).flatMap(({ nextFreeTime }) => nextFreeTime || [])
      return times.length ? Math.min(...times) : 0
    },
  })
  /** 0: all of them; those that are over are gone then. */
  getRecruitInfo = (id: number) =>
    MsgFun.recruit_RecruitInfo(id, ({ recuitInfo }) => {
      const { recruitDB: db } = DB.ins
      if (!id) db.recruitInfo = {}
      for (const pool of recuitInfo) db.recruitInfo[pool.recruitId] = pool
      mvc.send('UPDATE_RECRUIT_INFO')
    })
  claimScore = (id: number, box: number) =>
    MsgFun.recruit_RecruitScoreReward(id, box, ({ recruitId, scoreRewards }) => {
      const pool = DB.ins.recruitDB.recruitInfo[recruitId]
      if (pool) pool.scoreRewards = scoreRewards
      mvc.send('UPDATE_RECRUIT_INFO')
    })

  S_START_RECRUIT(drawn: Drawn) {
    const { recruitId: id, rewards } = drawn
    const { giftPushDB, otherDB, timeDrawCardsDB } = DB.ins
    const type = getRecruit(id)?.type ?? 0
    if (type >= OF_CAMP) return mvc.send('SHOGUN_RECRUIT_EFFECT', drawn)
    if (id === ADVANCED)
      MsgFun.recruit_RecruitGuarantee(id, ({ times }) => {
        DB.ins.recruitDB.gunaranteedTimes = times
        mvc.send('UPDATE_RECRUIT_INFO')
      })
    if (type === LIMITED && timeDrawCardsDB) {
      timeDrawCardsDB.updateRecruitTimes(id, rewards.length)
      const func = getActivityControl(timeDrawCardsDB.getRecruitInfo(id)?.activityId ?? 0)?.funcId
      if (func) ModuleMgr.timeDrawCardsModule?.requestLimitRecruitInfo(func)
    }
    const isSteward = otherDB.gather(MsgConst.S_START_RECRUIT, this.kept(rewards), rewards.length)
    if (giftPushDB && !isSteward) giftPushDB.recruitFlag = true // the window that shows the draw clears it
    this.showResult(drawn, !isSteward)
  }
  /** Without the heroes whom the player dismisses unseen. */
  private kept = (rewards: Drawn['rewards']): Item[] =>
    rewards.filter(({ id, type }) => type === ITEM || !DB.ins.defaultDeleteStars.includes(getFighter(id)?.initialStar ?? 0))
  showResult(drawn: Drawn, open = true) {
    const { recruitDB: db, giftPushDB } = DB.ins
    const { recruitId, freeTimes, nextFreeTime, score, tenRecruit, rewards, tenRepeat } = drawn
    const pool = db.recruitInfo[recruitId]
    if (!pool && !tenRepeat) return
    if (pool) {
      Object.assign(pool, { freeTimes, nextFreeTime, tenRecruit })
      for (const one of Object.values(db.recruitInfo)) one.score = score
    }
    if (rewards.length && open) {
      mvc.closeView('RecruitOneAlert')
      mvc.destroyView('RecruitTenAlert')
      mvc.open('RecruitTenAlert', drawn)
    }
    if (giftPushDB) giftPushDB.moduleFlag = true
    mvc.send('RECRUIT_SUCCESS_UPDATE')
  }

  giftBuySuccBack({ giftId, getTimes }: Reply<'ADVANCE_RECRUIT_GIFT_GET'>) {
    DB.ins.recruitDB.giftList[giftId] = getTimes
    openRewards({ rewardList: (getRecruitGift(giftId)?.reward ?? []).map(({ id, num }) => new ItemInfo(id, num)) })
    mvc.send('BUY_CHOU_KA_GIFT')
  }
  choukaGiftNotify({ giftEndTime, giftList }: Reply<'ADVANCE_RECRUIT_GIFT_NOTIFY'>) {
    const { recruitDB: db } = DB.ins
    db.giftEndTime = giftEndTime
    for (const { key, value } of giftList) db.giftList[key] = value
  }
}
ModuleMgr.recruitModule = new RecruitModule()
