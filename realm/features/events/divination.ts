/*
 * Runs a wheel on which a player first chooses a hero as the grand prize and then draws once or
 * ten times for coins or jade. A draw gives its prize and bonus points, and raises three counts:
 * the total of the run, the draws of the day, which open chests, and the score in the contest.
 * Points can be swapped for goods without losing contest score. Rare prizes go into a list of
 * reports shared by the realm and sent to the players connected.
 */
import { FOR_JADE, GRAND } from '#features/events/divination/rules'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { packs } from '../../server/packs'
import { answers, claim, countUp, INGOT, lines, type Me, ours, pairs, pick, refuse, today } from '../../server/play'
import { strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { gossip } from '../../tables/events/gossip'
import { SHOW } from '../../tables/factors'
import { admit } from '../heroes/heroes'
import { duringEvent, eventOf } from './activity-control'
import { contest } from './contest'

/** The client shows such heroes once its wheel rests. */
const FROM_WHEEL = 468
const tab = () => gossip[eventOf(PC.GOSSIP).mainId]!
const thisEvent = duringEvent(PC.GOSSIP)
/**
 * chosen is a position counted from 1, so 0 means that no hero has been chosen.
 */
const mine = thisEvent('divination', () => ({ num: 0, chosen: 0, exchanged: {} as Record<number, number> }))
const daily = today('divinationToday', () => ({ draws: 0, boxes: [] as number[] }))
const race = contest('divinationRace', PC.GOSSIP, { placesOf: (row) => gossip[row]!.ranks, most: 2600, title: '八卦推演积分排行' })

const { gifts } = gossip[1]! // each run sells the same
/**
 * Goods for jade get chargeId 0 here, since GOSSIP_BUY_GIFT takes the jade itself, reading the
 * amount from the table.
 */
const sold = rowsOf(gifts).map(({ id, type, chargeId, ...one }) => [id, { ...one, chargeId: type === FOR_JADE ? 0 : chargeId }] as const)
const goods = packs('divinationGifts', Object.fromEntries(sold), undefined, thisEvent)

/** Everybody hears of what comes more rarely than this. */
const RARE = 30
const KEPT = 20
/** Strangers were there before the first player. */
const reports = ours('divinationReports', () => {
  const rare = rowsOf(gossip[1]!.rewards).filter(({ chance }) => chance <= RARE)
  return strangers.slice(0, 8).map(({ playerName }, i) => ({ key: rare[i % rare.length]!.item[0]!.id, value: 1, valueStr: playerName }))
})
const tellReports = (me: Me) => me.pushAfter('GOSSIP_REPORT', { list: reports() })
const report = (me: Me, won: number[]) => {
  if (!won.length) return
  reports().push(...won.map((key) => ({ key, value: 1, valueStr: me.player.name })))
  // Drops the oldest beyond KEPT: of 23 reports the first 3 go. With 11 the delete count is -9,
  // which splice treats as 0, so nothing is removed.
  reports().splice(0, reports().length - KEPT)
  for (const id of lines.keys()) if (world.players[id]) tellReports(me.to(id))
}

export default answers(PC.GOSSIP, {
  GOSSIP_INFO(me) {
    eventOf(PC.GOSSIP)
    const { num, chosen, exchanged } = mine(me)
    const { draws, boxes } = daily(me)
    tellReports(me)
    return {
      num,
      allNum: draws,
      boxRewards: boxes,
      primaryMaxReward: chosen,
      giftBuy: pairs(goods.taken(me)),
      scoreConv: pairs(exchanged),
    }
  },
  GOSSIP_CHECK_MAX_REWARD(me, index) {
    if (!tab().maxReward.item[index - 1]) refuse('unknown')
    mine(me).chosen = index
    return { index }
  },
  GOSSIP_LUCK_DRAW(me, type) {
    if (type !== 1 && type !== 10) refuse('badCount')
    const { cost1, cost10, bonus, rewards: prizes, maxReward } = tab()
    // Without a choice this reads index -1, finds nothing and refuses before anything is paid.
    const hero = maxReward.item[mine(me).chosen - 1] ?? refuse('unknown')
    const [coin, jade] = (type === 1 ? cost1 : cost10) as [(typeof cost1)[0], (typeof cost1)[0]]
    // Coins and jade are not mixed: with 9 coins against a price of 10, the whole price is taken
    // in jade and the coins stay.
    me.take([me.count(coin.id) < coin.num ? jade : coin])
    // The grand prize stands outside the ordinary rewards, so it joins the draw as a place of its
    // own with its own chance.
    const places = [...rowsOf(prizes), { id: GRAND, chance: maxReward.chance }]
    const rewards = Array.from({ length: type }, () => pick(places, ({ chance }) => chance).id)
    for (const place of rewards) {
      if (place === GRAND) admit(me, hero.id, hero.num, 0, {}, FROM_WHEEL)
      else me.give(prizes[place]!.item)
      me.give(bonus)
    }
    mine(me).num += type
    daily(me).draws += type
    // Equals the bonus handed out in the loop: ten draws with a bonus of 10 add 100 to the score.
    race.add(me, type * bonus[0]!.num)
    const rare = rewards.filter((place) => place === GRAND || prizes[place]!.chance <= RARE)
    report(
      me,
      rare.map((place) => (place === GRAND ? hero.id : prizes[place]!.item[0]!.id)),
    )
    return { type, rewards }
  },
  GOSSIP_DRAW_BOX(me, num) {
    const { reward } = tab().reward.find(({ times }) => times === num) ?? refuse('unknown')
    if (daily(me).draws < num) refuse('early')
    claim(daily(me).boxes, num)
    me.give(reward, SHOW.window)
    return { num }
  },
  GOSSIP_SCORE_SWAP(me, cost) {
    const { reward, times } = tab().goods[cost] ?? refuse('unknown')
    const { exchanged } = mine(me)
    // cost is both the key of the goods and their price in points. The points are taken as items,
    // so the contest score stays as it was.
    me.take([{ id: tab().bonus[0]!.id, num: cost }])
    countUp(exchanged, cost, times)
    me.give(reward, SHOW.window)
    return { keyValue: { key: cost, value: exchanged[cost]! } }
  },
  GOSSIP_BUY_GIFT(me, id) {
    const { type, chargeId } = tab().gifts[id] ?? refuse('unknown')
    if (type === FOR_JADE) me.take([{ id: INGOT, num: chargeId }])
    goods.take(me, id)
    return { keyValue: { key: id, value: goods.taken(me)[id]! } }
  },
  GOSSIP_SCORE_RANK(me) {
    // The answer carries the score in rank and the place in extend2; myRank uses rank for the
    // score in the same way.
    const ranks = race.ranking().map(({ score, rank, ...one }) => ({ ...one, rank: score, extend2: rank }))
    return { ranks, myRank: { playerId: me.player.id, playerName: me.player.name, rank: race.pointsOf(me) } }
  },
})
