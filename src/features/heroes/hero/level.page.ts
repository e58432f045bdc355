/*
 * Runs the page for levels and equipment. `nextOf` decides what the red button means, and both
 * `draw` and `tap` ask it, so the label and the deed agree. A raise sends one request; taps made
 * meanwhile are counted in `waiting`, and the answer's event sends the next. `rest` ends such a
 * run after a refusal, a failed check, a change of hero or a fresh set of records.
 */
import { engineTime } from '#base'
import { CostItem2 } from '#cells/costs'
import { type FighterInfo, isSpirit, LENT } from '#features/heroes/roster/fighter-info'
import { getGeneralBreach } from '#features/heroes/roster/heroes.tables'
import { NewRoleInfoRedPoint } from '#features/heroes/roster/red-points'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { heroOnScreen, shortOf } from '#play'
import { set } from '#set'
import { ask, DB, getItemNew, type Item, tip } from '#state'
import { STARS } from './hero.layout'
import { drawAbout, NewRoleLevelViewUI } from './level.layout'

type Next = 'level' | 'stars' | 'heroes' | 'breach' | 'top'
/** What the red button leads to. Its label, its colour and its tap follow from this alone. */
export const nextOf = (hero: FighterInfo): Next => {
  const { newRoleDB } = DB.ins
  const { breach, star } = newRoleDB.levelCaps(hero)
  const { level, breachLevel } = hero.vo
  // The limit of the breakthrough is asked before that of the stars, so a hero who stands at both
  // is sent to break through first. A breach level with no row or no price means there is nothing
  // further.
  if (level >= breach) return getGeneralBreach(breachLevel ?? 0)?.cost.length ? 'breach' : 'top'
  if (level >= star) return 'stars'
  // Below both limits he may still have to wait until enough other heroes have grown.
  return newRoleDB.checkLimitLevelUp(hero) ? 'level' : 'heroes'
}

/**
 * Sent to the bag module as the kind of change, and also what `isRested` tells two changes apart
 * by.
 */
const WEAR = 0
const OFF = 1
/**
 * In milliseconds, between two equal changes of all equipment.
 */
const PAUSE = 3000
/**
 * In milliseconds. An answer that takes longer is given up, and the next tap asks again instead of
 * waiting.
 */
const PATIENCE = 10_000
/** After more taps than that, all levels are offered at once. */
const MANY = 3

/** Levels and breakthroughs; equipment all at once. */
export class NewRoleLevelView extends page(NewRoleLevelViewUI) {
  /** Taps that wait for the answer to the one before: each counts, and is checked when its turn comes. */
  private waiting = 0
  /**
   * Minus infinity means that no request is open: the time since then is infinite, which is never
   * below `PATIENCE`.
   */
  private askedAt = Number.NEGATIVE_INFINITY
  /**
   * Counts requests sent, not touches; those that wait are added when their turn comes.
   */
  private taps = 0
  /**
   * Neither `WEAR` nor `OFF` is -1, so the first change goes through.
   */
  private changed = { action: -1, at: Number.NEGATIVE_INFINITY }
  private told = ''

  override init() {
    super.init()
    const { btnLevel, oneKeyUpBtn, wearBtn, takeBtn, btnGo, about } = this.ui
    btnLevel.ansTime = 0 // who wants eight levels taps fast
    btnLevel.setClickHandler(() => this.tap())
    oneKeyUpBtn.setClickHandler(() => this.raiseAll())
    wearBtn.setClickHandler(() => this.wear())
    takeBtn.setClickHandler(() => this.takeOff())
    about.btnInfo2.setClickHandler(() => {
      mvc.open('NewRoleAttrInfoView', heroOnScreen()!)
      mvc.send('NEWROLE_ONEKEYUP', 0)
    })
    btnGo.setClickHandler(() => mvc.send('GO_TO_LINK_FIGHTER'))
    wearBtn.guide = '一键穿戴按钮'
    mvc.on('HERO_TURNED', this.reset, this)
    mvc.on('NEWROLE_ONEKEYUP', (shown) => this.offer(!!shown), this)
    // This event stands for the server's answer and sets off the next waiting tap.
    mvc.on('UPDATE_NEWROLE_EFFECT', this.answered, this)
    mvc.on('updateFighterInfo', this.rest, this) // the records come anew after a cut, with which an answer was lost
  }
  override onTabOpen() {
    this.reset()
    super.onTabOpen()
  }
  /**
   * Taps meant for one hero must not raise the next, and the pause after changing equipment
   * doesn't hold for him either.
   */
  private reset() {
    this.rest()
    this.changed.at = Number.NEGATIVE_INFINITY
    this.offer(false)
  }
  /**
   * Withdrawing the offer also starts the count of taps anew, so it takes another `MANY` and one
   * to bring it back.
   */
  private offer(visible: boolean) {
    this.ui.oneKeyUpBtn.visible = visible
    if (!visible) this.taps = 0
  }

  override draw() {
    const hero = heroOnScreen()
    if (!hero) return
    const { ui } = this
    const { newRoleDB } = DB.ins
    const { failureTime, resonance } = hero.vo
    drawAbout(ui.about, hero)
    ui.takeBtn.visible = ui.wearBtn.visible = !failureTime
    ui.wearBtn.showPoint = NewRoleInfoRedPoint.checkFighterEquipRedPoint(hero)
    ui.btnGo.visible = isSpirit(hero)
    ui.nBox.visible = !failureTime && !resonance
    ui.descLabl.text = failureTime ? LENT : resonance ? '共鸣中，等级随共鸣提升' : ''
    // A lent or resonating hero can't be raised here, so price, label and guide are left alone.
    if (!ui.nBox.visible) return

    const next = nextOf(hero)
    const cost = newRoleDB.calGeneralCost(hero)
    // When other heroes are lacking the button is gray but still takes a tap, and the check in
    // `raise` then tells the reason. At the top alone it is disabled.
    const pays = next === 'level' || next === 'breach'
    const levels = newRoleDB.nextLevels(hero)
    const labels = { level: levels > 1 ? `升${levels}级` : '升 级', stars: '前往升星', heroes: '升 级', breach: '突 破', top: '已满级' }
    set(ui.btnLevel, {
      label: labels[next],
      gray: !pays,
      disabled: next === 'top',
      guide: next === 'breach' ? '武将突破' : '武将升级按钮',
      showPoint: next === 'breach' ? NewRoleInfoRedPoint.checkFighterBreakRedPoint(hero) : NewRoleInfoRedPoint.checkFighterLvRedPoint(hero),
    })
    ui.costList.visible = pays
    if (ui.oneKeyUpBtn.visible && !newRoleDB.checkIsCanOneKeyUp(hero)) this.offer(false)
    new CostItem2(ui.costList).setData(cost)
    ui.condLab.text = next === 'stars' ? '武将升星可提升等级上限' : next === 'heroes' ? newRoleDB.limitText(hero) : ''
    this.tell(hero, next, cost)
  }
  /** The guide and the offers hear of each step once. */
  private tell({ vo }: FighterInfo, next: Next, cost: readonly Item[]) {
    const short = cost.flatMap((one) => (shortOf([one]) ? one.id : []))
    // Pid, level, breach level and the items he is short of: '1,5,0,3' is hero 1 at level 5 who
    // lacks item 3. A redraw with the same key says nothing.
    const now = [vo.pid, vo.level, vo.breachLevel, ...short].join()
    if (now === this.told) return
    // Noted before anyone is told, so that a redraw set off by the telling doesn't tell again.
    this.told = now
    if (next === 'breach') ModuleMgr.guideModule?.onNextStep('GENERAL_BREAK')
    for (const id of short) DB.ins.giftPushDB?.notifyGiftPush(1, id)
  }

  private tap() {
    const hero = heroOnScreen()
    if (!hero) return
    const next = nextOf(hero)
    if (next === 'breach') mvc.open('NewRoleBreakView', hero)
    else if (next === 'stars') mvc.open('NewRoleCultivateView', { info: hero, index: STARS })
    else if (engineTime() - this.askedAt < PATIENCE) this.waiting++
    else this.raise(hero)
  }
  /**
   * Checks afresh each time it runs, since the taps before may have used up the items or reached a
   * limit. A failed check also drops the taps still waiting.
   */
  private raise(hero: FighterInfo) {
    const { newRoleDB } = DB.ins
    if (!newRoleDB.checkLimitLevelUp(hero, true) || !newRoleDB.checkLevelOrBreakEnough(hero, true)) return this.rest()
    // Set before the request goes out, so that even an immediate answer or refusal finds it and
    // clears it.
    this.askedAt = engineTime()
    ModuleMgr.newRoleModule.requestPartnerLevelOrBreak(hero.vo.pid, 0, hero.vo.level + newRoleDB.nextLevels(hero), () => this.rest())
    // The fourth request in a row brings the offer, provided he is no spirit and nothing stops him
    // on the way.
    if (++this.taps > MANY && !isSpirit(hero) && newRoleDB.checkIsCanOneKeyUp(hero)) {
      this.taps = 0
      mvc.send('NEWROLE_ONEKEYUP', 1)
    }
    ModuleMgr.guideModule?.goNextStep('GENERAL_UPGRADE')
  }
  private rest() {
    this.waiting = 0
    this.askedAt = Number.NEGATIVE_INFINITY
  }
  private answered() {
    // Read before `rest` sets it to zero. Three quick taps at level 1 thus ask for 6, 11 and 16,
    // one answer at a time; once the next step is no longer a level, those left over are dropped.
    const { waiting } = this
    const hero = heroOnScreen()
    this.rest()
    if (!waiting || !hero || nextOf(hero) !== 'level') return
    this.waiting = waiting - 1
    this.raise(hero)
  }

  private raiseAll() {
    const hero = heroOnScreen()
    if (!hero) return
    const { newRoleDB } = DB.ins
    const { ONEKEYUP_LEVEL: top } = newRoleDB
    // Items without a table row are left out of the question.
    const cost = newRoleDB.getOneKeyToCoust(hero).flatMap(({ id, num }) => (getItemNew(id) ? `${num}${getItemNew(id)!.name},` : []))
    // The answer applies to the hero for whom it was asked, even if another is on the screen by
    // then.
    ask(`是否消耗${cost.join('')}升级角色至${top}级？`, { yes: () => ModuleMgr.newRoleModule.generalOnekeyUp(hero.vo.pid, top) })
  }

  /** Whether the player may change all equipment again. */
  private isRested(action: number) {
    // A yes also starts a new pause, so ask once per change. Wearing at 0 ms refuses wearing at
    // 2000, but taking off at 2500 is allowed, and wearing at 2600 again too, since the last
    // action differs.
    const { action: last, at } = this.changed
    const now = engineTime()
    if (last === action && now - at <= PAUSE) return false
    this.changed = { action, at: now }
    return true
  }
  private wear() {
    const hero = heroOnScreen()
    if (!hero) return
    mvc.send('NEWROLE_ONEKEYUP', 0)
    // Asked before looking for better pieces, so a tap that finds none starts the pause as well.
    if (this.isRested(WEAR)) {
      const better = DB.ins.newRoleDB.checkEquipValue(hero)
      if (better.length) {
        ModuleMgr.bagModule.changeMulEquip(
          WEAR,
          hero.vo.pid,
          better.map(({ vo }) => vo!.mid),
        )
        ModuleMgr.guideModule?.goNextStep('ONE_KEY_EQUIP')
        // Flashes at once, without waiting for the server.
        mvc.send('UPDATE_NEWROLE_EQUIP_WEAR_EFFECT')
      }
    } else tip('点击过快')
    ModuleMgr.guideModule?.goNextStep('GENERAL_WEAR')
  }
  private takeOff() {
    const hero = heroOnScreen()
    if (!hero) return
    mvc.send('NEWROLE_ONEKEYUP', 0)
    // A place with value 0 is empty and is left out.
    const worn = (hero.vo.equips ?? []).flatMap(({ value }) => (value > 0 ? value : []))
    // The pause is asked first, so taking off nothing uses it up too.
    if (this.isRested(OFF) && worn.length) ModuleMgr.bagModule.changeMulEquip(OFF, hero.vo.pid, worn)
  }

  override destroy() {
    if (DB.ins.giftPushDB) DB.ins.giftPushDB.moduleFlag = false
    super.destroy()
  }
}
