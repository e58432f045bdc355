/*
 * Shows a hero, his stars on trial and the time he stays, and asks for him at a tap. The trial
 * store decides between two states: on loan, with the button off and the time running down, or
 * free to be tried, with the full length shown.
 */
import { TimeUtils } from '#base'
import { drawStars } from '#cells/stars'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { countdown } from '#play'
import { getFighter, getFighterTry } from '#play/players'
import { DB, tip } from '#state'
import { fighterTrialViewUI } from './trial.layout'

const DAY = 86_400
const left = (seconds: number) => `使用结束倒计时：<font color='#6dc9a4'>${TimeUtils.format5(seconds)}</font>`

/** Lends a hero for some days. */
export class FighterTrialView extends panel(fighterTrialViewUI)<number> {
  static NAME = 'FighterTrialView'
  override layer = MvcConst.TOP_LAYER // over the hero's picture, wherever that stands
  override draw() {
    const { ui, param: tid } = this
    const { fighterSkinDB, fighterTrialDB, roleDB } = DB.ins
    const { camp = 0, fightType = 0 } = getFighter(tid) ?? {}
    const row = getFighterTry(tid)
    ui.imgRole.skin = `fighterTrial/${fighterSkinDB.getSkinRes(tid)}.png`
    ui.nameLabel.text = fighterSkinDB.getSkinName(tid)
    ui.campIcon.skin = `common_json.camp_${camp}`
    ui.fighterIcon.skin = `common_json.kind_${fightType}`
    drawStars(ui.starBox, row?.star)
    const isTried = fighterTrialDB.checkHasFighterTrial(tid)
    ui.btnGet.disabled = ui.btnGet.gray = isTried
    ui.btnGet.label = isTried ? '试用中' : '立即试用'
    // checkHasFighterTrial is true only with an entry in the map, so the end can be read without a
    // check.
    countdown(ui.timeLb, isTried ? fighterTrialDB.trialTimeMap.get(tid)! : 0, left)
    // Comes after countdown, which got 0 here. A row with time 1 gives 86,400 seconds, shown as
    // one day.
    if (!isTried && row) ui.timeLb.text = left(row.time * DAY)
    ui.btnGet.setClickHandler(() => {
      // The room is read at the tap, so a roster that has filled up since the drawing is noticed.
      const { taken, space } = roleDB.room
      if (taken >= space) tip('武将背包已满')
      else ModuleMgr.fighterTrialModule.tryFighter(tid)
    })
  }
}
