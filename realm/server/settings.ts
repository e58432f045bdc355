import { randomBytes } from 'node:crypto'
import type { IncomingMessage } from 'node:http'

const { env } = process
// Kept in the environment, so that new code of the realm goes on with them.
env.REALM_KEY ||= randomBytes(24).toString('hex')
env.REALM_PAGE_KEY ||= randomBytes(24).toString('hex')

export const settings = {
  /** Signs logins. A new one sends everybody back to the login screen. */
  key: env.REALM_KEY,
  /** Shared with the host pages, which sign with it who has logged in there and what was paid. */
  pageKey: env.REALM_PAGE_KEY,
  /** Where accounts are kept. Without it they end with the process. */
  folder: env.REALM_FOLDER,
}

const HERE = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/
/**
 * During development this machine's own pages may do more than a player. Not so another machine, nor a foreign page or a foreign name
 * that leads here.
 */
export const isDeveloper = ({ socket, headers }: IncomingMessage) =>
  env.NODE_ENV !== 'production' &&
  /^(::1|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '') &&
  HERE.test(headers.host ?? '') &&
  (!headers.origin || headers.origin === `http://${headers.host}`)
