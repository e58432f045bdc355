// How artifacts grow, for the game and for the server.
import { heaped, type Item } from '#state/items'
import type { ForgeStage, StarRow, StrengthenRow, TalentRow } from './artifacts.tables'

/** So many artifacts go with each team. */
export const SLOTS = 3
/** The guide from the first artifact that wakes to its place in the lineup; guides to functions are called by levels. */
export const GUIDE = 10_131
export interface Levels {
  starLevel: number
  strengthenLevel: number
  forgeLevel: number
  talentLevel: number
  /** In percent. */
  talentProgress: number
}
export const ASLEEP: Levels = { starLevel: 0, strengthenLevel: 0, forgeLevel: 0, talentLevel: 0, talentProgress: 0 }
/** What the tables say of one artifact. */
export interface Growth {
  stars: Record<number, StarRow>
  stages: Record<number, ForgeStage>
  talents: Record<number, TalentRow>
  strengthen: (level: number) => StrengthenRow | undefined
}

/** The stage in which the next level is forged; at the top the last. */
export const stageOf = ({ stages }: Growth, level: number) =>
  Object.values(stages).find((stage) => stage.level > level) ?? Object.values(stages).at(-1)
const grown = (list: readonly Item[], more: readonly { num: number }[], level: number) =>
  list.map(({ id, num }, i) => ({ id, num: level * num + (more[i]?.num ?? 0) }))
/** Nothing is left to forge at the top. */
export const forgeCost = (growth: Growth, level: number) => {
  const stage = stageOf(growth, level)
  return stage && level < stage.level ? grown(stage.cost, stage.costAmendment, level) : undefined
}
export const forgeAttrs = (growth: Growth, level: number) => {
  const stage = stageOf(growth, level)
  return stage ? grown(stage.forge, stage.forgeAmendment, level) : []
}
/** A sleeping one shows what it will be at first. */
export const baseAttrs = ({ stars }: Growth, star: number, level: number): Item[] =>
  ((stars[star] ?? stars[1])?.attr ?? []).map(({ id, num, up }) => ({ id, num: num + up * level }))
export const allAttrs = (growth: Growth, { starLevel, strengthenLevel, forgeLevel, talentLevel }: Levels) => [
  ...baseAttrs(growth, starLevel, strengthenLevel),
  ...forgeAttrs(growth, forgeLevel),
  ...(growth.talents[talentLevel]?.attr ?? []),
]

/** What leads to the next level: strengthening, or an infusion while the talent is too low. Nothing at the top. */
export const nextStep = ({ strengthen, talents }: Growth, { strengthenLevel, talentLevel }: Levels) => {
  const next = strengthen(strengthenLevel + 1)
  if (!next) return
  const isTalent = talentLevel < next.limit
  const { cost = [] } = (isTalent ? talents[talentLevel] : strengthen(strengthenLevel)) ?? {}
  return isTalent && !cost.length ? undefined : { isTalent, cost }
}
/** So many infusions are left until the next level of its talent. */
export const infusionsLeft = ({ talents }: Growth, { talentLevel, talentProgress }: Levels) => {
  const { severalTimes = 0 } = talents[talentLevel] ?? {}
  return severalTimes - Math.round((talentProgress * severalTimes) / 100)
}
/** One infusion; the last one of a level begins the next. */
export const infused = ({ talents }: Growth, levels: Levels): Levels => {
  const { severalTimes } = talents[levels.talentLevel]!
  const times = Math.round((levels.talentProgress * severalTimes) / 100) + 1
  return times < severalTimes
    ? { ...levels, talentProgress: Math.round((100 * times) / severalTimes) }
    : { ...levels, talentLevel: levels.talentLevel + 1, talentProgress: 0 }
}

const timesOf = (cost: readonly Item[], times: number) => cost.map(({ id, num }) => ({ id, num: num * times }))
/** What comes back when all but its stars is undone. */
export const refundOf = ({ stages, talents, strengthen }: Growth, levels: Levels): Item[] => {
  const { strengthenLevel, forgeLevel, talentLevel, talentProgress } = levels
  const strengthened = Array.from({ length: strengthenLevel }, (_, level) => strengthen(level)?.cost ?? []).flat()
  let before = 0
  const forged = Object.values(stages).flatMap(({ level, cost, costAmendment }) => {
    const share = Math.max(0, Math.min(forgeLevel, level) - before)
    before = level
    return timesOf(grown(cost, costAmendment, 1), share)
  })
  const infusions = Object.entries(talents).flatMap(([level, { severalTimes, cost }]) => {
    const share = Number(level) < talentLevel ? 1 : Number(level) === talentLevel ? talentProgress / 100 : 0
    return timesOf(cost, Math.round(severalTimes * share))
  })
  return heaped([...strengthened, ...forged, ...infusions])
}

/** A lineup after a tap on an artifact: it leaves this team, or comes to its first empty place, even from another. Nothing when it is full. */
export const placed = (ids: readonly number[], team: number, id: number) => {
  const first = SLOTS * (team - 1)
  const all = Array.from({ length: Math.max(ids.length, first + SLOTS) }, (_, i) => ids[i] ?? 0)
  const at = all.indexOf(id)
  const isHere = at >= first && at < first + SLOTS
  const free = all.indexOf(0, first)
  if (!isHere && (free < 0 || free >= first + SLOTS)) return
  if (at >= 0) all[at] = 0
  if (!isHere) all[free] = id
  return all
}
