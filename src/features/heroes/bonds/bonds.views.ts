import { drawHero, getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { drawRate } from '#cells/goals'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay } from '#play'
import { getFighter } from '#play/players'
import { AttributeUtils, attrRows, DB, rowsOf, tip } from '#state'
import { celebration } from '#windows/celebration'
import {
  CENTRE,
  drawBond,
  FighterAttachSkillItem,
  fighterAttachActiveSuccUI,
  fighterAttachDetailViewUI,
  fighterAttachGradeViewUI,
  fighterAttachMainViewUI,
  fighterAttachSkillViewUI,
  type Member,
  pictureOf,
} from './bonds.layout'
import { BOND } from './bonds.module'
import { WITH_SKILL } from './bonds.store'
import { type Bond, getRelation, getRelationF, getRelationFLv, getRelationLv, relationRows } from './bonds.tables'

const HELP = 519001
/** The top bar then shows what bonds rise with. */
const MATERIALS = 21
/** Bonds stand on two rings, the first ones on the outer. */
const OUTER = 8
const RINGS = { outer: { radius: 284, turn: 0.125 }, inner: { radius: 186, turn: 0.17 } }
const placeOf = (index: number, count: number) => {
  const isOuter = index < OUTER
  const { radius, turn } = isOuter ? RINGS.outer : RINGS.inner
  const angle = Math.PI * ((2 * index) / (isOuter ? Math.min(OUTER, count) : count - OUTER) + turn)
  return { x: CENTRE.x + radius * Math.sin(angle), y: CENTRE.y - radius * Math.cos(angle) }
}
const membersOf = ({ id, relevance }: Bond, more: Partial<Member> = {}) =>
  relevance
    .filter((tid) => getFighter(tid))
    .map((tid): Member => ({ tid, tap: () => mvc.open('FighterAttachFighterView', { role: tid, tid: id }), ...more }))

/** All bonds: on two rings, and with their heroes in a list. */
export class FighterAttachMainView extends page(fighterAttachMainViewUI) {
  private discs: InstanceType<typeof FighterAttachSkillItem>[] = []
  private chosen = 0
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.btnAttr.setClickHandler(() => mvc.open('FighterAttachDetailView'))
  }
  override onTabOpen() {
    this.chosen = 0
    super.onTabOpen()
    ModuleMgr.fighterAttachModule.getInfo()
  }
  override draw() {
    const { fighterAttachDB } = DB.ins
    const open = ({ id }: Bond) => {
      this.chosen = id
      mvc.open('FighterAttachSkillView', id)
    }
    const all = relationRows()
    for (const [i, bond] of all.entries()) {
      this.discs[i] ??= this.ui.rings.ac(new FighterAttachSkillItem())
      const disc = this.discs[i]!
      const { x, y } = placeOf(i, all.length)
      disc.position.set(x - disc.width / 2, y - disc.height / 2)
      disc.visible = fighterAttachDB.isShown(bond)
      disc.dataSource = { bond, isChosen: bond.id === this.chosen, tap: () => open(bond) }
    }
    this.ui.list.dataSource = fighterAttachDB.bonds.map((bond) => ({
      bond,
      members: membersOf(bond, { isCounted: true }),
      tap: () => open(bond),
    }))
  }
}

/** What a bond does, and how it grows. */
export class FighterAttachSkillView extends panel(fighterAttachSkillViewUI)<number> {
  static NAME = 'FighterAttachSkillView'
  override currencyDisplayId = MATERIALS
  override layer = MvcConst.VIEW_LAYER
  override draw() {
    const bond = getRelation(this.param)
    if (!bond) return
    const { ui } = this
    const { id, lv, name, type } = bond
    const { fighterAttachDB } = DB.ins
    const grade = fighterAttachDB.gradeOf(id)
    const [now, next] = [getRelationLv(id, grade || 1), getRelationLv(id, grade + 1)]
    drawBond(ui.skillItem, bond)
    ui.imgName.skin = pictureOf(name[0])
    ui.imgTle.skin = pictureOf(name[1])
    ui.levelLb.text = `${grade || 1}阶`
    ui.stateLb.visible = !grade
    ui.desLb.text = (type === WITH_SKILL && getSkillNew(now?.skillId ?? 0)?.des) || (now?.desc ?? '')
    ui.levels.dataSource = rowsOf(lv).map(({ id: level, upShow }) => ({ grade: level, text: upShow, isReached: level <= grade }))
    ui.list.dataSource = membersOf(bond)
    new CostItem2(ui.cost).setData(next?.cost ?? [])
    ui.btnActive.label = next ? (grade ? '升 阶' : '激 活') : '已满阶'
    ui.btnActive.gray = !next
    ui.btnActive.showPoint = fighterAttachDB.canRise(bond)
    ui.btnActive.setClickHandler(() => {
      if (!next) return
      if (!fighterAttachDB.isReady(bond, grade + 1)) return tip(`需要关联武将都达到${grade + 1}阶`)
      pay(next.cost, () => ModuleMgr.fighterAttachModule.attachGradeActive(id, grade + 1))
    })
  }
}

/** What a hero gives by the bonds that he belongs to. */
export class FighterAttachFighterView extends panel(fighterAttachGradeViewUI)<{ role: number; tid: number }> {
  static NAME = 'FighterAttachFighterView'
  override currencyDisplayId = MATERIALS
  override layer = MvcConst.VIEW_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const { role, tid } = this.param
    const { ui } = this
    const { fighterAttachDB } = DB.ins
    const bond = getRelation(tid)
    const grade = fighterAttachDB.heroGrade(role)
    const next = getRelationFLv(role, grade + 1)
    drawHero(ui.item, { tid: role })
    ui.nameLb.text = `${getFighter(role)?.name ?? ''}　${grade}阶`
    drawRate(ui, fighterAttachDB.timesWon(role), fighterAttachDB.need(role))
    ui.gradeLb.text = `${grade || 1}阶属性`
    ui.attrList.dataSource = getRelationFLv(role, grade || 1)?.attr ?? []
    ui.levels.dataSource = rowsOf(getRelationF(role)?.lv).map(({ id, attr }) => ({
      grade: id,
      text: AttributeUtils.attributeToString(attr, '　'),
      isReached: id <= grade,
    }))
    if (bond) {
      drawBond(ui.skillItem, bond)
      ui.list.dataSource = membersOf(bond).map((one) => ({
        ...one,
        selected: one.tid === role,
        tap: () => {
          this.param = { role: one.tid, tid }
        },
      }))
    }
    ui.btnActive.label = next ? (grade ? '升 阶' : '激 活') : '已满阶'
    ui.btnActive.gray = !next
    ui.btnActive.showPoint = fighterAttachDB.checkRoleCanUp(role)
    ui.btnActive.setClickHandler(() => {
      if (!next) return
      if (fighterAttachDB.checkRoleCanUp(role)) ModuleMgr.fighterAttachModule.attachRoleUp(role, grade + 1)
      else tip('武将收集次数不足')
    })
  }
}

/** What all bonds and their heroes give. */
export class FighterAttachDetailView extends panel(fighterAttachDetailViewUI) {
  static NAME = 'FighterAttachDetailView'
  override currencyDisplayId = MATERIALS
  override layer = MvcConst.VIEW_LAYER
  override draw() {
    const { total } = DB.ins.fighterAttachDB
    this.ui.attrList.dataSource = total
    this.ui.noneLb.visible = !total.length
  }
}

/** The picture moves on from here. */
const TURNING = 60
/** A bond or one of its heroes has reached the next grade. */
export class FighterAttachUpSuccView extends celebration(fighterAttachActiveSuccUI, 'elevation_success', TURNING)<{
  type: number
  key: number
}> {
  static NAME = 'FighterAttachUpSuccView'
  override currencyDisplayId = MATERIALS
  override draw() {
    const { type, key } = this.param
    const { ui } = this
    const { fighterAttachDB } = DB.ins
    const bond = type === BOND ? getRelation(key) : undefined
    const grade = bond ? fighterAttachDB.gradeOf(key) : fighterAttachDB.heroGrade(key)
    for (const [side, shown] of [
      [ui.side1, grade - 1],
      [ui.side2, grade],
    ] as const) {
      side.gradeLb.text = `${shown}阶`
      side.item.visible = !bond
      side.bondBox.visible = !!bond
      if (bond) {
        side.imgSkill.skin = pictureOf(bond.icon)
        side.imgName.skin = pictureOf(bond.name[0])
        side.imgTle.skin = pictureOf(bond.name[1])
      } else {
        drawHero(side.item, { tid: key })
        side.item.maskImg.visible = side.item.starBox.visible = false // what has risen is his grade
        side.item.txtName.text = getFighter(key)?.name ?? ''
      }
    }
    const rows = bond ? gainsOf(bond, grade) : attrRows(getRelationFLv(key, grade - 1)?.attr ?? [], getRelationFLv(key, grade)?.attr ?? [])
    const level = bond && getRelationLv(key, grade)
    ui.attrList.dataSource = rows
    ui.attrList.visible = rows.length > 0
    ui.skillBox.visible = !rows.length
    ui.skillDescLb.text = getSkillNew(level?.skillId ?? 0)?.des ?? level?.desc ?? ''
  }
}
const RAISES = 2
/** Compared with the last level before that gave any. */
const gainsOf = ({ lv }: Bond, grade: number) => {
  const { upType, attr = [] } = lv[grade] ?? {}
  const before = rowsOf(lv).findLast(({ id, attr }) => id < grade && attr?.length)
  return upType === RAISES ? attrRows(before?.attr ?? [], attr) : []
}
