/*
 * Lets the player pick a hero, pay for a transformation and then keep or drop the result. What is
 * chosen and what waits live in fighterSwitchDB, and draw shows both beside the list of the
 * current camp. A tap in the list goes through choose, which writes usedFighterId; the switch
 * button goes through transform, which hands the request to pay. Saving and cancelling go to the
 * module.
 */
import { drawCost } from '#cells/material.layout'
import { campBar, stand } from '#features/heroes/hub/hero-page'
import { type FighterInfo, LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { canSpend, pay } from '#play'
import { getFighter } from '#play/players'
import { ask, DB, PC, tip } from '#state'
import { FighterSwitchMainViewUI } from './transformation.layout'

/** The style of its bar of camps. */
const CAMPS = 8
const SIZE = 0.62

/** A hero becomes another one; the player sees whom before he decides. */
export class FighterSwitchMainView extends panel(FighterSwitchMainViewUI) {
  static NAME = 'FighterSwitchMainView'
  static ID = PC.TRANSFORMATION
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override currencyDisplayId = -1
  private camp = 1
  override init() {
    super.init()
    const { campBox, cellList, btnSwitch, btnSave, btnCancel } = this.ui
    campBar(campBox, CAMPS, (camp) => {
      this.camp = camp
      cellList.scrollTo(0, 0)
    })
    const { fighterSwitchModule } = ModuleMgr
    btnSwitch.setClickHandler(() => this.transform())
    btnCancel.setClickHandler(() => fighterSwitchModule.cancel())
    btnSave.setClickHandler(() => {
      // The hero is checked again here, since he may have changed between the transformation and
      // the saving.
      const hero = DB.ins.fighterSwitchDB.selectedInfo
      if (hero && this.mayGo(hero)) ask('是否保存置换后的武将？', { yes: () => fighterSwitchModule.confirm() })
    })
  }
  override onOpen() {
    // The choice of the last visit is dropped first; getInfo then asks what the server holds.
    DB.ins.fighterSwitchDB.usedFighterId = 0
    super.onOpen()
    ModuleMgr.fighterSwitchModule.getInfo()
  }
  override draw() {
    const { ui } = this
    const { fighterSwitchDB } = DB.ins
    const { fighterRefId, isTold, selectedInfo: chosen, fee } = fighterSwitchDB
    stand(ui.roleBox1, SIZE, chosen?.vo)
    stand(ui.roleBox2, SIZE, fighterRefId ? { tid: fighterRefId, wearSkin: 0 } : undefined)
    ui.nameBox1.visible = ui.nameBox2.visible = true
    // Both names need a chosen hero and carry his level: at level 30 either one begins with 30级.
    // Otherwise question marks stand there.
    const named = (name?: string | null) => (chosen && name ? `${chosen.vo.level}级 ${name}` : '????')
    ui.txtName1.text = named(chosen && DB.ins.fighterSkinDB.getSkinName(chosen.vo.tid))
    ui.txtName2.text = named(getFighter(fighterRefId)?.name)
    // Until isTold is set the button stays hidden, so nobody pays before it is known whether a
    // result already waits.
    ui.btnSwitch.visible = ui.costBox.visible = isTold && !fighterRefId
    ui.waitBox.visible = fighterRefId > 0
    drawCost(ui, fee[0])
    const heroes = fighterSwitchDB.heroesOf(this.camp)
    ui.cellList.dataSource = heroes.map((hero) => ({
      hero,
      isOnly: true,
      selected: hero === chosen,
      gray: !fighterSwitchDB.checkTalent(hero.tab.talent),
      tap: () => this.choose(hero),
    }))
    ui.noneBox.visible = !heroes.length
    ui.noneBox.txtTips.text = '没有可转换的武将'
  }
  /** He would be lost with what he was given. */
  private mayGo(hero: FighterInfo) {
    // At most one tip comes from here: LENT goes first, and the general one is left out when
    // isFighterLimit returns true. The answer itself rests on canSpend alone.
    if (hero.vo.failureTime) tip(LENT)
    else if (!canSpend(hero) && !DB.ins.newRoleDB.isFighterLimit(hero, true)) tip('该武将无法进行转换')
    return canSpend(hero)
  }
  private choose(hero: FighterInfo) {
    const { fighterSwitchDB } = DB.ins
    if (hero === fighterSwitchDB.selectedInfo) return
    if (!fighterSwitchDB.checkTalent(hero.tab.talent)) return tip('该武将无法进行转换')
    // While a result waits, usedFighterId names the hero it is about, so the choice must not move.
    if (fighterSwitchDB.fighterRefId) return tip('请先确定转换结果是否保存')
    if (!this.mayGo(hero)) return
    fighterSwitchDB.usedFighterId = hero.vo.pid
  }
  private transform() {
    const { selectedInfo, fee } = DB.ins.fighterSwitchDB
    if (!selectedInfo) return tip('请选择一个武将进行转换')
    // The pid is that of the hero read at the tap, whatever is chosen before pay calls back.
    if (this.mayGo(selectedInfo)) pay(fee, () => ModuleMgr.fighterSwitchModule.switch(selectedInfo.vo.pid))
  }
}
