import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { CELLS, Dragon } from './dragon'
import { drawPrize, rechargeRaffleViewAUI, rechargeRaffleViewBUI } from './recharge-raffle.layout'

const show = (kind: 'A' | 'B', taken: number[]) => {
  const ui = new (kind === 'A' ? rechargeRaffleViewAUI : rechargeRaffleViewBUI)()
  for (const n of CELLS) drawPrize(ui[`item${n}`], { item: items[n]!, isGreat: kind === 'B' && n === 10, isTaken: taken.includes(n) })
  const isFirst = !taken.length
  ui.tipsBox.visible = kind === 'B'
  ui.costBox.visible = ui.tips3.visible = isFirst
  ui.imgIcon.skin = ImgUrlUtil.getMiddleItemById(1012)
  if (isFirst) ui.btnGet.label = ''
  return { ui, dragon: new Dragon(ui, kind) }
}
export const RechargeRaffle = () => show('A', []).ui
export const RechargeRaffleLate = () => show('B', [1, 4, 7, 8]).ui
export const RechargeRaffleRuns = () => {
  const { ui, dragon } = show('A', [1])
  ui.once(
    'removed',
    dragon.chase(5, () => {}),
  )
  return ui
}
