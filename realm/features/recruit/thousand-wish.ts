/*
 * Runs a lottery on set days after the server opened and hands out a gift for each day a player
 * has come. The table's days become lists of granted days, and for each granted day without
 * winners an end-of-period hook draws them and mails prizes and consolations. Winners are kept
 * once per day in a record the whole server shares, and that record is what stops a second draw.
 * Attendance lives with each player and is brought up to date by both requests before they read
 * it.
 */
import { PC } from '#state/function-ids'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { answers, atEndOf, type Me, ours, own, pick, refuse } from '../../server/play'
import { strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { thousandCarnival } from '../../tables/recruit/thousandCarnival'
import { post } from '../social/mail'

const { days, reward, wishTimes } = thousandCarnival[1]!
const DAY = 86_400
const HOUR = 3600
const GRANTED_AT = 20 * HOUR
/** The second at which the wishes of a server's day are granted. */
const timeOf = (day: number) => world.opened + (day - 1) * DAY + GRANTED_AT
/**
 * Integer-like keys list in ascending order, so slicing off the first few below leaves the later
 * days. Day 2 falls 86,400 + 72,000 = 158,400 seconds after the opening.
 */
const granted = () =>
  Object.keys(wishTimes)
    .map(Number)
    .filter((day) => timeOf(day) <= clock.second())

const NAME = 'carnival'
const first = () => ({ days: 0, last: 0, since: clock.second(), claimed: [] as number[] })
const carnival = own(NAME, first)
/** A day counts once the player has come. */
const come = (me: Me) => {
  const mine = carnival(me)
  // Any further call on the same day changes nothing, and the count stops at the table's number of
  // days.
  if (mine.last !== clock.day()) Object.assign(mine, { last: clock.day(), days: Math.min(days, mine.days + 1) })
  return mine
}

interface Wisher {
  playerId: number
  name: string
  head: string
  /** Who has taken more gifts is luckier. */
  gifts: number
}
/** Taken by each of those whom nobody plays. */
const GIFTS = 4
const others = strangers.map(({ playerId, playerName: name, head }): Wisher => ({ playerId, name, head, gifts: GIFTS }))
/** By day, all who have got the great prize. */
const winners = ours('wishes', () => ({}) as Record<number, Omit<Wisher, 'gifts'>[]>)
/**
 * Draws without putting back, weighted by 1 + gifts: a stranger weighs 5, a player with no gifts
 * 1. It works on a copy, since the splice would otherwise empty the caller's list.
 */
const draw = (day: number, wishers: Wisher[]) => {
  const left = [...wishers]
  winners()[day] = Array.from({ length: wishTimes[day]!.num }, () => {
    const lucky = pick(left, ({ gifts }) => 1 + gifts)
    left.splice(left.indexOf(lucky), 1)
    const { playerId, name, head } = lucky
    return { playerId, name, head }
  })
  return winners()[day]!
}
const grant = (me: Me, day: number) => {
  const players = Object.values(world.players).flatMap(({ id: playerId, name, head, own }): Wisher[] => {
    // Here `own` is the player's stored record, not the imported helper. Whoever has no entry gets
    // a fresh one whose `since` is now, which is not before a time already past, so he neither
    // takes part nor gets mail.
    const { since, claimed } = (own[NAME] as ReturnType<typeof first> | undefined) ?? first()
    return since < timeOf(day) ? [{ playerId, name, head, gifts: claimed.length }] : []
  })
  const lucky = draw(day, [...others, ...players])
  const { wishReward1, wishReward2 } = wishTimes[day]!
  for (const { playerId } of players) {
    if (lucky.some((one) => one.playerId === playerId))
      post(me.to(playerId), '许愿大奖;许愿官', `恭喜主公在开服第${day}天的许愿中抽得限量大奖！`, ...wishReward1)
    else post(me.to(playerId), '许愿奖励;许愿官', `开服第${day}天许愿已开奖，大奖另有其主，特为主公奉上薄礼。`, ...wishReward2)
  }
}
atEndOf(
  'wishes',
  () => granted().length,
  (me, over) => {
    // Days that already have winners are skipped, including those drawn among strangers alone when
    // the info was asked for.
    for (const day of granted().slice(over)) if (!winners()[day]) grant(me, day)
  },
)
ringAt(() => granted().length)

export default answers(PC.THOUSAND_WISH, {
  THOUSAND_CARNIVAL_INFO(me) {
    const { days: maxDay, claimed: rewardDays } = come(me)
    // what was granted before the first player came went to others
    const wishData = granted().map((day) => ({ times: timeOf(day), wishTime: day, playerInfo: winners()[day] ?? draw(day, others) }))
    return { maxDay, rewardDays, wishData }
  },
  THOUSAND_CARNIVAL_REWARD(me, day) {
    const mine = come(me)
    // Without a day everything open is claimed at once: 3 days come and day 1 claimed leave [2,
    // 3], and the reward is doubled. With a day the list holds that day or nothing.
    const open = Array.from({ length: mine.days }, (_, i) => i + 1).filter((one) => !mine.claimed.includes(one) && (!day || one === day))
    if (!open.length) refuse(day > mine.days ? 'early' : 'taken')
    mine.claimed.push(...open)
    me.give(
      reward.map(({ id, num }) => ({ id, num: num * open.length })),
      SHOW.window,
    )
    return { rewardDays: mine.claimed }
  },
})
