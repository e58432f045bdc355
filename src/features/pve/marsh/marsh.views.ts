import { App, StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { film, flash } from '#cells/films'
import { drawChests, drawRate } from '#cells/goals'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, getFighter } from '#play'
import { set } from '#set'
import { ask, DB, GD, tip } from '#state'
import { ALTAR, MAP, posMap } from './map'
import {
  type Grade as Badge,
  YunMengActViewUI,
  YunMengJiTanViewUI,
  YunMengMainViewUI,
  YunMengMapUI,
  YunMengRoleItemUI,
  YunMengShopViewUI,
  YunMengTaskViewUI,
} from './marsh.layout'
import type { Npc } from './marsh.module'
import { GRADES, type Grade, isEasy, MARSH } from './rules'
import { sail } from './sail'

const db = DB.ins.yunMengDB
const module = ModuleMgr.yunMengModule
const HELP = 902_110
const LOOKS: Record<Grade, { name: string; badge: Badge['badge']; cloth: 0 | 29 | 30 | 31 }> = {
  10: { name: '逃兵', badge: 15, cloth: 0 },
  20: { name: '叛将', badge: 14, cloth: 0 },
  30: { name: '困难', badge: 16, cloth: 31 },
  40: { name: '精英', badge: 18, cloth: 30 },
  50: { name: '噩梦', badge: 17, cloth: 29 },
}
const looksOf = (grade: number) => LOOKS[grade as Grade]
const short = StringUtils.numberToShortString
/** Who of a lineup shows himself. */
const faceOf = ({ pos, monArr }: Npc) => {
  const one = monArr[(pos + 4) % 5] ?? monArr[0]
  return one && getFighter(one.lineupData.key)?.modelId
}

/** Somebody hides here. */
class YunMengMainItem extends YunMengRoleItemUI {
  setData(npc: Npc) {
    const { badge, cloth } = looksOf(npc.diff)
    const easy = isEasy(npc.diff)
    showFigure(this.headBox, faceOf(npc), { dir: GD.ES, size: 1.15, shadow: false })
    this.typeImg2.visible = easy
    this.typeBox.visible = this.resetBtn.visible = !easy
    if (easy) this.typeImg2.skin = `yunMeng_json.yunMeng_img${badge}`
    else {
      this.typeImg1.skin = `yunMeng_json.yunMeng_img${badge}`
      this.typeImg1_1.skin = `yunMeng_json.yunMeng_img${cloth as 29}`
      this.typeLb.text = `战力:${short(npc.fighterVue)}`
    }
    this.resetBtn.gray = !db.resetTimes
    this.resetBtn.setClickHandler(() => this.reset(npc.pos))
    this.clickImg.setClickHandler(() => mvc.open('YunMengActView', npc))
  }
  private reset(pos: number) {
    if (!db.resetTimes) return tip('重置次数不足')
    ask(`是否确认重新刷新该怪物（本周剩余刷新次数：${db.resetTimes})`, { yes: () => module.resetNpc(pos) })
  }
}

const PACE = 500
export class YunMengMainView extends panel(YunMengMainViewUI) {
  static NAME = 'YunMengMainView'
  static ID = MARSH
  override lv = MvcConst.VIEW_LV_1
  private map!: InstanceType<typeof YunMengMapUI>
  private readonly figures = new Map<number, YunMengMainItem>()
  override init() {
    super.init()
    const { ui } = this
    const map = ui.mapPanel.ac(new YunMengMapUI())
    this.map = map
    const area = (x: number, y: number, more: number): [number, number, number, number] => [x, y, MAP.width + more, MAP.height]
    drift(
      map.mistBox,
      { skin: 'weather_json.mist', count: 16, pace: [2, 0], size: [2, 4], alpha: 0.42, area: area(-900, 0, 900) },
      { skin: 'weather_json.crane', count: 6, pace: [5, -1.4], sway: 10, size: [0.8, 1.3], area: area(-200, -100, 400) },
    )
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.altarBtn.setClickHandler(() => mvc.open('YunMengJiTanView'))
    ui.taskBtn.setClickHandler(() => mvc.open('YunMengTaskView'))
    ui.shopBtn.setClickHandler(() => (db.shopInfo.length ? mvc.open('YunMengShopView') : tip('神秘商人尚未现身，击败泽中之敌或可遇见')))
    ui.sweepBtn.setClickHandler(() => this.sweep())
  }
  private sweep() {
    if (!db.getIsCanSweep()) tip('逃兵与叛将已全部肃清')
    else if (!db.info.sweep) tip('战胜任意困难以上的敌人后可扫荡')
    else module.sweep()
  }
  override onOpen() {
    super.onOpen()
    db.onceRed = false
    mvc.send('YUNMENG_DOT')
    this.look(ALTAR, false)
    mvc.on('YUNMENG_MAP_MOVE', this.find, this)
  }
  /** Rows over to whoever of that grade is nearest to the boat. */
  private find(grade: number) {
    const { x, y } = this.map.boatImg
    const far = ({ pos }: Npc) => Math.hypot(posMap[pos]![0] - x, posMap[pos]![1] - y)
    const [found] = db.npcInfo.filter(({ diff }) => diff === grade).sort((a, b) => far(a) - far(b))
    if (!found) return
    const [left = 0, top = 0] = posMap[found.pos]!
    this.look([left + 112, top + 128])
    sail(this.map.boatImg, [left + 60, top + 250])
  }
  private look([x, y]: readonly [number, number], isSmooth = true) {
    const { mapPanel } = this.ui
    const to = (at: number, view: number, most: number) => Math.max(0, Math.min(most - view, at - view / 2))
    const left = to(x, mapPanel.width, MAP.width)
    const top = to(y, mapPanel.height, MAP.height)
    if (!isSmooth) return mapPanel.scrollTo(left, top)
    Tween.get(mapPanel.hScrollBar).to({ value: left }, PACE)
    Tween.get(mapPanel.vScrollBar).to({ value: top }, PACE)
  }
  override draw() {
    const { ui, map, figures } = this
    const all = db.npcInfo
    for (const [pos, figure] of figures)
      if (!all.some((npc) => npc.pos === pos)) {
        figure.destroy()
        figures.delete(pos)
      }
    for (const npc of all) {
      const [x = 0, y = 0] = posMap[npc.pos] ?? []
      const figure = figures.get(npc.pos) ?? map.npcBox.ac(set(new YunMengMainItem(), { x, y }))
      figures.set(npc.pos, figure)
      figure.setData(npc)
    }
    ui.tabList.dataSource = GRADES.map((grade): Badge => {
      const count = db.countOf(grade)
      const { name, badge } = looksOf(grade)
      return {
        badge,
        label: `${name} (剩余:<font color=#6dc9a4>${count}</font>)`,
        tap: () => count && mvc.send('YUNMENG_MAP_MOVE', grade),
      }
    })
    ui.altarBtn.showPoint = db.getJiTanRed()
    ui.taskBtn.showPoint = db.getTaskRed()
    ui.sweepBtn.gray = !db.info.sweep || !db.getIsCanSweep()
  }
}

/** Who waits there, and what he guards. */
export class YunMengActView extends panel(YunMengActViewUI)<Npc> {
  static NAME = 'YunMengActView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.actBtn.setClickHandler(() => {
      const { pos } = this.param
      this.close()
      module.toFight(pos)
    })
  }
  override draw() {
    const { ui } = this
    const npc = db.at(this.param.pos)
    if (!npc) return this.close() // beaten, or the week is over
    ui.titleLabel.text = looksOf(npc.diff).name.split('').join(' ')
    showFigure(ui.roleBox, faceOf(npc), { dir: GD.ES, size: 1.4 })
    ui.actNumLb.text = `战力：${short(npc.fighterVue)}`
    ui.roleList.dataSource = npc.monArr
    ui.rewardList.dataSource = npc.awdList
  }
}

const AWAKENING = 700
export class YunMengJiTanView extends panel(YunMengJiTanViewUI) {
  static NAME = 'YunMengJiTanView'
  override layer = MvcConst.TIP_LAYER
  private waking = 0
  override init() {
    super.init()
    const { ui } = this
    ui.boneBox.ac(new DBPlayer('UI_ymz_1', 0, true))
    film(ui.effectBox1, 'spirits', 'UI_2040_1', { scale: 1.6 })
    ui.actBtn.setClickHandler(() => this.wake())
  }
  private wake() {
    if (!db.getJiTanRed()) return tip('云梦祭坛能量不足')
    if (this.waking) return
    flash(this.ui.effectBox2, 'UI_2040_2', { scale: 2 })
    this.waking = App.timer.doOnce(AWAKENING, () => {
      this.waking = 0
      module.clickJiTan()
    })
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.waking)
    this.waking = 0
  }
  override draw() {
    const { ui } = this
    const { curJiFen, maxJiFen } = db.jiTanInfo
    ui.list.dataSource = db.spirits
    drawRate(ui, curJiFen, maxJiFen)
    ui.actBtn.gray = !db.getJiTanRed()
    ui.actBtn.showPoint = db.getJiTanRed()
  }
}

/** She is gone at midnight, and what she sells with her. */
export class YunMengShopView extends panel(YunMengShopViewUI) {
  static NAME = 'YunMengShopView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.tipsLb.text = '妾身每天出售<font color = #6dc9a4>神秘商品</font>哦!'
  }
  override onOpen() {
    super.onOpen()
    db.isNeedShop = false
  }
  override draw() {
    const { serverTimeDB } = DB.ins
    const end = Math.floor(serverTimeDB.getZeroTime() / 1000)
    if (!db.shopInfo.length || end <= serverTimeDB.nowServerSecond) return this.close()
    countdown(this.ui.timeLb, end, (left) => `消失倒计时：<font color='#7aefc0'>${TimeUtils.format5(left)}</font>`)
    this.ui.list.dataSource = db.shopInfo
  }
}

export class YunMengTaskView extends panel(YunMengTaskViewUI) {
  static NAME = 'YunMengTaskView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const { activeNum } = db.info
    const monday = DB.ins.serverTimeDB.getTimeSampByWeek2(1, 0)
    countdown(ui.timeLb, monday, (left) => `重置倒计时：${TimeUtils.format4(left)}`)
    ui.jiFen.text = String(activeNum)
    drawChests(ui, activeNum, db.boxInfo)
    ui.list.dataSource = db.taskInfo.sort((a, b) => Number(b.state === 'take') - Number(a.state === 'take'))
  }
}
