// A page of the development build in a browser without a window, for tools that look at it.
import { chromium } from 'playwright'
import { createServer, runnerImport } from 'vite'
import { executablePath } from './chromium.mjs'

/** Waits until the page's script has set `ready`. */
export const openPage = async (path = '') => {
  const { module } = await runnerImport('./realm/content/plugin.ts')
  // Of the realm only its pictures; and what others edit meanwhile must not reload the page.
  const settings = { configFile: false, cacheDir: 'node_modules/.vite/tools', logLevel: 'error', plugins: [module.contentNetwork()] }
  const server = await createServer({ ...settings, server: { port: 0, strictPort: false, watch: null, hmr: false, fs: { strict: false } } })
  const [browser] = await Promise.all([chromium.launch({ executablePath }), server.listen()])
  const page = await browser.newPage({ viewport: { width: 720, height: 1280 } })
  const broken = new Promise((_, fail) => page.once('pageerror', fail))
  await page.goto(`http://localhost:${server.httpServer.address().port}/${path}`)
  await Promise.race([page.waitForFunction('window.ready'), broken])
  const close = async (code = 0) => {
    await browser.close()
    await server.close()
    process.exit(code) // the painters would keep it waiting
  }
  return { page, close }
}
