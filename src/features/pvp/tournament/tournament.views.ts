/*
 * Shows the tournament in one main panel with pages, and in smaller panels for rewards, records,
 * captions and results. Data does not pass from panel to panel: they ask through the module, and
 * draw from the shared `hegemonyDB` or from the parameter they were opened with. The main panel
 * owns the pages and the moving captions, tells the page on display when to ask, and draws the
 * frame around it. A draw may come before any answer has arrived, so missing data has to be
 * drawable too.
 */
import { TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { DISPLAYS } from '#features/commerce/shop/shop.tables'
import { Glory } from '#features/pvp/hub/glory'
import type { Duel } from '#features/pvp/hub/rows.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown, pay, whenClean } from '#play'
import { Setup } from '#res'
import { DB, factorPrice, GD, tip } from '#state'
import { placeText } from '#state/texts'
import { BarrageDB } from './barrage'
import { type Leaf, PAGES } from './pages'
import { CAPTION } from './rules'
import * as layouts from './tournament.layout'
import { type Past, type PastBet, PHASE_NAMES, stageText } from './tournament.store'

const db = DB.ins.hegemonyDB
const module = ModuleMgr.hegemonyModule
const SHOP = 3127
const RULES = 1702
/**
 * These are positions in `PAGES` as well as tab indexes, so the order of both has to agree.
 */
const FIGHT = 0
const QUIZ = 1
/** Half of what a phone must be taller by, for two who fight beneath the page of one's own fight. */
const ROOM = 120

const captionPrice = () => factorPrice(CAPTION)
/**
 * A price of 0 switches captions off altogether: no buttons and no `BarrageDB`.
 */
const hasCaptions = () => captionPrice().num > 0

/** The tournament: the player's own fight, what he bets, the tree, and everybody's places. */
export class HegemonyContentView extends panel(layouts.HegemonyContentViewUI)<number | undefined> {
  static NAME = 'HegemonyContentView'
  override currencyDisplayId = DISPLAYS[SHOP]!
  /**
   * Filled at the first visit to each tab, so it can have holes; loops and lookups have to allow
   * for undefined.
   */
  private readonly leaves: Leaf[] = []
  private now = FIGHT
  /**
   * Exists only while the view is open and captions have a price; a caption that arrives otherwise
   * is dropped.
   */
  private captions?: BarrageDB
  override init() {
    super.init()
    const { ui } = this
    showFigure(ui.leftBox, 'shu_spearman', { dir: GD.ES, size: 1.9 })
    showFigure(ui.rightBox, 'wu_swordsman', { dir: GD.SW, size: 1.9 })
    ui.chatBtn.visible = ui.switchBtn.visible = hasCaptions()
    ui.chatBtn.setClickHandler(() => mvc.open('HegemonyBarrageTipsView'))
    // This only hides the box. New captions still go to the pool, so they need no restart when it
    // is shown again.
    ui.switchBtn.setClickHandler(() => {
      ui.barrageBox.visible = !ui.barrageBox.visible
      ui.switchBtn.gray = !ui.barrageBox.visible
    })
    mvc.on('HEGEMONY_BATTLE_BARRAGE_INFO', ({ barrage }) => void (barrage && this.captions?.addBarrageToPool(barrage)), this)
    mvc.on('HEGEMONY_MY_QUIZ_INFO', db.showQuizTips, this)
    ui.tabBtn.selectHandler = (index) => this.turnTo(index)
    // One button serves two pages, so it looks at `now` when tapped; `draw` changes its label by
    // the same rule.
    ui.opBtn.setClickHandler(() => (this.now === QUIZ ? mvc.open('HegemonyMyRecordView') : module.editDefence()))
    ui.rewardBtn.setClickHandler(() => mvc.open('HegemonyRewardView'))
    ui.shopBtn.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.helpBtn.setClickHandler(() => mvc.open('TipsShow', RULES))
    // Only the page on display asks again. The others do so in `turnTo`, when they are next shown.
    for (const notice of ['HEGEMONY_STAGE_INFO', 'ARRAYING_EDIT_INFO'] as const) mvc.on(notice, () => this.leaves[this.now]?.ask(), this)
  }
  override onOpen(param?: number) {
    const first = param ?? FIGHT
    this.ui.tabBtn.selectedIndex = first
    super.onOpen(param)
    // `??=` keeps captions that are still running if the view is opened again without having been
    // closed.
    if (hasCaptions()) this.captions ??= new BarrageDB(this.ui.barrageBox)
  }
  override onClose() {
    super.onClose()
    this.captions?.destroy()
    // Without this, the next `onOpen` would keep the destroyed object instead of making a new one.
    this.captions = undefined
    this.ui.barrageBox.removeChildren()
  }
  /**
   * `now` is set first, because `draw` and the handlers find the page through it. A page is built
   * once and afterwards only hidden, which keeps its state, such as the group chosen in the tree;
   * it still asks for fresh data at each visit.
   */
  private turnTo(index: number) {
    this.now = index
    this.leaves[index] ??= PAGES[index]!()
    const leaf = this.leaves[index]
    for (const one of this.leaves) if (one) one.ui.visible = one === leaf
    this.ui.contentBox.ac(leaf.ui)
    leaf.ask()
  }
  override draw() {
    const { ui, now } = this
    const { warArenaInfo: info, arenaStageInfo } = db
    const isRunning = db.checkHegemongTime()
    // The stage message goes before the main info, as it may be the newer: with round 2 of the
    // selection in `info` and stage 3 in `arenaStageInfo`, '16强' is shown. Without any info the
    // label stays empty rather than calling the season over.
    ui.topLab.text = info?.state ? stageText(arenaStageInfo ?? info) : info ? '赛季已结束' : ''
    const phase = PHASE_NAMES[arenaStageInfo?.timeStage ?? 0] ?? ''
    // Outside a running tournament the time passed is 0, even if an old stage is still kept.
    countdown(ui.timeLab, isRunning ? (arenaStageInfo?.time ?? 0) : 0, (left) => phase + TimeUtils.format6(left))
    ui.opBtn.visible = now === FIGHT || now === QUIZ
    ui.ringBox.visible = now === FIGHT && Setup.hpx > ROOM // other pages reach down to them
    ui.opBtn.label = now === QUIZ ? '我的下注' : '我的布阵'
    this.leaves[now]?.draw()
    // Pages without a corner text clear the label, or the group name from the tree would stay
    // there.
    ui.topLab2.text = this.leaves[now]?.corner?.() ?? ''
  }
}

/** What each place brings. */
export class HegemonyRewardView extends panel(layouts.HegemonyRewardViewUI) {
  static NAME = 'HegemonyRewardView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    // Only the first range of each entry is shown. Where `placeText` gives nothing for it, the
    // lower bound stands alone; without a season the list is empty.
    this.ui.list.dataSource = Object.values(db.season?.rank ?? {}).map(({ ranking: [row], breakReward }) => ({
      rank: row ? placeText([row.min, row.max]) || String(row.min) : '',
      items: breakReward,
    }))
  }
}

/**
 * `isWon` speaks of the left side. With `isOwn` the player is moved there first, so it tells
 * whether he won: for sides [other, own] and himself as winner, the order turns to [own, other]
 * and the result is true. `sidesOf` reverses a copy, so the kept record is not changed.
 */
const duelOf = ({ winnerId, competitors, ...stage }: Past | PastBet, { isOwn = false } = {}) => {
  const sides = isOwn ? db.sidesOf(competitors) : competitors
  const [left, right] = sides.map(({ playerId: id, playerName: name, head }) => ({ id, name, head }))
  return { about: stageText(stage), sides: [left, right], isWon: winnerId === left?.id } as Duel
}
/** His fights of this tournament. One seen again covers them for so long. */
export class HegemonyBattleRecordView extends panel(layouts.HegemonyBattleRecordViewUI) {
  static NAME = 'HegemonyBattleRecordView'
  override currencyDisplayId = -1 // that of the screen below
  override onOpen() {
    super.onOpen()
    module.requestWarArenaRecordInfo()
  }
  override draw() {
    const { records } = db
    // Undefined means not answered yet, and only an empty list is reported as no records;
    // otherwise that text would flash up while waiting.
    tellNone(this.ui.noneBox, records?.length === 0 ? '暂时没有记录' : '')
    this.ui.recordList.dataSource = (records ?? []).map((one) => ({
      ...duelOf(one, { isOwn: true }),
      change: `获得积分:<font color="#4c8b72">${one.score}</font>`,
      replay: one.matchId ? () => module.requestWarArenaWatch(one.matchId, one.competitors) : undefined,
    }))
  }
}
/** What he has bet, and what came of it. */
export class HegemonyMyRecordView extends panel(layouts.HegemonyMyQuizRecordViewUI) {
  static NAME = 'HegemonyMyRecordView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.requestWarArenaBetInfo()
  }
  override draw() {
    const { bets } = db
    tellNone(this.ui.noneBox, bets?.length === 0 ? '暂时没有记录' : '')
    // The sides stay in the order received, as a bet need not concern a match of his own. Losses
    // bring their own minus sign, so only gains get one added: 99999 becomes '+99999', -110 stays
    // '-110'.
    this.ui.recordList.dataSource = (bets ?? []).map((one) => ({
      ...duelOf(one),
      change: `竞猜币:${one.winNum > 0 ? '+' : ''}${one.winNum}`,
      rise: one.winNum,
    }))
  }
}

/** What the player has to say about it, for all to read. */
export class HegemonyBarrageTipsView extends panel(layouts.HegemonyBarrageTipsViewUI) {
  static NAME = 'HegemonyBarrageTipsView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.okBtn.setClickHandler(() => this.say())
  }
  override draw() {
    const { id, num } = captionPrice()
    this.ui.iconImg.skin = ImgUrlUtil.getMiddleItemById(id)
    this.ui.countLab.text = String(num)
  }
  /**
   * The input is checked first, so that nothing is paid for an empty caption or for the prompt of
   * the field itself. Sending sits innermost: it happens only after `pay` and then `whenClean`
   * have called back.
   */
  private say() {
    const { text, tiplabel } = this.ui.txtInput
    const caption = text.trim()
    if (!caption || caption === tiplabel) return tip('请输入内容')
    pay([captionPrice()], () => whenClean(caption, 'chat', () => module.requestWarArenaChat(caption)))
  }
}

/** A bet was right. */
export class HegemonyMyQuizResult extends panel(layouts.HegemonyMyQuizResultViewUI)<Reply<'WAR_ARENA_BET_TIP'>> {
  static NAME = 'HegemonyMyQuizResult'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.effMc.ac(new Glory({ x: 0, y: 0 }))
  }
  override draw() {
    this.ui.numLab.text = `x${this.param.num}`
  }
}
/** The last fight is over. */
export class HegemonyBattleResultView extends panel(layouts.HegemonyResultViewUI)<Reply<'WAR_ARENA_END_TIP'>> {
  static NAME = 'HegemonyBattleResultView'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.gloryBox.ac(new Glory({ x: 360, y: 310 }, 1.2))
  }
  override draw() {
    const { ui } = this
    const { topThreeList, time } = this.param
    for (const n of [1, 2, 3] as const) {
      // Places count from 1, the list from 0. If fewer than three are told, the defaults fill the
      // place with a waiting text and player 0.
      const { head = '', playerId = 0, playerName = '虚位以待' } = topThreeList[n - 1] ?? {}
      headOf(ui[`headImg${n}`]).setDateByHead(head, playerId)
      ui[`lab${n}`].text = playerName
    }
    // The time arrives in seconds, while the formatter is given milliseconds.
    ui.timeLab.text = `下届争霸：${TimeUtils.getServerTimeYmd7(time * 1000)}`
  }
}
