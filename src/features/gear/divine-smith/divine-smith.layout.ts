import { air } from '#cells/air.layout'
import { drawHero } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { frameOf } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { pageTabs } from '#cells/page-tabs'
import { RaiseUI, sealOf } from '#cells/raise.layout'
import { drawStars } from '#cells/stars'
import { leaf, screen, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, redDot, row, text, use } from '#layout'
import { getFighter } from '#play'
import { AttributeUtils, type Item } from '#state'
import type { FighterInfo } from '#state/hero'
import { HeroPickCell } from '#windows/hero-pick.layout'
import './divine-smith.pictures'
import { getBlacksmithAttr } from './divine-smith.tables'

const look = (id: number) => `blacksmith/look_${id}.png` as const
/** "挂机铜钱+6%": the name says whether it counts in hundredths. */
const specialText = (id: number, num: number) => {
  const { name = '' } = getBlacksmithAttr(id) ?? {}
  return name.endsWith('%') ? `${name.slice(0, -1)}+${num}%` : `${name}+${num}`
}
const attrsText = (attrs: readonly Item[]) => AttributeUtils.attributeToString(attrs, '　')

export const BlacksmithMainViewUI = layout([
  screen({ title: '神匠', tabs: { tabs: pageTabs('smith', ['大师', '庇佑']) } }, []),
  { mc: box([]) },
])

interface Shown {
  look: number
  name: string
  quality?: number
  isChosen: boolean
  red: boolean
  /** What stands in its corner. */
  mark?: string
  isLocked?: boolean
  tap: () => void
}
/** One of a master's skins, or a master himself. */
export const BlacksmithSkinCellUI = layout(140, 164, [
  { imgQ: image('common_json.quality4', { y: 0, w: 120, h: 120 }), icon: icon(94, { y: 13 }) },
  { imgSel: image('common_json.chosen', { y: -4, w: 128, h: 128 }), imgLock: image('common_json.lock', { y: 30, w: 56, h: 56 }) },
  { txtName: name('', { y: 124, w: 138, align: 'center' }), txtDesc: count('', { y: 92, w: 116, size: 20, align: 'center' }) },
  { imgRed: redDot({ x: 112, y: 0 }) },
])
const BlacksmithSkinCell = cell(BlacksmithSkinCellUI, (ui, one: Shown) => {
  ui.imgQ.skin = frameOf((one.quality ?? 50) / 10)
  ui.icon.skin = `blacksmith_json.face_${one.look}`
  ui.icon.alpha = one.isLocked ? 0.5 : 1
  ui.txtName.text = one.name
  ui.imgSel.visible = one.isChosen
  ui.imgLock.visible = !!one.isLocked
  ui.txtDesc.text = one.mark ?? ''
  ui.imgRed.visible = one.red
  ui.setClickHandler(one.tap)
})
export const BlacksmithLvAttCellUI = layout(
  616,
  46,
  row({ w: 616, h: 42, skin: 'common_json.row', rim: 0 }, [{ nameLab: hint('', { w: 110 }) }, { attrLab: hint('', { w: 450 }) }]),
)
const BlacksmithLvAttCell = cell(
  BlacksmithLvAttCellUI,
  (ui, { level, attrs, specials, isReached }: { level: number; attrs: readonly Item[]; specials: readonly Item[]; isReached: boolean }) => {
    ui.nameLab.text = `等级${level}`
    ui.attrLab.text = [attrsText(attrs), ...specials.flatMap(({ id, num }) => (id ? specialText(id, num) : []))].join('　')
    ui.alpha = isReached ? 1 : 0.72
  },
)
export const BlacksmithTab1UI = layout(
  leaf([
    box({ w: 648, h: 420, skin: 'blacksmith_json.hall', rim: 0 }, [
      air('spark', { x: 0, right: 0, y: 0, bottom: 0 }),
      { figure: image(look(1), { x: -60, bottom: 6 }) },
      box({ x: 192, y: 6, w: 450, h: 190, skin: 'common_json.row' }, [
        { masters: list(BlacksmithSkinCell, { w: 424, h: 164, across: true, gap: 2, showHint: true }) },
      ]),
      box({ x: 262, y: 198, w: 378, h: 214, skin: 'common_json.common_bottom' }, [
        column({ gap: 8 }, [
          { nameLb: name('', { w: 300, align: 'center' }), fightLb: hint('', { w: 300, align: 'center' }) },
          rate(300),
          { btnSkin: button('皮 肤', 'common_json.btn_Small4') },
        ]),
      ]),
    ]),
    { levels: list(BlacksmithLvAttCell, { w: 620 }) },
    { raise: use(RaiseUI) },
  ]),
)
/** What a master may look like. */
export const BlacksmithSkinViewUI = layout(
  sheet({ title: '大师皮肤' }, [
    box({ w: 620, h: 330, skin: 'blacksmith_json.niche', rim: 0 }, [
      air('spark', { x: 0, right: 0, y: 0, bottom: 0 }),
      { figure: image(look(1), { x: -20, bottom: 6, w: 325, h: 310 }) },
      column(
        { right: 14, w: 330, gap: 8, skin: 'common_json.common_bottom', rim: 12 },
        { nameLb: name('', { align: 'center' }), attrLb: text('', { lines: 2, align: 'center' }), leftLb: hint('', { align: 'center' }) },
      ),
    ]),
    { list: list(BlacksmithSkinCell, { w: 620, h: 164, across: true, gap: 24 }) },
    { cost: use(CostItem2UI) },
    { btnGo: button('激 活') },
  ]),
)

interface Point extends Item {
  /** Its place on the way, from 1. */
  index: number
  isLast: boolean
  level: number
  isActive: boolean
  red: boolean
  isChosen: boolean
  tap: () => void
}
const LEFT = 60
const RIGHT = 350
const WIDE = 200
const TALL = 122
/** The way goes to and fro: each point leads aside, then down to the next. */
export const BlacksimthProtectItemUI = layout(610, TALL + 10, [
  { aside: image('common_json.rate', { x: LEFT + WIDE / 2, y: 56, w: RIGHT - LEFT, h: 10 }) },
  { down: image('common_json.rate', { x: 0, y: 56, w: 10, h: TALL - 40 }) },
  {
    node: box({ x: LEFT, y: 0, w: WIDE, h: TALL }, [
      { plate: image('common_json.row', { w: 196, h: 116, touch: 'none' }) },
      { selImg: image('common_json.chosen', { w: 198, h: 120 }) },
      { levelLab: name('', { y: 18, w: 180, align: 'center' }) },
      {
        iconImg: image('common_json.lock', { x: 26, y: 66, w: 36, h: 36 }),
        locklLab: hint('', { x: 64, y: 68, w: 126 }),
        imgRed: redDot({ x: 174, y: 0 }),
      },
    ]),
  },
])
const BlacksmithProtectItem = cell(BlacksimthProtectItemUI, (ui, point: Point) => {
  const isLeft = point.index % 2 > 0
  ui.node.x = isLeft ? LEFT : RIGHT
  ui.down.x = (isLeft ? RIGHT : LEFT) + WIDE / 2 - 5
  ui.aside.visible = ui.down.visible = !point.isLast
  ui.aside.skin = ui.down.skin = point.isActive ? 'common_json.rate' : 'common_json.rateBg'
  ui.aside.alpha = ui.down.alpha = point.isActive ? 1 : 0.4
  ui.levelLab.text = attrsText([point])
  ui.iconImg.skin = point.isActive ? sealOf(point.id) : 'common_json.lock'
  ui.locklLab.text = point.isActive ? '已激活' : `${point.level}级解锁`
  ui.selImg.visible = point.isChosen
  ui.imgRed.visible = point.red
  ui.setClickHandler(point.tap)
})
export const BlacksmithTab2UI = layout(
  leaf([
    row({ h: 66 }, [
      { tipsBtn: button('', 'share_json.share_help') },
      { sumLb: name('', { w: 360, align: 'center' }) },
      { proBtn: button('神匠庇护', 'common_json.btn_15') },
    ]),
    { list: list(BlacksmithProtectItem, { gap: 0 }) },
    { levelLab: text('', { w: 600, align: 'center' }) },
    { okBtn: button('激 活') },
  ]),
)

interface Slot {
  hero?: FighterInfo
  level: number
  isOpen: boolean
  red: boolean
  tap: () => void
}
/** A place for a hero who is blessed. */
export const BlacksmithBlessCellUI = layout(130, 156, [
  { qualityImg: image('common_json.quality0', { y: 0, w: 116, h: 116 }), cardIcon: icon(92, { y: 12 }) },
  { campIcon: image('common_json.smallcamp_1', { x: 5, y: -2 }), maskImg: image('common_json.bagbg', { y: 84 }) },
  { descLabel: count('', { x: 42, y: 4, w: 76, size: 20, align: 'right' }) },
  { starBox: box({ y: 84, w: 100, h: 22 }, []), addImg: image('common_json.plus', { y: 30 }) },
  { lockImg: image('common_json.lock', { y: 28, w: 60, h: 60 }), nameLabel: hint('', { y: 120, w: 130, align: 'center' }) },
  { imgRed: redDot({ x: 100, y: -2 }) },
])
const BlacksmithBlessCell = cell(BlacksmithBlessCellUI, (ui, { hero, level, isOpen, red, tap }: Slot) => {
  if (hero) drawHero(ui, { tid: hero.tab.id, stars: hero.vo.stars, level: hero.vo.level, skin: hero.vo.wearSkin })
  else {
    ui.descLabel.text = ''
    ui.qualityImg.skin = 'common_json.quality0'
    ui.cardIcon.skin = ui.campIcon.skin = ''
    ui.maskImg.visible = false
    drawStars(ui.starBox)
  }
  ui.addImg.visible = !hero && isOpen
  ui.lockImg.visible = !isOpen
  ui.nameLabel.text = hero ? (getFighter(hero.tab.id)?.name ?? '') : isOpen ? '选择武将' : `${level}级解锁`
  ui.imgRed.visible = red
  ui.setClickHandler(tap)
})
export const BlacksmithHolesViewUI = layout(
  sheet({ title: '神匠庇护' }, [
    row({ w: 620 }, [hint('点击选择需要庇护的武将', { w: 540 }), { tipsBtn: button('', 'share_json.share_help') }]),
    { list: list(BlacksmithBlessCell, { w: 620, h: 324, gap: 10 }) },
    { nextLvLab: text('', { w: 620, align: 'center' }) },
    line(
      { w: 620, gap: 10 },
      {
        currLab: text('', { w: 300, lines: 8, isHtml: true, size: 22 }),
        nextLab: text('', { w: 300, lines: 8, isHtml: true, size: 22 }),
      },
    ),
  ]),
)
export const BlacksmithHolesSelectWinUI = layout(
  sheet({ title: '请选择庇护武将' }, [
    hint('选择武将，该武将装备属性会得到庇护加成', { w: 600, align: 'center' }),
    { campBox: box({ w: 620, h: 66 }, []) },
    { list: list(HeroPickCell, { w: 620, h: 460, gap: 12 }) },
    { sureBtn: button('确 定') },
  ]),
)
