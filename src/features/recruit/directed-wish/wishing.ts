import { mvc } from '#mvc'
import type { MsgFun, Reply } from '#net/messages'
import { Draw } from '#play'
import { set } from '#set'
import type { FixedBonusDB, WishSender } from './directed-wish.store'

declare module '#names' {
  interface Notices {
    FIXEDBONUS_INFO: []
    /** A dot of the wishes may have changed. */
    FIXEDBONUS_RED: []
    FIXEDBONUS_TIMESREWARD_INFO: []
    FIXEDBONUS_BUYTIME_INFO: []
  }
}
/** All that an event with wishes opens. */
export const wishWindows = ['FixedBonusPrayView', 'FixedBonusRewardView', 'FixedBonusShopView'] as const
mvc.later(() => import('./directed-wish.views'), ...wishWindows)

interface Senders {
  info: typeof MsgFun.fixedbonus_FixedBonusGetInfo
  start: typeof MsgFun.fixedbonus_FixedBonusStartWish
  select: typeof MsgFun.fixedbonus_FixedBonusSelectWish
  times: typeof MsgFun.fixedbonus_FixedBonusReceiveTimesReward
  gift: typeof MsgFun.fixedbonus_FixedBonusReceiveFreeGift
}
const tell = (notice: 'FIXEDBONUS_INFO' | 'FIXEDBONUS_TIMESREWARD_INFO' | 'FIXEDBONUS_BUYTIME_INFO') => {
  mvc.send(notice)
  mvc.send('FIXEDBONUS_RED')
}
/** The requests of an event with wishes, and what follows from their answers. `responseChargeNotify`: a pack was paid for. */
export const wishing = (
  db: FixedBonusDB,
  send: Senders,
): WishSender & { responseChargeNotify: (news: Reply<'FIXED_BONUS_CHARGE_NOTIFY'>) => void } => {
  const wished = new Draw<Reply<'FIXED_BONUS_START_WISH'>>(({ rewards, states, ...counts }) => {
    set(db.info ?? {}, counts)
    tell('FIXEDBONUS_INFO')
    db.showWon(rewards, states)
  })
  const requestInfo = () =>
    send.info((info) => {
      db.info = info
      tell('FIXEDBONUS_INFO')
    })
  return {
    requestInfo,
    requestStartWish: (count) => wished.ask((back, refused) => send.start(count, back, undefined, refused)),
    requestSelectWish: (target) => send.select(target, requestInfo),
    requestReceiveTimesReward: () =>
      send.times(0, () => {
        db.receiveTimes()
        if (db.checkIsAllReceived()) requestInfo()
        tell('FIXEDBONUS_TIMESREWARD_INFO')
      }),
    requestReceiveFreeGift: (gift) =>
      send.gift(gift, ({ giftId }) => {
        db.updateBuyTimes(giftId)
        tell('FIXEDBONUS_BUYTIME_INFO')
      }),
    responseChargeNotify({ buyTimes }) {
      if (db.info) db.info.buyTimes = buyTimes
      tell('FIXEDBONUS_BUYTIME_INFO')
    },
  }
}
