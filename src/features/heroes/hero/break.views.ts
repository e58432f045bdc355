/*
 * Runs a breakthrough from question to result. The first window compares the rows of the present
 * and the next level, takes payment and sends the request. The second compares attributes stored
 * beforehand with those the hero has now, and the third shows the skill alone. Each gets the hero
 * as its param and reads his level anew when it draws.
 */
import { drawSkill } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { exact } from '#cells/hero-stage.layout'
import { SKILL } from '#features/heroes/roster/cultivation.store'
import { getGeneralBreach } from '#features/heroes/roster/heroes.tables'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst } from '#mvc'
import { type Hero, pay } from '#play'
import { asItems, attrRows, DB, getAttrName, percentText } from '#state'
import { celebration } from '#windows/celebration'
import { type Change, NewRoleBreakSkillTipsUI, NewRoleBreakTipsViewUI, NewRoleBreakViewUI } from './break.layout'

const TOP = '已满级'
const CAP = '等级上限'
const BREACH = 1
const SUCCESS = 'break_success'

/** Asks for a breakthrough. */
export class NewRoleBreakView extends panel(NewRoleBreakViewUI)<Hero> {
  static NAME = 'NewRoleBreakView'
  override layer = MvcConst.TIP_LAYER
  override onOpen(hero: Hero) {
    super.onOpen(hero)
    DBPlayer.fetch(SUCCESS) // else the first success would wait for its words
  }
  override draw() {
    const { ui, param: hero } = this
    const breach = hero.vo.breachLevel ?? 0
    // At the top there is no next row; the texts below then say so in place of a value.
    const [now, next] = [getGeneralBreach(breach), getGeneralBreach(breach + 1)]
    const percent = (para?: number) => (para === undefined ? TOP : percentText(para / 100))
    // The present row sets the lines, and the next value is taken from the same position, not by
    // id. Both rows must therefore list their attributes in the same order.
    const shares = (now?.breakLvPara ?? []).map(
      ({ id, para }, i): Change => ({
        name: getAttrName(id)?.name ?? '',
        now: percent(para),
        next: percent(next?.breakLvPara[i]?.para),
      }),
    )
    const cap = { name: CAP, now: String(now?.leveLimit ?? 0), next: String(next?.leveLimit ?? TOP) }
    // Lines that wouldn't change are left out. At the top they stay, as the text for the top
    // differs from any number.
    ui.list.dataSource = [cap, ...shares].filter((share) => share.now !== share.next)
    // The price of a step stands in the row it starts from: going from 3 to 4 costs what row 3
    // says. An empty price hides the button.
    const cost = now?.cost ?? []
    new CostItem2(ui.cost).setData(cost)
    ui.btnBreak.visible = cost.length > 0
    // Set at each draw, so that price and target level belong to what is on show. The request
    // waits in the callback of `pay`.
    ui.btnBreak.setClickHandler(() => pay(cost, () => ModuleMgr.newRoleModule.requestPartnerLevelOrBreak(hero.vo.pid, BREACH, breach + 1)))
  }
}

/** Shows what a breakthrough has brought. The new values come a little later than the window. */
export class NewRoleBreakTipsView extends celebration(NewRoleBreakTipsViewUI, SUCCESS, 60)<Hero> {
  static NAME = 'NewRoleBreakTipsView'
  override fanfare = 0
  override onOpen(hero: Hero) {
    super.onOpen(hero)
    ModuleMgr.guideModule?.goNextStep('CLICK_GENERAL_BREAK')
  }
  override draw() {
    const { ui, param: hero } = this
    const { breachLevel: breach } = hero.vo
    // The hero already has his new level here, so the old cap is that of one level below, held at
    // 0 or more.
    const capOf = (level: number) => String(getGeneralBreach(Math.max(0, level))?.leveLimit ?? 0)
    const [now, next] = [capOf(breach - 1), capOf(breach)]
    const before = asItems(DB.ins.newRoleDB.cacheBreakData?.attrInfo)
    // Keeps ids from 31 up whose attribute isn't a rate.
    const plain = attrRows(before, hero.attributes2()).filter(({ id }) => id >= 31 && !getAttrName(id)?.rate)
    // At most one cap and four attributes: five rows of 50 with four gaps of 4 make 266, just the
    // height of the list.
    ui.list.dataSource = [
      ...(now === next ? [] : [{ name: CAP, now, next }]),
      ...plain.slice(0, 4).map(({ id, num, next }) => ({ name: getAttrName(id)?.name ?? '', now: exact(num), next: exact(next) })),
    ]
    const skill = DB.ins.newRoleDB.skillOfBreach(hero, breach)
    const status = DB.ins.newRoleDB.getSkillStatus(hero)
    // Visibility hangs on the status, not on whether a skill was found, so it is set before the
    // early return.
    ui.skillBox.visible = status !== SKILL.same
    if (!skill) return
    drawSkill(skill.id, ui.skillImg, ui.skillName, ui.skillDesc)
    // Adds to the name that `drawSkill` has just written; without that fresh start, each draw
    // would add the level once more.
    ui.skillName.text += ` Lv.${skill.lv}`
    ui.newFlagImg.visible = status === SKILL.new
    ui.upImg.visible = status === SKILL.raised
  }
}

/** The skill that a hero owes to his breakthrough, his own or that of a resonance. */
export class NewRoleBreakSkillTips extends panel(NewRoleBreakSkillTipsUI)<Hero> {
  static NAME = 'NewRoleBreakSkillTips'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.okBtn.setClickHandler(() => this.close())
  }
  override draw() {
    const { ui, param: hero } = this
    const { breachLevel: own = 0, resonanceBreachLevel: lent = 0 } = hero.vo
    const { newRoleDB } = DB.ins
    // A resonance counts only when it reaches beyond the hero's own level. With 2 of his own and 5
    // lent, the call gets 5 and 3; with equal levels, his own decides.
    const skill = lent > own ? newRoleDB.skillOfBreach(hero, lent, own + 1) : newRoleDB.skillOfBreach(hero, own)
    drawSkill(skill?.id ?? 0, ui.skillImg, ui.skillName, ui.skillDesc)
    // Level 1 marks a skill as new and a higher one as raised; without a skill both marks stay
    // hidden.
    ui.newFlagImg.visible = skill?.lv === 1
    ui.upImg.visible = (skill?.lv ?? 0) > 1
  }
}
