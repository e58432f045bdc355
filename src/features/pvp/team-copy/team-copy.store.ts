import type { Reply } from '#net/messages'
import type { Hero } from '#play/heroes'
import { DB } from '#state'
import { getParameterSec } from '#state/tables'
import { isRobot, JOINS, REWARDS } from './rules'
import { type CopyRow, getMultiInsNew, multiInsNewRows } from './team-copy.tables'
import './robots.store'

declare module '#names' {
  interface Stores {
    newteamDB: NewTeamDB
  }
}
type Info = Reply<'MULTI_INS_INFO'>
export type Member = Info['players'][number]
/** A hero in the pool, and whose he is. */
export type Lent = Hero & { extendsNum: number }
type HeroRecord = Parameters<(typeof DB.ins.roleDB)['lend']>[0]
/** A member, and the heroes whom he lends. */
export interface ParentFighterIdsVo {
  playerId: number
  partnerList: readonly HeroRecord[]
}

/** A trial that three go through together: whoever leads them chooses five out of the heroes of all. */
export class NewTeamDB {
  isTold = false
  multiInsInfo: Info = { insId: 0, teamId: 0, players: [], multiInsRewardNum: 0, multiInsFirstPassReward: [] }
  /** The copy of the player's team, also once that has parted. */
  selectCfg?: CopyRow
  /** Heroes who aren't in the lineup, by their owners. */
  teamInfos = new Map<number, Lent[]>()
  /** Whose heroes stand in the pool: the player's own, then the others'. */
  playIds: number[] = []
  allPlayers: ParentFighterIdsVo[] = []
  /** The player's team, if he has founded it. */
  founded = 0

  update(told: Partial<Info>) {
    this.isTold = true
    this.multiInsInfo = { ...this.multiInsInfo, ...told }
    if (this.multiInsInfo.teamId !== this.founded) this.founded = 0
    if (told.insId) this.selectCfg = getMultiInsNew(told.insId)
  }
  /** Seconds until somebody joins. */
  get joinTime() {
    return Number(getParameterSec(...JOINS) ?? 0)
  }
  get cfgList() {
    return multiInsNewRows()
  }

  // ---- Copies

  checkFirstTimes = (insId: number) => this.multiInsInfo.multiInsFirstPassReward.includes(insId)
  checkOpenIns = (insId: number) => DB.ins.playerInfo.level >= (getMultiInsNew(insId)?.level ?? Number.POSITIVE_INFINITY)
  /** The place in the list of the first copy that is still to be won, else of the last that was. */
  getSelectIndex() {
    const next = this.cfgList.findIndex(({ insId }) => this.checkOpenIns(insId) && !this.checkFirstTimes(insId))
    return next < 0
      ? Math.max(
          0,
          this.cfgList.findLastIndex(({ insId }) => this.checkFirstTimes(insId)),
        )
      : next
  }
  /** That of the team's copy, else of the hardest that is open. */
  getInsByLv() {
    const own = this.cfgList.findIndex(({ insId }) => insId === this.selectCfg?.insId)
    if (own >= 0) return own
    const closed = this.cfgList.findIndex(({ insId }) => !this.checkOpenIns(insId))
    return Math.max(0, (closed < 0 ? this.cfgList.length : closed) - 1)
  }
  getRewardCount = () => REWARDS - this.multiInsInfo.multiInsRewardNum

  // ---- The team

  getPlayerIds = () => this.multiInsInfo.players.map(({ playerId }) => playerId)
  /** Whoever has founded it, wherever he is listed; else he who has been there longest; alone with robots that is the player. */
  isLeader = (playerId: number) => {
    const own = DB.ins.playerInfo.playerId
    return playerId === (this.founded ? own : (this.getPlayerIds().find((id) => !isRobot(id)) ?? own))
  }
  checkRoomTeam = () => !!this.multiInsInfo.teamId

  // ---- The pool

  private get owners() {
    return [...this.teamInfos.keys()].sort((a, b) => a - b)
  }
  getPlayerId(playerId: number) {
    const index = this.owners.indexOf(playerId)
    return index < 0 ? this.owners.length : index
  }
  /** Asks all members for their heroes. */
  gather() {
    const { playerInfo, newRoleDB, robotDB } = DB.ins
    const heroesOf = ({ playerId, partnerList }: Member) => {
      if (playerId === playerInfo.playerId) return newRoleDB.getSortCards().map(({ vo }) => vo)
      if (isRobot(playerId)) return robotDB.getRobotArrayData(playerId)
      return partnerList.map((one) => ({ ...one, linkPid: 0 })) // a spirit's partner is in another roster
    }
    this.allPlayers = this.multiInsInfo.players.map((one) => ({ playerId: one.playerId, partnerList: heroesOf(one) }))
    this.combAllPlayer()
  }
  combAllPlayer() {
    this.teamInfos = new Map(
      this.allPlayers.map(({ playerId, partnerList }) => [
        playerId,
        partnerList
          .map((record) => Object.assign(DB.ins.roleDB.lend(record), { extendsNum: playerId }))
          .sort(DB.ins.arrayingDB.sortByRuleInArraying),
      ]),
    )
    const { playerId } = DB.ins.playerInfo
    this.playIds = [playerId, ...this.owners.filter((id) => id !== playerId)]
  }
  /** All who can still be fielded, owner by owner. */
  get pool() {
    return this.owners.flatMap((id) => this.teamInfos.get(id)!)
  }
  /** On whose mark he stands, from 1; 0: nobody's. */
  getFighterTeamId = (hero?: Partial<Pick<Lent, 'extendsNum'>>) =>
    hero?.extendsNum ? this.playIds.slice(0, 3).indexOf(hero.extendsNum) + 1 : 0
}
DB.ins.newteamDB = new NewTeamDB()
