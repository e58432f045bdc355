/*
 * Plays the friend requests through `ask` and reads the outcome back from the lists of both sides.
 * Each test lets players arrive under ids of its own, so that ties made in one don't show in
 * another. The clock is shared, however, and whoever moves it must put it back.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { heardBy, playerWith } from '../../server/test-player'
import { most } from '../../tables/parameter'
import friends from './friends'
import '../main/lineups'
import '../heroes/lord'

type Infos = { friendInfos: { playerId: number; sendState: number; receiveState?: number }[] }
const arrive = (id: number) => {
  const one = playerWith(id, friends)
  const list = () => one.ask('FRIEND_LIST') as Infos
  const find = (other: number) => list().friendInfos.find(({ playerId }) => playerId === other)
  const applicants = () => (one.ask('FRIEND_APPLY_LIST') as Infos).friendInfos.map(({ playerId }) => playerId)
  return { ...one, id, list, find, applicants }
}
/**
 * A refused request comes back from `ask` as a bare number, so these are compared with whole
 * replies.
 */
const FULL = 10_074
const UNKNOWN = 10_055
const POINTS = 17

test('who asks and is accepted is a friend on both sides; a gift goes over once a day, and not past who keeps him away', () => {
  const [one, two] = [arrive(3_000_001), arrive(3_000_002)]
  one.ask('FRIEND_APPLY', [two.id])
  one.ask('FRIEND_APPLY', [two.id])
  expect(two.applicants().filter((id) => id === one.id)).toHaveLength(1)
  expect([one.ask('FRIEND_APPLY', [one.id]), one.ask('FRIEND_APPLY', [77])]).toEqual([UNKNOWN, UNKNOWN])
  two.ask('FRIEND_DO_APPLY', 1, [one.id])
  expect([one.find(two.id), two.find(one.id), two.applicants().includes(one.id)]).toMatchObject([{ sendState: 0 }, { sendState: 0 }, false])

  const gift = { playerIds: [two.id], favorValues: [1] }
  // The 5 is no friend and is passed over without a refusal. The second request finds two already
  // among those given to today and sends nothing.
  expect([one.ask('FRIEND_SEND_POINT', [two.id, 5]), one.ask('FRIEND_SEND_POINT', [two.id])]).toMatchObject([gift, { playerIds: [] }])
  const taken = [two.ask('FRIEND_GET_POINT', [one.id]), two.ask('FRIEND_GET_POINT', [one.id])]
  expect([taken, two.player.values[POINTS]]).toMatchObject([[{ giftNum: 1 }, { playerIds: [], giftNum: 1 }], 10])

  one.ask('FRIEND_BLACK', 1, two.id)
  two.ask('FRIEND_SEND_POINT', [one.id])
  // The sender can't tell that he is kept away: his gift counts as sent, but nothing waits for
  // one.
  expect([one.find(two.id)?.receiveState, two.find(one.id)?.sendState]).toEqual([0, 1])
  two.ask('FRIEND_DELETE', [one.id])
  expect([one.find(two.id), two.find(one.id)]).toEqual([undefined, undefined])
})

test('whom somebody keeps away can no longer accept what he asked before; gifts of several days wait for who is away', () => {
  const [one, two, third] = [arrive(3_000_011), arrive(3_000_012), arrive(3_000_013)]
  one.ask('FRIEND_APPLY', [two.id])
  one.ask('FRIEND_BLACK', 1, two.id)
  two.ask('FRIEND_DO_APPLY', 1, [one.id])
  two.ask('FRIEND_APPLY', [one.id])
  // Blocking removed the application, so accepting finds nobody to accept. Asking the other way
  // round is dropped without an error.
  expect([two.applicants().includes(one.id), one.applicants().includes(two.id), one.find(two.id)]).toEqual([false, false, undefined])

  one.ask('FRIEND_APPLY', [third.id])
  third.ask('FRIEND_DO_APPLY', 1, [one.id])
  const { shift } = clock
  for (let day = 0; day < 3; day++) {
    one.ask('FRIEND_SEND_POINT', [third.id])
    // A day in milliseconds. The new day lets one give again, while the gifts that third hasn't
    // taken stay: three of them make 30 points.
    clock.shift += 86_400_000
  }
  expect([third.ask('FRIEND_GET_POINT', [one.id]), third.player.values[POINTS]]).toMatchObject([{ giftNum: 3 }, 30])
  expect([third.ask('FRIEND_GET_POINT', [one.id]), third.find(one.id)?.receiveState]).toMatchObject([{ playerIds: [] }, 2])
  clock.shift = shift
})

test('a full list takes nobody, and whoever asked stays; only so many gifts count in a day', () => {
  const host = arrive(3_100_000)
  // A new circle already holds some friends, so only the rest of the places is filled. One guest
  // more than that comes to find the list full.
  const room = most.friends - host.list().friendInfos.length
  const guests = Array.from({ length: room + 1 }, (_, i) => arrive(3_100_001 + i))
  for (const guest of guests) {
    guest.ask('FRIEND_APPLY', [host.id])
    if (guest !== guests.at(-1)) host.ask('FRIEND_DO_APPLY', 1, [guest.id])
  }
  const last = guests.at(-1)!
  expect([host.ask('FRIEND_DO_APPLY', 1, [last.id]), host.applicants().includes(last.id)]).toEqual([FULL, true])
  for (const guest of guests) guest.ask('FRIEND_SEND_POINT', [host.id])
  const ids = host.list().friendInfos.map(({ playerId }) => playerId)
  expect(host.ask('FRIEND_GET_POINT', ids)).toMatchObject({ giftNum: most.gifts })
  // Friends still have gifts for him, but the day's limit is used up, which is a refusal and not
  // an empty answer.
  expect([host.ask('FRIEND_GET_POINT', ids), host.player.values[POINTS]]).toEqual([FULL, 10 * most.gifts])
})

test('whoever asks his own applicant becomes his friend, and sees him leave the applicants', () => {
  const [one, two] = [arrive(3_200_001), arrive(3_200_002)]
  one.ask('FRIEND_APPLY', [two.id])
  // No acceptance is needed when both have asked. The list is sent again because the application
  // has left it.
  expect(heardBy(two.id, () => two.ask('FRIEND_APPLY', [one.id]))).toContain('FRIEND_APPLY_LIST')
  expect([!!one.find(two.id), two.applicants().includes(one.id)]).toEqual([true, false])
})
