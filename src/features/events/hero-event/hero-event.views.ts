import { MvcConst, mvc } from '#mvc'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { tabWin } from '#windows/tab-win'
import { FighterActStarMainViewUI } from './hero-event.layout'
import { FighterZuHeType } from './hero-event.module'

const db = DB.ins.fighterActStarDB
/** The rules of each page that needs some. */
const HELP: Readonly<Record<number, number>> = {
  [FighterZuHeType.trial]: 307_001,
  [FighterZuHeType.battle]: 307_003,
  [FighterZuHeType.stars]: 307_004,
}
/** They have a head of their own. */
const HEADED = [FighterZuHeType.wish, FighterZuHeType.pass]

/** All pages of the event about one hero. */
export class FighterActStarMainView extends tabWin(FighterActStarMainViewUI, 'hero-event') {
  static NAME = 'FighterActStarMainView'
  static ID = PC.FIGHTERACT_STAR
  override lv = MvcConst.VIEW_LV
  /** Else it would begin before a bare wall. */
  override initialize(page = FighterZuHeType.trial) {
    super.initialize(page)
    const { event, tryRow } = db
    this.setUIRes('newFighterAct_json') // of the discs beside the trial
    if (event) this.setUIRes(`fighterActStar_json.title_${event.activityName}`)
    if (!tryRow || page !== FighterZuHeType.trial) return
    for (const name of ['fighterActStar_bg10.jpg', `role_${tryRow.rid}.png`, `name_${tryRow.name}.png`])
      this.setUIRes(`fighterActStar/bg/${name}`)
  }
  override init() {
    super.init()
    this.ui.tips.setClickHandler(() => mvc.open('TipsShow', HELP[this.type]!))
  }
  override turnTo(type: number) {
    const { mc, stageBox, headBox, tips } = this.ui
    const isStage = type === FighterZuHeType.wish
    stageBox.visible = isStage
    mc.ground = isStage ? 'scene' : 'lacquer'
    super.turnTo(type)
    headBox.visible = !HEADED.includes(type)
    tips.visible = type in HELP
  }
  override draw() {
    super.draw()
    this.ui.titleImg.skin = `fighterActStar_json.title_${db.event?.activityName ?? ''}`
    drawTimeLeft(this.ui.timeLb, DB.ins.activityNewDB.endOf(PC.FIGHTERACT_STAR))
  }
}
