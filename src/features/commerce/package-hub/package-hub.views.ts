import { pageTabs } from '#cells/page-tabs'
import { hub } from '#framework/layout/frames'
import { layout } from '#layout'
import { MvcConst } from '#mvc'
import { spots } from '#play'
import { PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'

declare module '#names' {
  interface Views {
    TimePackageMainView: { type?: number } | undefined
  }
}
const ORDER = [1, 12, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13]
export const TimePackageMainViewUI = layout(hub('限时活动', { tabs: pageTabs('packages', undefined, undefined, { wide: 128 }) }))

/** What runs for a time and gives something. */
export class TimePackageMainView extends tabWin(TimePackageMainViewUI, 'packages', ORDER) {
  static NAME = 'TimePackageMainView'
  static ID = PC.TIME_PACKAGE
  override lv = MvcConst.VIEW_LV_1
  override onOpen(param?: { type?: number }) {
    const { type } = param ?? {}
    if (type && !spots.row('packages').includes(type)) tip('功能未开启!')
    super.onOpen(param)
  }
}
