import { drawChests } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { GiftLine, prizeWin } from '#windows/prize-win'
import { TimeLimitedRecruitTimesRewardViewUI } from './time-limited.layout'
import './time-limited.store'

declare module '#names' {
  interface Views {
    /** Of a recruit. */
    TimeLimitedRecruitGiftView: number
    TimeLimitedRecruitTimesRewardView: number
  }
}
const db = DB.ins.timeDrawDB

export class TimeLimitedRecruitGiftView extends prizeWin(GiftLine, {
  title: '招募礼包',
  lines: (recruit: number) => db.getGiftList(recruit),
  asks: (recruit) => ModuleMgr.timeDrawCardsModule.requestGiftInfo(db.funcOf(recruit)),
  note: () => '礼包每日重置',
}) {
  static NAME = 'TimeLimitedRecruitGiftView'
  override onClose() {
    super.onClose()
    db.updateOnceRed(true)
  }
}
export class TimeLimitedRecruitTimesRewardView extends panel(TimeLimitedRecruitTimesRewardViewUI)<number> {
  static NAME = 'TimeLimitedRecruitTimesRewardView'
  override draw() {
    drawChests(this.ui, db.getRecruitInfo(this.param)?.recruitNum ?? 0, db.getRewardTimes(this.param))
  }
}
