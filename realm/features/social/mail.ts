import { PC } from '#state/function-ids'
import { heaped, type Item } from '#state/items'
import { clock } from '../../server/clock'
import { answers, atEndOf, keptOf, type Me, own, type Reward, refuse } from '../../server/play'
import { newId, type Player, world } from '../../server/world'
import { reward } from '../../tables/itemNew'
import { VALIDITY } from '../../tables/social/mail'

const DAY = 86_400

interface Mail {
  id: number
  title: string
  context: string
  rewards: Reward[]
  isRead: number
  isExtract: number
  sendTime: number
}
const letter = (title: string, context: string, ...rewards: Reward[]): Mail => ({
  id: newId(),
  title,
  context,
  rewards,
  isRead: 0,
  isExtract: Number(!rewards.length),
  sendTime: clock.second(),
})
const mails = own('mails', () => [
  letter('欢迎来到三国;三国书吏', '主公初临乱世，特备薄礼，望主公早日一统天下。', reward(1001, 3), reward(1003, 2), reward(1016, 10)),
  letter('行军须知;三国书吏', '　　每日午夜任务刷新，莫忘领取奖励。\n　　背包已满时，请先整理再领取附件。'),
])
/** Other features send things too. `title`: the heading, and after a semicolon who writes, if not the scribe. */
export const post = (me: Me, title: string, context: string, ...items: { id: number; num: number }[]) => {
  const signed = title.includes(';') ? title : `${title};三国书吏`
  mails(me).unshift(letter(signed, context, ...items.map(({ id, num }) => reward(id, num))))
  me.pushAfter('MAIL_NOTICE', {})
}
/** Prizes that a player has reached but not taken: they come by mail once their time is over. `taken`: their numbers; `prize`: nothing while it is out of reach. */
export const untaken = <Row>(
  rows: Readonly<Record<number, Row>>,
  taken: readonly number[],
  prize: (row: Row, id: number) => readonly Item[] | false,
) => heaped(Object.entries(rows).flatMap(([id, row]) => (!taken.includes(Number(id)) && prize(row, Number(id))) || []))
/** Sends those of a week, an event or another span when it ends. `name`: under which `during` keeps it; `title`: what it was called; `left`: what it still holds. */
export const mailUntaken = <State>(
  name: string,
  now: () => number,
  title: string | ((over: number) => string),
  left: (state: State, over: number, player: Player) => readonly Item[],
) =>
  atEndOf(name, now, (me, over) => {
    for (const player of Object.values(world.players)) {
      const state = keptOf<State>(player, name, over)
      const items = state ? heaped(left(state, over, player)) : []
      if (!items.length) continue
      const of = typeof title === 'string' ? title : title(over)
      post(me.to(player.id), `${of}奖励`, `上期${of}已结束，主公未领取的奖励随信奉上。`, ...items)
    }
  })
const tidy = (me: Me) => {
  const oldest = clock.second() - VALIDITY * DAY
  const all = mails(me)
  if (all.some(({ sendTime }) => sendTime < oldest)) all.splice(0, all.length, ...all.filter(({ sendTime }) => sendTime >= oldest))
  return all
}
const open = (me: Me, id: number) => tidy(me).find((mail) => mail.id === id) ?? refuse('unknown')
const isDone = ({ isRead, isExtract }: Mail) => isRead > 0 && isExtract > 0

export default answers(PC.MAIL, {
  MAIL_NOTICE: () => ({}),
  MAIL_LIST: (me) => ({ mails: tidy(me) }),
  MAIL_READ(me, id) {
    open(me, id).isRead = 1
    return { id }
  },
  MAIL_EXTRACT(me, id) {
    const waiting = (id ? [open(me, id)] : tidy(me)).flatMap((mail) => (mail.isExtract ? [] : mail.id))
    if (!waiting.length) refuse('taken')
    const take = (ids: number[]) => {
      const chosen = mails(me).filter((mail) => ids.includes(mail.id))
      for (const mail of chosen) mail.isRead = mail.isExtract = 1
      return { ids, rewards: me.give(chosen.flatMap(({ rewards }) => rewards)) }
    }
    const all = me.attempt(() => take(waiting))
    if (all) return all
    // There is no room for what lies in one of them.
    const taken = waiting.flatMap((one) => me.attempt(() => take([one])) ?? [])
    return taken.length ? { ids: taken.flatMap(({ ids }) => ids), rewards: taken.flatMap(({ rewards }) => rewards) } : take(waiting)
  },
  MAIL_DELETE(me, id) {
    const gone = id ? [open(me, id)] : tidy(me).filter(isDone)
    if (!gone.every(isDone)) refuse('early')
    for (const mail of gone) mails(me).splice(mails(me).indexOf(mail), 1)
    return { ids: gone.map((mail) => mail.id) }
  },
})
