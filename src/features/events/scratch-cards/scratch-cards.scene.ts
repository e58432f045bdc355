/*
 * Shows the scratch-card screens on sample data: each list screen with three days drawn or, for
 * two of them, with none, and the large ticket both untouched and being rubbed. State is written
 * straight into the store before a view opens.
 */
import { mvc } from '#mvc'
import { items, player, sampleRows } from '#samples'
import { DB } from '#state'
import './scratch-cards.module'
import { Foil } from './foil'
import { ScratchTicketFlushViewUI } from './scratch-cards.layout'
import * as views from './scratch-cards.views'

mvc.reg(...Object.values(views))
const db = DB.ins.scratchTicketDB
/**
 * Four sample items for each gift: at 1 takes items 4 to 7.
 */
const gift = (at: number) => ({ reward: items.slice(4 * at, 4 * at + 4), times: 1, chargeId: [0, 9, 7][at]! })
sampleRows({
  scratchTicket: { 10001: { cost: [{ id: 2, num: 99_999 }], times: 10, subId: { 1: {}, 2: {}, 3: {}, 4: {}, 5: {}, 6: {}, 7: {} } } },
  scratchTicketGift: { 10001: { giftId: { 1: gift(0), 2: gift(1), 3: gift(2) } } },
})
const NUMBERS = [69_709_394, 8888]
const names = Array.from({ length: 9 }, () => player).join('　')
const draw = (day: number) => ({ day, numbers: NUMBERS, players: 99_999, grand: 99, names })
/**
 * The days are those already drawn, so today is days + 1. With 3, the tickets fall on days 4, 3
 * and 2: the first still waits for its draw, 12345678 shares one digit with 00008888, and 94
 * shares two with 69709394.
 */
const show = (name: 'ScratchTicketMainView' | 'ScratchTicketNoticeView' | 'ScratchTicketMycardView', days: number) => () => {
  const tickets = [69_709_394, 12_345_678, 94].map((number, i) => ({ number, day: days + 1 - i }))
  const draws = Array.from({ length: days }, (_, i) => draw(i + 1))
  Object.assign(db, { id: 10_001, info: { day: days + 1, tickets: days ? tickets : [], giftBuyTimes: [{ key: 2, value: 1 }], draws } })
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const ScratchCards = show('ScratchTicketMainView', 3)
export const ScratchNotice = show('ScratchTicketNoticeView', 3)
export const ScratchFirstNotice = show('ScratchTicketNoticeView', 0)
export const ScratchMine = show('ScratchTicketMycardView', 3)
export const ScratchNone = show('ScratchTicketMycardView', 0)
export const ScratchTicketFresh = () => {
  mvc.open('ScratchTicketFlushView', { number: 69_709_394, end: () => {} })
  return mvc.getView('ScratchTicketFlushView')!.container!
}
/**
 * Uses the bare layout with its own foil, without the view. On removal the tween is ended and the
 * strokes are taken off, so that nothing runs on.
 */
export const ScratchTicketRubbed = () => {
  const ui = new ScratchTicketFlushViewUI()
  const foil = new Foil(ui)
  foil.open(0)
  const stop = foil.rub(() => {})
  ui.once('removed', () => {
    stop()
    foil.close()
  })
  return ui
}
