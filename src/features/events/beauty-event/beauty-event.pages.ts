/*
 * Draws the four tabs of the main window from the event's store and passes taps on to the module.
 * Each page fills its layout anew in `draw`, so what must outlast a redraw is kept in fields or in
 * the store. The board does more: it lends the module's roll a way to be played, in which the dice
 * window comes first, then the figure hops along its path, and `end` reports its arrival. While a
 * roll is busy, `draw` leaves the figure where it is.
 */
import { StringUtils, TimeUtils } from '#base'
import { getBattleWave, getBeautyBase, getMonsterNew, getNpcNew } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { RoleEntity } from '#battle/scene/game-entity'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { NumberStep } from '#cells/number-step'
import { Ease, Tween } from '#engine/tween'
import { brief } from '#engine/words'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown, figureOf, getFighter, tellItem, tellShort } from '#play'
import { DB, GD } from '#state'
import { HongYanGiftViewUI, HongYanLoginViewUI, HongYanRichViewUI, HongYanViewUI, placeOf } from './beauty-event.layout'
import { GOLDEN, PLAIN, pathTo } from './rules'

/**
 * Read once, when the code loads. This works because the module puts the store into `DB.ins`
 * before it imports the pages on demand.
 */
const db = DB.ins.hongYanDB
const module = () => ModuleMgr.hongYanModule
const her = () => getBeautyBase(db.getMainTab()?.beauty ?? 0)
const portrait = () => `role/newbig/${her()?.icon}.png`

/** She is given what she likes. */
export class HongYanView extends page(HongYanViewUI) {
  private steps!: NumberStep
  /**
   * 0 until the player taps a present; `present` then picks one for him.
   */
  private chosen = 0
  /** What the number was last proposed for: only something new takes it back to the most. */
  private proposed = ''
  override init() {
    super.init()
    this.steps = new NumberStep(this.ui.step)
    this.steps.maxTip = '已达到最大选择数量'
    this.ui.btnGive.setClickHandler(() => this.give())
  }
  /**
   * The tapped present wins, even when none of it is left; otherwise the first one held, otherwise
   * the first of the list. With 0, 3 and 5 held and nothing tapped, it is the second. It is
   * undefined when the event has no presents.
   */
  private get present() {
    const presents = db.getPresents()
    return presents.find(({ id }) => id === this.chosen) ?? presents.find(({ num }) => num > 0) ?? presents[0]
  }
  private give() {
    const { present, steps } = this
    if (!present) return
    // With none held there is nothing to send, so the player is told about the lacking item
    // instead.
    if (present.num) module().requestGive(present.id, steps.getValue())
    else tellShort(present)
  }
  override draw() {
    const { ui, present, steps } = this
    const levels = db.getGiveTabs()
    // Relies on levels sorted by rising favour. With levels at 100 and 300 and a favour of 150,
    // the next is the one at 300. Past the last there is none, and the bar then gets her favour as
    // both value and goal.
    const next = levels.find(({ love }) => love > db.love)
    ui.roleIcon.skin = portrait()
    ui.levelLb.text = String(db.level)
    ui.nameLb.text = next ? `${her()?.name}的好感` : `${her()?.name}已倾心于你`
    drawRate(ui, db.love, next?.love ?? db.love)
    ui.nextList.dataSource = next?.reward ?? []
    ui.presents.dataSource = db.getPresents().map((one) => ({
      ...one,
      selected: one.id === present?.id,
      tap: () => {
        this.chosen = one.id
      },
    }))
    // Giving 2 of 5 turns the key from "7 5" into "7 3", so the limit is set anew; a redraw that
    // changes neither present nor count leaves the player's number alone. The limit is at least 1,
    // even with none held.
    const state = `${present?.id} ${present?.num}`
    if (state !== this.proposed) {
      this.proposed = state
      steps.MaxNum = Math.max(1, present?.num ?? 0)
      steps.setValue(1)
    }
    // Shown when any present is held, not just the selected one.
    ui.btnGive.showPoint = db.checkCanGive()
    ui.sides.dataSource = [
      { icon: 'hongyan_json.rank', name: '排行榜', tap: () => mvc.open('HongYanRankView') },
      { icon: 'hongyan_json.shop', name: '商店', tap: () => mvc.open('HongYanShopView') },
      { icon: 'hongyan_json.give', name: '好感奖励', tap: () => mvc.open('HongYanGiveView') },
    ]
  }
}

/** What each day brings to those who come. */
export class HongYanLoginView extends page(HongYanLoginViewUI) {
  override draw() {
    const { ui } = this
    ui.roleIcon.skin = portrait()
    const days = db.getLoginTabs()
    for (const [i, slot] of [ui.item1, ui.item2, ui.item3, ui.item4, ui.item5].entries()) {
      const day = days[i]
      // Slots without a day are hidden; a sixth day would find no slot.
      slot.visible = !!day
      if (!day) continue
      // The state is taken off the item because the card shows it by its own tick and halo.
      drawItem(slot.itemCell, day.items[0] && { ...day.items[0], state: undefined })
      slot.txtDay.text = `第${StringUtils.numToChn(day.day)}天`
      slot.imgGeted.visible = day.state === 'done'
      slot.imgSelected.visible = day.state === 'take'
      slot.setClickHandler(day.tap)
    }
  }
}

/**
 * Duration of one hop, so a throw of 4 walks four times as long.
 */
const HOP = 500
/** A monster whose head stands for a fight without any. */
const SOMEBODY = 273_484
/**
 * Takes the second number in the first entry of the wave: from "1_30021" it reads 30021. With
 * fewer than two numbers the result is NaN, and SOMEBODY steps in. From the monster it goes on to
 * its npc, the model and the fighter's picture, with "default" at the end.
 */
const headOf = (battle = 0) => {
  const [first = ''] = getBattleWave(battle, 1)?.monShow ?? []
  const monster = Number(first.match(/\d+/g)?.[1]) || SOMEBODY
  return getFighter(Number(getNpcNew(getMonsterNew(monster)?.npcId ?? 0)?.model))?.rid ?? 'default'
}
/** The board: dice lead the player's figure round it, to finds and to fights. */
export class HongYanRichView extends page(HongYanRichViewUI) {
  private readonly figure = new RoleEntity()
  override init() {
    super.init()
    const { ui, figure } = this
    const { sex, equipId: fashion } = DB.ins.playerInfo
    figure.scal = 1
    figure.showShadow(false)
    figure.setEntityInfo({ key: figureOf({ fashion, sex }).model, isUI: true })
    ui.figureBox.addChild(figure)
    ui.btn1.setClickHandler(() => this.throw(GOLDEN))
    ui.btn2.setClickHandler(() => this.throw(PLAIN))
    ui.btnAdd1.setClickHandler(() => module().buyDice(GOLDEN))
    ui.btnAdd2.setClickHandler(() => module().buyDice(PLAIN))
  }
  override onTabOpen() {
    super.onTabOpen()
    // The roll belongs to the module and outlives this page, so it is handed the page's way of
    // playing at each opening and closed again in `onTabClose`.
    module().roll.play = (rolled, end) => this.walk(rolled, end)
    const [fight] = DB.ins.battleDB.getBattleCacheDataList(BattleType.HONGYAN_RICH)
    if (fight) mvc.open('BattleMainView', { msg: fight, isBossWarn: false }) // it was left before its end
  }
  override onTabClose() {
    super.onTabClose()
    module().roll.close()
  }
  /**
   * The order matters: a fight still to be won comes before any new roll, and a missing die leads
   * to buying one. Only then does a golden die ask for its face, while a plain one rolls at once.
   */
  private throw(type: number) {
    if (module().roll.isBusy) return
    if (db.richNeedBattle) module().toFight()
    else if (!(type === GOLDEN ? db.goldRemainNum : db.normalRemainNum)) module().buyDice(type)
    else if (type === GOLDEN) mvc.open('HongYanSelectPointView')
    else module().requestRoll(PLAIN)
  }

  /** The dice falls, then the figure hops from grid to grid. Returns what ends it at once. */
  private walk({ type, num, grid }: Reply<'HONG_YAN_RICH_ROLL'>, end: () => void) {
    const { roleBox } = this.ui
    const path = pathTo(grid, num)
    // Calls itself at the end of each tween until the path is empty. Grids count from 1, so a
    // falsy `next` can only mean that nothing is left.
    const hop = () => {
      const next = path.shift()
      if (!next) return end()
      const { x, y } = placeOf(next)
      // Going up shows RIGHT_UP, going right RIGHT_DOWN, and both going down and going left
      // LEFT_DOWN. From grid 5 to 6 x grows from 440 to 550, hence RIGHT_DOWN; from 6 to 7 only y
      // grows, hence LEFT_DOWN.
      this.figure.changeActionAndDirection(GD.Run, y < roleBox.y ? GD.RIGHT_UP : x > roleBox.x ? GD.RIGHT_DOWN : GD.LEFT_DOWN)
      Tween.get(roleBox).to({ x, y }, HOP, Ease.sine.inOut).call(hop)
    }
    db.isPlayAniing = true
    mvc.once('HONGYAN_RICH_DICE_RESULT_CLOSE', hop, this)
    mvc.open('HongYanDiceResultView', { type, num })
    return () => {
      db.isPlayAniing = false
      // Removed before the window is closed, so that closing it here can't set the figure walking.
      mvc.off('HONGYAN_RICH_DICE_RESULT_CLOSE', hop, this)
      mvc.closeView('HongYanDiceResultView')
      Tween.removeTweens(roleBox)
    }
  }
  private stand() {
    const { x, y } = placeOf(db.richCurPos)
    this.ui.roleBox.position.set(x, y)
    this.figure.changeActionAndDirection(GD.Idle, GD.ES)
  }
  override draw() {
    const { ui } = this
    ui.roleIcon.skin = portrait()
    for (const { id, reward, battle } of db.getGrids()) {
      const slot = ui[`grid${id}`]
      // The table may list a grid for which the layout has no slot.
      if (!slot) continue
      const [find] = reward
      slot.itemBox.visible = !battle
      slot.headBox.visible = !!battle
      slot.bg.skin = battle ? 'hongyan_json.gridFight' : 'hongyan_json.grid'
      slot.iconHead.skin = battle ? `item/head/${headOf(battle)}.png` : ''
      // Both at once: a fight already won turns grey and gets its tick.
      slot.iconHead.gray = slot.beaten.visible = !!battle && !db.isFight(id)
      slot.imgItem.skin = ImgUrlUtil.getMiddleItemById(find?.id)
      slot.numLabel.text = find ? brief(find.num) : ''
      slot.setClickHandler(() => {
        if (battle) mvc.open('GetRewardView1', { list: reward, state: -1, tips: '击败守将可获得' })
        else if (find) tellItem(find)
      })
    }
    ui.txtNum1.text = `拥有：${db.goldRemainNum}`
    ui.txtNum2.text = `${db.normalRemainNum}/${db.mostStored}`
    countdown(ui.txtTime, db.isFull ? 0 : db.richRefreshTime, (left) => `${TimeUtils.format4(left)}后恢复一枚玲珑骰`)
    // Written after the countdown, so that this text is the one that remains.
    if (db.isFull) ui.txtTime.text = '存储数量已满'
    const { isBusy } = module().roll
    ui.btn1.gray = ui.btn2.gray = isBusy
    // During a roll the figure belongs to `walk`; standing it on the stored grid would tear it off
    // its path.
    if (!isBusy) this.stand()
  }
}

export class HongYanGiftView extends page(HongYanGiftViewUI) {
  override draw() {
    // The currency is the same for the whole event, but each cell draws its own icon and so needs
    // it in its row.
    this.ui.list.dataSource = db.getGiftTabs().map((gift) => ({ ...gift, coin: db.giftCostId }))
  }
}
