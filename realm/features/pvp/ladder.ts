/*
 * Keeps a weekly ladder on which a won fight against somebody higher swaps the two places. One
 * shared array holds the ids from the top down, a place being the index plus one, and beside it
 * stand last season's three champions. Asking for the ladder, fighting and sweeping first `enter`
 * the player, since his reach is worked out from his place. A fight's `after` hook moves places,
 * writes the reports and marks an attacked player to be told later. The end of the week pays by
 * place, crowns the first three and starts a new order.
 */
import { BattleType } from '#battle/battle-type'
import { FULL, isIn, reachOf } from '#features/pvp/ladder/rules'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { crowd, defendersOf, isRobot, isThere, opponentOf } from '../../fights/opponents'
import { isKept, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, INGOT, type Me, onChange, opens, ours, own, refuse, thisWeek, today } from '../../server/play'
import { servers } from '../../server/servers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { GIFT, ladderMatch, ladderReward, MOST_WORSHIPS, prices, SPOILS } from '../../tables/pvp/ladder'
import { COUNT } from '../../tables/task'
import { post } from '../social/mail'

const { CRAZY_CHAMPION_ATK: ATTACK, CRAZY_CHAMPION_DEF: DEFENCE } = BattleType
const REPORTS = 30
const LISTED = 100
const SHOWN = 9
const MOST_PLAYERS = 4
const matches = Object.values(ladderMatch)
const rewards = Object.values(ladderReward)
/**
 * The lowest place that still gets a season's reward; sweeps are open down to here.
 */
const LAST_REWARDED = Math.max(...rewards.map(({ ranking: [band] }) => band!.max))

const look = (id: number) => {
  const { fashionId, sex, head } = opponentOf(id)
  return { sex, fashionInfo: isRobot(id) ? head : `${fashionId}-${sex}` }
}
const crowned = (id: number, i: number) => {
  const { playerName, serverName } = opponentOf(id)
  // Those whom nobody plays have no entry in the world and are put on the first server.
  const serverId = world.players[id]?.server ?? servers[0]!.serverId
  return { playerId: id, playerName, serverId, serverName, rank: i + 1, worship: 0, ...look(id) }
}
/** He may have another name or dress since. */
const toldChampion = (one: ReturnType<typeof crowned>) =>
  isThere(one.playerId) ? { ...one, playerName: opponentOf(one.playerId).playerName, ...look(one.playerId) } : one
/** Everybody from the summit down, and who came first last season. Players join at the foot. */
const mountain = ours('ladder', () => {
  const order = crowd('ladder')
  return { order, champions: crowd('last ladder').slice(0, 3).map(crowned) }
})
/**
 * Gives 0 for somebody who isn't on the mountain, which a challenge takes as unknown.
 */
const placeOf = (id: number) => mountain().order.indexOf(id) + 1
const enter = (me: Me) => {
  const now = mountain()
  // Whoever is gone leaves no gap: those below move up.
  now.order = now.order.filter(isThere)
  if (!now.order.includes(me.player.id)) now.order.push(me.player.id)
}

type Report = Reply<'LADDER_GET_INFO'>['record'][number]
const day = today('ladderDay', () => ({ left: FULL, bought: 0, worships: [] as number[] }))
const season = thisWeek('ladderSeason', () => ({ fights: 0 }))
const reports = own('ladder', () => ({ all: [] as Report[] }))
const note = (me: Me, one: Report) => {
  reports(me).all = [one, ...reports(me).all].slice(0, REPORTS)
}

/** So many of them at equal distances, the first one so far in. */
const spread = (places: number[], most: number, from: number) => {
  // For 30 places and 6 wanted, starting at 0 gives the indices 0, 5, 10 up to 25; starting at 0.5
  // gives 2, 7, 12 up to 27. With fewer places than wanted all are taken, and an empty list stays
  // empty.
  const count = Math.min(most, places.length)
  return Array.from({ length: count }, (_, i) => places[Math.floor(((i + from) * places.length) / count)]!)
}
/** Whom he was shown from his place: players, and the places of others. */
const shown = thisWeek('ladderShown', () => ({ mine: 0, players: [] as number[], others: [] as number[] }))
/**
 * The player, the first of all, and those whom he may challenge: other players, then those spread over his reach, most of them above him.
 * They stay until he climbs, whoever passes them or him: else he couldn't challenge anybody on a busy mountain.
 */
const around = (me: Me) => {
  const { order } = mountain()
  const mine = placeOf(me.player.id)
  // Needs a place of at least 1, so `enter` has to come first.
  const { min, max } = reachOf(matches, mine)!
  // Himself and the first are left out here, because both are added at the end in any case.
  const reach = order.map((_, i) => i + 1).filter((place) => min <= place && place <= max && place !== mine && place !== 1)
  const before = shown(me)
  // A smaller number is a higher place. Falling doesn't clear the list.
  if (mine < before.mine) Object.assign(before, { players: [], others: [] })
  const isNew = (place: number) => Number(!before.players.includes(order[place - 1]!))
  const there = reach.filter((place) => world.players[order[place - 1]!])
  // Those shown before come first. The sort is stable, so the new ones follow from the top down
  // and the highest of them fill what is left of the four.
  const players = there.sort((a, b) => isNew(a) - isNew(b)).slice(0, MOST_PLAYERS)

  // Two of the nine go to himself and the first, or one if they are the same. At place 50 with two
  // players in reach, 9 - 2 - 2 = 5 others remain.
  const count = SHOWN - players.length - (mine === 1 ? 1 : 2)
  const rest = reach.filter((place) => !players.includes(place))
  // Places that have left his reach or now belong to a listed player fall out.
  const known = before.others.filter((place) => rest.includes(place)).slice(0, count)
  const free = rest.filter((place) => !known.includes(place))
  // Gaps are filled from the middle: else the strongest would gather there by and by.
  const others = [...known, ...spread(free, count - known.length, known.length ? 0.5 : 0)]
  // Players are remembered by id and so can be followed to another place, the others by place,
  // whoever stands there.
  Object.assign(before, { mine, players: players.map((place) => order[place - 1]!), others })
  // The set drops the second 1 when the player himself is at the top.
  return [...new Set([mine, 1, ...players, ...others])]
}
const infoOf = (me: Me) => {
  enter(me)
  const { order, champions } = mountain()
  const { left, bought, worships } = day(me)
  const monday = clock.monday()
  return {
    startTime: clock.startOf(monday),
    endTime: clock.startOf(monday + 7),
    join: Number(season(me).fights > 0),
    challengeData: around(me).map((rank) => {
      const id = order[rank - 1]!
      const { playerName, fightValue: figthValue } = opponentOf(id)
      return { playerId: id, rank, playerName, figthValue, fashionInfo: look(id).fashionInfo }
    }),
    remainTimes: left,
    buyTimes: bought,
    worshipRank: champions.map(toldChampion),
    worships,
    record: reports(me).all.filter(({ reportId }) => isKept(reportId)),
  }
}

/** They may be looking at the mountain. The fight is kept by the time when they are told. */
const attacked = new Set<number>()
onChange.push((me) => {
  // `delete` is true just for those who were marked, so the same mark isn't told twice.
  if (attacked.delete(me.player.id)) me.push('LADDER_GET_INFO', infoOf(me))
})
rivals[ATTACK] = (me, param) => {
  enter(me)
  const [self, id] = [me.player.id, Number(param)]
  const [mine, theirs] = [placeOf(self), placeOf(id)]
  // Reach decides, not the list he was shown. A parameter that isn't a number finds no place and
  // is refused too.
  if (id === self || !theirs || !isIn(theirs, reachOf(matches, mine))) refuse('unknown')
  if (!day(me).left) refuse('spent')
  return {
    teams: defendersOf(id, DEFENCE),
    defender: world.players[id] && id,
    after(won, _, reportId) {
      day(me).left--
      season(me).fights++
      const { order } = mountain()
      // Swaps if the beaten one stood higher: from 50 against 40, he gets 40 and the other 50. Any
      // other result leaves both where they are.
      if (won && theirs < mine) [order[theirs - 1], order[mine - 1]] = [self, id]
      const [attacker, defender] = [opponentOf(self), opponentOf(id)]
      const shared = {
        reportId,
        attackWin: Number(won),
        time: clock.now(),
        attackPlayerName: attacker.playerName,
        attackHead: attacker.head,
        defendPlayerName: defender.playerName,
        defendHead: defender.head,
      }
      // `placeOf` is asked after the swap, so the end place is the new one.
      note(me, { ...shared, attack: 1, beginRankId: mine, endRankId: placeOf(self) })
      if (world.players[id]) {
        note(me.to(id), { ...shared, attack: 0, beginRankId: theirs, endRankId: placeOf(id) })
        attacked.add(id)
      }
      // Both sides are later joined into one string: name, head, place before and place after, the
      // attacker first.
      const side = ({ playerName, head }: typeof attacker, before: number, after: number) => [playerName, head, before, after]
      return {
        rewards: won ? SPOILS.won : SPOILS.lost,
        param: [...side(attacker, mine, placeOf(self)), ...side(defender, theirs, placeOf(id))].join(),
      }
    },
  }
}

atEndOf('ladder', clock.week, (me) => {
  const now = mountain()
  // Done before places are counted, so that somebody who is gone takes no reward from those below.
  now.order = now.order.filter(isThere)
  for (const [i, id] of now.order.entries()) {
    const items = rewards.find(({ ranking: [band] }) => isIn(i + 1, band))?.breakReward
    if (world.players[id] && items)
      post(me.to(id), '巅峰夺魁赛季奖励;夺魁峰', `赛季落幕，主公最终位列巅峰夺魁第${i + 1}名，特奉上奖励。新的赛季已经开始！`, ...items)
  }
  // Has to come before the new order replaces the one it is read from. Each champion starts with
  // no worship.
  now.champions = now.order.slice(0, 3).map(crowned)
  // Players come in again at the foot through `enter`.
  now.order = crowd(`ladder ${clock.week()}`)
})

opens(PC.CRAZY_CHAMPION, ATTACK)
export default answers(PC.CRAZY_CHAMPION, {
  LADDER_GET_INFO: infoOf,
  LADDER_GET_RANK: () => ({
    rank: mountain()
      .order.filter(isThere)
      .slice(0, LISTED)
      .map((playerId, i) => {
        const { playerName, level, head, loadStage: loadstagt, fightValue: figthValue } = opponentOf(playerId)
        return { playerId, rank: i + 1, playerName, level, head, loadstagt, figthValue, ...look(playerId) }
      }),
  }),
  LADDER_BUY_TIMES(me) {
    const today = day(me)
    // With full attempts nothing can be bought, so one has to be used first. The price rises
    // through the table: the third purchase of a day costs `prices[2]`.
    if (today.bought >= prices.length || today.left >= FULL) refuse('full')
    // Paid before counting: whoever can't pay is refused here, and no attempt is added.
    me.take([{ id: INGOT, num: prices[today.bought]! }])
    today.bought++
    today.left++
    return {}
  },
  LADDER_ONE_KEY(me) {
    enter(me)
    const { left } = day(me)
    if (placeOf(me.player.id) > LAST_REWARDED) refuse('early')
    if (!left) refuse('spent')
    // Spends all that is left as if each fight were won, though no place changes: two attempts
    // give twice the spoils and count as two duels.
    day(me).left = 0
    season(me).fights += left
    me.did(COUNT.duels, left)
    me.give(
      SPOILS.won.map(({ id, num }) => ({ id, num: num * left })),
      SHOW.window,
    )
    return {}
  },
  LADDER_WORSHIP(me, id) {
    const champion = mountain().champions.find(({ playerId }) => playerId === id) ?? refuse('unknown')
    const { worships } = day(me)
    if (worships.length >= MOST_WORSHIPS) refuse('spent')
    // Refuses a champion whom he has worshipped today and notes a new one, so it has to stand
    // before the count goes up.
    claim(worships, id)
    champion.worship++
    me.give(GIFT)
    return {}
  },
})
