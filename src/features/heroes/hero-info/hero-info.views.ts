/*
 * Draws the windows that describe a hero: a page through the codex, a list of attribute totals,
 * the details of a fighter, and a preview for an item that yields one. The codex page keeps two
 * fields, the hero's id and which form to show; its handlers change these, and `draw` works
 * everything else out from them. The two detail windows share `drawDetails` and differ in how
 * their param becomes `HeroDetails`. The preview leads on to the codex page.
 */
import { drawHero } from '#cells/cards'
import { writeName } from '#cells/draw-item'
import { drawStage } from '#cells/hero-stage'
import { drawStars } from '#cells/stars'
import { GeneralAttrUtils } from '#features/heroes/roster/attributes'
import type { FighterInfo, HeroRecord } from '#features/heroes/roster/fighter-info'
import { FOOT } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Views } from '#names'
import { getFighter, getFighterTry } from '#play/players'
import { DB, descriptionOf, type ItemInfo, PC, Str2Object, tip } from '#state'
import { drawTipButtons } from '#windows/item-tip'
import { fighterInfoViewUI, fighterPreViewUI, NewRoleAttrInfoUI, PAGE, RoleDetailView2UI } from './hero-info.layout'
import type { HeroDetails } from './hero-info.module'
import { detailsOf, formOf, hasForms } from './hero-info.rules'

const TRIAL = 3060
const VISIT = 1

/** A hero of the game, owned or not. Arrows lead through the codex as the player left it. */
export class RoleDetailView2 extends panel(RoleDetailView2UI)<Views['RoleDetailView2']> {
  static NAME = 'RoleDetailView2'
  override isBare = true
  private tid = 0
  /** At his best. */
  private showHighly = false
  override init() {
    super.init()
    const { btnLeft, btnRight, btnAdvent, btnSkin, btnPreview } = this.ui
    btnLeft.setClickHandler(() => this.step(-1))
    btnRight.setClickHandler(() => this.step(1))
    // Flips the flag and nothing more; `draw` reads it to choose the form and the button's label.
    btnAdvent.setClickHandler(() => {
      this.showHighly = !this.showHighly
    })
    btnSkin.setClickHandler(() => mvc.open('FighterSkinView', { layer: this.layer, fighterId: this.tid, type: VISIT }))
    btnPreview.setClickHandler(() => mvc.open('FighterTrialView', this.tid))
  }
  /**
   * Takes a bare id or an object that holds one. An id without a row gives a tip and closes before
   * the base class opens anything. The hiding notice goes out before that check, and `onClose`
   * sends its counterpart.
   */
  override onOpen(param: Views['RoleDetailView2']) {
    mvc.send('SHOW_ROLE', false)
    const tid = typeof param === 'object' ? param?.tid : param
    if (!getFighter(tid)) {
      tip('参数信息错误')
      return this.close()
    }
    // Comes before the base call, because `draw` relies on `tid` having a row and the field starts
    // at 0.
    this.turnTo(tid)
    super.onOpen(param)
  }
  /**
   * Both opening and stepping pass through here, so sound and form stay in line with `tid`. The
   * chosen form survives a step from hero to hero, unless the new one has no forms.
   */
  private turnTo(tid: number) {
    this.tid = tid
    // Stops before the new sound starts; the other way round, it could cut off the sound just
    // begun.
    SoundMgr.stopFighterBg()
    if (!hasForms(tid)) this.showHighly = false
    const { sound } = getFighter(tid)!
    if (sound) SoundMgr.say(sound)
  }
  /** In the codex. */
  private get at() {
    // Gives -1 for a hero who isn't among the tabs; `draw` then hides both arrows.
    return DB.ins.rolesBookDB.bookTabs.findIndex(({ id }) => id === this.tid)
  }
  private step(by: number) {
    const next = DB.ins.rolesBookDB.bookTabs[this.at + by]
    // Past either end the index finds nothing, and the present hero stays.
    if (!next) return
    this.turnTo(next.id)
  }
  override draw() {
    const { ui, tid, at } = this
    const { name, camp, fightType, talent = 0, talentLevel = 1, typeDesc = [] } = getFighter(tid)!
    const best = this.showHighly
    const { stars, level, attrs, skills } = formOf(tid, best)
    drawStage(ui, { tid }, FOOT + PAGE)
    ui.imgCamp.skin = `common_json.camp_${camp}`
    ui.imgType.skin = `common_json.kind_${fightType}`
    ui.nameLabel.text = name
    ui.zzNumTxt.text = String(talent)
    ui.pzImg.skin = `common_json.fight_pz${talentLevel}`
    drawStars(ui.starBox, stars)
    ui.levelLb.text = `等级:${level}`
    ui.descBox.dataSource = typeDesc
    ui.attrList.dataSource = attrs
    ui.skillList.dataSource = skills
    ui.btnAdvent.visible = hasForms(tid)
    ui.btnAdvent.label = best ? '初始形态' : '最高形态'
    ui.btnSkin.visible = DB.ins.isOpenFunc(PC.FIGHTER_SKIN) && !!DB.ins.fighterSkinDB.checkHaveSkin(tid)
    ui.btnPreview.visible = DB.ins.isOpenFunc(TRIAL) && !!getFighterTry(tid)
    ui.btnLeft.visible = at > 0
    // With five tabs, index 4 hides this arrow and index 0 hides the left one. The check for `at
    // >= 0` matters, since -1 would otherwise pass and lead to the first tab.
    ui.btnRight.visible = at >= 0 && at < DB.ins.rolesBookDB.bookTabs.length - 1
  }
  override onClose() {
    super.onClose()
    SoundMgr.stopFighterBg()
    mvc.send('SHOW_ROLE', true)
  }
}

/** All that adds to one of the player's heroes. */
export class NewRoleAttrInfoView extends panel(NewRoleAttrInfoUI)<FighterInfo> {
  static NAME = 'NewRoleAttrInfoView'
  override layer = MvcConst.TIP_LAYER
  override onOpen(hero: FighterInfo) {
    super.onOpen(hero)
    // Listens before it asks, so that the answer finds its listener. The lists are filled when the
    // notice comes, not on opening.
    mvc.on('UPDATE_FIGHTER_ATTRINFO', this.show, this)
    ModuleMgr.newRoleModule.requestFighterAttrInfo(hero.vo.pid)
  }
  /**
   * Both lists come from the same pairs; each helper picks out its own share.
   */
  private show({ attrInfo }: { attrInfo: { key: number; value: number }[] }) {
    this.ui.baseAttrList.dataSource = GeneralAttrUtils.getGeneralAttrByInfo2(attrInfo)
    this.ui.spAttrlist.dataSource = GeneralAttrUtils.getGeneralSpecialAttrByInfo2(attrInfo)
  }
}

/** In this order players read them. */
const SHOWN = [33, 32, 31, 34]
/**
 * Drops empty places and orders the rest by place. Pairs 3→70, 1→50 and 2→0 become the ids 50 and
 * 70. `filter` makes a new array, so sorting leaves the caller's order alone.
 */
const things = (pairs: HeroDetails['equips']) =>
  pairs
    .filter(({ value }) => value > 0)
    .sort((a, b) => a.key - b.key)
    .map(({ value }) => ({ id: value, num: 1 }))
/**
 * A fighter without a row still draws: his name is empty, his four skill places hold nothing, and
 * the note for no skills shows.
 */
const drawDetails = (
  ui: InstanceType<typeof fighterInfoViewUI>,
  { fighterId, level, star, attrs, skills, equips, treasure }: HeroDetails,
) => {
  const row = getFighter(fighterId)
  drawHero(ui.item, { tid: fighterId, level, stars: star })
  ui.nameLb.text = row?.name ?? ''
  ui.attrList.dataSource = SHOWN.map((id) => ({ id, num: attrs[id] ?? 0 }))
  const places = ([1, 2, 3, 4] as const).map((n) => row?.[`skill${n}`] ?? [])
  // The first place without a skill, or without levels in the row, ends the list. With skills [11,
  // 0, 13] that is index 1, so 13 is left out too. When no place is empty the result is -1, and
  // the slice below keeps all four.
  const end = places.findIndex((data, i) => !skills[i] || !data.length)
  const known = places.slice(0, end < 0 ? undefined : end).flatMap((data, i) => {
    // A skill's level is its position among the levels of its place, counted from 1: found at
    // index 2, it shows as level 3.
    const at = data.findIndex(({ id }) => id === skills[i])
    return at < 0 ? [] : { data, id: fighterId, lv: at + 1 } // a skin may bring a skill of its own
  })
  const lists = [
    [ui.skillList, ui.skillNull, known],
    [ui.equipList, ui.equipNull, things(equips)],
    [ui.preciousList, ui.preciousNull, things(treasure)],
  ] as const
  for (const [list, none, all] of lists) {
    list.dataSource = all as never
    none.visible = !all.length
  }
}
/**
 * Builds the window around a reader, which runs again at each draw, so the details follow the
 * param as it is then.
 */
const details = <Param>(read: (param: Param) => HeroDetails) =>
  class extends panel(fighterInfoViewUI)<Param> {
    override layer = MvcConst.TOP_LAYER
    override lv = MvcConst.VIEW_LV_3
    override currencyDisplayId = -1
    override draw() {
      drawDetails(this.ui, read(this.param))
    }
  }
export class FighterInfoWin extends details((hero: HeroDetails) => hero) {
  static NAME = 'FighterInfoWin'
}
export class FighterInfoView extends details((record: Partial<HeroRecord> & { tid: number }) => detailsOf(record)) {
  static NAME = 'FighterInfoView'
}

/** Pieces of a hero, or a card that brings him. */
export class FighterPreView extends panel(fighterPreViewUI)<ItemInfo> {
  static NAME = 'FighterPreView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override currencyDisplayId = -1
  /**
   * The first reward of the item names the hero; when any link of that chain is absent, the id is
   * 0.
   */
  private get tid() {
    return Str2Object.getRewardByStr(this.param.itemCfg?.reward_cli?.[0])?.id ?? 0
  }
  override init() {
    super.init()
    this.ui.detailLine.underline = true
    this.ui.detailLine.setClickHandler(() => {
      // Uses the object form of the param, since the layer has to travel with the id.
      mvc.open('RoleDetailView2', { tid: this.tid, layer: this.layer })
      this.close()
    })
  }
  override draw() {
    const { param: item, ui, tid } = this
    drawHero(ui.item, { tid })
    writeName(ui.nameLb, item.itemId)
    ui.numLb.text = `持有:${DB.ins.bagDB.getItemNumById(item.itemId)}`
    ui.descLb.text = `作用:${descriptionOf(item.itemId)}`
    drawTipButtons(ui, item, this)
  }
}
