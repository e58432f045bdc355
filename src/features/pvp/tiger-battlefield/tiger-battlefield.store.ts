import { PASS } from '#features/commerce/battle-pass/kinds'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, defineTable, type Item, percentText, rowsOf, Session } from '#state'
import { CARD, CLAIMABLE, HIGHEST, RIGHT } from './rules'

interface Grade {
  name: string
  /** Places that rise and fall when the season ends. */
  range1: number[]
  range2: number[]
  /** For reaching it, for holding it, what idle experience grows by (in ten-thousandths), and for each day's fight. */
  reward1: Item[]
  reward2: Item[]
  reward3: Item[]
  reward4: Item[]
  boss: number
}
export const { getTigerBattle, getTigerBattleGrade } = defineTable<{ level: number[]; grade: Record<number, Grade> }>()(
  'tigerBattle',
  'grade',
)
export const { getTigerRank } = defineTable<{ sid: Record<number, { rank: number[]; reward: Item[] }> }>()('tigerRank')
type Info = Reply<'TIGER_GET_SELF_INFO'>
export type Place = Reply<'TIGER_GET_RANK_LIST'>['list'][number]

const within = (place: number, [first = 0, last = first]: readonly number[] = []) => place > 0 && first <= place && place <= last

/** A pass that nobody takes: players are ranked by what they do to its keeper, in seven grades. */
export class TigerBattleDB {
  info?: Info
  rankList?: readonly Place[]
  myRankInfo?: Place
  /** Nothing until the server has told. */
  top23List?: readonly Place[]
  records?: Reply<'TIGER_GET_BATTLE_RECORDS'>['records']
  /** Fights of today, and rewards taken for them. */
  private challenge = { times: 0, challengeRewardProgress: 0 }

  get grade() {
    return this.info?.grade ?? 1
  }
  get challengeRewardProgress() {
    return this.challenge.challengeRewardProgress
  }
  /** The highest that the player has held. */
  get topGrade() {
    return Math.max(this.info?.topGrade ?? 0, this.info?.grade ?? 0)
  }
  gradeRow = (grade = this.grade) => getTigerBattleGrade(this.info?.battlefieldId ?? 0, grade)
  get rankRewards() {
    return rowsOf(getTigerRank(this.info?.battlefieldId ?? 0)?.sid)
  }
  updateSelfInfo(info: Info) {
    this.info = info
    this.challenge.challengeRewardProgress = info.challengeRewardProgress
    this.checkGradeChange()
  }
  updateRankInfo({ list, rank }: Reply<'TIGER_GET_RANK_LIST'>) {
    const { playerInfo } = DB.ins
    const own = list.find(({ playerId }) => playerId === playerInfo.playerId)
    this.rankList = list
    this.myRankInfo = rank
      ? {
          playerId: playerInfo.playerId,
          playerName: playerInfo.name,
          head: playerInfo.head,
          serverName: Session.getInstance().platform.serverName,
          damage: this.info?.damage ?? 0,
          ...own,
          rank,
          gradeState: this.getGradeStateByRank(rank),
        }
      : undefined
  }
  updateTop23Info({ list }: Reply<'TIGER_GET_RANK_TOP23'>) {
    this.top23List = list
  }
  updateRecordInfo({ records }: Reply<'TIGER_GET_BATTLE_RECORDS'>) {
    this.records = records
  }
  updateChallengeInfo(told: Reply<'TIGER_GET_DAILY_CHALLENGE_INFO'>) {
    this.challenge = { ...told }
  }
  updateChallengeReward(progress: number) {
    this.challenge.challengeRewardProgress = progress
  }
  /** Tells once how the last season has ended. */
  checkGradeChange() {
    const { lastGradeState, grade, lastGrade } = this.info!
    if (lastGradeState) mvc.send('TIGER_BATTLE_CHANGE_GRADE', Math.sign(grade - lastGrade))
  }
  getGradeStateByRank(rank: number) {
    const { range1, range2 } = this.gradeRow() ?? {}
    return within(rank, range1) ? 1 : within(rank, range2) ? -1 : 0
  }

  // ---- Rewards

  isActPrivilege = () => (DB.ins.newrechargeDB?.getPrivilegeValue(CARD, RIGHT) ?? 0) > 0
  get daily() {
    return 1 + Number(this.isActPrivilege())
  }
  finishGetBaseDailyReward = () => this.challengeRewardProgress > 0
  finishGetDailyReward = () => this.challengeRewardProgress >= this.daily
  canGetDailyReward = () => !this.finishGetDailyReward() && this.challenge.times > this.challengeRewardProgress
  canGetReceivedReward = (grade: number) => !!this.info && grade <= this.topGrade && !this.info.receivedGrades.includes(grade)
  canGetGradeReward = (grade: number) => !!this.info && grade === this.grade && this.info.gradeRewardState === CLAIMABLE
  receivedRewardRp = () => Array.from({ length: HIGHEST }, (_, i) => i + 1).some(this.canGetReceivedReward)
  gradeRewardRp = () => this.canGetGradeReward(this.grade)
  showRewardRp = () => this.receivedRewardRp() || this.gradeRewardRp()
  hasPass = () => DB.ins.showActivity() && !!DB.ins.battlePassDB?.checkFuncIsOpen(PASS.tiger)
  showBattlePassRp = () => !!DB.ins.battlePassDB?.checkBattlePassRed(PASS.tiger)
  /** What idle experience grows by, in ten-thousandths. */
  getHookBuffExp = (grade = this.grade) => this.gradeRow(grade)?.reward3[0]?.num ?? 0
  bonusText = (grade: number) => percentText(this.getHookBuffExp(grade) / 100)
}
DB.ins.tigerBattleDB = new TigerBattleDB()
