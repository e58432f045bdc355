import { createHash } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const pack = promisify(gzip)
const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript',
  css: 'text/css',
  json: 'application/json',
  txt: 'text/plain; charset=utf-8',
  woff2: 'font/woff2',
}
const TEXTS = /^(html|js|css|json|txt)$/
/** By what they hold, so that a new build needs no new start. */
const packed = new Map<string, Promise<Buffer>>()

/** Sends a file, texts packed, and nothing at all to whoever has it. `forGood`: its address never means another. */
export const send = async (request: IncomingMessage, response: ServerResponse, name: string, bytes: Uint8Array, forGood = false) => {
  const etag = `"${createHash('sha1').update(bytes).digest('hex').slice(0, 16)}"`
  const kind = name.split('.').at(-1)!
  response.setHeader('cache-control', forGood ? 'public, max-age=31536000, immutable' : 'no-cache')
  response.setHeader('etag', etag)
  if (request.headers['if-none-match'] === etag) return void response.writeHead(304).end()
  response.setHeader('content-type', TYPES[kind] ?? 'application/octet-stream')
  if (!TEXTS.test(kind)) return void response.end(bytes)
  response.setHeader('vary', 'accept-encoding')
  if (!/\bgzip\b/.test(String(request.headers['accept-encoding']))) return void response.end(bytes)
  if (packed.size > 1000) packed.clear()
  const small = packed.get(etag) ?? pack(bytes)
  packed.set(etag, small)
  response.setHeader('content-encoding', 'gzip').end(await small)
}
