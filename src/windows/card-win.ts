import { panel } from '#framework/live'
import { GlobalFuc, offer, setButton, yuanOf } from '#play'
import { DB, getPrivilegeGift } from '#state'
import { CardWinUI } from './card-win.layout'

/** Offers a card that gives the player a right in a feature for a month. */
export const cardWin = (title: string, card: number) => {
  class CardWin extends panel(CardWinUI(title)) {
    override draw() {
      const { ui } = this
      const { chargeId = 0, reward = [], describe = '' } = getPrivilegeGift(card) ?? {}
      const { newrechargeDB, serverTimeDB } = DB.ins
      const end = newrechargeDB.superCardList[card] ?? 0
      const days = Math.ceil((end - serverTimeDB.nowServerSecond) / 86_400)
      ui.txtDesc.text = describe
      ui.list.dataSource = GlobalFuc.showReward2(reward, false)
      setButton(
        ui.btnOK,
        offer({
          items: [],
          left: newrechargeDB.checkSuperTake(card) ? 0 : 1,
          price: chargeId,
          labels: { open: `¥${yuanOf(chargeId)}`, done: end > 0 ? `剩余${days}天` : '已售罄' },
          tips: { done: '购买次数已达上限' },
        }),
      )
    }
  }
  return CardWin
}
