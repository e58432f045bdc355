import type { Reply } from '#net/messages'
import { set } from '#set'

export type Mail = Reply<'MAIL_LIST'>['mails'][number]
/** Unread, read with something left in it, done with. */
export type MailState = 0 | 1 | 2
export const stateOf = ({ isRead, isExtract }: Mail): MailState => (isRead ? (isExtract ? 2 : 1) : 0)
/** "title;who writes". */
export const headOf = ({ title }: Mail) => {
  const [heading = '', from = ''] = title.split(';')
  return { heading: heading || '邮件详情', from }
}

export class MailDB {
  /** In the order in which they are shown; nothing until the server has told. */
  mailList?: Mail[]
  /** One has come that the list doesn't hold yet. */
  isNews = false

  setMails(mails: Mail[]) {
    this.mailList = mails
    this.isNews = false
    this.sortDBMailList()
  }
  getMailInfoVoById = (id: number) => this.mailList?.find((mail) => mail.id === id)
  change(ids: readonly number[], change: Partial<Mail>) {
    for (const mail of this.mailList ?? []) if (ids.includes(mail.id)) set(mail, change)
    this.sortDBMailList()
  }
  deleteMail(id: number) {
    this.mailList = this.mailList?.filter((mail) => mail.id !== id)
  }
  /** What waits for the player comes first, then the newest. Letters of one second stay in their places when the list comes anew. */
  private sortDBMailList() {
    this.mailList?.sort((a, b) => stateOf(a) - stateOf(b) || b.sendTime - a.sendTime || b.id - a.id)
  }
  isGetMail = () => !!this.mailList?.some(({ isExtract }) => !isExtract)
  isClearMail = () => !!this.mailList?.some((mail) => stateOf(mail) === 2)
  isMailRed = () => this.isNews || !!this.mailList?.some((mail) => stateOf(mail) < 2)
}
