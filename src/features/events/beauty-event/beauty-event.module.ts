import '#battle/battle.store'
import '#battle/battle.messages'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepEvent, type Offer, oneByOne, pay, prepareFight, runningEvent, spots } from '#play'
import { DB, GD, getItemNew, PC, packsOf, tip } from '#state'
import '#features/events/activity-control/activity-control.module'
import './beauty-event.messages'
import { HongYanDB } from './beauty-event.store'
import { FACES, GOLDEN, PLAIN, stepsTo } from './rules'

declare module '#names' {
  interface Notices {
    HONGYAN_INFO: []
    HONGYAN_RICH_INFO: []
    HONGYAN_RANK_LIST: []
    HONGYAN_SHOP_LIST: []
    HONGYAN_RICH_DICE_RESULT_CLOSE: []
  }
  interface Modules {
    hongYanModule: HongYanModule
  }
  interface Stores {
    hongYanDB: HongYanDB
  }
  interface Views extends Record<(typeof windows)[number], undefined> {
    HongYanDiceResultView: { type: number; num: number }
    HongYanShopBuyWin: Offer
    /** The page to begin with. */
    HongYanMainView: number | undefined
  }
}
const windows = ['HongYanSelectPointView', 'HongYanGiveView', 'HongYanShopView', 'HongYanRankView'] as const
mvc.later(() => import('./beauty-event.views'), PC.HONGYAN, 'HongYanMainView', 'HongYanDiceResultView', 'HongYanShopBuyWin', ...windows)

const db = new HongYanDB()
DB.ins.hongYanDB = db
const pages = () => import('./beauty-event.pages')
spots.add('hongyan/0', { page: async () => (await pages()).HongYanView, red: db.checkCanGive })
spots.add('hongyan/1', { page: async () => (await pages()).HongYanLoginView, red: db.checkLoginRed })
spots.add('hongyan/2', { page: async () => (await pages()).HongYanRichView, red: db.checkRichRed })
const PACKS = 3
spots.add(`hongyan/${PACKS}`, { page: async () => (await pages()).HongYanGiftView, red: db.checkGiftRed })

/** What is found on the board is told before the roll that leads there is answered. */
export class HongYanModule extends Module {
  private readonly step = oneByOne()
  /** Until the answer is there, however long nobody waits for it any more. */
  private isRolling = false
  /** A roll of the dice, until the figure has come where it leads. If the answer was lost, the board tells what was found. */
  readonly roll = new Draw<Reply<'HONG_YAN_RICH_ROLL'>>(({ grid }) => this.arrive(grid))

  override init() {
    Net.cmds.on(MsgConst.S_HONG_YAN_INFO, this.responseInfo, this)
    Net.cmds.on(MsgConst.S_NEW_FIGHT_RECORD, ({ type, result }) => {
      if (type === BattleType.HONGYAN_RICH && result === 1) db.winFight()
    })
  }
  override takeServer = keepEvent(PC.HONGYAN, db, {
    at: {
      'icon/2170': { red: () => spots.red('hongyan'), open: () => mvc.open('HongYanMainView') },
      [`route/${packsOf(2170)}`]: { open: () => mvc.open('HongYanMainView', PACKS) },
    },
    ask: () => {
      this.requestInfo()
      this.requestGiftList()
      this.requestGetRichInfo(() => {
        while (!this.roll.isBusy && db.richRewardCache.length) this.showFound() // the answer that led there was lost
      })
    },
    views: ['HongYanMainView', 'HongYanDiceResultView', 'HongYanShopBuyWin', ...windows],
    fights: [BattleType.HONGYAN_RICH],
    canFight: (grid) => Number(grid) === db.richNeedBattle, // it may have been won although its record got lost with the line
    due: () => db.richRefreshTime,
  })
  private responseInfo(info: Reply<'HONG_YAN_INFO'>) {
    const isFirst = !db.info
    if (info.id > 0) db.setInfo(info)
    else db.info = undefined // it is over
    mvc.send('HONGYAN_INFO')
    const { funcId, ad } = runningEvent(PC.HONGYAN) ?? {}
    if (isFirst && db.info && funcId && ad) ModuleMgr.timeDrawCardsModule.announce(funcId, ad)
  }

  private requestInfo = () => MsgFun.hongyan_HongYanInfo(this.responseInfo, this)
  requestGive = (present: number, count: number) => this.step(request(MsgFun.hongyan_HongYanGive, present, count), this.requestInfo)
  requestLoginReward = (day: number) => this.step(request(MsgFun.hongyan_HongYanLoginReward, day), this.requestInfo)
  requestGiftList = () => MsgFun.hongyan_HongYanGiftList(({ list }) => db.setGifts(list))
  requestBuyGift = (id: number) => this.step(request(MsgFun.hongyan_HongYanGiftBuy, id), ({ list }) => db.setGifts(list))
  requestShopList = () => MsgFun.hongyan_HongYanShopList(({ list }) => db.setGoods(list))
  requestBuyGoods = (id: number, count: number) =>
    this.step(request(MsgFun.hongyan_HongYanShopBuy, id, count), ({ list }) => db.setGoods(list))
  requestRankList = () =>
    MsgFun.hongyan_HongYanRank(({ rank }) => {
      db.rankList = rank
      mvc.send('HONGYAN_RANK_LIST')
    })

  // ---- The board

  requestGetRichInfo = (then?: () => void) =>
    MsgFun.hongyan_HongYanRichInfo((rich) => {
      this.responseGetRichInfo(rich)
      then?.()
    })
  private responseGetRichInfo(rich: Reply<'HONG_YAN_RICH_INFO'>) {
    if (this.isRolling && !this.roll.isBusy) this.catchUp(rich.grid)
    db.setRich(rich)
  }
  /** `point`: the face that a golden dice is to show. */
  requestRoll(type: number, point = 0) {
    const refused = () => {
      this.isRolling = false
      this.roll.refused()
      this.requestGetRichInfo() // the server knows the board better
    }
    this.roll.ask((back) => {
      this.isRolling = true
      MsgFun.hongyan_HongYanRichRoll(
        type,
        point,
        (rolled) => {
          this.isRolling = false
          back(rolled)
        },
        this,
        refused,
      )
    })
  }
  /** The answer to a roll was lost, but not the roll: the figure walks all the same, and finds what it would have found. */
  private catchUp(grid: number) {
    this.isRolling = false
    const num = stepsTo(db.richCurPos, grid)
    if (!num || num > FACES) return
    if (!db.isFight(grid) && !db.richRewardCache.length) db.richRewardCache.push(db.getGrid(grid)?.reward ?? [])
    this.roll.reply({ type: GOLDEN, num, grid })
  }
  private arrive(grid: number) {
    db.richCurPos = grid
    if (db.isFight(grid)) {
      db.richNeedBattle = grid
      if (mvc.getView('HongYanMainView')?.openFlag) this.toFight() // else it waits for him on the board
    } else this.showFound()
    this.requestGetRichInfo()
  }
  private showFound() {
    const found = db.richRewardCache.shift()
    if (found) GlobalFuc.showReward(found)
  }
  toFight = () => prepareFight(BattleType.HONGYAN_RICH, db.richNeedBattle)
  /** A purchase, until the price of the next one is known. */
  private readonly buying = new Draw<void>(() => {})
  buyDice(type: number) {
    if (this.roll.isBusy || this.buying.isBusy) return
    const { item, price, left } = db.getDiceOffer(type)
    if (type === PLAIN && db.isFull) return tip('数量已达上限')
    if (left <= 0) return tip('购买次数已达上限')
    const question = `是否花费${price}玉币购买一个${getItemNew(item)?.name}<br/>(今日剩余购买次数：${left})`
    pay([{ id: GD.Value_CCY, num: price }], () => this.requestBuyDice(type), { ask: question })
  }
  private requestBuyDice = (type: number) =>
    this.buying.ask((back, refused) => MsgFun.hongyan_HongYanRichBuy(type, () => this.requestGetRichInfo(back), this, refused))
}
fights.add(BattleType.HONGYAN_RICH, { title: '红颜赠礼-寻芳' })
ModuleMgr.hongYanModule = new HongYanModule()
