import { drawHero, drawSkill } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { nothing } from '#cells/small-cells.layout'
import { drawStars } from '#cells/stars'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, passage, price, text, use } from '#layout'
import { attrText, getAttrName } from '#state/texts'
import './star-up.pictures'

export type LinkCard = InstanceType<typeof NewRoleBagCellUI>
/** A hero, or the place of one who is still to be chosen. */
export const drawLinked = (ui: LinkCard, hero?: FighterInfo | null, selected = false) => {
  ui.addIcon.visible = !hero
  ui.txtName.text = hero?.fighterName ?? ''
  if (hero) return drawHero(ui, { tid: hero.vo.tid, stars: hero.vo.stars, level: hero.vo.level, skin: hero.vo.wearSkin, selected })
  ui.qualityImg.skin = 'common_json.quality0'
  ui.cardIcon.skin = ui.campIcon.skin = ui.descLabel.text = ''
  ui.maskImg.visible = ui.selectBox.visible = false
  drawStars(ui.starBox)
}

const NewRoleLinkSelectItem = cell(
  NewRoleBagCellUI,
  (ui, { hero, selected, tap }: { hero: FighterInfo; selected: boolean; tap: () => void }) => {
    drawLinked(ui, hero, selected)
    ui.setClickHandler(tap)
  },
)
export const NewRoleLinkSelectViewUI = layout(
  sheet({ title: '请选择链接武将' }, [
    box({ w: 620, h: 620 }, { list: list(NewRoleLinkSelectItem, { w: 620, h: 620, gap: 12 }), noneLb: nothing('暂无可链接的武将') }),
    { okBtn: button('确 定') },
  ]),
)

export const NewRoleLinkDetailItemUI = layout(610, 46, [
  { proName: text('', { x: 20, w: 170, align: 'right' }), proValue: text('', { x: 200, w: 140, align: 'right' }) },
  { arrow: image('common_json.btn_common_arrow2', { x: 360, w: 28, h: 28 }) },
  { addValue: price('', { x: 410, w: 180, align: 'left' }) },
])
const NewRoleLinkDetailItem = cell(NewRoleLinkDetailItemUI, (ui, { id, num, next }: { id: number; num: number; next: number }) => {
  ui.proName.text = `${getAttrName(id)?.name}：`
  ui.proValue.text = attrText(id, num)
  ui.addValue.text = attrText(id, next)
  ui.addValue.color = next > num ? '#2c7a3f' : next < num ? '#b92b20' : ''
  ui.arrow.visible = next !== num
})
/** The skill that only spirits have. */
export const NewRoleLinkSkillItemUI = layout(130, 144, [
  { skillIcon: image('skill/灵.png', { y: 0, w: 106, h: 106 }), lv: count('', { y: 74, w: 106, h: 30 }) },
  { skillName: hint('', { y: 110, w: 130, h: 34 }) },
])
const NewRoleLinkSkillItem = cell(NewRoleLinkSkillItemUI, (ui, { id, lv }: { id: number; lv: number }) => {
  drawSkill(id, ui.skillIcon, ui.skillName)
  ui.lv.text = `Lv.${lv}`
})
const pair = () =>
  line(
    { w: 600, h: 144, gap: 40 },
    { selectItem: use(NewRoleBagCellUI), linkImg: image('newrolelink_json.link'), addItem: use(NewRoleBagCellUI) },
  )
/** What a link would make of a spirit. */
export const NewRoleLinkDetailViewUI = layout(
  sheet({ title: '链接详情' }, [
    pair(),
    { list: list(NewRoleLinkDetailItem, { w: 610, h: 256, gap: 6 }) },
    { skills: list(NewRoleLinkSkillItem, { w: 600, h: 144, across: true }) },
    { okBtn: button('建立链接') },
  ]),
)

/** So high is the row of a level. */
const LEVEL_ROW = 160
export const NewRoleLinkSkillTipsItemUI = layout(560, LEVEL_ROW, [
  box({ w: 560, h: 152, y: 0, skin: 'common_json.row', rim: 0 }, []),
  { nameLb: name('', { x: 24, y: 10, w: 500, h: 36, align: 'left' }), desc: passage(3, { x: 24, y: 50, w: 512 }) },
])
const LinkSKillTipsItem = cell(NewRoleLinkSkillTipsItemUI, (ui, level: { name: string; lv: number; des: string; isCurrent: boolean }) => {
  ui.nameLb.text = `${level.name} 等级：${level.lv}`
  ui.nameLb.color = level.isCurrent ? '#2c7a3f' : ''
  ui.desc.text = level.isCurrent ? `<font color="#2c7a3f">${level.des}</font>` : level.des
})
/** A spirit's skill, level by level. */
export const NewRoleLinkSkillTipsViewUI = layout(
  sheet({ title: '灵技' }, [
    column({ gap: 4 }, { skillIcon: image('skill/灵.png'), skillName: name() }),
    { list: list(LinkSKillTipsItem, { w: 560, h: 3 * LEVEL_ROW, gap: 0 }) },
  ]),
)
