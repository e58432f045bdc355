/*
 * Draws the main window of the hunt and the smaller ones for choosing advice, looking back at it
 * and opening the daily box. The windows read their state from the hunt's store and send what the
 * player wants to its module; answers come back through the store or as `mvc` events. The main
 * window works out its whole picture in `draw`, while the choice of advice runs on its own clock
 * and hands control back to the hunt through a callback when it closes.
 */
import { TimeUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { film } from '#cells/films'
import type { Advice } from '#features/pve/land/advice.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, tapPrize } from '#play'
import { DB, PC, rowsOf, tip } from '#state'
import { Hunt } from './hunt'
import {
  type ChaseDeerBarItemUI,
  ChaseDeerBoxRewardViewUI,
  ChaseDeerBuffViewUI,
  ChaseDeerGainViewUI,
  ChaseDeerMainViewUI,
  type Layer,
} from './layered-chase.layout'
import { getLszl, getLszlBuffSubId, type Offer } from './layered-chase.store'
import { CHECKPOINTS, LAST } from './rules'

/**
 * Both are taken once at load. The import of the store below puts the first in place before this
 * line runs; a store exchanged later wouldn't be noticed here.
 */
const db = DB.ins.chaseDeerDB
const module = ModuleMgr.chaseDeerModule
const HELP = 908_700
const BAR = 652
const HOOF = 44

/** The hunt: how far it has come, and what lies ahead. */
export class ChaseDeerMainView extends panel(ChaseDeerMainViewUI) {
  static NAME = 'ChaseDeerMainView'
  static ID = PC.CHASEDEER
  override lv = MvcConst.VIEW_LV_1
  private hunt!: Hunt
  /** The layer whose prizes show; 0: the one that is fought for. */
  private shown = 0
  /** The one to which its list has turned: a victory leads on to the next. */
  private turned = 0
  override init() {
    super.init()
    const { ui } = this
    this.hunt = ui.huntBox.ac(new Hunt())
    drift(
      ui.huntBox,
      { skin: 'weather_json.cloud', count: 4, pace: [-2, 0], size: [0.8, 1.5], alpha: 0.5, area: [-300, -120, 1300, 260] },
      { skin: 'weather_json.grass', count: 16, pace: [-26, 1], sway: 14, area: [-200, 200, 1160, 460], size: [0.6, 1.2] },
    )
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnBox.setClickHandler(() => mvc.open('ChaseDeerBoxRewardView'))
    ui.btnGain.setClickHandler(() => mvc.open('ChaseDeerGainView'))
    ui.btnRank.setClickHandler(() => mvc.open('ChaseDeerRankView'))
    ui.btnFirst.setClickHandler(() => mvc.open('ChaseDeerFirstRewardView'))
    ui.btnNext.setClickHandler(() => mvc.open('ChaseDeerNextPreView'))
    ui.btnFight.setClickHandler(() => (db.checkAll() ? tip('本期各层已全部通关') : module.toFight()))
  }
  override onOpen() {
    // Makes the next draw count as a new layer, so a reopened window starts at the layer that is
    // fought for, not at the one looked at last.
    this.turned = 0
    // Looking in is enough to clear this reason for a red dot; the event lets the dot be worked
    // out again. It stays if the box or a first prize is waiting.
    db.onceRed = false
    super.onOpen()
    mvc.send('CHASEDEER_RED')
  }
  private layerOf(layerId: number): Layer {
    // 1 is the layer fought for, 2 one that is through, 3 one still locked. With `layerNum` 12,
    // layer 11 gets 2, layer 12 gets 1 and layer 13 gets 3; once everything is cleared all get 2.
    const state = layerId < db.layerNum || db.checkAll() ? 2 : layerId > db.layerNum ? 3 : 1
    return {
      layerId,
      state,
      waves: db.reachedIn(db.camp, layerId),
      most: LAST,
      red: db.isHaveCanReceive(db.camp, layerId),
      // Any layer can be picked to see its prizes, even a locked one; the fight starts from the
      // current layer alone.
      tap: () => {
        this.shown = layerId
        if (state === 3) tip('通关上一层后解锁')
        if (state === 1) module.toFight()
      },
    }
  }
  /**
   * Shows the prize at index `i` of the layer, or hides the place if the layer has fewer prizes
   * than the bar has places.
   */
  private drawPrize(place: InstanceType<typeof ChaseDeerBarItemUI>, layer: number, i: number) {
    const reward = db.getFirstRewards(db.camp, layer)[i]
    place.visible = !!reward
    if (!reward) return
    const { state, need, items } = reward
    drawItem(place.item, items[0])
    place.txtValue.text = `第${need}关`
    place.redDot.visible = state === 'take'
    place.imgGou.visible = place.imgGeted.visible = state === 'done'
    film(place.effBox, 'ready', state === 'take' ? 'UI1089_1' : '', { scale: 1.4 })
    place.item.setClickHandler(() => tapPrize(reward))
  }
  override draw() {
    const { ui } = this
    const { camp } = db
    // The layer has changed since the last draw, or the window was just opened. Then the player's
    // own pick is dropped and the list scrolls; on other draws both are left as the player has
    // them.
    const isNew = this.turned !== db.layerNum
    this.turned = db.layerNum
    if (isNew) this.shown = 0
    const layers = rowsOf(getLszl(camp)?.layer)
    const layer = Math.max(1, this.shown || Math.min(db.layerNum, layers.length)) // after the last one a server may name the next
    const wave = db.reachedIn(camp, layer)
    // The bar reaches a prize when its wave has fallen, whatever lies between two of them.
    const passed = CHECKPOINTS.filter((need) => need <= wave).length
    // The bar is cut into equal parts, one for each checkpoint. At wave 4 one is passed and the
    // next stretch runs from 3 to 6, so the share is (1 + 1/3) / 3, about 0.44, and the bar about
    // 290 wide. At wave 10 both ends are 10; the test of `to > from` avoids a division by zero and
    // the share is 1.
    const [from = 0, to = LAST] = [CHECKPOINTS[passed - 1] ?? 0, CHECKPOINTS[passed] ?? LAST]
    const share = (passed + (to > from ? (wave - from) / (to - from) : 0)) / CHECKPOINTS.length
    ui.campIcon.skin = camp > 0 ? `common_json.camp_${camp}` : ''
    countdown(ui.timeLb, db.end, (left) => `剩余时间：${TimeUtils.format4(left)}`)
    ui.layerLb.text = `第${layer}层\n首通奖励`
    ui.bar.width = Math.max(1, BAR * share)
    // Half the hoof's width is taken off so that its middle sits on the end of the bar; near the
    // start it is held at the left edge.
    ui.runner.x = Math.max(0, BAR * share - HOOF / 2)
    for (const [i, place] of [ui.barItem1, ui.barItem2, ui.barItem3].entries()) this.drawPrize(place, layer, i)
    this.hunt.share = share
    ui.list.dataSource = layers.map(({ id }) => this.layerOf(id))
    // Takes it that the layers are numbered from 1 without gaps, in the order of the list.
    ui.list.selectedIndex = layer - 1
    // Leaves the layer before the current one in sight: at layer 12 the list moves to index 10,
    // which is layer 11.
    if (isNew) ui.list.hMoveToIndex(Math.max(0, db.layerNum - 2))
    ui.btnBox.showPoint = db.canOpenBox()
    ui.btnFirst.showPoint = db.isFirstRed()
    ui.btnFight.gray = camp <= 0 || db.checkAll()
  }
}

const adviceOf = ({ key, value }: Offer): Advice => {
  const { desc = '', icon = 1, color = 1 } = getLszlBuffSubId(key, value) ?? {}
  return { background: color, icon, camp: 0, text: desc }
}
/**
 * Advice missing from the table counts as 0, so a known one with a higher value is preferred.
 */
const strengthOf = ({ key, value }: Offer) => getLszlBuffSubId(key, value)?.value ?? 0
const PATIENCE = 18
/** Three pouches with good advice, of which the hunt takes one along. Whoever can't decide gets the best. */
export class ChaseDeerBuffView extends panel(ChaseDeerBuffViewUI)<{ callBack: () => void }> {
  static NAME = 'ChaseDeerBuffView'
  override layer = MvcConst.TIP_LAYER
  private chosen = -1
  private left = 0
  override init() {
    super.init()
    this.ui.list.selectHandler = (index) => {
      this.chosen = index
    }
    this.ui.btnOK.setClickHandler(() => (this.chosen < 0 ? tip('请选择一个锦囊妙计') : this.take()))
  }
  override onOpen(param: { callBack: () => void }) {
    // Old offers are dropped first. If the new ones don't arrive in time, `take` then finds
    // nothing and sends no choice left over from an earlier wave.
    db.checkBuffList = []
    super.onOpen(param)
    // Listening comes before asking, so that even an answer given at once is heard.
    mvc.on('CHASEDEER_CHECKPOINT_BUFFLIST', this.offer, this)
    module.requestCheckPointBuffList()
    this.left = PATIENCE
    this.every(1000, () => this.tick())
    // The first tick comes at once and shows 18; the one after 18 seconds finds 0 left and takes
    // the choice.
    this.tick()
  }
  /**
   * Marks the strongest advice beforehand, the first among equals, so that running out of time
   * picks it unless the player chose another. An empty list gives index -1, which means nothing is
   * chosen. The index is later used on `db.checkBuffList`, so that must hold the same offers in
   * the same order.
   */
  private offer(offers: readonly Offer[]) {
    const best = Math.max(...offers.map(strengthOf))
    this.ui.list.dataSource = offers.map(adviceOf)
    this.chosen = offers.findIndex((one) => strengthOf(one) === best)
    this.ui.list.selectedIndex = this.chosen
  }
  private tick() {
    if (this.left <= 0) return this.take()
    this.ui.txtTime.text = `${this.left--}秒后将自动选择锦囊`
  }
  /**
   * Reached by the button and by the clock. Without an offer at the chosen index it just closes,
   * and the hunt goes on without new advice.
   */
  private take() {
    const offer = db.checkBuffList[this.chosen]
    if (offer) module.requestChooseBuff(offer.key, offer.value)
    this.close()
  }
  override onClose() {
    super.onClose()
    // The hunt waits for this call. It hangs on closing and not on the choice, so that the hunt
    // goes on however the window was closed.
    this.param.callBack()
  }
}

/** The advice that the hunt has followed. */
export class ChaseDeerGainView extends panel(ChaseDeerGainViewUI) {
  static NAME = 'ChaseDeerGainView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    this.ui.list.dataSource = []
    this.ui.noneLb.visible = false // until the server has told
    mvc.on('CHASEDEER_BUFFLIST', this.show, this)
    module.requestBuffList()
  }
  private show(taken: readonly Offer[]) {
    this.ui.list.dataSource = taken.map(adviceOf)
    this.ui.noneLb.visible = !taken.length
  }
}

export class ChaseDeerBoxRewardView extends panel(ChaseDeerBoxRewardViewUI) {
  static NAME = 'ChaseDeerBoxRewardView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      // The box opens once a day and needs at least one cleared layer. The refusal tells the two
      // cases apart by `drawBox`; before any info has come, the second message shows.
      if (db.canOpenBox()) module.requestReceiveDailyBoxReward()
      else tip(db.info?.drawBox ? '今日已领取' : '通关任意一层后可领取')
    })
  }
  override draw() {
    this.ui.list.dataSource = db.getBox()
    this.ui.btnOK.gray = !db.canOpenBox()
    this.ui.btnOK.showPoint = db.canOpenBox()
  }
}
