import { drawItem, type ItemBox, type Shown, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { exhibit, rule, sheet } from '#framework/layout/frames'
import type { Box, Button, Image, Label, ListBox, Tab } from '#kit'
import { box, button, cell, column, hint, image, type Kids, type Layout, layout, list, name, row, stack, tab, text, use } from '#layout'
import { getFighter } from '#play/players'
import { DB } from '#state/db'

export interface Wearable {
  /** What the cell shows, or what draws it. */
  item?: Shown | ((cell: ItemBox) => void)
  /** In the colour of its grade; left out: the item's own. */
  name?: string
  /** Ten times the grade. */
  quality?: number
  /** What it gives: up to three lines. */
  lines: readonly string[]
  /** The hero who has it now. */
  wearer?: number
  label?: string
  tap?: () => void
  /** Why it can't be taken now; its button stands grey. */
  barred?: boolean
  /** A second button: to look at it, to compare it. */
  look?: { label: string; tap: () => void }
  red?: boolean
}
export type Thing = Pick<Wearable, 'item' | 'name' | 'quality'>
export const drawThing = (ui: { item: ItemBox; nameLb: Label }, { item, name = '', quality }: Thing) => {
  if (typeof item === 'function') item(ui.item)
  else drawItem(ui.item, item)
  if (!name && item && typeof item !== 'function') return writeName(ui.nameLb, 'itemId' in item ? item.itemId : item.id, item.extra)
  ui.nameLb.text = name
  ui.nameLb.color = quality ? DB.ins.bagDB.getColorByQuatily(quality) : ''
}
const NowUI = layout(620, exhibit(610, { item: use(ItemCellUI) }, { nameLb: name(), linesLb: hint('', { lines: 3, isHtml: true }) }))
export const drawNow = (ui: InstanceType<typeof NowUI>, { lines, ...thing }: Wearable) => {
  drawThing(ui, thing)
  ui.linesLb.text = lines.join('\n')
}
/** `worn`: said of the hero who has it. */
const wearItem = (worn = '穿戴中') =>
  cell(
    layout(
      620,
      row({ skin: 'common_json.row', gap: 14 }, [
        { item: use(ItemCellUI) },
        column({ align: 'left', gap: 2 }, { nameLb: name('', { w: 300 }), linesLb: hint('', { w: 300, lines: 3, isHtml: true }) }),
        stack({ gap: 6 }, [
          { wearerLb: hint('', { w: 150, align: 'center' }) },
          { lookBtn: button('查 看', 'common_json.btn_Small4'), getBtn: button('穿 戴', 'common_json.btn_Small4') },
        ]),
      ]),
    ),
    (ui, { lines, wearer, label = '穿 戴', tap, barred, look, red, ...thing }: Wearable) => {
      drawThing(ui, thing)
      ui.linesLb.text = lines.join('\n')
      const hero = wearer && DB.ins.roleDB.getFighterInfo(wearer)
      ui.wearerLb.visible = !!hero
      ui.wearerLb.text = hero ? `${getFighter(hero.tab.id)?.name ?? ''}${worn}` : ''
      ui.getBtn.label = label
      ui.getBtn.disabled = !!barred
      ui.getBtn.showPoint = !!red
      ui.getBtn.setClickHandler(() => tap?.())
      ui.lookBtn.visible = !!look
      ui.lookBtn.label = look?.label ?? ''
      ui.lookBtn.setClickHandler(() => look?.tap())
    },
  )
interface Frame<Above> {
  title: string
  /** What else stands above the list and its tabs. */
  above?: Layout<Above>
  /** What he wears now stands above the list; else the list begins with it. */
  hasNow?: boolean
  /** One or two bars of tabs, "全部,魏,蜀". */
  tabs?: readonly string[]
  /** A rule to know, beneath the list. */
  note?: string
  /** "关羽装备中". */
  worn?: string
}
const HEIGHT = 840
const GAP = 12
export const wearSheet = <Above = unknown>({ title, above, hasNow, tabs = [], note, worn }: Frame<Above>) => {
  const head: Kids = [
    ...(above ? [{ above: use(above) }] : []),
    ...(hasNow ? [{ now: use(NowUI) }, rule()] : []),
    ...tabs.map((labels, i) => ({ [`tab${i}`]: tab(labels, 'common_json.tab_12', { w: 620 }) })),
  ]
  return layout(
    sheet({ title, gap: GAP }, [
      ...head,
      box({ w: 626, h: HEIGHT - (above ? above.size[1] + GAP : 0) - (hasNow ? 204 : 0) - tabs.length * 72 - (note ? 46 : 0) }, [
        { list: list(wearItem(worn), { w: 626, gap: 6 }) },
        {
          noneBox: stack({ gap: 16 }, [
            image('common_json.nothing'),
            { noneLb: text('', { w: 560, lines: 2, align: 'center' }), goBtn: button('前 往', 'common_json.btn_15') },
          ]),
        },
      ]),
      ...(note ? [hint(note)] : []),
    ]),
  ) as Layout<{
    titleLabel: Label
    bg2: Image
    blankTip: Box
    noneBox: Box
    list: ListBox<InstanceType<ReturnType<typeof wearItem>>>
    noneLb: Label
    goBtn: Button
    above?: InstanceType<Layout<Above>>
    now?: InstanceType<typeof NowUI>
    tab0?: Tab
    tab1?: Tab
  }>
}
