/*
 * Lets a legion member make one wish a day for the pieces of a hero he has owned, and lets others
 * bless it so that it yields more. A player's wish is kept with him, and settle brings it up to
 * date: it counts the strangers who have come by and closes a day that is over, so it has to run
 * before a wish is made or collected. Wishes of strangers are worked out afresh from their id and
 * the day, with the blessings of players on top. What each giver has blessed is scored per week in
 * the legion and makes the ranking.
 */
import { THANKS } from '#features/legion/pavilion/rules'
import { rng } from '../../art/random'
import { faceWith } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, type Me, onChange, own, refuse } from '../../server/play'
import { type Player, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { LAMP, SERVICE } from '../../tables/legion/legion'
import { FULL, juxianPavilion } from '../../tables/legion/legionPavilion'
import { COUNT } from '../../tables/task'
import { everOwned } from '../heroes/heroes'
import { post } from '../social/mail'
import { busy, keepMembersTold, type Legion, legionOf, type Member, ofLegion, placeOf, present, serve } from './legions'

const FUNC = 580

/** How far a blessing brings a wish, and what it brings whoever gives it. */
const STEP = 10
const REWARD = [
  { id: THANKS, num: 10 },
  { id: SERVICE, num: 20 },
]
/**
 * Points handed to serve, which adds them to the legion's funds and to the giver's own totals.
 */
const SERVES = 20
/** Strangers pass by one after the other, every so many seconds. */
const PACE = 90
const MOST_RECORDS = 50

const rows = Object.values(juxianPavilion)
/** His wish of the day. `seen`: how many strangers have come by. */
const wish = own('wish', () => ({ day: 0, id: 0, schedule: 0, date: 0, since: 0, seen: 0, records: [] as string[] }))
/**
 * Points by player id. They lie in the legion, not with the player, and begin anew with the week.
 */
const scores = ofLegion('blessings', () => ({}) as Record<number, number>, clock.week)
/** What players have added to the wishes of strangers. */
const added = ofLegion('blessed', () => ({}) as Record<number, number>, clock.day)

type Of = { player: Player }
const bless = (of: Of, name: string, second: number) => {
  const now = wish(of)
  now.schedule = Math.min(FULL, now.schedule + STEP)
  now.date = second
  now.records.unshift(`${second}_${name}`)
  // Math.min is needed because setting a greater length would fill a short list with holes.
  now.records.length = Math.min(now.records.length, MOST_RECORDS)
}
/**
 * The share of the pieces that matches the progress, rounded down but at least one: of 30 pieces,
 * half of FULL brings 15.
 */
const piecesOf = ({ id, schedule }: { id: number; schedule: number }) => {
  const { item, pieces } = juxianPavilion[id]!
  return [{ id: item, num: Math.max(1, Math.floor((pieces * schedule) / FULL)) }]
}
/** Strangers have come by since; and with the day a wish ends, whose pieces then come by mail. */
const settle = (me: Me, legion?: Legion) => {
  const now = wish(me)
  // Strangers count only up to the end of the wish's own day, however late the player comes back.
  const midnight = clock.startOf(now.day + 1)
  if (now.id) {
    // Counts from the making of the wish, while `seen` says how many of these are already in. With
    // 450 seconds gone and 2 seen, passed is 5, so the third to fifth stranger bless now, stamped
    // 270, 360 and 450 seconds after the start.
    const passed = Math.floor((Math.min(clock.second(), midnight) - now.since) / PACE)
    for (const { id } of legion ? busy(legion).slice(now.seen, passed) : []) {
      if (now.schedule >= FULL) break
      now.seen++
      bless(me, faceWith(id).playerName, now.since + now.seen * PACE)
    }
  }
  if (now.day === clock.day()) return now
  // A collected wish has id 0 and brings no mail. This must come before the reset, which clears
  // what piecesOf reads.
  if (now.id && now.schedule) post(me, '聚贤阁祈愿;聚贤阁', '主公昨日的祈愿尚未领取，所得碎片随信奉上。', ...piecesOf(now))
  return Object.assign(now, { day: clock.day(), id: 0, schedule: 0, seen: 0 })
}
// Also for whoever has left his legion since.
onChange.push((me) => {
  // Without a legion no strangers are added, but what the wish has gathered still goes out.
  const { id, day } = wish(me)
  if (id && day !== clock.day()) settle(me, legionOf(me))
})

/** Strangers wish for somebody else each day, and friends of theirs help, too. */
const strangeWish = (legion: Legion, { id }: Member) => {
  // The seed holds id and day, so every call that day draws the same numbers. The order of the
  // draws matters, too: swapping them would change the wish.
  const draw = rng(`wish${id}/${clock.day()}`)
  const minutes = (clock.second() - clock.startOf(clock.day())) / 60
  // One blessing per drawn number of minutes: with 200 drawn, 10:00 is minute 600 and gives 3
  // blessings, so 30. The cap leaves room for three blessings by players.
  const helped = STEP * Math.min(FULL / STEP - 3, Math.floor(minutes / draw.range(150, 400)))
  return { id: draw.pick(rows).id, schedule: Math.min(FULL, helped + (added(legion)[id] ?? 0)), date: clock.second() }
}
const wishOf = (legion: Legion, member: Member) => {
  const player = world.players[member.id]
  // `includes` compares by identity, so the member must come from this legion's own list, not from
  // a copy.
  if (!player) return busy(legion).includes(member) ? strangeWish(legion, member) : { id: 0, schedule: 0, date: 0 }
  const { day, id, schedule, date } = wish({ player })
  // A wish of an earlier day shows as none here, but is left as it is for settle to close.
  return day === clock.day() ? { id, schedule, date } : { id: 0, schedule: 0, date }
}
const shown = (legion: Legion, member: Member) => {
  const { playerId, playerName, head } = faceWith(member.id)
  return { ...wishOf(legion, member), playerId, playerName, head, position: member.position }
}
const told = keepMembersTold('GROUP_JU_XIAN_PAVILION_INFO', (me, legion) => {
  settle(me, legion)
  const [mine, others] = [true, false].map((is) => legion.members.filter(({ id }) => (id === me.player.id) === is))
  // His own entry is sent even without a wish; others without one are dropped.
  return { mydata: shown(legion, mine![0]!), data: others!.map((one) => shown(legion, one)).filter(({ id }) => id) }
})

export default answers(FUNC, {
  GROUP_JU_XIAN_PAVILION_INFO: told,
  GROUP_JU_XIAN_PAVILION_CHECK(me, id) {
    const { legion, member } = placeOf(me)
    const now = settle(me, legion)
    // After collecting, the id is 0 but the progress stays, so both are checked to keep it to one
    // wish a day.
    if (now.id || now.schedule) refuse('taken')
    if (!everOwned(me).includes(juxianPavilion[id]?.generals ?? refuse('unknown'))) refuse('hero')
    Object.assign(now, { id, date: clock.second(), since: clock.second(), seen: 0 })
    present(me, legion) // they see it at once
    return { id, mydata: shown(legion, member) }
  },
  GROUP_JU_XIAN_PAVILION_ASSIST(me, playerId) {
    const { legion } = placeOf(me)
    const member = legion.members.find(({ id }) => id === playerId && id !== me.player.id) ?? refuse('unknown')
    const { id, schedule } = wishOf(legion, member)
    // Asked before the id, so a full wish that has been collected still answers 'blessed'.
    if (schedule >= FULL) refuse('blessed')
    if (!id) refuse('unknown')
    me.take([{ id: LAMP, num: 1 }])
    // A player's wish is changed directly. A stranger has none stored, so the blessing is put
    // aside for strangeWish to add.
    if (world.players[playerId]) bless(me.to(playerId), me.player.name, clock.second())
    else added(legion)[playerId] = (added(legion)[playerId] ?? 0) + STEP
    scores(legion)[me.player.id] = (scores(legion)[me.player.id] ?? 0) + STEP
    me.give(REWARD, SHOW.float)
    serve(me, SERVES)
    me.did(COUNT.blessings)
    present(me, legion)
    return { playerId, data: shown(legion, member) }
  },
  GROUP_JU_XIAN_PAVILION_REWARD(me) {
    const now = settle(me, placeOf(me).legion)
    // Yesterday's wish ends here as well: settle has just mailed it and set the id to 0.
    if (!now.id || !now.schedule) refuse('early')
    me.give(piecesOf(now), SHOW.window)
    now.id = 0 // what has come together stays until midnight: one wish a day
    return {}
  },
  GROUP_JU_XIAN_PAVILION_ASSIST_DATA: (me) => ({ data: wish(me).records }),
  GROUP_JU_XIAN_PAVILION_ASSIST_RANK(me) {
    const { legion } = placeOf(me)
    const days = clock.weekday() // of this week
    // Busy strangers without a score get one that grows through the week: id 13 on weekday 3 has
    // 10 * 4 * 3 = 120.
    const scoreOf = (member: Member) =>
      scores(legion)[member.id] ?? (busy(legion).includes(member) ? STEP * (1 + (member.id % 5)) * days : 0)
    const data = legion.members.map((member) => {
      const { playerName, playerId, head, titleWear, wearHeadFrame, level, fashionId: fashion, sex } = faceWith(member.id)
      return { playerId, playerName, head, titleWear, wearHeadFrame, level, fashion, sex, position: member.position, rank: scoreOf(member) }
    })
    // `rank` holds the score, not the place; whoever has none is left out.
    return { data: data.filter(({ rank }) => rank).sort((a, b) => b.rank - a.rank) }
  },
})
