import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, defineTable, type Item, rowsOf } from '#state'
import { minutesOf } from './rules'

interface Moment {
  weel: number
  num: number
}
export const { getInvadeBoss, invadeBossRows } = defineTable<{
  id: number
  startTime: Moment[]
  endTime: Moment[]
  battleTimes: number
  luckReward: Item[]
}>()('invadeBoss')
export const { getInvadeBossTask } = defineTable<{ id: Record<number, { need: number; sce: string; reward: Item[] }> }>()('invadeBossTask')
export const { getInvadeBossRank } = defineTable<{
  id: Record<number, { rank: number[]; condition: number; rankingReward: Item[] }>
}>()('invadeBossRank')
/** `harmLimitShow`: from so much damage of all on, up to so much. */
export const { getInvadeBossServerHarm, getInvadeBossServerHarmId } = defineTable<{
  id: Record<number, { harmLimitShow: number[]; reward: Item[] }>
}>()('invadeBossServerHarm', 'id')

/** Three times a week a war elephant breaks out of the jungle, and everybody fights it. */
export class InvadeDB {
  invadeVo?: Reply<'INVADE_BOSS_INFO'>
  /** The server second at which the running period ends, or the next one begins. */
  turn = Number.POSITIVE_INFINITY
  setInfo(info: Reply<'INVADE_BOSS_INFO'>) {
    this.invadeVo = info
    this.turn = this.nextTurn() // once: when that minute has come, the table already points to the one after it
  }
  get isOn() {
    return !!this.invadeVo?.openId
  }
  getChanllangeNum() {
    const { openId = 0, buyNum = 0, fightNum = 0 } = this.invadeVo ?? {}
    return openId ? (getInvadeBoss(openId)?.battleTimes ?? 0) + buyNum - fightNum : 0
  }
  /** What all have done to it. */
  get serverDamage() {
    const { key = 0, value = 0 } = this.invadeVo?.bossHp ?? {}
    return value - key
  }
  get grades() {
    return rowsOf(getInvadeBossServerHarm(this.getShowId())?.id)
  }
  /** The grade in which so much damage lies. */
  getHarmGrade = (damage: number) => this.grades.find(({ harmLimitShow: [, to = 0] }) => to >= damage) ?? this.grades.at(-1)
  /** The last one that it has passed into. */
  getReached = () => this.grades.findLast(({ harmLimitShow: [from = 0] }) => from < this.serverDamage)
  get targets() {
    return rowsOf(getInvadeBossTask(this.getShowId())?.id)
  }
  get claimable() {
    const { rewardTaskId = [], totalDamage = 0 } = this.invadeVo ?? {}
    return this.targets.filter(({ id, need }) => this.isOn && totalDamage >= need && !rewardTaskId.includes(id)).map(({ id }) => id)
  }
  checkInvadeRed = () => this.claimable.length > 0
  updateInvadeRed = () => mvc.send('UPDATE_INVADE_RED')
  /** The period that runs, or else the next one. */
  getShowId() {
    const { openId } = this.invadeVo ?? {}
    if (openId) return openId
    const now = DB.ins.serverTimeDB.getNowBeiJingTime()
    const minute = 60 * now.getHours() + now.getMinutes()
    const next = invadeBossRows().find(({ startTime: [start] }) => {
      const { weel = 0, num = 0 } = start ?? {}
      return weel > now.getDay() || (weel === now.getDay() && minutesOf(num) > minute)
    })
    return next?.id ?? 1
  }
  private nextTurn() {
    const row = getInvadeBoss(this.getShowId())
    const [moment] = (this.isOn ? row?.endTime : row?.startTime) ?? []
    if (!moment) return Number.POSITIVE_INFINITY
    const now = DB.ins.serverTimeDB.getNowBeiJingTime()
    const minutes = 60 * now.getHours() + now.getMinutes()
    const left = ((((moment.weel - now.getDay()) * 1440 + minutesOf(moment.num) - minutes) % 10_080) + 10_080) % 10_080
    return DB.ins.serverTimeDB.nowServerSecond - now.getSeconds() + 60 * (left || 1)
  }
}
DB.ins.invadeDB = new InvadeDB()
