import { StringUtils, TimeUtils } from '#base'
import { getNpcNew, picturesOf } from '#battle/battle.tables'
import { heroQuality } from '#cells/cards'
import { cover } from '#cells/cover'
import { type Drift, drift } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { Image } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, GlobalFuc, getFighter } from '#play'
import { set } from '#set'
import { DB, PC, tip } from '#state'
import { FactionChallengeMainViewUI, FactionChallengeOpenViewUI } from './eight-sects.layout'
import { type Challenge, getEightSects } from './eight-sects.store'
import { openGate } from './gate'
import { FactionChallengeDetailViewUI, FactionChallengeVideoViewUI } from './windows.layout'

const db = DB.ins.factionChallengeDB
const module = ModuleMgr.factionChallengeModule
const CLOUDS: Drift = { skin: 'weather_json.cloud', count: 6, pace: [1.2, 0], size: [0.7, 1.4], alpha: 0.7, area: [-220, 120, 1160, 500] }
const LIGHTS: Drift = {
  skin: 'weather_json.firefly',
  count: 16,
  pace: [0.4, -1.4],
  sway: 26,
  size: [0.5, 1],
  area: [-60, 420, 840, 700],
}
/** How somebody looks, be he a hero or one of the sects' own. */
const looksOf = (id: number) => {
  const { camp = 1, name = getNpcNew(id)?.name ?? '' } = getFighter(id) ?? {}
  return { picture: picturesOf(id).portrait, camp, name }
}
/** The grade of somebody's frame. */
const gradeOf = (stars: number) => heroQuality(stars) / 10 - 1
const titleOf = (sect: number) => `factionChallenge_json.fc_imgTitle_${sect}` as const

/** The sect's mountain, and its elders one after the other. */
export class FactionChallengeMainView extends panel(FactionChallengeMainViewUI) {
  static NAME = 'FactionChallengeMainView'
  static ID = PC.FACTION
  override lv = MvcConst.VIEW_LV_1
  private readonly figure = new Image('')
  private shown = 1
  /** Who came next when the screen turned to him by itself. */
  private reached = 0
  override initialize() {
    super.initialize()
    if (db.row) this.swapUIRes('factionChallenge/bg/sect1.jpg', `factionChallenge/bg/sect${db.row.sect}.jpg`)
  }
  override init() {
    super.init()
    const { ui } = this
    drift(ui.airBox, (db.row?.sect ?? 1) % 2 ? CLOUDS : LIGHTS)
    ui.roleBox.ac(this.figure)
    ui.list.selectHandler = (index) => {
      this.shown = index + 1
    }
    ui.btnGo.setClickHandler(() => {
      if (db.isOver()) tip('本期已全部通关')
      else if (this.shown > db.next) tip('请先通过前面的关卡')
      else if (this.shown < db.next) tip('已通关')
      else module.sendChallenge(this.shown)
    })
    ui.btnDetail.setClickHandler(() => mvc.open('FactionChallengeDetailView', this.shown))
    ui.btnVideo.setClickHandler(() => {
      const info = db.getInfo()
      if (info) mvc.open('FactionChallengeVideoView', info)
    })
  }
  override onOpen() {
    this.reached = 0
    this.turn()
    super.onOpen()
    mvc.on('FACTION_INFO', this.goOn, this)
    module.sendInfo()
  }
  /** To whoever comes next, once somebody is beaten. Until then the player goes on looking at the one he has chosen. */
  private turn() {
    if (db.next === this.reached) return
    this.reached = db.next
    this.shown = Math.max(1, Math.min(db.next, db.stages.length))
  }
  private goOn() {
    if (!db.curId) return this.close()
    this.turn()
  }
  override draw() {
    const { ui } = this
    const { row, stages, next } = db
    const stage = stages[this.shown - 1]
    if (!row || !stage) return
    ui.bgImg.skin = `factionChallenge/bg/sect${row.sect}.jpg`
    cover(ui.bgImg)
    ui.imgName.skin = titleOf(row.sect)
    countdown(ui.txtTime, db.getEndTime(), (left) => `剩余时间：${TimeUtils.format4(left)}`)
    const { picture, name } = looksOf(stage.img)
    set(this.figure, { skin: `figure/${picture}.png`, width: 440, height: 418 })
    ui.roleName.text = name
    ui.list.dataSource = stages.map(({ id, img, battle }) => {
      const stars = Number(holdersOf(battle)[0]?.valueStr)
      return { sid: id, head: looksOf(img).picture, grade: gradeOf(stars), stars, isBeaten: id < next }
    })
    ui.list.selectedIndex = this.shown - 1
    ui.rewardList.dataSource = stage.reward2
    ui.txtTips.text = this.shown < next ? '已经通关' : '首胜可得'
    ui.btnGo.gray = this.shown !== next
  }
}

export class FactionChallengeOpenView extends panel(FactionChallengeOpenViewUI) {
  static NAME = 'FactionChallengeOpenView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      mvc.open('FactionChallengeMainView')
      this.close()
    })
    openGate(this.ui.leaf1, this.ui.leaf2)
  }
  override draw() {
    this.ui.imgName.skin = titleOf(db.row?.sect ?? 1)
    this.ui.list.dataSource = GlobalFuc.showReward2(db.row?.reward1, false)
  }
}

export class FactionChallengeDetailView extends panel(FactionChallengeDetailViewUI)<number> {
  static NAME = 'FactionChallengeDetailView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const { battle = 0, reward2 = [] } = db.stages[this.param - 1] ?? {}
    ui.roleList.dataSource = holdersOf(battle).map(({ key, value: level, valueStr }) => {
      const { picture: head, camp } = looksOf(key)
      const stars = Number(valueStr)
      return { head, camp, grade: gradeOf(stars), stars, level }
    })
    ui.rewardList.dataSource = reward2
  }
}

const REPLAYS = 11
/** How others have come through. */
export class FactionChallengeVideoView extends panel(FactionChallengeVideoViewUI)<Challenge> {
  static NAME = 'FactionChallengeVideoView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui, param: of } = this
    for (const n of [1, 2] as const) {
      const pid = of[`pid_s_${n}`]
      const who = of[`name_s_${n}`]
      const report = of[`battle_s_${n}`]
      const head = ui[`head${n}`]
      const play = ui[`play${n}`]
      ui[`none${n}`].visible = ui[`nobody${n}`].visible = !pid
      head.visible = !!pid
      ui[`name${n}`].text = pid ? who : ''
      ui[`power${n}`].text = pid ? `战力：${StringUtils.numberToShortString(of[`fv_s_${n}`])}` : ''
      headOf(head).setDateByHead(of[`head_s_${n}`], pid)
      play.gray = !report
      play.setClickHandler(() => {
        if (!report) return tip('暂无录像')
        db.battleName = [who, getEightSects(of.id)?.name1 ?? '']
        ModuleMgr.battleNewModule.requestReplayBattle(REPLAYS, report)
        this.close()
      })
    }
  }
}
