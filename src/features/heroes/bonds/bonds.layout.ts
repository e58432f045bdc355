import { drawHero } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { attrCell, attrUI } from '#cells/raise.layout'
import { NewRoleStarTipsAttr } from '#features/heroes/star-up/risen.layout'
import { backdrop, blankHint, dusk, exhibit, FOOT, rule, sheet } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, cell, column, count, hint, image, layout, line, list, name, redDot, row, text, use, whole } from '#layout'
import { getFighter } from '#play/players'
import { DB } from '#state'
import type { Bond } from './bonds.tables'
import './bonds.pictures'

export const pictureOf = (part = '') => `fighterAttach_json.${part}` as Skin

/** A bond's disc with its grade; dark and locked until it is activated. */
export const fighterAttachSkillItemUI = layout(88, 88, [
  { imgSkill: image('fighterAttach_json.icon_cups-war'), imgSel: image('common_json.halo', { w: 88, h: 88, visible: false }) },
  { imgLock: image('common_json.lock', { w: 40, h: 40, touch: 'none' }) },
  { imgNum: image('fighterAttach_json.grade', { right: 0, bottom: 0 }), numLb: count('', { right: 0, bottom: 0, w: 34, align: 'center' }) },
  { imgRed: redDot({ right: 0, y: 0 }) },
])
export const drawBond = (ui: InstanceType<typeof fighterAttachSkillItemUI>, { id, icon }: Bond) => {
  const grade = DB.ins.fighterAttachDB.gradeOf(id)
  ui.imgSkill.skin = pictureOf(icon)
  ui.imgSkill.gray = ui.imgLock.visible = !grade
  ui.imgNum.visible = grade > 0
  ui.numLb.text = grade ? String(grade) : ''
}

interface Disc {
  bond: Bond
  isChosen: boolean
  tap: () => void
}
/** A bond on a ring. */
export const FighterAttachSkillItem = cell(fighterAttachSkillItemUI, (ui, { bond, isChosen, tap }: Disc) => {
  drawBond(ui, bond)
  ui.imgSel.visible = isChosen
  ui.imgRed.visible = DB.ins.fighterAttachDB.checkSkillRed(bond.id)
  ui.setClickHandler(tap)
})

/** A hero of a bond. */
export interface Member {
  tid: number
  /** How often he was won; else his name. */
  isCounted?: boolean
  selected?: boolean
  tap: () => void
}
const CARD = 112
export const attachHeadItemUI = layout(CARD, 126, [
  { item: use(NewRoleBagCellUI, { y: 0, scale: 0.81, touch: 'none' }), imgSelect: image('common_json.chosen', { y: -6, w: 106, h: 106 }) },
  { imgLock: image('common_json.lock', { y: 24, w: 44, h: 44 }), imgActive: image('fighterAttach_json.active', { y: 24 }) },
  {
    numBg: image('fighterAttach_json.grade', { right: 4, y: 0 }),
    numLb: count('', { right: 4, y: 2, w: 34, align: 'center' }),
    imgUp: image('fighterAttach_json.up', { right: 4, y: 54 }),
  },
  { bar: box({ bottom: 0, w: CARD, h: 30 }, [rate(CARD)]), nameLb: hint('', { bottom: 0, w: CARD, align: 'center' }) },
])
export const FighterAttachHeadItem = cell(attachHeadItemUI, (ui, { tid, isCounted, selected, tap }: Member) => {
  const { fighterAttachDB } = DB.ins
  const grade = fighterAttachDB.heroGrade(tid)
  const canRise = fighterAttachDB.checkRoleCanUp(tid)
  drawHero(ui.item, { tid })
  ui.item.gray = !grade
  ui.imgLock.visible = !grade && !canRise
  ui.imgActive.visible = !grade && canRise
  ui.imgUp.visible = grade > 0 && canRise
  ui.numBg.visible = grade > 0
  ui.numLb.text = grade ? String(grade) : ''
  ui.imgSelect.visible = !!selected
  ui.bar.visible = !!isCounted
  if (isCounted) drawRate(ui, fighterAttachDB.timesWon(tid), fighterAttachDB.need(tid))
  ui.nameLb.text = isCounted ? '' : (getFighter(tid)?.name ?? '')
  ui.setClickHandler(tap)
})
const members = (w: number) => list(FighterAttachHeadItem, { w, h: 126, gap: 6, across: true })

interface BondLine {
  bond: Bond
  members: Member[]
  tap: () => void
}
export const fighterAttachItemUI = layout(690, 168, [
  box({ w: 690, h: 168, skin: 'common/bg/common_bg23.png', rim: 0 }, []),
  { skillItem: use(fighterAttachSkillItemUI, { x: 22, y: 16 }), desLb: name('', { x: 122, y: 40, w: 80, align: 'left' }) },
  {
    imgTle: image('fighterAttach_json.band', { x: 14, y: 110, w: 184, h: 46 }),
    imgName: image('fighterAttach_json.name_桃园结义', { x: 20, y: 110 }),
  },
  { list: list(FighterAttachHeadItem, { x: 210, y: 22, w: 464, h: 126, gap: 4, across: true, align: 'left' }) },
])
export const FighterAttachItem = cell(fighterAttachItemUI, (ui, { bond, members, tap }: BondLine) => {
  const { fighterAttachDB } = DB.ins
  drawBond(ui.skillItem, bond)
  ui.skillItem.imgRed.visible = fighterAttachDB.canRise(bond)
  ui.skillItem.setClickHandler(tap)
  ui.desLb.text = `${fighterAttachDB.gradeOf(bond.id)}阶`
  ui.imgName.skin = pictureOf(bond.name[0])
  ui.imgTle.skin = pictureOf(bond.name[1])
  ui.list.dataSource = members
})
/** The middle of the rings. */
export const CENTRE = { x: 360, y: 392 }
const RINGS = 790
export const fighterAttachMainViewUI = layout(
  whole([
    backdrop(),
    box({ w: 720, h: RINGS, y: 0, touch: 'through' }, [
      image('fighterAttach/bg/attach_bg1.jpg', { x: CENTRE.x - 480, y: CENTRE.y - 500 }),
      { rings: box({ x: 0, y: 0, w: 720, h: RINGS, touch: 'through' }, []) },
      { btnHelp: button('', 'share_json.share_help', { right: 16, y: 18 }) },
      { btnAttr: button('总属性', 'common_json.btn_16', { x: 12, bottom: 62 }) },
    ]),
    box({ x: 0, right: 0, y: RINGS - 50, bottom: FOOT - 12, skin: 'common/bg/itembg.png', rim: 0 }, [
      box({ w: 700, y: 14, bottom: 20 }, { list: list(FighterAttachItem, { w: 690, gap: 6 }) }),
    ]),
  ]),
)

/** What a grade gives: green once it is reached. */
export interface GradeLine {
  grade: number
  text: string
  isReached: boolean
}
const GradeCell = cell(
  layout(620, 50, [{ gradeLb: hint('', { x: 10, w: 150, align: 'left' }), showLb: text('', { x: 170, w: 440, align: 'left' }) }]),
  (ui, { grade, text, isReached }: GradeLine) => {
    ui.gradeLb.text = `${grade}阶${isReached ? '' : '(未激活)'}`
    ui.showLb.text = text
    ui.showLb.color = isReached ? '#2c7a3f' : ''
  },
)
const grades = () => list(GradeCell, { w: 620, h: 250, gap: 0 })
export const fighterAttachSkillViewUI = layout(
  sheet({ title: '技能效果', gap: 12 }, [
    exhibit(620, { skillItem: use(fighterAttachSkillItemUI) }, [
      row({ w: 430, gap: 16, align: 'left' }, [
        box(
          { w: 184, h: 46 },
          { imgTle: image('fighterAttach_json.band', { w: 184, h: 46 }), imgName: image('fighterAttach_json.name_桃园结义') },
        ),
        line({ w: 200, h: 40, gap: 10, align: 'left' }, { levelLb: name('1阶'), stateLb: hint('(未激活)') }),
      ]),
      { desLb: text('', { w: 430, lines: 2, verticalAlign: 'middle' }) },
    ]),
    { levels: grades() },
    rule(),
    { list: members(620) },
    { cost: use(CostItem2UI) },
    { btnActive: button('激 活') },
  ]),
)

const FighterAttachAttrItem = attrCell(attrUI(300), '+')
export const fighterAttachGradeViewUI = layout(
  sheet({ title: '武将详情', gap: 12 }, [
    exhibit(620, { item: use(NewRoleBagCellUI) }, [
      row({ w: 430, gap: 16, align: 'left' }, [
        column({ w: 326, gap: 8, align: 'left' }, [{ nameLb: name('', { w: 326 }) }, rate(326)]),
        { skillItem: use(fighterAttachSkillItemUI) },
      ]),
    ]),
    { gradeLb: hint('', { w: 300, align: 'center' }) },
    { attrList: list(FighterAttachAttrItem, { w: 620, h: 84, gap: 2 }) },
    rule(),
    { levels: grades() },
    rule(),
    { list: members(620) },
    { btnActive: button('激 活') },
  ]),
)

export const fighterAttachDetailViewUI = layout(
  sheet({ title: '武将属性加成' }, [
    { attrList: list(FighterAttachAttrItem, { w: 620, h: 200 }), noneLb: hint('暂无属性加成', { w: 400, align: 'center' }) },
    hint('技能属性作用在每位武将身上'),
  ]),
)

/** Before and after: a hero or a bond, and the grade. */
const SideUI = layout(220, 206, [
  { item: use(NewRoleBagCellUI, { y: 0 }) },
  {
    bondBox: box({ y: 0, w: 220, h: 144 }, [
      { imgSkill: image('fighterAttach_json.icon_cups-war', { y: 8 }) },
      {
        imgTle: image('fighterAttach_json.band', { bottom: 4, w: 184, h: 46 }),
        imgName: image('fighterAttach_json.name_桃园结义', { bottom: 4 }),
      },
    ]),
  },
  { gradeLb: name('', { bottom: 8, w: 160, size: 32, align: 'center' }) },
])
export const fighterAttachActiveSuccUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
      row({ y: 500, w: 620, gap: 20, skin: 'common/bg/itembg.png' }, [
        { side1: use(SideUI) },
        image('common_json.btn_common_arrow2'),
        { side2: use(SideUI) },
      ]),
      { attrList: list(NewRoleStarTipsAttr, { y: 760, w: 600, h: 224, gap: 4 }) },
      {
        skillBox: box(
          { y: 760, w: 620, h: 158, skin: 'common/bg/itembg.png' },
          { skillDescLb: text('', { w: 540, lines: 3, align: 'center', verticalAlign: 'middle' }) },
        ),
      },
      { bottomBox: blankHint(1020) },
    ]),
  ]),
)
