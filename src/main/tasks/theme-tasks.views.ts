import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, PC } from '#state'
import { drawClaim } from './claim.layout'
import { ThemeDTaskMainViewUI, ThemeLTaskMainViewUI } from './theme-tasks.layout'
import { SKIN, type Theme, TITLE } from './theme-tasks.store'

const window = (layout: typeof ThemeLTaskMainViewUI, theme: Theme) =>
  class extends panel(layout) {
    override layer = MvcConst.MAIN_TOP_LAYER
    override onOpen() {
      super.onOpen()
      ModuleMgr.themeTaskModule.getInfo(theme)
    }
    override draw() {
      const { ui } = this
      const { getList, getRow, getFinal, getAllStage } = DB.ins.themeTaskDB
      const show = getRow(theme)?.show
      ui.titleBox.visible = theme === TITLE
      if (show && theme === TITLE) ui.titleImg.skin = `title/${show}.png`
      if (show && theme === SKIN) ui.banner.skin = `themeLTask_json.${show}`
      const final = getFinal(theme)
      ui.stageLb.text = `(${getAllStage(theme, false)}/${getAllStage(theme, true)})`
      ui.finalList.dataSource = final.items
      drawClaim(ui, final)
      ui.list.dataSource = getList(theme)
    }
  }

export class ThemeLTaskMainView extends window(ThemeLTaskMainViewUI, SKIN) {
  static NAME = 'ThemeLTaskMainView'
  static ID = PC.THEMELSKIN
}
export class ThemeDTaskMainView extends window(ThemeDTaskMainViewUI, TITLE) {
  static NAME = 'ThemeDTaskMainView'
  static ID = PC.JTITLE
}
