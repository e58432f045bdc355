import { pageTabs } from '#cells/page-tabs'
import { screen } from '#framework/layout/frames'
import { box, layout } from '#layout'
import { MvcConst } from '#mvc'
import { PC } from '#state'
import { tabWin } from '#windows/tab-win'

declare module '#names' {
  interface Views {
    TimePackageMainView: { type?: number } | undefined
  }
}
const ORDER = [1, 12, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13]
export const TimePackageMainViewUI = layout([
  screen({ title: '限时活动', tabs: { tabs: pageTabs('packages', undefined, undefined, { wide: 128 }) } }, []),
  { mc: box([]) },
])

/** What runs for a time and gives something. */
export class TimePackageMainView extends tabWin(TimePackageMainViewUI, 'packages', ORDER) {
  static NAME = 'TimePackageMainView'
  static ID = PC.TIME_PACKAGE
  override lv = MvcConst.VIEW_LV_1
}
