/*
 * Draws the crystal's main view and its three windows from the stores, and passes the player's
 * choices to the resonance module. A tap on a place follows its state: an occupied one opens the
 * window for leaving, an empty one the window for choosing, a locked or resting one gives a tip.
 * The windows for choosing and leaving take a place's index as parameter, the one that shows the
 * gain takes a hero's pid. None of them writes to the stores; each draw reads them afresh.
 */
import { campBar } from '#features/heroes/hub/hero-page'
import { type FighterInfo, isSpirit } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { ask, DB, PC, tip } from '#state'
import {
  drawRaised,
  type Place,
  ResonanceDownWinUI,
  ResonanceMainViewUI,
  ResonanceSelectWinUI,
  ResonanceTipWinUI,
} from './resonance.layout'
import { resonanceRows } from './resonance.tables'

/**
 * Pid 0 stands for nobody, both in an empty place and in one without a record; callers take a
 * missing hero as an empty place.
 */
const heroAt = (pos: number) => DB.ins.roleDB.getFighterInfo(DB.ins.resonanceDB.resonanceGrid[pos]?.partnerPid ?? 0)
/**
 * The higher of the two counts, so a lent level cannot lower him: own level 6 with 240 lent shows
 * 240, and without a loan his own level remains.
 */
const lentTo = ({ vo }: FighterInfo) => Math.max(vo.level, vo.resonanceLevel)

/** Who lends his level, and who stands in the crystal. */
export class ResonanceMainView extends panel(ResonanceMainViewUI) {
  static NAME = 'ResonanceMainView'
  static ID = PC.RESONANCE
  override lv = MvcConst.VIEW_LV_1
  override onOpen() {
    super.onOpen()
    ModuleMgr.resonanceModule.getInfo()
  }
  override draw() {
    const { resonanceDB } = DB.ins
    const { lenders, lent, free } = resonanceDB
    this.ui.lenders.dataSource = lenders
    this.ui.lentLb.text = lenders.length ? `槽位中的武将提升至法阵中的最低等级：${lent}级` : ''
    // The last ones open to nobles alone, and nobody can become one where nothing is sold.
    const isForAll = (_: object, pos: number) => DB.ins.showActivity() || pos < resonanceDB.canOpenGrid() || !!resonanceDB.levelFor(pos)
    // The index in the map below counts the rows that were kept, so it is the place's index only
    // as long as this filter drops places from the end.
    const rows = resonanceRows().filter(isForAll)
    this.ui.places.dataSource = rows.map((_, pos) => ({ ...this.placeAt(pos), guide: pos === free ? '共鸣空位' : '' }))
  }
  /**
   * The order of the cases matters: whoever stands in a place is shown even if it would now count
   * as locked, and a lock is told before a rest.
   */
  private placeAt(pos: number): Place {
    const { resonanceDB, serverTimeDB } = DB.ins
    const hero = heroAt(pos)
    if (hero) return { hero, level: lentTo(hero), tap: () => mvc.open('ResonanceDownWin', pos) }
    if (pos >= resonanceDB.canOpenGrid()) {
      // At level 25 with 2 extra places, index 6 names level 30, while index 10 has no level and
      // points to the nobles' right instead.
      const level = resonanceDB.levelFor(pos)
      const lock = level ? `${level}级开启` : 'VIP开启'
      return { lock, tap: () => tip(level ? `主公等级达到${level}级开启` : '提高VIP等级可开启更多席位') }
    }
    const end = resonanceDB.resonanceGrid[pos]?.endTime ?? 0
    if (end > serverTimeDB.nowServerSecond) return { end, tap: () => tip('槽位冷却中') }
    return { red: resonanceDB.checkRed(), tap: () => mvc.open('ResonanceSelectWin', pos) }
  }
}

/** Whom to put into an empty place. */
export class ResonanceSelectWin extends panel(ResonanceSelectWinUI)<number> {
  static NAME = 'ResonanceSelectWin'
  override layer = MvcConst.TOP_LAYER
  private camp = 0
  private chosen = 0
  override init() {
    super.init()
    campBar(this.ui.campBox, 7, (camp) => {
      // Another camp also clears the choice, so the button cannot act on a hero who is no longer
      // in the list.
      Object.assign(this, { camp, chosen: 0 })
    })
    this.ui.selectBtn.setClickHandler(() => this.choose())
  }
  override onOpen(pos: number) {
    // Cleared before the base opens the window, so that a choice made for another place does not
    // carry over.
    this.chosen = 0
    super.onOpen(pos)
  }
  override draw() {
    const { resonanceDB } = DB.ins
    // This is also how the window goes away after a successful choice: choose() only sends the
    // request, and the draw that finds the place filled closes it.
    if (heroAt(this.param)) return this.close() // also when the answer was lost with the line
    // Camp 0 lets everybody through. Both camps are compared because a linked spirit takes his
    // partner's camp, and he should be found under his own as well.
    const heroes = resonanceDB.candidates.filter((hero) => !this.camp || hero.camp === this.camp || hero.tab.camp === this.camp)
    // Taken from the candidates of all camps, so a list sifted by camp may show no card with the
    // guide's mark.
    const { first } = resonanceDB
    this.ui.selectBtn.gray = !this.chosen
    this.ui.noneBox.visible = !heroes.length
    this.ui.roleList.dataSource = heroes.map((hero) => ({
      hero,
      guide: hero === first ? '共鸣水晶勾选第一个武将' : '',
      kept: false,
      selected: hero.vo.pid === this.chosen,
      red: resonanceDB.wouldRise(hero),
      tap: () => {
        this.chosen = isSpirit(hero) ? 0 : hero.vo.pid
        if (isSpirit(hero)) tip('灵阵营武将无法进入共鸣水晶')
        ModuleMgr.guideModule?.goNextStep('CLICK_RESONANCE_FIRSTFIGHTER')
      },
    }))
  }
  private choose() {
    // With nothing chosen the pid is 0 and no hero is found, which ends in the tip.
    const hero = DB.ins.roleDB.getFighterInfo(this.chosen)
    if (!hero) return tip('请选择武将!')
    const place = () => {
      ModuleMgr.resonanceModule.getResonancePlace(this.param, hero.vo.pid)
      ModuleMgr.guideModule?.goNextStep('CLICK_RESONANCE_SELECT')
    }
    // A second hero of the same tid is allowed but needs a yes first. Empty places give undefined
    // here, which equals no tid.
    const isTwin = DB.ins.resonanceDB.resonanceGrid.some((_, pos) => heroAt(pos)?.vo.tid === hero.vo.tid)
    if (isTwin) ask(`${hero.fighterName}已放入槽中，是否继续？`, { yes: place })
    else place()
  }
}

/** He leaves the crystal and has his own level again. */
export class ResonanceDownWin extends panel(ResonanceDownWinUI)<number> {
  static NAME = 'ResonanceDownWin'
  override init() {
    super.init()
    this.ui.OKBtn.setClickHandler(() => {
      ModuleMgr.resonanceModule.remove(this.param)
      this.close()
    })
  }
  override draw() {
    const hero = heroAt(this.param)
    // The place may have been emptied while the window was open; then there is nobody left to
    // draw.
    if (!hero) return this.close()
    drawRaised(this.ui.box1, this.ui.light1, hero, lentTo(hero))
    drawRaised(this.ui.box2, this.ui.light2, hero)
  }
}
/** What he gains by it: first the level, then the skill that comes with a breakthrough. */
export class ResonanceTipWin extends panel(ResonanceTipWinUI)<number> {
  static NAME = 'ResonanceTipWin'
  /**
   * The parameter is a pid here, not a place as in the two windows above.
   */
  private get hero() {
    return DB.ins.roleDB.getFighterInfo(this.param)
  }
  override draw() {
    const { hero } = this
    if (!hero) return this.close()
    drawRaised(this.ui.box1, this.ui.light1, hero)
    drawRaised(this.ui.box2, this.ui.light2, hero, lentTo(hero))
  }
  /** Only a player who has read this goes on to the next: on his way elsewhere it would lie over what he goes to. */
  override onClickImagBlank() {
    // Read before the base handles the tap, so that the next step does not depend on what that
    // does to this window.
    const { hero } = this
    super.onClickImagBlank()
    // Only breach levels beyond his own can bring something new: with 0 of his own and 3 lent, the
    // skill is looked up with 3 and 1. Without a hero both are 0 and nothing opens.
    const { breachLevel = 0, resonanceBreachLevel = 0 } = hero?.vo ?? {}
    if (hero && DB.ins.newRoleDB.skillOfBreach(hero, resonanceBreachLevel, breachLevel + 1)) mvc.open('NewRoleBreakSkillTips', hero)
  }
}
