import { beforeEach, expect, test, vi } from 'vitest'
import './all'
import { decodeArgs, encodeRefusal, encodeReply } from './codec'
import { MsgConst, MsgFun } from './messages'
import { CoreNotice, DEFAULE, type Line, Net } from './socket'
import { W } from './wire'

/** The server's end of a connection. */
class TestLine implements Line {
  binaryType = 'blob' as BinaryType
  readyState = 0
  sent: Uint8Array[] = []
  onopen: Line['onopen'] = null
  onmessage: Line['onmessage'] = null
  onerror: Line['onerror'] = null
  onclose: Line['onclose'] = null
  constructor(readonly address: string) {}
  opened() {
    this.readyState = 1
    this.onopen?.({} as Event)
  }
  brings(frame: Uint8Array | string) {
    this.onmessage?.({ data: typeof frame === 'string' ? frame : frame.slice().buffer } as MessageEvent)
  }
  send(frame: Uint8Array) {
    this.sent.push(frame.slice())
  }
  close() {
    this.readyState = 3
    this.onclose?.({} as CloseEvent)
  }
}
let lines: TestLine[] = []
let told: unknown[] = []
const tell =
  (what: string) =>
  (...values: unknown[]) =>
    void told.push([what, ...values])
const line = () => lines.at(-1)!

Net.open = (address) => {
  lines.push(new TestLine(address))
  return line()
}
Net.init({ init: tell('init'), onSocketClose: tell('close'), onSocketError: tell('error'), errorBack: tell('errorBack') })
Net.initSocket(DEFAULE)
const log = vi.spyOn(console, 'error').mockImplementation(() => {})
vi.spyOn(console, 'warn').mockImplementation(() => {})
vi.spyOn(console, 'debug').mockImplementation(() => {})

beforeEach(() => {
  lines = []
  Net.connect('ws://host/ws')
  line().opened()
  told = []
  log.mockClear()
})
const last = () => decodeArgs(line().sent.at(-1)!)

test('a reply goes to its own callback and to the listeners of its id; who is both hears it once', () => {
  const receiver = { name: 'module' }
  const hear = tell('heard')
  Net.cmds.on(MsgConst.S_MAIL_READ, hear, receiver)
  Net.cmds.on(MsgConst.S_MAIL_READ, hear, receiver)
  const backs: unknown[] = []
  MsgFun.mail_MailRead(
    1,
    function (this: unknown, { id }) {
      backs.push([this, id])
    } as (reply: { id: number }) => void,
    receiver,
  )
  const first = last()
  MsgFun.mail_MailRead(2, ({ id }) => backs.push(id))
  const second = last()
  line().brings(encodeReply('MAIL_READ', { id: 2 }, second.serial))
  line().brings(encodeReply('MAIL_READ', { id: 1 }, first.serial))
  line().brings(encodeReply('MAIL_READ', { id: 1 }, first.serial))
  expect([first.args, backs, told.length]).toEqual([[1], [2, [receiver, 1]], 3])

  told = []
  MsgFun.mail_MailRead(3, hear, receiver)
  line().brings(encodeReply('MAIL_READ', { id: 3 }, last().serial))
  line().brings(encodeReply('MAIL_READ', { id: 4 }))
  Net.cmds.off(MsgConst.S_MAIL_READ, hear, receiver)
  line().brings(encodeReply('MAIL_READ', { id: 5 }))
  expect(told).toHaveLength(2)
})

test('a refusal reaches the handler, which learns whether the game had asked by itself, then the callback for it', () => {
  MsgFun.mail_MailRead(1, tell('back'), undefined, tell('refused'))
  line().brings(encodeRefusal('MAIL_READ', last().serial, 10052))
  Net.unasked(() => MsgFun.task_TaskInfo())
  line().brings(encodeRefusal('TASK_INFO', last().serial, 10052))
  expect(told).toEqual([
    ['errorBack', MsgConst.S_MAIL_READ, 10052, false],
    ['refused', 10052],
    ['errorBack', MsgConst.S_TASK_INFO, 10052, true],
  ])
})

test('what costs or brings something is sent once, until it is answered, refused, given up or lost; questions go out each time', () => {
  const sent = () => line().sent.length
  const claim = () => [MsgFun.load_LoadReward(1), MsgFun.load_LoadReward(1), MsgFun.load_LoadReward(1)]
  claim()
  expect(sent()).toBe(1)
  MsgFun.load_LoadReward(2)
  MsgFun.load_LoadReward(1) // someone has changed his mind, as with a switch
  expect(sent()).toBe(3)
  line().brings(encodeReply('LOAD_REWARD', {}, last().serial))
  line().brings(encodeRefusal('LOAD_REWARD', last().serial - 1, 5))
  line().brings(encodeReply('LOAD_REWARD', {}, last().serial - 2))
  claim()
  expect(sent()).toBe(4)
  const pass = () => {
    for (let second = 0; second < 13; second++) Net.watch()
  }
  pass()
  claim()
  expect(sent(), 'it may still be on its way').toBe(4)
  for (let i = 0; i < 3; i++) MsgFun.task_TaskInfo()
  for (let i = 0; i < 3; i++) MsgFun.fight_KillSingleMonster() // each is another one
  expect(sent()).toBe(10)
  MsgFun.task_TaskInfo(tell('back'))
  line().brings(encodeReply('TASK_INFO', {}, last().serial))
  pass() // the server has nothing to say to it
  claim()
  expect(sent()).toBe(12)
  line().close()
  Net.connect('ws://host/ws')
  line().opened()
  claim()
  expect(sent()).toBe(1)
})

test.each([
  ['a reward', () => MsgFun.load_LoadReward(2), 'LOAD_REWARD'],
  ['a title that is celebrated', () => MsgFun.load_LoadStage(), 'LOAD_STAGE'],
] as const)('what other answers have brought meanwhile doesn’t count as lost with the line: %s', (_, ask, name) => {
  let owned = 0
  Net.note = () => ({ owned })
  MsgFun.load_LoadReward(1)
  ask()
  owned = 5 // the news of what the second has brought come before its answer
  line().brings(encodeReply(name, {}, last().serial))
  line().close()
  expect(Net.lost).toEqual({ owned: 5 })
  Net.note = Net.lost = undefined
})

test('whoever follows questions knows when the last of them is answered, or lost; and at once where none was asked', () => {
  expect(Net.follow(() => {})()).toBe(true)
  const ask = () => {
    MsgFun.mail_MailRead(5)
    MsgFun.mail_MailRead(6)
  }
  const isAnswered = Net.follow(ask)
  const [first, second] = line().sent.slice(-2).map(decodeArgs)
  for (const [one, done] of [
    [first!, false],
    [second!, true],
  ] as const) {
    line().brings(encodeReply('MAIL_READ', { id: 5 }, one.serial))
    expect(isAnswered()).toBe(done)
  }
  const isOver = Net.follow(() => MsgFun.mail_MailRead(7))
  expect(isOver()).toBe(false)
  line().close()
  expect(isOver()).toBe(true)
})

test('nobody hears of a bad frame, and the next good one is read', () => {
  MsgFun.task_TaskInfo(tell('back'))
  const whole = encodeReply('TASK_INFO', { id: 8, askList: [1, 2, 3] }, last().serial)
  for (let size = 0; size < whole.length; size++) line().brings(whole.slice(0, size))
  line().brings(Uint8Array.from([...whole, 1]))
  line().brings('text')
  line().brings(encodeReply('MAIL_READ', { id: 1 }, last().serial)) // answers another request
  expect([told, log.mock.calls.length]).toEqual([[], whole.length + 3])
  for (let second = 0; second < 13; second++) Net.watch() // the line is alive: connecting anew would bring the same frame
  expect(Net.socket.connected).toBe(true)
  line().brings(whole)
  expect(told).toEqual([['back', expect.objectContaining({ id: 8, askList: [1, 2, 3] })]])
})

test('numbered frames are read once, each in its turn; a new line counts anew', () => {
  const brings = (number: number, id: number) => {
    const frame = new W()
    frame.num(-number)
    frame.raw(encodeReply('MAIL_READ', { id }))
    line().brings(frame.bytes)
  }
  const heard: number[] = []
  const hear = ({ id }: { id: number }) => void heard.push(id)
  Net.cmds.on(MsgConst.S_MAIL_READ, hear)
  for (const number of [1, 3, 3, 1, 4, 2, 4, 300]) brings(number, number)
  expect(heard).toEqual([1, 2, 3, 4])
  Net.connect('ws://host/ws')
  brings(1, 5)
  expect(heard).toEqual([1, 2, 3, 4, 5])
  Net.cmds.off(MsgConst.S_MAIL_READ, hear)
})

test('opening, breaking and connecting anew', () => {
  const receiver = {}
  Net.cmds.on(CoreNotice.SOCEKT_OPEN, tell('open'), receiver)
  Net.cmds.on(CoreNotice.SOCEKT_CLOSE, tell('closed'), receiver)
  MsgFun.mail_MailRead(1, tell('back'))
  const { serial } = last()
  line().close()
  expect([told, Net.socket.connected]).toEqual([[['close'], ['closed', 'default']], false])

  Net.connect('ws://host/ws')
  MsgFun.mail_MailRead(2) // too early: lost
  line().opened()
  line().brings(encodeReply('MAIL_READ', { id: 1 }, serial)) // its request went with the old connection
  expect([told.slice(2), line().sent, Net.socket.connected]).toEqual([[['open']], [], true])

  const old = line()
  Net.connect('ws://other/ws')
  expect([old.readyState, line().address, told.length]).toEqual([3, 'ws://other/ws', 3])
})
