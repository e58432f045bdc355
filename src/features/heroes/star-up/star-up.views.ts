/*
 * Draws the page of stars and the windows in which heroes are picked for it and steps are looked
 * at or taken. The page's `draw` finds which of four ways is open to the hero, a link, nothing,
 * steps or a star, and shows the controls for that one. What the player gives is held in an
 * `Offering`; the page and the window of a step each put their own into `newRoleDB.choice`, where
 * the picking window finds it, so the last one drawn decides whose places are filled. Requests go
 * out through `newRoleModule`, and the handlers here leave the hero himself unchanged.
 */
import { drawHero } from '#cells/cards'
import { drawCost } from '#cells/material.layout'
import { drawStars } from '#cells/stars'
import { type FighterInfo, isSpirit, LENT } from '#features/heroes/roster/fighter-info'
import { getGeneralStarPhase, getGeneralStarStar, type StepRow } from '#features/heroes/roster/heroes.tables'
import { Offering } from '#features/heroes/roster/offering'
import { NewRoleInfoRedPoint } from '#features/heroes/roster/red-points'
import { page, panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { heroOnScreen, pay } from '#play'
import { DB, factorPrice, getItemNew, rowsOf, tip } from '#state'
import { HeroPickWin } from '#windows/hero-pick'
import { drawLinked } from './link.layout'
import { Previews } from './previews'
import { NewRoleStarSecondActiveViewUI, NewRoleStarSecondProViewUI, NewRoleStarViewUI } from './star-up.layout'

const HELP = 52805
/** What it takes to part a spirit from his partner. */
const UNLINK = 48002
/** What lies between the places of so many demands. */
const GAPS = [0, 0, 35, 112, 35, 7]

/**
 * Shared by the page and the window of one step, hence the narrow type. Without an offering, or
 * with one that demands nothing, the list is hidden.
 */
const drawDemands = ({ contentBox }: Pick<InstanceType<typeof NewRoleStarViewUI>, 'contentBox'>, offering?: Offering) => {
  const rows = offering?.rows() ?? []
  contentBox.visible = rows.length > 0
  // The index is the number of demands: two lie 35 apart, three 112. More than five fall outside
  // the table and take the 7 of five.
  contentBox.spaceX = GAPS[rows.length] ?? GAPS[5]!
  contentBox.dataSource = rows
}
/**
 * Looked up by his present stars, so a star won leads to other steps; read it anew instead of
 * keeping it.
 */
const stepsOf = ({ vo }: FighterInfo) => rowsOf(getGeneralStarPhase(DB.ins.newRoleDB.getStarLib2(vo.tid, vo.stars))?.step)

export class NewRoleStarSelectView extends HeroPickWin {
  static override NAME = 'NewRoleStarSelectView'
  override onOpen(param: Views['HeroPickWin']) {
    const { newRoleDB } = DB.ins
    // The key of the place that was tapped, or 0 if there is no choice or no such place. It is set
    // before `super.onOpen`, so that it is there for whatever opening does.
    newRoleDB._costType = newRoleDB.choice?.slots[param.slot]?.key ?? 0
    super.onOpen(param)
  }
  override onClose() {
    super.onClose()
    // Sent also when the player leaves without picking anybody.
    mvc.send('UPDATE_NEWROLE_STAR_MAIN_UPDATE')
  }
}

/** The page of stars on a hero's screen. */
export class NewRoleStarView extends page(NewRoleStarViewUI) {
  /** Whose next star the chosen heroes are for: another hero, or another star, begins anew. */
  private of = ''
  /**
   * Kept between draws, so that heroes already chosen survive a redraw. `draw` lets go of it when
   * the hero or his stars change, or when his way is no longer a plain star.
   */
  private offering?: Offering
  /** Whom the player wants to link to the spirit. */
  private partner?: FighterInfo

  override init() {
    super.init()
    const { starBtn, btnOneKey, starBtn2, btnAdd, btnHelp } = this.ui
    // The handlers look up `offering` at the tap and not here, because `draw` replaces it.
    starBtn.setClickHandler(() => this.star())
    btnOneKey.setClickHandler(() => {
      this.offering?.fill()
    })
    starBtn2.setClickHandler(() => ModuleMgr.newRoleModule.requestGeneralStarUpSecondLvlUp(heroOnScreen()!.vo.pid))
    btnAdd.setClickHandler(() => mvc.open('NewRoleStarSecondProView', heroOnScreen()!))
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.btnLink.setClickHandler(() => this.link())
    this.ui.btnUnLink.setClickHandler(() => this.unlink())
    // Tied in `init` and not on opening, so that coming back to the tab doesn't tie it a second
    // time.
    mvc.on('SELECT_LINK_FIGHTER', this.choose, this)
  }
  override onTabOpen() {
    super.onTabOpen()
    DBPlayer.fetch('starUp_1') // else the first success would wait for its words
  }
  override onTabClose() {
    super.onTabClose()
    // Only the shared choice is cleared. The page keeps its `offering`, and a later draw for the
    // same hero and star puts it back.
    DB.ins.newRoleDB.choice = undefined
  }
  override draw() {
    const hero = heroOnScreen()
    if (!hero) return
    const { ui } = this
    const { tab, vo } = hero
    // After a star `1 4` becomes `1 5`: the heroes chosen for the old star are dropped, and so is
    // a partner not yet linked.
    const of = `${vo.pid} ${vo.stars}`
    if (this.of !== of) this.offering = this.partner = undefined
    this.of = of
    const steps = stepsOf(hero)
    const inSteps = DB.ins.newRoleDB.checkStarSecond(vo.tid, vo.stars)
    // Without a `maxStar` the limit is 0, so such a hero counts as being at the top.
    const isTop = vo.stars >= (tab.maxStar ?? 0) || (inSteps && steps.length < 2) // a single step leads nowhere
    // The order matters. A spirit is linked whatever his stars, and the top is tested before the
    // steps, so a phase with a single step ends as `none` and not as `steps`.
    const way = isSpirit(hero) ? 'link' : isTop ? 'none' : steps.length ? 'steps' : 'star'
    const isLent = vo.failureTime > 0
    const row = way === 'star' ? getGeneralStarStar(tab.starLib ?? 0, vo.stars) : undefined
    ui.upStarBox2.visible = way === 'steps'
    ui.sBox.visible = ui.sDesc.visible = way === 'link'
    ui.contentBox.visible = way === 'star'
    ui.noneTips.visible = way === 'none'
    ui.trialLb2.visible = isLent
    // A lent hero still shows what the star would take, but none of the three sets of buttons.
    ui.bottomBox.visible = way === 'star' && !isLent
    ui.secondBox.visible = way === 'steps' && !isLent
    ui.linkButtons.visible = way === 'link' && !isLent
    drawStars(ui.curStarBox, vo.stars)
    drawStars(ui.nextStarBox, way === 'none' ? 0 : vo.stars + 1)
    ui.arrow.visible = ui.nextStarBox.visible = way !== 'none'
    ui.descLab3.text = row?.text ?? ''
    if (way === 'steps') this.drawSteps(hero, steps)
    if (way === 'link') this.drawLink(hero)
    // Must come after the comparison of `of`, which may have emptied it. Without a row it becomes
    // undefined, and the choice below with it, so nothing is left to pick for.
    this.offering = row && (this.offering ?? new Offering(row, hero))
    DB.ins.newRoleDB.choice = this.offering
    if (!row) return
    drawDemands(ui, this.offering)
    // The cells are read after the demands are drawn, as they come from the rows given there.
    const [first] = ui.contentBox.cells
    if (first) first.guide = '点击第一个材料格子'
    drawCost(ui, row.itemCost[0])
    ui.starBtn.showPoint = NewRoleInfoRedPoint.checkFighterStarRedPoint(hero)
  }
  private star() {
    // Read at the tap, because `give` may first ask the player about a trained hero; the request
    // then goes out for the one who was on the screen.
    const { pid } = heroOnScreen()!.vo
    this.offering?.give((spent) => {
      ModuleMgr.newRoleModule.requestGeneralStar(pid, spent)
      ModuleMgr.guideModule?.goNextStep('GENERAL_STARTUP_UP')
    }, '升星材料')
  }

  private drawSteps(hero: FighterInfo, steps: (StepRow & { id: number })[]) {
    const { ui } = this
    const { newRoleDB } = DB.ins
    const { tid, star2, stars, wearSkin, failureTime } = hero.vo
    // The step already taken is tested first, so a lent hero too hears that it is taken before he
    // hears that he is lent.
    const take = (step: StepRow & { id: number }) => {
      if (star2.includes(step.id)) tip(`${step.name} 已被激活`)
      else if (failureTime)
        tip(LENT) // he would take the material with him
      else mvc.open('NewRoleStarSecondActiveView', { info: hero, step: step.id, subTab: step })
    }
    // `star2` holds the ids of the steps taken: with [1, 2] the first two are lit and the others
    // gray.
    ui.steps.dataSource = steps.map((step, i) => ({
      name: step.name,
      first: !i,
      active: star2.includes(step.id),
      red: !failureTime && newRoleDB.checkStarSecondActiveByStep(hero, step.id),
      tap: () => take(step),
    }))
    const isReady = newRoleDB.checkStarSecondLvlUp(hero)
    // Button and hint share one place: the hint stays until the star can be won, and the button
    // then comes with its red dot.
    ui.starBtn2.visible = ui.starBtn2.showPoint = isReady
    ui.txtTip.visible = !isReady
    drawHero(ui.fighterItem, { tid, stars: stars + 1, skin: wearSkin })
  }

  /** A spirit has as many stars as the hero to whom he is linked. */
  private drawLink(hero: FighterInfo) {
    const { ui } = this
    const linked = DB.ins.roleDB.getFighterInfo(hero.vo.linkPid)
    // Whoever was chosen may have been linked or have left the roster since; then he is forgotten.
    // With nobody chosen, 0 is looked up, and the result is undefined either way.
    if (this.partner?.vo.linkPid || !DB.ins.roleDB.getFighterInfo(this.partner?.vo.pid ?? 0)) this.partner = undefined
    const partner = linked ?? this.partner
    drawLinked(ui.selectItem, hero)
    drawLinked(ui.addItem, partner)
    // Once there is a link a tap does nothing; he has to be parted from his partner first.
    // `this.partner` goes along so that the window knows who was chosen before.
    ui.addItem.setClickHandler(() => void (linked || mvc.open('NewRoleLinkSelectView', this.partner)))
    // Replaces the one star more that `draw` has set, so this has to run after it: a spirit goes
    // to his partner's stars, not to the next.
    drawStars(ui.nextStarBox, partner?.vo.stars)
    ui.arrow.visible = ui.nextStarBox.visible = !!partner
    ui.btnLink.visible = !linked
    ui.btnUnLink.visible = !!linked
    ui.lockImg2.alpha = linked ? 1 : 0.4
  }
  private choose(hero: FighterInfo) {
    this.partner = hero
  }
  private link() {
    const info = heroOnScreen()!
    if (!this.partner) return tip('请选择要链接的武将')
    mvc.open('NewRoleLinkDetailView', { info, partner: this.partner })
  }
  private unlink() {
    const price = factorPrice(UNLINK)
    // The partner's pid is what the request takes. It is read before the price is asked, so it
    // stays that of the spirit who was on the screen at the tap.
    const { linkPid } = heroOnScreen()!.vo
    pay([price], () => ModuleMgr.newRoleModule.sendFighterUnlink(linkPid), {
      ask: `是否消耗${price.num}${getItemNew(price.id)?.name}取消链接？`,
    })
  }
}

interface Step {
  info: FighterInfo
  step: number
  subTab: StepRow
}
/** Takes one step. */
export class NewRoleStarSecondActiveView extends panel(NewRoleStarSecondActiveViewUI)<Step> {
  static NAME = 'NewRoleStarSecondActiveView'
  private offering?: Offering
  private previews!: Previews
  override init() {
    super.init()
    const { addBtn, okBtn } = this.ui
    addBtn.setClickHandler(() => {
      this.offering?.fill()
    })
    okBtn.setClickHandler(() => {
      const { info, step } = this.param
      this.offering?.give((spent) => ModuleMgr.newRoleModule.requestStarStep(info.vo.pid, step, spent))
    })
  }
  override onOpen(param: Step) {
    // `draw` reads the offering and the previews, so both are made before `super.onOpen`, which
    // may already draw.
    this.offering = new Offering(param.subTab, param.info)
    this.previews = new Previews(param.info, [param.step])
    super.onOpen(param)
    DBPlayer.fetch('elevation_success')
  }
  override onClose() {
    super.onClose()
    // Otherwise the closed window would go on listening, and each answer would make it ask for the
    // next step in its queue.
    this.previews.stop()
    // The choice belonged to this step. The page below puts its own back when it is next drawn.
    DB.ins.newRoleDB.choice = undefined
  }
  override draw() {
    const { subTab, step } = this.param
    DB.ins.newRoleDB.choice = this.offering // the page below has drawn its own
    this.ui.txtName.text = subTab.name
    // The numbers are undefined until the answers for this step and for 0 are both in, so the
    // names show first.
    this.ui.listAttr.dataSource = this.previews.gains(step, subTab.starAttrS)
    drawDemands(this.ui, this.offering)
    // Follows what `drawDemands` has just decided: a step without demands has nothing to fill in,
    // and its button goes too.
    this.ui.addBtn.visible = this.ui.contentBox.visible
    drawCost(this.ui, subTab.itemCost[0])
  }
}

/** What each step brings. */
export class NewRoleStarSecondProView extends panel(NewRoleStarSecondProViewUI)<FighterInfo> {
  static NAME = 'NewRoleStarSecondProView'
  private previews!: Previews
  override onOpen(hero: FighterInfo) {
    const steps = stepsOf(hero).map(({ id }) => id)
    // One request per step and one for 0, each sent after the answer before. As 0 comes last, the
    // gains stay unknown until all have been answered.
    this.previews = new Previews(hero, steps)
    super.onOpen(hero)
  }
  override draw() {
    this.ui.list.dataSource = stepsOf(this.param).map(({ id, name, starAttrS }) => ({
      name,
      active: this.param.vo.star2.includes(id),
      attrs: this.previews.gains(id, starAttrS),
    }))
  }
  override onClose() {
    super.onClose()
    // Ends the asking as well, if the window is closed before the queue is empty.
    this.previews.stop()
  }
}
