import type { Plugin } from 'vite'
import { runnerImport } from 'vite'
import { contentNetwork } from './content/plugin.ts'
import { channels } from './server/channels.ts'

type Realm = typeof import('./server/index')
const load = async () => (await runnerImport<Realm>('./realm/server/index.ts')).module

/** What the realm may answer. Nothing else waits for it, or fails when its code does. */
const OURS = new RegExp(`^/(res/config/|server/|dot/|activity/|realm/\\w+(\\?|$)|(${Object.keys(channels).join('|')})/)`)

/** The realm within the development server. New code goes on with the same players. */
const servers = (): Plugin => ({
  name: 'realm',
  configureServer(server) {
    let loading: Promise<Realm> | undefined
    let current: Realm | undefined
    const realm = () => {
      loading ??= load().then(
        (next) => {
          if (current) next.resume(current.world)
          else next.renumber()
          current?.dropAll()
          current = next
          return next
        },
        (error) => {
          if (!current) {
            loading = undefined // the next request tries again
            throw error
          }
          console.error('The realm goes on with its former code:', error)
          return current
        },
      )
      return loading
    }
    server.watcher.on('all', (_, file) => {
      if (!file.endsWith('.test.ts') && /realm.(server|features|fights|tables|texts).|(messages|records|kinds)\.ts$/.test(file))
        loading = undefined
    })
    server.middlewares.use((request, response, next) => {
      if (!OURS.test(request.url!)) return next()
      realm()
        .then((module) => module.realm(request, response) || next())
        .catch(next)
    })
    server.httpServer?.on('upgrade', (request, socket, head) => {
      if (!/^\/ws\b/.test(request.url!)) return // the development server has a socket of its own
      realm()
        .then((module) => module.connect(request, socket, head))
        .catch((error) => {
          console.error(error)
          socket.destroy()
        })
    })
    server.httpServer?.on('close', () => current?.save())
  },
})
export const realm = () => [contentNetwork(), servers()]
