/*
 * Lets the player pick moves of one star and sends them off to be combined, then shows the move
 * that was won. The choice itself lives in a `Combining`, one per selected tab; the view turns it
 * into rows, counts and a preview. Each tap toggles a move there, and the button sends the ids
 * once the choice is complete.
 */
import { writeName } from '#cells/draw-item'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, getItemNew, tip } from '#state'
import { celebration } from '#windows/celebration'
import { NewMovesComSelectViewUI, NewRoleMovesGetNewViewUI } from './combine.layout'
import { Combining } from './combining'
import { drawMove } from './moves.layout'
import { movesHRows } from './moves.tables'
import { AWAKENS, COMBINES } from './rules'

/** Which moves become one with another star? */
export class NewMovesComSelectView extends panel(NewMovesComSelectViewUI) {
  static NAME = 'NewMovesComSelectView'
  override layer = MvcConst.VIEW_TOP_LAYER
  private stars: number[] = []
  private of = new Combining(0)
  override init() {
    super.init()
    // Stars from `AWAKENS` upwards get no tab. Labels and `stars` share one order, so a tab's
    // index finds its star.
    this.stars = movesHRows().flatMap(({ star }) => (star < AWAKENS ? star : []))
    this.ui.tab.labels = this.stars.map((star) => `${star}星`).join()
    this.ui.tab.selectHandler = (index) => {
      // A new `Combining` starts empty, so what was chosen under another star is dropped.
      this.of = new Combining(this.stars[index] ?? 0)
      this.ui.list.scrollTo(0, 0)
    }
    this.ui.sureBtn.setClickHandler(() => {
      const { isComplete, chosen } = this.of
      // The ids go in the order of choosing, which matters because the first chosen decides the
      // result.
      if (isComplete) ModuleMgr.newRoleMovesModule.combine(chosen.map(({ id }) => id))
      else tip(`请选择${COMBINES}件招式`)
    })
  }
  override onOpen() {
    this.ui.tab.selectedIndex = 0
    super.onOpen()
  }
  override draw() {
    const { ui, of } = this
    const { choices, chosen, result, star } = of
    ui.list.dataSource = choices.map((move) => ({
      id: move.id,
      move,
      held: 1,
      worth: 0,
      chosen: Number(chosen.includes(move)),
      // `toggle` refuses a further move when there are enough, but taking one back still works.
      choose: () => {
        if (!of.toggle(move.id)) tip('数量满足，无法继续选择')
      },
    }))
    ui.noneBox.visible = !choices.length
    drawMove(ui.chosenItem, chosen[0])
    ui.countLb.text = `已选择：${chosen.length}/${COMBINES}`
    // A result of 0 means that nothing is chosen or that the move has no next one. The place is
    // then empty and has nothing to tell.
    drawMove(ui.resultItem, result ? DB.ins.movesDB.getIllustraData(result) : undefined, !!result)
    ui.resultLb.text = result ? `${star + 1}星${getItemNew(result)?.name ?? ''}` : `可合成${star + 1}星招式`
  }
}

/** A move that has just been won. */
export class NewRoleMovesGetNewView extends celebration(NewRoleMovesGetNewViewUI, 'getReward')<number> {
  static NAME = 'NewRoleMovesGetNewView'
  override draw() {
    // `param` is the id of a held move. If it is no longer there, the window stays undrawn.
    const move = DB.ins.movesDB.movesListInfo.get(this.param)
    if (!move) return
    drawMove(this.ui.item, move, true)
    writeName(this.ui.nameLb, move.tableId)
  }
}
