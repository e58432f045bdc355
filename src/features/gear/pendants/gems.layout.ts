import { drawItem, writeName } from '#cells/draw-item'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { sheet, tip } from '#framework/layout/frames'
import { box, button, cell, hint, image, layout, line, list, name, use } from '#layout'
import { DB, getGemUpgrade } from '#state'
import type { SkillLine } from './entries.layout'
import { PreciousSkillItem } from './pendants.layout'

/** One place for gems: the gem's skill, or what can be done there. */
export const gemLine = (gem: number, lock: string, tap: () => void): SkillLine => {
  if (gem) return { skill: getGemUpgrade(gem)?.skillId, quality: getGemUpgrade(gem)?.quality, tap }
  if (lock) return { name: `${lock}开启宝石插槽`, text: '', icon: 'common_json.lock', tap }
  return { name: '点击装卸宝石', text: '更换或卸下玉佩,宝石依然保留', icon: 'common_json.plus', tap }
}

export const RoleStoneInfoViewUI = layout(
  tip({ w: 660 }, [
    { stoneName: name('宝石', { w: 400, align: 'center' }) },
    { stoneItem: list(PreciousSkillItem, { w: 580, h: 106 }) },
    line(
      { w: 580, gap: 20 },
      {
        btnStoneDown: button('拆 卸', 'common_json.btn_15'),
        btnStoneUp: button('升 级', 'common_json.btn_New4'),
        shopLine: button('宝石商店', 'common_json.btn_16'),
      },
    ),
  ]),
)

const PreciousEmbedCell = cell(
  layout(132, 172, {
    item: use(ItemCellUI, { y: 4 }),
    imgSel: image('common_json.chosen', { y: 2, visible: false }),
    nameLb: caption(120),
  }),
  (ui, { id }: { id: number }) => {
    const num = DB.ins.bagDB.getItemNumById(id)
    drawItem(ui.item, { id, num: Math.max(1, num) })
    ui.item.alpha = num ? 1 : 0.5
    writeName(ui.nameLb, id)
    ui.imgSel.visible = ui.selected
  },
)
export const PreciousStoneEmbedViewUI = layout(
  sheet({ title: '宝石镶嵌', gap: 14 }, [
    { list: list(PreciousEmbedCell, { w: 620, h: 540, gap: 6 }) },
    { skillList: list(PreciousSkillItem, { w: 580, h: 106 }) },
    { cost: list(NewRoleStarCostItem, { w: 580, h: 150, across: true, gap: 16 }) },
    { btnUp: button('镶 嵌') },
  ]),
)
export const PreicousStoneUpViewUI = layout(
  sheet({ title: '宝石升级', gap: 14 }, [
    { now: list(PreciousSkillItem, { w: 580, h: 106 }) },
    box({ w: 48, h: 48 }, [image('common_json.btn_common_arrow2', { x: 48, w: 48, h: 48, rotation: 90 })]), // turned about its corner
    { next: list(PreciousSkillItem, { w: 580, h: 106 }) },
    hint('消耗材料'),
    { cost: list(NewRoleStarCostItem, { w: 600, h: 150, across: true, gap: 16 }) },
    { btnGo: button('升 级') },
  ]),
)
