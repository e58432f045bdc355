import { ActivityType } from '#features/commerce/welfare/welfare.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './thousand-wish.messages'
import './thousand-wish.store'

declare module '#names' {
  interface Notices {
    THOUSAND_WISH_INFO_UPDATE: []
    THOUSAND_WISH_GET_REWARD: []
  }
  interface Modules {
    thousandWishModule: ThousandWishModule
  }
}
const db = DB.ins.thousandWishDB
mvc.later(() => import('./thousand-wish.views'), 'ThousandWishRewardView', 'ThousandWishRecordView')
spots.add(`welfare/${ActivityType.THOUSAND_WISH}`, {
  func: PC.THOUSAND_WISH,
  shown: () => ModuleMgr.thousandWishModule.isShowActivity(),
  red: db.showRedpoint,
  page: () => import('./thousand-wish.page').then(({ ThousandWishView }) => ThousandWishView),
})

export class ThousandWishModule extends Module {
  override takeServer = keepFresh({ func: PC.THOUSAND_WISH, ask: () => this.sendGetInfo(), due: db.getNextWish })
  isShowActivity = () => DB.ins.isOpenFunc(PC.THOUSAND_WISH) && !!db.info && !db.isGetAllReward()
  /** `isSeen`: the page is open. */
  sendGetInfo = (isSeen = 0) =>
    MsgFun.thousandCarnival_ThousandCarnivalInfo(isSeen, (info) => {
      db.updateInfo(info)
      mvc.send('THOUSAND_WISH_INFO_UPDATE')
    })
  /** 0: of all days so far. */
  sendGetReward = (day = 0) =>
    MsgFun.thousandCarnival_ThousandCarnivalReward(day, (reply) => {
      db.updateGetReward(reply)
      mvc.send('THOUSAND_WISH_GET_REWARD')
    })
}
ModuleMgr.thousandWishModule = new ThousandWishModule()
