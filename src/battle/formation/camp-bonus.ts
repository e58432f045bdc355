import { type CampAttrRow, campAttrRows, getCampAttr } from '#battle/battle.tables'
import { getFighter } from '#play/players'
import { DB } from '#state/db'
import { MIXED, reached, reaches } from './camps'

/** A team by what its heroes are, and by who they are, where the player has them. */
export interface Heroes {
  tids: readonly number[]
  pids?: readonly number[]
  /** What counts for the bonus, hero by hero, where another player leads them. */
  counted?: readonly (number | undefined)[]
}
/** A spirit counts for the camp that it is linked to, which only the roster knows. */
const ownCamp = (pid = 0) => DB.ins.roleDB?.getFighterInfo(pid)?.camp
/** Lent heroes belong to a camp, too, though they bring no bonus. */
export const campsOf = ({ tids, pids = [] }: Heroes) =>
  tids
    .flatMap((tid, i) => ownCamp(pids[i]) ?? getFighter(tid)?.camp ?? [])
    .filter((camp) => camp > 0)
    .sort((a, b) => a - b)

/** Only who is the player's own brings him a bonus. */
const counted = (heroes: Heroes) => heroes.counted ?? heroes.pids?.map(ownCamp) ?? campsOf(heroes)
export const isActiveCampAttr = (threshold: number, camps: readonly number[], heroes: Heroes) =>
  reaches(threshold, camps, counted(heroes), getCampAttr(MIXED))
export const stepOf = (row: CampAttrRow, heroes: Heroes) => reached(row, counted(heroes), getCampAttr(MIXED))
/** What stands for a team: the bonus of all camps, else the one with the most heroes, or both where two camps bring as many. */
export const mainBonusesOf = (heroes: Heroes) => {
  const active = campAttrRows()
    .map((row) => ({ row, step: stepOf(row, heroes) }))
    .filter(({ step }) => step)
    .sort((a, b) => b.row.camp.length - a.row.camp.length || b.step - a.step)
  const [first] = active
  return active.filter(({ row, step }) => row === first?.row || (row.camp.length === 1 && step === first?.step)).map(({ row }) => row)
}
