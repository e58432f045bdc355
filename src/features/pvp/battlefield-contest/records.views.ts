import { TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { headOf } from '#cells/head-cell'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB } from '#state'
import { placeText, plain, roughly } from '#state/texts'
import type { RobRecord } from './battlefield-contest.store'
import { heroesOf } from './battlefield-contest.views'
import { BattleFightRankAwardViewUI, BattleFightRecordInfoViewUI, BattleFightRecordViewUI } from './records.layout'

const db = DB.ins.battleFightDB
const module = ModuleMgr.battleFightModule

/** What each place of a legion, and of a player, brings. */
export class BattleFightRankAwardView extends panel(BattleFightRankAwardViewUI) {
  static NAME = 'BattleFightRankAwardView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const type = this.ui.tabBtn.selectedIndex + 1
    this.ui.preList.dataSource = db.prizesOf(type).map(({ rank, reward: items }) => ({ rank: placeText(rank) || String(rank[0]), items }))
  }
}

/** How long ago a server second was; '' for none. */
export const getOnlineTxt = (time: number) => (time > 0 ? `${roughly(DB.ins.serverTimeDB.nowServerSecond - time).join('')}前` : '')
export class BattleFightRecordView extends panel(BattleFightRecordViewUI) {
  static NAME = 'BattleFightRecordView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.readBtn.setClickHandler(() => module.requestBattleFightReadAll())
    this.ui.deleteBtn.setClickHandler(() => module.requestBattleFightDleteAll())
  }
  override onOpen() {
    super.onOpen()
    module.requestBattleFightRecordInfo()
  }
  override draw() {
    const records = db.getRecordInfo()
    tellNone(this.ui.noneBox, db.battleFightRecordData && !records.length ? '暂无抢夺记录' : '')
    this.ui.recordList.dataSource = records.map((one) => ({
      name: one.targetName,
      head: one.targetHead,
      isWon: !!one.win,
      isRead: !!one.read,
      age: getOnlineTxt(one.robTime),
      tap: () => {
        if (!one.read) module.requestBattleFightReadOne(one.id)
        mvc.open('BattleFightRecordInfoView', one)
      },
    }))
  }
}

export class BattleFightRecordInfoView extends panel(BattleFightRecordInfoViewUI)<RobRecord> {
  static NAME = 'BattleFightRecordInfoView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.playLab.setClickHandler(() => {
      const { reportId, targetName, targetHead } = this.param
      this.close()
      mvc.closeView('BattleFightRecordView')
      ModuleMgr.battleNewModule.requestReplayBattle(BattleType.BATTLEFIGHT_TYPE_2, reportId, 1, targetName, targetHead)
    })
  }
  override draw() {
    const { ui } = this
    const { win, targetName, targetHead, robTime, fighters } = this.param
    const { name, head } = DB.ins.playerInfo
    const [won, lost] = ['arena_json.won', 'arena_json.lost'] as const
    ui.resultLab.text = win ? '抢夺成功' : '抢夺失败'
    headOf(ui.headImg).setDateByHead(head, 0)
    headOf(ui.headImg2).setDateByHead(targetHead, 0)
    ui.nameLab.text = name
    ui.nameLab2.text = targetName
    ui.flagImg.skin = win ? won : lost
    ui.flagImg2.skin = win ? lost : won
    ui.descLab.text = `抢夺<font color='#f76c6c'>${plain(targetName)}</font>${win ? '成功' : '失败,未获得积分'}`
    ui.teamList.dataSource = heroesOf(fighters)
    ui.playLab.visible = this.param.reportId > 0
    ui.timeLab.text = robTime > 0 ? TimeUtils.getServerTimeYmd7(robTime * 1000) : ''
  }
}
