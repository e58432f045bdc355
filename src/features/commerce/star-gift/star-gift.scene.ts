/*
 * Builds the star gift's page and its two sheets from sample heroes and items instead of the
 * store's data. The page comes in two states, with a settled hero or without one, and each
 * exported function returns one finished view.
 */
import { drawHero } from '#cells/cards'
import { glitter } from '#cells/shine'
import '#realm/tables/commerce/starGift' // their names
import { functionOpen } from '#realm/tables/functionOpen'
import { heroes, items, sampleRows } from '#samples'
import {
  StarGiftViewUI as Gift,
  StarGiftMainViewUI as Hub,
  StarGiftRoleWinUI as Roles,
  StarGiftSelectWinUI as Select,
} from './star-gift.layout'
import './star-gift.module'

sampleRows({ functionOpen })
const nothing = () => {}
const open = (isChosen: boolean) => {
  const ui = new Hub()
  ui.tabs.dataSource = [1, 2, 3]
  ui.tabs.selectedIndex = 0
  const page = ui.mc.ac(new Gift())
  glitter(page.glintBox, 'sale_json.glint', 4)
  page.okBtn.visible = page.roleItem.visible = isChosen
  page.addImg.visible = !isChosen
  const [hero] = heroes
  if (isChosen) {
    drawHero(page.roleItem, hero!)
    page.roleItem.txtName.text = hero!.name
  }
  const steps = [5, 6, 7, 8, 9, 10, 13]
  // With a hero the first three steps are reached: 5 stars is done, 6 and 7 are open, and the rest
  // are shut. Without one they are all shut.
  page.itemList.dataSource = steps.map((stars, i) => {
    const reached = isChosen && i < 3
    const state = reached ? (i ? ('open' as const) : ('done' as const)) : ('shut' as const)
    // The seventh step reads items[9], so the samples need at least ten items.
    return {
      stars,
      reached,
      state,
      items: items.slice(i, i + 3 + (i % 3)),
      label: '¥328',
      isChosen,
      tap: nothing,
      take: nothing,
      free: items[i + 3]!,
      isFreeTaken: reached && !i,
      isFreeOpen: reached && i > 0,
      limit: isChosen ? '限购1/1' : '',
      head: i ? (i === steps.length - 1 ? (-1 as const) : (0 as const)) : (1 as const),
    }
  })
  return ui
}
export const StarGiftNobody = () => open(false)
export const StarGiftView = () => open(true)
export const StarGiftRoles = () => {
  const ui = new Roles()
  ui.sift.campList.dataSource = [0, 1, 2, 3, 4, 5].map((index) => ({ index, type: 1 }))
  ui.sift.campList.selectedIndex = 0
  // The first six count as owned; later ones come out gray.
  ui.roleList.dataSource = heroes.map(({ tid, stars }, i) => ({ tid, stars, isOwned: i < 6 }))
  ui.roleList.selectedIndex = 1
  return ui
}
export const StarGiftSelect = () => {
  const ui = new Select()
  const [hero] = heroes
  drawHero(ui.item, hero!)
  ui.item.txtName.text = hero!.name
  return ui
}
