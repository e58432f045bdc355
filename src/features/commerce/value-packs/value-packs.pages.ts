import { TimeUtils } from '#base'
import type { Pack } from '#cells/sale.layout'
import { page } from '#framework/live'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { PacksUI } from './value-packs.layout'

const { superAffordableDB, weekGiftDB } = DB.ins
/** A kind of packs: in which scene they stand, until when, and what there is. */
const packsPage = (name: string, scene: string, end: () => number, packs: () => Pack[]) =>
  class extends page(PacksUI) {
    override init() {
      super.init()
      this.ui.titleLabel.text = name
      this.ui.bannerImg.skin = `sale/bill/${scene}.png`
    }
    override draw() {
      drawTimeLeft(this.ui.endTime, end())
      this.ui.list.dataSource = packs()
    }
  }
const ofEvent = (type: number, func: number, name: string, scene: string) =>
  packsPage(
    name,
    scene,
    () => DB.ins.activityNewDB.endOf(func),
    () => superAffordableDB.getGiftLibByChargeType(type),
  )
/** It can open at a certain pack. */
export class SuperAffordableNewSView extends ofEvent(122, 545, '新服专享', 'zhaoyun-gift-red') {
  override draw() {
    super.draw()
    const { newServerPageItemIndex: place } = superAffordableDB
    if (!place || !this.ui.list.dataSource.length) return
    superAffordableDB.newServerPageItemIndex = 0 // from here on the player scrolls
    this.ui.list.vMoveToIndex(place - 1)
  }
  override onTabClose() {
    super.onTabClose()
    superAffordableDB.newServerPageItemIndex = 0
  }
}
export class SuperAffordableBuyView extends ofEvent(117, PC.GIFTBUY, '灵蕴礼包', 'xiaoqiao-egg-plum') {}
export class SuperAffordableMonthView extends ofEvent(115, 539, '每月福利', 'zhuge-royalChest-gold') {}
export class SuperAffordableMaterialView extends ofEvent(116, PC.MATERIALBUY, '材料特惠', 'guanyu-ore-blue') {}

const weekEnd = () => DB.ins.serverTimeDB.nowServerSecond + TimeUtils.getWeekResTime()
const races = () => (DB.ins.actRankDB?.getGifts() ?? []).map((pack) => ({ look: 'drum-red', ...pack }))
/** What helps hunters for treasure, until this hunt ends. */
const huntEnd = () => DB.ins.treasureDB?.resTime ?? 0
const hunts = () => (DB.ins.treasureDB?.getGiftList() ?? []).map((pack) => ({ look: 'compass-bronze', ...pack }))
class RacePacksPage extends packsPage('冲榜礼包', 'lvbu-drum-red', () => DB.ins.activityNewDB.endOf(555), races) {}
export class WeekGiftView extends packsPage('每周礼包', 'daqiao-calendar-green', weekEnd, () => weekGiftDB.getTabList()) {}
export class SuperAffordableTreasureView extends packsPage('添宝礼包', 'huangzhong-compass-bronze', huntEnd, hunts) {}
export const pages: Record<number, ReturnType<typeof packsPage>> = {
  122: SuperAffordableNewSView,
  117: SuperAffordableBuyView,
  124: RacePacksPage,
  990: WeekGiftView,
  114: SuperAffordableTreasureView,
  115: SuperAffordableMonthView,
  116: SuperAffordableMaterialView,
}
