import { TimeUtils } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { ask, DB, MainTab, PC, placesText, tip } from '#state'
import { CommonRewardRankWin } from '#windows/rank'
import {
  BattleStormChapterViewUI,
  BattleStormFightViewUI,
  BattleStormMainViewUI,
  BattleStormRaffleViewUI,
  type Guard,
} from './campaign-stage.layout'
import { getZyChapter } from './campaign-stage.tables'
import { CHESTS } from './rules'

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
      id,
      isNow: id === db.mainMsgInfo?.stage,
      opens: id === db.nextId ? db.nextOpenTime() : 0,
      text: (left: number) => `${TimeUtils.format6(left)}后开启`,
      tap: () => mvc.open('BattleStormChapterView'),
    }))
  }
}

const HELP = 681_001
/** The roster's page that tells of all heroes. */
const CODEX = 1
const EASY = 1
const HARD = 2
const firstOf = (battle: number) => picturesOf(holdersOf(battle)[0]?.key ?? 0).figure
export class BattleStormChapterView extends panel(BattleStormChapterViewUI) {
  static NAME = 'BattleStormChapterView'
  /** The chapter to which it has turned. */
  private turned = -1
  override init() {
    super.init()
    const { btnHelp, rankBtn, extractBtn, resetBtn, fighterLibBtn } = this.ui
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    rankBtn.setClickHandler(() => mvc.open('BattleStormRankWin'))
    extractBtn.setClickHandler(() => mvc.open('BattleStormRaffleView'))
    fighterLibBtn.setClickHandler(() => {
      mvc.send('ROLE_MAIN_OPNE', { index: CODEX }) // first: the tab leaves it on its page
      mvc.send('CHANGE_MAIN_VIEW', MainTab.HEROES)
    })
    resetBtn.setClickHandler(() => {
      if (db.mainMsgInfo?.passed.length) ask('是否重置战役进度（重置后重新开始挑战）？', { yes: module.reqZyfyReset })
      else tip('尚未开始，无需重置')
    })
  }
  override onOpen() {
    this.turned = -1
    super.onOpen()
    module.reqZyfyGetRankList()
  }
  override draw() {
    const { ui } = this
    const { nextChapter, name } = db
    ui.titleLb.text = name
    const chapters = db.getChapterList()
    // The last chapter lies on top.
    ui.list.dataSource = chapters
      .map(({ id, choose, subId }) => ({
        name: db.nameOf(id),
        guards: (choose === 1 ? [EASY, HARD] : [EASY]).map((branch): Guard => {
          const state = db.branchOf(id) === branch ? 'won' : id === nextChapter ? 'now' : 'later'
          const tap = () => mvc.open('BattleStormFightView', { chapter: id, branch })
          return { model: firstOf(subId[branch]?.battle ?? 0), state, tap }
        }),
      }))
      .reverse()
    ui.scoreLab.text = db.rankMsgInfo ? `本周最高\n${db.rankMsgInfo.myRank.score}分` : ''
    ui.extractBtn.showPoint = db.checkRed()
    if (nextChapter === this.turned) return
    this.turned = nextChapter
    const at = chapters.findIndex(({ id }) => id === nextChapter)
    ui.list.vMoveToIndex(at < 0 ? 0 : Math.max(0, chapters.length - at - 2))
  }
}

export class BattleStormFightView extends panel(BattleStormFightViewUI)<{ chapter: number; branch: number }> {
  static NAME = 'BattleStormFightView'
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.fightBtn.setClickHandler(() => module.toFight(this.param.chapter, this.param.branch))
  }
  override draw() {
    const { ui, param } = this
    if (!db.getChapterList().some(({ id }) => id === param.chapter)) return this.close() // another week has begun
    const { subId = {} } = getZyChapter(param.chapter) ?? {}
    ui.titleLabel.text = db.nameOf(param.chapter)
    ui.scoreLb.text = param.branch === HARD ? '强敌把守：回合越少积分越高，且积分加倍' : '回合越少，积分越高'
    ui.roleList.dataSource = holdersOf(subId[param.branch]?.battle ?? 0).map((lineupData) => ({ lineupData }))
    ui.rewardList.dataSource = GlobalFuc.showReward2(db.rewardsOf(param.chapter), false)
  }
}

/** What a finished campaign leaves: one of three chests. */
export class BattleStormRaffleView extends panel(BattleStormRaffleViewUI) {
  static NAME = 'BattleStormRaffleView'
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    module.reqZyfyRafflePreview()
  }
  private choose(chest: number) {
    if (db.checkRed()) module.reqZyfyRaffleSelect(chest)
    else tip(db.mainMsgInfo?.hasRaffled ? '本周宝藏已领取' : '请先通关全部章节')
  }
  override draw() {
    const { ui } = this
    const later = db.mainMsgInfo?.hasRaffled ? '本周宝藏已领取，下周再战' : '通关本周战役全部章节，即可三箱选一'
    ui.tipLb.text = db.checkRed() ? '大军凯旋！请主公三箱选一' : later
    ui.chestList.dataSource = CHESTS.map((chest) => () => this.choose(chest))
    ui.rewardList.dataSource = GlobalFuc.showReward2(db.rafflePreMsgInfo?.rewards ?? [], false)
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
    this.rank.setData({ list: ranks, str: '积分:', mine: myRank, myStr: myRank?.score ? `积分:${myRank.score}` : '' })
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
