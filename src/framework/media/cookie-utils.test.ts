import { afterEach, expect, test, vi } from 'vitest'
import { CookieUtils } from '.'

afterEach(() => vi.unstubAllGlobals())

const storage = () => {
  const kept = new Map([['reload', '1']])
  return {
    kept,
    get length() {
      return kept.size
    },
    key: (i: number) => [...kept.keys()][i],
    getItem: (name: string) => kept.get(name) ?? null,
    setItem: (name: string, value: string) => void kept.set(name, value),
    removeItem: (name: string) => void kept.delete(name),
  }
}
const full = () => ({
  ...storage(),
  setItem() {
    throw new Error('full')
  },
})

test.each([
  ['kept by the browser', storage],
  ['in a full store', full],
  ['without a store', () => undefined],
])('cookies %s last until they expire or are removed', (_, make) => {
  const store = make()
  vi.stubGlobal('localStorage', store)
  const now = vi.spyOn(Date, 'now').mockReturnValue(1000)
  CookieUtils.SetCookie('7_timeCookie', 'a b ', 500)
  CookieUtils.SetCookie('redtips', '1', 500)
  CookieUtils.SetCookie('over', '1', 0)
  now.mockReturnValue(1499)
  const read = () => ['7_timeCookie', 'redtips', 'over'].map(CookieUtils.getCookie)
  expect(read()).toEqual(['a b ', '1', undefined])
  CookieUtils.delCookie('redtips')
  expect(read()).toEqual(['a b ', undefined, undefined])
  now.mockReturnValue(1500)
  expect(read()).toEqual([undefined, undefined, undefined])
  CookieUtils.SetCookie('redtips', '1', 500)
  CookieUtils.clearAll()
  expect(read()).toEqual([undefined, undefined, undefined])
  expect(store?.getItem('reload') ?? '1', 'what is no cookie stays').toBe('1')
  now.mockRestore()
})
