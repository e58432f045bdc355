import { showFigure } from '#battle/scene/panel-figure'
import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { offer, setButton, yuanOf } from '#play'
import { attrLine, DB, GD } from '#state'
import { DestinyPrivilegeViewUI } from './destiny.layout'
import './privilege-cards.store'
import { getPrivilegeGod } from './privilege-cards.store'

const db = DB.ins.newrechargeDB
/** Bought once, it grants rights and attributes for good, and something each day. */
export class DestinyPrivilegeView extends page(DestinyPrivilegeViewUI) {
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.newRechargeModule.getDestinyInfo()
  }
  override draw() {
    const { ui } = this
    const { accessTimesDes = {}, modelId, reward = [], dailyReward = [], rechargeId = 0, attrShow = [] } = getPrivilegeGod(1) ?? {}
    showFigure(ui.roleBox, modelId, { dir: GD.ES, size: 4 })
    ui.attrLb.text = attrShow.map((attr) => attrLine(attr)).join('  ')
    ui.attrList.dataSource = Object.values(accessTimesDes).map(({ type, value }) => ({
      des: DB.ins.vipDB.getPrivilegeDesc(type, value),
      isNew: false,
    }))
    ui.rwdList1.dataSource = reward
    ui.rwdList2.dataSource = dailyReward
    setButton(
      ui.getBtn,
      offer({
        items: [],
        left: db.isDestinyTaken() ? 0 : 1,
        price: db.desnityIsActive() ? 0 : rechargeId,
        take: () => ModuleMgr.newRechargeModule.getDesintDailyReward(),
        labels: { open: `￥${yuanOf(rechargeId)}激活`, take: '每日领取', done: '已领取' },
        tips: { done: '今日奖励已领取' },
      }),
    )
  }
}
