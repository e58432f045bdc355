import type { Box, Component, Image, Label, ListBox, Tab } from '#kit'
import { items } from '#samples'
import { getItemNew } from '#state/items'
import { iconOf } from './draw-item'
import { float } from './feast'
import { DAYS } from './feast.layout'
import { drawLoginDay, type LoginDayUI } from './login-gift.layout'

type Window = Component & { mc: Box; tabBtn: Tab; red2: Image }
type Page = Component & { grandImg: Image; nameLb: Label; list: ListBox } & {
  [K in `item${1 | 2 | 3 | 4 | 5 | 6 | 7}`]: InstanceType<typeof LoginDayUI>
}
/** A login gift on its third day. */
export const showLoginGift = (ui: Window, page: Page, words: string) => {
  ui.mc.addChild(page)
  ui.tabBtn.selectedIndex = 0
  ui.red2.visible = true
  page.grandImg.skin = iconOf(items[3]!.id)
  float(page.grandImg)
  page.nameLb.text = [...words].join('\n')
  page.list.dataSource = items.slice(3, 7)
  for (const day of DAYS) {
    const item = items[day]!
    drawLoginDay(page[`item${day}`], {
      ...{ day, item, name: getItemNew(item.id)?.name ?? '', selected: day === 3 },
      state: day < 3 ? 'done' : day === 3 ? 'take' : 'later',
    })
  }
  return ui
}
