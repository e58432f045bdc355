import { page } from '#framework/live'
import type { Button, Cell, Component, Label, ListBox } from '#kit'
import { mvc } from '#mvc'
import { runningEvent } from '#play'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'

type AimsUI<C extends Cell> = Component & { endTime: Label; bannerDesc: Label; list: ListBox<C>; tipBtn?: Button }
interface Aims<C extends Cell> {
  /** The event that tells how long it lasts and what it is about. */
  func?: number
  end?: () => number
  words?: string
  lines: () => readonly C['dataSource'][]
  /** Asks the server whenever the player turns to it: not every deed tells how far he has come. */
  ask: () => void
  /** The text behind its question mark. */
  help?: number
}
/** A page of the hub that lists tasks or goals. */
export const aimsPage = <C extends Cell>(layout: new () => AimsUI<C>, { func = 0, end, words, lines, ask, help }: Aims<C>) =>
  class AimsPage extends page(layout) {
    override init() {
      super.init()
      if (help) this.ui.tipBtn?.setClickHandler(() => mvc.open('TipsShow', help))
    }
    override onTabOpen() {
      super.onTabOpen()
      ask()
    }
    override draw() {
      const { ui } = this
      drawTimeLeft(ui.endTime, end?.() ?? DB.ins.activityNewDB.endOf(func))
      ui.bannerDesc.text = words ?? runningEvent(func)?.desc ?? ''
      ui.list.dataSource = lines()
    }
  }
