import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { anyToTake, offer, setButton, yuanOf } from '#play'
import { DB, PC, tip } from '#state'
import { heaped } from '#state/items'
import { tabWin } from '#windows/tab-win'
import {
  BattlePassViewUI,
  battlePassBuyViewUI,
  relicBattlePassViewUI,
  threeKBattlePassViewUI,
  towerWarJointViewUI,
} from './battle-pass.layout'
import { SHOWN } from './battle-pass.store'
import { dressOf } from './dresses'
import { PASS } from './kinds'
import { nameOf, purchaseHeads } from './looks'
import { stepsOf } from './steps'
import { drawTracks } from './tracks'

const db = DB.ins.battlePassDB
/** All passes that run, one tab each. */
export class BattlePassView extends tabWin(BattlePassViewUI, 'pass', SHOWN) {
  static NAME = 'BattlePassView'
  override typeFor(kind?: unknown) {
    return super.typeFor(kind) ?? SHOWN.find((one) => db.checkFuncIsOpen(one) && db.checkBattlePassRed(one))
  }
}

/** What a pass brings its buyers, at once and on the way. `soldBy`: which pass, and which of its tiers from 0. `closes`: on the purchase. */
const passBuyWin = <Param>(soldBy: (param: Param) => { kind: number; tier: number }, closes = true) =>
  class PassBuyWin extends panel(battlePassBuyViewUI)<Param> {
    override layer = MvcConst.TIP_LAYER
    override draw() {
      const { ui } = this
      const { kind, tier } = soldBy(this.param)
      const { atOnce = [], levels = [], charges = [] } = db.termsOf(kind) ?? {}
      if (!charges[tier]) return this.close() // its event has ended
      const { endTime = 0 } = db.infoMap.get(kind) ?? {}
      ui.posterImg.skin = `sale/poster/${dressOf(kind).bill}.png`
      ui.posterLb.text = nameOf(kind, tier)
      ui.noteLb.text = '立得厚礼，每升一级再领一份'
      const heads = purchaseHeads(kind)
      ui.headLb1.text = heads.atOnce
      ui.headLb2.text = heads.later
      ui.rewardList1.dataSource = atOnce[tier] ?? []
      const all = kind === PC.FIGHTER_TOKEN // an event's pass tells of everything that it can bring, also for nothing
      ui.rewardList2.dataSource = heaped(levels.flatMap(({ parts }) => [...(parts[tier + 1] ?? []), ...((all && parts[0]) || [])]))
      const row = offer({
        items: [],
        left: db.isBought(kind, tier) ? 0 : 1,
        price: charges[tier],
        labels: { open: db.priceOf(kind, tier), done: '已购买' },
        tips: { done: '已购买该战令' },
      })
      // Others are worth their price to the last evening: what has been reached can still be claimed.
      const isOver = () => kind === PASS.tiger && endTime > 0 && endTime <= DB.ins.serverTimeDB.nowServerSecond
      const buy = () => {
        if (!db.infoMap.has(kind)) return // the server hasn't told yet what he has bought
        row.tap()
        if (closes && row.state === 'open') this.close()
      }
      setButton(ui.btnBuy, { ...row, tap: () => (isOver() ? tip('本轮已结束') : buy()) })
    }
  }
const oneTier = (kind: number) => ({ kind, tier: 0 })
export class BattlePassBuyView extends passBuyWin(oneTier, false) {
  static NAME = 'BattlePassBuyView'
}
/** The famous generals' pass. */
export class FighterBattlePassBuyView extends passBuyWin(oneTier, false) {
  static NAME = 'FighterBattlePassBuyView'
}
/** That of the event about one hero. */
export class FighterPassPageBuyView extends passBuyWin(oneTier, false) {
  static NAME = 'FighterPassPageBuyView'
}
export class RelicBattlePassBuyView extends passBuyWin((tier: number) => ({ kind: PASS.relic, tier: tier - 1 })) {
  static NAME = 'RelicBattlePassBuyView'
}
export class LandWarPassBuyView extends passBuyWin((tier: number) => ({ kind: PASS.landWar, tier: tier - 1 })) {
  static NAME = 'LandWarPassBuyView'
}
export class ThreeBattlePassBuyView extends passBuyWin(() => oneTier(PASS.records)) {
  static NAME = 'ThreeBattlePassBuyView'
}

/** What everybody gets once enough players have bought a pass. */
export class TowerWarJointView extends panel(towerWarJointViewUI)<number> {
  static NAME = 'TowerWarJointView'
  override onOpen(kind: number) {
    super.onOpen(kind)
    ModuleMgr.battlePassModule.getBattlePassInfo(kind)
  }
  override draw() {
    const { ui, param: kind } = this
    ui.valLb.text = String(db.infoMap.get(kind)?.groupBuyNum ?? 0)
    ui.list.dataSource = stepsOf(kind, db.benefitsOf(kind), (_, lv) => `${lv}次`)
  }
}

/** The pass of the relic expedition, which sells two tiers. */
export class RelicBattlePassView extends panel(relicBattlePassViewUI) {
  static NAME = 'RelicBattlePassView'
  override onOpen() {
    super.onOpen()
    ModuleMgr.battlePassModule.getBattlePassInfo(PASS.relic)
  }
  override draw() {
    drawTracks(this.ui, PASS.relic)
  }
}

const SEEN = 3
/** The pass of the records, in a window of its own. */
export class ThreeKBattlePassView extends panel(threeKBattlePassViewUI) {
  static NAME = 'ThreeKBattlePassView'
  /** The level that is next: to be taken, else to be reached. */
  private at = -1
  override init() {
    super.init()
    const { ui } = this
    ui.posterLb.text = nameOf(PASS.records)
    ui.noteLb.text = '收录三国志，逐级领好礼'
    ui.getBtn.setClickHandler(() => db.openBuy(PASS.records))
    ui.btnAuto.setClickHandler(() => ModuleMgr.battlePassModule.getBattlePassReward(PASS.records))
  }
  override onOpen() {
    this.at = -1
    super.onOpen()
    ModuleMgr.battlePassModule.getBattlePassInfo(PASS.records)
  }
  override draw() {
    const { ui } = this
    const { isBuy = 0 } = db.infoMap.get(PASS.records) ?? {}
    const rows = db.rowsOf(PASS.records)
    ui.list.dataSource = stepsOf(PASS.records, rows)
    const next = rows.find(({ state }) => state === 'take') ?? rows.find(({ reached }) => !reached) ?? rows.at(-1)
    const at = rows.indexOf(next!)
    if (at !== this.at) ui.list.vMoveToIndex(Math.max(0, at - SEEN))
    this.at = at
    ui.chargeBox.visible = !isBuy
    ui.btnAuto.visible = !!isBuy
    ui.btnAuto.gray = !anyToTake(rows)
    ui.rewardList.dataSource = db.termsOf(PASS.records)?.atOnce[0] ?? []
    ui.getBtn.label = `${yuanOf(db.termsOf(PASS.records)?.charges[0] ?? 0)}元解锁`
  }
}
