import { pageTabs } from '#cells/page-tabs'
import { Tween } from '#engine/tween'
import { hub } from '#framework/layout/frames'
import { layout } from '#layout'
import { MvcConst, mvc } from '#mvc'
import { DB, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'

declare module '#names' {
  interface Views {
    TimePackageMainView: { type?: number } | undefined
  }
}
/** How long a tab takes to the place that another one has left, or to make room for it. */
const GLIDE = 500
const ORDER = [1, 12, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13]
export const TimePackageMainViewUI = layout(hub('限时活动', { tabs: pageTabs('packages', { 13: '升星有礼' }, undefined, { wide: 128 }) }))

/** What runs for a time and gives something. */
export class TimePackageMainView extends tabWin(TimePackageMainViewUI, 'packages', ORDER) {
  static NAME = 'TimePackageMainView'
  static ID = PC.TIME_PACKAGE
  override lv = MvcConst.VIEW_LV_1
  override offered() {
    return DB.ins.levelPackageDB.getTabs(ORDER)
  }
  override runOf(type: number) {
    return DB.ins.levelPackageDB.pastTabs.includes(type) ? undefined : super.runOf(type)
  }
  override onOpen(param?: { type?: number }) {
    const { type } = param ?? {}
    if (type && !this.offered().includes(type)) tip('功能未开启!')
    mvc.on('LIMITEXCHANGE_CURRENCYID', this.changeCurrencyId, this)
    super.onOpen(param)
  }
  /** What the top bar shows beside the coins. */
  changeCurrencyId(id: number) {
    this.setCurrencyDisplayId(id)
    mvc.send('CHANGE_CURRENCY_ID', id)
  }
  override draw() {
    const { tabs } = this.ui
    const before = this.type < 0 ? [] : [...tabs.dataSource]
    super.draw()
    for (const [i, type] of tabs.dataSource.entries()) {
      const [cell, was] = [tabs.getSelectedCellByIndex(i), before.indexOf(type)]
      if (!cell || was < 0 || was === i) continue
      const { x } = cell
      cell.x += (was - i) * cell.width
      Tween.removeTweens(cell)
      Tween.get(cell).to({ x }, GLIDE)
    }
  }
}
