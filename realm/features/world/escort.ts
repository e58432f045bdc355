/*
 * Sends supply carts down a road, where other lords may rob them and comrades may guard them.
 * Carts, raids and invitations lie in shared lists; runs, helper, known prey and reports belong to
 * the player. Carts enter the list through `setOut` or, for strangers, `road`, and leave when
 * unloaded or cleared there. Players rob through the `rivals` entry, strangers through raids
 * planned at departure and fought in the `onChange` handler; both end in `settle`. That handler
 * also answers or ends invitations, and a helper who agrees waits in the inviter's state for the
 * next cart.
 */
import { BattleType, PLAYER } from '#battle/battle-type'
import { CARD, incomeOf, PATIENCE } from '#features/world/escort/rules'
import type { Partly } from '#net/codec'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { fight, type Team } from '../../fights/fight'
import { defendersOf, heroesOf, isThere, opponentOf } from '../../fights/opponents'
import { ranks, rivals } from '../../fights/rivals'
import { ringAt } from '../../server/bell'
import { logoutTime } from '../../server/boards'
import { clock, ZONE } from '../../server/clock'
import { answers, type Me, onArrival, onChange, opens, ours, own, pick, type Reward, refuse, today } from '../../server/play'
import { servers } from '../../server/servers'
import { comrades, strangerOf, strangers } from '../../server/strangers'
import { newId, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { EVENING, escort, escortRank, HELPS, ROBBERIES, RUNS } from '../../tables/world/escort'
import { privilegeOf } from '../commerce/privilege-cards'
import { rounds } from '../events/contest'
import { legionOf, placeOf } from '../legion/legions'
import { formationOf } from '../main/lineups'
import { blocks } from '../social/friends'

const { ESCORT, ESCORT_ASSIST: ASSIST, ESCORT_ROB: ROB, ESCORT_DEF: DEFENCE } = BattleType
const MINUTE = 60
const qualities = Object.values(escort)
/**
 * A quality without a row is refused here. This is what stops unlocking and raising at the best
 * quality, since `pay` looks up the next row before either counter goes up.
 */
const rowOf = (quality: number) => escort[quality as 1] ?? refuse('full')

/** On the road, or back and not yet unloaded. */
interface Cart {
  id: number
  owner: number
  quality: number
  /**
   * Fixed when the cart sets out, so a change of privilege on the way doesn't alter its income.
   */
  bonus: number
  /** The second in which it arrives. */
  end: number
  /** A comrade who helps to guard it; 0: nobody does. */
  helper: number
  /**
   * Ids of those who have robbed it with success. The list bars them from a second try, fills up
   * to `ROBBERIES.perCart`, and lowers the income once it isn't empty.
   */
  robbers: number[]
}
/** What strangers are going to do: rob a player's cart. */
interface Raid {
  cart: number
  by: number
  at: number
}
/** Somebody has asked a comrade for help. */
interface Invitation {
  from: number
  to: number
  end: number
  /**
   * Decides what the helper is paid, and which cart sets out if the inviter is a stranger.
   */
  quality: number
}
/**
 * The lists are changed in place with `push` and `splice`. A filtered copy would leave the shared
 * list as it was.
 */
const carts = ours('escortCarts', () => [] as Cart[])
const raids = ours('escortRaids', () => [] as Raid[])
const invitations = ours('escortInvitations', () => [] as Invitation[])
/**
 * At the very second of `end` the cart counts as arrived: it can be unloaded and no longer be
 * chosen as prey.
 */
const isOnRoad = ({ end }: Pick<Cart, 'end'>) => end > clock.second()

type Report = Partly<Reply<'ESCORT_MAIN'>['battlerecords'][number]>
const REPORTS = 30
/** `next`: when a run is restored. `quality` is that of the cart that goes next, `prey` whose carts he sees. */
const mine = own('escortRuns', () => ({
  left: RUNS.most,
  next: 0,
  quality: 1,
  unlocked: 1,
  helper: 0,
  prey: [] as number[],
  reports: [] as Report[],
}))
const day = today('escortDay', () => ({ robberies: 0, helps: 0 }))
/**
 * Catches up on all runs that fell due since the last look. With one run left, `next` at second
 * 1000 and an interval of 600, a look at second 1700 adds two runs, for 1000 and 1600, and leaves
 * `next` at 2200. With all runs there, `next` is out of date and means nothing.
 */
const restored = (me: Me) => {
  const my = mine(me)
  while (my.left < RUNS.most && my.next <= clock.second()) {
    my.left++
    my.next += RUNS.restored * MINUTE
  }
  return my
}

/** A week of runs and robberies: the better the cart, the more it counts. */
const POINTS = { run: 10, robbery: 6 }
/**
 * A range with one number stands for a single place: `[4]` becomes 4 to 4, while `[5, 10]` stays 5
 * to 10.
 */
const ranked = rounds('escort', clock.week, {
  placesOf: () =>
    Object.values(escortRank).map(({ rankingRange: [min = 0, max = min], rankingReward: reward }) => ({
      ranking: [{ min, max }],
      need: 1,
      reward,
    })),
  most: 1500,
  title: '护送粮草',
})

// ---- What others see

const told = ({ id: cartId, owner, quality, bonus: incomeBuff, end, helper, robbers: robberyPlayerIds }: Cart) => {
  // The cart keeps only its owner's id, so name, strength and team are looked up afresh whenever
  // it is shown.
  const { playerId, playerName, head, fightValue } = opponentOf(owner)
  const teamInfo = heroesOf(owner, DEFENCE).map(({ tid, stars, level }) => `${tid},${stars},${level}`)
  return {
    playerId,
    playerName,
    head,
    fightValue,
    teamInfo,
    quality,
    cartId,
    incomeBuff,
    robberyPlayerIds,
    assist: Number(helper > 0),
    endTime: 1000 * end,
  }
}
const infoOf = (me: Me): Partly<Reply<'ESCORT_MAIN'>> => {
  // Restoring comes first, so that the runs and the time of the next one fit the present second.
  // Times are kept in seconds here and leave in milliseconds.
  const { left, next, quality, unlocked, reports } = restored(me)
  return {
    remainTimes: left,
    remainRobberyTimes: ROBBERIES.most - day(me).robberies,
    nowQuality: quality,
    unlockQuality: unlocked,
    nextRefRobberyTime: left < RUNS.most ? 1000 * next : 0,
    battlerecords: reports.map((one) => ({ ...one, time: 1000 * (one.time ?? 0) })),
  }
}
/**
 * Carts that have arrived are included until their owner unloads them.
 */
const ownCarts = ({ player }: Me) => ({ carts: carts().flatMap((cart) => (cart.owner === player.id ? [told(cart)] : [])) })
const tell = (me: Me) => {
  me.push('ESCORT_MAIN', infoOf(me))
  me.push('ESCORT_OWN_CARTS', ownCarts(me))
}

// ---- The road

const lords = [...strangers, ...comrades].map(({ playerId }) => playerId)
/**
 * So many strangers' carts are kept on the road; those of players come on top.
 */
const UNDER_WAY = 24
/** Strangers set out by and by. Whoever has ended his role has no cart either. */
const road = () => {
  const all = carts()
  // A stranger's cart vanishes on arrival, as nobody unloads it. A player's cart has to stay, or
  // he would lose its income.
  const gone = all.filter((cart) => !isThere(cart.owner) || (strangerOf(cart.owner) && !isOnRoad(cart)))
  for (const cart of gone) all.splice(all.indexOf(cart), 1)
  while (all.filter(({ owner }) => strangerOf(owner)).length < UNDER_WAY) {
    // Owners who already have a cart are left out, so no stranger gets a second one.
    const owner = pick(lords.filter((id) => !all.some((cart) => cart.owner === id)))
    const { Quality: quality, time } = pick(qualities)
    // The cart is met somewhere along its way, with 30 to 100 percent of the trip ahead. A trip of
    // 60 minutes leaves between 1080 and 3600 seconds.
    const end = clock.second() + Math.round(time * MINUTE * (0.3 + 0.7 * Math.random()))
    all.push({ id: newId(), owner, quality, bonus: 0, end, helper: Math.random() < 0.2 ? pick(lords) : 0, robbers: [] })
  }
  return all
}
const isMate = (me: Me, owner: number) => !!legionOf(me)?.members.some(({ id }) => id === owner)
/**
 * Serves both the list of prey and the robbery itself, because a cart may arrive or fill up with
 * robbers after it was shown.
 */
const isPrey = (me: Me, { owner, helper, robbers, ...cart }: Cart) =>
  !isMate(me, owner) &&
  ![owner, helper].includes(me.player.id) &&
  !robbers.includes(me.player.id) &&
  robbers.length < ROBBERIES.perCart &&
  isOnRoad(cart)
const PREY = 6
const NEAR = 14
/** First those of players, then of strangers about as strong as he is; nobody robs his comrades. With `others` he sees new ones. */
const preyOf = (me: Me, others: boolean) => {
  const power = opponentOf(me.player.id).fightValue || 1
  // The logarithm treats both directions alike: half as strong and twice as strong are both 0.69
  // away. Carts of players get 0, which puts them ahead of the cut at `NEAR`. A strength of 0
  // counts as 1, so the ratio stays finite.
  const farFrom = ({ owner }: Cart) => (strangerOf(owner) ? Math.abs(Math.log((opponentOf(owner).fightValue || 1) / power)) : 0)
  const all = road()
    .filter((cart) => isPrey(me, cart))
    .sort((a, b) => farFrom(a) - farFrom(b))
    .slice(0, NEAR)
  const isKnown = ({ id }: Cart) => mine(me).prey.includes(id)
  // Known carts keep their order by strength while new ones are shuffled. A plain look therefore
  // shows the same carts again as long as they can be robbed and stay within the nearest ones.
  const [known, fresh] = [all.filter(isKnown), all.filter((cart) => !isKnown(cart)).sort(() => Math.random() - 0.5)]
  // The sort is stable, so it only lifts players' carts to the front. With 14 strangers' carts at
  // hand, 6 of them known, `others` shows 6 of the 8 new ones.
  const shown = (others ? [...fresh, ...known] : [...known, ...fresh])
    .sort((a, b) => Number(!!strangerOf(a.owner)) - Number(!!strangerOf(b.owner)))
    .slice(0, PREY)
  mine(me).prey = shown.map(({ id }) => id)
  return shown
}

// ---- Robberies

/** Whoever helps rides ahead: a robber must beat both. */
const guardsOf = ({ owner, helper }: Cart): Team[] => [
  ...(helper && isThere(helper) ? defendersOf(helper, ASSIST) : []),
  ...defendersOf(owner, DEFENCE),
]
const note = (me: Me, one: Report) => {
  // Newest first; the oldest report falls out beyond `REPORTS`. The time is set here, in seconds,
  // and overrides one that was passed in.
  mine(me).reports = [{ ...one, time: clock.second() }, ...mine(me).reports].slice(0, REPORTS)
}
const HELPED = 1
const ATTACKED = 2
const DEFENDED = 0
/** Everybody who had to do with it hears how it went. */
const settle = (me: Me, cart: Cart, robber: number, won: boolean) => {
  const { owner, helper, quality } = cart
  const goods: Reward[] = won ? rowOf(quality).reward2 : []
  const face = (id: number) => {
    const { playerId, playerName, head } = opponentOf(id)
    return { playerId, playerName, head }
  }
  // Recorded before anybody is told, so that the owner's carts already show this robber.
  if (won) cart.robbers.push(robber)
  for (const [id, battleType] of [
    [owner, DEFENDED],
    [helper, HELPED],
  ] as const) {
    // Passes over a missing helper, whose id is 0, and strangers, who keep no reports.
    if (!world.players[id]) continue
    note(me.to(id), { battleType, win: Number(!won), reward: goods, ...face(robber) })
    tell(me.to(id))
  }
  // The report goes to `me`, so whenever the robber is a player, `me` has to be that robber. In a
  // stranger's raid `me` is just whoever's handler runs, and this line does nothing.
  if (world.players[robber]) note(me, { battleType: ATTACKED, win: Number(won), reward: goods, ...face(owner) })
  return goods
}
// The checks run before the fight, and `after` books the result. The order picks the reason given:
// once arrival and comrades are ruled out, `isPrey` can only fail for his own or guarded cart, an
// earlier robbery by him, or too many robbers.
rivals[ESCORT] = (me, param) => {
  const cart = road().find(({ id }) => id === Number(param)) ?? refuse('arrived')
  if (!isOnRoad(cart)) refuse('arrived')
  if (isMate(me, cart.owner)) refuse('comrade') // he may have become one since the list was shown
  if (!isPrey(me, cart)) refuse('robbed')
  if (day(me).robberies >= ROBBERIES.most) refuse('spent')
  return {
    mine: ranks.teamsOf(me, ROB),
    teams: guardsOf(cart),
    defender: world.players[cart.owner] && cart.owner,
    after(won) {
      // A lost robbery uses up one of the day's tries as well. Points need a win: a cart of
      // quality 3 brings 18.
      day(me).robberies++
      if (won) ranked.add(me, POINTS.robbery * cart.quality)
      return { rewards: settle(me, cart, me.player.id, won), extraInfo: { targetName: opponentOf(cart.owner).playerName } }
    },
  }
}

/** Half of these carts meet a robber, one of the strongest who dare to attack their owner. */
const DANGER = 0.5
const DARING = 1.1
const BAND = 6
const lieInWait = ({ id: cart, owner, end }: Cart) => {
  if (Math.random() > DANGER) return
  const powerOf = (id: number) => opponentOf(id).fightValue
  // For an owner of strength 1000, lords below 1100 qualify. The strongest come first, and one of
  // the first six is drawn; if nobody qualifies, no raid is planned.
  const able = lords.filter((id) => powerOf(id) < DARING * powerOf(owner)).sort((a, b) => powerOf(b) - powerOf(a))
  // Falls between 10 and 90 percent of the trip, so always before arrival. For a trip of 3600
  // seconds that is 360 to 3240 seconds after departure.
  const at = Math.round(end - (end - clock.second()) * (0.1 + 0.8 * Math.random()))
  if (able.length) raids().push({ cart, by: pick(able.slice(0, BAND)), at })
}
/** A player's cart, or one that a player guards. */
const setOut = (of: Pick<Cart, 'owner' | 'quality' | 'helper' | 'bonus'>) => {
  // The table gives the time in minutes. The row is looked up before anything is stored, so an
  // unknown quality leaves no cart behind.
  const cart: Cart = { ...of, id: newId(), end: clock.second() + rowOf(of.quality).time * MINUTE, robbers: [] }
  carts().push(cart)
  lieInWait(cart)
  return cart
}
const isBeaten = (cart: Cart, robber: number) => {
  const [attack] = defendersOf(robber, ROB)
  // The robber's first team meets each guard in a separate fight. Fresh copies go into every
  // fight, so losses don't carry over to the next guard; the first defeat ends it.
  return guardsOf(cart).every((guard) => fight(newId(), structuredClone(attack!), structuredClone(guard)).report.whoWin === PLAYER)
}

// ---- Helpers

/** Strangers take so many seconds to agree. */
const THINKING = 8
/**
 * `end` is `PATIENCE` after the asking, so this comes to the second of asking plus 8: asked at
 * 1000, a stranger agrees from 1008 on. Players answer by `ESCORT_REPLY_INVITE` instead.
 */
const isAnswered = ({ to, end }: Invitation) => strangerOf(to) && end - PATIENCE + THINKING <= clock.second()
const candidates = (me: Me) => {
  const { legion } = placeOf(me)
  return legion.members.filter(({ id }) => id !== me.player.id && !logoutTime(id)).map(({ id }) => id)
}
const helpsLeft = (id: number) => {
  const player = world.players[id]
  // Strangers have no daily count. The remainder gives them a number from 0 to `HELPS.most` that
  // stays the same at every look; with a limit of 3, id 10 gets 2.
  return player ? HELPS.most - day({ player }).helps : id % (HELPS.most + 1)
}
const helpersOf = (me: Me) => ({
  helpers: candidates(me).map((id) => {
    const { playerId, playerName, head, fightValue: score } = opponentOf(id)
    const fighter = heroesOf(id, ASSIST).map(({ tid, stars: star, level }) => ({ id: tid, star, level }))
    const asked = invitations().find(({ from, to, end }) => from === me.player.id && to === id && end > clock.second())
    // Three cases share this field: -1 for the helper who has agreed, the second in which an open
    // invitation lapses, and 0 for a comrade not asked.
    const assistTime = mine(me).helper === id ? -1 : (asked?.end ?? 0)
    return { playerId, playerName, head, score, assistCount: helpsLeft(id), fighter, assistTime }
  }),
})
const drop = (gone: (one: Invitation) => boolean) => {
  const all = invitations()
  for (const one of all.filter(gone)) all.splice(all.indexOf(one), 1)
}
/** He rides along with the next cart. */
const join = (inviter: Me, id: number) => {
  mine(inviter).helper = id
  // Only one helper rides with a cart, so the inviter's other invitations end here, too.
  drop(({ from }) => from === inviter.player.id)
  inviter.push('ESCORT_HELPERS', helpersOf(inviter))
}
const isHeard = ({ from, to }: Invitation) => isThere(from) && !blocks(to, from)
const invitedBy = ({ from, end, quality }: Invitation): Partly<Reply<'ESCORT_INVITED'>> => {
  const { playerId, playerName, head } = opponentOf(from)
  return { inviteList: [{ key: from, value: 1000 * end, valueStr: String(quality) }], quality, member: { playerId, playerName, head } }
}
const invite = (me: Me, one: Invitation) => {
  // Asking the same comrade again replaces the earlier invitation, so a pair never has two. Lapsed
  // ones are cleared out along the way.
  drop(({ from, to, end }) => (from === one.from && to === one.to) || end <= clock.second())
  invitations().push(one)
  if (world.players[one.to] && isHeard(one)) me.to(one.to).push('ESCORT_INVITED', invitedBy(one))
}
/** Half of those who have unloaded a cart are asked by a comrade to help with his. */
const beAsked = (me: Me) => {
  const mates = legionOf(me)?.members.filter(({ id }) => strangerOf(id) && !logoutTime(id)) ?? []
  if (!mates.length || day(me).helps >= HELPS.most || Math.random() > 0.5) return
  invite(me, { from: pick(mates).id, to: me.player.id, end: clock.second() + PATIENCE, quality: pick(qualities).Quality })
}
onArrival.push((me) => {
  // An invitation sent while he was away couldn't reach him, so those still open are shown on
  // arrival.
  for (const one of invitations())
    if (one.to === me.player.id && one.end > clock.second() && isHeard(one)) me.pushAfter('ESCORT_INVITED', invitedBy(one))
})

// ---- What happens by itself

const isDue = ({ at }: Raid) => at <= clock.second()
const hasLapsed = ({ end }: Invitation) => end <= clock.second()
ringAt(() => [raids().find(isDue)?.cart, invitations().find(isAnswered)?.to, invitations().find(hasLapsed)?.to])
onChange.push((me) => {
  for (const raid of raids().filter(isDue)) {
    // Taken off the list before the fight, so a raid is settled once and also disappears if its
    // cart has been unloaded meanwhile.
    raids().splice(raids().indexOf(raid), 1)
    const cart = carts().find(({ id }) => id === raid.cart)
    if (cart && isThere(cart.owner)) settle(me, cart, raid.by, isBeaten(cart, raid.by))
  }
  // Comes before the lapsed ones on purpose of order: an invitation that is both answered and
  // lapsed by now still counts as accepted.
  for (const one of invitations().filter(isAnswered)) {
    if (world.players[one.from] && legionOf(me.to(one.from))) join(me.to(one.from), one.to)
    drop((other) => other === one)
  }
  for (const one of invitations().filter(hasLapsed)) {
    drop((other) => other === one)
    const inviter = world.players[one.from] && me.to(one.from)
    if (inviter && legionOf(inviter)) inviter.push('ESCORT_HELPERS', helpersOf(inviter)) // he may ask again
  }
})

/** What the quality costs that the cart is to have. */
const pay = (me: Me, quality: number, isFree = false) => {
  const { unlock, reduce } = rowOf(quality)
  // Adding the zone's offset and then reading the UTC hour gives the hour on the realm's clock,
  // whatever zone the machine runs in.
  const hour = new Date(clock.now() + ZONE).getUTCHours()
  if (!isFree) me.take(hour >= EVENING ? reduce : unlock)
}
/** Of those that are unlocked, the better the likelier. */
const nextQuality = (unlocked: number) => pick(qualities.slice(0, unlocked), ({ Quality }) => Quality).Quality

opens(PC.ESCORT, ESCORT)
export default answers(PC.ESCORT, {
  ESCORT_MAIN: infoOf,
  ESCORT_OWN_CARTS: ownCarts,
  ESCORT_PREY: (me, others) => ({ carts: preyOf(me, !!others).map(told) }),
  ESCORT_ESCORT_SUPPLIES(me) {
    const my = restored(me)
    if (my.left <= 0) refuse('spent')
    // The clock for restoring starts with the first run taken from a full stock. Without this the
    // old `next` would lie in the past and bring the run straight back.
    if (my.left === RUNS.most) my.next = clock.second() + RUNS.restored * MINUTE
    my.left--
    const { quality, helper } = my
    const cart = setOut({ owner: me.player.id, quality, helper, bonus: privilegeOf(me, CARD.id, CARD.more) })
    // The helper guards one cart only. This has to follow `setOut`, which uses the old helper and
    // quality.
    Object.assign(my, { helper: 0, quality: nextQuality(my.unlocked) })
    tell(me)
    return { cart: told(cart) }
  },
  ESCORT_TAKE_REWARD(me, id) {
    // Without an id he unloads every cart that has arrived.
    const back = carts().filter((cart) => cart.owner === me.player.id && !isOnRoad(cart) && (!id || cart.id === id))
    if (!back.length) refuse('early')
    // The carts leave the list before the income is given, so none can be unloaded twice. Carts of
    // quality 2 and 3 together bring 50 points.
    for (const cart of back) carts().splice(carts().indexOf(cart), 1)
    ranked.add(
      me,
      back.reduce((sum, { quality }) => sum + POINTS.run * quality, 0),
    )
    me.give(
      back.flatMap(({ quality, bonus, robbers }) => incomeOf(rowOf(quality), bonus, robbers.length > 0)),
      SHOW.window,
    )
    tell(me)
    beAsked(me)
    return undefined
  },
  ESCORT_UNLOCK(me) {
    const my = mine(me)
    pay(me, my.unlocked + 1)
    my.unlocked++
    tell(me)
    return { quality: my.unlocked }
  },
  ESCORT_RAISE(me) {
    const my = mine(me)
    // The privilege names the quality up to which raising is free. If it is 3, going from 2 to 3
    // costs nothing and from 3 to 4 the full price.
    pay(me, my.quality + 1, my.quality < privilegeOf(me, CARD.id, CARD.free))
    my.quality++
    tell(me)
    return { quality: my.quality }
  },
  ESCORT_HELPERS: helpersOf,
  ESCORT_INVITE(me, to) {
    if (!candidates(me).includes(to)) refuse('unknown')
    if (mine(me).helper) refuse('guarded')
    if (helpsLeft(to) <= 0) refuse('spent')
    // The limit is a percentage above his own strength: with 20 and a strength of 1000, a comrade
    // of up to 1200 may help.
    if (opponentOf(to).fightValue > opponentOf(me.player.id).fightValue * (1 + HELPS.stronger / 100)) refuse('stronger')
    invite(me, { from: me.player.id, to, end: clock.second() + PATIENCE, quality: mine(me).quality })
    me.push('ESCORT_HELPERS', helpersOf(me))
    return undefined
  },
  ESCORT_REPLY_INVITE(me, inviter, agrees) {
    const one = invitations().find(({ from, to, end }) => from === inviter && to === me.player.id && end > clock.second())
    const isPlayed = !!world.players[inviter]
    const isOpen = one && (!isPlayed || legionOf(me.to(inviter))) // he may have left his legion since
    // Declining something that no longer stands is harmless and passes silently; only agreeing to
    // it is refused.
    if (!isOpen) return agrees ? refuse('invitation') : undefined
    drop((other) => other === one)
    if (!agrees) return void (isPlayed && me.to(inviter).push('ESCORT_HELPERS', helpersOf(me.to(inviter))))
    if (day(me).helps >= HELPS.most) refuse('spent')
    day(me).helps++
    // For a player the helper waits until the next cart leaves. A stranger has no such state, so
    // his cart sets out at once with the helper aboard.
    if (isPlayed) join(me.to(inviter), me.player.id)
    else setOut({ owner: inviter, quality: one.quality, helper: me.player.id, bonus: 0 })
    me.give(rowOf(one.quality).reward3, SHOW.window)
    return undefined
  },
  ESCORT_GET_ASSIST_INFO(_, id) {
    const { helper } = carts().find((cart) => cart.id === id) ?? refuse('arrived')
    if (!helper || !isThere(helper)) refuse('unknown')
    const { playerId, playerName, level, head, fightValue: score } = opponentOf(helper)
    const warriors = defendersOf(helper, ASSIST).flatMap((team) => team.warriors)
    const player = world.players[helper]
    // `flatMap` has made a new list, so sorting it leaves the team alone. `fighter` and
    // `fighterPos` are both read from it and must keep the same order.
    const placed = warriors.sort((a, b) => a.position - b.position)
    return {
      cartId: id,
      playerId,
      playerName,
      level,
      head,
      score,
      lineup: player ? formationOf({ player }, ASSIST) : 1,
      fighter: placed.map(({ tid, star, level: grown }) => ({ id: tid, star, level: grown })),
      fighterPos: placed.map(({ position }) => position),
    }
  },
  ESCORT_RANKING(me) {
    // The server's name is swapped for its id, with 0 if no server bears that name. `myRank` stays
    // undefined for a player who isn't in the ranking.
    const all = ranked.ranking().map(({ serverName, ...one }) => ({
      ...one,
      serverId: servers.find((server) => server.serverName === serverName)?.serverId ?? 0,
    }))
    return { ranks: all, myRank: all.find(({ playerId }) => playerId === me.player.id) }
  },
})
