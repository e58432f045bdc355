/*
 * Runs a book that is opened by tasks, rises in level with time, and is drawn from for pieces that
 * strengthen all heroes. A drawn piece lies in waiting until THREE_KING_EQUIP wears or sells it,
 * or until an automatic draw sells it and draws on. No timer raises the level: grow looks at the
 * clock when a request comes in. Requests that need an open book go through opened, which calls
 * grow first and refuses at level 0.
 */
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { clock } from '../../server/clock'
import { answers, claim, doneOf, keepTold, type Me, own, pick, type Reward, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { HOURGLASS, INK, TREASURE, threeKEquip, threeKLv, threeKTask, threeKUnlock } from '../../tables/heroes/threeK'
import { KIND } from '../../tables/itemNew'
import { COUNT } from '../../tables/task'
import { progressOf } from '../main/goals'
import { everybodyGains, strengtheners } from './heroes'

type Piece = Reply<'THREE_KING_DRAW'>['equip']
/**
 * An id of 0 means no piece. This one object is shared by all records, so it must be replaced and
 * never changed in place.
 */
const NOTHING: Piece = { id: 0, quality: 0, type2: 0, fightValue: 0 }
const records = own('records', () => ({
  /** 0: the book is still closed. */
  level: 0,
  /** The second in which the next level comes; 0: none is on its way. */
  next: 0,
  unlocked: [] as number[],
  equips: [] as Piece[],
  /** Drawn, and not yet decided on. */
  waiting: NOTHING,
  config: [
    { key: 1, value: 40, valueStr: '' },
    { key: 2, value: 1, valueStr: '' },
    { key: 3, value: 0, valueStr: '' },
  ],
}))
const daily = today('recordsTasks', () => ({ claimed: [] as number[] }))
const SETTINGS = { 1: 100, 2: 1, 3: 1 } as const
/** What an hourglass saves, in seconds. */
const SAVED = 300
/** Something lies between some of the pages: a notice of its own kind tells of it. */
const LUCK = 0.12
const BETWEEN = 551
const FINDS: Reward[] = [
  { type: KIND.item, id: 1013, num: 1 },
  { type: KIND.item, id: HOURGLASS, num: 1 },
  { type: KIND.equip, id: 3002, num: 1 },
]

const grow = (me: Me) => {
  const book = records(me)
  if (!book.next || clock.second() < book.next) return
  book.level++
  // Clearing next makes the level count once, and lets the following one be started.
  book.next = 0
}
const opened = (me: Me) => {
  grow(me)
  return records(me).level ? records(me) : refuse('early')
}
/** Each hero is worth more by what the pieces say: a point of attack counts two, one of life a quarter. */
strengtheners.push((me) => {
  const power = records(me).equips.reduce((sum, { fightValue }) => sum + fightValue, 0)
  // The worth is split in halves: a power of 103 gives 25 attack, worth 50, and 4 * 53 = 212 life,
  // worth the other 53. Rounding attack down loses nothing, as life takes the rest.
  const attack = Math.floor(power / 4)
  return [
    { id: AttributeType.LIFE, num: 4 * (power - 2 * attack) },
    { id: AttributeType.ATTACK, num: attack },
  ]
})

const doneToday = (me: Me, id: number) => {
  const { count, num } = threeKTask[id]!
  // Capped at the goal: 8 done of 5 shows as 5.
  return Math.min(num, doneOf.day(me)[count] ?? 0)
}
const entry = (key: number, value: number, claimed: boolean) => ({ key, value, valueStr: claimed ? '1' : '0' })
const first = keepTold('THREE_KING_FIRST_INFO', (me: Me) => ({
  taskInfos: Object.values(threeKUnlock).map((row) => entry(row.id, progressOf(me, row), records(me).unlocked.includes(row.id))),
}))
const second = keepTold('THREE_KING_SECOND_STAGE_INFO', (me: Me) => {
  // Must come before the fields are read, or a level that is due would be missing from the answer.
  grow(me)
  const { level, next, equips, waiting, config } = records(me)
  const taskInfos = Object.values(threeKTask).map(({ id }) => entry(id, doneToday(me, id), daily(me).claimed.includes(id)))
  return { level, nextLevelUpTime: next, taskInfos, equips, temporaryEquip: waiting, config }
})

/** What isn't kept is sold. */
const sell = (me: Me, { id, quality }: Piece) => void (id && me.give([{ id: TREASURE, num: Math.round(quality ** 2 / 100) }]))
const draw = (level: number): Piece => {
  const { rates } = threeKLv[level]!
  // The level of the book sets the weights of the qualities; the keys are strings and have to
  // become numbers again.
  const quality = Number(pick(Object.keys(rates), (one) => rates[Number(one)]!))
  const slot = Number(pick(Object.keys(threeKEquip[quality]!.id)))
  // Every ten points of quality multiply the worth by 1.9, and luck moves it by up to a fifth
  // either way. Quality 10 gives 12 * 1.9 = 22.8, so between 18 and 27.
  return { id: slot, quality, type2: slot, fightValue: Math.round(12 * 1.9 ** (quality / 10) * (0.8 + 0.4 * Math.random())) }
}

export default answers(PC.THREEK_STEP1, {
  THREE_KING_FIRST_INFO: first,
  THREE_KING_FIRST_TASK(me, ids) {
    for (const id of ids) {
      const row = threeKUnlock[id] ?? refuse('unknown')
      if (progressOf(me, row) < row.num) refuse('early')
      claim(records(me).unlocked, id)
      me.give(row.reward, SHOW.window)
    }
    return {}
  },
  THREE_KING_UNLOCK(me) {
    const book = records(me)
    if (book.level) refuse('taken')
    // Compares counts only, so it relies on no id being in the list twice.
    if (book.unlocked.length < Object.keys(threeKUnlock).length) refuse('early')
    book.level = 1
    return {}
  },
  THREE_KING_SECOND_STAGE_INFO: second,
  THREE_KING_SECOND_TASK(me, id) {
    opened(me)
    const { num, reward } = threeKTask[id] ?? refuse('unknown')
    const { claimed } = daily(me)
    // Tasks form a chain through next: the one that points here must have been claimed today
    // before this one can be.
    const before = Object.values(threeKTask).find(({ next }) => next === id)
    if (doneToday(me, id) < num || (before && !claimed.includes(before.id))) refuse('early')
    claim(claimed, id)
    me.give(reward, SHOW.float)
    return {}
  },
  THREE_KING_CONFIG(me, texts) {
    const { config } = opened(me)
    for (const text of texts) {
      // A text is the key and the value joined by an underscore: "1_40" sets key 1 to 40.
      const [key = 0, value = 0] = text.split('_').map(Number)
      const setting = config.find((one) => one.key === key) ?? refuse('unknown')
      // Written as a negation so that NaN is refused too, as for "1_x", where a plain comparison
      // with the limits would let it through.
      if (!(value >= 0 && value <= SETTINGS[key as 1])) refuse('badCount')
      setting.value = value
    }
    return {}
  },
  THREE_KING_LEVEL_UP(me) {
    const book = opened(me)
    const { cost, time } = threeKLv[book.level]!
    // Only one level can be on its way. This and the check for a last level come before the cost
    // is taken.
    if (book.next) refuse('taken')
    if (!threeKLv[book.level + 1]) refuse('full')
    me.take(cost)
    book.next = clock.second() + time
    return {}
  },
  THREE_KING_SPEED_UP(me, count) {
    const book = opened(me)
    if (!book.next) refuse('early')
    me.take([{ id: HOURGLASS, num: 1 }], count)
    // The time never falls before now. With 400 seconds left, one hourglass leaves 100, while two
    // end the wait and grow adds the level at once.
    book.next = Math.max(clock.second(), book.next - SAVED * count)
    grow(me)
    return {}
  },
  THREE_KING_EQUIP(me, isWorn) {
    const book = opened(me)
    const piece = book.waiting
    if (!piece.id) refuse('unknown')
    const worn = book.equips.find(({ type2 }) => type2 === piece.type2)
    // Emptied on both ways out, so a piece can't be sold and worn, or decided on twice.
    book.waiting = NOTHING
    if (!isWorn) {
      // The price grows with the square of the quality: 30 brings 900 / 100 = 9 TREASURE.
      sell(me, piece)
      return {}
    }
    if (worn) sell(me, worn)
    // At most one piece is worn for each type2: the old one, sold just above, makes way for the
    // new.
    book.equips = [...book.equips.filter((one) => one !== worn), piece]
    // Comes after the new list is set, because the strengthener sums up the pieces in it.
    everybodyGains(me)
    return {}
  },
  THREE_KING_DRAW(me, isAuto) {
    const book = opened(me)
    // Only whoever draws on has decided that the last piece may go.
    if (book.waiting.id && !isAuto) refuse('taken')
    me.take([{ id: INK, num: 1 }])
    // Does nothing when no piece is waiting, as its id is 0.
    sell(me, book.waiting)
    if (Math.random() < LUCK) me.push('REWARD_NOTICE', { type: BETWEEN, rewards: me.give([pick(FINDS)]) })
    book.waiting = draw(book.level)
    me.did(COUNT.pages)
    return { equip: book.waiting }
  },
})
