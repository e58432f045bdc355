import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join } from 'node:path'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.woff2': 'font/woff2',
}
/** No part of an address begins with a dot, so that none leads out of the folder. */
const SAFE = /^(\/[\w@-][\w.@-]*)+$/

/** The built client as it lies in the folder now: a new build may change it at any time. */
export const files = (folder: string) => async (request: IncomingMessage, response: ServerResponse) => {
  const [path = ''] = request.url!.split('?')
  const bytes = SAFE.test(path) && (await readFile(join(folder, path)).catch(() => undefined))
  if (!bytes) return void response.writeHead(404).end()
  response.writeHead(200, { 'content-type': TYPES[extname(path)] ?? 'application/octet-stream' }).end(bytes)
}
