import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play'
import { said, shown } from '#said'
import { DB } from '#state'
import { Session } from '#state/session'
import './questionnaires.module'
import type { QuestionNewView } from './questionnaires.views'

const question = (id: number, state: number, url: string) => ({ id, state, url, tableData: [{ award: [{ id: 5, num: 1 }] }] })
let data: unknown = [question(1, 0, 'https://a.example/1'), question(2, 0, 'javascript:alert(1)'), null, { id: 'x' }]
const asked: string[] = []
Object.assign(DB.ins, { playerInfo: { playerId: 9 } })
Object.assign(Session.getInstance(), {
  config: { questionURL: 'http://login.example/dot/question.do' },
  platform: { isMini: () => false, userId: 1, enterTime: 2, enterSign: 's' },
})
vi.stubGlobal('location', new URL('http://game.example/'))
vi.stubGlobal('fetch', async (url: string) => {
  asked.push(url)
  return new Response(JSON.stringify({ data }))
})
const answered = async () => {
  await new Promise((go) => setTimeout(go, 0))
  pass(700)
}

test('questionnaires are listed, opened on pages that may be trusted, and rewarded', async () => {
  expect(spots.row('icon')).toEqual([])
  ModuleMgr.questionNewModule.takeServer()
  await answered()
  expect([spots.row('icon'), spots.red('icon/150'), DB.ins.questionNewDB.list.length]).toEqual([[150], false, 2])
  const pages: string[] = []
  vi.stubGlobal('open', (page: URL) => void pages.push(String(page)))
  vi.stubGlobal('window', globalThis)
  spots.open('icon/150')
  const { ui } = await shown<QuestionNewView>('QuestionNewView')
  ui.btnGet.tap()
  ModuleMgr.questionNewModule.open(2)
  expect([pages, said.at(-1)]).toEqual([['https://a.example/1'], '问卷暂不可用'])

  data = [question(1, 1, 'https://a.example/1')]
  ModuleMgr.questionNewModule.takeServer()
  await answered()
  expect([ui.btnGet.label, spots.red('icon/150')]).toEqual(['领 奖', true])
  data = []
  ui.btnGet.tap()
  await answered()
  expect([asked.at(-1)?.endsWith('&claim=1'), said.at(-1), mvc.getView('QuestionNewView')?.isOpen]).toEqual([
    true,
    '奖励已通过邮件发放',
    undefined,
  ])
})
