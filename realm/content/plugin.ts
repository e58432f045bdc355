import { type Plugin, runnerImport } from 'vite'

const load = async () => (await runnerImport<typeof import('./index')>('./realm/content/index.ts')).module

/** Serves the content network, anew after a painter or a list of pictures has changed. */
export const contentNetwork = (): Plugin => ({
  name: 'content-network',
  configureServer(server) {
    let network: ReturnType<typeof load> | undefined = load() // ready by the time the page asks
    network.catch(() => {}) // the first request tells
    const close = () => {
      network?.then(({ close }) => close()).catch(console.error)
      network = undefined
    }
    server.watcher.on('all', (_, file) => {
      if (/realm.(art|content).|pictures\.ts$/.test(file)) close()
    })
    server.httpServer?.on('close', close)
    server.middlewares.use((request, response, next) => {
      if (!request.url!.startsWith('/res/')) return next()
      network ??= load()
      network.then(({ content }) => content(request, response) || next()).catch(next)
    })
  },
})
