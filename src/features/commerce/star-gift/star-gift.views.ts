import { drawHero } from '#cells/cards'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { StarGiftMainViewUI, StarGiftRoleWinUI, StarGiftSelectWinUI } from './star-gift.layout'

const db = DB.ins.starGiftDB
const ALL = 0
const CAMP = 1

export class StarGiftMainView extends tabWin(StarGiftMainViewUI, 'star-gift', [1, 2, 3]) {
  static NAME = 'StarGiftMainView'
  override lv = MvcConst.VIEW_LV_1
}

/** For whom a gift shall be. */
export class StarGiftRoleWin extends panel(StarGiftRoleWinUI)<number> {
  static NAME = 'StarGiftRoleWin'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  private picked = 0
  private camp = ALL
  override init() {
    super.init()
    const { roleList, goBtn, sift } = this.ui
    sift.campList.clickHandler = (index) => {
      this.camp = sift.campList.dataSource[index]!.index
      this.picked = 0
      roleList.scrollTo()
    }
    roleList.clickHandler = (index) => this.pick(index)
    goBtn.setClickHandler(() => this.confirm())
  }
  override onOpen(func: number) {
    this.picked = db.heroOf(func)
    this.camp = ALL
    const camps = new Set(db.getHeroes(func).map(({ tid }) => getFighter(tid)?.camp ?? ALL))
    const { campList } = this.ui.sift
    campList.dataSource = [ALL, ...[...camps].sort()].map((index) => ({ index, type: CAMP }))
    campList.selectedIndex = 0
    super.onOpen(func)
  }
  private get heroes() {
    return db.getHeroes(this.param).filter(({ tid }) => !this.camp || getFighter(tid)?.camp === this.camp)
  }
  private pick(index: number) {
    const hero = this.heroes[index]
    if (hero?.isOwned) this.picked = hero.tid
    else if (hero) tip('未拥有该武将！')
  }
  override draw() {
    if (!db.isRunning(this.param) || db.chosen(this.param)) return this.close()
    const { roleList } = this.ui
    roleList.dataSource = this.heroes
    roleList.selectedIndex = this.heroes.findIndex(({ tid }) => tid === this.picked)
  }
  private confirm() {
    if (!this.picked) return
    db.picked.set(this.param, this.picked)
    mvc.send('STARGIFT_INFO')
    this.close()
  }
}

/** The choice is for good. */
export class StarGiftSelectWin extends panel(StarGiftSelectWinUI)<number> {
  static NAME = 'StarGiftSelectWin'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.okBtn.setClickHandler(() => ModuleMgr.activityNewModule.setStarGiftFighter(this.param, db.heroOf(this.param)))
    this.ui.changeBtn.setClickHandler(() => {
      mvc.open('StarGiftRoleWin', this.param)
      this.close()
    })
  }
  override draw() {
    const { param: func, ui } = this
    const hero = db.heroOf(func)
    if (!hero || !db.isRunning(func) || db.chosen(func)) return this.close()
    drawHero(ui.item, { tid: hero, stars: db.starsOf(hero) })
    ui.item.txtName.text = getFighter(hero)?.name ?? ''
  }
}
