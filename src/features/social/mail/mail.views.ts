import { TimeUtils } from '#base'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { ask, DB, factorText, PC, plain } from '#state'
import { Geese } from './geese'
import { MailDetailUI, MailViewUI } from './mail.layout'
import { ALL } from './mail.module'
import { headOf, type Mail, stateOf } from './mail.store'
import { unfold } from './unfold'

/** Days after which a mail ends. */
const VALIDITY = 30030
const DAY = 86_400

export class MailView extends panel(MailViewUI) {
  static NAME = 'MailView'
  static ID = PC.MAIL
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { ui } = this
    ui.skyBox.ac(new Geese(ui.width, ui.skyBox.height))
    ui.getBtn.setClickHandler(() => ModuleMgr.mailModule.mailExtractReq(ALL))
    ui.oneClearBtn.setClickHandler(() => ask('是否删除所有已读邮件？', { yes: () => ModuleMgr.mailModule.mailDeleteReq(ALL) }))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.mailModule.mailListReq()
    mvc.on('MAIL_NOTICE', ModuleMgr.mailModule.askSoon, this)
  }
  override onClose() {
    super.onClose()
    mvc.send('MAIL_VIEW_CLOSE')
  }
  override draw() {
    const { ui } = this
    const { mailList = [], isGetMail, isClearMail } = DB.ins.mailDB
    ui.list.dataSource = mailList.map((mail) => {
      const { heading, from } = headOf(mail)
      const { sendTime, rewards } = mail
      const open = () => mvc.open('MailDetail', mail)
      return { title: heading, from, sendTime, state: stateOf(mail), things: rewards.length, open }
    })
    const unread = mailList.filter(({ isRead }) => !isRead).length
    ui.countLb.text = unread ? `${unread}封未读` : ''
    ui.noMailmc.visible = DB.ins.mailDB.mailList?.length === 0
    ui.getBtn.disabled = !isGetMail()
    ui.getBtn.showPoint = isGetMail()
    ui.oneClearBtn.disabled = !isClearMail()
  }
}

export class MailDetail extends panel(MailDetailUI)<Mail> {
  static NAME = 'MailDetail'
  override layer = MvcConst.MAIN_TOP_LAYER
  override init() {
    super.init()
    this.ui.getBtn.setClickHandler(() => ModuleMgr.mailModule.mailExtractReq(this.param.id))
    this.ui.delBtn.setClickHandler(() =>
      ask('是否删除已读邮件？', {
        yes: () => {
          ModuleMgr.mailModule.mailDeleteReq(this.param.id)
          this.close()
        },
      }),
    )
  }
  override onOpen(mail: Mail) {
    super.onOpen(mail)
    unfold(this.ui)
    if (!mail.isRead) ModuleMgr.mailModule.mailReadReq(mail.id)
  }
  override draw() {
    const { ui } = this
    const now = DB.ins.mailDB.getMailInfoVoById(this.param.id) // the list may have come anew
    const mail = now ?? this.param
    const { heading, from } = headOf(mail)
    const { context, rewards, isExtract, sendTime } = mail
    const left = sendTime + Number(factorText(VALIDITY)) * DAY - DB.ins.serverTimeDB.nowServerSecond
    ui.mailTitle.text = heading
    ui.mailName.text = from
    ui.info.text = plain(context).replace(/^[ \t\u3000]*/gm, '　　')
    ui.timeText.text = TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', sendTime)
    ui.mailtime1.text = `有效期:${left > 0 ? TimeUtils.offLine(left) : '已过期'}`
    ui.rewardBox.visible = rewards.length > 0
    ui.list.dataSource = rewards.map((item) => ({ ...item, state: isExtract ? ('taken' as const) : undefined }))
    ui.getBtn.visible = !!now && !isExtract
    ui.delBtn.visible = !!now && !!isExtract // else it has ended while he reads it
  }
}
