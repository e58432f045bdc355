import '#features/recruit/recruit/recruit.module'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { BagConst, DB, defineTable } from '#state'

declare module '#names' {
  interface Stores {
    tenRepeatDB: TenRepeatDB
  }
}
interface Condition {
  cond: number
  num: number
}
/** Who leads the ten, and what must be reached before they join. */
export const { getMethodofTriads, getMethodofTriadsOrder } = defineTable<{
  fighterId: number
  order: Record<number, { condition: Condition[] }>
}>()('methodofTriads', 'order')

type Entry = Reply<'METHODOF_TRIADS_INFO'>['dataList'][number]
const FINISHED = 2
const STAGE = 1
const KNOWN = 2

/** Tens of heroes, each drawn as often as the player likes. */
export class TenRepeatDB {
  dataList: Entry[] = []
  /** The ten on the table. */
  private shown = { id: 0, heroes: '' }

  private entry = (id: number) => this.dataList.find((one) => one.id === id)
  private condition = (id: number) => getMethodofTriadsOrder(id, 1)?.condition[0]
  checkFinish = () => this.dataList.every(({ status }) => status === FINISHED)
  getRecruitStatus = (id: number) => this.entry(id)?.status ?? 0
  isFinished = (id: number) => this.getRecruitStatus(id) === FINISHED
  heroesOf = (id: number) => this.entry(id)?.fighterIds.map(({ key }) => key) ?? []
  /** When the heroes join. */
  conditionText(id: number) {
    const { cond, num = 0 } = this.condition(id) ?? {}
    if (!num) return ''
    return cond === STAGE ? `通关第${num}关可领奖` : `角色${num}级可领奖`
  }
  private isReached(id: number) {
    const { cond, num = 0 } = this.condition(id) ?? {}
    return num <= (cond === STAGE ? (DB.ins.taskDB?.taskInfo.insNum ?? 0) : DB.ins.playerInfo.level)
  }
  canTake = (id: number) => !this.isFinished(id) && this.heroesOf(id).length > 0 && this.isReached(id)
  /** Its first draw, or the heroes themselves. */
  isWaiting = (id: number) => !this.isFinished(id) && (!this.heroesOf(id).length || this.canTake(id))
  showRed = () => this.dataList.some(({ id }) => this.isWaiting(id))

  private cards = (ids: readonly number[]) => ({
    rewards: ids.map((id) => ({ type: BagConst.ItemType_Hero, id, num: 1, extra: 0 })),
    states: ids.map(() => KNOWN),
  })
  /** Ten who may join, or be exchanged for ten others. */
  showRecruitView(id: number, ids: readonly number[], isJump: boolean) {
    this.shown = { id, heroes: String(ids) }
    const { tenRepeatModule: module } = ModuleMgr
    const foot = (close: () => void) => {
      const canTake = this.canTake(id)
      const take = () => {
        close()
        module.requestTenRepeatReward(id)
      }
      const leave = { label: '确 定', isQuiet: true, tap: close }
      const again = { label: '再抽十次', tap: () => module.requestTenRepeatRecruit(id) }
      return {
        note: this.isFinished(id) ? '' : this.conditionText(id),
        choices: [leave, ...(this.isFinished(id) ? [] : [again]), ...(canTake ? [{ label: '领 取', tap: take }] : [])],
      }
    }
    ModuleMgr.recruitModule.showPreview({ ...this.cards(ids), isJump, foot })
  }
  /** Others have taken their place, but the line broke before the answer came. */
  renewPreview() {
    const { id, heroes } = this.shown
    const now = this.heroesOf(id)
    if (now.length && String(now) !== heroes && mvc.getView('RecruitPreview')?.isOpen) this.showRecruitView(id, now, false)
  }
  showGetFighterView(ids: readonly number[]) {
    DB.ins.recruitDB.isMoreTime = true // the player has seen them turn
    mvc.open('RecruitTenAlert', this.cards(ids))
  }
}
DB.ins.tenRepeatDB = new TenRepeatDB()
