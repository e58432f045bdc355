import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import { DB, HeroInfo, setTabDatas } from '#state'
import '#features/social/chat/chat.messages'
import './developer.module'
import type { GetGoodsView, TestView } from './developer.views'

setTabDatas({
  gmCode: { 1: { name: 'a', code: '/gm level set 60' } },
  itemNew: { 10: { name: '甲' }, 210: { name: '乙' }, 3: { name: '十甲' } },
  system: { 1: { name: '' } },
})
Object.assign(DB.ins, { playerInfo: new HeroInfo(), serverTimeDB: { nowServerTime: 0, serverOpenTime: 0 } })
const sent = () => server.asked.splice(0).map((one) => one.replace('chat_ChatByChannel ', ''))
beforeEach(() => {
  said.length = server.asked.length = 0
})

test('a command is picked, changed and sent; a way that exists closes the panel', async () => {
  mvc.open('TestView')
  const view = await shown<TestView>('TestView')
  const { list, inputLabel, sendBtn, taskID, taskBtn, jumpIdText, jumpBtn } = view.ui
  list.cells[0]!.tap()
  expect(inputLabel.text).toBe('/gm level set 60')
  sendBtn.tap()
  taskBtn.tap()
  taskID.type(' 7 ')
  pass(500)
  taskBtn.tap()
  expect(sent()).toEqual(['0 /gm level set 60', '0 /gm task setId 7'])
  jumpIdText.type('2')
  jumpBtn.tap()
  expect([said, view.isOpen]).toEqual([['跳转ID不存在'], true])
  jumpIdText.type('1x')
  pass(500)
  jumpBtn.tap()
  expect([said.at(-1), view.isOpen]).toEqual(['jump 1', false])
})

test('things are found by a part of their number or their name', async () => {
  mvc.open('GetGoodsView')
  const { idLbl, numLbl, list } = (await shown<GetGoodsView>('GetGoodsView')).ui
  const found = (part: string) => {
    idLbl.type(part)
    return list.dataSource.map((item) => (item as { itemId: number }).itemId)
  }
  expect([found('10'), found('甲'), found('')]).toEqual([[10, 210], [3, 10], []])
  found('乙')
  list.cells[0]!.tap()
  numLbl.type('0')
  pass(500)
  list.cells[0]!.tap()
  expect([said, sent()]).toEqual([Array(2).fill('请输入正整数！！！！！！！！'), []])
  numLbl.type('007')
  pass(500)
  list.cells[0]!.tap()
  expect(sent()).toEqual(['0 /gm item add 210 7'])
})
