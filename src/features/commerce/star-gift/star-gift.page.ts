/*
 * Shows one star gift under its tab, read from the store by the function that belongs to the tab.
 * Opening the tab asks for fresh info. What draw shows of the hero follows three states: nobody
 * picked, picked but not confirmed, and settled.
 */
import { drawHero } from '#cells/cards'
import { glitter } from '#cells/shine'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { StarGiftViewUI } from './star-gift.layout'
import { GIFTS } from './star-gift.module'

const db = DB.ins.starGiftDB
const HELP = 561_001

export class StarGiftView extends page(StarGiftViewUI) {
  /**
   * A tab that GIFTS doesn't know gives 0.
   */
  private get func() {
    return GIFTS[this.openSecParam] ?? 0
  }
  override init() {
    super.init()
    const { ui } = this
    glitter(ui.glintBox, 'sale_json.glint', 4)
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.imgRect.setClickHandler(() => mvc.open('StarGiftRoleWin', this.func))
    ui.okBtn.setClickHandler(() => mvc.open('StarGiftSelectWin', this.func))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.activityNewModule.getStarGiftInfo(this.func)
  }
  override draw() {
    const { ui, func } = this
    const hero = db.heroOf(func)
    const isChosen = !!db.chosen(func)
    drawTimeLeft(ui.endTime, db.endOf(func))
    // Once the hero is settled the card takes no more taps; okBtn shows only between picking and
    // settling.
    ui.imgRect.visible = !isChosen
    ui.addImg.visible = !hero
    ui.okBtn.visible = !!hero && !isChosen
    ui.roleItem.visible = !!hero
    if (hero) {
      drawHero(ui.roleItem, { tid: hero, stars: db.starsOf(hero) })
      ui.roleItem.txtName.text = getFighter(hero)?.name ?? ''
    }
    ui.itemList.dataSource = db.getSteps(func)
  }
}
