import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import type { Skin } from '#framework/pictures'
import type { Image } from '#kit'
import { box, cell, hint, icon, image, layout, name, text } from '#layout'
import { mvc } from '#mvc'
import { attrText, DB, getAttrName } from '#state'
import './pendants.pictures'
import { drawPendantSkill } from './skills'

// What a pendant gives, line by line, wherever it is shown, locked or chosen.
/** What can be done with a line, at its end: lock it, choose for it, take that back. */
export interface Mark {
  skin: Skin
  tap?: () => void
}
const drawMark = (mark: Image, { skin, tap }: { skin?: string; tap?: () => void } = {}) => {
  mark.visible = !!skin
  if (skin) mark.skin = skin
  mark.alpha = skin === 'precious_json.precious_lock2' ? 0.45 : 1 // it could be locked
  mark.setClickHandler(() => tap?.())
}
export interface AttrLine {
  /** `p`: how near it is to its best, in ten-thousandths. */
  attr?: { id: number; num: number; most: number; p: number }
  /** In place of an attribute. */
  hint?: string
  mark?: Mark
  /** Of the whole line. */
  tap?: () => void
}
/** `end`: room for what can be done with it. */
export const attrEntry = (w: number, end = 50) =>
  cell(
    layout(w, 46, {
      attrLb: hint('', { x: 4, w: 96, align: 'left' }),
      proBox: box({ x: 102, w: w - 102 - end, h: 30 }, rate(w - 102 - end)),
      hintLb: hint('', { x: 4, w: w - 52, align: 'left' }),
      markImg: image('precious_json.precious_lock1', { right: 0, touch: 'self' }),
    }),
    (ui, { attr, hint = '', mark, tap }: AttrLine) => {
      ui.attrLb.text = attr ? (getAttrName(attr.id)?.name ?? '') : ''
      ui.attrLb.color = attr ? DB.ins.preciousDB.getAttrColor2(attr.p) : ''
      ui.proBox.visible = !!attr
      if (attr) {
        drawRate(ui, attr.num, attr.most)
        ui.rateLb.text = `${attrText(attr.id, attr.num)}/${attrText(attr.id, attr.most)}`
      }
      ui.hintLb.text = attr ? '' : hint
      drawMark(ui.markImg, mark)
      ui.setClickHandler(() => tap?.())
      ui.touch = tap ? 'self' : 'through'
    },
  )

export interface SkillLine {
  skill?: number
  /** Ten times the grade, where it isn't the skill's own. */
  quality?: number
  /** In place of a skill, or of what is said of it. */
  name?: string
  text?: string
  /** In place of its picture. */
  icon?: Skin
  mark?: Mark
  /** Of the whole line; left out, its picture tells more of the skill. */
  tap?: () => void
}
export const skillEntry = (w: number) =>
  cell(
    layout(w, 106, [
      image('common_json.row', { w, h: 106 }),
      { skillIcon: icon(70, { x: 14, touch: 'self' }) },
      { skillName: name('', { x: 92, y: 10, w: w - 146, h: 34, size: 23, align: 'left' }) },
      { descLb: text('', { x: 92, y: 42, w: w - 106, h: 54, size: 21, lines: 2, leading: 0, verticalAlign: 'top' }) },
      { markImg: image('precious_json.precious_lock1', { right: 10, y: 6, w: 34, h: 34, touch: 'self' }) },
    ]),
    (ui, { skill = 0, quality, name, text, icon = 'common_json.quality_que', mark, tap }: SkillLine) => {
      drawPendantSkill(skill, { icon: ui.skillIcon, name: ui.skillName, text: ui.descLb, quality })
      if (!skill) ui.skillIcon.skin = icon
      if (name !== undefined) ui.skillName.text = name
      if (text !== undefined) ui.descLb.text = text
      drawMark(ui.markImg, mark)
      ui.skillIcon.setClickHandler(() => !tap && skill && mvc.open('PreciousSkillView', skill))
      ui.setClickHandler(() => tap?.())
      ui.touch = tap ? 'self' : 'through' // whoever has a handler would feel the finger
    },
  )
