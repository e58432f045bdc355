import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { steadyRows } from '#play'
import { drawNow, type Wearable, wearSheet } from './wear.layout'

export type { Wearable } from './wear.layout'

interface Offer {
  /** The best first, see `wearOrder`. */
  rows: readonly Wearable[]
  /** What he wears now, where the window shows it above the list. */
  now?: Wearable
  /** Said in place of an empty list, and the way to get something. */
  none: string
  go?: { label: string; tap: () => void }
}

/** The window for things of one kind that a hero could wear: moves, pendants, stones, flags, mounts. The feature says which. */
export const wearWin = <Above = unknown>(frame: Parameters<typeof wearSheet<Above>>[0]) => {
  abstract class WearWin<Param> extends panel(wearSheet(frame))<Param> {
    override layer = MvcConst.VIEW_TOP_LAYER
    abstract offer(): Offer
    /** Which tab of each bar is lit. */
    chosen = [0, 0]
    private steady = steadyRows()
    override init() {
      super.init()
      for (const [i, bar] of [this.ui.tab0, this.ui.tab1].entries())
        if (bar)
          bar.selectHandler = (index: number) => {
            if (this.chosen[i] === index) return
            this.chosen[i] = index
          }
    }
    override onOpen(param: Param) {
      this.chosen = [0, 0]
      this.steady = steadyRows()
      for (const bar of [this.ui.tab0, this.ui.tab1]) if (bar) bar.selectedIndex = 0
      super.onOpen(param)
    }
    override draw() {
      const { ui } = this
      const { rows, now, none, go } = this.offer()
      if (ui.now && now) drawNow(ui.now, now)
      // What is worn or taken off goes elsewhere in the list.
      const steady = this.steady(rows.map(({ name, label, lines }) => [name, label, ...lines].join()))
      ui.list.dataSource = rows.map((row) => ({ ...row, tap: steady(() => row.tap?.()) }))
      ui.noneBox.visible = !rows.length
      ui.noneLb.text = none
      ui.goBtn.visible = !!go
      ui.goBtn.label = go?.label ?? ''
      ui.goBtn.setClickHandler(() => {
        this.close()
        go?.tap()
      })
    }
  }
  return WearWin
}
