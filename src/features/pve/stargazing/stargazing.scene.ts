import { CostItem } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { items } from '#samples'
import { RingLight } from './ring-light'
import { Sky } from './sky'
import { StarTowerViewUI, starTowerTab1UI, starTowerTab2UI } from './stargazing.layout'

const SEATS = [0, 1, 2, 3, 4, 5, 6, 7] as const
const page = (kind: 1 | 2) => () => {
  const ui = new StarTowerViewUI()
  ui.tabs.dataSource = [1, 2]
  ui.tabs.selectedIndex = kind - 1
  const page = ui.mc.ac(kind === 1 ? new starTowerTab1UI() : new starTowerTab2UI())
  drift(page.airBox, { skin: 'weather_json.star', count: 3, pace: [34, 15], area: [-300, -300, 1500, 900], size: [1, 2] })
  page.skyBox.ac(new Sky(kind))
  for (const i of SEATS) {
    const seat = page[`item${i}`]
    drawItem(seat.item, items[i + 2])
    seat.imgBg.skin = `starTower_json.startower_img${kind === 1 ? 11 : 13}`
    seat.imgSel.skin = `starTower_json.startower_img${kind === 1 ? 12 : 14}`
    seat.imgGet.visible = i === 2 || i === 5
  }
  const light = new RingLight(page, SEATS.length, (at) => {
    for (const i of SEATS) page[`item${i}`].imgSel.visible = i === at
  })
  light.wander()
  for (const [i, mark] of [page.barItem0, page.barItem1, page.barItem2, page.barItem3, page.barItem4].entries()) {
    drawItem(mark.item, items[i + 8])
    mark.valLb.text = String((i + 1) * 2000)
    mark.imgGet.visible = !i
    mark.redDot.visible = i === 1
  }
  page.bar.width = 200
  drawItem(page.cItem, { id: 1, num: 0 })
  for (const [cost, text] of [
    [page.costItem1, '[2,1,99]'],
    [page.costItem2, '[2,1,990]'],
    [page.refreshCost, '[2,1,50]'],
  ] as const)
    new CostItem(cost).setData(text)
  if (kind === 1) light.run(3, () => {})
  return ui
}
export const StarTowerTab1 = page(1)
export const StarTowerTab2 = page(2)
