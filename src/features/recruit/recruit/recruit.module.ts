import { engineTime, StringUtils } from '#base'
import type { DrawReply as Drawn, Preview } from '#features/recruit/card-table/card-table.views'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import type { Button, Label } from '#kit'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, Draw, GlobalFuc, keepFresh, lastPassed, pay, spots, tellShort } from '#play'
import { getFighter } from '#play/players'
import { set } from '#set'
import { BagConst, DB, GD, getItemNew, type Item } from '#state'
import '#features/commerce/package-hub/package-hub.module'
import { Adverts } from './adverts'
import './recruit.messages'
import { LIMITED } from './recruit.store'
import { getRecruit, getRecruitGift, jadePriceOf, nameOf, priceOf } from './recruit.tables'

declare module '#names' {
  interface Notices {
    /** A draw has been counted. */
    RECRUIT_SUCCESS_UPDATE: []
    UPDATE_RECRUIT_INFO: []
    /** A pack that came with a great draw was had; and whatever changes their dot. */
    BUY_CHOU_KA_GIFT: []
    UPDATE_GIFT_RED: []
    /** Heroes of one camp were drawn. */
    SHOGUN_RECRUIT_EFFECT: [drawn: Drawn]
  }
  interface Modules {
    recruitModule: RecruitModule
  }
}
const RECRUIT = 220
/** The card whose draws count towards a sure hero. */
const ADVANCED = 2
const CARDS = [1, ADVANCED]
const OF_CAMP = 100
const ITEM = 2
/** Between two draws. */
const PAUSE = 500

mvc.later(() => import('./recruit.views'), 'ChoukaMianView', 'ChouKaRewardWin', 'ChouKaGiftView')
mvc.later(
  () => import('#features/recruit/card-table/card-table.views'),
  'RecruitTenAlert',
  'RecruitOneAlert',
  'RecruitPreview',
  'CardEffectView',
)
const open = () => mvc.open('ChoukaMianView', { openType: 1 }) // it may be open with another page
spots.add('city/recruit', { func: RECRUIT, red: () => DB.ins.recruitDB.zhaoMuRedDot(), open })
spots.add(`route/${RECRUIT}`, { func: RECRUIT, open })

spots.add('recruit/1', {
  page: () => import('./cards.page').then(({ ChoukaView }) => ChoukaView),
  red: () => DB.ins.recruitDB.isRecuritRedByList(CARDS),
})

/** Hears of every draw, whichever screen asked for it. */
export class RecruitModule extends Module {
  readonly adverts = new Adverts()
  initADBtn = (button: Button, count: Label, kind: number) => this.adverts.initADBtn(button, count, kind)
  /** Heroes who can still be drawn again. */
  showPreview = (preview: Preview) => mvc.open('RecruitPreview', preview)
  playCardEffect = (playEffEnd: () => void) => mvc.open('CardEffectView', playEffEnd)
  override init() {
    Net.cmds.on(MsgConst.S_START_RECRUIT, this.S_START_RECRUIT, this)
    Net.cmds.on(MsgConst.S_ADVANCE_RECRUIT_GIFT_GET, this.giftBuySuccBack, this)
    Net.cmds.on(MsgConst.S_ADVANCE_RECRUIT_GIFT_NOTIFY, this.choukaGiftNotify, this)
  }
  override takeServer = keepFresh({
    func: RECRUIT,
    ask: () => {
      this.getRecruitInfo(0)
      this.askGuarantee()
      this.adverts.ask()
    },
    on: ['ACTIVE_INFO', 'RECHARGE'],
    due: () => lastPassed(Object.values(DB.ins.recruitDB.recruitInfo).map(({ nextFreeTime }) => nextFreeTime)),
  })
  /** 0: all of them; those that are over are gone then. */
  getRecruitInfo = (id: number) => MsgFun.recruit_RecruitInfo(id, (reply) => this.onRecruitBack(reply, !id))
  private onRecruitBack({ recuitInfo }: Reply<'RECRUIT_INFO'>, isAll: boolean) {
    const { recruitDB: db } = DB.ins
    if (isAll) db.recruitInfo = {}
    for (const pool of recuitInfo) db.recruitInfo[pool.recruitId] = pool
    mvc.send('UPDATE_RECRUIT_INFO')
  }
  private askGuarantee = () =>
    MsgFun.recruit_RecruitGuarantee(ADVANCED, ({ times }) => {
      DB.ins.recruitDB.gunaranteedTimes = times
      mvc.send('UPDATE_RECRUIT_INFO')
    })
  private isFree = (id: number, count: 1 | 10) => count === 1 && !!DB.ins.recruitDB.recruitInfo[id]?.freeTimes
  /** What a draw costs now: things, or jade when the player has none. */
  priceNow(id: number, count: 1 | 10) {
    const type = getRecruit(id)?.type
    if (!type) return
    const thing = priceOf(type, count)
    const held = DB.ins.bagDB.getItemNumById(thing.id)
    const cost = held || type === LIMITED ? thing : jadePriceOf(type, count)
    return priceTag(cost, this.isFree(id, count))
  }
  /** From the screen, with its animation unless the player skips them. */
  drawNow(count: 1 | 10) {
    DB.ins.recruitDB.isMoreTime = false
    this.draw(DB.ins.recruitDB.id, count)
  }
  private sentAt = Number.NEGATIVE_INFINITY
  private readonly drawn = new Draw<Drawn>((drawn) => this.showResult(drawn))
  /** Draws for what the player has; what is missing is made up in jade, if he agrees. `sends` hears of it just before. */
  draw(id: number, count: 1 | 10, sends?: () => void) {
    const row = getRecruit(id)
    if (!row || this.drawn.isBusy || engineTime() - this.sentAt <= PAUSE) return
    const send = () =>
      this.drawn.ask((_, refused) => {
        this.sentAt = engineTime()
        sends?.()
        MsgFun.recruit_StartRecruit(id, count, undefined, undefined, refused)
      })
    const thing = priceOf(row.type, count)
    const held = DB.ins.bagDB.getItemNumById(thing.id)
    if (held >= thing.num || this.isFree(id, count)) return send()
    const jade = jadePriceOf(row.type, count)
    if (row.type === LIMITED || jade.id !== GD.Value_CCY) return tellShort(thing)
    const missing = thing.num - held
    const cost = { id: jade.id, num: Math.ceil((jade.num * missing) / thing.num) }
    const red = (text: string | number) => StringUtils.getColorHtmlString2(String(text), '#ff0000')
    const extra = count > 1 && !held ? row.extraTen : row.extraOne.map((one) => ({ ...one, num: one.num * missing }))
    const bought = extra.map(({ id, num }) => `${red(num)}个${getItemNew(id)?.name}`).join()
    pay([cost], send, { ask: `是否消耗${red(`${cost.num}玉币`)}购买${bought}，并赠送${red(`${missing}次${nameOf(row.type)}`)}?` })
  }
  /** Heroes with so many stars leave at once from now on. */
  dismiss = (wanted: number[]) => {
    const keep = (stars: number[]) => {
      DB.ins.defaultDeleteStars = stars
      mvc.send('UPDATE_RECRUIT_INFO')
    }
    const refused = () => keep([...DB.ins.defaultDeleteStars]) // told anew: the player's tick goes back
    request(MsgFun.recruit_DefaultDelete, wanted)(({ stars }) => keep(stars), refused)
  }
  /** Points and their boxes are the player's, whichever card he looks at. */
  claimScore = (id: number, box: number) =>
    MsgFun.recruit_RecruitScoreReward(id, box, ({ scoreRewards }) => {
      for (const pool of Object.values(DB.ins.recruitDB.recruitInfo)) pool.scoreRewards = scoreRewards
      mvc.send('UPDATE_RECRUIT_INFO')
    })

  takeGift = (id: number) => MsgFun.recruit_AdvanceRecruitGiftGet(id)
  private giftBuySuccBack({ giftId, getTimes }: Reply<'ADVANCE_RECRUIT_GIFT_GET'>) {
    DB.ins.recruitDB.giftList[giftId] = getTimes
    GlobalFuc.showReward2(getRecruitGift(giftId)?.reward ?? [])
    mvc.send('BUY_CHOU_KA_GIFT')
    mvc.send('UPDATE_GIFT_RED')
  }
  private choukaGiftNotify({ giftEndTime, giftList }: Reply<'ADVANCE_RECRUIT_GIFT_NOTIFY'>) {
    const { recruitDB: db } = DB.ins
    if (giftEndTime !== db.giftEndTime) db.giftRed = false
    set(db, { giftEndTime, giftList: Object.fromEntries(giftList.map(({ key, value }) => [key, value])) })
    mvc.send('UPDATE_GIFT_RED')
  }

  S_START_RECRUIT(reply: Drawn) {
    const { recruitId: id } = reply
    // Whatever isn't a thing is a hero.
    const rewards = reply.rewards.map((one) => (one.type === ITEM ? one : { ...one, type: BagConst.ItemType_Hero }))
    const drawn = { ...reply, rewards }
    const { otherDB } = DB.ins
    const type = getRecruit(id)?.type ?? 0
    if (type >= OF_CAMP) return mvc.send('SHOGUN_RECRUIT_EFFECT', drawn)
    if (id === ADVANCED) this.askGuarantee()
    if (type === LIMITED) DB.ins.timeDrawDB.updateRecruitTimes(id, rewards.length)
    const isSteward = otherDB.gather(MsgConst.S_START_RECRUIT, this.kept(rewards), rewards.length)
    if (isSteward) this.showResult(drawn, false)
    else this.drawn.reply(drawn)
  }
  /** Without the heroes whom the player dismisses unseen. */
  private kept = (rewards: Drawn['rewards']): Item[] =>
    rewards.filter(({ id, type }) => type === ITEM || !DB.ins.defaultDeleteStars.includes(getFighter(id)?.initialStar ?? 0))
  showResult(drawn: Drawn, open = true) {
    const { recruitDB: db, giftPushDB } = DB.ins
    const { recruitId, freeTimes, nextFreeTime, score, tenRecruit, rewards } = drawn
    const pool = db.recruitInfo[recruitId]
    if (!pool) return
    set(pool, { freeTimes, nextFreeTime, tenRecruit })
    for (const one of Object.values(db.recruitInfo)) one.score = score
    if (rewards.length && open) {
      if (giftPushDB) giftPushDB.recruitFlag = true // until the window is there
      mvc.open('RecruitTenAlert', drawn)
    }
    if (giftPushDB) giftPushDB.moduleFlag = true
    mvc.send('RECRUIT_SUCCESS_UPDATE')
  }
}
ModuleMgr.recruitModule = new RecruitModule()

const STEWARD = 221
const HELD_BACK = 16
/** What the steward may choose: the free draw, or ten for tokens. He never spends jade. */
const TEN = 2
addChore(STEWARD, {
  times(sid) {
    const isFree = !!DB.ins.recruitDB.recruitInfo[ADVANCED]?.freeTimes
    if (sid !== TEN) return [Number(isFree), 0, 0, Number(!isFree)]
    const { id, num } = priceOf(getRecruit(ADVANCED)?.type ?? ADVANCED, 10)
    return [10, id, num, 0]
  },
  reply: () => MsgConst.S_START_RECRUIT,
  also: { [MsgConst.S_DELAY_REWARD_NOTICE]: [1] }, // for those who are dismissed as they come
  send(sid, _mode, runs) {
    const { bagDB, recruitDB } = DB.ins
    const { id, num } = priceOf(getRecruit(ADVANCED)?.type ?? ADVANCED, 10)
    if (sid === TEN ? bagDB.getItemNumById(id) < num : !recruitDB.recruitInfo[ADVANCED]?.freeTimes) return []
    const { popitemModule, recruitModule } = ModuleMgr
    MsgFun.recruit_StartRecruit(ADVANCED, runs, recruitModule.S_START_RECRUIT, recruitModule) // he waits: a line without an answer is dead
    popitemModule.delaySendMsg(HELD_BACK, '1')
    return [runs]
  },
})
