/*
 * Lets players form teams before the fights: found, apply, invite, answer, leave, expel, register
 * and set the order. Most changes pass through forming, which refuses them outside the team phase,
 * and then alter the shared round and tell everybody. Joining goes through join, which keeps a
 * person in one team at most and clears him from the lists of the others. Strangers react through
 * later, after a pause, when the state is looked up anew.
 */
import { LEVELS, POWERS, readSeats, SEATS, STATUS, seatText } from '#features/pvp/three-player-battle/rules'
import { PC } from '#state/function-ids'
import { defendersOf, heroesOf, isThere, opponentOf } from '../../fights/opponents'
import { logoutTime } from '../../server/boards'
import { answers, claim, keepTold, lines, type Me, refuse, turn } from '../../server/play'
import { switches } from '../../server/switches'
import { functionOpen } from '../../tables/functionOpen'
import { blocks } from '../social/friends'
import { isName } from '../social/player'
import {
  type Army,
  armyOf,
  deedsOf,
  free,
  isPlayer,
  KIND,
  momentOf,
  newArmy,
  now,
  powerOf,
  type Round,
  ranking,
  strengthOf,
  tellAll,
} from './three-player-armies'
import { memberOf, toldArmy, withMembers } from './three-player-battle'

/** So long strangers think about who asks them, and until they hear of a new team, in milliseconds. */
const THOUGHT = 2000
const RUMOUR = 5000
const CANDIDATES = 8
const PLAYERS = 5
const APPLICANTS = 2

// ---- What others see

const fightingOf = (id: number) => ({
  ...memberOf(id),
  playerInfos: heroesOf(id, KIND).map(({ tid, level, stars: star }) => ({ id: tid, level, star })),
  artifacts: (defendersOf(id, KIND)[0]?.artifacts ?? []).map((artifactId) => ({ artifactId })),
})
const isOpen = ({ members }: Army) => members.length < SEATS
/** Those that can be joined come first, and of them those of players. */
const rankOf = (army: Army) => 2 * Number(isOpen(army)) + Number(isPlayer(army.id))
/**
 * Ranks of the groups: open teams of players 3, open ones of strangers 2, full ones of players 1,
 * the rest 0; within a group the stronger come first. Inside myArmy, application tells whether the
 * team is registered; outside it holds the ids of teams he has applied to.
 */
const toldArmies = keepTold('THREE_TOGETHER_GET_ARMY_LIST', (me) => {
  const round = now(me)
  const { id } = me.player
  const own = armyOf(round, id)
  // The filter makes a new array, so sorting it for display leaves the round's own order alone.
  const others = round.armies.filter((army) => army !== own)
  const order = ranking(round)
  const tell = withMembers(order)
  return {
    armys: others.sort((a, b) => rankOf(b) - rankOf(a) || strengthOf(b) - strengthOf(a)).map(tell),
    inviteArmys: own ? [] : others.filter((army) => isOpen(army) && army.invited.includes(id) && !blocks(id, army.id)).map(tell),
    myArmy: own && {
      ...toldArmy(order, own),
      application: Number(own.isSigned),
      playerinfos: own.members.map(fightingOf),
      away: own.members.map(logoutTime),
    },
    application: others.filter(({ applicants }) => applicants.includes(id)).map((army) => army.id),
  }
})
const toldPlayers = keepTold('THREE_TOGETHER_GET_PLAYER_LIST', (me) => {
  const round = now(me)
  const own = armyOf(round, me.player.id)
  // Whoever leads no team gets an empty answer instead of a refusal.
  if (own?.id !== me.player.id) return {}
  // Only reads the candidates stored by the last request, so telling the list again drops those
  // who are gone or taken but draws no new ones.
  const { candidates } = deedsOf(me, round)
  return {
    armyInviteData: own.applicants.toSorted((a, b) => Number(isPlayer(b)) - Number(isPlayer(a))).map(memberOf),
    beApplicationData: candidates.filter((id) => isThere(id) && !armyOf(round, id) && !own.applicants.includes(id)).map(memberOf),
    invite: own.invited,
  }
})

// ---- Teams

const forming = (me: Me) => {
  const round = now(me)
  if (momentOf(round).status !== STATUS.team) refuse('phase')
  return round
}
const ownArmy = (me: Me, round = now(me)) => armyOf(round, me.player.id) ?? refuse('noTeam')
/** Of which the player is captain. */
const ledArmy = (me: Me, round = now(me)) => {
  const army = ownArmy(me, round)
  // The captain is the member whose id the team bears, so changing army.id hands over the office.
  return army.id === me.player.id ? army : refuse('office')
}
const byId = ({ armies }: Round, id: number) => armies.find((army) => army.id === id) ?? refuse('unknown')
const without = (ids: number[], gone: number) => ids.filter((id) => id !== gone)
/** Whoever has a team no longer asks others, nor is he asked. */
const settleDown = (round: Round, id: number) => {
  // Refused before any list is touched: someone who already has a team leaves all applications and
  // invitations as they were.
  if (armyOf(round, id)) refuse('inTeam')
  for (const one of round.armies) {
    one.applicants = without(one.applicants, id)
    one.invited = without(one.invited, id)
  }
}
const join = (round: Round, army: Army, id: number) => {
  if (!isOpen(army)) refuse('teamFull')
  // Has to come before the push: once he is among the members, armyOf would find him here and
  // refuse.
  settleDown(round, id)
  army.members.push(id)
}
/** What strangers make of it, if teams still form by then. */
const later = ({ player }: Me, pause: number, run: (round: Round, army?: Army) => void) =>
  switches.after(pause, () => {
    // The player may have ended his role during the pause.
    if (!isPlayer(player.id)) return
    turn(player, (me) => {
      // Fetched again, as teams, captains and even the round can have changed since the request;
      // the callback gets the present state, not that of its caller.
      const round = now(me)
      if (momentOf(round).status !== STATUS.team) return undefined
      run(round, armyOf(round, player.id))
      tellAll(me)
      return undefined
    })
  })
const levelOf = (id: number) => opponentOf(id).level
/**
 * Limits are inclusive, and 0 lets everybody in.
 */
const suits = ({ level, power }: Army, id: number) => levelOf(id) >= level && powerOf(id) >= power
/** Strangers who look for a team, those of the player's strength first. */
const seekers = (round: Round, id: number) => {
  const far = ({ fightValue }: { fightValue: number }) => Math.abs(fightValue - powerOf(id))
  return free(round).sort((a, b) => far(a) - far(b))
}
/**
 * A captain passes his own team, so that he can change its limits and keep its name.
 */
const check = (round: Round, name: string, level: number, power: number, own?: Army) => {
  if (!isName(name)) refuse('name')
  if (round.armies.some((army) => army !== own && army.name === name)) refuse('teamName')
  if (!LEVELS.includes(level) || !POWERS.includes(power)) refuse('unknown')
}
const needed = functionOpen[PC.THREE_BATTLE]!.playerLv!
/** Whom a captain could ask: all players who are here, and strangers, of whom each look shows others. */
const candidatesFor = (round: Round, id: number, seen: readonly number[]) => {
  const isFree = (one: number) => !armyOf(round, one)
  const players = [...lines.keys()].filter((one) => isPlayer(one) && levelOf(one) >= needed && isFree(one))
  const strange = seekers(round, id).map(({ playerId }) => playerId)
  // Strangers not on the last list come first, so looking again turns the page. With ten of them
  // free and no players about, the first look shows A to H, the second I, J and then A to F.
  const others = [...strange.filter((one) => !seen.includes(one)), ...strange.filter((one) => seen.includes(one))]
  const applicants = armyOf(round, id)?.applicants ?? []
  // Players take at most five of the eight places, which leaves three or more for strangers.
  // Applicants are left out because the captain sees them in a list of their own.
  return [...players.slice(0, PLAYERS), ...others].filter((one) => !applicants.includes(one)).slice(0, CANDIDATES)
}

export default answers(PC.THREE_BATTLE, {
  THREE_TOGETHER_GET_ARMY_LIST(me) {
    const round = now(me)
    const { id } = me.player
    const deeds = deedsOf(me, round)
    // Once a round, a player without a team is invited by the open team of strangers whose first
    // fighter is nearest to him in strength. The mark lies in his deeds, which start afresh with
    // each round.
    if (!deeds.isInvited && !armyOf(round, id) && momentOf(round).status === STATUS.team) {
      deeds.isInvited = true
      const far = ({ members }: Army) => Math.abs(powerOf(members[0]!) - powerOf(id))
      const [host] = round.armies.filter((army) => isOpen(army) && !isPlayer(army.id)).sort((a, b) => far(a) - far(b))
      host?.invited.push(id)
    }
    // Told after the invitation is entered, so this very answer already shows it.
    return toldArmies(me)
  },
  THREE_TOGETHER_GET_PLAYER_LIST(me) {
    const round = now(me)
    const deeds = deedsOf(me, round)
    // Stored because an invitation is accepted only for ids on this list.
    deeds.candidates = candidatesFor(round, me.player.id, deeds.candidates)
    return toldPlayers(me)
  },
  THREE_TOGETHER_CREATE_ARMY(me, name, level, power) {
    const round = forming(me)
    const { id } = me.player
    check(round, name, level, power)
    // Comes after the check: a refused name must not cost him his applications and invitations.
    settleDown(round, id)
    round.armies.push(newArmy(name, [id], level, power))
    tellAll(me)
    later(me, RUMOUR, (round, army) => {
      // By now he may have left or handed on his team; then nobody applies.
      if (army?.id !== id) return
      const ids = seekers(round, id).flatMap(({ playerId }) => (suits(army, playerId) ? playerId : []))
      // Of the free strangers who meet the team's limits, the two nearest to the founder in
      // strength apply, and none who already has.
      army.applicants.push(...ids.filter((one) => !army.applicants.includes(one)).slice(0, APPLICANTS))
    })
    return {}
  },
  THREE_TOGETHER_SET_ARMY(me, name, level, power) {
    const round = forming(me)
    const army = ledArmy(me, round)
    check(round, name, level, power, army)
    // New limits count for later applicants; present members are not measured against them.
    Object.assign(army, { name, level, power })
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_LEAVE_ARMY(me) {
    const round = forming(me)
    const army = ownArmy(me, round)
    if (army.isSigned) refuse('teamSigned')
    army.members = without(army.members, me.player.id)
    // Only a player can inherit: the first one left in fighting order. If the captain leaves just
    // strangers behind, the team is dissolved and they are free again.
    const heir = army.members.find(isPlayer)
    if (army.id === me.player.id) {
      if (heir) army.id = heir
      else round.armies = round.armies.filter((one) => one !== army)
    }
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_APPLY(me, team) {
    const round = forming(me)
    const army = byId(round, team)
    const { id } = me.player
    if (armyOf(round, id)) refuse('inTeam')
    if (!isOpen(army)) refuse('teamFull')
    if (!suits(army, id)) refuse('unfit')
    claim(army.applicants, id)
    tellAll(me)
    if (!isPlayer(army.id))
      later(me, THOUGHT, (round, own) => {
        const host = round.armies.find((one) => one.id === team)
        // Tests beforehand what join would refuse: he may have found another team, or the host may
        // have filled its last seat.
        if (!own && host?.applicants.includes(id) && isOpen(host)) join(round, host, id)
      })
    return {}
  },
  THREE_TOGETHER_ANSWER_INVITE(me, team, isYes) {
    const round = forming(me)
    const army = byId(round, team)
    const { id } = me.player
    // Joining any team wipes out his invitations, so a missing one is explained by the team he
    // has, if he has one.
    if (!army.invited.includes(id)) refuse(armyOf(round, id) ? 'inTeam' : 'unknown')
    if (isYes) join(round, army, id)
    // After a yes, join has already removed him from all lists; this line serves the no.
    army.invited = without(army.invited, id)
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_ANSWER_APPLY(me, id, isYes) {
    const round = forming(me)
    const army = ledArmy(me, round)
    if (!army.applicants.includes(id)) refuse(armyOf(round, id) ? 'inTeam' : 'unknown')
    if (isYes) join(round, army, id)
    army.applicants = without(army.applicants, id)
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_CLEAR_APPLY(me) {
    ledArmy(me).applicants = []
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_EXPEL(me, id) {
    const army = ledArmy(me, forming(me))
    if (army.isSigned) refuse('teamSigned')
    // The captain cannot expel himself; leaving is what passes the team on to an heir.
    if (id === me.player.id || !army.members.includes(id)) refuse('unknown')
    army.members = without(army.members, id)
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_INVITE(me, id) {
    const round = forming(me)
    const army = ledArmy(me, round)
    if (!isOpen(army)) refuse('teamFull')
    if (!deedsOf(me, round).candidates.includes(id)) refuse('unknown')
    // The list may be old: a candidate can have joined a team since it was shown.
    if (armyOf(round, id)) refuse('inTeam')
    claim(army.invited, id)
    tellAll(me)
    if (!isPlayer(id))
      later(me, THOUGHT, (round, own) => {
        // Being still among the invited also means that the stranger has no team, as joining one
        // would have struck him off.
        if (own?.invited.includes(id) && isOpen(own)) join(round, own, id)
      })
    return {}
  },
  THREE_TOGETHER_SIGN_UP(me) {
    const army = ledArmy(me, forming(me))
    if (army.isSigned) refuse('teamSigned')
    // A registered team fights even when it is not full, with strangers in the empty seats. From
    // now on nobody can leave it or be expelled, but open seats can still be taken.
    army.isSigned = true
    tellAll(me)
    return {}
  },
  THREE_TOGETHER_SET_POS(me, text) {
    const army = ledArmy(me)
    const ids = readSeats(text)
    // Members are distinct, so equal length and every member present rule out doubles and
    // outsiders: for members 7 and 8, the seats 7, 7 fail because 8 is missing.
    const isSame = ids.length === army.members.length && army.members.every((id) => ids.includes(id))
    if (!isSame) refuse('unknown')
    // The team's id stays as it is, so the captain may stand in any seat. No phase is asked for
    // here: the order can also change between fights.
    army.members = ids
    tellAll(me)
    return { pos: seatText(ids) }
  },
})
