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
    this.ui.btnPreview.setClickHandler(() => ModuleMgr.battleNewModule.requestFighterPushBattle(this.ui.heads.selectedInfo!.id))
  }
  /** Heroes leave while others still show: picture, ways and fight always belong to the marked head. */
  override draw() {
    const { heads, imgBg, list } = this.ui
    heads.dataSource = DB.ins.fighterPushDB.open
    if (!heads.length) return this.close()
    if (!heads.selectedInfo) heads.selectedIndex = 0
    const hero = heads.selectedInfo!
    imgBg.skin = `fighterPush/bg/${hero.banner}.png`
    list.dataSource = hero.jump
  }
}
