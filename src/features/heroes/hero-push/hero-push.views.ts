import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB, PC } from '#state'
import { FighterPushViewUI } from './hero-push.layout'

/** Heroes of these days: how they fight, and where to win them. */
export class FighterPushView extends panel(FighterPushViewUI) {
  static NAME = 'FighterPushView'
  static ID = PC.FIGHTERPUSH
  override isClickBlank = true
  override init() {
    super.init()
    const { heads, btnPreview } = this.ui
    heads.selectHandler = () => this.show()
    btnPreview.setClickHandler(() => ModuleMgr.battleNewModule.requestFighterPushBattle(this.row!.id))
    heads.dataSource = DB.ins.fighterPushDB.open
    heads.selectedIndex = 0
  }
  private get row() {
    return DB.ins.fighterPushDB.open[this.ui.heads.selectedIndex]
  }
  private show() {
    const { row, ui } = this
    if (!row) return
    ui.imgBg.skin = `fighterPush/bg/${row.banner}.png`
    ui.list.dataSource = row.jump
  }
  override draw() {
    const { open } = DB.ins.fighterPushDB
    if (!open.length) return this.close()
    this.ui.heads.dataSource = open
  }
}
