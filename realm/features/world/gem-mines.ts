/*
 * Answers the client's requests about mines: it shows lines, areas and single mines, pays out what
 * was dug, sells extra mines, raids and shorter rests, and lists past robberies and the week's
 * ranking. The mines themselves are shared records, read with mineOf or minesAt and replaced with
 * put, while rests, logs and purchases belong to the player and are reached through mine and day.
 * Whatever a request changes, it first brings the player's mines up to date with count, where
 * output is concerned, and takes the price before it books a purchase. Fights don't start here.
 */
import { AREAS, LINES, MINE_PRICES, MINES, RAID_PRICE, REST_PRICE } from '#features/world/gem-mines/rules'
import type { Partly } from '#net/codec'
import type { Reply } from '#net/messages'
import type { Team } from '../../fights/fight'
import { isThere, opponentOf } from '../../fights/opponents'
import { isKept } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, INGOT, keepTold, opens, refuse } from '../../server/play'
import { world } from '../../server/world'
import { factors } from '../../tables/factors'
import { MOST_BOUGHT } from '../../tables/world/mine'
import { legionOf } from '../legion/legions'
import {
  advance,
  collect,
  count,
  day,
  find,
  guarding,
  left,
  letRest,
  mine,
  most,
  open,
  resting,
  robbersAt,
  tellOthers,
} from './gem-mines-fights'
import {
  begun,
  boostOf,
  dig,
  gainOf,
  guardsOf,
  isFull,
  isLeft,
  KIND,
  type Mine,
  matesAt,
  memberships,
  mineOf,
  minesAt,
  minesOf,
  outputOf,
  put,
} from './gem-mines-holders'
import { pointsOf, rankingOf } from './gem-mines-season'

const tellInfo = keepTold('MINE_GET_INFO', (me) => {
  const all = minesOf(me)
  return {
    activityId: 1,
    endTime: clock.weekEnd(),
    remainRobTimes: left(me),
    lineBriefs: Array.from({ length: LINES }, (_, i) => ({ id: i + 1 })),
    mineHaveNum: all.length,
    mineMaxNum: most(me),
    mineMaxLevel: mine(me).level,
    restInfos: resting(me),
    defenseFighters: guarding(me),
    haveGainFull: Number(all.some(isFull)),
  }
})
const toldTeam = ({ warriors }: Team) => warriors.map(({ tid, star, skin, level }) => ({ id: tid, star, skinId: skin, level }))
/**
 * Only somebody in world.players can have a boost; for all other holders, and for one that has run
 * out, this is undefined, which leaves the fields out of the answer.
 */
const boostAt = (holder: number) => {
  const player = world.players[holder]
  const { gain, end } = player ? boostOf({ player }) : { gain: 0, end: 0 }
  return end > clock.second() ? { gain, end } : undefined
}
/** Which legion has most of its members there, if it has several. */
const masterOf = (all: readonly Mine[], known: ReturnType<typeof memberships>) => {
  const there = [...new Set(all.flatMap(({ holder }) => known.get(holder) ?? []))]
  const counted = there.map((legion) => ({ legion, mates: matesAt(all, legion.id, known) }))
  const best = counted.sort((a, b) => b.mates - a.mates)[0]
  return best && best.mates > 1 ? best.legion : undefined
}

opens(MINES, KIND)
export default answers(MINES, {
  MINE_GET_INFO(me) {
    advance(me) // else the answer would tell of before
    return tellInfo(me)
  },
  MINE_GET_LINE_INFO(me, line) {
    open(me, line, 1)
    // Built once and passed on, so that the legions aren't gone through again for each area.
    const known = memberships()
    const legion = known.get(me.player.id)?.id
    return {
      line,
      areas: Array.from({ length: AREAS }, (_, i) => {
        const id = i + 1
        const all = minesAt(line, id)
        const master = masterOf(all, known)
        const haveSelf = all.some(({ holder }) => holder === me.player.id)
        return {
          id,
          line,
          haveSelf: Number(haveSelf),
          playerNum: all.filter(({ holder }) => holder).length,
          haveRobber: Number(robbersAt(me, line, id).some(Boolean)),
          groupName: master?.name,
          groupLeaderHead: master && opponentOf(master.members[0]!.id).head,
          haveGroupAdd: Number(gainOf(matesAt(all, legion, known)) > 0),
          haveLimitAdd: Number(haveSelf && !!boostAt(me.player.id)),
        }
      }),
    }
  },
  MINE_GET_LOT_INFO(me, line, area) {
    open(me, line, area)
    count(me)
    const known = memberships()
    const legion = known.get(me.player.id)?.id
    const all = minesAt(line, area)
    const told = (one: Mine): Partly<Reply<'MINE_GET_LOT_INFO'>['mines'][number]> => {
      const { id, holder, defence: currentDefense, safeUntil: protectEndTime } = one
      // Without a holder there is either the first guard or, once the mine has been left, nobody.
      if (!holder) return { id, haveNpcGuard: Number(!isLeft(one)) }
      const { head: playerHead, serverName, playerName } = opponentOf(holder)
      return {
        id,
        playerHead,
        serverName,
        playerName,
        groupName: known.get(holder)?.name,
        sameGroup: Number(!!legion && known.get(holder)?.id === legion),
        self: Number(holder === me.player.id),
        earnings: outputOf(dig(one)),
        currentDefense,
        haveLimitAdd: Number(!!boostAt(holder)),
        protectEndTime,
      }
    }
    return { line, area, mines: all.map(told), robbers: robbersAt(me, line, area), sameGroupNum: matesAt(all, legion, known) }
  },
  MINE_GET_MINE_INFO(me, id) {
    // Brought up to the present in a copy of the answer's own, so that rewards below tell what
    // lies there now.
    const one = dig(find(id))
    const { holder, safeUntil: protectEndTime } = one
    const isOwn = holder === me.player.id
    // Mines with a single team, or none, still get both lists, the missing ones empty.
    const [teamOne = [], teamTwo = []] = guardsOf(one).map(toldTeam)
    const legion = legionOf({ player: { id: holder } })
    const { gain: limitAdd, end: limitEndTime } = boostAt(holder) ?? {}
    return {
      id,
      playerName: holder ? opponentOf(holder).playerName : '',
      groupName: legion?.name,
      occupy: Number(!!holder),
      self: Number(isOwn),
      sameGroup: Number(!isOwn && !!legion && legion.id === legionOf(me)?.id),
      limitAdd,
      limitEndTime,
      protectEndTime,
      teamOne,
      teamTwo,
      rewards: holder ? outputOf(one) : [],
      haveNpcGuard: Number(!holder && !isLeft(one)),
    }
  },
  MINE_GET_MY_LIST: (me) => ({ mines: count(me).map((one) => ({ id: one.id, rewards: outputOf(one), startTime: one.since })) }),
  MINE_COLLECT(me, id) {
    // An id of 0 means all of his mines. Those that have nothing to give are left alone, so their
    // clocks don't start anew.
    const some = count(me).filter((one) => (!id || one.id === id) && outputOf(one).length)
    // The new record starts from nothing, at this second, while some still holds the old ones,
    // from which collect pays. Without this the same output could be taken twice; now a second
    // request at once brings no rewards and a score of 0.
    for (const one of some) put({ ...one, dug: 0, since: clock.second(), counted: clock.second() })
    return collect(me, some)
  },
  MINE_GIVE_UP(me, id) {
    // Looked for among his own mines only, so nobody can give up another's.
    const one = count(me).find((own) => own.id === id) ?? refuse('unknown')
    letRest(
      me,
      one.posts.flat().map(({ pid }) => pid),
    )
    // The mine starts over without a holder. What it had yielded is still in one, so it can be
    // collected after this.
    put(begun(id))
    tellOthers(me, id)
    return collect(me, [one])
  },
  MINE_BUY_MINE(me) {
    // The prices stand in one text, the next at the index of what was bought before: with "50;100"
    // the first costs 50, the second 100, and a third is refused, as there is no entry for it.
    const price = factors[MINE_PRICES]!.value.split(';').map(Number)[mine(me).bought] ?? refuse('full')
    // Paid before it is counted, so a refusal for lack of money leaves the count as it was.
    me.take([{ id: INGOT, num: price }])
    mine(me).bought++
    return {}
  },
  MINE_BUY_RAID(me) {
    // Counted by day, unlike the purchases of mines, which sit in the lasting state.
    if (day(me).bought >= MOST_BOUGHT) refuse('spent')
    me.take([{ id: INGOT, num: Number(factors[RAID_PRICE]!.value) }])
    day(me).bought++
    return {}
  },
  MINE_END_REST(me, pid) {
    // If he isn't resting any more, perhaps because the time ran out meanwhile, nothing is charged
    // and the answer is the same.
    if (resting(me).some(({ key }) => key === pid)) {
      me.take([{ id: INGOT, num: Number(factors[REST_PRICE]!.value) }])
      delete mine(me).rests[pid]
    }
    return { pid }
  },
  MINE_GET_LOG_LIST: (me) => ({
    records: mine(me).logs.map(({ robberId, reportId, ...log }) => ({
      ...log,
      robberId: isThere(robberId) && mineOf(log.mineId).holder === robberId ? robberId : 0,
      reportId: isKept(reportId) ? reportId : 0,
    })),
  }),
  // rankingOf comes first and refuses unknown kinds; pointsOf would take any kind but 1 for
  // legions.
  MINE_GET_RANK_LIST: (me, rankType) => ({ rankType, list: rankingOf(rankType), score: pointsOf(me, rankType) }),
})
