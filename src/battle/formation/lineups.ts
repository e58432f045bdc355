import { type CampRank, campRanksRows, getCampRanks } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import type { Hero } from '#play/heroes'
import { set } from '#set'
import { DB } from '#state/db'
import type { ArrayingViewVO } from './arraying-vo'

export const CELLS = 9
/** The place that a robber takes. Ids below it are heroes whom features lend. */
const ROB = -1
const isHero = (pid: number) => pid > 0 || pid < ROB

type Lineup = Reply<'LINEUP_GET'>['lineups'][number]

/** The open cells of a formation, counted from 1. */
export const openCells = (formation?: CampRank) => (formation?.position ?? '').split(';').map(Number).filter(Boolean)

/** One team: its formation, and who stands on its cells. */
export class ArrayingEditParam {
  campId = 0
  pids: number[] = Array(CELLS).fill(0)
  constructor(readonly key: number) {}
  /** What the heroes are by the tables: of each, a team has only one. */
  get tids() {
    return this.pids.map((pid) => heroOf(pid)?.vo.tid ?? 0)
  }
  get fighterNum() {
    return this.pids.filter(isFighting).length
  }
}
export type Standing = Pick<ArrayingEditParam, 'campId' | 'pids'> | undefined
/** Of those whom the editor offers, else of the roster. */
const heroOf = (pid: number) => (pid ? (DB.ins.arrayingDB.getFighterCard(pid) ?? DB.ins.roleDB?.getFighterInfo(pid)) : undefined)
/** Lineups still name heroes whom the player has given away. */
const isFighting = (pid: number) => isHero(pid) && !!heroOf(pid)
/** Lent heroes aren't on the roster. */
const isHere = ({ vo }: Hero) => vo.pid < 0 || !!DB.ins.roleDB?.getFighterInfo(vo.pid)

/** The player's teams by kind of battle: as the server keeps them, and as they are being changed. */
export class Lineups {
  // Of the editor that is open, or was last.
  viewVO?: ArrayingViewVO
  keys = 1
  curKey = 1
  battleType = 0
  arrayingType = 0
  battleParam = ''
  private offered = new Map<number, Hero>()
  /** Where the robber stands, by the last `getEditParam`. */
  robPos = 0
  readonly LABEL_FIGHT = '挑战'
  readonly LABEL_NEXT = '下一步'

  private readonly stored = new Map<number, ArrayingEditParam[]>()
  private readonly edited = new Map<number, ArrayingEditParam[]>()
  /** All who stand in a team that is kept: lists of materials ask about hundreds. */
  private placed: ReadonlySet<number> = new Set()

  /** Whom the editor offers. */
  get fighterCardList(): readonly Hero[] {
    return [...this.offered.values()].filter(isHere)
  }
  set fighterCardList(heroes: readonly Hero[]) {
    this.offered = new Map(heroes.map((hero) => [hero.vo.pid, hero]))
  }
  getFighterCard(pid: number) {
    const hero = this.offered.get(pid)
    return hero && isHere(hero) ? hero : undefined
  }

  // ---- As the server keeps them

  private take(type: number, lineups: readonly Lineup[]) {
    let changed = false
    for (const { key, camp, list } of lineups) {
      const team = teamIn(this.stored, type, key)
      changed ||= String(team.pids) !== String(list)
      team.campId = camp
      team.pids = [...list]
    }
    this.placed = new Set([...this.stored.values()].flat().flatMap(({ pids }) => pids))
    return changed && type === B.MAIN_INS_FIGHT
  }
  setParamData(type: number, lineups: readonly Lineup[]) {
    this.setParamDataList([type], lineups)
  }
  /** The same teams for several kinds. */
  setParamDataList(types: readonly number[], lineups: readonly Lineup[]) {
    if (types.map((type) => this.take(type, lineups)).includes(true)) mvc.send('ARRAYING_CHANGE')
  }
  getParamList = (type: number): readonly ArrayingEditParam[] => this.stored.get(type) ?? []
  /** All of them, each with its kind of battle. */
  get keptTeams() {
    return [...this.stored].flatMap(([type, teams]) => teams.map((team) => ({ type, team })))
  }
  getParamData = (type: number, key = 1) => this.getParamList(type).find((team) => team.key === key)
  getParamDataByKey = (type: number, key: number) => this.getParamData(type, key)
  /** Whether he stands in any team that is kept. */
  isInTeam = (pid: number) => this.placed.has(pid)
  isInMainInsArraying = ({ vo }: { vo: { pid: number } }) => this.getParamList(B.MAIN_INS_FIGHT).some(({ pids }) => pids.includes(vo.pid))

  // ---- As they are being changed

  getTempEditParam = (type: number, key: number) => this.edited.get(type)?.find((team) => team.key === key)
  clearTempList() {
    this.edited.clear()
  }
  /** Whether he may fight this time. */
  isFree = ({ vo, discHp }: Hero) => !!this.getFighterCard(vo.pid) && discHp !== 0 && !this.viewVO?.busy?.(vo.pid)
  /** As it would go into the fight now: a team that was kept, and hasn't been looked at yet, goes without those who can't. */
  teamOf = (type: number, key: number) => {
    const [edited, kept] = [this.getTempEditParam(type, key), this.getParamData(type, key)]
    if (edited || !kept || !this.edited.has(type) || ModuleMgr.arrayingModule?.isSaving) return edited ?? kept
    const isOut = (hero?: Hero | null) => !!hero && !this.isFree(hero)
    const pids = kept.pids.map((pid) => (pid > 0 && isOut(heroOf(pid)) ? 0 : pid))
    return set(new ArrayingEditParam(key), { campId: kept.campId, pids })
  }
  /** Sets one cell, from 0. A hero who is in the team already only moves in a swap. */
  setTempEditParam(type: number, key: number, index: number, fighter?: Hero | null, campId = 0, swap = false) {
    const team = teamIn(this.edited, type, key)
    if (fighter && !swap && team.tids.includes(fighter.vo.tid)) return
    const oldPid = team.pids[index] ?? 0
    const newPid = fighter?.vo.pid ?? 0
    team.pids[index] = newPid
    team.campId = campId
    if (!swap) mvc.send('ARRAYING_UPDATE_CELL', { oldPid, newPid })
    mvc.send('ARRAYING_CHANGE_CELL_DATA')
  }
  downInTempList(type: number, fighter?: Hero) {
    if (!fighter) return
    const team = this.edited.get(type)?.find(({ tids }) => tids.includes(fighter.vo.tid))
    if (team) this.setTempEditParam(type, team.key, team.tids.indexOf(fighter.vo.tid), null, team.campId)
  }
  hasFightInfo = (pids: readonly number[] = []) => pids.some(isFighting)

  /** What the server is sent: `s` is "team_formation_[hero,…]". */
  getEditParam(type: number) {
    this.robPos = 0
    if (!this.edited.has(type)) return []
    const keys = Array.from({ length: this.viewVO?.teamNum ?? 1 }, (_, i) => i + 1)
    const { keepsLent } = fights.of(type)
    return keys.flatMap((key) => {
      const team = this.teamOf(type, key)
      if (!team) return []
      const { campId } = team
      const pids = team.pids.map((pid) => (pid < 0 || heroOf(pid) ? pid : 0)) // for one who is gone the server would refuse them all
      const open = openCells(getCampRanks(campId)).map((cell) => pids[cell - 1]!)
      const rob = pids.indexOf(ROB) + 1
      if (rob) {
        this.robPos = rob
        this.battleParam = this.battleParam.replace(',0', `,${rob}`)
      }
      const lent = pids.some((pid) => pid < 0) // they may fight alone
      return {
        s: `${key}_${campId}_[${pids.map((pid) => (keepsLent ? pid : Math.max(0, pid)))}]`,
        isAllEmpty: !lent && !open.some((pid) => pid > 0),
        hasEmpty: open.some((pid) => pid <= 0),
        hasNormal: open.some((pid) => pid > 0 && (DB.ins.roleDB?.getFighterInfo(pid)?.vo.failureTime ?? 1) <= 0),
      }
    })
  }
  /** It has lost heroes since the player saw it. */
  private isThinned = (type: number, key: number) =>
    this.teamOf(type, key)?.fighterNum !== (this.getTempEditParam(type, key) ?? this.getParamData(type, key))?.fighterNum
  /** A team may fight when those before it are filled; while one after it lacks heroes, the button leads there. */
  getBtnFightState(type: number) {
    const { keys, curKey } = this
    const isFilled = (team?: ArrayingEditParam) => this.hasFightInfo(team?.pids)
    const teams = Array.from({ length: keys }, (_, i) => this.teamOf(type, i + 1))
    if (!isFilled(this.getTempEditParam(type, curKey))) return { label: this.LABEL_FIGHT, state: false }
    if (!teams.slice(curKey).every((team, i) => isFilled(team) && !this.isThinned(type, curKey + i + 1)))
      return { label: this.LABEL_NEXT, state: true }
    return { label: this.LABEL_FIGHT, state: teams.every(isFilled) }
  }
  /** Why the fight can't begin yet. */
  whatIsMissing(type: number) {
    const heroes = new Set(this.fighterCardList.map(({ vo }) => vo.tid)).size
    if (heroes < this.keys) return `需要${this.keys}支队伍出战，每队至少1名武将，请先招募更多武将`
    const empty = Array.from({ length: this.keys }, (_, i) => i + 1).find((key) => !this.hasFightInfo(this.teamOf(type, key)?.pids))
    return this.keys > 1 && empty ? `请先为队伍${empty}上阵武将` : '请先上阵武将'
  }
  getTeamPower = (team: Standing) => (team?.pids ?? []).reduce((sum, pid) => sum + (heroOf(pid)?.getPower() ?? 0), 0)
  /** The heroes of a team by cell. */
  heroesOf = (team: Standing) => (team?.pids ?? []).map(heroOf)

  // ---- Formations

  getCampRankTab = () => campRanksRows()
  formationOf = (team: Standing) => getCampRanks(team?.campId ?? 0) ?? this.getCampRankTab()[0]
  /** Puts a hero on the first free place of the main lineup. */
  makeMainInsEditParam(pid: number) {
    const team = this.getParamData(B.MAIN_INS_FIGHT)
    const formation = this.formationOf(team)
    const pids = [...(team?.pids ?? Array<number>(CELLS).fill(0))]
    const cell = openCells(formation).find((one) => !pids[one - 1])
    if (cell && !pids.includes(pid)) pids[cell - 1] = pid
    return [`1_${formation?.id ?? 0}_[${pids}]`]
  }
  /** A robber steps in first, the others follow him in their order. The last cell stays free. */
  insertRob(pids: readonly number[], campId: number) {
    const team = Array<number>(CELLS - 1).fill(0)
    const open = openCells(getCampRanks(campId)).filter((cell) => cell <= team.length)
    for (const [i, pid] of [ROB, ...pids.filter((one) => one > 0)].entries()) if (open[i]) team[open[i] - 1] = pid
    return team
  }
}

const teamIn = (teams: Map<number, ArrayingEditParam[]>, type: number, key: number) => {
  const all = teams.get(type) ?? []
  teams.set(type, all)
  const known = all.find((team) => team.key === key)
  if (known) return known
  const team = new ArrayingEditParam(key)
  all.push(team)
  return team
}
