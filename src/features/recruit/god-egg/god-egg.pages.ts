import { StringUtils, TimeUtils } from '#base'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, pay } from '#play'
import { DB } from '#state'
import { drawTimeLeft, NamedPack, prizePage, TaskLine } from '#windows/prize-win'
import { GodEggRankViewUI, GodEggViewUI, type RankLine } from './god-egg.layout'
import './god-egg.store'
import type { Place } from './god-egg.store'
import { Machine } from './machine'

const db = DB.ins.godEggDB

/** The free capsule of the day comes first. */
export const draw = (count: 1 | 10) => pay(db.isFree(count) ? [] : [db.costOf(count)], () => ModuleMgr.godEggModule.requestRaffle(count))

/** The machine itself. */
export class GodEggView extends page(GodEggViewUI) {
  override init() {
    super.init()
    const { stage, oneBtn, tenBtn, checkBox } = this.ui
    const machine = new Machine()
    machine.position.set(stage.width / 2, stage.height / 2)
    stage.addChild(machine)
    oneBtn.setClickHandler(() => draw(1))
    tenBtn.setClickHandler(() => draw(10))
    checkBox.setClickHandler(() => {
      db.isJump = checkBox.selected
    })
  }
  override draw() {
    const { ui } = this
    drawTimeLeft(ui.timeLb, db.end)
    ui.integralLb.text = `扭蛋积分：${db.infoMsg?.integral ?? 0}`
    drawPrices(ui, priceTag(db.costOf(1), db.isFree(1)), priceTag(db.costOf(10)))
    ui.checkBox.selected = db.isJump
    ui.sides.dataSource = [
      { icon: 'godEgg_json.pool', name: '概率', tap: () => mvc.open('GodEggRewardPreView') },
      { icon: 'godEgg_json.record', name: '记录', tap: () => mvc.open('GodEggRecordView') },
    ]
  }
}

const NOBODY = 100
/** No list of places is longer; a wrong one mustn't fill the memory. */
const MOST = 1000
export class GodEggRankView extends page(GodEggRankViewUI) {
  override init() {
    super.init()
    this.ui.btnDetail.setClickHandler(() => mvc.open('GodEggRankRewardView'))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.godEggModule.requestRank()
  }
  override draw() {
    const { ranks, end = 0 } = db
    countdown(this.ui.txtTime, end, (left) => `活动剩余时间：${StringUtils.getColorHtmlString(TimeUtils.format5(left), '6dc9a4')}`)
    if (!ranks) return // the server hasn't told yet
    const last = Math.min(MOST, db.getMaxRank(ranks)) || NOBODY
    const line = (rank: number, place?: Place, isOwn = false): RankLine => {
      const { reward = [], need = 0 } = db.getRankTabByRank(rank) ?? {}
      return { rank, place, items: reward, need, isOwn }
    }
    this.ui.list.dataSource = Array.from({ length: last }, (_, i) => line(i + 1, db.getRankData(i + 1, ranks)))
    const mine = ranks.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
    this.ui.myItem.dataSource = [line(mine?.rank ?? 0, mine, true)]
  }
}

const end = () => db.end
export class GodEggRewardView extends prizePage(TaskLine, { title: '神蛋奖励', end, lines: db.getRewardList }) {}
export class GodEggShopView extends prizePage(NamedPack, { title: '神蛋礼包', end, lines: db.getShopTabList }) {}
