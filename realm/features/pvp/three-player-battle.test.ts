/*
 * Plays rounds of the three-player battle through the requests that a client sends, with the real
 * handlers behind them and a shifted clock. Each test starts one hour into Monday's team phase and
 * adds hours to reach the fights, the rest and the next round. What strangers do after a pause is
 * queued, and runs when a test calls wait. Players, lines and shared state are emptied after each
 * test, so the next one musters a round of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readScores, STATUS } from '#features/pvp/three-player-battle/rules'
import { nameOf, type Reply } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { lines, type Seat } from '../../server/play'
import { switches } from '../../server/switches'
import { world } from '../../server/world'
import { errors } from '../../tables/error'
import battle from '../main/battle'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import three from './three-player-battle'
import teams from './three-player-teams'

const KIND = 81
/**
 * In milliseconds, as clock.shift is a difference to Date.now, while the clock itself counts in
 * seconds.
 */
const HOUR = 3_600_000
const { after } = switches
const answers: (() => void)[] = []
/** What strangers do after a moment. */
const wait = () => {
  // The queue is emptied before the first answer runs, so an answer that queues another one leaves
  // it for the next call.
  for (const answer of answers.splice(0)) answer()
}
beforeEach(() => {
  clock.shift = 1000 * (clock.startOf(clock.monday()) + 3600) - Date.now() // a Monday
  // The pause is dropped: no test has to sit through the seconds that strangers take.
  switches.after = (_, run) => answers.push(run)
})
afterEach(() => {
  clock.shift = 0
  switches.after = after
  answers.length = 0
  lines.clear()
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
  for (const name of Object.keys(world.ours)) delete world.ours[name]
})
const arrive = (id: number, level = 60) => {
  const one = fighterWith(id, level, battle, mail, three, teams)
  Object.assign(one.player, { name: `p${id % 1000}`, registered: true })
  const heard: string[] = []
  // A frame starts with the number of its message raised by REPLY; taking that off gives the name,
  // which is all that the tests compare.
  const seat = { send: (frame) => void heard.push(nameOf(new R(frame).num() - REPLY)!), drop() {}, kick() {} } as Seat
  lines.set(id, seat)
  const armies = () => one.ask('THREE_TOGETHER_GET_ARMY_LIST') as Reply<'THREE_TOGETHER_GET_ARMY_LIST'>
  return {
    ...one,
    id,
    heard,
    armies,
    info: () => one.ask('THREE_TOGETHER_GET_INFO') as Reply<'THREE_TOGETHER_GET_INFO'>,
    players: () => one.ask('THREE_TOGETHER_GET_PLAYER_LIST') as Reply<'THREE_TOGETHER_GET_PLAYER_LIST'>,
    targets: () => one.ask('THREE_TOGETHER_GET_TARGET_LIST') as Reply<'THREE_TOGETHER_GET_TARGET_LIST'>,
    found: (name = '义军') => one.ask('THREE_TOGETHER_CREATE_ARMY', name, 0, 0),
    members: () => armies().myArmy?.playerinfos.map((member) => member.id) ?? [],
  }
}

test('a lone player finds a team, fights with it through all phases, and is paid once', () => {
  const one = arrive(1_000_501, 90)
  expect(one.info()).toMatchObject({ status: STATUS.team, attackTimes: 5 })
  const { inviteArmys, armys } = one.armies()
  // The first look at the list brings one invitation from a team of strangers; targets are refused
  // until the fights begin.
  expect([inviteArmys.length, one.targets()]).toEqual([1, errors.phase.code])
  const host = armys.find(({ infos, fighterValueLimit }) => infos.length === 2 && !fighterValueLimit)!
  // Open teams are listed before full ones, so the last entry has no seat left, while the host has
  // two members and asks for no strength.
  expect([one.ask('THREE_TOGETHER_APPLY', armys.at(-1)!.id), one.ask('THREE_TOGETHER_APPLY', host.id)]).toEqual([errors.teamFull.code, {}])
  expect(one.armies().application).toEqual([host.id])
  wait()
  expect(one.members()).toEqual([...host.infos.map(({ id }) => id), one.id])

  clock.shift += 24 * HOUR
  expect(one.info().status).toBe(STATUS.battle)
  const [foe] = one.targets().armys
  const { score } = one.armies().myArmy
  // No team has the id 5, and this refusal comes before a challenge is counted: all five are still
  // there for the fights below.
  expect(one.fight(KIND, '5')).toEqual(REFUSED)
  const record = one.ask('NEW_FIGHT_RECORD', KIND, String(foe!.id)) as Reply<'NEW_FIGHT_RECORD'>
  const [own, other] = readScores(record.param)
  // A win brings at least 10 points and a defeat costs 10, so his score rises exactly when the
  // result is 1.
  expect([own!.before, other!.name, own!.after > score, one.armies().myArmy.score]).toEqual([
    score,
    foe!.name,
    record.result === 1,
    own!.after,
  ])
  // Teams of strangers attack every 46 / 23 = 2 hours and the battle is one hour old, so his own
  // fight is the only report so far.
  expect(one.ask('THREE_TOGETHER_GET_REPORT_LIST')).toMatchObject({ reports: [{ attack: 1, attackWin: record.result }] })
  // With the recorded fight these four use up the five challenges, and the next one is refused.
  for (let i = 0; i < 4; i++) one.fight(KIND, String(foe!.id))
  expect([one.fight(KIND, String(foe!.id)), one.info().attackTimes]).toEqual([errors.spent.code, 0])
  clock.shift += 4 * HOUR
  expect(one.info().attackTimes).toBe(2)
  const take = (id: number) => one.ask('THREE_TOGETHER_RECEIVE_REWARD', id)
  expect([take(1), take(1), take(7)]).toEqual([{}, errors.taken.code, errors.early.code])

  // This is hour 1 + 24 + 4 + 42 = 71 of the round, and the fights end at hour 24 + 46 = 70.
  clock.shift += 42 * HOUR
  const letters = () => (one.ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.filter(({ title }) => title.startsWith('三英会战'))
  expect([one.info().status, letters().length, letters().length]).toEqual([STATUS.rest, 2, 2]) // his place, and the rewards that he has left
  expect(take(2)).toBe(errors.taken.code)
  // Hour 76: Thursday's round began at hour 72, and he is in none of its teams.
  clock.shift += 5 * HOUR
  expect([one.info().status, one.members()]).toEqual([STATUS.team, []])
})

test('two players share a team: each sees at once what the other does, and when he is gone', async () => {
  const [captain, friend, rival] = [arrive(1_000_502), arrive(1_000_503), arrive(1_000_504)]
  for (const one of [captain, friend, rival]) one.armies()
  // The name is checked before anything changes, so the friend can still found a team under
  // another one; leaving it as its only member dissolves it.
  expect([captain.found(), friend.found(), friend.found('另一队'), friend.ask('THREE_TOGETHER_LEAVE_ARMY')]).toEqual([
    {},
    errors.teamName.code,
    {},
    {},
  ])
  // Having asked once, the captain is sent the list again when the application changes it, without
  // asking a second time.
  captain.players()
  captain.heard.length = 0
  friend.ask('THREE_TOGETHER_APPLY', captain.id)
  expect(captain.heard).toContain('THREE_TOGETHER_GET_PLAYER_LIST')
  expect(captain.players().armyInviteData).toMatchObject([{ id: friend.id, name: 'p503' }])
  expect(friend.ask('THREE_TOGETHER_ANSWER_APPLY', friend.id, 1)).toBe(errors.noTeam.code)
  friend.heard.length = 0
  captain.ask('THREE_TOGETHER_ANSWER_APPLY', friend.id, 1)
  expect([friend.heard.includes('THREE_TOGETHER_GET_ARMY_LIST'), friend.members()]).toEqual([true, [captain.id, friend.id]])

  // Only the captain may set the order, and the seats must name exactly the members; 0 stands for
  // the empty third seat.
  expect([
    friend.ask('THREE_TOGETHER_SET_POS', `${friend.id}|${captain.id}|0`),
    captain.ask('THREE_TOGETHER_SET_POS', `${captain.id}|5|0`),
  ]).toEqual([errors.office.code, errors.unknown.code])
  expect(captain.ask('THREE_TOGETHER_SET_POS', `${friend.id}|${captain.id}|0`)).toEqual({ pos: `${friend.id}|${captain.id}|0` })
  expect(friend.members()).toEqual([friend.id, captain.id])

  captain.heard.length = 0
  lines.delete(friend.id)
  friend.player.left = clock.second()
  // Nobody makes a request here: the bell notices that the friend's line is gone, so the news has
  // to be waited for.
  await vi.waitFor(() => expect(captain.heard).toContain('THREE_TOGETHER_GET_ARMY_LIST'))
  expect(captain.armies().myArmy.away.map((since) => since > 0)).toEqual([true, false])
  captain.ask('THREE_TOGETHER_EXPEL', friend.id)
  expect([captain.members(), friend.members()]).toEqual([[captain.id], []])

  // An invitation is accepted only for someone on the list last shown, so the captain looks again
  // first.
  captain.players()
  expect(captain.ask('THREE_TOGETHER_INVITE', rival.id)).toEqual({})
  expect(rival.armies().inviteArmys.map(({ id }) => id)).toContain(captain.id)
  rival.ask('THREE_TOGETHER_ANSWER_INVITE', captain.id, 1)
  captain.ask('THREE_TOGETHER_LEAVE_ARMY')
  expect([rival.members(), rival.armies().myArmy.id]).toEqual([[rival.id], rival.id]) // he leads now

  rival.ask('THREE_TOGETHER_SIGN_UP')
  expect(rival.ask('THREE_TOGETHER_LEAVE_ARMY')).toBe(errors.teamSigned.code)
  friend.found('未报名')
  // The registered team of one is filled up to three by strangers; the friend's, neither
  // registered nor full, is dropped.
  clock.shift += 24 * HOUR
  expect([rival.members().length, friend.members()]).toEqual([3, []])
})

test('strangers come when they are asked, and of their own accord', () => {
  const one = arrive(1_000_505)
  one.found()
  wait()
  const { armyInviteData, beApplicationData } = one.players()
  expect([armyInviteData.length, beApplicationData.length]).toEqual([2, 8])
  one.ask('THREE_TOGETHER_INVITE', beApplicationData[0]!.id)
  // The applicant joins at once and the invited stranger only in wait, which is why the applicant
  // comes second and the other third.
  one.ask('THREE_TOGETHER_ANSWER_APPLY', armyInviteData[0]!.id, 1)
  wait()
  expect(one.members()).toEqual([one.id, armyInviteData[0]!.id, beApplicationData[0]!.id])
  expect(one.ask('THREE_TOGETHER_ANSWER_APPLY', armyInviteData[1]!.id, 1)).toBe(errors.teamFull.code)
})
