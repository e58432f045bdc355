import { panel } from '#framework/live'
import { GlobalFuc, offer, setButton, yuanOf } from '#play'
import { DB, getPrivilegeGift } from '#state'
import { CardWinUI } from './card-win.layout'

/** Offers a card that gives the player a right in a feature. `isMonthly`: see the layout. */
export const cardWin = (title: string, card: number, isMonthly = false) => {
  class CardWin extends panel(CardWinUI(title, isMonthly)) {
    override draw() {
      const { ui } = this
      const { chargeId = 0, reward = [], describe = '' } = getPrivilegeGift(card) ?? {}
      const { newrechargeDB, serverTimeDB } = DB.ins
      const end = newrechargeDB.superCardList[card] ?? 0
      const days = Math.floor((end - serverTimeDB.nowServerSecond) / 86_400) // as where the card is sold
      ui.txtDesc.text = describe
      ui.list.dataSource = GlobalFuc.showReward2(reward, false)
      setButton(
        ui.btnOK,
        offer({
          items: [],
          left: newrechargeDB.checkSuperTake(card) ? 0 : 1,
          price: chargeId,
          labels: {
            open: isMonthly ? `¥${yuanOf(chargeId)}` : `${yuanOf(chargeId)}元解锁`,
            done: end > 0 ? `剩余${days}天` : isMonthly ? '已售罄' : '已激活',
          },
          tips: { done: isMonthly ? '购买次数已达上限' : '已激活' },
        }),
      )
    }
  }
  return CardWin
}
