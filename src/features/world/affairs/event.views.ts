/*
 * Leads the player from the tip through the hearing of a case to its reward. The hearing is a
 * small state machine: `speak` shows a line, a tap on the background brings up the answers, and
 * `answer` takes strength from the opponent and, once the damage has faded, calls `speak` again.
 * When no line is left, the collected answers go to the server in one request. What is left of the
 * opponent lives in the shared store, from which `draw` sets the bar.
 */
import { App } from '#base'
import { picturesOf } from '#battle/battle.tables'
import { cover } from '#cells/cover'
import { fill } from '#cells/feast'
import { FlyIconUtils } from '#cells/fly-icon'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc, RootContainer } from '#mvc'
import { set } from '#set'
import { DB, type Item, rowsOf } from '#state'
import { celebration } from '#windows/celebration'
import { getAffairEvent, getAffairEventPlot } from './affairs.tables'
import { AffairEventSuccViewUI, AffairEventTipViewUI, AffairEventViewUI } from './event.layout'

const db = DB.ins.affairDB
const SIX = [1, 2, 3, 4, 5, 6] as const
const START = 200
const HOP = 100
const GROW = 400
const FADE = 1600
const WHOLE = 10_000
/** How wide the bar is when it is full. */
const BAR = 540

/** What has driven the people before his gate. */
export class AffairEventTipView extends panel(AffairEventTipViewUI) {
  static NAME = 'AffairEventTipView'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => {
      mvc.open('AffairEventView')
      this.close()
    })
  }
  override draw() {
    this.ui.txtDesc.text = getAffairEvent(db.msgInfo?.eventId ?? 0)?.text ?? ''
  }
}

/** Somebody tells the lord his case, and hears his judgement line by line. */
export class AffairEventView extends panel(AffairEventViewUI) {
  static NAME = 'AffairEventView'
  override layer = MvcConst.TIP_LAYER
  private event = 0
  /**
   * Lines still to be spoken; `speak` takes them from the front.
   */
  private toCome: number[] = []
  private results: string[] = []
  private plot = 0
  /**
   * Runs from speaks to asks to answered and back, and ends at judged. It begins as answered so
   * that taps do nothing before the first line.
   */
  private state: 'speaks' | 'asks' | 'answered' | 'judged' = 'answered'
  private start = -1
  private rest = { role: 0, damage: 0 }
  override init() {
    super.init()
    const { ui } = this
    cover(ui.bgImg)
    fill(ui.airBox, 'spark')
    // The places from the layout are noted before a tween can move anything, so that `still` can
    // restore them.
    this.rest = { role: ui.iconRole.y, damage: ui.boxDamage.y }
    ui.bgImg.setClickHandler(() => this.goOn())
    for (const n of SIX) ui[`boxTalk${n}`].setClickHandler(() => this.answer(n))
  }
  override onOpen() {
    super.onOpen()
    mvc.on('AFFAIR_INFO', this.renew, this)
    this.begin()
  }
  override onClose() {
    super.onClose()
    this.still()
  }
  /**
   * Removing the tweens also drops the call at their end, so a hearing that was closed or begun
   * anew is not driven on by the old one.
   */
  private still() {
    const { iconRole, boxDamage } = this.ui
    App.timer.clearTimer(this.start)
    for (const one of [iconRole, boxDamage]) Tween.removeTweens(one)
    iconRole.y = this.rest.role
    set(boxDamage, { y: this.rest.damage, visible: false })
  }
  /** Another case has come in the place of this one. */
  private renew() {
    // The message also comes with news of other duties, which must not restart a case halfway
    // through.
    if (db.msgInfo?.eventId === this.event) return
    if (db.getEventTimes()) this.begin()
    else this.close() // the last one of the day was judged while the line was cut
  }
  private begin() {
    const { ui } = this
    this.still()
    this.event = db.msgInfo?.eventId ?? 0
    const { npc = 0, talk = [], boss = 0 } = getAffairEvent(this.event) ?? {}
    ui.iconRole.skin = `zhaomu/${picturesOf(npc).portrait}.png`
    // A copy, because `speak` shifts lines out of it and the table's row has to stay whole.
    this.toCome = [...talk]
    this.results = []
    this.state = 'answered'
    db.eventHp = boss
    ui.imgStart.visible = true
    ui.boxDialog.visible = ui.boxProgress.visible = false
    this.hideAnswers()
    this.start = App.timer.doOnce(START, this.speak, this)
  }
  private hideAnswers() {
    for (const n of SIX) this.ui[`boxTalk${n}`].visible = false
  }
  private speak() {
    const { ui } = this
    const next = this.toCome.shift()
    this.hideAnswers()
    // Every line has been answered. The results go out as pairs of line and answer, such as
    // 11,1|12,1|13,1.
    if (next === undefined) {
      this.state = 'judged'
      return ModuleMgr.affairModule.requestAffairEvent(this.event, this.results.join('|'))
    }
    this.plot = next
    this.state = 'speaks'
    // The opening banner stays beside the first line only.
    ui.imgStart.visible = this.results.length === 0
    ui.boxDialog.visible = true
    ui.txtDialog.text = getAffairEventPlot(next)?.text ?? ''
  }
  /** A tap beside everything. Once the judgement is on its way it also leads out, should the answer never come. */
  private goOn() {
    if (this.state === 'judged') return this.close()
    if (this.state !== 'speaks') return
    const { ui } = this
    this.state = 'asks'
    ui.imgStart.visible = ui.boxDialog.visible = false
    ui.boxProgress.visible = true
    // An answer's `sort` is the slip it stands on. Slips without an answer stay hidden, since
    // `speak` has hidden all six.
    for (const { sort, select } of rowsOf(getAffairEventPlot(this.plot)?.sid)) {
      const n = sort as (typeof SIX)[number]
      ui[`boxTalk${n}`].visible = true
      ui[`txtTalk${n}`].text = select
      // Clears the mark that an earlier line may have left on this slip.
      ui[`selected${n}`].visible = false
    }
  }
  private answer(n: (typeof SIX)[number]) {
    // Leaving this state at the first tap is what allows only one answer to each line.
    if (this.state !== 'asks') return
    const { ui } = this
    // Only slips that have a row are visible, so a tapped one finds its row. The server gets the
    // row's id, which need not equal the slip's number.
    const { id, less } = rowsOf(getAffairEventPlot(this.plot)?.sid).find(({ sort }) => sort === n)!
    // With a boss of 8000 and `less` at 2500 this is 2000.
    const damage = ((getAffairEvent(this.event)?.boss ?? 0) * less) / WHOLE
    this.state = 'answered'
    this.results.push(`${this.plot},${id}`)
    ui[`selected${n}`].visible = true
    db.eventHp -= damage
    ui.numDamage.value = -damage
    const { role, damage: high } = this.rest
    Tween.get(ui.iconRole)
      .to({ y: role - 20 }, HOP)
      .to({ y: role }, HOP)
    // The last flight ended small, transparent and 50 higher, so all of that is set back first.
    set(ui.boxDamage, { visible: true, alpha: 0, y: high }).scale.set(0.6)
    // Takes 400 + 1600 = 2000 ms, and only then is the next line spoken.
    Tween.get(ui.boxDamage)
      .to({ scaleX: 1.2, scaleY: 1.2, alpha: 1 }, GROW, Ease.back.out)
      .to({ scaleX: 0.4, scaleY: 0.4, alpha: 0, y: high - 50 }, FADE, Ease.sine.in)
      .call(() => this.speak())
  }
  override draw() {
    const { boss = 0 } = getAffairEvent(this.event) ?? {}
    const { imgBar, txtProgress } = this.ui
    // Guards against a missing boss and against strength below 0. With 6000 of 8000 left the bar
    // is 405 wide.
    imgBar.width = boss ? BAR * Math.max(0, db.eventHp / boss) : 0
    txtProgress.text = `${db.eventHp}/${boss}`
  }
}

const STARS = [1, 2, 3] as const
const FLIGHT = 700
export class AffairEventSuccView extends celebration(AffairEventSuccViewUI, 'affairEvent', 60)<{ rewards: readonly Item[]; star: number }> {
  static NAME = 'AffairEventSuccView'
  private flight = -1
  /** What was won flies to where it is kept. */
  override celebrate() {
    this.flight = App.timer.doOnce(FLIGHT, () => {
      const { topLayer } = RootContainer.getInstance()
      for (const one of this.ui.list.cells) {
        // Turns the middle of the cell into the top layer's coordinates, where the icon flies.
        const { x, y } = topLayer.toLocal(one.toGlobal({ x: one.width / 2, y: one.height / 2 }))
        FlyIconUtils.flyGoods(one.dataSource?.id ?? 0, x, y, topLayer)
      }
    })
  }
  override onClose() {
    super.onClose()
    // Closing before the 700 ms are over cancels the flight, which reads the cells of this window.
    App.timer.clearTimer(this.flight)
  }
  override draw() {
    const { rewards, star } = this.param
    this.ui.list.dataSource = [...rewards]
    // Two stars light the first and second and leave the third dark.
    for (const n of STARS) this.ui[`star${n}`].skin = n <= star ? 'affair_json.star' : 'affair_json.starDark'
  }
}
