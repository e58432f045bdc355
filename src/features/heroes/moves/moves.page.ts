import { NewRoleMovesMainItem } from '#cells/moves-cell'
import { LENT } from '#features/heroes/roster/fighter-info'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { heroOnScreen } from '#play'
import { DB, tip } from '#state'
import { NewRoleMovesViewUI } from './moves.layout'
import { OFF, ON } from './moves.module'
import { PLACES } from './moves.store'
import { suitOf, suitWords } from './words'

const HELP = 90_103_001

/** What a hero wears in his four places. */
export class NewRoleMovesView extends page(NewRoleMovesViewUI) {
  private places: NewRoleMovesMainItem[] = []
  override init() {
    super.init()
    const { lookBtn, btn1, btn2, tipsBtn, upBtn, downBtn } = this.ui
    this.places = PLACES.map((pos) => new NewRoleMovesMainItem(this.ui[`item${pos}`]))
    lookBtn.setClickHandler(() => mvc.open('NewMovesCheckAttrView'))
    btn1.setClickHandler(() => mvc.open('NewMovesIllustraView'))
    btn2.setClickHandler(() => mvc.open('NewMovesComSelectView'))
    tipsBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    upBtn.setClickHandler(() => this.wear())
    downBtn.setClickHandler(() => this.takeOff())
  }
  override draw() {
    const hero = heroOnScreen()
    if (!hero) return
    const { movesDB } = DB.ins
    const worn = movesDB.curGenUpMap
    for (const pos of PLACES) {
      const move = worn.get(pos)
      const place = this.places[pos - 1]!
      place.setData(move, pos, true, true)
      if (!hero.vo.failureTime) place.setRed(pos)
      this.ui[`name${pos}`].text = move ? suitWords(suitOf(move)).name : ''
    }
    const suits = [...new Set(movesDB.suitsOf(hero).map(({ suit }) => suit))]
    this.ui.suitLb.text = suits.length
      ? suits.map((suit) => `【${suitWords(suit).name}】${suitWords(suit, hero).lines.join('　')}`).join('<br/>')
      : '穿戴两件或四件同套招式，可激活套装属性'
    this.ui.upBtn.showPoint = !hero.vo.failureTime && movesDB.betterFor(hero).length > 0
  }
  private wear() {
    const hero = heroOnScreen()
    if (!hero) return
    if (hero.vo.failureTime) return tip(LENT)
    const better = DB.ins.movesDB.betterFor(hero)
    if (!better.length) return tip('没有可穿戴的更好招式')
    ModuleMgr.newRoleMovesModule.upOrDownMoves(
      ON,
      hero.vo.pid,
      better.map(({ id }) => id),
    )
  }
  private takeOff() {
    const hero = heroOnScreen()
    if (!hero) return
    if (hero.vo.failureTime) return tip(LENT)
    const worn = [...DB.ins.movesDB.curGenUpMap.values()]
    if (!worn.length) return tip('该武将未穿戴招式')
    ModuleMgr.newRoleMovesModule.upOrDownMoves(
      OFF,
      hero.vo.pid,
      worn.map(({ id }) => id),
    )
  }
}
