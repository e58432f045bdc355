import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { DB } from '#state'
import type { Drawn } from './card'
import { ZhaoMuTenAlertUI } from './card-table.layout'
import { TAVERN } from './shows'
import { Table, type Way } from './table'

/** Cards on the table, and what the player may do once he has seen them. */
export class CardTable<Param> extends panel(ZhaoMuTenAlertUI)<Param> {
  override layer = MvcConst.TIP_LAYER
  private table?: Table
  /** On which they are shown. */
  protected Table = Table
  constructor() {
    super()
    this.setUIRes(TAVERN.ground) // else cards would lie over the window beneath until their stage is in
  }
  /** Further cards open it anew, without closing it. */
  deal(cards: readonly Drawn[], way: Omit<Way, 'rest' | 'byHand' | 'isFurther'>) {
    const { okBox, host } = this.ui
    const isFurther = !!way.show && !!this.table
    this.table?.destroy()
    okBox.visible = false
    const rest = () => {
      okBox.visible = true
      this.rested()
    }
    this.table = new this.Table(cards, { ...way, isFurther, rest, byHand: DB.ins.playerInfo.level <= 1 })
    host.addChild(this.table)
  }
  /** The player has seen all of them. */
  protected rested() {}
  override onClose() {
    super.onClose()
    this.table?.destroy()
    this.table = undefined
  }
}
