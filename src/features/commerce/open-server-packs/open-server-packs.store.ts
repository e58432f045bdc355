import { StringUtils } from '#base'
import type { Reply } from '#net/messages'
import { offer, yuanOf } from '#play'
import { DB, PC, rowsOf } from '#state'
import { Session } from '#state/session'
import { type DayGift, getGiftCultivateGift, giftCultivateRows } from './open-server-packs.tables'

const FOR_STARS = 1

/** Packs for money that belong to the server's days. Each can be bought once, and later for less. */
export class GiftCultivateDB {
  info?: Reply<'GIFT_CULTIVATE_GET_INFO'>
  /** The window has been open since the game began. */
  clickRed = false
  /** Discounts that the player has looked at since then. */
  private readonly viewed = new Set<DayGift>()

  private get today() {
    return DB.ins.serverTimeDB.getNowDayTime()
  }
  private isBought = (line: number, day: number) => !!this.info?.shopIds.find(({ key }) => key === line)?.list.includes(day)
  private isCheap = (gift: DayGift) => this.today >= gift.limit[0]
  private isNew = (gift: DayGift) => this.isCheap(gift) && !this.viewed.has(gift)
  view = (gift: DayGift) => void (this.isCheap(gift) && this.viewed.add(gift))

  private hasHero = (stars: number) => DB.ins.newRoleDB.getSortCards().some(({ vo }) => vo.stars >= stars)
  /** By line what is left for this player. The main screen asks for it whenever it draws. */
  private left() {
    if (!this.info || !DB.ins.isOpenFunc(PC.GIFT_CULTIVATE) || Session.getInstance().config?.isTrial) return []
    const fits = ({ type, num }: { type: number; num: number }) => type !== FOR_STARS || this.hasHero(num)
    return giftCultivateRows().flatMap((line) => {
      const gifts = Object.entries(line.gift).flatMap(([day, gift]) => (this.isBought(line.id, Number(day)) ? [] : gift))
      return gifts.length && (line.gift[1]?.time ?? 0) <= this.today && line.condition.every(fits) ? { line, gifts } : []
    })
  }
  isShow = () => this.left().length > 0
  checkTabShow = (id: number) => this.left().some(({ line }) => line.id === id)
  /** What a line sells on one of its days. */
  getData(actId: number, day: number) {
    const gift = getGiftCultivateGift(actId, day)
    return gift && { actId, gift: day, openDay: gift.time, isBuy: this.isBought(actId, day) }
  }
  getLines = () => this.left().map(({ line }) => ({ ...line, gifts: this.getGifts(line.id, line.gift), red: this.checkRedpoint(line.id) }))
  private getGifts = (line: number, gifts: Record<number, DayGift>) =>
    rowsOf(gifts).map(({ id: day }) => {
      const gift = gifts[day]!
      const { time, limit, chargeId, reward: items, icon1: look } = gift
      const isLeft = !this.isBought(line, day)
      const isCheap = this.isCheap(gift)
      const price = isCheap ? limit[1] : chargeId
      return {
        day,
        gift,
        look,
        isLeft,
        isCheap,
        red: isLeft && this.isNew(gift),
        name: `第${StringUtils.numToChn(day)}天`,
        about: `开服第${time}天可购买`,
        fullPrice: `${yuanOf(chargeId)}元`,
        ...offer({
          items,
          left: Number(isLeft),
          price,
          overlaps: [chargeId, limit[1]], // it gets cheaper at midnight, while the full price may be on its way
          refuse: this.today < time ? '达到开服天数后方可购买' : undefined,
          labels: { open: `${yuanOf(price)}元`, shut: `第${time}天解锁` },
          tips: { done: '礼包已售罄' },
        }),
      }
    })
  checkDiscount = () => this.left().some(({ gifts }) => gifts.some(this.isCheap))
  checkEnterRedpoint = () => !this.clickRed
  /** Of a line; 0: of any. */
  checkRedpoint = (id = 0) => this.left().some(({ line, gifts }) => (!id || line.id === id) && gifts.some(this.isNew))
}
export type CultivateGift = ReturnType<GiftCultivateDB['getLines']>[number]['gifts'][number]
