/*
 * Shows today's online time and its rewards in the welfare hall, and claims those that are ready
 * with one button.
 */
import { TimeUtils } from '#base'
import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { OnlineRewardNewViewUI } from './online-rewards.layout'

/** A page of the welfare hall. */
export class OnlineRewardView extends page(OnlineRewardNewViewUI) {
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => ModuleMgr.onlineRewardModule.requestGetReward(DB.ins.onlineRewardDB.getCanGetRewardIds()))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.onlineRewardModule.requestInfo()
    // Just the time label is renewed each second; the list waits for a full draw.
    this.every(1000, () => this.drawTime())
  }
  private drawTime() {
    this.ui.durationLb.text = `当前累计在线：<font color='#72eebc'>${TimeUtils.getRemainTimeBySeconds(DB.ins.onlineRewardDB.time)}</font>`
  }
  override draw() {
    // Both are arrow functions on the store, so they keep their `this` when taken out.
    const { getList, showRed } = DB.ins.onlineRewardDB
    const rows = getList()
    const next = rows.find(({ state }) => state === 'shut')
    this.drawTime()
    // The comparison is by reference, so at most one row is next.
    this.ui.list.dataSource = rows.map((row) => ({ ...row, isNext: row === next }))
    this.ui.getBtn.visible = showRed()
  }
}
