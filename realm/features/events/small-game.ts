/*
 * Lets visitors call on a player by turns, one kind asking questions and the other offering lots.
 * No timer is involved: `visitors` brings the list up to date whenever a request looks at it,
 * first settling with those whose time is up and then admitting a new one if due. The operations
 * find their event through `visitor`, so a late request is refused and the reward goes by mail
 * instead.
 */
import { clock } from '../../server/clock'
import { answers, keepTold, type Me, own, pick, refuse } from '../../server/play'
import { CHOICES, interactLot, interactPrize, interactQues, rightOf } from '../../tables/events/interact'
import { SHOW } from '../../tables/factors'
import { post } from '../social/mail'

const QUESTIONS = 0
const LOTS = 1
/** How long somebody stays, and after how long somebody else comes by. */
const STAY = 900
/**
 * Counted from one arrival to the next. As it is longer than the stay, two visitors are not
 * present together.
 */
const PAUSE = 2 * 3600
/** How many questions he asks, and how many lots may be drawn. */
const ASKED = 3
const DRAWN = 3
const GO_ON = 1
const LEAVE = 2

/** `id`: the present question, or the lot that was drawn. `values`: which answers were right, or how many lots are left. */
interface Event {
  actId: number
  type: number
  starTime: number
  id: number
  /**
   * How many questions were answered; it stays 0 for lots.
   */
  step: number
  values: number[]
}
/**
 * `next` starts at 0, so the first look already brings somebody.
 */
const mine = own('smallGames', () => ({ events: [] as Event[], next: 0, count: 0 }))
/**
 * Leaves out the question just asked, so that it does not come twice running.
 */
const another = (event?: Event) => pick(Object.values(interactQues).filter(({ id }) => id !== event?.id)).id

/**
 * The number of right answers picks the row: [1, 0, 1] leads to row 2.
 */
const prizesOf = ({ values }: Event) => interactPrize[values.reduce((sum, one) => sum + one, 0)]!.reward
/** Whoever has earned something loses nothing by being late. */
const settle = (me: Me, event: Event) => {
  // A lot pays in full what was drawn last, and nothing if none was drawn. Questions pay once all
  // are answered, and then the first gift, since no choice was made.
  const earned = event.type === LOTS ? (interactLot[event.id]?.reward ?? []) : event.step === ASKED ? prizesOf(event).slice(0, 1) : []
  if (earned.length) post(me, '奇遇谢礼;云游高人', '　　主公军务繁忙，未及面谢，谨以薄礼相赠。', ...earned)
}
/** Those who are here now. */
const visitors = (me: Me) => {
  const state = mine(me)
  const now = clock.second()
  // Whoever came at second 1000 is gone from second 1900 on.
  const late = state.events.filter(({ starTime }) => starTime + STAY <= now)
  if (late.length) state.events = state.events.filter((one) => !late.includes(one))
  for (const event of late) settle(me, event)
  if (now >= state.next) {
    // The type uses the count before it is raised, `actId` the one after: the first visitor is
    // type 0 with `actId` 1, the second type 1 with 2.
    const type = state.count++ % 2
    const first = type === LOTS ? { id: 0, values: [DRAWN] } : { id: another(), values: [] }
    state.events.push({ actId: state.count, type, starTime: now, step: 0, ...first })
    // Counted from now, so a long absence brings one visitor and not a whole row of them.
    state.next = now + PAUSE
  }
  return state.events
}
const visitor = (me: Me, id: number, type: number) =>
  visitors(me).find(({ actId, type: kind }) => actId === id && kind === type) ?? refuse('over')
const part = (me: Me, id: number) => {
  mine(me).events = mine(me).events.filter(({ actId }) => actId !== id)
}

export default answers({
  SMALL_GAME_INFO: keepTold('SMALL_GAME_INFO', (me) => {
    const events = visitors(me)
    return { answerGameDatas: events.filter(({ type }) => type === QUESTIONS), augruGameDatas: events.filter(({ type }) => type === LOTS) }
  }),
  ANSWER_GAME_OPER(me, actId, operation, choice) {
    const event = visitor(me, actId, QUESTIONS)
    if (operation === LEAVE) {
      settle(me, event)
      part(me, actId)
      return { type: 0, actId, answerGameData: event }
    }
    if (operation !== GO_ON || !(choice >= 0 && choice < CHOICES && Number.isInteger(choice))) refuse('unknown')
    if (event.step >= ASKED) refuse('taken')
    // Must be judged before `id` moves on to the next question.
    event.values.push(Number(choice === rightOf(event.id)))
    event.step++
    event.id = another(event)
    return { type: 1, actId, answerGameData: event }
  },
  ANSWER_GAME_REWARD(me, place, actId) {
    const event = visitor(me, actId, QUESTIONS)
    if (event.step < ASKED) refuse('early')
    // Places count from 1. A place without a gift is refused before the visitor is sent away, so
    // the player can choose again.
    me.give([prizesOf(event)[place - 1] ?? refuse('unknown')], SHOW.window)
    part(me, actId)
    return { actId }
  },
  AUGRU_GAME_OPER(me, actId, operation) {
    const event = visitor(me, actId, LOTS)
    // Leaving is how a lot is cashed in; it pays at once, without a letter.
    if (operation === LEAVE) {
      me.give(interactLot[event.id]?.reward ?? [], SHOW.window)
      part(me, actId)
      return { type: 0, actId, augruGameDatas: event }
    }
    if (operation !== GO_ON) refuse('unknown')
    const [left = 0] = event.values
    if (!left) refuse('soldOut')
    // Another draw costs one of the lots left and replaces the earlier result, which is then lost.
    event.values = [left - 1]
    event.id = pick(Object.values(interactLot), ({ weight }) => weight).id
    return { type: 1, actId, augruGameDatas: event }
  },
})
