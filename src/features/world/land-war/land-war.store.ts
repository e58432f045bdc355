import { PASS } from '#features/commerce/battle-pass/kinds'
import type { Reply } from '#net/messages'
import { set } from '#set'
import { DB, type Item, rowsOf, tip, valueAt } from '#state'
import { type FieldTask, getLandWarBPTaskTaskId, getLandWarCity, getLandWarSeason, getLandWarTask } from './land-war.tables'
import { ATTACK_ORDER, GOALS, MOST_ORDERS, MOVE_ORDER } from './rules'

export type LandWarCityVo = Reply<'LAND_WAR_CITY_INFO'>['city']
export type LandWarPlayerData = LandWarCityVo['players'][number]
export interface LandWarFormationData {
  camp: number
  serverName: string
  score: number
  cityNum: number
}
const MOST_CITIES = 10
const KINDS = Object.values(GOALS)

/** The war of the camps, each of which is a server: who holds which city, and where the player stands. */
export class LandWarDB {
  /** The last answer. */
  private info?: Reply<'LAND_WAR_BASE_INFO'>
  atkItemId = ATTACK_ORDER
  movItemid = MOVE_ORDER
  attackReward = 0
  movementReward = 0
  /** The server second at which the next of each order comes back; `Infinity`: he has all that he may hold. */
  recoverAt: [attack: number, move: number] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  /** The camps in the server's order, and those of them that stand together against one that has grown too strong. */
  formationDatas: LandWarFormationData[] = []
  alliances: number[] = []
  stationCityInfo?: LandWarCityVo
  /** The city at which the player looks, with its garrison. */
  selectCityInfo?: LandWarCityVo
  /** Whom he can send somewhere. */
  landWarPlayerDatas: LandWarPlayerData[] = []
  /** Attacks bring their result at once, until the player leaves the game. */
  jumpBattle = false
  /** He has set out for another city by his own will. */
  isMoving = false
  /** The city out of which he was driven last. */
  lostCity = 0
  /** What his cities have brought. */
  income: Item[] = []
  /** How often he has bought each of the peddler's goods. */
  bought: Item[] = []
  logs?: Reply<'LAND_WAR_LOGS'>
  taskInfo?: Reply<'LAND_WAR_TASK_INFO'>
  /** Stages of the field tasks; those that end one with its reward: all, and those of the present stage. */
  taskPhase: number[] = []
  taskPhaseAwardAllConf: FieldTask[] = []
  taskPhaseAwardConf: FieldTask[] = []
  taskPhaseTaskId: number[] = []
  private readonly citys = new Map<number, LandWarCityVo>()
  private bpTaskInfos?: Reply<'LAND_WAR_BPTASK_INFO'>
  private rankMsg?: Reply<'LAND_WAR_RANK_INFO'>

  get mid() {
    return this.info?.mid ?? 0
  }
  get startTime() {
    return this.info?.starTime ?? 0
  }
  get endTime() {
    return this.info?.endTime ?? 0
  }
  get nextTime() {
    return this.info?.nextTime ?? 0
  }
  get myGarrisonCellId() {
    return this.info?.myGarrisonCellId ?? 0
  }
  get myCampId() {
    return this.info?.myAlliance ?? 0
  }
  /** Who may send the player somewhere, one of `ORDERS`. */
  get disType() {
    return this.info?.disType ?? 0
  }
  set disType(type: number) {
    if (this.info) this.info.disType = type
  }
  get activityConf() {
    return getLandWarSeason(this.info?.activityTableId ?? 0)
  }
  get taskConf() {
    return getLandWarTask(this.info?.activityTableId ?? 0)
  }
  get shopCityId() {
    return this.activityConf?.shopCityId ?? 0
  }

  updateMainInfo(info: Reply<'LAND_WAR_BASE_INFO'>) {
    if (info.mid !== this.mid) this.citys.clear() // in a new war they have other holders
    this.noteMove(info)
    this.info = info
    this.setOrders(info)
    for (const city of info.cellBaseData) this.citys.set(city.id, city)
    this.stationCityInfo = info.cellBaseData.find(({ id }) => id === info.myGarrisonCellId) ?? this.stationCityInfo
    this.formationDatas = info.serverAlliance.map(({ key: camp, valueStr: serverName }) => ({
      camp,
      serverName,
      cityNum: this.getCityNumByCamp(camp),
      score: valueAt(info.serverAccumulatedScore, camp),
    }))
    const most = this.activityConf?.alliance ?? MOST_CITIES
    const isOneTooStrong = this.formationDatas.some(({ cityNum }) => cityNum >= most)
    this.alliances = isOneTooStrong ? this.formationDatas.filter(({ cityNum }) => cityNum < most).map(({ camp }) => camp) : []
  }

  private noteMove({ mid, myGarrisonCellId: station }: Reply<'LAND_WAR_BASE_INFO'>) {
    const { myGarrisonCellId: before } = this
    if (station === before) return
    this.lostCity = mid === this.mid && !this.isMoving && getLandWarCity(station)?.identify ? before : 0
    this.isMoving = false
  }

  setOrders({ attackReward, movementReward }: Reply<'LAND_WAR_BATTLE_ITEM'>) {
    this.attackReward = attackReward
    this.movementReward = movementReward
    const { battleItem = [], itemRecover = [] } = this.activityConf ?? {}
    const elapsed = DB.ins.serverTimeDB.nowServerSecond - this.startTime
    const next = (i: number, held: number) => {
      const period = 60 * (itemRecover[i] ?? 0)
      if (!period || !this.endTime || held >= (battleItem[i]?.num || MOST_ORDERS)) return Number.POSITIVE_INFINITY
      return this.startTime + (Math.floor(elapsed / period) + 1) * period
    }
    this.recoverAt = [next(0, attackReward), next(1, movementReward)]
  }

  getCitysVo = (city: number) => this.citys.get(city)
  getCityNumByCamp = (camp: number) => [...this.citys.values()].filter(({ alliance }) => alliance === camp).length
  getFormationDataByCamp = (camp: number) => this.formationDatas.find((one) => one.camp === camp)
  private areAllied = (...camps: number[]) => camps.every((camp) => this.alliances.includes(camp))
  private isOneSide = (a: LandWarCityVo, b: LandWarCityVo) => a.alliance === b.alliance || this.areAllied(a.alliance, b.alliance)
  /** The neighbours of which the server has told. */
  private linked = (city: number) => (getLandWarCity(city)?.link ?? []).flatMap((id) => (getLandWarCity(id) && this.citys.get(id)) || [])

  /** -1: the player's own camp, 1: an ally, 0: an enemy, or nobody. */
  getCampRelateWithMine(camp: number) {
    if (camp && camp === this.myCampId) return -1
    return Number(!!camp && this.areAllied(camp, this.myCampId))
  }
  /** Neighbours on the same side as the city. */
  isCrossCitys(city: number) {
    const one = getLandWarCity(city) && this.citys.get(city)
    return one ? this.linked(city).flatMap((other) => (this.isOneSide(one, other) ? other.id : [])) : []
  }
  isCross = (city: number) => this.isCrossCitys(city).length > 0
  /** Enemies all around: its garrison gains less. */
  isSurround(city: number) {
    const row = getLandWarCity(city)
    const one = this.citys.get(city)
    if (!row || row.identify || !one?.alliance) return false
    return this.linked(city).every((other) => other.alliance && !this.isOneSide(one, other))
  }
  /** Whether the player's side holds all cities on some way from one to the other. */
  isCrossPath(from: number, to: number) {
    const reached = new Set([from])
    for (const city of reached) for (const { id, alliance } of this.linked(city)) if (this.getCampRelateWithMine(alliance)) reached.add(id)
    return reached.has(to)
  }
  canAtkCity(city: number) {
    const row = getLandWarCity(city)
    if (!row || row.identify || !getLandWarCity(this.myGarrisonCellId)?.link.includes(city)) return false
    return !this.getCampRelateWithMine(this.citys.get(city)?.alliance ?? row.alliance)
  }
  isWarState = (warEndTime: number) => warEndTime > DB.ins.serverTimeDB.nowServerTime
  isDispathCool = (dispatchEndTime: number) => dispatchEndTime > DB.ins.serverTimeDB.nowServerSecond
  /** Whether the player takes no part: no season runs. */
  isOffDuty(showTip = false) {
    const isOff = !this.endTime || !this.myGarrisonCellId
    if (isOff && showTip) tip('国战尚未开启')
    return isOff
  }

  setRank(ranking: Reply<'LAND_WAR_RANK_INFO'>) {
    this.rankMsg = ranking
  }
  getRankMsg = () => this.rankMsg

  setBPTasks(tasks: Reply<'LAND_WAR_BPTASK_INFO'>) {
    this.bpTaskInfos = tasks
  }
  /** One of them has been rewarded. */
  noteBPTask(type: number, task: NonNullable<ReturnType<LandWarDB['getBPTaskInfo']>>) {
    const told = this.getBPTaskInfo(type, task.key)
    if (told) set(told, task)
    else this.bpTasks(type).push(task)
  }
  private bpTasks = (type: number) => this.bpTaskInfos?.[`taskInfo_${type}` as 'taskInfo_1'] ?? []
  getBPTaskInfo = (type: number, task: number) => this.bpTasks(type).find(({ key }) => key === task)
  /** Whether a goal of the pass is reached and not yet rewarded; 0: of any kind. */
  showBPTaskRp = (type = 0): boolean =>
    type
      ? this.bpTasks(type).some(({ key, value, valueStr }) => {
          const row = getLandWarBPTaskTaskId(type, key)
          return row && !Number(valueStr) && value >= row.need
        })
      : KINDS.some((one) => this.showBPTaskRp(one))
  showBPRp = () => !!DB.ins.battlePassDB?.checkBattlePassRed(PASS.landWar)

  initTaskInfo(info: Reply<'LAND_WAR_TASK_INFO'>) {
    this.taskInfo = info
    const tasks = rowsOf(this.taskConf?.taskId)
    const ending = tasks.filter(({ stageReward }) => stageReward.length)
    const now = ending.filter(({ stage }) => stage === info.taskStageId)
    this.taskPhase = [...new Set(tasks.map(({ stage }) => stage))]
    this.taskPhaseAwardAllConf = ending
    this.taskPhaseAwardConf = now
    this.taskPhaseTaskId = now.map(({ id }) => id)
  }
  /** Whether a field task, or a stage of them, is done and not yet rewarded. */
  showTaskRp() {
    const { taskStageId = 0, tasks = [], stages = [] } = this.taskInfo ?? {}
    const present = rowsOf(this.taskConf?.taskId).filter(({ stage }) => stage === taskStageId)
    const records = present.map((row) => ({ row, told: tasks.find(({ key }) => key === row.id) }))
    const isRewarded = ({ told }: (typeof records)[number]) => !!Number(told?.valueStr)
    if (records.some((one) => !isRewarded(one) && (one.told?.value ?? 0) >= one.row.need)) return true
    return records.length > 0 && records.every(isRewarded) && !stages.includes(taskStageId)
  }
}
DB.ins.landWarDB = new LandWarDB()
