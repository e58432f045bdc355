import { expect, test, vi } from 'vitest'
import { DeviceUtils } from '#base'
import { mvc } from '#mvc'
import './relay'

test('a notice reaches the end of its chain, and no other', () => {
  const [end, other] = [vi.fn(), vi.fn()]
  mvc.on(DeviceUtils.JUSTICE_DDYS_8, end)
  mvc.on(DeviceUtils.JUSTICE_DDYS_5, other)
  mvc.send(DeviceUtils.JUSTICE_DDYS_6)
  expect([end.mock.calls, other.mock.calls]).toEqual([[[]], []])
})
