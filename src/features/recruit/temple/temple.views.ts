import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { page, panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state'
import { poolWin } from '#windows/pool-win'
import { prizeWin, TaskLine } from '#windows/prize-win'
import { TabPages } from '#windows/tab-win'
import { TempleGodMainViewUI, TempleGodSelectViewUI, TempleGodTreasureViewUI } from './temple.layout'
import { HALLS } from './temple.module'
import { getTempleGodBranch, TEMPLE } from './temple.store'

declare module '#names' {
  interface Views {
    TempleGodMainView: undefined
    TempleGodSelectView: undefined
    TempleGodAchieveView: undefined
    /** Of a hall. */
    TempleGodPreview: number
  }
}
const db = DB.ins.templeGodDB

/** The hunt in the hall that the player has chosen. */
class TempleGodTreasureView extends page(TempleGodTreasureViewUI) {
  override init() {
    super.init()
    this.ui.oneBtn.setClickHandler(() => ModuleMgr.templeGodModule.treasure(db.branch, 1))
    this.ui.tenBtn.setClickHandler(() => ModuleMgr.templeGodModule.treasure(db.branch, 10))
  }
  override draw() {
    const { ui } = this
    greet(ui.stage, getTempleGodBranch(TEMPLE, db.branch)?.host)
    const [one, ten] = ([1, 10] as const).map((count) => db.costOf(count).map((cost) => priceTag(cost))[0])
    drawPrices(ui, one, ten)
    ui.timesLb.text = `累计寻宝${db.times}次`
  }
}
export class TempleGodMainView extends panel(TempleGodMainViewUI) {
  static NAME = 'TempleGodMainView'
  static ID = HALLS
  private readonly pages = new TabPages(() => this.ui.mc)
  override onOpen() {
    super.onOpen()
    this.pages.open(0, TempleGodTreasureView)
  }
  override onClose() {
    super.onClose()
    this.pages.hide()
    mvc.closeView('TempleGodAchieveView')
  }
  override onDestroy() {
    this.pages.clear()
  }
  override draw() {
    this.ui.sides.dataSource = [
      { icon: 'templeGod_json.achieve', name: '成就', red: db.showRed(), tap: () => mvc.open('TempleGodAchieveView') },
      { icon: 'templeGod_json.pool', name: '奖池', tap: () => mvc.open('TempleGodPreview', db.branch) },
      { icon: 'templeGod_json.change', name: '换殿', tap: () => mvc.open('TempleGodSelectView') },
    ]
  }
}
export class TempleGodSelectView extends panel(TempleGodSelectViewUI) {
  static NAME = 'TempleGodSelectView'
  override init() {
    super.init()
    const { list, btnOK } = this.ui
    list.dataSource = [1, 2].map((branch) => {
      const { name = '', host = '' } = getTempleGodBranch(TEMPLE, branch) ?? {}
      return { name, host, look: () => mvc.open('TempleGodPreview', branch) }
    })
    list.selectedIndex = Math.max(0, db.branch - 1)
    btnOK.setClickHandler(() => ModuleMgr.templeGodModule.switch(list.selectedIndex + 1))
  }
}
export class TempleGodAchieveView extends prizeWin(TaskLine, {
  title: '寻宝成就',
  lines: db.getAchieveList,
  note: () => `累计寻宝${db.times}次`,
}) {
  static NAME = 'TempleGodAchieveView'
}
export class TempleGodPreview extends poolWin('奖励预览', (branch: number) =>
  (getTempleGodBranch(TEMPLE, branch)?.preview ?? []).map((item) => ({ item })),
) {
  static NAME = 'TempleGodPreview'
}
