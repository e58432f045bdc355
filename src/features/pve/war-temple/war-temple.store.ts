import type { Reply } from '#net/messages'
import { DB } from '#state'
import { COUNTS } from './rules'
import { getWarTemple, warTempleHallRows, warTempleRows } from './war-temple.tables'

export const SEATS = [1, 2, 3, 4, 5, 6] as const

/** Six gods of war, each on his seat. Whoever beats one meets him stronger the next time. */
export class WarTempleDB {
  info?: Reply<'WAR_TEMPLE_INFO'>
  /** 1 to 3, for one, five or ten fights. */
  selectTimes = 1
  /** The row of the seat that was looked at last. */
  curTab?: ReturnType<typeof getWarTemple>

  getNumWarTempleByIdx = (seat: number) => getWarTemple(seat)
  getIdAndNum = (seat: number) => getWarTemple(seat)?.key ?? ([0, 0] as const)
  getPlayerInfo = (id: number, num: number) => this.info?.seats.find((one) => one.id === id && one.num === num)
  get fights() {
    return COUNTS[this.selectTimes - 1] ?? 1
  }
  private winsIn = (hall: number) => (this.info?.seats ?? []).reduce((sum, { id, evolved }) => sum + (id === hall ? evolved : 0), 0)
  /** What each hall asks for, the lowest first. */
  getConditionList = () =>
    warTempleHallRows().map(({ name, lv, wins }, i) => {
      const now = this.winsIn(i)
      const before = warTempleHallRows()[i - 1]?.name
      return {
        text: `${name}：等级达到${lv}级${wins ? `，${before}取胜${Math.min(now, wins)}/${wins}次` : ''}`,
        isMet: DB.ins.playerInfo.level >= lv && now >= wins,
      }
    })
  canEnter = (hall: number) => this.getConditionList()[hall - 1]?.isMet ?? false
  checkRed = () => (this.info?.times ?? 0) > 0 && warTempleRows().some(({ key: [hall] }) => this.canEnter(hall))
}
