import { ImgUrlUtil } from '#cells/img-url-util'
import { drawPack } from '#cells/sale.layout'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { offer } from '#play'
import { DB, getVipAccess, tip, vipAccessRows } from '#state'
import { NewVipMainViewUI } from './vip.layout'
import { drawVip } from './vip-line'

const db = DB.ins.vipDB
/** What a level grants, and its gift. */
export class NewVipMainView extends page(NewVipMainViewUI) {
  private level = -1
  override init() {
    super.init()
    this.ui.dailyBtn.setClickHandler(() =>
      db.checkSuperMonthCard() ? tip('今日已领取') : ModuleMgr.vipModule.getSupermeMonthCard(DB.ins.playerInfo.vip),
    )
    this.ui.serviceBtn.setClickHandler(() => mvc.open('VipServiceView'))
    this.ui.levelList.isCalling = ({ red }) => red
    this.ui.levelList.selectHandler = (index) => {
      this.level = vipAccessRows()[index]?.vipLevel ?? 0
      this.drawLevel()
    }
  }
  override onTabOpen() {
    this.level = db.getCurrShowVipTab()?.vipLevel ?? 0
    super.onTabOpen()
    this.ui.levelList.hMoveToIndex(this.ui.levelList.selectedIndex)
  }
  override draw() {
    const { levelList } = this.ui
    drawVip(this.ui)
    levelList.dataSource = vipAccessRows().map(({ vipLevel, name, icon }) => ({ vipLevel, name, icon, red: db.checkVipTabRed(vipLevel) }))
    levelList.selectedIndex = vipAccessRows().findIndex(({ vipLevel }) => vipLevel === this.level)
    this.drawLevel()
  }
  private drawLevel() {
    const { ui, level } = this
    const { name = '', price = [], vipReward = [], accessTimesDes = {} } = getVipAccess(level) ?? {}
    const { vip } = DB.ins.playerInfo
    ui.rightLb.text = `VIP${level} 尊享特权`
    const rights = Object.values(accessTimesDes).map(({ type, value, tab }) => ({ des: db.getPrivilegeDesc(type, value), isNew: !!tab }))
    ui.rightList.dataSource = rights.filter(({ des }) => des)
    drawPack(ui.gift, {
      look: 'royalChest-plum',
      name,
      limit: '终身限购1次',
      coin: ImgUrlUtil.getMiddleItemById(price[0]?.id),
      ...offer({
        items: vipReward,
        left: db.checkVipGift(level) ? 0 : 1,
        price: price[0]?.num ? price : 0,
        refuse: level > vip ? `达到VIP${level}后可购买` : undefined,
        take: () => ModuleMgr.vipModule.buyVipGift(level),
        labels: { done: '已购买' },
        tips: { done: '该等级礼包已购买' },
      }),
    })
    ui.dailyBox.visible = db.holdsSuperMonthCard()
    ui.redImg.visible = !db.checkSuperMonthCard()
    ui.serviceBox.visible = vip > 0
  }
}
