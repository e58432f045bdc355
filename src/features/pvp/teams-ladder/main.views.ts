/*
 * Draws the ladder's main view: the tiers, the chosen tier's score span and number of players, the
 * opponents and the player's own standing. Choosing a tier asks the server for its number of
 * players, while the rest is drawn from db and the tables. Opponents appear only on the player's
 * own tier. Tapping one stores it in db.baseData and opens TopBattleClashWin, which reads it from
 * there.
 */
import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { drawChests } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown, figureOf, goal } from '#play'
import { DB, GD, PC } from '#state'
import { MYSTERY, UNKNOWN } from './rules'
import { CLIMB, TopBattleMainViewUI, type TopBattleRoleItemUI, WAY } from './teams-ladder.layout'
import type { Target } from './teams-ladder.store'
import { teamsPvpRankRows, teamsPvpWinsRows } from './teams-ladder.tables'

const db = DB.ins.topBattleDB
const RULES = 71_001
const GOLD = { skin: 'arena_json.gold1', count: 16, pace: [1.2, 5], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 880] } as const

/** Of other tiers only shadows show. */
const drawTarget = (ui: InstanceType<typeof TopBattleRoleItemUI>, isOwn: boolean, target?: Target) => {
  // The cell disappears only when the player's own tier has no opponent for it; on other tiers it
  // stays as a shadow without plate or button.
  ui.visible = !!target || !isOwn
  ui.plate.visible = ui.btnGo.visible = !!target
  ui.touch = target ? 'self' : 'none'
  if (!target) {
    ui.rivalImg.visible = true
    showFigure(ui.roleBox)
    return
  }
  const { difficulty, name, fightValue, fashion, sex } = target
  const isHidden = difficulty === MYSTERY
  ui.rivalImg.visible = isHidden
  ui.powerBox.visible = !isHidden
  ui.nameLb.text = isHidden ? UNKNOWN : name
  ui.powerLb.text = StringUtils.numberToShortString(fightValue)
  // Any difficulty above 3 shares the third flame.
  ui.fireImg.skin = `arena_json.flame${Math.min(3, difficulty) as 1 | 2 | 3}`
  // Difficulties count from 1 and the table from 0, so difficulty 2 reads challengeWin[1].
  ui.scoreLab.text = `+${db.actCfg?.challengeWin[difficulty - 1] ?? 0}`
  const { model, isHero } = figureOf({ fashion, sex })
  showFigure(ui.roleBox, isHidden ? '' : model, { dir: GD.SW, size: isHero ? 1.9 : 1.7 })
  // The target must be stored before the window opens, as its onOpen takes it from db.
  const challenge = () => {
    db.baseData = target
    mvc.open('TopBattleClashWin')
  }
  ui.setClickHandler(challenge)
  ui.btnGo.setClickHandler(challenge)
}

/** The ladder's tiers, where the player stands, and whom he may challenge. */
export class TopBattleMainView extends panel(TopBattleMainViewUI) {
  static NAME = 'TopBattleMainView'
  static ID = PC.TOP_BATTLE
  override lv = MvcConst.VIEW_LV
  /** The highest first. */
  private readonly tiers = [...db.tiers].reverse()
  /**
   * At -1 no tier is chosen yet, and draw does nothing.
   */
  private shown = -1
  /**
   * The tier that goHome last went to. When an info brings another one, the list moves there;
   * otherwise the player stays on the tier he is looking at.
   */
  private ownTier?: number
  /** How many players each tier has. */
  private readonly counts: Record<number, number> = {}
  private isTold = false

  override initialize() {
    super.initialize()
    if (db.ownTier) this.swapUIRes('topBattle/bg/topBattle_1.jpg', `topBattle/bg/topBattle_${db.ownTier.bg}.jpg`)
  }
  override init() {
    super.init()
    const { ui } = this
    drift(ui.lifeBox, GOLD)
    ui.typeList.selectHandler = (index) => this.turnTo(index)
    ui.btnLocal.setClickHandler(() => this.goHome())
    ui.refBtn.setClickHandler(() => ModuleMgr.topBattleModule.refresh())
    ui.addBtn.setClickHandler(() => ModuleMgr.topBattleModule.getAdd())
    ui.iconImg.setClickHandler(() => mvc.open('TopBattleDanDetailWin'))
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', RULES))
    ui.rankBtn.setClickHandler(() => mvc.open('TopBattleRankWin'))
    ui.clashBtn.setClickHandler(() => mvc.open('TopBattleArrayingWin'))
    ui.recordBtn.setClickHandler(() => mvc.open('TopBattleRecordWin'))
    mvc.on('TOPBATTLE_INFO', () => this.onInfo(), this)
    mvc.on('TOPBATTLE_RANK', (rank) => db.patch({ rank }), this)
  }
  override onOpen() {
    super.onOpen()
    this.goHome()
    ModuleMgr.topBattleModule.getTopBattleInfo()
  }
  private onInfo() {
    // The listener is set once in init and can be called while the view is closed.
    if (!this.isOpen) return
    if (!db.isSeason) return ModuleMgr.topBattleModule.leave()
    const { id } = db.ownTier ?? {}
    if (id !== this.ownTier) this.goHome()
    // While isWatching holds, isTold stays false, so a later info can still tell the settlement.
    // After that it isn't told again by this view.
    if (this.isTold || db.isWatching) return
    this.isTold = true
    ModuleMgr.topBattleModule.tellSettlement()
  }

  // ---- Tiers

  private goHome() {
    const { typeList } = this.ui
    this.ownTier = db.ownTier?.id
    // Without a tier findIndex gives -1, which becomes 0, the highest tier in this reversed list.
    typeList.selectedIndex = Math.max(
      0,
      this.tiers.findIndex(({ id }) => id === this.ownTier),
    )
    typeList.hMoveToIndex(typeList.selectedIndex)
  }
  private turnTo(index: number) {
    const tier = this.tiers[index]
    // Choosing the tier that already shows sends no second request.
    if (!tier || index === this.shown) return
    this.shown = index
    // The answer is filed under the tier it was asked for, so a late one can't end up as the count
    // of a tier chosen meanwhile.
    const take = ({ num }: Reply<'TEAMS_PVP_QUERY_NUM'>) => {
      this.counts[tier.id] = num
      if (this.isOpen) this.draw()
    }
    mvc.askBy(this.ui.typeList, () => MsgFun.teamspvp_TeamsPvpQueryNum(tier.id, take))
  }

  // ---- What it shows

  override draw() {
    const { ui } = this
    const info = db.topBattleInfo
    const tier = this.tiers[this.shown]
    if (!info || !tier) return
    const isOwn = tier.id === db.ownTier?.id
    const grades = db.gradesOf(tier)
    const needs = teamsPvpRankRows()
    // The first grade after this tier closes its span. If the tier's first grade needs 100 and the
    // next tier's first needs 200, the label reads 100~199. The top tier has no next grade and
    // gets an open end.
    const next = needs.find(({ rankLv }) => rankLv === (grades.at(-1)?.rankLv ?? 0) + 1)
    ui.typeList.dataSource = this.tiers.map(({ id, page }) => ({ page, isOwn: id === db.ownTier?.id }))
    ui.bg.skin = `topBattle/bg/topBattle_${tier.bg}.jpg`
    ui.iconImg2.skin = `topBattleIcon_json.${isOwn ? db.gradeRow?.icon : tier.page}`
    ui.iconName2.text = (isOwn ? db.gradeRow : grades[0])?.name ?? ''
    ui.scroceLb.text = `积分：${grades[0]?.need ?? 0}${next ? `~${next.need - 1}` : '以上'}`
    // Undefined means not answered yet and leaves the label blank, while a count of 0 is shown.
    const count = this.counts[tier.id]
    ui.countLb.text = count === undefined ? '' : `本段人数：≥${count}`
    ui.btnLocal.visible = !isOwn
    ui.seasonLab.value = db.actCfg?.id ?? 1
    countdown(ui.timeLab, info.seasonEndTime, (left) => `剩余时间:${TimeUtils.diffTimeFormat('dd天hh时mm分', left)}`, '赛季已结束')
    // Other tiers get undefined here, which drawTarget turns into a shadow. The third cell takes
    // difficulty 3 or MYSTERY, whichever comes first in the list.
    const at = (...difficulties: number[]) =>
      isOwn ? info.targetList.find(({ difficulty }) => difficulties.includes(difficulty)) : undefined
    drawTarget(ui.cell1, isOwn, at(1))
    drawTarget(ui.cell2, isOwn, at(2))
    drawTarget(ui.cell3, isOwn, at(3, MYSTERY))
    this.drawOwn()
    this.drawRefresh(isOwn)
  }
  private drawOwn() {
    const { ui } = this
    const { score, grade, rank, winTimes, remainChallengeTimes, nextRecoveryTime } = db.topBattleInfo!
    const rows = teamsPvpRankRows()
    const next = rows.find(({ rankLv }) => rankLv === grade + 1)
    ui.iconImg.skin = `topBattleIcon_json.${db.gradeRow?.icon}`
    ui.iconName.text = db.gradeRow?.name ?? ''
    // The full height of the climb is shared evenly among the grades: grade 3 of 12 fills a
    // quarter of CLIMB.
    ui.gradeBar.width = (CLIMB * grade) / rows.length
    // Measured from a score of 0, not from the current grade's need: 50 of 200 fills a quarter of
    // WAY. The width stays at least 1, and the last grade fills it all.
    ui.rateImg.width = next ? Math.max(1, (WAY * score) / next.need) : WAY
    ui.rateNum.text = next ? `${score}/${next.need}` : String(score)
    // A rank of 0 counts as not listed.
    ui.rankTip.text = rank ? String(rank) : '未上榜'
    ui.dareNum.text = `可挑战次数：${remainChallengeTimes}`
    countdown(ui.refTime, nextRecoveryTime, (left) => `(${TimeUtils.format1(left)}后恢复一次)`)
    ui.winNum.value = winTimes
    drawChests(
      ui,
      winTimes,
      teamsPvpWinsRows().map((box) => ({
        ...goal({
          items: box.award,
          value: winTimes,
          target: box.need,
          claimed: db.isTaken(box),
          claim: () => ModuleMgr.topBattleModule.takeBox(box),
        }),
        need: box.need,
        tips: `胜场达到${box.need}后，可领取奖励(<font color="${winTimes < box.need ? '#d4383b' : '#116a00'}">${winTimes}</font>/${box.need})`,
      })),
    )
  }
  private drawRefresh(isOwn: boolean) {
    const { ui } = this
    const { remainRefreshTimes, nextRefreshTime } = db.topBattleInfo!
    ui.refNum.text = `免费刷新:${remainRefreshTimes}/${db.actCfg?.refreshLimit ?? 0}`
    ui.refBtn.visible = ui.reNumLb.visible = isOwn
    countdown(ui.reNumLb, nextRefreshTime, String)
    // Gray as long as the refresh time lies ahead of the server's clock, both in seconds. It
    // changes only the look: a click still goes to refresh.
    ui.refBtn.gray = nextRefreshTime > DB.ins.serverTimeDB.nowServerSecond
  }
}
