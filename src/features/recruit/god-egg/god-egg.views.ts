import { TimeUtils } from '#base'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { CardTable } from '#features/recruit/card-table/table-view'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc } from '#play'
import { DB, PC, placesText } from '#state'
import { poolWin } from '#windows/pool-win'
import { tabWin } from '#windows/tab-win'
import { EggTable, eggOf } from './capsule'
import { GodEggMainViewUI, GodEggRankRewardViewUI, GodEggRecordViewUI } from './god-egg.layout'
import { draw } from './god-egg.pages'

const db = DB.ins.godEggDB
export class GodEggMainView extends tabWin(GodEggMainViewUI, 'godEgg', [0, 1, 2, 3]) {
  static NAME = 'GodEggMainView'
  static ID = PC.GODEGG
  /** Not while capsules open before it. */
  override close() {
    if (!db.isEffing) super.close()
  }
}

/** What the capsules hold. */
export class GodEggOpenView extends CardTable<Reply<'GOD_EGG_RAFFLE'>> {
  static NAME = 'GodEggOpenView'
  protected override Table = EggTable
  override onOpen(reply: Reply<'GOD_EGG_RAFFLE'>) {
    super.onOpen(reply)
    db.isEffing = true
    this.deal(reply.totalRewards.map(eggOf), { isQuick: db.isJump })
  }
  protected override rested() {
    db.isEffing = false
  }
  override draw() {
    const count = this.param.totalRewards.length > 1 ? 10 : 1
    this.ui.choices.dataSource = [
      { label: '关 闭', isQuiet: true, tap: () => this.close() },
      { label: count > 1 ? '再扭十次' : '再扭一次', price: priceTag(db.costOf(count), db.isFree(count)), tap: () => draw(count) },
    ]
  }
  override onClose() {
    super.onClose()
    if (db.isEffing) GlobalFuc.showReward2(this.param.totalRewards) // something else has closed it before they were open
    db.isEffing = false
  }
}

export class GodEggRewardPreView extends poolWin(
  '奖励预览',
  () => db.getPool().map(({ item, chance }) => ({ item: item[0]!, note: `${chance / 10}%` })),
  '抽奖概率预览',
) {
  static NAME = 'GodEggRewardPreView'
}

/** What the places bring at the end. */
export class GodEggRankRewardView extends panel(GodEggRankRewardViewUI) {
  static NAME = 'GodEggRankRewardView'
  override draw() {
    this.ui.list.dataSource = db.getTiers().map(({ ranking: [range], reward }) => {
      const { min = 0, max = 0 } = range ?? {}
      return { rank: placesText(min, max), items: reward }
    })
  }
}

const OWN = 1
const ALL = 2
/** What came so far: to the player, or to anybody. */
export class GodEggRecordView extends panel(GodEggRecordViewUI) {
  static NAME = 'GodEggRecordView'
  override layer = MvcConst.MAIN_TOP_LAYER
  private kind = OWN
  override init() {
    super.init()
    this.ui.tab.selectHandler = (index) => this.turnTo(index ? ALL : OWN)
  }
  override onOpen() {
    this.ui.tab.selectedIndex = 0
    super.onOpen()
  }
  private turnTo(kind: number) {
    this.kind = kind
    mvc.askBy(this.ui.tab, () => ModuleMgr.godEggModule.requestRecord(kind))
  }
  override draw() {
    const records = db.records[this.kind]
    this.ui.list.dataSource = (records ?? []).map(({ time, playerName, rewards }) => ({
      time: TimeUtils.dateFormat('yyyy-MM-dd hh:mm', time),
      who: this.kind === ALL ? playerName : '',
      items: rewards,
    }))
    this.ui.noneLb.visible = records?.length === 0
  }
}
