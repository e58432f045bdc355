import { getSkillNew } from '#cells/cards'
import { frameOf } from '#cells/draw-item'
import type { Image, Label } from '#kit'
import type { Hero } from '#play'
import { DB, getTreasureSkill } from '#state'
import './pendants.pictures'
import './pendants.store'

export const getPreciousSkillUrl = (id: number) => {
  const skill = getSkillNew(id)
  return skill ? (`stoneSkill/${skill.icon}.png` as const) : ''
}
/** A skill of a pendant, or a tactic, on what a layout has for it. Without a skill the controls are empty. */
export const drawPendantSkill = (
  id: number,
  {
    icon,
    frame,
    name,
    text,
    quality = getTreasureSkill(id)?.quality ?? 10,
  }: { icon?: Image; frame?: Image; name?: Label; text?: Label; quality?: number },
) => {
  const skill = getSkillNew(id)
  if (icon) icon.skin = getPreciousSkillUrl(id)
  if (frame) frame.skin = frameOf(quality / 10)
  if (text) text.text = skill?.des ?? ''
  if (!name) return
  name.text = skill?.name ?? ''
  name.color = skill ? DB.ins.preciousDB.getColors(quality) : ''
}

export const CLASH = '战法/玉佩中存在同类型技能，无法同时生效'
/** Whether he has another skill of its kind, be it by a pendant or a tactic. `from`: the pendant or the place that the skill itself is in. */
export const checkSameTreasureSkill = ({ vo }: Pick<Hero, 'vo'>, skill: number, from: { pendant?: number; tactic?: number } = {}) => {
  const others = [
    ...DB.ins.newRoleDB.getPreciousSkillByPidAndTreasureId(vo.pid, from.pendant),
    ...(vo.treasureSkills ?? []).filter(({ key }) => key !== from.tactic),
  ]
  return others.some(({ value }) => !!getTreasureSkill(skill)?.linkId.includes(value))
}
