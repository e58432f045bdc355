import type { Reply } from '#net/messages'
import { DB, rowsOf } from '#state'
import { getLegionHegemonyTask, legionHegemonyBaseRows, legionHegemonyBuffRows, legionHegemonyRows } from './legion-battle.tables'
import { DEFEAT, PERSONAL, readAim, secondsUntil, TOGETHER, VICTORY, wars } from './rules'

export type Keep = Reply<'GROUP_HEGEMONY_INFO'>['enemyData'][number]
const ACHIEVEMENTS = 1
const CHESTS = 2
/** The war of two legions. */
export class LegionBattleDB {
  info?: Reply<'GROUP_HEGEMONY_INFO'>
  ownStageInfo: Keep[] = []
  taskInfo?: Reply<'GROUP_HEGEMONY_TASK_INFO'>
  boxInfo: Reply<'GROUP_HEGEMONY_BOX_INFO'>['boxInfo'] = []
  boxFlag = VICTORY
  /** What calls: nothing, achievements, chests. */
  redArr = [0, 0, 0]
  /** The server second at which the war ends or the next one begins. */
  due = 0

  init() {
    this.info = this.taskInfo = undefined
    this.ownStageInfo = []
    this.boxInfo = []
    this.redArr = [0, 0, 0]
    this.due = 0
  }
  setInfo(info: Reply<'GROUP_HEGEMONY_INFO'>) {
    this.info = info
    this.due = info.status ? info.endTime : this.nextStart
  }
  get isWar() {
    return !!this.info?.status
  }
  private get wars() {
    return wars(legionHegemonyRows(), DB.ins.serverTimeDB.getNowBeiJingTime())
  }
  get nextWar() {
    return this.wars.next
  }
  /** The server second at which the next war begins. */
  get nextStart() {
    const { serverTimeDB } = DB.ins
    return this.nextWar ? serverTimeDB.nowServerSecond + secondsUntil(this.nextWar, serverTimeDB.getNowBeiJingTime()) : 0
  }
  get curActId() {
    return this.wars.last?.id ?? 0
  }
  /** Attacks that the player has left in this war. */
  get leftNum() {
    return this.isWar ? Math.max(0, (this.wars.last?.fights ?? 0) - this.info!.fightNum) : 0
  }
  getDifficulty = () => legionHegemonyBaseRows()
  /** "1_0" is the legion's own first keep, "2_0" the enemy's. */
  keepOf(key: string) {
    const [side, id] = key.split('_').map(Number)
    return (side === 1 ? this.ownStageInfo : (this.info?.enemyData ?? [])).find((keep) => keep.id === id)
  }
  /** Comrades may have taken as much of that keep. */
  canAttack(aim: string) {
    const { keep, difficulty } = readAim(aim)
    const { challenge = 0 } = this.keepOf(`2_${keep}`) ?? {}
    return challenge < difficulty
  }
  /** How far the legion's heroes have been strengthened. */
  get buff() {
    const rows = legionHegemonyBuffRows()
    return { most: rows.length, row: rows.filter(({ need }) => need <= (this.info?.hegemonySweep ?? 0)).at(-1) }
  }
  countOf = (type: number) => (type === PERSONAL ? this.taskInfo?.winNum : this.taskInfo?.groupWinNum) ?? 0
  /** Achievements of a type, and whether each has been rewarded. */
  achievements(type: number) {
    const { type: key = type, id: tasks } = getLegionHegemonyTask(type) ?? {}
    const { receivedRewardId = [] } = this.taskInfo ?? {}
    return rowsOf(tasks).map(({ id, need: [need], award, sce }) => ({
      id,
      type: need?.type ?? type,
      num: need?.num ?? 0,
      award,
      sce,
      claimed: receivedRewardId.some((one) => one.key === key && one.value === id),
    }))
  }
  checkAchieve = (type: number) =>
    !!this.taskInfo && this.achievements(type).some(({ num, claimed }) => !claimed && num <= this.countOf(type))
  checkAchieveRed() {
    this.redArr[ACHIEVEMENTS] = Number(this.checkAchieve(PERSONAL) || this.checkAchieve(TOGETHER))
  }
  checkBoxRed() {
    const { name } = DB.ins.playerInfo
    this.redArr[CHESTS] = Number(this.boxInfo.length > 0 && !this.boxInfo.some(({ valueStr }) => valueStr === name))
  }
  setBoxes({ boxInfo, boxStatus }: Reply<'GROUP_HEGEMONY_BOX_INFO'>) {
    this.boxInfo = boxInfo
    this.boxFlag = boxStatus ? VICTORY : DEFEAT
    this.checkBoxRed()
  }
  get achieveRed() {
    return !!this.redArr[ACHIEVEMENTS]
  }
  get boxRed() {
    return !!this.redArr[CHESTS]
  }
  checkRed = () => this.redArr.includes(1)
}
