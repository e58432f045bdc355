// How long a built client takes from navigation to the login screen, beside the bare renderer, and what it loads until then.
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const ROUNDS = 5
const median = (values) => values.sort((a, b) => a - b)[values.length >> 1]

export const start = async () => {
  const { address, close } = await openBuilt(['tools/bare.html'])
  const browser = await chromium.launch({ executablePath })
  let loaded = 0
  const open = async (path) => {
    const context = await browser.newContext({ viewport: { width: 720, height: 1280 } }) // with nothing kept from before
    const page = await context.newPage()
    const sizes = []
    page.on('response', (answer) => {
      const isCode =
        ['document', 'script', 'fetch', 'xhr'].includes(answer.request().resourceType()) && !/\.(png|jpg|wav)/.test(answer.url())
      if (isCode)
        sizes.push(
          answer.body().then(
            (body) => gzipSync(body).length,
            () => 0,
          ),
        )
    })
    await page.goto(`${address}/${path}`)
    const mark = 'performance.getEntriesByName("shown")[0]?.startTime'
    await page.waitForFunction(mark)
    const time = await page.evaluate(mark)
    loaded = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0)
    await context.close()
    return time
  }
  const [bare, login] = [[], []]
  for (let i = 0; i <= ROUNDS; i++) {
    const times = [await open('tools/bare.html'), await open('realm/pages/host.html?host=lumo')]
    if (!i) continue // the first one paints the pictures
    bare.push(times[0])
    login.push(times[1])
  }
  await browser.close()
  close()
  const against = 'the bare renderer’s first picture'
  return {
    row: { what: 'from navigation to the login screen', ms: median(login), against, bare: median(bare), goal: 2 * median(bare) },
    loaded,
  }
}
