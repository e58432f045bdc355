import { drift } from '#cells/drift'
import { float } from '#cells/feast'
import { spots } from '#play'
import { items } from '#samples'
import { set } from '#set'
import { BOXES, EveryOneUpViewUI } from './everyone-up.layout'

for (const n of BOXES) spots.standIn(`everyoneUp/${n}`, { open: () => {}, red: () => n === 2 })
export const EveryoneUp = () => {
  const ui = new EveryOneUpViewUI()
  drift(ui.airBox, { skin: 'feast_json.spark', count: 14, pace: [0.6, -11], sway: 30, size: [0.5, 1.1] })
  for (const n of BOXES) {
    const chest = ui[`box${n}`]
    chest.imgIcon.skin = n === 1 ? 'everyOneUp_json.box1open' : `everyOneUp_json.box${n}`
    chest.imgBg.skin = n < 3 ? 'everyOneUp_json.img_boxBg_2' : 'everyOneUp_json.img_boxBg_1'
    chest.starNum.text = `x${[50, 150, 300, 999][n - 1]}`
    chest.redImg.visible = n === 2
    if (n === 2) float(chest, 0, 6)
  }
  set(ui.btnTab, { dataSource: [...BOXES], selectedIndex: 0 })
  ui.list.dataSource = [0, 1, 2, 3, 4].map((i) => ({
    ...{ items: [items[i + 1]!], des: '将5名武将提升至99级', star: 99, share: i ? 0.4 : 1, rate: i ? '99/999' : '999/999', tap: () => {} },
    ...{ state: i === 4 ? 'done' : i ? 'go' : 'take', label: i ? '前 往' : '领 取' },
  })) as never
  return ui
}
