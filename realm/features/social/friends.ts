/*
 * Keeps a circle of friends, applicants, blocked ids and gifts for players and strangers alike,
 * and answers the requests that change it. Everything reads circles through `circleOf`, which
 * first brings them up to date, and changes are made on the object it returns. A friendship is
 * stored twice, once in each circle, so whatever makes, ends or warms one writes both sides. A
 * gift goes from the sender's `given` to the receiver's `waiting` and, once taken, to his
 * `collected`. Strangers accept by timer, and their gifts are worked out instead of stored.
 */
import { PC } from '#state/function-ids'
import { isThere } from '../../fights/opponents'
import { faceWith, logoutTime } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, lines, type Me, ours, passing, refuse, tell, turn } from '../../server/play'
import { awaySince, strangerOf, strangers } from '../../server/strangers'
import { switches } from '../../server/switches'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { most } from '../../tables/parameter'

const MOST_APPLICANTS = 50
const MOST_FOUND = 30
const MOST_RECOMMENDED = 8
const POINTS = { id: 17, num: 10 }
const WAITS = 1
const COLLECTED = 2
/** So long a stranger thinks, in milliseconds. */
const THOUGHT = 1500

/** What ties a player to others. Kept apart from his own record: one request touches those of many. */
interface Circle {
  /**
   * Newest first. `favor` is the same number in both circles of a pair.
   */
  friends: { id: number; favor: number }[]
  /** Who asks to become a friend. */
  applicants: number[]
  black: number[]
  /** Whose gifts wait, once for each. */
  waiting: number[]
  /** Of one day. */
  day: number
  given: number[]
  /**
   * Has an id once for each gift taken, so its length is what counts against the daily limit.
   */
  collected: number[]
}
const [FIRST_FRIENDS, FIRST_APPLICANTS] = [
  [20, 23, 24],
  [25, 26],
].map((all) => all.map((i) => strangers[i]!.playerId)) as [number[], number[]]
/** Nobody begins alone: some know him from home, others have heard of him. */
const begin = (): Circle => ({
  friends: FIRST_FRIENDS.map((id) => ({ id, favor: 0 })),
  applicants: [...FIRST_APPLICANTS],
  black: [],
  waiting: [],
  day: 0,
  given: [],
  collected: [],
})
/**
 * Creates the circle on first use and tidies it on every call. Lists may be replaced here or by
 * `without`, so read them from the circle again after a change instead of holding on to an old
 * array.
 */
const circleOf = (id: number) => {
  const circle = ours(`friends/${id}`, begin)()
  const day = clock.day()
  // `waiting` is left out on purpose: gifts not yet taken outlive midnight, only the daily lists
  // start again.
  if (circle.day !== day) Object.assign(circle, { day, given: [], collected: [] })
  // Players end their roles.
  if (!circle.friends.every((friend) => isThere(friend.id))) circle.friends = circle.friends.filter((friend) => isThere(friend.id))
  for (const key of ['applicants', 'black', 'waiting'] as const) if (!circle[key].every(isThere)) circle[key] = circle[key].filter(isThere)
  return circle
}
const without = (ids: number[], gone: number) => ids.filter((id) => id !== gone)
const tieOf = (id: number, other: number) => circleOf(id).friends.find((friend) => friend.id === other)
export const areFriends = (id: number, other: number) => !!tieOf(id, other)
export const friendsOf = (id: number) => circleOf(id).friends.map((friend) => friend.id)
/** Nothing that the other says or gives reaches him. */
export const blocks = (id: number, other: number) => circleOf(id).black.includes(other)

/**
 * The order matters. If two gifts of a friend wait and the limit lets only one through, he is in
 * both lists, and must still show as waiting.
 */
const receiveState = ({ waiting, collected }: Circle, id: number) => {
  if (waiting.includes(id)) return WAITS
  if (collected.includes(id)) return COLLECTED
  return strangerOf(id) && !awaySince(id) ? WAITS : 0 // strangers who are here give every day
}
/** Another player, as this one sees him. */
const seen = (id: number) => ({ ...faceWith(id), logoutTime: logoutTime(id) })
const friendOf = (id: number, other: number) => {
  const circle = circleOf(id)
  const favorValue = tieOf(id, other)?.favor ?? 0
  return { ...seen(other), favorValue, sendState: Number(circle.given.includes(other)), receiveState: receiveState(circle, other) }
}
/**
 * `id` is the one who hears, `other` the one he hears about.
 */
const tellOf = (id: number, other: number) => {
  if (lines.has(id)) tell(id, 'FRIEND_NOTICE', { friendInfos: [friendOf(id, other)] })
}
/** His friends see at once that he is here or has gone, and has another name or head. */
export const showAnew = (id: number) => {
  for (const friend of friendsOf(id)) tellOf(friend, id)
}
passing.push(showAnew)
const applicantsOf = (id: number) => ({ friendInfos: circleOf(id).applicants.map(seen) })
const tellApplicants = (id: number) => {
  if (lines.has(id)) tell(id, 'FRIEND_APPLY_LIST', applicantsOf(id))
}
const isFull = (id: number) => circleOf(id).friends.length >= most.friends
/**
 * Checks neither for room nor for an existing tie, so callers must do that first, or a friend
 * would be listed twice. Applications in both directions are settled.
 */
const unite = (one: number, other: number) => {
  for (const [id, friend] of [
    [one, other],
    [other, one],
  ] as const) {
    const circle = circleOf(id)
    circle.friends.unshift({ id: friend, favor: 0 })
    circle.applicants = without(circle.applicants, friend)
  }
  tellOf(one, other)
  tellOf(other, one)
}
/** A stranger who is here says yes after a moment. */
const consider = ({ player }: Me, stranger: number) =>
  switches.after(THOUGHT, () =>
    turn(player, () => {
      // Asked again because the moment of thought leaves time to withdraw, to become friends
      // another way or to fill the list.
      if (circleOf(stranger).applicants.includes(player.id) && !areFriends(player.id, stranger) && !isFull(player.id))
        unite(stranger, player.id)
      return undefined
    }),
  )
/**
 * Being friends already, having asked before and being blocked all end quietly, so the one who
 * asks can't tell them apart from success.
 */
const apply = (me: Me, id: number) => {
  const own = me.player.id
  if (id === own || !(world.players[id] || strangerOf(id))) refuse('unknown')
  if (areFriends(own, id)) return
  if (isFull(own)) refuse('full')
  const { applicants } = circleOf(id)
  // If the other's list is full, this goes on as an ordinary application and waits there.
  if (circleOf(own).applicants.includes(id) && !isFull(id)) {
    unite(own, id) // both want it
    return tellApplicants(own)
  }
  if (applicants.includes(own) || blocks(id, own)) return
  if (applicants.length >= MOST_APPLICANTS) refuse('full')
  applicants.push(own)
  if (strangerOf(id)) awaySince(id) || consider(me, id)
  else tellApplicants(id)
}
/** Strangers, and players of the same server, with whether he has asked them already. */
const others = ({ player }: Me, fits: (id: number, name: string) => boolean) =>
  [...Object.values(world.players).filter(({ server, registered }) => server === player.server && registered), ...strangers]
    .map((one) => ('playerId' in one ? { id: one.playerId, name: one.playerName } : one))
    .filter(({ id, name }) => fits(id, name))
    .map(({ id }) => id)
/**
 * Here `sendState` tells whether he has applied to them; in `friendOf` it tells whether today's
 * gift has gone out.
 */
const found = ({ player }: Me, ids: number[]) => ({
  friendInfos: ids.map((id) => ({ ...seen(id), sendState: Number(circleOf(id).applicants.includes(player.id)) })),
})

export default answers(PC.FRIEND_ID, {
  FRIEND_LIST({ player: { id } }) {
    const { friends, black, collected } = circleOf(id)
    return { friendInfos: friends.map((friend) => friendOf(id, friend.id)), blackInfos: black.map(seen), giftNum: collected.length }
  },
  FRIEND_APPLY_LIST: ({ player }) => applicantsOf(player.id),
  FRIEND_APPLY(me, ids) {
    for (const id of ids) apply(me, id)
    return {}
  },
  /** Those for whom there is no room stay. */
  FRIEND_DO_APPLY({ player: { id: own } }, decision, ids) {
    // Ids that never applied drop out here. It is a copy, so `unite` can replace the applicants
    // during the loop below.
    const chosen = circleOf(own).applicants.filter((id) => ids.includes(id))
    const accepted = chosen.filter((id) => {
      // Room is counted anew for each one, since every acceptance uses a place. With one place
      // left and three chosen, the first gets in and two remain applicants.
      if (decision && (isFull(own) || isFull(id))) return false
      if (decision) unite(own, id)
      else circleOf(own).applicants = without(circleOf(own).applicants, id)
      // Means dealt with, so whoever was turned down counts too.
      return true
    })
    if (chosen.length && !accepted.length) refuse('full')
    tellApplicants(own)
    return {}
  },
  FRIEND_DELETE({ player: { id: own } }, ids) {
    const gone = ids.filter((id) => areFriends(own, id))
    for (const id of gone)
      for (const [one, other] of [
        [own, id],
        [id, own],
      ] as const) {
        // `given` and `collected` stay as they are: parting and making friends again on the same
        // day allows no second gift.
        const circle = circleOf(one)
        circle.friends = circle.friends.filter((friend) => friend.id !== other)
        circle.waiting = without(circle.waiting, other)
        tell(one, 'FRIEND_NOTICE', { gone: [other] })
      }
    return {}
  },
  FRIEND_SEND_POINT({ player: { id: own } }, ids) {
    const { friends, given } = circleOf(own)
    // Going through the friends and not through `ids` makes a repeated id count once.
    const to = friends.filter(({ id }) => ids.includes(id) && !given.includes(id))
    for (const friend of to) {
      given.push(friend.id)
      friend.favor++
      const back = tieOf(friend.id, own)
      if (back) back.favor = friend.favor
      // Comes after `given` and `favor` have changed, so the sender sees the same result, whether
      // or not the gift arrives.
      if (strangerOf(friend.id) || blocks(friend.id, own)) continue
      circleOf(friend.id).waiting.push(own)
      tellOf(friend.id, own)
    }
    return { playerIds: to.map(({ id }) => id), favorValues: to.map(({ favor }) => favor) }
  },
  FRIEND_GET_POINT(me, ids) {
    const circle = circleOf(me.player.id)
    const waiting = circle.friends
      .filter(({ id }) => ids.includes(id) && receiveState(circle, id) === WAITS)
      .flatMap((friend) => Array.from({ length: Math.max(1, circle.waiting.filter((id) => id === friend.id).length) }, () => friend))
    // The lower bound matters because `slice` would count a negative end from the back. With a
    // limit of 20 and 18 collected, two of five gifts are taken and three go on waiting.
    const from = waiting.slice(0, Math.max(0, most.gifts - circle.collected.length))
    if (waiting.length && !from.length) refuse('full')
    for (const { id } of from) {
      // Removes a single copy, where `without` would throw away the gifts of other days as well.
      if (circle.waiting.includes(id)) circle.waiting.splice(circle.waiting.indexOf(id), 1)
      circle.collected.push(id)
    }
    if (from.length) me.give([{ ...POINTS, num: POINTS.num * from.length }], SHOW.float)
    const [playerIds, favorValues] = [from.map(({ id }) => id), from.map(({ favor }) => favor)]
    return { playerIds, favorValues, giftNum: circle.collected.length }
  },
  FRIEND_BLACK({ player: { id: own } }, on, id) {
    const circle = circleOf(own)
    if (id === own) refuse('unknown')
    seen(id) // nobody is kept away who doesn't exist
    // Only a new name needs room. Blocking somebody again just moves him to the end.
    if (on && !circle.black.includes(id) && circle.black.length >= most.blocked) refuse('full')
    circle.black = [...without(circle.black, id), ...(on ? [id] : [])]
    // Open applications between the two are dropped both ways, but an existing friendship stays.
    if (on)
      for (const [host, guest] of [
        [own, id],
        [id, own],
      ] as const) {
        if (!circleOf(host).applicants.includes(guest)) continue
        circleOf(host).applicants = without(circleOf(host).applicants, guest)
        tellApplicants(host)
      }
    return { blackInfos: circle.black.map(seen) }
  },
  // A blank name must find nobody, since every name includes the empty text.
  FRIEND_SERACH_TWO: (me, name) => found(me, name.trim() ? others(me, (_, other) => other.includes(name.trim())).slice(0, MOST_FOUND) : []),
  FRIEND_RECOMMEND(me) {
    const { id: own } = me.player
    const known = new Set([own, ...friendsOf(own), ...circleOf(own).black])
    const rankOf = (id: number) => (logoutTime(id) > 0 ? 2 : Number(!world.players[id])) // players who are here come first
    // The random part is below 1, so it shuffles within a rank and never across: 0.9 for a player
    // who is here still comes before 1.0 for a stranger.
    const fresh = others(me, (id) => !known.has(id)).map((id) => ({ id, order: Math.random() + rankOf(id) }))
    return found(
      me,
      fresh
        .sort((a, b) => a.order - b.order)
        .slice(0, MOST_RECOMMENDED)
        .map(({ id }) => id),
    )
  },
})
