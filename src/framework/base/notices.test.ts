import { expect, test, vi } from 'vitest'
import { Subject, Subjects } from './notices'

const heard: string[] = []
const ear = (name: string) => ({ name, hear: (...values: unknown[]) => void heard.push([name, ...values].join(' ')) })
const take = () => heard.splice(0)
const a = ear('a')
const b = ear('b')

test('a pair of listener and receiver hears each notice once, in order, with its values', () => {
  const bus = new Subjects()
  const hear = function (this: { name: string }, ...values: unknown[]) {
    heard.push([this.name, ...values].join(' '))
  }
  expect(bus.on('N', hear, b)).toBeTruthy()
  expect([bus.on('N', hear, a), bus.on('N', hear, b)]).toEqual([expect.anything(), undefined])
  bus.send('N', 1, 2, 3)
  bus.send('other')
  expect(take()).toEqual(['b 1 2 3', 'a 1 2 3'])
  bus.offs(b)
  bus.off('N', hear, {})
  bus.notice('N', [])
  expect(take()).toEqual(['a'])
  expect(() => bus.on('N', hear, null as never)).toThrow('thisObj不能为空')
})

test('a running dispatch keeps the listeners it began with', () => {
  const bus = new Subjects()
  const change = () => {
    bus.off('N', b.hear, b)
    bus.on('N', a.hear, a)
  }
  bus.on('N', change, {})
  bus.on('N', b.hear, b)
  bus.send('N', 1)
  expect(take()).toEqual(['b 1'])
  bus.send('N', 2)
  expect(take()).toEqual(['a 2'])
})

test('once is once, also when the listener sends the notice itself, is taken off early, or listens again for good', () => {
  const bus = new Subjects()
  const echo = () => bus.send('N', 'echo')
  bus.once('N', echo, {})
  bus.once('N', a.hear, a)
  bus.on('N', b.hear, b)
  bus.send('N', 1)
  expect(take()).toEqual(['b echo', 'a 1', 'b 1'])
  bus.once('N', a.hear, a)
  bus.off('N', a.hear, a)
  bus.on('N', a.hear, a)
  bus.send('N', 2)
  bus.send('N', 3)
  expect(take()).toEqual(['b 2', 'a 2', 'b 3', 'a 3'])
})

test('a listener that fails keeps nobody else from hearing', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const bus = new Subjects()
  const fail = () => {
    throw new Error('broken')
  }
  bus.on('N', fail, {})
  bus.on('N', a.hear, a)
  bus.send('N')
  expect([take(), error.mock.calls.length]).toEqual([['a'], 1])
  error.mockRestore()
})

test('an observer hears a notice by the member of its name, or else by `update`', () => {
  const bus = new Subjects()
  const observer = { N: a.hear, update: b.hear }
  bus.onObserver('N', observer)
  bus.onObserver('M', observer, true)
  for (const name of ['N', 'M', 'M']) bus.send(name, name)
  bus.offObserver('N', observer)
  bus.send('N')
  expect(take()).toEqual(['a N', 'b M'])
})

test('one notice of one owner: a function listens once, and changes hold at once', () => {
  const subject = new Subject('N')
  subject.once(a.hear, a)
  subject.on(a.hear, b)
  subject.on(() => subject.off(b.hear), {})
  subject.on(b.hear, b)
  subject.send(1)
  subject.send(2)
  expect(take()).toEqual(['a 1'])
})
