import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { items } from '#samples'
import { LuckGoldViewUI } from './money-tree.layout'
import { MoneyTree } from './tree'

const COIN = 1
const JADE = 2
const tap = () => {}
const show = () => {
  const ui = new LuckGoldViewUI()
  ui.iconCoin.skin = ImgUrlUtil.getMiddleItemById(COIN)
  const states = ['done', 'take', 'shut', 'shut', 'shut'] as const
  drawChests(
    ui,
    12,
    [5, 10, 20, 40, 60].map((need, i) => ({ need, state: states[i]!, items, label: '', tap })),
  )
  drawPrices(ui, priceTag({ id: JADE, num: 20 }, true), priceTag({ id: JADE, num: 200 }))
  return { ui, tree: new MoneyTree(ui.stage) }
}
export const MoneyTreeStands = () => show().ui
export const MoneyTreeShakes = () => {
  const { ui, tree } = show()
  ui.once('removed', tree.shake(10, tap))
  return ui
}
