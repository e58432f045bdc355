// Loads the whole message table, wherever its parts lie, and enters the readers of the records that they export by number.
import { set } from '#set'
import type { AnyKind } from './kinds'
import { MsgRec } from './messages'

const parts = import.meta.glob<Record<string, unknown>>(['./records.ts', '../**/*.messages.ts'], { eager: true })
for (const [name, one] of Object.values(parts).flatMap(Object.entries))
  if (/^s_\d+$/.test(name)) set(MsgRec, { [name]: (one as AnyKind).read })
