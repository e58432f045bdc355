/*
 * Lays out the three windows of a breakthrough: the question beforehand, the celebration, and the
 * skill that goes with it. The first two share the row that sets an old value against a new one,
 * and the last two share the skill block. The views fill both through the names given here.
 */
import './hero.pictures'
import { CostItem2UI } from '#cells/costs.layout'
import { blankHint, popup, rule, strip } from '#framework/layout/frames'
import { box, button, cell, column, icon, image, layout, list, name, price, row, stack, text, use } from '#layout'

/** Something before a breakthrough and after it. */
export interface Change {
  /**
   * The values arrive as finished text, and the cell compares that text. Numbers that read the
   * same therefore count as unchanged.
   */
  name: string
  now: string
  next: string
}
/**
 * The old value is aligned to the right and ends at 160 + 130 = 290, and the new one starts at 366
 * from the left, so the two face each other across the arrow at 312.
 */
export const NewRoleBreakContentItemUI = layout(560, 50, [
  strip({ w: 560, h: 46 }, []),
  { nameLb: text('', { x: 24, w: 130, align: 'left' }), descLab: text('', { x: 160, w: 130, align: 'right' }) },
  { arrow: image('common_json.btn_common_arrow2', { x: 312, scale: 0.58 }) },
  { nextLab: price('', { x: 366, w: 180, h: 38, size: 28, align: 'left' }) },
])
const NewRoleBreakContentItem = cell(NewRoleBreakContentItemUI, (ui, { name, now, next }: Change) => {
  ui.nameLb.text = name
  ui.descLab.text = now
  ui.nextLab.text = next
  // An unchanged value gets the default colour and, below, no arrow.
  ui.nextLab.color = next === now ? '' : '#9be08a'
  ui.arrow.visible = next !== now
})

/** What the next breakthrough brings and costs. */
export const NewRoleBreakViewUI = layout(
  popup({ title: '武将突破' }, [
    { list: list(NewRoleBreakContentItem, { w: 560, h: 266, gap: 4 }) },
    { cost: use(CostItem2UI, { scale: 1.16 }) },
    { btnBreak: button('突 破') },
  ]),
)

/**
 * A function, so that each window builds a block of its own. The two marks lie on the same corner,
 * and the views must show no more than one of them.
 */
const skill = () =>
  row({ gap: 20, align: 'left' }, [
    box({ w: 106, h: 106 }, [
      image('common_json.quality4'),
      {
        skillImg: icon(82),
        newFlagImg: image('newrolebreak_json.new', { x: -6, y: -6 }),
        upImg: image('newrolebreak_json.up', { x: -6, y: -6 }),
      },
    ]),
    column({ gap: 4, align: 'left' }, [{ skillName: name('', { w: 400 }) }, { skillDesc: text('', { w: 400, lines: 2, size: 23 }) }]),
  ])
/** A hero has broken through. */
export const NewRoleBreakTipsViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  { boxBone: box({ x: 360, y: 330, w: 0, h: 0, touch: 'none' }, []) },
  stack({ y: 440, h: 640, gap: 12, verticalAlign: 'top' }, [
    box({ w: 640, h: 310, skin: 'common/bg/itembg.png' }, [{ list: list(NewRoleBreakContentItem, { w: 560, h: 266, gap: 4 }) }]),
    { skillBox: box({ w: 640, h: 156, skin: 'common/bg/itembg.png' }, [skill()]) },
    { bottomBox: blankHint() },
  ]),
])
/** The skill that belongs to a breakthrough. */
export const NewRoleBreakSkillTipsUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  box({ w: 640 }, [image('common/bg/itembg.png', { touch: 'self' }), column({ gap: 14 }, [skill(), rule(), { okBtn: button('确定') }])]),
])
