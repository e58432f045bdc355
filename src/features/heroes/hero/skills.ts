import { getFighterLingSkillSubId } from '#features/heroes/roster/heroes.tables'
import { type Hero, shortOf } from '#play'
import { DB } from '#state'

/** The next level of a spirit's own skill, which begins with his first link; nothing to pay: there is none. */
export const skillToRaise = ({ vo }: Hero) => {
  const cost = getFighterLingSkillSubId(vo.tid, vo.lingSkill ?? 0)?.cost ?? []
  return { cost, canPay: cost.length > 0 && !vo.failureTime && !shortOf(cost) }
}
/** What a breakthrough opens: a skill (`lv` 1) or a further step of one. Of several, that in the last place. */
export const skillOfBreach = (hero: Hero, breach: number) => {
  const { newRoleDB } = DB.ins
  const opened = Object.values(newRoleDB.getGeneralSKill(hero.vo.tid)).flatMap((steps) =>
    steps.flatMap(({ id, lv, type, flv }, i) =>
      lv === breach && newRoleDB.getQuenchingClass(hero, type).order >= flv ? { id, lv: i + 1 } : [],
    ),
  )
  return opened.at(-1)
}
