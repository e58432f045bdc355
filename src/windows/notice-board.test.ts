import { expect, test, vi } from 'vitest'
import { mvc } from '#mvc'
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
