/*
 * Builds the two workshop pages, compounding and converting, from one factory that takes their
 * differences as a rule. A tap or the automatic filling puts stones into the picks, draw shows
 * them in the ring and the list, and the main button sends their mids to the gem module. The first
 * stone fixes the star for the others until the choice is empty again. The animation is handed to
 * the module's shared joining when a page opens, and it draws the stones from what was chosen
 * last.
 */
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { BENEATH, leaf } from '#framework/layout/frames'
import { page } from '#framework/live'
import { box, button, cell, checkBox, hint, image, layout, line, list, row, series, use } from '#layout'
import { ModuleMgr } from '#mvc'
import { Picks, wearOrder } from '#play'
import { type GemDataVo, stoneRows, tip } from '#state'
import '#features/gear/pendants/pendants.pictures'
import { join } from './joining'
import { stonesOf } from './star-stones.store'

const StoneCell = cell(
  layout(118, 118, {
    item: use(ItemCellUI, { touch: 'none' }),
    shade: image('common_json.frameShade', { visible: false }),
    chosen: image('common_json.chosen', { w: 116, h: 116 }),
  }),
  (ui, { stone, isChosen, isBarred, tap }: { stone: GemDataVo; isChosen: boolean; isBarred: boolean; tap: () => void }) => {
    // A shaded stone still takes the tap, so that toggle can say why it does not fit.
    drawItem(ui.item, stone)
    ui.chosen.visible = isChosen
    ui.shade.visible = isBarred
    ui.setClickHandler(tap)
  },
)
/**
 * Corners of the five slots as x and y inside the altar, clockwise from the top. The flying stones
 * start from the same points.
 */
const RING = { 1: [267, 4], 2: [440, 104], 3: [374, 262], 4: [160, 262], 5: [94, 104] } as const
/**
 * Where the result is shown and where the flying stones meet.
 */
const MIDDLE = { x: 267, y: 146 }
/** Stones meet in the fire, five to compound or two to convert. */
export const gemCombinePageUI = layout(
  leaf(
    [
      box({ w: 648, h: 384, skin: 'precious_json.precious_altar', rim: 0 }, [
        series('item', [1, 2, 3, 4, 5], (n) => use(ItemCellUI, { x: RING[n][0], y: RING[n][1], touch: 'self' })),
        {
          target: use(ItemCellUI, { x: MIDDLE.x, y: MIDDLE.y, touch: 'none' }),
          imgQues: image('common_json.quality_que', { x: 271, y: 150 }),
        },
        series('fly', [1, 2, 3, 4, 5], () => use(ItemCellUI, { x: MIDDLE.x, y: MIDDLE.y, touch: 'none', visible: false })),
        { eff: box({ x: 320, y: 199, w: 0, h: 0, touch: 'none' }, []) },
      ]),
      row({ w: 640, h: 44 }, { tips1: hint('', { w: 470 }), checkBox: checkBox('跳过动画') }),
      box([{ list: list(StoneCell, { gap: 6, align: 'left', vScrollBarSkin: 'common_json.vscroll' }) }, { nonBox: use(ShowNoneViewUI) }]),
      line({ h: 76, gap: 30 }, { btnAuto: button('一键添加', 'common_json.btn_10'), btnGo: button('升 品') }),
    ],
    BENEATH,
  ),
)

/** `slots`: of the ring, in the order in which they are filled. */
const COMPOUND = { kind: 1, num: 5, slots: [1, 2, 3, 4, 5], tips: '五个同星级宝石可以合成下一个星级随机宝石', label: '升 品' }
/**
 * Slots 5 and 2 lie left and right of the middle at the same height, so two stones face each
 * other.
 */
const CONVERT = { kind: 2, num: 2, slots: [5, 2], tips: '2个相同星级宝石可以转换成1个随机星级宝石', label: '转 换' }
/**
 * The rule is fixed for the class, while star, given and picks belong to each page.
 */
const workshop = ({ kind, num, slots, tips, label }: typeof COMPOUND) =>
  class extends page(gemCombinePageUI) {
    /** The first stone says which may join it. */
    star = 0
    /** What was chosen last, for the eye: by the time of the answer it has left the bag. */
    given: number[] = []
    /**
     * The test reads the star at the time it is asked, so the same picks serve whatever star the
     * first stone sets.
     */
    picks = new Picks<GemDataVo>(
      [{ num, fits: ({ star }) => star === this.star }],
      () => this.all(),
      ({ vo }) => vo!.mid,
    )
    /**
     * Free stones, the lowest star first; fill relies on equal stars lying side by side.
     */
    all = () => {
      // Compounding leads to the next star, so stones of the highest one in the table are left
      // out. Converting has no such limit.
      const top = kind === CONVERT.kind ? Number.POSITIVE_INFINITY : Math.max(...stoneRows().map(({ star }) => star))
      return wearOrder(
        stonesOf().filter(({ vo, star }) => !vo!.wear && star < top),
        undefined,
        () => 0,
        ({ star }) => -star,
        ({ type }) => -type,
      )
    }
    override init() {
      super.init()
      const { btnAuto, btnGo, tips1 } = this.ui
      tips1.text = tips
      btnGo.label = label
      ModuleMgr.gemModule.joining.skipBy(this.ui.checkBox)
      btnAuto.setClickHandler(() => this.fill())
      btnGo.setClickHandler(() => {
        const chosen = this.picks.of(0)
        // Too few stones bring up the rule as a hint, and no request goes out.
        if (chosen.length < num) return tip(tips)
        ModuleMgr.gemModule.gemCombineOrChange(
          kind,
          chosen.map(({ vo }) => vo!.mid),
        )
      })
    }
    override onTabOpen() {
      this.star = 0
      // Both pages use the same joining, so whichever opens has to put its own animation there.
      ModuleMgr.gemModule.joining.play = (_, end) => this.join(end)
      super.onTabOpen()
    }
    override onTabClose() {
      super.onTabClose()
      ModuleMgr.gemModule.joining.close()
    }
    /** They meet in the fire. */
    join(end: () => void) {
      // given has item ids in the order of choice, and slots turns that order into places: when
      // converting, the first stone flies from slot 5 and the second from slot 2. The cast merely
      // satisfies the index type, n can be any slot of the rule.
      const { ui, given } = this
      const stones = given.map((id, i) => {
        const n = slots[i] as 1
        drawItem(ui[`fly${n}`], { id, num: 1 })
        return [ui[`fly${n}`], { x: RING[n][0], y: RING[n][1] }] as const
      })
      return join(stones, MIDDLE, ui.eff, end)
    }
    /** The lowest star of which there are enough. */
    fill() {
      const all = this.all()
      // A star that is already set wins. Otherwise the list is searched for num equal stars in a
      // row: with 1, 2, 2, 2, 2, 2, 3 and num 5, index 0 fails because index 4 has star 2, and
      // index 1 matches index 5, so star 2 is taken.
      const star = this.star || all.find((one, i) => all[i + num - 1]?.star === one.star)?.star
      if (!star) return tip('星石数量不足')
      this.star = star
      this.picks.fill()
      // Can happen when the star was set by hand: what there is gets chosen, and the hint follows.
      if (this.picks.of(0).length < num) tip('星石数量不足')
    }
    toggle(stone: GemDataVo) {
      // A stone of another star is refused rather than replacing the choice. The star is free
      // again once draw finds nothing chosen.
      if (this.star && stone.star !== this.star) return tip('请选择相同星级的星石')
      this.star ||= stone.star
      this.picks.toggle(0, stone)
    }
    override draw() {
      const { ui } = this
      const chosen = this.picks.of(0)
      // An empty choice frees the star but leaves given as it was, because the animation still
      // needs it.
      if (chosen.length) this.given = chosen.map(({ itemId }) => itemId)
      else this.star = 0
      for (const n of [1, 2, 3, 4, 5] as const) {
        // Slots outside the rule give -1, so they have no stone and are hidden. When converting,
        // slot 2 has index 1 and shows the second stone.
        const at = slots.indexOf(n)
        const stone = chosen[at]
        ui[`item${n}`].visible = at >= 0
        drawItem(ui[`item${n}`], stone)
        // Tapping a stone in the ring takes it back out of the choice.
        ui[`item${n}`].setClickHandler(() => stone && this.toggle(stone))
      }
      const all = this.all()
      ui.list.dataSource = all.map((stone) => ({
        stone,
        isChosen: chosen.includes(stone),
        isBarred: !!this.star && stone.star !== this.star,
        tap: () => this.toggle(stone),
      }))
      ui.nonBox.visible = !all.length
      ui.nonBox.txtTips.text = '暂无可用星石'
      // The point on the button appears when the full number is chosen, not before.
      ui.btnGo.showPoint = chosen.length === num
    }
  }
export class GemSubPage1 extends workshop(COMPOUND) {}
export class GemSubPage2 extends workshop(CONVERT) {}
