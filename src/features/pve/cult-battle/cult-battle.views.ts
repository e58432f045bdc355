/*
 * The windows for choosing a tier, looking at its holders and rewards, and seeing who cleared it
 * first. What they show comes from the store in draw(), and what the player does goes to the
 * module, whose replies change the store again. The main view leads to the others; its request for
 * the info on opening also lets the cards of a victory be dealt.
 */
import { picturesOf } from '#battle/battle.tables'
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { DB, GD, PC } from '#state'
import { prizeWin, TaskLine } from '#windows/prize-win'
import { CultBattleActViewUI, CultBattleFirstAwdViewUI, CultBattleMainViewUI, type Tier } from './cult-battle.layout'
import { getCultTier } from './cult-battle.tables'
import { Storm } from './storm'

const HELP = 111_001
const db = DB.ins.cultBattleDB
const module = ModuleMgr.cultBattleModule
/** Forts lie left and right of the way in turn. */
const LEFT = 4
const RIGHT = 316

export class CultBattleMainView extends panel(CultBattleMainViewUI) {
  static NAME = 'CultBattleMainView'
  static ID = PC.CULTBATTLE_ID
  /** The tier to which it has turned. */
  private turned = -1
  override init() {
    super.init()
    const { airBox, tipsBtn, addNumBtn, btn1 } = this.ui
    drift(
      airBox,
      { skin: 'weather_json.rain', count: 46, pace: [-16, 56], size: [0.7, 1.5], alpha: 0.6 },
      { skin: 'weather_json.mist', count: 8, pace: [3, 0], size: [2, 3.4], alpha: 0.2, area: [-800, 200, 1900, 1000] },
    )
    // A light over the scene that flares up for five beats out of every 67.
    airBox.ac(new Storm())
    tipsBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    addNumBtn.setClickHandler(() => module.buyActTimes())
    btn1.setClickHandler(() => mvc.open('CultBattleFirstAwdView'))
  }
  override onOpen() {
    // Forgets the last position, so that the first draw with info after opening scrolls to the
    // player's place again.
    this.turned = -1
    super.onOpen()
    module.getCultBattleInfo()
  }
  override draw() {
    const { ui } = this
    const { cultBattleInfo: info } = db
    // Set before the check for info, because the server awards come with a request of their own
    // and may be there first.
    ui.btn1.showPoint = db.cultBattleRed()
    if (!info) return
    ui.actLb.text = `挑战次数：${info.residueActNum}`
    ui.actBuyLb.text = `今日可购买次数：${info.residueBuyActNum}/${info.allActNum}`
    const tiers = db.getTiers()
    ui.list.dataSource = tiers.map(({ id, hero, showReward, unLock: [, needGrade] }): Tier => {
      const isOpen = db.isOpen(id)
      const canSweep = db.canSweep(id)
      return {
        lvId: id,
        isOpen,
        canSweep,
        grade: db.gradeAt(id),
        need: `第${id - 1}关评价        解锁`,
        needGrade,
        hero,
        x: id % 2 ? LEFT : RIGHT,
        isLast: id === 1,
        items: showReward,
        // Grade 1 allows a sweep straight from the list; any other grade leads to the tier's own
        // window.
        tap: () => (canSweep ? module.sweep(id) : mvc.open('CultBattleActView', id)),
      }
    })
    const open = tiers.filter(({ id }) => db.isOpen(id)).length
    // The list moves only when the number of open tiers has changed. A redraw after a sweep or a
    // purchase leaves it where the player has scrolled to.
    if (open === this.turned) return
    this.turned = open
    // The highest tier comes first, so with 10 tiers of which the lowest 4 are open, tier 4 is at
    // index 6. The list goes to 10 - 4 - 2 = 4, which leaves two locked tiers in view above it.
    // Near the top the result would be negative and is held at 0.
    ui.list.vMoveToIndex(Math.max(0, tiers.length - open - 2))
  }
}

export class CultBattleActView extends panel(CultBattleActViewUI)<number> {
  static NAME = 'CultBattleActView'
  override isClickBlank = true
  override init() {
    super.init()
    // Decided at the tap, by the same test that labels the button in draw(), so a grade that has
    // changed meanwhile counts.
    this.ui.actBtn.setClickHandler(() => (db.canSweep(this.param) ? module.sweep(this.param) : module.toFight(this.param)))
  }
  override draw() {
    const { ui, param: tier } = this
    // The defaults let the window draw with empty lists if the tier has no row.
    const { battleId = 0, showReward = [], firstReward = [] } = getCultTier(tier) ?? {}
    const holders = holdersOf(battleId)
    ui.titleLabel.text = `第${tier}关`
    ui.actNumLb.text = `挑战次数：${db.cultBattleInfo?.residueActNum ?? 0}`
    ui.actBtn.label = db.canSweep(tier) ? '扫 荡' : '挑 战'
    showFigure(ui.roleBox, picturesOf(holders[0]?.key ?? 0).figure, { dir: GD.SW, size: 1.4 })
    ui.roleList.dataSource = holders.map((lineupData) => ({ lineupData }))
    ui.rwdList.dataSource = GlobalFuc.showReward(showReward, false)
    // Not a flag but the best grade reached: 0 until the tier is cleared.
    const isFirst = module.getIsFirst(tier)
    ui.firstList.dataSource = GlobalFuc.showReward(firstReward, false).map((itenInfo) => ({ itenInfo, isFirst }))
  }
}

export class CultBattleFirstAwdView extends panel(CultBattleFirstAwdViewUI) {
  static NAME = 'CultBattleFirstAwdView'
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.allAwdBtn.setClickHandler(() => mvc.open('CultBattleAllAwdView'))
  }
  override onOpen() {
    super.onOpen()
    // Until the answer arrives, the list of an earlier request is what the store still holds.
    module.getFirstAwdInfo()
  }
  override draw() {
    this.ui.allAwdBtn.showPoint = db.cultBattleRed()
    // The reply names only tiers and players; the rewards are looked up in the table, and a tier
    // without a row shows none.
    this.ui.list.dataSource = db.cultBattleFirstAwdInfo.map((one) => ({ ...one, items: getCultTier(one.lvId)?.serverReward ?? [] }))
  }
}

/** What the first victory of anybody brings everybody. */
export class CultBattleAllAwdView extends prizeWin(TaskLine, {
  title: '全服赏赐',
  asks: module.getCultAllAwdInfo,
  note: () => '首位通关者出现后，人人有赏',
  // A claim goes out with its tier, and the reply marks that tier as claimed in the store, from
  // which these lines are built.
  lines: () => db.getAllAwards(module.getAllAwdItem),
}) {
  static NAME = 'CultBattleAllAwdView'
  override isClickBlank = true
}
