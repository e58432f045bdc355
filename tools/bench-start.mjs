// How long a built client takes from navigation until the login screen feels a finger, beside the bare renderer, and what it loads until then.
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const ROUNDS = 5
/** A phone's line: on it each file that waits for another one shows. */
const PHONE = { offline: false, latency: 60, downloadThroughput: 2.5e6, uploadThroughput: 1e6 }
const median = (values) => values.sort((a, b) => a - b)[values.length >> 1]

export const start = async () => {
  const { address, close } = await openBuilt({ pages: ['tools/bare.html'], folder: 'node_modules/.cache/bench' })
  const browser = await chromium.launch({ executablePath })
  let loaded
  const open = async (path, line) => {
    const context = await browser.newContext({ viewport: { width: 720, height: 1280 } }) // with nothing kept from before
    const page = await context.newPage()
    page.setDefaultTimeout(600_000) // the machine may be busy
    const sizes = []
    page.on('response', (answer) => {
      const isArt = /\.(png|jpg|mp3|woff2)/.test(answer.url())
      const sizeOf = (body) => (isArt ? body.length : gzipSync(body).length)
      sizes.push(
        answer.body().then(
          (body) => ({ isArt, size: sizeOf(body) }),
          () => ({ size: 0 }),
        ),
      )
    })
    await page.addInitScript(`setInterval(() => {
      const at = { clientX: 360, clientY: 400, pointerId: 1, pointerType: 'touch', isPrimary: true, bubbles: true }
      for (const type of ['pointerdown', 'pointerup']) document.querySelector('canvas')?.dispatchEvent(new PointerEvent(type, at))
    }, 10)`)
    if (line) {
      const net = await context.newCDPSession(page)
      await net.send('Network.enable')
      await net.send('Network.emulateNetworkConditions', line)
    }
    await page.goto(`${address}/${path}`)
    const mark = 'performance.getEntriesByName("touched")[0]?.startTime'
    await page.waitForFunction(mark)
    const time = await page.evaluate(mark)
    const all = await Promise.all(sizes)
    const sum = (art) => all.reduce((sum, { isArt = false, size }) => sum + (isArt === art ? size : 0), 0)
    loaded = { code: sum(false), art: sum(true) }
    await context.close()
    return time
  }
  const against = 'the bare renderer’s first picture'
  const rows = []
  for (const [what, line] of [
    ['from navigation to the first tap that is heard', undefined],
    ['the same on a phone’s line', PHONE],
  ]) {
    const [bare, login] = [[], []]
    for (let i = 0; i <= ROUNDS; i++) {
      const times = [await open('tools/bare.html', line), await open('realm/pages/host.html?host=lumo', line)]
      if (!i) continue // the first one paints the pictures
      bare.push(times[0])
      login.push(times[1])
    }
    rows.push({ what, ms: median(login), against, bare: median(bare), goal: 2 * median(bare) })
  }
  await browser.close()
  close()
  return { rows, loaded }
}
