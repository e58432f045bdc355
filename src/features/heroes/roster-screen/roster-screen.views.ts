/*
 * Runs the roster screen: a window with tabs, and its first page with the player's heroes.
 * Sifting, stores and taps meet in the page's draw, which asks for the cards of the chosen camp
 * and hero and fills the list. A tap on a card opens that hero's screen and tells the guide, and
 * the window outlives its closing so that the list keeps its position.
 */
import { BattleType } from '#battle/battle-type'
import { withPlaces } from '#cells/places'
import { FighterSiftView } from '#cells/sift'
import { page } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { prepareFight } from '#play'
import { DB, PC } from '#state'
import { tabWin } from '#windows/tab-win'
import { NewRoleBagViewUI, NewRoleMainViewUI, TABS } from './roster-screen.layout'

/** Everything about the heroes as a whole. */
export class NewRoleMainView extends tabWin(NewRoleMainViewUI, 'roster', [...TABS.keys()]) {
  static NAME = 'NewRoleMainView'
  static ID = PC.HEROES_ID
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  /** Who comes back from a hero finds the list where he left it. */
  override isCloseDestroy = false
}

/** What the guide hears when the first cards are tapped. */
const STEPS = ['SELECT_FIRST_GENERAL', 'GENERAL_SELECT_INDEX_0', 'GENERAL_SELECT_INDEX_2']
/** The style of the bar by which heroes are sifted. */
const SIFT = 1
const HELP = 41821

/** The player's heroes. */
export class NewRoleBagView extends page(NewRoleBagViewUI) {
  private readonly sift = new FighterSiftView(SIFT)
  private choice = { campIndex: 0, fighterIndex: 0 }
  override init() {
    super.init()
    const { siftBox, cellList, btnArraying, tipBtn } = this.ui
    siftBox.ac(this.sift)
    this.sift.selectHandler = (choice) => {
      // The choice is replaced as a whole, and the list goes back to its top, since the new one
      // may be shorter than the old position.
      this.choice = choice
      cellList.scrollTo(0, 0)
    }
    cellList.clickHandler = (index) => this.showHero(index)
    btnArraying.setClickHandler(() => {
      prepareFight(BattleType.MAIN_INS_FIGHT, DB.ins.worldMapDB?.getCurInsTab()?.insId)
      mvc.send('HIDE_SIFTFIGHTER_EVENT')
    })
    tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onTabOpen() {
    super.onTabOpen()
    // The ranks on the cards come from the server, so they are asked for each time the tab opens.
    ModuleMgr.newRoleModule.requestFighterAllRank()
    ModuleMgr.guideModule?.goNextStep('ROLE_BTN')
  }
  override draw() {
    const { cellList, noneShowBox, txtSize } = this.ui
    const { campIndex, fighterIndex } = this.choice
    const { newRoleDB, roleDB } = DB.ins
    const heroes = newRoleDB.getCardsByCamp(campIndex, fighterIndex)
    // Empty places are added only behind heroes. A list without heroes stays empty, so that the
    // notice does not lie over a grid of places.
    cellList.dataSource = heroes.length ? withPlaces(cellList, heroes) : []
    noneShowBox.visible = !heroes.length
    // Counts what the player owns, not what is listed: with a camp chosen that has nobody, it
    // still reads 5/500 for five heroes.
    txtSize.text = `容量:${roleDB.room.taken}/${roleDB.room.space}`
  }
  private showHero(index: number) {
    const info = this.ui.cellList.dataSource[index]
    // An empty place has no hero behind it, so a tap there does nothing.
    if (!info) return
    const step = STEPS[index]
    // The step is told by the opened screen through the callback, not at the tap; cards from the
    // fourth on have no step.
    mvc.open('NewRoleCultivateView', { info, index: 0, initCallBack: () => void (step && ModuleMgr.guideModule?.goNextStep(step)) })
    mvc.send('HIDE_SIFTFIGHTER_EVENT', 2)
  }
}
