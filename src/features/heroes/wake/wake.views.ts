/*
 * Lets the player look at the forms a hero can take and awaken him into one of them. The form
 * under view is kept apart from the hero himself: a tap in the list changes form, and draw shows
 * that form with the hero's own stars and level. The button goes through pay to the module's wake,
 * and the notice of success plays the film on his breast.
 */
import { flash } from '#cells/films'
import { drawStage } from '#cells/hero-stage'
import { drawStars } from '#cells/stars'
import { current, LENT } from '#features/heroes/roster/fighter-info'
import { asMaterial } from '#features/heroes/roster/offering'
import { FOOT } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { fold } from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import { type Hero, pay } from '#play'
import { getFighter } from '#play/players'
import { DB, tip } from '#state'
import { FighterWakeViewUI } from './wake.layout'

/** A hero takes another of his forms, and keeps all that he has won. */
export class FighterWakeView extends panel(FighterWakeViewUI)<Hero> {
  static NAME = 'FighterWakeView'
  private form = 0
  override init() {
    super.init()
    mvc.on('FIGHTER_WAKE_SUCC', () => flash(this.ui.effBox, 'UI2028_1', { scale: 3 }), this)
  }
  override onOpen(hero: Hero) {
    // Set before the panel opens, so that no drawing uses the form of the hero shown before. He
    // starts as himself, with the button gray.
    this.form = hero.vo.tid
    super.onOpen(hero)
  }
  override draw() {
    const hero = current(this.param)
    if (!hero) return this.close() // spent, or his time has run out
    const { ui, form } = this
    const { fighterWakeDB: db } = DB.ins
    const { pid, tid, stars, level, failureTime, wearAttendAnt } = hero.vo
    ui.txtName.text = getFighter(form)?.name ?? ''
    drawStars(ui.starBox, stars)
    ui.formList.dataSource = db.getWakeTids().map((id) => {
      const { camp = 0 } = getFighter(id) ?? {}
      const tap = () => {
        this.form = id
      }
      // The forms aren't heroes of the roster, hence pid 0.
      return { hero: { camp, tab: { id, camp }, vo: { pid: 0, stars, level } }, isOnly: true, kept: false, selected: id === form, tap }
    })
    const isFree = db.getResTime() > 0
    const cost = isFree ? [] : db.getWakeMaterialTab()
    ui.costBox.visible = !isFree
    ui.costBox.dataSource = cost.map(asMaterial)
    ui.txtResTime.text = isFree ? `今日剩余次数：${db.getResTime()}/${db.getDayTime()}` : ''
    ui.txtResTime.visible = isFree
    fold(ui) // he has what the sheet leaves
    // Needs the height of the paper after folding, and must itself come before roleImg is measured
    // for effBox.
    drawStage(ui, { tid: form }, FOOT - 10 + ui.paperBox.height)
    const { x, y, width, height } = ui.roleImg
    ui.effBox.position.set(x + width / 2, y + height * 0.4)
    // Only a change of camp puts a deputy in question, and only if one is worn.
    const leavesDeputy = wearAttendAnt > 0 && getFighter(form)?.camp !== hero.camp
    // Gray but not disabled: a tap still tells the player to choose another form.
    ui.btnOK.gray = form === tid
    ui.btnLook.setClickHandler(() => mvc.open('RoleDetailView2', form))
    ui.btnOK.setClickHandler(() => {
      if (failureTime) tip(LENT)
      else if (form === tid) tip('请选择其他形态')
      else
        pay(cost, () => ModuleMgr.fighterWakeModule.wake(pid, form), {
          ask: leavesDeputy ? '阵营改变后，副将可能回到背包，是否觉醒？' : undefined,
        })
    })
  }
}
