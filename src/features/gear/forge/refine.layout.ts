import { CostItem2UI } from '#cells/costs.layout'
import { RaiseUI } from '#cells/raise.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { BENEATH, blankHint, dusk, leaf, rule, sheet, tip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  series,
  space,
  stack,
  tab,
  text,
  use,
  whole,
} from '#layout'
import { EquipCell3UI, ForgeEquipSelItem, MANY, places } from './pieces.layout'

export interface Hole {
  /** An attribute and how much of it, or what opens it. */
  text: string
  color: string | number
  /** Of its attribute; empty while it is closed. */
  icon: string
  isLocked: boolean
  /** Left out where nothing can be locked. */
  lock?: () => void
  tap: () => void
}
const ForgeEquipItemUI = layout(204, 84, [
  image('common_json.common_bottom', { w: 204, h: 84 }),
  { imgRect: image('', { x: 0, w: 156, h: 84, touch: 'self' }) }, // beside the lock: a tap is heard by all that lies around it
  { icon: icon(40, { x: 10 }), shut: image('common_json.lock', { x: 8, w: 44, h: 44 }) },
  { lockLb: text('', { x: 56, w: 104, h: 72, lines: 2, size: 21, verticalAlign: 'middle' }) },
  {
    imgLock: image('common_json.lock', { x: 160, w: 40, h: 40, touch: 'self' }),
    effBox1: box({ x: 30, y: 42, w: 0, h: 0, touch: 'none' }, []),
  },
])
export const drawHole = (ui: InstanceType<typeof ForgeEquipItemUI>, { text, color, icon, isLocked, lock, tap }: Hole) => {
  ui.lockLb.text = text
  ui.lockLb.color = color
  ui.icon.skin = icon
  ui.shut.visible = !icon
  ui.imgLock.visible = !!lock
  ui.imgLock.alpha = isLocked ? 1 : 0.4
  ui.imgLock.setClickHandler(() => lock?.())
  ui.imgRect.setClickHandler(tap)
}

/** A piece with its cells around it; beneath, the next step. */
export const ForgeSubPage3UI = layout(
  leaf(
    [
      box({ w: 648, h: 390, skin: 'forge_json.hearth', rim: 0 }, [
        { rect: image('common_json.slot', { y: 96, touch: 'self' }), plus: image('common_json.plus', { y: 124 }) },
        { item: use(EquipCell3UI, { y: 94, touch: 'none' }) },
        box(
          { y: 236, w: 200, h: 74, skin: 'common_json.common_bottom' },
          {
            nameLb: name('', { y: 2, w: 170, h: 36 }),
            attrLb: hint('', { y: 38, w: 170, h: 30, align: 'center' }),
          },
        ),
        series('e', [1, 2, 3, 4, 5, 6], (n) => use(ForgeEquipItemUI, { x: n % 2 ? 10 : 434, y: 22 + 130 * Math.floor((n - 1) / 2) })),
        { btnHelp: button('', 'share_json.share_help', { y: 16 }) },
      ]),
      { tabBtn: tab('精 炼,重 铸', 'common_json.tab_9') },
      { refineTips: hint('', { w: 620, align: 'center' }) },
      box({ h: 330 }, [
        { raise: use(RaiseUI), nonBox: use(ShowNoneViewUI, { visible: false }) },
        {
          reforgeBox: stack({ gap: 12, visible: false }, [
            box({ h: 40 }, { costBox2: use(CostItem2UI) }), // it comes with the first lock and moves nothing
            { costBox: use(CostItem2UI), btnGo: button('重 铸') },
          ]),
        },
      ]),
      space(),
    ],
    BENEATH,
  ),
)
/** Which piece shall be refined? */
export const ForgeEquipSelViewUI = layout(
  sheet({ title: '装备选择' }, [
    { places: places() },
    box({ w: 620, h: 480 }, { list: list(ForgeEquipSelItem, MANY), nonBox: use(ShowNoneViewUI, { visible: false }) }),
    { btnGo: button('确  定') },
  ]),
)
const ForgeRefinePreAttr = cell(layout(480, 36, { attrLb: text('', { w: 480, align: 'center' }) }), (ui, words: string) => {
  ui.attrLb.text = words
})
/** What a cell may roll. */
export const ForgeRefinePreViewUI = layout(
  tip({ w: 580 }, [
    { titleLb: name('', { w: 500, align: 'center' }) },
    rule(),
    { attrList: list(ForgeRefinePreAttr, { w: 480, h: 210, gap: 10 }) },
  ]),
)
/** A cell has opened: this is what it holds. */
export const ForgeRefineTipsViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 400, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 560, w: 560, gap: 14, skin: 'common/bg/itembg.png' }, [
        name('精炼特殊属性'),
        line({ h: 60, gap: 14 }, { icon: icon(52), attr: price('暴击率+0.5%') }),
      ]),
      { bottomBox: blankHint(800) },
    ]),
  ]),
)
