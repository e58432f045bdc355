import { headOf } from '#cells/head-cell'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { EscortMainViewUI } from './escort.layout'
import { jolt, Road } from './road'

sampleRows({ itemNew })
const open = (cars: readonly number[], quality = 3) => {
  const ui = new EscortMainViewUI()
  const road = ui.roadBox.addChild(new Road())
  road.x = (ui.roadBox.width - road.pieces[0]!.width) / 2
  for (const n of [1, 2, 3, 4, 5] as const) {
    const car = ui[`car${n}`]
    const q = cars[n - 1]
    car.visible = !!q
    car.carImg.skin = `escort_json.car${q ?? 1}`
    jolt(car.carImg, car.dustImg, n * 37)
  }
  ui.headBox1.visible = !!cars.length
  headOf(ui.head1).setDateByHead('zhaoyun', 1)
  ui.car3.robbedBox.visible = true
  ui.noCarBox.visible = !cars.length
  ui.tab.selectedIndex = quality - 1
  ui.imgCar.skin = `escort/bg/escortCarImg_${quality}.png`
  ui.list.dataSource = [
    { id: 1, num: 99_999 },
    { id: 1011, num: 120 },
    { id: 1013, num: 60 },
  ]
  ui.txtTime.text = '押运时间：120分钟'
  return ui
}
/** The next run takes a cart of the third quality, and a better one can be had. */
export const EscortMain = () => {
  const ui = open([3, 2, 5, 1, 4])
  ui.lock_2.visible = true
  ui.lockBox.visible = false
  ui.imgCost.skin = 'item/big/ingot.png'
  return ui
}
/** Nobody is on his way, and the cart on show must be unlocked first. */
export const EscortLocked = () => {
  const ui = open([], 5)
  ui.lock_0.visible = true
  for (const part of [ui.raiseBox, ui.startBox]) part.visible = false
  return ui
}
