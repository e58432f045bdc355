import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { send } from './send'

/** No part of an address begins with a dot, so that none leads out of the folder. */
const SAFE = /^(\/[\w@-][\w.@-]*)+$/

/** The built client as it lies in the folder now: a new build may change it at any time. */
export const files = (folder: string) => async (request: IncomingMessage, response: ServerResponse) => {
  const [path = ''] = request.url!.split('?')
  const bytes = SAFE.test(path) && (await readFile(join(folder, path)).catch(() => undefined))
  if (!bytes) return void response.writeHead(404).end()
  await send(request, response, path, bytes, path.startsWith('/assets/')) // their names tell what they hold
}
