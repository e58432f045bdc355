import { App } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { film, flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { bob } from '#cells/lively'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { SALES } from '#features/commerce/vip/vip.module'
import { panel } from '#framework/live'
import { GRADES } from '#framework/pictures'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, pay, setButton, tellItem } from '#play'
import { set } from '#set'
import { DB, GD, PC, tip } from '#state'
import { drawPiece, FILM } from './pieces.views'
import { ThreeKAutoViewUI, ThreeKLevelViewUI, ThreeKViewUI } from './three-kingdoms.layout'
import { WANTED } from './three-kingdoms.store'
import { getThreeKEquip, getThreeKShowQuality, type LevelRow, qualities } from './three-kingdoms.tables'

/** The tent sets the style in which all others stand. */
const TENT = 7
const PLAIN = '1000'
const ICONS = [3, 4, 5, 6, 7, 8, 9, 10, 11] as const
const FIGURES = [1, 2] as const
/** A page takes so long to turn. */
const TURNING = 700
/** The open book, and all that was found in it. */
export class ThreeKView extends panel(ThreeKViewUI) {
  static NAME = 'ThreeKView'
  static ID = PC.THREEK_STEP2
  override lv = MvcConst.VIEW_LV
  override currencyDisplayId = 25
  private isTurning = false
  override init() {
    super.init()
    const { ui } = this
    const { threeKModule: module } = ModuleMgr
    const { threeKDB: db } = DB.ins
    ModuleMgr.guideModule?.callFun?.()
    ui.imgBook.guide = '点击三国志'
    ui.imgBook.setClickHandler(() => (db.autoDraw ? module.stop() : module.draw()))
    ui.btnLv.setClickHandler(() => mvc.open('ThreeKLevelView'))
    ui.btnAuto.setClickHandler(() => {
      if (db.autoDraw) return module.stop()
      if ((db.secondMsg?.level ?? 0) < db.autoFrom) return tip(`三国志${db.autoFrom}级时可进行自动翻`)
      mvc.open('ThreeKAutoView')
    })
    ui.btnTQ.setClickHandler(() => {
      DB.ins.newrechargeDB.giftOpen = true
      ModuleMgr.vipModule?.askVipView(SALES.cards)
    })
    ui.btnBattlePass.setClickHandler(() => mvc.open('ThreeKBattlePassView'))
    ui.upLvlCostBox.setClickHandler(() => mvc.open('ItemWayWin', db.pagePrice().id))
    ui.equipCell.setClickHandler(() => module.draw()) // shows what waits
    bob([ui.equipCell], 7)
    for (const slot of [...FIGURES, ...ICONS])
      ui[`equipShowItem${slot}`].setClickHandler(() => db.getEquipByType2(slot) && mvc.open('ThreeKEquipView', { slot }))
  }
  override onOpen() {
    ModuleMgr.threeKModule.draws.play = ({ quality }, end) => this.turn(quality, end)
    super.onOpen()
    mvc.closeView('ThreeKTaskView') // it has led here
    ModuleMgr.threeKModule.requestSecondStageInfo()
    if (DB.ins.threeKDB.pending) ModuleMgr.threeKModule.draw() // shows what waits
  }
  override onClose() {
    super.onClose()
    ModuleMgr.threeKModule.draws.close()
    ModuleMgr.threeKModule.stop()
  }
  private turn(quality: number, end: () => void) {
    this.isTurning = true
    const grade = DB.ins.threeKDB.gradeOf({ quality })
    flash(this.ui.effBook, `threeK_${grade < 40 ? 2 : grade < 60 ? 3 : 4}`)
    this.draw()
    const key = App.timer.doOnce(TURNING, end)
    return () => {
      this.isTurning = false
      App.timer.clearTimer(key)
    }
  }

  override draw() {
    const { ui } = this
    const { threeKDB: db } = DB.ins
    const { secondMsg } = db
    if (!secondMsg) return
    ui.txtLv.text = `三国志 ${secondMsg.level}级`
    countdown(ui.txtUping, secondMsg.nextLevelUpTime, (left) => `升级中 ${this.clock(left)}`)
    ui.btnLv.showPoint = db.checkLevelupRed()
    ui.txtFightValue1.value = db.getFighterPower()
    this.drawOffers()
    this.drawPieces()
    this.drawBook()
    this.drawTask()
  }
  private clock = (left: number) => `${Math.floor(left / 60)}:${String(left % 60).padStart(2, '0')}`
  private drawOffers() {
    const { btnTQ, btnBattlePass } = this.ui
    const { battlePassDB } = DB.ins
    const isSold = DB.ins.showActivity()
    const hasPass =
      !!battlePassDB?.infoMap.get(PASS.records) && DB.ins.isOpenFunc(PC.THREEK_BATTLE) && !battlePassDB.checkAllIsReceived(PASS.records)
    btnTQ.visible = isSold && !!ModuleMgr.vipModule
    btnBattlePass.visible = isSold && hasPass
    btnBattlePass.showPoint = hasPass && DB.ins.threeKDB.checkPassRed()
  }
  private drawPieces() {
    const { ui } = this
    const { threeKDB: db } = DB.ins
    const tent = db.getEquipByType2(TENT)
    const [style] = (tent && getThreeKShowQuality(tent.id, tent.quality)?.show.split('_')) || [PLAIN]
    for (const slot of ICONS) {
      const part = ui[`equipShowItem${slot}`]
      const piece = db.getEquipByType2(slot)
      const look = piece && db.lookOf(piece)
      part.emptyImg.visible = !look
      part.imgStage.visible = part.icon.visible = !!look
      film(part.effBox, 'look', look?.type1 === FILM ? look.res : '')
      if (!piece || !look) continue
      part.imgStage.skin = `threeK/show/${style}_${piece.quality / 10}.png`
      part.icon.skin = look.type1 === FILM ? '' : ImgUrlUtil.getItemIcon(look.icon)
    }
    for (const slot of FIGURES) {
      const part = ui[`equipShowItem${slot}`]
      const piece = db.getEquipByType2(slot)
      const look = piece && db.lookOf(piece)
      part.imgStage.visible = !!look
      part.emptyBox.visible = !look
      part.emptyLb.text = slot === 1 ? '将影未得' : '亲兵未得'
      showFigure(part.roleBox, look?.res, { dir: GD.ES, size: 1.45, shadow: false })
    }
  }
  private drawBook() {
    const { ui, isTurning } = this
    const { threeKDB: db } = DB.ins
    const { pending } = db
    ui.imgBook.skin = pending || isTurning ? 'records/book/open.png' : 'records/book/close.png'
    const grade = pending && !isTurning ? Math.min(60, db.gradeOf(pending)) : 0
    film(ui.effBook, 'waiting', grade ? `threeK_${grade}` : '')
    ui.equipCell.visible = !!pending && !isTurning && !db.autoDraw
    if (ui.equipCell.visible) drawPiece(ui.equipCell, pending)
    ui.btnAuto.label = db.autoDraw ? '停 止' : '自 动'
    new CostItem2(ui.upLvlCostBox).setData([db.pagePrice()])
  }
  private drawTask() {
    const { ui } = this
    const task = DB.ins.threeKDB.getTask()
    ui.boxTaskRect.visible = !!task
    if (!task) return
    const [item] = task.items
    const isOver = task.state === 'done'
    ui.taskRewardBox.visible = !isOver
    drawItem(ui.taskRewardBox, item)
    ui.taskRewardBox.setClickHandler(() => item && tellItem(item))
    ui.txtTaskDesc.text = isOver ? '今日任务已完成' : task.desc
    ui.txtTaskRate.text = isOver ? '' : `${task.value}/${task.target}`
    setButton(ui.taskBtn, task)
  }
}

const percent = ({ rates }: LevelRow, quality: number) => `${(rates[quality] ?? 0) / 100}%`
export class ThreeKLevelView extends panel(ThreeKLevelViewUI) {
  static NAME = 'ThreeKLevelView'
  override currencyDisplayId = -1 // that of the book below
  override draw() {
    const { ui } = this
    const { threeKDB: db } = DB.ins
    const { secondMsg, level, nextLevel } = db
    if (!secondMsg || !level) return
    ui.nowLb.text = `${secondMsg.level}级`
    ui.nextLb.text = nextLevel ? `${secondMsg.level + 1}级` : ''
    ui.arrow.visible = !!nextLevel
    ui.list.dataSource = qualities()
      .filter(({ id: quality }) => level.rates[quality] || nextLevel?.rates[quality])
      .map(({ id: quality, name, qualityS }) => ({
        name,
        color: GRADES[qualityS / 10 - 1] ?? '',
        now: percent(level, quality),
        next: nextLevel ? percent(nextLevel, quality) : '',
      }))
    const isRising = db.isRising()
    const cost = !nextLevel ? [] : isRising ? [db.speedPrice()] : level.cost.slice(0, 1)
    const minutes = Math.ceil(level.time / 60)
    if (isRising) countdown(ui.timeLb, secondMsg.nextLevelUpTime, (left) => `剩余 ${Math.floor(left / 60)}分${left % 60}秒`)
    else {
      countdown(ui.timeLb, 0)
      ui.timeLb.text = nextLevel ? `升级需${minutes}分钟` : ''
    }
    new CostItem2(ui.costBox).setData(cost)
    ui.topLb.visible = !nextLevel
    set(ui.opBtn, { visible: !!nextLevel, label: isRising ? '加 速' : '升 级', showPoint: db.checkLevelupRed() })
    const { requestLevelUp, requestSpeedUp } = ModuleMgr.threeKModule
    ui.opBtn.setClickHandler(() => pay(cost, () => (isRising ? requestSpeedUp(1) : requestLevelUp())))
  }
}

export class ThreeKAutoView extends panel(ThreeKAutoViewUI) {
  static NAME = 'ThreeKAutoView'
  override currencyDisplayId = -1 // that of the book below
  private wanted: Record<number, number> = {}
  override init() {
    super.init()
    const { ui } = this
    const step = (by: number) => () => {
      const all = qualities().map(({ id }) => id)
      const now = all.indexOf(this.wanted[WANTED.quality]!)
      this.choose(WANTED.quality, all[Math.max(0, Math.min(all.length - 1, now + by))]!)
    }
    ui.lessBtn.setClickHandler(step(-1))
    ui.moreBtn.setClickHandler(step(1))
    ui.powerBox.setClickHandler(() => this.choose(WANTED.power, Number(!this.wanted[WANTED.power])))
    ui.bothBox.setClickHandler(() => this.choose(WANTED.both, Number(!this.wanted[WANTED.both])))
    ui.startBtn.setClickHandler(() => {
      this.close()
      ModuleMgr.threeKModule.start()
    })
  }
  override onOpen() {
    const { getAutoConfig } = DB.ins.threeKDB
    this.wanted = Object.fromEntries(Object.values(WANTED).map((key) => [key, getAutoConfig(key)]))
    this.wanted[WANTED.quality] ||= qualities()[0]?.id ?? 0
    super.onOpen()
  }
  private choose(key: number, value: number) {
    this.wanted[key] = value
  }
  override onClose() {
    super.onClose()
    const { getAutoConfig } = DB.ins.threeKDB
    const changed = Object.entries(this.wanted).some(([key, value]) => getAutoConfig(Number(key)) !== value)
    if (changed) ModuleMgr.threeKModule.requestSecondStageUpdateConfig(this.wanted)
  }
  override draw() {
    const { ui, wanted } = this
    const quality = wanted[WANTED.quality] ?? 0
    ui.qualityLb.text = getThreeKEquip(quality)?.name ?? ''
    ui.qualityLb.color = GRADES[DB.ins.threeKDB.gradeOf({ quality }) / 10 - 1] ?? ''
    ui.powerBox.selected = !!wanted[WANTED.power]
    ui.bothBox.visible = !!wanted[WANTED.power]
    ui.bothBox.selected = !!wanted[WANTED.both]
  }
}
