/*
 * Lets a player draw ten heroes again and again in a round, put some tens aside and finally take
 * one of them. START fills `last`, SAVE moves it into `saves`, and OBTAIN gives one ten and closes
 * the round. Rounds open one after another, and nothing drawn reaches the player before OBTAIN.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, own, type Reward, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { crazyRecruit } from '../../tables/recruit/crazyRecruit'
import { drawHeroes } from './recruit'

interface Round {
  recruitTimes: number
  state: number
  saves: { rewards: Reward[] }[]
  /** Neither kept nor gone. */
  last: Reward[]
}
const CLAIMED = 1
const rounds = own('crazyRounds', () => ({}) as Record<number, Round>)
const roundOf = (me: Me, round: number) => {
  if (!crazyRecruit[round]) refuse('unknown')
  rounds(me)[round] ??= { recruitTimes: 0, state: 0, saves: [], last: [] }
  return rounds(me)[round]!
}
/**
 * Round 1 is open from the start; round 3, say, is refused until round 2 has been claimed. A
 * claimed round can't be drawn, saved or claimed again.
 */
const open = (me: Me, round: number) => {
  const one = roundOf(me, round)
  if (one.state === CLAIMED) refuse('taken')
  if (round > 1 && roundOf(me, round - 1).state !== CLAIMED) refuse('early')
  return one
}

export default answers(PC.CRAZY_RECRUIT, {
  CRAZY_RECRUIT_GET_INFO: (me) => ({
    roundInfoList: Object.keys(crazyRecruit).map((round) => ({ round: Number(round), ...roundOf(me, Number(round)) })),
  }),
  CRAZY_RECRUIT_START(me, round) {
    const one = open(me, round)
    if (one.recruitTimes >= crazyRecruit[round]!.times) refuse('soldOut')
    one.recruitTimes++
    // A ten that wasn't saved is lost here.
    one.last = drawHeroes(10)
    return { round, recruitTimes: one.recruitTimes, rewards: one.last }
  },
  CRAZY_RECRUIT_SAVE(me, round, pos) {
    const { saves, last, ...one } = open(me, round)
    if (!last.length) refuse('taken')
    if (pos < 0 && saves.length >= crazyRecruit[round]!.saves) refuse('soldOut')
    if (pos >= 0 && !saves[pos]) refuse('unknown')
    // A negative `pos` adds a place at the end, any other replaces a ten already saved.
    saves[pos < 0 ? saves.length : pos] = { rewards: last }
    // Emptying `last` keeps the same ten from being saved twice.
    rounds(me)[round] = { ...one, saves, last: [] }
    return {}
  },
  CRAZY_RECRUIT_OBTAIN(me, round, index) {
    const one = open(me, round)
    // The unsaved ten can be taken only when nothing was saved and no draws are left; otherwise
    // the index must name a saved one.
    const isLast = index < 0 && !one.saves.length && one.recruitTimes >= crazyRecruit[round]!.times
    const ten = isLast ? one.last : (one.saves[index]?.rewards ?? refuse('unknown'))
    if (!ten.length) refuse('unknown')
    one.state = CLAIMED
    me.give(ten, SHOW.window)
    return {}
  },
})
