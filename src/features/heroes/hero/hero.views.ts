/*
 * Shows one hero with his gear, slots, stars, power and ways to grow, around the tab pages. The
 * choice of hero lives in `roleDB.fighterPid`, shared with the pages, which hear of a change
 * through `HERO_TURNED`. Opening fixes the order of the roster, chooses the hero and then opens
 * the tab; `draw` paints all parts anew and closes the window when he is gone. Closing brings the
 * roster back and clears the choice.
 */
import { App, TimeUtils } from '#base'
import { flash } from '#cells/films'
import { drawStage } from '#cells/hero-stage'
import { follow, painted, stamp } from '#cells/motion'
import { CommonStarItem, drawStars } from '#cells/stars'
import { FOOT } from '#framework/layout/frames'
import { DBPlayer, SoundMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { countdown, type Hero, heroOnScreen, spots } from '#play'
import { set } from '#set'
import { DB, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { type Disc, drawPlace, GROWTH, NewRoleCultivateViewUI, PAGE, SHELF, SLOTS, STARS, TABS, TOOLS, TREASURE } from './hero.layout'

type Param = Views['NewRoleCultivateView']

import { GEAR, gearAt, lockOf } from './places'

/** Pages on which a way to grow doesn't show. */
const AWAY: Record<number, Disc[]> = { [STARS]: ['talent'], [TREASURE]: ['wake', 'skin'] }
/** He has a voice, but not here. */
const SILENT = 15402
/**
 * Serves both as the resource to play and as the child's name, by which the player is found again.
 */
const SKILL = 'A001_skill1'
/** So long a finger points at him, for players who were sent here. */
const HINT = 5000

/** One hero: what he wears, and every way to raise him. */
export class NewRoleCultivateView extends tabWin(NewRoleCultivateViewUI, 'hero/tab', TABS) {
  static NAME = 'NewRoleCultivateView'

  /**
   * Stays -1 until a finger was shown; `onClose` clears the timer in either case.
   */
  private hint = -1
  /** As the roster stood when the window opened: who is raised would change his place under the player's finger. */
  private order: readonly number[] = []

  override initialize(param: unknown) {
    super.initialize(param)
    this.setUIRes(`newrolemain/bg/newrolemain_bg_camp${(param as Param).info.tab.camp}.jpg`) // else he would begin without his ground
  }
  override init() {
    super.init()
    const { btnLeft, btnRight, fighterIcon, imgTrialHelp, upBox, touchBg } = this.ui
    btnLeft.setClickHandler(() => this.step(-1))
    btnRight.setClickHandler(() => this.step(1))
    fighterIcon.setClickHandler(() => tip(DB.ins.newRoleDB.POSTION_NAME[heroOnScreen()?.tab.fightType ?? 0] ?? ''))
    imgTrialHelp.setClickHandler(() => tip('试用武将到期后自动离开，期间无法培养'))
    touchBg.setClickHandler(() => this.playSkillBone())
    this.ui.item1.guide = '选择第一个装备格子'
    mvc.on('UPDATE_NEWROLE_EFFECT', () => flash(upBox, 'sj1001_1', { scale: 3 }), this)
    mvc.on('UPDATE_NEWROLE_EQUIP_WEAR_EFFECT', this.showWorn, this)
    // Sent by the link button of the level page.
    mvc.on('GO_TO_LINK_FIGHTER', () => this.turn(STARS), this)
  }
  /**
   * The order of steps counts: the hero is chosen before `super.onOpen` opens a page, since pages
   * draw whoever is chosen. It also runs for a window already open, as when the red button leads
   * to the stars; the hero is then the same and the tab is what changes.
   */
  override onOpen(param: unknown) {
    const { info, index = 0, initCallBack, showGuide } = param as Param
    this.showRoster(false)
    this.order = DB.ins.newRoleDB.getSortCards(true).map(({ vo }) => vo.pid)
    this.turnToHero(info)
    super.onOpen(index)
    initCallBack?.()
    if (!showGuide) return
    ModuleMgr.falseGuideModule?.showFalseGuide(this.ui.upBox)
    this.hint = App.timer.doOnce(HINT, () => ModuleMgr.falseGuideModule?.hideGuide())
  }
  private showRoster(visible: boolean) {
    // The roster's window need not be open, as players can come here from elsewhere.
    const roster = mvc.getView('NewRoleMainView')?.container
    if (roster) roster.visible = visible
  }
  private turnToHero({ vo, tab }: Hero) {
    if (vo.pid === DB.ins.roleDB.fighterPid) return // only another page was wanted
    // Set before the message goes out, so that whoever listens already finds the new hero.
    DB.ins.roleDB.fighterPid = vo.pid
    mvc.send('HERO_TURNED')
    ModuleMgr.newRoleModule.requestFighterAttrInfo(vo.pid)
    SoundMgr.stopFighterBg() // the next one may have no voice
    if (tab.sound && tab.id !== SILENT) SoundMgr.say(tab.sound)
  }
  /** Who is touched shows what he can do. */
  private playSkillBone() {
    const { upBox } = this.ui
    // One player is kept for the window and used again, so repeated touches don't pile up new ones
    // on the stage.
    const known = upBox.getChildByName(SKILL) as DBPlayer | null
    const player = known ?? upBox.ac(set(new DBPlayer(SKILL, 1), { name: SKILL }))
    player.visible = true
    if (known) player.setResName(SKILL)
    player.actionCallback = () => {
      player.visible = false
    }
  }
  /**
   * The message doesn't say which piece changed, so every gear place that isn't locked flashes.
   */
  private showWorn() {
    const hero = heroOnScreen()
    for (const id of GEAR) if (hero && !lockOf(hero, id)) flash(this.ui[`item${id}`].effmc, 'UI059')
  }
  private turn(type: number) {
    const { tabs } = this.ui
    // A tab that isn't open to this player is missing from the list, and the call then does
    // nothing.
    const at = tabs.dataSource.indexOf(type)
    if (at >= 0) tabs.selectedIndex = at
  }
  /** Whoever has come since stands last. */
  private get heroes() {
    // `indexOf` gives -1 for a newcomer, which becomes 0 and so infinity. With the order 5, 2 and
    // the cards 2, 9, 5 the result is 5, 2, 9.
    const placeOf = ({ vo }: Hero) => this.order.indexOf(vo.pid) + 1 || Number.POSITIVE_INFINITY
    // Compared and not subtracted, because infinity minus infinity is no number. Two newcomers
    // count as equal and keep the order of `getSortCards`. The copy keeps the sort away from the
    // store's own array.
    return [...DB.ins.newRoleDB.getSortCards(true)].sort((a, b) => (placeOf(a) < placeOf(b) ? -1 : Number(placeOf(a) > placeOf(b))))
  }
  /** To the hero before or after him in the roster. */
  private step(by: number) {
    const { heroes } = this
    // Beyond either end there is no element, and the step is dropped.
    const next = heroes[heroes.findIndex(({ vo }) => vo.pid === DB.ins.roleDB.fighterPid) + by]
    if (!next) return
    this.turnToHero(next)
  }

  override draw() {
    const hero = heroOnScreen()
    if (!hero) return this.close() // spent, or his time has run out
    super.draw()
    this.drawHead(hero)
    this.drawPower(hero)
    this.drawPlaces(hero)
    this.drawGrowth()
    const { tid, wearSkin: skin } = hero.vo
    // Comes after `drawGrowth`, which decides whether the shelf is there: the hero stands higher
    // by `SHELF` when it is.
    drawStage(this.ui, { tid, skin }, FOOT + PAGE + (this.ui.growthBox.visible ? SHELF : 0))
  }
  private drawHead({ vo, tab, camp }: Hero) {
    const { nameLabel, campIcon, starBox, fighterIcon, zzNumTxt, pzImg, trialBox, trialLb, toolList } = this.ui
    set(fighterIcon, { skin: `common_json.fighter_${tab.fightType}`, visible: !!tab.fightType })
    zzNumTxt.text = tab.talent ? `资质${tab.talent}` : ''
    set(pzImg, { skin: `common_json.fight_pz${tab.talentLevel}`, visible: !!tab.talentLevel })
    // Zero for a hero who isn't on trial hides the box and starts no countdown.
    const leaves = DB.ins.fighterTrialDB.getRemainTime(vo.pid)
    trialBox.visible = leaves > 0
    if (leaves) countdown(trialLb, leaves, (left) => `试用剩余：${TimeUtils.format4(left)}`)
    nameLabel.text = DB.ins.fighterSkinDB.getSkinName(vo.tid, vo.wearSkin)
    campIcon.skin = `common_json.camp_${camp}`
    drawStars(starBox, vo.stars)
    for (const badge of starBox.children) {
      if (badge instanceof CommonStarItem) badge.isShowCenter(false)
      badge.scale.set(1.5)
      badge.position.set(0, 0)
    }
    toolList.dataSource = spots.row('hero/tool', Object.keys(TOOLS) as Disc[]).map((id) => ({ place: 'tool', id }))
    const { heroes } = this
    // Follows the same fixed order as `step`, so an arrow is hidden just where its step would lead
    // nowhere. With a single hero both are gone.
    const at = heroes.findIndex((one) => one.vo.pid === vo.pid)
    this.ui.btnLeft.visible = at > 0
    this.ui.btnRight.visible = at < heroes.length - 1
  }
  private drawPower({ vo }: Hero) {
    const { capNum, capBox } = this.ui
    const more = follow(capNum, vo.pid, vo.fightValue, (value) => set(capNum, { value: painted(value) }), 620)
    if (!more) return
    stamp(capBox, 220, 1.25)
  }
  private drawPlaces(hero: Hero) {
    for (const id of GEAR) drawPlace(this.ui[`item${id}`], gearAt(hero, id))
    const open = spots.row('hero/slot', SLOTS)
    for (const id of SLOTS) {
      const ui = this.ui[id]
      const spot = `hero/slot/${id}`
      ui.visible = open.includes(id)
      ui.guide = spot
      // A hidden slot is left as it was last drawn; it is painted again once its spot opens.
      if (!ui.visible) continue
      const worn = spots.worn(spot)
      const tap = worn?.icon || !hero.vo.failureTime ? () => spots.open(spot) : undefined // nothing is given to whoever is lent
      drawPlace(ui, { id, ...worn, red: spots.red(spot), tap })
    }
    // The box goes with its last slot, so no empty frame is left on the screen.
    this.ui.wornBox.visible = open.length > 0
  }
  /**
   * Which ways to grow are listed depends on the tab, so a change of tab has to draw the shelf
   * again.
   */
  override turnTo(type: number) {
    super.turnTo(type)
    this.drawGrowth()
  }
  private drawGrowth() {
    const open = spots.row('hero/growth', Object.keys(GROWTH) as Disc[])
    // Judged by what is open and not by what this tab lists. If the talent alone is open, the
    // stars page shows an empty shelf, yet the shelf stays and the hero doesn't jump when tabs
    // change.
    this.ui.growthBox.visible = open.length > 0
    // Tabs without an entry in `AWAY` hide nothing.
    const away = AWAY[this.ui.tabs.selectedInfo ?? 0]
    this.ui.growthList.dataSource = open.flatMap((id) => (away?.includes(id) ? [] : { place: 'growth', id }))
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.hint)
    SoundMgr.stopFighterBg()
    this.showRoster(true)
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
    // Without this `turnToHero` would take the next opening for the same hero as a mere change of
    // page, with no voice and no request for his attributes.
    DB.ins.roleDB.fighterPid = 0
  }
}
