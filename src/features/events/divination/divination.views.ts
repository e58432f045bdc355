/*
 * Draws the wheel event's main screen and the windows opened from it: choice of hero, packs,
 * exchange, odds and ranking. What they show comes from the store `db`, and requests go out
 * through `module`. A draw runs from a button through `pay` to the request; its reply is played by
 * `module.drawn`, which hands the place won to the compass. While that play lasts, taps on the
 * prizes skip it instead of opening anything.
 */
import { CallBack, StringUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { Ease, Tween } from '#engine/tween'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { askForJade, pay, tellItem } from '#play'
import { getFighter } from '#play/players'
import { DB, GD, getItemNew, type Item, PC, tip } from '#state'
import { plain } from '#state/texts'
import { ItemSelectedView } from '#windows/choice'
import { poolWin } from '#windows/pool-win'
import { drawTimeLeft, GoodCard, NamedPack, prizeWin } from '#windows/prize-win'
import { CommonRewardRankWin } from '#windows/rank'
import { Compass } from './compass'
import { GossipMainViewUI, ORDINARY } from './divination.layout'

const HELP = 62_001
/** How long a line of the report stays. */
const LINE = 2600
/**
 * Read once as this file loads, so the store and the module must be registered before it.
 */
const db = DB.ins.gossipDB
const module = ModuleMgr.gossipModule
/**
 * A function, so that the end is looked up at each use and not fixed at loading.
 */
const end = () => DB.ins.activityNewDB.endOf(PC.GOSSIP)

export class GossipMainView extends panel(GossipMainViewUI) {
  static NAME = 'GossipMainView'
  static ID = PC.GOSSIP
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  private compass!: Compass
  /**
   * Counts the report lines told since opening; the remainder by the list's length picks the next
   * one.
   */
  private told = 0

  override init() {
    super.init()
    const { ui } = this
    this.compass = new Compass(ui)
    // Clips the report to its own size, for its lines slide in and out vertically.
    ui.report.scrollRect = { x: 0, y: 0, width: ui.report.width, height: ui.report.height }
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnOne.setClickHandler(() => this.onDraw(1))
    ui.btnTen.setClickHandler(() => this.onDraw(10))
    module.drawn.skipBy(ui.checkBox)
    for (const one of [ui.imgAdd, ui.imgRefresh]) one.setClickHandler(() => this.choose())
  }
  override onOpen() {
    super.onOpen()
    // Of several places won, the compass gets the last: [5, 16] hands it 16, and an empty list
    // hands it 1. The parameter `end` is the callback for when the play is over and hides the
    // `end` above.
    module.drawn.play = ({ rewards }, end) => this.compass.spin(rewards.at(-1) ?? 1, end)
    this.told = 0
    this.report()
  }
  /**
   * The report restarts itself from a tween on `report`, so removing that tween is what ends the
   * loop. Without it the lines would go on changing in a closed window.
   */
  override onClose() {
    super.onClose()
    module.drawn.close()
    Tween.removeTweens(this.ui.report)
  }
  /**
   * `skip()` must be asked first: if it had a play to cut short, the tap is spent and no item is
   * described.
   */
  private onPrize(prize?: Item) {
    if (!module.drawn.skip() && prize) tellItem(prize)
  }
  /**
   * A tap during a draw is dropped silently, and one without a chosen hero gets a tip. The request
   * is handed to `pay` as a callback, so it does not go out ahead of the payment check.
   */
  private onDraw(kind: 1 | 10) {
    if (module.drawn.isBusy) return
    if (!db.chosen) return tip('请先选择心愿大奖')
    const { cost, isJade } = db.getPrice(kind)
    // Only jade asks for consent, with the price in the question, such as 180 for one draw. A draw
    // paid in coins goes without these extras.
    const more = isJade ? { ask: `是否确认用${cost?.num}玉币进行推演`, once: 'gossip', short: askForJade } : {}
    pay(cost ? [cost] : [], () => module.requestLuckDraw(kind), more)
  }
  /** The greatest prize. Not while one is drawn, or another would be told than has come. */
  private choose() {
    // The first check lets a tap cut the play short, the second covers a busy state in which there
    // was nothing to skip.
    if (module.drawn.skip() || module.drawn.isBusy) return
    mvc.open('GossipSelView')
  }
  /** Line by line, over and over, what others have won. */
  private report() {
    const { report, txtTip1: shown, txtTip2: next } = this.ui
    report.visible = db.reports.length > 0
    // With three reports the picks run 0, 1, 2, 0. The `Math.max` keeps an empty list from giving
    // a remainder by zero; it yields key 0 and an empty text, and the loop runs on, so reports
    // that arrive later are picked up.
    const { key = 0, valueStr = '' } = db.reports[this.told++ % Math.max(1, db.reports.length)] ?? {}
    const who = StringUtils.getColorHtmlString2(plain(valueStr), '#6dc9a4')
    next.text = key ? `${who}获得${StringUtils.getColorHtmlString2(getItemNew(key)?.name ?? '', '#e0ac79')}` : ''
    Tween.get(shown).to({ y: -40 }, 300, Ease.sine.inOut)
    Tween.get(next).to({ y: 3 }, 300, Ease.sine.inOut)
    // The wait outlasts the 300 ms slide. By then `next` stands at 3, so `shown` can take over its
    // text and place unnoticed while `next` returns below for the following line.
    Tween.get(report)
      .wait(LINE)
      .call(() => {
        shown.text = next.text
        shown.y = 3
        next.y = 40
        this.report()
      })
  }
  override draw() {
    const { info, chosen, tab } = db
    // Until the server's state and the table row are both there, nothing is drawn.
    if (!info || !tab) return
    const { ui } = this
    drawTimeLeft(ui.txtTime, end())
    const prizes = db.getShowRewardList()
    // The icons count from 0 while the places count from 1, so `iconReward15` further down is
    // place 16, the chosen hero's.
    for (const i of ORDINARY) {
      const prize = prizes[i]?.item[0]
      ui[`iconReward${i}`].skin = ImgUrlUtil.getMiddleItemById(prize?.id)
      ui[`iconReward${i}`].setClickHandler(() => this.onPrize(prize))
    }
    const hero = chosen && getFighter(chosen.id)
    ui.iconReward15.visible = !!chosen
    ui.iconReward15.skin = ImgUrlUtil.getFashionHeadUrl(chosen && getItemNew(chosen.id)?.icon)
    ui.iconReward15.setClickHandler(() => this.onPrize(chosen))
    ui.imgAdd.visible = !chosen
    // Changing the choice makes sense only when there is more than one hero to choose from.
    ui.imgRefresh.visible = !!chosen && db.getMaxReward().length > 1
    showFigure(ui.boxModel, hero?.modelId, { dir: GD.SW, size: 0.9 })

    const boxes = db.getBoxes()
    drawChests(ui, info.allNum, boxes)
    ui.txtTimes.text = String(info.allNum)
    // The total is what the last chest needs: with chests at 5 and 10, five draws read 5/10.
    ui.txtProgress.text = `${info.allNum}/${boxes.at(-1)?.need ?? 0}`

    const { bagDB } = DB.ins
    const [coin] = db.getCost1()
    ui.iconSinan.skin = ImgUrlUtil.getMiddleItemById(coin?.id)
    ui.txtSinanCount.text = StringUtils.numberToShortString(bagDB.getItemNumById(coin?.id ?? 0))
    ui.iconLuopan.skin = ImgUrlUtil.getMiddleItemById(GD.Value_Luopan)
    ui.txtLuopanCount.text = StringUtils.numberToShortString(bagDB.getItemNumById(GD.Value_Luopan))
    const prices = [
      [ui.icon1, ui.txtCount1, db.getPrice(1)],
      [ui.icon2, ui.txtCount2, db.getPrice(10)],
    ] as const
    // The price is looked up separately for one draw and for ten, so one button may show the coin
    // while the other shows jade. Without a price both icon and label are emptied.
    for (const [icon, label, { cost }] of prices) {
      const tag = cost && priceTag(cost)
      icon.skin = tag?.icon ?? ''
      label.text = tag?.text ?? ''
    }
    ui.btnOne.showPoint = db.hasCoins(1)
    ui.btnTen.showPoint = db.hasCoins(10)
    // Built anew at each drawing, so the red dots follow the store.
    ui.discs.dataSource = [
      { icon: 'gossip_json.pool', name: '概率', tap: () => mvc.open('GossipRewardView') },
      { icon: 'gossip_json.rank', name: '排行', tap: () => mvc.open('GossipRankWin') },
      { icon: 'gossip_json.score', name: '兑换', red: db.canExchange(), tap: () => mvc.open('GossipScoreView') },
      { icon: 'gossip_json.gift', name: '礼包', red: db.hasGift(), tap: () => mvc.open('GossipGiftView') },
    ]
  }
}

/** Which hero is the greatest prize. */
export class GossipSelView extends ItemSelectedView {
  static override NAME = 'GossipSelView'
  override onOpen() {
    // The server counts heroes from 1, with 0 for none chosen, while the window's callback gets an
    // index from 0. Picking index 1 when 2 is already set compares 2 with 2 and sends nothing.
    const now = db.info?.primaryMaxReward ?? 0
    const take = (chosen: number) => {
      if (chosen + 1 !== now) module.requestMaxReward(chosen + 1)
    }
    super.onOpen({
      list: db.getMaxReward(),
      selectIndex: now,
      titleName: '心愿大奖',
      okName: '确 定',
      useSelParm: true,
      callBack: new CallBack(take),
    })
  }
}
/**
 * The store's function is passed without its object, so it must not depend on the caller for
 * `this`.
 */
export class GossipGiftView extends prizeWin(NamedPack, { title: '推演礼包', end, coin: () => GD.Value_CCY, lines: db.getGiftList }) {
  static NAME = 'GossipGiftView'
}
export class GossipScoreView extends prizeWin(GoodCard, {
  title: '积分兑换',
  end,
  // Shows the balance of the same item that the main view counts in `txtLuopanCount`, whereas the
  // packs show `Value_CCY`.
  coin: () => GD.Value_Luopan,
  lines: db.getShowIntegralList,
}) {
  static NAME = 'GossipScoreView'
}
export class GossipRewardView extends poolWin('推演奖励概率', db.getPool) {
  static NAME = 'GossipRewardView'
}

/**
 * Ranking window: `getInfo` asks the server, `fillRanks` turns the reply into rows, and
 * `setRankData` fills the separate list of rewards from the table.
 */
export class GossipRankWin extends CommonRewardRankWin {
  static override NAME = 'GossipRankWin'
  override asksAgain = true
  override getInfo() {
    module.requestScoreRank((reply) => this.fillRanks(reply))
  }
  /**
   * The place comes from `extend2`, or from the order of the list where that is 0: a third entry
   * without it gets place 3. The score is taken out of `rank` before that name is given its new
   * meaning.
   */
  private fillRanks({ ranks, myRank }: Reply<'GOSSIP_SCORE_RANK'>) {
    // there `rank` is the score
    const list = ranks.map(({ rank: score, extend2, fashionId: fashion, ...one }, i) => ({
      ...one,
      fashion,
      score,
      rank: extend2 || i + 1,
    }))
    // In `myRank` too, `rank` holds the score.
    this.rank.setData({ list, str: '积分：', myStr: `积分：${myRank.rank}` })
    this.rank.showView()
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    tipLb.text = '活动结束后，根据最终排名，通过邮件发放奖励'
    list.dataSource = db.getRankRewardList()
  }
}
