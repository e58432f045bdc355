import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, factorText, type Item, rowsOf } from '#state'
import { MOST, RECOVERY, REWARD, readSeats, SEATS, STATUS } from './rules'
import { getThreeTogetherReward } from './three-player-battle.tables'

type Armies = Reply<'THREE_TOGETHER_GET_ARMY_LIST'>
type Players = Reply<'THREE_TOGETHER_GET_PLAYER_LIST'>
type Army = Armies['armys'][number]
type Person = Army['infos'][number]
export type Report = Reply<'THREE_TOGETHER_GET_REPORT_LIST'>['reports'][number]

/** Of a round. */
export const PHASE = { rest: 1, team: 2, battle: 3 }
const PHASES: Record<number, number> = { [STATUS.rest]: PHASE.rest, [STATUS.team]: PHASE.team, [STATUS.battle]: PHASE.battle }

export interface ThreePlayerVO {
  id: number
  name: string
  head: string
  /** The frame around his head. */
  farme: number
  actVue: number
  isCap: boolean
  /** "fashion-sex", or a figure. */
  showFighter: string
  severName: string
  /** His heroes: number, level and stars. */
  fighterList: { key: number; value: number; valueStr: string }[]
  shenQiList: number[]
  /** He has been invited. */
  extue: boolean
  /** The second since which he has been away; 0: he is here. */
  away: number
}
export interface ThreeTeamVO {
  /** Its captain's. */
  id: number
  name: string
  actVue: number
  /** What it asks of those who apply; 0: nothing. */
  actLimit: number
  lvLimit: number
  /** In the order in which they fight. */
  myTeamInfo: ThreePlayerVO[]
  rank: number
  jiFen: number
  /** The player has applied to it. */
  isShenQing: boolean
  /** The own team is registered: nobody leaves it any more. */
  isBaoMing: boolean
}
export interface ThreeRewardVO {
  id: number
  needNum: number
  curNum: number
  itemInfos: Item[]
  /** -1: not yet earned, 0: to be claimed, 1: claimed. */
  stage: -1 | 0 | 1
}

const playerOf = ({ id, name, head, fighterValue, wearHeadFrame, serverName, fashionInfo }: Person, team = 0): ThreePlayerVO => ({
  id,
  name,
  head,
  farme: wearHeadFrame,
  actVue: fighterValue,
  isCap: id === team,
  showFighter: fashionInfo,
  severName: serverName,
  fighterList: [],
  shenQiList: [],
  extue: false,
  away: 0,
})
const teamOf = (
  { id, name, fighterValue, fighterValueLimit, levelLimit, score, rankId }: Omit<Army, 'infos'>,
  members: ThreePlayerVO[],
) => ({
  id,
  name,
  actVue: fighterValue,
  actLimit: fighterValueLimit,
  lvLimit: levelLimit,
  rank: rankId,
  jiFen: score,
  myTeamInfo: members,
  isShenQing: false,
  isBaoMing: false,
})
const armyOf = (army: Army): ThreeTeamVO =>
  teamOf(
    army,
    army.infos.map((one) => playerOf(one, army.id)),
  )
const noTeam = (): ThreeTeamVO => ({
  id: 0,
  name: '',
  actVue: 0,
  actLimit: 0,
  lvLimit: 0,
  rank: 0,
  jiFen: 0,
  myTeamInfo: [],
  isShenQing: false,
  isBaoMing: false,
})

export interface ThreeBattleVO {
  /** The phase. */
  battleType: number
  battleTypeEndTime: number
  /** Challenges left, and the most that one can hold. */
  limitActNum: number
  actAllNum: number
  /** The second from which the next one counts. */
  actNumTime: number
}

/** Players form teams of three, which fight each other. */
export class ThreeBattleDB {
  /** The server has told which phase it is. */
  isTold = false
  info: ThreeBattleVO = { battleType: PHASE.rest, battleTypeEndTime: 0, limitActNum: 0, actAllNum: 0, actNumTime: 0 }
  myTeamInfo = noTeam()
  /** Nothing until the server has told. */
  teamHallList?: ThreeTeamVO[]
  /** Teams that have invited the player. */
  teamYaoQingMeList: ThreeTeamVO[] = []
  /** Who would like to join the own team, and who could be invited. */
  shenQingList: ThreePlayerVO[] = []
  yaoQingList: ThreePlayerVO[] = []
  /** Whom the own team can fight. */
  actList: ThreeTeamVO[] = []
  rankInfo?: ThreeTeamVO[]
  reportInfo?: Report[]
  rewardInfo: ThreeRewardVO[] = []

  get hasTeam() {
    return this.myTeamInfo.myTeamInfo.length > 0
  }
  get myIsCap() {
    return this.hasTeam && this.myTeamInfo.id === DB.ins.playerInfo.playerId
  }
  get isFull() {
    return this.myTeamInfo.myTeamInfo.length === SEATS
  }
  isPhase = (phase: number) => this.info.battleType === phase

  // ---- What waits for the player

  get rewardRed() {
    return this.rewardInfo.some(({ stage }) => stage === 0)
  }
  private get isForming() {
    return this.isPhase(PHASE.team)
  }
  get shenQingRed() {
    return this.isForming && this.myIsCap && !this.isFull && this.shenQingList.length > 0
  }
  get yaoQingRed() {
    return this.isForming && !this.hasTeam && this.teamYaoQingMeList.length > 0
  }
  get red() {
    return this.rewardRed || this.yaoQingRed || this.shenQingRed
  }
  /** The second at which another challenge is there; 0: the player holds them all. */
  get nextChallenge() {
    const { limitActNum, actAllNum, actNumTime } = this.info
    return limitActNum < actAllNum ? actNumTime + Number(factorText(RECOVERY)) : 0
  }
  /** When something changes by itself. */
  get due() {
    const { battleTypeEndTime: end } = this.info
    return Math.min(end, this.nextChallenge || end)
  }

  // ---- What the server tells

  setInfo({ status, endTime, refAllAttackNumTime, attackTimes }: Reply<'THREE_TOGETHER_GET_INFO'>) {
    this.info = {
      battleType: PHASES[status] ?? this.info.battleType,
      battleTypeEndTime: endTime,
      limitActNum: attackTimes,
      actAllNum: Number(factorText(MOST)),
      actNumTime: refAllAttackNumTime,
    }
    this.isTold = true
    mvc.send('THREEBATTLE_INFO_UPDATE')
  }
  setArmies({ armys, inviteArmys, myArmy, application }: Armies) {
    const members = (myArmy.playerinfos ?? []).map(({ playerInfos, artifacts, ...one }, i) => ({
      ...playerOf(one, myArmy.id),
      fighterList: playerInfos.map(({ id: key, level: value, star }) => ({ key, value, valueStr: String(star) })),
      shenQiList: artifacts.map(({ artifactId }) => artifactId),
      away: myArmy.away?.[i] ?? 0,
    }))
    this.myTeamInfo = members.length ? { ...teamOf(myArmy, members), isBaoMing: !!myArmy.application } : noTeam()
    this.teamHallList = armys.map((army) => ({ ...armyOf(army), isShenQing: application.includes(army.id) }))
    this.teamYaoQingMeList = this.hasTeam ? [] : inviteArmys.map(armyOf)
    mvc.send('THREEBATTLE_YAOQING_DOT')
    mvc.send('THREEBATTLE_SHENQING_DOT')
    mvc.send('THREEBATTLE_HALLTABONE_UPDATE')
    mvc.send('THREEBATTLE_HALLTABTWO_UPDATE')
    mvc.send('THREEBATTLE_HALLTABTHREE_UPDATE')
    mvc.send('THREEBATTLE_MYTEAM_UPDATE')
  }
  setPlayers({ armyInviteData, beApplicationData, application, invite }: Players) {
    const marked = (all: Person[], ids: number[]) => all.map((one) => ({ ...playerOf(one), extue: ids.includes(one.id) }))
    this.shenQingList = marked(armyInviteData, application)
    this.yaoQingList = marked(beApplicationData, invite)
    mvc.send('THREEBATTLE_SHENQING_DOT')
    mvc.send('THREEBATTLE_YAOQING_UPDATE')
    mvc.send('THREEBATTLE_SHENQING_UPDATE')
  }
  /** The captain has answered him, or all. */
  dropApplicants(id?: number) {
    this.shenQingList = this.shenQingList.filter((one) => id && one.id !== id)
    mvc.send('THREEBATTLE_SHENQING_DOT')
    mvc.send('THREEBATTLE_SHENQING_UPDATE')
  }
  setInvited(id: number) {
    this.yaoQingList = this.yaoQingList.map((one) => (one.id === id ? { ...one, extue: true } : one))
    mvc.send('THREEBATTLE_YAOQING_UPDATE')
  }
  /** Whoever isn't a member has no seat. */
  setSeats(text: string) {
    const { myTeamInfo: members } = this.myTeamInfo
    this.myTeamInfo.myTeamInfo = readSeats(text).flatMap((id) => members.find((one) => one.id === id) ?? [])
    mvc.send('THREEBATTLE_MYTEAM_UPDATE')
  }
  setTargets(armies: Army[]) {
    this.actList = armies.map(armyOf)
    mvc.send('THREEBATTLE_ACTLIST_UPDATE')
  }
  setRanking(armies: Army[]) {
    this.rankInfo = armies.map((army, i) => armyOf({ ...army, rankId: army.rankId || i + 1 }))
    const own = this.rankInfo.find(({ id }) => id === this.myTeamInfo.id)
    if (own) this.myTeamInfo = { ...this.myTeamInfo, rank: own.rank, jiFen: own.jiFen }
    mvc.send('THREEBATTLE_RANKLIST_UPDATE')
  }
  setReports(reports: Report[]) {
    this.reportInfo = reports
    mvc.send('THREEBATTLE_REPORT_UPDATE')
  }
  setRewards({ challengeTimes: curNum, receiveIds }: Reply<'THREE_TOGETHER_GET_REWARD_INFO'>) {
    this.rewardInfo = rowsOf(getThreeTogetherReward(REWARD.times)?.subId).map(({ id, num: needNum = 0, reward: itemInfos }) => {
      const stage = receiveIds.includes(id) ? 1 : curNum >= needNum ? 0 : -1
      return { id, needNum, curNum, itemInfos, stage }
    })
    mvc.send('THREEBATTLE_REWARD_UPDATE')
    mvc.send('THREEBATTLE_REWARD_DOT')
  }
}
