import { CLASH, drawPendantSkill } from '#features/gear/pendants/skills'
import { LENT } from '#features/heroes/roster/fighter-info'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { type Hero, heroOnScreen } from '#play'
import { DB, getTreasureSkill, tip } from '#state'
import { ZhanFaViewUI } from './tactics.layout'
import { LOCATIONS } from './tactics.store'

const HELP = 909001
const SHOP = 3124

/** What a hero has studied, and the places that are left. */
export class ZhanFaView extends page(ZhanFaViewUI) {
  override init() {
    super.init()
    const { btnSkill, btnHelp, btnShop } = this.ui
    btnSkill.setClickHandler(() => mvc.open('ZhanFaSkillPreView'))
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    btnShop.visible = mvc.knows('ShopMainView')
    btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
  }
  override draw() {
    const hero = heroOnScreen()
    if (!hero) return
    for (const location of LOCATIONS) this.drawSlot(hero, location)
  }
  private drawSlot(hero: Hero, location: (typeof LOCATIONS)[number]) {
    const { zhanFaDB: db } = DB.ins
    const ui = this.ui[`item${location}`]
    ui.visible = db.isShown(hero, location)
    const skill = db.getSlotInfo(hero, location)
    const isOpen = db.isUnlock(location, hero)
    drawPendantSkill(skill, { icon: ui.icon, frame: ui.imgBg, name: ui.txtName })
    ui.imgAdd.visible = isOpen && !skill
    ui.imgLock.visible = !isOpen
    ui.txtLv.text = skill ? String(getTreasureSkill(skill)?.type ?? '') : ''
    ui.gradeLb.text = skill ? '' : isOpen ? '可学习战法' : db.getUnLockStr(location)
    ui.btnHelp.visible = !!skill && db.checkSameTreasureSkillByZhanFaSkillId(hero, skill, location)
    ui.btnHelp.setClickHandler(() => tip(CLASH))
    ui.btnHelp.keepsTaps = true
    ui.imgRed.visible = db.checkSingleRed(hero, location)
    ui.setClickHandler(() => {
      if (!isOpen) return tip(db.getUnLockStr(location))
      if (hero.vo.failureTime) return tip(LENT)
      const slot = { pid: hero.vo.pid, location }
      if (skill) return mvc.open('ZhanFaSkillTip', slot)
      db.removeSingleRed(hero, location)
      mvc.open('ZhanFaStudyView', slot)
    })
  }
}
