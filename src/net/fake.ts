// Plays the server, for tests and the gallery. What it answers goes over the real wire.
import { decodeArgs, encodeRefusal, encodeReply, type Partly } from './codec'
import { messageOf, type Name, type Reply } from './messages'
import { type Line, Net } from './socket'

const bytes = (frame: Uint8Array) => ({ data: frame.slice().buffer }) as MessageEvent
const line: Line = {
  binaryType: 'arraybuffer',
  readyState: 1,
  onopen: null,
  onmessage: null,
  onerror: null,
  onclose: null,
  close() {},
  send(frame) {
    const { name, serial, args } = decodeArgs(frame)
    const sender = messageOf(name).send!
    server.asked.push([sender, ...args].join(' '))
    const reply = server.answer(sender, args)
    line.onmessage?.(bytes(reply ? encodeReply(name, reply, serial) : encodeRefusal(name, serial, server.code)))
  },
}

export const server = {
  /** A reply of which anything may be left out, or nothing for a refusal. */
  answer: (_sender: string, _args: unknown[]): object | undefined => ({}),
  /** The error code of refusals. */
  code: 1,
  /** What the client has asked for, each as its sender and arguments. */
  asked: [] as string[],
  push<N extends Name>(name: N, reply: Partly<Reply<N>>) {
    line.onmessage?.(bytes(encodeReply(name, reply)))
  },
}
Net.open = () => line
Net.connect('')
