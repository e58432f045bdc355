import { HANGING } from '#framework/layout/frames'
import { cell, layout, list, redDot, tabButton } from '#layout'
import { spots } from '#play/spots'

/** Turns the pages of a screen: one tab for each spot at `place`, with its dot. `guides` are what the guide calls some of them. */
export const pageTabs = (
  place: string,
  names: Readonly<Record<number, string>>,
  guides: Readonly<Record<number, string>> = {},
  { wide = 92, right = HANGING.right as number } = {},
) => {
  const PageTab = cell(
    layout(wide, HANGING.h, {
      btn: tabButton('', 'common_json.tongue', { x: 0, y: 0, w: wide, h: HANGING.h, touch: 'none' }),
      red: redDot({ x: wide - 26, y: 26 }),
    }),
    (ui, type: number) => {
      ui.btn.label = names[type] ?? ''
      ui.btn.selected = ui.selected
      ui.red.visible = spots.red(`${place}/${type}`)
      ui.guide = guides[type] ?? ''
    },
  )
  return list(PageTab, { ...HANGING, right, gap: 0, across: true, align: 'left', showHint: true })
}
