import { page } from '#framework/live'
import { isRed, visit } from '#main/screen/dots'
import { shortTime } from '#main/screen/icons'
import { countdown, spots } from '#play'
import { DB } from '#state'
import { FactionChallengeBoxUI } from './box.layout'

/** In the city stands the same entrance. */
const CITY = 'icon/3100'
/** On the battle field: a sect calls, and for how long. */
export class FactionChallengeBox extends page(FactionChallengeBoxUI) {
  override init() {
    super.init()
    const { btnIcon } = this.ui
    this.ui.touch = 'through'
    btnIcon.iconImg.skin = 'functionIcon_json.mountain-war'
    btnIcon.nameLb.text = '论武'
    btnIcon.timeBox.visible = true
    btnIcon.setClickHandler(() => {
      visit(CITY)
      spots.open(CITY)
    })
  }
  override draw() {
    const { btnIcon } = this.ui
    const { curId, getEndTime } = DB.ins.factionChallengeDB
    btnIcon.visible = curId > 0
    if (!curId) return
    btnIcon.redDot.visible = isRed(CITY)
    countdown(btnIcon.timeLb, getEndTime(), shortTime)
  }
}
