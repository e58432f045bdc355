import { getSkillNew } from '#cells/cards'
import { attrText, DB, getAttrName, getTreasureSkill, type PreciousDataVo } from '#state'
import { attrOf } from './pendants.store'

const paint = (text: string, quality: number) =>
  `<font color='#${DB.ins.bagDB.getColorByQuatily(quality).toString(16).padStart(6, '0')}'>${text}</font>`
/** What it gives, each as bright as it is good. */
export const wordsOf = (pendant: PreciousDataVo) => {
  const { attr, skill } = pendant.vo!
  const attrs = attr.map((entry) => {
    const { id, value, quality } = attrOf(pendant, entry)
    return paint(`${getAttrName(id)?.name} ${attrText(id, value)}`, quality)
  })
  const skills = skill.map(({ value }) => paint(`[${getSkillNew(value)?.name}]`, getTreasureSkill(value)?.quality ?? 10))
  return [attrs.slice(0, 2).join('  '), attrs.slice(2).join('  '), skills.join(' ')].filter(Boolean)
}
