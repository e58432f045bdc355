import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, claim, countUp, type Me, own, refuse, today } from '../../server/play'
import type { Player } from '../../server/world'
import { DAILY_GIFT, privilegeGift, privilegeNew, superPGift } from '../../tables/commerce/privileges'
import { SHOW } from '../../tables/factors'

const MONTH = 30 * 86_400
/** By card, the second at which it ends. */
const cards = own('privilegeCards', () => ({}) as Record<number, number>)
/** What a right is worth to a player who holds its card. */
export const privilegeOf = (me: { player: Player }, card: number, right: number) => {
  if ((cards(me)[card] ?? 0) <= clock.second()) return 0
  const rights = Object.values(privilegeNew).flatMap((row) => row.function)
  return rights.find(({ type }) => type === right)?.value ?? 0
}
const grant = (me: Me, { id, reward }: (typeof privilegeGift)[number]) => {
  const endTime = Math.max(cards(me)[id] ?? 0, clock.second()) + MONTH
  cards(me)[id] = endTime
  me.give(reward as { id: number; num: number }[], SHOW.window)
  return { data: { id, endTime } }
}
sold.push((me, charge) => {
  const card = Object.values(privilegeGift).find(({ chargeId }) => chargeId === charge)
  if (card) me.push('PRIVILEGE_GIFT_BUY', grant(me, card))
  return !!card
})

/** Packs that were bought, and those whose share of today was taken. */
const packsBought = own('superGifts', () => ({}) as Record<number, number>)
const takenToday = today('superGiftsToday', () => [] as number[])
const packOf = (me: Me, id: number) => ({ id, status: Number(takenToday(me).includes(id)), buyNum: packsBought(me)[id] ?? 0 })
sold.push((me, charge) => {
  const pack = Object.values(superPGift).find(({ chargeId }) => chargeId === charge)
  if (!pack) return false
  countUp(packsBought(me), pack.id, pack.times)
  me.push('SUPER_GIFT_REWARD', packOf(me, pack.id))
  me.give(pack.reward, SHOW.window)
  return true
})

const gift = today('cardsGift', () => ({ taken: 0 }))
export default answers({
  PRIVILEGE_GIFT_INFO: (me) => ({
    dailyStatus: gift(me).taken,
    infoList: Object.entries(cards(me)).map(([id, endTime]) => ({ id: Number(id), endTime })),
  }),
  PRIVILEGE_GIFT_REWARD(me) {
    if (gift(me).taken) refuse('taken')
    gift(me).taken = 1
    me.give(DAILY_GIFT, SHOW.window)
    return { dailyStatus: 1 }
  },
  PRIVILEGE_GIFT_BUY(me, id) {
    const card = privilegeGift[id] ?? refuse('unknown')
    if (!card.currency?.length) refuse('unknown') // sold for money
    me.take(card.currency as { id: number; num: number }[])
    return grant(me, card)
  },
  SUPER_GIFT_INFO: (me) => ({ infoList: Object.values(superPGift).map(({ id }) => packOf(me, id)) }),
  SUPER_GIFT_REWARD(me, id) {
    const { times, reward } = superPGift[id] ?? refuse('unknown')
    if ((packsBought(me)[id] ?? 0) < times) refuse('early')
    claim(takenToday(me), id)
    me.give(reward, SHOW.window)
    return packOf(me, id)
  },
})
