import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, Draw, GlobalFuc, goal, inOrder, offer } from '#play'
import { DB, rowsOf } from '#state'
import {
  getFighterActivity,
  getNewFighterActivity,
  getNewFighterActivityGift,
  getNewFighterActivityPresent,
  getNewFighterActivityPresentSubId,
  getNewFighterActivityRank,
  getNewFighterActivityReward,
  getNewFighterActivityTaskSubId,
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
export class NewFighterActDB {
  /** The event's row. */
  id = 0
  info?: Reply<'NEW_FIGHTER_ACTIVITY_GET_INFO'>
  private tasks: Reply<'NEW_FIGHTER_ACTIVITY_GET_TASK_LIST'>['task'] = []
  /** An opening of the board: the open window lets a light wander first. */
  readonly opened = new Draw<Reply<'NEW_FIGHTER_ACTIVITY_DRAW'>>(({ id, rewards }) => {
    if (this.info && !this.info.present.includes(id)) this.info = { ...this.info, present: [...this.info.present, id] }
    mvc.send('NEWFIGHTERACT_SERVERINFO_UPDATE', id)
    mvc.send('NEWFIGHTERACT_TASK_DOT')
    GlobalFuc.showReward2(rewards)
  })
  /** `functionType`: whose trial it is, see `TRIAL`. */
  constructor(readonly functionType: number) {}

  drop() {
    this.tasks = []
  }
  setInfo(info: Reply<'NEW_FIGHTER_ACTIVITY_GET_INFO'>) {
    this.info = info
    mvc.send('NEWFIGHTERACT_INFO_UPDATE')
    mvc.send('NEWFIGHTERACT_RANKINFO_UPDATE')
    mvc.send('NEWFIGHTERACT_GIFTINFO_UPDATE')
  }
  setTasks(tasks: Reply<'NEW_FIGHTER_ACTIVITY_GET_TASK_LIST'>['task']) {
    this.tasks = tasks
    mvc.send('NEWFIGHTERACT_TASKINFO_UPDATE')
    mvc.send('NEWFIGHTERACT_TASK_DOT')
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
  getLvByMax = (damage: number) => this.levels.findLast(({ need }) => need <= damage)?.harmLv ?? 0
  reachedBy(damage: number): Reached {
    const { levels } = this
    const next = levels.find(({ need }) => need > damage)
    return { level: this.getLvByMax(damage), at: next?.need ?? levels.at(-1)?.need ?? 0, next: next?.harmLv }
  }
  /** What the player's own level brings each day. */
  get daily() {
    const level = this.getLvByMax(this.maxDamage)
    return this.levels.find(({ harmLv }) => harmLv === level)?.reward
  }

  // ---- The board

  get board() {
    return getNewFighterActivityPresent(this.row?.presentId ?? 0)
  }
  /** What lies on it. */
  get serverInfo() {
    return rowsOf(this.board?.subId).flatMap(({ id, reward: [item] }) =>
      item ? { id, item, isGet: !!this.info?.present.includes(id) } : [],
    )
  }
  /** Whom the event is about. */
  get hero() {
    return getNewFighterActivityPresentSubId(this.row?.presentId ?? 0, HERO_PLACE)?.reward[0]?.id ?? 0
  }
  isCanClickBtn = () => this.serverInfo.some(({ isGet }) => !isGet)
  /** Which of the prices is due. */
  getCurDrawIndex = () => Math.min(this.serverInfo.filter(({ isGet }) => isGet).length, (this.row?.presentCost.length ?? 1) - 1)
  /** What the next opening costs: the first one nothing. None is left to be opened without a price. */
  get price() {
    const next = this.getCurDrawIndex()
    const price = this.isCanClickBtn() ? this.row?.presentCost[next] : undefined
    return price && !next ? { ...price, num: 0 } : price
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
  get giftInfo() {
    return rowsOf(getNewFighterActivityGift(this.row?.giftId ?? 0)?.subId).map(({ id, name, reward, chargeId, tag }) => {
      const isBought = !!this.info?.buyGift.includes(id)
      const refuse = this.isClosing ? '活动已结束' : undefined
      const mark = tag && tag !== '0' ? '热卖' : ''
      return { name, tag: mark, limit: '活动限购1次', ...offer({ items: reward, left: isBought ? 0 : 1, price: chargeId, refuse }) }
    })
  }
  get taskInfo() {
    return inOrder(
      this.tasks.flatMap(({ taskId, status, nowNum }) => {
        const { sce, num: target, reward: items } = getNewFighterActivityTaskSubId(this.row?.taskId ?? 0, taskId) ?? {}
        if (!sce || !target || !items) return []
        const claim = () => module().getTaskReward(this, taskId)
        const row = goal({ items, value: nowNum, target, claimed: status > 0, claim })
        return { des: sce.replace('{1}', String(target)), value: Math.min(nowNum, target), target, ...row }
      }),
    )
  }
  checkTaskRed = () => anyToTake(this.taskInfo)
  getPlaces = () => rowsOf(getNewFighterActivityRank(this.row?.rankId ?? 0)?.subId)
}
