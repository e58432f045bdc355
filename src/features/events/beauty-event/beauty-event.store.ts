import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, nextPrice, offer } from '#play'
import { DB, factorText, type Item, rowsOf, valueAt } from '#state'
import { getHongyan, getHongyanRich, getHongyanRichSubId } from './beauty-event.tables'
import { FIGHT, GOLDEN } from './rules'

type Info = Reply<'HONG_YAN_INFO'>
type Rich = Reply<'HONG_YAN_RICH_INFO'>
type Counts = Reply<'HONG_YAN_GIFT_LIST'>['list']
const BY_COIN = 2
const LIMITS: Record<number, string> = { 1: '每日限购：', 2: '总限购：' }
/** So many plain dice are kept; so many of each kind are sold a day. */
const STORED = 60001
const PLAIN_SOLD = 60003
const GOLDEN_SOLD = 60006

/** The event around a beauty: her favour, login days, a dice board, packs and a shop. */
export class HongYanDB {
  info?: Info
  templateId = 0
  loginDay = 0
  goldRemainNum = 0
  normalRemainNum = 0
  /** The server second at which the next plain dice comes back. */
  richRefreshTime = 0
  richGoldBuyTimes = 0
  richNormalBuyTimes = 0
  richCurPos = 1
  /** The grid whose fight is left to be won; 0: none. */
  richNeedBattle = 0
  richBattleSuccGrids: number[] = []
  /** What grids have given, until the figure has come there. */
  richRewardCache: Item[][] = []
  /** The figure walks: nobody turns away from the board. */
  isPlayAniing = false
  rankList: Reply<'HONG_YAN_RANK'>['rank'] = []
  private gifts: Counts = []
  /** Nothing until the server has told: else what is sold out would seem to be for sale. */
  private goods?: Counts

  getMainTab = () => getHongyan(this.templateId)
  get giftCostId() {
    return this.getMainTab()?.coin ?? 0
  }

  setInfo(info: Info) {
    const { id, activityDays, goldenDiceNum, normalDiceNum } = info
    this.info = info
    this.templateId = id
    this.loginDay = activityDays
    this.goldRemainNum = goldenDiceNum
    this.normalRemainNum = normalDiceNum
  }
  setRich(rich: Rich) {
    this.richRefreshTime = rich.nextRecoveryTime
    this.goldRemainNum = rich.goldenDiceNum
    this.normalRemainNum = rich.normalDiceNum
    this.richGoldBuyTimes = rich.goldenBuyTimes
    this.richNormalBuyTimes = rich.normalBuyTimes
    this.richCurPos = rich.grid
    this.richNeedBattle = rich.needBattle && rich.grid // a server may only say that there is one
    this.richBattleSuccGrids = rich.passedGrids
    mvc.send('HONGYAN_RICH_INFO')
  }
  setGifts(gifts: Counts) {
    this.gifts = gifts
    mvc.send('HONGYAN_INFO')
  }
  setGoods(goods: Counts) {
    this.goods = goods
    mvc.send('HONGYAN_SHOP_LIST')
  }
  /** The next event begins with nothing of this one. */
  drop() {
    this.templateId = 0
    this.loginDay = 0
    this.rankList = []
    this.gifts = []
    this.goods = undefined
    this.goldRemainNum = 0
    this.normalRemainNum = 0
    this.richRefreshTime = 0
    this.richGoldBuyTimes = 0
    this.richNormalBuyTimes = 0
    this.richCurPos = 1
    this.richNeedBattle = 0
    this.richBattleSuccGrids = []
    this.richRewardCache = []
  }

  // ---- Her favour

  get love() {
    return this.info?.love ?? 0
  }
  getGiveTabs = () => rowsOf(this.getMainTab()?.give)
  /** The level of favour. */
  get level() {
    return this.getGiveTabs().findLast(({ love }) => love <= this.love)?.id ?? 0
  }
  /** What the player holds of what she likes. */
  getPresents = () => (this.getMainTab()?.likes ?? []).map(({ id, num }) => ({ id, num: DB.ins.bagDB.getItemNumById(id), love: num }))
  checkCanGive = () => this.getPresents().some(({ num }) => num > 0)

  // ---- Login days

  getLoginTabs = () =>
    rowsOf(this.getMainTab()?.login).map(({ id: day, reward }) => ({
      day,
      ...goal({
        items: reward,
        value: this.loginDay,
        target: day,
        claimed: !!this.info?.receivedDays.includes(day),
        claim: () => ModuleMgr.hongYanModule.requestLoginReward(day),
        tips: { done: '已领取', shut: '登录天数不够' },
      }),
    }))
  checkLoginRed = () => anyToTake(this.getLoginTabs())

  // ---- The board

  getGrids = () => rowsOf(getHongyanRich(this.getMainTab()?.richId ?? 0)?.subId)
  getGrid = (grid: number) => getHongyanRichSubId(this.getMainTab()?.richId ?? 0, grid)
  isFight = (grid: number) => this.getGrid(grid)?.type === FIGHT && !this.richBattleSuccGrids.includes(grid)
  /** The server has decided the fight; the player is only about to see it. */
  winFight() {
    if (this.richNeedBattle) this.richBattleSuccGrids = [...this.richBattleSuccGrids, this.richNeedBattle]
    this.richNeedBattle = 0
  }
  get isFull() {
    return this.normalRemainNum >= this.mostStored
  }
  get mostStored() {
    return Number(factorText(STORED))
  }
  /** How many of a kind are still sold today, and what the next one costs. */
  getDiceOffer(type: number) {
    const bought = type === GOLDEN ? this.richGoldBuyTimes : this.richNormalBuyTimes
    const { item = 0, prices = [] } = this.getMainTab()?.dice[type] ?? {}
    const most = Number(factorText(type === GOLDEN ? GOLDEN_SOLD : PLAIN_SOLD))
    return { item, price: nextPrice(prices, bought) ?? 0, left: Math.max(0, most - bought) }
  }
  checkRichRed = () => this.goldRemainNum + this.normalRemainNum > 0

  // ---- Packs and the shop

  /** How many of a pack, or of the shop's goods, are still sold to the player. */
  getGiftResTimes = (id: number) => Math.max(0, (this.getMainTab()?.gift[id]?.times ?? 0) - valueAt(this.gifts, id))
  getShopBuyResTimes = (id: number) => Math.max(0, (this.getMainTab()?.shop[id]?.times ?? 0) - valueAt(this.goods, id))
  getGiftTabs = () => {
    const packs = rowsOf(this.getMainTab()?.gift).map(({ id, name, reward, buyType, type, parm }) => {
      const left = this.getGiftResTimes(id)
      const coins = type === BY_COIN ? parm : 0
      return {
        name,
        coins,
        limit: left ? `${LIMITS[buyType] ?? '今日剩余：'}${left}` : '',
        ...offer({
          items: reward,
          left,
          price: coins ? [{ id: this.giftCostId, num: coins }] : type === BY_COIN ? 0 : parm,
          labels: { open: coins ? '购 买' : undefined },
          tips: { done: '次数已用完' },
          take: () => ModuleMgr.hongYanModule.requestBuyGift(id),
        }),
      }
    })
    return inOrder(packs)
  }
  checkGiftRed = () => anyToTake(this.getGiftTabs())
  getShopTabs = () => {
    const goods = rowsOf(this.goods && this.getMainTab()?.shop).map(({ id, item, price, discount, onlyType }) => {
      const left = this.getShopBuyResTimes(id)
      return {
        tag: discount ? `${discount}折` : '',
        price: price[0]!,
        limit: `${onlyType === 1 ? '活动限购：' : '终身限购：'}${left}`,
        ...offer({
          items: item,
          left,
          price,
          many: 'HongYanShopBuyWin',
          isStrict: true,
          take: (count) => ModuleMgr.hongYanModule.requestBuyGoods(id, count),
        }),
      }
    })
    return inOrder(goods)
  }

  // ---- The ranking

  getRankTabs = () => rowsOf(this.getMainTab()?.rank)
  getMyRankTabs = (rank: number) => this.getRankTabs().find(({ ranking: [places] }) => !!places && places.min <= rank && rank <= places.max)
  getMaxRank = () => Math.max(0, ...this.getRankTabs().map(({ ranking: [places] }) => places?.max ?? 0))
  getMyRankData = () => this.rankList.find(({ playerId, rank }) => rank > 0 && playerId === DB.ins.playerInfo.playerId)
}
