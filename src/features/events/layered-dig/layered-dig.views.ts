import { drawPrice } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, tellItem } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { Digger, Ground, soilOf } from './digger'
import {
  SecretTreasureMainViewUI,
  SecretTreasureRewardPreView2UI,
  SecretTreasureRewardPreViewUI,
  SecretTreasureRewardUI,
} from './layered-dig.layout'
import { ACROSS, GAP, SIDE } from './layered-dig.pictures'
import { TREASURE } from './rules'

const HELP = 220_001
/** How long the way down to the next layer takes. */
const DOWN = 1400
/** Treasures of the layer that its head has room for. */
const SHOWN = 4
/** His men dug for the treasures of tombs. */
const DIGGER = 'caocao'
const db = DB.ins.secretTreasureDB
const module = ModuleMgr.secretTreasureModule

export class SecretTreasureMainView extends panel(SecretTreasureMainViewUI) {
  static NAME = 'SecretTreasureMainView'
  static ID = PC.SECRET_TREASURE
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  private ground!: Ground
  private digger!: Digger
  /** Where the ground shows now. */
  private depth = -1

  override init() {
    super.init()
    const { ui } = this
    this.ground = new Ground(ui)
    mvc.on('STAGE_RESIZE', () => this.ground.show(this.depth), this)
    this.digger = new Digger(ui.digs)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnNext.setClickHandler(module.reqNextLayers)
    ui.earth.setClickHandler(module.drawn.skip)
    ui.poolBox.setClickHandler(() => mvc.open('SecretTreasureRewardPreView2'))
  }
  override onOpen() {
    this.depth = -1
    module.drawn.play = ({ cell, reward: [found], isTreasure }, end) => {
      const place = { x: (cell.key % ACROSS) * (SIDE + GAP), y: Math.floor(cell.key / ACROSS) * (SIDE + GAP) }
      return this.digger.dig(place, this.soil, found, isTreasure, end)
    }
    super.onOpen()
  }
  override onClose() {
    super.onClose()
    module.drawn.close()
  }
  private get soil() {
    return soilOf(db.info?.layers ?? 1, db.last)
  }
  private onDig(index: number) {
    if (module.drawn.skip()) return
    const { reward } = db.layaersList[index] ?? {} // the list may not show yet that it is broken
    if (reward?.[0]) tellItem(reward[0])
    else if (!module.drawn.isBusy) pay(db.cost, () => module.reqeRaffle(index))
  }
  override draw() {
    const { info, last } = db
    if (!info) return
    const { ui } = this
    drawTimeLeft(ui.txtTime, info.endTime)
    greet(ui.digger, DIGGER)
    // The block stays whole until the show has broken it.
    if (!module.drawn.isBusy)
      ui.cells.dataSource = db.layaersList.map((cell) => ({
        soil: this.soil,
        item: cell.reward?.[0],
        isTreasure: cell.type === TREASURE,
        isBlown: !!cell.bomb,
        tap: () => this.onDig(cell.index),
      }))
    const depth = (info.layers - 1) / (last - 1 || 1)
    if (depth !== this.depth) this.ground.show(depth, this.depth < 0 ? 0 : DOWN)
    this.depth = depth
    ui.txtLayer.text = `第${info.layers}层`
    ui.treasures.dataSource = db.getExcavateRewardList2().slice(0, SHOWN)
    drawPrice(ui.iconCost, ui.txtCost, db.cost[0])
    ui.btnNext.visible = db.canGoDeeper()
    ui.btnNext.showPoint = true
    ui.discs.dataSource = [
      { icon: 'secretTreasure_json.pool', name: '预览', tap: () => mvc.open('SecretTreasureRewardPreView') },
      { icon: 'secretTreasure_json.layers', name: '层数奖励', red: db.hasReward(), tap: () => mvc.open('SecretTreasureReward') },
      { icon: 'secretTreasure_json.gift', name: '礼包', red: db.hasGift(), tap: () => mvc.open('SecretTreasureGift') },
    ]
  }
}

export class SecretTreasureGift extends panel(SecretTreasureRewardUI) {
  static NAME = 'SecretTreasureGift'
  override draw() {
    this.ui.goodsList.dataSource = db.getGiftList()
  }
}
export class SecretTreasureReward extends panel(SecretTreasureRewardUI) {
  static NAME = 'SecretTreasureReward'
  override init() {
    super.init()
    this.ui.titleLabel.text = '层数奖励'
    this.ui.titleImg.skin = 'secretTreasure/bg/secretT_bannerTreasure.png'
  }
  override draw() {
    this.ui.goodsList.dataSource = db.getRewardList()
  }
}

export class SecretTreasureRewardPreView extends panel(SecretTreasureRewardPreViewUI) {
  static NAME = 'SecretTreasureRewardPreView'
  override draw() {
    const { ui } = this
    const treasures = db.getExcavateRewardList2()
    ui.treasureLab.text = treasures.length ? '寻宝有机会获得以下珍宝奖励' : '本层无珍宝'
    ui.list.dataSource = treasures
    ui.list2.dataSource = db.getExcavateRewardList1()
  }
}
export class SecretTreasureRewardPreView2 extends panel(SecretTreasureRewardPreView2UI) {
  static NAME = 'SecretTreasureRewardPreView2'
  override draw() {
    const { ui } = this
    const treasures = db.getExcavateRewardList2()
    ui.treasureLab.text = treasures.length ? '本层寻宝有机会获得以下珍宝奖励' : '本层无珍宝'
    ui.list.dataSource = treasures
    ui.list2.dataSource = db
      .getExcavateAllTreasure()
      .map(({ layer, treasureReward }) => ({ name: `第${layer}层`, items: treasureReward, isNow: layer === db.info?.layers }))
  }
}
