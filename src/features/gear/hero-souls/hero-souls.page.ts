import { drawPlace } from '#features/heroes/hero/hero.layout'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { heroOnScreen } from '#play'
import { DB, tip } from '#state'
import { drawSoul, GeneralSoulViewUI } from './hero-souls.layout'
import { PLACES } from './rules'

/** The souls that possess a hero. */
export class GeneralSoulView extends page(GeneralSoulViewUI) {
  override init() {
    super.init()
    this.ui.btnSoul.setClickHandler(() => mvc.open('GeneralSoulMainView'))
    this.ui.oneKeyOn.setClickHandler(() => this.putOn())
    this.ui.oneKeyOff.setClickHandler(() => ModuleMgr.generalSoulModule.onKeyPutOff(DB.ins.roleDB.fighterPid))
  }
  override draw() {
    const hero = heroOnScreen()
    if (!hero) return
    const { generalSoulDB: db } = DB.ins
    const canFill = db.getCanInsertSoulDatas(hero).length > 0
    for (const [i, star] of PLACES.entries()) {
      const place = { pid: hero.vo.pid, slot: i + 1 }
      const ui = this.ui[`item${(i + 1) as 1}`]
      const data = db.soulAt(hero, place.slot)
      const isOpen = hero.vo.stars >= star
      if (data) drawSoul(ui, data, data.star, () => mvc.open('GeneralSoulShowTipsView', { data, type: 1, place }))
      else
        drawPlace(ui, {
          id: 'soul',
          lock: isOpen ? '' : `${star}星解锁`,
          red: isOpen && canFill,
          tap: isOpen ? () => mvc.open('GeneralSoulChangeView', place) : undefined,
        })
    }
    this.ui.btnSoul.showPoint = db.checkRedpoint()
  }
  private putOn() {
    const hero = heroOnScreen()
    const souls = hero ? DB.ins.generalSoulDB.getCanInsertSoulDatas(hero) : []
    if (!hero || !souls.length) return tip('没有可附身的武魂')
    ModuleMgr.generalSoulModule.oneKeyPutOn(
      hero.vo.pid,
      souls.map(({ tableId }) => tableId),
    )
  }
}
