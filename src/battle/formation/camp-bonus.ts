import { type CampAttrRow, campAttrRows, getCampAttr } from '#battle/battle.tables'
import { getFighter } from '#play/players'
import { DB } from '#state/db'

/** A team by what its heroes are, and by who they are, where the player has them. */
export interface Heroes {
  tids: readonly number[]
  pids?: readonly number[]
}
/** The bonus for one hero of each camp, and how many camps it takes. */
const MIXED = 7
const ONE_OF_EACH = 5

/** A spirit counts for the camp that it is linked to, which only the roster knows. */
const ownCamp = (pid = 0) => DB.ins.roleDB?.getFighterInfo(pid)?.camp
/** Lent heroes belong to a camp, too, though they bring no bonus. */
export const campsOf = ({ tids, pids = [] }: Heroes) =>
  tids
    .flatMap((tid, i) => ownCamp(pids[i]) ?? getFighter(tid)?.camp ?? [])
    .filter((camp) => camp > 0)
    .sort((a, b) => a - b)

export const isActiveCampAttr = (threshold: number, camps: readonly number[], heroes: Heroes): boolean => {
  const all = heroes.pids?.map(ownCamp) ?? campsOf(heroes)
  const count = (camp: number) => all.filter((one) => one === camp).length
  if (camps.length > 1) return camps.filter((camp) => count(camp) === 1).length >= ONE_OF_EACH
  const [camp = 0] = camps
  const mixed = getCampAttr(MIXED)
  if (mixed?.unact?.includes(camp) && isActiveCampAttr(0, mixed.camp, heroes)) return false
  return count(camp) >= threshold
}
/** The highest step that a bonus has reached, or 0. */
export const stepOf = ({ camp, condition }: CampAttrRow, heroes: Heroes) =>
  Object.keys(condition)
    .map(Number)
    .findLast((threshold) => isActiveCampAttr(threshold, camp, heroes)) ?? 0
/** What stands for a team: the bonus of all camps, else the one with the most heroes, or both where two camps bring as many. */
export const mainBonusesOf = (heroes: Heroes) => {
  const active = campAttrRows()
    .map((row) => ({ row, step: stepOf(row, heroes) }))
    .filter(({ step }) => step)
    .sort((a, b) => b.row.camp.length - a.row.camp.length || b.step - a.step)
  const [first] = active
  return active.filter(({ row, step }) => row === first?.row || (row.camp.length === 1 && step === first?.step)).map(({ row }) => row)
}
