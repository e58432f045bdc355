import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getParameterSec, JsonTabs } from '#state/tables'
import { ARMY, isOfficer, SECTION } from './settings'

export type Membership = Reply<'GROUP_INFO'>
export type MemberRecord = Reply<'GROUP_MEMBERS'>['datas'][number]
export type Applicant = Reply<'GROUP_APPLY_LIST'>['datas'][number]

/** Nothing until the table has come. */
const rowsIn = (table: string) => {
  const rows = JsonTabs.getTabDatas(table)
  return rows && Object.values(rows)
}

/** The player's place in a legion, and what he needs to find one. */
export class ArmyDB {
  /** Nothing until the server has told it. */
  armyData?: Membership
  /** The next one of the list of legions. */
  page = 0
  /** Who would like to join, for officers. */
  applyList: Applicant[] = []
  /** Everybody in the legion, in the hall's order. */
  members: MemberRecord[] = []

  /** What founding a legion costs, in jade coins; from the level `vip` on the lower price. */
  get armyCost() {
    const pairs = (getParameterSec(ARMY, SECTION.cost) ?? '').split(';').map((pair) => pair.split(':').map(Number))
    const [[, cost = 0] = [], [vip = 0, vipCost = 0] = []] = pairs
    return { cost, vip, vipCost }
  }
  get price() {
    const { cost, vip, vipCost } = this.armyCost
    return DB.ins.playerInfo.vip >= vip ? vipCost : cost
  }
  get applyMax() {
    return Number(getParameterSec(ARMY, SECTION.applications) ?? 0)
  }
  /** The item that gives a legion another name. */
  get nameCard() {
    return Number(getParameterSec(ARMY, SECTION.card))
  }
  /** The legion's id; undefined outside. What belongs to a legion takes it as the `owner` of its state. */
  get legionId() {
    return this.hasAramy() ? this.armyData!.data.id : undefined
  }
  hasAramy = () => (this.armyData?.position ?? 0) > 0
  askApplyList({ datas }: Pick<Reply<'GROUP_APPLY_LIST'>, 'datas'>) {
    this.applyList = datas
    if (!this.checkRedPointApply()) return
    mvc.send('ARMY_JOIN', true)
    mvc.send('ARMY_HAD_APPLY', true)
  }
  checkRedPointApply = () => isOfficer(this.armyData?.position) && this.applyList.length > 0

  // For parts of a legion that are still to come: nothing waits there yet.
  armyMemberHelp = false
  checkHelpRedPoint = () => this.armyMemberHelp
  checkRedPointCopy = () => false
  checkRedPointBlocRob = () => false
  canFightCopy = () => false
  canGetCopyReward = () => false
  checkArmyTaskRed = () => false
  getTaskTab = () => rowsIn('guildTask')
  getScoreTab = () => rowsIn('guildTaskRe')
}
