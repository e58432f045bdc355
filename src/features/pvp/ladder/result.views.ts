/*
 * Fits the common victory window to a ladder fight: it runs the base drawing first, then sets the
 * win or lost pictures and shows for both sides how their places have changed.
 */
import { victoryView } from '#battle/result/success'
import { headOf } from '#cells/head-cell'
import { CrazyChampionResultViefwUI } from './result.layout'
import { changeOf, readSides } from './rules'

const SIDES = [0, 1] as const
/** How a fight on the ladder has ended, lost ones too: both have places to win or to lose. */
export class CrazyChampionResultView extends victoryView(CrazyChampionResultViefwUI) {
  static NAME = 'CrazyChampionResultView'
  override updateReward() {
    super.updateReward()
    const { ui, param: entry } = this
    const isWon = entry.result === 1
    ui.barBox.visible = false
    ui.txtNull.visible = !entry.rewards.length
    ui.txtName.text = `当前战斗：${this.kind.title}`
    ui.imgWord.skin = `battleSuccess_json.${isWon ? 'win' : 'lost'}`
    ui.bg.skin = `battleSuccess/bg/${isWon ? 'win' : 'lost'}.jpg`
    // Text that doesn't match still yields two sides, with empty names and places 0, so both
    // indexes below exist.
    const sides = readSides(entry.param)
    for (const i of SIDES) {
      const { name, head, before, after } = sides[i]!
      const { change, rise } = changeOf(before, after)
      headOf(ui[`headCell${i}`]).setDateByHead(head, 0)
      ui[`playerNam${i}`].text = name
      ui[`rankLabel${i}`].text = change
      // An unchanged place has rise 1 and gets the upward arrow.
      ui[`arrow${i}`].skin = rise < 0 ? 'arena_json.down' : 'arena_json.up'
    }
  }
}
