import { App, TimeUtils } from '#base'
import { getGodBeastDress, godBeastDressRows } from '#battle/battle.tables'
import { drawSkill, getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { drawItem, writeName } from '#cells/draw-item'
import { flash } from '#cells/films'
import { NumberStep } from '#cells/number-step'
import { drawRaise } from '#cells/raise'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { AttributeUtils, attrRows, DB, factorText, getGodBeastLing, godBeastLingRows, heaped, PC, priceIn, tip } from '#state'
import { cardWin } from '#windows/card-win'
import { tabWin } from '#windows/tab-win'
import * as layouts from './holy-beast.layout'
import { drawEgg, drawOrder, drawTalent, type Slot } from './holy-beast.layout'
import type { HolyBeastLingVo } from './holy-beast.store'
import { getGodBeastLingHatch, getGodBeastLv, godBeastLingHatchRows } from './holy-beast.tables'
import { HolyBeastRedPoint } from './red-points'
import { BY, EGGS_CARD, FACTOR, HASTE, hastePrice, itemsOf, spiritGains } from './rules'

const db = () => DB.ins.holyBeastDB
const module = () => ModuleMgr.holyBeastModule
const [HATCHING, BEAST] = [0, 1]

export class HolyBeastMainView extends tabWin(layouts.HolyBeastMainViewUI, 'beast', [0, 1, 2]) {
  static NAME = 'HolyBeastMainView'
  static ID = PC.HOLY_BEAST
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    mvc.on('SHOW_HB_BREAK_EFF', this.celebrate)
  }
  private celebrate = () => void (this.isOpen && flash(this.ui.effBox, 'SS_tp', { scale: 2 }))
  override onOpen(param?: unknown) {
    super.onOpen(typeof param === 'number' ? param : HolyBeastRedPoint.checkHatchPoint() ? HATCHING : BEAST)
  }
  override onDestroy() {
    mvc.off('SHOW_HB_BREAK_EFF', this.celebrate)
    super.onDestroy()
  }
}

export class HolyBeastHatchTab extends page(layouts.HolyBeastHatchTabUI) {
  override init() {
    super.init()
    this.ui.btnBook.setClickHandler(() => mvc.open('HolyBeastIllustratedView'))
    this.ui.btnGo.setClickHandler(() => openBag(0))
    this.ui.btnPrivilege.setClickHandler(() => mvc.open('HolyBeastPrivilegeView'))
  }
  override draw() {
    const { egg1, egg2, egg3 } = this.ui
    const now = DB.ins.serverTimeDB.nowServerSecond
    for (const [i, ui] of [egg1, egg2, egg3].entries()) {
      const place = i + 1
      const { itemId, endTime } = db().holyBeastInfo?.eggs[i] ?? { itemId: 0, endTime: 0 }
      const isOpen = itemId > 0 || db().isNestOpen(place)
      const isReady = itemId > 0 && endTime <= now
      drawEgg(ui, {
        ...{ itemId, endTime, isOpen, isReady },
        label: isReady ? '收 取' : itemId ? '加 速' : '孵 化',
        tap: () => {
          if (isReady) module().holyBeastHatchEnd(place)
          else if (itemId) hurry(place, endTime)
          else if (isOpen) mvc.open('HolyBeastHatchSelView', place)
          else mvc.open('HolyBeastPrivilegeView')
        },
      })
    }
  }
}
export class HolyBeastPrivilegeView extends cardWin('孵化特权', EGGS_CARD) {
  static NAME = 'HolyBeastPrivilegeView'
}
const hurry = (place: number, endTime: number) => {
  const price = hastePrice(factorText(FACTOR.hour), endTime - DB.ins.serverTimeDB.nowServerSecond)
  pay([price], () => module().holyBeastHatchSpeed(place), { ask: `是否花费${price.num}玉币，立即完成孵化？` })
}
/** For a place, or to look at. */
const openBag = (place: number) => {
  db().holyBeastSoltFlag = place
  mvc.open('HolyBeastBagView')
}
const slotsOf = (places: readonly number[]): Slot[] =>
  places.map((place) => {
    const spirit = db().getLingDataBySolt(place)
    const lock = db().lockOf(place)
    return {
      ...{ spirit, lock },
      red: !!spirit && HolyBeastRedPoint.checkStarUpPoint(spirit.lingId),
      tap: () => {
        if (lock) return tip(`神兽${lock}阶解锁`)
        if (!spirit) return openBag(place)
        db().holyBeastSoltFlag = place
        mvc.open('HolyBeastTipsView', { itemid: spirit.configId, pid: spirit.lingId })
      },
    }
  })

export class HolyBeastShowTab1 extends page(layouts.HolyBeastShowTab1UI) {
  override init() {
    super.init()
    const { btnSkin, btnDan, btnSkill, btnOrder } = this.ui
    btnSkin.setClickHandler(() => mvc.open('HolyBeastSkinView'))
    btnDan.setClickHandler(() => mvc.open('HolyBeastUpView'))
    btnSkill.setClickHandler(() => mvc.open('HolyBeastSkillTipsView'))
    btnOrder.setClickHandler(() => mvc.open('HolyBeastSkillChangeView'))
  }
  override draw() {
    const { ui } = this
    const { holyBeastInfo: info, step } = db()
    if (!info) return
    const { name = '', bone = 'azure' } = getGodBeastDress(db().getWearSkin()?.dressId ?? 0) ?? {}
    ui.nameLb.text = `${name} ${info.stage}阶${info.level}级`
    ui.iconImg.skin = `holyBeast/${bone}.png`
    ui.btnSkin.showPoint = HolyBeastRedPoint.checkSkinPoint()
    ui.btnDan.showPoint = HolyBeastRedPoint.checkDanUpPoint()
    ui.btnSkill.showPoint = HolyBeastRedPoint.checkSkillUpPoint()
    ui.slots.dataSource = slotsOf([1, 2, 3])
    const now = getGodBeastLv(info.level)?.attr ?? []
    drawRaise(ui.raise, {
      of: 'beast',
      now,
      next: step && (step.breaks ? now : getGodBeastLv(info.level + 1)?.attr),
      cost: step?.cost,
      label: step?.breaks ? '突 破' : '升 级',
      send: () => module().holyBeastLevelUp(),
    })
  }
}
export class HolyBeastShowTab2 extends page(layouts.HolyBeastShowTab2UI) {
  override init() {
    super.init()
    this.ui.btnBag.setClickHandler(() => openBag(0))
  }
  override draw() {
    const { ui } = this
    const gains = heaped(
      db()
        .getAllLing()
        .flatMap(({ configId, wearPos }) => {
          const row = getGodBeastLing(configId)
          return row ? spiritGains(row, wearPos) : []
        }),
    )
    ui.slots.dataSource = slotsOf([4, 5, 6])
    ui.gains.dataSource = gains
    ui.noneLb.visible = !gains.length
  }
}

export class HolyBeastHatchSelView extends panel(layouts.HolyBeastHatchSelViewUI)<number> {
  static NAME = 'HolyBeastHatchSelView'
  override isClickBlank = true
  private chosen = 0
  override onOpen(place: number) {
    const rows = godBeastLingHatchRows()
    this.chosen = (rows.find(({ id }) => DB.ins.bagDB.getItemNumById(id)) ?? rows[0])?.id ?? 0
    super.onOpen(place)
  }
  override draw() {
    const { ui, chosen } = this
    ui.list.dataSource = godBeastLingHatchRows().map(({ id }) => ({
      id,
      has: DB.ins.bagDB.getItemNumById(id),
      isChosen: id === chosen,
      tap: () => {
        this.chosen = id
        this.draw()
      },
    }))
    const { time = 0, desc = '' } = getGodBeastLingHatch(chosen) ?? {}
    ui.timeLb.text = `孵化时间：${TimeUtils.format5(Math.max(0, time - (DB.ins.vipRight(HASTE) || 0)))}`
    ui.desc.text = desc
    ui.btnGo.setClickHandler(() =>
      pay([{ id: chosen, num: 1 }], () => {
        DB.ins.serverTimeDB.refreshTimer()
        module().holyBeastHatch(this.param, chosen)
        this.close()
      }),
    )
  }
}

export class HolyBeastUpView extends panel(layouts.HolyBeastUpViewUI) {
  static NAME = 'HolyBeastUpView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV
  override isClickBlank = true
  private count!: NumberStep
  override init() {
    super.init()
    this.count = new NumberStep(this.ui.numberStep)
    this.count.MinNum = 0
    this.count.maxTip = '已达到最大选择数量'
    this.ui.btnGo.setClickHandler(() => this.drink())
  }
  override onOpen() {
    const { one, used, most } = db().elixir
    this.count.MaxNum = Math.min(Math.max(most - used, 1), Math.max(Math.floor(DB.ins.bagDB.getItemNumById(one.id) / one.num), 1))
    this.count.setValue(0)
    super.onOpen()
  }
  override draw() {
    const { ui } = this
    const { one, used, most, gains } = db().elixir
    const uses = this.count.getValue()
    drawItem(ui.item, one)
    ui.gains.dataSource = gains
    ui.nullTips.visible = !gains.length
    ui.lvTips.text = `升灵上限：${used + uses}/${most}`
    ui.numLabel.text = `${DB.ins.bagDB.getItemNumById(one.id)}/${uses * one.num}`
  }
  private drink() {
    const { one, used, most } = db().elixir
    const uses = this.count.getValue()
    if (!uses) return
    if (!shortOf([one], uses) && used + uses > most) return tip('已达使用上限')
    pay([{ ...one, num: one.num * uses }], () => {
      module().holyBeastUp(uses)
      this.close()
    })
  }
}

export class HolyBeastStarUpView extends panel(layouts.HolyBeastStarUpViewUI)<HolyBeastLingVo> {
  static NAME = 'HolyBeastStarUpView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV
  override isClickBlank = true
  override draw() {
    const { ui, param } = this
    const spirit = db().getLingVoByPid(param.lingId)
    const row = getGodBeastLing(spirit?.configId ?? 0)
    const next = getGodBeastLing(row?.nextStar ?? 0)
    if (!spirit || !row || !next) return this.close()
    for (const [one, item, name, desc] of [
      [row, ui.hbItem1, ui.name1, ui.desc1],
      [next, ui.hbItem2, ui.name2, ui.desc2],
    ] as const) {
      drawItem(item, { id: one.id, num: 1 })
      writeName(name, one.id)
      drawSkill(one.skill, undefined, undefined, desc)
    }
    ui.attr1.dataSource = attrRows(itemsOf(row.baseAttr), itemsOf(next.baseAttr))
    ui.attrP1.dataSource = attrRows(itemsOf(row.passivenessAttr), itemsOf(next.passivenessAttr))
    const costs = db().starCost(spirit) ?? []
    const short = costs.findLast(({ has, num }) => has < num)
    ui.costs.dataSource = costs
    ui.btnGo.showPoint = !short
    ui.btnGo.setClickHandler(() => {
      if (short) return mvc.open('ItemWayWin', short.id)
      module().holyBeastStarUp(spirit.lingId)
      this.close()
    })
  }
}

export class HolyBeastSkillTipsView extends panel(layouts.HolyBeastSkillTipsViewUI) {
  static NAME = 'HolyBeastSkillTipsView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const { now, level } = db().talentOf()
    drawSkill(now?.skill ?? 0, ui.skillIcon, ui.skillName, ui.skillDesc)
    ui.skillName.text += ` Lv.${level}`
    ui.btnUp.showPoint = HolyBeastRedPoint.checkSkillUpPoint()
    ui.btnUp.setClickHandler(() => {
      this.close()
      mvc.open('HolyBeastSkillUpView')
    })
  }
}
export class HolyBeastSkillUpView extends panel(layouts.HolyBeastSkillUpViewUI) {
  static NAME = 'HolyBeastSkillUpView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const { now, next, level } = db().talentOf()
    const cost = next ? (now?.cost ?? []) : []
    drawTalent(ui.hbItem1, now?.skill ?? 0, level)
    if (next) drawTalent(ui.hbItem2, next.skill, level + 1)
    ui.hbItem2.visible = ui.imgArrow1.visible = ui.btnGo.visible = !!next
    ui.maxTips.visible = !next
    new CostItem2(ui.cost).setData(cost)
    ui.btnGo.showPoint = !shortOf(cost)
    ui.btnGo.setClickHandler(() => pay(cost, () => module().holyBeastSkillUp()))
  }
}

const TURNS = ['第一回合', '第二回合', '第三回合', '第四回合']
const [STILL, LONG] = [12, 500]
/** In which order the beast uses its skills: its talent, then those of the active spirits. */
export class HolyBeastSkillChangeView extends panel(layouts.HolyBeastSkillChangeViewUI) {
  static NAME = 'HolyBeastSkillChangeView'
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  private get cells() {
    const { item0, item1, item2, item3 } = this.ui
    return [item0, item1, item2, item3]
  }
  private skillAt = (turn: number) =>
    turn ? getGodBeastLing(db().getLingDataBySolt(turn)?.configId ?? 0)?.skill : db().talentOf().now?.skill
  override init() {
    super.init()
    for (const [turn, cell] of this.cells.entries()) {
      cell.touchEnabled = true
      cell.on(TouchEvent.TOUCH_BEGIN, (event: TouchInfo) => this.lift(turn, event))
    }
  }
  override draw() {
    for (const [turn, cell] of this.cells.entries()) drawOrder(cell, TURNS[turn]!, this.skillAt(turn))
  }
  private lift(turn: number, { stageX, stageY }: TouchInfo) {
    const skillId = this.skillAt(turn)
    if (!skillId) return
    const cell = this.cells[turn]!
    const { x, y } = cell
    const { stage } = App
    const places = this.cells.map((one) => one.x)
    const wait = App.timer.doOnce(LONG, () => {
      drop()
      mvc.open('CommonSkillTip', { skillId, typeStr: turn ? '兽灵技能' : '神兽技能' })
    })
    const move = (event: TouchInfo) => {
      const [dx, dy] = [event.stageX - stageX, event.stageY - stageY]
      if (Math.abs(dx) + Math.abs(dy) < STILL) return
      App.timer.clearTimer(wait)
      if (turn && !cell.destroyed) cell.position.set(x + dx, y + dy)
    }
    const drop = () => {
      App.timer.clearTimer(wait)
      stage.off(TouchEvent.TOUCH_MOVE, move)
      stage.off(TouchEvent.TOUCH_END, drop)
      if (cell.destroyed) return
      const to = places.findIndex((place) => Math.abs(place - cell.x) < cell.width / 2)
      cell.position.set(x, y)
      if (to > 0 && to !== turn && !db().lockOf(to)) module().holyBeastSkillChange(turn, to)
    }
    stage.on(TouchEvent.TOUCH_MOVE, move)
    stage.on(TouchEvent.TOUCH_END, drop)
  }
}

export class HolyBeastSkinView extends panel(layouts.HolyBeastSkinViewUI) {
  static NAME = 'HolyBeastSkinView'
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  private chosen = 0
  override init() {
    super.init()
    this.ui.imgShowDetail.setClickHandler(() => mvc.open('HolyBeastSkinAttrView'))
  }
  override onOpen() {
    this.chosen = db().getWearSkin()?.dressId ?? 1
    super.onOpen()
  }
  override draw() {
    const { ui } = this
    const worn = db().getWearSkin()?.dressId
    ui.list.dataSource = godBeastDressRows().map(({ id, bone, name, breakCost, berakPara }) => {
      const isLocked = !db().isSkinUnlocked(id)
      return {
        ...{ bone, name, isLocked, isWorn: id === worn, isChosen: id === this.chosen },
        red: isLocked && breakCost === BY.things && !shortOf([priceIn(berakPara)]),
        tap: () => {
          this.chosen = id
          this.draw()
        },
      }
    })
    const row = getGodBeastDress(this.chosen)
    if (!row) return
    const { id, bone, name, attr, breakCost, berakPara } = row
    const { now, level } = db().talentOf(id)
    ui.iconImg.skin = `holyBeast/${bone}.png`
    ui.nameLb.text = name
    drawSkill(now?.skill ?? 0, ui.skillIcon, ui.skillLb)
    ui.skillLb.text += ` Lv.${level}`
    ui.skillIcon.setClickHandler(() => now && mvc.open('CommonSkillTip', { skillId: now.skill, typeStr: '神兽技能' }))
    ui.tipsLb2.text = `解锁后永久加成 ${AttributeUtils.attributeToString(attr, ' ')}`
    const has = db().isSkinUnlocked(id)
    const cost = !has && breakCost === BY.things ? [priceIn(berakPara)] : []
    const isEarly = !has && breakCost === BY.stage && (db().holyBeastInfo?.stage ?? 0) < Number(berakPara)
    new CostItem2(ui.cost).setData(cost)
    ui.btnGo.label = id === worn ? '穿戴中' : has ? '更 换' : isEarly ? `${berakPara}阶解锁` : '解 锁'
    ui.btnGo.disabled = id === worn
    ui.btnGo.showPoint = !has && !isEarly && !shortOf(cost)
    ui.btnGo.setClickHandler(() => {
      if (isEarly) tip(`神兽${berakPara}阶解锁`)
      else if (has) module().holyBeastDressChange(id)
      else pay(cost, () => module().holyBeastDressUnlock(id))
    })
  }
}
export class HolyBeastSkinAttrView extends panel(layouts.HolyBeastSkinAttrViewUI) {
  static NAME = 'HolyBeastSkinAttrView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override draw() {
    this.ui.attrList.dataSource = heaped(db().skinGains)
  }
}

const QUICK = 40
export class HolyBeastBagView extends panel(layouts.HolyBeastBagViewUI) {
  static NAME = 'HolyBeastBagView'
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override init() {
    super.init()
    const { btnGet, btnCancel, btnAuto, btnBreak } = this.ui
    btnGet.setClickHandler(() => this.choose(true))
    btnCancel.setClickHandler(() => this.choose(false))
    btnAuto.setClickHandler(() => mvc.open('HolyBeastBagSelView'))
    btnBreak.setClickHandler(() =>
      this.spirits.some(({ selected }) => selected) ? mvc.open('HolyBeastBreakRewardView') : tip('请先选择兽灵'),
    )
  }
  private get spirits() {
    const star = ({ configId }: HolyBeastLingVo) => getGodBeastLing(configId)?.star ?? 0
    return db()
      .getAllLing()
      .filter(({ wearPos }) => !wearPos)
      .sort((a, b) => star(b) - star(a) || a.configId - b.configId)
  }
  private choose(flag: boolean) {
    db().holyBeastBreakFlag = flag
    for (const spirit of db().getAllLing()) spirit.selected = false
    this.draw()
  }
  override onClose() {
    super.onClose()
    db().holyBeastBreakFlag = false
    for (const spirit of db().getAllLing()) spirit.selected = false
  }
  override draw() {
    const { ui, spirits } = this
    const { holyBeastBreakFlag: breaks } = db()
    ui.selBox.visible = breaks
    ui.btnGet.visible = !breaks && spirits.length > 0
    ui.noneLb.visible = !spirits.length
    ui.list.dataSource = spirits.map((spirit) => ({
      id: spirit.configId,
      isChosen: breaks && spirit.selected,
      tap: () => {
        if (!breaks) return mvc.open('HolyBeastTipsView', { itemid: spirit.configId, pid: spirit.lingId })
        spirit.selected = !spirit.selected
        this.draw()
      },
    }))
  }
}
/** All resting spirits of some grades, and none of the others; rare ones are chosen one by one. */
export class HolyBeastBagSelView extends panel(layouts.HolyBeastBagSelViewUI) {
  static NAME = 'HolyBeastBagSelView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    const { q30, q40, btnGo } = this.ui
    btnGo.setClickHandler(() => {
      const chosen = [q30.selected && 30, q40.selected && 40]
      for (const spirit of db().getAllLing()) {
        const { quality = 0 } = getGodBeastLing(spirit.configId) ?? {}
        if (!spirit.wearPos && quality <= QUICK) spirit.selected = chosen.includes(quality)
      }
      this.close()
      mvc.send('HOLY_BEAST_COLOR_SET')
    })
  }
}
export class HolyBeastBreakRewardView extends panel(layouts.HolyBeastBreakRewardViewUI) {
  static NAME = 'HolyBeastBreakRewardView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.closeBtn.setClickHandler(() => this.close())
    this.ui.btnGet.setClickHandler(() => {
      module().holyBeastBreak(this.spirits.map(({ lingId }) => lingId))
      this.close()
    })
  }
  private get spirits() {
    return db()
      .getAllLing()
      .filter(({ selected, wearPos }) => selected && !wearPos)
  }
  override draw() {
    this.ui.list.dataSource = heaped(this.spirits.flatMap(({ configId }) => getGodBeastLing(configId)?.resolve ?? [])).map(
      ({ id, num }) => ({
        id,
        num,
        tap: () => {},
      }),
    )
  }
}

/** Every kind of spirit: as it hatches, and at its best. */
export class HolyBeastIllustratedView extends panel(layouts.HolyBeastIllustratedViewUI) {
  static NAME = 'HolyBeastIllustratedView'
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.tabBtn.selectHandler = () => this.draw()
  }
  override draw() {
    const { tabBtn, list } = this.ui
    const isBest = tabBtn.selectedIndex === 1
    list.dataSource = godBeastLingRows()
      .filter(({ star, nextStar }) => (isBest ? !nextStar : Number(star) === 1))
      .map(({ id }) => ({ id, tap: () => mvc.open('HolyBeastTipsView', { itemid: id }) }))
  }
}
export class HolyBeastTipsView extends panel(layouts.HolyBeastTipsViewUI)<{ itemid: number; pid?: number; show?: boolean }> {
  static NAME = 'HolyBeastTipsView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    const { ui, param } = this
    const { itemid, pid = 0, show = true } = param
    const spirit = db().getLingVoByPid(pid)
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
    if (!spirit) return
    ui.btnOff.visible = spirit.wearPos > 0
    ui.btnOn.label = spirit.wearPos ? '更 换' : '入 驻'
    ui.btnUp.visible = !!row.nextStar
    ui.btnUp.showPoint = HolyBeastRedPoint.checkStarUpPoint(pid)
    ui.btnOff.setClickHandler(() => module().holyBeastUpOrDown(pid, 0))
    ui.btnUp.setClickHandler(() => mvc.open('HolyBeastStarUpView', spirit))
    ui.btnOn.setClickHandler(() => {
      if (spirit.wearPos) {
        this.close()
        return openBag(spirit.wearPos)
      }
      const place = db().freePlace()
      if (place) module().holyBeastUpOrDown(pid, place)
      else tip('没有空闲的兽灵槽')
    })
  }
}
