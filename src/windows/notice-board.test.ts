import { expect, test, vi } from 'vitest'
import { App, pass } from '#base'
import { tapAt } from '#engine/finger.fixture'
import { STAGE } from '#engine/stage'
import { mvc, RootContainer } from '#mvc'
import { set } from '#set'
import '#shared'
import { Session } from '#state/session'
import { noticeBoard } from './notice-board'
import { PlacardLableView } from './notice-board.layout'

class Board extends noticeBoard('rechargeData') {
  static NAME = 'Board'
}
mvc.reg(Board)

test('the board shows its first notice, which is fetched once', async () => {
  set(Session.getInstance(), { config: { placardURL: '/notice' } as never, platform: { channelUID: 'ch' } as never })
  const replies = [{ code: -1 }, { msg: '[{"title":"{red:充值}","text":"一<br>二"},{"text":"三"}]' }]
  const fetch = vi.fn(async (_url: string) => new Response(JSON.stringify(replies.shift())))
  vi.stubGlobal('fetch', fetch)
  const write = vi.spyOn(PlacardLableView.prototype, 'setText')
  const open = async () => {
    write.mockClear()
    mvc.open(Board)
    const view = mvc.getView(Board)!
    await vi.waitFor(() => expect(write).toHaveBeenCalled())
    const told = [view.ui.maintitle.text, write.mock.lastCall![1]]
    view.close()
    return told
  }
  expect(await open()).toEqual(['', '暂无公告'])
  const notice = ["<font color='#E93B3B'>充值</font>", '一\n二']
  expect([await open(), await open()]).toEqual([notice, notice])
  expect(fetch.mock.calls.map(([url]) => url)).toEqual(Array(2).fill('/notice?channelUID=ch&type=3'))
})

test('a finger closes it anywhere, also where a tall screen goes on below the layout', () => {
  App.stage.addChild(RootContainer.getInstance().rootContainer)
  for (const y of [100, STAGE.height + 170]) {
    mvc.open(Board)
    expect(mvc.getView(Board)?.isOpen).toBe(true)
    pass(400)
    tapAt(360, y)
    expect(mvc.getView(Board), `at ${y}`).toBeUndefined()
  }
})
