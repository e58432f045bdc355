import { clock } from '../../server/clock'
import { answers, type Me, own, refuse } from '../../server/play'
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
const carnival = own('carnival', () => ({
  days: 0,
  last: 0,
  since: clock.second(),
  claimed: [] as number[],
  wishes: {} as Record<number, boolean>,
}))
/** A day counts once the player has come. */
const come = (me: Me) => {
  const mine = carnival(me)
  if (mine.last !== clock.day()) Object.assign(mine, { last: clock.day(), days: Math.min(days, mine.days + 1) })
  return mine
}
/** Who has taken more gifts is luckier. */
const grant = (me: Me) => {
  const { since, wishes, claimed } = come(me)
  for (const [day, { wishReward1, wishReward2 }] of Object.entries(wishTimes)) {
    const time = timeOf(Number(day))
    if (time > clock.second() || time < since || day in wishes) continue
    const isLucky = Math.random() < 0.02 + 0.01 * claimed.length
    wishes[Number(day)] = isLucky
    post(me, isLucky ? '许愿大奖' : '许愿奖励', `开服第${day}天许愿已开奖，请主公查收。`, ...(isLucky ? wishReward1 : wishReward2))
  }
}
const record = (me: Me, day: number) => {
  const { id: playerId, name, head } = me.player
  const others = Array.from({ length: wishTimes[day]!.num }, (_, i) => {
    const { playerId, playerName: name, head } = strangers[(day + 7 * i) % strangers.length]!
    return { playerId, name, head }
  })
  return {
    times: timeOf(day),
    wishTime: day,
    playerInfo: carnival(me).wishes[day] ? [{ playerId, name, head }, ...others.slice(1)] : others,
  }
}

export default answers({
  THOUSAND_CARNIVAL_INFO(me) {
    grant(me)
    const past = Object.keys(wishTimes)
      .map(Number)
      .filter((day) => timeOf(day) <= clock.second())
    return { maxDay: come(me).days, rewardDays: carnival(me).claimed, wishData: past.map((day) => record(me, day)) }
  },
  THOUSAND_CARNIVAL_REWARD(me, day) {
    const mine = come(me)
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
