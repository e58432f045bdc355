/*
 * Lets the player refine a piece of equipment and reroll the attributes in its cells. The piece is
 * known only by its mid in forge().refining: the selection window writes it, and page and preview
 * look the piece up anew whenever they draw. Requests go out through the forge module, and the
 * page learns of the outcome by finding another record in the bag. Locks live in the page alone
 * and are sent along with a reforge.
 */
import { CostItem2 } from '#cells/costs'
import { writeName } from '#cells/draw-item'
import { flash } from '#cells/films'
import { tellNone } from '#cells/places'
import { drawRaise } from '#cells/raise'
import { sealOf } from '#cells/raise.layout'
import { page, panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { pay } from '#play'
import { attrLine, ColorQuality, DB, type EquipDataVo, getEquipRefine, refined, tip } from '#state'
import { celebration } from '#windows/celebration'
import { getEquipRefineLvLv } from './forge.tables'
import { forge, idOf, type Owned, PLACES, piecesOf, placeWith, SOURCE } from './pieces'
import { drawPiece } from './pieces.layout'
import { drawHole, ForgeEquipSelViewUI, ForgeRefinePreViewUI, ForgeRefineTipsViewUI, ForgeSubPage3UI } from './refine.layout'

const HELP = 52707
/**
 * Both are indexes of the tab bar and of EMPTY, so the order of the three must agree.
 */
const REFINE = 0
const REFORGE = 1
const CLOSED = '#e9d6d1'
const EMPTY = ['选择装备进行精炼', '选择装备进行重铸']
/**
 * Unlike for combining, worn pieces count too.
 */
const canRefine = ({ itemId }: Owned) => !!getEquipRefine(itemId)
const current = () => DB.ins.bagDB.getEquipByMid(forge().refining) as Owned | undefined
/** "暴击率+2%" */
const rollText = (attr: EquipDataVo['rolled'][number]) => attrLine(attr, '')

/** Raises a piece step by step; what its cells have rolled can be rolled anew. */
export class ForgeSubPage3 extends page(ForgeSubPage3UI) {
  private mode = REFINE
  /** Cells that stay as they are. Each piece and each mode begins without. */
  private locks: number[] = []
  private shown?: Pick<Owned['vo'], 'mid' | 'refineAttr'>

  override init() {
    super.init()
    const { ui } = this
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.rect.setClickHandler(() => mvc.open('ForgeEquipSelView'))
    // The locks go with the mode, so none chosen for reforging is met again after a visit to the
    // other tab.
    ui.tabBtn.selectHandler = (mode) => {
      this.mode = mode
      this.locks = []
    }
  }
  override onTabClose() {
    this.ui.tabBtn.selectedIndex = REFINE // whoever comes back wants to refine
    super.onTabClose()
    // The choice lies in the module and would outlive the page.
    forge().refining = 0
    this.locks = []
  }
  private get holes() {
    const { ui } = this
    return [ui.e1, ui.e2, ui.e3, ui.e4, ui.e5, ui.e6]
  }

  override draw() {
    const { ui, mode } = this
    const piece = current()
    const row = piece && getEquipRefine(piece.itemId)
    ui.plus.visible = !row
    ui.item.visible = ui.nameLb.parent!.visible = !!row
    ui.raise.visible = !!row && mode === REFINE
    ui.reforgeBox.visible = !!row && mode === REFORGE
    ui.nonBox.visible = !row
    ui.nonBox.txtTips.text = EMPTY[mode]!
    ui.refineTips.text = ''
    if (!row) {
      for (const hole of this.holes) hole.visible = false
      return
    }
    const { mid, refineLv } = piece.vo
    // Has to come before drawHoles, which reads the locks and then remembers this piece as the
    // shown one.
    if (this.shown?.mid !== mid) this.locks = []
    drawPiece(ui.item, piece)
    writeName(ui.nameLb, piece.itemId)
    // The price of the step to the next level. Without such a row the piece is at the top: no
    // arrow, and no next values for the raise box.
    const price = getEquipRefineLvLv(piece.etab!.quality, refineLv + 1)
    ui.attrLb.text = mode === REFINE && price ? `精炼${refineLv} → ${refineLv + 1}` : `精炼+${refineLv}`
    this.drawHoles(piece, row.needLv)
    if (mode === REFORGE) return this.drawReforge(piece)
    // Takes the first level above the present one, so needLv has to ascend. At level 3, with cells
    // opening at 3 and 5, it names 5.
    const next = row.needLv.find((level) => level > refineLv)
    ui.refineTips.text = next ? `精炼${next}级额外解锁一个精炼特殊属性` : ''
    drawRaise(ui.raise, {
      of: piece,
      now: refined(row, refineLv),
      next: price && refined(row, refineLv + 1),
      cost: price?.cost,
      label: '精 炼',
      top: '已满级',
      send: () => forge().equipRefine(mid),
    })
  }
  private drawReforge(piece: Owned) {
    const { ui, locks } = this
    const { reforgeCost, lockCost } = getEquipRefine(piece.itemId)!
    // Each lock costs the full price: at 2 oils a lock, two locks take 4.
    const lockPrice = lockCost.map(({ id, num }) => ({ id, num: num * locks.length }))
    // What the work itself takes of a thing can't pay for a lock, too.
    const left = (item: number) => DB.ins.bagDB.getItemNumById(item) - (reforgeCost.find(({ id }) => id === item)?.num ?? 0)
    new CostItem2(ui.costBox).setData(reforgeCost)
    // With 3 oils and 2 taken by the work, the lock shows 1 of 2. Where the work already takes
    // more than there is, 0 is shown instead of a negative number.
    new CostItem2(ui.costBox2).setData(lockPrice.map(({ id, num }) => ({ id, num, has: Math.max(0, left(id)) })))
    ui.costBox2.visible = locks.length > 0
    ui.refineTips.text = '重铸可重新随机未锁定的特殊属性'
    ui.btnGo.setClickHandler(() => {
      // Asked first, because without any rolls the next test would hold as well, 0 being equal to
      // 0, and give the wrong reason.
      if (!piece.rolled.length) return tip('暂无可重铸的特殊属性')
      if (locks.length === piece.rolled.length) return tip('全部锁定无法重铸')
      pay([...reforgeCost, ...lockPrice], () => forge().equipReforge(piece.vo.mid, locks))
    })
  }
  private drawHoles(piece: Owned, levels: readonly number[]) {
    const { locks, shown } = this
    const { mid, refineAttr } = piece.vo
    const { rolled } = piece
    // A new record: what has been paid for is seen to have happened, also when a cell rolls the same again.
    const before = shown?.mid === mid && shown.refineAttr !== refineAttr ? shown.refineAttr.length : undefined
    // Only after the comparison above; set earlier, the record would be compared with itself and
    // no film would ever play.
    this.shown = { mid, refineAttr }
    for (const [cell, hole] of this.holes.entries()) {
      const level = levels[cell]
      const roll = rolled[cell]
      hole.visible = level !== undefined
      if (!level) continue
      const isLocked = locks.includes(cell)
      // Makes a new array, so handlers from an earlier drawing keep the locks they were made with.
      const toggle = () => {
        this.locks = isLocked ? locks.filter((one) => one !== cell) : [...locks, cell]
      }
      drawHole(hole, {
        text: roll ? rollText(roll) : `(精炼${level}级\n解锁)`,
        color: roll ? ColorQuality.getColorByQuality(roll.quality) : CLOSED,
        icon: roll ? sealOf(roll.id) : '',
        isLocked,
        lock: roll && this.mode === REFORGE ? toggle : undefined,
        tap: () => mvc.open('ForgeRefinePreView', { cell, isOpen: !!roll }),
      })
      // After reforging, the unlocked cells flash; after refining, only those beyond the earlier
      // count. Had there been two rolls and now three, just cell 2 does.
      if (before !== undefined && roll && (this.mode === REFORGE ? !isLocked : cell >= before)) flash(hole.effBox1, 'UI2028_1')
    }
  }
}

/**
 * Keeps its own choice until the button is tapped; closing it otherwise leaves the page's piece as
 * it was.
 */
export class ForgeEquipSelView extends panel(ForgeEquipSelViewUI) {
  static NAME = 'ForgeEquipSelView'
  private part = PLACES[0]!
  private mid = 0
  override init() {
    super.init()
    // Changes the listed place alone: a piece chosen at another place stays chosen.
    this.ui.places.selectHandler = (index) => {
      this.part = PLACES[index]!
    }
    this.ui.btnGo.setClickHandler(() => {
      if (!this.mid) return tip('请选择装备')
      forge().refining = this.mid
      this.close()
      // The bag itself is unchanged; the notice makes the page draw the piece just chosen.
      mvc.send('BAG_UPDATE_EQUIP')
    })
  }
  /**
   * Begins with the piece on the page and its place, or else at the first place that has something
   * to refine.
   */
  override onOpen() {
    this.mid = current()?.vo.mid ?? 0
    this.part = current()?.etab?.type ?? placeWith(canRefine)
    super.onOpen()
  }
  override draw() {
    const { ui } = this
    const index = PLACES.indexOf(this.part)
    ui.places.dataSource = PLACES.map((place) => ({ place }))
    if (ui.places.selectedIndex !== index) ui.places.selectedIndex = index
    const all = piecesOf(this.part, canRefine)
    ui.list.dataSource = all.map((piece) => ({
      piece,
      isChosen: idOf(piece) === this.mid,
      wearer: DB.ins.roleDB.getFighterInfo(piece.vo.belondTo)?.fighterName ?? '',
      // A second tap on the chosen piece takes it back; 0 stands for none.
      tap: () => {
        this.mid = this.mid === idOf(piece) ? 0 : idOf(piece)
      },
    }))
    tellNone(ui.nonBox, all.length ? '' : '暂无适合精炼的装备', SOURCE)
    ui.btnGo.visible = all.length > 0
  }
}

/** What a cell may roll. */
export class ForgeRefinePreView extends panel(ForgeRefinePreViewUI)<{ cell: number; isOpen: boolean }> {
  static NAME = 'ForgeRefinePreView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { cell, isOpen } = this.param
    // Without a piece both lists are empty, and so is the window's.
    const { needLv, refineShow } = getEquipRefine(current()?.itemId ?? 0) ?? { needLv: [], refineShow: [] }
    this.ui.titleLb.text = isOpen ? '重铸(随机获得以下一个属性)' : `精炼${needLv[cell]}级(随机解锁以下一个属性)`
    // The table counts cells from 1, the page from 0: cell 2 takes the rows with num 3.
    this.ui.attrList.dataSource = refineShow.flatMap(({ num, des }) => (num === cell + 1 ? des : []))
  }
}

/** A cell has opened. */
export class ForgeEquipRefineAlert extends celebration(ForgeRefineTipsViewUI, 'activation_success')<number> {
  static NAME = 'ForgeEquipRefineAlert'
  override draw() {
    // Rolls stand in the order of the cells, so the last one belongs to the cell opened last.
    const roll = DB.ins.bagDB.getEquipByMid(this.param)?.rolled.at(-1)
    if (!roll) return
    this.ui.icon.skin = sealOf(roll.id)
    this.ui.attr.text = rollText(roll)
    this.ui.attr.color = ColorQuality.getColorByQuality(roll.quality)
  }
}
