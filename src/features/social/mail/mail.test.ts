import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './mail.module'
import type { MailDetail, MailView } from './mail.views'

const mail = (id: number, isRead: number, isExtract: number, sendTime: number, more = {}) => ({
  id,
  title: `t${id};s${id}`,
  context: '<font color="red">x</font>',
  rewards: [],
  isRead,
  isExtract,
  sendTime,
  ...more,
})
const gift = [{ type: 2, id: 7, num: 3 }]
let mails: object[] = []
let bagIsFull = false
let refuses = false
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 86_400 * 2 }, functionIds: [PC.MAIL] })
DB.ins.bagDB.isCheckBagFull = () => !bagIsFull
setTabDatas({ factors: { 30030: { value: '3' } } })
server.answer = (sender, [id]) => {
  if (sender === 'mail_MailList') return { mails }
  if (refuses) return
  return { id, ids: id ? [id] : [1, 2, 3], rewards: gift }
}
const db = DB.ins.mailDB
const order = () => db.mailList?.map(({ id }) => id)
const red = () => spots.red('icon/660')
beforeEach(() => {
  mails = [mail(1, 1, 1, 50), mail(2, 1, 0, 10, { rewards: gift }), mail(3, 0, 1, 20), mail(4, 0, 0, 30, { title: '' })]
  bagIsFull = false
  ModuleMgr.mailModule.takeServer()
  pass(50)
  server.asked.length = said.length = 0
})

test('what waits for the player comes first; a new mail lights the dot also where the list knows nothing of it', () => {
  expect([order(), red()]).toEqual([[4, 3, 2, 1], true])
  server.push('MAIL_EXTRACT', { ids: [2, 4, 99] })
  ModuleMgr.mailModule.mailReadReq(3)
  expect([order(), red()]).toEqual([[1, 4, 3, 2], false])
  server.asked.length = 0
  server.push('MAIL_NOTICE', {})
  expect([red(), server.asked]).toEqual([true, []])
  mails = []
  ModuleMgr.mailModule.mailListReq()
  expect(red()).toBe(false)
  server.asked.length = 0
  for (let i = 0; i < 3; i++) server.push('MAIL_NOTICE', {})
  pass(50)
  expect(server.asked).toEqual(['mail_MailList'])
})

test('letters of one second stay in their places when the list comes anew', () => {
  const orderAfter = (isRead: number) => {
    mails = [mail(1, 1, 1, 10), mail(2, isRead, 1, 10)]
    ModuleMgr.mailModule.mailListReq()
    return order()
  }
  expect([orderAfter(0), orderAfter(1)]).toEqual([
    [2, 1],
    [2, 1],
  ])
})

test('a letter that ends while it is read has nothing left to take or throw away', async () => {
  mvc.open('MailDetail', db.getMailInfoVoById(2)!)
  const { ui } = await shown<MailDetail>('MailDetail')
  expect(ui.getBtn.visible).toBe(true)
  mails = []
  ModuleMgr.mailModule.mailListReq()
  pass(200)
  expect([ui.getBtn.visible, ui.delBtn.visible]).toEqual([false, false])
  mvc.closeView('MailDetail')
})

test('whoever is refused a letter sees which ones there still are', () => {
  mails = []
  refuses = true
  ModuleMgr.mailModule.mailExtractReq(2)
  expect(order()).toEqual([])
  refuses = false
})

test('a letter is read, emptied and thrown away', async () => {
  mvc.open('MailView')
  const box = await shown<MailView>('MailView')
  const buttons = () => [box.ui.getBtn.disabled, box.ui.oneClearBtn.disabled, box.ui.noMailmc.visible]
  expect(buttons()).toEqual([false, false, false])
  box.ui.list.cells[0]!.tap()
  const letter = await shown<MailDetail>('MailDetail')
  const { ui } = letter
  expect([ui.mailTitle.text, ui.mailName.text, ui.mailtime1.text]).toEqual(['邮件详情', '', '有效期:1天0时0分30秒'])
  expect(ui.info.text, 'markup of others stays text').toContain('&#60;font')
  expect(server.asked).toEqual(['mail_MailList', 'mail_MailRead 4'])
  ModuleMgr.mailModule.mailListReq() // records of their own
  bagIsFull = true
  ui.getBtn.tap()
  expect(said).toEqual(['背包已满，请前往分解'])
  bagIsFull = false
  pass(500)
  ui.getBtn.tap()
  pass(200)
  expect([server.asked.at(-1), ui.getBtn.visible, ui.delBtn.visible]).toEqual(['mail_MailExtract 4', false, true])
  ui.delBtn.tap()
  expect(server.asked.at(-1)).toBe('mail_MailExtract 4')
  confirm()
  expect([letter.isOpen, order()]).toEqual([false, [3, 2, 1]])

  box.ui.getBtn.tap()
  pass(200)
  expect(buttons()).toEqual([true, false, false])
  box.ui.oneClearBtn.tap()
  confirm()
  pass(200)
  expect([said.at(-1), buttons()]).toEqual(['是否删除所有已读邮件？', [true, true, true]])
})
