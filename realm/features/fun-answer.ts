/*
 * Runs a quiz in which one player faces strangers played by the server, and whoever answers
 * wrongly drops out. A match goes from gathering to a question, its settling and the next
 * question, each step starting a timer for the one after it and telling the client its status.
 * Matches live in memory by player id; only the best result and the rewards taken are stored, per
 * run of the event. Every way out passes through the same removal, which also stops the timer.
 */
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { looks } from '../server/boards'
import { answers, claim, type Me, refuse, tell, turn } from '../server/play'
import { strangers } from '../server/strangers'
import { world } from '../server/world'
import { SHOW } from '../tables/factors'
import { fighter } from '../tables/fighter'
import { funAnswersLib, funAnswersTask, isTrue, PLAYERS, SECONDS } from '../tables/funAnswers'
import { duringEvent, eventOf, isRunning } from './activity-control'

const FUNC = PC.FUN_ANSWER
const [FOUND, COMPLETE, OPEN, SETTLED, OVER] = [1, 2, 21, 23, 3]
const QUESTIONS = 10
/** Until the next players have come, until the first question, and while a settled one is shown. */
const [COME, READY, REST] = [700, 3500, 4500]
/** How often strangers are right. */
const [LEAST, MOST] = [0.7, 0.95]

const mine = duringEvent(FUNC)('funAnswer', () => ({ best: 0, taken: [] as number[] }))

type Player = Reply<'FUN_ANSWER_STATUS_MSG'>['player'][number]
interface Match {
  player: Player[]
  /** How many questions are finished. */
  topicNum: number
  questions: number[]
  isOpen: boolean
  timer?: NodeJS.Timeout
}
/** By player. A match lives no longer than the realm does. */
const matches = new Map<number, Match>()

const shuffled = <T>(all: readonly T[]) =>
  all
    .map((one) => [Math.random(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one)
const chance = (share: number) => Number(Math.random() < share)

/**
 * Past the last question there is no topic any more, and 0 is sent.
 */
const report = (id: number, match: Match, status: number) =>
  tell(id, 'FUN_ANSWER_STATUS_MSG', {
    status,
    topicNum: match.topicNum,
    topicId: match.questions[match.topicNum] ?? 0,
    player: match.player,
  })
/**
 * A match has one timer at a time, kept so that it can be stopped. It is unreferenced, or an open
 * match would hold up the end of the process.
 */
const later = (match: Match, ms: number, run: () => void) => {
  match.timer = setTimeout(run, ms).unref()
}
/**
 * Hands the match out only once. Whoever comes second gets nothing, so a result isn't counted
 * twice.
 */
const end = (id: number) => {
  const match = matches.get(id)
  if (!match) return
  clearTimeout(match.timer)
  matches.delete(id)
  return match
}
/**
 * A match can outlast the event; its result is then dropped, as there is no run to store it in.
 */
const keepBest = (me: Me, { topicNum }: Match) => {
  if (isRunning(FUNC)) mine(me).best = Math.max(mine(me).best, topicNum)
}
/**
 * Called from timers, outside any request, so it needs a turn of its own to change the player.
 */
const finish = (id: number) => {
  const match = end(id)
  if (match)
    turn(world.players[id]!, (me) => {
      keepBest(me, match)
      return undefined
    })
}

const gather = (id: number, match: Match, others: Player[]) => {
  // One to three come at a time and leave the waiting list, which is shared by the calls that
  // follow: a random 0.5 gives 1 + 1 = 2.
  const come = others.splice(0, 1 + Math.floor(3 * Math.random()))
  match.player.push(...come)
  const isComplete = !others.length
  report(id, match, isComplete ? COMPLETE : FOUND)
  later(match, isComplete ? READY : COME, () => (isComplete ? open(id, match) : gather(id, match, others)))
}
const open = (id: number, match: Match) => {
  match.isOpen = true
  report(id, match, OPEN)
  later(match, 1000 * SECONDS, () => settle(id, match))
}
const settle = (id: number, match: Match) => {
  match.isOpen = false
  const right = Number(isTrue(match.questions[match.topicNum]!))
  for (const one of match.player) {
    // Each stranger's skill is drawn anew for each question, between 0.7 and 0.95. The player's
    // own answer stays as he last chose it, also from an earlier question if he chose nothing now.
    if (one.playerId !== id) one.answer = chance(LEAST + (MOST - LEAST) * Math.random()) ? right : 1 - right
    one.quit = Number(one.answer !== right)
  }
  // Sent before the losers are removed, so the client can still show who drops out.
  report(id, match, SETTLED)
  match.player = match.player.filter(({ quit }) => !quit)
  // Leaves before the question is counted: whoever fails at the fourth has a result of 3.
  if (!match.player.some(({ playerId }) => playerId === id)) return finish(id)
  match.topicNum++
  later(match, REST, () => {
    if (match.topicNum < QUESTIONS) return open(id, match)
    report(id, match, OVER)
    finish(id)
  })
}

export default answers({
  FUN_ANSWER_GET_INFO(me) {
    if (!isRunning(FUNC)) return { id: 0 }
    const { best, taken } = mine(me)
    return { id: eventOf(FUNC).mainId, answersNum: best, rewardIds: taken }
  },
  FUN_ANSWER_MATE(me) {
    eventOf(FUNC)
    const { id } = me.player
    // Without this, the timer of an earlier match would go on and later end the new one, as both
    // are kept under the same id. The earlier result isn't counted.
    end(id)
    const { fashionId } = looks.lord(me)
    const own = { playerId: id, answer: 1, quit: 0, fashionInfo: `${fashionId}-${me.player.sex}` }
    const guises = shuffled(Object.values(fighter))
    // Takes one fewer than the number of players, since he fills the remaining place himself.
    const others = shuffled(strangers)
      .slice(1 - PLAYERS)
      .map(({ playerId }, i) => ({ playerId, answer: i % 2, quit: 0, fashionInfo: guises[i % guises.length]!.modelId }))
    const match: Match = {
      player: [own],
      topicNum: 0,
      questions: shuffled(Object.keys(funAnswersLib).map(Number)).slice(-QUESTIONS),
      isOpen: false,
    }
    matches.set(id, match)
    later(match, COME, () => gather(id, match, others))
    return {}
  },
  FUN_ANSWER_SELECT(me, answer) {
    const match = matches.get(me.player.id)
    const own = match?.player.find(({ playerId }) => playerId === me.player.id)
    // Answers count only while a question is open, not during gathering or while the solution is
    // shown.
    if (!match?.isOpen || !own) refuse('late')
    if (answer !== 0 && answer !== 1) refuse('unknown')
    own.answer = answer
    return { answer }
  },
  FUN_ANSWER_QUIT(me) {
    const match = end(me.player.id)
    // Leaving early keeps the questions already finished.
    if (match) keepBest(me, match)
    return {}
  },
  FUN_ANSWER_RECEIVE_AWARD(me, id) {
    const { need, reward } = funAnswersTask[eventOf(FUNC).mainId]!.subId[id] ?? refuse('unknown')
    // Measured by the best match of this run, not the latest, so a poor one later takes nothing
    // away.
    if (mine(me).best < need) refuse('early')
    claim(mine(me).taken, id)
    me.give(reward, SHOW.window)
    return { id }
  },
})
