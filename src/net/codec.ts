// The server's side of the message table.

import { record } from './kinds'
import { type Args, messageOf, type Name, nameOf, type Reply } from './messages'
import { REPLY } from './socket'
import { R, W, WireError } from './wire'

/** A reply of which anything may be left out: it goes out as 0, "" or []. */
export type Partly<T> = T extends (infer E)[] ? Partly<E>[] : T extends object ? { [K in keyof T]?: Partly<T[K]> } : T

/** Clients send ids and amounts. Infinity would pass for more than any price, and end up in somebody's record. */
class Asked extends R {
  override num() {
    const value = super.num()
    if (Number.isFinite(value)) return value
    throw new WireError(`${value} for a number`)
  }
}

/** A request as it comes from a client. Throws a `WireError` when it isn't one. */
export const decodeArgs = (frame: Uint8Array) => {
  const from = new Asked(frame)
  const id = from.num()
  const serial = from.num()
  const name = nameOf(id)
  if (!name) throw new WireError(`no request ${id}`)
  const args = (messageOf(name).args ?? []).map((kind) => kind.read(from))
  from.end()
  return { name, serial, args: args as Args<Name> }
}

const head = (name: Name, serial: number, code: number) => {
  const frame = new W()
  for (const value of [messageOf(name).id + REPLY, serial, code]) frame.num(value)
  return frame
}
/** The answer to the request of that serial, or a push. */
export const encodeReply = <N extends Name>(name: N, reply: Partly<Reply<N>>, serial = 0) => {
  const frame = head(name, serial, 0)
  record(messageOf(name).reply ?? {}).write(frame, reply as object)
  return frame.bytes
}
export const encodeRefusal = (name: Name, serial: number, code: number) => head(name, serial, code).bytes
