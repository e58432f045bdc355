/*
 * Runs a weekly expedition along one chosen way, whose halts are fought or opened strictly in
 * order. A way has to be chosen first, since halts are looked up through it. run holds the place
 * reached, the hired guests and what is left at each halt; won fights and opened chests both move
 * it on through pass. Wounds of the player's side last for the day, those of the foes stay with
 * the run. Friends' heroes are hired into the run and reach the lineup from there.
 */
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { BOX, GUESTS, POWERS, RELICS } from '#features/pve/relic-expedition/rules'
import type { Item } from '#state/items'
import type { Wounds } from '../../fights/fight'
import { heroesOf, isThere } from '../../fights/opponents'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { faceWith, looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, type Me, opens, own, refuse, thisWeek, today } from '../../server/play'
import type { Player } from '../../server/world'
import { world } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { battleOf, TIERS, vestige, vestigeSell, WEEKS } from '../../tables/pve/vestige'
import { addTieredPass, everyWeeks } from '../commerce/tiered-passes'
import { heroes, heroOf } from '../heroes/heroes'
import { beside, lent } from '../main/lineups'
import { friendsOf } from '../social/friends'

const KIND = BattleType.RELIC
interface Guest {
  playerId: number
  pid: number
  tid: number
  stars: number
  level: number
}
/**
 * way 0 means none chosen yet; next is the one halt that may be taken now.
 */
const run = thisWeek('relic', () => ({
  way: 0,
  next: 1,
  guests: [] as Guest[],
  /** By halt: what is left of whoever holds it, and what its trader has; 1: sold. */
  foes: {} as Record<number, Wounds>,
  traders: {} as Record<number, Record<number, number>>,
  won: {} as Record<number, number>,
}))
/** Overnight heroes recover. */
const wounds = today('relicWounds', () => ({}) as Wounds)
/** The hero whom a player lends to his friends; 0: none. He may choose anew each week. */
const support = own('relicSupport', () => ({ pid: 0, week: 0 }))
/**
 * A hero who is no longer there frees the choice before the week ends.
 */
const isLending = (me: Me) => support(me).week === clock.week() && heroes(me).some(({ pid }) => pid === support(me).pid)

const raisePass = addTieredPass(PASS.relic, { name: '遗迹战令', ...everyWeeks(WEEKS) })
/** A halt lies behind the player. */
const pass = (me: Me, rewards: readonly Item[]) => {
  const mine = run(me)
  // Moves on unconditionally, so callers check the halt first. Rewards are only tallied here;
  // handing them out is left to the caller.
  mine.next++
  for (const { id, num } of rewards) mine.won[id] = (mine.won[id] ?? 0) + num
  raisePass(me, 1)
}

const haltOf = (me: Me, tier: number) => vestige[run(me).way]?.tier[tier] ?? refuse('unknown')

/** Whom friends lend: players their choice, others their best. */
const offered = (me: Me) =>
  friendsOf(me.player.id).flatMap((playerId): Guest[] => {
    const player = world.players[playerId] as Player | undefined
    // A friend without a player record is offered by the first of his heroes, whose table id
    // doubles as pid.
    if (!player) {
      const [best] = heroesOf(playerId, BattleType.MAIN_INS_FIGHT)
      return best ? [{ playerId, pid: best.tid, tid: best.tid, stars: best.stars, level: best.level }] : []
    }
    // pid 0 stands for no choice, so the first test keeps it from matching.
    const hero = heroes({ player }).find(({ pid }) => pid && pid === support({ player }).pid)
    return hero ? [{ playerId, pid: hero.pid, tid: hero.tid, stars: hero.stars, level: hero.level }] : []
  })
/** Nobody comes who is far stronger than the player's own army. */
const TOO_STRONG = 0.8
const powerOf = ({ tid, level, stars: star }: Guest) => powerOfAttributes(attributesOf({ tid, level, star }))
const toldGuest = (me: Me, guest: Guest) => {
  const { guests } = run(me)
  const hire = guests.some(({ playerId, pid }) => playerId === guest.playerId && pid === guest.pid)
  const fightValue = powerOf(guest)
  // type is settled in this order: 3 hired, 2 too strong, 1 no room left, 0 free to hire. An army
  // of 30,000 counts as 50,000, so its limit is 0.8 × 50,000 = 40,000; one of 100,000 allows
  // 80,000.
  return {
    playerId: guest.playerId,
    pid: guest.pid,
    tableId: guest.tid,
    star: guest.stars,
    level: guest.level,
    fightValue,
    playerName: isThere(guest.playerId) ? faceWith(guest.playerId).playerName : '', // a hero stays whose lord has ended his role
    type: hire ? 3 : fightValue > TOO_STRONG * Math.max(looks.fightValue(me), 50_000) ? 2 : guests.length >= GUESTS ? 1 : 0,
    hire: Number(hire),
  }
}
beside.push(KIND)
// Guests are keyed by tid, so two with the same tid would overwrite each other; hiring forbids
// that. The negative pid is the one that formations name them by.
lent[KIND] = ({ player }) =>
  Object.fromEntries(run({ player }).guests.map(({ tid, stars: star, level }) => [tid, { tid, star, level, pid: -tid }]))

rivals[KIND] = (me, param) => {
  const tier = Number(param)
  const { next, way, foes } = run(me)
  const { para, rewards } = haltOf(me, tier)
  if (tier !== next || para === BOX) refuse(tier > next ? 'early' : 'taken')
  // The record must lie in the run before it is handed on: the wounds from this fight are read
  // from it again on the next try, and passing a copy would lose them. The same holds for
  // wounds(me) below.
  foes[tier] ??= {}
  const [team] = ranks.teamsOf(me, KIND)
  return {
    battleId: battleOf(way, tier),
    mine: [{ ...(team ?? refuse('unknown')), wounds: wounds(me) }],
    teams: [{ ...holdersOf(battleOf(way, tier)), wounds: foes[tier] }],
    after(won) {
      // A loss leaves next alone, so the halt can be tried again against the foes as they were
      // left.
      if (!won) return {}
      pass(me, rewards)
      return { rewards }
    },
  }
}

const texts = (goods: Record<number, number> = {}) => Object.entries(goods).map(([id, sold]) => `${id}_${sold}`)
const KINDS = Object.keys(vestigeSell).length
/** Some of what traders have, each time something else. */
const stock = () => {
  // Picks three ids, 3 apart and wrapping round: with 10 kinds and first at 8 they are 9, 2 and 5.
  // The ids must run from 1 without gaps, and 1, 2, 3 or 6 kinds would give repeats.
  const first = Math.floor(Math.random() * KINDS)
  return Object.fromEntries([0, 1, 2].map((i) => [1 + ((first + 3 * i) % KINDS), 0]))
}
/**
 * Takes every second number of the text: out of '1_500|2_900', for instance, way 2 reads index 3,
 * which is 900.
 */
const needOf = (way: number) => Number(factors[POWERS]!.value.match(/\d+/g)![2 * way - 1] ?? refuse('unknown'))

opens(RELICS, KIND)
export default answers(RELICS, {
  VESTIGE_INFO(me) {
    const { way, next, guests, traders, won } = run(me)
    // Health is rounded up, so 0.001 left still tells 1 and only a hero with nothing left tells 0.
    // lastTier names the halts whose trader has goods still marked 0.
    return {
      difficulty: way,
      tier: next - 1,
      thisTierId: next,
      resetTime: clock.weekEnd(),
      partnerHpInfo: Object.entries(wounds(me)).map(([pid, left]) => `${pid}_${Math.ceil(100 * left)}`),
      rewards: Object.entries(won).map(([id, num]) => ({ type: 2, id: Number(id), num })),
      lastTier: Object.keys(traders).filter((tier) => Object.values(traders[Number(tier)]!).includes(0)),
      currentHirePartnerInfo: guests.map((guest) => toldGuest(me, guest)),
    }
  },
  VESTIGE_CHECK_DIFFICULTY(me, difficulty) {
    if (run(me).way) refuse('taken')
    if (!vestige[difficulty]) refuse('unknown')
    if (looks.fightValue(me) < needOf(difficulty)) refuse('early')
    run(me).way = difficulty
    return { difficulty }
  },
  VESTIGE_HIRE_PARTNER_INFO: (me) => ({ hirePartnerInfo: offered(me).map((guest) => toldGuest(me, guest)) }),
  VESTIGE_HIRE_PARTNER(me, playerId, pid) {
    // The offer is looked up afresh, so the guest's level and stars come from the server and not
    // from the message; he then stays as he was when hired.
    const guest = offered(me).find((one) => one.playerId === playerId && one.pid === pid) ?? refuse('unknown')
    const { type } = toldGuest(me, guest)
    // The tid test also refuses the same hero from another friend, which type does not notice.
    if (type || run(me).guests.some(({ tid }) => tid === guest.tid)) refuse(type === 1 ? 'full' : 'hero')
    run(me).guests.push(guest)
    return { playerId, currentHirePartnerInfo: run(me).guests.map((one) => toldGuest(me, one)) }
  },
  VESTIGE_SUPPORT_PARTNER_PID_INFO: (me) => ({ supportPartnerPid: isLending(me) ? [support(me).pid] : [] }),
  VESTIGE_DISPATCH_PARTNER(me, pid) {
    if (isLending(me)) refuse('full')
    Object.assign(support(me), { pid: heroOf(me, pid).pid, week: clock.week() })
    return { pid }
  },
  VESTIGE_REWARD_FIGHT(me, difficulty, tier) {
    const mine = run(me)
    const { para, rewards } = haltOf(me, tier)
    // A halt that is due but holds no chest is answered like one that is still ahead.
    if (difficulty !== mine.way || tier !== mine.next || para !== BOX) refuse(tier < mine.next ? 'taken' : 'early')
    mine.traders[tier] = stock()
    pass(me, rewards)
    me.give(rewards, SHOW.window)
    return { sell: texts(mine.traders[tier]) }
  },
  VESTIGE_SELL_INFO: (me, tier) => ({ sell: texts(run(me).traders[tier]) }),
  VESTIGE_SELL(me, tierId, goodsId) {
    const goods = run(me).traders[tierId] ?? refuse('unknown')
    // Unsold goods hold 0, which is falsy, so their presence is tested with in.
    if (!(goodsId in goods)) refuse('unknown')
    if (goods[goodsId]) refuse('taken')
    goods[goodsId] = 1
    const { sell, cost } = vestigeSell[goodsId]!
    me.take(cost)
    return { tierId, goodsId, rewards: me.give(sell) }
  },
  VESTIGE_MONSTER_HP_INFO(me, insId) {
    if (insId > TIERS || haltOf(me, insId).para === BOX) refuse('unknown')
    // A halt never fought has no record, and each of its holders then tells 100.
    const left = run(me).foes[insId]
    const { warriors } = holdersOf(battleOf(run(me).way, insId))
    return {
      insId,
      info: warriors.map(({ tid, level, star, position }) => ({
        key: tid,
        value: Math.ceil(100 * (left?.[position] ?? 1)),
        valueStr: `${level}_${star}`,
      })),
    }
  },
})
