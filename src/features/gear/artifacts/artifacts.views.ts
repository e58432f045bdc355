/*
 * Draws the windows in which artifacts are looked at, raised, reset and put into lineups. The
 * raising windows take the selected artifact from the store, work out its present and next values
 * with the functions of the rules, and hand both to drawRaise with a cost, a reason to refuse and
 * a send function. Sending goes through the artifact module; the levels are not changed here, so a
 * window shows a step once the store holds the new record. Windows opened for one artifact get it
 * as their param instead. The selection is shared through seletArtifactId in the store.
 */
import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { drawSkill, getSkillNew } from '#cells/cards'
import { frameOf, type ItemBox } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawRaise } from '#cells/raise'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { set } from '#set'
import { AttributeUtils, ColorQuality, counted, DB, factorPrice, getItemNew, heaped, type Item, PC, tip } from '#state'
import { stackOf } from '#state/item-info'
import { RefundWin } from '#windows/refund'
import { TimesWin } from '#windows/steps-win'
import { TabPages } from '#windows/tab-win'
import {
  ArtifactArrangeViewUI,
  ArtifactForgeMainViewUI,
  ArtifactInfoViewUI,
  ArtifactSkillDetailViewUI,
  ArtifactStarUpViewUI,
  ArtifactTalentViewUI,
  artifactForgePage1UI,
  artifactForgePage3UI,
  drawArtifact,
  drawSkillAt,
} from './artifacts.layout'
import type { Steps } from './artifacts.module'
import type { ArtifactInfo } from './artifacts.store'
import { ArtifactRedPoint } from './red-points'
import { showRelic } from './relic'
import {
  baseAttrs,
  forgeAttrs,
  forgeCost,
  type Growth,
  infused,
  infusionsLeft,
  type Levels,
  nextStep,
  placed,
  refundOf,
  SLOTS,
  stageOf,
} from './rules'

const db = () => DB.ins.artifactDB
const module = () => ModuleMgr.artifactModule
const STRENGTHEN = 0
const FORGE = 1
const SLEEPS = '尚未激活'
const LOCKED = -1
/**
 * Quality must be above this for the first background: 50 gets artifact_bg1, while 40 still gets
 * artifact_bg2.
 */
const FINE = 40

/** Strengthens the artifact on display, and infuses its talent while that is too low. */
class ArtifactForgePage1 extends page(artifactForgePage1UI) {
  override draw() {
    const { ui } = this
    const info = db().selArtifactInfo
    if (!info) return
    const { growth, levels, vo, tab } = info
    const { strengthenLevel: level, starLevel, talentLevel, talentProgress } = levels
    // Without a next step isTalent is false, so a finished artifact shows its strengthening and
    // not its talent.
    const step = nextStep(growth, levels)
    const isTalent = !!step?.isTalent
    ui.stateLb.text = isTalent ? `${StringUtils.numToChn(talentLevel)}阶天赋 ${talentProgress}%` : `强化等级 ${level}`
    // The kind of step is fixed when the page is drawn, so the window for several steps sends the
    // same kind that it counted.
    const send = (times = 1) => (isTalent ? module().artifactTalent(tab.id, times) : module().artifactStrengthen(tab.id, times))
    const now = isTalent ? (growth.talents[talentLevel]?.attr ?? []) : baseAttrs(growth, starLevel, level)
    const next = isTalent ? (growth.talents[talentLevel + 1]?.attr ?? now) : baseAttrs(growth, starLevel, level + 1)
    ui.btnSel.visible = !!vo && !!step
    drawRaise(ui.raise, {
      of: `${tab.id} ${isTalent}`,
      now,
      next: step && next,
      cost: vo ? step?.cost : [],
      refuse: vo ? undefined : SLEEPS,
      label: isTalent ? '注 灵' : '强 化',
      send: () => {
        // Costs are passed as a function because info.levels reads the current record on each
        // call; a fixed list would go stale when a step still on its way arrives.
        if (ui.btnSel.selected) mvc.open('ArtifactMulTimesView', { costs: () => this.coming(info, isTalent), send })
        else send()
      },
    })
  }
  /** What the next steps of the same kind cost. */
  private coming({ growth, levels }: ArtifactInfo, isTalent: boolean) {
    // Plays the steps through on copies of the levels, so the artifact itself stays as it is. It
    // stops at the top or where the kind changes: at strengthening 8, if level 11 is the first to
    // need a higher talent, the costs for 9 and 10 are returned.
    const costs: Item[][] = []
    let now: Levels = levels
    for (;;) {
      const step = nextStep(growth, now)
      if (!step || step.isTalent !== isTalent) return costs
      costs.push(step.cost)
      // infused needs a row for the current talent level; a talent step from nextStep guarantees
      // it, since it comes with a cost from that row.
      now = isTalent ? infused(growth, now) : { ...now, strengthenLevel: now.strengthenLevel + 1 }
    }
  }
}
/** Forges it. */
class ArtifactForgePage3 extends page(artifactForgePage3UI) {
  override draw() {
    const { ui } = this
    const info = db().selArtifactInfo
    if (!info) return
    const { growth, levels, vo, tab } = info
    const { forgeLevel: level, strengthenLevel } = levels
    const { sonid = 1, levelLimit = 0 } = stageOf(growth, level) ?? {} // not every artifact needs be forged
    // Undefined at the top or without stages, and then drawRaise gets no next values either.
    const cost = forgeCost(growth, level)
    // Levels count through all stages, so the end of the previous stage is taken off. With stages
    // ending at 10 and 20, level 13 is shown as 3 in stage 2, and level 10 as 0 in stage 2.
    const inStage = level - (growth.stages[sonid - 1]?.level ?? 0)
    ui.stateLb.text = `等级：${StringUtils.numToChn(sonid)}锻${inStage}级`
    const isEarly = strengthenLevel < levelLimit
    // Sleeping is named before a lack of strengthening. With a limit of 30, strengthening 29 is
    // refused and 30 is enough.
    drawRaise(ui.raise, {
      of: `${tab.id} forge`,
      now: heaped(forgeAttrs(growth, level)),
      next: cost && heaped(forgeAttrs(growth, level + 1)),
      cost: vo ? cost : [],
      refuse: !vo ? SLEEPS : isEarly ? `强化等级${levelLimit}才可继续神锻` : undefined,
      label: '神 锻',
      top: '神锻上限',
      send: () => module().artifactForge(tab.id),
    })
  }
}
/**
 * The order must match STRENGTHEN and FORGE, as turn picks the page by the index of its tab.
 */
const PAGES = [ArtifactForgePage1, ArtifactForgePage3]

/** The hall of artifacts: one of them large, and what it can be raised with. */
export class ArtifactForgeMainView extends panel(ArtifactForgeMainViewUI)<number | undefined> {
  static NAME = 'ArtifactForgeMainView'
  static ID = PC.ARTIFACT
  override lv = MvcConst.VIEW_LV_1
  private readonly pages = new TabPages(() => this.ui.mc)
  constructor() {
    super()
    for (const hour of [1, 2]) this.setUIRes(`artifact/bg/artifact_bg${hour}.jpg`) // else some would begin without their hall
  }
  override init() {
    super.init()
    const { ui } = this
    ui.tabs.dataSource = [STRENGTHEN, FORGE]
    ui.tabs.selectHandler = (index) => this.turn(index)
    ui.btnStarUp.setClickHandler(() => mvc.open('ArtifactStarUpView'))
    ui.btnTalent.setClickHandler(() => mvc.open('ArtifactTalentView'))
    ui.btnSet.setClickHandler(() => module().getArtifactArrangeInfo(BattleType.MAIN_INS_FIGHT))
    mvc.on('ARTIFACT_ITEM_CELL_SELECTED', (index) => this.show(index), this)
  }
  override onOpen(page?: number) {
    // This may change the selection, so it has to run before the checks that choose the page.
    const info = db().turnToRed()
    const { checkArtifactStengthRedPoint, checkArtifactStarRedPoint, checkArtifactForgingRedPoint } = ArtifactRedPoint
    const isForgeRed =
      !!info && checkArtifactForgingRedPoint(info) && !checkArtifactStengthRedPoint(info) && !checkArtifactStarRedPoint(info)
    // A page asked for by the caller goes first. Without one, forging opens only if it alone has a
    // dot; a dot on strengthening or stars leads to the first page.
    this.turn(page === FORGE || (page === undefined && isForgeRed) ? FORGE : STRENGTHEN)
    super.onOpen(page)
  }
  override onClose() {
    super.onClose()
    this.pages.hide()
    mvc.send('UPDATE_ARTIFACT_MAIN')
  }
  override onDestroy() {
    this.pages.clear()
  }
  private get page() {
    return this.pages.now as ArtifactForgePage1 | ArtifactForgePage3 | undefined
  }
  private turn(page: number) {
    this.ui.tabs.selectedIndex = page
    // A page that is already open under this number is kept and not opened again.
    if (this.page?.openSecParam !== page) this.pages.open(page, PAGES[page]!)
  }
  override draw() {
    const info = db().selArtifactInfo
    if (!info) return
    const { ui } = this
    // The store keeps one ArtifactInfo for each id, so comparing objects is enough to find the
    // chosen one. The index that a tap sends refers to this sorted list.
    ui.list.dataSource = db()
      .getListBySort()
      .map((one, i) => ({ info: one, isChosen: one === info, tap: () => mvc.send('ARTIFACT_ITEM_CELL_SELECTED', i) }))
    ui.tabs.refresh()
    this.drawArtifact(info)
  }
  private show(index: number) {
    // Looks in the list as it was drawn, not in a fresh sort, which could have moved the artifacts
    // since. An index outside it changes nothing.
    const { info } = this.ui.list.dataSource[index] ?? {}
    if (info) db().seletArtifactId = info.tab.id
  }
  private drawArtifact(info: ArtifactInfo) {
    const { ui } = this
    const { tab, vo, starCost, levels } = info
    ui.bgImg.skin = `artifact/bg/artifact_bg${info.quality > FINE ? 1 : 2}.jpg`
    ui.effBox.gray = ui.imgLock.visible = !vo
    ui.effBox.setClickHandler(() => mvc.open('ArtifactInfoView', info))
    showRelic(ui, tab, info.look)
    ui.nameLb.text = `${info.look.name}  Lv.${levels.strengthenLevel}`
    ui.powerLb.text = vo ? `${levels.starLevel}星　战力 ${vo.fightValue}` : SLEEPS
    const skill = info.skillAt(levels.starLevel)
    drawSkill(DB.ins.artifactSkinDB.getArtifactSkillId(info), ui.skillIcon)
    ui.skillIcon.setClickHandler(() => mvc.open('ArtifactSkillDetailView', { info }))
    // Without a skill row the text of the look is shown.
    ui.skillLb.text = skill?.des ?? info.look.info
    ui.btnSkin.visible = DB.ins.artifactSkinDB.checkHaveSkin(tab.id)
    ui.btnSkin.showPoint = DB.ins.artifactSkinDB.checkRed(info)
    ui.btnSkin.setClickHandler(() => mvc.open('ArtifactSkinView', info))
    // At the highest star there is no cost, so the piece comes from the waking cost and the number
    // left over can still be shown.
    const { id: piece = 0, num: need = 1 } = starCost[0] ?? tab.sensitize[0] ?? {} // some wake only by an event
    const count = DB.ins.bagDB.getItemNumById(piece)
    // Without a cost the bar is drawn as 1 of 1, thus full, and the next line replaces its text
    // with the pieces left.
    drawRate(ui, starCost.length ? count : 1, starCost.length ? need : 1)
    if (!starCost.length) ui.rateLb.text = `剩余碎片 ${count}`
    ui.btnStarUp.label = !vo ? '激 活' : starCost.length ? '升 星' : '已满星'
    ui.btnStarUp.disabled = !starCost.length
    ui.btnStarUp.showPoint = ArtifactRedPoint.checkArtifactStarRedPoint(info)
    ui.btnSet.showPoint = db().arrayRed.length > 0
    ui.btnBack.setClickHandler(() => {
      if (!vo) tip(SLEEPS)
      else if (info.canGoBack) mvc.open('ArtifactReturnCheckView', info)
      else tip('当前神器无需回退')
    })
    ui.btnSplit.setClickHandler(() => {
      const { id = 0 } = tab.sensitize[0] ?? {}
      // Counted at the tap, so pieces won or spent since the last draw are included.
      const num = info.piece
      if (!vo) tip(SLEEPS)
      else if (!num) tip('无碎片可分解')
      else mvc.open('ItemUseView', { info: stackOf({ id, num }), num, type: getItemNew(id)?.useType ?? 0 })
    })
  }
}

/**
 * An empty body drops its title too; the callers filter out the empty string so that no blank line
 * is left.
 */
const section = (title: string, body: string) => (body ? `<font color="#dabe80">${title}</font><br/>${body}` : '')
/** So many rounds pass before it acts again. */
const resting = ({ cd }: Pick<NonNullable<ReturnType<typeof getSkillNew>>, 'cd'> = {}) => `冷却:${Math.max(0, (cd?.[1] ?? 0) - 1)}回合`
/** What an artifact gives and does. */
export class ArtifactInfoView extends panel(ArtifactInfoViewUI)<ArtifactInfo | { data: ArtifactInfo; type: number }> {
  static NAME = 'ArtifactInfoView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui, param } = this
    // The param is either the artifact itself or a wrapper with data. Type 1, which the lineup
    // window uses, leaves out score and attributes and keeps just the skill.
    const [info, isShort] = 'data' in param ? [param.data, param.type === 1] : [param, false]
    const { growth, levels } = info
    drawArtifact(ui.item, info)
    ui.nameLb.text = info.look.name
    ui.nameLb.color = DB.ins.bagDB.getColorByQuatily(info.quality)
    ui.pointlb.text = isShort ? '' : `评分:${info.vo?.fightValue ?? 0}`
    const skill = info.skillAt(levels.starLevel)
    const write = (attrs: Item[]) => AttributeUtils.attributeToString(attrs, '　')
    ui.descLb.text = [
      isShort ? '' : section('强化属性', write(db().getArtifactAttr(info.tab.id, info))),
      isShort ? '' : section('神锻属性', write(heaped(forgeAttrs(growth, levels.forgeLevel)))),
      section(`${skill?.name ?? '技能'}　${resting(skill)}`, skill?.des ?? info.look.info),
    ]
      .filter(Boolean)
      .join('<br/>')
  }
}

/** An artifact's skill at a star, and at the next. */
export class ArtifactSkillDetailView extends panel(ArtifactSkillDetailViewUI)<{ info: ArtifactInfo; skin?: number }> {
  static NAME = 'ArtifactSkillDetailView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const { info, skin } = this.param
    // A sleeping artifact, or one awake at star 0, shows the skill of star 1.
    const star = Math.max(1, info.levels.starLevel)
    // When skin is undefined, the default of getArtifactSkillId takes the skin that is worn.
    drawSkill(info.getArtifactSkillId(star, skin), ui.skillIcon, ui.nameLb)
    const now = getSkillNew(info.getArtifactSkillId(star, skin))
    ui.tips.text = `${star}星　${resting(now)}`
    // The row of the next star is checked first, because getArtifactSkillId falls back to skill 0
    // for a missing row instead of telling that the top is reached.
    const next = info.growth.stars[star + 1] && getSkillNew(info.getArtifactSkillId(star + 1, skin))
    ui.descLb.text = [
      now?.des,
      now?.addedDes,
      next ? section(`${star + 1}星`, next.des) : '已达到当前技能等级上限',
      next ? section('【升级条件】', '神器升星可以升级技能') : '',
    ]
      .filter(Boolean)
      .join('<br/>')
  }
}

/** The same under a skin. */
export class AartifactSkinSkillDetailView extends ArtifactSkillDetailView {
  /**
   * Its own name lets mvc tell it from the parent; the skin arrives through the param.
   */
  static override NAME = 'AartifactSkinSkillDetailView'
}

/** Wakes an artifact, or gives it its next star. */
export class ArtifactStarUpView extends panel(ArtifactStarUpViewUI) {
  static NAME = 'ArtifactStarUpView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const info = db().selArtifactInfo
    if (!info) return
    const { ui } = this
    const { levels, vo, tab, starCost } = info
    // A sleeping artifact is previewed at star 1, which it does not have yet.
    const star = vo ? levels.starLevel : 1
    const hasNext = !!vo && starCost.length > 0
    drawSkillAt(ui.item1, info, star)
    drawSkillAt(ui.item2, info, hasNext ? star + 1 : star)
    // The left skill disappears at the highest star. While the artifact sleeps, both sides show
    // star 1, the left one gray.
    ui.item1.visible = hasNext || !vo
    ui.item1.place.gray = !vo
    ui.skillLb.text = info.skillAt(hasNext ? star + 1 : star)?.des ?? ''
    const now = db().getArtifactAttr(tab.id)
    // For a sleeping artifact the first attributes go into next and now stays empty, so waking
    // appears as a gain. At the highest star next is undefined.
    drawRaise(ui.raise, {
      of: info,
      now: vo ? now : [],
      next: hasNext ? db().getArtifactAttr(tab.id, info, 0, star + 1) : vo ? undefined : now,
      cost: starCost,
      label: vo ? '升 星' : '激 活',
      top: '已满星',
      // The window closes right after sending, without waiting for the answer.
      send: () => {
        module().artifactStarUp(tab.id)
        this.close()
      },
    })
  }
}

/** An artifact's talent, which its strengthening asks for. */
export class ArtifactTalentView extends panel(ArtifactTalentViewUI) {
  static NAME = 'ArtifactTalentView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const info = db().selArtifactInfo
    if (!info) return
    const { ui } = this
    const { growth, levels, vo, tab } = info
    const { talentLevel, talentProgress, strengthenLevel } = levels
    const now = growth.talents[talentLevel]
    // A talent row without a cost is the last one. If a row has a cost but no successor, its own
    // attributes stand as the next.
    const next = now?.cost.length ? (growth.talents[talentLevel + 1] ?? now) : undefined
    // Infusing is allowed only while the next strengthening asks for a higher talent.
    const isDue = !!nextStep(growth, levels)?.isTalent
    showRelic(ui.relic, tab, info.look)
    ui.nameLb.text = info.look.name
    ui.phaseLb.text = `${StringUtils.numToChn(talentLevel)}阶天赋`
    drawRate(ui, next ? talentProgress : 100, 100)
    ui.rateLb.text = `${next ? talentProgress : 100}%`
    const refuse = !vo ? SLEEPS : isDue ? undefined : `强化等级${dueAt(growth, strengthenLevel, talentLevel)}可继续注灵`
    const cost = now?.cost ?? []
    const send = (times = 1) => module().artifactTalent(tab.id, times)
    drawRaise(ui.raise, {
      of: `${tab.id} talent`,
      now: now?.attr ?? [],
      next: next?.attr,
      cost,
      refuse,
      label: '注 灵',
      top: '天赋已满阶',
      send: () => send(),
    })
    const left = infusionsLeft(growth, levels)
    // Tries the largest number first: with 7 infusions left and items for 4, it fails at 7, 6 and
    // 5 and takes 4. If not even one can be paid it stays 1, and pay has to deal with the
    // shortage.
    const payable = Array.from({ length: left }, (_, i) => left - i).find((times) => !shortOf(cost, times)) ?? 1
    ui.btnAuto.visible = !!next && left > 1
    const sum = heaped(Array.from({ length: payable }, () => cost).flat())
    // Number and sum both come from this draw, so the question names the same price that is paid.
    ui.btnAuto.setClickHandler(() =>
      refuse ? tip(refuse) : pay(sum, () => send(payable), { ask: `是否消耗${counted(sum)}注灵${payable}次？` }),
    )
  }
}
/** The level of strengthening from which on the talent is too low. */
const dueAt = ({ strengthen }: Growth, level: number, talent: number) => {
  // Climbs while the next level is content with this talent. At strengthening 10 and talent 2, if
  // levels up to 20 need at most 2 and level 21 needs 3, the result is 20. A missing row counts as
  // infinite, which ends the loop at the top.
  let due = level
  while ((strengthen(due + 1)?.limit ?? Number.POSITIVE_INFINITY) <= talent) due++
  return due
}

/** Undoes all but the stars, for a fee. */
export class ArtifactReturnCheckView extends RefundWin<ArtifactInfo> {
  static NAME = 'ArtifactReturnCheckView'
  override offer() {
    const { growth, levels, tab, look, quality, canGoBack } = this.param
    if (!canGoBack) return
    const fee = factorPrice(1619)
    const { name = '', itemQuality = 10 } = getItemNew(fee.id) ?? {}
    const item = ({ icon, qualityImg }: ItemBox) => {
      icon.skin = ImgUrlUtil.getItemIcon(look.showIcon)
      // Artifact quality runs in tens here, so 50 reaches frameOf as 5.
      qualityImg.skin = frameOf(quality / 10)
    }
    return {
      thing: { item, name: `${look.name} Lv.${levels.strengthenLevel}`, quality },
      title: '神器回退',
      question: `是否消耗<font color='#${ColorQuality.getColorStringByQuality(itemQuality)}'>${name}*${fee.num}</font>回退神器`,
      back: refundOf(growth, levels),
      stays: true,
      // The reset is sent from the callback of pay, after the fee has been handled.
      send: () => pay([fee], () => module().artifactBackLevel(tab.id)),
    }
  }
}

/**
 * Takes several steps of one kind at once. The costs are asked anew for each draw, price and
 * range, so the window follows the artifact while it is open.
 */
export class ArtifactMulTimesView extends TimesWin<Steps> {
  static NAME = 'ArtifactMulTimesView'
  /** How many steps there were when it proposed a number. */
  private ahead = 0
  override draw() {
    const { length } = this.param.costs()
    // No steps of this kind are left, perhaps because an earlier request was answered meanwhile.
    if (!length) return this.close()
    // A new number is proposed only when the count of steps has changed; other redraws leave the
    // player's choice alone.
    if (length !== this.ahead) this.propose()
    this.ahead = length
    super.draw()
  }
  override costOf(times: number) {
    return heaped(this.param.costs().slice(0, times).flat())
  }
  override range() {
    const costs = this.param.costs()
    // The index of the first total that is too high equals the number of steps that can be paid.
    // With 4000 coins and costs of 1000, 2000 and 3000 the totals are 1000, 3000 and 6000, so
    // index 2 means 2 steps.
    const short = costs.findIndex((_, i) => shortOf(this.costOf(i + 1)))
    return { most: costs.length, payable: short < 0 ? costs.length : short }
  }
  override go(times: number) {
    pay(this.costOf(times), () => {
      this.close()
      this.param.send(times)
    })
  }
}

/**
 * One text for each place, so the length must agree with SLOTS and with item1 to item3 in the
 * layout.
 */
const TURNS = ['开战时', '第一回合', '第二回合']
/** Which artifacts go with a team, and in which order. */
export class ArtifactArrangeView extends panel(ArtifactArrangeViewUI)<{ type: number; parm: number; ids?: readonly number[] }> {
  static NAME = 'ArtifactArrangeView'
  override layer = MvcConst.TOP_LAYER
  override init() {
    super.init()
    mvc.on('ARTIFACTARRAYING_SEL', (index) => this.ui.list.dataSource[index]?.move(), this)
  }
  override onClose() {
    super.onClose()
    mvc.send('ARTIFACT_ARRAY_CLOSE')
  }
  override draw() {
    const { ui } = this
    const { type, parm: team, ids: known = [] } = this.param
    // The lineup in the store goes before the one that the caller brought along.
    const ids = db().lineups[type] ?? known
    // All teams lie in one list, three places each: team 2 owns indexes 3 to 5.
    const own = ids.slice(SLOTS * (team - 1), SLOTS * team)
    const move = (id: number) => {
      // placed gets the whole list, since an artifact may have to leave another team. For team 1,
      // tapping 7 turns [5, 0, 0] into [5, 7, 0], and tapping 5 there empties its place.
      const lineup = placed(ids, team, id)
      if (lineup) module().saveArtifactArrange(type, lineup)
      else tip('上阵神器已满')
    }
    const isTold = !!db().lineups[type] || known.length > 0
    const all = isTold ? db().getListBySort() : [] // a choice would take the place of all who stand there
    // The first owned artifact that stands in no team; the list is sorted, so it is the one of
    // highest quality.
    const free = all.find(({ vo, tab }) => vo && !ids.includes(tab.id))
    // Written into the shared objects before the list is built, because isElsewhere below reads
    // arrangeState.
    for (const [sortIdx, info] of all.entries()) set(info, { sortIdx, arrangeState: info.vo ? Number(own.includes(info.tab.id)) : LOCKED })
    ui.list.dataSource = all.map((info) => ({
      info,
      isElsewhere: !info.arrangeState && ids.includes(info.tab.id),
      guide: info === free ? '神器上阵' : '',
      move: () => info.vo && move(info.tab.id),
      look: () => mvc.open('ArtifactInfoView', { data: info, type: 1 }),
    }))
    for (const [i, turn] of TURNS.entries()) {
      const slot = ui[`item${(i + 1) as 1}`]
      const info = db().getArtifactInfoById(own[i] ?? 0)
      slot.cdTime.text = turn
      slot.txtName.text = info?.look.name ?? ''
      // A tap on a filled place takes its artifact out, and on an empty one puts the free artifact
      // in. With neither there is no tap.
      const one = info ?? free
      drawArtifact(slot.item, info, { red: !info && !!free, tap: one && (() => move(one.tab.id)) })
    }
  }
}
