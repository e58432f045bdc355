import { TimeUtils } from '#base'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { getFighter } from '#play'
import { ask, DB, PC, placesText } from '#state'
import { CommonRewardRankWin } from '#windows/rank'
import { BattleStormChapterViewUI, BattleStormMainViewUI } from './campaign-stage.layout'

const db = DB.ins.battleStormDB
const module = ModuleMgr.battleStormModule

export class BattleStormMainView extends panel(BattleStormMainViewUI) {
  static NAME = 'BattleStormMainView'
  static ID = PC.BATTLE_STORM
  override onOpen() {
    super.onOpen()
    module.reqZyfyGetInfo()
  }
  override draw() {
    this.ui.list.dataSource = db.getZyMain().map(({ id }) => ({
      ...{ id, isNow: id === db.mainMsgInfo?.stage, opens: id === db.nextId ? db.nextOpenTime() : 0 },
      text: (left: number) => `${TimeUtils.format6(left)}后开启`,
      tap: () => mvc.open('BattleStormChapterView'),
    }))
  }
}

export class BattleStormChapterView extends panel(BattleStormChapterViewUI) {
  static NAME = 'BattleStormChapterView'
  override init() {
    super.init()
    this.ui.rankBtn.setClickHandler(() => mvc.open('BattleStormRankWin'))
    this.ui.resetBtn.setClickHandler(() => ask('是否重置战役进度（重置后重新开始挑战）？', { yes: module.reqZyfyReset }))
  }
  override onOpen() {
    super.onOpen()
    module.reqZyfyGetRankList()
  }
  override draw() {
    const guardOf = ({ battle }: { battle: number }) => getFighter(holdersOf(battle)[0]?.key ?? 0)?.modelId ?? ''
    // The last chapter lies on top.
    this.ui.list.dataSource = db
      .getChapterList()
      .map(({ choose, subId }) =>
        Object.values(subId)
          .slice(0, choose === 1 ? 2 : 1)
          .map(guardOf),
      )
      .reverse()
    this.ui.scoreLab.text = db.rankMsgInfo ? `积分：${db.rankMsgInfo.myRank.score}` : ''
  }
}

export class BattleStormRankWin extends CommonRewardRankWin {
  static override NAME = 'BattleStormRankWin'
  override getInfo() {
    module.reqZyfyGetRankList()
  }
  override draw() {
    const { ranks, myRank } = db.rankMsgInfo ?? {}
    if (!ranks) return
    this.rank.setData({ list: ranks, str: '积分:', myStr: myRank?.score ? `积分:${myRank.score}` : '' })
    this.rank.showView()
  }
  override setRankData() {
    this.ui.rewardRank.tipLb.text = '奖励通过邮件发放'
    this.ui.rewardRank.list.dataSource = db.getRankList().map(({ rank, reward }) => ({
      rank: rank.map(({ min, max }) => placesText(min, max)).join('、'),
      items: reward,
    }))
  }
}
