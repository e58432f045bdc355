import './hero.pictures'
import { drawSkill, getSkillNew } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { blankHint, folding, rule } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, list, name, passage, redDot, row, stack, text, use } from '#layout'
import { mvc } from '#mvc'
import type { Hero } from '#play'
import type { SkillStep } from '#play/players'
import { DB } from '#state'
import { PAGE } from './hero.layout'
import { opensWith, skillToRaise } from './skills'

const SkillCell = cell(
  layout(132, 224, [
    { skillBg: image('newroleskill_json.newroleskill_img1', { y: 6 }) },
    { skillIcon: icon(86, { y: 22, touch: 'self' }) },
    { maskImg: image('newroleskill_json.newroleskill_img2', { y: 22, visible: false }) },
    { imgOnly: image('newroleskill_json.newroleskill_img8', { x: 8, y: 0, visible: false }), rp: redDot({ right: 6, y: 2 }) },
    { descLabel: text('', { y: 134, w: 130, h: 84, lines: 3, size: 23, align: 'center', verticalAlign: 'top' }) },
  ]),
  (ui, { data, info }: { data: readonly SkillStep[]; info: Hero }) => {
    const { newRoleDB, fighterSkinDB } = DB.ins
    const skill = newRoleDB.getSkillData(info, data)!
    const closed = !skill.lv && !skill.isSpecial
    // What he will have then, for the window that tells of it.
    if (closed) Object.assign(skill, { lv: 1, skillId: fighterSkinDB.getSkillId(info.vo, data[0]?.id ?? 0) })
    drawSkill(skill.skillId, ui.skillIcon)
    ui.skillIcon.gray = closed
    ui.maskImg.visible = closed
    ui.skillBg.skin = `newroleskill_json.newroleskill_img${skill.isSpecial ? 7 : 1}`
    ui.imgOnly.visible = !!skill.isSpecial
    ui.rp.visible = !!skill.isSpecial && skillToRaise(info).canPay
    ui.descLabel.text = closed ? `${data[0] ? opensWith(data[0]) : ''}解锁` : `${getSkillNew(skill.skillId)?.name ?? ''} Lv.${skill.lv}`
    ui.descLabel.color = closed ? '#b92b20' : ''
    ui.skillIcon.setClickHandler(() => mvc.open('NewRoleSkillInfoView', skill))
  },
)
export const NewRoleSkillViewUI = layout(720, PAGE, [
  { skillList: list(SkillCell, { y: 40, w: 700, h: 224, across: true, gap: 3 }) },
  { tipLb: hint('淬炼升阶可提升技能等级', { y: 296, w: 600, h: 40 }) },
])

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
      upBox: box({ w: 640, h: 110, skin: 'common/bg/itembg.png' }, [
        row({ gap: 16 }, [{ cost: use(CostItem2UI) }, { upBtn: button('升 级', 'common_json.btn_New4') }]),
      ]),
    },
    blankHint(),
  ]),
])
