/*
 * Runs quiz matches in which players and strangers answer together until they are wrong or all
 * questions are done. A request to play joins a match that still waits for strangers, or starts
 * one; from there timers carry it through gather, open and settle, back to open for the next
 * question. Matches live in memory, with each player's id pointing to the match he is in, and that
 * entry decides who is still told anything. What lasts is the best result and the awards taken,
 * kept per run of the event.
 */
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { looks } from '../../server/boards'
import { answers, claim, type Me, refuse, tell, turn } from '../../server/play'
import { strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { funAnswersLib, funAnswersTask, isTrue, PLAYERS, SECONDS } from '../../tables/events/funAnswers'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, isRunning, mailLeft } from './activity-control'

const FUNC = PC.FUN_ANSWER
/**
 * This and the next four are the statuses sent to the client: strangers arriving, stage full,
 * question open, question settled, match over.
 */
const FOUND = 1
const COMPLETE = 2
const OPEN = 21
const SETTLED = 23
const OVER = 3
const QUESTIONS = 10
/** Until the next players have come, until the first question, and while a settled one is shown. */
const COME = 700
const READY = 3500
const REST = 4500
/** How often strangers are right. */
const LEAST = 0.7
const MOST = 0.95

const begin = () => ({ best: 0, taken: [] as number[] })
const mine = duringEvent(FUNC)('funAnswer', begin)
// Mails the awards whose need his best result reached and which he didn't take.
mailLeft<ReturnType<typeof begin>>(FUNC, 'funAnswer', ({ best, taken }, row) =>
  untaken(funAnswersTask[row]!.subId, taken, ({ need, reward }) => need <= best && reward),
)

type Player = Reply<'FUN_ANSWER_STATUS_MSG'>['player'][number]
interface Match {
  player: Player[]
  /** Strangers who are still to come; until they have, players join. */
  others: Player[]
  /** How many questions are finished. */
  topicNum: number
  questions: number[]
  isOpen: boolean
  timer?: NodeJS.Timeout
}
/** By player. A match lives no longer than the realm does. */
const matches = new Map<number, Match>()

/**
 * Gives each element a random key and sorts by it; the list passed in stays as it was.
 */
const shuffled = <T>(all: readonly T[]) =>
  all
    .map((one) => [Math.random(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one)
/**
 * A number and not a boolean: 1 with the given probability, otherwise 0.
 */
const chance = (share: number) => Number(Math.random() < share)

/** Those of a match whom somebody plays, as long as they are in it. */
const playersOf = (match: Match) => match.player.map(({ playerId }) => playerId).filter((id) => matches.get(id) === match)
const report = (match: Match, status: number) => {
  const { topicNum, questions, player } = match
  // After the tenth question topicNum is 10, past the end of the list, and topicId goes out as 0.
  for (const id of playersOf(match)) tell(id, 'FUN_ANSWER_STATUS_MSG', { status, topicNum, topicId: questions[topicNum] ?? 0, player })
}
const later = (match: Match, ms: number, run: () => void) => {
  // A match has one step pending at a time, and this is the handle to cancel it. With unref a
  // running match doesn't keep the process alive.
  match.timer = setTimeout(run, ms).unref()
}
const leave = (id: number) => {
  const match = matches.get(id)
  if (!match) return
  matches.delete(id)
  match.player = match.player.filter(({ playerId }) => playerId !== id)
  // With no player left the pending step is cancelled, so strangers don't play on among
  // themselves.
  if (!playersOf(match).length) clearTimeout(match.timer)
  return match
}
const keepBest = (me: Me, { topicNum }: Match) => {
  // A match may outlast the event; then there is no run to note the result in.
  if (isRunning(FUNC)) mine(me).best = Math.max(mine(me).best, topicNum)
}
const finish = (id: number) => {
  const match = leave(id)
  const player = world.players[id] // he may have ended his role meanwhile
  // Called from timers, outside of any request, so it needs a turn of its own to change the
  // player.
  if (match && player)
    turn(player, (me) => {
      keepBest(me, match)
      return undefined
    })
}

const gather = (match: Match) => {
  // One to three strangers come at a time; splice takes fewer when fewer are left.
  match.player.push(...match.others.splice(0, 1 + Math.floor(3 * Math.random())))
  const isComplete = !match.others.length
  report(match, isComplete ? COMPLETE : FOUND)
  later(match, isComplete ? READY : COME, () => (isComplete ? open(match) : gather(match)))
}
const open = (match: Match) => {
  match.isOpen = true
  report(match, OPEN)
  later(match, 1000 * SECONDS, () => settle(match))
}
const settle = (match: Match) => {
  // Closed first, so an answer that arrives from now on is late.
  match.isOpen = false
  const right = Number(isTrue(match.questions[match.topicNum]!))
  const played = playersOf(match)
  for (const one of match.player) {
    // Strangers answer only now, each right with a chance drawn anew between 0.7 and 0.95. A
    // player is judged by the answer he stands on, which is his last one, or 1 if he never sent
    // any.
    if (!played.includes(one.playerId)) one.answer = chance(LEAST + (MOST - LEAST) * Math.random()) ? right : 1 - right
    one.quit = Number(one.answer !== right)
  }
  // Sent while the losers are still in the match, so that they learn the outcome too.
  report(match, SETTLED)
  const left = match.player.filter(({ quit }) => !quit)
  // The losers leave before topicNum goes up, so whoever fails at the fifth question, number 4, is
  // credited with four.
  for (const id of played) if (!left.some(({ playerId }) => playerId === id)) finish(id)
  match.player = left
  // Without this the rest would be timed for a stage of strangers only.
  if (!playersOf(match).length) return
  match.topicNum++
  later(match, REST, () => {
    // topicNum has already gone up: at 9 the last question follows, at 10 the match is over and
    // those left are credited with ten.
    if (match.topicNum < QUESTIONS) return open(match)
    report(match, OVER)
    for (const id of playersOf(match)) finish(id)
  })
}
const newMatch = (): Match => {
  const guises = shuffled(Object.values(fighter))
  // A few strangers chosen at random fill the whole stage; each player who joins replaces one of
  // them. The remainder lets looks repeat if there are fewer of them than strangers.
  const others = shuffled(strangers)
    .slice(-PLAYERS)
    .map(({ playerId }, i) => ({ playerId, answer: i % 2, quit: 0, fashionInfo: guises[i % guises.length]!.modelId }))
  const questions = shuffled(Object.keys(funAnswersLib).map(Number)).slice(-QUESTIONS)
  const match: Match = { player: [], others, topicNum: 0, questions, isOpen: false }
  later(match, COME, () => gather(match))
  return match
}

export default answers(PC.FUN_ANSWER, {
  FUN_ANSWER_GET_INFO(me) {
    if (!isRunning(FUNC)) return { id: 0 }
    const { best, taken } = mine(me)
    return { id: eventOf(FUNC).mainId, answersNum: best, rewardIds: taken }
  },
  FUN_ANSWER_MATE(me) {
    eventOf(FUNC)
    const { id } = me.player
    // Nobody is in two matches: a second request gives up the first match.
    leave(id)
    // Any match still waiting for strangers will do, which is how players who ask at about the
    // same time meet.
    const match = [...matches.values()].find(({ others }) => others.length) ?? newMatch()
    const { fashionId } = looks.lord(me)
    match.player.push({ playerId: id, answer: 1, quit: 0, fashionInfo: `${fashionId}-${me.player.sex}` })
    // Makes room for him, so that the stage ends up with PLAYERS on it. If that was the last
    // stranger to come, the next gather adds nobody and reports it full.
    match.others.pop()
    matches.set(id, match)
    return {}
  },
  FUN_ANSWER_SELECT(me, answer) {
    const match = matches.get(me.player.id)
    const own = match?.player.find(({ playerId }) => playerId === me.player.id)
    // Refuses whoever is in no match, has dropped out, or answers between questions. Until the
    // question is settled he may change his answer.
    if (!match?.isOpen || !own) refuse('late')
    if (answer !== 0 && answer !== 1) refuse('unknown')
    own.answer = answer
    return { answer }
  },
  FUN_ANSWER_QUIT(me) {
    const match = leave(me.player.id)
    // Leaving early still counts the questions finished so far.
    if (match) keepBest(me, match)
    return {}
  },
  FUN_ANSWER_RECEIVE_AWARD(me, id) {
    const { need, reward } = funAnswersTask[eventOf(FUNC).mainId]!.subId[id] ?? refuse('unknown')
    if (mine(me).best < need) refuse('early')
    claim(mine(me).taken, id)
    me.give(reward, SHOW.window)
    return { id }
  },
})
