/*
 * Shows the grade of a victory and lets the player turn one card out of six, then shows what came
 * first if the tier was new to him. A tap or the end of the countdown leads to choose(), which
 * asks the module; the answer comes back through `module.drawn.play`, turns the chosen card, then
 * the others, and at last closes the window. The countdown and the later steps share one timer
 * field, so a step has to be over or cleared before the next is set.
 */
import { App } from '#base'
import { ownedBy, stamp } from '#cells/motion'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc } from '#play'
import { DB, type Item } from '#state'
import { GetRewardView } from '#windows/reward'
import { CultBattleBWinViewUI, CultFirstGetAwdViewUI, drawCard } from './cult-battle.layout'
import { getCultTier } from './cult-battle.tables'
import { CARDS } from './rules'

const db = DB.ins.cultBattleDB
const module = ModuleMgr.cultBattleModule
/** In seconds, until a card turns by itself; in milliseconds, half a turn, until the others turn, and until all are put away. */
const WAIT = 10
const HALF = 150
const OTHERS = 500
const LOOK = 3000

/** After a victory: its grade, and one card out of six. */
export class CultBattleWinView extends panel(CultBattleBWinViewUI)<Reply<'CULT_BATTLE_INFO'>['won']> {
  static NAME = 'CultBattleWinView'
  override layer = MvcConst.TOP_LAYER
  override isAddBG = true
  /**
   * The place from 1 to 6; 0 while nothing is chosen, which is also what allows a choice.
   */
  private chosen = 0
  private isTurned = false
  private timer = -1
  private get cards() {
    return CARDS.map((n) => this.ui[`item${n}`])
  }
  private get firstRewards() {
    return GlobalFuc.showReward(getCultTier(this.param.lvId)?.firstReward, false)
  }
  override onOpen(won: Reply<'CULT_BATTLE_INFO'>['won']) {
    super.onOpen(won)
    const { ui } = this
    this.chosen = 0
    ui.typeImg.skin = `cultBattle_json.grade${won.grade}`
    stamp(ui.typeImg, 180, 1.2)
    ui.awdBox.visible = !!won.isFirst
    ui.awdList.dataSource = this.firstRewards
    for (const [i, one] of this.cards.entries()) {
      one.getBox.visible = one.isGetImg.visible = false
      one.dobuleBox.visible = db.cultIsDobule
      one.card.setClickHandler(() => this.choose(i + 1))
    }
    // Takes the place of the module's own way of showing the item. `end` is called once the card
    // has turned, after 300 ms, and the others follow at 800 ms.
    module.drawn.play = (reply, end) => {
      this.isTurned = true
      this.turn(this.chosen, reply.item, true)
      const key = App.timer.doOnce(2 * HALF, end)
      this.timer = App.timer.doOnce(2 * HALF + OTHERS, () => this.turnOthers(reply.others))
      // Cancels only the call of `end`; the timer for the others is cleared when the window
      // closes.
      return () => App.timer.clearTimer(key)
    }
    this.countDown(WAIT)
  }
  override draw() {
    // A request under way or a card already turned is left alone. Otherwise the lvId of 0 that a
    // successful draw stores would close the window in the middle of its own animation.
    if (this.isTurned || module.drawn.isBusy) return
    if (!db.cultBattleInfo?.won.lvId) return this.close() // turned, but its answer was cut off
    if (!this.chosen) return
    this.chosen = 0 // refused, or never heard
    // The failed choice had stopped the countdown, so it starts again from the full ten seconds.
    this.countDown(WAIT)
  }
  /**
   * Sets itself up anew each second: it shows 10 down to 0 and picks the first card on reaching 0.
   */
  private countDown(left: number) {
    this.ui.lbBox.visible = true
    this.ui.timeLb.text = `${left}秒后自动翻牌`
    if (left > 0) this.timer = App.timer.doOnce(1000, () => this.countDown(left - 1))
    else this.choose(1)
  }
  private choose(place: number) {
    // One choice at a time: further taps do nothing until draw() sets `chosen` back to 0 after a
    // failure.
    if (this.chosen) return
    this.chosen = place
    // A countdown still running would go on to write its text and choose a card.
    App.timer.clearTimer(this.timer)
    this.ui.lbBox.visible = false
    module.drawCard(place)
  }
  private turn(place: number, item: Item, isDrawn: boolean) {
    const one = this.cards[place - 1]!
    one.dobuleBox.visible = false
    const show = () => {
      drawCard(one, item)
      one.getBox.visible = true
      one.isGetImg.visible = isDrawn
      one.getBox.alpha = isDrawn ? 1 : 0.7
    }
    const { x, width } = one
    // Narrows the card around its middle, as scaling alone would pull it to its left edge. A card
    // 200 wide at scale 0.5 moves 50 to the right and covers the middle 100.
    const put = (scale: number) => {
      one.scaleX = scale
      one.x = x + (width * (1 - scale)) / 2
    }
    const at = ownedBy(one, { scale: 1 })
    // The item is put on the card at scale 0, when nothing of it can be seen, so the change looks
    // like a turn.
    Tween.get(at, { onChange: () => put(at.scale) })
      .to({ scale: 0 }, HALF)
      .call(show)
      .to({ scale: 1 }, HALF)
  }
  private turnOthers(others: readonly Item[]) {
    // The others fill the remaining places in order: with card 2 chosen, places 1, 3, 4, 5 and 6
    // take others[0] to others[4]. A place without an item stays as it is.
    for (const [i, place] of CARDS.filter((place) => place !== this.chosen).entries()) if (others[i]) this.turn(place, others[i], false)
    this.timer = App.timer.doOnce(LOOK, () => this.close())
  }
  override onClose() {
    super.onClose()
    // Whichever step was waiting must not run on a closed window.
    App.timer.clearTimer(this.timer)
    module.drawn.close()
    // Whoever turns none gets the first one.
    if (!this.chosen && db.cultBattleInfo?.won.lvId) module.drawCard(1)
    if (this.param.isFirst) mvc.open('CultFirstGetAwdView', { rewardList: this.firstRewards })
  }
}

/** What the first victory over a tier has brought. */
export class CultFirstGetAwdView extends GetRewardView {
  static override NAME = 'CultFirstGetAwdView'
  override init() {
    super.init()
    const { contentBox, few, list } = this.ui
    const caption = contentBox.ac(new CultFirstGetAwdViewUI())
    // Placed by the old position of `few`, so this has to come before the rows below are moved
    // down by the caption's height.
    caption.y = few.y - 8
    this.above += caption.height
    few.y += caption.height
    list.y += caption.height
  }
}
