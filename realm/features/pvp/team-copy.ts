/*
 * Brings players and robots together in small teams that win a copy as one. The teams live in a
 * list that all players share; whenever somebody's team is looked up, players whose line has been
 * broken too long are first taken out. The leader sends a lineup of heroes from several members,
 * which is checked against what each may lend before the fight begins. Afterwards every player in
 * the team gets his own reward, at once or by mail, and the team remains until each has come back
 * from the fight.
 */
import { BattleType, PLAYER } from '#battle/battle-type'
import { COPY, EACH, isRobot, MOST, REWARDS, readFight, SEATS } from '#features/pvp/team-copy/rules'
import { heaped, type Item } from '#state/items'
import type { Outcome, Warrior } from '../../fights/fight'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { strengthened } from '../../fights/strength'
import { ringAt } from '../../server/bell'
import { faceWith, logoutTime } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, keepTold, LEVEL, lines, type Me, onArrival, opens, ours, own, pick, refuse, today } from '../../server/play'
import { newId, type Player, world } from '../../server/world'
import { monsterNew } from '../../tables/battle/monsterNew'
import { npcNew } from '../../tables/battle/npcNew'
import { SHOW } from '../../tables/factors'
import { campRanks } from '../../tables/pvp/campRanks'
import { battleOf, bossSharesOf, JOIN_TIME, multiInsNew, multiRobot, robotsOf } from '../../tables/pvp/teamCopy'
import { type Hero, heroes } from '../heroes/heroes'
import { warriorOf } from '../main/lineups'
import { blocks } from '../social/friends'
import { post } from '../social/mail'

const KIND = BattleType.NEWTEAM_COPY
/** Players and robots fill all seats; robots come a little later, and make room for players. */
interface Party {
  id: number
  insId: number
  /** The first of them leads it. */
  lords: number[]
  /**
   * from is the second at which the robot appears. Before that it holds its seat without being
   * shown or lending heroes.
   */
  robots: { id: number; from: number }[]
  /** Those whom the leader has sent away. */
  barred: number[]
  /** It only waits until all have seen how that went. */
  hasFought?: boolean
}
const parties = ours('teamCopies', () => [] as Party[])
const passed = own('teamCopiesPassed', () => [] as number[])
/**
 * Victories that brought rewards today, at most REWARDS.
 */
const day = today('teamCopyRewards', () => ({ num: 0 }))

// ---- Who is in a team

/** Whose line is broken for longer than this has left, in seconds. */
const PATIENCE = 60
const isGone = (id: number) => {
  // A logout time of 0 means that the line is open. A player who no longer exists gets 1, which is
  // so long ago that he is gone at once.
  const left = world.players[id] ? logoutTime(id) : 1
  return left > 0 && clock.second() - left > PATIENCE
}
const robotsIn = ({ robots }: Party) => robots.flatMap(({ id, from }) => (from <= clock.second() ? id : []))
/**
 * Fills the team up to SEATS, counting robots that are still on their way; gone is a robot that
 * must not be picked again.
 */
const seat = ({ insId, robots, lords }: Party, gone = 0) => {
  while (lords.length + robots.length < SEATS) {
    const free = robotsOf(insId).filter((id) => id !== gone && !robots.some((one) => one.id === id))
    // Each robot comes one JOIN_TIME after the latest one before it. A lone player sees the first
    // after one JOIN_TIME and the second after two.
    robots.push({ id: pick(free), from: Math.max(clock.second(), ...robots.map(({ from }) => from)) + JOIN_TIME })
  }
  // The robot added last gives way to a player first.
  while (lords.length + robots.length > SEATS) robots.pop()
}
const leave = (party: Party, id: number) => {
  // A new array replaces the old one, so a loop over the former lords isn't disturbed.
  party.lords = party.lords.filter((one) => one !== id)
  seat(party)
  // The team has to be in the shared list: indexOf would otherwise give −1, and splice would
  // remove the last team instead.
  if (!party.lords.length) parties().splice(parties().indexOf(party), 1)
}
const partyOf = ({ player }: { player: Player }) => {
  // The list is copied because leave may take a team out of it during the loop.
  for (const party of [...parties()]) for (const id of party.lords.filter(isGone)) leave(party, id)
  return parties().find(({ lords }) => lords.includes(player.id))
}
const ownParty = (me: Me, teamId: number) => {
  // The id is compared because a client may still name a team that he has left meanwhile.
  const party = partyOf(me)
  return party?.id === teamId ? party : refuse('unknown')
}
/** All who are in it hear of what this request changes. */
const meet = (me: Me, { lords }: Party) => lords.map((id) => me.to(id))
/** Who has seen his team's fight leaves it. Whose line broke before that sees it no more. */
onArrival.push((me) => {
  const party = partyOf(me)
  if (!party?.hasFought) return
  // The lords are read before he leaves, so the message reaches the team as it was with him.
  meet(me, party)
  leave(party, me.player.id)
})
// These change with time or a broken line, without a request from the team: a robot arrives,
// somebody is shown as away, or his patience runs out.
ringAt(() => parties().map((party) => [robotsIn(party), party.lords.map((id) => [logoutTime(id) > 0, isGone(id)])]))

// ---- What they lend each other

const LENT = 6
/**
 * The six strongest. They are copied first, since sort works in place.
 */
const lentBy = (player: Player) => [...heroes({ player })].sort((a, b) => b.fightValue - a.fightValue).slice(0, LENT)
const seenAs = ({ pid, tid, level, stars, wearSkin, fightValue }: Hero) => ({ pid, tid, level, stars, wearSkin, fightValue })
const memberFor = (me: Me, id: number) => {
  if (isRobot(id)) return { playerId: id }
  const { playerName, head, level, fightValue: totalValue } = faceWith(id)
  // His own heroes aren't repeated to him. A robot, above, is told by its id alone.
  const partnerList = id === me.player.id ? [] : lentBy(world.players[id]!).map(seenAs)
  return { playerId: id, playerName, head, level, totalValue, isAway: Number(logoutTime(id) > 0), partnerList }
}
const teamOf = (me: Me) => {
  const party = partyOf(me)
  if (!party) return { insId: 0, teamId: 0, players: [] }
  // Lords come before robots, so the leader is the first player in the answer. A teamId of 0 means
  // no team.
  return { insId: party.insId, teamId: party.id, players: [...party.lords, ...robotsIn(party)].map((id) => memberFor(me, id)) }
}
const infoOf = keepTold('MULTI_INS_INFO', (me) => ({
  ...teamOf(me),
  multiInsRewardNum: day(me).num,
  multiInsFirstPassReward: passed(me),
}))

// ---- Fights

const warriorIn = (me: Me, owner: number, pid: number, position: number): Warrior => {
  if (isRobot(owner)) {
    // For a robot, pid is the id of a monster and must be one that this robot brings.
    if (!multiRobot[owner]!.monster.some(({ monsterID }) => monsterID === pid)) refuse('hero')
    const { npcId, level } = monsterNew[pid]!
    const { model, star } = npcNew[npcId]!
    return { tid: Number(model), level, star, position, camp: 0 }
  }
  const player = world.players[owner]!
  // From himself the leader may take any hero, from a mate only one of the six that are lent. A
  // hero who has dropped out of those six meanwhile is refused.
  const hero = (player === me.player ? heroes(me) : lentBy(player)).find((one) => one.pid === pid) ?? refuse('hero')
  const warrior = warriorOf({ player }, hero, position)
  return player === me.player ? warrior : { ...warrior, camp: 0 }
}
/**
 * Positions stand in the table as a text with semicolons, so "1;2;3" would become the cells 1, 2
 * and 3.
 */
const formations = Object.values(campRanks).map(({ position }) => position.split(';').map(Number))
const lineupOf = (me: Me, party: Party, sent: ReturnType<typeof readFight>['sent']) => {
  const members = [...party.lords, ...robotsIn(party)]
  const cells = sent.map(({ cell }) => cell)
  // No cell is used twice, and at least one formation has all of them open; it needn't be full.
  const fits = new Set(cells).size === cells.length && formations.some((open) => cells.every((cell) => open.includes(cell)))
  // Checked before the rest of the lineup, so a mate who has left since is answered as such.
  if (!sent.every(({ owner }) => members.includes(owner))) refuse('parted')
  const isFair = sent.every(({ owner }) => sent.filter((one) => one.owner === owner).length <= EACH)
  if (!fits || !isFair || sent.length > MOST) refuse('lineup')
  const warriors = sent.map(({ owner, pid, cell }) => warriorIn(me, owner, pid, cell))
  // The same hero may not appear twice, even if two members bring him.
  if (new Set(warriors.map(({ tid }) => tid)).size < warriors.length) refuse('lineup')
  return warriors
}
/**
 * The chance is in percent and each drop is rolled by itself: 100 always falls and 0 never does.
 */
const dropsOf = (insId: number): Item[] =>
  multiInsNew[insId]!.drops.flatMap(({ id, num, chance }) => (100 * Math.random() < chance ? { id, num } : []))
/** What a victory brings one of them. */
const win = (me: Me, insId: number) => {
  // The first reward doesn't depend on the day's count, so a first victory after ten others still
  // brings it, only without drops.
  const first = passed(me).includes(insId) ? [] : multiInsNew[insId]!.reward
  if (first.length) passed(me).push(insId)
  const isLate = day(me).num >= REWARDS
  if (!isLate) day(me).num++
  return heaped([...first, ...(isLate ? [] : dropsOf(insId))])
}
rivals[KIND] = (me, param) => {
  const { insId, sent } = readFight(param)
  const party = partyOf(me)
  // Without a team the left side is undefined, which is refused here too.
  if (party?.insId !== insId) return refuse('unknown')
  if (party.lords[0] !== me.player.id) refuse('office')
  const battleId = battleOf(insId)
  const [own] = ranks.teamsOf(me, KIND)
  return {
    battleId,
    teams: [{ warriors: holdersOf(battleId).warriors.map((boss) => strengthened(boss, bossSharesOf(insId))) }],
    mine: [{ ...own, warriors: lineupOf(me, party, sent) }],
    after(won, outcomes: Outcome[]) {
      // Set before the rewards are shared; from now on nobody is matched into this team, and
      // whoever arrives from the fight leaves it.
      party.hasFought = true
      const record = { type: KIND, battleId, param, battleCamp: PLAYER, reports: outcomes.map(({ report }) => report), result: Number(won) }
      // The list of mates is made before the loop, so leave can take one out without another being
      // skipped.
      for (const mate of meet(me, party)) {
        if (mate === me) continue
        const { id } = mate.player
        // His victory is counted whether or not he is connected; only the way the reward reaches
        // him differs.
        const rewards = won ? win(mate, insId) : []
        if (lines.has(id)) {
          mate.pushAfter('NEW_FIGHT_RECORD', { ...record, rewards: mate.give(rewards) })
          continue
        }
        leave(party, id) // the others go when they have seen it; he would be left behind
        if (rewards.length)
          post(mate, '试炼副本奖励;试炼副本', `主公离线时，队友已攻克${multiInsNew[insId]!.name}，所得随信奉上。`, ...rewards)
      }
      return { rewards: won ? win(me, insId) : [] }
    },
  }
}

const openCopy = (me: Me, insId: number) => {
  const row = multiInsNew[insId] ?? refuse('unknown')
  // A player without a stored level counts as level 1.
  if ((me.player.values[LEVEL] ?? 1) < row.level) refuse('level')
  return row
}
/** Another team for the same copy that has a seat for him. */
const hostFor = ({ player: { id } }: Me, { insId, id: own, lords }: Party) =>
  parties().find(
    (one) =>
      one.insId === insId &&
      one.id !== own &&
      !one.hasFought &&
      one.lords.length + lords.length <= SEATS &&
      !one.barred.includes(id) &&
      one.lords.every((lord) => !logoutTime(lord) && !blocks(lord, id) && !blocks(id, lord)),
  )
opens(COPY, KIND)
export default answers(COPY, {
  MULTI_INS_INFO: infoOf,
  MULTI_INS_CREATE_TEAM(me, insId) {
    // Refused before anything is left, so he keeps his former team if the copy isn't open to him.
    openCopy(me, insId)
    const before = partyOf(me)
    if (before) {
      meet(me, before)
      leave(before, me.player.id)
    }
    const party: Party = { id: newId(), insId, lords: [me.player.id], robots: [], barred: [] }
    seat(party)
    parties().push(party)
    return teamOf(me)
  },
  /** Who is alone joins others who wait for the same copy, unless he keeps his team; else they will find him. */
  MULTI_INS_MATCH(me, teamId, _insId, stays) {
    const party = ownParty(me, teamId)
    // hostFor looks only at the seats that players take, because robots make room. It passes over
    // teams that have fought, have barred him, have a lord whose line is broken, or have one who
    // blocks him or is blocked by him.
    const host = stays || party.lords.length > 1 ? undefined : hostFor(me, party)
    if (host) {
      // He was alone, so leaving removes his own team. He joins at the end of the other, whose
      // leader stays, and seat then sends a robot away.
      leave(party, me.player.id)
      host.lords.push(me.player.id)
      seat(host)
      meet(me, host)
    }
    return teamOf(me)
  },
  MULTI_INS_KICKED_OUT_TEAM(me, teamId, id) {
    const party = ownParty(me, teamId)
    if (party.lords[0] !== me.player.id || id === me.player.id) refuse('office')
    meet(me, party)
    if (party.lords.includes(id)) {
      // This keeps him from being matched into the team again.
      party.barred.push(id)
      me.to(id).pushAfter('MULTI_INS_BREAK_THE_RANKS', {})
      leave(party, id)
    } else {
      party.robots = party.robots.filter((one) => one.id !== id)
      // The id is passed on so that another robot is picked for the seat. It comes no sooner than
      // one JOIN_TIME from now.
      seat(party, id)
    }
    return teamOf(me)
  },
  /** The others stay, and the next of them leads. */
  MULTI_INS_BREAK_THE_RANKS(me, teamId) {
    const party = partyOf(me)
    // If he is no longer in that team, there is nothing to do, and it isn't refused.
    if (party?.id !== teamId) return {}
    meet(me, party)
    leave(party, me.player.id)
    return {}
  },
  MULTI_INS_CLEAR(me, insId) {
    openCopy(me, insId)
    if (!passed(me).includes(insId)) refuse('early')
    // After one victory today, 9 are left, and the drops are rolled nine times and heaped
    // together. The first reward can't be among them, as the copy has been won before.
    const left = REWARDS - day(me).num
    if (left <= 0) refuse('spent')
    day(me).num = REWARDS
    me.give(heaped(Array.from({ length: left }, () => dropsOf(insId)).flat()), SHOW.window)
    return { multiInsRewardNum: day(me).num }
  },
})
