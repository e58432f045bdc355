/*
 * Takes legions from founding to dissolving through the hall's requests, with cooldowns, limits
 * and pushed news on the way. arrive makes a player, found a legion with its leader, and enlist a
 * member who has asked and been accepted. What strangers would do after a delay waits in a queue
 * until a test calls pass. Legions stay in the world from one test to the next, so tests look for
 * their own by id.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { MANAGE, OFFICE } from '#features/legion/membership/settings'
import { nameOf, type Reply } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { faceWith } from '../../server/boards'
import { clock } from '../../server/clock'
import { EXP, INGOT, LEVEL, lines, tellPassing, turn } from '../../server/play'
import { switches } from '../../server/switches'
import { playerWith } from '../../server/test-player'
import { blocLevel, MOST_APPLICATIONS, prices } from '../../tables/legion/legion'
import mail from '../social/mail'
import hall from './hall'
import { legions, placeOf, serve } from './legions'
import '../main/lineups'
import '../heroes/lord'

/**
 * Names and numbers pair up by position, so the two lists must be changed together.
 */
const [OUTSIDER, OFFICE_ONLY, MEMBER, FULL, TAKEN, WAIT, COOLING, NAME, JADE] = [
  ...[10_068, 10_069, 10_070, 10_078, 10_075, 10_076, 10_077, 10_017, 10_052],
]
const DAY = 86_400_000
const ONE = 1
const ALL = 2
const ACCEPT = 1
const REFUSE = 2

/**
 * Counts on through all tests, so no two players share an id or a name.
 */
let id = 3_300_000
const arrive = (jade = 0) => {
  const one = playerWith(++id, hall, mail)
  one.player.name = `p${id}`
  one.player.values = { [INGOT]: jade, [LEVEL]: 40 }
  const info = () => one.ask('GROUP_INFO') as Reply<'GROUP_INFO'>
  // Without another player the request names himself, which does for leaving, where the id is not
  // looked at.
  const manage = (what: number, other = one) => one.ask('GROUP_MANAGE', what, 0, other.player.id)
  return { ...one, info, manage, office: () => info().position }
}
let names = 0
/**
 * The counter keeps names apart, because a name already borne by a legion is refused.
 */
const found = () => {
  const leader = arrive(10_000)
  leader.ask('GROUP_CREATE', `营${++names}`)
  return { leader, id: leader.info().data.id }
}
const enlist = ({ leader, id }: ReturnType<typeof found>) => {
  const one = arrive()
  one.ask('GROUP_APPLY', id)
  // Answers him alone, so others who are waiting stay on the list.
  leader.ask('GROUP_APPLY_ANSWER', ONE, one.player.id, ACCEPT)
  return one
}
/** What strangers will do in a moment. */
const later: (() => void)[] = []
// Queues delayed work instead of starting a timer, which leaves the moment to the test.
switches.after = (_ms, run) => void later.push(run)
const pass = () => {
  // The queue is emptied before anything runs, so work queued meanwhile waits for the next pass.
  // Leftovers of earlier tests run here, too.
  for (const run of later.splice(0)) run()
}
afterEach(() => {
  clock.shift = 0
  vi.restoreAllMocks()
})

test('from founding to dissolving: members ask, are taken, rise, go; each office does what it may', () => {
  // One jade short of the price: the founding fails and he is left without an office.
  const poor = arrive(prices.create - 1)
  expect([poor.ask('GROUP_CREATE', '甲'), poor.office()]).toEqual([JADE, OFFICE.none])
  const legion = found()
  const { leader } = legion
  expect([leader.player.values[INGOT], leader.info()]).toMatchObject([
    10_000 - prices.create,
    { position: OFFICE.leader, data: { size: 1 } },
  ])
  const [first, second, third] = [enlist(legion), enlist(legion), arrive()]
  third.ask('GROUP_APPLY', legion.id)
  const onList = () => (leader.ask('GROUP_APPLY_LIST') as Reply<'GROUP_APPLY_LIST'>).datas.map(({ playerId }) => playerId)
  expect([onList(), first.ask('GROUP_APPLY_LIST'), third.ask('GROUP_MEMBERS')]).toEqual([[third.player.id], OFFICE_ONLY, OUTSIDER])
  leader.ask('GROUP_APPLY_ANSWER', ALL, 0, REFUSE)
  expect([onList(), third.office(), faceWith(first.player.id).blocName]).toEqual([[], OFFICE.none, leader.info().data.groupName])

  expect(first.manage(MANAGE.expel, second)).toBe(OFFICE_ONLY)
  leader.manage(MANAGE.promote, first)
  // A vice may neither expel the leader nor hand over the office nor rename the legion, though he
  // can expel a plain member, as shown next.
  expect([first.manage(MANAGE.expel, leader), first.manage(MANAGE.transfer, second), first.ask('GROUP_RENAME', '乙', 0)]).toEqual(
    [1, 2, 3].map(() => OFFICE_ONLY),
  )
  first.manage(MANAGE.expel, second)
  expect([second.office(), second.ask('GROUP_MEMBERS'), leader.info().data.size]).toEqual([OFFICE.none, OUTSIDER, 2])
  expect((second.ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails[0]).toMatchObject({ title: `离开军团;${leader.info().data.groupName}` })
  leader.manage(MANAGE.transfer, first)
  expect([first.office(), leader.office()]).toEqual([OFFICE.leader, OFFICE.member])
  // When the leader goes, the office passes to the one who remains; when that one goes as well,
  // the legion disappears from the list.
  first.manage(MANAGE.leaderLeaves)
  expect([first.office(), leader.office()]).toEqual([OFFICE.none, OFFICE.leader])
  leader.manage(MANAGE.leaderLeaves)
  expect(legions().some((one) => one.id === legion.id)).toBe(false)
})

test('what one does the others see at once', () => {
  const legion = found()
  const [one, other] = [enlist(legion), arrive()]
  const heard: [number, string][] = []
  for (const { player } of [legion.leader, one, other])
    lines.set(player.id, { send: (frame) => void heard.push([player.id, nameOf(new R(frame).num() - REPLY)!]), drop() {}, kick() {} })
  const news = (run: () => unknown) => {
    heard.length = 0
    // Sorted, because the order in which players are told does not matter. The number after the
    // name is 0 for the leader, 1 for the member and 2 for the one who asks.
    run()
    return heard
      .filter(([, name]) => name?.startsWith('GROUP'))
      .map(([to, name]) => `${name} ${[legion.leader, one, other].findIndex(({ player }) => player.id === to)}`)
      .sort()
  }
  expect(news(() => other.ask('GROUP_APPLY', legion.id))).toEqual(['GROUP_APPLY_NOTICE 0'])
  expect(news(() => legion.leader.ask('GROUP_APPLY_ANSWER', ALL, 0, REFUSE))).toEqual(['GROUP_APPLY_NOTICE 0', 'GROUP_CANCEL_APPLY 2'])
  other.ask('GROUP_APPLY', legion.id)
  const both = ['GROUP_INFO 0', 'GROUP_INFO 1']
  expect(news(() => legion.leader.ask('GROUP_APPLY_ANSWER', ALL, 0, ACCEPT))).toEqual(['GROUP_APPLY_NOTICE 0', ...both, 'GROUP_INFO 2'])
  expect(news(() => legion.leader.manage(MANAGE.expel, other))).toEqual([...both, 'GROUP_INFO 2'])
  // Once for a single point and once for enough to reach level 2: a rise in level must not send
  // the news twice.
  for (const points of [1, blocLevel[2]!.funds]) expect(news(() => turn(one.player, (me) => void serve(me, points)))).toEqual(both)
  expect(
    news(() => tellPassing(one.player.id)),
    'that he is here or has gone',
  ).toEqual(['GROUP_INFO 0'])
  expect(
    news(() => void turn(one.player, (me) => void me.give([{ id: EXP, num: 1_000_000 }]))),
    'that he has risen',
  ).toEqual(['GROUP_INFO 0'])
  for (const { player } of [legion.leader, one, other]) lines.delete(player.id)
})

test('whoever leaves a second time waits a day; who is in one legion joins no other', () => {
  const [one, legion] = [arrive(), found()]
  // The second round shows that a first exit costs no waiting: he asks again at once and is taken.
  for (const _ of [1, 2]) {
    one.ask('GROUP_APPLY', legion.id)
    legion.leader.ask('GROUP_APPLY_ANSWER', ALL, 0, ACCEPT)
    expect([one.ask('GROUP_APPLY', 1), one.ask('GROUP_CREATE', '丙')]).toEqual([MEMBER, MEMBER])
    one.manage(MANAGE.leave)
  }
  expect(one.ask('GROUP_APPLY', legion.id)).toBe(WAIT)
  // Exactly a day is enough, since the wait ends with its last second.
  clock.shift = DAY
  expect(one.ask('GROUP_APPLY', legion.id)).toEqual({ ids: [legion.id] })
})

test('a new realm has legions: they are listed by strength, five at a time, and take who asks', () => {
  const one = arrive()
  const page = (n: number) => (one.ask('GROUP_LIST', n) as Reply<'GROUP_LIST'>).datas
  const all = [0, 1, 2].flatMap(page)
  // Page -1 cuts from -5 to 0 and page 99 begins beyond the end, so both are empty instead of
  // being refused.
  expect([all.map(({ rank }) => rank), page(-1), page(99)]).toEqual([all.map((_, i) => i + 1), [], []])
  expect(all.length).toBeGreaterThan(10)
  // Asking with 0 goes to as many legions as one may ask at a time, so a second call finds no
  // application left.
  const { ids } = one.ask('GROUP_APPLY', 0) as { ids: number[] }
  expect([ids.length, one.ask('GROUP_APPLY', 0)]).toEqual([MOST_APPLICATIONS, 10_074])
  one.ask('GROUP_CANCEL_APPLY', ids[0]!)
  // Now a legion led by a stranger takes him. It must be one he still asks, and his other
  // applications vanish.
  pass()
  expect(ids.slice(1)).toContain(one.info().data.id)
  expect(legions().some(({ applicants }) => applicants.includes(one.player.id))).toBe(false)
})

test('a new legion draws strangers, and is full at its limit', () => {
  const legion = found()
  pass()
  const { legion: own } = placeOf(legion.leader)
  expect(own.applicants.length).toBeGreaterThan(0)
  // Strangers are still waiting when the last place is filled, so accepting all is refused for
  // lack of room.
  while (own.members.length < blocLevel[1]!.personNum) enlist(legion)
  const late = arrive()
  expect([late.ask('GROUP_APPLY', legion.id), legion.leader.ask('GROUP_APPLY_ANSWER', ALL, 0, ACCEPT)]).toEqual([FULL, FULL])
})

test('names are one of a kind; calls and letters cool down, and letters reach everybody', () => {
  const legion = found()
  const [{ leader }, other] = [legion, enlist(legion)]
  // The name of a second legion, founded just to be in the way.
  const { groupName } = found().leader.info().data
  expect([groupName, '', 'a b', '七个字太长了吧'].map((name) => leader.ask('GROUP_RENAME', name, 0))).toEqual([TAKEN, NAME, NAME, NAME])
  const has = leader.player.values[INGOT]!
  leader.ask('GROUP_RENAME', '新营', 0)
  leader.ask('GROUP_RECRUIT')
  // The refused call costs nothing: one renaming and one call for recruits are paid.
  expect([leader.ask('GROUP_RECRUIT'), has - leader.player.values[INGOT]!]).toEqual([COOLING, prices.rename + prices.recruit])
  leader.ask('GROUP_MAIL', '今晚开战')
  // The member is refused for his office even while letters cool down, because the office is
  // checked first.
  expect([leader.ask('GROUP_MAIL', '又'), other.ask('GROUP_MAIL', '我')]).toEqual([COOLING, OFFICE_ONLY])
  const [letter] = (other.ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails
  expect(letter).toMatchObject({ title: `[军团邮件]-新营;${leader.player.name}`, context: '今晚开战' })
  expect([leader.ask('GROUP_NOTICE', '字'.repeat(121)), leader.ask('GROUP_RECRUIT_SET', 0, 15)]).toEqual([10_063, 10_055])
})
