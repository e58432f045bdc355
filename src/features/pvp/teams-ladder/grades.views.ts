/*
 * Fills the windows about grades in the team ladder: the change of a grade, the list of all
 * grades, and the ranking with the season's rewards. They read the player's state from topBattleDB
 * and the grades from the tables. Only the ranking asks the server, and it shows its list when the
 * answer is there. The change window uses up db.danChange, which has to be set before it opens.
 */
import { Glory } from '#features/pvp/hub/glory'
import { panel } from '#framework/live'
import { Image } from '#kit'
import { MvcConst, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { set } from '#set'
import { DB, heaped } from '#state'
import { celebration } from '#windows/celebration'
import { CommonRewardRankWin } from '#windows/rank'
import { TopBattleDanChangeWinUI, TopBattleDanDetailWinUI } from './grades.layout'
import { getTeamsPvpRank, getTeamsPvpRankReward, getTeamsPvpRankRewardRankLv, teamsPvpRankRows } from './teams-ladder.tables'

const db = DB.ins.topBattleDB
/**
 * Without an icon the part after the dot stays blank, so a missing grade does not break the draw.
 */
const pictureOf = (icon = '') => `topBattleIcon_json.${icon}` as const

/** The grade has changed, by a match or as the season ended. */
export class TopBattleDanChanWin extends celebration(TopBattleDanChangeWinUI, 'changeDan') {
  static NAME = 'TopBattleDanChanWin'
  override init() {
    super.init()
    this.ui.gloryBox.ac(new Glory({ x: 540, y: 300 }))
  }
  override draw() {
    const { ui } = this
    // The first number is the signed step, the second how many grades at the top of it bring
    // rewards. At grade 5 with a change of 2 the old grade is 3; at grade 4 with -1 it is 5.
    const [change = 0, more = 0] = db.danChange
    const { grade } = db
    const [before, now] = [getTeamsPvpRank(grade - change), getTeamsPvpRank(grade)]
    ui.lastIcon.skin = pictureOf(before?.icon)
    ui.lastTxt.text = before?.name ?? ''
    ui.nowIcon.skin = pictureOf(now?.icon)
    ui.nowTxt.text = now?.name ?? ''
    ui.arrowImg.skin = change > 0 ? 'arena_json.up' : 'arena_json.down'
    // Grade 5 with more at 2 takes grades 4 and 5; with more at 0 nothing fits, and the box of
    // rewards hides.
    const reached = teamsPvpRankRows().filter(({ rankLv }) => rankLv > grade - more && rankLv <= grade)
    const rewards = heaped(reached.flatMap(({ reward }) => reward))
    ui.box.visible = rewards.length > 0
    ui.list.dataSource = rewards
  }
  override onDestroy() {
    super.onDestroy()
    // Cleared only as the window goes, since draw reads it until then.
    db.danChange = []
  }
}

/**
 * The full width of rateImg in the layout.
 */
const BAR = 213
/** All grades, and what each brings the first time. */
export class TopBattleDanDetailWin extends panel(TopBattleDanDetailWinUI) {
  static NAME = 'TopBattleDanDetailWin'
  override layer = MvcConst.VIEW_TOP_LAYER
  override onOpen() {
    super.onOpen()
    // The list leaves out the first grade, so with grades counted from 1, grade 5 stands at index
    // 3, and the player's own row comes to the top.
    this.ui.list.vMoveToIndex(Math.max(0, (db.topBattleInfo?.historyGrade ?? 1) - 2))
  }
  override draw() {
    const { ui } = this
    const { historyGrade = 1, score = 0 } = db.topBattleInfo ?? {}
    const rows = teamsPvpRankRows()
    // No row above the highest grade: then the text for the top takes the place of the progress.
    const next = getTeamsPvpRank(historyGrade + 1)
    ui.nowIcon.skin = pictureOf(getTeamsPvpRank(historyGrade)?.icon)
    ui.scoreTxt.text = `积分：${score}`
    ui.box.visible = !!next
    ui.maxTip.visible = !next
    if (next) {
      ui.rateTip.text = `再获得<font color="#4c8b72">${next.need - score}</font>积分`
      ui.rateNum.text = `${score}/${next.need}`
      // A score of 30 out of 120 gives 53.25. Beyond the need it stays at 213, and at 0 it is
      // still 1 wide.
      ui.rateImg.width = Math.max(1, Math.min(1, score / next.need) * BAR)
      ui.nextIcon.skin = pictureOf(next.icon)
    }
    // Each item is copied before it gets its state, so the rows of the table stay as they are.
    ui.list.dataSource = rows.slice(1).map(({ rankLv, icon, name, need, reward }) => {
      const isReached = rankLv <= historyGrade
      const state = isReached ? ('taken' as const) : undefined
      return { icon: pictureOf(icon), name, need: String(need), isReached, items: reward.map((item) => ({ ...item, state })) }
    })
  }
}

/** Who stands where, and what each grade brings in the end. */
export class TopBattleRankWin extends CommonRewardRankWin {
  static override NAME = 'TopBattleRankWin'
  override init() {
    super.init()
    this.ui.roleRank.myBox.ac(set(new Image(pictureOf(db.gradeRow?.icon)), { x: 268, y: 6, width: 72, height: 72 }))
  }
  override setItemRender() {
    this.ui.tabBtn.labels = '排名,赛季奖励'
    this.ui.rewardRank.lb1.text = '段位'
  }
  override getInfo() {
    MsgFun.teamspvp_TeamsPvpGetRankList(({ rankList: list }) => {
      // Read when the answer arrives, not when the question is sent, so rank and score are as
      // fresh as the store then is.
      const { score = 0, rank = 0 } = db.topBattleInfo ?? {}
      // At a score of 0 myStr is the number 0 and not a text.
      this.rank.setData({ list, str: '积分：', mine: { rank, score }, myStr: score && `积分：${score}` })
      this.rank.showView()
      mvc.send('TOPBATTLE_RANK', this.rank.myRank)
    })
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    const { seasonId = 0, grade: ownGrade = 0 } = db.topBattleInfo ?? {}
    // A season without a row leaves the list empty, and no own reward is shown either.
    const { rankLv = {} } = getTeamsPvpRankReward(seasonId) ?? {}
    tipLb.text = '赛季结束，玩家最后实际段位可获得的奖励，奖励邮件发放'
    // The grades are keys and so come as strings; whole numbers as keys are listed in rising
    // order.
    list.dataSource = Object.entries(rankLv).map(([grade, { seasonReward }]) => ({
      rank: getTeamsPvpRank(grade)?.name ?? '',
      items: seasonReward,
    }))
    const own = getTeamsPvpRankRewardRankLv(seasonId, ownGrade)
    if (own) this.showOwnReward({ rank: db.gradeRow?.name ?? '', items: own.seasonReward })
  }
}
