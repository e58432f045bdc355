import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, Draw, GlobalFuc, goal, inOrder, offer } from '#play'
import { DB, rowsOf } from '#state'
import {
  getFighterActivity,
  getNewFighterActivity,
  getNewFighterActivityGift,
  getNewFighterActivityPresent,
  getNewFighterActivityRank,
  getNewFighterActivityReward,
  getNewFighterActivityTask,
} from './new-hero.tables'

/** The hero himself lies in the last place of the board. */
export const HERO_PLACE = 10
const DAY = 86_400
const module = () => ModuleMgr.newFighterActModule

/** What a damage reaches: `at` is where the next level begins, or the last one did. */
export interface Reached {
  level: number
  at: number
  next?: number
}

/** A trial by fight against a hero: the damage done counts, and a board of presents, packs, tasks and a ranking go with it. */
export class TrialBattle {
  /** The event's row. */
  id = 0
  info?: Reply<'NEW_FIGHTER_ACTIVITY_GET_INFO'>
  private tasks: Reply<'NEW_FIGHTER_ACTIVITY_GET_TASK_LIST'>['task'] = []
  /** An opening of the board: the open window lets a light wander first. */
  readonly opened = new Draw<Reply<'NEW_FIGHTER_ACTIVITY_DRAW'>>(({ id, rewards }) => {
    if (this.info && !this.info.present.includes(id)) this.setInfo({ ...this.info, present: [...this.info.present, id] })
    GlobalFuc.showReward2(rewards)
  })
  constructor(readonly type: number) {}

  drop() {
    this.tasks = []
  }
  setInfo(info: Reply<'NEW_FIGHTER_ACTIVITY_GET_INFO'>) {
    this.info = info
    mvc.send('NEWFIGHTERACT_INFO_UPDATE')
  }
  setTasks(tasks: Reply<'NEW_FIGHTER_ACTIVITY_GET_TASK_LIST'>['task']) {
    this.tasks = tasks
    mvc.send('NEWFIGHTERACT_TASKINFO_UPDATE')
  }
  take = (task: number) => this.setTasks(this.tasks.map((one) => (one.taskId === task ? { ...one, status: 1 } : one)))

  get event() {
    return getFighterActivity(this.id)
  }
  get row() {
    return getNewFighterActivity(this.event?.fighterBattle ?? 0)
  }
  get maxDamage() {
    return this.info?.maxDamege ?? 0
  }

  // ---- Levels of damage

  get levels() {
    return rowsOf(getNewFighterActivityReward(this.row?.dailyRewardId ?? 0)?.harm).map(({ id: need, ...row }) => ({ need, ...row }))
  }
  reachedBy(damage: number): Reached {
    const { levels } = this
    const now = levels.findLast(({ need }) => need <= damage)
    const next = levels.find(({ need }) => need > damage)
    return { level: now?.harmLv ?? 0, at: next?.need ?? now?.need ?? 0, next: next?.harmLv }
  }
  /** What the player's own level brings each day. */
  get daily() {
    const { level } = this.reachedBy(this.maxDamage)
    return this.levels.find(({ harmLv }) => harmLv === level)?.reward
  }

  // ---- The board

  get board() {
    return getNewFighterActivityPresent(this.row?.presentId ?? 0)
  }
  getSlots = () =>
    rowsOf(this.board?.subId).flatMap(({ id, reward: [item] }) => (item ? { id, item, isGet: !!this.info?.present.includes(id) } : []))
  /** Whom the event is about. */
  get hero() {
    return this.board?.subId[HERO_PLACE]?.reward[0]?.id ?? 0
  }
  /** What the next opening costs: the first one nothing. None is left to be opened without a price. */
  get price() {
    const slots = this.getSlots()
    const taken = slots.filter(({ isGet }) => isGet).length
    const costs = this.row?.presentCost ?? []
    const price = taken < slots.length ? costs[Math.min(taken, costs.length - 1)] : undefined
    return price && !taken ? { ...price, num: 0 } : price
  }
  checkRed = () => {
    const { info, price } = this
    return !!info && !!price && DB.ins.bagDB.getItemNumById(price.id) >= price.num
  }

  // ---- What else goes with it

  /** On the last day packs are no longer sold: there would be no use for what lies in them. */
  private get isClosing() {
    return DB.ins.serverTimeDB.nowServerSecond >= (this.info?.endTime ?? 0) - DAY
  }
  getGiftList = () =>
    rowsOf(getNewFighterActivityGift(this.row?.giftId ?? 0)?.subId).map(({ id, name, reward, chargeId, tag }) => {
      const isBought = !!this.info?.buyGift.includes(id)
      const refuse = this.isClosing ? '活动已结束' : undefined
      return { name, tag, limit: '活动限购1次', ...offer({ items: reward, left: isBought ? 0 : 1, price: chargeId, refuse }) }
    })
  getTaskList = () =>
    inOrder(
      this.tasks.flatMap(({ taskId, status, nowNum }) => {
        const { sce, num: target, reward: items } = getNewFighterActivityTask(this.row?.taskId ?? 0)?.subId[taskId] ?? {}
        if (!sce || !target || !items) return []
        const claim = () => module().getTaskReward(this, taskId)
        const row = goal({ items, value: nowNum, target, claimed: status > 0, claim })
        return { des: sce.replace('{1}', String(target)), value: Math.min(nowNum, target), target, ...row }
      }),
    )
  checkTaskRed = () => anyToTake(this.getTaskList())
  getPlaces = () => rowsOf(getNewFighterActivityRank(this.row?.rankId ?? 0)?.subId)
}
