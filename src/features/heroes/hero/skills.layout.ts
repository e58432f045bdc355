/*
 * Lays out a hero's skill page and the window that tells of one skill, and draws the cells of
 * their lists. A skill cell takes a skill's steps with their hero, asks the store for the present
 * state and hands that same record to the window on a tap. A locked skill is shown as it would be
 * at level 1, but grey and with the condition that opens it in place of its name.
 */
import './hero.pictures'
import { drawSkill, getSkillNew } from '#cells/cards'
import { NewRoleStarCostItem } from '#cells/material.layout'
import { blankHint, folding, rule } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, list, name, passage, redDot, row, stack, text } from '#layout'
import { mvc } from '#mvc'
import type { Hero } from '#play'
import type { SkillStep } from '#play/players'
import { DB } from '#state'
import { PAGE } from './hero.layout'
import { opensWith, skillToRaise } from './skills'

/** Two stand side by side, and two rows show. */
const HIGH = 134
const GAP = 8
/**
 * Each row takes 134 + 8, and the gap after the last one is taken off: two skills give 134, three
 * or four give 276. Five or more stay at 276, because the rows are capped at two.
 */
export const highOf = (skills: number) => Math.min(2, Math.ceil(skills / 2)) * (HIGH + GAP) - GAP
export const NewRoleSkillItemUI = layout(344, HIGH, [
  image('common_json.row', { x: 0, y: 0, w: 344, h: HIGH }),
  { skillBg: image('newroleskill_json.newroleskill_img1', { x: 8, w: 106, h: 106 }) },
  { skillIcon: icon(78, { x: 22 }), maskImg: image('newroleskill_json.newroleskill_img2', { x: 18, visible: false }) },
  { imgOnly: image('newroleskill_json.newroleskill_img8', { x: 8, y: 8, visible: false }), rp: redDot({ right: 2, y: 2 }) },
  {
    nameLb: name('', { x: 122, y: 3, w: 214, size: 24, align: 'left' }),
    desLb: hint('', { x: 122, y: 35, w: 214, lines: 3, size: 21, align: 'left', verticalAlign: 'top' }),
  },
])
const NewRoleSkillItem = cell(NewRoleSkillItemUI, (ui, { data, info }: { data: readonly SkillStep[]; info: Hero }) => {
  const { newRoleDB, fighterSkinDB } = DB.ins
  const skill = newRoleDB.getSkillData(info, data)!
  // Must be read before the record is changed below: from then on `lv` is 1, and a locked skill
  // would pass for an open one. A special skill never counts as closed, even without a level.
  const closed = !skill.lv && !skill.isSpecial
  // What he will have then, for the window that tells of it.
  if (closed) Object.assign(skill, { lv: 1, skillId: fighterSkinDB.getSkillId(info.vo, data[0]?.id ?? 0) })
  // Comes after the change above, so a closed skill already has the id of its first level and its
  // icon and description can be drawn.
  drawSkill(skill.skillId, ui.skillIcon, undefined, ui.desLb)
  ui.skillIcon.gray = closed
  // Set for both cases, so a cell drawn again for another skill keeps no mask from the one before.
  ui.maskImg.visible = closed
  ui.skillBg.skin = `newroleskill_json.newroleskill_img${skill.isSpecial ? 7 : 1}`
  ui.imgOnly.visible = !!skill.isSpecial
  // The dot belongs to the special skill alone, and shows when its next level can be paid for in
  // full.
  ui.rp.visible = !!skill.isSpecial && skillToRaise(info).canPay
  // A closed skill with a step that needs class 2 reads 淬炼二阶解锁; where no condition is known, just
  // 解锁 remains.
  ui.nameLb.text = closed ? `${data[0] ? opensWith(data[0]) : ''}解锁` : `${getSkillNew(skill.skillId)?.name ?? ''} Lv.${skill.lv}`
  ui.nameLb.color = closed ? '#b92b20' : ''
  ui.setClickHandler(() => mvc.open('NewRoleSkillInfoView', skill))
})
/**
 * The list begins at 14 and is 276 high for four skills, so it ends at 290, just above the hint at
 * 300.
 */
export const NewRoleSkillViewUI = layout(720, PAGE, [
  stack({ y: 14, h: highOf(4) }, { skillList: list(NewRoleSkillItem, { w: 696, h: highOf(4), gap: GAP }) }),
  { tipLb: hint('淬炼升阶可提升技能等级', { y: 300, w: 600, h: 40 }) },
])

/**
 * Has room for two lines of description; head and description share one colour, which tells
 * whether the step is reached.
 */
const StepCell = cell(
  layout(548, [
    column({ gap: 2, align: 'left' }, { headLb: name('', { w: 544, size: 24 }), desLb: text('', { w: 544, lines: 2, size: 22 }) }),
  ]),
  (ui, { head, des, reached }: { head: string; des: string; reached: boolean }) => {
    ui.headLb.text = head
    ui.desLb.text = des
    ui.headLb.color = ui.desLb.color = reached ? '#8fd19a' : ''
  },
)
/** One skill: what it does, and what its further steps bring. */
export const NewRoleSkillInfo2UI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  stack({ h: 1000, gap: 12 }, [
    {
      showBox: folding(
        'middle',
        box({ w: 640 }, [
          image('common/bg/itembg.png', { touch: 'self' }),
          column({ gap: 12, align: 'left', rim: 14 }, [
            row({ gap: 20, align: 'left' }, [
              box({ w: 106, h: 106 }, { quaIcon: image('common_json.quality4'), skillIcon: icon(82) }),
              column({ gap: 4, align: 'left' }, { skillName: name(), skillType: hint() }),
            ]),
            rule(),
            { skillDesc: passage(3, { size: 24 }) },
          ]),
        ]),
      ),
      otherBox: folding(
        'middle',
        box({ w: 640, h: 330 }, [
          image('common/bg/itembg.png', { touch: 'self' }),
          column({ gap: 10, align: 'left', rim: 14 }, ['技能升级:', { levelList: list(StepCell, { w: 552, h: 220, gap: 6 }) }]),
        ]),
      ),
      upBox: box({ w: 640, h: 190, skin: 'common/bg/itembg.png' }, [
        { costList: list(NewRoleStarCostItem, { x: 24, w: 400, h: 150, across: true, align: 'left' }) },
        { upBtn: button('升 级', 'common_json.btn_New4', { right: 24 }) },
      ]),
    },
    blankHint(),
  ]),
])
