import { App, TimeUtils } from '#base'
import { fill } from '#cells/feast'
import { CommonRankCell, type RankRow } from '#cells/rank-cell'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, readLook } from '#play'
import { set } from '#set'
import { DB, getItemNew, PC, placesText } from '#state'
import { BuyWin } from '#windows/buy-win'
import { GoodCard, prizeWin } from '#windows/prize-win'
import { CommonRewardRankWin } from '#windows/rank'
import { tabWin } from '#windows/tab-win'
import {
  FACES_SHOWN,
  HongYanDiceResultViewUI,
  HongYanGiveRewardItem,
  HongYanMainViewUI,
  HongYanSelectPointViewUI,
} from './beauty-event.layout'
import { FACES, GOLDEN, onward, PLAIN } from './rules'

const db = DB.ins.hongYanDB
const module = () => ModuleMgr.hongYanModule
const end = () => db.info?.endTime ?? 0
/** The rules of each page; packs need none. */
const RULES = [217001, 217002, 217003]

export class HongYanMainView extends tabWin(HongYanMainViewUI, 'hongyan', [0, 1, 2, 3]) {
  static NAME = 'HongYanMainView'
  static ID = PC.HONGYAN
  override init() {
    super.init()
    fill(this.ui.airBox, 'petal')
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES[this.type]!))
  }
  /** On its way the figure is left alone. */
  override turnTo(type: number) {
    const { tabs } = this.ui
    if (db.isPlayAniing) tabs.selectedIndex = tabs.dataSource.indexOf(this.type)
    else super.turnTo(type)
    this.ui.btnHelp.visible = !!RULES[this.type]
  }
  override close() {
    if (!db.isPlayAniing || !db.info) super.close()
  }
  override draw() {
    super.draw()
    countdown(this.ui.txtTime, end(), (left) => `活动剩余时间：${TimeUtils.format2(left)}`)
  }
}

const SPIN = 90
const FALLS = 9
const SHOWN = 1000
/** From so far above it is thrown, in points, and turns so far, in degrees. */
const HIGH = 300
const TURN = 220
/** The face on which a dice falls. A plain one rolls first. */
export class HongYanDiceResultView extends panel(HongYanDiceResultViewUI)<{ type: number; num: number }> {
  static NAME = 'HongYanDiceResultView'
  override currencyDisplayId = -1
  private timer = -1
  override onOpen(param: { type: number; num: number }) {
    super.onOpen(param)
    if (param.type === PLAIN) this.throw()
    this.fall(param.type === PLAIN ? FALLS : 0)
  }
  private throw() {
    const { diceBox } = this.ui
    const x = diceBox.x + diceBox.width / 2
    const y = diceBox.y + diceBox.height / 2
    diceBox.pivot.set(diceBox.width / 2, diceBox.height / 2) // it turns around its middle
    Tween.get(set(diceBox, { x, y: y - HIGH, rotation: -TURN })).to({ y, rotation: 0 }, FALLS * SPIN, Ease.bounce.out)
  }
  /** So many faces more come up before the one that counts. */
  private fall(left: number) {
    const { num } = this.param
    const { ui } = this
    for (const [i, face] of [ui.face1, ui.face2, ui.face3, ui.face4, ui.face5, ui.face6].entries())
      face.visible = i + 1 === (left ? ((num + left - 1) % FACES) + 1 : num)
    this.timer = App.timer.doOnce(left ? SPIN : SHOWN, () => (left ? this.fall(left - 1) : this.close()))
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    mvc.send('HONGYAN_RICH_DICE_RESULT_CLOSE')
  }
}
/** The face that a golden dice is to show. */
export class HongYanSelectPointView extends panel(HongYanSelectPointViewUI) {
  static NAME = 'HongYanSelectPointView'
  override isClickBlank = true
  private face = 1
  override initialize() {
    for (const face of FACES_SHOWN) this.setUIRes(`hongyan_json.hongyan_dice${face}`)
  }
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      this.close()
      module().requestRoll(GOLDEN, this.face)
    })
  }
  override draw() {
    this.ui.list.dataSource = Array.from({ length: FACES }, (_, i) => ({
      face: i + 1,
      selected: i + 1 === this.face,
      tap: () => {
        this.face = i + 1
      },
    }))
    const grid = onward(db.richCurPos, this.face)
    const [find] = db.getGrid(grid)?.reward ?? []
    this.ui.tipLb.text = db.isFight(grid) ? '前方有守将拦路' : find ? `可获得${getItemNew(find.id)?.name}×${find.num}` : ''
  }
}

export class HongYanGiveView extends prizeWin(HongYanGiveRewardItem, {
  title: '好感奖励',
  note: () => `好感等级：${db.level}\n好感度：${db.love}`,
  lines: () => db.getGiveTabs().map(({ id, love, reward }) => ({ level: id, love, reward, reached: id <= db.level })),
}) {
  static NAME = 'HongYanGiveView'
}
export class HongYanShopView extends prizeWin(GoodCard, {
  title: '红颜商店',
  end,
  coin: () => db.getShopTabs()[0]?.price.id ?? 0,
  lines: db.getShopTabs,
  asks: () => module().requestShopList(),
}) {
  static NAME = 'HongYanShopView'
}
/** How many of a good? */
export class HongYanShopBuyWin extends BuyWin {
  static override NAME = 'HongYanShopBuyWin'
}

/** Nobody takes a place for which he has too little of her favour. */
class HongYanRankItem extends CommonRankCell {
  protected override showNull(row: RankRow) {
    super.showNull(row)
    const { limit = 0 } = db.getMyRankTabs(row.rank) ?? {}
    this.ui.powerTxt.text = limit > 0 ? `上榜条件\n好感度：${limit}` : ''
  }
}
const placesOf = ([places]: { min: number; max: number }[]) => placesText(places?.min ?? 0, places?.max)
export class HongYanRankView extends CommonRewardRankWin {
  static override NAME = 'HongYanRankView'
  override init() {
    super.init()
    this.ui.tabBtn.labels = '排行榜,排行奖励'
    this.ui.roleRank.list.itemRender = HongYanRankItem
    mvc.on('HONGYAN_RANK_LIST', this.listed, this)
  }
  override getInfo() {
    module().requestRankList()
  }
  private listed() {
    const most = db.getMaxRank()
    const all = db.rankList.map(({ extend, ...one }) => ({ ...one, ...readLook(extend), score: one.love, office: one.serverName }))
    const mine = all.find((one) => one.rank > most && one.playerId === DB.ins.playerInfo.playerId)
    const list = all.filter(({ rank }) => rank <= most)
    this.rank.setData({ list, len: most - 1, str: '好感度：', mine, myStr: db.love && `好感度：${db.love}` })
    this.rank.showView()
    this.setRankData() // he may have turned to it before the answer
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    const rows = db.getRankTabs().map(({ ranking, reward }) => ({ rank: placesOf(ranking), items: reward }))
    const mine = db.getMyRankTabs(db.getMyRankData()?.rank ?? 0)
    list.dataSource = rows
    tipLb.text = '活动结束时，玩家最终排名可获得奖励，奖励通过邮件发放'
    if (mine) this.showOwnReward({ rank: placesText(db.getMyRankData()!.rank), items: mine.reward })
  }
}
