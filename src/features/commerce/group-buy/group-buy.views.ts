import { TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { TeamShopMainViewUI } from './group-buy.layout'

const db = DB.ins.teamShopDB
const dayOf = (second: number) => TimeUtils.dateFormat('yyyy-MM-dd', second)

/** All players buy together: the more they do, the cheaper it gets for everybody. */
export class TeamShopMainView extends panel(TeamShopMainViewUI) {
  static NAME = 'TeamShopMainView'
  static ID = PC.TEAM_SHOP
  override lv = MvcConst.VIEW_LV_1
  override onOpen() {
    super.onOpen()
    db.onceRed = true
    ModuleMgr.teamShopModule.getInfo()
  }
  override draw() {
    const { ui } = this
    const { buyTimes = 0, refundId = 0, refundNum = 0, beginTime = 0, endTime = 0 } = db.info ?? {}
    drawTimeLeft(ui.endTime, endTime)
    ui.timeLb.text = endTime ? `活动时间：${dayOf(beginTime)}--${dayOf(endTime - 1)}` : ''
    ui.buyNumLb.text = String(buyTimes)
    ui.backNumImg.skin = ImgUrlUtil.getMiddleItemById(refundId)
    ui.backNumLb.text = String(refundNum)
    ui.paoBarImg.width = db.barLength
    for (const [i, node] of [ui.item1, ui.item2, ui.item3, ui.item4].entries()) {
      const tier = db.returns[i]
      node.visible = !!tier
      node.img.skin = ImgUrlUtil.getMiddleItemById(tier?.rebate[0]?.id)
      node.lb1.text = String(tier?.rebate[0]?.num ?? '')
      node.lb2.text = `${tier?.num}次`
    }
    ui.list.dataSource = db.getGoods()
  }
}
