import { type CampRank, type DefeatCondition, getDefeatCondition } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import type { Hero } from '#play/heroes'
import { DB } from '#state/db'
import { tip } from '#state/say'
import type { ArrayingViewVO, Ask } from './arraying-vo'
import { type ArrayingEditParam, CELLS, Lineups, openCells, type Standing } from './lineups'

/** So many heroes fight in a team, unless its fight allows fewer. */
export const TEAM = 5
/** Kinds of fighters that stand in front. */
const FRONT = [1, 2]
const isFront = ({ tab }: Hero) => FRONT.includes(tab.fightType ?? 0)
type Placed = readonly (Hero | null | undefined)[]
/** Finds a cell for each: fighters for the front there, the others behind them, and whoever is left where there is room. */
export const arrange = (heroes: readonly Hero[], formation?: CampRank, standing: Placed = []): Placed => {
  const placed = [...standing]
  const open = openCells(formation)
  const put = (wanted: readonly Hero[], cells: readonly number[]) => {
    for (const hero of wanted) {
      const free = cells.find((cell) => !placed[cell - 1])
      if (free && !placed.includes(hero)) placed[free - 1] = hero
    }
  }
  put(heroes.filter(isFront), open)
  put(
    heroes.filter((hero) => !isFront(hero)),
    open.filter((cell) => cell > 3),
  )
  put(heroes, open)
  return placed
}
/** In `getDefeatCondition`. */
const OF_KIND = 200
const OF_CAMP = 210
/** What a row of `getDefeatCondition` asks for. */
export const askOf = ({ described: text = '', type = [], limit = [], num = [] }: Partial<DefeatCondition> = {}): Ask => {
  const all = type.map((what, i) => ({ what, at: limit[i] ?? 0, count: num[i] ?? 0 }))
  const of = all.filter(({ what }) => what === OF_KIND || what === OF_CAMP)
  return { text, of: of.map(({ what, at, count }) => ({ [what === OF_KIND ? 'kind' : 'camp']: at, count })) }
}
export const asksOf = (ids: readonly number[]) => ids.map((id) => askOf(getDefeatCondition(id)))
const fits = ({ camp, kind }: NonNullable<Ask['of']>[number], hero: Hero) => (camp ? hero.camp === camp : hero.tab.fightType === kind)

/** Who may stand in which team. */
export class PlacementRules extends Lineups {
  // By what he is: a hero of the same name counts as himself. And by who he is.
  hadInParam = (tid: number, team: ArrayingEditParam | undefined) => !!team?.tids.includes(tid)
  hadInParamByPid = (pid: number, team: Standing) => !!team?.pids.includes(pid)
  // The same of teams that are being changed.
  isInTempListByKeyAndTid = (type: number, key: number, { vo }: Hero) => this.hadInParam(vo.tid, this.getTempEditParam(type, key))
  isInTempListByKeyAndPid = (type: number, key: number, { vo }: Hero) => this.hadInParamByPid(vo.pid, this.getTempEditParam(type, key))
  isInTempList = (type: number, fighter: Hero) =>
    Array.from({ length: this.keys }, (_, i) => i + 1).some((key) => this.isInTempListByKeyAndPid(type, key, fighter))
  /** Whether that team leaves him to others. */
  checkIntoBattleByMutlTeam = (tid: number, type: number, key: number) => !this.hadInParam(tid, this.teamOf(type, key))
  checkIntoBattleByMutlTeamByPid = (pid: number, type: number, key: number) => !this.hadInParamByPid(pid, this.teamOf(type, key))
  isFighterNumMax = (type: number, key: number, vo = this.viewVO) =>
    (this.getTempEditParam(type, key)?.fighterNum ?? 0) >= (vo?.fighterMaxNum ?? TEAM)
  getFigterNumByCamp = (camp: number, type: number, key: number) =>
    this.heroesOf(this.getTempEditParam(type, key)).filter((hero) => hero?.camp === camp).length

  private others = (type: number, key: number, teamNum: number) =>
    Array.from({ length: teamNum }, (_, i) => i + 1)
      .filter((other) => other !== key)
      .map((other) => this.teamOf(type, other))

  canIntoBattle(fighter: Hero, type: number, key: number, teamNum = 1, showTip = true) {
    const refuse = (text: string) => {
      if (showTip) tip(text)
      return false
    }
    if (this.isInTempListByKeyAndTid(type, key, fighter)) return refuse('不可上阵重复武将')
    return !this.others(type, key, teamNum).some((team) => this.hadInParam(fighter.vo.tid, team)) || refuse('该武将已在其他队伍中')
  }
  /** Which team holds him. */
  getFighterInTeam(fighter: Hero, type: number, key: number, teamNum = 1) {
    const holds = (at: number) => this.hadInParamByPid(fighter.vo.pid, this.teamOf(type, at))
    if (teamNum <= 1) return { can: !this.isInTempListByKeyAndPid(type, key, fighter), key: teamNum }
    const found = Array.from({ length: teamNum }, (_, i) => i + 1).findLast(holds)
    return { can: !found, key: found ?? 0 }
  }
  /** Earlier fights have left him nothing. */
  isIsDead = ({ discHp }: Hero) => discHp === 0
  /** A spirit and the hero whom it is linked to don't fight side by side. */
  private isLinkedTo = (team: readonly (Hero | null | undefined)[], { vo }: Hero) =>
    team.some((one) => one && (one.vo.linkPid === vo.pid || one.vo.pid === vo.linkPid))
  isLink = (type: number, key: number, fighter: Hero) => this.isLinkedTo(this.heroesOf(this.getTempEditParam(type, key)), fighter)

  /** What the editor shows of a demand; `team`: the one that it is asked of, if not the one on the screen. */
  answerTo({ text, of }: Ask, team: Standing = this.team) {
    const heroes = this.heroesOf(team).filter((hero) => !!hero)
    const present = of?.map((one) => heroes.filter((hero) => fits(one, hero)).length) ?? []
    const isMet = of?.length ? of.every(({ count }, i) => present[i]! >= count) : undefined
    return { text: text.replace('{0}', String(present[0] ?? 0)), isMet }
  }

  // ---- One tap fills a team

  /** What the editor was opened with; for other lineups what their feature says. */
  private wishes = (type: number): Partial<ArrayingViewVO> =>
    (this.viewVO?.arrayingType === type ? this.viewVO : fights.of(type).editor?.()) ?? {}
  /** The strongest come first. */
  sortByRuleInArraying = (a: Hero, b: Hero) => b.getPower() - a.getPower()
  /** Whom one tap would choose for a team in place of those who stand there: first as many as the fight asks for, then whoever comes. */
  getOneKeyUpFighterInfoList(heroes: readonly Hero[], type: number, key: number, teamNum = 1, max = TEAM) {
    const { asks = [], busy } = this.wishes(type)
    const others = this.others(type, key, teamNum)
    const chosen: Hero[] = []
    const choose = (wanted: (hero: Hero) => boolean) => {
      for (const hero of heroes) {
        if (chosen.length >= max) return
        const isTaken = chosen.some(({ vo }) => vo.tid === hero.vo.tid) || others.some((team) => this.hadInParam(hero.vo.tid, team))
        if (!isTaken && !busy?.(hero.vo.pid) && !this.isIsDead(hero) && !this.isLinkedTo(chosen, hero) && wanted(hero)) chosen.push(hero)
      }
    }
    for (const one of asks.flatMap(({ of = [] }) => of))
      choose((hero) => fits(one, hero) && chosen.filter((other) => fits(one, other)).length < one.count)
    choose(() => true)
    const rank = (hero: Hero) => (isFront(hero) ? 0 : 1)
    return chosen.sort((a, b) => rank(a) - rank(b) || b.vo.level - a.vo.level || (a.tab.fightType ?? 0) - (b.tab.fightType ?? 0))
  }
  /** Whether one tap would find more heroes than stand in the team that is kept. */
  isNotFull(type: number, key = 1, teamNum = 1, max = TEAM) {
    const team = this.getParamData(type, key) ?? this.getParamData(B.MAIN_INS_FIGHT, key)
    if (!team) return false
    const heroes = DB.ins.newRoleDB?.getSortCardsInArraying(undefined, type) ?? []
    return team.fighterNum < this.getOneKeyUpFighterInfoList(heroes, type, key, teamNum, max).length
  }

  // ---- Changes of the team that the editor shows

  private get team() {
    return this.getTempEditParam(this.arrayingType, this.curKey)
  }
  /** Puts him on the first free place, or says why not. */
  oneUp(fighter: Hero) {
    const { arrayingType: type, curKey: key, keys, viewVO, team } = this
    if (!this.canIntoBattle(fighter, type, key, keys)) return
    if (this.isFighterNumMax(type, key)) return tip('上阵人数已满')
    if (this.isIsDead(fighter)) return tip('该武将已经死亡')
    const busy = viewVO?.busy?.(fighter.vo.pid)
    if (busy && busy > 0 && viewVO?.wake) return viewVO.wake(fighter.vo.pid)
    if (busy) return tip(busy < 0 ? '该武将正在驻守' : '该武将正在休整')
    if (this.isLink(type, key, fighter)) return tip('链接武将不能同时上阵')
    const formation = this.formationOf(team)
    const standing = this.heroesOf(team) // a lent hero may have left his place meanwhile
    const free = openCells(formation).find((cell) => !standing[cell - 1])
    if (free) this.setTempEditParam(type, key, free - 1, fighter, formation?.id)
  }
  private isFixed = (pid: number) => !!pid && pid === this.viewVO?.fixedId
  oneDown(fighter: Hero) {
    if (this.isFixed(fighter.vo.pid)) return tip('该武将无法下阵')
    this.downInTempList(this.arrayingType, fighter)
  }
  /** Empties the team, but for the hero who must stay. */
  allDown() {
    for (const hero of this.heroesOf(this.team)) if (hero && !this.isFixed(hero.vo.pid)) this.downInTempList(this.arrayingType, hero)
  }
  /** Chooses a team anew. */
  oneKeyUp(heroes: readonly Hero[], formation = this.formationOf(this.team)) {
    if (!heroes.length) return
    const { arrayingType: type, curKey: key, keys, viewVO } = this
    this.allDown()
    const fixed = heroes.filter(({ vo }) => this.isFixed(vo.pid))
    const chosen = this.getOneKeyUpFighterInfoList([...fixed, ...heroes], type, key, keys, viewVO?.fighterMaxNum)
    this.lay(arrange(chosen, formation, this.heroesOf(this.team)), formation)
  }
  /** Two places of the team change their heroes, of whom one may be missing. */
  swap(from: number, to: number) {
    const { arrayingType: type, curKey: key, team } = this
    const [one, other] = [from, to].map((index) => this.heroesOf(team)[index])
    this.setTempEditParam(type, key, from, other, team?.campId, true)
    this.setTempEditParam(type, key, to, one, team?.campId, true)
  }
  /** Lays a team into another formation: everybody keeps his place in the order. */
  changeFormation(formation: CampRank) {
    const heroes = this.heroesOf(this.team).filter((hero) => !!hero)
    const placed: Hero[] = []
    for (const [i, cell] of openCells(formation).entries()) if (heroes[i]) placed[cell - 1] = heroes[i]
    this.lay(placed, formation)
  }
  /** Begins to edit a team with what is kept of it; a kind that has none yet begins with the main lineup. */
  begin(type: number, key: number, source: Standing = this.teamOf(type, key) ?? this.getParamData(B.MAIN_INS_FIGHT, key)) {
    const others = this.others(type, key, this.keys)
    const fits = (hero: Hero) => this.isFree(hero) && !others.some((team) => this.hadInParam(hero.vo.tid, team))
    let room = this.viewVO?.fighterMaxNum ?? TEAM
    this.lay(
      this.heroesOf(source).map((hero) => (hero && fits(hero) && room-- > 0 ? hero : undefined)),
      this.formationOf(source),
    )
  }
  private lay(placed: Placed, formation?: CampRank) {
    for (let i = 0; i < CELLS; i++) this.setTempEditParam(this.arrayingType, this.curKey, i, placed[i], formation?.id, true)
  }

  /** Whether he does better than others in this fight. */
  checkAddFlag = (tid: number) => !!this.viewVO?.favoured?.heroes.includes(tid)
}
