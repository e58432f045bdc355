import { mvc, type Views } from '#mvc'
import { items, player, sampleRows } from '#samples'
import './scratch-cards.module'
import { Foil } from './foil'
import { ScratchTicketFlushViewUI, ScratchTicketNoticeViewUI } from './scratch-cards.layout'
import * as views from './scratch-cards.views'

mvc.reg(...Object.values(views))
sampleRows({
  scratchTicket: { 10001: { cost: [{ id: 2, num: 99_999 }], subId: { 1: {}, 2: {}, 3: {}, 4: {}, 5: {}, 6: {}, 7: {} } } },
  scratchTicketGift: {
    10001: { giftId: Object.fromEntries([0, 9, 7].map((chargeId, i) => [i + 1, { reward: items.slice(4 * i, 4 * i + 4), chargeId }])) },
  },
})
const show = (name: keyof Views & `ScratchTicket${string}`) => () => {
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const ScratchCards = show('ScratchTicketMainView')
export const ScratchTicketFresh = show('ScratchTicketFlushView')
export const ScratchMine = show('ScratchTicketMycardView')
export const ScratchTicketRubbed = () => {
  const ui = new ScratchTicketFlushViewUI()
  const foil = new Foil(ui)
  const stop = foil.rub(() => {})
  ui.once('removed', () => {
    stop()
    foil.close()
  })
  return ui
}
const NUMBERS = [69_709_394, 8_888]
export const ScratchNotice = () => {
  const ui = new ScratchTicketNoticeViewUI()
  ui.recordList.dataSource = [
    { date: '2026-12-24', numbers: NUMBERS.slice(0, 2) },
    { date: '2026-12-25', numbers: [] },
    { date: '2026-12-26', numbers: [] },
  ]
  const names = Array.from({ length: 9 }, () => player).join('　')
  ui.memberList.dataSource = ['一', '二', '三'].map((n) => ({
    title: `第${n}期中奖名单`,
    about: `第${n}期参与玩家达到99999人，大奖获得人数为99人`,
    names,
  }))
  return ui
}
