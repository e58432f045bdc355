/*
 * Runs the workshop's pages, where pendants are combined, recast, refined or customised, and the
 * windows in which the player picks something for them. The pages for a single pendant share
 * `Bench`: its `draw` lists the pendants that fit, hides the optional controls and hands the
 * chosen pendant to `show`. Locks and choices live in the page until a button sends them through
 * `work()`; picking windows return theirs by the `done` in their parameter. `db().onBench` carries
 * a pendant's id into a page and is used up when the tab opens.
 */
import { App } from '#base'
import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { TouchEvent } from '#engine/touch'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, Picks, pay } from '#play'
import { ask, DB, factorText, getTreasureQuality, getTreasureSkill, type Item, PreciousDataVo, tip } from '#state'
import type { AttrLine, Mark, SkillLine } from './entries.layout'
import { attrOf, drawPendant, gradeOfShare, isCustomisable, isRecastable } from './pendants.store'
import { getTreasureRefine, getTreasureWash } from './pendants.tables'
import { type Entry, luckLimit, rangeOf, valueIn, WHOLE } from './rules'
import { tellPendantSkill } from './skills'
import { AttrPickUI, BenchUI, BlessingUI, CombineUI, RareSkillsUI, SkillPickUI } from './workshop.layout'

const FACTOR = { luck: 24_001, blessing: 24_002, blessings: 24_003, locks: 24_004 }
const HELP = { combine: 52_705, recast: 52_704, custom: 52_706 }
/**
 * Empty text and text that is no number both give 0, and a threshold of 0 is met by any value from
 * 0 up.
 */
const number = (factor: number) => Number(factorText(factor)) || 0
const idOf = ({ vo }: PreciousDataVo) => vo!.treasureId
/**
 * Best first: higher quality, then more points, then the lower item id. Each `||` goes on only
 * when the two are equal so far, so qualities 50 and 60 settle it at once, with 60 in front.
 */
const byWorth = (a: PreciousDataVo, b: PreciousDataVo) => b.etab!.quality - a.etab!.quality || b.point - a.point || a.itemId - b.itemId
const lockMark = (isLocked: boolean, tap: () => void): Mark => ({ skin: `precious_json.precious_lock${isLocked ? 1 : 2}`, tap })
/**
 * A function, so that the store is looked up at the time of use and not while modules are still
 * loading.
 */
const db = () => DB.ins.preciousDB
const work = () => ModuleMgr.preciousModule

const FIVE = 5
/**
 * A worn pendant would vanish from its hero, and one without `newId` has nothing to become.
 */
const canCombine = ({ vo, etab }: PreciousDataVo) => !vo!.wear && !!etab!.newId
/** Five equal pendants become a better one, which may keep the skills of one of them. */
export class PreciousSubPage1 extends page(CombineUI) {
  /**
   * The item id that the first pendant sets for the others; 0 lets in any kind.
   */
  private item = 0
  /**
   * Id of the pendant whose skills are kept, 0 for none.
   */
  private kept = 0
  /**
   * `fits` reads `this.item` when it is asked, so that has to be set before a pendant is toggled.
   */
  private readonly picks = new Picks<PreciousDataVo>(
    [{ num: FIVE, fits: ({ itemId }) => itemId === this.item }],
    () => db().getAll().filter(canCombine),
    idOf,
  )
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP.combine))
    this.ui.btnLuck.setClickHandler(() => mvc.open('PreciousCombineLuckView'))
    this.ui.btnGo.setClickHandler(() => this.combine())
  }
  override onTabOpen() {
    this.item = this.kept = 0
    const first = DB.ins.bagDB.getPreciousByMid(db().onBench)
    // Used up here, so that the next opening doesn't bring the same pendant again.
    db().onBench = 0
    if (first && canCombine(first)) this.toggle(first)
    super.onTabOpen()
  }
  private toggle(pendant: PreciousDataVo) {
    // Only the first pendant sets the kind; with it still 0, `fits` would turn that pendant away.
    this.item ||= pendant.itemId
    this.picks.toggle(0, pendant)
  }
  override draw() {
    const { ui, picks } = this
    const chosen = picks.of(0)
    // Once the last pendant is taken out, every kind may come in again.
    if (!chosen.length) this.item = 0
    const { newId = 0, consumeH = [] } = getTreasureQuality(this.item) ?? {}
    const isFull = chosen.length === FIVE
    // The lock holds only while the ring is full and its pendant lies in it. Taking out any of the
    // five drops it, and with it the extra cost.
    if (!isFull || !chosen.some((one) => idOf(one) === this.kept)) this.kept = 0
    for (const n of [1, 2, 3, 4, 5] as const) {
      const slot = ui[`slot${n}`]
      const pendant = chosen[n - 1]
      drawPendant(slot.item, pendant)
      slot.lockImg.visible = !!pendant && isFull && consumeH.length > 0
      if (!pendant) continue
      const id = idOf(pendant)
      // Only the skin of the mark is wanted here; the tap is bound to the image itself just below.
      slot.lockImg.skin = lockMark(id === this.kept, () => {}).skin
      slot.lockImg.setClickHandler(() => {
        // A second tap on the kept pendant gives it free, a tap on another moves the lock there.
        this.kept = id === this.kept ? 0 : id
        this.draw()
      })
    }
    drawItem(ui.product, newId ? new PreciousDataVo(newId) : undefined)
    drawRate(ui, db().blessing, number(FACTOR.blessing))
    ui.btnLuck.showPoint = db().blessing >= number(FACTOR.blessing)
    const all = db().getAll().filter(canCombine).sort(byWorth)
    ui.list.dataSource = all.map((pendant) => ({
      pendant,
      isChosen: chosen.includes(pendant),
      isBarred: !!this.item && pendant.itemId !== this.item,
      // Barred rows can still be tapped, so the kind is checked again and the reason told.
      tap: () => {
        if (this.item && pendant.itemId !== this.item) return tip('品质不符')
        this.toggle(pendant)
        this.draw()
      },
    }))
    ui.none.visible = !all.length
    ui.none.txtTips.text = '暂无可合成的玉佩'
    ui.tipsLb.text = this.kept ? '' : isFull && consumeH.length ? '锁定一枚玉佩，可保留它的技能' : '放入五枚相同的玉佩'
    // Combining takes nothing beyond the five pendants unless the skills of one are kept.
    new CostItem2(ui.cost).setData(this.kept ? consumeH : [])
    ui.btnGo.showPoint = isFull
  }
  private combine() {
    const chosen = this.picks.of(0)
    if (chosen.length < FIVE) return tip('放入五枚相同的玉佩')
    const cost = this.kept ? (getTreasureQuality(this.item)?.consumeH ?? []) : []
    // A `kept` of 0 goes along as it is, paired with an empty cost.
    pay(cost, () => work().combine(chosen.map(idOf), this.kept))
  }
}

/** A page on which one pendant is worked on. */
abstract class Bench extends page(BenchUI) {
  protected id = 0
  /**
   * Handed to `filter` as a bare function in `draw`, so an implementation can't rely on `this`.
   */
  abstract fits(pendant: PreciousDataVo): boolean
  abstract show(pendant: PreciousDataVo): void
  /** Another pendant, or none: whatever was locked or chosen was meant for the last one. */
  protected clear() {}
  override onTabOpen() {
    this.choose(db().onBench)
    db().onBench = 0
    super.onTabOpen()
  }
  protected choose(id: number) {
    // The id goes first, because `clear` may already ask for data of the new pendant.
    this.id = id
    this.clear()
  }
  override draw() {
    const { ui } = this
    const all = db().getAll().filter(this.fits).sort(byWorth)
    // Sought among those that still fit: a pendant that is gone or has outgrown this page is no
    // longer found, and the page shows that none is chosen.
    const pendant = all.find((one) => idOf(one) === this.id)
    ui.list.dataSource = all.map((one) => ({
      pendant: one,
      isChosen: one === pendant,
      tap: () => {
        // Tapping the chosen pendant again must not lose its locks or choices, so it is only drawn
        // anew.
        if (one !== pendant) this.choose(idOf(one))
        this.draw()
      },
    }))
    ui.sides.visible = ui.cost.visible = ui.btnGo.visible = !!pendant
    ui.nonBox.visible = !pendant
    ui.nonBox.txtTips.text = '主公，您还未选择玉佩。'
    // Hidden before `show` runs, so a page turns on only what it uses and needn't hide the rest.
    ui.luckBox.visible = ui.btnRare.visible = ui.btnSave.visible = false
    if (pendant) this.show(pendant)
  }
  protected price(cost: readonly Item[]) {
    new CostItem2(this.ui.cost).setData(cost)
  }
}

/** An entry that has been replaced can't stay locked: it would be paid for, and refused. */
const there = (keys: number[], entries: readonly { key: number }[]) => keys.filter((key) => entries.some((entry) => entry.key === key))
/**
 * Gives a new array and leaves the old one alone: [3, 5] with 5 becomes [3], [3] with 5 becomes
 * [3, 5].
 */
const toggled = (keys: number[], key: number) => (keys.includes(key) ? keys.filter((one) => one !== key) : [...keys, key])
/** Rolls a pendant's attributes and skills anew. The result waits until it is kept. */
export class PreciousSubPage2 extends Bench {
  private attrs: number[] = []
  private skills: number[] = []
  override fits = isRecastable
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP.recast))
  }
  protected override clear() {
    this.attrs = []
    this.skills = []
    // Luck is kept for each pendant by its id, so it is asked for whenever another one is chosen.
    if (this.id) work().askLuck(this.id)
  }
  override show(pendant: PreciousDataVo) {
    const { ui, id } = this
    const { attr, skill, unselectedAttr: newAttr, unselectedSkill: newSkill } = pendant.vo!
    const { quality, costR = [], costRH = [], wishSkill = 0 } = pendant.etab!
    // Pruned before anything else, since the number of locks, the marks, the price and the request
    // all rest on these arrays.
    this.attrs = there(this.attrs, attr)
    this.skills = there(this.skills, skill)
    const locks = this.attrs.length + this.skills.length
    // Not everything may be locked. With 4 attributes and 2 skills a fifth lock is still allowed
    // (5 > 4), a sixth isn't (5 > 5 fails).
    const mayLock = quality >= number(FACTOR.locks) && attr.length + skill.length - 1 > locks
    // `turn` writes the new array back to its field, as `toggled` doesn't change the one it gets.
    // Entries already locked have a mark even at the limit, so that they can be released.
    const markOf = (keys: number[], key: number, turn: (keys: number[]) => void) =>
      keys.includes(key) || mayLock
        ? lockMark(keys.includes(key), () => {
            turn(toggled(keys, key))
            this.draw()
          })
        : undefined
    ui.nowLb.text = '当 前'
    ui.nextLb.text = '重铸后'
    ui.attrList1.dataSource = attr.map((entry): AttrLine => {
      const mark = markOf(this.attrs, entry.key, (keys) => {
        this.attrs = keys
      })
      return { attr: attrOf(pendant, entry), mark }
    })
    ui.skillList1.dataSource = skill.map(({ key, value }): SkillLine => {
      const mark = markOf(this.skills, key, (keys) => {
        this.skills = keys
      })
      return { skill: value, mark }
    })
    const isWaiting = newAttr.length > 0
    ui.attrList2.dataSource = attr.map((entry): AttrLine => {
      // While a result waits, it is matched by place. Before that a locked entry is shown as it
      // is, since it will stay, and the others get the hint.
      const result = isWaiting ? newAttr.find(({ build }) => build === entry.build) : this.attrs.includes(entry.key) && entry
      return result ? { attr: attrOf(pendant, result) } : { hint: '随机属性及属性值' }
    })
    // What has kept its key keeps its place; the others fill the rest.
    const others = newSkill.filter(({ key }) => !skill.some((one) => one.key === key))
    ui.skillList2.dataSource = skill.map((one): SkillLine => {
      // For skills 4, 5 and a result of 9, 5, the first place gets 9 by `shift` and the second
      // finds its own 5.
      const result = isWaiting ? (newSkill.find(({ key }) => key === one.key) ?? others.shift()) : this.skills.includes(one.key) && one
      return result ? { skill: result.value } : { name: '随机技能' }
    })

    // By a text of "50:10,60:20", quality 40 gives 0 and hides the luck, 60 gives 20, and the
    // unlisted 70 gives 1.
    const limit = luckLimit(factorText(FACTOR.luck), quality)
    // Luck that isn't known yet counts as 0, so it can't make a recast lucky.
    const luck = db().luck.get(id) ?? 0
    ui.luckBox.visible = limit > 0
    if (limit) drawRate(ui, luck, limit)
    const rare = Object.values(getTreasureWash(wishSkill)?.souId ?? {}).map(({ skillId = 0 }) => skillId)
    ui.btnRare.visible = rare.length > 0
    ui.btnRare.setClickHandler(() => mvc.open('PreciousAdvanceSkillView', rare))
    // The extra cost is taken once for each lock, be it on an attribute or a skill: 2 of an item
    // become 6 with three locks.
    const cost = [...costR, ...(locks ? costRH.map((one) => ({ ...one, num: one.num * locks })) : [])]
    this.price(cost)
    ui.btnGo.label = locks ? '高级重铸' : '重 铸'
    // The locks are read when it is sent, not when the page was drawn.
    const send = (wished: number[] = []) => work().recast(id, this.attrs, this.skills, wished)
    // All of these must hold: luck counts for this quality, it has reached the limit, there are
    // rare skills to wish for, and no skill is locked.
    const isLucky = limit > 0 && luck >= limit && rare.length > 0 && !this.skills.length
    const wish = () =>
      mvc.open('PreciousWishView', {
        title: '幸运重铸',
        tips: '此次重铸必从下面3个中随机（长按可查看技能信息）',
        label: '开始重铸',
        skills: rare,
        num: 3,
        // The window deals in skills, the request in the keys of `souId`. `rare` follows the order
        // of those keys, so the index of a skill finds its key; where two keys have the same
        // skill, the first is taken.
        done: (chosen) => send(chosen.map((one) => Number(Object.keys(getTreasureWash(wishSkill)!.souId)[rare.indexOf(one)]))),
      })
    ui.btnGo.setClickHandler(() =>
      pay(cost, () => (isLucky ? wish() : send()), isWaiting ? { ask: '是否重置重铸的属性及技能？', once: 'recast' } : {}),
    )
    ui.btnSave.visible = isWaiting
    // Asks first, because keeping the result gives up the present entries.
    ui.btnSave.setClickHandler(() => ask('是否确认保存重铸后的属性及技能？', { once: 'keep recast', yes: () => work().keep(id) }))
  }
}

/** Makes the best pendants still better: all that they give is doubled. */
export class PreciousSubPage3 extends Bench {
  override fits = ({ itemId }: PreciousDataVo) => !!getTreasureRefine(itemId)
  override show(pendant: PreciousDataVo) {
    const { ui, id } = this
    // There is a row for sure: `fits` lets in only pendants that have one.
    const { next, cost } = getTreasureRefine(pendant.itemId)!
    const { attr, skill, refineAttrValue } = pendant.vo!
    // A second pendant made for the preview, under the next item id and with one more share of
    // `WHOLE`. It is built from copies, so the stored data stays as it is.
    const better = new PreciousDataVo({ ...pendant.vo!, itemId: next, refineAttrValue: [...refineAttrValue, WHOLE] })
    ui.nowLb.text = pendant.name
    ui.nextLb.text = better.name
    ui.attrList1.dataSource = attr.map((entry) => ({ attr: attrOf(pendant, entry) }))
    ui.attrList2.dataSource = attr.map((entry) => ({ attr: attrOf(better, entry) }))
    ui.skillList1.dataSource = ui.skillList2.dataSource = skill.map(({ value }) => ({ skill: value }))
    this.price(cost)
    ui.btnGo.label = '精 炼'
    ui.btnGo.setClickHandler(() => pay(cost, () => work().refine(id)))
  }
  override draw() {
    super.draw()
    // Has to follow `super.draw()`, which runs the rest of the page; refining has no help text to
    // open.
    this.ui.btnHelp.visible = false
  }
}

/** What a choice gives at its best. */
const bestOf = (wash: number, pendant: PreciousDataVo): AttrLine['attr'] => {
  const { attr = 0, souId } = getTreasureWash(wash)!
  // The upper end of the first roll's range, or the full range where none is given.
  const top = Object.values(souId)[0]?.attrRange?.[1] ?? WHOLE
  const range = rangeOf(pendant.etab, attr)
  // The grade goes by the share reached and not by the value: a `top` of 8000 is judged as 0.8.
  return { id: attr, value: valueIn(range, top), most: range.max, quality: gradeOfShare(top / WHOLE) }
}
/** Lets the player say what attributes and skills become; the rest is rolled. */
export class PreciousSubPage4 extends Bench {
  /** By the key of an entry: the row that rolls it, or the skill. */
  private attrs = new Map<number, number>()
  /**
   * Holds skill ids, while `attrs` holds ids of wash rows. Both are emptied when another pendant
   * comes, as their keys belong to one pendant.
   */
  private skills = new Map<number, number>()
  override fits = isCustomisable
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP.custom))
  }
  protected override clear() {
    this.attrs.clear()
    this.skills.clear()
  }
  /**
   * A missing choice or 0 removes the entry. So neither map holds an empty choice, and their sizes
   * can be used to count what has to be paid.
   */
  private set(choices: Map<number, number>, key: number, choice = 0) {
    if (choice) choices.set(key, choice)
    else choices.delete(key)
    this.draw()
  }
  override show(pendant: PreciousDataVo) {
    const { ui, id, attrs, skills } = this
    const { attr, skill } = pendant.vo!
    const { madeA1 = [], madeA2 = [], madeA3 = [], madeS1 = [], madeS2 = [], costA = [] } = pendant.etab!
    ui.nowLb.text = '当 前'
    ui.nextLb.text = '定制后'
    ui.attrList1.dataSource = attr.map((entry) => ({ attr: attrOf(pendant, entry) }))
    ui.skillList1.dataSource = skill.map(({ value }) => ({ skill: value }))
    // Calls `set` without a choice, which takes the entry out and draws the page again.
    const drop = (choices: Map<number, number>, key: number): Mark => ({
      skin: 'common_json.btn_close3',
      tap: () => this.set(choices, key),
    })
    ui.attrList2.dataSource = attr.map(({ key, build }: Entry): AttrLine => {
      const chosen = attrs.get(key)
      if (chosen) return { attr: bestOf(chosen, pendant), mark: drop(attrs, key) }
      // The place decides which list applies: build 1 has `madeA1`, build 2 `madeA2`, and any
      // other build `madeA3`.
      const washes = ({ 1: madeA1, 2: madeA2 }[build] ?? madeA3).map(({ num }) => num)
      // Attributes that this pendant lacks in its range, or has there with a maximum of 0, aren't
      // offered.
      const options = washes.filter((wash) => pendant.etab!.range.some(({ id, max }) => max && id === getTreasureWash(wash)?.attr))
      const done = (wash?: number) => this.set(attrs, key, wash)
      const tap = () =>
        mvc.open('PreciousCustomAttrView', { options: options.map((wash) => ({ wash, attr: bestOf(wash, pendant)! })), done })
      return { hint: '请选择定制属性', mark: { skin: 'common_json.btn_add', tap } }
    })
    // The first skill is chosen from `madeS1`, those after it from `madeS2`. Skills chosen for
    // other places go along as `taken`, so that the window can refuse them and their kin.
    ui.skillList2.dataSource = skill.map(({ key }, i): SkillLine => {
      const chosen = skills.get(key)
      if (chosen) return { skill: chosen, mark: drop(skills, key) }
      const tap = () =>
        mvc.open('PreciousWishView', {
          title: '技能定制',
          tips: '长按可查看技能信息',
          label: '确 定',
          skills: i ? madeS2 : madeS1,
          num: 1,
          taken: [...skills.values()],
          // An empty choice leaves `one` undefined, which `set` takes as none.
          done: ([one]) => this.set(skills, key, one),
        })
      return { name: '随机技能', text: '点击选择技能', icon: 'common_json.plus', tap }
    })
    const count = attrs.size + skills.size
    // Paid by the number of choices: two attributes and one skill make 3, so an item of 5 costs
    // 15.
    const cost = count ? costA.map((one) => ({ ...one, num: one.num * count })) : []
    this.price(cost)
    ui.btnGo.label = '定 制'
    ui.btnGo.disabled = !count
    ui.btnGo.setClickHandler(() => {
      // Follows the order of `attrs.keys()`, so the builds pair up with the choices by position.
      const builds = [...attrs.keys()].map((key) => attr.find((entry) => entry.key === key)!.build)
      // The choices are cleared by the callback that goes with the request, not when the button is
      // tapped, so they are still there if the player declines to pay.
      pay(cost, () => work().customise(id, { attrs, builds, skills }, () => this.clear()), { ask: '未定制的属性及技能将重铸一次' })
    })
  }
}

const LONG = 1000
/** So many skills out of those that are offered. */
export class PreciousWishView extends panel(SkillPickUI)<SkillChoice> {
  static NAME = 'PreciousWishView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  private chosen: number[] = []
  private timer = -1
  /** The finger has stayed so long that the skill was told: letting go chooses nothing. */
  private isTold = false
  override init() {
    super.init()
    const { list, btnGo } = this.ui
    list.touchHandler = ({ type }, index) => {
      // Any new touch event ends the countdown, so only a press without a further event lasts long
      // enough to tell the skill.
      App.timer.clearTimer(this.timer)
      if (type !== TouchEvent.TOUCH_BEGIN) return
      // Reset at the next press and not on release, because the click that ends a long press must
      // still find it set.
      this.isTold = false
      this.timer = App.timer.doOnce(LONG, () => {
        this.isTold = true
        tellPendantSkill(list.dataSource[index]!.skill)
      })
    }
    list.clickHandler = (index) => this.toggle(list.dataSource[index]!)
    btnGo.setClickHandler(() => {
      const { num, done } = this.param
      // Here `num` is both the most and the least: the button waits until exactly so many are
      // chosen.
      if (this.chosen.length < num) return tip(`必须选择${num}个技能`)
      this.close()
      done(this.chosen)
    })
  }
  private toggle({ skill, isTaken }: { skill: number; isTaken: boolean }) {
    const { num } = this.param
    if (this.isTold) return
    if (isTaken) return tip('该技能已被选择')
    // A full choice ignores further skills, except where one is wanted: there the new one replaces
    // the old.
    if (this.chosen.includes(skill) || this.chosen.length < num) this.chosen = toggled(this.chosen, skill)
    else if (num === 1) this.chosen = [skill]
    this.draw()
  }
  override onOpen(param: SkillChoice) {
    // Emptied before the new parameter comes in, or skills from the last opening could be handed
    // to another caller.
    this.chosen = []
    super.onOpen(param)
  }
  override draw() {
    const { ui, chosen } = this
    const { title, tips, label, skills, taken = [] } = this.param
    ui.titleLabel.text = title
    ui.tips.text = tips
    ui.btnGo.label = label
    ui.list.dataSource = skills.map((skill) => ({
      skill,
      isChosen: chosen.includes(skill),
      isTaken: taken.some((one) => getTreasureSkill(one)?.linkId.includes(skill)), // of one kind only the best would count
    }))
  }
  override onClose() {
    super.onClose()
    // A countdown left running would tell a skill after the window has closed.
    App.timer.clearTimer(this.timer)
  }
}
export interface SkillChoice {
  title: string
  tips: string
  label: string
  skills: readonly number[]
  num: number
  /** Chosen for other places. */
  taken?: readonly number[]
  done: (chosen: number[]) => void
}

export interface AttrChoice {
  /**
   * Each option brings its best values ready made, so this window needs to know nothing of the
   * pendant.
   */
  options: { wash: number; attr: NonNullable<AttrLine['attr']> }[]
  done: (wash?: number) => void
}
export class PreciousCustomAttrView extends panel(AttrPickUI)<AttrChoice> {
  static NAME = 'PreciousCustomAttrView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  /**
   * The chosen wash row; 0 means none.
   */
  private chosen = 0
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      this.close()
      // Confirming without a choice hands over 0, which the customising page takes as no choice
      // for that entry.
      this.param.done(this.chosen)
    })
  }
  override onOpen(param: AttrChoice) {
    this.chosen = 0
    super.onOpen(param)
  }
  override draw() {
    this.ui.list.dataSource = this.param.options.map(({ wash, attr }) => {
      const isChosen = wash === this.chosen
      const tap = () => {
        // One number holds the choice, so picking another option drops the one before, and a
        // second tap on the same gives none.
        this.chosen = isChosen ? 0 : wash
        this.draw()
      }
      return { attr, mark: { skin: isChosen ? 'common_json.gou' : 'common_json.btn_add' }, tap }
    })
  }
}

export class PreciousAdvanceSkillView extends panel(RareSkillsUI)<readonly number[]> {
  static NAME = 'PreciousAdvanceSkillView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override draw() {
    // The list wants objects with a `skill`, while the parameter is bare ids.
    this.ui.list.dataSource = this.param.map((skill) => ({ skill }))
  }
}

/** What combining brings besides. */
export class PreciousCombineLuckView extends panel(BlessingUI) {
  static NAME = 'PreciousCombineLuckView'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => work().claimBlessing())
  }
  override draw() {
    const { ui } = this
    const { blessing } = db()
    const need = number(FACTOR.blessing)
    ui.tips.text = `祝福值达到${need}点可领取`
    ui.tips2.text = `当前祝福值：${blessing}`
    // The rewards stand in one text, parted by semicolons.
    ui.list.dataSource = GlobalFuc.showReward(factorText(FACTOR.blessings).split(';'), false)
    // Reaching the number exactly is enough. The point on the combining page goes by the same
    // threshold, so it shows when this button can be pressed.
    ui.getBtn.disabled = blessing < need
    ui.getBtn.label = blessing < need ? '未达成' : '领 取'
  }
}
