/*
 * Sells a series of daily packs at each price. A payment arrives through the registered seller,
 * which finds the series, moves its count on and gives the pack; the count starts anew with each
 * round.
 */
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, during, type Me, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { serialCharge } from '../../tables/commerce/amassDays'
import { SHOW } from '../../tables/factors'

/** The days of a round: whoever misses some can still have all of its packs. */
const ROUND = 14
const opened = () => clock.day(world.opened)
/**
 * Days 0 to 13 after the opening are round 0, and day 14 begins round 1.
 */
const round = () => Math.floor((clock.day() - opened()) / ROUND)
/** By price, how many days were bought, and whether one was today. */
const bought = during(round)('amassDays', () => ({}) as Record<number, number>)
const boughtToday = today('amassToday', () => [] as number[])
const told = (me: Me, type: number) => {
  const { id } = Object.values(serialCharge).find((row) => row.type === type) ?? refuse('unknown')
  const todayBuy = Number(boughtToday(me).includes(type))
  return { type, id, needDay: bought(me)[type] ?? 0, nextOpenTime: clock.startOf(opened() + (round() + 1) * ROUND), todayBuy }
}
sold.push((me, charge) => {
  const { type = 0, needDay } = Object.values(serialCharge).find((row) => row.needDay[1]!.charge === charge) ?? {}
  // No series has this price, so the charge is left unhandled.
  if (!needDay) return false
  const day = (bought(me)[type] ?? 0) + 1
  const { Reward } = needDay[day] ?? refuse('soldOut')
  if (boughtToday(me).includes(type)) refuse('soldOut')
  // Noted after both refusals and before the push, so that the message already shows the new day.
  bought(me)[type] = day
  boughtToday(me).push(type)
  me.push('SERIAL_CHARGE_INFO', told(me, type))
  me.give(Reward, SHOW.window)
  return true
})

export default answers({ SERIAL_CHARGE_INFO: told })
