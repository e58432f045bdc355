import { iconOf } from '#cells/draw-item'
import { items, player } from '#samples'
import { digitsOf, Foil } from './foil'
import {
  ScratchTicketFlushViewUI,
  ScratchTicketMainViewUI,
  ScratchTicketMycardViewUI,
  ScratchTicketNoticeViewUI,
} from './scratch-cards.layout'

const tap = () => {}
export const ScratchCards = () => {
  const ui = new ScratchTicketMainViewUI()
  ui.costImg.skin = iconOf(2)
  ui.itemList.dataSource = ['一', '二', '三', '四', '五', '六', '七'].map((day, i) => ({ name: `第${day}天`, isToday: i === 1 }))
  ui.itemList.selectedIndex = 1
  ui.rewardList.dataSource = ['¥0', '¥128', '¥6480'].map((price, i) => ({ items: items.slice(4 * i, 4 * i + 4), price, tap }))
  ui.discs.dataSource = [
    { icon: 'scratchTicket_json.notice', name: '中奖公告', tap },
    { icon: 'scratchTicket_json.mine', name: '我的奖券', tap },
  ]
  return ui
}
const ticket = () => {
  const ui = new ScratchTicketFlushViewUI()
  for (const [i, digit] of [...digitsOf(69_709_394)].entries()) ui[`txtNum${(i + 1) as 1}`].text = digit
  const foil = new Foil(ui)
  ui.once('removed', () => foil.close())
  return { ui, foil }
}
export const ScratchTicketFresh = () => ticket().ui
export const ScratchTicket = () => {
  const { ui, foil } = ticket()
  foil.begin({ x: 30, y: 40 })
  for (let i = 1; i < 60; i++) foil.to({ x: 30 + 5 * i, y: 70 + 44 * Math.sin(i * 0.9) })
  return ui
}
export const ScratchTicketRubbed = () => {
  const { ui, foil } = ticket()
  ui.once('removed', foil.rub(tap))
  return ui
}
const NUMBERS = [69_709_394, 8_888, 12_345_678, 99_999_999, 70_001_234, 5]
export const ScratchMine = () => {
  const ui = new ScratchTicketMycardViewUI()
  ui.list.dataSource = NUMBERS
  return ui
}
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
