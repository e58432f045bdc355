/*
 * Puts a pendant into at most three lines of coloured HTML.
 */
import { getSkillNew } from '#cells/cards'
import { attrText, DB, getAttrName, getTreasureSkill, type PreciousDataVo } from '#state'
import './pendants.store'

const paint = (text: string, color: string) => `<font color='#${color}'>${text}</font>`
/** What it gives, each as bright as it is good. */
export const wordsOf = ({ vo }: PreciousDataVo) => {
  const { treasureId, skill } = vo!
  const { preciousDB: db } = DB.ins
  const attrs = db
    .getPreciousBaseAttr(treasureId)
    .map(({ id, num, p }) => paint(`${getAttrName(id)?.name} ${attrText(id, num)}`, db.getAttrColorStr(p)))
  const skills = skill.map(({ value }) => paint(`[${getSkillNew(value)?.name}]`, db.getColorsStr(getTreasureSkill(value)?.quality ?? 10)))
  // Two attributes, then the remaining ones, then the skills. Empty lines fall out: two attributes
  // and one skill make two lines, not three with a gap.
  return [attrs.slice(0, 2).join('  '), attrs.slice(2).join('  '), skills.join(' ')].filter(Boolean)
}
