import { drawSkill, getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { drawItem, writeName } from '#cells/draw-item'
import { withPlaces } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { AttributeUtils, attrRows, DB, getGodBeastLing, godBeastLingRows, heaped, tip } from '#state'
import type { HolyBeastLingVo } from './holy-beast.store'
import { HolyBeastRedPoint } from './red-points'
import { itemsOf } from './rules'
import {
  drawStar,
  HolyBeastBagSelViewUI,
  HolyBeastTipsViewUI,
  holyBeastBagViewUI,
  holyBeastBreakRewardViewUI,
  holyBeastIllustratedViewUI,
  holyBeastStarUpViewUI,
} from './spirits.layout'

const { holyBeastDB: db } = DB.ins
const module = () => ModuleMgr.holyBeastModule

/** Spirits that rest: one goes to the place for which the bag was opened, or several are taken apart. */
export class HolyBeastBagView extends panel(holyBeastBagViewUI)<number | undefined> {
  static NAME = 'HolyBeastBagView'
  override init() {
    super.init()
    const { btnGet, btnCancel, btnAuto, btnBreak } = this.ui
    btnGet.setClickHandler(() => db.choose(true))
    btnCancel.setClickHandler(() => db.choose(false))
    btnAuto.setClickHandler(() => mvc.open('HolyBeastBagSelView'))
    btnBreak.setClickHandler(() => (db.chosen.length ? mvc.open('HolyBeastBreakRewardView') : tip('请先选择兽灵')))
  }
  override here() {
    return db.places
  }
  override onOpen(place = 0) {
    db.holyBeastSoltFlag = place
    super.onOpen(place)
  }
  override onClose() {
    super.onClose()
    db.holyBeastSoltFlag = 0 // else a spirit put on later would take the place of another
    db.choose(false)
  }
  override draw() {
    const { ui } = this
    const { resting, holyBeastBreakFlag: breaks } = db
    ui.selBox.visible = breaks
    ui.btnGet.visible = !breaks && resting.length > 0
    ui.noneLb.visible = !resting.length
    const all = resting.map((spirit) => {
      const { configId, lingId: pid, selected: isChosen = false } = spirit
      const pick = () => {
        spirit.selected = !isChosen
      }
      return {
        configId,
        tap: () => mvc.open('HolyBeastTipsView', { itemid: configId, pid }),
        pick: breaks ? { isChosen, tap: pick } : undefined,
      }
    })
    ui.list.dataSource = all.length ? withPlaces(ui.list, all) : []
  }
}
/** Rarer ones are chosen one by one. */
const QUICK = 40
/** Chooses all resting spirits of some grades, and none of the others. */
export class HolyBeastBagSelView extends panel(HolyBeastBagSelViewUI) {
  static NAME = 'HolyBeastBagSelView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { q30, q40, btnGo } = this.ui
    btnGo.setClickHandler(() => {
      const grades = [q30.selected && 30, q40.selected && 40]
      for (const spirit of db.resting) {
        const { quality = 0 } = getGodBeastLing(spirit.configId) ?? {}
        if (quality <= QUICK) spirit.selected = grades.includes(quality)
      }
      this.close()
      mvc.send('HOLY_BEAST_COLOR_SET')
    })
  }
}
/** What the chosen ones leave. */
export class HolyBeastBreakRewardView extends panel(holyBeastBreakRewardViewUI) {
  static NAME = 'HolyBeastBreakRewardView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => {
      if (db.chosen.length) module().holyBeastBreak(db.chosen.map(({ lingId }) => lingId))
      this.close()
    })
  }
  override draw() {
    this.ui.list.dataSource = heaped(db.chosen.flatMap(({ configId }) => getGodBeastLing(configId)?.resolve ?? []))
  }
}

/** Every kind of spirit: as it hatches, and at its best. */
export class HolyBeastIllustratedView extends panel(holyBeastIllustratedViewUI) {
  static NAME = 'HolyBeastIllustratedView'
  override draw() {
    const { tabBtn, list } = this.ui
    const isBest = tabBtn.selectedIndex === 1
    const rows = godBeastLingRows()
    const risen = new Set(rows.map(({ nextStar }) => Number(nextStar)))
    list.dataSource = rows
      .filter(({ id, nextStar }) => (isBest ? !nextStar : !risen.has(id)))
      .map(({ id }) => ({ configId: id, tap: () => mvc.open('HolyBeastTipsView', { itemid: id }) }))
  }
}

/** A spirit, or only its kind, and what can be done with it. */
export class HolyBeastTipsView extends panel(HolyBeastTipsViewUI)<{ itemid: number; pid?: number; show?: boolean }> {
  static NAME = 'HolyBeastTipsView'
  override layer = MvcConst.TOP_LAYER
  override here() {
    return db.places
  }
  override draw() {
    const { ui, param } = this
    const { itemid, pid = 0, show = true } = param
    const spirit = db.getLingVoByPid(pid)
    const row = getGodBeastLing(spirit?.configId ?? itemid)
    if (!row) return this.close()
    drawItem(ui.item, { id: row.id, num: 1 })
    writeName(ui.nameLb, row.id)
    ui.stateLb.text = spirit?.wearPos ? '已入驻' : spirit ? '空闲中' : '兽灵'
    ui.skillLb.text = `兽灵技能：${getSkillNew(row.skill)?.name ?? ''}`
    drawSkill(row.skill, undefined, undefined, ui.skillDesc)
    ui.attrLb.text = `主动加成：${AttributeUtils.attributeToString(itemsOf(row.baseAttr), ' ')}`
    ui.attrPLb.text = `被动加成：${AttributeUtils.attributeToString(itemsOf(row.passivenessAttr), ' ')}`
    ui.btnBox.visible = show && !!spirit
    if (spirit) this.offer(spirit, !!row.nextStar)
  }
  private offer(spirit: HolyBeastLingVo, canRise: boolean) {
    const { btnOff, btnOn, btnUp } = this.ui
    const { lingId, wearPos } = spirit
    btnOff.visible = wearPos > 0
    btnOn.label = wearPos ? '更 换' : '入 驻'
    btnUp.visible = canRise
    btnUp.showPoint = HolyBeastRedPoint.checkStarUpPoint(lingId)
    btnOff.setClickHandler(() => module().holyBeastUpOrDown(lingId, 0))
    btnUp.setClickHandler(() => mvc.open('HolyBeastStarUpView', spirit))
    btnOn.setClickHandler(() => {
      if (wearPos) {
        this.close()
        return mvc.open('HolyBeastBagView', wearPos)
      }
      const place = db.freePlace()
      if (place) module().holyBeastUpOrDown(lingId, place)
      else tip('没有空闲的兽灵槽')
    })
  }
}
export class HolyBeastStarUpView extends panel(holyBeastStarUpViewUI)<HolyBeastLingVo> {
  static NAME = 'HolyBeastStarUpView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param } = this
    const spirit = db.getLingVoByPid(param.lingId)
    const row = getGodBeastLing(spirit?.configId ?? 0)
    const next = getGodBeastLing(row?.nextStar ?? 0)
    if (!spirit || !row || !next) return this.close()
    drawStar(ui.hbItem1, row)
    drawStar(ui.hbItem2, next)
    ui.attr1.dataSource = attrRows(itemsOf(row.baseAttr), itemsOf(next.baseAttr))
    ui.attrP1.dataSource = attrRows(itemsOf(row.passivenessAttr), itemsOf(next.passivenessAttr))
    const cost = db.starCost(spirit) ?? []
    new CostItem2(ui.cost).setData(cost)
    ui.btnGo.showPoint = !shortOf(cost)
    ui.btnGo.setClickHandler(() =>
      pay(cost, () => {
        module().holyBeastStarUp(spirit.lingId)
        this.close()
      }),
    )
  }
}
