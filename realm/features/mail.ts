/*
 * Keeps each player's letters and hands out what is attached to them. `post` lets other features
 * add to the same list that the requests read, newest first. Extracting and deleting take id 0 to
 * mean all letters that qualify.
 */
import { clock } from '../server/clock'
import { answers, type Me, own, type Reward, refuse } from '../server/play'
import { newId } from '../server/world'
import { SHOW } from '../tables/factors'
import { reward } from '../tables/itemNew'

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
  isExtract: 0,
  sendTime: clock.second(),
})
const mails = own('mails', () => [
  letter('欢迎来到三国', '主公初临乱世，特备薄礼，望主公早日一统天下。', reward(1001, 3), reward(1003, 2), reward(1016, 10)),
  letter('行军须知', '　　每日午夜任务刷新，莫忘领取奖励。\n　　背包已满时，请先整理再领取附件。'),
])
/** Other features send things too. */
export const post = (me: Me, title: string, context: string, ...items: { id: number; num: number }[]) =>
  void mails(me).unshift(letter(title, context, ...items.map(({ id, num }) => reward(id, num))))
const open = (me: Me, id: number) => mails(me).find((mail) => mail.id === id) ?? refuse('unknown')
/**
 * An attachment still waits. A letter without rewards is not full, even though its isExtract stays
 * 0.
 */
const isFull = ({ rewards, isExtract }: Mail) => rewards.length > 0 && !isExtract

export default answers({
  MAIL_LIST: (me) => ({ mails: mails(me) }),
  MAIL_READ(me, id) {
    open(me, id).isRead = 1
    return { id }
  },
  MAIL_EXTRACT(me, id) {
    // An emptied letter drops out here, so extracting it again ends in `refuse` and gives nothing
    // twice.
    const chosen = (id ? [open(me, id)] : mails(me)).filter(isFull)
    if (!chosen.length) refuse('taken')
    for (const mail of chosen) mail.isRead = mail.isExtract = 1
    return {
      ids: chosen.map((mail) => mail.id),
      rewards: me.give(
        chosen.flatMap(({ rewards }) => rewards),
        SHOW.window,
      ),
    }
  },
  MAIL_DELETE(me, id) {
    // Without an id, read letters go, but those with waiting attachments stay. `gone` is a list of
    // its own, so the splices below cannot make the loop skip a letter.
    const gone = id ? [open(me, id)] : mails(me).filter((mail) => mail.isRead && !isFull(mail))
    for (const mail of gone) mails(me).splice(mails(me).indexOf(mail), 1)
    return { ids: gone.map((mail) => mail.id) }
  },
})
