import { anyToTake } from '#play'
import { DB } from '#state'
import { DAILY, LOGIN, SHOP, STAGES, TASKS, WHOLE, WISHES } from './celebration.store'

const COUNT = 6
const db = () => DB.ins.sevenDaysCeleDB
const isOpen = (page: number) => !!db().info && DB.ins.isOpenFunc(db().checkFunc(page))

/** What waits on the celebration's pages. */
export const SevenDaysCeleRedPoint = {
  checkCeleLoginRedPoint: () => isOpen(LOGIN) && anyToTake(db().getDays()),
  checkCeleTaskRedPoint: () => isOpen(TASKS) && [WHOLE, DAILY].some(SevenDaysCeleRedPoint.checkCeleTaskTypeRedPoint),
  checkCeleTaskTypeRedPoint: (type: number) => anyToTake(db().getTasks(type)),
  /** Until the player has looked in. */
  checkCeleShopRedPoint() {
    const isPaid = ({ id, num }: { id: number; num: number }) => DB.ins.bagDB.getItemNumById(id) >= num
    return (
      !db().shopRed &&
      isOpen(SHOP) &&
      db()
        .getGoods()
        .some(({ state, price }) => state === 'open' && isPaid(price))
    )
  },
  checkCelePassRedPoint: () => isOpen(STAGES) && db().getChest(COUNT).state === 'take',
  checkCeleWishRedPoint: () => isOpen(WISHES) && (db().wishInfo?.wishNum ?? 0) > 0,

  checkTypeRedPoint(page: number) {
    const checks: Record<number, () => boolean> = {
      [LOGIN]: SevenDaysCeleRedPoint.checkCeleLoginRedPoint,
      [TASKS]: SevenDaysCeleRedPoint.checkCeleTaskRedPoint,
      [SHOP]: SevenDaysCeleRedPoint.checkCeleShopRedPoint,
      [STAGES]: SevenDaysCeleRedPoint.checkCelePassRedPoint,
      [WISHES]: SevenDaysCeleRedPoint.checkCeleWishRedPoint,
    }
    return !!checks[page]?.()
  },
  /** A wish that is left shows in the celebration alone. */
  checkAllTypeRedPoint: () => [LOGIN, TASKS, SHOP, STAGES].some(SevenDaysCeleRedPoint.checkTypeRedPoint),
}
