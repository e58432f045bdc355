import { mvc } from '#mvc'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { trainM, trainMFighter, trainMGift } from '#realm/tables/heroes/trainM'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import { hub } from './hub.fixture'
import './package-hub.module'
import { XiaoBingMainPage } from './training.page'
import * as views from './training.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, charge, factors, fighter, itemNew, trainM, trainMFighter, trainMGift })
const { levelPackageDB: db, activityNewDB } = DB.ins
activityNewDB.actInfo.set(PC.XIAOBING, 90_155_001)
db.xiaoBingInfo = { curIndex: 60, isXunLian: false, selectFighterId: 302, isGetFighter: false, gift: [{ key: 2, value: 2 }] }

export const SoldierTraining = () => {
  const [ui, page] = [hub(1), new XiaoBingMainPage()]
  page.init()
  ui.mc.ac(page.container!)
  page.onTabOpen()
  return ui
}
const show = (name: 'XiaoBingSelectView' | 'XiaoBingXunLianView' | 'XiaoBingGiftView') => () => {
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const SoldierHeroes = show('XiaoBingSelectView')
export const SoldierLessons = show('XiaoBingXunLianView')
export const SoldierPacks = show('XiaoBingGiftView')
