import { ModuleMgr } from '#mvc'
import { goal, offer, runningEvent, tapPrize, yuanOf } from '#play'
import { bornAs, getFighter } from '#play/players'
import { DB, rowsOf } from '#state'
import type { Choice, StarStep } from './star-gift.layout'
import { getStarGift } from './star-gift.tables'

declare module '#names' {
  interface Stores {
    starGiftDB: StarGiftDB
  }
}
/** Events that close so late have no end. */
const FOR_GOOD = 999

/** The player chooses a hero for good; then each of his stars brings something free, and a pack. Several such gifts may run, each by a function of its own. */
export class StarGiftDB {
  /** By function: whom the player has picked, but not confirmed. */
  readonly picked = new Map<number, number>()

  private infoOf = (func: number) => DB.ins.activityNewDB.starGiftInfo.get(func)
  /** One of them goes with a hero's own event, which names its row; the others run by themselves. */
  private rowId(func: number) {
    const { fighterActStarDB: host } = DB.ins
    return (host?.info && host.starGift === func ? host.event?.star : runningEvent(func)?.mainId) ?? 0
  }
  private rows = (func: number) => rowsOf(getStarGift(this.rowId(func))?.id)
  private isForGood = (func: number) => Number(runningEvent(func)?.closeTime) >= FOR_GOOD
  endOf = (func: number) => (this.isForGood(func) ? Number.POSITIVE_INFINITY : DB.ins.activityNewDB.endOf(func))
  isRunning = (func: number) => !!this.rowId(func) && !!this.infoOf(func)

  /** Heroes who are only lent don't count. */
  private owned = (tid: number) => DB.ins.roleDB.getAllFighter().filter(({ vo }) => bornAs(vo) === tid && !vo.failureTime)
  isOwned = (tid: number) => this.owned(tid).length > 0
  /** Those whom nobody has show the stars with which they come. */
  starsOf = (tid: number) =>
    this.isOwned(tid) ? Math.max(...this.owned(tid).map(({ vo }) => vo.stars)) : (getFighter(tid)?.initialStar ?? 0)

  /** Whom the player has chosen for good; 0: nobody yet. */
  chosen = (func: number) => this.infoOf(func)?.fighterId ?? 0
  /** Else whom he has picked, if that one is still his and offered in this run. */
  heroOf = (func: number) =>
    this.chosen(func) || (this.getHeroes(func).find(({ tid, isOwned }) => isOwned && tid === this.picked.get(func))?.tid ?? 0)
  /** Whom he may choose: his own heroes first. */
  getHeroes(func: number): Choice[] {
    const offered = new Set(this.rows(func).flatMap(({ openGate, fighterId }) => (openGate ? [fighterId] : [])))
    const isLent = (tid: number) => !this.isOwned(tid) && DB.ins.roleDB.checkHaveFighter(tid)
    return [...offered]
      .map((tid) => ({ tid, stars: isLent(tid) ? 0 : this.starsOf(tid), isOwned: this.isOwned(tid) }))
      .sort((a, b) => Number(b.isOwned) - Number(a.isOwned))
  }
  /** Without a hero those of the first one show what there is to be had. */
  getSteps(func: number): StarStep[] {
    const all = this.rows(func)
    const hero = this.heroOf(func) || all[0]?.fighterId
    const isChosen = !!this.chosen(func)
    const stars = isChosen && this.isOwned(hero!) ? this.starsOf(hero!) : 0
    const rows = all.filter(({ fighterId }) => fighterId === hero)
    return rows.map(({ id, star, free, gift, chargeId, limit }, i) => {
      const { freeStatus = 0, exclusiveGift: bought = 0 } = this.infoOf(func)?.list.find((one) => one.id === id) ?? {}
      const claim = () => ModuleMgr.starGiftModule.claim(func, id)
      const prize = goal({ items: [free], value: stars, target: star, claimed: freeStatus > 0, claim })
      const left = Math.max(0, limit - bought)
      const reached = stars >= star
      const refuse = reached ? undefined : `武将达到${star}星后可购买`
      const label = `¥${yuanOf(chargeId)}`
      return {
        stars: star,
        reached,
        isChosen,
        free,
        isFreeTaken: prize.state === 'done',
        isFreeOpen: prize.state === 'take',
        limit: `限购${left}/${limit}`,
        head: i === rows.length - 1 ? -1 : i ? 0 : 1,
        take: () => tapPrize(prize),
        ...offer({ items: gift, left, price: chargeId, refuse, labels: { open: label, shut: label } }),
      }
    })
  }
  checkStarGiftPoint = (func: number) => this.getSteps(func).some(({ isFreeOpen }) => isFreeOpen)
  /** The chosen hero's stars have nothing left. */
  starGiftOver = (func: number) =>
    !!this.chosen(func) && this.getSteps(func).every(({ isFreeTaken, state }) => isFreeTaken && state === 'done')
  /** One without an end is of no more use then. */
  isOver = (func: number) => this.isForGood(func) && this.starGiftOver(func)
}
DB.ins.starGiftDB = new StarGiftDB()
