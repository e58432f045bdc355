/*
 * Runs the recorder through its icon spot against a fake host, once too short and once long
 * enough. The fake keeps the recorder's stop callback in `end`, so the test can finish a recording
 * as the host would.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { SoundMgr } from '#media'
import { spots } from '#play'
import { confirm, said } from '#said'
import './record.module'

const resume = vi.spyOn(SoundMgr, 'resetBgSound').mockImplementation(() => {})
let end = (_path: string) => {}
const shared: string[] = []
const host = {
  startRecord(start: () => void, stop: (path: string) => void, receiver: object) {
    // stopCall is an ordinary method that needs its `this`, hence the call with the receiver.
    end = (path) => stop.call(receiver, path)
    start.call(receiver)
  },
  stopRecord: () => end('a.mp4'),
  shareVideo(path: string, success: () => void) {
    shared.push(path)
    success()
  },
}
beforeEach(() => {
  said.length = 0
})

test('only hosts that record offer it, and what is long enough can be shared', () => {
  const isShown = () => spots.row('icon').includes(3002)
  const before = isShown()
  vi.stubGlobal('wxplatform', host)
  expect([before, isShown()]).toEqual([false, true])

  const { corner } = spots.get('icon/3002')!
  spots.open('icon/3002')
  // 3000 ms is below the 3500 the recorder asks for, so the tip comes instead of the question.
  pass(3000)
  const running = corner!()
  spots.open('icon/3002')
  expect([running, corner!(), said]).toEqual(['停止', '', ['录屏时间不能少于3秒']])

  spots.open('icon/3002')
  pass(4000)
  end('b.mp4') // the host has had enough
  confirm()
  expect([shared, resume.mock.calls.length, said.at(-1)]).toEqual([['b.mp4'], 1, '分享成功'])
})
