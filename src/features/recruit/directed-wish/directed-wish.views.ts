import { panel } from '#framework/live'
import { tip } from '#state'
import { poolWin } from '#windows/pool-win'
import { GiftLine, prizeWin } from '#windows/prize-win'
import { FixedBonusPrayViewUI } from './directed-wish.layout'
import type { FixedBonusDB } from './directed-wish.store'

declare module '#names' {
  interface Views {
    FixedBonusPrayView: FixedBonusDB
    FixedBonusRewardView: FixedBonusDB
    FixedBonusShopView: FixedBonusDB
  }
}
/** What to wish for. */
export class FixedBonusPrayView extends panel(FixedBonusPrayViewUI)<FixedBonusDB> {
  static NAME = 'FixedBonusPrayView'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      const { marked, target, sender } = this.param
      if (marked !== target) sender().requestSelectWish(marked)
      this.close()
    })
  }
  override draw() {
    const db = this.param
    this.ui.list.dataSource = db.getShowFighterList().map((item) => {
      const come = !!db.info?.recruitFighters.includes(item.id)
      return {
        item,
        come,
        selected: !come && item.id === db.marked,
        tap: () => {
          if (come) return tip('本次已招募到该武将')
          db.selectedFighterId = item.id
        },
      }
    })
  }
}
export class FixedBonusRewardView extends poolWin('概率预览', (db: FixedBonusDB) => db.getPool()) {
  static NAME = 'FixedBonusRewardView'
}
export class FixedBonusShopView extends prizeWin(GiftLine, {
  title: '许愿礼包',
  lines: (db: FixedBonusDB) => db.getGiftList(),
  note: () => '礼包购买后立即发放',
}) {
  static NAME = 'FixedBonusShopView'
}
