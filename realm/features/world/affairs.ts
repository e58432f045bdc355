/*
 * Keeps a lord's affairs: verses to complete, talks to judge, bandits to fight and villages to
 * conquer and tax. `state` holds how far he has come for good, `day` what he has used today, and
 * every try goes through `use`. Requests handle verses, talks and taxes, while the two entries in
 * `rivals` set up the fights and pay in `after`. With the right card, `AFFAIR_ONE_KEY` settles all
 * that is left of the day in one go, except conquering villages.
 */
import { BattleType } from '#battle/battle-type'
import { CARD, RIGHT, STARS, TIMES } from '#features/world/affairs/rules'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { grownBy, holdersOf, rivals } from '../../fights/rivals'
import { answers, claim, type Me, opens, own, refuse, today } from '../../server/play'
import { factors } from '../../tables/factors'
import {
  affairBook,
  affairEvent,
  affairEventPlot,
  affairFight,
  affairLevy,
  BOOK_REWARD,
  banditsOf,
  eventReward,
  FIGHT_REWARD,
  LEVEL,
  villageOf,
} from '../../tables/world/affairs'
import { privilegeOf } from '../commerce/privilege-cards'
import { levelOf } from '../social/player'

const state = own('affairs', () => ({ book: 1, event: 1, fight: 1, villages: [] as number[] }))
const day = today('affairsToday', () => ({ books: 0, events: 0, fights: 0, taxed: [] as number[] }))
/**
 * The limit is read from the factors; `day` counts upwards, so this is what remains.
 */
const left = (me: Me, of: keyof typeof TIMES) => Number(factors[TIMES[of]]!.value) - day(me)[of]
const use = (me: Me, of: keyof typeof TIMES) => {
  // Refuses before counting, so a refused try leaves the count as it was.
  if (left(me, of) < 1) refuse('spent')
  day(me)[of]++
}
/**
 * Goes round and relies on ids from 1 without gaps: of 3 rows, 2 leads to 3, and 3 to 3 % 3 + 1 =
 * 1.
 */
const next = (now: number, all: object) => (now % Object.keys(all).length) + 1

/** How well the lord has spoken. Whoever leaves a line out, or makes one up, isn't heard. */
const starsFor = (event: number, text: string) => {
  // '11,2|12,1' becomes [[11, 2], [12, 1]]: the plot and the answer chosen for it.
  const said = text.split('|').map((one) => one.split(',').map(Number))
  const { talk } = affairEvent[event]!
  if (said.length !== talk.length) refuse('unknown')
  const won = talk.reduce((sum, plot, i) => {
    const [about, answer = 0] = said[i]!
    // The lines must follow the order of `talk`. A wrong plot or an unknown answer leaves this
    // undefined, and the talk is refused.
    const chosen = about === plot ? affairEventPlot[plot]!.sid[answer] : undefined
    return sum + (chosen ?? refuse('unknown')).less
  }, 0)
  // One star for each threshold reached: were they 2, 4 and 6, a sum of 5 would give two.
  return STARS.filter((need) => won >= need).length
}
/**
 * Moves the lord on and returns the reward, but neither gives it nor counts the try; both are up
 * to the caller. `nextFight` does likewise.
 */
const nextEvent = (me: Me, stars: number) => {
  const mine = state(me)
  mine.event = next(mine.event, affairEvent)
  return eventReward(stars)
}
const nextFight = (me: Me) => {
  state(me).fight = next(state(me).fight, affairFight)
  return FIGHT_REWARD
}

rivals[BattleType.AFFAIR_JIAOFEI] = (me) => {
  // Asked before the fight, although the try is used in `after` and only by a victory: a lost
  // fight costs none.
  if (left(me, 'fights') < 1) refuse('spent')
  const battleId = banditsOf(state(me).fight)
  // The bandits grow with the levels the lord has above `LEVEL`; below it the difference is held
  // at 0 so that they don't shrink.
  return {
    battleId,
    teams: [grownBy(Math.max(0, levelOf(me) - LEVEL), holdersOf(battleId))],
    after(won) {
      if (!won) return {}
      use(me, 'fights')
      return { rewards: nextFight(me) }
    },
  }
}
rivals[BattleType.AFFAIR_LEVY] = (me, param) => {
  const id = Number(param)
  const { villages } = state(me)
  if (!affairLevy[id]) refuse('unknown')
  if (villages.includes(id)) refuse('taken')
  // Villages fall in the order of their ids; 1 needs none before it.
  if (id > 1 && !villages.includes(id - 1)) refuse('early')
  return {
    battleId: villageOf(id),
    teams: [holdersOf(villageOf(id))],
    after(won) {
      if (!won) return {}
      // `villages` is the array inside the lord's state, so pushing to it records the conquest.
      villages.push(id)
      me.give(affairLevy[id]!.reward2)
      return {} // a window of its own shows them
    },
  }
}

opens(PC.AFFAIR, BattleType.AFFAIR_JIAOFEI, BattleType.AFFAIR_LEVY)
export default answers(PC.AFFAIR, {
  AFFAIR_GET_INFO(me) {
    const { book, event, fight, villages } = state(me)
    const { books, events, fights, taxed } = day(me)
    return {
      bookId: book,
      bookTimes: books,
      eventId: event,
      eventTimes: events,
      fightId: fight,
      fightTimes: fights,
      levyOccupyId: villages,
      levyIds: taxed,
    }
  },
  AFFAIR_BOOK(me, book, text) {
    const mine = state(me)
    if (book !== mine.book) refuse('unknown')
    // Comes before the verse is compared, so a wrong one costs a try as well.
    use(me, 'books')
    // The text has to match to the letter, such as '2,5,1' without spaces.
    const rewards = text === affairBook[book]!.right.join(',') ? BOOK_REWARD : []
    if (rewards.length) mine.book = next(book, affairBook)
    me.give(rewards)
    // Holds the tries used today, not those left.
    return { remainTimes: day(me).books, rewards, nextId: mine.book }
  },
  AFFAIR_EVENT(me, event, text) {
    if (event !== state(me).event) refuse('unknown')
    // Has to stay ahead of `use`: it refuses malformed talks, which then cost nothing.
    const awardStar = starsFor(event, text)
    use(me, 'events')
    const rewards = nextEvent(me, awardStar)
    me.give(rewards)
    return { remainTimes: day(me).events, rewards, nextId: state(me).event, awardStar }
  },
  AFFAIR_LEVY(me, village) {
    if (!state(me).villages.includes(village)) refuse('unknown')
    // Refuses a village taxed today already, before anything is given.
    claim(day(me).taxed, village)
    const rewards = affairLevy[village]!.tax
    me.give(rewards)
    return { levyIds: day(me).taxed, rewards }
  },
  AFFAIR_ONE_KEY(me) {
    if (!privilegeOf(me, CARD, RIGHT)) refuse('early')
    const mine = state(me)
    const all: Item[] = []
    while (left(me, 'books') > 0) {
      use(me, 'books')
      // The card counts each remaining try as a right verse, and below each talk as one with full
      // stars.
      mine.book = next(mine.book, affairBook)
      all.push(...BOOK_REWARD)
    }
    while (left(me, 'events') > 0) {
      use(me, 'events')
      all.push(...nextEvent(me, STARS.length))
    }
    while (left(me, 'fights') > 0) {
      use(me, 'fights')
      all.push(...nextFight(me))
    }
    // `filter` makes a list of its own, so adding to `taxed` inside the loop doesn't disturb it.
    for (const village of mine.villages.filter((id) => !day(me).taxed.includes(id))) {
      day(me).taxed.push(village)
      all.push(...affairLevy[village]!.tax)
    }
    // Nothing was gathered, so no tries and no untaxed village were left.
    if (!all.length) refuse('spent')
    const sums = new Map<number, number>()
    // Adds up equal items: 5 and 3 of one id become a single entry of 8.
    for (const { id, num } of all) sums.set(id, (sums.get(id) ?? 0) + num)
    const totalReward = [...sums].map(([id, num]) => ({ id, num }))
    me.give(totalReward)
    return { totalReward }
  },
})
