import type { Item } from '#state/items'
import { board } from '../../server/boards'
import { type Me, onChange, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { activityControl } from '../../tables/activityControl'
import { post } from '../social/mail'
import { eventOf, isRunning } from './activity-control'

interface Places {
  ranking: { min: number; max: number }[]
  /** Nobody takes such a place with fewer points. */
  need: number
  reward: Item[]
}
interface Ranked {
  /** The best first. */
  placesOf: (round: number) => Places[]
  /** What the best of those whom nobody plays has, or each of them. */
  most: Parameters<typeof board>[1]
  /** What it is called in the letter. */
  title: string
  /** What counts, where nobody adds it: it is looked at after each change, and stays as it was at the end. */
  scoreOf?: (of: { player: Player }) => number
}
/** Players are ranked by what they reach in a round: a week, an event. When it is over, their places bring rewards by mail. 0: none runs. */
export const rounds = (name: string, now: () => number, { placesOf, most, title, scoreOf }: Ranked) => {
  /** By round: its ranking outlasts it. */
  const points = own(name, () => ({}) as Record<number, number>)
  const paid = own(`${name}Paid`, () => [] as number[])
  const ranking = (round: number) => {
    const places = placesOf(round)
    let last = 0
    return board((of) => points(of)[round] ?? 0, most).flatMap((entry) => {
      const found = places.find(({ ranking: [row], need }) => row!.max > last && need <= entry.score)
      if (!found) return []
      last = Math.max(last + 1, found.ranking[0]!.min)
      return [{ ...entry, rank: last, reward: found.reward }]
    })
  }
  onChange.push((me) => {
    const score = now() && scoreOf ? scoreOf(me) : 0
    if (score && score !== points(me)[now()]) points(me)[now()] = score
    for (const round of Object.keys(points(me)).map(Number)) {
      if (round === now() || paid(me).includes(round)) continue
      paid(me).push(round)
      const { rank, reward } = ranking(round).find(({ playerId }) => playerId === me.player.id) ?? {}
      if (reward) post(me, `${title}奖励`, `恭喜主公在${title}中位列第${rank}名，特奉上奖励，望主公笑纳。`, ...reward)
    }
  })
  return {
    pointsOf: (of: { player: Player }, round = now()) => points(of)[round] ?? 0,
    add(me: Me, num: number) {
      points(me)[now() || refuse('over')] = (points(me)[now()] ?? 0) + num
    },
    ranking: () => ranking(now() || refuse('over')),
  }
}
/** The same for an event, whose places stand under the row of its own table. */
export const contest = (name: string, func: number, { placesOf, ...more }: Ranked) =>
  rounds(name, () => (isRunning(func) ? eventOf(func).activityId : 0), {
    ...more,
    placesOf: (activity) => placesOf(activityControl[activity]!.mainId),
  })

export default {}
