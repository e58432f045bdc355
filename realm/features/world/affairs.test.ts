/*
 * Plays a lord's four affairs through requests and fights: verses, talks, villages to tax and
 * bandits. Most checks are about what a request costs: a wrong verse uses up a try, a malformed
 * talk doesn't, and a village pays once a day. The last test reads the table of verses itself, as
 * the answers can't be told apart unless each word fits one place.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { affairBook, affairEvent, affairEventPlot, affairLevy, MERIT } from '../../tables/world/affairs'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import affairs from './affairs'

afterEach(() => {
  clock.shift = 0
})
interface Info {
  [key: string]: number
  bookId: number
  eventId: number
}
/**
 * `merit` reads the bag anew on each call, with 0 for a lord who has none, so differences can be
 * taken.
 */
const lord = (id: number) => {
  const one = fighterWith(id, 200, affairs)
  return { ...one, info: () => one.ask('AFFAIR_GET_INFO') as Info, merit: () => one.player.bag[MERIT] ?? 0 }
}

test('a verse is paid for once it is right; each try counts', () => {
  const { ask, info } = lord(1_004_601)
  // A wrong verse pays nothing and stays the current one, yet the try is used; `remainTimes` tells
  // how many are used.
  expect(ask('AFFAIR_BOOK', 1, '5,5,5')).toEqual({ remainTimes: 1, rewards: [], nextId: 1 })
  expect(ask('AFFAIR_BOOK', 1, affairBook[1]!.right.join(','))).toMatchObject({ remainTimes: 2, nextId: 2, rewards: { length: 3 } })
  // Verse 1 is no longer the current one, so it is refused without costing a try. The wrong answer
  // to verse 2 is the third try, and the next finds none left.
  expect([ask('AFFAIR_BOOK', 1, ''), ask('AFFAIR_BOOK', 2, ''), ask('AFFAIR_BOOK', 2, '')]).toEqual([
    REFUSED,
    { remainTimes: 3, rewards: [], nextId: 2 },
    REFUSED,
  ])
  // A day later the tries are back at 0 used, but the place in the book remains.
  clock.shift += 86_400_000
  expect(info()).toMatchObject({ bookTimes: 0, bookId: 2 })
})

test('words are weighed by what they say, and only by what was asked', () => {
  const { ask } = lord(1_004_602)
  const say = (event: number, better: boolean) =>
    affairEvent[event]!.talk.map((plot) => {
      // Sorted from the weightiest answer to the lightest, so index 0 is the best and -1 the
      // worst.
      const all = Object.entries(affairEventPlot[plot]!.sid).sort(([, a], [, b]) => b.less - a.less)
      return `${plot},${all.at(better ? 0 : -1)![0]}`
    }).join('|')
  // In turn: nothing said, the lines of another event, one line too many, the same line three
  // times, and an answer that isn't there.
  for (const wrong of ['', say(2, true), `${say(1, true)}|11,1`, '11,1|11,1|11,1', '11,9|12,1|13,1'])
    expect(ask('AFFAIR_EVENT', 1, wrong)).toEqual(REFUSED)
  // `remainTimes` is 1, so none of the refused talks cost a try.
  expect(ask('AFFAIR_EVENT', 1, say(1, true))).toMatchObject({ awardStar: 3, remainTimes: 1, nextId: 2 })
  // The worst answers earn no star but still use a try and lead on to the next event.
  expect(ask('AFFAIR_EVENT', 2, say(2, false))).toMatchObject({ awardStar: 0, remainTimes: 2 })
})

test('villages fall one after the other, and pay once a day', () => {
  const { ask, fight, merit } = lord(1_004_603)
  const attack = (id: number) => fight(BattleType.AFFAIR_LEVY, String(id))
  // Taxing needs the village first. Village 2 waits for 1, 99 doesn't exist, and a village taken
  // can't be attacked again.
  expect([ask('AFFAIR_LEVY', 1), attack(2), attack(99), attack(1), attack(1), attack(2)]).toEqual([
    REFUSED,
    REFUSED,
    REFUSED,
    1,
    REFUSED,
    1,
  ])
  // Read after the fights, whose own rewards would otherwise blur what the tax brings.
  const before = merit()
  expect(ask('AFFAIR_LEVY', 1)).toEqual({ levyIds: [1], rewards: affairLevy[1]!.tax })
  expect([merit() - before, ask('AFFAIR_LEVY', 1)]).toEqual([affairLevy[1]!.tax[1]!.num, REFUSED])
})

test('whoever holds the card settles a whole day at once', () => {
  const { ask, info, player, fight } = lord(1_004_604)
  expect(ask('AFFAIR_ONE_KEY')).toEqual(REFUSED)
  // A card is held until a moment in seconds, here 1000 from now.
  player.own.privilegeCards = { 12: clock.second() + 1000 }
  fight(BattleType.AFFAIR_LEVY, '1')
  expect(fight(BattleType.AFFAIR_JIAOFEI, '')).toBe(1)
  expect(ask('AFFAIR_ONE_KEY')).toMatchObject({ totalReward: expect.any(Array) })
  // One fight was won by hand; the card settled just the rest, so the count ends at 3 and not 4.
  expect(info()).toMatchObject({ bookTimes: 3, eventTimes: 2, fightTimes: 3, levyIds: [1] })
  expect([ask('AFFAIR_ONE_KEY'), fight(BattleType.AFFAIR_JIAOFEI, '')]).toEqual([REFUSED, REFUSED])
})

test('no missing word stands twice in its verse', () => {
  for (const { verse, right, ...row } of Object.values(affairBook)) {
    const words = [row.select1, row.select2, row.select3, row.select4, row.select5]
    expect(new Set(words).size, verse).toBe(5)
    // Split by a word that stands in it once, a verse falls into two pieces. The numbers in
    // `right` count from 1.
    for (const n of right) expect(verse.split(words[n - 1]!).length, verse).toBe(2)
  }
})
