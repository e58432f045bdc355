import type { FighterInfo as AnyHero } from '#awaited'
import { HashMap } from '#base'
import { ModuleMgr } from '#mvc'
import { ask, DB } from '#state'
import { FighterInfo, type HeroRecord } from './fighter-info'

declare module '#names' {
  interface Stores {
    roleDB: RoleDB
    newRoleDB: NewRoleDB
  }
  interface Asked {
    roster: {
      arrayingDB: {
        viewVO?: { teamNum?: number }
        isInMainInsArraying(hero: AnyHero): boolean
        getFighterInTeam(hero: FighterInfo, type: number, key: number, teamNum?: number): { can: boolean; key: number }
      }
      arrayingModule: { openMainInsArrayingView(callback?: () => void): void }
    }
  }
}

/** The player's heroes. */
export class RoleDB {
  readonly _fighterList = new HashMap<FighterInfo>()
  /** The main lineup. */
  battlePids: number[] = []
  /** The hero on the screen; 0 for none. */
  fighterPid = 0
  /** One tap raises many levels. */
  onceup = 0

  /** A known hero stays the same object, so that whoever shows him sees the new record. */
  addFighter(records: readonly HeroRecord[]) {
    for (const vo of records) {
      const known = this._fighterList.get(vo.pid)
      if (known) known.vo = vo
      else this._fighterList.put(vo.pid, new FighterInfo(vo))
    }
  }
  deleteFightByPid = (pid: number) => void this._fighterList.remove(pid)
  getFighterInfo = (pid: number): FighterInfo | null => this._fighterList.get(pid) ?? null
  getAllFighter = () => this._fighterList.values()
  getFighterListByTid = (tid: number) => this.getAllFighter().filter(({ vo }) => vo.tid === tid)
  getInfoByTID = (tid: number) => this.getFighterListByTid(tid)[0] ?? null
  checkHaveFighter = (tid: number) => !!this.getInfoByTID(tid)
}

type Order = (a: FighterInfo, b: FighterInfo) => number
const SPIRITS = 7
const [LOWEST, BEST, STEP] = [40, 90, 10]
const STARS_A_GRADE = 3

/** Which heroes lists show, and in what order. */
export class NewRoleDB {
  readonly nameDic: Record<number, string> = { 1: '魏', 2: '蜀', 3: '吴', 4: '群', 5: '神', 6: '魔' }
  readonly POSTION_NAME: Record<number, string> = { 1: '猛将', 2: '虎卫', 3: '谋士', 4: '方士', 5: '游侠' }

  sortByRule: Order = (a, b) =>
    b.inArray - a.inArray ||
    b.vo.stars - a.vo.stars ||
    b.vo.level - a.vo.level ||
    a.tab.camp - b.tab.camp ||
    b.getPower() - a.getPower() ||
    b.vo.tid - a.vo.tid
  getSortCards = (_best = true) =>
    DB.ins.roleDB
      .getAllFighter()
      .filter(({ vo }) => vo.pid > 0)
      .sort(this.sortByRule)
  private ofKind = (heroes: readonly FighterInfo[], camp: number, fightType: number) =>
    heroes.filter(
      (hero) =>
        (!camp || hero.camp === camp || (camp === SPIRITS && hero.tab.camp === camp)) &&
        (fightType <= 0 || hero.tab.fightType === fightType),
    )
  getCardsByCamp = (camp: number, fightType = 0, best = true) => this.ofKind(this.getSortCards(best), camp, fightType)

  /** With marks for who stands in a team already. */
  getSortCardsInArraying(heroes: readonly FighterInfo[] | undefined, type: number, key = 1, isSorted = true) {
    const { arrayingDB } = DB.ins
    const list = [...(heroes ?? this.getSortCards())]
    for (const hero of list) {
      const found = arrayingDB?.getFighterInTeam(hero, type, key, arrayingDB.viewVO?.teamNum ?? 1)
      hero.inArray = !found || found.can ? 0 : found.key === key ? 2 : 1
    }
    return isSorted ? list.sort(this.sortByRule) : list
  }
  getCardsByCampInArraying = (heroes: readonly FighterInfo[] | undefined, type: number, key: number, camp: number, fightType = 0) =>
    this.ofKind(this.getSortCardsInArraying(heroes, type, key), camp, fightType)

  /** Ten times the grade that so many stars make. */
  getNormalQua = (stars: number) => Math.min(BEST, LOWEST + STEP * Math.ceil(stars / STARS_A_GRADE))
  getQuaByStar = (_starLib: number, stars: number) => this.getNormalQua(stars)

  /** Whether he must be kept; if told to, a question says why and leads to where he is freed. */
  isFighterLimit(hero: AnyHero, showAlert = false) {
    const fights = !!DB.ins.arrayingDB?.isInMainInsArraying(hero)
    if (fights && showAlert)
      ask('该武将已在主线关卡中上阵，是否前往调整？', { yes: () => ModuleMgr.arrayingModule?.openMainInsArrayingView() })
    return fights || DB.ins.roleDB.getFighterInfo(hero.vo.pid)?.vo.lock === 1
  }
}
DB.ins.roleDB = new RoleDB()
DB.ins.newRoleDB = new NewRoleDB()
