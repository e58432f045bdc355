import '#features/commerce/privilege-cards/privilege-cards.module'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { type Show, showOf } from '#features/recruit/card-table/shows'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, askForJade, Draw, GlobalFuc, keepFresh, lastPassed, oneByOne, pay, spots } from '#play'
import { DB, factorText, PC, pricesIn, tip } from '#state'
import { ARTIFACTS, COUNTS, type Count, DRAW, LUCK, MOUNTS, NUMBERS, WISH_PRICE, WISHES } from './rules'
import './treasure-hunt.messages'
import { LUCK_HUNT, type TreasureDB } from './treasure-hunt.store'

declare module '#names' {
  interface Views {
    /** The tab to begin with. */
    TreasureMainView: number
    /** The kind of hunt. */
    TreasurePreview: number
    TreasureCallView: number
    TreasureCardCallView: undefined
    TreasureSelectView: undefined
    TreasureAchieveView: undefined
    TreasureGiftView: undefined
    TreasureBuyView: undefined
    TreasureBigGiftView: undefined
    TreasureTQView: undefined
  }
  interface Notices {
    TREASURE_INFO: []
    TREASURE_TASK_INFO: []
    /** The player goes hunting for one of the goals. */
    TREASURE_CLOSE_ACHIEVE: []
    TREASURE_CARD_INFO: []
    /** A card has been turned. */
    TREASURE_CARD_DRAW: []
    TREASURE_CHARGE_INFO: []
  }
  interface Modules {
    treasureModule: TreasureModule
  }
  interface Stores {
    treasureDB: TreasureDB
  }
}
/** Who knows the way to what is hunted for. */
const SHOWS: Record<number, Show> = {
  [ARTIFACTS]: showOf('hunt', 0xffc24a, 'zhuge', 'zhoucang', 'liaohua'),
  [MOUNTS]: showOf('hunt', 0x9ade6a, 'guanyu', 'zhaoyun', 'lvbu', 'zhangliao'),
  [LUCK]: showOf('hunt', 0xff86b0, 'diaochan', 'daqiao', 'xiaoqiao'),
}
const views = [
  'TreasureMainView',
  'TreasurePreview',
  'TreasureCallView',
  'TreasureCardCallView',
  'TreasureSelectView',
  'TreasureAchieveView',
  'TreasureGiftView',
  'TreasureBuyView',
  'TreasureBigGiftView',
  'TreasureTQView',
] as const
const HUNT = 502
const PLACE = 51_601
const db = DB.ins.treasureDB
const entrance = { func: HUNT, open: () => mvc.open('TreasureMainView', 0) }
spots.add(`fief/${PLACE}`, { ...entrance, red: db.showRed })
spots.add('hunt/draw', { red: () => spots.red('treasure-hunt') })
spots.add('hunt/goal', { red: db.hasAchieved })
spots.add('hunt/gift', { red: db.haveFreeGift })
spots.add(`route/${PLACE}`, entrance)
spots.add('hunt/mounts', { func: HUNT, open: () => mvc.open('TreasureMainView', 1) })
for (const type of [ARTIFACTS, MOUNTS, LUCK])
  spots.add(`treasure-hunt/${type}`, {
    func: type === LUCK ? LUCK_HUNT : HUNT, // whoever looks at it as a new week begins isn't served last
    shown: () => db.getTreasureDrawTypeList().includes(type),
    red: () => db.isTypeRed(type),
    page: () => import('./treasure-hunt.page').then(({ TreasureView }) => TreasureView),
  })
mvc.later(() => import('./treasure-hunt.views'), ...views)
const freeTimes = (pools: readonly number[]) => pools.map((pool) => db.getInfo(pool)?.nextFreeTimes ?? 0)

export class TreasureModule extends Module {
  private readonly drawn = new Draw<Reply<'LUCKY_TREASURE_DRAW'>>(({ drawId, type: kind, rewards }) => {
    const type = Math.min(drawId, LUCK) // wishes have pools of their own
    const count = COUNTS.find((one) => one === rewards.length) ?? 1
    const again = () => {
      const [first, jade] = db.costOf(type, count)
      const tag = first && priceTag(first, count === 1 && db.isFree(type))
      const price = tag && jade ? { ...tag, text: `${first.num} + ${jade.num}玉币` } : tag
      return { label: `再寻${NUMBERS[count]}次`, price, tap: () => this.hunt(type, count) }
    }
    mvc.open('RecruitTenAlert', { rewards, show: SHOWS[type], again: kind === DRAW ? again : undefined })
  })
  readonly turned = new Draw<Reply<'LUCKY_TREASURE_CARD_DRAW'>>(({ card, luckyScore, rewards }) => {
    db.turn(card, luckyScore)
    mvc.send('TREASURE_CARD_DRAW')
    GlobalFuc.showReward(rewards)
  })
  private readonly step = oneByOne()
  /** What a request changes comes before its answer. */
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_LUCKY_TREASURE_INFO, (info) => db.setInfo(info))
    cmds.on(MsgConst.S_LUCKY_TREASURE_TASK_INFO, (tasks) => {
      db.tasks = { ...tasks }
      mvc.send('TREASURE_TASK_INFO')
    })
    cmds.on(MsgConst.S_LUCKY_TREASURE_CARD_INFO, (info) => {
      db.cardInfo = info
      mvc.send('TREASURE_CARD_INFO')
    })
    cmds.on(MsgConst.S_LUCKY_TREASURE_CHARGE_INFO, (info) => {
      db.chargeInfo = info
      mvc.send('TREASURE_CHARGE_INFO')
    })
  }
  override takeServer = keepFresh(
    {
      func: HUNT,
      ask: () => {
        for (const pool of [ARTIFACTS, MOUNTS]) this.getInfo(pool)
        this.treasureTaskInfo()
        this.treasureChargeInfo()
      },
      on: ['RECHARGE'],
      pages: [PC.FUN_TREASURE_GIFT],
      due: () => lastPassed([...freeTimes([ARTIFACTS, MOUNTS]), db.resTime]),
    },
    {
      func: LUCK_HUNT,
      ask: () => {
        for (const pool of WISHES) this.getInfo(pool)
        this.treasureCardInfo()
      },
      on: ['RECHARGE'],
      due: () => lastPassed(freeTimes(WISHES)),
    },
  )
  getInfo = (pool: number) => MsgFun.luckyTreasure_LuckyTreasureInfo(pool)
  treasureTaskInfo = () => MsgFun.luckyTreasure_LuckyTreasureTaskInfo()
  treasureCardInfo = () => MsgFun.luckyTreasure_LuckyTreasureCardInfo()
  treasureChargeInfo = () => MsgFun.luckyTreasure_LuckyTreasureChargeInfo()
  /** Without a wish the luck hunt has no pool yet, and says so. */
  private checkWish(type: number) {
    if (type !== LUCK || db.getWishType()) return true
    tip('请先选择心愿大奖')
    return false
  }
  preview(type: number) {
    if (this.checkWish(type)) mvc.open('TreasurePreview', type)
  }
  /** Jade coins are spent unasked: the button tells what it costs. */
  hunt(type: number, count: Count) {
    if (!this.checkWish(type)) return
    const send = () => this.treasureDraw(db.getDrawIdToGetInfo(type), DRAW, COUNTS.indexOf(count) + 1)
    if (count === 1 && db.isFree(type)) send()
    else pay(db.costOf(type, count), send, { short: askForJade })
  }
  /** The first change in each hunt is free. */
  wishFor({ type, id }: { type: number; id: number }, done: () => void) {
    const send = () => {
      this.treasureChangeWish(type, type, id)
      done()
    }
    const { checkWishNum = 0, wishId } = db.getInfo(type) ?? {}
    if (checkWishNum < 1) return send()
    if (wishId === `${type}_${id}`) return done()
    const price = pricesIn(factorText(WISH_PRICE))
    pay(price, send, { ask: `消耗 ${price[0]?.num}玉币 切换心愿大奖`, short: askForJade })
  }
  /** `kind`: for a price or for luck; `code`: 1 to 3 for one, five or fifty draws. */
  treasureDraw = (pool: number, kind: number, code: number) =>
    this.drawn.ask(request(MsgFun.luckyTreasure_LuckyTreasureDraw, pool, kind, code))
  treasureCardDraw = (place: number) => this.turned.ask(request(MsgFun.luckyTreasure_LuckyTreasureCardDraw, place))
  treasureTaskDraw = (id: number) =>
    this.step(request(MsgFun.luckyTreasure_LuckyTreasureTaskDraw, id), (reply) => {
      db.tasks = { ...db.tasks, received: [...db.tasks.received, reply.id] }
      mvc.send('TREASURE_TASK_INFO')
    })
  treasureCardReset = () => this.step(request(MsgFun.luckyTreasure_LuckyTreasureCardReset))
  treasureChangeWish = (pool: number, kind: number, id: number) =>
    this.step(request(MsgFun.luckyTreasure_LuckyTreasureChangeWish, pool, kind, id))
}
ModuleMgr.treasureModule = new TreasureModule()

const typeOf = (sid: number) => (sid === MOUNTS ? MOUNTS : ARTIFACTS)
/** The steward hunts for artifacts or, as his second option, for mounts: for nothing if he can, else for tokens, but never for jade. */
addChore(HUNT, {
  times(sid) {
    const { id = 0, num = 0 } = db.getCost(typeOf(sid), 1)[0] ?? {}
    return [1, id, db.isFree(typeOf(sid)) ? 0 : num, 0]
  },
  reply: () => MsgConst.S_LUCKY_TREASURE_DRAW,
  send: (sid, _mode, runs) => {
    const type = typeOf(sid)
    const count = COUNTS.find((count) => count === runs) ?? 1
    if (!(count === 1 && db.isFree(type)) && !db.hasTokens(type, count)) return []
    db.requestDrawId = type
    MsgFun.luckyTreasure_LuckyTreasureDraw(type, DRAW, COUNTS.indexOf(count) + 1, ({ rewards }) => {
      DB.ins.otherDB.gather(MsgConst.S_LUCKY_TREASURE_DRAW, rewards, runs)
    })
    return [runs]
  },
})
