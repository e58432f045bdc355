import { expect, test, vi } from 'vitest'
import './all'
import { decodeArgs, encodeReply } from './codec'
import { flag, type Kind, list, num, record, text } from './kinds'
import { type Message, MsgConst, MsgFun, MsgRec, MsgRecFun, messageOf, messages, type Name, type Reply } from './messages'
import { s_3 } from './records'
import { Net, REPLY } from './socket'
import { R, W, WireError } from './wire'

const names = Object.keys(MsgConst).flatMap((key) => (key.startsWith('C_') ? [key.slice(2) as Name] : []))
const written = <T, Given>(kind: Kind<T, Given>, value: Given) => {
  const to = new W()
  kind.write(to, value)
  return [...to.bytes]
}
const read = <T>(kind: Kind<T, never>, bytes: number[]) => kind.read(new R(new Uint8Array(bytes)))

let seed = 1
const dice = (sides: number) => {
  seed = (seed * 48271) % 2147483647
  return seed % sides
}
const NUMBERS = [0, -1, -127, -128, 121, 122, 127, 128, -32769, 32767, 32768, -(2 ** 31), 2 ** 31 - 1, 1.5, -1e12, 1752000000000]
const TEXTS = ['', 'abc', '赵云·子龙', '👑', '\ufeff0', 'x'.repeat(300)]
/** Stands in for a frame: every kind reads a value of its own from it. */
class Made extends R {
  constructor(private depth0 = 0) {
    super(new Uint8Array())
  }
  override byte = () => dice(2)
  override num = () => NUMBERS[dice(NUMBERS.length)]!
  override text = () => TEXTS[dice(TEXTS.length)]!
  override count = () => (this.depth0 > 3 ? 0 : dice(3))
  override nested<T>(from: (one: R) => T): T {
    return from(new Made(this.depth0 + 1))
  }
}
const replyOf = (name: Name) => record(messageOf(name).reply ?? {})

test.each([
  [num, 0, [0]],
  [num, 121, [121]],
  [num, -1, [255]],
  [num, -127, [129]],
  [num, 122, [122, 122]],
  [num, 127, [122, 127]],
  [num, 128, [123, 0, 128]],
  [num, -128, [123, 255, 128]],
  [num, 32767, [123, 127, 255]],
  [num, 32768, [124, 0, 0, 128, 0]],
  [num, 2147483646, [124, 127, 255, 255, 254]],
  [num, 2147483647, [125, 65, 223, 255, 255, 255, 192, 0, 0]],
  [num, 0.5, [125, 63, 224, 0, 0, 0, 0, 0, 0]],
  [text, 'abc', [3, 97, 98, 99]],
  [text, '云', [3, 228, 186, 145]],
  [list(text), ['a', 'b'], [2, 1, 97, 1, 98]],
  [list(num), [], [0]],
] as [Kind<unknown>, unknown, number[]][])('%o travels as its tag says: %j', (kind, value, bytes) => {
  expect(written(kind, value)).toEqual(bytes)
  expect(read(kind, bytes)).toEqual(value)
})

test('numbers that only the server writes, and values that stand for others', () => {
  expect([read(num, [128]), read(num, [126, 63, 0, 0, 0]), read(num, [127, 63, 224, 0, 0, 0, 0, 0, 0])]).toEqual([0, 0.5, 0.5])
  expect([written(flag, true), written(num, '12' as never), written(text, 12 as never)]).toEqual([[1], [12], [2, 49, 50]])
  for (const [kind, value] of [
    [num, undefined],
    [num, 'x'],
    [num, []],
    [text, undefined],
    [flag, 'yes'],
    [list(num), 1],
  ] as [Kind<unknown>, unknown][])
    expect(() => written(kind, value), String(value)).toThrow(TypeError)
})

test('every message comes over whole, both ways', () => {
  const sent = vi.spyOn(Net, 'sendBytes').mockImplementation(() => {})
  for (const name of names) {
    const { id, send, args = [] } = messageOf(name)
    if (send) {
      const values = args.map((kind) => kind.read(new Made()))
      ;(MsgFun as unknown as Record<string, (...values: unknown[]) => void>)[send]!(...values)
      const frame = new W()
      for (const value of [id, 7]) frame.num(value)
      frame.raw(sent.mock.lastCall![1])
      expect(decodeArgs(frame.bytes)).toEqual({ name, serial: 7, args: values })
    }
    const reply = replyOf(name).read(new Made())
    const from = new R(encodeReply(name, reply as Reply<Name>, 7))
    expect([from.num(), from.num(), from.num()]).toEqual([id + REPLY, 7, 0])
    expect(Net.readers[id + REPLY]!(from), name).toEqual(reply)
  }
  sent.mockRestore()
  expect(names.length).toBeGreaterThan(600)
})

test('whoever keeps a reply keeps it as it was; the object of its message shows what came last', () => {
  const decode = (reply: object) => {
    const from = new R(encodeReply('TASK_INFO', reply))
    for (let head = 0; head < 3; head++) from.num()
    return MsgRecFun.recFun[MsgConst.S_TASK_INFO]!(from)
  }
  const shown = MsgRec.o10002201
  const first = decode({ id: 1, askList: [1, 2] })
  const { askList } = shown
  expect([decode({ id: 2, askList: [3] }), first, askList]).toMatchObject([
    { id: 2, askList: [3], previewValue: [] },
    { id: 1, askList: [1, 2] },
    [1, 2],
  ])
  expect(MsgRec.o10002201).toBe(shown)
  expect(shown).toMatchObject({ id: 2, askList: [3] })
})

test('a record that several messages hold can be read alone, under its number', () => {
  const to = new W()
  s_3.write(to, { key: 5, value: 7, valueStr: '' })
  expect(MsgRec.s_3!(new R(to.bytes))).toEqual({ key: 5, value: 7, valueStr: '' })
  expect(MsgRec.s_58, "a feature's own").toBeTypeOf('function')
})

test('no bytes raise anything but the own error', () => {
  const attempt = (bytes: Uint8Array, kind: Kind<unknown>) => {
    try {
      const from = new R(bytes)
      kind.read(from)
      from.end()
      return true
    } catch (error) {
      if (!(error instanceof WireError)) throw error
      return false
    }
  }
  for (const name of names) {
    const kind = replyOf(name)
    const to = new W()
    kind.write(to, kind.read(new Made()) as never)
    const whole = to.bytes
    expect(attempt(whole, kind), name).toBe(true)
    for (let i = 0; i < 8; i++) {
      if (whole.length) expect(attempt(whole.slice(0, dice(whole.length)), kind), name).toBe(false)
      const broken = whole.slice()
      for (let hits = 1 + dice(4); hits > 0 && broken.length; hits--) broken[dice(broken.length)] = dice(256)
      attempt(broken, kind)
      attempt(
        Uint8Array.from({ length: dice(200) }, () => dice(256)),
        kind,
      )
    }
    expect(attempt(Uint8Array.from([...whole, 0]), kind), name).toBe(false)
  }
  expect(attempt(new Uint8Array([124, 127, 0, 0, 0, 1]), list(num)), 'a count that no frame can hold').toBe(false)
  let actions: object[] = []
  for (let depth = 0; depth < 500; depth++) actions = [{ effectResults: [{ events: [{ actionDataList: actions }] }] }]
  const endless = written(replyOf('NEW_FIGHT_RECORD'), { reports: [{ rounds: [{ actions }] }] })
  expect(() => read(replyOf('NEW_FIGHT_RECORD'), endless)).toThrow('nested too deeply')
})

test('two messages never share a name, a sender or an id', () => {
  const twins: Record<string, Message>[] = [
    { TASK_INFO: { id: 19999901 } },
    { TWIN_A: { id: 10002201 } },
    { TWIN_B: { id: 19999902, send: 'task_TaskInfo' } },
  ]
  for (const twin of twins) expect(() => messages(twin)).toThrow('Two messages share')
})
