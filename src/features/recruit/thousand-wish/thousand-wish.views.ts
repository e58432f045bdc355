import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { DB } from '#state'
import { ThousandWishRecordViewUI, ThousandWishRewardViewUI } from './thousand-wish.layout'

declare module '#names' {
  interface Views {
    ThousandWishRewardView: undefined
    ThousandWishRecordView: undefined
  }
}
const db = DB.ins.thousandWishDB
/** What wishes may bring, day by day. */
export class ThousandWishRewardView extends panel(ThousandWishRewardViewUI) {
  static NAME = 'ThousandWishRewardView'
  override draw() {
    this.ui.list.dataSource = db.getWishList()
  }
}
/** Whose wishes were granted. The last ones come first. */
export class ThousandWishRecordView extends panel(ThousandWishRecordViewUI) {
  static NAME = 'ThousandWishRecordView'
  override draw() {
    const all = [...db.wishDatas].sort((a, b) => b.wishTime - a.wishTime)
    tellNone(this.ui.noneBox, all.length ? '' : '暂无许愿记录')
    this.ui.list.dataSource = all.map(({ wishTime: day, playerInfo: winners }) => ({
      day,
      winners,
      item: db.getWishTimesConf(day)?.wishReward1[0],
    }))
  }
}
