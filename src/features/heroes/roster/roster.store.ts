import { HashMap } from '#base'
import { fighterRows } from '#play/players'
import { AttributeUtils, DB, factorNumbers } from '#state'
import { FighterInfo, type HeroRecord, isSpirit } from './fighter-info'

declare module '#names' {
  interface Stores {
    roleDB: RoleDB
  }
}
/** Below which grade and star nobody can be linked to a spirit. */
const LINK_LIMITS = 48003
/** The lord himself, should the server keep him among the heroes. */
const LORD = -1
/** Where he stands on the battle field while he has no heroes. */
const LORD_PLACE = 1
/** The right of a VIP level that says how many heroes there is room for. */
const SPACE = 2

/** The player's heroes. */
export class RoleDB {
  readonly _fighterList = new HashMap<FighterInfo>()
  /** The hero on the screen; 0 for none. */
  fighterPid = 0
  /** One tap raises many levels. */
  onceup = 0
  /** His rank on the server, by hero. */
  readonly ranks: Record<number, number> = {}
  /** Heroes who came since the player last looked at his choice of heads. */
  readonly newAddTidCache = new Set<number>()
  setSettingHeadRed = (tid: number) => void this.newAddTidCache.add(tid)
  removeNewAddTid = (tid: number) => void this.newAddTidCache.delete(tid)
  clearNewAddTidCache = () => this.newAddTidCache.clear()
  settingHeadRedOnce = () => this.newAddTidCache.size > 0
  /** Heroes whose heads players can have. */
  getSettingHeadList = () => {
    const day = DB.ins.serverTimeDB.getNowDayTime()
    return fighterRows().filter(({ id, show = 0 }) => (show > 0 && show <= day) || this.checkHaveFighter(id))
  }

  /** By number in the tables; of several copies the last that came. */
  get _cfgIdList() {
    return new Map(this.getAllFighter().map((hero) => [hero.vo.tid, hero]))
  }
  /** The player's level before a rise that he hasn't been told of yet. */
  get levelAlert() {
    return DB.ins.otherDB.levelAlert
  }
  set levelAlert(level) {
    DB.ins.otherDB.levelAlert = level
  }
  getFightIndexByPid = () => LORD_PLACE
  /** Whose attributes the lord has on the battle field; without him those that the server tells of the player. */
  getHasAttrInfo = () => this.getFighterInfo(LORD)
  /** The main lineup. */
  get battlePids() {
    return this.getAllFighter().flatMap((hero) => (hero.vo.pid > 0 && DB.ins.arrayingDB?.isInMainInsArraying(hero) ? hero.vo.pid : []))
  }
  /** A known hero stays the same object, so that whoever shows him sees the new record. */
  addFighter(records: readonly HeroRecord[]) {
    const { fighterTrialDB: trials } = DB.ins
    for (const vo of records) {
      const known = this._fighterList.get(vo.pid)
      const wasLent = !!known?.vo.failureTime
      if (known) known.vo = vo
      else this._fighterList.put(vo.pid, new FighterInfo(vo))
      if (vo.failureTime > 0) trials?.addTrialTime(vo.tid, vo.failureTime)
      else if (wasLent) trials?.removeTrialTime(vo.tid)
    }
  }
  /** A hero whom a feature, or another player, lends for its fights: he isn't on the roster. Lineups know him by a number below 0, unless he brings his own. */
  lend = (record: Pick<HeroRecord, 'tid' | 'level' | 'stars' | 'fightValue'> & Partial<HeroRecord>) =>
    new FighterInfo({ pid: -record.tid, linkPid: 0, attributes: [], equips: [], ...record } as Partial<HeroRecord> as HeroRecord)
  deleteFightByPid = (pid: number) => {
    const gone = this._fighterList.remove(pid)
    if (gone?.vo.failureTime) DB.ins.fighterTrialDB?.removeTrialTime(gone.vo.tid)
  }
  getFighterInfo = (pid: number): FighterInfo | null => this._fighterList.get(pid) ?? null
  getAllFighter = () => this._fighterList.values()
  /** How many heroes the player has, and how many he has room for. */
  get room() {
    return { taken: this.getAllFighter().filter(({ vo }) => vo.pid > 0).length, space: DB.ins.vipRight(SPACE) }
  }
  getFighterListByTid = (tid: number) => this.getAllFighter().filter(({ vo }) => vo.tid === tid)
  getInfoByTID = (tid: number) => this.getFighterListByTid(tid)[0] ?? null
  checkHaveFighter = (tid: number) => !!this.getInfoByTID(tid)
  getCampBestRole = (camp: number) =>
    this.getAllFighter()
      .filter((hero) => hero.vo.pid > 0 && hero.camp === camp)
      .sort((a, b) => b.getPower() - a.getPower())[0] ?? null
  getFighterRank = (pid: number) => this.ranks[pid] ?? 0
  /** Who wears a piece of equipment. */
  checkPidToEquip = (mid: number) => this.getFighterInfo(DB.ins.bagDB.getEquipByMid(mid)?.vo?.belondTo ?? 0)
  /** What attributes are worth in a fight. */
  getPoweByAttr = AttributeUtils.getPowerByAttrs

  // The codex keeps what it shows.
  get curSelCamp() {
    return DB.ins.rolesBookDB.curSelCamp
  }
  get bookTabs() {
    return DB.ins.rolesBookDB.bookTabs
  }
  // What the lord may wear is kept with him.
  isActiveDressUp = (id: number) => DB.ins.leadDB.isActiveDressUp(id)
  isWearedDressUp = (id: number) => DB.ins.leadDB.isWearedDressUp(id)
  isCanUnLockDressUp = (id: number) => DB.ins.leadDB.isCanUnLockDressUp(id)
  canUnlockDressUp = () => DB.ins.leadDB.canUnlockDressUp()
  getActiveHeadList = () => DB.ins.leadDB.getActiveHeadList()
  showSettingSkinRed = (kind: number) => DB.ins.leadDB.showSettingSkinRed(kind)
  showSettingTitleRed = () => DB.ins.leadDB.showSettingTitleRed()

  get linkQuaLimit() {
    return factorNumbers(LINK_LIMITS)[0] ?? 0
  }
  get linkStarLimit() {
    return factorNumbers(LINK_LIMITS)[1] ?? 0
  }
  /** Who may be linked to a spirit: `chosen` first, then the strongest. */
  getCanLinkFighter(chosen?: FighterInfo) {
    const { linkQuaLimit, linkStarLimit } = this
    return this.getAllFighter()
      .filter(({ vo }) => vo.pid > 0 && !vo.linkPid && !vo.failureTime && vo.stars >= linkStarLimit) // a lent hero would leave the spirit alone
      .filter((hero) => hero.tab.name && !isSpirit(hero) && hero.quality >= linkQuaLimit)
      .sort((a, b) => Number(b === chosen) - Number(a === chosen) || b.getPower() - a.getPower())
  }
}
DB.ins.roleDB = new RoleDB()
