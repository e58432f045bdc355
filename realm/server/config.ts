// Tables and texts, as the client's loader asks for them below `config/`.
import type { IncomingMessage, ServerResponse } from 'node:http'
import { strToU8, zipSync } from 'fflate'
import { send } from '../send'
import { isTable } from '../tables/rows'
import { findWays } from '../tables/ways'
import agreement from '../texts/agreement.txt?raw'
import filterWords from '../texts/filterWords.txt?raw'
import { names } from '../texts/names'

const files = import.meta.glob<Record<string, unknown>>(['../tables/**/*.ts', '!../tables/**/*.test.ts'], { eager: true })
/** By the names under which the files export them. */
export const tables: Record<string, object> = {}
for (const [file, parts] of Object.entries(files))
  for (const [name, part] of Object.entries(parts)) {
    if (!isTable(part)) continue
    if (tables[name]) throw new Error(`${file}: there is a table ${name} elsewhere`)
    tables[name] = part
  }
findWays(tables)
/** The client asks for these at its start, and may find them empty. */
for (const name of ['battle', 'nineDaysList']) tables[name] ??= {}

const json = (value: unknown) => strToU8(JSON.stringify(value))
const zip = (name: string, value: unknown) => zipSync({ [`${name}.json`]: json(value) })
const areas = { 1: { id: 1, name: '群雄逐鹿' }, 2: { id: 2, name: '三分天下' } }
const made: Record<string, (host?: string) => Uint8Array> = {
  'cfg1.cfg': () => zip('cfg1', tables),
  'cfg1.zip': () => zip('cfg1', tables),
  'nameData.json': () => json(names),
  'nameS.json': () => json(areas),
  'debug.json': () => json({ ipIndex: 0, userIndex: 0, userNames: ['测试一', '测试二', '测试三'] }),
  'debugServers.json': (host) =>
    json({ ipIndex: 0, ips: [{ index: 0, name: '本机', ip: `ws://${host}/ws`, ip2: `ws://${host}/ws` }], showTestBtn: true }),
  'readme.txt': () => strToU8(`\ufeff${agreement}`),
  'filterWords.txt': () => strToU8(`\ufeff${filterWords}`),
}
for (const [name, table] of Object.entries(tables)) {
  made[`funcCfg/${name}.json`] = () => json(table)
  made[`funcCfg/${name}.cfg`] = () => zip(name, table)
}

const ready = new Map<string, Uint8Array>()
/** Answers what lies below `/res/config/`, and says whether it did. */
export const config = (request: IncomingMessage, response: ServerResponse) => {
  const [, name = ''] = request.url!.match(/^\/res\/config\/([\w./]+)(?:\?|$)/) ?? []
  if (!Object.hasOwn(made, name)) return false
  const bytes = ready.get(name) ?? made[name]!(request.headers.host)
  if (!name.startsWith('debug')) ready.set(name, bytes) // those know by which name we were called
  // Asked about each time: its address may carry a version that knows only pictures.
  send(request, response, name, bytes).catch(console.error)
  return true
}
