import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchJson, HttpUtil, PointNotes, query } from './http'

const asked: string[] = []
let reply = () => new Response('{"code":1,"sign":"secret"}')
const logs: unknown[] = []
beforeEach(() => {
  vi.stubGlobal('fetch', async (url: string, { method }: RequestInit) => {
    asked.push(`${method} ${url}`)
    return reply()
  })
  for (const name of ['log', 'error'] as const) vi.spyOn(console, name).mockImplementation((...values) => void logs.push(...values))
})
afterEach(() => {
  vi.unstubAllGlobals()
  asked.length = logs.length = 0
})

test('a value can add no parameter', () => {
  expect(query({ openid: 'a&white=1', time: 5, none: undefined })).toBe('openid=a%26white%3D1&time=5&none=')
})

test('replies reach their callback, and no log tells a secret', async () => {
  const heard: string[] = []
  const receiver = { name: 'view' }
  const note = (kind: string) =>
    function (this: unknown, text: string) {
      heard.push(`${(this as typeof receiver).name} ${kind} ${text}`)
    }
  const request = (back?: (text: string) => void) =>
    HttpUtil.ins.request('/server/x?sign=secret', 'GET', '', back, receiver, note('failed'))
  request(note('got'))
  expect(await fetchJson('/server/x?sign=secret')).toMatchObject({ code: 1 })
  reply = () => new Response('down', { status: 500 })
  request(note('got'))
  request()
  await vi.waitFor(() => expect(heard).toEqual(['view got {"code":1,"sign":"secret"}', 'view failed down']))
  await expect(fetchJson('/server/x')).rejects.toThrow('down')
  expect(logs.join()).toContain('/server/x 1')
  expect(logs.join()).not.toContain('secret')
})

test('event points go out on their own, but not from developers', () => {
  PointNotes.player = () => ({ openid: 'a&b', userId: 7, serverId: 3, hasPlayed: false })
  PointNotes.init({ pointServer: '/dot/' })
  PointNotes.beforeLoginPoint(7, 3)
  PointNotes.welcome()
  PointNotes.init({ pointServer: '/dot/', debug: true })
  PointNotes.creatBtnPoint(7, 3)
  expect(asked).toEqual(['POST /dot/before_server_login.do?userId=7&serverId=3&openid=a%26b'])
})

test('a server that says nothing is given up', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', (_: string, { signal }: RequestInit) => new Promise((_, fail) => signal!.addEventListener('abort', fail)))
  const failed = vi.fn()
  fetchJson('/server/myServer').catch(failed)
  await vi.advanceTimersByTimeAsync(30_000)
  vi.useRealTimers()
  expect(failed).toHaveBeenCalled()
})
