/*
 * Lays out the windows for the talent, its upgrade and the order of skills, and fills the cells
 * that they are made of. The two cell layouts stay private; views get at the cells through the
 * windows and hand them to `drawTalent` or `drawOrder`.
 */
import { drawSkill } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { rule, sheet, tip } from '#framework/layout/frames'
import { alarm, box, button, column, hint, icon, image, layout, line, name, row, text, use } from '#layout'

/**
 * The keys in these objects become the fields of `ui` that the view fills, so a new name has to be
 * changed there too.
 */
export const holyBeastSkillTipsViewUI = layout(
  tip({ w: 580 }, [
    row({ gap: 16 }, [
      { skillIcon: icon(86) },
      column({ align: 'left', gap: 4 }, [{ skillName: name('', { w: 380 }) }, hint('类型：神兽天赋', { w: 380, align: 'left' })]),
    ]),
    rule(),
    hint('技能说明:', { w: 500, align: 'left' }),
    { skillDesc: text('', { w: 500, lines: 3 }), btnUp: button('升 级', 'common_json.btn_New4') },
  ]),
)

const holyBeastSkillItem1UI = layout(
  270,
  column({ gap: 6 }, { skillIcon: icon(86), nameLb: name('', { w: 270, align: 'center' }), descLb: hint('', { w: 260, lines: 4 }) }),
)
export const drawTalent = (ui: InstanceType<typeof holyBeastSkillItem1UI>, id: number, level: number) => {
  // Has to run first: it writes the name to which the level is then added.
  drawSkill(id, ui.skillIcon, ui.nameLb, ui.descLb)
  ui.nameLb.text += ` Lv.${level}`
}
/**
 * Two cells of 270 and two gaps of 14 take 568 of the 620, which leaves 52 for the arrow. The
 * button and the notice of the highest level share one box, as the view shows one or the other.
 */
export const HolyBeastSkillUpViewUI = layout(
  sheet({ title: '天赋升级' }, [
    line(
      { w: 620, gap: 14 },
      { hbItem1: use(holyBeastSkillItem1UI), imgArrow1: image('common_json.btn_common_arrow2'), hbItem2: use(holyBeastSkillItem1UI) },
    ),
    { cost: use(CostItem2UI) },
    box({ w: 500, h: 76 }, { btnGo: button('升 级'), maxTips: alarm('已达最高等级') }),
  ]),
)

/** A skill in the order in which the beast uses them. */
const holyBeastSkillChangeItemUI = layout(146, 190, [
  image('common_json.row', { w: 146, h: 190, touch: 'self' }),
  {
    titleLb: hint('', { y: 10, w: 140, align: 'center' }),
    skillIcon: icon(86, { y: 48 }),
    addImg: image('common_json.plus', { y: 60, w: 62, h: 62 }),
    lockImg: image('common_json.lock', { y: 60, w: 62, h: 62 }),
    skillName: name('', { y: 142, w: 140, align: 'center', size: 22 }),
  },
])
/** `lock`: the stage that opens the place. */
export const drawOrder = (ui: InstanceType<typeof holyBeastSkillChangeItemUI>, turn: string, lock: number, id = 0, level = 0) => {
  ui.titleLb.text = turn
  drawSkill(id, ui.skillIcon, ui.skillName)
  // Reads back the name that `drawSkill` has just written. Without a skill, a `lock` of 3 gives
  // "3阶解锁" and the lock picture, while 0 gives "未入驻" and the plus.
  ui.skillName.text = id ? `${ui.skillName.text} Lv.${level}` : lock ? `${lock}阶解锁` : '未入驻'
  ui.lockImg.visible = lock > 0
  ui.addImg.visible = !id && !lock
}
/**
 * The cells are 146 wide and 158 apart, so 12 stay free between them and the last ends at 474 +
 * 146 = 620, the width of the box. Dragging in the view measures against these `x` values and this
 * width.
 */
export const holyBeastSkillChangeUI = layout(
  sheet({ title: '技能顺序' }, [
    box(
      { w: 620, h: 190 },
      {
        item0: use(holyBeastSkillChangeItemUI, { x: 0 }),
        item1: use(holyBeastSkillChangeItemUI, { x: 158 }),
        item2: use(holyBeastSkillChangeItemUI, { x: 316 }),
        item3: use(holyBeastSkillChangeItemUI, { x: 474 }),
      },
    ),
    {
      tipsLb: text("拖动技能图标即可调整兽灵技能释放顺序<font color='#b64747'>（天赋技能顺序无法调整）", {
        w: 600,
        lines: 2,
        isHtml: true,
      }),
    },
    hint('长按可查看技能详情', { align: 'center' }),
  ]),
)
