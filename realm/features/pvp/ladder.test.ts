/*
 * Plays the ladder through the same requests and fights that a player would send. One test follows
 * a single climber through a day: refused duels, five wins, bought attempts and a sweep. The other
 * sets players against each other and then moves the clock into the next week to see the season
 * paid and begun anew. World and clock are shared, so each test fixes the time first and the state
 * is cleared after it.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { nameOf, type Reply } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { doneOf, lines } from '../../server/play'
import { world } from '../../server/world'
import { prices } from '../../tables/pvp/ladder'
import { COUNT } from '../../tables/task'
import { JADE } from '../../tables/things'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import ladder from './ladder'

const KIND = BattleType.CRAZY_CHAMPION_ATK
const DAY = 86_400_000
const GOBLET = 33
// A Tuesday at noon, so that neither day nor season ends by itself.
const tuesday = () => {
  // Set to zero first, because the start of the week is read from the shifted clock while the
  // shift is a distance to real time.
  clock.shift = 0
  clock.shift = 1000 * (clock.startOf(clock.monday() + 1) + 43_200) - Date.now()
}
// Without the ladder's state the next test starts on a new mountain.
afterEach(() => {
  clock.shift = 0
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
  delete world.ours.ladder
})
const climber = (id: number, level: number) => {
  const one = fighterWith(id, level, ladder, mail)
  const info = () => one.ask('LADDER_GET_INFO') as Reply<'LADDER_GET_INFO'>
  const place = () => info().challengeData.find(({ playerId }) => playerId === id)!.rank
  /** Against the best whom he may challenge. */
  const above = () => info().challengeData.filter(({ rank }) => rank < place() && rank > 1)[0]!
  const letters = () => (one.ask('MAIL_LIST') as { mails: { title: string }[] }).mails.filter(({ title }) => title.startsWith('巅峰夺魁'))
  // Asking for his place makes him join, so climbers stand at the foot in the order in which they
  // are made.
  place()
  return { ...one, info, place, above, letters, duel: (rival: number) => one.fight(KIND, String(rival)) }
}

test('whoever wins takes the place of whom he has beaten, but only within his reach and as often as he may', () => {
  tuesday()
  const { player, ask, info, place, above, duel, give } = climber(1_000_271, 60)
  const [first, last] = [info().challengeData.find(({ rank }) => rank === 1)!, place()]
  // In turn: the summit is out of reach from the foot, nobody duels himself, and the last id isn't
  // on the mountain.
  expect([duel(first.playerId), duel(player.id), duel(5_000_000)]).toEqual([REFUSED, REFUSED, REFUSED])
  expect(ask('LADDER_ONE_KEY', 1), 'sweeps are for those who have come up').toEqual(REFUSED)

  // Each win puts him on exactly the rival's place and uses up one of five attempts.
  for (let left = 5; left; left--) {
    const { playerId, rank } = above()
    expect([duel(playerId), place(), info().remainTimes]).toEqual([1, rank, left - 1])
  }
  const [report] = info().record
  expect(report).toMatchObject({ attack: 1, attackWin: 1, endRankId: place() })
  // He stands more than 40 places higher than at the start, and a sixth duel is refused because
  // the attempts are spent.
  expect([place() < last - 40, duel(above().playerId)]).toEqual([true, REFUSED])

  expect(ask('LADDER_BUY_TIMES')).toEqual(REFUSED)
  // Exactly the price of the first two, so that both purchases leave no jade and two attempts.
  give([JADE, prices[0]! + prices[1]!])
  ask('LADDER_BUY_TIMES')
  ask('LADDER_BUY_TIMES')
  expect([player.values[JADE] ?? 0, info().remainTimes]).toEqual([0, 2])
  const [before, goblets] = [place(), player.values[GOBLET]!]
  ask('LADDER_ONE_KEY', 1)
  // Two attempts at 60 goblets each; a sweep moves nobody.
  expect([place(), player.values[GOBLET], info().remainTimes]).toEqual([before, goblets + 120, 0])
  expect(doneOf.day({ player })[COUNT.duels], 'tasks count them like the others').toBe(7)
})

test('a player who is attacked reads of it; the season pays once, crowns its first three, and begins anew', () => {
  tuesday()
  const weak = climber(1_000_272, 2)
  const strong = climber(1_000_273, 60)
  const heard: (string | undefined)[] = []
  // Notes the name of each message sent to weak: a frame starts with a number, from which `REPLY`
  // is taken off.
  lines.set(weak.player.id, { send: (frame) => void heard.push(nameOf(new R(frame).num() - REPLY)), drop() {}, kick() {} })
  expect(strong.info().challengeData.map(({ playerId }) => playerId)).toContain(weak.player.id)
  // Strong joined after weak and so stands one below; the win swaps them. The array is evaluated
  // in order, so the fight lies between the two readings.
  expect([strong.place() - weak.place(), strong.duel(weak.player.id), strong.place() - weak.place()]).toEqual([1, 1, -1])
  expect(heard).toContain('LADDER_GET_INFO')
  lines.delete(weak.player.id)
  expect(weak.info().record).toMatchObject([{ attack: 0, attackWin: 1, endRankId: strong.place() + 1 }])
  const third = climber(1_000_274, 60)
  // Id and place together, so that a rival who moves counts as gone just like one who leaves the
  // list.
  const rivals = () => strong.info().challengeData.flatMap(({ playerId, rank }) => (world.players[playerId] ? [] : `${playerId} ${rank}`))
  const before = rivals()
  // Leaves out those shown to strong, whose list is being watched.
  const isFree = (id: number) => !world.players[id] && !before.some((one) => one.startsWith(`${id} `))
  for (let fights = 0; fights < 4; fights++) {
    const rival = third.info().challengeData.find(({ playerId, rank }) => rank > 1 && rank < third.place() && isFree(playerId))
    if (rival) third.duel(rival.playerId)
    const now = rivals()
    const gone = before.filter((one) => !now.includes(one))
    expect(gone.length, 'whoever is shown stays there while others climb past, but for who makes room for one of them').toBeLessThan(2)
  }

  for (let fights = 1; fights < 20; fights++) {
    // Strong has used one attempt on weak, so four fights fill the first day and five each of the
    // next three: 4 + 15 = 19.
    if (fights % 5 === 0) clock.shift += DAY
    const rival = strong.above()
    if (rival) strong.duel(rival.playerId)
  }
  expect(strong.place()).toBeLessThan(36)
  // Three days have passed since Tuesday, so four more lead from Friday into the next week.
  clock.shift += 4 * DAY
  // Asking again brings no second letter, and weak stood too low for a reward.
  expect([strong.letters().length, weak.letters().length, strong.letters().length]).toEqual([1, 0, 1])
  // Strong is back near the foot, with his old reports kept and no fight in the new season yet.
  expect([strong.place() > 80, strong.info().record.length > 0, strong.info().join]).toEqual([true, true, 0])

  const [champion, second] = strong.info().worshipRank
  const worship = (id: number) => strong.ask('LADDER_WORSHIP', id)
  expect([worship(champion!.playerId), worship(champion!.playerId), worship(weak.player.id)]).toEqual([{}, REFUSED, REFUSED])
  expect([strong.info().worshipRank[0]!.worship, strong.info().worships, second!.worship]).toEqual([1, [champion!.playerId], 0])
})
