import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { isThere, opponentOf } from '../../fights/opponents'
import type { board } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, claim, lines, type Me, onChange, ours, own, refuse, today } from '../../server/play'
import { type Player, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { rank, rankReward } from '../../tables/pvp/rank'

type Of = { player: Player }
type Entry = ReturnType<typeof board>[number] & { extend?: string }
interface Board {
  /** The best first. */
  list: () => Omit<Entry, 'playerHead' | 'team'>[]
  /** What the player has reached, as its targets count it. Left out: it has none. */
  scoreOf?: (of: Of) => number
  /** The same of an entry, where its score is another number. */
  reached?: (score: number) => number
}
const boards = new Map<string, Board>()
/** A leaderboard that anybody can look at, under its kind and its number there. Features add theirs. */
export const addBoard = (kind: number, sort: number, of: Board) => void boards.set(`${kind}/${sort}`, of)

const sortsOf = (kind: number) => rank[kind]?.sort ?? {}
const sortOf = (kind: number, sort: number) => sortsOf(kind)[sort]
const listOf = (kind: number, sort: number) =>
  (boards.get(`${kind}/${sort}`)?.list() ?? []).slice(0, sortOf(kind, sort)?.maxRank).map((entry) => ({
    ...entry,
    playerHead: entry.head,
    likeTimes: likesOf(kind, sort, entry.playerId),
    extend: entry.extend ?? `${entry.fashionId}-${entry.sex}`,
  }))

// ---- Likes

const BEST = 3
/** Kinds of boards that the steward looks after. */
const LIKED = [1, 2]
const THANKS = [{ id: 1, num: 2000 }]
/** How often somebody on a board has been liked. */
const likes = ours('likes', () => ({}) as Record<string, number>)
export const likesOf = (kind: number, sort: number, id: number) => likes()[`${kind}/${sort}/${id}`] ?? 0
const bestOf = (kind: number, sort: number) => (boards.get(`${kind}/${sort}`)?.list() ?? []).slice(0, BEST).map(({ playerId }) => playerId)
/** By board, whom the player has liked today, wherever they stand by now. */
const liked = today('liked', () => ({}) as Record<string, number[]>)
/** Which of the first three he has liked, a bit for each place, and how many there are whom he hasn't. */
const likeStateOf = (me: Me, kind: number, sort: number, best = bestOf(kind, sort)) => {
  const isLiked = best.map((id) => !!liked(me)[`${kind}/${sort}`]?.includes(id))
  return {
    likeState: isLiked.reduce((state, is, i) => state | (Number(is) << i), 0),
    remainLikeTimes: sortOf(kind, sort)?.praise ? isLiked.filter((is) => !is).length : 0,
  }
}
/** By board, whom the player was shown on its first places: he likes them, also if others stand there by now. */
const shown = own('likesShown', () => ({}) as Record<string, number[]>)
/** The same as `likeStateOf`, for a board that the player gets to see. */
export const showLikes = (me: Me, kind: number, sort: number) => {
  const best = bestOf(kind, sort)
  shown(me)[`${kind}/${sort}`] = best
  return likeStateOf(me, kind, sort, best)
}
const like = (me: Me, kind: number, sort: number, id = 0) => {
  const board = `${kind}/${sort}`
  const before = liked(me)[board] ?? []
  if (!id || !sortOf(kind, sort)?.praise || before.includes(id)) return false
  liked(me)[board] = [...before, id]
  likes()[`${board}/${id}`] = likesOf(kind, sort, id) + 1
  return true
}

// ---- Targets

interface Achiever {
  id: number
  time: number
}
const FIRST = 5
const same = (score: number) => score
const HOUR = 3600
const kinds = Object.keys(rank).flatMap((kind) =>
  Object.entries(sortsOf(Number(kind))).flatMap(([sort, { reward }]) => (reward ? { kind, sort, type: reward } : [])),
)
const boardOf = (type: number) => {
  const { kind, sort } = kinds.find((one) => one.type === type) ?? refuse('unknown')
  return boards.get(`${kind}/${sort}`)
}
const tasksOf = (type: number) => Object.entries(rankReward[type]?.taskId ?? {}).map(([id, row]) => ({ ...row, id: Number(id) }))
/** Those whom nobody plays have come as far as they will before anybody else was there. */
const pioneers = (type: number, need: number): Achiever[] => {
  const { list = () => [], reached = same }: Partial<Board> = boardOf(type) ?? {}
  return list()
    .filter(({ playerId, score }) => !world.players[playerId] && reached(score) >= need)
    .slice(0, FIRST)
    .map(({ playerId }, i) => ({ id: playerId, time: world.opened + ((need % 100) + i) * HOUR }))
}
/** By "type/target", in the order in which they came. */
const achievers = ours('targets', () => ({}) as Record<string, Achiever[]>)
const achieversOf = (type: number, id: number, need: number) => {
  achievers()[`${type}/${id}`] ??= pioneers(type, need)
  return achievers()[`${type}/${id}`]!.filter((one) => isThere(one.id))
}
const claimed = own('targetsClaimed', () => ({}) as Record<number, number[]>)
const told = (me: Me, type: number) => ({
  type,
  dataList: tasksOf(type).map(({ id: taksId, num }) => ({
    taksId,
    status: Number(!!claimed(me)[type]?.includes(taksId)),
    data: achieversOf(type, taksId, num).map(({ id: playerId, time }) => {
      const { playerName, head, vip } = opponentOf(playerId)
      return { playerId, playerName, head, vip, time }
    }),
  })),
})
/** How far the player had come when it was looked at last, by kind of target. */
const seen = own('targetsSeen', () => ({}) as Record<number, number>)
onChange.push((me) => {
  for (const { type } of kinds) {
    const { scoreOf, reached = same }: Partial<Board> = boardOf(type) ?? {}
    const now = scoreOf ? reached(scoreOf(me)) : 0
    const before = seen(me)[type] ?? 0
    if (now <= before) continue
    seen(me)[type] = now
    const met = tasksOf(type).filter(({ num }) => before < num && num <= now)
    const opened = met.filter(({ id, num }) => {
      const there = achieversOf(type, id, num)
      if (there.length < FIRST && !there.some((one) => one.id === me.player.id))
        achievers()[`${type}/${id}`] = [...there, { id: me.player.id, time: clock.second() }]
      return !there.length
    })
    if (opened.length) for (const id of lines.keys()) me.to(id).pushAfter('RANKTASK_INFO', told(me.to(id), type))
  }
})

/** The player likes one of the first three, and is thanked for it. */
export const praise = (me: Me, kind: number, sort: number, id?: number) => {
  if (!like(me, kind, sort, id)) refuse('taken')
  me.give(THANKS, SHOW.float)
}

export default answers(PC.RANK_ID, {
  RANK_GET_MAIN_LIST: (me, mainType) => ({
    mainType,
    list: Object.keys(sortsOf(mainType)).map((sort) => ({ ...listOf(mainType, Number(sort))[0], rank: Number(sort) })),
    remainLikeTimes: Object.keys(sortsOf(mainType)).reduce((sum, sort) => sum + likeStateOf(me, mainType, Number(sort)).remainLikeTimes, 0),
  }),
  RANK_GET_SPECIFIC_LIST: (me, mainType, sort) => ({ mainType, sort, list: listOf(mainType, sort), ...showLikes(me, mainType, sort) }),
  RANK_TOP_THREE_LIKE(me, mainType, sort, rank) {
    const best = shown(me)[`${mainType}/${sort}`] ?? bestOf(mainType, sort)
    praise(me, mainType, sort, best[rank - 1])
    return { mainType, sort, rank, ...likeStateOf(me, mainType, sort, best) }
  },
  RANK_ALL_LIKE(me) {
    const thanked = LIKED.flatMap((kind) =>
      Object.keys(sortsOf(kind)).flatMap((sort) => bestOf(kind, Number(sort)).filter((id) => like(me, kind, Number(sort), id))),
    )
    return { totalReward: me.give(thanked.flatMap(() => THANKS)) }
  },
  RANKTASK_INFO: told,
  RANKTASK_RECEIVE(me, type, ids) {
    const tasks = tasksOf(type).filter(({ id }) => ids.includes(id))
    if (!ids.length || tasks.length !== ids.length) refuse('unknown')
    claimed(me)[type] ??= []
    for (const { id, num } of tasks) {
      if (!achieversOf(type, id, num).length) refuse('early')
      claim(claimed(me)[type]!, id)
    }
    me.give(heaped(tasks.flatMap(({ rankingReward }) => rankingReward)), SHOW.window)
    return { type, taksId: [...ids] }
  },
})
