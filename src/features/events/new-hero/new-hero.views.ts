/*
 * Holds the windows of the trial: the main page, the lotus board, packs, tasks, ranking and
 * rewards by level. They read what they show from the store and send requests through the module.
 * The main page is bound to the new hero's own trial, while the others get a trial as their
 * parameter and so can serve another one. On the board, an opening runs from the button through
 * payment and request to the trial's `opened`, which plays the light before the prize is booked.
 */
import { StringUtils, TimeUtils } from '#base'
import { celebrate, fill } from '#cells/feast'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, pay, tellItem } from '#play'
import { getFighter } from '#play/players'
import { DB, PC, tip } from '#state'
import { drawTimeLeft, GiftLine, prizeWin, TaskLine } from '#windows/prize-win'
import { damageRankWin } from '#windows/rank'
import { Lotus, type PETALS } from './lotus'
import { drawPetal, NewFightActRewardViewUI, NewFighterActMainViewUI, NewFighterActServerViewUI } from './new-hero.layout'
import { HERO_PLACE, type NewFighterActDB } from './new-hero.store'
import { drawRing, readyRing } from './ring'

const HELP = 1_120_001
const db = DB.ins.newFighterActDB
const module = ModuleMgr.newFighterActModule

export class NewFighterActMainView extends panel(NewFighterActMainViewUI) {
  static NAME = 'NewFighterActMainView'
  static ID = PC.NEWFIGHTER_ACT
  override lv = MvcConst.VIEW_LV_1
  constructor() {
    super()
    this.setUIRes('newFighterAct_json') // else it would begin without its discs
  }
  /**
   * Handlers are set once here, while `draw` may run many times and only fills in values.
   */
  override init() {
    super.init()
    celebrate(this.ui, 'leaf')
    readyRing(this.ui, db)
    this.ui.tips.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onOpen() {
    super.onOpen()
    module.getMainInfo(db)
  }
  override draw() {
    if (!db.info) return this.close() // it ended during a fight
    this.ui.titleImg.skin = `newFighterAct/bg/${db.event?.activityName}.png`
    drawTimeLeft(this.ui.timeLb, db.info?.endTime)
    drawRing(this.ui, db)
  }
}

/** The lotus: a light wanders over what is still closed, and rests on what the player has won. */
export class NewFighterActServerView extends panel(NewFighterActServerViewUI)<NewFighterActDB> {
  static NAME = 'NewFighterActServerView'
  override isClickBlank = true
  override isBare = true // the currencies would tell what the light is still looking for
  /** Its petals stay as they are until the light rests. */
  private isRunning = false
  override init() {
    super.init()
    const { ui } = this
    fill(ui.airBox, 'petal')
    ui.btn.setClickHandler(() => this.onOpenNext())
    ui.itemClick.setClickHandler(() => this.param.price && mvc.open('ItemWayWin', this.param.price.id))
    ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onOpen(trial: NewFighterActDB) {
    super.onOpen(trial)
    // The window lends the draw its animation: `play` gets the reply and an `end` to call when the
    // light rests, and returns what stops it early.
    trial.opened.play = ({ id }, end) => {
      const closed = trial.serverInfo.flatMap((slot) => (slot.isGet ? [] : slot.id))
      // A light needs at least two closed places to wander between. With only the hero's place
      // left, or a prize that is already marked as open, the draw ends at once and there is
      // nothing to stop.
      if (closed.length < 2 || !closed.includes(id)) {
        end()
        return () => {}
      }
      this.isRunning = true
      const stop = new Lotus(this.ui).open(id, closed, end)
      // Besides stopping the light, this lowers `isRunning`; left raised, it would keep later
      // draws from touching the petals.
      return () => {
        stop()
        this.isRunning = this.ui.lightImg.visible = false
      }
    }
  }
  /**
   * Closes the draw along with the window, so a prize whose light is still on its way is booked
   * and not lost.
   */
  override onClose() {
    super.onClose()
    this.param.opened.close()
  }
  /**
   * The busy check keeps a second tap from paying twice during a run. The first opening has a
   * price with `num: 0` and so passes an empty list to `pay`; a missing price means that every
   * place is open.
   */
  private onOpenNext() {
    const { price, opened } = this.param
    if (opened.isBusy) return
    if (price) pay(price.num ? [price] : [], () => module.drawInfo(this.param))
    else tip('馈赠结束')
  }
  override draw() {
    const { ui, param: trial } = this
    const { price, board, info } = trial
    if (!board || !info) return
    const told = (left: number) => `剩余时间：<font color='#8DF0B7'>${TimeUtils.format5(left)}</font>`
    countdown(ui.timeLb, info.endTime, told, "剩余时间：<font color='#8DF0B7'>已结束</font>")
    ui.icon1.skin = `newFighterAct/bg/${board.pic}.png`
    // Taken from the first cost and not from `price`, which is undefined once all is open; the
    // player's stock is still shown then.
    const token = trial.row?.presentCost[0]?.id ?? 0
    ui.itemIcon.skin = ui.btnIcon.skin = ImgUrlUtil.getMiddleItemById(token)
    ui.itemNum.text = String(DB.ins.bagDB.getItemNumById(token))
    ui.btn.gray = !price
    // Three cases: no price left, a paid opening with a blank label because `lbBox` shows the
    // cost, and the free one.
    ui.btn.label = !price ? '馈赠结束' : price.num ? '' : '免 费'
    ui.lbBox.visible = !!price?.num
    ui.needNum.text = String(price?.num ?? 0)
    ui.red.visible = trial.checkRed()
    // Stock, price and red dot above are refreshed even during a run; only the places wait, so
    // they don't give away the result.
    if (this.isRunning) return
    for (const { id, item, isGet } of trial.serverInfo) {
      // The hero's place has its own mark and its own box to tap; the other ids pick their petal
      // by name, so id 4 is `item4`.
      if (id === HERO_PLACE) ui.tenGetImg.visible = isGet
      else drawPetal(ui[`item${id as (typeof PETALS)[number]}`], item, isGet)
      const place = id === HERO_PLACE ? ui.heartBox : ui[`item${id as (typeof PETALS)[number]}`]
      place.setClickHandler(() => tellItem(item))
    }
    ui.roleIcon.skin = `newFighterAct/bg/hero_${getFighter(trial.hero)?.modelId}.png`
  }
}

export class NewFighterActGiftView extends prizeWin(GiftLine, {
  title: '活动礼包',
  note: () => '礼包购买后立即发放',
  lines: (trial: NewFighterActDB) => trial.giftInfo,
}) {
  static NAME = 'NewFighterActGiftView'
}
export class NewFighterActTaskView extends prizeWin(TaskLine, {
  title: '每日任务',
  note: () => '每天0点重置任务',
  lines: (trial: NewFighterActDB) => trial.taskInfo,
  // Tasks are requested by this window itself, since their progress comes in a reply apart from
  // the info.
  asks: (trial) => module.getTaskInfo(trial),
}) {
  static NAME = 'NewFighterActTaskView'
}
export class NewFighterActRankWin extends damageRankWin<{ trial: NewFighterActDB; page?: number }>({
  ask: (show, { trial }) => module.getRankList(trial, show),
  best: ({ trial }) => trial.maxDamage,
  places: ({ trial }) => trial.getPlaces(),
  label: '伤害:',
}) {
  static override NAME = 'NewFighterActRankWin'
}

/** What each level of damage brings, day after day. */
export class NewFighterActRewardView extends panel(NewFightActRewardViewUI)<NewFighterActDB> {
  static NAME = 'NewFighterActRewardView'
  /**
   * Below the first level `daily` is undefined: the player's own line stays empty and `noneLb`
   * shows in its place.
   */
  override draw() {
    const { ui, param: trial } = this
    const { levels, daily, maxDamage } = trial
    const short = (damage: number) => StringUtils.numberToShortString(damage)
    ui.list.dataSource = levels.map(({ harmLv: level, need, reward: items }) => ({ level, items, text: `需求伤害：${short(need)}` }))
    ui.noneLb.visible = !daily
    const level = trial.getLvByMax(maxDamage)
    ui.myItem.dataSource = daily ? [{ level, items: daily, text: `我的伤害：${short(maxDamage)}` }] : []
  }
}
