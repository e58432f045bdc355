/*
 * Draws the windows for a hero's star stones and passes his wishes on to the gem module. Tapping a
 * place in the main window opens the picker if it is empty, or the details of its stone, from
 * where the picker can be reached too. Hero and stones are looked up anew at each draw, so the
 * windows follow the state instead of keeping copies. The main window alone remembers something
 * between draws: the chosen pair, and the skills it last saw, by which it notices a new one.
 */
import { getSkillNew } from '#cells/cards'
import { drawItem, writeName } from '#cells/draw-item'
import { drawHeroPage } from '#cells/hero-stage'
import { drawRaise } from '#cells/raise'
import { SkillWon } from '#features/gear/pendants/skill-won'
import { LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { type Hero, wearOrder } from '#play'
import { getFighter } from '#play/players'
import { AttributeUtils, DB, GemDataVo, getStone, type Item, tip, valueAt } from '#state'
import type { ChangeEquipInfo } from '#state/item-info'
import { type Wearable, wearWin } from '#windows/wear'
import { drawSkill, GemInfoViewUI, gemMainViewUI, gemSkillCatalViewUI, gemSkillViewUI, PAGE, type Place } from './star-stones.layout'
import { FORGE, PUT_ON, TAKE_OFF } from './star-stones.module'
import { fillable, isOpen, opensAt, PLACES, skillOf, stoneAt, stonesOf, typeBan } from './star-stones.store'
import { getStoneP, getStoneS, stonePRows, stoneSRows } from './star-stones.tables'

const HELP = 89_001
/**
 * Stands in as the present attributes when neither this level nor the next has a row.
 */
const NONE: Item[] = [52, 54].map((id) => ({ id, num: 0 }))
/**
 * An empty place or a stone without a row gives an empty list, so the callers can add and print
 * without asking first.
 */
const attrsOf = (stone?: GemDataVo) => (stone && getStone(stone.itemId)?.attr) ?? []
const words = (attrs: readonly Item[]) => AttributeUtils.attributeToString(attrs)
/** What opens a place; empty: it is open. */
const lockOf = (hero: Hero, place: number) => (isOpen(hero, place) ? '' : `${opensAt(place)}级解锁`)

/** A hero's stones: three pairs, each with a skill, and his level with them. */
export class GemMainView extends panel(gemMainViewUI)<number> {
  static NAME = 'GemMainView'
  /**
   * Index from 0 to 2 of the pair whose skill and attributes are written out. Tapping a pair or an
   * open place changes it.
   */
  private pair = 0
  /** Skills as they were last: what a change brings is told. */
  private skills?: number[]
  override init() {
    super.init()
    const { btnHelp, btnCatal, btnCombine, btnChange } = this.ui
    btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    btnCatal.setClickHandler(() => mvc.open('GemCatalogueView'))
    btnCombine.setClickHandler(() => mvc.open('NewForgeView', FORGE.compound))
    btnChange.setClickHandler(() => mvc.open('NewForgeView', FORGE.convert))
  }
  /**
   * The window may open for another hero. Without forgetting the skills, his existing pairs would
   * be compared with those of the hero before and announced as new.
   */
  override onOpen(pid: number) {
    this.pair = 0
    this.skills = undefined
    super.onOpen(pid)
  }
  override draw() {
    const hero = DB.ins.roleDB.getFighterInfo(this.param)
    if (!hero) return this.close()
    const { ui } = this
    const level = hero.vo.stoneLv ?? 0
    drawHeroPage(ui, hero, PAGE)
    ui.levelLb.text = `等级：${level}/${stonePRows().length}`
    const red = fillable(hero)
    // Pair 0 has places 1 and 2, pair 1 has 3 and 4, pair 2 has 5 and 6. Places count from 1,
    // pairs from 0.
    const pairs = [0, 1, 2].map((pair) => {
      const stones = [stoneAt(hero, 2 * pair + 1), stoneAt(hero, 2 * pair + 2)] as const
      return { stones, made: skillOf(...stones) }
    })
    // A pair without a skill shows the lock of its first place, or that it waits for stones once
    // that place is open.
    ui.pairs.dataSource = pairs.map(({ made }, pair) => ({
      skill: made?.id ?? 0,
      aim: made?.row.skillT.at(-1) ?? '',
      star: made?.star ?? 0,
      text: made ? (getSkillNew(made.id)?.name ?? '') : lockOf(hero, 2 * pair + 1) || '待激活',
      isChosen: pair === this.pair,
      // A pair without a skill can be chosen as well, but there are no details to open for it.
      tap: () => {
        this.pair = pair
        if (made) mvc.open('GemSkillDetailView', { id: made.row.id, star: made.star })
      },
      places: [this.placeOf(hero, 2 * pair + 1, red), this.placeOf(hero, 2 * pair + 2, red)] as const,
    }))
    const { stones, made } = pairs[this.pair]!
    ui.skillName.text = made ? (getSkillNew(made.id)?.name ?? '') : '未激活'
    ui.skillDescLb.text = made ? (getSkillNew(made.id)?.des ?? '') : '穿戴2个星石后激活星石技能'
    // The stones count even while the pair has no skill: one alone gives its own attributes, as
    // the empty place adds an empty list.
    ui.attrLb.text = words(AttributeUtils.addAttribute(attrsOf(stones[0]), attrsOf(stones[1]))) || '暂无属性'
    // After the last level there is no row, so next and cost are undefined. A level without a row
    // of its own shows the attributes of the next one at 0, so that the growth is still seen.
    const next = getStoneP(level + 1)
    drawRaise(ui.raise, {
      of: hero,
      now: getStoneP(level)?.attr ?? (next ? next.attr.map(({ id }) => ({ id, num: 0 })) : NONE),
      next: next?.attr,
      cost: next?.cost,
      refuse: hero.vo.failureTime ? LENT : undefined,
      top: '已满级',
      send: () => ModuleMgr.gemModule.gemUp(hero.vo.pid),
    })
    // On the first draw after opening, the present skills stand in for the last ones, so nothing
    // is new. Later, [5, 0, 0] becoming [5, 8, 0] tells of 8. The list is renewed before the
    // window opens, so the next draw does not tell of it again. If two pairs are completed at
    // once, the first one is told.
    const { skills = pairs.map(({ made }) => made?.id ?? 0) } = this
    this.skills = pairs.map(({ made }) => made?.id ?? 0)
    const won = pairs.find(({ made }) => made && !skills.includes(made.id))?.made
    if (won) mvc.open('GemSkillActiveView', { skill: won.id, star: won.star })
  }
  private placeOf(hero: Hero, place: number, red: number[]): Place {
    const stone = stoneAt(hero, place)
    const lock = lockOf(hero, place)
    const { pid, failureTime } = hero.vo
    // The order decides: a locked place says what opens it and leaves the chosen pair alone, a
    // stone shows its details, and an empty place of a hero with a failureTime gets a refusal
    // instead of the picker.
    const tap = () => {
      if (lock) return tip(lock)
      // Places 1 and 2 give 0, 3 and 4 give 1, 5 and 6 give 2.
      this.pair = Math.floor((place - 1) / 2)
      if (stone) mvc.open('GemInfoView', { itemInfo: stone, type: 3, pid, part: place })
      else if (failureTime) tip(LENT)
      else mvc.open('GemChangeView', { pid, place })
    }
    return { stone, lock, red: red.includes(place), tap }
  }
}

/** Stones for one place: free ones, or those of other heroes. */
export class GemChangeView extends wearWin({
  title: '星石替换',
  tabs: ['未穿戴,已穿戴', '全部,攻击,防御,生命,速度'],
  worn: '装备中',
})<{
  pid: number
  place: number
}> {
  static NAME = 'GemChangeView'
  /**
   * What the hero has in this place now, not what was there when the window opened.
   */
  override here() {
    const { pid, place } = this.param
    return valueAt(DB.ins.roleDB.getFighterInfo(pid)?.vo.stones, place)
  }
  override offer() {
    const { pid, place } = this.param
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    // The first row of tabs gives 0 for free and 1 for worn stones, the second 0 for every kind or
    // the number of one kind.
    const [worn, kind] = this.chosen as [number, number]
    const barred = hero ? typeBan(hero, place) : []
    // The hero's own stones are left out under both tabs. With pid 7 a stone with wear 0 appears
    // under the first tab, one with wear 9 under the second, and one with wear 7 under neither.
    const stones = stonesOf().filter(({ vo, type }) => vo!.wear !== pid && !!vo!.wear === !!worn && (!kind || type === kind))
    return {
      rows: wearOrder(
        stones,
        undefined,
        () => 0,
        ({ star }) => star,
        ({ type }) => type,
      ).map((stone): Wearable => {
        const { mid, wear } = stone.vo!
        return {
          item: stone,
          lines: [words(attrsOf(stone))],
          wearer: wear,
          label: wear ? '抢来穿' : '穿 戴',
          barred: barred.includes(stone.type),
          // Taking a stone from another hero is the same request as putting on a free one.
          tap: () => ModuleMgr.gemModule.changeGem(PUT_ON, pid, mid, place),
        }
      }),
      none: '暂无可替换星石',
    }
  }
}

/** One stone. On a hero it can be exchanged or taken off. */
export class GemInfoView extends panel(GemInfoViewUI)<ChangeEquipInfo> {
  static NAME = 'GemInfoView'
  override layer = MvcConst.TOP_LAYER
  /** Who wears it. */
  override here() {
    // The wearer comes from the bag by mid, not from the object the window was opened with. Items
    // that are no stones of the bag have none.
    const { itemInfo } = this.param
    return itemInfo instanceof GemDataVo && itemInfo.vo && DB.ins.bagDB.getGemByMid(itemInfo.vo.mid)?.vo?.wear
  }
  override draw() {
    const { ui } = this
    const { itemInfo, type, openType = 0 } = this.param
    if (!itemInfo) return this.close()
    // A plain item is wrapped by its id, so that the lines below can treat both alike.
    const stone = itemInfo instanceof GemDataVo ? itemInfo : new GemDataVo(itemInfo.itemId)
    const hero = DB.ins.roleDB.getFighterInfo(stone.vo?.wear ?? 0)
    drawItem(ui.item, stone)
    writeName(ui.nameLb, stone.itemId)
    ui.attrLb.text = words(attrsOf(stone))
    ui.wearerLb.text = hero ? `${getFighter(hero.vo.tid)?.name}装备中` : '镶入武将的星石槽后生效'
    // The place is found by comparing mids over the hero's places; the part given on opening is
    // not used here.
    const place = hero ? PLACES.find((one) => stoneAt(hero, one)?.vo?.mid === stone.vo?.mid) : undefined
    // Both buttons need a window opened with type 3 and no openType, a stone that is found on its
    // hero, and a hero without a failureTime.
    ui.btnDown.visible = ui.btnChange.visible = type === 3 && !openType && !!place && !hero?.vo.failureTime
    // Without a hero or a place the buttons are hidden already, so they need no handlers.
    if (!hero || !place) return
    const { pid } = hero.vo
    ui.btnDown.setClickHandler(() => ModuleMgr.gemModule.changeGem(TAKE_OFF, pid, stone.vo!.mid, place))
    // This window lies in the top layer, so it goes before the picker opens.
    ui.btnChange.setClickHandler(() => {
      this.close()
      mvc.open('GemChangeView', { pid, place })
    })
  }
}

/**
 * Adds a name to SkillWon and nothing else. The main window opens it with the skill and star of a
 * newly completed pair.
 */
export class GemSkillActiveView extends SkillWon {
  static NAME = 'GemSkillActiveView'
}

/** A skill with each number of stars; the one that is asked about is marked. Star 0: the top one. */
export class GemSkillDetailView extends panel(gemSkillViewUI)<{ id: number; star: number }> {
  static NAME = 'GemSkillDetailView'
  override layer = MvcConst.TOP_LAYER
  /**
   * The marked row can be sought once the list is filled, hence after super.onOpen. Index 4 moves
   * the list to 2; index 1, or -1 for no marked row, moves it to 0.
   */
  override onOpen(param: { id: number; star: number }) {
    super.onOpen(param)
    const { list } = this.ui
    const asked = list.dataSource.findIndex(({ isAsked }) => isAsked)
    list.vMoveToIndex(Math.max(0, asked - 2)) // and those before it
  }
  override draw() {
    const { id, star } = this.param
    const row = getStoneS(id)
    // skillId has an entry for each star, so its length is the highest one and stands in for star
    // 0.
    if (row) drawSkill(this.ui, row, star || row.skillId.length)
  }
}

/** What all pairs of kinds make. */
export class GemCatalogueView extends panel(gemSkillCatalViewUI) {
  static NAME = 'GemCatalogueView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { kinds, list } = this.ui
    // Both 0 for the first tab and -1 for no choice show all rows. Tab 2 keeps the rows whose
    // skillT ends in 2.
    const kind = kinds.selectedIndex
    list.dataSource = stoneSRows()
      .filter(({ skillT }) => kind < 1 || skillT.endsWith(String(kind)))
      .map((row) => ({ row, tap: () => mvc.open('GemSkillDetailView', { id: row.id, star: 0 }) }))
  }
}
