import { drawSkill, getSkillNew } from '#cells/cards'
import { ImgUrlUtil } from '#cells/img-url-util'
import { heldText } from '#cells/material.layout'
import { drawStars } from '#cells/stars'
import { current, type FighterInfo, LENT } from '#features/heroes/roster/fighter-info'
import { asMaterial, Offering } from '#features/heroes/roster/offering'
import { starPicker } from '#features/heroes/roster/star-picker'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { type Hero, pay, shortOf } from '#play'
import { DB, tip } from '#state'
import { FightSoulRedPoint } from './red-points'
import { type Choice, choicesAt, demandsOf, FROM, gradeOf, PLACES, skillAt, soulAttributes } from './rules'
import {
  FighterSoulMainViewUI,
  FighterSoulSelectViewUI,
  FighterSoulSkillSelectViewUI,
  FighterSoulSkillTipUI,
  FighterSoulTipUI,
} from './war-soul.layout'
import { fightsoulConsumeRows, getFightsoulConsume, getFightsoulConsumeLv, getFightsoulUp, type SoulStar } from './war-soul.tables'

const HELP = 41841
const PICKER = 'FighterSoulMaterialSelectView'
const offeringFor = (row: SoulStar, hero: FighterInfo) => new Offering(demandsOf(row), hero, PICKER)
const skillOf = (id: number) => {
  const { name = '', icon = '' } = getSkillNew(id) ?? {}
  return { name, icon }
}

export const FighterSoulMaterialSelectView = starPicker(PICKER, DB.ins.fighterSoulDB)

/** A hero's soul: its branch, its skills, and what the next level or star takes. */
export class FighterSoulMainView extends panel(FighterSoulMainViewUI)<Hero> {
  static NAME = 'FighterSoulMainView'
  /** Whom the player gives for the next star: another hero, branch or star begins anew. */
  private gift?: { of: string; offering: Offering }
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onOpen(hero: Hero) {
    this.gift = undefined
    super.onOpen(hero)
    ModuleMgr.fighterSoulModule.getInfo(hero.vo.pid)
  }
  override onClose() {
    super.onClose()
    DB.ins.fighterSoulDB.choice = undefined
  }
  override draw() {
    const hero = current(this.param)
    if (!hero) return this.close() // spent, or his time has run out
    const { ui } = this
    const next = DB.ins.fighterSoulDB.nextOf(hero)
    const isShut = next === 'few stars'
    const hasBranch = !isShut && next !== 'branch'
    ui.txtName.text = hero.fighterName
    drawStars(ui.starBox, hero.vo.stars)
    this.drawBranch(hero, isShut, hasBranch)
    for (const place of PLACES) this.drawPlace(hero, place)
    ui.tipBox.visible = !hasBranch
    ui.paperBox.visible = hasBranch
    ui.txtTip.text = isShut ? `武将达到${FROM}星可解锁战魂和战魂技能` : `武将已达到${FROM}星可选择解锁战魂`
    if (hasBranch) this.drawSoul(hero, next)
  }
  private drawBranch(hero: FighterInfo, isShut: boolean, hasBranch: boolean) {
    const { mainCell } = this.ui
    const { soulBranch: branch } = hero.vo
    mainCell.imgHead.skin = `fighterSoul/${hasBranch ? branch : 0}.png`
    mainCell.imgHead.gray = isShut
    mainCell.light.visible = hasBranch
    mainCell.imgLock.visible = isShut
    mainCell.imgPlus.visible = !isShut && !hasBranch
    mainCell.txtName.text = isShut ? `武将${FROM}星解锁` : (hasBranch && getFightsoulConsume(branch)?.name) || '选择战魂'
    mainCell.redImg.visible = FightSoulRedPoint.checkLockSoulRedPoint(hero)
    mainCell.setClickHandler(() => {
      if (!isShut) mvc.open(hasBranch ? 'FighterSoulTip' : 'FighterSoulSelectView', hero)
    })
  }
  private drawPlace(hero: FighterInfo, place: (typeof PLACES)[number]) {
    const ui = this.ui[`skillCell${place}`]
    const { star, isEmpty, id, chosen } = DB.ins.fighterSoulDB.placeOf(hero, place)
    ui.visible = Number.isFinite(star) // a branch may have fewer
    drawSkill(star ? 0 : id, ui.imgHead)
    ui.imgLock.visible = star > 0
    ui.imgPlus.visible = isEmpty
    const level = chosen ? `Lv.${gradeOf(chosen, hero.vo.soulStar)}` : ''
    ui.txtName.text = star ? `战魂${star}星解锁` : isEmpty ? '已解锁' : `${skillOf(id).name}${level}`
    ui.redImg.visible = FightSoulRedPoint.checkSingleSkillSoulRedPoint(place, hero)
    ui.setClickHandler(() => {
      if (isEmpty) mvc.open('FighterSoulSkillSelectView', { info: hero, place })
      else if (!star && chosen) mvc.open('FighterSoulSkillTip', { info: hero, choice: chosen, place })
    })
  }
  private drawSoul(hero: FighterInfo, next: string) {
    const { ui } = this
    const { fighterSoulDB: db } = DB.ins
    const { pid, soulBranch, soulLevel, soulStar, failureTime } = hero.vo
    const row = db.rowOf(hero)
    const step = getFightsoulUp(soulLevel)
    drawStars(ui.soulStarBox, soulStar)
    ui.txtLevel.text = `等级：${soulLevel}/${db.topLevel(hero)}`
    ui.attrList.dataSource = row && step ? soulAttributes(step, row).map((one) => ({ ...one, of: pid })) : []
    const of = `${pid} ${soulBranch} ${soulStar}`
    if (next !== 'star' || !row) this.gift = undefined
    else if (this.gift?.of !== of) this.gift = { of, offering: offeringFor(row, hero) }
    const offering = this.gift?.offering
    db.choice = offering
    const cost = next === 'star' ? (row?.itemID.slice(0, 1) ?? []) : next === 'level' ? (step?.consume ?? []) : []
    ui.costList.dataSource = [...(offering?.rows() ?? []), ...cost.map(asMaterial)]
    ui.btnOK.label = next === 'top' ? '已满级' : offering ? '升 星' : '升 级'
    ui.btnOK.gray = next === 'top'
    ui.btnOK.showPoint = !failureTime && next !== 'top' && (offering?.ready ?? true) && !shortOf(cost)
    ui.btnOK.setClickHandler(() => {
      const { fighterSoulModule } = ModuleMgr
      if (failureTime) tip(LENT)
      else if (next === 'top') tip('已满级')
      else if (!offering) pay(cost, () => fighterSoulModule.upSoul(pid))
      else if (!offering.ready) tip('武将不足')
      else offering.give((spent) => fighterSoulModule.upStarSoul(pid, spent))
    })
  }
}

export class FighterSoulTip extends panel(FighterSoulTipUI)<Hero> {
  static NAME = 'FighterSoulTip'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      mvc.open('FighterSoulSelectView', this.param)
      this.close()
    })
  }
  override draw() {
    const { soulBranch, soulStar } = this.param.vo
    this.ui.imgIcon.skin = `fighterSoul/${soulBranch}.png`
    this.ui.txtName.text = getFightsoulConsume(soulBranch)?.name ?? ''
    this.ui.attrList.dataSource = getFightsoulConsumeLv(soulBranch, soulStar)?.attr ?? []
  }
}

export class FighterSoulSelectView extends panel(FighterSoulSelectViewUI)<Hero> {
  static NAME = 'FighterSoulSelectView'
  private branch = 0
  private offering?: Offering
  override onOpen(hero: Hero) {
    this.choose(hero, hero.vo.soulBranch > 0 ? hero.vo.soulBranch : (fightsoulConsumeRows()[0]?.id ?? 0))
    super.onOpen(hero)
  }
  override onClose() {
    super.onClose()
    const { fighterSoulDB: db } = DB.ins
    if (db.choice === this.offering) db.choice = undefined
  }
  private choose(hero: Hero, branch: number) {
    const first = getFightsoulConsumeLv(branch, 1)
    this.branch = branch
    this.offering = first && offeringFor(first, hero)
  }
  override draw() {
    const hero = current(this.param)
    if (!hero) return this.close()
    const { ui, branch, offering } = this
    const { pid, soulBranch: own, soulStar, failureTime } = hero.vo
    const lv: Readonly<Record<number, SoulStar>> = getFightsoulConsume(branch)?.lv ?? {}
    const star = Math.max(1, soulStar)
    const isNew = !(own > 0)
    if (isNew) DB.ins.fighterSoulDB.choice = offering
    ui.branchList.dataSource = fightsoulConsumeRows().map(({ id, name }) => ({
      id,
      name,
      isOwn: id === own,
      isChosen: id === branch,
      tap: () => this.choose(hero, id),
    }))
    ui.attrList.dataSource = lv[star]?.attr ?? []
    ui.skillList.dataSource = PLACES.flatMap((place) =>
      choicesAt(lv, place).map((choice) => ({
        ...skillOf(skillAt(choice, star) || choice.steps[0]!.id),
        tap: () => mvc.open('FighterSoulSkillTip', { info: hero, choice }),
      })),
    )
    const cost = isNew ? (lv[1]?.itemID.slice(0, 1) ?? []) : []
    ui.costList.visible = isNew
    ui.freeLb.visible = !isNew
    ui.costList.dataSource = isNew ? [...(offering?.rows() ?? []), ...cost.map(asMaterial)] : []
    ui.btnOK.label = isNew ? '解 锁' : own === branch ? '使用中' : '切 换'
    ui.btnOK.gray = own === branch
    ui.btnOK.showPoint = isNew && !failureTime && !!offering?.ready && !shortOf(cost)
    ui.btnOK.setClickHandler(() => {
      const { fighterSoulModule } = ModuleMgr
      if (failureTime) tip(LENT)
      else if (own === branch) this.close()
      else if (!isNew) fighterSoulModule.switchSoul(pid, branch)
      else if (!offering?.ready) tip('武将不足')
      else offering.give((spent) => fighterSoulModule.activeSoul(pid, branch, spent))
    })
  }
}

export class FighterSoulSkillTip extends panel(FighterSoulSkillTipUI)<{ info: Hero; choice: Choice; place?: number }> {
  static NAME = 'FighterSoulSkillTip'
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const { ui } = this
    const { info, choice, place } = this.param
    const { steps } = choice
    drawSkill(skillAt(choice, info.vo.soulStar) || steps[0]!.id, ui.imgIcon, ui.txtName, ui.txtDesc)
    ui.txtUpDesc.text = steps
      .slice(1)
      .map(({ id }, i) => `Lv.${i + 2} ${getSkillNew(id)?.des ?? ''}`)
      .join('\n')
    ui.btnOK.visible = !!place
    ui.btnOK.setClickHandler(() => {
      mvc.open('FighterSoulSkillSelectView', { info, place: place! })
      this.close()
    })
  }
}

/** The first skill of a place is free, another has a price. */
export class FighterSoulSkillSelectView extends panel(FighterSoulSkillSelectViewUI)<{ info: Hero; place: number }> {
  static NAME = 'FighterSoulSkillSelectView'
  private skill = 0
  override onOpen(param: { info: Hero; place: number }) {
    this.skill = DB.ins.fighterSoulDB.placeOf(param.info, param.place).id
    super.onOpen(param)
  }
  override draw() {
    const { place, info } = this.param
    const hero = current(info)
    if (!hero) return this.close()
    const { ui } = this
    const { fighterSoulDB: db } = DB.ins
    const { pid, soulStar, failureTime } = hero.vo
    const { choices, id: own } = db.placeOf(hero, place)
    const ids = choices.map((choice) => skillAt(choice, soulStar))
    if (!ids.includes(this.skill)) this.skill = ids[0] ?? 0
    ui.list.dataSource = choices.map((choice, i) => {
      const tap = () => {
        this.skill = ids[i]!
      }
      const tell = () => {
        tap()
        mvc.open('FighterSoulSkillTip', { info: hero, choice })
      }
      return { ...skillOf(ids[i]!), isChosen: ids[i] === this.skill, tap, tell }
    })
    const cost = own ? (db.rowOf(hero)?.consumeSkill.slice(0, 1) ?? []) : []
    ui.costBox.visible = cost.length > 0
    for (const { id, num } of cost) {
      ui.imgCost.skin = ImgUrlUtil.getMiddleItemById(id)
      ui.txtCostNum.text = heldText(DB.ins.bagDB.getItemNumById(id), num)
    }
    ui.txtTip.text = own ? '消耗以下材料可以解锁战魂分支' : '可选择战魂技能'
    ui.btnOK.label = own ? '切 换' : '选 择'
    ui.btnOK.gray = !this.skill || this.skill === own
    ui.btnOK.setClickHandler(() => {
      if (failureTime) return tip(LENT)
      if (!this.skill || this.skill === own) return
      pay(cost, () => ModuleMgr.fighterSoulModule.switchSoulSkill(pid, place, this.skill))
    })
  }
}
