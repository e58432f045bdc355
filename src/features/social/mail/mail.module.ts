import { App } from '#base'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, spots } from '#play'
import { DB, PC, tip } from '#state'
import './mail.messages'
import { type Mail, MailDB } from './mail.store'

declare module '#names' {
  interface Notices {
    /** A new one has come. */
    MAIL_NOTICE: []
    /** The list, or what lies in its letters, is another one. */
    MAIL_UPDATE: []
    MAIL_ISREAD: []
    /** The player has left his mailbox. */
    MAIL_VIEW_CLOSE: []
  }
  interface Modules {
    mailModule: MailModule
  }
  interface Stores {
    mailDB: MailDB
  }
  interface Views {
    MailView: undefined
    MailDetail: Mail
  }
}
mvc.later(() => import('./mail.views'), PC.MAIL, 'MailView', 'MailDetail')

const db = new MailDB()
DB.ins.mailDB = db
spots.add(`icon/${PC.MAIL}`, { func: PC.MAIL, red: db.isMailRed })

/** In place of a mail: all of them. */
export const ALL = 0

export class MailModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_MAIL_NOTICE, this.mailNotice, this)
    Net.cmds.on(MsgConst.S_MAIL_EXTRACT, this.mail_MailExtract, this)
  }
  /** Old mails go at midnight. */
  override takeServer = keepFresh({
    ask: () => {
      MsgFun.mail_MailNotice() // the server is to tell of new ones
      this.mailListReq()
    },
  })
  mailListReq = () =>
    MsgFun.mail_MailList(({ mails }) => {
      db.setMails(mails)
      mvc.send('MAIL_UPDATE')
    })
  /** Refused: the letter may have ended since. */
  mailReadReq(id: number) {
    const keep = ({ id }: Reply<'MAIL_READ'>) => {
      db.change([id], { isRead: 1 })
      mvc.send('MAIL_ISREAD')
    }
    MsgFun.mail_MailRead(id, keep, this, this.mailListReq)
  }
  mailDeleteReq(id: number) {
    const drop = ({ ids }: Reply<'MAIL_DELETE'>) => {
      for (const gone of ids) db.deleteMail(gone)
      mvc.send('MAIL_UPDATE')
    }
    MsgFun.mail_MailDelete(id, drop, this, this.mailListReq)
  }
  /** Takes what lies in a mail, or in all of them. */
  mailExtractReq(id: number) {
    if (DB.ins.bagDB.isCheckBagFull()) MsgFun.mail_MailExtract(id, undefined, this, this.mailListReq)
    else tip('背包已满，请前往分解')
  }

  /** One question is enough for whatever comes at once. */
  askSoon = () => App.render.callLater(this.mailListReq)
  /** The mailbox itself asks for the list whenever it opens. */
  private mailNotice() {
    if (db.mailList?.length) db.isNews = true
    else this.askSoon()
    mvc.send('MAIL_NOTICE')
  }
  private mail_MailExtract({ ids, rewards }: Reply<'MAIL_EXTRACT'>) {
    db.change(ids, { isRead: 1, isExtract: 1 })
    if (ids.length) GlobalFuc.showReward(rewards)
    mvc.send('MAIL_UPDATE')
  }
}
ModuleMgr.mailModule = new MailModule()
