import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { canSpend } from '#play/heroes'
import type { Picks } from '#play/picks'
import { DB } from '#state/db'
import type { FighterInfo } from '#state/hero'
import { tip } from '#state/say'
import { HeroPickWinUI } from './hero-pick.layout'

/** What `heroPicks` gave, and for which of its needs heroes are chosen. */
interface Choice {
  picks: Picks<FighterInfo>
  slot: number
}
declare module '#names' {
  interface Views {
    HeroPickWin: Choice
  }
}

/** Heroes as material: for stars, souls, totems. Whoever opened it reads `picks`, and draws itself anew when it closes. A feature's own picker extends it with its NAME. */
export class HeroPickWin extends panel(HeroPickWinUI)<Choice> {
  static NAME = 'HeroPickWin'
  override layer: number = MvcConst.TIP_LAYER
  /** What a tap on one hero too many is told. */
  full = '材料已放满'
  /** Heroes have been chosen or put back. */
  protected changed() {}
  override init() {
    super.init()
    this.ui.okBtn.setClickHandler(() => this.close())
    this.ui.addBtn.setClickHandler(() => this.fill())
  }
  override draw() {
    const { picks, slot } = this.param
    const chosen = picks.of(slot)
    this.ui.needLab.text = `需要${picks.wants(slot)}`
    this.ui.descLab.text = `已选择：${chosen.length}/${picks.need(slot)}`
    this.ui.list.dataSource = [
      ...picks.choices(slot).map((hero) => ({ hero, selected: chosen.includes(hero), tap: () => this.toggle(hero) })),
      { tap: () => this.recruit() },
    ]
  }
  private recruit() {
    this.close()
    mvc.open('ChoukaMianView')
  }
  private toggle(hero: FighterInfo) {
    const { picks, slot } = this.param
    if (picks.toggle(slot, hero)) return this.changed()
    if (canSpend(hero)) tip(this.full)
    else if (!DB.ins.newRoleDB?.isFighterLimit(hero, true)) tip('该武将不能作为材料')
  }
  private fill() {
    const { picks, slot } = this.param
    const need = picks.need(slot)
    const short = `材料不足${need}个`
    if (picks.choices(slot).length < need) return tip(short) // they stay free for the other demands
    if (picks.of(slot).length === need) return tip('材料已放满')
    picks.fill(slot)
    this.changed()
    if (picks.of(slot).length < need) tip(short) // some of those listed are kept
  }
}
