/*
 * Lets the player pick one or more pendants and hands their ids back through `done`. The offer
 * comes from a function, so each drawing sees the pendants as they are then, and picks that have
 * gone are dropped.
 */
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { type PreciousDataVo, tip } from '#state'
import { idOf, SOURCE } from './bench'
import { PreciousSelViewUI } from './workshop.layout'

export interface PendantChoice {
  pendants: () => PreciousDataVo[]
  /** Several must be equal. */
  num: number
  /** By their ids, as `done` gets them. */
  picked: readonly number[]
  done: (ids: number[]) => void
}
/** Which pendants shall be worked on? */
export class PreciousSelView extends panel(PreciousSelViewUI)<PendantChoice> {
  static NAME = 'PreciousSelView'
  override layer = MvcConst.TIP_LAYER
  private picked: number[] = []
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      this.close()
      this.param.done(this.picked)
    })
  }
  override onOpen(param: PendantChoice) {
    // The filter drops ids of 0 and also makes a copy, so picking does not change the caller's
    // list.
    this.picked = param.picked.filter(Boolean)
    super.onOpen(param)
  }
  /**
   * With num 1 a new pick replaces the old one; with more, a pick beyond num is ignored until one
   * is taken back.
   */
  private toggle(id: number) {
    const { picked } = this
    const { num } = this.param
    if (picked.includes(id)) this.picked = picked.filter((one) => one !== id)
    else if (num === 1) this.picked = [id]
    else if (picked.length < num) picked.push(id)
  }
  override draw() {
    const { ui, param } = this
    const all = param.pendants()
    this.picked = this.picked.filter((id) => all.some((one) => idOf(one) === id))
    // The first one picked sets the kind for the rest; with none picked, no row is barred.
    const item = param.num > 1 ? all.find((one) => idOf(one) === this.picked[0])?.itemId : undefined
    // Sorting goes by the picks at opening, not the present ones, so a tap does not move the rows.
    const wasPicked = (pendant: PreciousDataVo) => Number(param.picked.includes(idOf(pendant)))
    ui.list.dataSource = all
      .sort((a, b) => wasPicked(b) - wasPicked(a))
      .map((pendant) => {
        const isBarred = !!item && pendant.itemId !== item
        const tap = () => (isBarred ? tip('品质不符') : this.toggle(idOf(pendant)))
        return { pendant, isChosen: this.picked.includes(idOf(pendant)), isBarred, tap }
      })
    ui.numLb.text = all.length ? `已选择：${this.picked.length}/${param.num}` : ''
    tellNone(ui.nonBox, all.length ? '' : '暂无可用的玉佩', SOURCE)
    ui.btnGo.visible = all.length > 0
  }
}
