import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { generalBreachRows, getFighterLingSkill, getGeneralStarStar } from '#features/heroes/roster/heroes.tables'
import { breachOf, openSteps, quenchedTo } from '#features/heroes/roster/skill-steps'
import { type FighterRow, getFighter } from '#play/players'
import { DB } from '#state'
import type { HeroDetails } from './hero-info.module'

const SPIRIT = 7
/** The kind of a spirit's own skill; and the function that opens steps of kinds above 0. */
export const OWN = -1
export const QUENCHED = 940
/** What windows about heroes show at most, as they are won and at their best. */
const MOST = { stars: 10, level: 250, levelWon: 100 }

/** Some heroes have nothing to show of their best. */
export const hasForms = (tid: number) => {
  const { attrShow, attrShow1 } = getFighter(tid) ?? {}
  return !!attrShow?.length && !!attrShow1?.length
}
/** A hero of the tables as he is won, or at his best. */
export const formOf = (tid: number, best: boolean) => {
  const row = getFighter(tid)!
  const stars = best ? Math.min(row.maxStar ?? row.initialStar, MOST.stars) : row.initialStar
  const cap = getGeneralStarStar(row.starLib ?? 0, stars)?.leveLimit ?? 1
  const shown = best ? row.attrShow : row.attrShow1
  const level = shown?.length ? Math.min(cap, best ? MOST.level : MOST.levelWon) : 1
  return { stars, level, attrs: shown?.length ? shown : (row.attr ?? []), skills: skillsOf(tid, row, level, best) }
}
const skillsOf = (tid: number, row: FighterRow, level: number, best: boolean) => {
  const rows = generalBreachRows()
  const breach = (rows.find(({ leveLimit }) => leveLimit >= level) ?? rows.at(-1))?.breakTime ?? 0
  const quenched = best && DB.ins.isOpenFunc(QUENCHED) ? Number.POSITIVE_INFINITY : 1
  const skills = Object.values(DB.ins.newRoleDB.getGeneralSKill(tid)).map((data) => ({
    data,
    id: tid,
    lv: Math.max(1, openSteps(data, breach, () => quenched).length),
  }))
  const own = row.camp === SPIRIT ? Object.entries(getFighterLingSkill(tid)?.subId ?? {}).at(best ? -1 : 0) : undefined
  if (!own) return skills
  const lv = Number(own[0])
  return [...skills, { data: [{ type: OWN, flv: 0, lv, id: own[1].skillId }], id: tid, lv }]
}

/** What may be seen of a hero by his record. Only the player's own name their things by the bag's numbers. */
export const detailsOf = ({
  pid = 0,
  tid,
  level = 1,
  stars = 0,
  attributes = [],
  ...vo
}: Partial<HeroRecord> & { tid: number }): HeroDetails => {
  const { bagDB, roleDB } = DB.ins
  const isOwn = !!roleDB.getFighterInfo(pid) // another player's hero may bear the same number
  const items = (pairs: HeroRecord['equips'] = [], find: (mid: number) => { itemId: number } | undefined) =>
    pairs.map(({ key, value }) => ({ key, value: (isOwn && find(value)?.itemId) || value }))
  const row = getFighter(tid)
  return {
    fighterId: tid,
    level,
    star: stars,
    attrs: attributes,
    skills: ([1, 2, 3, 4] as const).map(
      (n) => openSteps(row?.[`skill${n}`], breachOf(vo), (type) => quenchedTo(vo, type).order).at(-1)?.id ?? 0,
    ),
    equips: items(vo.equips, bagDB.getEquipByMid),
    treasure: items(vo.treasure, bagDB.getPreciousByMid),
  }
}
