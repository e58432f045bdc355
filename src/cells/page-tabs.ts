import { HANGING } from '#framework/layout/frames'
import { cell, layout, list, redDot, tabButton } from '#layout'
import { runningEvent } from '#play/event'
import { spots } from '#play/spots'
import { getFunctionOpen } from '#state/functions.tables'

type Names = Readonly<Record<number, string>>
/** A tab for each spot at `place`, with its dot. Without a name it is called by its event, else by its function. `guides` are what the guide calls some of them. */
const tabOf = (
  place: string,
  names: Names,
  guides: Names,
  skin: 'common_json.tongue' | 'common_json.tab_12',
  wide: number,
  h: number,
  dot: number,
) =>
  cell(
    layout(wide, h, { btn: tabButton('', skin, { x: 0, y: 0, w: wide, h, touch: 'none' }), red: redDot({ x: wide - 26, y: dot }) }),
    (ui, type: number) => {
      const { func = 0 } = spots.get(`${place}/${type}`) ?? {}
      ui.btn.label = names[type] ?? runningEvent(func)?.name ?? getFunctionOpen(func)?.name ?? ''
      ui.btn.selected = ui.selected
      ui.red.visible = spots.red(`${place}/${type}`)
      ui.guide = guides[type] ?? ''
    },
  )

/** Turns the pages of a screen. */
export const pageTabs = (place: string, names: Names = {}, guides: Names = {}, { wide = 92, right = HANGING.right as number } = {}) =>
  list(tabOf(place, names, guides, 'common_json.tongue', wide, HANGING.h, 18), {
    ...HANGING,
    right,
    gap: 0,
    across: true,
    align: 'left',
    showHint: true,
  })

/** A page of what tables name. */
export interface NamedPage {
  name: string
  red?: boolean
  /** Its function hasn't opened yet. */
  isClosed?: boolean
}
/** With room for four characters. */
const namedTab = (skin: 'common_json.tongue' | 'common_json.tab_12', wide: number, h: number, dot: number) =>
  cell(
    layout(wide, h, [{ btn: tabButton('', skin, { x: 0, y: 0, w: wide, h, touch: 'none' }), red: redDot({ right: -2, y: dot }) }]),
    (ui, { name, red = false, isClosed = false }: NamedPage) => {
      ui.btn.label = name
      ui.btn.gray = isClosed
      ui.btn.selected = ui.selected
      ui.red.visible = red
    },
  )
/** The same where tables tell which pages there are. */
export const namedTabs = (wide = 142) =>
  list(namedTab('common_json.tongue', wide, HANGING.h, 18), { ...HANGING, right: 0, gap: 0, across: true, align: 'left', showHint: true })

/** The same on top of the paper that they turn. */
export const topTabs = (place: string, names: Names, { wide = 150, ...set }: { wide?: number; x?: number; y?: number; w?: number } = {}) =>
  list(tabOf(place, names, {}, 'common_json.tab_12', wide, 56, -4), { h: 56, gap: 4, across: true, align: 'left', ...set })

/** The same where tables tell what lies on the paper. */
export const sheetTabs = (set: { y: number; w: number }) =>
  list(namedTab('common_json.tab_12', 154, 56, -4), { h: 56, gap: 4, across: true, align: 'left', ...set })
