import { getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import type { ItemBox } from '#cells/draw-item'
import { SkillWon } from '#features/gear/pendants/skill-won'
import { drawPendantSkill } from '#features/gear/pendants/skills'
import { SkillsWin } from '#features/gear/pendants/skills-win'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { DB, getTreasureSkill } from '#state'
import { RefundWin } from '#windows/refund'
import { FORGET, RESET } from './slots'
import { drawTactic, ZhanFaSkillTipUI, ZhanFaStudyViewUI, ZhanFaUpViewUI } from './tactics.layout'
import type { Slot } from './tactics.module'

/** The hero and his tactic as they are now; nothing once either has gone. */
const studied = ({ pid, location }: Slot) => {
  const hero = DB.ins.roleDB.getFighterInfo(pid)
  const row = hero && getTreasureSkill(DB.ins.zhanFaDB.getSlotInfo(hero, location))
  return row ? { hero, row } : undefined
}

/** A first tactic for an empty place. */
export class ZhanFaStudyView extends panel(ZhanFaStudyViewUI)<Slot> {
  static NAME = 'ZhanFaStudyView'
  override onOpen(slot: Slot) {
    this.ui.list.selectedIndex = 0
    super.onOpen(slot)
  }
  override draw() {
    const { ui } = this
    const { pid, location } = this.param
    const { zhanFaDB: db } = DB.ins
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (!hero || db.getSlotInfo(hero, location)) return this.close() // he has studied it, though the answer may be lost
    const choices = db.getShowSkillList(hero)
    const clashes = (id: number) => db.checkSameTreasureSkillByZhanFaSkillId(hero, id, location)
    ui.list.dataSource = choices.map(({ id, costL = [] }) => ({
      id,
      canPay: !shortOf(costL),
      suits: db.isRecommended(hero, id),
      clashes: clashes(id),
    }))
    const { id = 0, costL = [] } = choices[Math.max(0, ui.list.selectedIndex)] ?? {}
    drawTactic(ui.about, id)
    new CostItem2(ui.listCost).setData(costL)
    const study = () => ModuleMgr.zhanFaModule.requestUnlock(pid, location, id)
    ui.btnOK.setClickHandler(() => {
      if (id)
        pay(costL, study, { ask: clashes(id) ? '已携带对应技能的玉佩，是否学习该战法，学习后同类型战法只会生效高级别的？' : undefined })
    })
  }
}

export class ZhanFaSkillPreView extends SkillsWin {
  static NAME = 'ZhanFaSkillPreView'
}
export class ZhanFaActiveView extends SkillWon {
  static NAME = 'ZhanFaActiveView'
}

/** A tactic that a hero has, and what can be done with it. */
export class ZhanFaSkillTip extends panel(ZhanFaSkillTipUI)<Slot> {
  static NAME = 'ZhanFaSkillTip'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param: slot } = this
    const now = studied(slot)
    if (!now) return this.close()
    drawTactic(ui.about, now.row.id)
    ui.btnUp.disabled = !now.row.next
    ui.btnUp.label = now.row.next ? '升 级' : '已满级'
    for (const [button, view] of [
      [ui.btnUp, 'ZhanFaUpView'],
      [ui.btnReset, 'ZhanFaResetView'],
      [ui.btnForget, 'ZhanFaForgetView'],
    ] as const)
      button.setClickHandler(() => {
        this.close()
        mvc.open(view, slot)
      })
  }
}

/** Stays open, so that several grades can be won. */
export class ZhanFaUpView extends panel(ZhanFaUpViewUI)<Slot> {
  static NAME = 'ZhanFaUpView'
  override draw() {
    const { ui } = this
    const { pid, location } = this.param
    const now = studied(this.param)
    if (!now) return this.close()
    const { id, next = 0, costU = [] } = now.row
    drawTactic(ui.now, id)
    drawTactic(ui.boxNext, next)
    ui.arrow.visible = ui.boxNext.visible = ui.listCost.visible = ui.btnOK.visible = next > 0
    ui.txtFullLvlTip.visible = !next
    new CostItem2(ui.listCost).setData(costU)
    ui.btnOK.setClickHandler(() => pay(costU, () => ModuleMgr.zhanFaModule.requestLvlUp(pid, location)))
  }
}

/** What comes back when a tactic leaves its place. */
abstract class RemovalWin extends RefundWin<Slot> {
  abstract readonly type: number
  override offer() {
    const { pid, location } = this.param
    const now = studied(this.param)
    if (!now) return
    const { costR = [], returnR = [], costF = [], returnF = [] } = now.row
    const isReset = this.type === RESET
    const title = isReset ? '战法重塑' : '战法遗忘'
    return {
      thing: {
        item: ({ icon, qualityImg }: ItemBox) => drawPendantSkill(now.row.id, { icon, frame: qualityImg }),
        name: getSkillNew(now.row.id)?.name,
        quality: now.row.quality,
      },
      title,
      question: `${title}将清空当前技能，同时返还部分激活和升级消耗的材料<br/>当前战法返还如下：`,
      back: isReset ? returnR : returnF,
      cost: (isReset ? costR : costF).slice(0, 1),
      stays: true,
      send: () => ModuleMgr.zhanFaModule.requestRemove(pid, location, this.type),
    }
  }
}
export class ZhanFaResetView extends RemovalWin {
  static NAME = 'ZhanFaResetView'
  override type = RESET
}
export class ZhanFaForgetView extends RemovalWin {
  static NAME = 'ZhanFaForgetView'
  override type = FORGET
}
