/*
 * Draws the windows for the war's rankings, its field tasks, the peddler's shop and the
 * introduction. In the ranking window each change of tab asks for a ranking and hides the page
 * until LANDWAR_RANK_INFO announces one of the chosen type; the page then reads its rows from the
 * store. The task and shop windows ask once on opening, and `draw` works from what the store
 * holds. The introduction asks for nothing: its selected index decides all that it shows.
 */
import { StringUtils } from '#base'
import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page, panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { inOrder, tapPrize } from '#play'
import { bandAt, DB, placesText, rowsOf } from '#state'
import { CommonRank, drawOwnReward } from '#windows/rank'
import { CommonRewardRankUI } from '#windows/rank.layout'
import { TabPages } from '#windows/tab-win'
import { ABOUT } from './about'
import { getLandWarRank } from './land-war.tables'
import { fieldStage, goods, placeIn, rankedCamps, rankedPlayers } from './merits'
import { MERIT, RANKING } from './rules'
import {
  LandWarFightTaskViewUI,
  LandWarIntroduceViewUI,
  LandWarRankMainViewUI,
  LandWarRankViewUI,
  LandWarShopLimitViewUI,
} from './windows.layout'

const db = DB.ins.landWarDB
const module = ModuleMgr.landWarModule
const short = StringUtils.numberToShortString

const KINDS = [
  { type: RANKING.camps, word: '阵营', counted: '积分：' },
  { type: RANKING.attacks, word: '攻战', counted: '攻战胜利：' },
  { type: RANKING.cities, word: '攻城', counted: '攻占城池：' },
  { type: RANKING.defences, word: '守城', counted: '守城成功：' },
]
/** How the camps stand, or the players. */
export class LandWarRankView extends page(LandWarRankViewUI) {
  private rank!: CommonRank
  override init() {
    super.init()
    this.rank = new CommonRank(this.ui.rankView)
  }
  override destroy() {
    this.rank?.destroy()
    super.destroy()
  }
  /**
   * Runs once the ranking of `type` is in the store. Both lists go back to the top first, because
   * one page class serves every kind and a place scrolled to in one ranking means nothing in the
   * next.
   */
  updateRank(type: number) {
    const { campBox, campList, rankView } = this.ui
    for (const list of [campList, rankView.list]) list.scrollTo()
    campBox.visible = type === RANKING.camps
    rankView.visible = !campBox.visible
    if (campBox.visible) this.showCamps()
    else this.showPlayers(type)
  }
  private showCamps() {
    const { ui } = this
    const camps = rankedCamps()
    const prizes = rowsOf(getLandWarRank(RANKING.camps)?.subId)
    // The spread comes first, so the shortened text replaces `score` in the copies only; `camps`
    // keeps its numbers, which `mine` needs below. A camp whose rank falls in no prize band gets
    // an empty list.
    ui.campList.dataSource = camps.map((one) => ({ ...one, score: short(one.score), items: bandAt(prizes, one.rank)?.rankingReward ?? [] }))
    const mine = camps.find(({ camp }) => camp === db.myCampId)
    ui.rankLb.text = `我的阵营：${mine?.rank ?? '未上榜'}`
    ui.powerTxt.text = `积分：${short(mine?.score ?? 0)}`
  }
  private showPlayers(type: number) {
    // `rankedPlayers` takes no type: it gives whatever ranking the store holds now, and `type`
    // only picks the label. This is right only because `fill` drops answers for other kinds.
    this.rank.setData({ list: rankedPlayers(), str: KINDS.find((kind) => kind.type === type)?.counted })
    this.rank.showView()
  }
}

/** What each place will bring, and the player's own. */
export class LandWarRankRewardView extends page(CommonRewardRankUI) {
  updateRank(type: number) {
    const { ui } = this
    const rows = rowsOf(getLandWarRank(type)?.subId)
    const place = placeIn(type)
    ui.list.scrollTo()
    ui.tipLb.text = '活动结束后排行奖励通过邮件发送'
    // `rank` turns from a pair of first and last place into the text for that span.
    ui.list.dataSource = rows.map(({ rank: [first = 0, last], rankingReward: items }) => ({ rank: placesText(first, last), items }))
    const items = bandAt(rows, place)?.rankingReward
    // Without a band for his place `items` is undefined: the row then has no prizes and carries
    // the cheering note instead.
    const own = { rank: '奖励', items: items ?? [], note: items ? '' : '再接再厉，登榜有赏' }
    drawOwnReward(ui, own, `我的排行：${place || '未上榜'}`)
  }
}

/**
 * In the order of `tabBtn`: its selected index picks the page class, so 0 is the standings and 1
 * the rewards.
 */
const PAGES = [LandWarRankView, LandWarRankRewardView]
/** How camps and players stand, and what their places will bring. */
export class LandWarRankMainView extends panel(LandWarRankMainViewUI) {
  static NAME = 'LandWarRankMainView'
  /**
   * Passed as a function, so that `ui.viewBox` is read when a page needs it and not while the
   * fields are being set.
   */
  private readonly pages = new TabPages(() => this.ui.viewBox)
  override init() {
    super.init()
    const { ui } = this
    ui.typeList.dataSource = KINDS
    ui.typeList.selectHandler = ui.tabBtn.selectHandler = () => this.turn()
  }
  override onOpen() {
    // Listens before any tab is chosen, since choosing one sends the request and its answer may
    // follow at once.
    mvc.on('LANDWAR_RANK_INFO', this.fill, this)
    this.ui.tabBtn.selectedIndex = 0
    this.ui.typeList.selectedIndex = 0
    super.onOpen()
  }
  override onDestroy() {
    this.pages.clear()
  }
  /**
   * Undefined while the selected index lies outside KINDS, such as -1; `turn` and `fill` both stop
   * then.
   */
  private get kind() {
    return KINDS[this.ui.typeList.selectedIndex]
  }
  get page() {
    return this.pages.now as LandWarRankView | LandWarRankRewardView | undefined
  }
  /** The page stays empty until its ranking is here: another's would tell something untrue. */
  private turn() {
    const { selectedIndex } = this.ui.tabBtn
    const Page = PAGES[selectedIndex]
    const { kind } = this
    if (!kind || !Page) return
    this.pages.open(selectedIndex, Page)
    // Has to come before the request: an answer that arrives at once makes the page visible in
    // `fill`, and hiding it afterwards would leave it blank.
    this.page!.ui.visible = false
    mvc.askBy(this.ui.typeList, () => module.sendRank(kind.type))
  }
  private fill(type: number) {
    const { page } = this
    // Say the player goes from camps (1) to attacks (2) before the first answer is in. The answer
    // for 1 then meets a chosen kind of 2 and is dropped, and the one for 2 fills the page.
    if (type !== this.kind?.type || !page) return
    page.updateRank(type)
    page.ui.visible = true
  }
}

/** What is to be done in the field, stage by stage. */
export class LandWarFightTaskView extends panel(LandWarFightTaskViewUI) {
  static NAME = 'LandWarFightTaskView'
  override onOpen() {
    super.onOpen()
    module.sendTaskInfo()
  }
  override draw() {
    const { ui } = this
    const { tasks, prize, stages } = fieldStage()
    // Until the task info has come, the stage counts as the first.
    ui.stageLb.text = `第${StringUtils.numToChn(db.taskInfo?.taskStageId ?? 1)}阶段奖励`
    // Only the first prize of the stage has room here; with none, no name is written.
    const [item] = prize.items
    drawItem(ui.item, item)
    if (item) writeName(ui.itemName, item.id)
    ui.geted.visible = prize.state === 'done'
    ui.item.redDot.visible = prize.state === 'take'
    // Set anew on every draw, so that a tap acts on the prize as it stands now and not on the one
    // from an earlier draw.
    ui.getBox.setClickHandler(() => tapPrize(prize, '完成本阶段全部战功'))
    ui.list.dataSource = stages
    ui.taskList.dataSource = inOrder(tasks)
  }
}

/** What the peddler sells to those whose camp holds his city. */
export class LandWarShopLimitView extends panel(LandWarShopLimitViewUI) {
  static NAME = 'LandWarShopLimitView'
  override onOpen() {
    super.onOpen()
    module.sendShopInfo()
  }
  override draw() {
    const { ui } = this
    ui.icon.skin = ImgUrlUtil.getMiddleItemById(MERIT)
    ui.txtNum.text = String(DB.ins.bagDB.getItemNumById(MERIT))
    ui.list.dataSource = goods()
  }
}

/** What the war is about, in five pictures. */
export class LandWarIntroduceView extends panel(LandWarIntroduceViewUI) {
  static NAME = 'LandWarIntroduceView'
  override init() {
    super.init()
    const { ui } = this
    const { pageList } = ui
    pageList.dataSource = ABOUT.map((_, i) => i + 1)
    // Opening, the arrows and a tap on the list all just set the selected index, and this handler
    // does the drawing.
    pageList.selectHandler = (page) => this.show(page)
    ui.btnLeft.setClickHandler(() => this.turnTo(pageList.selectedIndex - 1))
    ui.btnRight.setClickHandler(() => this.turnTo(pageList.selectedIndex + 1))
  }
  override onOpen() {
    super.onOpen()
    this.turnTo(0)
  }
  private turnTo(page: number) {
    this.ui.pageList.selectedIndex = page
  }
  private show(page: number) {
    const { ui } = this
    const [word, text] = ABOUT[page] ?? ABOUT[0]
    // Pages count from 0 but pictures from 1: index 0 shows introduce1.png.
    ui.pageImg.skin = `landWar/bg/introduce${page + 1}.png`
    ui.wordLb.text = word
    ui.pageLb.text = text
    // The left arrow goes on the first page and the right one on the last, which keeps the arrows'
    // steps within ABOUT.
    ui.btnLeft.visible = page > 0
    ui.btnRight.visible = page < ABOUT.length - 1
  }
}
