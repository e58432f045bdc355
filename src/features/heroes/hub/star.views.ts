/*
 * Raises heroes by a star, one at a time on the tab page or many at once in the batch window. The
 * page's choice is a StarUp held in tongquetaiDB, which carries the hero, the stars he had, his
 * slots and the picks handed to the select window. Either way the price and picks go through
 * payHeroes, and its callback sends one compound request with a param per hero. While its tab is
 * open the page lends play to the module's rise, and isPlayeffecting freezes choice and target
 * until the film is undone.
 */
import { flash } from '#cells/films'
import { drawCost, drawMaterial, type Material, NewRoleStarItemUI } from '#cells/material.layout'
import { drawStars } from '#cells/stars'
import { Ease, Tween } from '#engine/tween'
import { type FighterInfo, LENT } from '#features/heroes/roster/fighter-info'
import { starPicker } from '#features/heroes/roster/star-picker'
import { panel } from '#framework/live'
import type { Line } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { payHeroes } from '#play'
import { set } from '#set'
import { DB, heaped, tip } from '#state'
import { heroPage, stand } from './hero-page'
import { TongquetaiOneKeyViewUI, TongquetaiStarViewUI } from './hub.layout'
import type { Risen } from './hub.module'
import { StarUp } from './hub.store'

const CAMPS = 19
const FOR_STARS = '升星材料'
/** The fewer materials there are, the further apart they stand. */
const GAPS = [0, 0, 112, 70, 44, 16]
/** Materials rise and fly into the hero, one after the other; then he stands in light. */
const RISE = 110
const FLY = 260
const NEXT = 60
const FLARE = 440
/**
 * The light's tween fills the same span, 440 + 90 + 300 + 270 = 1100, so it is back at DIM when
 * end is called.
 */
const ALL = 1100
const DIM = 0.5
/** A hero is so tall; his name and stars stand above him. */
const TALL = 490
const HEAD = 126

export class TongquetaiStarView extends heroPage(TongquetaiStarViewUI, CAMPS) {
  private get up() {
    return DB.ins.tongquetaiDB.choice
  }
  private set up(value) {
    DB.ins.tongquetaiDB.choice = value
  }
  private isPlayeffecting = false
  private materials: Material[] = []
  override init() {
    super.init()
    const { btnOK, btnOneKey, isAllBtn } = this.ui
    btnOK.setClickHandler(() => this.raise())
    btnOneKey.setClickHandler(() => mvc.open('TongquetaiOneKeyView', this.camp))
    isAllBtn.setClickHandler(() => {
      DB.ins.tongquetaiDB.isQuiet = isAllBtn.selected
    })
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.tongquetaiModule.rise.play = (risen, end) => this.play(risen, end)
  }
  override onTabClose() {
    super.onTabClose()
    ModuleMgr.tongquetaiModule.rise.close()
  }
  protected override clear() {
    if (!this.isPlayeffecting) this.up = undefined
  }

  override draw() {
    const { tongquetaiDB: db } = DB.ins
    const heroes = db.getFighterInfoList(true, this.camp)
    // During the film only the list is redrawn. Otherwise aim comes first, because drawTarget and
    // the selected mark read the choice it settles.
    if (!this.isPlayeffecting) {
      this.aim(heroes)
      this.drawTarget()
    }
    this.show(heroes, '没有可升星的武将', (hero) => ({
      kept: false,
      isOnly: true,
      selected: hero === this.up?.hero,
      red: !db.isQuiet && db.canStarUp(hero),
      gray: db.isComplete(hero),
      tap: () => this.choose(hero),
    }))
    this.ui.isAllBtn.selected = db.isQuiet
  }
  /** A hero who has won a star needs others for the next one; one who has left or has them all makes room. */
  private aim(heroes: FighterInfo[]) {
    const { isComplete } = DB.ins.tongquetaiDB
    const { hero, stars } = this.up ?? {}
    const canGoOn = !!hero && heroes.includes(hero) && !isComplete(hero)
    // A StarUp keeps the star count it was made for. A hero chosen at 5 and now at 6 gets a new
    // one with fresh slots; at an unchanged 5 the player's picks stay.
    if (canGoOn && hero.vo.stars === stars) return
    const next = canGoOn ? hero : heroes.find((one) => !isComplete(one) && !one.vo.failureTime)
    this.up = next && new StarUp(next)
  }
  private drawTarget() {
    const { up, ui } = this
    const hero = up?.hero
    // He has full size from y 616 on and shrinks below that: at y 371 the scale is (371 - 126) /
    // 490 = 0.5.
    stand(ui.roleBox, Math.min(1, (ui.roleBox.y - HEAD) / TALL), hero?.vo)
    ui.boxName.visible = ui.starBox.visible = !!hero
    if (hero) {
      ui.txtName.text = hero.fighterName
      ui.imgCamp.skin = `common_json.smallcamp_${hero.camp}`
      drawStars(ui.starBox, hero.vo.stars)
    }
    // The cut to five cells also keeps the count within GAPS, whose last index is 5. Three slots
    // show three cells with a gap of 70.
    const cells = [ui.cost0, ui.cost1, ui.cost2, ui.cost3, ui.cost4]
    this.materials = (up?.slots ?? []).slice(0, cells.length).map((need, slot) => ({
      ...need,
      heroes: up!.picks.of(slot),
      tap: () => mvc.open('TongquetaiSelectView', { picks: up!.picks, slot }),
    }))
    ;(ui.costs as Line).gap = GAPS[this.materials.length]!
    for (const [i, cell] of cells.entries()) {
      const material = this.materials[i]
      cell.visible = !!material
      if (material) drawMaterial(cell, material)
    }
    drawCost(ui, up?.price[0])
  }

  private choose(hero: FighterInfo) {
    if (this.isPlayeffecting) return tip('升星中，请稍后')
    // Tapping the chosen hero again changes nothing; a new StarUp would throw his picks away.
    if (hero === this.up?.hero) return
    if (DB.ins.tongquetaiDB.isComplete(hero)) return tip('已达升星上限')
    if (hero.vo.failureTime) return tip(LENT)
    this.up = new StarUp(hero)
  }
  private raise() {
    const { up } = this
    if (!up || this.isPlayeffecting) return
    if (!up.picks.complete) return tip('武将不足')
    // getParam is called inside the callback, so the picks are read when the request goes out, not
    // when the button is pressed.
    payHeroes(up.price, [up.picks], () => ModuleMgr.tongquetaiModule.compound([up.getParam()]), FOR_STARS)
  }

  private play({ list }: Risen, end: () => void) {
    // The film suits one hero only, the one on show. For a batch or another hero, end is called at
    // once and the undo does nothing.
    if (list.length !== 1 || list[0]!.pid !== this.up?.hero.vo.pid) {
      end()
      return () => {}
    }
    const { costs, flights, effectBox, light } = this.ui
    this.isPlayeffecting = true
    costs.visible = false
    // Copies of the material cells fly in a layer of their own while the real row is hidden. The
    // third waits 2 * 60 = 120 and arrives at 120 + 110 + 260 = 490.
    const cells = this.materials.map((material, i) => {
      const cell = flights.ac(new NewRoleStarItemUI())
      drawMaterial(cell, material)
      const y = costs.y
      set(cell, { x: costs.x + this.ui[`cost${i as 0}`].x, y })
      Tween.get(cell)
        .wait(i * NEXT)
        .to({ y: y - 24 }, RISE, Ease.sine.out)
        .to({ x: effectBox.x - 20, y: effectBox.y - 20, alpha: 0.2, scaleX: 0.3, scaleY: 0.3 }, FLY, Ease.cubic.in)
        .set({ visible: false })
      return cell
    })
    Tween.get(light).wait(FLARE).to({ alpha: 1 }, 90).wait(300).to({ alpha: DIM }, 270)
    Tween.get(flights)
      .wait(FLARE)
      .call(() => flash(effectBox, 'sj1001_1', { scale: 2 }))
      .wait(ALL - FLARE)
      .call(end)
    return () => {
      // The undo may come before the film has run out, so the tweens go first: none may move a
      // destroyed cell or still call end.
      for (const one of [flights, light, ...cells]) Tween.removeTweens(one)
      for (const cell of cells) cell.destroy()
      light.alpha = DIM
      costs.visible = true
      // Has to be off before draw, which otherwise skips the target.
      this.isPlayeffecting = false
      this.draw() // else the spent would stand there for a moment
    }
  }
}

export const TongquetaiSelectView = starPicker('TongquetaiSelectView', DB.ins.tongquetaiDB)

/** Many heroes of four stars win their fifth at once. */
export class TongquetaiOneKeyView extends panel(TongquetaiOneKeyViewUI)<number> {
  static NAME = 'TongquetaiOneKeyView'
  private batch: StarUp[] = []
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => this.raise())
    mvc.on('TONGQUETAI_COMPOUND_FINISH', this.begin, this)
  }
  override onOpen(camp: number) {
    // begin reads the camp from param, so param is set first.
    this.param = camp
    this.begin()
    super.onOpen(camp)
  }
  /** Whom the player has unticked, and what that hero would have taken, isn't ticked anew once the others have risen. */
  private begin() {
    const { tongquetaiDB: db } = DB.ins
    const heroesOf = (row: StarUp) => [row.hero, ...row.getStarCostSelectList()].map(({ vo }) => vo.pid)
    const spared = new Set(this.batch.filter((row) => !db.oneKeyResultList?.includes(row)).flatMap(heroesOf))
    this.batch = db.getStarCostOneKeyList(0, this.param).resultList
    // One shared pid is enough to leave a row unticked. If hero 7 with materials 8 and 9 was
    // unticked, a new row of 8 with 10 and 11 stays unticked too.
    db.oneKeyResultList = this.batch.filter((row) => !heroesOf(row).some((pid) => spared.has(pid)))
  }
  override onClose() {
    super.onClose()
    DB.ins.tongquetaiDB.oneKeyResultList = undefined
  }
  /** Who has been locked or has left meanwhile takes his row with him. */
  private get rows() {
    // The row of a raised hero falls out by itself, for his stars no longer equal those it was
    // made for.
    return this.batch.filter(
      ({ hero, stars, picks }) => picks.complete && hero.vo.stars === stars && DB.ins.roleDB.getFighterInfo(hero.vo.pid),
    )
  }
  override draw() {
    const { rows, chosen, ui } = this
    const { tongquetaiDB: db } = DB.ins
    ui.list1.dataSource = rows.map((row) => ({
      hero: row.hero,
      spent: row.getStarCostSelectList(),
      ticked: chosen.includes(row),
      tick: () => (chosen.includes(row) ? db.deleteOneKeyResult(row) : db.addOneKeyResult(row)),
    }))
    drawCost(ui, heaped(chosen.flatMap(({ price }) => price))[0])
    ui.noneBox.visible = !rows.length
    ui.noneBox.txtTips.text = '没有可批量升星的武将'
  }
  /**
   * Taken from rows, not straight from the result list, so a ticked row that no longer holds is
   * neither counted nor paid for.
   */
  private get chosen() {
    return this.rows.filter((row) => DB.ins.tongquetaiDB.oneKeyResultList?.includes(row))
  }
  private raise() {
    const { chosen } = this
    if (!chosen.length) return tip('请选择一个武将')
    payHeroes(
      chosen.flatMap(({ price }) => price),
      chosen.map(({ picks }) => picks),
      () => ModuleMgr.tongquetaiModule.compound(chosen.map((row) => row.getParam())),
      FOR_STARS,
    )
  }
}
