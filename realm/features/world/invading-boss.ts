/*
 * Runs a boss that the whole server fights during certain hours of the week. Which period is open
 * follows from the clock and the tables alone; nothing has to start or stop it. A fight adds its
 * damage to the player's own run, to the shared damages and to the ranking. Every request reaches
 * the run through mine, which first settles a period that is over: it sends the letters for server
 * damage, untaken targets and luck, then clears the run for the next.
 */
import { BattleType } from '#battle/battle-type'
import { MOST_BOUGHT, minutesOf, PRICE } from '#features/world/invading-boss/rules'
import { rng } from '../../art/random'
import { isThere } from '../../fights/opponents'
import { rivals } from '../../fights/rivals'
import { faceWith } from '../../server/boards'
import { clock, ZONE } from '../../server/clock'
import { answers, claim, INGOT, type Me, onChange, opens, ours, own, refuse } from '../../server/play'
import { strangers } from '../../server/strangers'
import { factors, SHOW } from '../../tables/factors'
import { INVASION } from '../../tables/main/practice'
import { battleOf, invadeBoss, invadeBossRank, invadeBossServerHarm, invadeBossTask } from '../../tables/world/invadeBoss'
import { rounds } from '../events/contest'
import { leadOnce } from '../main/guides'
import { lineups } from '../main/lineups'
import { done, endless } from '../pve/boss-fight'
import { post, untaken } from '../social/mail'

const KIND = BattleType.INVADE_BOSS
const WEEK = 10_080
/** Minutes since Sunday, as the tables count them. */
const minuteNow = () => Math.floor((clock.now() + ZONE) / 60_000 + 4 * 1440) % WEEK
/**
 * Shifted by the same four days as minuteNow, so the number changes in the very minute in which
 * that one returns to 0.
 */
const weekNow = () => Math.floor(((clock.now() + ZONE) / 60_000 + 4 * 1440) / WEEK)
const at = ([moment]: readonly { weel: number; num: number }[]) => 1440 * moment!.weel + minutesOf(moment!.num)
/** The period that runs; 0: none. Its number tells the week, too. */
const openNow = () => {
  const minute = minuteNow()
  // The start belongs to the period, the end no longer does.
  const open = Object.entries(invadeBoss).find(([, row]) => at(row.startTime) <= minute && minute < at(row.endTime))
  // In week 2900, row 2 becomes 29002, and idOf gets the 2 back. That works as long as the rows'
  // numbers have a single digit.
  return open ? 10 * weekNow() + Number(open[0]) : 0
}
const idOf = (period: number) => period % 10
const running = () => openNow() || refuse('over')

/** By period and player, what he has done to it. It outlasts the period, until everybody has had his share. */
const damages = ours('invasionDamage', () => ({}) as Record<number, Record<number, number>>)
const MOST = 120_000
const ranked = rounds('invasion', openNow, {
  placesOf: (period) =>
    Object.values(invadeBossRank[idOf(period)]!.id).map(({ rank: [min = 0, max = min], condition: need, rankingReward: reward }) => ({
      ranking: [{ min, max }],
      need,
      reward,
    })),
  most: MOST,
  title: '南蛮入侵',
})
/** Of those whom nobody plays: they come by and by. */
const OTHERS = 60_000_000
/**
 * A period that isn't running counts as complete. In one from minute 600 to 1200, minute 750 gives
 * 150 / 600 = 0.25.
 */
const shareOf = (period: number) => {
  if (period !== openNow()) return 1
  const { startTime, endTime } = invadeBoss[idOf(period)]!
  return (minuteNow() - at(startTime)) / (at(endTime) - at(startTime))
}
const serverDamage = (period: number) => {
  const players = Object.values(damages()[period] ?? {}).reduce((sum, one) => sum + one, 0)
  // The draw depends on the period alone, so the sum can only grow while it runs. With a quarter
  // gone and a draw of 0.5, the others add 60,000,000 * 0.25 * 0.9 = 13,500,000.
  return Math.round(players + OTHERS * shareOf(period) * (0.6 + 0.6 * rng(`invasion ${period}`)()))
}
const LUCKY = 3
/** Drawn from all who took part. */
const luckyOf = (period: number) => {
  const all = [...strangers.map(({ playerId }) => playerId), ...Object.keys(damages()[period] ?? {}).map(Number)]
  const chance = rng(`luck ${period}`)
  return Array.from({ length: LUCKY }, () => all.splice(Math.floor(chance() * all.length), 1)[0]!)
}
const lastPeriod = () => {
  const minute = minuteNow()
  const before = Object.entries(invadeBoss).findLast(([, row]) => at(row.endTime) <= minute)
  const last = Object.keys(invadeBoss).at(-1)!
  // Early in the week, before any period has ended, it is the last row of the week before: in week
  // 2900 with three rows, 28993.
  return before ? 10 * weekNow() + Number(before[0]) : 10 * (weekNow() - 1) + Number(last)
}

const state = own('invasionRun', () => ({ period: 0, fights: 0, bought: 0, damage: 0, taken: [] as number[] }))
/**
 * Use this rather than state, or fights and damage of an old period would count for the new one.
 */
const mine = (me: Me) => {
  const period = openNow()
  if (state(me).period !== period) settle(me, period)
  return state(me)
}
/** What the whole server has reached, and luck, bring something once a period is over. */
const settle = (me: Me, next: number) => {
  const { period, fights, damage, taken } = state(me)
  if (period && fights) {
    const total = serverDamage(period)
    // The highest grade whose limit the server has passed.
    const [grade, { reward }] = Object.entries(invadeBossServerHarm[idOf(period)]!.id).findLast(([, row]) => row.harmLimitShow[0]! < total)!
    // Targets he reached but never claimed; those in taken are left out.
    const left = untaken(invadeBossTask[idOf(period)]!.id, taken, ({ need, reward }) => need <= damage && reward)
    if (left.length) post(me, '南蛮入侵目标奖励', '南蛮已退，主公未领取的目标奖励随信奉上。', ...left)
    post(me, '南蛮入侵档次奖励', `众志成城！全服伤害达到第${grade}档，特奉上奖励。`, ...reward)
    if (luckyOf(period).includes(me.player.id))
      post(me, '南蛮入侵幸运大礼', '恭喜主公成为本期幸运儿，特奉上大礼！', ...invadeBoss[idOf(period)]!.luckReward)
  }
  // Last, since the letters are worked out from the old values. taken gets a new list, not the old
  // one emptied.
  Object.assign(state(me), { period: next, fights: 0, bought: 0, damage: 0, taken: [] })
}
// Brings the letters to those who don't open the invasion again. The period becomes 0, so the next
// call of mine starts the new one without a second round of letters.
onChange.push((me) => {
  const { period } = state(me)
  if (period && period !== openNow()) settle(me, 0)
})

leadOnce(INVASION, (me) => !!openNow() && !lineups(me)[KIND])

/**
 * With three fights in the table, one bought and three fought, 3 + 1 - 3 = 1 is left.
 */
const leftOf = (me: Me) => invadeBoss[idOf(running())]!.battleTimes + mine(me).bought - mine(me).fights
rivals[KIND] = (me) => {
  const period = running()
  if (leftOf(me) <= 0) refuse('spent')
  const battleId = battleOf(idOf(period))
  return {
    battleId,
    teams: [endless(battleId)],
    after(_, outcomes) {
      const damage = Math.round(outcomes.reduce((sum, one) => sum + done(one), 0))
      const run = mine(me)
      run.fights++
      run.damage += damage
      // Set, not added: run.damage is already his sum over the period. The ranking below is given
      // this fight's damage alone.
      damages()[period] = { ...damages()[period], [me.player.id]: run.damage }
      ranked.add(me, damage)
      // There is no defeat; whatever the damage, the fight counts as won.
      return { extraInfo: { damage }, result: 1 }
    },
  }
}

/** A bar from nothing to a round number. */
const BOSS = 1e12
opens(INVASION, KIND)
export default answers(INVASION, {
  INVADE_BOSS_INFO(me) {
    const period = openNow()
    const { bought: buyNum, fights: fightNum, damage: totalDamage, taken: rewardTaskId } = mine(me)
    // Between periods the bar goes on showing how the last one ended.
    const shown = period || lastPeriod()
    return {
      openId: idOf(period),
      buyNum,
      fightNum,
      totalDamage,
      rewardTaskId,
      bossHp: { key: BOSS - serverDamage(shown), value: BOSS },
      luckPlayerInfo: luckyOf(lastPeriod()).filter(isThere).map(faceWith),
    }
  },
  INVADE_BOSS_BUY_FIGHT_NUM(me) {
    // Called only for its refusal when nothing is open.
    running()
    const run = mine(me)
    if (run.bought >= MOST_BOUGHT) refuse('spent')
    me.take([{ id: INGOT, num: Number(factors[PRICE]!.value) }])
    run.bought++
    return { buyNum: run.bought, fightNum: run.fights }
  },
  INVADE_BOSS_TASK_REWARD(me, targets) {
    const { id } = invadeBossTask[idOf(running())]!
    const run = mine(me)
    const rewards = targets.flatMap((target) => {
      const { need, reward } = id[target] ?? refuse('unknown')
      // Measured against his own damage, not the server's.
      if (run.damage < need) refuse('early')
      claim(run.taken, target)
      return reward
    })
    me.give(rewards, SHOW.window)
    return { rewardTaskId: run.taken }
  },
  INVADE_BOSS_RANK_INFO(me) {
    // The client's fields are named otherwise than ours: its rank carries the score, and extend2
    // the place. While nothing is open the list is empty, and myRank tells just the player's id.
    const rank = (openNow() ? ranked.ranking() : []).map(({ score, rank: place, ...one }) => ({
      ...one,
      rank: score,
      extend2: place,
      extend: `${one.fashionId}-${one.sex}`,
    }))
    return { rank, myRank: rank.find(({ playerId }) => playerId === me.player.id) ?? { playerId: me.player.id } }
  },
})
