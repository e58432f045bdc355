import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { ArrayBufferUtils, Base64, ClassUtils, ConsolePlus, DeviceUtils, TYPE_IMAGE_FORMAT2ZIP } from '.'

const { base64encode, base64decode, utf16To8 } = Base64
test.each([
  ['abc', 'YWJj'],
  ['ab', 'YWI='],
  ['a', 'YQ=='],
  ['三国', '5LiJ5Zu9'],
])('%s in Base64', (text, code) => expect([base64encode(text), base64decode(code)]).toEqual([code, text]))
test('reads Base64 as others write it', () => {
  expect(base64decode('Y W\nJj三=ignored')).toBe('abc')
  expect(base64decode(Buffer.from('马🐎!').toString('base64'))).toBe('马🐎!')
  expect(base64decode(base64encode('马🐎!'))).toBe('马🐎!')
  expect(utf16To8('a\0é')).toBe('a\xc3\xa9')
  expect(base64decode('YWJjZ')).toBe('abc')
})
test('pictures as addresses', () => {
  const bytes = new Uint8Array([1, 2, 3])
  expect(ArrayBufferUtils.arrayBufferToBase64(bytes.buffer)).toBe('data:image/png;base64,AQID')
  expect([3, 9].map((kind) => ArrayBufferUtils.aFormat('x', kind))).toEqual(['data:image/bmp;base64,x', ''])
  expect(ArrayBufferUtils.arrayBufferToBase64(bytes, TYPE_IMAGE_FORMAT2ZIP._WEBP)).toContain('image/webp')
})

test('classes by name', () => {
  class ItemWayWin {
    values: unknown[]
    constructor(...values: unknown[]) {
      this.values = values
    }
  }
  ClassUtils.register('game.ItemWayWin', ItemWayWin)
  expect(ClassUtils.forName('game.ItemWayWin')).toBe(ItemWayWin)
  expect(ClassUtils.getClassName(ClassUtils.forInstance(new ItemWayWin()), true)).toBe('itemWayWin')
  const counts = [undefined, [1, 2], Array(11).fill(0)].map((args) => ClassUtils.newInstance(ItemWayWin, args).values.length)
  expect(counts).toEqual([0, 2, 0])
})

test.each([
  ['localhost', true],
  ['10.1.2.3', true],
  ['10.1.evil.example', false],
  ['game.example', false],
])('%s is a development host: %s', (hostname, wanted) => {
  vi.stubGlobal('location', { hostname, href: `https://${hostname}/?host=localhost` })
  DeviceUtils.developmentHosts.push('10.1.')
  expect(DeviceUtils.isLocation).toBe(wanted)
  DeviceUtils.developmentHosts.pop()
  vi.unstubAllGlobals()
})
test.each([
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', 0, [true, false, false]],
  ['Mozilla/5.0 (Linux; Android 14; Pixel) Mobile', 5, [false, false, true]],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) Mobile', 5, [false, true, false]],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, [false, true, false]],
])('%s', (userAgent, maxTouchPoints, wanted) => {
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints })
  expect([DeviceUtils.IsPC, DeviceUtils.IsIOS, DeviceUtils.IsAndroid]).toEqual(wanted)
  vi.unstubAllGlobals()
})

const names = ['trace', 'debug', 'log', 'info', 'warn', 'error', 'group', 'groupEnd'] as const
const told: string[] = []
const own = names.map((name) => console[name])
beforeAll(() => {
  for (const name of names) console[name] = (...values: unknown[]) => void told.push([name, ...values].join(' '))
})
afterEach(() => void told.splice(0))
test('the console keeps quiet below its level', () => {
  const tell = () => {
    for (const name of names.slice(0, 6)) console[name]('x')
    return told.splice(0)
  }
  ConsolePlus.closeConsole()
  expect(tell()).toEqual([])
  ConsolePlus.init()
  expect(tell()).toEqual(['log x', 'info x', 'warn x', 'error x'])
  ConsolePlus.setLevel(ConsolePlus.WARN)
  expect(tell()).toEqual(['warn x', 'error x'])
  ConsolePlus.setLevel(ConsolePlus.ERROR)
  ConsolePlus.openConsolePlus()
  expect(tell()).toEqual([expect.stringMatching(/^group \[error\]\[.+\]$/), 'error x', 'groupEnd'])
  ConsolePlus.setLevel(9)
  expect(tell()).toEqual([])
  names.forEach((name, i) => {
    console[name] = own[i]!
  })
})
