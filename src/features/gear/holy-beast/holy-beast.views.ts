/*
 * Draws the main window of the beast with two of its pages, and the window in which elixirs are
 * used. The pages hold no game state: `draw` reads `holyBeastDB` anew, and taps open other windows
 * or send requests through the module. Both pages share `drawLair` for the skin and the places of
 * spirits. `HolyBeastUpView` keeps just the chosen count, from which the shown total, the price
 * and the request are all taken.
 */
import { getGodBeastDress } from '#battle/battle.tables'
import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { NumberStep } from '#cells/number-step'
import { drawRaise } from '#cells/raise'
import { page, panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { DB, getGodBeastLing, heaped, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { HolyBeastShowTab1UI, HolyBeastShowTab2UI, holyBeastMainViewUI, holyBeastUpViewUI, pictureOf, type Slot } from './holy-beast.layout'
import { getGodBeastLv } from './holy-beast.tables'
import { HolyBeastRedPoint } from './red-points'
import { spiritGains } from './rules'

const { holyBeastDB: db, bagDB } = DB.ins
/**
 * Looked up on use, not on import, so this file can load before the module exists.
 */
const module = () => ModuleMgr.holyBeastModule
const HATCHING = 0
const BEAST = 1

export class HolyBeastMainView extends tabWin(holyBeastMainViewUI, 'beast', [0, 1, 2]) {
  static NAME = 'HolyBeastMainView'
  static ID = PC.HOLY_BEAST
  override init() {
    super.init()
    mvc.on('SHOW_HB_BREAK_EFF', () => this.ui.effBox.ac(new DBPlayer('SS_tp', 1, true)), this)
  }
  override typeFor(param?: unknown) {
    // The type is tested, not the truth of the value, because 0 is a valid tab. Without a number
    // the window opens on hatching if there is something to do there.
    return typeof param === 'number' ? param : HolyBeastRedPoint.checkHatchPoint() ? HATCHING : BEAST
  }
  override turnTo(type: number) {
    super.turnTo(type)
    this.ui.bgImg.skin = `holyBeast/bg/holyBeast_bg${type === HATCHING ? 2 : 1}.jpg`
  }
}

/**
 * The tap keeps the spirit and lock found while drawing, so the entry has to be rebuilt when
 * either changes. A lock goes before a spirit, and an open empty place hands its number to the
 * bag.
 */
const slotOf = (place: number): Slot => {
  const spirit = db.getLingDataBySolt(place)
  const lock = db.lockOf(place)
  return {
    spirit,
    lock,
    red: !!spirit && HolyBeastRedPoint.checkStarUpPoint(spirit.lingId),
    tap() {
      if (lock) tip(`神兽${lock}阶解锁`)
      else if (spirit) mvc.open('HolyBeastTipsView', { itemid: spirit.configId, pid: spirit.lingId })
      else mvc.open('HolyBeastBagView', place)
    },
  }
}
/** The beast in its skin, and the spirits in some places. */
const drawLair = (
  { nameLb, levelLb, iconImg, slots }: InstanceType<typeof HolyBeastShowTab1UI | typeof HolyBeastShowTab2UI>,
  places: number[],
) => {
  // The defaults matter for the second page, which draws even before the server has told about the
  // beast; the first page returns early in that case.
  const { stage = 1, level = 1 } = db.holyBeastInfo ?? {}
  const skin = getGodBeastDress(db.getWearSkin()?.dressId ?? 0)
  nameLb.text = skin?.name ?? ''
  levelLb.text = `${stage}阶${level}级`
  iconImg.skin = pictureOf(skin)
  slots.dataSource = places.map(slotOf)
}

/** The beast itself, and its active spirits. */
export class HolyBeastShowTab1 extends page(HolyBeastShowTab1UI) {
  override draw() {
    const { ui } = this
    const { holyBeastInfo: info, step } = db
    if (!info) return
    drawLair(ui, [1, 2, 3])
    const { checkSkinPoint, checkDanUpPoint, checkSkillUpPoint } = HolyBeastRedPoint
    ui.sides.dataSource = [
      { icon: 'holyBeast_json.skin', name: '皮肤', red: checkSkinPoint(), tap: () => mvc.open('HolyBeastSkinView') },
      { icon: 'holyBeast_json.elixir', name: '升灵', red: checkDanUpPoint(), tap: () => mvc.open('HolyBeastUpView') },
      { icon: 'holyBeast_json.talent', name: '天赋', red: checkSkillUpPoint(), tap: () => mvc.open('HolyBeastSkillTipsView') },
      { icon: 'holyBeast_json.order', name: '技能顺序', tap: () => mvc.open('HolyBeastSkillChangeView') },
    ]
    const now = getGodBeastLv(info.level)?.attr ?? []
    // A stage leaves the attributes alone, so `now` is shown as `next` too; without a `step`, as
    // at the top, there is neither a next row nor a cost. `again` is given for levels alone, and
    // uncalled, so that each repeat can ask for its own price, such as 7000 coins at level 7 and
    // 8000 at level 8.
    drawRaise(ui.raise, {
      of: 'beast',
      now,
      next: step && (step.breaks ? now : (getGodBeastLv(info.level + 1)?.attr ?? [])),
      cost: step?.cost,
      label: step?.breaks ? '突 破' : '升 级',
      // The same request serves a level and a stage.
      send: (done) => module().holyBeastLevelUp(done),
      again: step?.breaks ? undefined : db.levelCost,
      most: db.levelsLeft,
    })
  }
}
/** Its passive spirits, and what all of them give. */
export class HolyBeastShowTab2 extends page(HolyBeastShowTab2UI) {
  override init() {
    super.init()
    this.ui.btnBag.setClickHandler(() => mvc.open('HolyBeastBagView'))
  }
  override draw() {
    const { ui } = this
    drawLair(ui, db.passivePlaces)
    // Resting spirits are in this list too, but `spiritGains` gives nothing for place 0. Place 2
    // counts with `baseAttr`, place 4 with `passivenessAttr`.
    const gains = db.getAllLing().flatMap(({ configId, wearPos }) => {
      const row = getGodBeastLing(configId)
      return row ? spiritGains(row, wearPos) : []
    })
    ui.gains.dataSource = heaped(gains)
    ui.noneLb.visible = !gains.length
  }
}

/** Elixirs, which give all heroes something for good. */
export class HolyBeastUpView extends panel(holyBeastUpViewUI) {
  static NAME = 'HolyBeastUpView'
  override layer = MvcConst.TOP_LAYER
  private count!: NumberStep
  override init() {
    super.init()
    this.count = new NumberStep(this.ui.numberStep)
    this.count.MinNum = 0
    this.count.maxTip = '已达到最大选择数量'
    this.ui.btnGo.setClickHandler(() => this.drink())
  }
  override here() {
    return db.elixir.used
  }
  /** Begins with as many as can be used. */
  override onOpen() {
    const { used, most } = db.elixir
    // Must come before `setValue`, since the starting count reads `MaxNum`. With 1 of 5 used and 9
    // affordable both become 4; with all used the maximum is 1 but the count starts at 0.
    this.limit()
    this.count.setValue(Math.min(this.count.MaxNum, Math.max(most - used, 0)))
    super.onOpen()
  }
  private limit() {
    const { one, used, most } = db.elixir
    // Whole uses that the bag can pay for. Both bounds are at least 1, so one use can still be
    // chosen, and its price seen, when nothing is left or held; `drink` does the refusing.
    const held = Math.floor(bagDB.getItemNumById(one.id) / one.num)
    this.count.MaxNum = Math.min(Math.max(most - used, 1), Math.max(held, 1))
  }
  private get cost() {
    const { one } = db.elixir
    return { ...one, num: one.num * this.count.getValue() }
  }
  override draw() {
    // Repeated here because the bag or the number of uses may have changed since the window
    // opened.
    this.limit()
    const { ui, cost } = this
    const { one, used, most, gains } = db.elixir
    drawItem(ui.item, one)
    ui.gains.dataSource = gains
    ui.nullTips.visible = !gains.length
    ui.lvTips.text = `升灵上限：${used + this.count.getValue()}/${most}`
    new CostItem2(ui.cost).setData([cost])
  }
  private drink() {
    const { cost } = this
    const { used, most } = db.elixir
    const uses = this.count.getValue()
    // A shortage skips this check and is left to `pay`. `Math.max` makes a count of 0 ask about
    // one more use: at 2 of 2 the player hears of the limit, at 1 of 2 that a number must be
    // chosen.
    if (!shortOf([cost]) && used + Math.max(uses, 1) > most) return tip('已达使用上限')
    if (!uses) return tip('请选择次数')
    // Closing waits for the module's callback, so a refused request keeps the window and its
    // count.
    pay([cost], () => module().holyBeastUp(uses, () => this.close()))
  }
}
