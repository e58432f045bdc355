// How mines change hands: players take them, strangers come for them, robbers roam between them.
import { AREAS, areaOf, BANDS, FIRST_MINES, LINES, lineOf, mineAt, robberAt, splitAim, VEINS } from '#features/world/gem-mines/rules'
import type { Reply } from '#net/messages'
import { rng } from '../../art/random'
import type { Team } from '../../fights/fight'
import { opponentOf } from '../../fights/opponents'
import { beset, holdersOf, raised, ranks, rivals } from '../../fights/rivals'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { claim, lines, type Me, onChange, own, refuse, tell, today } from '../../server/play'
import { world } from '../../server/world'
import { BLOW, mineRobber, RAIDS, robberOf } from '../../tables/world/mine'
import { heroes } from '../heroes/heroes'
import { legionOf } from '../legion/legions'
import { post } from '../social/mail'
import {
  begun,
  boostOf,
  dig,
  gainOf,
  guardsOf,
  isFull,
  KIND,
  type Mine,
  matesAt,
  memberships,
  mineOf,
  minesAt,
  minesOf,
  outputOf,
  played,
  put,
  raidersOf,
  rivalFor,
  rowOf,
  worthOf,
} from './gem-mines-holders'
import { addPoints } from './gem-mines-season'

const MINUTE = 60
const HOUR = 3600
/** How long heroes rest who were beaten or have left a mine, and how long a new owner is left alone. */
const REST = 10 * MINUTE
const SAFE = 30 * MINUTE
/** When the next stranger comes to take it, at the earliest and at the latest. */
const RAID = [4 * HOUR, 10 * HOUR] as const
/** What a seizure takes of the output; its owner gets the rest by mail. */
const SPOILS = 0.3
/** What guards leave behind, in seconds of work: no more than heroes could dig while they rest. */
const LEFT = REST
const LOGS = 30
const LOST = 0
const TAKEN = 1

/**
 * `level` is the highest area in which he has taken a mine, `bought` counts extra mines he may
 * hold, and `rests` maps a hero's pid to the second in which he wakes.
 */
export const mine = own('gemMines', () => ({ level: 0, bought: 0, rests: {} as Record<number, number>, logs: [] as Log[] }))
export const day = today('gemMinesDay', () => ({ raids: 0, bought: 0 }))
type Log = Reply<'MINE_GET_LOG_LIST'>['records'][number]
/**
 * `time` can lie in the past, because a siege is reckoned as of the second it was due.
 */
const note = (me: Me, log: Omit<Log, 'time'>, time = clock.second()) => {
  mine(me).logs = [{ ...log, time }, ...mine(me).logs].slice(0, LOGS)
}
export const most = (me: Me) => FIRST_MINES + mine(me).bought
export const left = (me: Me) => RAIDS + day(me).bought - day(me).raids
const raid = (me: Me) => {
  if (left(me) <= 0) refuse('spent')
  day(me).raids++
}
export const open = (me: Me, line: number, area: number) => {
  if (!(Number.isInteger(line) && line > 0 && line <= LINES && Number.isInteger(area) && area > 0 && area <= AREAS)) refuse('unknown')
  // Areas open one after another: with level 3 he may enter areas 1 to 4.
  if (area > mine(me).level + 1) refuse('early')
}
export const find = (id: number) => {
  const [line, area] = [lineOf(id), areaOf(id)]
  const vein = id - mineAt(line, area, 0)
  if (!(line > 0 && line <= LINES && area > 0 && area <= AREAS && vein > 0 && vein <= VEINS)) refuse('unknown')
  return mineOf(id)
}

// ---- Heroes

export const guarding = (me: Me) => minesOf(me).flatMap(({ posts }) => posts.flat().map(({ pid }) => pid))
export const resting = (me: Me) =>
  Object.entries(mine(me).rests).flatMap(([key, value]) => (value > clock.second() ? { key: Number(key), value } : []))
export const letRest = (me: Me, pids: readonly number[], from = clock.second()) => {
  // Only heroes still asleep are carried over, which also clears old entries. Those beaten at
  // second 5000 rest until 5600.
  const still = resting(me).map(({ key, value }) => [key, value])
  mine(me).rests = { ...Object.fromEntries(still), ...Object.fromEntries(pids.map((pid) => [pid, from + REST])) }
}
const pidsOf = (teams: readonly Team[]) => teams.flatMap(({ warriors }) => warriors.flatMap(({ pid }) => pid ?? []))
/** The teams that go for a mine: all there, awake, and good enough. */
const teamsFor = (me: Me, id: number) => {
  const { battleId, fighterStar } = rowOf(id)
  const teams = battleId.map((_, i) => ranks.teamsOf(me, KIND)[i])
  const ready = teams.flatMap((team) => (team?.warriors.length ? [team] : []))
  // A hero who guards a mine or rests can't attack.
  const busy = [...guarding(me), ...resting(me).map(({ key }) => key)]
  const pids = pidsOf(ready)
  const isFit = (pid: number) => !busy.includes(pid) && (heroes(me).find((one) => one.pid === pid)?.stars ?? 0) >= fighterStar
  // Three things are refused alike: fewer filled teams than the mine has battles, a hero placed in
  // two teams, and one who is busy or has too few stars. A hero who is gone counts as having no
  // stars.
  if (ready.length < battleId.length || new Set(pids).size < pids.length || !pids.every(isFit)) refuse('lineup')
  return ready
}

// ---- Output

/** Before the player's legion or his bonus changes, and whenever he looks: what he has seen stays his. */
export const count = (me: Me) => {
  // Sieges that are due come first, so that mines already lost aren't counted as his.
  advance(me)
  const known = memberships()
  const legion = known.get(me.player.id)?.id
  for (const one of minesOf(me)) {
    const mates = matesAt(minesAt(lineOf(one.id), areaOf(one.id)), legion, known)
    // `dig` still works with the old share, and the new one holds from this second on. A share of
    // 500 turns 600 seconds of work into 630.
    put({ ...dig(one), share: gainOf(mates) })
  }
  return minesOf(me)
}
type Output = ReturnType<typeof outputOf>
/**
 * An output keeps its empty entries as long as one has a value; these are dropped before anything
 * is given.
 */
const things = (output: Output) => output.flatMap(({ key: id, value: num }) => (num ? { id, num } : []))
/** Takes out what lies in some of his mines. */
export const collect = (me: Me, some: readonly Mine[]) => {
  // Reads only what `dig` has counted so far and doesn't empty the mines. Counting beforehand and
  // resetting them afterwards are up to the caller.
  const outputs = some.map((one) => outputOf(one))
  const score = some.reduce((sum, one, i) => sum + worthOf(one, outputs[i]!), 0)
  const all: Record<number, number> = {}
  // The same thing from several mines is added up: 12 and 8 become one entry of 20.
  for (const { key, value } of outputs.flat()) all[key] = (all[key] ?? 0) + value
  const rewards = Object.entries(all).flatMap(([key, value]) => (value ? { key: Number(key), value } : []))
  me.give(things(rewards))
  addPoints(me.player.id, score)
  return { rewards, score }
}

// ---- Mines change hands

/** The player has lost it at that second: heroes come home, and most of the output with them. */
const lose = (me: Me, one: Mine, by: number, reportId: number, time = clock.second()) => {
  // The loser keeps 70 percent. With 10 a portion and 3600 seconds dug, 60 lie there: 42 go to him
  // and 18 to a player who seizes it. Both parts are rounded down.
  const output = outputOf(one, 1 - SPOILS)
  const { playerName, blocName: groupName } = opponentOf(by)
  const words = `主公的${rowOf(one.id).mineName}失守，守军护回部分产出，随信奉上。`
  if (output.length) post(me, '矿脉失守;矿山守军', words, ...things(output))
  addPoints(me.player.id, worthOf(one, output))
  // The rest begins at the second of the loss, not when it is worked out, so heroes beaten long
  // ago are awake already.
  letRest(
    me,
    one.posts.flat().map(({ pid }) => pid),
    time,
  )
  note(me, { mineId: one.id, type: LOST, playerName, groupName, robberId: by, reportId }, time)
  me.pushAfter('MINE_LOST', { id: one.id })
}
/** Whoever looks at its area sees it at once. */
export const tellOthers = ({ player }: Me, id: number) => {
  for (const other of lines.keys()) if (other !== player.id) tell(other, 'MINE_CHANGED', { id })
}
/**
 * The draw is seeded with the mine and the starting second, so the same input gives the same time,
 * 4 to 10 hours later.
 */
const nextRaid = (from: number, id: number) => Math.round(from + rng(`raid ${id} ${from}`).range(...RAID))
const seize = (me: Me, one: Mine, teams: readonly Team[], reportId: number) => {
  const { id, holder } = one
  // A mine that nobody holds yields a fixed 600 seconds of work, exactly one portion, however long
  // it has lain there. Extra points for the seizure need a holder.
  const spoils = holder ? outputOf(one, SPOILS) : outputOf({ ...one, dug: LEFT })
  const score = worthOf(one, spoils) + (holder ? rowOf(id).occupyScores[1]! : 0)
  // The old holder is settled with while `one` still has his posts and output; the `put` below
  // starts the mine anew.
  if (world.players[holder]) lose(me.to(holder), one, me.player.id, reportId)
  if (holder)
    note(me, {
      mineId: id,
      type: TAKEN,
      playerName: opponentOf(holder).playerName,
      groupName: legionOf(me)?.name ?? '',
      robberId: 0,
      reportId,
    })
  const second = clock.second()
  // The first siege is reckoned from the end of the shelter, so it comes four and a half hours
  // after the seizure at the earliest.
  put({
    ...begun(id),
    holder: me.player.id,
    safeUntil: second + SAFE,
    raidAt: nextRaid(second + SAFE, id),
    posts: teams.map(({ warriors }) => warriors.flatMap(({ pid, position }) => (pid ? { pid, position } : []))),
  })
  tellOthers(me, id)
  mine(me).level = Math.max(mine(me).level, areaOf(id))
  // Needs the new mine in place: it sets the legion's share for all his mines in one go, this one
  // included.
  count(me)
  addPoints(me.player.id, score)
  return { rewards: things(spoils), score }
}
const attack = (me: Me, id: number) => {
  const one = dig(find(id))
  const { holder } = one
  open(me, lineOf(id), areaOf(id))
  if (holder === me.player.id) refuse('unknown')
  if (holder && legionOf(me) && legionOf({ player: { id: holder } })?.id === legionOf(me)!.id) refuse('occupied')
  if (minesOf(me).length >= most(me)) refuse('full')
  if (one.safeUntil > clock.second()) refuse('sheltered')
  const teams = teamsFor(me, id)
  // Comes after every refusal, so a wrong lineup costs no raid. Taking a mine that nobody holds is
  // free.
  if (holder) raid(me)
  return {
    battleId: rowOf(id).battleId[0]!,
    teams: guardsOf(one),
    defender: world.players[holder] && holder,
    after(won: boolean, _: unknown, reportId: number) {
      if (!won) letRest(me, pidsOf(teams))
      if (!won) return {}
      // A held mine falls only when its defence is used up; each victory takes one `BLOW` off.
      // With a defence of 300 and blows of 100, the third victory seizes it. Without a holder the
      // first one is enough.
      const defence = holder ? one.defence - BLOW : 0
      if (defence > 0) {
        put({ ...one, defence })
        tellOthers(me, id)
        return { param: `${id}-${defence}` }
      }
      const { rewards, score } = seize(me, one, teams, reportId)
      return { rewards, extraInfo: { challengerFinalScore: score } }
    },
  }
}
/** Strangers want mines, too. */
const besiege = (me: Me, one: Mine) => {
  // Everything is reckoned as of the second the siege was due, so it makes little difference to
  // output and rest how late it is worked out.
  const { id, raidAt: time } = one
  const chance = rng(`siege ${id} ${time}`)
  const stranger = rivalFor(id, chance)
  // Setting the next date now matters in every branch where he keeps the mine; otherwise the same
  // siege would be due again at once.
  const now = { ...dig(one, time), raidAt: nextRaid(time, id) }
  const isFriend = !!legionOf(me) && legionOf({ player: { id: stranger } })?.id === legionOf(me)!.id
  if (isFriend) return put(now)
  const { isLost, id: report } = beset(me, KIND, String(id), raidersOf(stranger, id), guardsOf(one), rowOf(id).battleId[0])
  const defence = one.defence - (isLost ? BLOW : 0)
  if (defence > 0) {
    put({ ...now, defence })
    // A siege that was beaten off changes nothing others can see, so nobody is told.
    if (!isLost) return
    me.pushAfter('MINE_CHANGED', { id })
    return tellOthers(me, id)
  }
  // Pays out the old holder before the stranger's fresh mine replaces his.
  lose(me, now, stranger, report, time)
  put({ ...begun(id, time), holder: stranger })
  tellOthers(me, id)
}
const besieged = () => played().filter(({ raidAt }) => raidAt <= clock.second())
export const advance = (me: Me) => {
  // Works through the due mines of all players, not just those of `me`, and hands each to its own
  // holder.
  for (const one of besieged()) besiege(me.to(one.holder), one)
}
onChange.push(advance)
ringAt(() => [besieged().length, played().filter(isFull).length])

// ---- Robbers

/** They move on every few hours. */
const STAY = 6 * HOUR
const HERE = 0.3
/**
 * Numbers the six-hour spells: second 50000 lies in spell 2.
 */
const stay = () => Math.floor(clock.second() / STAY)
const beaten = own('mineRobbers', () => ({ stay: 0, places: [] as string[] }))
/**
 * The places are stored with their spell, so the list counts as empty once the robbers have moved
 * on, without anybody clearing it.
 */
const beatenBy = (me: Me) => (beaten(me).stay === stay() ? beaten(me).places : [])
export const robbersAt = (me: Me, line: number, area: number) =>
  Array.from({ length: BANDS }, (_, i) => {
    const place = robberAt(line, area, i + 1)
    // Seeded with place and spell, so all players find the same robbers there until they move; 0
    // marks an empty place or one this player has already beaten.
    return rng(`robber ${place} ${stay()}`)() < HERE && !beatenBy(me).includes(place) ? robberOf(area, i + 1) : 0
  })
const fightRobber = (me: Me, line: number, area: number, place: number) => {
  open(me, line, area)
  // Places count from 1. One outside the list gives undefined and is refused just like an empty
  // one, before a raid is spent.
  const tid = robbersAt(me, line, area)[place - 1]
  if (!tid) return refuse('beaten')
  raid(me)
  const { battleId, add, scores, reward, gain } = mineRobber[tid]!
  const team = holdersOf(battleId)
  return {
    battleId,
    teams: [{ ...team, warriors: team.warriors.map((one) => raised(one, add)) }],
    after(won: boolean) {
      const param = `${robberAt(line, area, place)}-${tid}`
      if (!won) return { param }
      const places = [...beatenBy(me)]
      claim(places, robberAt(line, area, place))
      Object.assign(beaten(me), { stay: stay(), places })
      // Has to come before the boost changes, because `dig` applies the present gain to all the
      // time not yet counted.
      count(me)
      const now = boostOf(me)
      const [more = 0, time = 0] = gain
      const isOn = now.end > clock.second()
      // Boosts don't add up: the larger gain and the later end win. With 500 running until second
      // 4000, a boost of 300 for 1800 seconds won at 3000 gives 500 until 4800. A gain that has
      // run out is ignored.
      Object.assign(now, { gain: Math.max(more, isOn ? now.gain : 0), end: Math.max(now.end, clock.second() + time) })
      addPoints(me.player.id, scores)
      return { param, rewards: reward }
    },
  }
}
rivals[KIND] = (me, param) => {
  // The aim is either a single mine id or line, area and place of a robber; the missing parts tell
  // the two apart.
  const [first = 0, area, place] = splitAim(param).map(Number)
  return area && place ? fightRobber(me, first, area, place) : attack(me, first)
}

export default {}
