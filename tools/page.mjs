// A built page in a browser without a window, for tools that look at it.
import { createServer } from 'node:http'
import { chromium } from 'playwright'
import { build, runnerImport } from 'vite'
import { executablePath } from './chromium.mjs'

/** Waits until the page's script has set `ready`. */
export const openPage = async (path = 'index.html') => {
  const folder = `node_modules/.cache/${path.replace(/\W/g, '-')}`
  const settings = { configFile: false, logLevel: 'error', publicDir: false }
  const [{ module: network }, { module: built }, browser] = await Promise.all([
    runnerImport('./realm/content/index.ts'), // of the realm only its pictures
    runnerImport('./realm/files.ts'),
    chromium.launch({ executablePath }),
    build({ ...settings, build: { outDir: folder, target: 'es2022', minify: false, rollupOptions: { input: path } } }),
  ])
  const file = built.files(folder)
  const server = createServer((request, response) => network.content(request, response) || file(request, response).catch(console.error))
  await new Promise((ready) => server.listen(0, ready))
  const page = await browser.newPage({ viewport: { width: 720, height: 1280 } })
  page.setDefaultTimeout(600_000) // the machine may be busy
  const broken = new Promise((_, fail) => page.once('pageerror', fail))
  await page.goto(`http://localhost:${server.address().port}/${path}`)
  await Promise.race([page.waitForFunction('window.ready'), broken])
  const close = async (code = 0) => {
    await browser.close()
    process.exit(code) // the painters would keep it waiting
  }
  return { page, close }
}
