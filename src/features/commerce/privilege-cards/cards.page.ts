import { ImgUrlUtil } from '#cells/img-url-util'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, PC } from '#state'
import { tip } from '#state/say'
import { SuperCardViewUI } from './privilege-cards.layout'
import './privilege-cards.store'

const db = DB.ins.newrechargeDB
const LOOK = 'plaque-red-月卡'
/** Cards that grant rights, and packs that are free once they were bought often enough. */
export class SuperCardView extends page(SuperCardViewUI) {
  private isGifts = false
  override init() {
    super.init()
    const { btn1, btn2, dailyBtn } = this.ui
    btn1.setClickHandler(() => {
      this.isGifts = false
    })
    btn2.setClickHandler(() => this.showGift())
    dailyBtn.setClickHandler(() => (db.superDailyGift ? tip('今日已领取') : ModuleMgr.newRechargeModule.getSuperCardDailyGift()))
  }
  override onTabOpen() {
    this.isGifts = false
    if (db.giftOpen) this.showGift()
    db.giftOpen = false
    super.onTabOpen()
    const at = db.getCardDataList().findIndex(({ id }) => id === db.cardOpen)
    if (at >= 0) this.ui.cardList.vMoveToIndex(at)
    db.cardOpen = 0
  }
  private showGift() {
    this.isGifts = DB.ins.isOpenFunc(PC.SUPERGIFT, true)
    if (this.isGifts && db.dailyRed) {
      db.dailyRed = false
      mvc.send('SUPERGift_INFO')
    }
  }
  override draw() {
    const { ui, isGifts } = this
    ui.btn1.selected = ui.cardBox.visible = ui.cardList.visible = !isGifts
    ui.btn2.selected = ui.giftList.visible = isGifts
    ui.btn1.showPoint = ui.redImg3.visible = db.checkCardRed()
    ui.btn2.showPoint = db.checkGiftRed()
    ui.bannerImg.skin = isGifts ? 'sale/bill/zhouyu-gift-gold.png' : 'sale/bill/zhuge-plaque-red.png'
    ui.titleLabel.text = isGifts ? '超值特权' : '特权卡'
    if (isGifts)
      ui.giftList.dataSource = db.getSuperGifts().map(({ name, limitNum, status, toBuy, ...row }) => ({
        ...row,
        name: toBuy ? `${name} 再购买${toBuy}次，免费领取` : name,
        limit: `每日限购（${limitNum - status}/${limitNum}）`,
      }))
    else
      ui.cardList.dataSource = db.getCardDataList().map(({ id, look = LOOK, describe = '', chargeId, currency }) => ({
        look,
        describe,
        coin: chargeId ? undefined : ImgUrlUtil.getMiddleItemById(currency?.[0]?.id),
        ...db.getCard(id),
      }))
  }
}
