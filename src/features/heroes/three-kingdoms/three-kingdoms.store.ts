import { PASS } from '#features/commerce/battle-pass/kinds'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, shortOf } from '#play'
import { DB, factorPrice, factorText, getSystem, PC, valueAt } from '#state'
import { getThreeKEquip, getThreeKEquipId, getThreeKLv, threeKTaskRows, threeKUnlockRows } from './three-kingdoms.tables'

type Info = Reply<'THREE_KING_SECOND_STAGE_INFO'>
type Task = Info['taskInfos'][number]
export type Piece = Info['temporaryEquip']

/** "[kind,id,count]": what a page costs, what speeds up a level; and from which level on pages turn by themselves. */
const PAGE = 47000
const SPEED = 47001
const AUTO_FROM = 47003
/** What the player waits for while pages turn by themselves. */
export const WANTED = { quality: 1, power: 2, both: 3 }
const isClaimed = (task?: Task) => task?.valueStr === '1'

export class ThreeKDB {
  /** The open book; nothing while it is closed. */
  secondMsg?: Info
  /** Pages turn by themselves. */
  autoDraw = false
  private firstTasks: Task[] = []

  // The closed book, and the tasks that open it.
  setFirst({ taskInfos }: Reply<'THREE_KING_FIRST_INFO'>) {
    this.firstTasks = taskInfos
    mvc.send('THREEK_FIRESTSTAGE_INFO')
  }
  getFirstTaskInfo = (id: number) => this.firstTasks.find(({ key }) => key === id)
  checkFirstReceived = (id: number) => isClaimed(this.getFirstTaskInfo(id))
  checkFirstAllReceived = () => threeKUnlockRows().length > 0 && threeKUnlockRows().every(({ id }) => this.checkFirstReceived(id))
  checkFirstCanReceive = (task: number) => this.getFirstTasks().some(({ id, state }) => id === task && state === 'take')
  getFirstTasks = () =>
    threeKUnlockRows().map(({ id, taskTitle: title = '', taskDesc: desc, num: target, reward, jumpId }) => {
      const value = this.getFirstTaskInfo(id)?.value ?? 0
      const claim = () => ModuleMgr.threeKModule.requestFirstStageAccopTask([id])
      const items = reward.slice(0, 1)
      return { id, title, desc, value, target, ...goal({ items, value, target, claimed: this.checkFirstReceived(id), claim, way: jumpId }) }
    })

  // The day's chain of tasks.
  getTaskTabList = threeKTaskRows
  /** The one that the player is at; 0 while the book is closed. */
  getCurTask() {
    const rows = this.secondMsg ? threeKTaskRows() : []
    return (rows.find(({ id }) => !this.checkSecondReceived(id)) ?? rows.at(-1))?.id ?? 0
  }
  checkSecondReceived = (id: number) => isClaimed(this.getSecondTaskInfo(id))
  checkSecondCanReceive = (task: number) => this.getTask(task)?.state === 'take'
  checkTaskRewardRed = () => this.checkSecondCanReceive(this.getCurTask())
  getSecondTaskInfo = (id: number) => this.secondMsg?.taskInfos.find(({ key }) => key === id)
  getTask(task = this.getCurTask()) {
    const row = threeKTaskRows().find((one) => one.id === task)
    if (!row) return
    const { id, taskDesc: desc, num, param, reward, jumpId } = row
    const known = this.getSecondTaskInfo(id)
    const [value, target] = [known?.value ?? 0, param || num]
    const claim = () => ModuleMgr.threeKModule.requestSecondStageAccopTask(id)
    const isHere = getSystem(jumpId)?.functionId === PC.THREEK_STEP1
    const lead = isHere ? () => ModuleMgr.threeKModule.draw() : undefined
    const tips = { done: '今日任务已完成' }
    return {
      desc,
      value,
      target,
      ...goal({ items: reward, value, target, claimed: this.checkSecondReceived(id), claim, way: jumpId, lead, tips }),
    }
  }

  // The collection.
  get pending() {
    const piece = this.secondMsg?.temporaryEquip
    return piece?.id ? piece : undefined
  }
  /** The piece of the last page. */
  get drawBackEquip() {
    return this.secondMsg?.temporaryEquip
  }
  setTempEquip(piece: Piece) {
    if (this.secondMsg) this.secondMsg.temporaryEquip = piece
  }
  getEquipByType2 = (slot: number) => this.secondMsg?.equips.find(({ type2 }) => type2 === slot)
  getFighterPower = () => this.secondMsg?.equips.reduce((sum, { fightValue }) => sum + fightValue, 0) ?? 0
  lookOf = ({ quality, id }: Piece) => getThreeKEquipId(quality, id)
  gradeOf = ({ quality }: Pick<Piece, 'quality'>) => getThreeKEquip(quality)?.qualityS ?? quality

  // Its level.
  get level() {
    return getThreeKLv(this.secondMsg?.level ?? 0)
  }
  get nextLevel() {
    return getThreeKLv((this.secondMsg?.level ?? 0) + 1)
  }
  isRising = () => (this.secondMsg?.nextLevelUpTime ?? 0) > 0
  pagePrice = () => factorPrice(PAGE)
  speedPrice = () => factorPrice(SPEED)
  checkLevelupRed() {
    if (!this.secondMsg || !this.nextLevel) return false
    return !shortOf(this.isRising() ? [this.speedPrice()] : (this.level?.cost.slice(0, 1) ?? []))
  }
  get autoFrom() {
    return Number(factorText(AUTO_FROM))
  }

  // Pages that turn by themselves.
  getAutoConfig = (key: number) => valueAt(this.secondMsg?.config, key)
  /** Whether a piece may go and the next page turn: never one for an empty place, nor what the player waits for. */
  checkIsContinue({ type2, quality, fightValue }: Piece) {
    const worn = this.getEquipByType2(type2)
    if (!this.autoDraw || !worn) return false
    const [isFine, isStronger] = [quality >= this.getAutoConfig(WANTED.quality), fightValue > worn.fightValue]
    if (!this.getAutoConfig(WANTED.power)) return !isFine
    return !(this.getAutoConfig(WANTED.both) ? isFine && isStronger : isFine || isStronger)
  }

  checkRed = () => {
    if (!this.secondMsg) return anyToTake(this.getFirstTasks()) || this.checkFirstAllReceived()
    return !!this.pending || this.checkTaskRewardRed() || this.checkLevelupRed() || this.checkPassRed()
  }
  /** What its pass has for the player lies nowhere else. */
  checkPassRed = () => DB.ins.showActivity() && !!DB.ins.battlePassDB?.checkBattlePassRed(PASS.records)
}
DB.ins.threeKDB = new ThreeKDB()
