import { level } from '#play'
import { items } from '#samples'
import { FightFundViewUI as Fight, FundViewUI as Fund, FundWinUI as Month } from './funds.layout'
import { hallWith } from './sign-in.scene'

/** Rows of a fund: `words` says what a level is called. */
const rungs = (dress: string, bought: 0 | 1, step: number, words = (need: number) => String(need)) =>
  Array.from({ length: 10 }, (_, i) => {
    const need = (i + 1) * step
    const score = 3.5 * step
    const paid = items.slice(i + 3, i + 5 + (i % 3))
    const row = level({ need, score, parts: [[], paid], taken: i || !bought ? 1 : 2, bought, claim: () => {}, buy: () => {} })
    return { ...row, dress, level: words(need), reached: need <= score }
  })
export const GrowthFund = () => {
  const page = new Fund()
  page.list.dataSource = rungs('crown-gold', 0, 10, (need) => `${need}级`)
  page.rewardList.dataSource = items.slice(0, 3)
  page.btnBuy.label = '¥98购买'
  page.btnAuto.visible = false
  page.rewardRed.visible = true
  return hallWith(4, page)
}
export const MonthFund = () => {
  const page = new Month()
  const TODAY = 7
  page.list.dataSource = Array.from({ length: 30 }, (_, i) => ({
    ...{ day: i + 1, item: i % 6 === 5 ? undefined : items[(i * 5) % items.length], chosen: i % 6 === 4, tap: () => {} },
    state: i + 1 < TODAY - 1 ? ('done' as const) : i < TODAY ? ('take' as const) : ('open' as const),
  }))
  page.txtOldPrice.text = '原价：¥1280'
  return hallWith(6, page)
}
export const FightFund = () => {
  const ui = new Fight()
  ui.posterLb.text = '作战基金'
  ui.noteLb.text = '返利2500%'
  ui.list.dataSource = rungs('drum-red', 1, 200, (need) => `${need}次`)
  ui.listBuy.dataSource = items.slice(3, 7)
  return ui
}
