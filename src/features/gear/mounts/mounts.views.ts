/*
 * Fills the windows in which mounts are looked at, won, raised, starred, collected in sets and
 * begun anew. Most windows are handed a `HorseVo` as their `param`, the very record that the store
 * keeps, and read its getters afresh with each `draw`. They change no record themselves: buttons
 * send requests through `ModuleMgr.horseModule`, and what comes of them is seen once the store has
 * taken the news. The main window leads to `HorseSecondView`, and from there the windows for
 * skill, talents and rebirth open with the same mount.
 */
import { drawSkill } from '#cells/cards'
import { portray } from '#cells/hero-stage'
import { NumberStep } from '#cells/number-step'
import { drawRaise } from '#cells/raise'
import { drawStars } from '#cells/stars'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, goal, pay, spots } from '#play'
import { set } from '#set'
import { AttributeUtils, asItems, attrRows, DB, factorText, getItemNew, type Item, Str2Object } from '#state'
import { celebration } from '#windows/celebration'
import { HorseAttrUtils } from './attributes'
import {
  HorseBackViewUI,
  HorseFetterAttrViewUI,
  HorseInfoView2UI,
  HorseMainViewUI,
  HorseSecondViewUI,
  HorseSkillTipsViewUI,
  HorseStarUpViewUI,
  HorseTab3ViewUI,
  HorseTalentViewUI,
  section,
} from './mounts.layout'
import { fodder, type HorseVo } from './mounts.store'
import { horseFetterRows } from './mounts.tables'
import { HorseRedPoint } from './red-points'
import { drawMount } from './riding.layout'
import { WAITS } from './rules'

/**
 * The controls that the stable and the raising window have in common, so that one function can
 * fill either.
 */
type About = Pick<InstanceType<typeof HorseSecondViewUI>, 'bgImg' | 'txtName' | 'roleImg' | 'levelLab' | 'starBox' | 'btnFetter'>
/** A mount on the ground of the stable. */
const drawAbout = (ui: About, { tab, star, level, vo }: HorseVo) => {
  ui.txtName.text = tab.name
  portray(ui.roleImg, `horse/big/${tab.card}.png`)
  ui.levelLab.text = vo ? `等级：${level}` : '未激活'
  drawStars(ui.starBox, star)
  ui.btnFetter.showPoint = HorseRedPoint.checkFetterRedPoint()
  ui.btnFetter.setClickHandler(() => mvc.open('HorseTab3View'))
}
/** All mounts there are, the player's first. */
export class HorseMainView extends panel(HorseMainViewUI) {
  static NAME = 'HorseMainView'
  override draw() {
    const { ui } = this
    const { horseDB: db } = DB.ins
    const mine = db.getHorseVos()
    const none = { words: '背包空空如也，前往【添宝阁】获取', tap: () => spots.open('hunt/mounts') }
    ui.cardList.dataSource = [...section('已激活', mine, none), ...section('未激活', db.getHorseTempByQua(0, true))]
    // Without a mount of his own the player sees the first of those he could win, which puts one
    // that can be had now in front. Only an empty table leaves the ground undrawn.
    const first = mine[0] ?? db.getHorseTempByQua(0, true)[0]
    if (!first) return
    drawAbout(ui, first)
    ui.roleImg.setClickHandler(() => mvc.open('HorseSecondView', first))
  }
}

/**
 * Each tier is copied with the mount's level beside it, so that a cell can compare it with
 * `needLv` without knowing the mount. The table's rows stay as they are. For a mount that isn't
 * his the level is 0.
 */
const talentsOf = ({ talents, level }: HorseVo) => Object.values(talents).map((talent) => ({ ...talent, curLevel: level }))
/**
 * The places of the two tabs. The list of red points in `draw` has to keep the same order.
 */
const LEVEL = 0
const STAR = 1
/** One mount is raised, or won. */
export class HorseSecondView extends panel(HorseSecondViewUI)<HorseVo> {
  static NAME = 'HorseSecondView'
  /** In the order in which they stood when it opened: who grows doesn't jump. */
  private mounts: HorseVo[] = []
  /**
   * Made once in `init` and kept, since it holds the amount that the player has set between one
   * draw and the next.
   */
  private step!: NumberStep
  /** For which mount and experience the amount was proposed. */
  private proposed = ''
  override init() {
    super.init()
    const { list, btnInfo, btnTalent, rebornBtn, step } = this.ui
    this.step = new NumberStep(step)
    // The index counts in `mounts`, not in the store's present order, so the list's data and this
    // array must stay the same.
    list.clickHandler = (index: number) => {
      this.param = this.mounts[index]!
    }
    btnInfo.setClickHandler(() => mvc.open('HorseSkillTipsView', this.param))
    btnTalent.setClickHandler(() => mvc.open('HorseTalentView', this.param))
    rebornBtn.setClickHandler(() => mvc.open('HorseBackView', this.param))
  }
  override onOpen(mount: HorseVo) {
    const { horseDB: db } = DB.ins
    this.param = mount
    // His own come first, then the others. The array holds the store's own records, so levels and
    // stars stay current while the order is frozen. Sorting again in `draw` would move a mount
    // away from under the player's finger as soon as it gained a level.
    this.mounts = [...db.getHorseVos(), ...db.getHorseTempByQua(0, true)]
    this.ui.list.dataSource = this.mounts
    this.ui.tabs.selectedIndex = LEVEL
    super.onOpen(mount)
    this.ui.list.vMoveToIndex(this.mounts.indexOf(mount))
  }
  override draw() {
    const { ui, param: mount } = this
    const { power, vo } = mount
    drawAbout(ui, mount)
    ui.powerLb.text = `战力：${power}`
    ui.rebornBtn.visible = mount.hasGrown
    ui.list.updateList() // it stays where it is, also when another tab is turned to
    const at = this.mounts.indexOf(mount)
    if (ui.list.selectedIndex !== at) ui.list.selectedIndex = at
    const isStar = ui.tabs.selectedIndex === STAR
    // Level first, then star, to match the tabs. Both are false for a mount that isn't his, and
    // its tabs are gray as well.
    const red = [HorseRedPoint.checkLevelRedPointById(mount), HorseRedPoint.checkStarRedPointById(mount)]
    for (const [i, can] of red.entries()) set(ui.tabs.items[i]!, { showPoint: can, gray: !vo })
    // An amount can be chosen only for levels, and only while there is a next one:
    // `fodderForLevel` is undefined at the top.
    ui.stepBox.visible = !!vo && !isStar && mount.fodderForLevel !== undefined
    if (!vo) this.drawActivation(mount)
    else if (isStar) this.drawStar(mount)
    else this.drawLevel(mount)
  }
  private drawActivation(mount: HorseVo) {
    const { id, tab } = mount
    const { horseModule } = ModuleMgr
    // A mount that waits is won already and only has to be led in. It costs nothing and takes
    // another request than one that is paid for with pieces.
    const waits = DB.ins.horseDB.getHorseStatus(id) === WAITS
    // Level 1 is asked for explicitly, as a mount that isn't his counts as level 0 and would be
    // shown without the talents that level 1 brings.
    const gains = mount.calHorseTotalAttr(1)
    // If it neither waits nor has pieces, it can't be won here. Its attributes then stand as the
    // present ones with no next step, so that they can still be read.
    const canBeWon = waits || !!tab.sensitize?.length
    drawRaise(this.ui.raise, {
      of: mount,
      now: canBeWon ? [] : gains,
      next: canBeWon ? gains : undefined,
      cost: waits ? [] : tab.sensitize,
      label: '激 活',
      top: '未激活',
      send: () => (waits ? horseModule.requestHorseGetInfo(id) : horseModule.requestHorseActive(id)),
    })
  }
  private drawLevel(mount: HorseVo) {
    const { id, level, vo, fodderForLevel: need, fodderForTop } = mount
    const { horseModule } = ModuleMgr
    const food = fodder().id
    const held = DB.ins.bagDB.getItemNumById(food)
    // Mount, level and experience together tell whether the proposal is out of date. Held fodder
    // isn't part of it, so a change in the bag alone leaves the player's amount as it is.
    const now = `${id} ${level} ${vo!.exp}`
    // The limit is what he holds, but no more than the mount can eat, and never less than the next
    // level needs, so that this price can be shown even when he can't pay it. With 4 needed, 29 to
    // the top and 2 held it is 4; with 50 held it is 29.
    this.step.MaxNum = Math.max(need ?? 1, Math.min(held, fodderForTop))
    // The limit has to be set before this value. An unchanged mount keeps the amount that the
    // player has chosen; otherwise each redraw would throw it back to the proposal.
    if (now !== this.proposed) this.step.setValue(need ?? 1)
    this.proposed = now
    const num = this.step.getValue()
    // The preview shows at least the next level, even if the amount falls short of it. From level
    // 1, an amount that ends at level 1 or 2 previews level 2 and shows the experience; one that
    // reaches level 3 names that level instead.
    const reached = Math.max(level + 1, mount.levelWith(num))
    this.ui.expLb.text = reached > level + 1 ? `可升至${reached}级` : `经验：${vo!.exp}/${mount.nextExp}`
    drawRaise(this.ui.raise, {
      of: mount,
      now: mount.calHorseTotalAttr(),
      next: need === undefined ? undefined : mount.calHorseTotalAttr(reached),
      cost: [{ id: food, num }],
      send: () => horseModule.requestLevelUp(id, [{ id: food, num }]),
    })
  }
  private drawStar(mount: HorseVo) {
    const { id, level, star, nextStar } = mount
    // At the last star there is no `nextStar`, so both the preview and the cost are undefined.
    // Otherwise the preview keeps the level and raises the star alone.
    drawRaise(this.ui.raise, {
      of: mount,
      now: mount.calHorseTotalAttr(),
      next: nextStar && mount.calHorseTotalAttr(level, star + 1),
      cost: nextStar?.cost,
      label: '升 星',
      top: '已达最高星级',
      send: () => ModuleMgr.horseModule.requestStarUp(id),
    })
  }
}

export class HorseTalentView extends panel(HorseTalentViewUI)<HorseVo> {
  static NAME = 'HorseTalentView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    this.ui.talentList.dataSource = talentsOf(this.param)
  }
}
/** A mount that the player hasn't got. */
export class HorseInfoView2 extends panel(HorseInfoView2UI)<HorseVo> {
  static NAME = 'HorseInfoView2'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param: mount } = this
    ui.txtName.text = mount.tab.name
    ui.imgIcon.skin = `horse/big/${mount.tab.card}.png`
    // For a mount that isn't his these are the values at level 0 and its initial star.
    ui.attrList.dataSource = mount.calHorseTotalAttr()
    drawSkill(mount.getPreSkill(), ui.skillIcon, ui.skillName, ui.descLab)
    drawStars(ui.skillStars, mount.star)
    ui.talentList.dataSource = talentsOf(mount)
  }
}
/** A mount's skill, and what further stars make of it. */
export class HorseSkillTipsView extends panel(HorseSkillTipsViewUI)<HorseVo> {
  static NAME = 'HorseSkillTipsView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param: mount } = this
    drawSkill(mount.getPreSkill(), ui.skillIcon, ui.skillName, ui.descLab)
    drawStars(ui.skillStars, mount.star)
    // Stars that teach nothing are left out. The table's keys come as strings, so they are made
    // numbers before they are compared with the mount's star.
    ui.list.dataSource = Object.entries(mount.stars).flatMap(([star, { unlockSkill }]) =>
      unlockSkill ? { star: Number(star), isLearnt: Number(star) <= mount.star, skill: unlockSkill } : [],
    )
  }
}
/** It has won a star. */
export class HorseStarUpView extends celebration(HorseStarUpViewUI, 'starUp_1')<HorseVo> {
  static NAME = 'HorseStarUpView'
  override draw() {
    const { ui, param: mount } = this
    const { id, tab, star, stars } = mount
    // The mount has its new star by now, so the old state is reckoned back: for a mount at star 3
    // the left head shows 2 and the right one 3.
    drawMount(ui.preHead, { tab, star: star - 1 })
    drawMount(ui.curHead, mount)
    ui.list.dataSource = attrRows(HorseAttrUtils.calHorseStarAttr(id, star - 1), HorseAttrUtils.calHorseStarAttr(id, star))
    // Only a skill learnt at this very star counts, not one from an earlier star as `getPreSkill`
    // would give. Without one the box is hidden.
    const skill = stars[star]?.unlockSkill
    ui.skillBox.visible = !!skill
    drawSkill(skill ?? 0, ui.skillIcon, ui.skillName, ui.descLab)
    drawStars(ui.skillStars, star)
  }
}

/** Sets of mounts, and what they give once they are complete. */
export class HorseTab3View extends panel(HorseTab3ViewUI) {
  static NAME = 'HorseTab3View'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.totalAttr.setClickHandler(() => mvc.open('HorseFetterAttrView'))
  }
  override draw() {
    const { horseDB: db, bagDB } = DB.ins
    // A set's progress counts the mounts he has, while `members` also holds those he lacks, since
    // `find` gives a record for each mount in the table. The reward can be claimed apart from the
    // attributes, so `claimed` is asked for separately.
    this.ui.cardList.dataSource = horseFetterRows().map(({ id, name, quality, need, fetterAttr, fetterReward }) => {
      const value = db.getFetterCount(id)
      const target = db.getHorseFetterCount(id)
      const claimed = db.checkFetterAwardStatus(id)
      const claim = () => ModuleMgr.horseModule.requestHorseFetterAward(id)
      return {
        name: `${name}(${value}/${target})`,
        color: bagDB.getColorByQuatily(quality),
        members: need.flatMap((mount) => db.find(mount) ?? []),
        attrs: fetterAttr,
        chest: {
          need: target,
          ...goal({ items: fetterReward, value, target, claimed, claim }),
          tips: `收集达成后，可领取奖励(<font color=#116a00>${value}</font>/${target})`,
          ahead: '请先收集足够的坐骑',
        },
      }
    })
  }
}
export class HorseFetterAttrView extends panel(HorseFetterAttrViewUI) {
  static NAME = 'HorseFetterAttrView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    // A complete set counts whether or not its reward has been taken. Equal attributes of several
    // sets are merged into one line.
    const whole = horseFetterRows().filter(({ id }) => DB.ins.horseDB.checkFetterActive(id))
    this.ui.attrList.dataSource = AttributeUtils.mergeAttrs(whole.flatMap(({ fetterAttr }) => fetterAttr))
    this.ui.noneLb.text = whole.length ? '' : '暂无属性'
  }
}

/** What a mount gives back when it begins anew. */
export class HorseBackView extends panel(HorseBackViewUI)<HorseVo> {
  static NAME = 'HorseBackView'
  override isClickBlank = true
  override onOpen(mount: HorseVo) {
    super.onOpen(mount)
    // Opening can end in `draw` closing the window at once, for a mount that hasn't grown. Then no
    // refund is asked for.
    if (!this.isOpen) return
    const { item, horseName, itemBox, txtTip2, btnOk } = this.ui
    drawMount(item, mount)
    horseName.text = mount.tab.name
    const price = Str2Object.getRewardByStr(factorText(31100))
    // One price or none. As the list never holds more than one entry, the text below gets no comma
    // between entries.
    const cost: Item[] = price ? [price] : []
    const words = cost.map(({ id, num }) => `<font color="#2c7a3f">${num}${getItemNew(id)?.name}</font>`)
    txtTip2.text = `本次重生需要消耗${words}，是否继续`
    // Emptied before the question goes out, so that the refund of the mount shown before doesn't
    // stand here until the answer comes.
    itemBox.dataSource = []
    MsgFun.horse_HorseGetRebornInfo(mount.id, ({ refundList }) => {
      if (this.param !== mount) return // another one was asked about meanwhile
      itemBox.dataSource = GlobalFuc.showReward2(asItems(refundList), false)
    })
    btnOk.setClickHandler(() =>
      pay(cost, () => {
        this.close()
        ModuleMgr.horseModule.requestRebornHorseInfo(mount.id)
      }),
    )
  }
  override draw() {
    if (!this.param.hasGrown) this.close() // opened again before it was seen to have begun anew
  }
}
