import { headOf } from '#cells/head-cell'
import { drawMedal } from '#cells/medal'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { runningEvent } from '#play'
import { DB, MainTab, PC } from '#state'
import { placesText } from '#state/texts'
import { drawTimeLeft } from '#windows/prize-win'
import { LevelSpeedViewUI } from './level-race.layout'
import { Racers } from './racers'

const db = DB.ins.levelRaceDB

export class LevelSpeedView extends page(LevelSpeedViewUI) {
  override init() {
    super.init()
    const { raceBox, goBtn } = this.ui
    raceBox.ac(new Racers(raceBox.width, raceBox.height))
    goBtn.setClickHandler(() => {
      mvc.closeView('TimePackageMainView')
      mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD)
      mvc.send('ATTACK_CHECKPOINT')
    })
  }
  override onTabOpen() {
    super.onTabOpen()
    mvc.on('LEVELSPEED_RED', this.look, this)
    this.look()
    ModuleMgr.levelRaceModule.getInfo()
  }
  override onTabClose() {
    super.onTabClose()
    mvc.off('LEVELSPEED_RED', this.look, this)
  }
  private look() {
    ModuleMgr.levelRaceModule.look()
  }
  override draw() {
    const { ui } = this
    const { rank, stage, items } = db.own
    const { playerInfo, leadDB } = DB.ins
    const { title, wearHeadFrame } = leadDB?.titleInfo ?? {}
    const head = headOf(ui.myItem)
    drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(PC.LEVEL_SPEED))
    ui.desLb.text = runningEvent(PC.LEVEL_SPEED)?.desc ?? ''
    ui.list.dataSource = db.getPlaces()
    drawMedal(ui.imgIcon, ui.rankTxt, rank, rank ? placesText(rank) : '未上榜')
    head.setDateByHead(playerInfo.head, 0, title, 0.5)
    head.showFrame(wearHeadFrame ?? 0)
    ui.nameTxt.text = playerInfo.name
    ui.desTxt.text = stage || '尚未通关'
    ui.rewardList.dataSource = [...items]
  }
}
