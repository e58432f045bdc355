/*
 * Answers the requests of the hero event: a wish, a shop of packs, rewards for days of login, and
 * the exchange of one hero for another. What a player has done is held through thisEvent, so that
 * it belongs to one run, and the row of the tables follows the mainId of that run. Login info
 * notes the latest day on which the player came; when the run ends, the mail for unclaimed days
 * goes by that note.
 */
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, claim, keptOf, type Me, refuse } from '../../server/play'
import * as tables from '../../tables/events/heroEvent'
import { fighterActivity } from '../../tables/events/newHero'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { become, heroOf, keepers } from '../heroes/heroes'
import { wishes } from '../recruit/directed-wish'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, mailLeft } from './activity-control'

const FUNC = PC.FIGHTERACT_STAR
/**
 * Seconds, like endTime and clock.second(). dayNow counts back from the end: 86,400 seconds before
 * it, (86,400 - 1) / 86,400 rounds down to 0, which is the last day, and one second earlier it
 * gives 1, the day before.
 */
const DAY = 86_400
const thisEvent = duringEvent(FUNC)
const row = () => fighterActivity[eventOf(FUNC).mainId]!
/** The event's own first day is 1. */
const dayNow = () => tables.DAYS - Math.floor((eventOf(FUNC).endTime - 1 - clock.second()) / DAY)

const wish = wishes('heroWish', {
  func: FUNC,
  rowOf: (id) => fighterActivity[id]!.fighterActivityR!,
  set: 2,
  tell: 'FIGHTER_ACTIVITY_WISH_CHARGE_NOTIFY',
})

/** Only the skins beside them change with the hero. */
const shop = packs(
  'heroEventShop',
  Object.fromEntries(Object.entries(tables.fighterActivityShop[1]!.subId).map(([id, one]) => [id, { ...one, times: 1 }])),
  (me) => me.push('FIGHTER_ACTIVITY_SHOP_CHARGE_NOTIFY', bought(me)),
  thisEvent,
)
/**
 * A pack sells once, so its id tells everything. The shop above names this function before it is
 * set, which works because the callback runs only later.
 */
const bought = (me: Me) => ({ giftIds: Object.keys(shop.taken(me)).map(Number) })

const tryNow = () => tables.fighterActivityTry[row().fighterTry!]!
const exchange = packs('heroEventExchange', { 1: tables.fighterActivityTry[1]! }, undefined, thisEvent)
const exchanged = thisEvent('heroEventExchanged', () => ({ times: 0 }))
/**
 * Both counts go out together, so the info request and the exchange itself answer in the same
 * form.
 */
const told = (me: Me) => ({ tryBuyTimes: exchange.taken(me)[1] ?? 0, displaceTimes: exchanged(me).times })

const taken = thisEvent('heroEventDays', () => [] as number[])
/** The last of its days on which he came. */
const seen = thisEvent('heroEventSeen', () => ({ day: 0 }))
mailLeft<{ day: number }>(FUNC, 'heroEventSeen', ({ day: last }, id, { player, run }) => {
  const { days } = tables.fighterActivityLogin[fighterActivity[id]!.login!]!
  // Days up to the last visit count, even those he skipped: with a last visit on day 3 and day 1
  // claimed, days 2 and 3 are mailed. The list may be missing if he never claimed.
  return untaken(days, keptOf<number[]>(player, 'heroEventDays', run) ?? [], ({ award }, day) => day <= last && award)
})

export default answers(PC.FIGHTERACT_STAR, {
  FIGHTER_ACTIVITY_WISH_GET_INFO: wish.info,
  FIGHTER_ACTIVITY_WISH_SELECT: wish.select,
  FIGHTER_ACTIVITY_WISH_START: wish.start,
  FIGHTER_ACTIVITY_WISH_TIMES_REWARD: wish.times,
  FIGHTER_ACTIVITY_WISH_FREE_GIFT: wish.gift,

  FIGHTER_ACTIVITY_SHOP_INFO: bought,

  FIGHTER_ACTIVITY_LOGIN_INFO(me) {
    // The mail at the end relies on this note, and nothing else here writes it.
    seen(me).day = dayNow()
    return { receivedDays: taken(me), day: dayNow() }
  },
  FIGHTER_ACTIVITY_LOGIN_REWARD(me, day) {
    const { award } = tables.fighterActivityLogin[row().login!]!.days[day] ?? refuse('unknown')
    if (day > dayNow()) refuse('early')
    // Refuses a day already in the list and otherwise adds it, so it has to come before the reward
    // is given.
    claim(taken(me), day)
    me.give(award, SHOW.window)
    return { day }
  },

  FIGHTER_ACTIVITY_DISPLACE_INFO: told,
  FIGHTER_ACTIVITY_DISPLACE(me, pid, tid) {
    const { camp, star, limit, costItem } = tryNow()
    const hero = heroOf(me, pid)
    const { initialStar, camp: from } = fighter[hero.tid]!
    // Current and initial stars must both equal the star of the row, which rules out a hero who
    // was raised to it. Any one of the keepers can hold a hero back, for instance because he
    // stands in a lineup.
    const isFit = hero.stars === star && initialStar === star && !keepers.some((keeps) => keeps(me, hero))
    // A camp without a list of exchanges gives an empty one, and the next check then refuses.
    const targets = camp[from]?.displace ?? []
    // Both heroes must be in the list of the old one's camp. The same tid would pass that test, so
    // it is ruled out separately.
    if (!isFit || hero.tid === tid || !targets.includes(hero.tid) || !targets.includes(tid)) refuse('hero')
    if (exchanged(me).times >= limit) refuse('soldOut')
    me.take(costItem.slice(0, 1))
    exchanged(me).times++
    // The pid stays, only the tid becomes another. told comes after the count went up, so the
    // first exchange answers with 1.
    become(me, pid, tid)
    return told(me)
  },
})
