import { StringUtils } from '#base'
import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB, GD, PC } from '#state'
import { LuckGoldViewUI } from './money-tree.layout'
import { MoneyTree } from './tree'

const HELP = 310_001
const db = DB.ins.luckGoldDB
const module = ModuleMgr.luckGoldModule
const ONCE = 1
const OFTEN = 10

export class LuckGoldView extends panel(LuckGoldViewUI) {
  static NAME = 'LuckGoldView'
  static ID = PC.LUCKGOLD
  override lv = MvcConst.VIEW_LV_1
  private tree?: MoneyTree
  override init() {
    super.init()
    const { bg, iconCoin, btnHelp, oneBtn, tenBtn } = this.ui
    iconCoin.skin = ImgUrlUtil.getMiddleItemById(GD.Value_coin)
    bg.setClickHandler(module.shaken.skip)
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    oneBtn.setClickHandler(() => module.getShakeGold(ONCE))
    tenBtn.setClickHandler(() => module.getShakeGold(OFTEN))
  }
  override onOpen() {
    super.onOpen()
    this.tree ??= new MoneyTree(this.ui.stage)
    module.shaken.play = ({ times }, end) => this.tree!.shake(times, end)
  }
  override onClose() {
    super.onClose()
    module.shaken.close()
  }
  override draw() {
    const { ui } = this
    const short = StringUtils.numberToShortString
    ui.totalLb.text = `已得 ${short(db.getTotalGold())}`
    ui.vipLb.text = `贵族加成 ${short(db.getVipGold())}`
    ui.vipLb.visible = DB.ins.showActivity()
    ui.useLb.text = `${db.getUseNum()}次`
    ui.freeLb.text = `免费 ${db.freeLeft}/${db.free}`
    drawChests(ui, db.getUseNum(), db.getChests())
    const tag = (times: number) => priceTag(db.costOf(times), !db.costOf(times).num)
    drawPrices(ui, tag(ONCE), tag(OFTEN))
    ui.oneBtn.gray = db.left < ONCE
    ui.tenBtn.gray = db.left < OFTEN
  }
}
