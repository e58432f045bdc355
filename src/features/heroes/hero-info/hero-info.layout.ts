/*
 * Lays out four windows: a hero of the tables, the full list of his attributes, any player's hero
 * with his skills and things, and an item that brings a hero. The layouts only name their parts,
 * which the views fill. The cells carry their own filling function, so a view hands its lists
 * plain data: attribute pairs, SkillOf records or items. The attribute and skill cells serve both
 * hero windows, so a change to either shows in both. Cells stand above the layouts that use them
 * because constants must exist before they are read.
 */
import { drawSkill, getSkillNew } from '#cells/cards'
import { drawItem } from '#cells/draw-item'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { AttrUI, stage, tagList } from '#cells/hero-stage.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { attrCell, attrUI } from '#cells/raise.layout'
import { brief } from '#engine/words'
import { exhibit, FOOT, foot, heading, paper, rule, sheet, strip, tip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, passage, row, text, title, use, whole } from '#layout'
import { mvc } from '#mvc'
import { tellItem } from '#play'
import type { SkillStep } from '#play/players'
import { attrText, DB, getAttrName, type Item } from '#state'
import { tipButtons } from '#windows/item-tip.layout'
import '#cells/cells.pictures'
import { OWN, QUENCHED } from './hero-info.rules'

/**
 * An attribute without a row shows an empty name but keeps its value. The value is first written
 * out by the rules of its attribute and then shortened.
 */
export const NewRoleAttrItem = cell(AttrUI, (ui, { id, num }: Item) => {
  ui.nameLb.text = getAttrName(id)?.name ?? ''
  ui.valueLb.text = brief(attrText(id, num), 2)
})

/** Steps of one skill, the hero, and the step that he has reached. */
export interface SkillOf {
  /**
   * All steps, including those of kinds that may not be open yet; the cell filters them only for
   * the window it opens.
   */
  data: readonly SkillStep[]
  id: number
  /**
   * Counts from 1, so level 1 is data[0].
   */
  lv: number
}
/**
 * Shows the step reached, and on a tap opens the skill's own window with the steps that may be
 * seen.
 */
export const RoleDetailSkillItem = cell(
  layout(124, 136, [
    { skillIcon: image('', { y: 2, w: 88, h: 88 }) },
    { nameLb: hint('', { y: 92, w: 122, h: 44, lines: 2, size: 21, align: 'center', verticalAlign: 'top' }) },
  ]),
  (ui, { data, id, lv }: SkillOf) => {
    // A spirit's own skill comes as a single step with its true level. At level 5, data[4] is
    // missing and data[0] supplies the id, while the label still says Lv.5. Without any steps the
    // id is 0.
    const skillId = (data[lv - 1] ?? data[0])?.id ?? 0
    drawSkill(skillId, ui.skillIcon)
    ui.nameLb.text = `${getSkillNew(skillId)?.name ?? ''}Lv.${lv}`
    // Judged by the first step alone, as OWN marks the whole skill.
    const isSpecial = data[0]?.type === OWN
    // Steps of kind 0 and the OWN kind of -1 stay in any case; kinds above 0 need the function
    // QUENCHED. The level and skillId above come from the unfiltered list, so they do not shift
    // when steps drop out here.
    const skillData = data.filter(({ type }) => type <= 0 || DB.ins.isOpenFunc(QUENCHED))
    // Here `id` is the hero's number and not the skill's, hence its new name fighterId.
    ui.setClickHandler(() => mvc.open('NewRoleSkillInfoView', { lv, skillId, skillData, isSpecial, fighterId: id }))
  },
)

/** The page beneath the hero. */
export const PAGE = 470
/** Any hero of the game, as he is won and at his best. */
export const RoleDetailView2UI = layout(
  whole([
    stage(),
    box({ w: 720, y: 0, h: 180, touch: 'through' }, [
      { imgCamp: image('common_json.camp_1', { x: 20, y: 18 }), imgType: image('common_json.kind_1', { x: 20, y: 82 }) },
      { nameLabel: heading('', { x: 84, w: 420 }) },
      { starBox: box({ x: 94, y: 88, w: 100, h: 26, scale: 1.5 }, []) },
      strip({ right: 20, y: 18, w: 210, h: 48 }, [
        line([count('资质'), { zzNumTxt: count('', { size: 27 }), pzImg: image('common_json.fight_pz1', { w: 34, h: 34 }) }]),
      ]),
    ]),
    box({ w: 720, bottom: FOOT + PAGE + 60, h: 60, touch: 'through' }, [
      {
        btnLeft: button('', 'common_json.btn_common_arrow1', { x: 20 }),
        btnRight: button('', 'common_json.btn_common_arrow2', { right: 20 }),
      },
    ]),
    paper({ h: PAGE, rim: 0 }, [
      box({ w: 720 }, [
        { levelLb: title('', { x: 34, y: 20, w: 220, h: 46, size: 36, align: 'left' }) },
        { descBox: tagList({ x: 262, y: 26, w: 430 }) },
        image('common_json.line', { y: 70, w: 660 }),
        { attrList: list(NewRoleAttrItem, { x: 32, y: 88, w: 668, h: 132, gap: 4 }) },
        { skillList: list(RoleDetailSkillItem, { y: 226, w: 660, h: 136, across: true, gap: 10 }) },
        { btnSkin: button('皮肤', 'common_json.btn_16', { x: 34, bottom: 28 }) },
        { btnAdvent: button('', 'common_json.btn_19', { bottom: 24 }) },
        { btnPreview: button('试用', 'common_json.btn_16', { right: 34, bottom: 28 }) },
      ]),
    ]),
    foot([], '点击返回'),
  ]),
)

export const NewRoleAttrInfoItemUI = attrUI(290)
const NewRoleAttrInfoItem = attrCell(NewRoleAttrInfoItemUI)
/** All attributes of one hero. */
export const NewRoleAttrInfoUI = layout(
  sheet({ title: '详情属性' }, [
    name('基本属性'),
    { baseAttrList: list(NewRoleAttrInfoItem, { w: 610, h: 200, gap: 12 }) },
    rule(),
    name('特殊属性'),
    { spAttrlist: list(NewRoleAttrInfoItem, { w: 610, h: 256, gap: 12 }) },
  ]),
)

/**
 * Serves equipment and jade alike: the frame is 104 wide, the item cell within is scaled to 0.9,
 * and a tap tells about the item last drawn into it.
 */
const Worn = cell(layout(104, 104, { item: use(ItemCellUI, { scale: 0.9 }) }), (ui, item: Item) => {
  drawItem(ui.item, item)
  ui.setClickHandler(() => tellItem(item))
})
/** What he has of a kind, or that he has none. */
const shelf = { w: 610, across: true, align: 'left' } as const
/** Any player's hero: what he can do, and what he wears. */
export const fighterInfoViewUI = layout(
  sheet({ title: '武将信息' }, [
    row({ gap: 22, w: 610 }, [
      { item: use(NewRoleBagCellUI) },
      column({ gap: 8, align: 'left' }, [
        { nameLb: name('', { size: 32 }) },
        { attrList: list(NewRoleAttrItem, { w: 440, h: 128, gap: 4 }) },
      ]),
    ]),
    rule(),
    box({ w: 610, h: 140 }, [{ skillList: list(RoleDetailSkillItem, { ...shelf, h: 136 }), skillNull: hint('暂无技能') }]),
    rule(),
    box({ w: 610, h: 108 }, [{ equipList: list(Worn, { ...shelf, h: 104 }), equipNull: hint('暂无装备') }]),
    rule(),
    box({ w: 610, h: 108 }, [{ preciousList: list(Worn, { ...shelf, h: 104 }), preciousNull: hint('暂无玉佩') }]),
  ]),
)

/** A thing that brings a hero, and what can be done with it. */
export const fighterPreViewUI = layout(
  tip({}, [
    exhibit(460, { item: use(NewRoleBagCellUI) }, { nameLb: name(), numLb: hint(), typeLb: hint('类型:道具') }),
    { descLb: passage(3) },
    { detailLine: text('图鉴详情', { w: 140, h: 40 }) },
    tipButtons(),
  ]),
)
