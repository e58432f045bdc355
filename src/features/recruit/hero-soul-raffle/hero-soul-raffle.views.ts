import { StringUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB, getItemNew, PC } from '#state'
import { BuyWin } from '#windows/buy-win'
import { drawTimeLeft, GoodCard, NamedPack, prizeWin } from '#windows/prize-win'
import { FighterSoulRaffleSelectViewUI, fighterSoulRaffleViewUI } from './hero-soul-raffle.layout'
import type { SoulChoice } from './hero-soul-raffle.store'

const HELP = 209_001
const db = DB.ins.fighterSoulRaffleDB
const end = () => DB.ins.activityNewDB.endOf(PC.FIGHTER_SOUL_RAFFLE)

export class FighterSoulRaffleView extends panel(fighterSoulRaffleViewUI) {
  static NAME = 'FighterSoulRaffleView'
  static ID = PC.FIGHTER_SOUL_RAFFLE
  override currencyDisplayId = 26
  override init() {
    super.init()
    const { oneBtn, tenBtn, btnAdd, iconSelected, btnHelp, checkBox } = this.ui
    oneBtn.setClickHandler(() => ModuleMgr.fighterSoulRaffleModule.raffle(1))
    tenBtn.setClickHandler(() => ModuleMgr.fighterSoulRaffleModule.raffle(10))
    for (const control of [btnAdd, iconSelected]) control.setClickHandler(() => mvc.open('FighterSoulRaffleSelectView'))
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    checkBox.setClickHandler(() => {
      db.isJump = checkBox.selected
    })
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.fighterSoulRaffleModule.requestInfo()
  }
  override draw() {
    if (!db.info) return
    const { ui } = this
    const { chosen } = db
    const isSet = chosen > 0
    drawTimeLeft(ui.txtTime, end())
    ui.upList.dataSource = db.getUp().map((id) => ({ item: { id, num: 1 }, name: getItemNew(id)?.name ?? '', tap: () => this.look(id) }))
    ui.btnAdd.visible = !isSet
    ui.iconSelected.visible = ui.barBox.visible = ui.numTimes.visible = isSet
    if (isSet) {
      drawItem(ui.iconSelected, db.itemOf(chosen))
      drawRate(ui, db.info.progress, db.timesOf(chosen))
      ui.numTimes.text = `再召唤${StringUtils.getColorHtmlString2(String(db.greatIn), '#ff8e85')}次，必得红色以上武魂`
    }
    drawPrices(ui, priceTag(db.costOf(1)), priceTag(db.costOf(10)))
    ui.tenBtn.showPoint = db.checkTenRaffle()
    ui.checkBox.selected = db.isJump
    ui.sides.dataSource = [
      { icon: 'fighterSoulRaffle_json.gift', name: '礼包', red: db.checkFreeGift(), tap: () => mvc.open('FighterSoulRaffleGiftView') },
      { icon: 'fighterSoulRaffle_json.shop', name: '兑换', tap: () => mvc.open('FighterSoulShopView') },
    ]
  }
  private look(item: number) {
    const { generalSoulDB: souls } = DB.ins
    const data = souls.getSoulDataById(souls.transToTableIdByItemId(item))
    if (data) mvc.open('GeneralSoulShowTipsView', { data, type: 3 })
  }
}

/** Which soul is to come for certain. */
export class FighterSoulRaffleSelectView extends panel(FighterSoulRaffleSelectViewUI) {
  static NAME = 'FighterSoulRaffleSelectView'
  override currencyDisplayId = -1
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      const { tempSelectedId: picked, chosen } = db
      if (picked > 0 && picked !== chosen) ModuleMgr.fighterSoulRaffleModule.requestchosen(picked)
      else this.close()
    })
  }
  override onOpen() {
    mvc.on('FIGHTERSOUL_SELECTED', this.pick, this)
    super.onOpen()
  }
  override onClose() {
    super.onClose()
    db.tempSelectedId = 0
  }
  private pick({ subId }: SoulChoice) {
    db.tempSelectedId = subId
  }
  override draw() {
    const now = db.tempSelectedId || db.chosen
    const times = StringUtils.getColorHtmlString(String(db.timesOf(now)), '3d7760')
    this.ui.txtDesc.text = now > 0 ? `累计抽取${times}次，必定获得指定武魂` : ''
    this.ui.list.dataSource = db.getShowSelectList().map((soul) => ({
      item: soul.tab.itemId[0]!,
      selected: soul.subId === now,
      tap: () => mvc.send('FIGHTERSOUL_SELECTED', soul),
    }))
  }
}

export class FighterSoulRaffleGiftView extends prizeWin(NamedPack, { title: '召魂礼包', end, lines: db.getGiftList }) {
  static NAME = 'FighterSoulRaffleGiftView'
}
export class FighterSoulShopView extends prizeWin(GoodCard, {
  title: '武魂兑换',
  end,
  coin: () => db.getShopList()[0]?.price.id ?? 0,
  lines: db.getShopList,
}) {
  static NAME = 'FighterSoulShopView'
}
/** How many of a good? */
export class FighterSoulShopBuyView extends BuyWin {
  static override NAME = 'FighterSoulShopBuyView'
}
