import { iconOf } from '#cells/draw-item'
import { spots } from '#play'
import { items } from '#samples'
import { set } from '#set'
import { Leaps, POSTS } from './leaps'
import { drawPost, WuLinTreasureMainViewUI, WuLinTreasureViewUI } from './wulin-treasure.layout'

const KEY = 31
for (const n of [0, 1, 2, 3]) spots.standIn(`wulinTreasure/${n}`, { open: () => {}, red: () => n === 2 })
const show = () => {
  const main = new WuLinTreasureMainViewUI()
  const ui = new WuLinTreasureViewUI()
  main.mc.addChild(ui)
  set(main.tabList, { dataSource: [0, 1, 2, 3], selectedIndex: 0 })
  for (const n of POSTS) drawPost(ui[`post${n}`], items[n]!, n === 4 || n === 9)
  ui.iconKey.skin = iconOf(KEY)
  return { main, leaps: new Leaps(ui) }
}
export const WulinTreasure = () => show().main
export const WulinTreasureLeaps = () => {
  const { main, leaps } = show()
  main.once(
    'removed',
    leaps.run(8, () => {}),
  )
  return main
}
