/*
 * Brings the season windows to life. Each view asks the battlefield module for data or sends
 * claims through it, and its `draw` rebuilds the window from the shared `db`, turning stored rows
 * into the shapes the layout's cells expect. Handlers and inner pages are set up once in `init`,
 * while `onOpen` chooses the tab or sends the request. Data that has not arrived is undefined and
 * is kept apart from an empty list, so that "nothing here" is told only once it is known.
 */
import { StringUtils } from '#base'
import { tellNone } from '#cells/places'
import { Glory } from '#features/pvp/hub/glory'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, recharge, yuanOf } from '#play'
import { DB, getPrivilegeGift, tip } from '#state'
import { CARD, HIGHEST } from './rules'
import {
  drawRanked,
  type Grade,
  type Ranked,
  TigerBattleCommonRankViewUI,
  TigerBattlePrivilegeViewUI,
  TigerBattleRangTabViewUI,
  TigerBattleRankRangeViewUI,
  TigerBattleRankResultViewUI,
  TigerBattleRecordViewUI,
} from './season.layout'
import type { Place } from './tiger-battlefield.store'
import './tiger-battlefield.store'

/**
 * Taken once as the module loads; the views below all read this one object.
 */
const db = DB.ins.tigerBattleDB
const short = StringUtils.numberToShortString
/**
 * Reduces gradeState to its sign, so 3 becomes 1 and -2 becomes -1, since the row has pictures for
 * three cases only.
 */
const ranked = ({ rank, playerId: id, playerName: name, serverName: server, damage, gradeState }: Place): Ranked => ({
  id,
  rank,
  name,
  server,
  damage: short(damage),
  state: gradeState > 0 ? 1 : gradeState < 0 ? -1 : 0,
})

/** Who has hurt the keeper most, and what each place brings. */
export class TigerBattleCommonRankView extends panel(TigerBattleCommonRankViewUI)<number | undefined> {
  static NAME = 'TigerBattleCommonRankView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.tabBtn.selectHandler = (index) => this.turn(index)
  }
  /**
   * The handler from `init` is already in place when the tab is set here. Without an argument the
   * ranking opens.
   */
  override onOpen(tab?: number) {
    this.ui.tabBtn.selectedIndex = tab ?? 0
    super.onOpen(tab)
  }
  private turn(tab: number) {
    const { ui } = this
    ui.titleLabel.text = tab ? '排行奖励' : '战场排行'
    ui.rankView.visible = !tab
    ui.rewardView.visible = !!tab
    // Only the ranking is asked for; the prizes come from `db.rankRewards` and need no request in
    // this view.
    if (!tab) mvc.askBy(ui.tabBtn, () => ModuleMgr.tigerBattleModule.sendRankInfo())
  }
  /**
   * Fills both pages whichever tab is open, so `turn` only has to switch their visibility.
   */
  override draw() {
    const { rankView, rewardView } = this.ui
    const { rankList, myRankInfo } = db
    const { none, rankImg, rankBox, playerName, serverName, damage, imgState } = rankView.myItem
    rankView.list.dataSource = (rankList ?? []).map(ranked)
    // A missing list gives undefined, not 0, and so no message while the answer is still on its
    // way.
    tellNone(rankView.noneBox, rankList?.length === 0 ? '暂无排行信息' : '')
    none.visible = !!rankList && !myRankInfo
    // This has to come before drawRanked, because it turns on medal and number box together and
    // drawRanked then hides the one that doesn't fit. The other way round both would show.
    for (const one of [rankImg, rankBox, playerName, serverName, damage, imgState]) one.visible = !!myRankInfo
    if (myRankInfo) drawRanked(rankView.myItem, ranked(myRankInfo))
    // A range of [4, 10] reads "4-10". With [1] the last place defaults to the first, and the row
    // reads just "1".
    rewardView.list.dataSource = db.rankRewards.map(({ rank: [first = 0, last = first], reward: items }) => ({
      rank: first === last ? String(first) : `${first}-${last}`,
      items,
    }))
  }
}

const ACHIEVED = 0
const INITIAL = 1
/**
 * The state is fixed when the row is drawn: a closed grade only gives a tip, and any other one
 * sends the request.
 */
const claim = (state: Grade['state'], send: () => void) => () => (state === 'closed' ? tip('尚未达成') : send())
/** What the seven grades bring. */
export class TigerBattleRankRangeView extends panel(TigerBattleRankRangeViewUI) {
  static NAME = 'TigerBattleRankRangeView'
  override layer = MvcConst.TIP_LAYER
  private page!: InstanceType<typeof TigerBattleRangTabViewUI>
  override init() {
    super.init()
    this.page = this.ui.viewBox.ac(new TigerBattleRangTabViewUI())
  }
  override onOpen() {
    // Opens on the initial rewards only if one waits there and no achieved reward does; otherwise
    // the achieved ones come first.
    this.ui.tabBtn.selectedIndex = db.receivedRewardRp() || !db.gradeRewardRp() ? ACHIEVED : INITIAL
    super.onOpen()
    // Row i holds grade HIGHEST - i, so a player of grade 5 is taken to index 2.
    this.page.list.vMoveToIndex(HIGHEST - db.grade) // the highest comes first
  }
  /**
   * Builds one row for the tab that is open: `reward1` for achieved grades, `reward2` for initial
   * ones and `reward4` for the daily ones.
   */
  private gradeAt(grade: number): Grade {
    const row = db.gradeRow(grade)
    const module = ModuleMgr.tigerBattleModule
    const note = `主角经验挂机收益${db.bonusText(grade)}`
    const { selectedIndex: tab } = this.ui.tabBtn
    if (tab === ACHIEVED) {
      // Claimable is tested first, then already received; a grade that is neither counts as not
      // yet reached.
      const state = db.canGetReceivedReward(grade) ? 'open' : db.info?.receivedGrades.includes(grade) ? 'done' : 'closed'
      return { grade, items: row?.reward1 ?? [], note, state, claim: claim(state, () => module.sendGetAchievedReward(grade)) }
    }
    // With a topGrade of 5, grade 4 reads as done when nothing can be claimed for it, and grade 6
    // as closed.
    if (tab === INITIAL) {
      // Whoever leaves a grade without having claimed it finds it in his letters.
      const state = db.canGetGradeReward(grade) ? 'open' : grade <= db.topGrade ? 'done' : 'closed'
      return { grade, items: row?.reward2 ?? [], note, state, claim: claim(state, module.sendGetGradeRewarde) }
    }
    // The daily tab leaves the state out, so its rows show neither button nor mark.
    return { grade, items: row?.reward4 ?? [], note, claim: () => {} }
  }
  override draw() {
    this.ui.red1.visible = db.receivedRewardRp()
    this.ui.red2.visible = db.gradeRewardRp()
    this.page.list.dataSource = Array.from({ length: HIGHEST }, (_, i) => this.gradeAt(HIGHEST - i))
  }
}

const TITLES = { 1: 'tigerBattle/bg/tigerBattle_result_bg1.png', 0: 'tigerBattle/bg/tigerBattle_result_bg13.png' } as const
const FALLEN = 'tigerBattle/bg/tigerBattle_result_bg12.png'
/** How a season has ended. */
export class TigerBattleRankResultView extends panel(TigerBattleRankResultViewUI)<number> {
  static NAME = 'TigerBattleRankResultView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.gloryBox.ac(new Glory({ x: 540, y: 320 }))
  }
  override draw() {
    const { ui, param: direction } = this
    // Both grades fall back to 1 while there is no info, so the picture names stay complete.
    const { grade = 1, lastGrade = 1 } = db.info ?? {}
    ui.gloryBox.visible = direction > 0
    ui.arrow.visible = direction !== 0
    ui.arrow.skin = direction > 0 ? 'arena_json.up' : 'arena_json.down'
    ui.titleImg.skin = direction < 0 ? FALLEN : TITLES[direction as 0 | 1]
    ui.leftImg.skin = `tigerBattle_json.rank_logo_${lastGrade}`
    ui.leftImg2.skin = `tigerBattle_json.rank_title_${lastGrade}`
    ui.rightImg.skin = `tigerBattle_json.rank_logo_${grade}`
    ui.rightImg2.skin = `tigerBattle_json.rank_title_${grade}`
    const bonus = (of: number) => `主角挂机经验收益<br/><font color="#75d9ab">+${db.bonusText(of)}</font>`
    ui.leftDesc.text = bonus(lastGrade)
    ui.rightDesc.text = bonus(grade)
  }
  /**
   * Asks for the player's own info again once the result has been closed.
   */
  override onClose() {
    super.onClose()
    ModuleMgr.tigerBattleModule.sendSelfInfo(true)
  }
}

export class TigerBattlePrivilegeView extends panel(TigerBattlePrivilegeViewUI) {
  static NAME = 'TigerBattlePrivilegeView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    // The gift is looked up again at the click, and the window closes right after `recharge` is
    // called, without waiting for a result.
    this.ui.btnGet.setClickHandler(() => {
      recharge(getPrivilegeGift(CARD)?.chargeId ?? 0)
      this.close()
    })
  }
  override draw() {
    const { reward = [], chargeId = 0 } = getPrivilegeGift(CARD) ?? {}
    this.ui.list.dataSource = GlobalFuc.showReward2(reward, false)
    this.ui.btnGet.label = `${yuanOf(chargeId)}元解锁`
  }
}

export class TigerBattleRecordView extends panel(TigerBattleRecordViewUI) {
  static NAME = 'TigerBattleRecordView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    ModuleMgr.tigerBattleModule.sendRecord()
  }
  /**
   * The first record is marked as new by its position alone, so this relies on the order in which
   * `db.records` arrives; nothing is sorted here.
   */
  override draw() {
    tellNone(this.ui.noneBox, db.records?.length === 0 ? '暂无战斗记录' : '')
    this.ui.list.dataSource = (db.records ?? []).map(({ damage, fighters, choosed }, i) => ({
      damage: short(damage),
      isNew: !i,
      counts: choosed === 1,
      fighters: fighters.map(({ fighterRefId, star }) => ({ id: fighterRefId, star })),
    }))
  }
}
