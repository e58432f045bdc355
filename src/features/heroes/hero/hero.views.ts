import { power, stamp, whole } from '#cells/motion'
import { drawStars } from '#cells/stars'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { AllViews } from '#names'
import { type Hero, heroOnScreen, spots } from '#play'
import { Setup } from '#res'
import { set } from '#set'
import { DB } from '#state'
import { tabWin } from '#windows/tab-win'
import { type Disc, drawPlace, FOOT, GROWTH, NewRoleCultivateViewUI, PAGE, SHELF, SLOTS, STARS, TABS, TOOLS, TREASURE } from './hero.layout'

type Param = AllViews['NewRoleCultivateView']

/** Pages on which a way to grow doesn't show. */
const AWAY: Record<number, Disc[]> = { [STARS]: ['talent'], [TREASURE]: ['wake', 'skin'] }
/** He has a voice, but not here. */
const SILENT = 15402
const PORTRAIT = { w: 760, h: 780 }
const GROUND = { w: 960, h: 900 }

/** One hero: what he wears, and every way to raise him. */
export class NewRoleCultivateView extends tabWin(NewRoleCultivateViewUI, 'hero/tab', TABS) {
  static NAME = 'NewRoleCultivateView'
  override lv = MvcConst.VIEW_LV
  override viewType = MvcConst.VIEW_TYPE3
  override isCloseScene = true
  /** The fight value that shows, and whose. */
  private shown = { pid: 0, power: 0 }

  override init() {
    super.init()
    const { btnLeft, btnRight } = this.ui
    btnLeft.setClickHandler(() => this.step(-1))
    btnRight.setClickHandler(() => this.step(1))
  }
  override onOpen(param: unknown) {
    const { info, index = 0, initCallBack } = param as Param
    this.showRoster(false)
    this.turnToHero(info)
    super.onOpen(index)
    initCallBack?.()
  }
  private showRoster(visible: boolean) {
    const roster = mvc.getView('NewRoleMainView')?.container
    if (roster) roster.visible = visible
  }
  private turnToHero({ vo, tab }: Hero) {
    DB.ins.roleDB.fighterPid = vo.pid
    if (tab.sound && tab.id !== SILENT) SoundMgr.play(tab.sound, false, false, true)
  }
  /** To the hero before or after him in the roster. */
  private step(by: number) {
    const heroes = DB.ins.newRoleDB.getSortCards(true)
    const next = heroes[heroes.findIndex(({ vo }) => vo.pid === DB.ins.roleDB.fighterPid) + by]
    if (!next) return
    this.turnToHero(next)
    mvc.send('HERO_TURNED')
    this.draw()
  }

  override draw() {
    const hero = heroOnScreen()
    if (!hero) return this.close() // spent, or his time has run out
    super.draw()
    this.drawHead(hero)
    this.drawPower(hero)
    this.drawPlaces()
    this.drawGrowth()
    this.fit(hero)
  }
  private drawHead({ vo, camp }: Hero) {
    const { nameLabel, campIcon, starBox, toolList } = this.ui
    nameLabel.text = DB.ins.fighterSkinDB.getSkinName(vo.tid, vo.wearSkin)
    campIcon.skin = `common_json.camp_${camp}`
    drawStars(starBox, vo.stars)
    for (const badge of starBox.children) {
      badge.scale.set(1.5)
      badge.position.set(0, 0)
    }
    toolList.dataSource = spots.row('hero/tool', Object.keys(TOOLS) as Disc[]).map((id) => ({ place: 'tool', id }))
    const heroes = DB.ins.newRoleDB.getSortCards(true)
    const at = heroes.findIndex((one) => one.vo.pid === vo.pid)
    this.ui.btnLeft.visible = at > 0
    this.ui.btnRight.visible = at < heroes.length - 1
  }
  private drawPower({ vo }: Hero) {
    const { capNum, capBox } = this.ui
    const { pid, power: before } = this.shown
    if (pid === vo.pid && before === vo.fightValue) return
    this.shown = { pid: vo.pid, power: vo.fightValue }
    if (pid !== vo.pid) return void set(capNum, { value: whole(vo.fightValue) })
    power(capNum, before, vo.fightValue)
    stamp(capBox, 220, 1.25)
  }
  private drawPlaces() {
    for (const id of [1, 2, 3, 4, 5, 6] as const) drawPlace(this.ui[`item${id}`], { id })
    const open = spots.row('hero/slot', SLOTS)
    for (const id of SLOTS) {
      const ui = this.ui[id]
      const spot = `hero/slot/${id}`
      ui.visible = open.includes(id)
      if (!ui.visible) continue
      drawPlace(ui, { id, ...spots.worn(spot), red: spots.red(spot) })
      ui.setClickHandler(() => spots.open(spot))
    }
    this.ui.wornBox.visible = open.length > 0
  }
  private drawGrowth() {
    const open = spots.row('hero/growth', Object.keys(GROWTH) as Disc[])
    this.ui.growthBox.visible = open.length > 0
    const away = AWAY[this.ui.tabs.selectedInfo ?? 0] ?? []
    this.ui.growthList.dataSource = open.map((id) => ({ place: 'growth', id, hidden: away.includes(id) }))
  }
  /** The hero fills what is left between the top and his page; his face stays between the two columns. */
  private fit({ vo, tab }: Hero) {
    const { bgImg, roleImg, growthBox } = this.ui
    const [w, h] = [720 + 2 * Setup.wpx, 1280 + 2 * Setup.hpx - Setup.notch]
    const room = h - FOOT - PAGE - (growthBox.visible ? SHELF : 0)
    const scale = Math.min(1.34, Math.max(1, (room - 60) / 640))
    const ground = Math.max(1, w / GROUND.w, room / GROUND.h)
    set(roleImg, {
      skin: `role/newbig/${DB.ins.fighterSkinDB.getSkinRes(vo.tid, vo.wearSkin)}.png`,
      width: PORTRAIT.w * scale,
      height: PORTRAIT.h * scale,
      x: (w - PORTRAIT.w * scale) / 2,
      y: 76 + (scale - 1) * 60,
    })
    set(bgImg, {
      skin: `newrolemain/bg/newrolemain_bg_camp${tab.camp}.jpg`,
      width: GROUND.w * ground,
      height: GROUND.h * ground,
      x: (w - GROUND.w * ground) / 2,
      y: room * 0.46 - (GROUND.h * ground) / 2,
    })
  }

  override onClose() {
    super.onClose()
    SoundMgr.stopFighterBg()
    this.showRoster(true)
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
    DB.ins.roleDB.fighterPid = 0
  }
}
