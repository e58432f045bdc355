import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { getFighter, keepFresh, spots } from '#play'
import { DB, tip } from '#state'
import { COPY, REWARDS, readFight } from './rules'
import './team-copy.messages'
import './team-copy.store'

declare module '#names' {
  interface Notices {
    UPDATE_MULTIINS_INFO: []
  }
  interface Modules {
    newTeamModule: NewTeamModule
  }
  interface Views {
    NewTeamView: undefined
    NewTeamRoomView: { type: number } | undefined
    NewTeamArrayingView: undefined
  }
}
mvc.later(() => import('./team-copy.views'), COPY, 'NewTeamView', 'NewTeamRoomView')
mvc.later(() => import('./arraying.view'), 'NewTeamArrayingView')

const { NEWTEAM_COPY: KIND } = BattleType
const db = DB.ins.newteamDB
/** Who led the team into its fight; 0 once its result has closed. */
let leader = 0
spots.add('trial/9', { func: COPY, note: () => `今日奖励：${db.getRewardCount()}/${REWARDS}` })
fights.add(KIND, {
  title: '试炼副本',
  func: COPY,
  skip: () => true,
  enemy: () => nameOf(db.selectCfg?.showFighter),
  begins() {
    leader = db.getPlayerIds().find(db.isLeader) ?? 0
  },
  /** Heroes are lent to whoever leads, so his alone count, whoever looks on. */
  camps({ param }, heroes) {
    if (leader === DB.ins.playerInfo.playerId) return undefined
    const cells = readFight(param).sent.flatMap(({ cell, owner }) => (owner === leader ? cell : []))
    return heroes.map(({ position, refId }) => (cells.includes(position) ? getFighter(refId)?.camp : undefined))
  },
  home: () => void (isHere() && mvc.open('NewTeamView')),
})
/** Whoever is busy elsewhere while his team fights or parts goes on there. */
const isHere = () => (['NewTeamView', 'NewTeamRoomView', 'NewTeamArrayingView'] as const).some((name) => mvc.getView(name)?.isOpen)

type Info = Reply<'MULTI_INS_INFO'>
export class NewTeamModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_MULTI_INS_INFO, this.told, this)
    Net.cmds.on(MsgConst.S_MULTI_INS_BREAK_THE_RANKS, this.parted, this)
    Net.cmds.on('SOCEKT_CLOSE', () => {
      this.isLeaving = false // the server may never have heard of it
    })
    mvc.on('BATTLE_END', ({ type, isRePlay }) => void (type === KIND && !isRePlay && this.leaveField()))
  }
  override takeServer = keepFresh({ func: COPY, ask: () => this.requestMultiInsInfo(), fights: [KIND] })
  requestMultiInsInfo = () => MsgFun.multiIns_MultiInsInfo()
  private told(info: Info) {
    // It was so while his line was broken. Whoever still sees the fight is led to the lobby after it.
    if (!info.teamId && !leader && mvc.getView('NewTeamRoomView')?.isOpen) this.parted()
    this.take(info)
  }
  private take = (told: Partial<Info>) => {
    db.update(told)
    mvc.send('UPDATE_MULTIINS_INFO')
  }
  requestMultiInsCreate(insId: number) {
    const enter = mvc.ifStillHere(() => {
      mvc.open('NewTeamRoomView', { type: 1 })
      mvc.closeView('NewTeamView')
    })
    MsgFun.multiIns_MultiInsCreateTeam(insId, (team) => {
      db.founded = team.teamId
      this.take(team)
      enter()
    })
  }
  requestMultiInsClear = (insId: number) => MsgFun.multiIns_MultiInsClear(insId, this.take)
  requestMultiMatch = (teamId: number, insId: number, stays: number) => MsgFun.multiIns_MultiInsMatch(teamId, insId, stays, this.take)
  requestMultiInsOut = (teamId: number, playerId: number) => MsgFun.multiIns_MultiInsKickedOutTeam(teamId, playerId, this.take)
  /** The player himself has asked for it. */
  private isLeaving = false
  requestMultiInsBreaks(teamId: number) {
    this.isLeaving = true
    MsgFun.multiIns_MultiInsBreakTheRanks(teamId, undefined, this, () => {
      this.isLeaving = false
    })
  }
  /** The player is in no team any more. */
  private parted() {
    if (db.checkRoomTeam() && !this.isLeaving) tip('您已离开队伍')
    this.isLeaving = false
    this.take({ players: [], teamId: 0 })
    const wasHere = isHere()
    mvc.closeView('NewTeamArrayingView')
    mvc.closeView('NewTeamRoomView')
    if (wasHere && !mvc.getView('NewTeamView')?.isOpen) mvc.open('NewTeamView')
  }
  /** A team parts after its fight. */
  private leaveField() {
    leader = 0
    const { teamId } = db.multiInsInfo
    if (teamId) this.requestMultiInsBreaks(teamId)
    this.take({ players: [], teamId: 0 })
    if (!mvc.getView('NewTeamRoomView')?.isOpen) return
    mvc.closeView('NewTeamRoomView')
    mvc.open('NewTeamView')
  }
}
ModuleMgr.newTeamModule = new NewTeamModule()
